using GKey;
using Slb;
using Valtena.Engine;

/// <summary>One step of the game: devices, sound, keys, the picture. The order is what everything else relies on.</summary>
public partial class gameSystem
{
    /// <summary>All effects above the menus are to end. Stays until none is left.</summary>
    public bool menuEfeAllDestroyFlg;

    public void game_exec()
    {
        var app = gameLibWork;
        // Devices. A step that the player does not see takes no touches.
        key_back_flg = 0;
        GKEY.InputControl();
        if (not_render_flg == 0)
        {
            onTouchEvent();
            double_touch_ctrl();
        }
        timeAmplitude += (float)Runtime.Current.Clock.FrameSeconds;
        // Sound
        bgm_req_ctrl(app);
        SndDrv.snd_drv_ctrl();
        // Keys
        sys_touch_ctrl();
        key_ctrl();
        StepPad(app);
        SettleLead();
        FindPointedKey();
        key_event_back_wait = Math.Max(key_event_back_wait - 1, 0);
        // The picture. Whoever draws a key or a list registers its area again.
        SoftKeyAreas(TouchKey.MarkAll);
        drag_area_reset();
        paint(app);
        // What follows it
        vib_ctrl();
        jingle_play_chk();
        StepSystemKeys(app);
        notify_ctrl();
        // Areas that nobody has registered again
        if (shared_data.key_off_stop_cnt < 1)
            SoftKeyAreas(TouchKey.ReleaseMarked);
        else
            shared_data.key_off_stop_cnt--;
        sys_key_ctrl_end();
        drag_area_clr();
        if (star_efe_destroy != 0)
            star_efe_destroy--;
        PlyKeepSeCtrl();
        GKEY.TouchEndSet();
    }

    void SoftKeyAreas(int what) => sys_key_req(what, -1, -1, -1, -1, 0, 0, true);

    void StepPad(GameLib app)
    {
        if (app.joy_wait != 0)
        {
            app.joyCntPad = app.joyPad = 0;
            return;
        }
        check_dim_key_get();
        dim_key_move_ctrl();
    }

    /// <summary>Draws the phase that the game is in, or the question whether to quit.</summary>
    public void paint(GameLib app)
    {
        menuEfeAllDestroyFlg &= req_efe_idx != 0;
        reverse_warp_delete_move_key(app);
        if (camResetCount != 0)
        {
            cameraReset();
            camResetCount--;
        }
        ReturnFromPause(app);
        if (app.game_end_flg >= QuitStep.Opens)
        {
            Runtime.Current.Clock.IsResting = true;
            FillScreen(app, Rgb.Black);
            BeginNextLayer();
            draw_end_dialog(app);
            return;
        }
        if (shared_data.err_code != 0 && app.gamPha != Pha.Boot) // the boot tries again what failed
            app.not_flip_cnt = 0;
        else if (app._init_flg == 0)
            return;
        else
            StepPhase(app);

        AskToClose(app);
        if (app.game_end_flg == QuitStep.Wanted)
        {
            back_mesh_draw(app, Veil.OfQuestion, 100);
            MapBloomOff();
            app.game_end_flg = QuitStep.Opens;
        }
        if (!app.battle_flg)
            OutAreaFillRect(app);
        app.zukanMonDrawPauseFlg = false;
    }

    void StepPhase(GameLib app)
    {
        if (app.dialogFlg == 0 && app.draw_gage_flg != 0)
        {
            draw_gage(app, app.draw_gage_len);
            return;
        }
        if (app.paint_sub_flg != 0)
            return;
        app.msgDrawFlg = app.menuBackDrawFlg = false;
        back_sys_key_mode = -1;
        kakin_point_add_ctrl(app);
        app.paint_sub_flg = 1;
        paint_sub(app);
        app.paint_sub_flg = 0;
        if (back_sys_key_mode != -1)
            app.sys_save[SysByte.MoveMode] = (sbyte)back_sys_key_mode;
    }

    /// <summary>Whole seconds since the program began, as milliseconds.</summary>
    public static long currentTimeMillis() => (long)Runtime.Current.Clock.RealSinceStart() * 1000;

    /// <summary>The time of a pause is no play time, and keys pressed before it mean nothing any more.</summary>
    void ReturnFromPause(GameLib app)
    {
        if (app.startGameTime == 0 || app.suspendTime == 0)
            return;
        app.startGameTime += Math.Max(0, currentTimeMillis() - app.suspendTime);
        app.suspendTime = 0;
        key_buf_clear();
        app.joyCnt = app.joyCntPad = app.joyCntPadCnt = app.joyPad = app.joy_mem = 0;
        app.joy = app.joyTrg = app.joy_wait = app.joyOld = app.joyNowTrg = app.joyOldOffTrg = 0;
    }

    /// <summary>After a warp that leads back the held direction does not count, lest the leader walk into it again.</summary>
    void reverse_warp_delete_move_key(GameLib app)
    {
        if (!app.reverse_warp_delete_move_key_flg)
            return;
        if (--app.reverse_warp_delete_move_key_time <= 0)
        {
            app.reverse_warp_delete_move_key_time = 0;
            app.reverse_warp_delete_move_key_flg = (app.joy & Keys.Up) != 0;
        }
        app.joyCnt = app.joy = app.joyTrg = 0;
    }
}
