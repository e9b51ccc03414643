using Valtena.Engine;

/// <summary>Places of the bytes in a way out: a record of the table of people (kind Dx), and one of the map's own file.</summary>
file static class WayOut
{
    public const int Image = 1, Facing = 2, Kind = 3, X = 4, Y = 6, Width = 8, Height = 9, TargetX = 10, TargetY = 12, Para2 = 14, Para3 = 15,
        FineX = 16, FineY = 17, MapName = 18, Bit = 19;

    /// <summary>Sizes above this are shifted by half a cell.</summary>
    public const int Shifted = 50;

    public const int NoPara3 = 207, FineStep = 15;

    public const sbyte OfScript = 1, OfMap = 8;
}

file static class DoorByte
{
    public const int X = 0, Y = 2, Facing = 4, Width = 5, Height = 6, Level = 7, TargetX = 8, TargetY = 10, TargetWidth = 13, TargetHeight = 14;
}

/// <summary>Ways out and treasure boxes that scripts put on the map.</summary>
public partial class gameSystem
{
    // Ways out

    /// <summary>Those of the script by the last scan, then those of the map.</summary>
    public void worp_make_ctrl(GameLib app)
    {
        app.worp_chr_cnt = app.makWorpCnt;
        for (var i = 0; i < app.makWorpCnt; i++)
        {
            var record = app.makWorpIdx[i];
            if (app.worp_flg[i] == 0 == (record == 0))
                continue;
            if (record != 0)
                MakeWayOut(app, i, record);
            else
            {
                app.worp_flg[i] = 0;
                if (app.worp_image_num[i] != 0)
                    app.map_rewrite_flg = 1;
            }
        }
        if (app.map_worp_make_flg == 0 || app.worp_make_flg)
            MakeDoors(app);
        app.worp_chr_cnt = Math.Min(app.makWorpCnt + app.map_worp_cnt, GameLib.MapWarps);
        chk_worp_jmp(app);
    }

    void MakeWayOut(GameLib app, int i, int record)
    {
        var (x, y) = ShownAt(app, Word(WayOut.X), Word(WayOut.Y));
        (app.worp_flg[i], app.worp_type[i]) = (WayOut.OfScript, (sbyte)(getWorpType(app, record) ? 1 : 0));
        (app.worp_image_num[i], app.worp_muki[i]) = ((sbyte)Byte(WayOut.Image), (sbyte)Byte(WayOut.Facing));
        app.worp_height[i] = (sbyte)(IsOnMap(app, x, y) ? app.map_dat_height[x][y] & 15 : 0);
        (app.worp_x[i], app.worp_atr_size_x[i]) = Side(x, Byte(WayOut.Width));
        (app.worp_y[i], app.worp_atr_size_y[i]) = Side(y, Byte(WayOut.Height));
        var para = app.worp_para[i];
        para[0] = Byte(WayOut.FineX) / WayOut.FineStep * WayOut.FineStep + Word(WayOut.TargetX) * GameLib.CellSize;
        para[1] = Byte(WayOut.FineY) / WayOut.FineStep * WayOut.FineStep + Word(WayOut.TargetY) * GameLib.CellSize;
        (para[2], para[3]) = ((sbyte)Byte(WayOut.Para2), Byte(WayOut.Para3)); // maps from 32 on have codes above 127
        app.worp_para_cnt[i] = (sbyte)(para[3] == WayOut.NoPara3 ? 3 : 4);
        (app.worp_map_name[i], app.worp_bit_num[i]) = ((sbyte)Byte(WayOut.MapName), (sbyte)Byte(WayOut.Bit));
        app.worp_target_atr_size_x[i] = app.worp_target_atr_size_y[i] = GameLib.CellSize;

        int Byte(int place) => get_byte_code(app, record + place);
        int Word(int place) => getScrShortData(app, record + place);

        static (short Start, int Length) Side(int cell, int size)
        {
            var isShifted = size > WayOut.Shifted;
            return ((short)(cell * GameLib.CellSize + (isShifted ? GameLib.CellSize / 2 : 0)), (isShifted ? size - WayOut.Shifted : size) * GameLib.CellSize);
        }
    }

    /// <summary>Where a cell is shown that belongs to an area drawn elsewhere. The view stays as it is.</summary>
    (int X, int Y) ShownAt(GameLib app, int x, int y)
    {
        var offset = (app.map_move_ofs_x, app.map_move_ofs_y, app.map_area_addx, app.map_area_addy);
        var limits = (app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y, app.scr_stop_idx);
        chk_area_move(app, 0, x * GameLib.CellSize, y * GameLib.CellSize);
        x += app.map_move_ofs_x / GameLib.CellSize;
        y += app.map_move_ofs_y / GameLib.CellSize;
        (app.map_move_ofs_x, app.map_move_ofs_y, app.map_area_addx, app.map_area_addy) = offset;
        (app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y, app.scr_stop_idx) = limits;
        return (x, y);
    }

    /// <summary>The step that comes next is one back. Of two who walk apart the one takes it whom the player leads.</summary>
    bool isStepBack;

    /// <summary>Before somebody steps back from a shut way: he turns so that behind him is free ground, which it may not be after a step aslant.</summary>
    void TurnForStepBack(GameLib app)
    {
        const int Half = GameLib.CellSize / 2;
        var leader = app.plyIdx;
        isStepBack = true;
        worp_chr_clr(app); // whoever confirms beside the way must not go through it after all
        for (var turn = 0; turn < 4; turn++)
        {
            var facing = (app.gchr_muki[leader] + turn) & 3;
            var (x, y) = Beside(app.gchr_x[leader], app.gchr_y[leader], facing ^ 2, GameLib.CellSize);
            if (!IsWalkable(app, x + Half, y + Half) || map_worp_chk(app, x, y) != -1)
                continue;
            app.gchr_muki[leader] = (sbyte)facing;
            return;
        }
    }

    /// <summary>The map's own doors stand behind the ways out of the script.</summary>
    void MakeDoors(GameLib app)
    {
        for (var door = 0; door < app.map_worp_cnt; door++)
        {
            var i = app.makWorpCnt + door;
            if (i >= GameLib.MapWarps)
            {
                Log.Once($"Map {app.scr_hensu[Hensu.Map]} has more than {GameLib.MapWarps} doors and ways out");
                break;
            }
            var bytes = app.map_worp[door];
            int cell = app.map_cel_size, targetWidth = (byte)bytes[DoorByte.TargetWidth], targetHeight = (byte)bytes[DoorByte.TargetHeight];
            (app.worp_flg[i], app.worp_type[i], app.worp_image_num[i]) = (WayOut.OfMap, 0, 0);
            (app.worp_x[i], app.worp_y[i]) = ((short)(Word(DoorByte.X) * cell), (short)(Word(DoorByte.Y) * cell));
            (app.worp_muki[i], app.worp_height[i]) = (bytes[DoorByte.Facing], bytes[DoorByte.Level]);
            app.worp_atr_size_x[i] = (byte)bytes[DoorByte.Width] * GameLib.CellSize;
            app.worp_atr_size_y[i] = (byte)bytes[DoorByte.Height] * GameLib.CellSize;
            app.worp_para[i][0] = Word(DoorByte.TargetX) * cell + ToMiddle(targetWidth);
            app.worp_para[i][1] = Word(DoorByte.TargetY) * cell + ToMiddle(targetHeight);
            app.worp_para[i][2] = bytes[DoorByte.Facing];
            (app.worp_para_cnt[i], app.worp_map_name[i], app.worp_bit_num[i]) = (3, 0, 0);
            (app.worp_target_atr_size_x[i], app.worp_target_atr_size_y[i]) = (targetWidth * GameLib.CellSize, targetHeight * GameLib.CellSize);

            int Word(int place) => (byte)bytes[place] | (byte)bytes[place + 1] << 8;
        }
        app.map_worp_make_flg = 1;
        app.worp_make_flg = true;

        static int ToMiddle(int cells) => cells > 0 ? (cells - 1) * (GameLib.CellSize / 2) : 0;
    }

    /// <summary>Where areas are shown elsewhere the doors are made only once.</summary>
    public void chk_worp_jmp(GameLib app)
    {
        if (app.scr_stop_cnt >= 1 && app.makChrOfsCnt >= 1)
            app.worp_make_flg = false;
    }

    public bool getWorpType(GameLib app, int adr) => adr >= 0 && get_byte_code(app, adr + WayOut.Kind) == 216;

    /// <summary>Takes the way that a message has asked for.</summary>
    public void mes_worp_chk(GameLib app)
    {
        const int ThisMap = 207, NextMap = 6, Closing = 13, Shrinking = 11;
        if (app.mes_worp_flg == 0)
            return;
        app.mes_worp_flg = 0;
        if ((app.worpMap != ThisMap && app.worpMap != app.mapNum) || app.scr_flg[Flg.WarpAnyway] != 0)
        {
            set_map_pos(app, app.scr_hensu[Hensu.MapName]);
            app.scr_hensu[Hensu.SceneEnd] = NextMap;
            if (app.scr_flg[Flg.NameDelay] == 0)
                app.map_name_cancel = 1;
            app.worp_name_bk = app.worp_bit_bk = -1;
            return;
        }
        chara_worp(app, app.worpPosX, app.worpPosY, app.worpMuki);
        if (app.scr_flg[Flg.WarpEffect] == 4)
            efe_set(app, Closing, 80, 0, 0, 0);
        else if (app.scr_flg[Flg.WarpEffect] == 2)
            efe_set(app, Shrinking, 8, 568, 320, 0);
        app.scr_flg[Flg.WarpEffect] = 0;
        if (app.scr_hensu[Hensu.Music] != -1)
            map_bgm_req_set(app);
    }

    // Boxes

    /// <summary>The boxes of this map, behind its people.</summary>
    public void tbox_chr_make(GameLib app)
    {
        const int Length = 19, ItemAt = 3, FactorAt = 5, Picture = 45, Left = 3, Kind = 8, Nowhere = 255;
        int map = app.scr_hensu[Hensu.Map], count = 0;
        for (var at = 0; at + Length <= tbox_data.Length && tbox_data[at] != -1; at += Length)
        {
            if (tbox_data[at] != map)
                continue;
            int num = app.eveChrCnt;
            if (count >= itemNumTbxTbl.Length || num >= GameLib.MapCharacters)
            {
                Log.Once($"Map {map} has no room for more than {count} treasure boxes");
                return;
            }
            itemNumTbxTbl[count] = tbox_data[at + ItemAt];
            if (app.tboxIdx == -1)
                app.tboxIdx = num;
            var (x, y) = GetTboxPos(app, map, at);
            if (x >= 1 && y >= 1 && x != Nowhere && y != Nowhere)
                gchr_Chara(
                    app, num, x, y, Picture, Left, Kind, move_type: 1, char_hp: at / Length, 0, char_def1: tbox_data[at + FactorAt], 0, 0, 0,
                    char_dam: GetTboxPosMapId(app, x, y), 0, 0, 0);
            itemNumTbxTblMax = count + 1;
            if (getClassItemTbxPicChangeTbl(app, num, 0) is { } look)
                app.gchr_image_num[num] = (short)(tbox_open_chk(app, map, count) ? look.picOp : look.picCl);
            app.eveChrCnt++;
            count++;
        }
    }

    /// <summary>What is in the boxes, where the script says it.</summary>
    public void makeItemNumTbxTbl(GameLib app)
    {
        itemNumTbxTblMax = 0;
        var at = (ushort)app.scr_hensu[Hensu.CharacterEvents];
        for (int i = at; i > 0 && i < app.all_scr_size && get_byte_code(app, i) != TableCode.End; i++)
        {
            if (get_byte_code(app, i) != TableCode.Record || get_byte_code(app, i + 1) != EventKind.Box)
                continue;
            for (i += 2; get_byte_code(app, i) != TableCode.Parameters; i++)
                if (i >= app.all_scr_size || get_byte_code(app, i) == TableCode.End)
                    return;
            if (itemNumTbxTblMax < itemNumTbxTbl.Length)
                itemNumTbxTbl[itemNumTbxTblMax++] = getItemNumScrData(app, i + 1);
        }
    }

    // Where the view stops

    /// <summary>An area where it stops, in cells.</summary>
    public (int X, int Y, int Width, int Height) GetScrollStop(GameLib app, int areaID)
    {
        const int Cell = GameLib.CellSize;
        var area = app.scr_stop[areaID];
        int x = area[0] / Cell, y = area[1] / Cell;
        return (x, y, area[2] / Cell - x, area[3] / Cell - y);
    }
}
