using GDATA;

file static class BoxRecord
{
    public const int Length = 19, Map = 0, X = 1, Y = 2, Item = 3, End = -1;

    public const int MostMaps = 100, MostOnMap = 32;

    /// <summary>What the number in a question stands for.</summary>
    public const int Character = 0, Item1 = 1;

    /// <summary>Open pictures follow the closed ones.</summary>
    public const int FirstPicture = 45, LastPicture = 49;
}

/// <summary>Treasure boxes: which ones a map has, which are open, and how they look. Each has a bit in the saved game.</summary>
public partial class gameSystem
{
    int map_item_max_tbl_cnt, tbox_all_box_cnt;

    /// <summary>Counts all boxes and gives each map its first bit.</summary>
    public void get_map_item_init(GameLib app)
    {
        if (map_item_max_tbl_cnt != 0)
            return;
        Array.Clear(map_item_max_tbl);
        Array.Fill(map_item_max_sum, -1);
        tbox_all_box_cnt = 0;
        var bit = 0;
        for (var at = 0; at + BoxRecord.Length <= tbox_data.Length && tbox_data[at] != BoxRecord.End; at += BoxRecord.Length, bit++)
        {
            var map = tbox_data[at];
            if (map_item_max_sum[map] == -1)
                map_item_max_sum[map] = bit = (bit + 7) / 8 * 8;
            map_item_max_tbl[map]++;
            map_item_max_tbl_cnt++;
            if (tbox_data[at + BoxRecord.X] != 0 || tbox_data[at + BoxRecord.Y] != 0)
                tbox_all_box_cnt++;
        }
    }

    public int get_map_item_cnt(GameLib app, int map, int pla)
    {
        get_map_item_init(app);
        return (uint)map < BoxRecord.MostMaps ? map_item_max_tbl[map] : 0;
    }

    /// <summary>The variable and the bit of a box; false for one that does not exist.</summary>
    bool FindBoxBit(GameLib app, int map, int box, out int variable, out int bit)
    {
        (variable, bit) = (0, 0);
        if (box < 0 || box >= get_map_item_cnt(app, map, 0))
            return false;
        var number = map_item_max_sum[map] + box;
        (variable, bit) = (Hensu.Boxes + number / 16, 1 << number % 16);
        if (tbox_hensu_chg_chk(map, box) is not 0 and var other)
            variable = other;
        return true;
    }

    int tbox_hensu_chg_chk(int map_num, int cnt)
    {
        for (var i = 0; i + 2 < tboxHensuChgTbl.Length; i += 3)
            if (tboxHensuChgTbl[i] == map_num && tboxHensuChgTbl[i + 1] <= cnt)
                return tboxHensuChgTbl[i + 2];
        return 0;
    }

    public bool tbox_open_chk(GameLib app, int map_num, int cnt)
    {
        if (app.scr_hensu[Hensu.BoxesClose] != 0)
        {
            tbox_all_close(app);
            app.scr_hensu[Hensu.BoxesClose] = 0;
        }
        return FindBoxBit(app, map_num, cnt, out var variable, out var bit) && (app.scr_hensu[variable] & bit) != 0;
    }

    public void tbox_open(GameLib app, int map_num, int cnt)
    {
        if (FindBoxBit(app, map_num, cnt, out var variable, out var bit))
            app.scr_hensu[variable] |= (short)bit;
    }

    public void tbox_close(GameLib app, int map_num, int cnt)
    {
        if (FindBoxBit(app, map_num, cnt, out var variable, out var bit))
            app.scr_hensu[variable] = (short)(app.scr_hensu[variable] & ~bit);
    }

    public void tbox_all_close(GameLib app)
    {
        for (var map = 0; map < BoxRecord.MostMaps; map++)
            for (var box = get_map_item_cnt(app, map, 0) - 1; box >= 0; box--)
                tbox_close(app, map, box);
    }

    /// <summary>Shows a box open.</summary>
    public void tbx_open_set(GameLib app, int num)
    {
        int now = app.gchr_image_num[num];
        app.gchr_image_num[num] = (short)(getClassItemTbxPicChangeTbl(app, num, BoxRecord.Character) is { } look ? look.picOp
            : now is BoxRecord.FirstPicture or 47 or BoxRecord.LastPicture ? now + 1 : 0);
        app.gchr_flg[num] |= ChrFlg.BoxIsOpen;
    }

    /// <summary>How a box looks by what is in it.</summary>
    /// <param name="mode">What the number is: 0 a character, 1 an item, 2 a box of this map.</param>
    public ItemTbxPicChangeTbl? getClassItemTbxPicChangeTbl(GameLib app, int num, int mode)
    {
        if (mode == BoxRecord.Character && app.tboxIdx != -1)
            num -= app.tboxIdx;
        if (mode != BoxRecord.Item1)
        {
            if ((uint)num >= (uint)itemNumTbxTbl.Length)
                return null;
            num = itemNumTbxTbl[num];
        }
        foreach (var look in itemTbxPicChangeTbl)
            if (look.itemEd == 0 ? num == look.itemSt : num >= look.itemSt && num < look.itemEd)
                return look;
        return null;
    }

    /// <summary>Counts a box for its place within the map.</summary>
    public void map_item_max_add(GameLib app, int tbox_pla_no, int tbox_idx)
    {
        foreach (var row in app.map_item_max_keep_tbl)
        {
            if (tbox_pla_no != -1 && row[0] != tbox_pla_no && row[0] != 0)
                continue;
            var place = (sbyte)(tbox_pla_no == -1 ? app.scr_hensu[Hensu.MapName] : tbox_pla_no);
            row[0] = place;
            row[1]++;
            if ((uint)tbox_idx < (uint)app.tbox_map_idx_tbl.Length)
                app.tbox_map_idx_tbl[tbox_idx] = place;
            return;
        }
    }

    /// <summary>How many boxes of a map are open that belong to this place.</summary>
    public int tbx_open_num_get(GameLib app, int map_num)
    {
        var open = 0;
        for (var box = get_map_item_cnt(app, map_num, 0) - 1; box >= 0; box--)
            if (tbox_open_chk(app, map_num, box) && GetTboxPos(app, map_num, GetMapTboxIdx(app, map_num, box) * BoxRecord.Length) is var (x, y)
                && GetTboxPosMapId(app, x, y) != -1)
                open++;
        return open;
    }

    /// <summary>The record of a map's box.</summary>
    public int GetMapTboxIdx(GameLib app, int mapID, int index)
    {
        for (int at = 0, record = 0; at + BoxRecord.Length <= tbox_data.Length && tbox_data[at] != BoxRecord.End; at += BoxRecord.Length, record++)
            if (tbox_data[at] == mapID && index-- == 0)
                return record;
        return 0;
    }

    /// <summary>The cell of a box, whose record begins at a place of the list.</summary>
    public (int X, int Y) GetTboxPos(GameLib app, int mapID, int idx)
    {
        int x = tbox_data[idx + BoxRecord.X], y = tbox_data[idx + BoxRecord.Y];
        foreach (var move in tbox_move_tbl) // map, area before and after, variable, value from which, offset
        {
            if (move[0] != mapID || app.scr_hensu[move[3]] < move[4])
                continue;
            var (before, after) = (GetScrollStop(app, move[1]), GetScrollStop(app, move[2]));
            if (Contains(x, y, before.X, before.Y, before.Width, before.Height))
                return (after.X + x - before.X + move[5], after.Y + y - before.Y + move[6]);
        }
        return (x, y);
    }

    /// <summary>The place that a box belongs to, + 1; 0 where places have no areas, -1 for another place's.</summary>
    public int GetTboxPosMapId(GameLib app, int tx, int ty)
    {
        var place = app.scr_hensu[Hensu.MapName];
        foreach (var areas in map_scroll_no_tbl)
            if (areas[0] == place)
                return Array.IndexOf(areas, (short)map_stop_area_chk(app, tx * GameLib.CellSize, ty * GameLib.CellSize), 1) > 0 ? place + 1 : -1;
        return 0;
    }

    /// <summary>The first moving floor of a place.</summary>
    public int get_map_item_num2(GameLib app, int map, int pla, int mod)
    {
        var first = 0;
        var counts = GDAT.map_flo_max_tbl[0];
        for (var i = 0; mod == 0 && i < Math.Min(pla, counts.Length); i++)
            first += Math.Max((sbyte)counts[i], (sbyte)0);
        return first;
    }

    /// <summary>A box that vanishes flickers first.</summary>
    public void tbox_tmp_think(GameLib app, int num)
    {
        const int Flickers = 5;
        if ((app.gchr_flg[num] & ChrFlg.Hidden) != 0 || app.gchr_think_cnt[num] < 1)
            return;
        var left = --app.gchr_think_cnt[num];
        app.gchr_flg[num] &= ~ChrFlg.Off;
        if (left <= Flickers && left % 2 == 0)
            app.gchr_flg[num] |= ChrFlg.Off;
        if (left == 0)
            app.gchr_flg[num] |= ChrFlg.Hidden;
    }
}
