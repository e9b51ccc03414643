/// <summary>
/// What the player has clicked last. The way there may end before the party has come to it, and then it sets out again by itself:
/// whoever was clicked has strolled on; the rim of a terrace is ground only for who stands up there; somebody of the party had a word to say
/// on the way; enemies came; a floor has carried it along. Another click ends that, and so does a key that leads it.
/// </summary>
public partial class gameSystem
{
    void SetOutForTap(GameLib app, int x, int y, int goalX, int goalY)
    {
        NoteCrossing(app, ref goalX, ref goalY);
        (goalX, goalY) = PlaceToThrowFrom(app, x, y, goalX, goalY) ?? MiddleOfWhatIsSteppedOn(app, goalX, goalY);
        NoteWhatIsMeant(goalX, goalY);
        SetOut(app, x, y, goalX, goalY);
        rim = app.ply_next_talk_id == TapTarget.Nothing && LevelAt(app, x, y) != LevelAt(app, goalX, goalY) ? (goalX, goalY) : null;
        (interruptedWay, wentOnFrom, goalOfJump) = (null, (-1, -1), null);
        sentFrom = isClicking && app.ply_next_talk_id == TapTarget.Nothing && HasTapTarget(app) ? (x, y) : null;
        isPushMeant = app.ply_next_talk_id is >= 2 and < GameLib.MapCharacters and var thing && IsRightBeside(WayTo(app, thing));
    }

    /// <summary>The leader stood beside what was clicked. From further away he only comes up to a crate: he may arrive on the side from which he would push it into a corner.</summary>
    bool isPushMeant;

    /// <summary>Who clicks on a great shell or a stone wants to stand on it, and not at its edge, where one can't see that he does.</summary>
    (int X, int Y) MiddleOfWhatIsSteppedOn(GameLib app, int x, int y)
    {
        for (var i = 2; i < app.eveChrCnt; i++)
        {
            int left = app.gchr_x[i], top = app.gchr_y[i], width = app.gchr_atr_size_x[i], height = app.gchr_atr_size_y[i];
            if (app.gchr_spc_type[i] != AnswerKind.SteppedOnPurpose || !IsSteppedOnUnwillingly(app, i) || !Contains(x, y, left, top, width, height))
                continue;
            var middle = (X: left + (width - GameLib.CellSize) / 2, Y: top + (height - GameLib.CellSize) / 2);
            return IsWalkable(app, middle.X, middle.Y) && IsWalkable(app, middle.X + GameLib.CellSize - 1, middle.Y + GameLib.CellSize - 1) ? middle : (x, y);
        }
        return (x, y);
    }

    void SetOut(GameLib app, int x, int y, int goalX, int goalY)
    {
        SearchRoute(app, x, y, goalX, goalY);
        BeginFollowing(app);
        clickedWay = (goalX, goalY, followed, app.sysTim);
    }

    void ForgetGoal() => (followed, rim, interruptedWay, crossing, goalOfJump, meantThrow) = (TapTarget.Nothing, null, null, null, null, null);

    /// <summary>A talk, a menu or another map in between ends it, except for a way that a talk has interrupted.</summary>
    void ForgetGoalAfterPause(GameLib app)
    {
        if (!IsRecent(app, followedAt, ClickTime.AStep) || app.sysTim > followedUntil || (followed >= 0 && !gchr_chk_life(app, followed)))
            (followed, rim) = (TapTarget.Nothing, null);
        followedAt = app.sysTim;
    }

    // Somebody who strolls on

    /// <summary>Who was clicked; where he was when the party last set out for him, and when; the step in which it last thought of it.</summary>
    int followed = TapTarget.Nothing, followedX, followedY, followedSince, followedUntil, followedAt;

    /// <summary>How often the party has set out in vain for who has not moved since.</summary>
    int triesToReach;

    void BeginFollowing(GameLib app)
    {
        followed = app.ply_next_talk_id is >= 0 and < GameLib.MapCharacters and var who && (app.gchr_char_type[who] != ChrKind.Pushable || IsLiftable(app, who)) ? who : TapTarget.Nothing;
        (followedAt, followedSince, followedUntil, triesToReach) = (app.sysTim, app.sysTim, app.sysTim + ClickTime.OfStroller, 0);
        if (followed >= 0)
            (followedX, followedY) = (app.gchr_x[followed], app.gchr_y[followed]);
    }

    /// <summary>On the way: where he is now, if he has gone on. A crate has only been pushed: one cell for a click.</summary>
    (int X, int Y)? PlaceOfStroller(GameLib app)
    {
        var (who, cell) = (app.ply_next_talk_id, get_ROUTE_CEL_SIZE(app));
        if (who is < 0 or >= GameLib.MapCharacters || app.ply_next_pos_set_wait > 0 || app.gchr_char_type[who] == ChrKind.Pushable || IsLarge(app, who))
            return null;
        int x = app.gchr_x[who], y = app.gchr_y[who];
        return x / cell != app.ply_next_pos_disp_x / cell || y / cell != app.ply_next_pos_disp_y / cell ? (x, y) : null;
    }

    /// <summary>The way has ended where he was, and he is elsewhere by now.</summary>
    (int X, int Y)? PlaceOfFollowed(GameLib app)
    {
        const int MostTries = 4;
        if (followed < 0 || HasTapTarget(app) || !MaySearch(app))
            return null;
        // He may have been between two cells at the last search, and no way may have led there.
        var hasStrolledOn = (app.gchr_x[followed], app.gchr_y[followed]) != (followedX, followedY);
        if (!hasStrolledOn && app.sysTim - followedSince < ClickTime.TriesAgain)
            return null;
        triesToReach = hasStrolledOn ? 0 : triesToReach + 1;
        if (triesToReach > MostTries)
        {
            if (!IsWithinReach(app, followed))
                TellNearest(app);
            followed = TapTarget.Nothing;
            return null;
        }
        (followedX, followedY, followedSince) = (app.gchr_x[followed], app.gchr_y[followed], app.sysTim);
        return (followedX, followedY);
    }

    /// <summary>Who was clicked and is beside the leader by now, at the end of the way or after a step of his own; -1 for nobody.</summary>
    int MetOnTheWay(GameLib app)
        => followed >= 0 && app.sysTim <= followedUntil && !HasTapTarget(app) && (app.gchr_spc_type[followed] != 0 || IsLiftable(app, followed)) && gchr_chk_life(app, followed)
            && IsWithinReach(app, followed) ? followed : TapTarget.Nothing;

    // The rim of a terrace

    /// <summary>Clicked ground on another level than the leader's.</summary>
    (int X, int Y)? rim;

    /// <summary>The way has ended near it, on its level: now it is ground.</summary>
    (int X, int Y)? RimFromAbove(GameLib app, int x, int y)
    {
        if (rim is not { } goal || HasTapTarget(app) || !MaySearch(app))
            return null;
        rim = null;
        return (x, y) != goal && LevelAt(app, x, y) == LevelAt(app, goal.X, goal.Y) ? goal : null;
    }

    // Below a ledge

    /// <summary>What was clicked, and who, or -1, when the leader jumped down on his way there; the step in which he did.</summary>
    (int X, int Y, int Who, int At)? goalOfJump;

    void KeepGoalOfJump(GameLib app) => goalOfJump = clickedWay is { } way ? way with { At = app.sysTim } : null;

    /// <summary>He has landed. What was ground from above may be a wall down here, so he looks for the way anew.</summary>
    (int X, int Y)? GoalBelowLedge(GameLib app)
    {
        if (goalOfJump is not { } goal || !MaySearch(app) || app.ply_next_pos_wait != 0)
            return null;
        goalOfJump = null;
        if (!IsRecent(app, goal.At, ClickTime.OfJump))
            return null;
        return goal.Who >= 0 && gchr_chk_life(app, goal.Who) ? (app.gchr_x[goal.Who], app.gchr_y[goal.Who]) : (goal.X, goal.Y);
    }

    // Out of reach

    /// <summary>Where the leader stood when ground was clicked, as long as he has not left it.</summary>
    (int X, int Y)? sentFrom;

    /// <summary>The step in which it turned out that he already is as near to what was clicked as he can get.</summary>
    int nearestAt = Never;

    void TellIfOutOfReach(GameLib app, int x, int y)
    {
        if (sentFrom is not { } from || ((x, y) == from && HasTapTarget(app)))
            return;
        sentFrom = null;
        if ((x, y) == from)
            TellNearest(app);
    }

    void TellNearest(GameLib app)
    {
        nearestAt = app.sysTim;
        snd_req_sub(app, Se.Refused, Slb.AudioTable.CH_SE);
    }

    /// <summary>The mark of the goal: at his feet for a moment, if that is as near as he gets.</summary>
    public (int X, int Y)? MarkedGoal(GameLib app)
    {
        if (IsRecent(app, nearestAt, ClickTime.Nearest))
            return (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        return app.ply_next_pos_disp_x < 0 || app.ply_next_pos_disp_y < 0 || app.ply_next_talk_id == TapTarget.OutOfReach ? null : (app.ply_next_pos_disp_x, app.ply_next_pos_disp_y);
    }

    // Behind the next wall

    /// <summary>
    /// Where two lanes run side by side a click easily falls into the wrong one. The party only comes near then, and the next click there
    /// leads it all the way round.
    /// </summary>
    public bool IsWayRoundMeant { get; private set; }

    (int X, int Y) clickedBefore;

    void NoteWhatIsMeant(int x, int y)
    {
        const int Near = GameLib.CellSize;
        var isHeld = IsTapped && !isClicking;
        IsWayRoundMeant = !isHeld && Math.Abs(x - clickedBefore.X) <= Near && Math.Abs(y - clickedBefore.Y) <= Near;
        if (!isHeld)
            clickedBefore = (x, y);
    }

    // A word on the way

    /// <summary>What was clicked, and who, or -1; the step in which the party was last on its way there.</summary>
    (int X, int Y, int Who, int At)? clickedWay;

    /// <summary>The way that a talk has interrupted: what was clicked, and where and when that was. A page beside the goal is what was meant, a mere sound is not.</summary>
    (int X, int Y, int Who, int Map, int LeaderX, int LeaderY, int At, bool IsThere)? interruptedWay;

    /// <summary>Where the party has gone on last. Whatever begins there again is in its way.</summary>
    (int X, int Y) wentOnFrom;

    /// <summary>Whenever the leader is free to walk.</summary>
    void KeepClickedWay(GameLib app)
        => clickedWay = HasTapTarget(app) && clickedWay is { } way ? way with { At = app.sysTim } : null;

    /// <summary>A talk or a scene has begun, or goes on.</summary>
    void InterruptWay(GameLib app)
    {
        const int Near = GameLib.CellSize;
        int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx];
        goalOfJump = null;
        if (clickedWay is { } way)
        {
            var isThere = way.Who >= 0 ? IsWithinReach(app, way.Who) : Math.Abs(way.X - x) <= Near && Math.Abs(way.Y - y) <= Near;
            if (IsRecent(app, way.At, ClickTime.AStep) && (x, y) != wentOnFrom)
                interruptedWay = (way.X, way.Y, way.Who, MapCode(app), x, y, app.sysTim, isThere);
            clickedWay = null;
        }
        if (interruptedWay is { } before && pressAskedAt < before.At && ClickedMeanwhile(app) is var (newX, newY))
            interruptedWay = before with { X = newX, Y = newY, Who = TapTarget.Nothing, IsThere = true };
    }

    /// <summary>Where he wants to go instead, if it turns out that there is nothing to read.</summary>
    (int X, int Y)? ClickedMeanwhile(GameLib app)
    {
        if (hasTouchBegun && IsTapped)
            return TappedCell(app);
        var click = waitingClick;
        waitingClick = null;
        return click is var (x, y, _) ? (x, y) : null;
    }

    /// <summary>
    /// The talk is over, and nothing has changed meanwhile: no other map, no fight of the story, no scene that has put the party somewhere
    /// else or was long enough to think of other things.
    /// </summary>
    (int X, int Y)? GoalBehindTalk(GameLib app)
    {
        const int Near = GameLib.CellSize / 2;
        if (interruptedWay is not { } way)
            return null;
        if (pressAskedAt < way.At)
            GSYS.route_key_wait = 0; // it was only a sound: he hardly stops
        if (!MaySearch(app) || app.ply_next_pos_wait != 0)
            return null;
        interruptedWay = null;
        if (way.IsThere && (pressAskedAt >= way.At || way.Who == app.eve_chr_num)) // a lever that was clicked only sounds, too
            return null;
        int leaderX = app.gchr_x[app.plyIdx], leaderY = app.gchr_y[app.plyIdx];
        if (way.Map != MapCode(app) || app.sysTim - way.At > ClickTime.OfTalk || Math.Abs(leaderX - way.LeaderX) >= Near || Math.Abs(leaderY - way.LeaderY) >= Near)
            return null;
        wentOnFrom = (way.LeaderX, way.LeaderY);
        return way.Who >= 0 && gchr_chk_life(app, way.Who) ? (app.gchr_x[way.Who], app.gchr_y[way.Who]) : (way.X, way.Y);
    }

    // Enemies on the way

    /// <summary>The way that enemies have crossed.</summary>
    (int X, int Y, int Who, int Map, int LeaderX, int LeaderY, int At, bool IsThere)? wayBeforeFight;

    void KeepWayForAfterFight(GameLib app)
        => wayBeforeFight = clickedWay is { } way && IsRecent(app, way.At, ClickTime.AStep)
            ? (way.X, way.Y, way.Who, MapCode(app), app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], way.At, false) : null;

    /// <summary>Whoever was on his way to a town goes on there, if he still stands where they came.</summary>
    void GoOnAfterFight(GameLib app)
        => (interruptedWay, wayBeforeFight) = (wayBeforeFight is { } way ? way with { At = app.sysTim } : null, null);

    // A floor that carries

    /// <summary>The place to which the leader was on his way when a floor took hold of him, or which was clicked since.</summary>
    (int X, int Y)? goalBeyondFloor;

    /// <summary>The last step in which a floor had hold of him.</summary>
    int heldByFloorAt;

    /// <summary>A floor that carries ends every way. Whoever has clicked beyond it wants to go on behind it.</summary>
    void KeepGoalBeyondFloor(GameLib app)
    {
        if ((app.joy & Keys.Directions) != 0 || app.sysTim - heldByFloorAt > ClickTime.OfFloor)
            goalBeyondFloor = null;
        heldByFloorAt = app.sysTim;
        if ((app.joy & Keys.Directions) != 0)
            return;
        if (waitingClick is { } click)
            goalBeyondFloor = (click.X, click.Y);
        else if (app.ply_next_pos_disp_x != -1)
            goalBeyondFloor = (app.ply_next_pos_disp_x, app.ply_next_pos_disp_y);
        waitingClick = null;
    }

    /// <summary>A light that takes him along lets him out only where it turns: what is clicked on the way is where he wants to go then.</summary>
    void KeepClickInLight(GameLib app)
    {
        if (app.play_lock_cnt == 0)
            return;
        KeepClick(app, 0);
        if (waitingClick is { } click)
            waitingClick = click with { At = app.sysTim };
    }

    void GoOnBehindFloor(GameLib app)
    {
        if (goalBeyondFloor is { } goal && FloorDirectionAt(app, goal.X, goal.Y) < 0)
            waitingClick = (goal.X, goal.Y, app.sysTim + ClickTime.WaitsOnFloor);
        goalBeyondFloor = null;
    }
}
