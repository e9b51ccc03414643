using GDATA;
using QUESTDATA;

file static class Waters
{
    public const int Area = 14;

    /// <summary>All of the sea is one area.</summary>
    public static bool IsAfloat(gameSystem.GameLib app) => app.scr_flg[Flg.Vehicle] is Vehicle.Ship or Vehicle.Ship2;
}

/// <summary>Which enemies live where on the map, and how strong they are.</summary>
public partial class gameSystem
{
    /// <summary>The level of an area's enemies.</summary>
    public int EmyAreaLvGet(GameLib app, int area)
    {
        const int Unbeatable = 999;
        foreach (var row in QDAT.sub_quest_encount_up)
            if (row[1] == area && app.scr_flg[row[0]] == 1)
                return Unbeatable;
        return LevelOfArea(app, area);
    }

    static int LevelOfArea(GameLib app, int area)
        => (uint)area < (uint)GDAT.map_monster_lv_tbl.Length ? GDAT.map_monster_lv_tbl[area] * GDAT.slv_late[app.scr_flg[Flg.Difficulty]] / 100 : 0;

    /// <summary>The area whose level counts on a cell; negative without any.</summary>
    static int AreaForLevel(GameLib app, int area) => Waters.IsAfloat(app) && app.scr_hensu[Hensu.Map] <= 0 ? Waters.Area : area;

    /// <summary>The members' levels; 0 without any.</summary>
    static int AverageLevel(GameLib app)
    {
        int sum = 0, members = 0;
        foreach (var chr in app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots))
            if (IsPlayable(chr))
                (sum, members) = (sum + app.scr_hensu[Hensu.Level + chr] + 1, members + 1);
        return Num.Div(sum, members);
    }

    /// <summary>An area's enemies are above the party; so are those nobody knows.</summary>
    public bool monster_lv_chk(GameLib app, int area)
    {
        area = AreaForLevel(app, area);
        return (uint)area >= (uint)GDAT.map_monster_lv_tbl.Length || AverageLevel(app) < LevelOfArea(app, area);
    }

    /// <summary>Twice the party's lead.</summary>
    public int monster_lv_chk_sub(GameLib app, int area)
    {
        area = AreaForLevel(app, area);
        return (uint)area < (uint)GDAT.map_monster_lv_tbl.Length ? (AverageLevel(app) - EmyAreaLvGet(app, area)) * 2 : 0;
    }

    /// <summary>The group that lives on a cell of the enemies' grid; in mode 1 -1 while the leader is outside of it.</summary>
    public int monster_group_get(GameLib app, int emx, int emy, int mode)
    {
        var (x, y) = EnemyCellOfLeader(app);
        if (mode != 0 && (x < app.map_emy_data_x_st || x > app.map_emy_data_x_ed || y < app.map_emy_data_y_st || y > app.map_emy_data_y_ed))
            return -1;
        int area = (uint)emx < (uint)app.map_emy_data.Length && (uint)emy < (uint)app.map_emy_data[emx].Length ? app.map_emy_data[emx][emy] : -1;
        return area >= 0 && MoodOfMap(app, MoodLight.FirstEnemies, MoodLight.MostEnemies) is >= 0 and var now ? now : area;
    }

    static (int X, int Y) EnemyCellOfLeader(GameLib app)
        => (Num.Div(app.gchr_x[app.plyIdx], app.map_cel_size), Num.Div(app.gchr_y[app.plyIdx], app.map_cel_size));

    /// <summary>Rare enemies on the leader's cell; -1 for none.</summary>
    public int haichi_metal_idx(GameLib app, int nonRandFlg)
    {
        const int Stays = 74;
        var (x, y) = EnemyCellOfLeader(app);
        var area = Waters.IsAfloat(app) ? Waters.Area : monster_group_get(app, x, y, 0);
        if (area < 0 || 2 * area + 1 >= GDAT.metal_set_tbl.Length)
            return -1;
        int count = GDAT.metal_set_tbl[2 * area];
        if (nonRandFlg != 0)
            return count;
        app.emy_metal_num = GDAT.metal_set_tbl[2 * area + 1];
        while (count > 0 && srnd(app) % 100 > Stays)
            count--;
        return count;
    }

    public int haichi_kibako_idx(GameLib app, int nonRandFlg) => -1;
    public int haichi_iwa_idx(GameLib app, int nonRandFlg) => -1;
    public int sea_monster_group_get(GameLib app, int emx, int emy) => Waters.Area;
}
