using Glb;
using RoREZ;
using Slb;
using Valtena.Engine;

/// <summary>
/// A minimised window is a pause: the game stands still and lets go of what it can load again. A game that has only lost the
/// focus goes on unheard.
/// </summary>
public partial class GSYS
{
    const int BlackFramesOfPause = 3, BlackFramesOfReload = 2;

    /// <summary>Frames after a pause until the screens take input again.</summary>
    const int ScreensWait = 20;

    const int Freed = -2, Reloading = 1, LastReloadStep = 5;

    /// <summary>While a battle's pictures are being loaded a pause frees nothing.</summary>
    public static bool img_not_free_flg;

    /// <summary>Black frames still to show.</summary>
    static int pause_draw_cnt;

    static bool isPaused;

    /// <summary>The screens take no input, and for how long.</summary>
    bool XD_pause;
    int XD_pause_wait;

    protected override void OnFocus(bool focused) => Runtime.Current.Audio.IsMuted = !focused;

    protected override void OnPause(bool paused)
    {
        isPaused = paused;
        pause_draw_cnt = BlackFramesOfPause;
        Runtime.Current.Audio.IsPaused = paused;
        SndDrv.HoldJingle(paused);
        if (paused)
            Suspend(Wk.game_system);
        else
            Return(Wk.game_system);
    }

    void Suspend(gameSystem core)
    {
        core.news_window_release();
        if (Bridge.Instance.IsActive)
        {
            XD_pause |= Bridge.Instance.IsFrameInteractable; // while a name is typed they take none, also after the pause
            XD_pause_wait = ScreensWait;
            Bridge.Instance.SetFrameInteractable(false);
            Driver.Camera?.Enabled = false;
            Driver.IsCameraOff = true;
        }
        var app = core.gameLibWork;
        app.zukanMonDrawPauseFlg |= app.zukanMonDrawFlg;
        if (!img_not_free_flg && core.map_img_set_flg != Freed)
        {
            core.SuspendObjDataRelease(app);
            core.map_img_free(app);
            core.map_img_set_flg = Freed;
        }
        core.suspendTimeSave();
        if (app.suspendTime == 0)
            app.suspendTime = gameSystem.currentTimeMillis();
    }

    static void Return(gameSystem core)
    {
        RuntimePermissionHelper.RequestedAction?.Invoke();
        RuntimePermissionHelper.RequestedAction = null;
        if (core.map_img_set_flg == Freed)
            (core.map_img_set_flg, core.map_img_set_cnt) = (Reloading, 0);
        if (core.gameLibWork.startGameTime == 0)
            core.gameLibWork.suspendTime = 0;
    }

    /// <summary>Whether the frame stays black, without a game step: during a pause and until everything is there again.</summary>
    static bool IsHeld(gameSystem core)
    {
        if (isPaused)
            return true;
        if (pause_draw_cnt > 0)
        {
            if (--pause_draw_cnt == 0)
                GKey.GKEY.init();
            return true;
        }
        if (core.map_img_set_flg == 0)
            return false;
        Reload(core);
        return true;
    }

    /// <summary>Brings back a part of what the pause has freed.</summary>
    static void Reload(gameSystem core)
    {
        var app = core.gameLibWork;
        if (core.map_img_set_cnt == 0)
            core.ResumeObjDataReset(app);
        else if (!core.map_img_set(app))
            return;
        if (++core.map_img_set_cnt < LastReloadStep)
            return;
        core.map_img_set_flg = 0;
        pause_draw_cnt = BlackFramesOfReload;
        core.keepUtcTimeReset(app);
        core.ueki_time_reset_chk(app);
    }

    void LetScreensGoOn()
    {
        if (Driver.IsCameraOff)
        {
            Driver.Camera?.Enabled = true;
            Driver.IsCameraOff = false;
        }
        if (!XD_pause)
            return;
        if (XD_pause_wait > 0)
            XD_pause_wait--;
        if (XD_pause_wait > 0 || !Bridge.Instance.IsActive)
            return;
        XD_pause = false;
        Bridge.Instance.SetFrameInteractable(true);
    }
}

public partial class gameSystem
{
    /// <summary>Pictures of the map: 0 there, -2 freed by a pause, 1 being loaded again; and the parts that are there.</summary>
    public int map_img_set_flg;
    public byte map_img_set_cnt;
}
