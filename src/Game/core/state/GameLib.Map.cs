public partial class gameSystem
{
    // The field map, its view and its warps.
    public partial class GameLib
    {
        // Everything that has a value for each cell is [x][y], column first.

        // Map size in cells, layers drawn over the base map (each with hits, rotation and mirroring), scrolling with its
        // limits and the mini map. v2_ keeps all that for each view, of which there can be two.
        public short map_size_x, map_size_y; // in cells; 0 without a map
        public short map_cel_size; // the same as CellSize
        public short map_move_ofs_x, map_move_ofs_y; // how far the party's area is drawn from where it lies on the map
        public short
            map_area_addx, map_area_addy, map_put_size_x, map_put_size_y, map_cel_line_x, mini_map_put_size_x,
            mini_map_put_size_y, mini_map_pos, map_emy_flg;
        public int map_rewrite_flg; // 1: the ground is drawn in this step
        public int all_scr_size; // bytes of scr_data that are in use
        public int scr_x, scr_y; // top left corner of the part of the map that is seen; it follows scr_now_x
        public int scr_min_x, scr_min_y, scr_max_x, scr_max_y; // the area that the view does not leave
        public int scr_put_dot_size_x, scr_put_dot_size_y; // size of that part; scr_put_size_x has it in cells
        public int
            load_npc_img_no, scr_tobi_flg, scr_loop_flg, view_mov_y, scr_min_base_x, scr_min_base_y, scr_max_base_x,
            scr_max_base_y, scr_put_size_x, scr_put_size_y, scr_ofs_x, scr_ofs_y, mini_scr_x, mini_scr_y,
            mini_scr_put_size_x, mini_scr_put_size_y, mini_scr_put_dot_size_x, mini_scr_put_dot_size_y, v2_scr_chr;
        public sbyte mini_map_wait, enco_chk_flg, ippoEncWait, scr_stop_cnt;
        public bool map_loop_worp_flg, map_jamp_flg, isMini40DrawArea;
        public sbyte[][] map_emy_data = Rows<sbyte>(MapSize, MapSize);
        public short[][] map_ex_data = Rows<short>(MapSize, MapSize);
        public short[][] map_ex2_data = Rows<short>(MapSize, MapSize);
        public short[][] map_ex_data_hit = Rows<short>(MapSize, MapSize);
        public short[][] map_ex_data2 = Rows<short>(MapSize, MapSize);
        public short[][] map_ex_data2_hit = Rows<short>(MapSize, MapSize);
        public short[][] mapMoveData = Rows<short>(MapSize, MapSize);
        public float[][] map_ex2_data_roll = Rows<float>(MapSize, MapSize);
        public float[][] map_ex_data_roll = Rows<float>(MapSize, MapSize);
        public float[][] map_ex_data2_roll = Rows<float>(MapSize, MapSize);
        public byte[][] map_ex2_data_hanten = Rows<byte>(MapSize, MapSize);
        public byte[][] map_ex_data_hanten = Rows<byte>(MapSize, MapSize);
        public byte[][] map_ex_data2_hanten = Rows<byte>(MapSize, MapSize);
        public short[] mapMoveChkData = new short[MapSize];
        public bool[] isMapMoveDataUpdateSkip = new bool[MapSize];
        public int[] v2_scr_x = new int[2];
        public int[] v2_scr_y = new int[2];
        public int[] v2_scr_min_x = new int[2];
        public int[] v2_scr_min_y = new int[2];
        public int[] v2_scr_max_x = new int[2];
        public int[] v2_scr_max_y = new int[2];
        public int[] v2_scr_put_size_x = new int[2];
        public int[] v2_scr_put_size_y = new int[2];
        public int[] v2_scr_ofs_x = new int[2];
        public int[] v2_scr_ofs_y = new int[2];
        public int[] v2_scr_put_dot_size_x = new int[2];
        public int[] v2_scr_put_dot_size_y = new int[2];
        public int[] v2_mini_scr_x = new int[2];
        public int[] v2_mini_scr_y = new int[2];
        public int[] v2_mini_scr_put_size_x = new int[2];
        public int[] v2_mini_scr_put_size_y = new int[2];
        public int[] v2_mini_scr_put_dot_size_x = new int[2];
        public int[] v2_mini_scr_put_dot_size_y = new int[2];
        public short[][] scr_stop = Rows<short>(50, 4);

        // Cells of the base map and what is drawn of them, attributes and heights.
        public short
            map_dat_put_k2_png_flg, map_dat_put_k3_png_flg, map_dat_put_mlc1_png_flg, map_dat_put_mlc2_png_flg;
        public bool map_convert_flg; // the parts of this map are made of four quarters each
        public sbyte mini_map_sisetu_data_idx;
        public int[][] map_data = Rows<int>(MapSize, MapSize); // kind of ground (HitBits), numbered by atrWlk
        public int[][] map_data_put = Rows<int>(MapSize, MapSize); // the part that is drawn
        public float[][] map_data_put_roll = Rows<float>(MapSize, MapSize);
        public byte[][] map_data_put_hanten = Rows<byte>(MapSize, MapSize);
        public sbyte[][] map_atr_cnt = Rows<sbyte>(MapSize, MapSize);
        public sbyte[][] map_dat_height = Rows<sbyte>(MapSize, MapSize); // level of the ground; 15 is a wall
        public sbyte[][] map_dat_heightMLC = Rows<sbyte>(MapSize, MapSize); // level of the way below a bridge; 99 for none
        public short[][]? map_dat_put_parts;
        public short[][]? map_dat_put_k_parts;
        public short[][]? map_dat_put_k2_parts;
        public short[][]? map_dat_put_k3_parts;
        public short[][]? map_dat_put_mlc1_parts;
        public short[][]? map_dat_put_mlc2_parts;
        public short[,] mini_map_sisetu_data_tbl = new short[20, 4];

        // The warp under way and the warp destinations of the map.
        public sbyte worpWalk; // above 0 while the leader walks out of a door by himself
        public sbyte continue_flg, worpFlg, worpMuki, map_worp_cnt, map_worp_make_flg;
        public int worpPosX, worpPosY, worpMap; // where the warp leads (-1: to the usual place), and to which map: 4 × map + place
        public int worpPosOffX, worpPosOffY;
        public bool worpMapOfs, worp_make_flg;
        public sbyte[][] map_worp = Rows<sbyte>(102, 15);

        // Warps of the map, and where the special characters begin in the list of characters.
        public int worp_chr_idx; // the character who stands for whatever door is touched; -1: the map has none
        public int worp_chr_cnt, worp_hit_idx, mst_chr_idx, mst_chr_cnt, obj_chr_idx, obj_chr_cnt;
        public sbyte[] worp_flg = new sbyte[MapWarps];
        public sbyte[] worp_image_num = new sbyte[MapWarps];
        public sbyte[] worp_muki = new sbyte[MapWarps];
        public sbyte[] worp_height = new sbyte[MapWarps];
        public sbyte[] worp_para_cnt = new sbyte[MapWarps];
        public sbyte[] worp_map_name = new sbyte[MapWarps];
        public sbyte[] worp_bit_num = new sbyte[MapWarps];
        public sbyte[] worp_type = new sbyte[MapWarps];
        public short[] worp_x = new short[MapWarps]; // where it is, in pixels
        public short[] worp_y = new short[MapWarps];
        public int[] worp_atr_size_x = new int[MapWarps];
        public int[] worp_atr_size_y = new int[MapWarps];
        public int[] worp_target_atr_size_x = new int[MapWarps];
        public int[] worp_target_atr_size_y = new int[MapWarps];
        public int[][] worp_para = Rows<int>(MapWarps, 4);

        // Limits of the encounter areas.
        public int player_walk_end_flg; // not 0: the leader has come to the end of a step (bits of Walk)
        public int map_emy_data_x_st, map_emy_data_y_st, map_emy_data_x_ed, map_emy_data_y_ed;

        // Scripted movement of the view (view_...), the map's name, what is created while a map is built (mak...) and a
        // scripted single move.
        public sbyte map_name_pha; // the place's name at the top of the screen: 1 begins, 2 is shown, 3 fades; 0 for none
        public sbyte
            encounter_init_flg, niku_reset_cancel_flg, map_name_cancel, chr_mov_flg, chr_mov_num, chr_mov_cod,
            chr_mov_ply, chr_mov_spd;
        public short
            hitX, hitY, map_name_x, map_name_y, makFlgCnt, makSprCnt, makChrOfsCnt, makMapOfsX, makMapOfsY, chr_mov_dis,
            kouka_hatudou_soubi;
        public int item_chk_cnt; // how many pieces the next item_chk takes, gives or asks for; it puts 1 back
        public int view_x, view_y; // where a scene has led the view
        public int mini_map_alpha; // 0 to 255
        public int makParCnt; // entries of makParDat that are in use
        public int
            view_object_x, view_object_y, view_spd, view_start_x, view_start_y, view_time, view_count, map_name_idx,
            map_name_idx2, map_name_cnt, map_name_cnt_ofs, makWorpCnt, makMstCnt, makObjCnt, mov_next_flg_on_cnt,
            set_par_flg, chr_mov_idx;
        public string? map_draw_req_name;
        public bool mov_next_flg; // the next page waits until all have moved
        public bool
            isTopMsgMapNameSet, chrMakChk, mov_next_chk, mov_next_flg_on, bup_not_clr, next_key_wait_off,
            bup_disp_no_msg;
        public short[] makMapOfsSX = new short[120];
        public short[] makMapOfsSY = new short[120];
        public short[] makMapOfsADDX = new short[120];
        public short[] makMapOfsADDY = new short[120];
        public short[] makMapOfsADDAREAX = new short[120];
        public short[] makMapOfsADDAREAY = new short[120];
        public short[] makMapOfsSZX = new short[120];
        public short[] makMapOfsSZY = new short[120];
        public int[] makFlgIdx = new int[MapCharacters];
        public int[] makSprIdx = new int[200];
        public int[] makWorpIdx = new int[MapWarps];
        public int[] makMstIdx = new int[10];
        public int[] makObjIdx = new int[60];
        public int[] makParDat = new int[64]; // parameters of the event or door that begins

        // Tap to move (ply_next_...), map scale, objects drifting over the map with their wind, fixed floors and pictures
        // on top of the map.
        public short ply_next_pos_x, ply_next_pos_y; // the next point of the way that a click has begun; -1 for none
        public short ply_next_pos_disp_x, ply_next_pos_disp_y; // the end of that way, where the mark stands
        public short ply_next_talk_id; // what was clicked: a character of the map, or one of TapTarget
        public short ply_next_pos_wait; // frames for which the leader does not follow clicks yet
        public short
            ply_next_pos_set_wait, ply_next_pos_before_x, ply_next_pos_before_y, ply_next_pos_old_x, ply_next_pos_old_y,
            ply_next_key_dir, ply_next_key_dir_cnt, ply_next_pos_start_x, ply_next_pos_start_y, ply_next_hosei_x,
            ply_next_hosei_y, efe_end_next_pha, map_top_obj_make_time, map_top_obj_type, map_top_obj_mode,
            map_top_obj_sub_time, air_ship_obj_x, air_ship_obj_y, kotei_flo_cnt, top_draw_cnt;
        public sbyte ply_next_move_not_cnt, map_top_obj_on, map_top_obj_wind, map_top_obj_wind_flg;
        public long ply_next_pos_key;
        public bool shadow_use_flg, shadowOffBtlFlg, isAutoSaveRestart;
        public double map_scale_f, map_scale_f2;
        public int scr_work32, ship_btn_ctrl_typ, ship_chk_cancel, kakoi_cnt;
        public sbyte[] map_top_obj_use = new sbyte[400];
        public float[] map_top_obj_x = new float[400];
        public float[] map_top_obj_y = new float[400];
        public float[] map_top_obj_spdx = new float[400];
        public float[] map_top_obj_spdy = new float[400];
        public int[] map_top_obj_ptn = new int[400];
        public int[] map_top_obj_time = new int[400];
        public short[] map_top_obj_alpha = new short[400];
        public int[] kakoi_num = new int[5];
        public short[] kotei_flo_num = new short[16];
        public short[] kotei_flo_x = new short[16];
        public short[] kotei_flo_y = new short[16];
        public short[] kotei_flo_sx = new short[16];
        public short[] kotei_flo_sy = new short[16];
        public int[] top_draw_idx = new int[2];
        public int[] top_draw_x = new int[2];
        public int[] top_draw_y = new int[2];
        public int[] top_draw_alpha = new int[2];
        public int[] top_draw_rgb_alpha = new int[2];
        public int[] top_draw_kage = new int[2];
        public short[] top_draw_pat = new short[2];
        public short[] top_draw_mode = new short[2];
        public short[] top_draw_img_mode = new short[2];
    }
}
