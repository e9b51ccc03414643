using GDATA;

/// <summary>Who walks against the end of a wall gets round it: he slides sideways, half a cell at most.</summary>
public partial class gameSystem
{
    short[][][] SlideTable => cel_move_cnt switch { 6 => GDAT.nuru_chk_tbl_dash, 12 => GDAT.nuru_chk_tbl_world, _ => GDAT.nuru_chk_tbl_base };

    /// <summary>Looks for a way round a corner, half a cell at most. 0 none, 1 nuru_xw, nuru_yw; 2 a walker stands there.</summary>
    public int chr_nuru_move_chk(GameLib app, int num, int vec, int speed)
    {
        const int Mark = -1, AfterFirst = -2;
        if (m_IsLockNuruMoveCheck)
        {
            m_IsLockNuruMoveCheck = false;
            if (vec < 4)
                return 0;
        }
        if ((WalksByRoute(app) && app.ply_next_pos_x != -1 && num <= 1) || app.gchr_char_type[num] != ChrKind.Standing
            || (app.gchr_flg[num] & (ChrFlg.Carried | ChrFlg.PassesWalls)) != 0 || app.worpWalkOld > 0 || app.ply_fal_flg > 1
            || (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.InStep) != 0)
            return 0;
        var unit = StepUnit;
        app.nuru_vec = 0;
        var isFree = false;
        var table = SlideTable[vec];
        for (var i = speed > unit ? 0 : 2; i < table.Length; i++)
        {
            var (dx, dy) = (table[i][0], table[i][1]);
            if (dx == Mark && dy is AfterFirst or 0 or -1 && i > 0 && IsMark(table, i))
            {
                if (dy == AfterFirst)
                {
                    if (!IsBlocked(app, mov_hit_chk(app, num, app.nuru_xw, app.nuru_yw, vec, 0)))
                        return 1;
                }
                else if (isFree)
                    return 1;
                else if (dy == -1)
                    return SlipsPastEdge(app, num, vec) ? 1 : 0;
                continue;
            }
            if (isFree)
                continue;
            app.nuru_xw = (short)((app.gchr_x[num] + dx) / unit * unit);
            app.nuru_yw = (short)((app.gchr_y[num] + dy) / unit * unit);
            app.nuru_vec = table[i][2];
            if (i == 0)
                continue;
            int px = app.nuru_xw, py = app.nuru_yw, towards = app.gchr_move_muki[num];
            if (towards is >= 0 and < 4)
                (px, py) = (px + Horizontal(towards) * unit, py + Vertical(towards) * unit);
            if (land_hit_chk(app, num, px, py, app.nuru_vec) == 0)
                continue;
            var other = squ_hit_chk(app, num, px, py, 0);
            if (other < 0)
            {
                if (gctrl_ex_worp_hit_chk(app, num, px, py) == 0)
                    return 0;
                isFree = CanSlideTo(app, num, app.nuru_xw, app.nuru_yw, app.nuru_vec);
            }
            else if (app.gchr_char_type[other] == ChrKind.Pushable || app.scr_flg[Flg.WalkBlock] != 0)
                return 0;
            else if (app.gchr_image_num[other] == 1)
                return app.gchr_char_type[other] == ChrKind.Walker && char_atr_chk(app, app.plyIdx, app.nuru_vec, other) ? 2 : 0;
        }
        return 0;

        // Probes lie on the grid of steps, so -1 can only be a mark.
        static bool IsMark(short[][] table, int i) => table[i][0] == Mark;
    }

    /// <summary>
    /// The leader gets past the end of a hedge, a lantern or a stone as soon as a little of him is beside it: what is drawn is
    /// narrower than its cell. Round small things he gets from anywhere. Whoever goes on leaning against a wall gets into a narrow way beside
    /// it, too. Somebody or a box holds him.
    /// </summary>
    bool SlipsPastEdge(GameLib app, int num, int vec)
    {
        const int Cell = GameLib.CellSize, Most = Cell - 12;
        int unit = StepUnit, x = app.gchr_x[num] / unit * unit, y = app.gchr_y[num] / unit * unit;
        int aheadX = Horizontal(vec) * unit, aheadY = Vertical(vec) * unit;
        if (num != app.plyIdx || vec > Direction.Down || (squ_hit_chk(app, num, x + aheadX, y + aheadY, 0) is >= 0 and var other && app.thingAtPlace[other] <= 0))
            return false;
        var (first, second) = aheadX != 0 ? (Direction.Down, Direction.Up) : (Direction.Right, Direction.Left);
        if (IsWayWithin(Most))
            return true;
        // Between a door and the end of a house he means the door
        return (WidthOfSmallThing(app, x, y, vec) is > 0 and var width && (IsNarrowWayRound(isDoor: true) || IsWayWithin((width + 1) * Cell / 2)))
            || (MeansWayBeside(app) && IsNarrowWayRound(isDoor: false));

        bool IsWayWithin(int most)
        {
            for (var way = Cell / 2 + unit; way <= most; way += unit)
                if (IsWayRound(first, way) || IsWayRound(second, way))
                    return true;
            return false;
        }

        bool IsNarrowWayRound(bool isDoor) => NarrowWayBeside(app, x, y, vec, isDoor) is var (side, way) && IsWayRound(side, way);

        bool IsWayRound(int side, int way)
        {
            var (nearX, nearY) = Beside(x, y, side, way);
            int column = (nearX + Cell / 2) / Cell, row = (nearY + Cell / 2) / Cell;
            if (land_hit_chk(app, num, nearX + aheadX, nearY + aheadY, side) == 0
                || squ_hit_chk(app, num, nearX + aheadX, nearY + aheadY, 0) >= 0 || gctrl_ex_worp_hit_chk(app, num, nearX + aheadX, nearY + aheadY) == 0
                || !IsHarmless(app, column, row) || !IsHarmless(app, column + Horizontal(vec), row + Vertical(vec))
                || !CanSlideTo(app, num, nearX, nearY, side))
                return false;
            (app.nuru_xw, app.nuru_yw, app.nuru_vec) = ((short)nearX, (short)nearY, side);
            return true;
        }
    }

    /// <summary>
    /// How many cells wide the thing is that the leader walks against, where free ground lies on both sides: one or two. 0 for anything
    /// else, and while he may only want to turn to it, or to look at it.
    /// </summary>
    int WidthOfSmallThing(GameLib app, int x, int y, int vec)
    {
        const int Widest = 2, Turns = 12, Looks = 18;
        var leader = app.plyIdx;
        var patience = JustAhead(app) >= 0 ? Looks : app.IsGchrPlyMove ? 0 : Turns;
        if ((app.joy & Keys.Directions) == 0 || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || app.gchr_stp_cnt[leader] < patience || CounterAhead(app) >= 0)
            return 0;
        var (column, row) = CellAhead(x, y, vec);
        var width = IsWall(column, row) ? 1 : 0; // whatever stands on free ground may be a door
        foreach (var side in (ReadOnlySpan<int>)[vec + 1 & 3, vec + 3 & 3])
        {
            var away = 1;
            for (; width is > 0 and <= Widest && Beside(column, row, side, away) is var (nextColumn, nextRow) && IsTaken(nextColumn, nextRow); away++)
                width++;
            if (Beside(column, row, side, away) is var (endColumn, endRow) && !IsOpenGround(app, endColumn, endRow))
                return 0;
        }
        return width <= Widest ? width : 0;

        bool IsWall(int x, int y) => IsOnMap(app, x, y) && spc_land_hit_chk(app, leader, x, y) != 0;

        bool IsTaken(int x, int y) => IsWall(x, y) || chr_hit_chk3(app, leader, x * GameLib.CellSize, y * GameLib.CellSize) >= 0;
    }

    /// <summary>Walks against a thing that only answers whoever looks at it.</summary>
    bool MeetsMereThing(GameLib app, int num, int vec)
        => vec <= Direction.Down && squ_hit_chk(app, num, app.gchr_x[num] + Horizontal(vec) * StepUnit, app.gchr_y[num] + Vertical(vec) * StepUnit, 0) is >= 0 and var other
            && app.thingAtPlace[other] > 0;

    /// <summary>Sideways, too, nobody ends on two levels at once, or goes through the thin side of a fence.</summary>
    bool CanSlideTo(GameLib app, int num, int goalX, int goalY, int vec)
    {
        var (isCrossing, level, kept) = (m_IsMultiLevelCrossing, m_HeiMultiLevelCrossing, app.scr_hensu[Hensu.HeightLevel]);
        int x = app.gchr_x[num] / StepUnit * StepUnit, y = app.gchr_y[num] / StepUnit * StepUnit;
        do
        {
            (x, y) = (x + Math.Clamp(goalX - x, -StepUnit, StepUnit), y + Math.Clamp(goalY - y, -StepUnit, StepUnit));
            if (!IsBlocked(app, mov_hit_chk(app, num, x, y, vec, 1)))
                continue;
            (m_IsMultiLevelCrossing, m_HeiMultiLevelCrossing, app.scr_hensu[Hensu.HeightLevel]) = (isCrossing, level, kept);
            m_IsLockNuruMoveCheck = false;
            return false;
        }
        while (x != goalX || y != goalY);
        return true;
    }
}
