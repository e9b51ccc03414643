using System.Text;
using Valtena.Engine;

/// <summary>State that belongs to the core's class: switches of the device and the buffers of the input step.</summary>
public partial class gameSystem
{
    public const int SoftKeys = 122;

    /// <summary>Touch events that a queue holds.</summary>
    public const int SYS_TOUCH_MAX = 150;

    /// <summary>Sprites of map characters.</summary>
    public const int ChrSprMax = 200;

    /// <summary>Frames for each unit of a head shake's wait, and the longest look to the front between two to the side.</summary>
    public const int m_FuruWaitCnt = 1, m_FrontWaitMax = 5;

    /// <summary>Seconds and heights between which floating characters bob.</summary>
    public const float AmpTimeGchrFloating = 1, AmpMaxHighGchrFloating = 20, AmpMinHighGchrFloating = 15;

    /// <summary>Camera layers of the name entry and of the gacha's effects.</summary>
    public const int NameINputCamera = 9, GatyaEffectCamera = 4;

    public const int OPT_PTN = 1387, OPT_PTN_X = 172, OPT_PTN_Y = 133, APL_SIZE_PAR = 1;
    public const float TimeCsrZom = 2, TimeColPar = 1;

    public static GameWork gameWork = new();

    /// <summary>The game speaks Japanese.</summary>
    public static bool japan = true;

    // The input step: keys of the device, the back and menu keys, and how long soft keys are ignored.
    public static long dialog_trg, l2r2_flg, touch_time, end_off_key, old_key, backKeyTrg, backKeyChk, menuKeyTrg,
        menuKeyChk, menuKeyChkW, menuKeyChkOld, in_key_work, out_key_work, old_ev_time,
        sys_key_old_cnt, sys_key_old_cnt_w;
    public static int back_sys_key_mode = -1, key_back_flg, not_back_cnt, sys_key_clr_time, sys_key_req_wait, sys_key_req_wait_pad,
        sys_key_spd_x, sys_key_spd_y, SysScreenSizeX, SysScreenSizeY, key_up_down_flg, key_reset_buff_idx, sys_key_buff_idx;
    public static byte backKeyOnFlg, backKeyPadFlg;
    public static int[] key_reset_buff = new int[SYS_TOUCH_MAX];

    // Held, released and last pressed soft keys as key words.
    public static long[] sys_on_key_buff = new long[2], sys_off_key_buff = new long[2], last_sys_key_buff = new long[2],
        up_sys_key_buff = new long[2];

    // Soft keys, one row each: area and number, release mark, stick centre, press state, touch points and modes.
    public static long[,] sys_button_key = new long[SoftKeys, 16];
    public static long[] sys_req_release_req = new long[SoftKeys];
    public static int[,] sys_key_ana = new int[SoftKeys, 2], sys_buton_old_posi = new int[SoftKeys, 3];
    public static int[,,] sys_button_set_move = new int[SoftKeys, 3, 2];
    public static int[] sys_button_set_idx = new int[SoftKeys], sys_key_proc = new int[SoftKeys], sys_key_draw_proc = new int[SoftKeys];

    // Touches: two queues of events (kind, x, y), the touch points of the frame and the last taps.
    public static int sys_touch_swap, sys_touch_now_idx, touch_sensor_flg, last_mv_x, last_mv_y, last_mv_timer, last_tap_x, last_tap_y,
        touch_nor_cnt, touch_nor_mode_back;
    public static bool touch_nor_chg;
    public static int[,,] sys_touch_on_buff = new int[2, SYS_TOUCH_MAX, 3], sys_touch_off_buff = new int[2, SYS_TOUCH_MAX, 3];
    public static int[] sys_touch_on_cnt = new int[2], sys_touch_off_cnt = new int[2];
    public static long[,] touch_posi_work = new long[3, 5];
    public static int[] key_newx = new int[3], key_newy = new int[3], key_newidx = new int[3], key_flgp = new int[3];

    // Tilting the device.
    public static int katamuki_sensor_in_flg, sensor_data_in;
    public static short[] dxyz = new short[3];
    public static KATAMUKI_KEY _katamuki_key_work = new();
    public static KATAMUKI _sys_katamuki = new(), _sys_now_katamuki = new();

    // The field: waits after effects, views and moves, and what floats or is carried.
    public static int move_start_wait, efe_zoom_wait, view_move_wait, scr_move_wait, scr_snd_memo, airship_noru_draw_wait,
        gchr_tbox_flg, gchr_pop_item_flg, cel_move_cnt;
    public static short fairy_move_ofs;

    // Messages: portraits that a speaker gets unless the script says otherwise.
    public static int msg_win_draw, skil_butup_pos, skil_butup_num;
    public static bool bustup_skip;
    public static StringBuilder pname_chg_str = new();
    public static int[]
        def_face_name = new int[50], def_face_chr = new int[50], def_face_posi = new int[50], def_face_type = new int[50],
        def_face_mouth = new int[50], def_face_tere = new int[50], def_face_sub_type = new int[50],
        def_face_mouth_sub_type = new int[50], def_face_opt1 = new int[50], def_face_opt1_x = new int[50],
        def_face_opt1_y = new int[50], def_face_opt2 = new int[50], def_face_opt2_x = new int[50], def_face_opt2_y = new int[50];

    // Battle: fighters in the order of their attacks.
    public static int btlAttackIdx = -1;
    public static int[] btlAttackIdxBuff = new int[100];
    public static bool fukugou_chart_flag;

    // Notices and the core's own dialog.
    public static int dialog_draw_out, story_notify_cnt;
    public static string sys_dialog_titile = "", sys_dialog_msg = "";
    public static string?[] story_notify_titile = new string?[5], story_notify_msg = new string?[5];

    // Drawing: brightness in percent, tint of the map, fonts and screenshots.
    public static int set_col_per = 100, draw_btn_spc, draw_btn_spc_typ, font_reset_flg, text_font_start_flg, screen_shot_timer,
        screen_shot_timer2, deb_pic_num;
    public static Color mapwritecol = Color.White;

    // Music that waits for its start; -2: no advertisement holds the music.
    public static int bgm_req_wait, bgm_req_wait_no, ads_bgm_no = -2, ads_stop_cnt;

    // Kinds of phones, permissions, purchases and downloads.
    public static int iphoneX, is701SH, iphoneX_flg, ios_init_set_flg, first_exec_flg, first_ms_chk, kakin_point_add_req,
        final_gage_len = -1;
    public static bool requestedActionFlag, share_updateFlag, dataDownLoadCancel;
    public static long www_load_size;

    static gameSystem() => Statics.OnReset(static () =>
    {
        gameWork = new GameWork();
        (_katamuki_key_work, _sys_katamuki, _sys_now_katamuki) = (new KATAMUKI_KEY(), new KATAMUKI(), new KATAMUKI());
        pname_chg_str.Clear();
    });
}
