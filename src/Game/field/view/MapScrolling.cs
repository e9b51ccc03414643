/// <summary>
/// Works out where the view stands on the map and lets it follow the leader or a led point. Limits
/// come first: gctrl_map_stop_set and chk_area_move fill scr_min and scr_max from the area around a
/// place. gctrl_scroll_map then sets the goal within them, and FollowGoal brings the drawn place
/// nearer, by a step or a jump. On a round map no limits hold; the leader is moved across the rim
/// instead. The working fields serve one view at a time, so v2_scr_push loads a view before its
/// drawing and v2_scr_pop stores it afterwards.
/// </summary>
file static class Scroll
{
    /// <summary>On a round map the leader is put to the other side this far from its rim: nine cells, which the view never shows.</summary>
    public const int Rim = 540;

    /// <summary>The view takes a jump of this length at once, also when it follows with its usual speed.</summary>
    public const int Jump = 301;

    /// <summary>
    /// A speed of 600 is more than Jump, so whatever distance is left below a jump is covered in
    /// one step. NoPoint marks a coordinate of the leader's next position that is not set.
    /// </summary>
    public const int SpeedOfScenes = 600, NotPlaced = -9999, NoPoint = -1;

    /// <summary>Frames during which the view jumps after it began to follow somebody else.</summary>
    public const int JumpingFrames = 5;

    public const int HalfCell = gameSystem.GameLib.CellSize / 2;

    /// <summary>How far the view goes below an area at most while a message hides that: enough for who stands two rows above its end.</summary>
    public const int BelowMessage = gameSystem.GameLib.CellSize;

    /// <summary>What a message hides of the view, with the name above it.</summary>
    public const int Message = 135;
}

/// <summary>Which sides of a round map somebody has crossed.</summary>
[Flags]
public enum Crossed
{
    /// <summary>
    /// Bits, since a corner crosses two sides at once: left and top give 3. The number goes to
    /// route_search_loop as it is, so the values must stay.
    /// </summary>
    None = 0, Left = 1, Top = 2, Right = 4, Bottom = 8,
}

/// <summary>
/// The view follows somebody, and stops at the rim of the area that he is in. Its goal is scr_now_x; the drawing of the
/// ground moves scr_x towards it. With two views side by side, each is taken up and put away again around its drawing.
/// </summary>
public partial class gameSystem
{
    public bool speed_max_chk(GameLib app) => app.sys_save[SysByte.FastWalk] != 0;

    /// <summary>
    /// While this holds, gctrl_scroll_map with mode 0 leads the view to view_x and view_y and
    /// leaves the leader out of account.
    /// </summary>
    public bool IsViewScroll(GameLib app) => app.scr_flg[Flg.ViewLock] != 0 || IsViewMove() || IsMoveViewPosition();

    public bool IsScrollStop(GameLib app) => app.scr_flg[Flg.FreeScroll] == 0 && !IsViewMove();

    // The goal of the view

    public void gctrl_scroll_map(GameLib app, int xpos, int ypos, int sofsx, int sofsy, int ssizex, int ssizey, int mode)
    {
        // A mode other than 0 follows the character even while the view is led, and drops the
        // added shift below.
        if (mode != 0 || !IsViewScroll(app))
            FollowCharacter(app, xpos, ypos, ssizex, ssizey);
        else
        {
            // This way does not call MakeRoomForMessage, so LowestOfView still counts with the
            // room that was last made.
            var stops = IsScrollStop(app);
            app.scr_now_x = LeadView(app.scr_now_x, app.view_x, app.scr_min_x, app.scr_max_x - app.scr_put_dot_size_x, stops);
            app.scr_now_y = LeadView(app.scr_now_y, app.view_y, app.scr_min_y, LowestOfView(app) - app.scr_put_dot_size_y, stops);
        }
        // Both ways above may leave a narrow area at one side, so centring comes last and
        // overrides them. A moving view is left where it was led.
        if (!IsViewMove())
            (app.scr_now_x, app.scr_now_y) = CentredIfNarrow(app, app.scr_now_x, app.scr_now_y, ssizex, ssizey);
        // FollowGoal adds this shift to the goal; without clearing it, a jump would land beside
        // the place just worked out.
        if (app.next_sroll_init > 0 || mode != 0)
            app.add_scr_x = app.add_scr_y = 0;
        app.map_rewrite_flg = 1;
    }

    /// <summary>
    /// Takes the goal at once and tests just the limit that lies in the direction of the move. From
    /// 100 to 500 with most at 300 gives 300; from 100 to 50 with least at 0 gives 50. A goal equal
    /// to the present place stays, even outside the limits.
    /// </summary>
    static int LeadView(int now, int goal, int least, int most, bool stops)
        => !stops || goal == now ? goal : goal > now ? Math.Min(goal, most) : Math.Max(goal, least);

    void FollowCharacter(GameLib app, int xpos, int ypos, int ssizex, int ssizey)
    {
        // Must come before the goal is worked out, which reads belowArea through LowestOfView.
        MakeRoomForMessage(app);
        int x = 0, y = 0, leader = app.plyIdx;
        // The last argument leaves centring to gctrl_scroll_map. The leader himself has not moved
        // yet: x and y hold his new place, gchr_x and gchr_y still the old one.
        var crossed = (Crossed)GetPlayerScrollPointer(app, ref app.scr_now_x, ref app.scr_now_y, ref x, ref y, xpos, ypos, ssizex, ssizey, 1);
        if (crossed == Crossed.None)
            return;
        app.map_loop_worp_flg = true;
        // How far he is shifted, taken before the warp below overwrites his old place. An axis
        // that he has not crossed gives 0.
        var across = (crossed & (Crossed.Left | Crossed.Right)) != 0 ? x - app.gchr_x[leader] : 0;
        var down = (crossed & (Crossed.Top | Crossed.Bottom)) != 0 ? y - app.gchr_y[leader] : 0;
        map_top_obj_ofs_add(app, across, down);
        var isDirect = !WalksByRoute(app);
        // His next position lies in the same coordinates, so it must be shifted with him, or he
        // would walk back across the whole map. One set coordinate is enough to shift both.
        if (isDirect && (app.ply_next_pos_x != Scroll.NoPoint || app.ply_next_pos_y != Scroll.NoPoint))
        {
            app.ply_next_pos_x += (short)across;
            app.ply_next_pos_y += (short)down;
            app.ply_next_pos_disp_x += (short)across;
            app.ply_next_pos_disp_y += (short)down;
        }
        gctrl_chara_worp(app, leader, x, y, app.gchr_muki[leader]);
        // A walk by route is not shifted above; its search is told the crossed sides and the width
        // of the rim.
        if (!isDirect)
            route_search_loop(app, (int)crossed, Scroll.Rim);
    }

    /// <summary>An area that is narrower than the screen stands in its middle.</summary>
    (int X, int Y) CentredIfNarrow(GameLib app, int x, int y, int ssizex, int ssizey)
        => (Centred(x, app.scr_min_x, app.scr_max_x, ssizex), Centred(y, app.scr_min_y, LowestOfView(app), ssizey));

    /// <summary>How far the view may go below its area now.</summary>
    int belowArea;

    int LowestOfView(GameLib app) => app.scr_max_y + belowArea;

    /// <summary>
    /// While somebody speaks the view goes as far below the message as it must for the leader, and who stands before him, to be seen above
    /// it. There it stays until all is said: between the pages it would go up and down.
    /// </summary>
    void MakeRoomForMessage(GameLib app)
    {
        var isOpen = (app.cptDrw & Cpt.Message) != 0 && m_IsEnableMessageWindow && !IsBoxShown(app);
        // How much of the two cells from the leader's top downwards lies behind the message when
        // the view stands at the end of the area. With cells of 60 and the end at 1200, a leader
        // at 975 gives 975 + 120 - 1065 = 30; at 900 it is negative and no room is needed.
        var hidden = app.gchr_y[app.plyIdx] + 2 * GameLib.CellSize - (app.scr_max_y - Scroll.Message);
        var jumps = app.next_sroll_init != 0 || app.scr_x == Scroll.NotPlaced || app.scr_hensu[Hensu.ViewLast] != 0;
        // A round map has no end to go below, so its goal is 0. With the message closed, the room
        // is held while the scene is locked or a message is awaited, unless the view jumps;
        // otherwise it goes back to 0.
        var goal = app.scr_loop_flg != 0 ? 0 : isOpen ? Math.Clamp(hidden, 0, Scroll.BelowMessage)
            : !jumps && (Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0) ? belowArea : 0;
        // Changes by at most StepUnit a call, so that the limit glides. When the view jumps, the
        // limit must be there at once.
        belowArea = jumps ? goal : belowArea + Math.Clamp(goal - belowArea, -StepUnit, StepUnit);
    }

    /// <summary>
    /// Applies when the area is no wider than the view, and otherwise returns the place unchanged.
    /// A view of 960 over an area from 0 to 600 gives 0 - 360 / 2 = -180, which leaves 180 free on
    /// both sides.
    /// </summary>
    static int Centred(int now, int least, int most, int size)
        => most - size - least < 1 ? least - (size + least - most) / 2 : now;

    /// <summary>Where the view would go for a character at a place, and where the leader is then. Answers the rims that he crosses.</summary>
    public int GetPlayerScrollPointer(
        GameLib app, ref int wscr_x, ref int wscr_y, ref int wpos_x, ref int wpos_y, int xpos, int ypos, int ssizex, int ssizey, int isScrlMap)
    {
        // Positions are upper left corners, so half a cell is added to bring the middle of the
        // character's cell to the middle of the view. For 1200 and a view of 960 this gives 750,
        // whose middle is 1230.
        wscr_x = xpos - app.scr_put_dot_size_x / 2 + Scroll.HalfCell;
        wscr_y = ypos - app.scr_put_dot_size_y / 2 + Scroll.HalfCell;
        (wpos_x, wpos_y) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        var crossed = Crossed.None;
        if (app.scr_loop_flg != 0)
        {
            // The axes are tested one after the other and both can cross in one call. side is
            // reused, so it must be turned into bits before the second test.
            var x = CrossRim(app, wpos_x, app.scr_min_x, app.scr_max_x, app.ply_next_pos_x, ref m_IsMapLoopH, ref m_IsMapLoopAfterH, ref m_MapLoopAfterPosX, out var side);
            crossed |= side < 0 ? Crossed.Left : side > 0 ? Crossed.Right : Crossed.None;
            var y = CrossRim(app, wpos_y, app.scr_min_y, app.scr_max_y, app.ply_next_pos_y, ref m_IsMapLoopV, ref m_IsMapLoopAfterV, ref m_MapLoopAfterPosY, out side);
            crossed |= side < 0 ? Crossed.Top : side > 0 ? Crossed.Bottom : Crossed.None;
            (wpos_x, wpos_y) = (x, y);
        }
        else if (app.scr_flg[Flg.FreeScroll] == 0)
        {
            wscr_x = WithinLimits(wscr_x, app.scr_min_x, app.scr_max_x, app.scr_put_dot_size_x);
            wscr_y = WithinLimits(wscr_y, app.scr_min_y, LowestOfView(app), app.scr_put_dot_size_y);
        }
        // Bit 0 set means that the caller centres the view itself.
        if ((isScrlMap & 1) == 0)
            (wscr_x, wscr_y) = CentredIfNarrow(app, wscr_x, wscr_y, ssizex, ssizey);
        return (int)crossed;
    }

    /// <summary>
    /// The far limit is applied last and wins when the area is too narrow for both: from 0 to 600
    /// with a view of 960 gives -360. CentredIfNarrow puts that right afterwards.
    /// </summary>
    static int WithinLimits(int view, int least, int most, int size)
    {
        view = Math.Max(view, least);
        return view + size >= most ? most - size : view;
    }

    /// <summary>Near the rim of a round map the leader goes on at the other side.</summary>
    int CrossRim(GameLib app, int pos, int least, int most, int goal, ref bool hasCrossed, ref bool isAfter, ref int afterPos, out int side)
    {
        side = 0;
        // Exactly on the border he crosses just when an earlier crossing is marked and his goal is
        // set and lies elsewhere.
        if (pos < least + Scroll.Rim || (pos == least + Scroll.Rim && isAfter && goal != Scroll.NoPoint && goal != pos))
        {
            side = -1;
            // On a map from 0 to 6000 he goes from 539 to 539 + 6000 - 1080 = 5459. That is the
            // last place that the test for the right side lets pass, so he is not sent straight
            // back.
            pos += most - least - 2 * Scroll.Rim;
            if (!WalksByRoute(app))
                return pos;
            hasCrossed = true;
            // Keeps the place of the first crossing until the mark is cleared elsewhere, rounded
            // down to a whole cell: 5459 becomes 5400.
            if (!isAfter)
                (isAfter, afterPos) = (true, pos / GameLib.CellSize * GameLib.CellSize);
        }
        else if (pos > most - Scroll.Rim - 1 && (goal == Scroll.NoPoint || goal >= pos))
        {
            // Going right, a set goal that lies behind him prevents the crossing. From 5460 he
            // comes to 5460 - 6000 + 1080 + 2 = 542, just inside the left border, so the next test
            // does not return him.
            side = 1;
            pos = least + pos - most + 2 * Scroll.Rim + 2;
        }
        return pos;
    }

    /// <summary>The view goes towards its goal, a step a frame. The drawing of the ground begins with it.</summary>
    void FollowGoal(GameLib app, bool isGround)
    {
        int x = app.scr_now_x + app.add_scr_x, y = app.scr_now_y + app.add_scr_y;
        // Read before the countdown below, so a count of 5 gives five jumps, the last while it
        // still stands at 1.
        var jumps = app.next_sroll_init != 0 || app.scr_x == Scroll.NotPlaced
            || Math.Abs(x - app.scr_x) >= Scroll.Jump || Math.Abs(y - app.scr_y) >= Scroll.Jump;
        if (app.next_sroll_init >= 1)
            app.next_sroll_init--;
        if (jumps)
        {
            (app.scr_x, app.scr_y) = (x, y);
            return;
        }
        // Each axis is limited by itself, so a slanting way may end on one axis first. The last
        // step is shortened to what is left and never passes the goal.
        var speed = ViewSpeed(app, isGround);
        app.scr_x += Math.Clamp(x - app.scr_x, -speed, speed);
        app.scr_y += Math.Clamp(y - app.scr_y, -speed, speed);
    }

    int ViewSpeed(GameLib app, bool isGround)
    {
        if ((isGround && app.scr_flg[Flg.ViewLock] != 0) || app.move_chr_cnt > 0 || IsViewMove())
            return Scroll.SpeedOfScenes;
        // Roughly the pace at which a cell is walked, rounded down: 8 steps for a cell of 60 give
        // 7 pixels. The lower bound of 1 avoids a division by zero.
        var walk = GameLib.CellSize / Math.Max((int)cel_move_cnt, 1);
        // These cases come before the test for fast walking, so the pace is not doubled in them.
        if (app.worpWalk != 0 || Scr_lock_chk(app) != 0 || app.pshChr != -1)
            return walk;
        var isFast = speed_max_chk(app) || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot || (app.gchr_flg[app.plyIdx] & ChrFlg.Carried) != 0;
        return isFast ? 2 * walk : walk;
    }

    // Areas that the view stays in

    public int map_stop_area_chk(GameLib app, int x, int y) => Math.Max(map_stop_area_chk2(app, x, y), 0);

    /// <summary>
    /// Left and top belong to an area, right and bottom do not, so neighbours share no pixel. Where
    /// areas overlap, the first one counts. The answer is -1 outside them, which map_stop_area_chk
    /// turns into 0, the number of the first area.
    /// </summary>
    public int map_stop_area_chk2(GameLib app, int x, int y)
    {
        for (var i = 0; i < app.scr_stop_cnt; i++)
            if (app.scr_stop[i] is [var left, var top, var right, var bottom] && left <= x && x < right && top <= y && y < bottom)
                return i;
        return -1;
    }

    /// <summary>The limits of the area around a place; of the whole map when there is none.</summary>
    public void gctrl_map_stop_set(GameLib app, int x, int y)
    {
        // The whole map is set first and stays when no area is found; scr_stop_idx is then 0, as
        // it is for the first area.
        int width = app.map_size_x * GameLib.CellSize, height = app.map_size_y * GameLib.CellSize;
        (app.scr_stop_idx, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y) = (0, 0, 0, width, height);
        var area = map_stop_area_chk2(app, x, y);
        if (area == -1)
            return;
        app.scr_stop_idx = area;
        // The area is widened by map_area_addx and map_area_addy, so an area's offset must be
        // taken before this method is called. The far sides end at the map's size at the latest.
        var stop = app.scr_stop[area];
        (app.scr_min_x, app.scr_min_y) = (stop[0] - app.map_area_addx, stop[1] - app.map_area_addy);
        (app.scr_max_x, app.scr_max_y) = (Math.Min(stop[2] + app.map_area_addx, width), Math.Min(stop[3] + app.map_area_addy, height));
    }

    /// <summary>Some areas are drawn elsewhere than they lie: by how far, for a place or (-1, -1) for whom the view follows.</summary>
    public void chk_area_move(GameLib app, int worp_posi_chk, int plyx, int plyy, int num = 0)
    {
        if (worp_posi_chk != 0)
            chk_worp_jmp(app);
        (app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y) = (app.scr_min_base_x, app.scr_min_base_y, app.scr_max_base_x, app.scr_max_base_y);
        var isFollowed = plyx == -1 && plyy == -1;
        int followed = app.v2_scr_chr;
        // Areas are searched where they lie, so the shift that the character got when he was made
        // is taken off first.
        var x = isFollowed ? app.gchr_x[followed] - app.gchr_make_base_x[followed] : plyx;
        var y = isFollowed ? app.gchr_y[followed] - app.gchr_make_base_y[followed] : plyy;
        // For a given place the offset is looked up afresh. For the followed character one that is
        // already set is kept, and the search below is skipped.
        if (!isFollowed || app.makChrOfsCnt == 0)
            ClearAreaOffset(app);
        if (app.makChrOfsCnt > 0 && app.map_move_ofs_x == 0 && app.map_move_ofs_y == 0)
        {
            ClearAreaOffset(app);
            TakeAreaOffset(app, FindArea(app, x / GameLib.CellSize, y / GameLib.CellSize, isShown: false));
            // The limits belong to where the area is drawn, so the place is moved by the offset
            // first. Without any moved areas, a given place leaves the base limits from above in
            // force.
            if (!isFollowed)
            {
                gctrl_map_stop_set(app, plyx + app.map_move_ofs_x, plyy + app.map_move_ofs_y);
                return;
            }
        }
        if (isFollowed)
            gctrl_map_stop_set(app, app.gchr_x[followed], app.gchr_y[followed]);
    }

    /// <summary>
    /// Here the place is meant as it is drawn, so the search adds each area's shift. Outside the
    /// moved areas the offset is cleared, the limits stay as they were, and the answer is -1.
    /// </summary>
    public int chk_area_move_no(GameLib app, int newx, int newy)
    {
        int column = newx / GameLib.CellSize, row = newy / GameLib.CellSize;
        var area = FindArea(app, column, row, isShown: true);
        ClearAreaOffset(app);
        if (area == -1)
            return -1;
        TakeAreaOffset(app, area);
        gctrl_map_stop_set(app, column * GameLib.CellSize, row * GameLib.CellSize);
        return area;
    }

    /// <summary>
    /// Counts in cells, and the first match wins. An area of 4 columns that lies at 10 and is moved
    /// by 5 covers 10 to 13 as it lies and 15 to 18 as it is shown.
    /// </summary>
    static int FindArea(GameLib app, int column, int row, bool isShown)
    {
        for (var i = 0; i < app.makChrOfsCnt; i++)
        {
            var left = app.makMapOfsSX[i] + (isShown ? app.makMapOfsADDX[i] : 0);
            var top = app.makMapOfsSY[i] + (isShown ? app.makMapOfsADDY[i] : 0);
            if (left <= column && column < left + app.makMapOfsSZX[i] && top <= row && row < top + app.makMapOfsSZY[i])
                return i;
        }
        return -1;
    }

    static void ClearAreaOffset(GameLib app)
        => app.map_move_ofs_x = app.map_move_ofs_y = app.map_area_addx = app.map_area_addy = 0;

    /// <summary>
    /// With -1 nothing is written, so callers clear the old offset first.
    /// </summary>
    static void TakeAreaOffset(GameLib app, int area)
    {
        if (area == -1)
            return;
        (app.map_move_ofs_x, app.map_move_ofs_y) = (Pixels(app.makMapOfsADDX[area]), Pixels(app.makMapOfsADDY[area]));
        (app.map_area_addx, app.map_area_addy) = (Pixels(app.makMapOfsADDAREAX[area]), Pixels(app.makMapOfsADDAREAY[area]));

        // The result must fit a short: with cells of 60 pixels that is 546 cells at most.
        static short Pixels(short cells) => (short)(cells * GameLib.CellSize);
    }

    // The view at once at a place. Within half a cell of its middle nothing moves

    public void scroll_base_pos_get(GameLib app, int xpos, int ypos)
    {
        app.scr_x = NearPoint(app, app.scr_x, xpos, app.scr_put_dot_size_x, app.scr_min_x, app.scr_max_x, true, true);
        app.scr_y = NearPoint(app, app.scr_y, ypos, app.scr_put_dot_size_y, app.scr_min_y, app.scr_max_y, true, true);
        MoveMiniView(app, xpos, ref app.mini_scr_x, ref app.mini_scr_put_dot_size_x, app.scr_min_x, app.scr_max_x);
        MoveMiniView(app, ypos, ref app.mini_scr_y, ref app.mini_scr_put_dot_size_y, app.scr_min_y, app.scr_max_y);
    }

    /// <summary>
    /// Moves the goal, where scroll_base_pos_get moves the drawn place. On a round map the limits
    /// are left out, since the view may pass the rim there.
    /// </summary>
    public void gctrl_scroll_base_pos_get(GameLib app, int xpos, int ypos)
    {
        var stops = app.scr_loop_flg == 0;
        app.scr_now_x = NearPoint(app, app.scr_now_x, xpos, app.scr_put_dot_size_x, app.scr_min_x, app.scr_max_x, stops, false);
        app.scr_now_y = NearPoint(app, app.scr_now_y, ypos, app.scr_put_dot_size_y, app.scr_min_y, app.scr_max_y, stops, false);
    }

    /// <summary>
    /// Moves the view just so far that the point comes back to the edge of the still zone. With
    /// half at 30, a view at 0 of size 960 and a point at 600, the distance is 120 and the view
    /// goes to 90. Inside the zone the view is returned untouched, without a look at the limits.
    /// </summary>
    static int NearPoint(GameLib app, int view, int point, int size, int least, int most, bool stops, bool stopsBothWays)
    {
        int half = app.map_cel_size / 2, distance = point - (view + size / 2);
        if (distance > half)
            return stops ? Math.Min(view + distance - half, most - size) : view + distance - half;
        if (distance >= -half)
            return view;
        view += distance + half;
        if (stops)
            view = Math.Max(view, least);
        // After a move back just the near limit has been applied; this adds the far one, which
        // wins if both cannot be kept.
        return stopsBothWays ? Math.Min(view, most - size) : view;
    }

    /// <summary>
    /// The still zone is uneven: half a cell forwards, but a whole cell backwards.
    /// </summary>
    static void MoveMiniView(GameLib app, int point, ref int view, ref int size, int least, int most)
    {
        int half = app.map_cel_size / 2, distance = point - (view + size / 2);
        if (distance > half)
            view = point - size / 2 - half;
        else if (distance < -app.map_cel_size)
            view = Math.Max(view + distance + app.map_cel_size, least);
        else
            return;
        if (most - size < 0)
            (view, size) = (least, most);
        else
            view = Math.Min(view, most - size);
    }

    // Views

    public void v2_scr_push(GameLib app, int idx)
    {
        (app.scr_x, app.scr_y) = (app.v2_scr_x[idx], app.v2_scr_y[idx]);
        // The frame brings the base limits, from which chk_area_move starts, so it must come
        // first. That call also reads v2_scr_chr, which has to name this view's character by then.
        TakeViewFrame(app, idx);
        (app.mini_scr_x, app.mini_scr_y) = (app.v2_mini_scr_x[idx], app.v2_mini_scr_y[idx]);
        (app.mini_scr_put_size_x, app.mini_scr_put_size_y) = (app.v2_mini_scr_put_size_x[idx], app.v2_mini_scr_put_size_y[idx]);
        (app.mini_scr_put_dot_size_x, app.mini_scr_put_dot_size_y) = (app.v2_mini_scr_put_dot_size_x[idx], app.v2_mini_scr_put_dot_size_y[idx]);
        chk_area_move(app, 0, -1, -1);
    }

    static void TakeViewFrame(GameLib app, int idx)
    {
        (app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y) = (app.v2_scr_min_x[idx], app.v2_scr_min_y[idx], app.v2_scr_max_x[idx], app.v2_scr_max_y[idx]);
        (app.scr_min_base_x, app.scr_min_base_y, app.scr_max_base_x, app.scr_max_base_y) = (app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
        (app.scr_put_size_x, app.scr_put_size_y) = (app.v2_scr_put_size_x[idx], app.v2_scr_put_size_y[idx]);
        (app.scr_put_dot_size_x, app.scr_put_dot_size_y) = (app.v2_scr_put_dot_size_x[idx], app.v2_scr_put_dot_size_y[idx]);
        (app.scr_ofs_x, app.scr_ofs_y) = (app.v2_scr_ofs_x[idx], app.v2_scr_ofs_y[idx]);
    }

    /// <summary>
    /// Needs the same idx as the push before it. The base limits are stored, not the working ones,
    /// because chk_area_move has changed those for the area of the moment; the next push would
    /// otherwise start from them.
    /// </summary>
    public void v2_scr_pop(GameLib app, int idx)
    {
        (app.v2_scr_x[idx], app.v2_scr_y[idx]) = (app.scr_x, app.scr_y);
        (app.v2_scr_min_x[idx], app.v2_scr_min_y[idx], app.v2_scr_max_x[idx], app.v2_scr_max_y[idx]) = (app.scr_min_base_x, app.scr_min_base_y, app.scr_max_base_x, app.scr_max_base_y);
        (app.v2_scr_put_size_x[idx], app.v2_scr_put_size_y[idx]) = (app.scr_put_size_x, app.scr_put_size_y);
        (app.v2_scr_put_dot_size_x[idx], app.v2_scr_put_dot_size_y[idx]) = (app.scr_put_dot_size_x, app.scr_put_dot_size_y);
        (app.v2_scr_ofs_x[idx], app.v2_scr_ofs_y[idx]) = (app.scr_ofs_x, app.scr_ofs_y);
        (app.v2_mini_scr_x[idx], app.v2_mini_scr_y[idx]) = (app.mini_scr_x, app.mini_scr_y);
        (app.v2_mini_scr_put_size_x[idx], app.v2_mini_scr_put_size_y[idx]) = (app.mini_scr_put_size_x, app.mini_scr_put_size_y);
        (app.v2_mini_scr_put_dot_size_x[idx], app.v2_mini_scr_put_dot_size_y[idx]) = (app.mini_scr_put_dot_size_x, app.mini_scr_put_dot_size_y);
    }

    /// <summary>The same while a map loads.</summary>
    public void gctrl_v2_scr_push(GameLib app, int idx)
    {
        (app.add_scr_x, app.add_scr_y) = (app.v2_add_scr_x[idx], app.v2_add_scr_y[idx]);
        (app.scr_now_x, app.scr_now_y) = (app.v2_scr_x[idx], app.v2_scr_y[idx]);
        (app.scr_x, app.scr_y) = (app.v2_old_scr_x[idx], app.v2_old_scr_y[idx]);
        // v2_scr_x has just been taken as the goal and v2_old_scr_x as the drawn place, while
        // v2_scr_push reads v2_scr_x as the drawn place.
        TakeViewFrame(app, idx);
        chk_area_move(app, 0, -1, -1);
    }

    /// <summary>
    /// Holds the index of the last view, not their number: 0 is one view, 1 is two. Just the lowest
    /// bit is kept, so 2 would give 0.
    /// </summary>
    public void v2_scr_cnt_set(GameLib app, int cnt) => app.scr_hensu[Hensu.ViewLast] = (short)(cnt & 1);

    /// <summary>Whom a view follows, its place on the screen and its size in cells.</summary>
    public void v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y)
    {
        app.scr_hensu[Hensu.ViewCharacters + idx] = (short)chr;
        (app.v2_scr_x[idx], app.v2_scr_y[idx]) = (app.gchr_x[chr], app.gchr_y[chr]);
        SetViewFrame(app, idx, ofs_x, ofs_y, put_x, put_y, put_x * app.map_cel_size, put_y * app.map_cel_size);
        (app.v2_mini_scr_x[idx], app.v2_mini_scr_y[idx]) = (app.gchr_x[chr], app.gchr_y[chr]);
        (app.v2_mini_scr_put_size_x[idx], app.v2_mini_scr_put_size_y[idx]) = (app.mini_map_put_size_x, app.mini_map_put_size_y);
        (app.v2_mini_scr_put_dot_size_x[idx], app.v2_mini_scr_put_dot_size_y[idx])
            = (app.mini_map_put_size_x * app.map_cel_size, app.mini_map_put_size_y * app.map_cel_size);
    }

    static void SetViewFrame(GameLib app, int idx, int x, int y, int across, int down, int width, int height)
    {
        (app.v2_scr_ofs_x[idx], app.v2_scr_ofs_y[idx]) = (x, y);
        (app.v2_scr_put_size_x[idx], app.v2_scr_put_size_y[idx]) = (across, down);
        (app.v2_scr_put_dot_size_x[idx], app.v2_scr_put_dot_size_y[idx]) = (width, height);
    }

    /// <summary>The same while a map loads: a partner who is apart keeps his view.</summary>
    public void gctrl_v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y, int put_dot_x, int put_dot_y)
    {
        // Whom the view follows and its frame stay as they are when the player returns to the
        // entry and the map is not continued. The place is taken from the character in either
        // case.
        if (app.map_continue_flg != 0 || (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.ReturnsToEntry) == 0)
        {
            app.scr_hensu[Hensu.ViewCharacters + idx] = (short)chr;
            SetViewFrame(app, idx, ofs_x, ofs_y, put_x, put_y, put_dot_x, put_dot_y);
        }
        (app.v2_scr_x[idx], app.v2_scr_y[idx]) = (app.gchr_x[chr], app.gchr_y[chr]);
    }

    /// <summary>Where a view stops. An area that is narrower than the screen moves the mark of a tapped place.</summary>
    public void v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y)
    {
        var width = app.map_put_size_x * app.map_cel_size;
        // Four zeros mean that no limits are set, which must not pass for an area of width 0.
        var isNarrow = (min_x | min_y | max_x | max_y) != 0 && max_x - min_x < width;
        // 0 stands for an area that is wide enough or not limited, 1 for a narrow one that starts
        // away from the map's left side, 2 for one that starts at 0.
        app.map_stop_err_flg = !isNarrow ? (sbyte)0 : min_x != 0 ? (sbyte)1 : (sbyte)2;
        // Half of the width left over: a width of 960 and an area from 600 to 1200 give 360 / 2 =
        // 180.
        app.map_stop_err_ofx = isNarrow ? (short)((width + min_x - max_x) / 2) : (short)0;
        if (isNarrow)
            app.map_stop_err_sizex = (short)CellsAcross(screen_width);
        gctrl_v2_scr_stop_set(app, idx, min_x, min_y, max_x, max_y);
    }

    public void gctrl_v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y)
        => (app.v2_scr_min_x[idx], app.v2_scr_min_y[idx], app.v2_scr_max_x[idx], app.v2_scr_max_y[idx]) = (min_x, min_y, max_x, max_y);

    public void char_view_change(GameLib app, int num) => gctrl_char_view_change(app, num);

    /// <summary>A view begins to show somebody: the one that follows him already, or the only one.</summary>
    public void gctrl_char_view_change(GameLib app, int num)
    {
        // Sets the limits for the new character first; both the goal and the stored limits below
        // are taken from them.
        gctrl_map_stop_set(app, app.gchr_x[num], app.gchr_y[num]);
        // A single view is taken over whoever it showed. With two, the answer may be -1, and then
        // neither is changed.
        var view = app.scr_hensu[Hensu.ViewLast] == 0 ? 0 : gctrl_v2_chr_view_chk(app, num);
        if (view >= 0)
        {
            gctrl_scroll_base_pos_get(app, app.gchr_x[num], app.gchr_y[num]);
            (app.v2_scr_x[view], app.v2_scr_y[view]) = (app.scr_now_x, app.scr_now_y);
            gctrl_v2_scr_stop_set(app, view, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
            app.scr_hensu[Hensu.ViewCharacters + view] = (short)num;
        }
        // Added, not set, so two changes in a row lengthen the jumping to ten frames. It is done
        // even when no view was found.
        app.next_sroll_init += Scroll.JumpingFrames;
    }

    public int v2_chr_view_chk(GameLib app, int chr) => gctrl_v2_chr_view_chk(app, chr);

    /// <summary>
    /// The second view is asked just while it is in use, as its slot may still hold an earlier
    /// character. If both follow him, the first is the answer.
    /// </summary>
    public int gctrl_v2_chr_view_chk(GameLib app, int chr)
    {
        if (app.scr_hensu[Hensu.ViewCharacters] == chr)
            return 0;
        return app.scr_hensu[Hensu.ViewLast] != 0 && app.scr_hensu[Hensu.ViewCharacters + 1] == chr ? 1 : -1;
    }

    /// <summary>
    /// Finds the first view that a character's box touches, or -1. The view reaches one cell
    /// further to the left and top, and its stored place is used, not scr_x.
    /// </summary>
    public int gctrl_v2_chr_view_idx_area_get(GameLib app, int chr)
    {
        for (var view = 0; view <= app.scr_hensu[Hensu.ViewLast]; view++)
        {
            int x = app.v2_scr_x[view], y = app.v2_scr_y[view];
            if (x - GameLib.CellSize < app.gchr_x[chr] + app.gchr_atr_size_x[chr] && app.gchr_x[chr] < x + app.v2_scr_put_dot_size_x[view]
                && y - GameLib.CellSize < app.gchr_y[chr] + app.gchr_atr_size_y[chr] && app.gchr_y[chr] < y + app.v2_scr_put_dot_size_y[view])
                return view;
        }
        return -1;
    }

    /// <summary>Puts the leader somewhere; while the screen closes for a warp, at its end.</summary>
    public void chara_worp(GameLib app, int chipx, int chipy, int muki)
    {
        if (app.scr_hensu[Hensu.SaveLock] == 0)
            app.q_save_flg = true;
        // In this phase nobody is moved: the target is kept, and the steps below are left out for
        // now.
        if (app.efe_wait_pha == 1)
        {
            (app.efe_wait_worp_x, app.efe_wait_worp_y, app.efe_wait_worp_muki) = ((short)chipx, (short)chipy, (sbyte)muki);
            return;
        }
        // The next position is reset after the move, so that a goal from the old place does not
        // draw the leader away from the new one.
        gctrl_chara_worp(app, app.plyIdx, chipx, chipy, muki);
        ply_next_pos_init(app);
        fairy_init(app);
        app.scr_flg[Flg.StepsOffArea] = 16;
    }
}
