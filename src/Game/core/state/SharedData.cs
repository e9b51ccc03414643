public partial class gameSystem
{
    /// <summary>What drawing, sound, keys and menus share. There is one, made with the core object.</summary>
    public class SHARED_DATA
    {
        // Keys and pad. key_deg is the angle of the analog direction, -1 without one.
        public long menuKeyChk, analog_key_dir_flg, analog_key_dir_flg_old;
        public int
            touch_sensor_flg, sys_key_req_wait, analog_gage_y, analog_key_dir_idx_old, sys_window_flg, syswindow_key_on_wait,
            chr_key_icon_flg, key_spr_not_draw, key_off_stop_cnt, key_deg;
        public sbyte system_key_wait;
        public bool gamIniFlg;
        public int[] analog_gage_x_w = new int[4];
        public int[] analog_gage_y_w = new int[4];

        /// <summary>Where the pictures of the on-screen keys are moved to.</summary>
        public KeyOfs[] key_disp_ofs = [.. Enumerable.Range(0, 11).Select(_ => new KeyOfs())];

        // Sound.
        public float sound_main_vol;
        public int
            sound_init_flg, se_not_req, sound_all_stop_flg, _soundFlg, bgm_no, bgm_wait, enable_vol, not_chg_bgm, chg_bgm,
            scr_bgm_stop;
        public sbyte scr_bgm_set_flg;

        // Pictures, fonts and drawing.
        /// <summary>The texture of each picture slot, -1 while the slot is free.</summary>
        public int[] all_img = new int[256];
        public int[] sys_tex_font = new int[13];
        public int
            spr_req_cnt, frate_high, system_nor_font, system_small_font, system_font, StringEdgeFlg, texture_spr_zoom,
            sys_spc_col_flg, sys_2d_ofs_x, sys_2d_ofs_y, fill_tex_no, map_write_texture, old_color_r, old_color_g, old_color_b,
            old_color_a, now_col, now_alpha, draw_string_add_x, code_string_add_x_w;
        public short cut_cen_idx;
        public sbyte alpha_mode, back_shake, sprite_hanten_flg, wait_ofs, draw_3d_flg;

        // Screen.
        public int offwidth, offheight;

        // Menus and dialogs.
        public int
            dialog_put_flg, menu_select_flg, main_menu_flg, menu_str_num, menu_spr_start_no, menu_one_select, _cur_sel_wait,
            _selNum, _cur_next, _cur, not_sel_cnt, menu_timer;

        // Effects.
        public int efe_pri;
        public short[] efe_buff_data_x = new short[200];
        public short[] efe_buff_data_y = new short[200];
        public short[] efe_buff_data_z = new short[200];
        public short[] one_draw_efe_idx = new short[35];
        public sbyte effect_req_cnt;

        // The rest. btl_scr_ofs_... moves the battle view sideways.
        public int
            err_code, spc_record_flg, sys_flag_3gs, dl_file_per, dl_file_mode, eve_skip_adr, kyu_timer, btl_scr_ofs_x,
            btl_scr_ofs_x_sub, btl_scr_ofs_spd;
        public sbyte pause_flg;
    }

    /// <summary>How far the picture of an on-screen key is moved.</summary>
    public class KeyOfs
    {
        public short ofsX, ofsY;
    }
}
