file static class Floor
{
    public const short None = -1;
}

/// <summary>Floors that hurt: they cost GP.</summary>
public partial class gameSystem
{
    /// <summary>A floor hurts whoever steps on it, and again only after he has left it.</summary>
    public void DamageYukaCtrl(GameLib app)
    {
        const int Percent = 20;
        if (app.dmg_yuka_chk == 0 || app.mnuFlg != 0)
            return;
        app.dmg_yuka_chk = 0;
        if (app.yuka_dam_ptn != Floor.None && TouchesCell(app, app.yuka_dam_posx, app.yuka_dam_posy))
            return;
        app.yuka_dam_ptn = app.yuka_dam_posx = app.yuka_dam_posy = Floor.None;
        if (DamageFloorBelow(app, out var x, out var y) is not (>= 0 and var part))
            return;
        if (party_dmg(app, -1, Percent) == 0)
            return;
        snd_req_sub(app, Se.DamageFloor, 1);
        efe_set(app, Efe.Flash, 1, 1, Efe.Hurt, 0);
        HangWord(app, app.plyIdx, $"ＧＰ －{GetNumText(app, Percent)}％");
        (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy) = ((short)part, (short)x, (short)y);
    }

    /// <summary>The part that hurts below one of the leader's feet, and its cell; -1 for none.</summary>
    int DamageFloorBelow(GameLib app, out int column, out int row)
    {
        (column, row) = (-1, -1);
        if (app.map_png_idx < 0)
            return -1;
        int leader = app.plyIdx, y = app.gchr_y[leader] + 35;
        for (var foot = 0; foot < 2; foot++)
        {
            var x = app.gchr_x[leader] + 15 + 29 * foot;
            if (HurtingPartAt(app, x, y) is not (>= 0 and var part))
                continue;
            (column, row) = (x / GameLib.CellSize, y / GameLib.CellSize);
            return part;
        }
        return -1;
    }

    /// <summary>Whoever would stand on this cell is hurt.</summary>
    public bool HurtsAt(GameLib app, int x, int y)
        => app.map_png_idx >= 0 && HurtingPartAt(app, x + GameLib.CellSize / 2, y + GameLib.CellSize / 2) >= 0;

    /// <summary>The part that hurts at a point of the map; -1 for none.</summary>
    int HurtingPartAt(GameLib app, int x, int y)
    {
        foreach (var floor in map_dmg_ptn_tbl[app.map_png_idx])
            if (floor[0] != -1 && map_ptn_no_get(app, x, y, floor[2], floor[0], floor[1], true) is var part && IsPartBetween(app, part, floor[2], floor[0], floor[1]))
                return part;
        return -1;
    }

    /// <summary>Whether a part, or a quarter of it as it looks now, is one of a row.</summary>
    bool IsPartBetween(GameLib app, int part, int layer, int first, int last)
    {
        var offset = layer == 0 ? 0 : map_layer_ptn_ofs_tbl[Math.Min(layer - 1, 1)];
        if (!app.map_convert_flg)
            return part + offset >= first && part + offset <= last;
        offset = map_layer_ptn_ofs_tbl[layer == 0 ? 0 : 1];
        foreach (var quarter in QuartersOf(app, part, layer))
            if (quarter != -1 && MovingNow(app, quarter, layer == 0, app.sysTim) + offset is var now && now >= first && now <= last)
                return true;
        return false;
    }

    static bool TouchesCell(GameLib app, int column, int row)
        => Math.Abs(app.gchr_x[app.plyIdx] - column * GameLib.CellSize) < GameLib.CellSize
            && Math.Abs(app.gchr_y[app.plyIdx] - row * GameLib.CellSize) < GameLib.CellSize;

    /// <summary>Takes a percentage of all GP that somebody can have, or everybody (-1). Answers how many were hurt.</summary>
    public int party_dmg(GameLib app, int idx, int percent)
    {
        var hurt = 0;
        for (var position = 0; position < Hensu.PartySlots; position++)
        {
            var who = GetCharaID(app, position);
            if (who < 0 || (idx >= 0 && who != idx))
                continue;
            var loss = Math.Max(percent * chr_para_get(app, who, ParaValue.MaxMp) / 100, 1);
            app.scr_hensu[Hensu.Mp + who] = (short)Math.Max(app.scr_hensu[Hensu.Mp + who] - loss, 0);
            hurt++;
        }
        return hurt;
    }
}
