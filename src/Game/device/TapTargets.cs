using Pnt;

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
        => app.sys_save[SysByte.MoveMode] >= MoveMode.Stick && !GKey.GKEY.fingersInUse ? MoveMode.Route : app.sys_save[SysByte.MoveMode];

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

        ForgetFollowedAfterPause(app);
        if (TakeTap(app, out var targetX, out var targetY))
        {
            SearchRoute(app, x, y, targetX, targetY);
            BeginFollowing(app);
            rim = app.ply_next_talk_id == TapTarget.Nothing && LevelAt(app, x, y) != LevelAt(app, targetX, targetY) ? (targetX, targetY) : null;
            BeginClickedWay(app, targetX, targetY);
        }
        else if (GoesOnAfterTalk(app, out targetX, out targetY))
        {
            SearchRoute(app, x, y, targetX, targetY);
            BeginFollowing(app);
            clickedWay = (targetX, targetY, followed, app.sysTim);
        }
        else if (HasStrolledOn(app, out targetX, out targetY) || GoesAfter(app, out targetX, out targetY) || GoesToRim(app, x, y, out targetX, out targetY))
            SearchRoute(app, x, y, targetX, targetY);
        FollowRoute(app, x, y, cell, isOnCorner);

        if (mjoy != 0)
            (followed, rim, interruptedWay, ledOnMap) = (TapTarget.Nothing, null, null, app.scr_hensu[Hensu.Map]);
        if (mjoy == 0 && app.ply_next_pos_wait == 0)
            mjoy = ply_next_pos_key_get(app);
        else if (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1)
        {
            ply_next_pos_init(app);
            GSYS.route_ctrl_init(1);
        }
        NoteClickedWay(app);
        ShowTarget(app, mjoy);
    }

    /// <summary>The same for the straight way.</summary>
    public void touch_pos_chg_key2(GameLib app, ref long mjoy, int spd)
    {
        app.ply_next_pos_key = 0;
        CountEndOfFlick();
        if (IsTapped)
        {
            var (x, y) = TappedCell(app);
            if (app.ply_next_pos_wait != 0)
                ForgetTap();
            else
                ply_next_pos_set(app, x, y, StraightTarget(app, x, y));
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

    /// <summary>A click that came right after another one, and the step in which it came.</summary>
    (int X, int Y, int At)? waitingClick;

    /// <summary>Between two cells nobody asks where to go: what is clicked meanwhile counts as soon as the leader is on the next one.</summary>
    void NoteClickOnTheWay(GameLib app)
    {
        if (!hasTouchBegun || !IsTapped || !IsOnTheWay(app, app.plyIdx) || !WalksByRoute(app) || layer_zoom[1] != 1 || app.scr_loop_flg != 0
            || IsClickTooMany(app) || Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0)
            return;
        int x = touch_pos_x[0], y = touch_pos_y[0];
        var isButton = touch_posi_key_chk((int)((x - touch_offwidth) / canvas_scale), (int)((y - touch_offheight) / canvas_scale)) != -1;
        if (!isButton && !isTapMoveCancelArea(app, x, y))
            waitingClick = (TappedCell(app).X, TappedCell(app).Y, app.sysTim);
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
    (int X, int Y) TappedCell(GameLib app)
    {
        int centerX = screen_ofx + VirtualScreen.MiddleX, centerY = screen_ofy + VirtualScreen.MiddleY;
        var x = app.scr_x + (int)((touch_pos_x[0] - centerX) / layer_zoom[1] + centerX);
        var y = app.scr_y + (int)((touch_pos_y[0] - centerY) / layer_zoom[1] + centerY);
        var who = WhoIsSeenAt(app, x, y);
        return who >= 0
            ? (Math.Clamp(x / GameLib.CellSize * GameLib.CellSize, app.gchr_x[who], app.gchr_x[who] + Math.Max(app.gchr_atr_size_x[who] - GameLib.CellSize, 0)), app.gchr_y[who])
            : (x / GameLib.CellSize * GameLib.CellSize, y / GameLib.CellSize * GameLib.CellSize);
    }

    /// <summary>Whose sign or picture is at a point of the map; -1 for nobody. Who rides means only the ground.</summary>
    int WhoIsSeenAt(GameLib app, int x, int y)
    {
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            return -1;
        if (OwnerOfSignAt(app, x, y) is >= 0 and var owner)
            return owner;
        if (SomebodyDrawnAt(app, x, y) is >= 0 and var seen)
            return seen;
        return CharacterAt(app, x, y) is >= 0 and var there ? there : ThingDrawnAt(app, x, y);
    }

    /// <summary>A new tap, or the one that has waited for the end of a zoom.</summary>
    bool TakeTap(GameLib app, out int x, out int y)
    {
        const int LongestWait = 16;
        CountEndOfFlick();
        (x, y) = (zoom_tx, zoom_ty);
        if (IsTapped && isClicking && IsClickTooMany(app))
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
            waitingClick = isClicking && !MaySearch(app) && app.ply_next_pos_wait == 0 ? (x, y, app.sysTim) : null;
            return true;
        }
        if (waitingClick is { } click && (MaySearch(app) || app.sysTim - click.At > LongestWait))
        {
            waitingClick = null;
            (x, y) = (click.X, click.Y);
            return app.sysTim - click.At <= LongestWait;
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

    /// <summary>Whoever was tapped has gone on meanwhile: the way leads to where he is now. A crate has only been pushed: one cell for a tap.</summary>
    bool HasStrolledOn(GameLib app, out int x, out int y)
    {
        var (who, cell) = (app.ply_next_talk_id, get_ROUTE_CEL_SIZE(app));
        (x, y) = (-1, -1);
        if (who is < 0 or >= GameLib.MapCharacters || app.ply_next_pos_set_wait > 0 || app.gchr_char_type[who] == ChrKind.Pushable
            || IsLarge(app, who))
            return false;
        (x, y) = (app.gchr_x[who], app.gchr_y[who]);
        return x / cell != app.ply_next_pos_disp_x / cell || y / cell != app.ply_next_pos_disp_y / cell;
    }

    /// <summary>It takes more than one cell of the map.</summary>
    public static bool IsLarge(GameLib app, int who) => Math.Max(app.gchr_atr_size_x[who], app.gchr_atr_size_y[who]) > GameLib.CellSize;

    /// <summary>Who was tapped; where he was when the party last set out for him, and when; the step in which it last thought of it.</summary>
    int followed = TapTarget.Nothing, followedX, followedY, followedSince, followedUntil, followedAt;

    void BeginFollowing(GameLib app)
    {
        const int Patience = 600;
        followed = app.ply_next_talk_id is >= 0 and < GameLib.MapCharacters and var who && app.gchr_char_type[who] != ChrKind.Pushable ? who : TapTarget.Nothing;
        (followedAt, followedSince, followedUntil) = (app.sysTim, app.sysTim, app.sysTim + Patience);
        if (followed >= 0)
            (followedX, followedY) = (app.gchr_x[followed], app.gchr_y[followed]);
    }

    /// <summary>A talk, a menu or another map in between ends it.</summary>
    void ForgetFollowedAfterPause(GameLib app)
    {
        if (!IsRecent(app, followedAt, AStep) || app.sysTim > followedUntil || (followed >= 0 && !gchr_chk_life(app, followed)))
            (followed, rim) = (TapTarget.Nothing, null);
        followedAt = app.sysTim;
    }

    /// <summary>Clicked ground on another level than the leader's.</summary>
    (int X, int Y)? rim;

    /// <summary>The way has ended near the rim of a terrace, which is ground only for whoever stands up there.</summary>
    bool GoesToRim(GameLib app, int x, int y, out int rimX, out int rimY)
    {
        (rimX, rimY) = rim ?? (x, y);
        if (rim == null || HasTapTarget(app) || !MaySearch(app))
            return false;
        rim = null;
        return (x, y) != (rimX, rimY) && LevelAt(app, x, y) == LevelAt(app, rimX, rimY);
    }

    int LevelAt(GameLib app, int x, int y) => map_dat_height_get(app, x / GameLib.CellSize, y / GameLib.CellSize, -1);

    /// <summary>The way has ended where somebody was, and he is elsewhere by now.</summary>
    bool GoesAfter(GameLib app, out int x, out int y)
    {
        const int TriesAgain = 20;
        (x, y) = (-1, -1);
        // He may have been between two cells at the last search, and no way may have led there.
        if (followed < 0 || HasTapTarget(app) || !MaySearch(app)
            || ((app.gchr_x[followed], app.gchr_y[followed]) == (followedX, followedY) && app.sysTim - followedSince < TriesAgain))
            return false;
        (x, y) = (followedX, followedY) = (app.gchr_x[followed], app.gchr_y[followed]);
        followedSince = app.sysTim;
        return true;
    }

    /// <summary>Who was tapped and is beside the leader by now, at the end of the way or after a step of his own; -1 for nobody.</summary>
    int MetOnTheWay(GameLib app)
        => followed >= 0 && app.sysTim <= followedUntil && !HasTapTarget(app) && app.gchr_spc_type[followed] != 0 && gchr_chk_life(app, followed)
            && IsWithinReach(app, followed) ? followed : TapTarget.Nothing;

    // What was tapped

    bool IsWalkable(GameLib app, int x, int y)
        => x >= 0 && y >= 0 && map_hit_get(app, app.plyIdx, x / GameLib.CellSize, y / GameLib.CellSize, 0, -1) < app.atrWlk[PartClass.Wall];

    int RouteTarget(GameLib app, int x, int y)
    {
        var isWalkable = IsWalkable(app, x, y);
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            return isWalkable ? TapTarget.Nothing : TapTarget.OutOfReach;
        var found = chr_box_hit_chk(app, app.plyIdx, x, y);
        if (found < 0)
            found = CharacterAt(app, x, y);
        return found >= 0 ? found : isWalkable ? WarpAt(app, x, y, found) : TapTarget.Nothing;
    }

    int StraightTarget(GameLib app, int x, int y)
    {
        var isWalkable = IsWalkable(app, x, y);
        var found = app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot ? TapTarget.Nothing : CharacterAt(app, x, y);
        if (found >= 0)
            return found;
        if (!isWalkable)
            return TapTarget.OutOfReach;
        return app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot ? TapTarget.Nothing : WarpAt(app, x, y, found);
    }

    /// <summary>Character 1 does not count on the world map.</summary>
    int CharacterAt(GameLib app, int x, int y)
    {
        var found = chr_hit_chk_sub(app, app.plyIdx, x, y, 0, 0, -1, false);
        return found == 1 && app.scr_hensu[Hensu.Map] <= 0 ? TapTarget.Nothing : found;
    }

    /// <summary>People are drawn higher than the cell in which they stand, things of the map's picture are not.</summary>
    int SomebodyDrawnAt(GameLib app, int x, int y)
    {
        const int Higher = 28;
        var who = CharacterAt(app, x, y + Higher);
        return who >= 0 && app.gchr_image_num[who] != 0 && !HasNoPicture(app.gchr_image_num[who]) ? who : -1;
    }

    /// <summary>
    /// A board, a horn or a great machine rises over the cells behind it: whose picture was tapped is meant, not the ground that it hides.
    /// -1 for none.
    /// </summary>
    int ThingDrawnAt(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize, Highest = 4;
        var (column, row) = (x / Cell, y / Cell);
        if (!IsCoveredByThing(app, x, y))
            return LargeFigureAt(app, x, y);
        for (var down = 0; down <= Highest; down++)
            foreach (var beside in (ReadOnlySpan<int>)[0, -1, 1])
                for (var i = 2; i < app.eveChrCnt; i++)
                    if (HasNoPicture(app.gchr_image_num[i]) && app.gchr_spc_type[i] == AnswerKind.FromBeside && IsMet(app, i)
                        && Contains((column + beside) * Cell, (row + down) * Cell, app.gchr_x[i], app.gchr_y[i], app.gchr_atr_size_x[i], app.gchr_atr_size_y[i])
                        && IsOnePicture(i, down))
                        return i;
        return -1;

        // Between the tapped point and the thing's foot there is no gap.
        bool IsOnePicture(int thing, int rows)
        {
            var at = Math.Clamp(x, app.gchr_x[thing], app.gchr_x[thing] + app.gchr_atr_size_x[thing] - 1);
            for (var up = 0; up < rows; up++)
                if (!IsCoveredByThing(app, at, y + up * Cell) && !IsCoveredByThing(app, x, y + up * Cell))
                    return false;
            return true;
        }
    }

    /// <summary>Somebody who is drawn much larger than people are.</summary>
    int LargeFigureAt(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize, Height = 88;
        for (var i = 2; i < app.eveChrCnt; i++)
            if (app.gchr_scaleH[i] > 1 && app.gchr_spc_type[i] == AnswerKind.FromBeside && app.gchr_image_num[i] != 0 && IsMet(app, i)
                && Math.Abs(x - app.gchr_x[i] - Cell / 2) < Cell / 2 * app.gchr_scaleW[i]
                && app.gchr_y[i] + Cell - y is >= 0 and var above && above < Height * app.gchr_scaleH[i])
                return i;
        return -1;
    }

    int WarpAt(GameLib app, int x, int y, int otherwise)
        => gctrl_worp_idx_search(app, app.plyIdx, x, y) is >= 0 and var warp ? TapTarget.FirstWarp + warp : otherwise;

    /// <summary>Doors are drawn higher than the cell through which one goes.</summary>
    bool IsUpperHalfOfDoor(GameLib app, int x, int y)
        => app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && !IsWalkable(app, x, y) && map_worp_chk(app, x, y + GameLib.CellSize) != -1;

    /// <summary>The mat before the way out of a room means the way out.</summary>
    bool IsDoormat(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize;
        return app.scr_hensu[Hensu.Map] > 0 && map_worp_chk(app, x, y) == -1 && map_worp_chk(app, x, y + Cell) != -1
            && IsWalkable(app, x, y + Cell) && !IsWalkable(app, x - Cell, y + Cell) && !IsWalkable(app, x + Cell, y + Cell);
    }

    /// <summary>So does the dark below it.</summary>
    bool IsBelowWayOut(GameLib app, int x, int y) => !IsWalkable(app, x, y) && IsDoormat(app, x, y - 2 * GameLib.CellSize);

    /// <summary>The counter over which one speaks with somebody: a thing right before him that answers as he does. -1 for none.</summary>
    int CounterOf(GameLib app, int who)
    {
        if (who is < 2 or >= GameLib.MapCharacters)
            return -1;
        var (x, y) = Beside(app.gchr_x[who], app.gchr_y[who], app.gchr_muki[who] & 3, GameLib.CellSize);
        var thing = CharacterAt(app, x, y);
        return thing is >= 2 and < GameLib.MapCharacters && (app.gchr_x[thing], app.gchr_y[thing]) == (x, y) && SaysTheSame(app, who, thing) ? thing : -1;
    }

    /// <summary>The counter to which one goes who has clicked on somebody; -1 for none, or for a leader who already stands beside him.</summary>
    int CounterBefore(GameLib app, int who)
        => CounterOf(app, who) is >= 0 and var counter
            && Math.Abs(app.gchr_x[app.plyIdx] - app.gchr_x[who]) + Math.Abs(app.gchr_y[app.plyIdx] - app.gchr_y[who]) > GameLib.CellSize ? counter : -1;

    bool SaysTheSame(GameLib app, int one, int other)
    {
        const int FirstTalk = 1000, NextKey = '\\';
        int messages = (ushort)app.scr_hensu[Hensu.MapMessages], a = chk_scr_msg(app, messages, FirstTalk + one), b = chk_scr_msg(app, messages, FirstTalk + other);
        if (a < 0 || b < 0)
            return false;
        while (get_byte_code(app, a) == get_byte_code(app, b) && get_byte_code(app, a) != NextKey)
            (a, b) = (a + 1, b + 1);
        return get_byte_code(app, a) == get_byte_code(app, b);
    }

    /// <summary>The last box on the map that overlaps a cell; -1 for none.</summary>
    public int chr_box_hit_chk(GameLib app, int num, int x, int y)
    {
        const int FirstBoxPicture = 45, LastBoxPicture = 52, HiddenBoxKind = 14;
        for (var other = app.gchr_x.Length - 1; other >= 0; other--)
            if (other != num && other != app.ply_act_num && other != app.ply_sub_num
                && app.gchr_image_num[other] is >= FirstBoxPicture and <= LastBoxPicture && gchr_chk_life(app, other)
                && Math.Abs(app.gchr_x[other] - x) < GameLib.CellSize && Math.Abs(app.gchr_y[other] - y) < GameLib.CellSize
                && (app.gchr_char_type[other] != HiddenBoxKind || (num == app.plyIdx && app.scr_flg[Flg.Vehicle] == Vehicle.Ship)))
                return other;
        return -1;
    }

    /// <summary>The last warp that a character would touch at a place; -1 for none.</summary>
    public int gctrl_worp_idx_search(GameLib app, int num, int x, int y)
    {
        for (var warp = app.worp_chr_cnt - 1; warp >= 0; warp--)
            if (app.worp_flg[warp] != 0
                && x + app.gchr_atr_size_x[num] >= app.worp_x[warp] && x < app.worp_x[warp] + app.worp_atr_size_x[warp]
                && y + app.gchr_atr_size_y[num] >= app.worp_y[warp] && y < app.worp_y[warp] + app.worp_atr_size_y[warp])
                return warp;
        return -1;
    }

    /// <summary>Height level of a map cell, the upper one where a bridge crosses; -1 outside the map.</summary>
    public int map_dat_height_get(GameLib app, int mx, int my, int height)
    {
        const int NoSecondLevel = 99;
        if (mx < 0 || my < 0 || mx >= app.map_size_x || my >= app.map_size_y)
            return -1;
        var ground = app.map_dat_height[mx][my] & 15;
        var above = app.map_dat_heightMLC[mx][my];
        return height == -1 || height == ground || above == NoSecondLevel ? ground : above;
    }

    /// <summary>The leader's height level, 0 on the ground.</summary>
    public int get_ply_height(GameLib app) => app.scr_hensu[Hensu.HeightLevel];

    // Routes

    void SearchRoute(GameLib app, int x, int y, int targetX, int targetY)
    {
        if (IsBelowWayOut(app, targetX, targetY))
            targetY -= GameLib.CellSize;
        var kind = RouteTarget(app, targetX, targetY);
        if (kind is TapTarget.Nothing or >= TapTarget.FirstWarp && (IsUpperHalfOfDoor(app, targetX, targetY) || IsDoormat(app, targetX, targetY)))
            kind = RouteTarget(app, targetX, targetY += GameLib.CellSize);
        else if (CounterBefore(app, kind) is >= 0 and var counter)
            (kind, targetX, targetY) = (counter, app.gchr_x[counter], app.gchr_y[counter]);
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
        kind = TapTarget.Nothing;
        if (Math.Abs(down) >= Math.Abs(across))
            targetY = down < 0 ? top - Cell : bottom + Cell;
        else
            targetX = across < 0 ? left - Cell : right + Cell;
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
        // Steps for which a tap starts no other search
        const short TapPause = 8;
        ply_next_pos_set(app, Math.Abs(goal.x), Math.Abs(goal.y), kind);
        if (goal.x < 0 || goal.y < 0) // something is in the way there: the leader only goes up to it
            app.ply_next_pos_disp_x = app.ply_next_pos_disp_y = -1;
        var next = GSYS.next_map_posi_ctrl(x, y, 0);
        if (next.x != -1)
            ply_next_pos_set(app, next.x, next.y, TapTarget.NextPoint);
        app.ply_next_pos_set_wait = TapPause;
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
        if (app.scr_loop_flg == 0)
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
}
