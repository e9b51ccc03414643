using GDATA;
using GKey;

/// <summary>
/// One step of the game. Everything relies on the order here and on where a step ends early: bookkeeping, the open dialog,
/// loading, the phase, and what follows every phase.
/// </summary>
public partial class gameSystem
{
    // Frames that messages wait for: views and characters that move, touches, portraits and skipping.
    public int m_ViewMoveCnt, move_chr_chk_wait, msg_touch_clear, msg_show_not_flg, msg_show_flg, msg_bust_clr_flg, msg_skip_wait;

    /// <summary>Frames that are left black.</summary>
    public byte back_draw_cnt;

    public byte zoom_normal_flg;

    /// <summary>The finger lies on something that is no place to walk to.</summary>
    public bool nowTapMoveCancelArea;

    /// <summary>Runs the game for one step.</summary>
    public void paint_sub(GameLib app)
    {
        // A notice over the game, a button that is being assigned, or a fight's values that are being changed, have the keys for themselves.
        GKEY.disable_flg = HouseNotice.IsShown || PadAssignment.IsAwaited || areKeysTaken;
        CountForMessages(app);
        // The first step of a run draws nothing.
        if (app.init_flg == 0)
        {
            app.init_flg = 1;
            return;
        }
        // Black frames hide what is being put up.
        if (back_draw_cnt != 0)
        {
            FillScreen(app, Rgb.Black);
            back_draw_cnt--;
            return;
        }
        BeginFrame(app);
        // An open dialog holds everything else.
        if (StepDialogBeforePhase(app))
            return;
        // So does loading.
        if (app.get_res_mode != 0)
        {
            StepLoading(app);
            return;
        }
        MoveClocksOn(app);
        ForgetTapsOffTheMap(app);
        if (RunPhase(app))
            EndFrame(app);
    }

    void CountForMessages(GameLib app)
    {
        if (m_ViewMoveCnt > 0)
            m_ViewMoveCnt--;
        if (move_chr_chk_wait > 0)
            move_chr_chk_wait--;
        if (msg_touch_clear > 0)
        {
            msg_touch_clear--;
            key_buf_clear();
        }
        msg_show_not_flg = msg_show_not_flg == 0 ? 1 : -1;
        app.rireki_draw_cnt = app.rireki_draw_on != 0 ? app.rireki_draw_cnt + 1 : 0;
        app.rireki_draw_on = 0;
        if (app.msg_draw_wait > 0)
            app.msg_draw_wait--;
        if (msg_show_flg >= 1)
            msg_show_flg--;
        else
            PutMessageAway(app);
    }

    void PutMessageAway(GameLib app)
    {
        if (!IsPictureHeld(app))
            (app.bup_active_on, app.msg_draw_wait) = (0, 5);
        if (msg_bust_clr_flg is not (0 or 2) && !app.bup_not_clr)
        {
            clearUpdateBustupPosition();
            bup_set(app, 0, 3, -1, 0);
            msg_bust_clr_flg = 0;
        }
        msg_skip_wait = app.scr_hensu[Hensu.DoubleSpeed] != 0 ? 0 : 5;
    }

    void BeginFrame(GameLib app)
    {
        old_font_size = font_size = 18;
        key_proc(app);
        IgnoreKeysOfTheWay(app);
        if (app.keep_data_chk_start != 0)
            chr_soubi_keep(app);
        zoom_normal_flg = 0;
        if (app.dialogAniTime < 5)
            app.dialogAniTime++;
        if (app.dialogAniTimeBtl <= 5)
            app.dialogAniTimeBtl++;
    }

    /// <summary>True while the core's own dialog is open and lies under the phase's picture.</summary>
    bool StepDialogBeforePhase(GameLib app)
    {
        if (dialog_draw_out != 0)
        {
            if (app.dialogFlg != 0)
                dialog_trg = app.joyTrg;
            return false;
        }
        dialog_trg = app.joyTrg;
        return drawDialog(app) != 0;
    }

    void MoveClocksOn(GameLib app)
    {
        if (app.not_flip_cnt == 0)
            app.sysTim++;
        if (!app.menuBackDrawFlg)
            app.mapTim++;
        app.curTim = app.sysTim / 4 % 3;
        app.curTim2 = app.sysTim / 16 % 3;
        app.curMov = BezieCursorMoveGet(app, 4);
    }

    void ForgetTapsOffTheMap(GameLib app)
    {
        app.key_pad_chg_draw = 0;
        if (app.pad_chg_wait != 0)
        {
            touch_pos_clr();
            ply_next_pos_init(app);
            app.pad_chg_wait--;
        }
        else if (nowTapMoveCancelArea)
        {
            nowTapMoveCancelArea = touch_pos_x[0] != -1;
            touch_pos_clr();
            ply_next_pos_init(app);
        }
    }

    /// <summary>The phase of this step. False when nothing may follow it.</summary>
    bool RunPhase(GameLib app)
    {
        switch (app.gamPha)
        {
            case Pha.Boot: return RunBoot(app);
            case Pha.Splash: RunSplash(app); break;
            case Pha.Versions: RunVersions(app); break;
            case Pha.BootCounter: RunBootCounter(app); break;

            case Pha.TitleSetUp: SetUpTitle(app); break;
            case Pha.TitleEntry: EnterTitle(app); break;
            case Pha.Title: RunTitle(app); break;
            case Pha.NewGame: RunNewGame(app); break;
            case Pha.HelpOpen: OpenTitleHelp(app); break;
            case Pha.Help: RunTitleHelp(app); break;
            case Pha.HelpClose: CloseTitleHelp(app); break;
            case Pha.OptionsOpen: OpenTitleOptions(app); break;
            case Pha.Options: RunTitleOptions(app); break;
            case Pha.OptionsClose: CloseTitleOptions(app); break;
            case Pha.LoadOpen: OpenTitleLoad(app); break;
            case Pha.Load: RunTitleLoad(app); break;
            case Pha.ReviewOpen: OpenReview(app); break;
            case Pha.Review: RunReview(app); break;
            case Pha.SocialPage: OpenSocialPage(app); break;
            case Pha.SocialPageOpened: ReturnFromSocialPage(app); break;
            case Pha.Contact: WaitForContact(app); break;
            case Pha.ContactOpened: OpenContact(app); break;

            case Pha.MapLoad: PhaMapLoad(app); break;
            case Pha.MapLoadWait: PhaMapLoadWait(app); break;
            case Pha.Field: PhaField(app); break;
            case Pha.FieldMenuOpen: PhaFieldMenuOpen(app); break;
            case Pha.FieldMenu: PhaFieldMenu(app); break;
            case Pha.FarmOpen: OpenIceRoom(app); break;
            case Pha.Farm: RunIceRoom(app); break;
            case Pha.BattlePass: BtlPassMain(app); break;
            case Pha.PanelMissionsOpen: PanelMissionInit(app, 0); break;
            case Pha.PanelMissions: PanelMissionMain(app); break;

            case Pha.BattleEntry: PhaBattleEntry(app); break;
            case Pha.BattleRetry: PhaBattleRetry(app); break;
            case Pha.BattlePictures: PhaBattlePictures(app); break;
            case Pha.BattleData: PhaBattleData(app); break;
            case Pha.BattlePartyModels: PhaBattlePartyModels(app); break;
            case Pha.BattleParty: PhaBattleParty(app); break;
            case Pha.BattleEnemies: PhaBattleEnemies(app); break;
            case Pha.BattleScreen: PhaBattleScreen(app); break;
            case Pha.Battle: PhaBattle(app); break;
            case Pha.BattleResult: PhaBattleResult(app); break;
            case Pha.BattleEnd: PhaBattleEnd(app); break;
            case Pha.BattleReturn: PhaBattleReturn(app); break;
            case Pha.GameOverSetUp: PhaGameOverSetUp(app); break;
            case Pha.GameOver: PhaGameOver(app); break;

            case Pha.EndingText: PhaEndingText(app); break;
            case Pha.ClearSaveQuestion: PhaClearSaveQuestion(app); break;
            case Pha.ClearSaveOpen: PhaClearSaveOpen(app); break;
            case Pha.ClearSave: PhaClearSave(app); break;

            case Pha.ScreenPreview: RunScreenPreview(app); break;
        }
        return true;
    }

    /// <summary>What follows every phase.</summary>
    void EndFrame(GameLib app)
    {
        // What the screens ask for.
        GuiCommandProc(app);
        ctrlNotifySaveNow(app);
        if (back_draw_cnt != 0)
            FillScreen(app, Rgb.Black);
        if (app.efe_end_next_pha == -1)
            app.efe_end_next_pha = 0;
        ChangeSoftKeyLabels(app);
        if (app.keep_data_chk_start != 0)
            ijyou_soubi_chk(app);
        // A battle moves its own pictures.
        if (app.gamPha != Pha.Battle)
        {
            execImgCtrl();
            evePtnCtrl?.Update();
            UpdateMapLightCtrl();
        }
        // A dialog that lies over the phase's picture.
        if (dialog_draw_out == 0 || app.dialogFlg == 0)
            return;
        drawDialog(app);
        if (app.dialogFlg == 0)
            dialog_draw_out = 0;
    }

    void ChangeSoftKeyLabels(GameLib app)
    {
        if (soft_all_chg_chk(app))
        {
            _setSoftLabel(app, 1, GDAT.sftKeyTbl[0], 0);
            _setSoftLabel(app, 0, GDAT.sftKeyTbl[0], 0);
        }
        ChangeSoftKeyLabel(app, 0, ref app.sftKeyChg, ref app.sftKeyNum);
        ChangeSoftKeyLabel(app, 1, ref app.sftKeyChg2, ref app.sftKeyNum2);
    }

    void ChangeSoftKeyLabel(GameLib app, int key, ref int wanted, ref int shown)
    {
        if (wanted == -1)
            return;
        if (wanted != shown)
        {
            _setSoftLabel(app, key, GDAT.sftKeyTbl[wanted], wanted);
            shown = wanted;
        }
        wanted = -1;
    }
}
