/// <summary>Whom the leader speaks to: who stands before him, behind a counter, or where a click has sent him.</summary>
public partial class gameSystem
{
    /// <summary>Talks to whoever stands there, or leaves a vehicle. False when nobody answers: the leader then walks.</summary>
    bool TalkTo(GameLib app, int who)
    {
        var leader = app.plyIdx;
        app.jidou_muki = -1;
        int ride = app.scr_flg[Flg.Vehicle];
        if (who == -1 || (ride != Vehicle.OnFoot && !(ride == Vehicle.Ship && app.gchr_char_type[who] == ChrKind.Box)))
        {
            if (app.scr_hensu[Hensu.Map] <= 0)
                GetOffShipCtrl(app);
            return false;
        }
        if (gchr_rinsetu_idx != -1 && app.gchr_spc_type[gchr_rinsetu_idx] == AnswerKind.FromBesideFaced && talk_dir_chk(app, leader, who) is >= 0 and var towards)
            app.gchr_muki[leader] = (sbyte)towards;
        if (who == gchr_rinsetu_idx)
            answeredAhead = who; // keeps his sign until he speaks
        gchr_rinsetu_idx = -1;
        SaveBeforeFirstDeed(app);
        app.scr_hensu[Hensu.EventPartner] = (short)leader;
        if (!Scr_event_go_chk_sub(app, who, 0))
            return false;
        HasUsedKey(app, FirstWord.Talk);
        app.auto_ev_flg = false;
        followed = TapTarget.Nothing;
        app.gchr_talk_id = who;
        app.gchr_talk_flg[who] = (sbyte)talk_dir_chk(app, who, leader);
        app.gchr_muki[leader] = app.gchr_move_muki[leader] = Towards(app, who);
        MapNameReset(app);
        return true;
    }

    /// <summary>Who is so near before the leader that he is surely meant, though some pixels are missing.</summary>
    int JustAhead(GameLib app)
    {
        var (found, nearest) = (-1, 25);
        for (var i = app.eveChrCnt - 1; i > 1; i--)
            if (AnswersFromBeside(app, i) && gchr_chk_life(app, i) && FromCellAhead(app, i) is var distance && distance < nearest)
                (found, nearest) = (i, distance);
        return found;
    }

    /// <summary>The closed box that the leader would find if he turned, half a cell away at most. Whom he looks at comes first. -1 for none.</summary>
    int BoxBeside(GameLib app)
    {
        const int Half = GameLib.CellSize / 2;
        var leader = app.plyIdx;
        if (HasTapTarget(app) || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot
            || (gchr_rinsetu_idx != -1 && FromCellAhead(app, gchr_rinsetu_idx) < GameLib.CellSize))
            return -1;
        for (var i = app.eveChrCnt - 1; i > 1; i--)
        {
            if (!IsClosedBox(app, i) || !IsMet(app, i) || !IsRightBeside(WayTo(app, i)))
                continue;
            var (wayX, wayY) = WayTo(app, i);
            var towards = Towards(app, i);
            var (x, y) = Beside(app.gchr_x[leader], app.gchr_y[leader], towards, Math.Clamp(Math.Max(Math.Abs(wayX), Math.Abs(wayY)) - GameLib.CellSize, 0, Half));
            if (land_hit_chk(app, leader, x, y, -1) != 0 && talk_chk(app, leader, x, y, towards, 1) == i)
                return i;
        }
        return -1;
    }

    /// <summary>On one of the four sides, with half a cell between them or to the side at most.</summary>
    static bool IsRightBeside((int X, int Y) way)
    {
        const int Cell = GameLib.CellSize, Half = Cell / 2;
        int x = Math.Abs(way.X), y = Math.Abs(way.Y);
        return Math.Min(x, y) <= Half && Math.Max(x, y) <= Cell + Half;
    }

    /// <summary>Who faces a counter speaks to those behind it, wherever along it he stands.</summary>
    bool TalkOverCounter(GameLib app)
    {
        var (leader, facing) = (app.plyIdx, app.gchr_muki[app.plyIdx] & 3);
        if (CounterAhead(app) is not (>= 0 and var counter) || !TalkTo(app, counter))
            return false;
        app.gchr_muki[leader] = app.gchr_move_muki[leader] = (sbyte)facing;
        return true;
    }

    /// <summary>The part of a counter, before the leader or along it, behind which somebody serves; -1 for none.</summary>
    int CounterAhead(GameLib app)
    {
        const int Cell = GameLib.CellSize, Along = 3;
        int leader = app.plyIdx, facing = app.gchr_muki[leader] & 3;
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || app.scr_hensu[Hensu.Map] <= 0)
            return -1;
        var ahead = Beside((app.gchr_x[leader] + Cell / 2) / Cell * Cell, (app.gchr_y[leader] + Cell / 2) / Cell * Cell, facing, Cell);
        foreach (var sideways in (ReadOnlySpan<int>)[facing + 1 & 3, facing + 3 & 3])
        {
            var (x, y) = ahead;
            for (var i = 0; i < Along && !IsWalkable(app, x, y); i++, (x, y) = Beside(x, y, sideways, Cell))
            {
                var (keeperX, keeperY) = Beside(x, y, facing, Cell);
                if (CounterOf(app, CharacterAt(app, keeperX, keeperY)) is >= 0 and var counter && (app.gchr_x[counter], app.gchr_y[counter]) == (x, y))
                    return counter;
            }
        }
        return -1;
    }

    /// <summary>From the leader to the nearest part of somebody, 0 where they overlap.</summary>
    static (int X, int Y) WayTo(GameLib app, int who)
    {
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        return (Math.Clamp(x, app.gchr_x[who], LastPart(app.gchr_x, app.gchr_atr_size_x)) - x, Math.Clamp(y, app.gchr_y[who], LastPart(app.gchr_y, app.gchr_atr_size_y)) - y);

        int LastPart(short[] place, int[] size) => place[who] + Math.Max(size[who] - GameLib.CellSize, 0);
    }

    /// <summary>Where the leader looks who speaks to somebody, or to a thing of any size.</summary>
    static sbyte Towards(GameLib app, int who)
    {
        var (x, y) = WayTo(app, who);
        return (sbyte)((x, y) == (0, 0) ? app.gchr_muki[app.plyIdx]
            : Math.Abs(y) >= Math.Abs(x) ? y > 0 ? Direction.Down : Direction.Up : x > 0 ? Direction.Right : Direction.Left);
    }

    /// <summary>The leader stands aslant to whom he has been sent to, and has a step to go.</summary>
    static bool IsAtCorner(GameLib app, int who)
        => HasTapTarget(app) && WayTo(app, who) is var (x, y) && Math.Min(Math.Abs(x), Math.Abs(y)) >= GameLib.CellSize / 2;

    /// <summary>Between the leader and whom he has been sent to is a wall, and a way leads up.</summary>
    bool IsBelowTapped(GameLib app, int who)
        => HasTapTarget(app) && who == app.ply_next_talk_id && GSYS.comesUp
            && LevelAt(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) != LevelAt(app, app.gchr_x[who], app.gchr_y[who]);

    /// <summary>The leader passes a house on his way to its door.</summary>
    static bool IsBesideDoorOfTapped(GameLib app, int who)
    {
        var (leader, door) = (app.plyIdx, app.ply_next_pos_disp_x);
        return HasTapTarget(app) && who == app.ply_next_talk_id && GSYS.comesToFront
            && (app.gchr_y[leader] < app.gchr_y[who] + app.gchr_atr_size_y[who] || Math.Abs(app.gchr_x[leader] - door) >= GameLib.CellSize / 2);
    }

    /// <summary>The leader stands right beside whom he has been sent to, whoever else is there.</summary>
    bool IsBesideTapped(GameLib app)
    {
        if (app.ply_next_talk_id is < 2 or >= GameLib.MapCharacters || !HasTapTarget(app))
            return false;
        var who = app.ply_next_talk_id;
        var (x, y) = WayTo(app, who);
        int far = Math.Max(Math.Abs(x), Math.Abs(y)), aslant = Math.Min(Math.Abs(x), Math.Abs(y));
        return AnswersFromBeside(app, who) && gchr_chk_life(app, who)
            && (WalksStraight(app) ? far <= GameLib.CellSize && aslant <= GameLib.CellSize / 2 : far == GameLib.CellSize && aslant == 0);
    }
}
