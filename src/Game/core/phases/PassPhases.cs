using RoREZ;
using RoREZ.Config;

/// <summary>Panel missions and battle pass: screens that fill the picture while the field waits behind them.</summary>
public partial class gameSystem
{
    /// <summary>Screens over the missions that back closes, and the missions themselves.</summary>
    static readonly EPrefab[] missionScreens = [EPrefab.Menu01_item, EPrefab.Menu01_ItemBugu, EPrefab.Menu06_Trophy];

    public void PanelMissionInit(GameLib app, int rorez)
    {
        (app.sftKeyChg, app.sftKeyChg2) = (2, 0);
        app.gamPha = Pha.PanelMissions;
        shared_data.key_spr_not_draw = 1;
        Bridge.Instance.FadeSpeed = 10;
        Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, 1, 20, null, "Menu06_Trophy_Tab");
        Bridge.Instance.RoREZBegin(EPrefab.Menu06_Trophy, 0, -1, ETransition.FadeLayer);
        draw_2d_req_init(app);
        MapNameEffectClear(app);
        app.back_fade_flg = 1;
        app.menuFadeTime = MenuFade.Frames;
        app.mnuFlg |= MnuFlg.FullScreen;
    }

    public void PanelMissionMain(GameLib app)
    {
        DrawFieldBehind(app);
        if (!TakeMenuBack(app) && IsBackReleased(app))
            foreach (var screen in missionScreens)
                if (SendBack(screen))
                    break;
        ReturnFromFullScreen(app);
    }

    /// <summary>The pass closes itself; back is for the items that lie over it.</summary>
    public void BtlPassMain(GameLib app)
    {
        var hasItems = Bridge.Instance.IsContainPrefab(EPrefab.Menu01_item);
        DrawFieldBehind(app);
        if (!TakeMenuBack(app) && hasItems && (IsBackReleased(app) || IsButtonDownSoftKey(SoftKey.Back)))
            SendBack(EPrefab.Menu01_item);
        ReturnFromFullScreen(app);
    }

    void DrawFieldBehind(GameLib app)
    {
        if ((app.mnuFlg & MnuFlg.FullScreen) != 0)
            FadeFullScreen(app);
        paint_scr(app);
        cock_waku_draw(app);
    }

    /// <summary>Whether a screen has closed itself; then the picture fades back.</summary>
    static bool TakeMenuBack(GameLib app)
    {
        if (!Driver.isMenuBack)
            return false;
        Driver.isMenuBack = false;
        app.menuFadeTime = -MenuFade.Frames;
        return true;
    }

    static void ReturnFromFullScreen(GameLib app)
    {
        if (Bridge.Instance.IsActive)
            return;
        app.back_fade_flg = 0;
        LeaveFullScreen(app);
    }

    static void LeaveFullScreen(GameLib app)
    {
        app.gamPha = app.bk_gamPha;
        app.mnuFlg &= ~MnuFlg.FullScreen;
        app.cptDrw &= ~MnuFlg.FullScreen;
    }

    /// <summary>From the missions or the pass back to the main menu.</summary>
    public void ReturnToTopMenu(GameLib app)
    {
        app.not_flip_cnt = 1;
        LeaveFullScreen(app);
        if (!Bridge.Instance.IsActive)
            Option00_View.last_csr_idx = -1;
        TopMenuDataInit(app);
    }
}
