/// <summary>
/// On the way to a clicked place somebody of the party has a word to say. Afterwards the party goes on, unless something has changed
/// meanwhile: another map, a fight, a scene that has put it somewhere else or was long enough to think of other things.
/// </summary>
public partial class gameSystem
{
    /// <summary>What was clicked, and who, or -1; the step in which the party was last on its way there.</summary>
    (int X, int Y, int Who, int At)? clickedWay;

    /// <summary>The way that a talk has interrupted: what was clicked, and where and when that was.</summary>
    (int X, int Y, int Who, int Map, int LeaderX, int LeaderY, int At)? interruptedWay;

    /// <summary>Where the party has gone on last. Whatever begins there again is in its way.</summary>
    (int X, int Y) wentOnFrom;

    /// <summary>A click has told the party where to go.</summary>
    void BeginClickedWay(GameLib app, int x, int y) => (clickedWay, interruptedWay, wentOnFrom) = ((x, y, followed, app.sysTim), null, (-1, -1));

    /// <summary>Whenever the leader is free to walk.</summary>
    void NoteClickedWay(GameLib app)
        => clickedWay = HasTapTarget(app) && clickedWay is { } way ? way with { At = app.sysTim } : null;

    /// <summary>A talk or a scene has begun.</summary>
    void InterruptWay(GameLib app)
    {
        const int Near = GameLib.CellSize;
        if (clickedWay is not { } way)
            return;
        clickedWay = null;
        int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx];
        var isThere = way.Who >= 0 ? IsWithinReach(app, way.Who) : Math.Abs(way.X - x) <= Near && Math.Abs(way.Y - y) <= Near;
        if (!isThere && IsRecent(app, way.At, AStep) && (x, y) != wentOnFrom)
            interruptedWay = (way.X, way.Y, way.Who, MapCode(app), x, y, app.sysTim);
    }

    /// <summary>The talk is over. True when the party sets out again.</summary>
    bool GoesOnAfterTalk(GameLib app, out int x, out int y)
    {
        const int Short = 1800, Near = GameLib.CellSize / 2;
        (x, y) = (-1, -1);
        if (interruptedWay is not { } way || !MaySearch(app) || app.ply_next_pos_wait != 0)
            return false;
        interruptedWay = null;
        int leaderX = app.gchr_x[app.plyIdx], leaderY = app.gchr_y[app.plyIdx];
        if (way.Map != MapCode(app) || app.sysTim - way.At > Short || Math.Abs(leaderX - way.LeaderX) >= Near || Math.Abs(leaderY - way.LeaderY) >= Near)
            return false;
        wentOnFrom = (way.LeaderX, way.LeaderY);
        (x, y) = way.Who >= 0 && gchr_chk_life(app, way.Who) ? (app.gchr_x[way.Who], app.gchr_y[way.Who]) : (way.X, way.Y);
        return true;
    }
}
