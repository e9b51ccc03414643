using RoREZ;
using RoREZ.Config;

/// <summary>Tabs of the system screen.</summary>
file static class TitleTab
{
    public const int Load = 2, Help = 10, Options = 11;
}

/// <summary>Screens over the title: new game, load, options, help, and the request for a review. The title stays drawn below them.</summary>
public partial class gameSystem
{
    // New game

    void RunNewGame(GameLib app)
    {
        bgm_req(app, Music.Title, 0);
        start_menu_draw(app);
        start_menu_ctrl(app);
    }

    public void start_menu_draw(GameLib app)
    {
        draw_title(app, 0);
        if (!Bridge.Instance.IsActive)
            return;
        title_menu_back(app);
        SoftKeyDraw(app);
        cock_waku_draw(app);
    }

    /// <summary>Closed without a start: back to the title.</summary>
    public void start_menu_ctrl(GameLib app)
    {
        if (!Bridge.Instance.IsActive && app.gamPha == Pha.NewGame)
            ReturnToTitle(app, TitleEntry.NewGame);
    }

    void ReturnToTitle(GameLib app, int entry)
    {
        app.gamPha = Pha.Title;
        app.selNum = entry;
        PutTitleCursor(entry);
        isBackOnTitle = true;
        app.title_jump = 0;
    }

    // The system screen

    /// <summary>Opens the system screen on a tab.</summary>
    static void OpenSystemTab(int tab)
    {
        if (Bridge.Instance.IsActive)
            return;
        Bridge.Instance.FadeSpeed = 10;
        Bridge.Instance.RoREZBegin(EPrefab.MenuSystemTab, 4, tab, ETransition.FadeLayer);
    }

    void DrawTitleBehind(GameLib app)
    {
        if (app.menuBackFadeTime != 0)
            draw_title(app, 1);
        title_menu_back(app);
        SoftKeyDraw(app);
    }

    /// <summary>The title appears again while the screen closes. When that is over the cursor is on the entry.</summary>
    void CloseTitleScreen(GameLib app, int entry)
    {
        draw_title(app, 1);
        if (!Bridge.Instance.IsActive)
            ReturnToTitle(app, entry);
        else if (app.menuBackFadeTime != 0)
            title_menu_back(app);
    }

    static bool IsBackReleased(GameLib app) => (app.joyOldOffTrg & Keys.Back) != 0;

    /// <summary>Has an open screen go back. False when it is not open.</summary>
    static bool SendBack(EPrefab screen)
    {
        var layer = Bridge.Instance.ContainPrefab(screen);
        if (layer < 0)
            return false;
        Bridge.Instance.SendCommand(ECommand.Back, layer);
        return true;
    }

    // Help

    void OpenTitleHelp(GameLib app)
    {
        OpenSystemTab(TitleTab.Help);
        app.gamPha = Pha.Help;
        RunTitleHelp(app);
    }

    /// <summary>Back closes the page that is read, then the help.</summary>
    void RunTitleHelp(GameLib app)
    {
        if (!Bridge.Instance.IsActive || (IsBackReleased(app) && !SendBack(EPrefab.HelpInfo) && SendBack(EPrefab.HelpBase)))
        {
            app.gamPha = Pha.HelpClose;
            CloseTitleHelp(app);
        }
        else
            DrawTitleBehind(app);
    }

    void CloseTitleHelp(GameLib app) => CloseTitleScreen(app, TitleEntry.Help);

    // Options

    void OpenTitleOptions(GameLib app)
    {
        Option00_View.last_csr_idx = -1; // they begin at their first line
        OpenSystemTab(TitleTab.Options);
        app.gamPha = Pha.Options;
        RunTitleOptions(app);
    }

    /// <summary>Back closes what lies over the options, then the options. They have the title return (a negative fade) when they are left.</summary>
    void RunTitleOptions(GameLib app)
    {
        var bridge = Bridge.Instance;
        if (bridge.IsActive && !bridge.IsDialogRunning && IsBackReleased(app) && !bridge.IsContainPrefab(EPrefab.Menu00_Option02_Pad))
            _ = SendBack(EPrefab.Menu00_Option02_Quality) || SendBack(EPrefab.Menu00_Option02_Buttons) || SendBack(EPrefab.Kenri) || SendBack(EPrefab.Option00);
        if (!bridge.IsActive || app.menuBackFadeTime < 0)
        {
            app.gamPha = Pha.OptionsClose;
            CloseTitleOptions(app);
        }
        else
            DrawTitleBehind(app);
    }

    void CloseTitleOptions(GameLib app) => CloseTitleScreen(app, TitleEntry.Options);

    // Load

    void OpenTitleLoad(GameLib app)
    {
        OpenSystemTab(TitleTab.Load);
        app.gamPha = Pha.Load;
        RunTitleLoad(app);
    }

    void RunTitleLoad(GameLib app)
    {
        if (Bridge.Instance.IsActive)
            DrawTitleBehind(app);
        else
        {
            ReturnToTitle(app, TitleEntry.Load);
            draw_title(app, 1);
        }
    }

    // Review

    void OpenReview(GameLib app)
    {
        app.selGrp = 5;
        app.sftKeyChg2 = 0;
        app.sftKeyChg = 3;
        app.selSys = 1;
        app.selAsk = 0;
        app.gamPha = Pha.Review;
        menu_review_init(app);
        if (app.gamPha == Pha.Review)
            RunReview(app);
    }

    void RunReview(GameLib app)
    {
        if (!Bridge.Instance.IsActive)
            app.gamPha = app.bk_gamPha; // there is nothing to answer
        draw_title(app, 0);
        back_mesh_draw(app, Veil.OfQuestion, 100);
        cock_waku_draw(app);
    }

    // Pages outside the game

    void OpenSocialPage(GameLib app)
    {
        news_window_release();
        ReturnFromSocialPage(app);
    }

    void ReturnFromSocialPage(GameLib app)
    {
        app.gamPha = Pha.TitleSetUp;
        FillScreen(app, Rgb.Black);
        jump_web_page2(socialPage, "");
    }

    void WaitForContact(GameLib app)
    {
        TitleDraw(app);
        if (app.genCnt >= 1)
        {
            app.genCnt--;
            return;
        }
        news_window_release();
        OpenContact(app);
    }

    void OpenContact(GameLib app)
    {
        app.gamPha = Pha.Title;
        otoiawase_wait = 8;
        otoiawase_req();
        app.genCnt = 60;
        RunTitle(app);
    }
}
