using System.Numerics;
using System.Text;
using Valtena.Engine;

public partial class gameSystem
{
    // Variables and flags, the event script and its message window.
    public partial class GameLib
    {
        // Loaded scripts with their labels, and the variables and flags: live (scr_), as last saved or loaded (mem_) and
        // as a battle that can be retried found them (_btl).
        public bool
            q_save_flg, map_bgm_req_flg, skill_act_flg, btl_act_end_kouka_chk, btl_act_end_damage_chk;
        public sbyte[] scr_data = new sbyte[280000];
        public int[] scr_label = new int[200];
        public short[] scr_hensu = new short[VariableCount]; // places: Hensu
        public short[] mem_hensu = new short[VariableCount];
        public short[] mem_hensu_btl = new short[VariableCount];
        public sbyte[] scr_flg = new sbyte[FlagByteCount]; // places: Flg
        public sbyte[] mem_flg = new sbyte[FlagByteCount];
        public sbyte[] mem_flg_btl = new sbyte[FlagByteCount];
        public int[] btlGameOverHintIdx = new int[3];

        // The interpreter and the message window (scr_msg...), commands inside message texts (mes_...), pending jumps
        // (msg_jmp..., msg_if...), messages at the top of the screen and effects attached to characters (tefe_...).
        public short sel_idx; // the option of a choice that the cursor is on
        public short uin_cnt; // 2 × the options that have been drawn; 0: nobody can choose yet
        public short
            mem_scr_btl_field, uin_cnt_max, uin_sindo, uin_cnt_copy, cur_ofs_x, cur_msg_len, scr_snd_req_flg,
            scr_bgm_req_flg;
        public int scr_idx; // the next command, a place in scr_data
        public int scr_msg_idx; // the next letter of the message, a place in scr_data; -1: it has been read, or there is none
        public int scr_msg_wait; // what the message waits for (MsgWait)
        public int scr_msg_line; // the line of scr_msg that is being filled
        public int scr_msg_put_cnt, scr_msg_cnt_max; // how much of the page can be seen, and how much there is: 20 a letter
        public int str_num_idx; // the place behind the number that str_num_get has read; str_end_cod is the letter that ended it
        public int msg_null_flg; // 1: the page has no letters yet
        public int
            scr_idxw, scr_msg_idx_mem, scr_msg_wait_cnt, scr_msg_wait_mode, old_scr_msg_wait, scr_msg_spd, scr_msg_x,
            scr_msg_y, cmpChkStrCapacity, msg_skip_cnt, ret_cnt, scr_now_chk_msg, can_idx, sel_cnt, rnd_line_sta,
            rnd_line_end, rnd_idx, mes_flg_cnt, mes_flg_bit, mes_hen_cnt, mes_hen_bit, mes_befe_cnt, mes_befe_bit,
            mes_fuki_cnt, mes_fuki_bit, mes_worp_flg, mes_flg_hen_rnd_cnt, mes_flg_hen_rnd_bit, msgSendWait,
            mes_gen_bit, mes_gen_cnt, item_set_flg, item_clr_flg, tefe_set_flg, item_set_cnt, item_clr_cnt,
            top_msg_set_cnt, tefe_set_cnt, str_num_dec, str_num_car, scr_msg_wait_time, msg_jmp_lavel, msg_jmp_map,
            msg_jmp_x, msg_jmp_y, msg_jmp_muki, msg_num_cnt, msg_if_jmp_cnt, msg_if_jyoken, map_msg_eve,
            scr_msg_cnt_add, scr_msg_disp_up_flg, get_w, get_w2, get_lidx, get_dat, item_col_idx2, item_col_idx;
        public bool
            scr_msg_on, msg_skip_flg_one, auto_ev_flg, mes_quest_data_draw_flg, move_chr_flg, cameraClearSetFlg;
        /// <summary>The player has chosen the way out of a choice and has not turned the page since.</summary>
        public bool hasLeftChoice;
        public StringBuilder cmpChkStr = new();
        public StringBuilder cmpChkStr2 = new();
        public sbyte
            mes_vib_flg, mes_gold_flg, mes_medal_flg, mes_kakin_point_flg, mes_quest_data_draw, tefe_lock_cnt,
            fairy_end_flg, yad_plate_flg, gold_plate_flg, top_msg_tbl_cnt, top_msg_flg, top_msg_id, msg_jmp_flg,
            scr_msg_up_flg, bk_scr_msg_up_flg, scr_msg_win_put_flg, scr_msg_shop_msg_flg, mes_clear_save_flg,
            scr_msg_fuki_cancel_flg, fuki_disp_cancel_wait, scr_yad_flg;
        public ulong top_msg_set_flg;
        public char str_end_cod;
        public string? msg_jmp_lavel_str, msg_jmp_lavel_num, msg_cmd_str, get_cmd;
        public string?[] scr_msg = new string?[10]; // lines of the page, with their commands
        public string?[] bk_scr_msg = new string?[10];
        public string?[] bk_a_msg = new string?[10];
        public string?[] code_put_work_str = new string?[10];
        public int[] ret_idx = new int[8];
        public short[][] uin_posi = Rows<short>(6, 4);
        public string?[] rnd_msg_tmp = new string?[6];
        public SceneObject?[] tefe_lock_tbl = new SceneObject?[20];
        public short[] tefe_chr_chase = new short[20];
        public short[] world_obj_time = new short[20];
        public Vector3[] tefe_chr_chase_vec = new Vector3[20];
        public Renderer[]?[] tefe_lock_renderer_tbl = new Renderer[]?[20];
        public short[][] top_msg_tbl = Rows<short>(50, 10);
        public string?[] top_msg = new string?[50];
        public byte[] world_obj_idx = new byte[20];
        public byte[] world_obj_ani_time = new byte[20];
        public byte[] world_obj_ani_idx = new byte[20];
        public int[] msg_num = new int[20];
        public float[] msg_numF = new float[20];
        public int[] msg_if_jmp_map = new int[2];
        public int[] msg_if_jmp_lavel = new int[2];
        public int[] msg_if_jmp_x = new int[2];
        public int[] msg_if_jmp_y = new int[2];
        public int[] msg_if_jmp_muki = new int[2];
        public short[] msg_if_jmp_lavel_adr = new short[2];
        public int[] scr_msg_cnt = new int[10]; // letters of each line
        public int[] code_put_work = new int[10];

        // Offsets of map changes made by scripts, and a message position chosen by the script.
        public sbyte scr_unprotect_flg, map_stop_err_flg;
        public short map_stop_err_sizex, map_stop_err_ofx, map_write_ofx, map_write_ofy;
        public Vector3 _up;
        public int clrDrw, scr_msg_user_x, scr_msg_user_y, bk_scr_msg_user_x, bk_scr_msg_user_y;
    }
}
