/// <summary>Keys that lie on the screen in every phase: the button beside the leader and the stick.</summary>
public partial class gameSystem
{
    void StepSystemKeys(GameLib app)
    {
        // States of the start (gameMode)
        const int FirstStep = 0, ThirdStep = 3, GameRuns = 4;
        var hasStick = false;
        switch (gameWork.gameMode)
        {
            case FirstStep:
                shared_data.sys_window_flg = SysWindow.Loading;
                shared_data.syswindow_key_on_wait = 0;
                notify_ctrl_init();
                gameWork.gameMode = 1;
                break;
            case < ThirdStep:
                gameWork.gameMode = ThirdStep;
                break;
            case ThirdStep:
                app.not_flip_cnt = 2;
                gameWork.gameMode = GameRuns;
                break;
            default:
                hasStick = RegisterSystemKeys(app);
                shared_data.sys_window_flg &= ~SysWindow.OneStep;
                if (shared_data.syswindow_key_on_wait > 0)
                    shared_data.syswindow_key_on_wait--;
                break;
        }
        if (!hasStick)
            shared_data.key_deg = -1;
    }

    /// <summary>True when the stick is there.</summary>
    bool RegisterSystemKeys(GameLib app)
    {
        if (shared_data.key_spr_not_draw != 0)
        {
            shared_data.menuKeyChk = Keys.Back;
            return false;
        }
        var hasStick = false;
        if (!AreSystemKeysAway())
        {
            if (select_btn_typ_get(app) != 0 && IsFieldFree(app) && (IsLeaderAtRest(app) || app.scr_flg[Flg.Vehicle] != Vehicle.Airship))
                SystemKey(TouchKey.Confirm, disp_size_ofs + 902, screen_ofy + 448, get_sys_image_size(0, 0) + 40, get_sys_image_size(0, 1) + 40, 2);
            hasStick = !IsLedByTaps(app) && !IsKeyPad(app) && !RoREZ.Bridge.Instance.IsActive;
            if (hasStick)
                RegisterStick(app);
        }
        if (app.menu_return[0] == 1 || (hasStick && app.menu_return[0] == 0))
            shared_data.menuKeyChk = Keys.Back;
        return hasStick;
    }

    /// <summary>Where it is not, a tap on the place of the button means the page or the screen that lies there.</summary>
    bool IsFieldFree(GameLib app) => !Scr_lock_chk_gsys(app) && app.scr_msg_wait == 0 && !RoREZ.Bridge.Instance.IsActive;

    /// <summary>The stick stays while something holds the field. A button alone goes.</summary>
    bool AreSystemKeysAway()
    {
        var window = shared_data.sys_window_flg;
        if ((window & SysWindow.Loading) != 0)
            shared_data.syswindow_key_on_wait = 0;
        return shared_data.syswindow_key_on_wait <= 0 && (window & (SysWindow.FieldIsHeld | SysWindow.Boot | SysWindow.Title | SysWindow.Loading)) != 0;
    }

    void SystemKey(int area, int x, int y, int width, int height, int process) => sys_key_req(area, x, y, width, height, 1, process, true);

    static bool IsLeaderAtRest(GameLib app)
        => app.ply_move_wait < 1 && draw_btn_spc < 1
            && app.gchr_x[app.plyIdx] == app.gchr_object_x[app.plyIdx] && app.gchr_y[app.plyIdx] == app.gchr_object_y[app.plyIdx];

    void RegisterStick(GameLib app)
    {
        if ((shared_data.sys_window_flg & SysWindow.Field) != 0 && shared_data.syswindow_key_on_wait <= 12)
            shared_data.syswindow_key_on_wait = 13;
        if ((app.joy & Keys.Directions) == 0)
            shared_data.key_deg = -1;
        var size = app.sys_save[SysByte.MoveMode] switch { 4 => 80, 3 => 120, _ => 100 };
        tag_typ_flg |= 1 << TouchTag.OnScreenPad;
        (sys_key_req_num, sys_key_req_tag) = (0, TouchTag.OnScreenPad);
        var moved = shared_data.key_disp_ofs[0];
        SystemKey(
            TouchKey.OnScreenPad, (kadomaruFlg ? -17 : -44) + moved.ofsX - disp_size_ofs, screen_ofy + moved.ofsY + 250,
            get_sys_image_size(2, 0) * size / 100 + 180, get_sys_image_size(2, 1) * size / 100 + 180, 3);
    }
}
