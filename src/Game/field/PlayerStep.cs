using RoREZ;

file static class Commands
{
    /// <summary>Keys of the additional words: both ways of one command come through them.</summary>
    public const long Separate = 0x1000000, Leader1 = 0x400000, Leader0 = 0x800000, OtherLeader = 0x2000000, AnyLeader = 0x3C00000;

    public const long Talk = 0x4000000, Look = 0x8000000, SystemWindow = 0x400000000000, EndsZoom = 0x38300;
}

/// <summary>
/// The player's step on the field: a long row of gates. Each of them can have the step for itself; only what is left over
/// walks. The order is the behaviour: a gate in another place silently takes talks, doors or battles away.
/// </summary>
public partial class gameSystem
{
    /// <summary>Frames in which a direction was held and nothing moved; a sound that an action has asked for.</summary>
    public int cntPlayMoveStop, m_PlyActSeReqPool = -1;

    public void ship_btn_ctrl_init(GameLib app) => app.ship_btn_ctrl_typ = 0;

    static bool IsOnMovingGround(GameLib app) => (app.gchr_flg[app.plyIdx] & (ChrFlg.Carried | ChrFlg.OnIce)) != 0;

    static bool IsMenuOpen(GameLib app) => app.menu_open_flg || app.gmenu_open_flg;

    /// <summary>One step of the player; 10 when the leader has changed.</summary>
    public int gctrl_player_main(GameLib app)
    {
        if (app.event_after_chk_time >= 1)
        {
            if (app.scr_msg_idx == -1 && app.scr_msg_wait == 0 && WalksByRoute(app))
                AlignToRoute(app);
            app.event_after_chk_time--;
        }
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        var answer = gctrl_player_main_sub(app);
        app.IsGchrPlyMove = x != app.gchr_x[leader] || y != app.gchr_y[leader];
        app.ply_move_wait = app.IsGchrPlyMove ? 3 : Math.Max(app.ply_move_wait - 1, 0);
        return answer;
    }

    void AlignToRoute(GameLib app)
    {
        int leader = app.plyIdx, cell = Math.Max(get_ROUTE_CEL_SIZE(app), 1);
        if (app.gchr_x[leader] == app.gchr_object_x[leader] && app.gchr_x[leader] % cell != 0)
        {
            app.gchr_object_x[leader] = (short)(app.gchr_object_x[leader] / cell * cell);
            app.next_dir_unlock = true;
        }
        if (app.gchr_y[leader] == app.gchr_object_y[leader] && app.gchr_y[leader] % cell != 0)
        {
            app.gchr_object_y[leader] = (short)(app.gchr_object_y[leader] / cell * cell);
            app.next_dir_unlock = true;
        }
    }

    public int gctrl_player_main_sub(GameLib app)
    {
        if (TakesPrologue(app) || FliesUpOrDown(app) || PartyTakesLeave(app) || TopChrChgCtrl(app))
            return 0;
        ReadButtons(app);
        NoteClickOnTheWay(app);
        var (answer, slides) = (0, false);
        var isHeld = UpdateRailMove(app, app.top_chg_flg == 0 && app.top_chg_wait == 0) && !m_IsIdlingRailMove;
        if (!isHeld && !IsThinking(app))
        {
            if (BeginsOpening(app))
                return 0;
            var arrival = Arrive(app);
            if (arrival == SteppedOn.Ends)
                return 0;
            var walks = arrival == SteppedOn.Free && MayAct(app) && TalkOrCommand(app, ref answer);
            if (walks)
                slides = WalkLeader(app);
            AfterWalk(app);
        }
        Close(app, slides);
        return answer;
    }

    // What comes before everything

    bool TakesPrologue(GameLib app)
    {
        const long HeldButton = 0x100;
        const int InStep = PlayerStatus.IsApart | PlayerStatus.InStep;
        if ((app.joy & Keys.Directions) == 0 && IsButtonDownSoftKey(1))
        {
            app.joy |= HeldButton;
            app.joyTrg |= HeldButton;
        }
        UpdateMoveKeyWorpOut(app);
        HoldOffKeysAfterFall(app);
        if (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
        {
            app.auto_ev_flg = false;
            if (PopUpMessageSet(app) || sub_quest_event_set(app))
                return true;
        }
        app.ply_next_pos_set_wait = (short)Math.Max(Math.Min(app.ply_next_pos_set_wait, (short)8) - 1, 0);
        app.dmg_yuka_chk = 0;
        app.now_mov_flg = Math.Max(app.now_mov_flg - 1, 0);
        app.first_suberi_flg = (sbyte)Math.Max(app.first_suberi_flg - 1, 0);
        app.chr_ind_spd = 0;
        app.move_masu_flg = (app.scr_hensu[Hensu.PlayerStatus] & InStep) == InStep ? 2 : 0;
        app.map_rewrite_flg = 1;
        app.last_sepa_cnt = (short)Math.Max(app.last_sepa_cnt - 1, 0);
        app.ply_next_pos_wait = (short)Math.Max(app.ply_next_pos_wait - 1, 0);
        app.plyIdx = (sbyte)app.scr_hensu[Hensu.ViewedCharacter];
        LookWithLeader(app);
        if (move_play_chk(app, app.plyIdx) || (app.move_aft_eve != -1 && app.move_chr_cnt == 1 && MsgWait.IsForMoves(app.scr_msg_wait)))
            return true;
        app.scr_flg[Flg.HideView] = 0;
        if (app.ply_atr_now_eve_set_flg)
            StandOnEvent(app);
        return false;
    }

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

    // Ships and airships that rise, land and slide to their place

    bool FliesUpOrDown(GameLib app)
    {
        if (app.air_ship_addy == 0 && app.air_ship_obj_x == 0 && app.air_ship_obj_y == 0)
            return false;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        int leader = app.plyIdx, unit = StepUnit;
        if (SlideTo(ref app.air_ship_obj_x, app.gchr_x, app.gchr_object_x, app.ply_fmov_x, Direction.Left, Direction.Right)
            | SlideTo(ref app.air_ship_obj_y, app.gchr_y, app.gchr_object_y, app.ply_fmov_y, Direction.Up, Direction.Down))
            return true;
        app.air_ship_ofy = (short)Math.Clamp(app.air_ship_ofy + app.air_ship_addy, 0, Flight.Highest);
        if (app.air_ship_ofy == Flight.Highest)
            app.air_ship_addy = 0;
        else if (app.air_ship_ofy == 0)
            Land(app, leader);
        return true;

        bool SlideTo(ref short goal, short[] place, short[] target, int[] exact, int back, int ahead)
        {
            if (goal == 0)
                return false;
            var distance = goal - place[leader];
            if (distance != 0)
                app.gchr_muki[leader] = (sbyte)(distance > 0 ? ahead : back);
            target[leader] = place[leader] += (short)Math.Clamp(distance, -unit, unit);
            exact[leader] = place[leader] << 16;
            if (place[leader] == goal)
                goal = 0;
            return goal != 0;
        }
    }

    void Land(GameLib app, int leader)
    {
        const int Ship = 1, Airship = 2;
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        var isShip = flags[Flg.Vehicle] == Vehicle.Ship;
        if (!isShip && !airship_oriru_chk(app, 0))
        {
            app.air_ship_addy = Flight.Climbs;
            return;
        }
        app.air_ship_addy = 0;
        var (place, vehicle) = isShip ? (Hensu.ShipX, Ship) : (Hensu.AirshipX, Airship);
        AskForEvent(app, isShip ? EventKind.LeaveShip : EventKind.LeaveAirship);
        app.gchr_x[vehicle] = app.gchr_object_x[vehicle] = variables[place] = app.gchr_x[leader];
        app.gchr_y[vehicle] = app.gchr_object_y[vehicle] = variables[place + 1] = app.gchr_y[leader];
        world_ride_pos_set(app, vehicle - 1, 0, variables[place]);
        world_ride_pos_set(app, vehicle - 1, 1, variables[place + 1]);
        if (!isShip)
        {
            var ride = flags[Flg.Vehicle];
            flags[Flg.Vehicle] = Vehicle.OnFoot;
            map_bgm_req_set(app);
            flags[Flg.Vehicle] = ride;
            CelMoveCntSet(app, false);
        }
        encounter_init(app);
    }

    static void AskForEvent(GameLib app, int kind)
        => (app.scr_hensu[Hensu.EventKind], app.scr_hensu[Hensu.EventState]) = ((short)kind, 1);

    bool PartyTakesLeave(GameLib app)
    {
        if (app.mov_yuka_wait == 0)
            return false;
        fairy_end_ctrl(app);
        if (app.fairy_end_flg == 0)
            app.scr_flg[Flg.FairyMayLeave] = app.mov_yuka_wait = 0;
        return true;
    }

    void ReadButtons(GameLib app)
    {
        if (!IsOnMovingGround(app))
        {
            app.sftKeyChg = IsFieldMenuLock(app) ? 0 : 1;
            app.sftKeyChg2 = 4;
        }
        if (((app.joy | app.joyTrg) & ~Keys.Directions) != 0 && GSYS.route_ctrl_init(3) != 0)
        {
            app.next_key_trg = app.joyTrg;
            ply_next_pos_init(app);
            clickedWay = null;
        }
        var isOpen = (app.menu_open_flg && app.menu_open_anime == 0) || (app.gmenu_open_flg && app.gmenu_open_anime == 0);
        if (app.sys_save[SysByte.KeyCursor] != 0 && isOpen && app.fieldDialogFlg == 0 && !Bridge.Instance.IsActive)
        {
            if (!areButtonsLeftByMouse || !app.menu_open_flg)
                hard_key_ctrl(app, 1);
            else if ((app.joyCnt & Keys.Directions) != 0)
                SetFieldButtonMenu(app, false);
        }
    }

    /// <summary>The leader moves by himself, or cannot.</summary>
    bool IsThinking(GameLib app)
    {
        var leader = app.plyIdx;
        if (gctrl_gchr_think(app, leader, 0) == 0 && app.gchr_hp[leader] >= 1)
            return false;
        if (app.player_walk_end_flg != 0 && (app.joyTrg & Keys.Confirm) != 0)
            app.magTrg = 1;
        if (app.chr_ind_spd != 0)
            gctrl_gchr_move(app, app.ply_sub_num, app.chr_ind_muki, app.chr_ind_spd, 0, app.chr_ind_spd, 1);
        if (app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            ship_btn_ctrl(app, VehicleAhead(app));
        return true;
    }

    /// <summary>Makes the step ready. True when the map's opening message has it.</summary>
    bool BeginsOpening(GameLib app)
    {
        var (leader, variables) = (app.plyIdx, app.scr_hensu);
        if (app.next_key_trg != -1)
            app.joy = app.joyTrg = app.next_key_trg;
        app.next_key_trg = -1;
        if (variables[Hensu.Map] <= 0)
            (variables[Hensu.WorldX], variables[Hensu.WorldY]) = (app.gchr_x[leader], app.gchr_y[leader]);
        if (app.ply_efe_cnt < 0)
            app.gchr_flg[leader] &= ~(ChrFlg.Idle | ChrFlg.FixedFacing);
        app.scr_flg[Flg.LeaderBit] = (sbyte)(leader + 1);
        app.ply_fal_flg = 0;
        if (app.iniMesFlg != 0)
        {
            variables[Hensu.EventKind] = (short)(app.iniMesFlg == 1 ? EventKind.Message : EventKind.MapMessage);
            if (app.iniMesFlg != 1)
                eve_msg_go_chk(app);
            variables[Hensu.EventState] = 1;
            app.iniMesFlg = 0;
            return true;
        }
        if (app.flo_idx_max >= 1 && ply_status_chk(app, 2) && mov_flo_dis_chk(app, leader, 0, 0) >= 1)
            app.sftKeyChg2 = 0;
        if (map_fal_chk(app, leader))
        {
            app.ply_fal_flg = 2;
            if (!IsPartnerApart(app))
                variables[Hensu.PlayerStatus] |= PlayerStatus.Fell;
        }
        return false;
    }

    // Whatever the leader steps on

    enum SteppedOn { Free, Quiet, Begun, Ends }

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
        if (FindSteppedOn(app) is var who && IsNewOnEvent(app, ref who) && !HasCrunched(app, who))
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

    /// <summary>Gravel and gratings make their noise once for whoever walks over them, and again only after he has left them.</summary>
    bool HasCrunched(GameLib app, int who)
    {
        if (app.gchr_spc_type[who] != AnswerKind.SteppedOnByMistake || who == crunched)
            return who == crunched;
        crunched = who;
        return false;
    }

    void ForgetWhatCrunched(GameLib app)
    {
        if (crunched >= 0 && WayTo(app, crunched) is var (x, y) && Math.Max(Math.Abs(x), Math.Abs(y)) >= GameLib.CellSize)
            crunched = -1;
    }

    /// <summary>Over a hole: first he lets go of what he carries, then he falls.</summary>
    bool FallsIn(GameLib app)
    {
        var (leader, status) = (app.plyIdx, app.scr_hensu[Hensu.PlayerStatus]);
        if ((status & PlayerStatus.Holds) != 0 && (status & 1) == 0 || (status & PlayerStatus.Lifts) != 0)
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
        const int OnlyInTheAir = 11;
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
        var isHigh = app.gchr_char_type[who] == OnlyInTheAir;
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

    bool MayAct(GameLib app) => (app.scr_hensu[Hensu.PlayerStatus] & (PlayerStatus.Jumps | 0x20)) == 0 && app.map_effect_mode == 0;

    // Talks and commands. Each answers whether the leader walks in this step

    bool TalkOrCommand(GameLib app, ref int answer)
    {
        var leader = app.plyIdx;
        int x = app.gchr_x[leader], y = app.gchr_y[leader];
        if (app.gchr_talk_id != -1)
        {
            app.gchr_talk_flg[app.gchr_talk_id] = -1;
            app.gchr_talk_id = -1;
        }
        // What lies right ahead comes before who stands beside: a box next to somebody can be opened.
        var who = talk_chk(app, leader, x, y, app.gchr_move_muki[leader], 1);
        if (who == -1 && app.ply_srp_cnt == 0)
            who = talk_chk(app, leader, x, y, app.gchr_muki[leader], 1);
        if (who == -1)
            who = gchr_rinsetu_idx;
        ship_btn_ctrl(app, who != -1 ? who : VehicleAhead(app));
        if (app.gchr_think_cnt[leader] != 0 && !(tnk_act_chk(app, leader) && app.pshChr == -1))
            return false;
        if (app.move_lop_chr >= 0 && MsgWait.IsForMoves(app.scr_msg_wait))
        {
            if ((app.joyTrg & Keys.Confirm) != 0 && chr_touch_chk(app, leader, x, y) == app.move_lop_chr)
                move_lop_end_set(app, app.move_lop_chr);
            return false;
        }
        if (app.scr_msg_wait != 0 || app.play_lock_cnt != 0 || app.ply_efe_cnt >= 0)
        {
            if (!IsOnMovingGround(app) && app.play_lock_cnt == 0 && app.movKey == 0)
                app.q_save_flg = false;
            return true;
        }
        return Command(app, who, ref answer);
    }

    bool Command(GameLib app, int who, ref int answer)
    {
        const int MenuKeys = 0x100;
        var leader = app.plyIdx;
        if (!Bridge.Instance.IsActive)
            NotePause(app);
        shared_data.sys_window_flg |= SysWindow.Field;
        if (app.movKey == 0 && app.worpWalk == 0 && (app.joy & Keys.Directions) == 0)
            shared_data.menuKeyChk = MenuKeys;
        if (IsMapZoomed(app) && (app.joyTrg & Commands.EndsZoom) != 0)
        {
            EndZoom(app);
            app.joyTrg &= ~Commands.EndsZoom;
        }
        if (FieldMenuCtrl(app) != 0)
            return false;
        if (app.movKey != 0)
        {
            if ((app.gchr_flg[leader] & ChrFlg.Carried) != 0)
                return false;
            app.q_save_flg = false;
            return true;
        }
        if (SeparateOrJoin(app) || OpenSystemWindow(app) || ChangeLeader(app, ref answer))
            return false;

        int cell = Math.Max(get_ROUTE_CEL_SIZE(app), 1);
        var met = MetOnTheWay(app);
        if (met != -1)
            who = met;
        else if (IsBesideTapped(app))
            who = app.ply_next_talk_id;
        var isAtGoal = who != -1 && !IsBelowTapped(app, who) && (who == met || (who == app.ply_next_talk_id && (WalksStraight(app) || !IsAtCorner(app, who))))
            && app.gchr_x[leader] % cell == 0 && app.gchr_y[leader] % cell == 0;
        var isKey = (app.joyTrg & (Commands.Talk | Commands.Look)) != 0 || (app.joy & Keys.Confirm) != 0 || app.magTrg != 0;
        if (!isKey && !isAtGoal)
            return (app.gchr_flg[leader] & ChrFlg.Carried) == 0;
        if (IsMapZoomed(app))
        {
            EndZoom(app);
            if (app.ply_next_pos_x != -1 || app.ply_next_pos_y != -1)
                ply_next_pos_init(app);
            return false;
        }
        if ((app.joyTrg & Commands.Talk) != 0)
            return !LiftOrThrow(app, who);
        var isNew = (app.joyNowTrg & Keys.Confirm) != 0 && !IsMenuOpen(app) && app.ply_move_wait == 0 && !IgnoresConfirm(app);
        if (!isNew && !isAtGoal)
            return true;
        var marked = gchr_rinsetu_idx; // right ahead lies an open box, and somebody beside it has the sign
        return !(LiftOrThrow(app, who) || TalkTo(app, who != -1 ? who : JustAhead(app)) || (marked != -1 && marked != who && TalkTo(app, marked)) || TalkOverCounter(app));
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

    bool IsMapZoomed(GameLib app) => layer_zoom[1] != GetMapCameraZoom(app);

    void EndZoom(GameLib app)
    {
        efe_set(app, Efe.Zoom, 6, 100, 0, 0);
        pinch_flg = 0;
    }

    bool SeparateOrJoin(GameLib app)
    {
        var variables = app.scr_hensu;
        if ((variables[Hensu.PlayerStatus] & 1) != 0 || !IsPair(app) || app.ply_fal_flg != 0 || app.last_sepa_cnt != 0
            || ((app.joyAdd | app.joyAddTrg) & Commands.Separate) == 0)
            return false;
        if (!IsPartnerApart(app))
        {
            ply_act_init(app, app.plyIdx, Act.Separate);
            app.gchr_muki[app.ply_sub_num] = Direction.Down;
        }
        else if (chr_dis_get(app, app.plyIdx, app.ply_sub_num, 0) < GameLib.CellSize)
            variables[Hensu.PlayerStatus] &= ~PlayerStatus.IsApart;
        else
            return true;
        app.last_sepa_cnt = 7;
        snd_req_sub(app, Se.Decide, 1);
        return true;
    }

    /// <summary>Only the first two can go different ways.</summary>
    static bool IsPair(GameLib app) => app.scr_hensu[Hensu.Party] is 0 or 1 && app.scr_hensu[Hensu.Party + 1] is 0 or 1;

    bool OpenSystemWindow(GameLib app)
    {
        if ((app.joyTrg & Commands.SystemWindow) == 0)
            return false;
        snd_req_sub(app, Se.Cursor, 1);
        MapNameReset(app);
        (app.sftKeyChg, app.sftKeyChg2) = (2, 0);
        shared_data._selNum = -1;
        shared_data.sys_window_flg &= ~SysWindow.Field;
        shared_data.syswindow_key_on_wait = 1;
        return true;
    }

    bool ChangeLeader(GameLib app, ref int answer)
    {
        const int HasChanged = 10, Locked = 0x41;
        var key = app.joyAddTrg & Commands.AnyLeader;
        if (app.worpWalk != 0 || app.last_sepa_cnt != 0 || key is not (Commands.Leader0 or Commands.Leader1 or Commands.OtherLeader))
            return false;
        var isOther = key == Commands.OtherLeader || (key == Commands.Leader1 && app.plyIdx == 1) || (key == Commands.Leader0 && app.plyIdx == 0);
        if ((app.scr_hensu[Hensu.PlayerStatus] & Locked) != 0 || !IsPair(app) || app.scr_flg[Flg.LeaderChangeLock] != 0 || !isOther || IsOnMovingGround(app))
            return true;
        app.last_sepa_cnt = 6;
        ply_main_chg(app);
        if (app.continue_flg == 2)
            app.last_sepa_cnt = 20;
        else
            sp_chr_save(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place]);
        app.joy = app.joyTrg = app.joyAdd = app.joyAddTrg = 0;
        snd_req_sub(app, Se.Decide, 1);
        answer = HasChanged;
        return true;
    }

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
        gchr_rinsetu_idx = -1;
        SaveBeforeFirstDeed(app);
        app.scr_hensu[Hensu.EventPartner] = (short)leader;
        if (!Scr_event_go_chk_sub(app, who, 0))
            return false;
        app.auto_ev_flg = false;
        followed = TapTarget.Nothing;
        app.gchr_talk_id = who;
        app.gchr_talk_flg[who] = (sbyte)talk_dir_chk(app, who, leader);
        app.gchr_muki[leader] = app.gchr_move_muki[leader] = Towards(app, who);
        MapNameReset(app);
        return true;
    }

    /// <summary>From the leader to the nearest part of somebody, 0 where they overlap.</summary>
    static (int X, int Y) WayTo(GameLib app, int who)
    {
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        return (Math.Clamp(x, app.gchr_x[who], LastPart(app.gchr_x, app.gchr_atr_size_x)) - x, Math.Clamp(y, app.gchr_y[who], LastPart(app.gchr_y, app.gchr_atr_size_y)) - y);

        int LastPart(short[] place, int[] size) => place[who] + Math.Max(size[who] - GameLib.CellSize, 0);
    }

    /// <summary>The leader stands aslant to whom he has been sent to, and has a step to go.</summary>
    static bool IsAtCorner(GameLib app, int who)
        => HasTapTarget(app) && WayTo(app, who) is var (x, y) && Math.Min(Math.Abs(x), Math.Abs(y)) >= GameLib.CellSize / 2;

    /// <summary>Between the leader and whom he has been sent to is a wall, and a way leads up.</summary>
    bool IsBelowTapped(GameLib app, int who)
        => HasTapTarget(app) && who == app.ply_next_talk_id && GSYS.comesUp
            && LevelAt(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) != LevelAt(app, app.gchr_x[who], app.gchr_y[who]);

    /// <summary>The leader stands right beside whom he has been sent to, whoever else is there.</summary>
    bool IsBesideTapped(GameLib app)
    {
        if (app.ply_next_talk_id is < 2 or >= GameLib.MapCharacters || WalksStraight(app) || !HasTapTarget(app))
            return false;
        var who = app.ply_next_talk_id;
        var (x, y) = WayTo(app, who);
        return AnswersFromBeside(app, who) && gchr_chk_life(app, who) && Math.Abs(x) + Math.Abs(y) == GameLib.CellSize && (x == 0 || y == 0);
    }

    /// <summary>Where the leader looks who speaks to somebody, or to a thing of any size.</summary>
    static sbyte Towards(GameLib app, int who)
    {
        var (x, y) = WayTo(app, who);
        return (sbyte)((x, y) == (0, 0) ? app.gchr_muki[app.plyIdx]
            : Math.Abs(y) >= Math.Abs(x) ? y > 0 ? Direction.Down : Direction.Up : x > 0 ? Direction.Right : Direction.Left);
    }

    // What comes after everything

    void AfterWalk(GameLib app)
    {
        var leader = app.plyIdx;
        app.magTrg = 0;
        if (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && StandsStill(app, leader))
            app.dmg_yuka_chk = 2;
        if ((app.scr_hensu[Hensu.PlayerStatus] & (PlayerStatus.IsApart | PlayerStatus.Holds)) != 0 || app.ply_sub_num >= GameLib.MapCharacters)
            return;
        const int Still = ChrFlg.Idle | ChrFlg.FixedFacing;
        var partner = app.ply_sub_num;
        app.gchr_flg[partner] &= ~Still;
        if ((app.gchr_flg[leader] & ChrFlg.TurnsPartner) != 0)
        {
            app.gchr_flg[partner] |= Still;
            app.gchr_muki[partner] = app.gchr_muki[leader];
        }
        if (app.ply_srp_cnt >= 1)
            app.gchr_flg[partner] |= Still;
    }

    void Close(GameLib app, bool slides)
    {
        const int Half = GameLib.CellSize / 2;
        var leader = app.plyIdx;
        if (!IsOnMovingGround(app) && app.MapWarpFlg == 0)
        {
            var hasMoved = !WalksByRoute(app) || app.sys_save[SysByte.KeyCursor] != 0
                ? app.gchr_x[leader] != app.gchr_old_x[leader] || app.gchr_y[leader] != app.gchr_old_y[leader]
                : app.IsGchrPlyMove && (!IsYobiyoseShoesOn(app) || (app.gchr_x[leader] % Half == 0 && app.gchr_y[leader] % Half == 0));
            if (hasMoved)
                encounter_chk(app);
        }
        if (slides)
            app.ply_srp_cnt = Math.Max(app.ply_srp_cnt - 1, 0);
        DamageYukaCtrl(app);
        StepPair(app);
        fairy_move_chk(app);
    }
}
