/// <summary>How a step is asked for: its direction with options, and why it is made.</summary>
static class StepCode
{
    /// <summary>Only looks that way; goes on in the last direction; the same without moving.</summary>
    public const int TurnOnly = 0x10, AsBefore = 0x80, StayAsBefore = 0xFE;

    /// <summary>
    /// ThroughWalls ignores the map but still stops at somebody. PeopleAreWalls sends a meeting to
    /// MeetWall, and Exact keeps speed and distance as they were given.
    /// </summary>
    public const int Leader = 0, Scripted = 1, PeopleAreWalls = 2, ThroughWalls = 3, Exact = 4;
}

/// <summary>How steps go and end.</summary>
static class Walk
{
    /// <summary>Answers of an approach.</summary>
    public const int OnTheWay = 255, Arrived = 2, Stopped = 0;

    /// <summary>
    /// The cap of 80 keeps the count of blocked steps inside an sbyte, which ends at 127.
    /// </summary>
    public const int MostBlockedSteps = 80, StepTaken = 2, StepEnded = 4;

    /// <summary>
    /// Fractions of pixels have 16 bits: 65536 is one pixel and 0xC000 three quarters of one.
    /// </summary>
    public const int Unit = 65536, LeastDiagonal = 0xC000;

    /// <summary>A character that has been struck and flies back; what a mover keeps until it stops.</summary>
    public const int Struck = 0x1000000, StruckFar = 0x4000000, StruckOut = 0x80000, Rolls = 0x2000000;
}

/// <summary>
/// One step of anybody on the map. gctrl_gchr_move looks for the target and whether the way is free, slides along corners,
/// pushes things and starts what lies in the way; gctrl_gchr_move_add goes there frame by frame.
/// </summary>
public partial class gameSystem
{
    /// <summary>How the leader went last; those who move all the time wait for an event.</summary>
    public int player_old_mov;
    /// <summary>
    /// Set when a rolling thing that is the current event's character has met somebody.
    /// </summary>
    public bool m_IsMoveStop;

    /// <summary>What free ground is like.</summary>
    public int move_ok_hit_get(GameLib app) => Math.Max(app.atrWlk[PartClass.Wall] - 1, 0);

    /// <summary>Whether the leader or partner walks to a tapped place.</summary>
    public bool touch_mov_cel_chk(GameLib app, int num, int movflg)
        => movflg != StepCode.Exact && num <= 1 && WalksByRoute(app) && app.scr_msg_wait == 0 && app.ply_next_pos_x != -1 && app.ply_next_pos_y != -1;

    /// <summary>What the walk has met waits until the player's step begins it.</summary>
    public void SetMoveHitEvePar(GameLib app)
    {
        // The count is kept as it is, while the copy is limited to the array, so a negative or too
        // large count can't throw.
        m_MoveHitEveParCnt = app.makParCnt;
        app.makParDat.AsSpan(0, Math.Clamp(app.makParCnt, 0, app.makParDat.Length)).CopyTo(m_MoveHitEveParDat);
    }

    /// <summary>
    /// Brings back what SetMoveHitEvePar kept, replacing the current parameters; calling it without
    /// a stored event restores whatever was kept last.
    /// </summary>
    public void GetMoveHitEvePar(GameLib app)
    {
        app.makParCnt = m_MoveHitEveParCnt;
        m_MoveHitEveParDat.AsSpan(0, Math.Clamp(m_MoveHitEveParCnt, 0, app.makParDat.Length)).CopyTo(app.makParDat);
    }

    /// <summary>
    /// The sign of a direction across: 1 to the right, -1 to the left, 0 for up, down and anything
    /// unknown.
    /// </summary>
    static int Horizontal(int vec) => vec switch
    {
        Direction.Right or Direction.UpRight or Direction.DownRight => 1,
        Direction.Left or Direction.UpLeft or Direction.DownLeft => -1,
        _ => 0,
    };

    /// <summary>
    /// The same for rows. They count downward, so up is -1.
    /// </summary>
    static int Vertical(int vec) => vec switch
    {
        Direction.Down or Direction.DownLeft or Direction.DownRight => 1,
        Direction.Up or Direction.UpLeft or Direction.UpRight => -1,
        _ => 0,
    };

    /// <summary>All but the leader walk in steps of their own length.</summary>
    public int gctrl_gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz)
    {
        // StepUnit is computed from cel_move_cnt, so exchanging it changes the grid for all tests
        // and roundings inside the call.
        var leaders = cel_move_cnt;
        if (num != app.plyIdx)
            cel_move_cnt = fairy_move_ofs;
        try
        {
            return gctrl_gchr_move_sub(app, num, code, movesize, flg, speed);
        }
        finally
        {
            // Restored even after an exception; otherwise the leader would go on in the others'
            // step length.
            cel_move_cnt = leaders;
        }
    }

    /// <summary>
    /// Sets the pace, finds the target, tests it, tries a slide if it is blocked, and then either
    /// takes the step or deals with the obstacle. It answers 0 on all paths; the outcome is in the
    /// character's fields. For anybody but the leader it needs the step length that gctrl_gchr_move
    /// puts in place.
    /// </summary>
    public int gctrl_gchr_move_sub(GameLib app, int num, int code, int movesize, int flg, int speed)
    {
        var isLeader = num == app.plyIdx;
        if (num <= 1)
        {
            player_move_flg = 1;
            if (app.chr_ptn_lock_wait[num] == -1)
                app.chr_ptn_lock_wait[num] = 6;
        }
        // The bit 0x80 replaces the whole code by the last direction, so options given beside it
        // are dropped.
        int vec = (code & StepCode.AsBefore) != 0 ? app.gchr_old_move[num] : code, unit = StepUnit;
        // The cast lets -2 count as 0xFE too. Without speed the method ends after turning, before
        // any test.
        if ((byte)code == StepCode.StayAsBefore)
            speed = movesize = 0;
        app.gchr_move_muki[num] = (sbyte)(vec & 0xF);
        int x = app.gchr_x[num], y = app.gchr_y[num], x0 = x, y0 = y;
        var followsRoute = touch_mov_cel_chk(app, num, flg);
        if (followsRoute)
        {
            // With cells of 30 and x 70, going right starts from 60 and aims at 90; going left
            // starts from 90 and aims at 60.
            var cell = Math.Max(get_ROUTE_CEL_SIZE(app), 1);
            // Back to the corner that he has just left, not to the one before it: there may be a wall
            (x, y, movesize) = (Horizontal(vec & 7) < 0 ? Up(x, cell) : x - x % cell, Vertical(vec & 7) < 0 ? Up(y, cell) : y - y % cell, cell);
        }
        int column = (app.gchr_x[num] + 30) / GameLib.CellSize, row = (app.gchr_y[num] + 30) / GameLib.CellSize;
        var below = map_hit_get(app, num, column, row, 0, -1);
        // mov_hit_chk reads m_IsOnStairs, so it has to be known before the target is tested.
        m_IsOnStairs = IsTotiKaidan(app, below, num, column, row);
        app.now_worp_hit = isLeader && gctrl_ex_worp_hit_chk(app, num, x, y) == 0 ? 1 : 0;
        // Cleared so that no slide target of an earlier step remains.
        app.nuru_xw = app.nuru_yw = -1;

        // Pace comes before target, because the target is computed from the distance that is
        // settled here.
        SetPace(app, ref movesize, ref speed, flg, followsRoute, unit);
        var turnsOnly = (vec & StepCode.TurnOnly) != 0;
        if (!turnsOnly)
            FindTarget(app, num, vec, ref movesize, ref speed, ref x, ref y, unit);
        // Stored after FindTarget, which may have replaced the speed by that of a partner in step.
        app.gchr_spd[num] = (short)speed;
        if ((app.gchr_flg[num] & ChrFlg.FixedFacing) == 0)
            app.gchr_muki[num] = (sbyte)(vec & 0xF);
        // Turning and standing end here: facing and speed are stored, but nothing is tested or
        // met.
        if (turnsOnly || speed == 0)
            return 0;

        // From here on vec is a plain direction from 0 to 7, fit to index SlideTable.
        vec &= 7;
        var hit = TestTarget(app, num, vec, x0, y0, x, y, speed, below, unit);
        var approach = 0;
        var slidesToWalker = false;
        if (IsBlocked(app, hit))
        {
            // A leader who ran into somebody alive is held and doesn't slide round him. The flag
            // is used up here, so it can't hold a later step.
            var isHeld = isLeader && app.ply_hit_mst != 0 && !MeetsMereThing(app, num, vec);
            if (isLeader)
                app.ply_hit_mst = 0;
            if (!isHeld && chr_nuru_move_chk(app, num, vec, speed) is > 0 and var slide)
            {
                // On slippery ground no slide is made; the step ends as if somebody were in the
                // way.
                if (below > app.atrWlk[PartClass.Water] && below <= app.atrWlk[PartClass.Slippery])
                    hit = MoveHit.Somebody;
                else
                {
                    (x, y) = (app.nuru_xw, app.nuru_yw);
                    app.move_add_muki = (sbyte)app.nuru_vec;
                    // Compared with the speed, so a slide that takes more than one frame turns the
                    // character, and a short correction doesn't.
                    var isLong = Math.Max(Math.Abs(x - x0), Math.Abs(y - y0)) > speed; // nobody turns for a single step
                    if (isLong && (app.gchr_flg[num] & (ChrFlg.FixedFacing | ChrFlg.TurnsPartner | ChrFlg.Carried)) == 0)
                        app.gchr_muki[num] = (sbyte)(app.nuru_vec & 3);
                    // Needs the old hit, so it has to stand before the slide replaces it. The 2
                    // tells the frame steps that the end is on the grid.
                    approach = num <= 1 && speed > unit && hit >= app.atrWlk[PartClass.Wall] ? 2 : 0;
                    slidesToWalker = slide == 2;
                    hit = slidesToWalker ? MoveHit.Somebody : move_ok_hit_get(app);
                }
            }
        }
        // For walkers, those who are spoken to count as walls here, although squ_hit_chk in mode 0
        // lets them be passed.
        if (app.gchr_char_type[num] == ChrKind.Walker && app.gchr_move_type[num] != MoveKind.LoosePicture && (hit & MoveHit.Somebody) == 0
            && gctrl_chr_idx_search_sub(app, num, x, y, 0, 0) is >= 0 and var met && (met == 256 || (met < GameLib.MapCharacters && IsTalkable(app.gchr_char_type[met]))))
            hit = app.atrWlk[PartClass.Wall];

        // Decides who handles the obstacle. Without the Somebody bit it is a matter of the map;
        // with it, PeopleAreWalls and characters that are spoken to are still handled as at a
        // wall.
        if (flg == StepCode.PeopleAreWalls || (hit & MoveHit.Somebody) == 0 || IsTalkable(app.gchr_char_type[num]))
        {
            var isFree = !IsBlocked(app, hit) || flg == StepCode.ThroughWalls || (app.gchr_flg[num] & ChrFlg.PassesWalls) != 0 || app.gchr_move_type[num] == MoveKind.Ghost;
            if (isFree)
                TakeStep(app, num, vec, x, y, approach);
            else
                MeetWall(app, num, vec, x, y);
        }
        else if (app.gchr_hp[num] > 0)
            MeetSomebody(app, num, slidesToWalker ? app.nuru_vec : app.gchr_move_muki[num], x0, y0, speed, unit);
        else
            StopAtSomebody(app, num, x, y);
        return 0;
    }

    /// <summary>Makes speed and distance fit the grid of steps.</summary>
    static void SetPace(GameLib app, ref int distance, ref int speed, int flg, bool followsRoute, int unit)
    {
        // If one of the two is 0, both become 0, which also keeps the division below from dividing
        // by zero.
        if (speed == 0 || distance == 0)
            speed = distance = 0;
        if (flg == StepCode.Exact || speed == 0)
            return;
        // Equal values mean a step in one frame, and they stay equal when rounded up to the grid.
        if (speed == distance)
            speed = distance = Up(distance, unit);
        if (app.move_masu_flg != 0 || followsRoute)
            return;
        // The distance passed in is replaced by the speed rounded up. With speed 5 and unit 8 the
        // distance is 8, which takes 2 frames, so the speed becomes 4 and the step ends exactly on
        // the grid.
        distance = Up(speed, unit);
        speed = distance / ((distance + speed - 1) / speed);
    }

    /// <summary>
    /// The next multiple at or above a length that isn't negative: 13 with unit 8 gives 16, and 16
    /// stays 16.
    /// </summary>
    static int Up(int length, int unit) => (length + unit - 1) / unit * unit;

    /// <summary>
    /// Adding the unit before the second remainder makes places left of or above the map go down
    /// too: -3 with unit 8 gives -8, not 0.
    /// </summary>
    static int Down(int place, int unit) => place - (place % unit + unit) % unit;

    static void FindTarget(GameLib app, int num, int vec, ref int distance, ref int speed, ref int x, ref int y, int unit)
    {
        vec &= 7;
        if (num <= 1)
        {
            app.ply_fmov_muki[num] = (sbyte)vec;
            // A partner in step goes exactly as far per frame as his changed speed, so distance
            // and speed are one number.
            if (num == app.ply_sub_num && app.ply_spd_chg[num] != 0 && AreInStep(app))
                speed = distance = app.ply_spd_chg[num];
        }
        int dx = Horizontal(vec), dy = Vertical(vec);
        if ((app.gchr_flg[num] & (ChrFlg.TurnsPartner | ChrFlg.Carried)) != 0 || (num <= 1 && app.move_masu_flg == 2))
        {
            // Lands on the grid. From 13 with distance 8 and unit 8, right gives 24 and left 0. An
            // axis without movement is rounded down, to 8.
            x = dx > 0 ? Up(x + distance, unit) : Down(x + dx * distance, unit);
            y = dy > 0 ? Up(y + distance, unit) : Down(y + dy * distance, unit);
        }
        else
            (x, y) = (x + dx * distance, y + dy * distance);
        // A changed speed that doesn't fit the unit would end between two lines of the grid, so
        // both axes are rounded up. TestTarget skips targets off the grid.
        if (num <= 1 && app.ply_spd_chg[num] != 0 && speed % unit != 0)
            (x, y) = (Up(x, unit), Up(y, unit));
    }

    int TestTarget(GameLib app, int num, int vec, int x0, int y0, int x, int y, int speed, int below, int unit)
    {
        // A target off the grid isn't tested and counts as free.
        if (x % unit != 0 || y % unit != 0)
            return 0;
        var hit = mov_hit_chk(app, num, x, y, vec, 0);
        // A fast step could pass over an obstacle between start and target when it begins in a
        // cell numbered above atrWlk[Solid], so a nearer point is tested too. A wall there is
        // answered as Somebody.
        if (speed > unit && below > app.atrWlk[PartClass.Solid] && hit < app.atrWlk[PartClass.Wall])
        {
            var probe = SlideTable[vec][0];
            var near = mov_hit_chk(app, num, (x0 + probe[0]) / unit * unit, (y0 + probe[1]) / unit * unit, vec, 0);
            hit = near >= app.atrWlk[PartClass.Wall] ? MoveHit.Somebody : near;
        }
        return hit;
    }

    void TakeStep(GameLib app, int num, int vec, int x, int y, int approach)
    {
        // The old place is kept before the goal changes, and just for a leader with move type 0.
        if (num == app.plyIdx && app.gchr_move_type[num] == 0)
            (app.ply_old_x, app.ply_old_y) = (app.gchr_x[num], app.gchr_y[num]);
        var isFloor = app.gchr_move_type[num] == MoveKind.MovingFloor;
        if (isFloor)
            mov_flor_hit_chk(app, num, 0);
        // This is the direction that StepCode.AsBefore repeats; a blocked step doesn't reach this
        // line and leaves the previous one.
        app.gchr_old_move[num] = (sbyte)vec;
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)x, (short)y);
        chr_height_set(app, num);
        // Goes the first frame at once, so the goal and heights have to be set before.
        gctrl_gchr_move_add_sub(app, num, approach, -1);
        if (isFloor)
            mov_flor_think(app, num, x, y);
    }

    // What happens at obstacles

    static void CountBlockedStep(GameLib app, int num)
        => app.gchr_stp_cnt[num] = (sbyte)Math.Min(app.gchr_stp_cnt[num] + 1, Walk.MostBlockedSteps);

    /// <summary>Something is in the way. True for a leader who was on his way through a door: there it ends.</summary>
    bool EndBlockedStep(GameLib app, int num)
    {
        CountBlockedStep(app, num);
        if (num != app.plyIdx)
            return false;
        // The held key is dropped, so the leader doesn't press on in the same step.
        app.movKey = 0;
        if (app.worpWalk == 0)
            return false;
        EndWalkThroughDoor(app);
        return true;
    }

    /// <summary>
    /// Movers with a reaction of their own return from the switch and aren't counted as blocked.
    /// The rest go on: the leader may jump down, and others who were struck come to rest.
    /// </summary>
    void MeetWall(GameLib app, int num, int vec, int x, int y)
    {
        switch (app.gchr_move_type[num])
        {
            case MoveKind.WalksBack:
                WalkBack(app, num, x, y);
                return;
            case MoveKind.Reflected:
                // The mask binds before the exclusive or, which exchanges 0 with 2 and 1 with 3:
                // the mover turns round and goes back with its next step.
                app.gchr_move_muki[num] = (sbyte)(app.gchr_move_muki[num] & 3 ^ 2);
                return;
            case MoveKind.Vanishes:
                app.gchr_flg[num] |= ChrFlg.Hidden;
                app.map_rewrite_flg = 1;
                return;
            case MoveKind.Stops:
                app.gchr_atr_type[num] = 2;
                StopMover(app, num);
                return;
        }
        var isThroughDoor = EndBlockedStep(app, num);
        if (num == app.plyIdx)
        {
            // A walk that has just ended at a door, or a jump already under way, mustn't start
            // another jump.
            if (!isThroughDoor && (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Jumps) == 0)
                TryJumpDown(app, vec, x, y);
        }
        else
            LandStruck(app, num, true);
    }

    /// <summary>
    /// Leaves both door values at 1 and reports the step as ended, for a walk through a door that
    /// was stopped on its way.
    /// </summary>
    static void EndWalkThroughDoor(GameLib app)
    {
        app.worpWalk = app.worpWalkOld = 1;
        app.player_walk_end_flg |= Walk.StepEnded;
    }

    /// <summary>
    /// With gchr_hp at 0, gctrl_gchr_move_sub later sends a meeting to StopAtSomebody and no longer
    /// to MeetSomebody.
    /// </summary>
    static void StopMover(GameLib app, int num)
    {
        app.gchr_move_type[num] = 1;
        app.gchr_hp[num] = 0;
        app.gchr_flg[num] &= ~(Walk.Rolls | ChrFlg.FixedFacing);
    }

    /// <summary>Somebody who was struck comes to rest.</summary>
    static void LandStruck(GameLib app, int num, bool atWall)
    {
        if ((app.gchr_flg[num] & Walk.Struck) == 0)
            return;
        // Has to be asked before the flags are cleared below. Those struck far and bosses get no
        // waiting time.
        if ((app.gchr_flg[num] & Walk.StruckFar) == 0 && app.gchr_move_type[num] != MoveKind.Boss)
            app.gchr_out_cnt[num] = 16;
        app.gchr_flg[num] &= ~(Walk.StruckFar | Walk.Struck | Walk.StruckOut | ChrFlg.Idle);
        if (atWall)
            app.gchr_dam_acm[num] = 0;
        app.mst_mov_typ[num] = 0;
    }

    /// <summary>
    /// Goes back cell by cell from the blocked target to the last free one, but not beyond the
    /// place where the mover was made. It then stands there at once, without frames between.
    /// </summary>
    void WalkBack(GameLib app, int num, int x, int y)
    {
        int back = app.gchr_move_muki[num] & 3 ^ 2;
        // hit_chk2 sets hitX and hitY, so it has to be called first in the condition. 255 is its
        // answer for outside the map.
        while (hit_chk2(app, x, y, back, GameLib.CellSize) is var next && next != 255 && next < app.atrWlk[2] && IsOnMap(app, app.hitX / GameLib.CellSize, app.hitY / GameLib.CellSize)
            && (x, y) != (app.gchr_make_x[num], app.gchr_make_y[num]))
            (x, y) = (app.hitX, app.hitY);
        // Place and goal are set together, so no movement remains.
        app.gchr_x[num] = app.gchr_object_x[num] = (short)x;
        app.gchr_y[num] = app.gchr_object_y[num] = (short)y;
        app.genCnt = gctrl_chr_idx_search_sub(app, num, x, y, 1, 0);
    }

    /// <summary>Whoever goes on against a ledge below him jumps down.</summary>
    void TryJumpDown(GameLib app, int vec, int x, int y)
    {
        // The first two calls just count to 2; the third resets the count and tries, so a short
        // touch of a ledge doesn't start a jump.
        if (app.ply_jmp_cnt <= 1)
        {
            app.ply_jmp_cnt++;
            return;
        }
        app.ply_jmp_cnt = 0;
        int leader = app.plyIdx;
        if (vec != Direction.Down || app.gchr_muki[leader] != Direction.Down || ply_jump_chk(app, x, y, Direction.Down) <= 0)
            return;
        KeepGoalOfJump(app);
        app.scr_hensu[Hensu.PlayerStatus] |= PlayerStatus.Jumps;
        app.gchr_flg[leader] |= ChrFlg.Idle;
        // Whoever is held by the leader is turned the same way before the jump begins.
        if ((app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Holds) != 0 && app.ply_act_num >= 0)
            app.gchr_move_muki[app.ply_act_num] = app.gchr_muki[app.ply_act_num] = app.gchr_muki[leader];
        ply_status_init(app);
        ply_act_init(app, leader, 10);
    }

    void MeetSomebody(GameLib app, int num, int vec, int x, int y, int speed, int unit)
    {
        // Counted for everybody; what follows concerns the leader alone.
        CountBlockedStep(app, num);
        if (num != app.plyIdx)
            return;
        app.movKey = 0;
        app.worpWalk = app.worpWalkOld = 0;
        // x and y are the place where the step began, so the search looks ahead from there and not
        // from the blocked target.
        var other = talk_chk(app, num, x, y, vec, 1);
        if (other < 0 || other >= GameLib.MapCharacters || (app.gchr_flg[num] & (ChrFlg.FixedFacing | ChrFlg.Idle)) != 0)
            return;
        if (app.gchr_char_type[other] == ChrKind.Walker && app.gchr_hp[other] > 0)
            AskToStepAside(app, num, vec, other);
        else if (app.gchr_char_type[other] == ChrKind.Pushable && app.gchr_muki[other] != 0 && num == 0 && vec < 4 && app.ply_efe_num < 0
            && (!HasTapTarget(app) || (isPushMeant && app.ply_next_talk_id == other)) // a click beyond it leads round it
            && (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.IsBusy) == 0)
            Push(app, num, vec, other, Math.Min(speed, unit));
    }

    /// <summary>
    /// Makes a walker in the way go aside. It needs character 0 as the one who asks; a walker who
    /// hasn't been blocked himself, who waits or who is a boss stays.
    /// </summary>
    void AskToStepAside(GameLib app, int num, int vec, int other)
    {
        if (num != 0 || ((app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.IsBusy) == 0 && char_atr_chk(app, 0, vec, other))
            || app.gchr_stp_cnt[other] == 0 || app.gchr_out_cnt[other] != 0 || app.gchr_move_type[other] == MoveKind.Boss)
            return;
        // A random quarter turn: with facing 0 the result is 3 or 1, so he goes to one side and
        // not ahead or back.
        app.gchr_muki[other] = (sbyte)((app.gchr_muki[num] - 1 - 2 * (srnd(app) & 1)) & 3);
        app.gchr_flg[other] |= ChrFlg.Carried;
        app.gchr_stp_cnt[other] = 0;
    }

    /// <summary>Things that roll stop at somebody, whose event they may begin.</summary>
    void StopAtSomebody(GameLib app, int num, int x, int y)
    {
        LandStruck(app, num, false);
        if (app.gchr_move_type[num] is < MoveKind.WalksBack or > MoveKind.Stops)
            return;
        // genCnt keeps the answer for later code, even when nobody was found.
        var met = app.genCnt = gctrl_chr_idx_search_sub(app, num, x, y, 1, 0);
        if (met is < 0 or >= GameLib.MapCharacters)
            return;
        if (app.gchr_char_type[met] == ChrKind.Pushable)
            StopMover(app, num);
        else if (app.gchr_hp[met] > 0)
        {
            // The partner is stored before the event is checked, so an event that begins now finds
            // the one who was met.
            app.scr_hensu[Hensu.EventPartner] = (short)met;
            Scr_event_go_chk_sub(app, num, 0);
            if (num == app.eve_chr_num)
                m_IsMoveStop = true;
        }
        if (app.gchr_move_type[num] == MoveKind.Stops)
            StopMover(app, num);
    }

    // The way to the target, frame by frame

    public int gctrl_gchr_move_add(GameLib app, int num, int mode, int eve) => gctrl_gchr_move_add_sub(app, num, mode, eve);

    /// <summary>255 on the way, 2 arrived or blocked, 0 stopped by an event.</summary>
    /// <param name="mode">2: a slide round a corner; its end is on the grid.</param>
    /// <param name="eve">-1 for a walk; anything else goes straight there and starts nothing.</param>
    public int gctrl_gchr_move_add_sub(GameLib app, int num, int mode, int eve)
    {
        const int Apart = 3;
        var isLeader = num == app.plyIdx;
        // The stored speed is just the start. A walking leader records it for the partner, who
        // takes it over when neither a script nor a moving character forbids it; a changed speed
        // outweighs both.
        int speed = app.gchr_spd[num];
        if (eve == -1)
        {
            if (isLeader)
            {
                player_old_mov = 2;
                app.old_speed = speed;
            }
            else if (num == app.ply_sub_num && Scr_lock_chk(app) == 0 && app.move_chr_cnt == 0 && (app.scr_hensu[Hensu.PlayerStatus] & Apart) == 0)
                speed = app.old_speed == -1 ? StepUnit / 2 : app.old_speed;
            if (num <= 1 && app.ply_spd_chg[num] != 0)
                speed = app.ply_spd_chg[num];
        }
        // A pushed thing waits out its count before it moves, and reports that it is still on the
        // way.
        if (num == app.pshChr && app.gchr_think_cnt[num] != 0)
        {
            app.gchr_think_cnt[num]--;
            return Walk.OnTheWay;
        }
        if (eve != -1 || !isLeader)
            return Approach(app, num, speed, eve);
        var answer = WalkOn(app, num, speed, mode);
        RememberPace(app, num, speed);
        return answer;
    }

    int Approach(GameLib app, int num, int speed, int eve)
    {
        // The clamp keeps each axis from going beyond the goal: at 10 with goal 13 and speed 5 it
        // stops at 13. The shorter axis is finished first.
        app.gchr_x[num] += (short)Math.Clamp(app.gchr_object_x[num] - app.gchr_x[num], -speed, speed);
        app.gchr_y[num] += (short)Math.Clamp(app.gchr_object_y[num] - app.gchr_y[num], -speed, speed);
        var isThere = StandsStill(app, num);
        // A partner who is still behind clears the speed; unless the leader sets it again, his
        // next frame goes at half a step unit.
        if (!isThere && num == app.ply_sub_num)
            app.old_speed = -1;
        // Fractions are kept equal to the pixels, so that WalkOn later starts without an old
        // remainder.
        if (num <= 1)
            (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] * Walk.Unit, app.gchr_y[num] * Walk.Unit);
        // A rolling thing that has arrived off the map is stopped there.
        if (eve == -1 && isThere && app.gchr_char_type[num] == ChrKind.Pushable && (app.gchr_flg[num] & Walk.Rolls) != 0
            && hit_chk2(app, app.gchr_x[num], app.gchr_y[num], 0, 0) == 255)
            StopMover(app, num);
        return isThere ? Walk.Arrived : Walk.OnTheWay;
    }

    /// <summary>A partner who walks in step repeats it.</summary>
    static void RememberPace(GameLib app, int num, int speed)
    {
        if (AreInStep(app))
            (app.chr_ind_spd, app.chr_ind_muki) = (speed, app.ply_fmov_muki[num]);
    }

    /// <summary>The leader's own way: in fractions of pixels, and on without a stop while a direction is held.</summary>
    int WalkOn(GameLib app, int num, int speed, int mode)
    {
        int goalX = app.gchr_object_x[num], goalY = app.gchr_object_y[num];
        // A speed set in fractions outweighs the one in whole pixels.
        var length = app.ply_fmov_spd[num] != 0 ? app.ply_fmov_spd[num] : speed * Walk.Unit;
        // On a slant each axis goes three quarters of the length, so the walk isn't much faster
        // than a straight one. Speed 4 gives 3 pixels per axis, and the minimum is three quarters
        // of a pixel.
        if (goalX != app.gchr_x[num] && goalY != app.gchr_y[num] && app.ply_efe_cnt < 0)
            length = Math.Max(length / 4 * 3, Walk.LeastDiagonal);
        var landsExactly = WalksByRoute(app) && (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1);
        app.gchr_x[num] = StepFraction(ref app.ply_fmov_x[num], app.gchr_x[num], goalX);
        app.gchr_y[num] = StepFraction(ref app.ply_fmov_y[num], app.gchr_y[num], goalY);
        // The pixels have arrived, but the fractions may be beyond the goal; ArriveLeader uses
        // that remainder to go on.
        if (StandsStill(app, num))
        {
            // Dropping the remainder makes a slide end on its target, because GoOn is called just
            // when one is left.
            if (mode == 2)
                (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] * Walk.Unit, app.gchr_y[num] * Walk.Unit);
            return ArriveLeader(app, num, speed, mode);
        }
        shared_data.sys_window_flg |= SysWindow.Field;
        if (app.atrWlk[PartClass.Slippery] > 0)
            LookAtCounter(app, num);
        else if (landsExactly)
            LookAhead(app, num);
        return Walk.OnTheWay;

        short StepFraction(ref int exact, int pixel, int goal)
        {
            // The fraction isn't touched on an axis that has arrived, so its remainder survives
            // until both are there.
            if (pixel == goal)
                return (short)pixel;
            // On a route the last frame is cut to the goal, so no remainder is left to carry the
            // walk beyond it.
            if (landsExactly && Math.Abs(goal * Walk.Unit - exact) <= length)
                exact = goal * Walk.Unit;
            else
                exact += goal > pixel ? length : -length;
            var next = Pixel(exact, isBack: goal < pixel);
            // The pixel stops at the goal while the fraction goes on: from 14.5 with length 3 and
            // goal 16, the pixel is 16 and the fraction 17.5.
            return (short)(goal > pixel ? Math.Min(next, goal) : Math.Max(next, goal));
        }
    }

    /// <summary>Ways back are rounded as ways ahead: across and down change in the same frames, and a slanting walk doesn't tremble.</summary>
    static int Pixel(int exact, bool isBack) => (isBack ? exact + Walk.Unit - 1 : exact) >> 16;

    /// <summary>Floors on which one slips end before a counter.</summary>
    void LookAtCounter(GameLib app, int num)
    {
        // A counter ahead sets not_srip_cnt to 0. Hits up to the limit of water don't count, nor
        // do those beyond the slippery class.
        var ahead = talk_chk(app, num, app.gchr_x[num], app.gchr_y[num], app.ply_fmov_muki[num], 3);
        if (ahead > app.atrWlk[PartClass.Water] && ahead <= app.atrWlk[PartClass.Slippery])
            app.not_srip_cnt = 0;
    }

    /// <summary>On the way to a tapped place, whoever stands there may have an event that begins at a touch.</summary>
    void LookAhead(GameLib app, int num)
    {
        var ahead = talk_chk(app, num, app.gchr_x[num], app.gchr_y[num], app.ply_fmov_muki[num], 0);
        // Nothing ahead, or the one character that is passed over until somebody else comes into
        // view.
        if (ahead < 0 || ahead == m_NanameMoveNoCheckChar)
            return;
        m_NanameMoveNoCheckChar = -1;
        if (!Scr_event_go_chk_sub(app, ahead, 1))
            return;
        // The event isn't begun here. Its character and parameters are kept, since the walk is
        // still between two cells.
        m_MoveHitEve = ahead;
        SetMoveHitEvePar(app);
    }

    int ArriveLeader(GameLib app, int num, int speed, int mode)
    {
        // Set first, because GoOn takes it back if the walk continues.
        app.player_walk_end_flg |= Walk.StepEnded;
        if (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
            app.dmg_yuka_chk = 1;
        if (speed >= 2 * StepUnit)
            Update_Counter(app, Hensu.Steps, 2);
        var answer = Walk.Arrived;
        // A difference means that the last frame went beyond the goal. Without one the walk ends
        // here, and the next step is asked for anew.
        if (app.ply_fmov_x[num] != app.gchr_object_x[num] * Walk.Unit || app.ply_fmov_y[num] != app.gchr_object_y[num] * Walk.Unit)
            answer = GoOn(app, num);
        if (answer == Walk.OnTheWay)
            return answer;
        (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] * Walk.Unit, app.gchr_y[num] * Walk.Unit);
        if (mode == 1 && app.atrWlk[PartClass.Slippery] > 0)
            LookAtCounter(app, num);
        return answer;
    }

    /// <summary>
    /// Gives the direction wanted now, or -1 for none or for somebody who is carried. Without a
    /// direction key the tapped place leads; otherwise the tapped goal is dropped.
    /// </summary>
    int HeldDirection(GameLib app, int num)
    {
        if ((app.gchr_flg[num] & ChrFlg.Carried) != 0)
            return -1;
        if (IsLedByTaps(app) && (app.joy & Keys.Directions) == 0)
            return ply_next_pos_key_get(app) is not 0 and var towards ? key_vect_get(app, towards) : -1;
        ply_next_pos_init(app);
        return key_vect_get(app, app.joy);
    }

    /// <summary>The last frame went beyond the target: with the same direction held, the walk goes on from there.</summary>
    int GoOn(GameLib app, int num)
    {
        const int AnyFloor = 99;
        int vec = app.ply_fmov_muki[num], unit = StepUnit;
        // Another direction, or none, ends the step; a new one has to go through the whole test of
        // gctrl_gchr_move.
        if (HeldDirection(app, num) != vec)
            return Walk.Arrived;
        // Only the way ahead goes on; a slide round a corner that went too far to the side ends where it should.
        if (Horizontal(vec) == 0)
            app.ply_fmov_x[num] = app.gchr_x[num] << 16;
        if (Vertical(vec) == 0)
            app.ply_fmov_y[num] = app.gchr_y[num] << 16;
        int nowX = Pixel(app.ply_fmov_x[num], Horizontal(vec) < 0), nowY = Pixel(app.ply_fmov_y[num], Vertical(vec) < 0);
        // The next line of the grid ahead: with unit 8, going right from 17 gives 24 and going
        // left from 15 gives 8. From exactly 16 to the right it is 24, so the goal is a real step
        // away.
        int x = Horizontal(vec) > 0 ? Down(nowX, unit) + unit : Horizontal(vec) < 0 ? Up(nowX, unit) - unit : nowX;
        int y = Vertical(vec) > 0 ? Down(nowY, unit) + unit : Vertical(vec) < 0 ? Up(nowY, unit) - unit : nowY;
        var ahead = talk_chk(app, num, x, y, vec, 0);
        if (ahead >= 0 && ahead < GameLib.MapCharacters)
        {
            // Stopped leaves the rest to the event, while Arrived just ends the step.
            if (app.gchr_move_type[ahead] == MoveKind.TouchEvent)
                return Walk.Stopped;
            if (Scr_event_go_chk_sub(app, ahead, 1))
            {
                app.scr_hensu[Hensu.EventPartner] = (short)num;
                return Walk.Stopped;
            }
        }
        else
            (app.makParCnt, app.bk_talk_id) = (0, -1);
        // Judged where the leader stands now, since the new place isn't stored yet.
        if (map_fal_chk(app, num))
            return Walk.Stopped;
        // Any floor number from 0 up to the limit of water ahead stops the walk.
        if (app.atrWlk[PartClass.Water] > 0 && talk_chk_sub(app, num, x, y, vec, AnyFloor, -1, -1) is >= 0 and var floor && floor <= app.atrWlk[PartClass.Water])
            return Walk.Stopped;
        var hit = mov_hit_chk(app, num, x, y, vec, 0);
        // Slanting steps need a free near point as well, or they would cut across a corner.
        if (!IsBlocked(app, hit) && vec > 3)
        {
            var probe = SlideTable[vec][0];
            hit = mov_hit_chk(app, num, (app.gchr_x[num] + probe[0]) / unit * unit, (app.gchr_y[num] + probe[1]) / unit * unit, vec, 0);
        }
        // Place and goal are still the old ones here, so a blocked way leaves him standing on the
        // grid.
        if (IsBlocked(app, hit))
            return Walk.Arrived;
        (app.gchr_x[num], app.gchr_y[num]) = ((short)nowX, (short)nowY);
        (app.gchr_object_x[num], app.gchr_object_y[num]) = ((short)x, (short)y);
        chr_height_set(app, num);
        // Takes back what ArriveLeader has just set: for the rest of the program the walk hasn't
        // ended.
        app.player_walk_end_flg &= ~Walk.StepEnded;
        shared_data.sys_window_flg |= SysWindow.Field;
        if (app.atrWlk[PartClass.Slippery] > 0)
            LookAtCounter(app, num);
        // This step doesn't pass through gctrl_gchr_move again, so it is counted here.
        HosuuCountAdd(app);
        return Walk.OnTheWay;
    }
}
