using Valtena.Engine;

public partial class gameSystem
{
    /// <summary>
    /// The work record: nearly all state of the running game, as plain fields. There is one; the core's methods take it as
    /// their first argument. Only the variables, the flags and the system record reach a file.
    /// </summary>
    public partial class GameLib
    {
        public const int VariableCount = 63952;
        public const int FlagByteCount = 7000;
        public const int SystemRecordLength = 356;

        /// <summary>Cells a side of the largest map.</summary>
        public const int MapSize = 300;
        public const int CellSize = 60;
        public const int MostParts = 8000; // different cells of a map, ground and things together; the last number is none
        public const int MapCharacters = 229;
        public const int Nobody = 230; // in place of a character's number
        public const int MapWarps = 120;

        /// <summary>Patterns cut from the pictures in the image slots.</summary>
        public const int PatternCount = 1905;

        /// <summary>Scripted moves that can run at a time, and the steps of each.</summary>
        public const int MoveSlots = 32, MoveSteps = 25;

        /// <summary>Entries of item and shop lists.</summary>
        public const int ListLength = 594;

        /// <summary>Battlers 0 to 8 are the party's side, 9 to 17 the enemies.</summary>
        public const int Battlers = 18, BattleSide = 9;

        /// <summary>Entries of the drop and damage queues of a battle.</summary>
        public const int BattleQueue = 500;

        // The keys of the frame, one bit each (see Keys).
        public long joy; // held now
        public long joyTrg; // asks for something in this frame: a touch as it is RELEASED over its area, the rest as it is pressed
        public long joyNowTrg; // newly pressed in this frame, touches too
        public long joyCnt; // as joyNowTrg, and again and again while it is held: for cursors
        public long joyOldOffTrg; // joyTrg of the frame before: the core's buttons act on it
        public long joyOffTrg; // touches released over their area
        public long joyOld; // joy of the frame before
        public long joyAdd; // held now or in the frame before, which bridges a gap of one frame
        public long joyAddTrg, joyAddOld; // what is new in joyAdd; joyAdd of the frame before
        public long joyPad, joyCntPad; // confirm on a pad or the keyboard: held; at once and again while it is held
        public long joyCntPadCnt, joy_mem; // how far the repeats are, and the keys that joyCnt repeats
        public long joy_wait; // no bits: frames for which joy, joyTrg, joyNowTrg and joyAdd stay 0
        public long key, joyKeyOld, joyJustTrg, next_key_trg;

        // The phase, the log of the last 150 messages and the quit dialog.
        public string? str_buff, keep_scr_name;
        public int gamPha; // what the game is doing (Pha); each phase sets the next one
        public int mnuFlg; // what is open over the field, bits of MnuFlg; 0 for nothing
        public int
            fontHeight, fonty, _offwidth, _offheight, width, height, _pause_flg, vib_cnt, shousai_set_idx,
            scr_msg_draw_chk, scr_msg_record, key_zero_cnt, key_zero_cnt_time, spc_key_zero_cnt_time,
            not_key_zero_cnt_time, scr_msg_draw_cnt, scr_msg_draw_cnt_old, not_scr_msg_draw_cnt, scr_msg_draw_flg_cnt,
            scr_msg_draw_flg_cnt_max, keep_scr_name_idx;
        public byte game_end_flg; // the question whether to quit (QuitStep); 0: nobody asks
        public byte rireki_disp_flg; // 1 while the log of what was said is open
        public byte end_idx, end_jump_time, end_y_spd, rireki_key_wait;
        public short not_flip_cnt; // how many steps are to run unseen, all within one frame
        public short end_y_anime, end_y_anime_add, scr_keep_msg_idx, scr_keep_msg_idx2, not_flip_cnt_w, msg_not_clr_cnt;
        public bool end_y_jump, menuBackDrawFlg, dialogSuspendWait;
        public string?[] soft_label = new string?[2];
        public sbyte[] menu_return = new sbyte[2];
        public sbyte[] c_menu_return = new sbyte[2];
        public bool[] texture_load_flg = new bool[200];
        public string?[] shousai_draw_kouka = new string?[50];
        public string?[] shousai_draw_param = new string?[50];
        public string?[] now_scr_msg = new string?[11];
        public string?[] save_now_scr_msg = new string?[11];
        public string?[] scr_keep_msg = new string?[150];
        public int[] scr_keep_msg_code_flg = new int[150];
        public int[] scr_keep_msg_line = new int[11];
        public int[] scr_msg_draw_flg = new int[11];
        public short[] scr_keep_name_idx = new short[150];
        public string[] dia_sub_str = ["", "", "", "", ""];

        // System record (see SysByte) and display settings.
        public sbyte btlMapQualitySetting;
        public bool isMapLigthFlash;
        public byte mini_map_draw_time;
        public sbyte[] sys_save = new sbyte[SystemRecordLength]; // places: SysByte

        // Dialogs and key requests.
        public byte reset_cnt;
        public int dialogFlg; // not 0 while a dialog of the core's own is open
        public int fieldDialogFlg, not_key_wait;
        public sbyte sys_key_req_hosei_flg;
        public bool sys_key_req_cancel, gamIniFlg, gamIniFlg2, gamIniFlg3;

        // Modes, timers, drawing colours with their alphas, the core's own dialog (dia...), the shared selection control
        // (sel...) and effect objects kept for reuse.
        public sbyte
            camLayerChgCount, genFlg, styleSelIdx, stylePha, joyCnt_cnt, paint_sub_flg, startOptionIdx, genFlgKeep;
        public int sysTim; // steps since the start; those behind a dialog don't count
        public int genCnt; // a counter that each phase uses as it likes
        public int selNum, selMax, selVec; // the cursor of the core's own lists: its entry, how many there are, how they lie (SelVec)
        public int
            genCnt2, _init_flg, mapTim, movTim, curTim, curTim2, gamMod, gamModNext, gamModBack, errNum, bk_gamPha,
            bk_bgm, mov_vec, mov_joy_old, now_col, now_alpha, huti_col, huti_alpha, shadow_col, shadow_alpha, diaIcon,
            dia_sub_str_col_num, dia_str_col_num, diaTim, bk_selNum, bk_selMax, bk_selVec, selXlen, bk_selXlen,
            selLoopMode, bk_selLoopMode, selOpt, selOptSta, selOptKeep, genCntKeep, menu_sel, vib_time_cnt,
            reverse_warp_delete_move_key_time, keepCullingMask;
        public short menuFadeTime, menuBackFadeTime; // frames for which a full screen, or the menu's backdrop, still fades in; below 0 it fades out
        public short draw_gage_flg, draw_gage_len, dialogAniTime, dialogAniTimeBtl;
        public float curMov, keepIntensity;
        public bool
            msgDrawFlg, isMenuBackDel, diaCodeDrawFlg, titleBackDrawFlg, reverse_warp_delete_move_key_flg;
        public string diaStr = "";
        public string diaSubStr = "";
        public string diaTtlStr = "";
        public byte hitFadeTime, backMeshAlphaLockTime, tubo_efe_set;
        public long startGameTime, suspendTime;
        public DirectionalLight? d_light;
        public Transform? d_lightTrans;
        public sbyte[] startOptionData = new sbyte[4];
        public string?[] selBuf = new string?[3];
        public SceneObject?[] recycleEffectObject = new SceneObject?[9];
        public bool[] isRecycleEffectLoad = new bool[9];
        public bool[] isPoolEffectLoad = new bool[9];
        public SceneObject?[] poolEffectObject = new SceneObject?[5];
        public int[] poolEffectNo = new int[5];

        // Image patterns (four values each: x, y, width, height) with the picture slot of each, soft keys, full-screen
        // transitions and the current map.
        public int sftKeyChg, sftKeyChg2; // captions that the two soft keys are to get (sftKeyTbl, 0 is none); -1: they stay as they are
        public int efe_draw_flg, efe_fade_draw_flg; // effect over the whole picture (Efe), with Efe.IsOver at its end, and a second one over it; 0 for none
        public int efe_draw_time, efe_draw_spd, efe_draw_next_bg; // frames that it has left, and what efe_set calls spd and bg
        public int
            sftKeyNum, sftKeyNum2, bk_sftKeyChg, efe_draw_st_time, efe_fade_draw_time, efe_fade_draw_st_time,
            efe_fade_draw_next_bg, efe_draw_key_wait, credit_idx, mapNum, fldNum, plaNum, soubiWepParam, soubiAmrParam,
            soubiHelmParam;
        public sbyte ttlDsp, get_res_mode, get_res_mode_idx, proPha;
        public bool map_op_del_flg, is_efe_draw_top_layer;
        public short map_effect_mode, draw_req_alpha, pro_str_idx;
        public short[] all_ptn = new short[7620];
        public short[] all_idx = new short[1905];
        public sbyte[] img_type_tbl = new sbyte[71];
        public short[] efe_draw_slide_x = new short[32];
        public short[] efe_draw_slide_spd = new short[32];
        public short[] mov_yuka_x = new short[2];
        public short[] mov_yuka_y = new short[2];
        public short[] mov_yuka_chk_chr = new short[2];
        public sbyte[] any_buff = new sbyte[524288]; // bytes of the file that was read last

        // Title, logo, fades and the words of the random streams: 0 is the main stream, 1 the gacha.
        public short trans_mode; // turns the next pictures: 0 to 3 quarter turns, + 4 mirrored
        public int logo_idx, logo_cnt, fade_cnt, init_flg, gamPhaMem;
        public byte logoFadeTime, logoFadeTime2;
        public bool fade_read_flg, titleCtrlEnd;
        public float logoTime;
        public string? modName;
        public long[] srnd_x = new long[2];
        public long[] srnd_y = new long[2];
        public long[] srnd_z = new long[2];
        public long[] srnd_w = new long[2];
    }
}
