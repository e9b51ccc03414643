using Valtena.Engine;

public partial class gameSystem
{
    // The characters of the map and the player's movement.
    public partial class GameLib
    {
        // 0 is the leader, 1 his partner while they go different ways; on the map of the world 1 and 2 are ship and airship.
        // One entry per character: place with previous, target and start places, direction, movement, hops and rotation,
        // picture, hit box, event link and speech balloon.
        public bool next_dir_unlock;
        public int event_after_chk_time;
        public MapParticleManager MapParticleManager = new();
        public short ply_old_x, ply_old_y;
        public int[] gchr_atr_size_x = new int[MapCharacters]; // pixels of the ground that it takes
        public int[] gchr_atr_size_y = new int[MapCharacters];
        public int[] gchr_flg = new int[MapCharacters]; // bits of ChrFlg; 0: there is nobody
        public int[] gchr_flg2 = new int[MapCharacters]; // bits of ChrFlg2
        public int[] gchr_z = new int[MapCharacters]; // height above the ground, 4096 a pixel
        public int[] gchr_old_z = new int[MapCharacters]; // not a height: hops that are left, + 10 × their kind
        public int[] gchr_object_z = new int[MapCharacters]; // not a height: the speed at which it rises
        public int[] gchr_bef_z = new int[MapCharacters]; // not a height: turns during its hops
        public int[] gchr_pyon_wait = new int[MapCharacters];
        public int[] gchr_pyon_wait_add = new int[MapCharacters];
        public int[] gchr_curve_count = new int[MapCharacters];
        public int[] gchr_curve_time = new int[MapCharacters];
        public int[] gchr_curve_mode = new int[MapCharacters];
        public int[] gchr_muki_cnt = new int[MapCharacters];
        public int[] gchr_muki_add = new int[MapCharacters];
        public int[] gchr_make_z = new int[MapCharacters]; // not a height: gchr_object_z as each hop begins
        public int[] gchr_add_z = new int[MapCharacters];
        public int[] gchr_add_zspd = new int[MapCharacters];
        public int[] gchr_para1 = new int[MapCharacters];
        public int[] gchr_scale_wait_cnt = new int[MapCharacters];
        public int[] gchr_scaleW_cnt = new int[MapCharacters];
        public int[] gchr_scaleH_cnt = new int[MapCharacters];
        public int[] gchr_color_wait_cnt = new int[MapCharacters];
        public int[] gchr_color_cnt = new int[MapCharacters];
        public short[] gchr_x = new short[MapCharacters]; // where it is: top left corner in pixels of the map
        public short[] gchr_y = new short[MapCharacters];
        public short[] gchr_make_base_x = new short[MapCharacters];
        public short[] gchr_make_base_y = new short[MapCharacters];
        public short[] gchr_make_pos_x = new short[MapCharacters];
        public short[] gchr_make_pos_y = new short[MapCharacters];
        public short[] gchr_make_flg = new short[MapCharacters];
        public short[] gchr_ofy = new short[MapCharacters]; // pixels by which it is drawn higher
        public short[] gchr_old_x = new short[MapCharacters]; // gchr_object_x of the frame before
        public short[] gchr_old_y = new short[MapCharacters];
        public short[] gchr_object_x = new short[MapCharacters]; // where its step ends; the same as gchr_x while it stands
        public short[] gchr_object_y = new short[MapCharacters];
        public short[] gchr_bef_x = new short[MapCharacters]; // gchr_x of the frame before; of a moving floor, where it turns back
        public short[] gchr_bef_y = new short[MapCharacters];
        public short[] gchr_add_pru = new short[MapCharacters];
        public short[] gchr_kubifuri_cnt = new short[MapCharacters];
        public short[] gchr_kubifuri_wait = new short[MapCharacters];
        public short[] gchr_kubifuri_ptn = new short[MapCharacters];
        public short[] gchr_start_x = new short[MapCharacters];
        public short[] gchr_start_y = new short[MapCharacters];
        public short[] gchr_move_end_x = new short[MapCharacters];
        public short[] gchr_move_end_y = new short[MapCharacters];
        public short[] gchr_move_wait = new short[MapCharacters];
        public short[] gchr_image_num = new short[MapCharacters]; // its look, a place in image_ptn
        public short[] gchr_object_muki = new short[MapCharacters]; // where it turns to little by little; -1 for nowhere
        public short[] gchr_object_muki_old = new short[MapCharacters];
        public short[] gchr_object_muki_add = new short[MapCharacters];
        public short[] gchr_make_x = new short[MapCharacters]; // where it came in
        public short[] gchr_make_y = new short[MapCharacters];
        public short[] gchr_spd = new short[MapCharacters]; // pixels a frame
        public short[] gchr_hp_max = new short[MapCharacters];
        public short[] gchr_bas_spd = new short[MapCharacters];
        public short[] gchr_hp = new short[MapCharacters]; // 0 or 1, and not the HP of fights
        public sbyte[] gchr_ofy_tim = new sbyte[MapCharacters];
        public sbyte[] gchr_add_pru_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_rot_add = new sbyte[MapCharacters];
        public sbyte[] gchr_rot_muki = new sbyte[MapCharacters];
        public sbyte[] gchr_char_type = new sbyte[MapCharacters]; // ChrKind
        public sbyte[] gchr_muki = new sbyte[MapCharacters]; // where it looks (Direction)
        public sbyte[] gchr_muki_new = new sbyte[MapCharacters];
        public sbyte[] gchr_object_muki_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_object_muki_wait = new sbyte[MapCharacters];
        public sbyte[] gchr_move_muki = new sbyte[MapCharacters]; // where it walks (Direction)
        public sbyte[] gchr_move_type = new sbyte[MapCharacters]; // MoveKind
        public sbyte[] gchr_atr_type = new sbyte[MapCharacters];
        public sbyte[] gchr_ofs_x = new sbyte[MapCharacters];
        public sbyte[] gchr_ofs_y = new sbyte[MapCharacters];
        public sbyte[] gchr_ptn_cnt = new sbyte[MapCharacters]; // counts through the pictures of its walk
        public sbyte[] gchr_make_muki = new sbyte[MapCharacters];
        public sbyte[] gchr_old_move = new sbyte[MapCharacters];
        public sbyte[] gchr_think_cnt = new sbyte[MapCharacters]; // frames that it still waits
        public sbyte[] gchr_act_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_muki_chg = new sbyte[MapCharacters];
        public sbyte[] gchr_eve = new sbyte[MapCharacters];
        public sbyte[] gchr_fuk = new sbyte[MapCharacters];
        public sbyte[] gchr_fuk_mode = new sbyte[MapCharacters];
        public sbyte[] gchr_fuk_move_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_fuk_life_time = new sbyte[MapCharacters];
        public sbyte[] gchr_ang_wait = new sbyte[MapCharacters];
        public sbyte[] gchr_ang_wait_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_ang_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_ang_idx = new sbyte[MapCharacters];
        public sbyte[] gchr_ang = new sbyte[MapCharacters];
        public sbyte[] gchr_make_ang = new sbyte[MapCharacters];
        public sbyte[] gchr_rot_add_frame = new sbyte[MapCharacters];
        public sbyte[] gchr_rot_add_frame_add = new sbyte[MapCharacters];
        public sbyte[] gchr_stp_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_spc_type = new sbyte[MapCharacters]; // AnswerKind
        public sbyte[] gchr_blend_add_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_blend_add_num = new sbyte[MapCharacters];
        public short[,] gchr_move_tbl_idx = new short[MapCharacters, 2];
        public MapEffect?[] gchr_efe_obj = new MapEffect?[MapCharacters];
        public float[] gchr_scaleW = new float[MapCharacters];
        public float[] gchr_scaleW_add = new float[MapCharacters];
        public float[] gchr_scaleH = new float[MapCharacters];
        public float[] gchr_scaleH_add = new float[MapCharacters];
        public float[] gchr_make_scaleW = new float[MapCharacters];
        public float[] gchr_make_scaleH = new float[MapCharacters];
        public Color[] gchr_color = new Color[MapCharacters];
        public Color[] gchr_color_add = new Color[MapCharacters];

        // More of the characters, then the player: forced moves (ply_fmov_...), sliding, jumps, falls, lifts and skills
        // used on the field.
        public short
            view_char, nuru_xw, nuru_yw, mapNumDsp, plaNumDsp, null_parts_map_num, scr_move_flg, scr_sel_idx,
            worpMukiSub, now_chr_worp_flg, now_hit_worp_idx, hit_worp_idx_cancel, now_hit_chr_num, chr_disp_off_x,
            chr_disp_off_y, last_sepa_cnt, hpAdd, gchr_up_disp_cnt, egg_mon_make_flg, mini_map_zoom, mini_map_put_w,
            mini_map_put_h, mini_map_png_act, mini_map_png_px, mini_map_png_py, mini_map_png_w, mini_map_png_h,
            mini_map_png_siz, mini_map_obj_act, mini_map_obj_px, mini_map_obj_py, msg_next_lock, eve_mag_chr,
            door_op_msg_wait, scr_eve_move_suikomi_eve, scr_eve_move_suikomi_chr, scr_go_pause_mode, scr_go_pause_kill,
            chr_make_pos_typ, chr_mov_x, chr_mov_y, chr_eve_pos_x, chr_eve_pos_y, chr_eve_fal_siz, flo_idx_max,
            atrWlkStiStart, chgWlkCnt;
        public int plyIdx; // the character whom the player leads: 0, or 1 while two go different ways
        public int ply_sub_num; // the other of the two; MapCharacters - 1, which is nobody, while there is only one
        public int ply_act_flg, ply_act_num; // what the leader does besides walking (Act), and who or what is carried, thrown or jumping; -1 for none
        public int scr_now_x, scr_now_y; // where the view is to be; what is drawn (scr_x) follows
        public int
            make_scr_x, make_scr_y, ply_npc_num, ply_npc_img, ply_npc_muki, now_mov_flg, map_haba, spc_load_flg,
            game_think_cnt, map_fade_cnt, local_map_jmp, worp_on_flg, chg_not_cnt, worpPosAddX, worpPosAddY, mapLvl,
            OldmapNum, map_continue_flg, diaMod, last_move_cnt, scr_unlock, player_walk_end_flg_bk, gchr_talk_id,
            move_masu_flg, worp_ret, omori_wit, omori_wit_old, brkChrIdx, squ_hit_cnt, pshCnt, bk_talk_id, boots_time,
            spike_time, not_srip_cnt, old_speed, chr_ind_spd, throw_ofs, cntStp, scr_msg_wait_mem, scr_msg_next_cnt,
            yes_no_flg, title_wait, scr_now_xw, scr_now_yw, add_scr_x, add_scr_y, add_scr_x_work, add_scr_y_work,
            scr_stop_idx, next_sroll_init, deathMapCnt, deathMapNum, deathPlaNum, ms_lock_cnt, ms_lock_work,
            ply_nor_skill_button, ply_nor_skill, ply_nor_skill_mode, ply_nor_skill_muki, ply_nor_skill_x,
            ply_nor_skill_y, ply_nor_skill_x_old, ply_nor_skill_y_old, ply_nor_skill_x_old2, ply_nor_skill_y_old2,
            ply_nor_skill_add_x, ply_nor_skill_add_y, ply_nor_skill_talk_id, ply_hit_mv_cnt, nuru_vec, now_worp_hit,
            worpPosXSub, worpPosYSub, ply_efe_num, ply_efe_cnt, inhala_dis, old_ply_act_num, ply_act_time_out,
            ply_act_ach_max, ply_up_cnt, ply_srp_cnt, ply_hit_mst, flo_start_idx, atrCnt_hedge_hit, atrCnt_L_hit,
            atrCnt_blk_hit, draw_fall_line, map_hit_umi, map_hit_base;
        public long chg_key_flg, chg_key_flgw;
        public sbyte
            worpWalkOld, move_add_muki, first_suberi_flg, play_lock_cnt, chr_ind_muki, spCnt, ply_fal_flg,
            ply_act_ach_cnt, ply_sub_jmp_flg, ply_ent_flg, ply_srp_flg, ply_jmp_cnt, flo_ply_sub_flg, lif_thw_flg;
        public bool map_parts_up2_flg;
        public short[][] ply_pos_buf = Rows<short>(12, 2);
        public short[][] bk_ply_pos_buf = Rows<short>(12, 2);
        public short[] ply_sub_jmp_pos = new short[6];
        public short[] ply_act_mov_pos = new short[6];
        public short[] ply_act_mov_sub = new short[6];
        public int[] gchr_spd_x = new int[MapCharacters];
        public int[] gchr_spd_y = new int[MapCharacters];
        public short[] gchr_stat_idx = new short[MapCharacters];
        public short[] gchr_dmg = new short[MapCharacters];
        public short[] gchr_dam_acm = new short[MapCharacters];
        public short[] gchr_str = new short[MapCharacters];
        public short[] gchr_def = new short[MapCharacters];
        public short[] gchr_change = new short[MapCharacters];
        public short[] gchr_wait_cnt = new short[MapCharacters];
        public short[] mst_mov_par1 = new short[MapCharacters];
        public short[] mst_mov_par2 = new short[MapCharacters];
        public short[] gchr_think_val = new short[MapCharacters];
        public sbyte[] gchr_bur_chr = new sbyte[MapCharacters];
        public sbyte[] gchr_talk_flg = new sbyte[MapCharacters]; // where it looks while it is spoken to; -1: nobody speaks to it
        public sbyte[] gchr_spc = new sbyte[MapCharacters];
        public sbyte[] gchr_alpha = new sbyte[MapCharacters]; // opacity in percent
        public sbyte[] gchr_think_dat = new sbyte[MapCharacters];
        public sbyte[] gchr_dam_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_mtk_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_atk_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_out_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_dam_sub = new sbyte[MapCharacters];
        public sbyte[] gchr_weight = new sbyte[MapCharacters];
        public sbyte[] gchr_dam_atb = new sbyte[MapCharacters];
        public sbyte[] mst_nxt_stp = new sbyte[MapCharacters];
        public sbyte[] mst_mov_typ = new sbyte[MapCharacters];
        public sbyte[] mst_mov_tim = new sbyte[MapCharacters];
        public sbyte[] gchr_rot_cnt = new sbyte[MapCharacters];
        public sbyte[][] gchr_height = Rows<sbyte>(MapCharacters, 4); // levels of the ground below its corners, see map_dat_height
        public int[][] chkID = Rows<int>(4, 4);
        public sbyte[] savVer = new sbyte[4];
        public int[] ply_fmov_x = new int[2]; // [0 or 1, see plyIdx]: gchr_x with its fraction, 65536 a pixel
        public int[] ply_fmov_y = new int[2];
        public int[] ply_fmov_spd = new int[2];
        public int[] ply_fmov_spd_x = new int[2];
        public int[] ply_fmov_spd_y = new int[2];
        public int[] v2_scr_now_x = new int[2];
        public int[] v2_scr_now_y = new int[2];
        public int[] v2_add_scr_x = new int[2];
        public int[] v2_add_scr_y = new int[2];
        public int[] v2_old_scr_x = new int[2];
        public int[] v2_old_scr_y = new int[2];
        public int[] oldMapX = new int[2];
        public int[] oldMapY = new int[2];
        public int[] ply_slw_cnt = new int[2];
        public int[] draw_fall_line_fall = new int[2];
        public sbyte[] ply_fmov_muki = new sbyte[2];
        public long[] suberi_key = new long[2];
        public long[] chr_ptn_lock = new long[2];
        public short[] chr_ptn_lock_wait = new short[2];
        public short[] ply_spd_chg = new short[2];
        public short[] ply_dam = new short[2];
        public short[] throw_chk_pos = new short[2];
        public short[] chr_eve_pos_fall_x = new short[2];
        public short[] chr_eve_pos_fall_y = new short[2];
        public string?[]? memo_dialog_str;
        public int[] worp_x_ofs = new int[MapWarps];
        public int[] worp_y_ofs = new int[MapWarps];
        public int[] lift_chr_num = new int[10];
        public int[] lift_chr_flg = new int[10];
        public short[] gchr_up_disp_img = new short[8];
        public short[] gchr_up_disp_pat = new short[8];
        public short[] gchr_up_disp_x = new short[8];
        public short[] gchr_up_disp_y = new short[8];
        public short[] gchr_up_disp_pri = new short[8];
        public short[] gchr_up_disp_alp = new short[8];
        public short[] gchr_up_disp_zom = new short[8];
        public short[] atrWlk = new short[5000]; // [PartClass]: the last of the numbers that this kind of ground has in map_data; of floor and stairs the one after it
        public short[] atrWlkCnt = new short[5000]; // how many they are
        public short[] atrWlkSta = new short[5000]; // the first of them
        public short[] chgWlk = new short[MostParts];

        // Followers: up to six, walking along a log of the leader's last places.
        public short fairy_stat, fairy_move_spd;
        public short[] fairy_x = new short[6];
        public short[] fairy_y = new short[6];
        public short[] fairy_obj_x = new short[6];
        public short[] fairy_obj_y = new short[6];
        public short[] fairy_narabi = new short[6]; // the member who walks there; -1 for nobody
        public short[] fairy_h = new short[6];
        public short[] chr_sort_tbl = new short[235];
        public sbyte[] fairy_muki = new sbyte[6];
        public sbyte[] fairy_disp_muki = new sbyte[6];
        public sbyte[] fairy_rot_cnt = new sbyte[6];
        public sbyte[] fairy_vec_muki = new sbyte[84];
        public int[] fairy_vec_dis = new int[84];
        public short[] fairy_log_x = new short[84];
        public short[] fairy_log_y = new short[84];
        public short[] fairy_log_h = new short[84];
    }
}
