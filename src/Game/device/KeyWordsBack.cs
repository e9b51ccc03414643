using GKey;
using Slb;
using Glb;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

/// <summary>The back key: what it means depends on what is open.</summary>
public partial class gameSystem
{
    /// <summary>Keys as the key layer numbers them.</summary>
    const int BackKey = 27, MenuKey = 319;

    /// <summary>Mode 0: the back key itself. Mode 1: a button of the pad that acts as one; it never asks to quit.</summary>
    public void onKeyEventBack(int mode)
    {
        if (not_back_cnt > 0)
        {
            not_back_cnt--;
            return;
        }
        if (key_event_back_wait > 0 || GSYS.IsShowingTolvaAds())
            return;
        var app = gameLibWork;
        if (app.btl_auto_flg_keep && app.battle_flg && app.game_end_flg == 0)
        {
            sys_key_back_button = 1;
            return;
        }
        key_back_flg = 1;
        backKeyTrg |= BackKeyOfWhatIsOpen(app, mode);
        key_event_back_wait = 15;
        backKeyPadFlg = 1;
    }

    /// <summary>The keys that the back key stands for now; where it closes something itself there are none.</summary>
    long BackKeyOfWhatIsOpen(GameLib app, int mode)
    {
        if (app.menu_return[0] == 1)
            return Keys.Back;
        if (app.menu_return[1] == 1)
            return Keys.Second;
        if (app.menu_open_flg && !Bridge.Instance.IsActive && app.fieldDialogFlg == 0)
        {
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            app.menu_open_flg = false;
            app.menu_open_anime = 10;
            return 0;
        }
        if (app.gmenu_open_flg)
        {
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            app.gmenu_open_flg = false;
            app.gmenu_open_anime = 10;
            return 0;
        }
        if (app.dialogFlg != 0)
            return Keys.Confirm;
        if (app.battle_end_flg)
            return BackKeyAtBattleEnd(app);
        if (IsFarewell(app) || (IsPageShown(app) && (mode == 1 || !Runtime.Current.Input.IsFingerLeading)))
            return Keys.Back;
        if (app.scr_flg[Flg.NoSkip] != 0 && !CanLeaveChoice(app))
            return IsTextStanding(app) ? Keys.Back : 0;
        if (mode == 0 && app.c_menu_return[1] == LogKey && !CanLeaveChoice(app))
            return Keys.Second;
        if (scr_skip_chk(app) && app.scr_msg_skip_disp_wait == 0)
            return Keys.Skip;
        if (CanLeaveChoice(app))
            return Keys.Back;
        if (Wk.menu_soft_key_draw_onetime)
            return Keys.Back;
        return mode == 1 ? 0 : BackKeyOfTheDevice(app);
    }

    bool CanLeaveChoice(GameLib app)
        => app.scr_msg_wait == MsgWait.Choice && (scr_eve_shop_chk(app) || app.yad_plate_flg == 1 || scr_eve_msg_chk(app));

    /// <summary>The step in which the back key, or the right button of the mouse, has asked for the menu.</summary>
    int menuAskedAt = Never;

    /// <summary>It opens between two steps of the leader, but not when a scene has ended since.</summary>
    bool IsMenuAsked(GameLib app)
    {
        const int LongestStep = 16;
        return IsRecent(app, menuAskedAt, LongestStep) && menuAskedAt > talkEndedAt;
    }

    /// <summary>It means back; on the way, where there is nothing to leave, it opens the menu.</summary>
    void TakeRightButton(GameLib app)
    {
        var isOnTheWay = app.gamPha == Pha.Field && !Bridge.Instance.IsActive && !app.menu_open_flg && !app.gmenu_open_flg && app.dialogFlg == 0 && !CanLeaveTalk(app);
        if (!isOnTheWay)
            onKeyEventBack(1);
        else if (!IgnoresBack(app))
            AskForMenu(app);
    }

    void AskForMenu(GameLib app)
    {
        ply_next_pos_init(app); // whoever is led by clicks stops for it
        menuAskedAt = app.sysTim;
    }

    /// <summary>There is a question to back out of, or a page to leave.</summary>
    bool CanLeaveTalk(GameLib app) => CanLeaveChoice(app) || IsFarewell(app) || IsTextStanding(app);

    long BackKeyAtBattleEnd(GameLib app)
    {
        if (app.gamPha != Pha.GameOver)
            return app.selView == 1 || Driver.IsDialogRunning ? Keys.Back : Keys.Confirm;
        Wk.menu_soft_key_button = true;
        if (Bridge.Instance.IsContainPrefab(EPrefab.Btl03_GameOver))
            Bridge.Instance.SendCommand(ECommand.Back, EPrefab.Btl03_GameOver);
        return Keys.Confirm;
    }

    long BackKeyOfTheDevice(GameLib app)
    {
        if (app.titleDataLoadErr || (app.battle_flg && app.btl_auto_flg))
            return Keys.Back;
        if (app.btl_pha == BtlPha.EscapeQuestion)
        {
            Wk.menu_soft_key_button = true;
            return 0;
        }
        if (app.mes_quest_data_draw_flg)
            return Keys.Back;
        if (app.menuOpenFlg || app.menuOpenJoyFlg)
            return 0;
        if (app.game_end_flg is QuitStep.IsOpen or QuitStep.Ends)
            CloseQuitQuestion(app);
        else if (app.battle_flg)
            return Keys.Back;
        else if (app.game_end_flg == 0 && back_enable_flg != 0)
            TakeFreeBack(app);
        return 0;
    }

    /// <summary>Steps after which the back key is held, and no longer pressed.</summary>
    const int StepsUntilHeld = 60;

    /// <summary>For how long back is held in a fight, and on the way; 0: it is not.</summary>
    int stepsOfHeldBack, stepsOfBackOnTheWay;

    bool IsBackHeld => GKEY.GetKey(BackKey) || Input_GetButton(PadKey.B) || Runtime.Current.Input.IsHeld(MouseButton.Right);

    /// <summary>
    /// In a fight a press means "back", also one that comes a moment too late. Only who holds the key, the pad's button or the right one of the
    /// mouse is asked whether to leave.
    /// </summary>
    void WatchHeldBackInFight(GameLib app)
    {
        stepsOfHeldBack = IsBackHeld && app.battle_flg && !app.battle_end_flg ? stepsOfHeldBack + 1 : 0;
        if (stepsOfHeldBack == StepsUntilHeld && app.game_end_flg == 0 && back_enable_flg != 0 && !app.isBtlChartDraw && !Driver.IsDialogRunning)
            BeginQuitQuestion(app);
    }

    /// <summary>On the way the key opens the menu when it is let go. Only who holds it is asked whether to leave.</summary>
    void WatchBackOnTheWay(GameLib app)
    {
        if (stepsOfBackOnTheWay == 0)
            return;
        stepsOfBackOnTheWay++;
        if (app.gamPha != Pha.Field || Bridge.Instance.IsActive || app.game_end_flg != 0)
            stepsOfBackOnTheWay = 0;
        else if (!GKEY.GetKey(BackKey))
        {
            stepsOfBackOnTheWay = 0;
            AskForMenu(app);
        }
        else if (stepsOfBackOnTheWay > StepsUntilHeld && (app.scr_hensu[Hensu.Map] <= 0 || StandsStill(app, 0)))
        {
            stepsOfBackOnTheWay = 0;
            BeginQuitQuestion(app);
        }
    }

    void CloseQuitQuestion(GameLib app)
    {
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        app.game_end_flg = QuitStep.Ends;
        if (app.gamPha == Pha.Title)
        {
            sys_key_work_init();
            check_dim_key_csr_num = app.selNum;
            check_dim_key_csr_num_chg_wait = -1;
            app.gamPha = Pha.TitleEntry;
        }
        EndDialogBtlMapChk(app, true);
        if (!IsOnTitle(app))
            MapBloomOn();
        Bridge.Instance.SetEnable(true);
    }

    /// <summary>Nothing of the game is there that back would close. On the way it may ask for the menu: that is known when the key is let go.</summary>
    void TakeFreeBack(GameLib app)
    {
        if (app.gamPha == Pha.Title && Binding.news_chk())
        {
            Binding.news_off();
            not_back_cnt = 6;
        }
        else if (app.gamPha == Pha.Title)
            BeginQuitQuestion(app);
        else if (app.gamPha == Pha.Field && !Bridge.Instance.IsActive && !IgnoresBack(app))
            stepsOfBackOnTheWay = 1;
    }
}
