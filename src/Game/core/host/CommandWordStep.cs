using Glb;
using RoREZ;
using RoREZ.Config;
using Slb;

file static class CommandFade
{
    public const int Frames = 8;
}

/// <summary>What the screens ask the core to do, one step in each frame: place the pad, warp, return to the title.</summary>
public partial class gameSystem
{
    /// <summary>The word moves on before screens are ended: they may ask for the next thing at once.</summary>
    public void GuiCommandProc(GameLib app)
    {
        switch (Wk.gui_command)
        {
            case GCOM.GUICOM_SETTING:
                StepPadSetting(app);
                break;
            case GCOM.GUICOM_MAPWORP_INI:
                BeginWarp(app);
                break;
            case GCOM.GUICOM_MAPWORP_EXEC:
                StepWarp(app);
                break;
            case GCOM.GUICOM_MAPWORP_END when !IsEffectRunning(app):
                Wk.gui_command = GCOM.GUICOM_NONE;
                break;
            case GCOM.GUICOM_TITLE_RET:
                Wk.gui_command = GCOM.GUICOM_TITLE_RET_EXEC;
                Bridge.Instance.FadeSpeed = CommandFade.Frames;
                Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
                break;
            case GCOM.GUICOM_TITLE_RET_EXEC:
                Wk.gui_command = GCOM.GUICOM_NONE;
                GSYS.get?.TitleRequestShowTolvaAds();
                MapBloomOff();
                app.gamPha = Pha.TitleSetUp;
                break;
        }
    }

    void StepPadSetting(GameLib app)
    {
        if (Wk.gui_command_mode == 0)
        {
            menu_setting_init(app);
            Wk.gui_command_mode = 1;
            return;
        }
        if (Wk.gui_command_mode != 1)
            return;
        var isEnd = !Bridge.Instance.IsDialogRunning && menu_setting_ctrl(app, 0) != 0; // the question whether to quit has the keys for itself
        menu_setting_draw(app);
        if (!isEnd)
            return;
        Wk.gui_command = GCOM.GUICOM_NONE;
        menu_setting_ret(app);
        Bridge.Instance.RoREZEndPrefab(EPrefab.Menu00_Option02_Pad, ETransition.None, WakeOptions);
        (Wk.menu_soft_key_draw, Wk.menu_soft_key_draw_onetime, Wk.menu_soft_key_button) = (true, false, false);
    }

    static void WakeOptions()
    {
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.MenuSystemTab);
        Bridge.Instance.RoREZWakeupPrefab(EPrefab.Option00);
    }

    void BeginWarp(GameLib app)
    {
        efe_set(app, Efe.BoxCloses, 20, Efe.MiddleOfScreen, Efe.MiddleOfScreen, 0, isEfeDrawTopLayer: true);
        app.sftKeyChg = 0;
        Wk.gui_command = GCOM.GUICOM_MAPWORP_EXEC;
    }

    /// <summary>Once the picture is covered, the screens go and the way begins.</summary>
    void StepWarp(GameLib app)
    {
        disp_efe_ctrl(app);
        if ((app.efe_draw_flg & Efe.IsOver) == 0)
            return;
        Wk.gui_command = GCOM.GUICOM_MAPWORP_END;
        Bridge.Instance.FadeSpeed = CommandFade.Frames;
        Bridge.Instance.RoREZEnd();
        snd_req_sub(app, Se.Warp, AudioTable.CH_SE);
        int place = Wk.gui_command_param[0], mode = Wk.gui_command_param[1];
        SetBeforeMap(0);
        app.scr_hensu[Hensu.Map] = 0;
        menu_warp_exec(app, place, mode);
        app.scr_hensu[Hensu.LastMapName] = mode == 0 ? (short)(place + 1) : app.scr_hensu[Hensu.MapName]; // quests have numbers of their own
        app.worp_name_bk = app.worp_bit_bk = -1;
    }
}
