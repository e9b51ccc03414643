using Glb;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using static MENUSTR.MSTR;

/// <summary>States of the question (game_end_flg). The next frame turns an end into 0.</summary>
static class QuitStep
{
    public const int Wanted = 1, Opens = 2, IsOpen = 3, Ends = 4, ToTitle = 5;
}

/// <summary>What becomes of the player's wish to close the window.</summary>
enum Closing
{
    No, Wanted, Asked,
}

/// <summary>
/// The question whether to quit: on the title the game ends, elsewhere it returns to the title. Everything else stands still
/// behind it.
/// </summary>
public partial class gameSystem
{
    const string QuitQuestion = "ゲームを終了しますか？";

    /// <summary>Frames in which the picture turns black on the way to the title.</summary>
    const int FadeFrames = 10;

    Closing closing;

    static string ReturnQuestion => string.Join('\n', menu_sel_str_tbl[LeaveQuestion]!);

    /// <summary>First what was asked for, then the way back.</summary>
    static string[] ReturnAnswers => [menu_sel_ans_str_tbl[LeaveQuestion][1], menu_sel_ans_str_tbl[LeaveQuestion][0]];

    /// <summary>The way back to the game is the same.</summary>
    static string CloseQuestion => string.Join('\n', menu_sel_str_tbl[LeaveQuestion]!.Skip(1).Prepend(QuitQuestion));

    static string[] CloseAnswers => ["ゲームを終了する", ReturnAnswers[1]];

    /// <summary>False: a game is on, and the player is asked as soon as that is possible. Who closes again means it, and so does who is just asked whether to leave.</summary>
    public bool MayCloseWindow()
    {
        if (!IsGameOn(gameLibWork) || closing != Closing.No || gameLibWork.game_end_flg == QuitStep.IsOpen)
            return true;
        closing = Closing.Wanted;
        return false;
    }

    static bool IsGameOn(GameLib app)
        => app.title_jump == 0 && !IsOnTitle(app) && app.gamPha is not (Pha.Boot or Pha.Splash or Pha.Versions or Pha.BootCounter);

    /// <summary>Once a step. Open screens stay where they are, below the question.</summary>
    void AskToClose(GameLib app)
    {
        if (app.game_end_flg != 0)
            return;
        if (!IsGameOn(app) || (closing == Closing.Asked && !Driver.IsDialogRunning))
            closing = Closing.No; // the game has gone, or the screens that the question lay on
        if (closing == Closing.Asked)
            Runtime.Current.Clock.IsResting = true; // what plays above the screens is hidden, and goes on afterwards
        if (closing != Closing.Wanted)
            return;
        if (Driver.GetController(Driver.DialogLayer) is DialogController { IsLeftByBack: true })
            Wk.menu_soft_key_button = true; // there is room for one dialog: what the game has said or asked gives way, as if back was pressed
        if (Bridge.Instance.IsActive && !app.battle_flg)
        {
            if (Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, CloseQuestion, Runtime.Current.Quit, () => closing = Closing.No, CloseAnswers))
                closing = Closing.Asked;
        }
        else if (app.battle_flg ? !Driver.IsDialogRunning : app.gamPha == Pha.Field && !isBetweenMaps)
        {
            closing = Closing.Asked;
            BeginQuitQuestion(app);
        }
    }

    static void BeginQuitQuestion(GameLib app)
    {
        app.game_end_flg = QuitStep.Wanted;
        app.joy_wait = 3;
        app.not_flip_cnt = 1;
    }

    static bool IsOnTitle(GameLib app) => app.gamPha is Pha.TitleSetUp or Pha.TitleEntry or Pha.Title or 61; // nothing enters 61 yet

    void draw_end_dialog(GameLib app)
    {
        if (app.game_end_flg == QuitStep.Opens)
            OpenQuitDialog(app);
        app.sysTim++;
        if (!app.menuBackDrawFlg)
            app.mapTim++;
        app.curTim = app.sysTim % 3;
        app.curMov = 4 - MathF.Abs((float)(Runtime.Current.Clock.SinceStart % 1) * 8 - 4);
        switch (app.game_end_flg)
        {
            case QuitStep.ToTitle:
                FadeToTitle(app);
                break;
            case QuitStep.IsOpen or QuitStep.Ends:
                GiveKeysToQuitDialog(app);
                break;
        }
    }

    void OpenQuitDialog(GameLib app)
    {
        news_window_release();
        shared_data._selNum = -1;
        EndDialogBtlMapChk(app, false);
        menuEfeAllDestroyFlg |= req_efe_idx >= 1;
        if (app.gamPha == Pha.Title)
            HideLogo(app);
        app.game_end_flg = QuitStep.IsOpen;
        if (!(app.battle_flg ? AskInBattle(app) : Ask(app)))
            GoOn(app); // another dialog is just open
    }

    bool Ask(GameLib app)
    {
        var isOnTitle = IsOnTitle(app);
        var (question, answers) = isOnTitle ? (QuitQuestion, GDATA.GDAT.ask_str2) : LeavingQuestion;
        return Bridge.Instance.UiBeginDialog(EDialog.Dialog_Select2, question, Decide, answers, isNotShadow: true); // behind it everything is black

        void Decide(int answer)
        {
            Bridge.Instance.UiEnd();
            if (answer != 0)
                GoOn(app);
            else if (isOnTitle)
                Runtime.Current.Quit();
            else
                LeaveForTitle(app);
        }
    }

    (string Question, string[] Answers) LeavingQuestion => closing == Closing.Asked ? (CloseQuestion, CloseAnswers) : (ReturnQuestion, ReturnAnswers);

    /// <summary>The fight stands still behind the question. Its screens are hidden meanwhile: the picture shows them.</summary>
    bool AskInBattle(GameLib app)
    {
        var (question, answers) = LeavingQuestion;
        var isOpen = Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, question, Leave, Stay, answers);
        if (isOpen)
            Driver.Instance!.KeepPictureBehind();
        battleScreens.Show(app, !isOpen);
        return isOpen;

        void Leave()
        {
            BookStonesOfBattle(app);
            LeaveForTitle(app);
            Driver.Instance?.LetPictureGo(FadeFrames);
        }

        void Stay()
        {
            GoOn(app);
            Driver.Instance?.LetPictureGo(0);
            battleScreens.Show(app, true);
        }
    }

    void LeaveForTitle(GameLib app)
    {
        if (closing == Closing.Asked)
        {
            Runtime.Current.Quit();
            return;
        }
        efe_set(app, Efe.FadeToBlack, FadeFrames, 0, 0, 0);
        app.game_end_flg = QuitStep.ToTitle;
    }

    /// <summary>The question was answered with no.</summary>
    void GoOn(GameLib app)
    {
        app.game_end_flg = QuitStep.Ends;
        closing = Closing.No;
        if (app.gamPha == Pha.Title)
        {
            app.titleLogoObj.OrNull()?.Active = true;
            sys_key_work_init();
            (check_dim_key_csr_num, check_dim_key_csr_num_chg_wait) = (shared_data._selNum, -1);
        }
        EndDialogBtlMapChk(app, true);
        if (!IsOnTitle(app) && !app.battle_flg)
            ImageEffectRset(app);
        clearKeyData();
    }

    /// <summary>Once the picture is black, the title begins.</summary>
    void FadeToTitle(GameLib app)
    {
        disp_efe_ctrl(app);
        if ((app.efe_draw_flg & Efe.IsOver) == 0)
        {
            efe_draw(app);
            return;
        }
        FillScreen(app, Rgb.Black);
        if (app.mnuFlg != 0)
            menu_work_init();
        app.gamPha = Pha.TitleSetUp;
        app.game_end_flg = QuitStep.Ends;
        app.efe_draw_flg = 0;
        GSYS.get?.TitleRequestShowTolvaAds();
        MapNameEffectClear(app);
    }

    static void GiveKeysToQuitDialog(GameLib app)
    {
        ReadOnlySpan<long> keys = [Keys.Left, Keys.Right, Keys.Confirm];
        app.joyCnt = 0;
        foreach (var key in keys)
            if ((app.joyTrg & key) != 0)
            {
                app.joyCnt = key;
                return;
            }
        // in a scene behind the question the back key stands for another one
        if ((app.joyTrg & Keys.Back) != 0 || (key_back_flg != 0 && app.game_end_flg == QuitStep.IsOpen))
            Wk.menu_soft_key_button = true;
    }
}
