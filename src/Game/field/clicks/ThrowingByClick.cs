/// <summary>
/// Who carries something and clicks on a plate, on ice near its shore, or on ground behind a pit to which no way leads, wants it there:
/// the leader goes where he can throw it from. A click on the pit itself means the ground behind it.
/// </summary>
public partial class gameSystem
{
    /// <summary>The place from which he throws, and where it shall land; the step in which he was last on his way.</summary>
    (int FromX, int FromY, int X, int Y, int Facing, int At)? meantThrow;

    /// <summary>Where he goes to throw what he carries; null for a click that leads him as any other does.</summary>
    (int X, int Y)? PlaceToThrowFrom(GameLib app, int x, int y, int goalX, int goalY)
    {
        const int Cell = GameLib.CellSize;
        meantThrow = null;
        var isHeld = IsTapped && !isClicking;
        if (isHeld || !CarriesThing(app) || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || goalX < 0 || goalY < 0)
            return null;
        var level = NewHeight(app, x, y);
        bool isPit = IsPitAt(app, goalX, goalY), isMeant = IsPlateAt(app, goalX, goalY) || IsIceAt(app, goalX, goalY);
        if (!isPit && !isMeant && GSYS.HasWay(x, y, goalX, goalY, level))
            return null;
        var nearest = int.MaxValue;
        for (var facing = Direction.Right; facing <= Direction.Down; facing++)
        {
            var (landX, landY) = isPit ? Beside(goalX, goalY, facing, Cell) : (goalX, goalY);
            var gap = Beside(landX, landY, facing, -Cell);
            var (fromX, fromY) = Beside(landX, landY, facing, -ThrowsFar * Cell);
            var way = Math.Abs(fromX - x) + Math.Abs(fromY - y);
            if (way >= nearest || !(isMeant || IsPitAt(app, gap.Column, gap.Row)) || IsPitAt(app, landX, landY) || (way > 0 && IsIceAt(app, fromX, fromY))
                || LandsAt(app, fromX, fromY, facing) != (landX, landY) || !GSYS.HasWay(x, y, fromX, fromY, level))
                continue;
            nearest = way;
            meantThrow = (fromX, fromY, landX, landY, facing, app.sysTim);
        }
        return meantThrow is { } meant ? (meant.FromX, meant.FromY) : null;
    }

    bool CarriesThing(GameLib app) => ply_status_chk(app, PairState.CarriesThing) && app.ply_act_num > 1;

    bool IsPitAt(GameLib app, int x, int y)
        => x >= 0 && y >= 0 && IsPit(app, map_hit_get(app, app.plyIdx, x / GameLib.CellSize, y / GameLib.CellSize, 0, -1));

    bool IsPlateAt(GameLib app, int x, int y)
    {
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_move_type[i] == MoveKind.Switch && app.gchr_x[i] == x && app.gchr_y[i] == y && gchr_chk_life(app, i))
                return true;
        return false;
    }

    /// <summary>So much of a plate is seen above its cell.</summary>
    const int PlateRises = 12;

    /// <summary>Whoever carries something and clicks there means the plate, and not the ground behind it.</summary>
    bool IsUpperEdgeOfPlate(GameLib app, int x, int y)
        => CarriesThing(app) && IsPlateAt(app, x / GameLib.CellSize * GameLib.CellSize, (y + PlateRises) / GameLib.CellSize * GameLib.CellSize);

    /// <summary>He has come to where he throws.</summary>
    void ThrowWhereClicked(GameLib app, int x, int y)
    {
        if (meantThrow is not { } meant)
            return;
        meantThrow = IsRecent(app, meant.At, ClickTime.AStep) && CarriesThing(app) ? meant with { At = app.sysTim } : null;
        if (meantThrow == null || HasTapTarget(app))
            return;
        meantThrow = null;
        if ((x, y) != (meant.FromX, meant.FromY))
            return;
        var leader = app.plyIdx;
        app.gchr_move_muki[leader] = app.ply_fmov_muki[leader] = app.gchr_muki[leader] = (sbyte)meant.Facing;
        if (LandsAt(app, x, y, meant.Facing) == (meant.X, meant.Y))
            LiftOrThrow(app, -1);
        else
            TellNearest(app);
        // what is left of the click would lead him after it, into the pit
        ForgetGoal();
        ForgetTap();
        (clickedWay, waitingClick) = (null, null);
    }

    /// <summary>Where it would land if the leader threw it from some place.</summary>
    (int X, int Y)? LandsAt(GameLib app, int x, int y, int facing)
    {
        var leader = app.plyIdx;
        var before = (app.gchr_object_x[leader], app.gchr_object_y[leader], app.gchr_muki[leader]);
        (app.gchr_object_x[leader], app.gchr_object_y[leader], app.gchr_muki[leader]) = ((short)x, (short)y, (sbyte)facing);
        var lands = chr_throw_chk_sub(app, app.ply_act_num, ThrowsFar, 0, leader) == 1;
        (app.gchr_object_x[leader], app.gchr_object_y[leader], app.gchr_muki[leader]) = before;
        return lands ? (app.throw_chk_pos[0], app.throw_chk_pos[1]) : null;
    }

    /// <summary>A quiet mark shows it to who stands with it in his hands, or is on his way to throw it.</summary>
    public (int X, int Y)? MarkedLanding(GameLib app)
    {
        if (!CarriesThing(app) || Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0 || IsMenuOpen(app))
            return null;
        if (meantThrow is { } meant)
            return (meant.X, meant.Y);
        var leader = app.plyIdx;
        return app.ply_move_wait == 0 && app.ply_act_flg != Act.IsDropped ? LandsAt(app, app.gchr_object_x[leader], app.gchr_object_y[leader], app.gchr_muki[leader]) : null;
    }
}
