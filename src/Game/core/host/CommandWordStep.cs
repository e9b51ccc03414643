using Glb;
using RoREZ;
using RoREZ.Config;
using Slb;

/// <summary>What the screens ask the core to do, one step in each frame: place the pad, warp, return to the title.</summary>
public partial class gameSystem
{
    const int SoundOfWarp = 38, ScreensFadeFrames = 8;

    public void GuiCommandProc(GameLib app) => Wk.gui_command = Wk.gui_command switch
    {
        GCOM.GUICOM_SETTING => StepPadSetting(app),
        GCOM.GUICOM_MAPWORP_INI => BeginWarp(app),
        GCOM.GUICOM_MAPWORP_EXEC => StepWarp(app),
        GCOM.GUICOM_MAPWORP_END when !IsEffectRunning(app) => GCOM.GUICOM_NONE,
        GCOM.GUICOM_TITLE_RET => EndScreensForTitle(),
        GCOM.GUICOM_TITLE_RET_EXEC => LeaveGameForTitle(app),
        var command => command,
    };

    GCOM StepPadSetting(GameLib app)
    {
        if (Wk.gui_command_mode == 0)
        {
            menu_setting_init(app);
            Wk.gui_command_mode = 1;
            return GCOM.GUICOM_SETTING;
        }
        if (Wk.gui_command_mode != 1)
            return GCOM.GUICOM_SETTING;
        var isEnd = menu_setting_ctrl(app, 0) != 0;
        menu_setting_draw(app);
        if (!isEnd)
            return GCOM.GUICOM_SETTING;
        menu_setting_ret(app);
        Bridge.Instance.RoREZEndPrefab(EPrefab.Menu00_Option02_Pad, ETransition.None, WakeOptions);
        (Wk.menu_soft_key_draw, Wk.menu_soft_key_draw_onetime, Wk.menu_soft_key_button) = (true, false, false);
        return GCOM.GUICOM_NONE;
    }

    static void WakeOptions()
    {
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.MenuSystemTab);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.Option00);
    }

    GCOM BeginWarp(GameLib app)
    {
        efe_set(app, BoxCloses, 20, MiddleOfScreen, MiddleOfScreen, 0, isEfeDrawTopLayer: true);
        app.sftKeyChg = 0;
        return GCOM.GUICOM_MAPWORP_EXEC;
    }

    /// <summary>Once the picture is covered, the screens go and the way begins.</summary>
    GCOM StepWarp(GameLib app)
    {
        disp_efe_ctrl(app);
        if ((app.efe_draw_flg & EffectIsOver) == 0)
            return GCOM.GUICOM_MAPWORP_EXEC;
        Bridge.Instance.FadeSpeed = ScreensFadeFrames;
        Bridge.Instance.RoREZEnd();
        snd_req_sub(app, SoundOfWarp, AudioTable.CH_SE);
        int place = Wk.gui_command_param[0], mode = Wk.gui_command_param[1];
        SetBeforeMap(0);
        app.scr_hensu[Hensu.Map] = 0;
        menu_warp_exec(app, place, mode);
        app.scr_hensu[Hensu.LastMapName] = (short)(place + 1);
        app.worp_name_bk = app.worp_bit_bk = -1;
        return GCOM.GUICOM_MAPWORP_END;
    }

    static GCOM EndScreensForTitle()
    {
        Bridge.Instance.FadeSpeed = ScreensFadeFrames;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        return GCOM.GUICOM_TITLE_RET_EXEC;
    }

    GCOM LeaveGameForTitle(GameLib app)
    {
        GSYS.get?.TitleRequestShowTolvaAds();
        MapBloomOff();
        app.gamPha = Pha.TitleSetUp;
        return GCOM.GUICOM_NONE;
    }
}
