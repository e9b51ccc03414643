/// <summary>Whatever the leader steps on: doors, plates, gravel, holes, and events that begin at a touch.</summary>
public partial class gameSystem
{
    enum SteppedOn { Free, Quiet, Begun, Ends }

    /// <summary>Whatever the leader stands on when he arrives does not begin at once.</summary>
    void StandOnEvent(GameLib app)
    {
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        app.ply_atr_now_eve_set_flg = false;
        if (app.worp_chr_idx >= 0 && gctrl_chr_idx_search_sub(app, leader, x, y, 4, 0) == app.worp_chr_idx)
            app.now_hit_worp_idx = (short)app.worp_hit_idx;
        if (gctrl_chr_idx_search_sub(app, leader, x, y, 1, 0) is >= 0 and var who)
            (app.now_hit_chr_num, app.makParCnt) = ((short)who, 0);
    }

    SteppedOn Arrive(GameLib app)
    {
        const int StepEnded = 4;
        var leader = app.plyIdx;
        app.worpWalkOld = app.worpWalk;
        if (app.pshChr != -1 || (app.player_walk_end_flg & StepEnded) == 0)
        {
            LookAgain(app);
            return app.ply_fal_flg == 2 && FallsIn(app) ? SteppedOn.Begun : SteppedOn.Free;
        }
        if (app.worpWalk != 0)
        {
            if (touch_mov_cel_chk(app, leader, 0) && app.worpWalk >= 3)
                app.worpWalk = 2;
            app.worpWalk--;
        }
        app.player_walk_end_flg = 0;
        if (app.gchr_hp[leader] < 1)
            return SteppedOn.Ends;
        var outcome = SteppedOn.Quiet;
        ForgetWhatCrunched(app);
        if (FindSteppedOn(app) is var who && IsNewOnEvent(app, ref who) && !HasCrunched(app, who) && !IsOnlyAtEdgeOfPit(app, who))
            outcome = BeginSteppedOn(app, who);
        if (outcome == SteppedOn.Quiet)
        {
            outcome = SteppedOn.Free;
            if (app.ply_fal_flg == 2)
                outcome = FallsIn(app) ? SteppedOn.Begun : outcome;
            else
            {
                talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader], 3);
                app.gchr_flg[leader] &= ~ChrFlg.LooksAhead;
            }
        }
        if (++app.not_srip_cnt >= 5)
        {
            app.not_srip_cnt = 0;
            spc_key_set(app, 0, 0, 2);
        }
        return outcome;
    }

    /// <summary>What made a noise below the leader, as long as he is on it; -1 for nothing.</summary>
    int crunched = -1;

    /// <summary>Gravel, gratings and shells make their noise once for whoever walks over them, and again only after he has left them.</summary>
    bool HasCrunched(GameLib app, int who)
    {
        if (app.gchr_spc_type[who] is not (AnswerKind.SteppedOnByMistake or AnswerKind.SteppedOnPurpose) || who == crunched)
            return who == crunched;
        crunched = who;
        return false;
    }

    /// <summary>What is told about a pit comes before the fall, and not to who only stands at its edge.</summary>
    bool IsOnlyAtEdgeOfPit(GameLib app, int who)
        => app.ply_fal_flg != 2 && app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && app.gchr_char_type[who] == ChrKind.OnGround && PitBelow(app, who) != null;

    void ForgetWhatCrunched(GameLib app)
    {
        if (crunched >= 0 && WayTo(app, crunched) is var (x, y) && Math.Max(Math.Abs(x), Math.Abs(y)) >= GameLib.CellSize)
            crunched = -1;
    }

    /// <summary>Over a hole: a thing that he carries falls and comes out with him; of a companion he lets go first.</summary>
    bool FallsIn(GameLib app)
    {
        var (leader, status) = (app.plyIdx, app.scr_hensu[Hensu.PlayerStatus]);
        if ((status & PlayerStatus.Holds) != 0 && (status & 1) == 0)
            ply_act_init(app, leader, Act.IsDropped);
        else if (talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader], 3) >= 0)
            ply_act_init(app, leader, Act.Sinks);
        else
            return false;
        return true;
    }

    void LookAgain(GameLib app)
    {
        if (m_NanameMoveNoCheckChar == -1 && (app.bk_talk_id == -1 || app.bk_talk_id != app.worp_chr_idx))
            return;
        int leader = app.plyIdx, who = talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_move_muki[leader], 0);
        if (m_NanameMoveNoCheckChar != who)
            m_NanameMoveNoCheckChar = -1;
        if (app.bk_talk_id != who)
            app.bk_talk_id = -1;
    }

    /// <summary>Who or what the step has met, as far as one meets it on foot or in the air.</summary>
    int FindSteppedOn(GameLib app)
    {
        int leader = app.plyIdx, who = m_MoveHitEve;
        if (who != -1)
        {
            m_MoveHitEve = -1;
            GetMoveHitEvePar(app);
        }
        else
        {
            who = talk_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_move_muki[leader], 0);
            if (m_NanameMoveNoCheckChar != who)
                m_NanameMoveNoCheckChar = -1;
        }
        if (who is < 1 or >= GameLib.MapCharacters)
            return who;
        var isHigh = app.gchr_char_type[who] == ChrKind.InAir;
        if (!IsInAir(app))
            return isHigh || app.gchr_move_type[who] == MoveKind.Switch ? -1 : who;
        if (isHigh)
            return app.gchr_move_type[who] == MoveKind.Switch ? -1 : who;
        if (!isAirShipWorpType(app))
            return -1;
        hitAirShipWorp2Char = true;
        return who;
    }

    /// <summary>False while the leader still stands on the same thing.</summary>
    static bool IsNewOnEvent(GameLib app, ref int who)
    {
        if (who >= 0 && who == app.worp_chr_idx)
        {
            if (app.now_hit_worp_idx == app.worp_hit_idx)
            {
                (app.bk_talk_id, app.makParCnt) = (-1, 0);
                return false;
            }
        }
        else if (who < 0 || who != app.now_hit_chr_num)
            app.now_hit_worp_idx = -1;
        if (who >= 0 && who == app.now_hit_chr_num)
        {
            (app.makParCnt, app.bk_talk_id) = (0, -1);
            return false;
        }
        app.now_hit_chr_num = -1;
        if (who >= 0)
            return true;
        (app.bk_talk_id, app.makParCnt) = (who, 0);
        return false;
    }

    SteppedOn BeginSteppedOn(GameLib app, int who)
    {
        const int RaftPicture = 8;
        var leader = app.plyIdx;
        app.scr_move_flg = 4;
        if (who == app.bk_talk_id || swt_on_off_chr_chk(app, who, app.bk_talk_id))
            return SteppedOn.Quiet;
        app.bk_talk_id = who;
        if (app.gchr_move_type[who] == MoveKind.MovingFloor && app.gchr_image_num[who] != RaftPicture)
        {
            if (app.gchr_spd[who] >= 1)
                app.flo_ply_sub_flg = 2;
        }
        else if (!map_floor_chk(app, leader, app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader], 2))
        {
            app.scr_hensu[Hensu.EventPartner] = (short)leader;
            if (app.gchr_move_type[who] == MoveKind.TouchEvent)
            {
                app.scr_hensu[Hensu.EventCharacter] = (short)who;
                AskForEvent(app, EventKind.Touch);
                return SteppedOn.Begun;
            }
            if (Scr_event_go_chk_sub(app, who, 0))
            {
                app.msg_next_lock = 1;
                MapNameReset(app);
                app.jidou_muki = -1;
                return SteppedOn.Begun;
            }
        }
        app.bk_talk_id = -1;
        return SteppedOn.Free;
    }
}
