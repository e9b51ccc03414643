using RoREZ;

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
        PartOrMeetAgain(app);
        TakeTurns(app);
        if (app.event_after_chk_time >= 1)
        {
            if (app.scr_msg_idx == -1 && app.scr_msg_wait == 0 && WalksByRoute(app))
                AlignToRoute(app);
            app.event_after_chk_time--;
        }
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        var answer = gctrl_player_main_sub(app);
        app.IsGchrPlyMove = x != app.gchr_x[leader] || y != app.gchr_y[leader];
        if (app.IsGchrPlyMove && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
            HasUsedKey(app, FirstWord.Walk);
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
        if (TakesPrologue(app) || FliesUpOrDown(app) || TopChrChgCtrl(app))
            return 0;
        ReadButtons(app);
        NoteClickInOtherView(app);
        NoteClickOnTheWay(app);
        KeepClickInLight(app);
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
        if (IsButtonDownSoftKey(SoftKey.Back))
        {
            if ((app.joy & Keys.Directions) != 0)
                AskForMenu(app); // once the step is done
            else
            {
                app.joy |= Keys.Back;
                app.joyTrg |= Keys.Back;
            }
        }
        UpdateMoveKeyWorpOut(app);
        if (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
        {
            app.auto_ev_flg = false;
            if (PopUpMessageSet(app) || sub_quest_event_set(app))
                return true;
        }
        app.ply_next_pos_set_wait = (short)Math.Max(Math.Min(app.ply_next_pos_set_wait, (short)8) - 1, 0);
        app.dmg_yuka_chk = 0;
        app.now_mov_flg = Math.Max(app.now_mov_flg - 1, 0);
        app.play_lock_cnt = (sbyte)Math.Max(app.play_lock_cnt - 1, 0);
        app.first_suberi_flg = (sbyte)Math.Max(app.first_suberi_flg - 1, 0);
        app.chr_ind_spd = 0;
        app.move_masu_flg = AreInStep(app) ? 2 : 0;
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

    static void AskForEvent(GameLib app, int kind)
        => (app.scr_hensu[Hensu.EventKind], app.scr_hensu[Hensu.EventState]) = ((short)kind, 1);

    void ReadButtons(GameLib app)
    {
        AskForRun(app);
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
        if (IsKeyPad(app) && isOpen && app.fieldDialogFlg == 0 && !Bridge.Instance.IsActive)
        {
            stepsOfArrow = (app.joy & Keys.Directions) == 0 ? 0 : stepsOfArrow == StillLeads ? StillLeads : stepsOfArrow + 1;
            if (app.menu_open_flg && stepsOfArrow > (areButtonsLeftByMouse ? 0 : MeansToWalk))
                SetFieldButtonMenu(app, false);
            else if (stepsOfArrow != StillLeads)
                hard_key_ctrl(app, 1);
        }
        else
            stepsOfArrow = (app.joy & Keys.Directions) != 0 ? StillLeads : 0;
    }

    /// <summary>An arrow, or the stick, that has led the party since before the buttons opened means nothing there until it is let go.</summary>
    const int StillLeads = -1;

    /// <summary>For how long an arrow has been held while the buttons are open.</summary>
    int stepsOfArrow;

    /// <summary>A short press chooses one of the open buttons; whoever holds the arrow has seen enough and walks on.</summary>
    const int MeansToWalk = 24;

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
        if (app.flo_idx_max >= 1 && ply_status_chk(app, PairState.CarriesThing) && mov_flo_dis_chk(app, leader, 0, 0) >= 1)
            app.sftKeyChg2 = 0;
        if (map_fal_chk(app, leader))
        {
            app.ply_fal_flg = 2;
            if (!IsPartnerApart(app))
                variables[Hensu.PlayerStatus] |= PlayerStatus.Fell;
        }
        return false;
    }

    bool MayAct(GameLib app) => (app.scr_hensu[Hensu.PlayerStatus] & (PlayerStatus.Jumps | PlayerStatus.Falls)) == 0 && app.map_effect_mode == 0;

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
            var hasMoved = !WalksByRoute(app) || IsKeyPad(app)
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
