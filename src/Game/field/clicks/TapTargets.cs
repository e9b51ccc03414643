using Pnt;
using Valtena.Engine;

/// <summary>What a tap means beside a character's number: nothing, the next point of a route, its end; a warp; a place out of reach.</summary>
static class TapTarget
{
    public const int Nothing = -1, NextPoint = -2, RouteEnds = -3, FirstWarp = 1000, OutOfReach = 9999;
}

/// <summary>How the party is led by taps; from Stick on it has an on-screen stick in its sizes.</summary>
static class MoveMode
{
    public const int Route = 0, Straight = 1, Stick = 2;
}

/// <summary>
/// Walking by taps on the field. A tap gives a target; the target gives directions, as if the player held their keys.
/// </summary>
public partial class gameSystem
{
    /// <summary>A place tapped while the map was zoomed, -1 for none. It is looked for again when the zoom is over.</summary>
    public int zoom_tx = -1, zoom_ty = -1;

    /// <summary>The way leads over the edge of a looping map; the target that counts on the other side of it.</summary>
    public bool m_IsMapLoopH, m_IsMapLoopV, m_IsMapLoopAfterH, m_IsMapLoopAfterV;
    public int m_MapLoopAfterPosX, m_MapLoopAfterPosY;

    /// <summary>The move mode that counts now: a stick on the screen is for fingers, a mouse leads the way by its clicks.</summary>
    static int MoveModeNow(GameLib app)
        => app.sys_save[SysByte.MoveMode] >= MoveMode.Stick && !Runtime.Current.Input.IsFingerLeading ? MoveMode.Route : app.sys_save[SysByte.MoveMode];

    static bool WalksByRoute(GameLib app) => MoveModeNow(app) == MoveMode.Route;

    static bool WalksStraight(GameLib app) => MoveModeNow(app) == MoveMode.Straight;

    static bool IsLedByTaps(GameLib app) => MoveModeNow(app) < MoveMode.Stick;

    /// <summary>Once a step on the field. Takes the directions that the player holds and gives those to walk in.</summary>
    public void touch_pos_chg_key(GameLib app, ref long mjoy, int spd)
    {
        if (WalksStraight(app))
        {
            touch_pos_chg_key2(app, ref mjoy, spd);
            return;
        }
        int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx], cell = get_ROUTE_CEL_SIZE(app);
        var isOnCorner = x % cell == 0 && y % cell == 0;
        app.ply_next_pos_key = 0;

        ForgetGoalAfterPause(app);
        if (TakeTap(app, out var tappedX, out var tappedY))
            SetOutForTap(app, x, y, tappedX, tappedY);
        else if ((GoalBehindTalk(app) ?? GoalBelowLedge(app)) is var (goalX, goalY))
            SetOut(app, x, y, goalX, goalY);
        else if ((PlaceOfStroller(app) ?? PlaceOfFollowed(app) ?? RimFromAbove(app, x, y)) is var (nowX, nowY))
        {
            SearchRoute(app, x, y, nowX, nowY);
            clickedWay ??= (nowX, nowY, followed, app.sysTim);
        }
        FollowRoute(app, x, y, cell, isOnCorner);
        ThrowWhereClicked(app, x, y);

        if (mjoy != 0)
        {
            ForgetGoal();
            ledOnMap = app.scr_hensu[Hensu.Map];
        }
        if (mjoy == 0 && app.ply_next_pos_wait == 0)
            mjoy = ply_next_pos_key_get(app);
        else if (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1)
        {
            ply_next_pos_init(app);
            GSYS.route_ctrl_init(1);
        }
        KeepClickedWay(app);
        TellIfOutOfReach(app, x, y);
        ShowTarget(app, mjoy);
    }

    /// <summary>The same for the straight way.</summary>
    public void touch_pos_chg_key2(GameLib app, ref long mjoy, int spd)
    {
        app.ply_next_pos_key = 0;
        CountEndOfFlick();
        if (IsTapTooMany(app))
            ForgetTap();
        if (IsTapped)
        {
            var (x, y) = TappedCell(app);
            if (app.ply_next_pos_wait != 0)
                ForgetTap();
            else
                SetOutStraight(app, x, y);
        }
        if (mjoy != 0 && (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1))
        {
            app.ply_next_pos_x = app.ply_next_pos_y = -1;
            app.ply_next_move_not_cnt = 0;
        }
        else if (mjoy == 0)
        {
            mjoy = ply_next_pos_key_get2(app);
            if ((mjoy & (Keys.Left | Keys.Right)) == 0)
                app.ply_next_pos_x = -1;
            if ((mjoy & (Keys.Up | Keys.Down)) == 0)
                app.ply_next_pos_y = -1;
        }
        ShowTarget(app, mjoy);
    }

    void SetOutStraight(GameLib app, int x, int y)
    {
        NoteCrossing(app, ref x, ref y);
        var kind = StraightTarget(app, x, y);
        AimAtCounter(app, ref kind, ref x, ref y);
        ply_next_pos_set(app, x, y, kind);
    }

    /// <summary>The marker stands on the map as long as there is a target.</summary>
    static void ShowTarget(GameLib app, long keys)
    {
        if (app.ply_next_pos_x == -1 && app.ply_next_pos_y == -1)
            app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = app.ply_next_talk_id = TapTarget.Nothing;
        else
            app.ply_next_pos_key = keys;
    }

    // Taps

    /// <summary>
    /// A click means the place where it began: the view goes along with the party while the button is still down. Whoever holds
    /// it longer, or moves, leads the party by it.
    /// </summary>
    bool IsTapped => touch_pos_x[0] != -1 && flick_start_x[0] == -1 && (hasTouchBegun || !isClicking);

    /// <summary>A click that came right after another one, and the step in which it came, or from which on he may walk again.</summary>
    (int X, int Y, int At)? waitingClick;

    /// <summary>Between two cells nobody asks where to go: what is clicked meanwhile counts as soon as the leader is on the next one.</summary>
    void NoteClickOnTheWay(GameLib app)
    {
        if (IsOnTheWay(app, app.plyIdx))
            KeepClick(app, 0);
    }

    /// <summary>The map comes out of the black after a fight: the party sets out as soon as all of it is there.</summary>
    void NoteClickInFade(GameLib app)
    {
        if (!IsMeantAfterFight(app))
            return;
        KeepClick(app, ClickTime.WaitsInFade);
        if (waitingClick != null)
            GSYS.route_key_wait = 0; // he has waited long enough
    }

    void KeepClick(GameLib app, int steps)
    {
        if (hasTouchBegun && IsTapped && WalksByRoute(app) && layer_zoom[1] == 1 && app.scr_loop_flg == 0 && !IsTapTooMany(app)
            && !IsInOtherView(app, touch_pos_x[0]) && IsGroundClicked(app))
            waitingClick = (TappedCell(app).X, TappedCell(app).Y, app.sysTim + steps);
    }

    /// <summary>No button lies there, and no scene has the map.</summary>
    bool IsGroundClicked(GameLib app)
    {
        int x = touch_pos_x[0], y = touch_pos_y[0];
        return Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && !isTapMoveCancelArea(app, x, y)
            && touch_posi_key_chk((int)((x - touch_offwidth) / canvas_scale), (int)((y - touch_offheight) / canvas_scale)) == -1;
    }

    static bool MaySearch(GameLib app) => app.ply_next_pos_set_wait <= 0 && GSYS.route_key_wait <= 0;

    /// <summary>A flick that has just ended counts as a tap where it ended.</summary>
    void CountEndOfFlick()
    {
        if (flick_end_flg != 0 && touch_pos_x[0] == -1 && last_touch_pos_x[0] != -1)
            (touch_pos_x[0], touch_pos_y[0]) = (last_touch_pos_x[0], last_touch_pos_y[0]);
    }

    void ForgetTap()
    {
        touch_pos_x[0] = touch_pos_y[0] = last_touch_pos_x[0] = last_touch_pos_y[0] = -1;
        all_touch_pos_x = all_touch_pos_y = -1;
    }

    /// <summary>The corner of the map cell under the tap, or of somebody who is on his way between cells. His sign means him, too.</summary>
    (int X, int Y) TappedCell(GameLib app) => CellAt(app, touch_pos_x[0], touch_pos_y[0]);

    (int X, int Y) CellAt(GameLib app, int screenX, int screenY)
    {
        int centerX = screen_ofx + VirtualScreen.MiddleX, centerY = screen_ofy + VirtualScreen.MiddleY;
        var x = app.scr_x + (int)((screenX - centerX) / layer_zoom[1] + centerX);
        var y = app.scr_y + (int)((screenY - centerY) / layer_zoom[1] + centerY);
        var who = WhoIsSeenAt(app, x, y);
        if (who < 0 && IsUpperEdgeOfPlate(app, x, y))
            y += PlateRises;
        return who >= 0
            ? (Math.Clamp(x / GameLib.CellSize * GameLib.CellSize, app.gchr_x[who], app.gchr_x[who] + Math.Max(app.gchr_atr_size_x[who] - GameLib.CellSize, 0)), app.gchr_y[who])
            : (x / GameLib.CellSize * GameLib.CellSize, y / GameLib.CellSize * GameLib.CellSize);
    }

    /// <summary>A new tap, or the one that has waited for the end of a zoom.</summary>
    bool TakeTap(GameLib app, out int x, out int y)
    {
        CountEndOfFlick();
        (x, y) = (zoom_tx, zoom_ty);
        if (IsTapTooMany(app))
        {
            ForgetTap();
            return false;
        }
        if (IsTapped)
        {
            (zoom_tx, zoom_ty) = (-1, -1);
            (x, y) = TappedCell(app);
            if (app.scr_loop_flg != 0)
                LookOverEdge(app, ref x, ref y);
            if (layer_zoom[1] != 1)
                (zoom_tx, zoom_ty) = (x, y);
            waitingClick = isClicking && (!MaySearch(app) || app.ply_next_pos_wait != 0) ? (x, y, app.sysTim) : null;
            return true;
        }
        if (waitingClick is { } click && ((MaySearch(app) && app.ply_next_pos_wait == 0) || app.sysTim - click.At > ClickTime.Waits))
        {
            waitingClick = null;
            (x, y) = (click.X, click.Y);
            return app.sysTim - click.At <= ClickTime.Waits;
        }
        if (layer_zoom[1] != 1 || zoom_tx == -1)
            return false;
        app.ply_next_pos_set_wait = 0;
        GSYS.route_key_wait = 0;
        (zoom_tx, zoom_ty) = (-1, -1);
        return true;
    }

    /// <summary>A place beyond the edge of a looping map is reached by way of the edge.</summary>
    void LookOverEdge(GameLib app, ref int x, ref int y)
    {
        // What lies at the edge of a looping map is drawn on either side; so much of it is there twice
        const int LoopOverlap = 1080;
        if (x >= 0 && y >= 0)
            return;
        (m_MapLoopAfterPosX, m_MapLoopAfterPosY) = (x, y);
        if (x < 0)
        {
            m_IsMapLoopAfterH = true;
            m_MapLoopAfterPosX = Math.Min(app.scr_max_x + x, app.scr_max_x - LoopOverlap);
            x = 0;
        }
        if (y < 0)
        {
            m_IsMapLoopAfterV = true;
            m_MapLoopAfterPosY = Math.Min(app.scr_max_y + y, app.scr_max_y - LoopOverlap);
            y = 0;
        }
    }

    // Routes

    void SearchRoute(GameLib app, int x, int y, int targetX, int targetY)
    {
        if (IsBelowWayOut(app, targetX, targetY))
            targetY -= GameLib.CellSize;
        var kind = RouteTarget(app, targetX, targetY);
        var down = kind is not (TapTarget.Nothing or >= TapTarget.FirstWarp) ? 0 : IsDoormat(app, targetX, targetY) ? GameLib.CellSize : DownToDoor(app, targetX, targetY);
        if (down > 0)
            kind = RouteTarget(app, targetX, targetY += down);
        else
            AimAtCounter(app, ref kind, ref targetX, ref targetY);
        if (kind >= TapTarget.FirstWarp && kind != TapTarget.OutOfReach && ledOnMap != app.scr_hensu[Hensu.Map])
            StayOnMap(app, x, y, ref kind, ref targetX, ref targetY);
        if (app.ply_next_pos_set_wait <= 0)
        {
            ledOnMap = app.scr_hensu[Hensu.Map];
            var goal = GSYS.next_map_posi_get(x, y, targetX, targetY, kind, NewHeight(app, x, y));
            if (goal.x == -1 || goal.y == -1 || app.ply_next_pos_wait != 0)
                ForgetTap();
            else
                BeginRoute(app, x, y, goal, kind);
        }
        if (app.ply_next_pos_wait == 0)
            return;
        GSYS.route_ctrl_init(0);
        ForgetTap();
    }

    /// <summary>The map on which the player has last led the party.</summary>
    int ledOnMap = -1;

    /// <summary>
    /// Nothing marks where a town ends, and who has just come clicks on the ground beside him: the first click leads only up to a way
    /// out that is so near, the next one through it.
    /// </summary>
    static void StayOnMap(GameLib app, int x, int y, ref int kind, ref int targetX, ref int targetY)
    {
        const int Cell = GameLib.CellSize, Near = 3 * Cell, WithinMap = 3; // numbers of a door that leads into a house
        var warp = kind - TapTarget.FirstWarp;
        int left = app.worp_x[warp], top = app.worp_y[warp], right = left + app.worp_atr_size_x[warp] - Cell, bottom = top + app.worp_atr_size_y[warp] - Cell;
        int across = x - Math.Clamp(x, left, right), down = y - Math.Clamp(y, top, bottom);
        if (app.scr_hensu[Hensu.Map] <= 0 || app.worp_para_cnt[warp] <= WithinMap || Math.Abs(across) > Near || Math.Abs(down) > Near)
            return;
        var (beforeX, beforeY) = Math.Abs(down) >= Math.Abs(across) ? (targetX, down < 0 ? top - Cell : bottom + Cell) : (across < 0 ? left - Cell : right + Cell, targetY);
        if ((x, y) == (beforeX, beforeY))
            return; // he is there already: he means the way out
        (kind, targetX, targetY) = (TapTarget.Nothing, beforeX, beforeY);
    }

    /// <summary>The height to search on, or -1 when it is that of the last search.</summary>
    int NewHeight(GameLib app, int x, int y)
    {
        var height = get_ply_height(app) is not 0 and var own ? own : map_dat_height_get(app, x / GameLib.CellSize, y / GameLib.CellSize, -1);
        if (height == app.back_ply_height)
            return -1;
        return app.back_ply_height = height;
    }

    void BeginRoute(GameLib app, int x, int y, Point2D goal, int kind)
    {
        ply_next_pos_set(app, Math.Abs(goal.x), Math.Abs(goal.y), kind);
        if (goal.x < 0 || goal.y < 0) // something is in the way there: the leader only goes up to it
            app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
        var next = GSYS.next_map_posi_ctrl(x, y, 0);
        if (next.x != -1)
            ply_next_pos_set(app, next.x, next.y, TapTarget.NextPoint);
        if ((y == next.y && y == app.ply_next_hosei_y && x < next.x) || (x == next.x && x == app.ply_next_hosei_x && y < next.y))
            app.ply_next_hosei_x = app.ply_next_hosei_y = -1; // the corner lies behind him: he would turn back to it for a moment
        app.ply_next_pos_set_wait = ClickTime.BetweenSearches;
    }

    /// <summary>Asks for the next point when the last one is reached.</summary>
    void FollowRoute(GameLib app, int x, int y, int cell, bool isOnCorner)
    {
        var hasTarget = app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1;
        if (hasTarget ? x != app.ply_next_pos_x || y != app.ply_next_pos_y : !isOnCorner)
            return;
        var next = GSYS.next_map_posi_ctrl(x, y, 0);
        if (next.x == -1)
            ply_next_pos_set(app, -1, next.y, TapTarget.RouteEnds);
        else if (next.x != x / cell * cell || next.y != y / cell * cell)
            ply_next_pos_set(app, next.x, next.y, TapTarget.NextPoint);
    }

    /// <summary>Sets the place to walk to.</summary>
    public void ply_next_pos_set(GameLib app, int x, int y, int talk_id)
    {
        if (!WalksStraight(app) && talk_id == TapTarget.RouteEnds)
        {
            EndRoute(app);
            return;
        }
        if (!WalksStraight(app) && !BeginsOrGoesOn(app, x, y))
            return;
        (app.ply_next_pos_x, app.ply_next_pos_y) = ((short)x, (short)y);
        if (talk_id == TapTarget.NextPoint && !WalksStraight(app))
            return;
        (app.ply_next_pos_disp_x, app.ply_next_pos_disp_y) = ((short)x, (short)y);
        app.ply_next_talk_id = (short)talk_id;
    }

    /// <summary>False when that is the target already; it is then the route's turn.</summary>
    bool BeginsOrGoesOn(GameLib app, int x, int y)
    {
        if (app.ply_next_pos_x == -1 && app.ply_next_pos_y == -1)
            StartFromCorner(app, x, y);
        if (x != app.ply_next_pos_x || y != app.ply_next_pos_y)
            return true;
        if (app.ply_next_pos_disp_x != -1 && GSYS.next_map_posi_ctrl(app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], 0) is { x: not -1 } next)
            (app.ply_next_pos_x, app.ply_next_pos_y) = ((short)next.x, (short)next.y);
        return false;
    }

    void StartFromCorner(GameLib app, int x, int y)
    {
        var cell = get_ROUTE_CEL_SIZE(app);
        int cornerX = app.gchr_x[app.plyIdx] / cell * cell, cornerY = app.gchr_y[app.plyIdx] / cell * cell;
        if (app.scr_loop_flg == 0 && !IsRailMove()) // he would look back for a moment
            (app.ply_next_hosei_x, app.ply_next_hosei_y) = ((short)cornerX, (short)cornerY);
        (app.ply_next_pos_start_x, app.ply_next_pos_start_y) = ((short)(x - cornerX), (short)(y - cornerY));
        app.ply_next_key_dir_cnt = 0;
        app.ply_next_key_dir = (short)(Math.Abs(y - cornerY) >= Math.Abs(x - cornerX) ? 1 : 0);
    }

    void EndRoute(GameLib app)
    {
        ForgetRoute(app);
        last_touch_pos_x[0] = last_touch_pos_y[0] = -1;
        all_touch_pos_x = all_touch_pos_y = -1;
    }

    static void ForgetRoute(GameLib app)
    {
        app.ply_next_pos_x = app.ply_next_pos_y = app.ply_next_pos_old_x = app.ply_next_pos_old_y = -1;
        app.ply_next_pos_start_x = app.ply_next_pos_start_y = app.ply_next_hosei_x = app.ply_next_hosei_y = -1;
        app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
        app.ply_next_key_dir = -1;
        GSYS.route_ctrl_init(0);
    }

    /// <summary>Forgets the place to walk to.</summary>
    public void ply_next_pos_init(GameLib app)
    {
        app.ply_next_talk_id = TapTarget.Nothing;
        app.ply_next_pos_key = 0;
        if (WalksStraight(app))
        {
            app.ply_next_pos_x = app.ply_next_pos_y = app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
            app.ply_next_move_not_cnt = 0;
            return;
        }
        ForgetRoute(app);
        m_IsMapLoopH = m_IsMapLoopV = m_IsMapLoopAfterH = m_IsMapLoopAfterV = false;
    }

    // Directions

    static long Sideways(int way, int step) => way <= -step ? Keys.Left : way >= step ? Keys.Right : 0;

    static long Upright(int way, int step) => way <= -step ? Keys.Up : way >= step ? Keys.Down : 0;

    /// <summary>The direction to the next point of the route, one axis at a time.</summary>
    public long ply_next_pos_key_get(GameLib app)
    {
        int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx], step = app.gchr_spd[app.plyIdx];
        if (app.ply_next_hosei_x != -1 && app.ply_next_hosei_y != -1 && KeyToCorner(app, x, y, step) is not 0 and var back)
            return back;
        if (app.ply_next_pos_x == -1 || app.ply_next_pos_y == -1 || GivesUp(app, x, y))
            return 0;
        var sideways = app.ply_next_pos_x < 0 ? 0 : Sideways(app.ply_next_pos_x - x, step);
        var upright = app.ply_next_pos_y < 0 ? 0 : Upright(app.ply_next_pos_y - y, step);
        if (sideways == 0 && upright == 0)
            ply_next_pos_init(app);
        return sideways == 0 || (upright != 0 && app.ply_next_key_dir == 1) ? upright : sideways;
    }

    /// <summary>Routes lead from corner to corner of the route cells, so the leader goes to one first.</summary>
    long KeyToCorner(GameLib app, int x, int y, int step)
    {
        int cornerX = app.ply_next_hosei_x, cornerY = app.ply_next_hosei_y;
        if (!land_hit_chk4_sub(app, 0, cornerX, cornerY, 0))
            app.ply_next_hosei_y += (short)get_ROUTE_CEL_SIZE(app);
        if (x == cornerX && y == cornerY)
        {
            app.ply_next_hosei_x = app.ply_next_hosei_y = -1;
            return 0;
        }
        return Sideways(cornerX - x, step) is not 0 and var sideways ? sideways : Upright(cornerY - y, step);
    }

    /// <summary>A leader who does not get on tries the other axis, and at last stays.</summary>
    bool GivesUp(GameLib app, int x, int y)
    {
        // Steps without moving until the leader gives up
        const int MostStuckSteps = 5;
        var isStuck = (x != app.ply_next_pos_x || y != app.ply_next_pos_y) && x == app.ply_next_pos_old_x && y == app.ply_next_pos_old_y;
        (app.ply_next_pos_old_x, app.ply_next_pos_old_y) = ((short)x, (short)y);
        if (!isStuck)
        {
            app.ply_next_key_dir_cnt = 0;
            return false;
        }
        app.ply_next_key_dir = (short)(app.ply_next_key_dir == 0 ? 1 : 0);
        if (++app.ply_next_key_dir_cnt < MostStuckSteps)
            return false;
        ply_next_pos_init(app);
        return true;
    }

    /// <summary>The directions straight to the target, both axes at once.</summary>
    public long ply_next_pos_key_get2(GameLib app)
    {
        var step = app.gchr_spd[app.plyIdx];
        return (IsTarget(app, app.ply_next_pos_x) ? Sideways(app.ply_next_pos_x - app.gchr_x[app.plyIdx], step) : 0)
            | (IsTarget(app, app.ply_next_pos_y) ? Upright(app.ply_next_pos_y - app.gchr_y[app.plyIdx], step) : 0);
    }

    /// <summary>Beyond the left and the upper edge there is only something on a looping map.</summary>
    static bool IsTarget(GameLib app, short place) => place >= 0 || (place != -1 && app.scr_loop_flg != 0);

    // Buttons over the map

    public void setTapMoveCancelArea(GameLib app, int id, int x, int y, int w, int h)
        => (tapCancelAreaX[id], tapCancelAreaY[id], tapCancelAreaW[id], tapCancelAreaH[id]) = (x + (int)draw_ofx, y + (int)draw_ofy, w, h);

    public void clearTapMoveCancelArea(GameLib app)
    {
        Array.Clear(tapCancelAreaX);
        Array.Clear(tapCancelAreaY);
        Array.Clear(tapCancelAreaW);
        Array.Clear(tapCancelAreaH);
    }

    public bool isTapMoveCancelArea(GameLib app, int x, int y)
    {
        for (var i = 0; i < tapCancelAreaW.Length; i++)
            if (Contains(x, y, tapCancelAreaX[i], tapCancelAreaY[i], tapCancelAreaW[i], tapCancelAreaH[i]))
                return true;
        return false;
    }
}
