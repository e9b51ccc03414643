file static class Stroll
{
    /// <summary>Cells on each side of one's place, frames of a rest, pixels a frame.</summary>
    public const int Cells = 2, Rest = 90, Pace = 3;

    /// <summary>How large a machine is drawn, at least; how long it waits for who stands in its way; how fast it is.</summary>
    public const int Machine = 2, Patience = 20, Drive = 5;
}

/// <summary>
/// People who walk to and fro: a few cells on each side of their place, with a rest at each end, and where the leader can speak to
/// them. They keep away from doors and stairs, and never walk where nobody could pass them. Machines, drawn at twice their size,
/// drive on until a wall or a thing is in their way, and turn right there: four lamps make a round of it.
/// </summary>
public partial class gameSystem
{
    static bool Strolls(GameLib app, int num) => app.gchr_move_type[num] == MoveKind.Reflected && app.gchr_char_type[num] == ChrKind.Standing;

    /// <summary>Who has the sign that he would answer, and rests or has rested for it; -1 for nobody.</summary>
    int hasRestedForLeader = -1;

    void StepStroll(GameLib app, int num)
    {
        if (app.gchr_talk_id == num)
            return; // he stays while he speaks
        if (num != gchr_rinsetu_idx)
            hasRestedForLeader = hasRestedForLeader == num ? -1 : hasRestedForLeader;
        else if (num != hasRestedForLeader)
            (hasRestedForLeader, app.gchr_think_cnt[num]) = (num, Stroll.Rest);
        if (app.gchr_think_cnt[num] > 0 && !IsLeantAgainst(app, num))
        {
            app.gchr_think_cnt[num]--;
            return;
        }
        if (app.gchr_make_scaleW[num] >= Stroll.Machine)
        {
            DriveOn(app, num);
            return;
        }
        int x = app.gchr_x[num], y = app.gchr_y[num], towards = app.gchr_move_muki[num] & 3;
        var isOnCell = (x - app.gchr_make_x[num]) % GameLib.CellSize == 0 && (y - app.gchr_make_y[num]) % GameLib.CellSize == 0;
        if (!isOnCell || MayStrollOn(app, num, towards))
            gctrl_gchr_move(app, num, towards, GameLib.CellSize, StepCode.Scripted, Stroll.Pace, GameLib.CellSize);
        if ((x, y) == (app.gchr_x[num], app.gchr_y[num]))
            (app.gchr_move_muki[num], app.gchr_think_cnt[num]) = ((sbyte)(towards ^ 2), Stroll.Rest);
    }

    /// <summary>Whoever rests in the way goes on as soon as the leader has leant against him for a while.</summary>
    static bool IsLeantAgainst(GameLib app, int num)
    {
        const int Patience = 24;
        var leader = app.plyIdx;
        if (app.gchr_stp_cnt[leader] < Patience || app.gchr_make_scaleW[num] >= Stroll.Machine)
            return false;
        var (x, y) = Beside(app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader] & 3, GameLib.CellSize);
        return Math.Abs(app.gchr_x[num] - x) < GameLib.CellSize && Math.Abs(app.gchr_y[num] - y) < GameLib.CellSize;
    }

    void DriveOn(GameLib app, int num)
    {
        const int TurnRight = 3;
        int x = app.gchr_x[num], y = app.gchr_y[num], towards = app.gchr_move_muki[num] & 3;
        gctrl_gchr_move(app, num, towards, GameLib.CellSize, StepCode.Scripted, Stroll.Drive, GameLib.CellSize);
        if ((x, y) != (app.gchr_x[num], app.gchr_y[num]))
            return;
        var (aheadX, aheadY) = Beside(x, y, towards, GameLib.CellSize);
        if (IsTakenByLeader(app, aheadX, aheadY) || IsTakenByOthers(app, num, aheadX, aheadY))
            app.gchr_think_cnt[num] = Stroll.Patience;
        else
            app.gchr_move_muki[num] = (sbyte)((towards + TurnRight) & 3);
    }

    static bool IsTakenByLeader(GameLib app, int x, int y)
        => Math.Abs(app.gchr_x[app.plyIdx] - x) < GameLib.CellSize && Math.Abs(app.gchr_y[app.plyIdx] - y) < GameLib.CellSize;

    bool MayStrollOn(GameLib app, int num, int towards)
    {
        var (x, y) = Beside(app.gchr_x[num], app.gchr_y[num], towards, GameLib.CellSize);
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        return Math.Abs(x - app.gchr_make_x[num]) + Math.Abs(y - app.gchr_make_y[num]) <= Stroll.Cells * GameLib.CellSize
            && !toti_kaidan_chk(app, map_data_get(app, column, row, 0)) && HasRoomBeside(app, column, row, towards)
            && !IsNearDoor(app, x, y) && !IsTakenByOthers(app, num, x, y);
    }

    /// <summary>Whether somebody who comes along can pass.</summary>
    bool HasRoomBeside(GameLib app, int column, int row, int towards)
    {
        var (dx, dy) = (towards & 1) == 0 ? (0, 1) : (1, 0);
        return IsFree(column + dx, row + dy) || IsFree(column - dx, row - dy);

        bool IsFree(int x, int y)
            => map_data_get(app, x, y, 0) < app.atrWlk[PartClass.Wall] && map_dat_height_get(app, x, y, -1) == map_dat_height_get(app, column, row, -1);
    }

    static bool IsNearDoor(GameLib app, int x, int y)
    {
        const int Near = GameLib.CellSize;
        for (var i = 0; i < app.worp_chr_cnt; i++)
            if (app.worp_flg[i] != 0 && x + GameLib.CellSize + Near > app.worp_x[i] && x < app.worp_x[i] + app.worp_atr_size_x[i] + Near
                && y + GameLib.CellSize + Near > app.worp_y[i] && y < app.worp_y[i] + app.worp_atr_size_y[i] + Near)
                return true;
        return false;
    }

    bool IsTakenByOthers(GameLib app, int num, int x, int y)
    {
        for (var i = 2; i < app.eveChrCnt; i++)
            if (i != num && Math.Abs(app.gchr_x[i] - x) < GameLib.CellSize && Math.Abs(app.gchr_y[i] - y) < GameLib.CellSize && app.gchr_image_num[i] != 0 && IsMet(app, i))
                return true;
        return false;
    }
}
