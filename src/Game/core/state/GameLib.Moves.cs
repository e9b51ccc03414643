using Valtena.Engine;

public partial class gameSystem
{
    // Moves that the event script gives to characters of the map.
    public partial class GameLib
    {
        // One slot per move under way, each with its list of steps; wk_ is the move that the script is writing.
        public int
            move_chr_cnt, move_act_flg, move_lop_chr, move_aft_eve, npc_eve_req, wk_scr_ofs_x, wk_scr_ofs_y,
            wk_scr_ofs_chr, wk_scr_gosub_cnt, wk_scr_gosub_chr, wk_scr_gosub_ret_key, ply_move_wait;
        public int back_ply_height = -1;
        public bool btl_start_mov, IsGchrPlyMove;
        public short bk_HenMsgGamNum;
        public int[] MoveChr = new int[MoveSlots]; // who moves, a character of the map; -1: the slot is free
        public int[] MoveChrRangeMax = new int[MoveSlots];
        public int[] move_pos_idx = new int[MoveSlots]; // the step under way
        public int[] move_pos_cnt = new int[MoveSlots]; // how many steps there are
        public int[] move_lop_flg = new int[MoveSlots];
        public int[] move_wait_time = new int[MoveSlots]; // frames that are left of the rest after a step
        public int[] move_alpha_obj = new int[MoveSlots];
        public int[] move_alpha_now = new int[MoveSlots];
        public int[] move_alpha_spd = new int[MoveSlots];
        public int[] move_blend_add_cnt_max = new int[MoveSlots];
        public int[] move_blend_add_cnt_now = new int[MoveSlots];
        public int[] move_blend_add_spd = new int[MoveSlots];
        public short[] move_chr_spd_mem = new short[MoveSlots];
        public short[][] move_pos_x = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_pos_y = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_spd = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_wait = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_alpha_time = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_blend_add_time = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_kubifuri_cnt = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_kubifuri_wait = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_kubifuri_img = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_pefe_req = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_pefe_x = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_pefe_y = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_pefe_id = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_pefe_chr = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_ptn_num = Rows<short>(MoveSlots, MoveSteps);
        public short[][] move_ptn_spd = Rows<short>(MoveSlots, MoveSteps);
        public sbyte[][] move_muki = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_jmp = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_muki_cnt = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_pyon_cnt = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_pyon_rot = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_ang = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_ang_cnt = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_alpha = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_pyon_rot_frame = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_draw_ofx = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_draw_ofy = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_blend_add = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_blend_add_cnt = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_pru_cnt = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_height = Rows<sbyte>(MoveSlots, MoveSteps);
        public int[][] move_pyon_wait = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_flg_set = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_flg_clr = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_flg2_set = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_flg2_clr = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_pos_z = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_zspd = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_scale_time = Rows<int>(MoveSlots, MoveSteps);
        public int[][] move_color_time = Rows<int>(MoveSlots, MoveSteps);
        public sbyte[] move_blend_add_base = new sbyte[MoveSlots];
        public short[] wk_move_pos_x = new short[MoveSteps];
        public short[] wk_move_pos_y = new short[MoveSteps];
        public short[] wk_move_spd = new short[MoveSteps];
        public short[] wk_move_wait = new short[MoveSteps];
        public short[] wk_move_alpha_time = new short[MoveSteps];
        public short[] wk_move_blend_add_time = new short[MoveSteps];
        public short[] wk_move_kubifuri_cnt = new short[MoveSteps];
        public short[] wk_move_kubifuri_wait = new short[MoveSteps];
        public short[] wk_move_kubifuri_img = new short[MoveSteps];
        public short[] wk_move_pefe_req = new short[MoveSteps];
        public short[] wk_move_pefe_x = new short[MoveSteps];
        public short[] wk_move_pefe_y = new short[MoveSteps];
        public short[] wk_move_pefe_id = new short[MoveSteps];
        public short[] wk_move_pefe_chr = new short[MoveSteps];
        public short[] wk_move_ptn_num = new short[MoveSteps];
        public short[] wk_move_ptn_spd = new short[MoveSteps];
        public sbyte[] wk_move_muki = new sbyte[MoveSteps];
        public sbyte[] wk_move_jmp = new sbyte[MoveSteps];
        public sbyte[] wk_gchr_muki_cnt = new sbyte[MoveSteps];
        public sbyte[] wk_move_pyon_cnt = new sbyte[MoveSteps];
        public sbyte[] wk_move_pyon_rot = new sbyte[MoveSteps];
        public sbyte[] wk_move_pru_cnt = new sbyte[MoveSteps];
        public sbyte[] wk_move_ang = new sbyte[MoveSteps];
        public sbyte[] wk_move_ang_cnt = new sbyte[MoveSteps];
        public sbyte[] wk_move_alpha = new sbyte[MoveSteps];
        public sbyte[] wk_move_pyon_rot_frame = new sbyte[MoveSteps];
        public sbyte[] wk_move_draw_ofx = new sbyte[MoveSteps];
        public sbyte[] wk_move_draw_ofy = new sbyte[MoveSteps];
        public sbyte[] wk_move_blend_add = new sbyte[MoveSteps];
        public sbyte[] wk_move_blend_add_cnt = new sbyte[MoveSteps];
        public sbyte[] wk_move_height = new sbyte[MoveSteps];
        public int[] wk_move_pyon_wait = new int[MoveSteps];
        public int[] wk_move_flg_set = new int[MoveSteps];
        public int[] wk_move_flg_clr = new int[MoveSteps];
        public int[] wk_move_flg2_set = new int[MoveSteps];
        public int[] wk_move_flg2_clr = new int[MoveSteps];
        public int[] wk_move_pos_z = new int[MoveSteps];
        public int[] wk_move_zspd = new int[MoveSteps];
        public int[] wk_gchr_scale_time = new int[MoveSteps];
        public int[] wk_gchr_color_time = new int[MoveSteps];
        public float[] wk_gchr_scaleW = new float[MoveSteps];
        public float[] wk_gchr_scaleH = new float[MoveSteps];
        public float[][] move_scaleW = Rows<float>(MoveSlots, MoveSteps);
        public float[][] move_scaleH = Rows<float>(MoveSlots, MoveSteps);
        public Color[] wk_gchr_color = new Color[MoveSteps];
        public Color[][] move_color = Rows<Color>(MoveSlots, MoveSteps);
        public int[] wk_scr_gosub = new int[10];
        public sbyte[][][] move_efe_para = Rows<sbyte>(MoveSlots, MoveSteps, 7);
        public sbyte[][][] move_snd_para = Rows<sbyte>(MoveSlots, MoveSteps, 2);
        public sbyte[][] wk_move_efe_para = Rows<sbyte>(MoveSteps, 7);
        public sbyte[][] wk_move_snd_para = Rows<sbyte>(MoveSteps, 2);
        public short[][][][] move_fset_para = Rows<short>(MoveSlots, MoveSteps, 1, 2);
        public short[][][][] move_hset_para = Rows<short>(MoveSlots, MoveSteps, 1, 2);
        public short[][][][] move_cmd_para = Rows<short>(MoveSlots, MoveSteps, 1, 2);
        public short[][][] wk_move_fset_para = Rows<short>(MoveSteps, 1, 2);
        public short[][][] wk_move_hset_para = Rows<short>(MoveSteps, 1, 2);
        public short[][][] wk_move_cmd_para = Rows<short>(MoveSteps, 1, 2);
    }
}
