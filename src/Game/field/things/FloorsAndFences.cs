file static class Floor
{
    /// <summary>Places in a row of the list of floors.</summary>
    public const int Map = 0, Number = 1, Axis = 2, Start = 3, End = 4, Wait = 5, Speed = 6, Flag = 7, NoFlag = 999;

    /// <summary>Three variables for each floor of the map: x, y, facing and speed.</summary>
    public const int Saved = 3;

    public const int Enclosures = 5, IsFixed = -1;
}

/// <summary>Floors that carry people to and fro, floors that lie over a hole, and fences with one entrance.</summary>
public partial class gameSystem
{
    /// <summary>The way of a floor that travels; null for one that lies still.</summary>
    short[]? FloorOf(GameLib app, int num)
        => (uint)app.gchr_think_val[num] < (uint)travellingFloors.Length && travellingFloors[app.gchr_think_val[num]] is var floor && floor[Floor.Map] != -1 ? floor : null;

    static int FloorVariable(GameLib app, int floor) => Hensu.MovingFloors + Floor.Saved * (app.flo_start_idx + floor);

    public void mov_flor_init(GameLib app, int num)
    {
        int map = MapCode(app);
        var line = Array.FindIndex(travellingFloors, row => row[Floor.Map] == -1 || (row[Floor.Map] == map && row[Floor.Number] == app.flo_idx_max));
        if (line < 0 || travellingFloors[line][Floor.Map] == -1)
        {
            app.gchr_think_val[num] = Floor.IsFixed;
            kotei_flo_req(app, num);
            return;
        }
        var floor = travellingFloors[line];
        app.gchr_think_val[num] = (short)line;
        app.gchr_think_cnt[num] = (sbyte)floor[Floor.Wait];
        app.gchr_bas_spd[num] = app.gchr_spd[num] = (short)(2 * floor[Floor.Speed]);
        app.gchr_flg[num] |= ChrFlg.FixedFacing;
        if (floor[Floor.Flag] != Floor.NoFlag && app.scr_flg[floor[Floor.Flag]] == 0)
            app.gchr_spd[num] = 0;
        var isVertical = (floor[Floor.Axis] & 1) != 0;
        var facing = floor[Floor.End] < floor[Floor.Start] ? isVertical ? Direction.Up : Direction.Left : isVertical ? Direction.Down : Direction.Right;
        int goal = floor[Floor.End], saved = FloorVariable(app, floor[Floor.Number]);
        if (app.scr_hensu[saved + 2] >= 0x100 && app.scr_hensu[saved] != -1)
        {
            app.gchr_x[num] = app.gchr_object_x[num] = app.scr_hensu[saved];
            app.gchr_y[num] = app.gchr_object_y[num] = app.scr_hensu[saved + 1];
            app.gchr_think_cnt[num] = 0;
            var now = app.scr_hensu[saved + 2] & 0xFF;
            if (now != facing)
                goal = floor[Floor.Start];
            facing = now;
        }
        else
            (app.scr_hensu[saved], app.scr_hensu[saved + 1]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
        app.gchr_move_muki[num] = (sbyte)facing;
        SetFloorGoal(app, num, isVertical, goal);
        app.flo_idx_max++;
    }

    /// <summary>A floor goes on from here when the party comes back.</summary>
    void SaveFloor(GameLib app, int num)
    {
        if (FloorOf(app, num) is not { } floor)
            return;
        var saved = FloorVariable(app, floor[Floor.Number]);
        (app.scr_hensu[saved], app.scr_hensu[saved + 1]) = (app.gchr_x[num], app.gchr_y[num]);
        app.scr_hensu[saved + 2] = (short)((byte)app.gchr_move_muki[num] + 256 * app.gchr_spd[num]);
    }

    bool HasFloorMoved(GameLib app)
    {
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_move_type[i] == MoveKind.MovingFloor && gchr_chk_life(app, i) && FloorOf(app, i) is { } floor
                && FloorVariable(app, floor[Floor.Number]) is var saved && (app.scr_hensu[saved] != app.gchr_x[i] || app.scr_hensu[saved + 1] != app.gchr_y[i]))
                return true;
        return false;
    }

    static void SetFloorGoal(GameLib app, int num, bool isVertical, int cell)
        => (isVertical ? app.gchr_bef_y : app.gchr_bef_x)[num] = (short)(cell * GameLib.CellSize);

    /// <summary>A floor that waits for something begins to move. 1 when it did.</summary>
    public int mov_flor_flg_chk(GameLib app, int num)
    {
        if (FloorOf(app, num) is not { } floor || app.gchr_spd[num] != 0 || floor[Floor.Flag] == Floor.NoFlag || app.scr_flg[floor[Floor.Flag]] == 0)
            return 0;
        app.gchr_spd[num] = app.gchr_bas_spd[num];
        return 1;
    }

    /// <summary>Turns at the ends, after a wait.</summary>
    public void mov_flor_think(GameLib app, int num, int x, int y)
    {
        if (FloorOf(app, num) is not { } floor)
            return;
        var isVertical = (floor[Floor.Axis] & 1) != 0;
        int goal = isVertical ? app.gchr_bef_y[num] : app.gchr_bef_x[num], now = isVertical ? y : x;
        if (app.gchr_move_muki[num] is Direction.Up or Direction.Left ? now > goal : now < goal)
            return;
        if (isVertical)
            app.gchr_y[num] = app.gchr_object_y[num] = (short)goal;
        else
            app.gchr_x[num] = app.gchr_object_x[num] = (short)goal;
        SetFloorGoal(app, num, isVertical, goal / GameLib.CellSize == floor[Floor.Start] ? floor[Floor.End] : floor[Floor.Start]);
        app.gchr_think_cnt[num] = (sbyte)floor[Floor.Wait];
        app.gchr_move_muki[num] = (sbyte)(app.gchr_move_muki[num] & 3 ^ 2);
    }

    /// <summary>Carries whoever stands on a floor, but neither plates nor mere things that it passes; with a mode it only tells whether somebody does.</summary>
    public int mov_flor_hit_chk(GameLib app, int num, int mode)
    {
        const int Carried = 4, Half = GameLib.CellSize / 2, ShinesBeyond = GameLib.CellSize / 3;
        const sbyte LightHolds = 2;
        var end = app.gchr_y[num] + GameLib.CellSize + (IsLight(app, num) ? ShinesBeyond : 0);
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (i == num || i == app.ply_act_num || app.gchr_char_type[i] == ChrKind.OnGround || HasNoPicture(app.gchr_image_num[i]) || app.gchr_move_type[i] == MoveKind.MovingFloor || (i == app.ply_sub_num && !IsPartnerApart(app)) || !IsMet(app, i))
                continue;
            if (i == 0 && app.ply_efe_num == 1 && app.ply_efe_cnt > 0)
                return 0;
            var foot = app.gchr_y[i] + GameLib.CellSize - StepUnit;
            if (app.gchr_x[num] + Half - 1 < app.gchr_x[i] || app.gchr_x[i] + Half < app.gchr_x[num] || foot < app.gchr_y[num] || foot >= end)
                continue;
            if (mode != 0)
                return 1;
            if (i == app.plyIdx && IsLight(app, num) && app.play_lock_cnt == LightHolds)
                continue; // another one takes him along in this step
            app.now_mov_flg = Carried;
            var before = app.gchr_flg[i];
            app.gchr_flg[i] |= ChrFlg.FixedFacing;
            if (i == app.plyIdx)
                app.flo_ply_sub_flg = 2;
            if (i == app.plyIdx && IsLight(app, num))
            {
                app.play_lock_cnt = LightHolds;
                if (app.gchr_y[i] > app.gchr_y[num]) // who stands at its edge is drawn into it, or he would fall beside it
                {
                    SetPlace(app, i, app.gchr_x[i], Math.Min(app.gchr_y[i], Math.Max(app.gchr_y[num], app.gchr_bef_y[i] - StepUnit)));
                    m_IsLockNuruMoveCheck = true; // a pole beside him does not push him out again
                }
            }
            gctrl_gchr_move(app, i, app.gchr_move_muki[num], app.gchr_spd[num], 4, app.gchr_spd[num], 1);
            app.gchr_flg[i] = before;
            if (i != 0)
                continue;
            if (ply_status_chk(app, PairState.Carries) && app.ply_act_num >= 0)
                PutOnLeader(app, app.ply_act_num);
            break;
        }
        return 0;
    }

    /// <summary>What throws no shadow is a light: whom it finds cannot walk out of it while it moves.</summary>
    static bool IsLight(GameLib app, int floor) => (app.gchr_flg[floor] & ChrFlg.NoShadow) != 0;

    /// <summary>Whatever the leader carries stays above him.</summary>
    static void PutOnLeader(GameLib app, int num)
    {
        app.gchr_x[num] = app.gchr_object_x[num] = app.gchr_x[app.plyIdx];
        app.gchr_y[num] = app.gchr_object_y[num] = (short)(app.gchr_y[app.plyIdx] - app.gchr_atr_size_y[num] + 9);
        if (num <= 1)
            (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] << 16, app.gchr_y[num] << 16);
    }

    /// <summary>The moving floor below somebody's feet; -1 for none.</summary>
    public int mov_flo_dis_chk(GameLib app, int num, int ofsx, int ofsy)
    {
        var unit = StepUnit;
        int bottom = app.gchr_y[num] + app.gchr_atr_size_y[num], x = app.gchr_x[num] + ofsx + app.gchr_atr_size_x[num] / 2;
        var y = (ofsy < 0 ? app.gchr_y[num] : bottom - unit) + ofsy;
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (app.gchr_move_type[i] != MoveKind.MovingFloor || !IsMet(app, i))
                continue;
            int left = app.gchr_x[i], top = app.gchr_y[i], right = left + app.gchr_atr_size_x[i], end = top + app.gchr_atr_size_y[i], middle = (top + end) / 2;
            bool isBeside = x >= left && x <= right, isFound;
            if (num == app.plyIdx)
                isFound = isBeside && y >= top && y <= end && (ofsy < 0 ? -1 : bottom) <= end + (app.now_mov_flg != 0 ? unit : 3 * unit);
            else if (app.lif_thw_flg != 0)
                isFound = app.gchr_char_type[num] == ChrKind.Standing && x > left && x < right && y > top && y < end;
            else if (num == app.ply_sub_num && ofsx == 0 && ofsy == 0 && y > middle)
                isFound = isBeside && top <= y - unit && y - unit <= middle + 2 * unit;
            else
                isFound = isBeside && y + unit >= top && y + unit <= end;
            if (isFound)
                return i;
        }
        return -1;
    }

    public int mov_yuka_ctrl_idx_get(GameLib app, int cidx) => Array.IndexOf(app.mov_yuka_chk_chr, (short)cidx);

    /// <summary>Whether a floor moves somebody, or he still slides.</summary>
    public bool mov_yuka_chk(GameLib app, int cidx)
    {
        var slot = cidx == app.plyIdx ? 0 : mov_yuka_ctrl_idx_get(app, cidx);
        if (slot < 0 || app.scr_hensu[Hensu.Map] < 1)
            return false;
        return FloorBelow(app, cidx, slot) || app.mov_yuka_x[slot] != 0 || app.mov_yuka_y[slot] != 0
            || app.gchr_x[cidx] != app.gchr_object_x[cidx] || app.gchr_y[cidx] != app.gchr_object_y[cidx];
    }

    // Floors over holes

    public void kotei_flo_init(GameLib app)
    {
        app.kotei_flo_cnt = 0;
        Array.Fill(app.kotei_flo_num, (short)-1);
    }

    public void kotei_flo_req(GameLib app, int num)
    {
        if (Array.IndexOf(app.kotei_flo_num, (short)num) >= 0 || Array.IndexOf(app.kotei_flo_num, (short)-1) is not (>= 0 and var slot))
            return;
        app.kotei_flo_num[slot] = (short)num;
        (app.kotei_flo_x[slot], app.kotei_flo_y[slot]) = ((short)(app.gchr_x[num] / GameLib.CellSize), (short)(app.gchr_y[num] / GameLib.CellSize));
        (app.kotei_flo_sx[slot], app.kotei_flo_sy[slot])
            = ((short)(app.gchr_atr_size_x[num] / GameLib.CellSize), (short)(app.gchr_atr_size_y[num] / GameLib.CellSize));
        app.kotei_flo_cnt++;
    }

    public bool kotei_flo_chk(GameLib app, int mx, int my)
    {
        for (var i = 0; i < app.kotei_flo_num.Length; i++)
            if (app.kotei_flo_num[i] != -1 && Contains(mx, my, app.kotei_flo_x[i], app.kotei_flo_y[i], app.kotei_flo_sx[i], app.kotei_flo_sy[i]))
                return true;
        return false;
    }

    // Fences

    public void kakoi_init(GameLib app) => app.kakoi_cnt = 0;

    public void kakoi_req(GameLib app, int num)
    {
        if (app.kakoi_cnt < Floor.Enclosures)
            app.kakoi_num[app.kakoi_cnt++] = num;
    }

    /// <summary>-1 outside all fences, 0 fenced in, 1 the entrance.</summary>
    public int kakoi_wlk_chk(GameLib app, int mx, int my)
    {
        for (var i = 0; i < app.kakoi_cnt; i++)
        {
            int num = app.kakoi_num[i], x = app.gchr_x[num] / GameLib.CellSize, y = app.gchr_y[num] / GameLib.CellSize;
            if (Contains(mx, my, x, y, app.gchr_atr_size_x[num] / GameLib.CellSize, app.gchr_atr_size_y[num] / GameLib.CellSize))
                return mx == x + 1 && my == y + 2 ? 1 : 0;
        }
        return -1;
    }
}
