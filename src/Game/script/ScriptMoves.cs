/// <summary>Codes of a script's short move programs.</summary>
file static class MoveCode
{
    public const int End = 0x80, Select = 0x81, Holds = 0x82, Frees = 0x83, LeavesScreen = 0x84, Ship = 0x85, Airship = 0x86, ThirdVehicle = 0x87;

    /// <summary>States of a program: a step is under way; the next code can be read.</summary>
    public const sbyte Idle = 0, Walks = 1, Ready = 2;

    public const int Held = ChrFlg.Idle | ChrFlg.FixedFacing, Controlled = ChrFlg.PassesWalls;
}

/// <summary>Moves that scripts tell people to make.</summary>
public partial class gameSystem
{
    /// <summary>One frame of the moves at a place of the script. True when they are done.</summary>
    public bool chr_mov_ctrl(GameLib app, int idx)
    {
        if (app.chr_mov_flg == MoveCode.Idle)
        {
            (app.chr_mov_idx, app.chr_mov_num, app.chr_mov_ply, app.chr_mov_flg, isBoarding) = (0, (sbyte)app.plyIdx, 0, MoveCode.Ready, false);
            (app.chr_mov_dis, app.chr_mov_spd) = (GameLib.CellSize, StepSpeed(1));
            app.chr_mov_x = app.chr_mov_y = -1;
            app.gchr_flg[app.plyIdx] |= MoveCode.Controlled;
        }
        if (isBoarding)
            fairy_move_chk(app);
        if (app.chr_mov_flg != MoveCode.Ready)
            return false;
        while (true)
        {
            int num = (byte)app.chr_mov_num, code = get_byte_code(app, idx + app.chr_mov_idx);
            if (code == MoveCode.End)
                return EndProgram(app, num);
            app.chr_mov_idx++;
            switch (code)
            {
                case < MoveCode.End:
                    app.chr_mov_cod = (sbyte)code;
                    BeginWalk(app, num == app.plyIdx);
                    return false;
                case MoveCode.Select:
                    app.gchr_flg[num] &= ~(MoveCode.Controlled | MoveCode.Held);
                    num = get_byte_code(app, idx + app.chr_mov_idx++);
                    if (!IsCharacter(num))
                        num = app.plyIdx;
                    app.chr_mov_num = (sbyte)num;
                    app.gchr_flg[num] |= MoveCode.Controlled;
                    break;
                case MoveCode.Holds:
                    app.gchr_flg[num] |= MoveCode.Held;
                    break;
                case MoveCode.Frees:
                    app.gchr_flg[num] &= ~MoveCode.Held;
                    break;
                case MoveCode.LeavesScreen:
                    LeaveScreen(app, num);
                    BeginWalk(app, num == app.plyIdx);
                    return false;
                case MoveCode.Ship or MoveCode.Airship or MoveCode.ThirdVehicle:
                    GoToVehicle(app, num, code);
                    return false;
            }
        }
    }

    static sbyte StepSpeed(int times) => (sbyte)Num.Div(times * GameLib.CellSize, cel_move_cnt);

    static void BeginWalk(GameLib app, bool isLeader)
    {
        if (isLeader)
            app.chr_mov_ply = 1;
        (app.chr_mov_flg, app.map_rewrite_flg) = (MoveCode.Walks, 1);
    }

    bool EndProgram(GameLib app, int num)
    {
        const int LeaderArrived = 7;
        if (app.gchr_x[num] != app.gchr_object_x[num] || app.gchr_y[num] != app.gchr_object_y[num])
        {
            app.map_rewrite_flg = 1;
            return false;
        }
        if (isBoarding && !AreAllAboard(app))
            return false;
        if (app.chr_mov_ply == 1)
            app.player_walk_end_flg = LeaderArrived;
        app.chr_mov_flg = MoveCode.Idle;
        app.gchr_flg[num] &= ~(MoveCode.Controlled | MoveCode.Held);
        return true;
    }

    /// <summary>The view stays, and somebody walks out of it the way he went last.</summary>
    void LeaveScreen(GameLib app, int num)
    {
        const int Cell = GameLib.CellSize;
        app.scr_flg[Flg.ViewLock] = 1;
        (app.view_x, app.view_y) = (app.view_object_x, app.view_object_y) = (app.scr_x, app.scr_y);
        app.chr_mov_spd = StepSpeed(2);
        int x = app.gchr_x[num], y = app.gchr_y[num];
        app.chr_mov_dis = (short)(app.chr_mov_cod switch
        {
            Direction.Right => app.scr_x + (screen_width + Cell - 1) / Cell * Cell - x,
            Direction.Up => y - app.scr_y + Cell,
            Direction.Left => x - app.scr_x + Cell,
            Direction.Down => app.scr_y + (screen_height + Cell - 1) / Cell * Cell - y,
            _ => app.chr_mov_dis,
        });
    }

    /// <summary>A step onto a vehicle, or with it to the shore.</summary>
    void GoToVehicle(GameLib app, int num, int code)
    {
        const int LeavesOtherWay = 42, Speeds = 0xF, SpeedByte = 24, MapFrames = 10;
        int kind = app.scr_hensu[Hensu.EventKind], ship = 1, airship = 2, third = 3;
        if (code == MoveCode.Ship && kind == LeavesOtherWay)
        {
            app.gchr_muki[num] = Direction.Left;
            if ((app.sys_save[SpeedByte] & Speeds) != 0)
                app.chr_mov_spd = StepSpeed(2);
            (app.ply_old_x, app.ply_old_y) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        }
        else if (code == MoveCode.Ship && kind == EventKind.LeaveShip)
        {
            app.gchr_muki[num] &= 3;
            Park(Flg.ShipFacing, ship, 0);
            GoTo(ship);
        }
        else if (code != MoveCode.Ship && kind is EventKind.LeaveAirship or EventKind.LeaveAirship2)
            Park(Flg.AirshipFacing, airship, 1);
        else if (code != MoveCode.Ship && kind == EventKind.LeaveThirdVehicle)
            Park(Flg.ThirdVehicleFacing, third, 2);
        else
        {
            var vehicle = code == MoveCode.Ship ? ship : airship;
            if (app.gchr_move_muki[num] != app.gchr_muki[num])
                app.gchr_muki[num] = (sbyte)move_muki_get(app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], app.gchr_x[vehicle], app.gchr_y[vehicle]);
            GoTo(vehicle);
            isBoarding = true;
            if (vehicle == ship)
                app.mini_map_draw_time = MapFrames;
        }
        (app.chr_mov_dis, app.chr_mov_cod) = (GameLib.CellSize, app.gchr_muki[num]);
        BeginWalk(app, isLeader: true);

        void Park(int flag, int vehicle, int place)
        {
            app.scr_flg[flag] = app.gchr_muki[vehicle] = app.gchr_muki[num];
            world_ride_pos_set(app, place, 2, app.gchr_muki[num]);
        }

        void GoTo(int vehicle) => (app.chr_mov_x, app.chr_mov_y) = (app.gchr_object_x[vehicle], app.gchr_object_y[vehicle]);
    }

    /// <summary>The leader steps onto a vehicle, and the others follow him.</summary>
    bool isBoarding;

    /// <summary>Once he stands there they come twice as fast as one walks.</summary>
    bool AreAllAboard(GameLib app)
    {
        app.fairy_end_flg = app.scr_flg[Flg.FairyMayLeave];
        for (var i = 0; i < 2 && app.fairy_end_flg != 0; i++)
            fairy_end_ctrl(app);
        return app.fairy_end_flg == 0;
    }

    /// <summary>Reads the numbers of a step's command into its work fields.</summary>
    public void scr_eve_move_para_set(GameLib app, string menustr, int cp_str, int cod, int pcnt, int idxcnt, int pmax)
    {
        const int Boxes = 17, Vibrates = 86;
        app.str_num_idx = cp_str;
        var (count, isPlace) = (0, false);
        do
        {
            var value = str_num_get(app, menustr, app.str_num_idx, ",)", 0);
            if (count < pmax)
                Store(count++, value);
        }
        while (app.str_end_cod == ',');
        if (isPlace)
        {
            var fraction = FractionOfCell(app);
            app.wk_move_pefe_x[pcnt] = (short)(app.wk_move_pefe_x[pcnt] * GameLib.CellSize + fraction);
            app.wk_move_pefe_y[pcnt] = (short)(app.wk_move_pefe_y[pcnt] * GameLib.CellSize + fraction);
        }
        if (cod is 'D' or 'U' && idxcnt < app.wk_move_fset_para[pcnt].Length)
            app.wk_move_fset_para[pcnt][idxcnt][1] = (short)(cod == 'U' ? 1 : 0);
        app.str_end_cod = app.str_num_idx < menustr.Length ? menustr[app.str_num_idx] : '\0';
        app.str_num_idx++;

        void Store(int i, int value)
        {
            switch (cod)
            {
                case 'D' or 'U' or 'F' when idxcnt < app.wk_move_fset_para[pcnt].Length:
                    app.wk_move_fset_para[pcnt][idxcnt][i] = (short)value;
                    break;
                case 'H' when idxcnt < app.wk_move_hset_para[pcnt].Length:
                    app.wk_move_hset_para[pcnt][idxcnt][i] = (short)value;
                    break;
                case 'V' when i == 0 && idxcnt < app.wk_move_cmd_para[pcnt].Length:
                    (app.wk_move_cmd_para[pcnt][idxcnt][0], app.wk_move_cmd_para[pcnt][idxcnt][1]) = (Vibrates, (short)value);
                    break;
                case 'E':
                    var effect = app.wk_move_efe_para[pcnt];
                    effect[i] = (sbyte)value;
                    if (effect[0] == Boxes && i == 3)
                        (effect[5], effect[6]) = ((sbyte)(value >> 8), (sbyte)(value >> 16));
                    else if (effect[0] is 11 or 12 && i is 2 or 3)
                        effect[i + 3] = (sbyte)(value >> 8);
                    break;
                case 'e':
                    StoreParticles(i, value);
                    break;
            }
        }

        void StoreParticles(int i, int value)
        {
            isPlace = i is 1 or 2 && value != -1;
            switch (i)
            {
                case 0:
                    app.wk_move_pefe_req[pcnt] = (short)value;
                    break;
                case 1:
                    app.wk_move_pefe_x[pcnt] = value == -1 ? app.scr_hensu[Hensu.SavedX] : (short)value;
                    break;
                case 2:
                    app.wk_move_pefe_y[pcnt] = value == -1 ? app.scr_hensu[Hensu.SavedY] : (short)value;
                    break;
                case 3:
                    app.wk_move_pefe_id[pcnt] = (short)value;
                    break;
                default:
                    app.wk_move_pefe_chr[pcnt] = (short)gchr_idx_chg(app, value);
                    break;
            }
        }
    }

    // Directions

    /// <summary>A direction by its letters: D, U, L, R, and slanting ones by two of them. -1 for another letter.</summary>
    public int GetMukiChar2Vec(char cod1, char cod2) => (cod1, cod2) switch
    {
        ('D', 'R') or ('R', 'D') => Direction.DownRight,
        ('D', 'L') or ('L', 'D') => Direction.DownLeft,
        ('U', 'R') or ('R', 'U') => Direction.UpRight,
        ('U', 'L') or ('L', 'U') => Direction.UpLeft,
        ('D', _) => Direction.Down,
        ('L', _) => Direction.Left,
        ('R', _) => Direction.Right,
        ('U', _) => Direction.Up,
        _ => -1,
    };

    /// <summary>A step's direction. True when a distance follows it: somebody walks, else he only turns.</summary>
    public bool SetCommandMoveMuki(GameLib app, int num, string menustr, int cp_str, int pcnt, char cod)
    {
        const int FixedFacings = 8, Gradually = 16;
        var at = cp_str;
        char Next() => at < menustr.Length ? menustr[at] : ')';
        var direction = GetMukiChar2Vec(cod, Next());
        if (direction == -1)
        {
            str_num_get(app, menustr, at, ",)", 0);
            return false;
        }
        if (direction > Direction.Down)
        {
            at++;
            if (IsCharacter(num) && app.gchr_image_num[num] >= FixedFacings)
                direction &= 3;
        }
        var turns = 0;
        if (Next() is '+' or '-')
        {
            app.wk_move_flg2_clr[pcnt] |= Next() == '+' ? ChrFlg2.Clockwise : ChrFlg2.CounterClockwise;
            (turns, at) = (Gradually, at + 1);
        }
        if (Next() is ',' or ')')
        {
            app.wk_move_muki[pcnt] = (sbyte)(direction + turns);
            (app.str_end_cod, app.str_num_idx) = (Next(), at + 1);
            return false;
        }
        var distance = str_num_get(app, menustr, at, ",)", 0) * GameLib.CellSize;
        distance += FractionOfCell(app);
        var (dx, dy) = StepOf(direction);
        app.wk_move_pos_x[pcnt] += (short)(dx * distance);
        app.wk_move_pos_y[pcnt] += (short)(dy * distance);
        return true;
    }

    static (int X, int Y) StepOf(int direction) => direction switch
    {
        Direction.Right => (1, 0),
        Direction.Up => (0, -1),
        Direction.Left => (-1, 0),
        Direction.Down => (0, 1),
        Direction.UpRight => (1, -1),
        Direction.UpLeft => (-1, -1),
        Direction.DownLeft => (-1, 1),
        _ => (1, 1),
    };

    /// <summary>From one place to another, never slanting.</summary>
    public int move_muki_get(int srcX, int srcY, int dstX, int dstY)
        => Math.Abs((short)(dstX - srcX)) < Math.Abs((short)(dstY - srcY))
            ? srcY < dstY ? Direction.Down : Direction.Up
            : dstX < srcX ? Direction.Left : Direction.Right;

    public int[][] GetFuruTbl(GameLib app, int num) => app.gchr_image_num[num] > 7 ? m_FuruTbl4 : m_FuruTbl8;
}
