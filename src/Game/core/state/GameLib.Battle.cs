using System.Numerics;
using Valtena.Engine;

public partial class gameSystem
{
    // Fighters, their values and what a battle keeps between frames. Arrays of Battlers are asked by fighter: the party from 0,
    // enemies from 9 (btl_ply_max). Arrays of BattleSide with emy or mon in their names are asked by enemy, from 0.
    public partial class GameLib
    {
        // Per battler: slot in the action queue, place and area on the field.
        public short btl_ply_max; // 9 in a fight, however small the party is: the number of the first enemy
        public short[] btl_act_que_tbl = new short[Battlers]; // the fighters by their turns, the fallen ones last
        public short[] btl_chr_pos = new short[Battlers]; // its row (BtlRow), which btl_chr_area gives too
        public short[] btl_chr_area = new short[Battlers]; // its cell: 0 to 8 the party's, 9 to 17 the enemies', each side's front row first; -1 for none, as a fallen enemy has
        public short[] btl_chr_keep_area = new short[Battlers];
        public short[] btl_chr_death_area = new short[Battlers];
        public short[] btl_chr_down_x = new short[Battlers]; // where its feet are on the screen
        public short[] btl_chr_down_y = new short[Battlers];
        public short[] btl_chr_cen_x = new short[Battlers];
        public short[] btl_chr_cen_y = new short[Battlers];
        public short[] btl_chr_cen_xd = new short[Battlers];
        public Vector3[] btl_chr_keep_pos = new Vector3[Battlers];

        // Animation requests of the battle's 3D objects.
        public sbyte[,] chr_ani_end_req = new sbyte[29, 3];
        public ObjAniReq?[] btl_obj_ani_req = new ObjAniReq?[29];

        // Items of the battle menu, thinking table, monster data and levels of the enemy group, charge and overflow
        // actions.
        public int bh_item_list_max, statMaxHexLv, chargeActionChrIdx;
        public bool
            healSkillSetFlg, name_menu_input_mode, atk_hit_draw_flg, isChargeAction, isCustoMenu, isActOver,
            isActOverEnd;
        public short auto_save_hour, auto_save_minutes, efe_wait_worp_x, efe_wait_worp_y;
        public sbyte efe_wait_pha; // a box of black around the leader when he is put elsewhere: 1 closes, 2 has closed, 3 opens; 0 for none
        public sbyte efe_wait_worp_muki;
        public byte actOverSetIdx, actOverPlayIdx, actOverPlayIdxKeep;
        public short[] bh_item_list = new short[81];
        public sbyte[] auto_brain_hosei_chk = new sbyte[BattleSide];
        public sbyte[] sort_chr_tbl = new sbyte[BattleSide];
        public sbyte[] sort_emy_tbl = new sbyte[BattleSide];
        public sbyte[] btl_now_style_idx = new sbyte[BattleSide];
        public string?[] ply_name_tbl = new string?[8];
        public sbyte[,] job_brain_tbl = new sbyte[BattleSide, 14];
        public sbyte[][] map_item_max_keep_tbl = Rows<sbyte>(4, 2);
        public sbyte[] tbox_map_idx_tbl = new sbyte[32];
        public int[][]? monster_dat_tbl_stat;
        public short[] btl_emy_lv = new short[BattleSide];
        public short[] now_monster_group_tbl = new short[BattleSide]; // kinds of the enemies who are to come, see btl_emy_no; -1 for none
        public int[][] monster_dat_tbl = Rows<int>(BattleSide, 21); // [enemy][EnemyColumn], of those in this fight
        public int[] monster_dat_tbl_uni = new int[21];
        public short[,] now_monster_group_keep_tbl = new short[BattleSide, 3];
        public bool[] emySelSetChkTbl = new bool[BattleSide];
        public int[] efe_para_fix = new int[4];
        public double[] efe_para_fixD = new double[4];
        public int[] e_pos = new int[2];
        public short[,] main_koudou_data = new short[4, 4];

        // Drops of the battle and the effect objects of weapons, charge auras and target areas.
        public short eveChrCnt; // characters that the map can have, hidden ones too: their numbers are below it
        public short scr_btl_field, scr_btl_turn, keep_btl_field, keepRandTblIdx, previousBtlField;
        public int pshChr; // the character of the map that the leader pushes; -1 for none
        public short[] getItem = new short[BattleQueue]; // things that were found, get_item_cnt of them; -1 is no item
        public short[] getItemEmyLv = new short[BattleQueue];
        public short[] getItemRareLv = new short[BattleQueue];
        public short[] getItemWepOfs = new short[BattleQueue];
        public short[] getItemAmrOfs = new short[BattleQueue];
        public short[] getItemKillChrIdx = new short[BattleQueue];
        public short[] getWepSetIdx = new short[BattleQueue];
        public short[] getAmrSetIdx = new short[BattleQueue];
        public int[] getItemCount = new int[BattleQueue];
        public bool[] getSlotMaxFlg = new bool[BattleQueue];
        public bool[] getSlotKyoukaFlg = new bool[BattleQueue];
        public bool[] getSlotKoukaFlg = new bool[BattleQueue];
        public bool[] isGetItemEfeLoad = new bool[BattleQueue];
        public SceneObject?[] getItemEfeObj = new SceneObject?[BattleQueue];
        public int[,] getItemEfeArea = new int[BattleQueue, 2];
        public short[] image_ptn = new short[GDATA.GDAT.chr_ptn_idx_tbl.Length]; // [look, see gchr_image_num]: its row of chr_ptn_tbl. Look 1 is that of whoever leads the party
        public SceneObject?[] enaWepEfeObj = new SceneObject?[3];
        public ParticleSystem[]?[] enaWepEfePS = new ParticleSystem[]?[3];
        public bool[] isEnaWepEfeLoad = new bool[3];
        public SceneObject?[] chargeAuraEfe = new SceneObject?[BattleSide];
        public SceneObject?[] targetAreaEfe = new SceneObject?[10];
        public Transform?[] targetAreaTrans = new Transform?[10];
        public bool[] isTargetAreaEfeLoad = new bool[10];
        public ParticleSystem[]?[] targetAreaEfePS = new ParticleSystem[]?[10];
        public float[] targetAreaEfeDefSizeX = new float[10];
        public float[] targetAreaEfeDefSizeZ = new float[10];

        // The battle itself: phase, gains, treasure, damage queue, action order, message log and, per battler, points,
        // status, attributes with their additions and kept copies, sizes and colours. The ..._req arrays are queued
        // requests to the 3D objects.
        public sbyte area_check; // the cell that is aimed at, numbered as in btl_chr_area
        public sbyte btl_retry_flg; // 1 while a lost fight begins again
        public sbyte btl_mayose_next_btl_flg; // 1 while a further fight of a chain begins
        public sbyte
            keep_data_chk_start, atkCalcCount, mayose_btl_num, toppaCount, mayose_btl_chk, mayose_btl_chk_keep,
            breakTarget, keep_atk_wait, keep_act_chr_idx, keepLivingChrValue, btlWepChgReq, btlWepChgWait, result_wait,
            get_item_wait, forward_cnt, back_cnt, keepKijyunAria, com_set_area_check, emyThinkChr, reflect_cnt,
            reflect_cnt_keep, reflect_cnt2, get_exp_late, get_gold_late, get_exp_late2, get_gold_late2, keep_bgm_no,
            keep_bgm_wait, bcombo_num_max, bcombo_num_idx, takara_num, pasteCount, btl_menu_move_time,
            btl_menu_move_time2, btl_emy_death_cnt, steal_msg_idx, steal_msg_draw_idx,
            ambient_light_chg_tim, commandWait, tuigeki_tag_keep_idx, keep_tuigeki_idx, dam_req_num, emy_iwa_num,
            emy_takara_num, emy_metal_num, btl_start_mov_wait;
        public int btl_pha, btlPhaEndChk; // what the fight is doing (BtlPha), and the step of BtlPha.ActionEnd (EndStep)
        public int btl_com_dat, btlAction; // the command under way (BtlCommand), and what BtlPha.Action carries out (BtlAction); what was chosen is selBtl
        public int selectSkillIdx; // the skill in use, a row of skill_data_tbl; 0 or -1 for none
        public int Attack_Target; // the fighter who is aimed at, -1 for none; all whom the action reaches are in btl_tag_set_tbl
        public int btl_moji_flg, moji_time; // the message that is shown (BtlMsg), and frames for which the fight waits for it
        public int
            btlChrTapAreaDataMax, btlEmyTapAreaDataMax, ret_btl_pha_idx, btl_get_exp, btl_get_gold, btl_get_exp_bonus,
            btl_get_sp_bonus, btl_get_gold_bonus, lastDamageWait, btl_total_dam_roop_cnt, addBtlTotalDamageReqIdx,
            addBtlTotalDamageWait, addBtlTotalDamageWaitMax, btl_max_over_kill, btl_get_skill_point,
            btl_get_skill_point_bonus, healWaitOfs, all_hit_count, doubleMagicIdx, btl_jinkei_cng_wait, btlStatusChkPha,
            btl_short_cut_num, btl_short_cut_num_keep, btl_chr_lv_ave, realTimeChr00Hp, btl_shouhi_agp_num, btl_keep_hp,
            btl_keep_sp, btl_keep_bp, sensei_msg_wait;
        public int menu_chart_mode = -1;
        public int menu_chart_cnt = -1;
        public int chartWait = 5;
        public bool battle_flg, battle_end_flg; // a fight is on; it has been decided, and the party has not left it yet
        public bool normalBtlMode; // the enemies were met on the way; false: a scene has begun the fight, as with great enemies
        public bool btl_auto_flg, btl_auto_flg_keep; // the party fights by itself; the player wants that, and it begins with the next turn
        public bool attack_hit_flg; // what was tried last has worked: a blow, an ailment, a raised value
        public bool atk_critical_flg; // the hit that was reckoned last is critical
        public bool
            isTapNearChrAreaReset, isTapNearEmyAreaReset, is0, mayose_btl_flg, mayose_btl_retry_flg,
            hitogataShoukanMissFlg, BtlSkillActionDataSetFlg, isTakaraKarappo, quest_gray_flg, isBtlChartDraw,
            hensinFlg, btlNonPositionResetFlg, result_end_flg, renzokuKoudouDeathFlg, renzokuKoudouFlg,
            konran_bousou_flg, nor_atk_all_flg, dcounter_chk_flg, btl_sp_up_flg, btl_gold_up_flg, btl_exp_up_flg,
            takara_op_end, skl_combo_num_flg, isGyousiWaitZero, isRareDrop, isMigawariUse, sennoFlg, poisonEfeReqFlg,
            noroiEfeReqFlg, mahiEfeReqFlg, kurayamiEfeReqFlg, rockEfeReqFlg, toushouEfeReqFlg, hirumiEfeReqFlg,
            fuuinEfeReqFlg, deathEfeReqFlg, deathEfeReqFlgShou, kasokuEfeReqFlg, chienEfeReqFlg, ikariEfeReqFlg,
            btlRefEfeReqFlg, refEfeReqFlg, refEfeHealRanDamFlg, isChargeKouchokuZero, btlWinFlg, draw_dam_num_chk,
            draw_dam_draw_taiki_chk, isBtlKyouseiEnd, skillCountDownDeathFlg, btl_drop_kakutei_flg, chr_move_flg,
            btl_ranaway_flg, result_start_flg, kaiwa_flg, emyMagicCircleUse, oneChkKoukaFlg, jakutenKouchokuFlg,
            countDownDeathFlg, non_act_flg, unableActFlg, sensei_flg, fuiuchi_flg, chr_hanten_reset_flg, hinshi_hit_flg,
            nor_atk_heel_flg, kyouseiCounterCheckFlg, btl_damage_flg, kuisibariWriteFlg, kuisibariFlg, btl_result_flg,
            isActOderMode, act_chr_flg, doubleMagicFlg, repeat_flg, zenmetu_flg, item_drop_efe_req_flg,
            item_steal_efe_req_flg, mahi_through_flg, steal_msg_flg, btl_jinkei_invalid, statMsgClearFlg,
            turnInitMsgFlg, isBtlDamageReq, isShouhiErr, isBtlChrTextureLow, isOuenMode, isOuenEnd, isTuigekiKasokuSet,
            isSBurstKasoku, isTaikiKasoku, tap_key_select, skl_effect_on, atk_tuigeki_flg, isOverKillDraw, turuhasi_flg,
            battle_kyousei_end_flg, btl_skl_msg_flg, big_emy_flg, btl_tw_flg_set;
        public long btl_damage_point; // points reckoned last. Damage of a skill is below 0, that of an attack above, and so is healing
        public long all_damage_point, btl_dam_kakasi, btl_total_dam_kakasi, btlTotalDamage, ref_dam_pt;
        public byte
            tdamFadeTime, takara_win_anime_time, takara_get_set_idx, btlCritiaclVibrationWait, skillErroMsgType;
        public short btl_chr_max; // one more than the last enemy's number; fallen enemies count
        public short btl_emy_max; // enemies that still stand, boxes included
        public short btl_all_trun; // turns so far, of all fighters together; btl_chr_turn has those of each
        public short btlChrAverageSpd; // the average agility, the measure of btl_act_que_time_cnt
        public short tag_set_idx_max; // entries of btl_tag_set_tbl that are in use
        public short btlCountTime; // frames until the fight goes on
        public short battle_efe_idx; // the effect that the fight waits for; -1 for none
        public short other_flg; // bits of OtherFlg
        public short btl_msg_log_time, btl_msg_log_time2; // frames for which the two lines of messages are seen; below 0: until somebody clears them
        public short get_item_cnt; // things that were found: entries in use of getItem and its companions
        public short
            btl_chr_death, btl_ply_death, btl_ply_kara_num, takara_msg_skip_time, tboxType, tboxItemID, tboxOmakeID,
            tboxNum, tboxOmakeNum, counterDeathChrIdx, speak_tbl_idx, skl_combo_num, skl_combo_draw_num,
            skl_combo_draw_num_sub, skl_combo_num_keep, act_chr_idx, dam_req_idx_max, dam_req_idx_max_kp,
            tag_set_idx_max_kp, skl_combo_draw_num_max, brakeChkEndDamIdx, norAtkCount, btl_result_end_cnt,
            startBtlCountTime, btldeathTime, emyThinkNo, result_phase, efe_chk_cnt, mov_chk_cnt, damage_wait,
            breakActiveChrIdx, renzoku_koudou_cnt, doubleMagicTargetIdx, btl_jinkei_type, command_ini_wait_time,
            btl_emy_max_lv, keep_skl_no, keep_koudou_no, btlTagRange, btl_emy_all_max, act_end_idx,
            btlWaitResonionSkillID, btl_act_chr_idx;
        public SceneObject? btl_map_efe, btl_map_efe_emy;
        public string? gouseiDelEfeName, customKeepName, btl_msg_log_tbl, btl_msg_log_tbl2;
        public short[] keep_wep_tbl = new short[6];
        public short[] keep_amr_tbl = new short[6];
        public short[] keep_helm_tbl = new short[6];
        public short[] keep_ace_tbl = new short[6];
        public short[] keep_ace2_tbl = new short[6];
        public short[] keep_ace3_tbl = new short[6];
        public Vector2[] btlChrTapPosData = new Vector2[Battlers];
        public Vector2[] btlEmyTapPosData = new Vector2[Battlers];
        public int[] btlChrTapAreaData = new int[Battlers];
        public int[] btlEmyTapAreaData = new int[Battlers];
        public int[] btl_chr_hp_keep = new int[Battlers];
        public int[] btl_chr_hp = new int[Battlers]; // the HP that decide who stands; what an action does to them counts from its end on
        public int[] btl_chr_hp_write = new int[Battlers]; // the HP that are seen: they change as each number appears, and rules ask for them, too
        public int[] btl_chr_hp_max = new int[Battlers];
        public int[] btl_chr_sp = new int[Battlers]; // GP; sp and sp_write differ as hp and hp_write do
        public int[] btl_chr_sp_max = new int[Battlers];
        public int[] btl_chr_sp_write = new int[Battlers];
        public int[] btl_chr_bp_write = new int[Battlers]; // charge of members, as in Hensu.Charge
        public int[] btl_chr_bp_gauge_write = new int[Battlers];
        public int[] btl_chr_flg = new int[Battlers]; // bits of BtlFlg; those of BtlFlg2 and BtlFlg3 follow
        public int[] btl_chr_flg2 = new int[Battlers];
        public int[] btl_chr_flg3 = new int[Battlers];
        public int[] btl_chr_rerays_value = new int[Battlers];
        public int[] btl_chr_charge_add = new int[Battlers];
        public int[] btl_chr_heni_use_idx = new int[Battlers];
        public int[] btl_chr_stat = new int[Battlers]; // ailments, and which values are raised or lowered (BtlStat); for how long: btl_chr_stat_counter
        public int[] btl_chr_stat_keep = new int[Battlers];
        public int[] tag_idx = new int[Battlers];
        public int[] btl_act_que_time_cnt = new int[Battlers]; // falls by its agility; at 0 it acts. A whole turn is 40 × btlChrAverageSpd
        public int[] ret_btl_pha = new int[8];
        public sbyte[] diesVaule = new sbyte[2];
        public long[] addBtlTotalDamageReq = new long[BattleQueue];
        public long[] req_dam_tbl_num = new long[BattleQueue];
        public short[] steal_item_no = new short[36];
        public short[] steal_wep_set_idx = new short[36];
        public short[] steal_amr_set_idx = new short[36];
        public short[] btl_act_order_tbl = new short[36];
        public short[] btl_emy_no = new short[BattleSide]; // [enemy]: its kind, a row of the tables of enemies
        public short[] btl_emy_stat_draw_x = new short[BattleSide];
        public short[] btl_emy_stat_draw_y = new short[BattleSide];
        public short[] takara_spd = new short[BattleSide];
        public short[] mon_set_area_tbl = new short[BattleSide]; // [enemy]: its cell as in btl_chr_area, kept when it falls
        public short[] btl_emy_have_skill_max = new short[BattleSide];
        public short[] btl_emy_thk = new short[BattleSide];
        public bool[] btl_emy_stat_draw_pos_set = new bool[BattleSide];
        public bool[] takara_non_kara_flg = new bool[BattleSide];
        public short[,] takara_item_idx = new short[BattleSide, BattleSide];
        public short[,] takara_item_idx_kp = new short[BattleSide, BattleSide];
        public bool[,] takara_non_kara_flg_kp = new bool[BattleSide, 3];
        public bool[,] kp_kachin_emy_flg = new bool[BattleSide, 3];
        public bool[,] kp_idaten_emy_flg = new bool[BattleSide, 3];
        public bool[,] kp_big_emy_flg = new bool[BattleSide, 3];
        public int[,] kp_btl_chr_flg3 = new int[Battlers, 3];
        public short[][] btl_emy_skill = Rows<short>(BattleSide, 5);
        public long[] soubi_counter_damage = new long[Battlers];
        public long[] dam_keep_tbl = new long[Battlers];
        public long[] btl_chr_drain_damage = new long[Battlers];
        public short[] takara_get_item_idx = new short[54];
        public short[,] kp_mon_set_area_tbl = new short[BattleSide, 3];
        public bool[] isBtlNorAtkChk = new bool[3];
        public bool[] exp_up_item_use = new bool[3];
        public bool[] gold_up_item_use = new bool[3];
        public sbyte[] lvup_wait = new sbyte[6];
        public sbyte[] btl_ply_tex_col = new sbyte[6];
        public int[][] lvup_cnt = Rows<int>(4, 6);
        public sbyte[][] role_lvup_cnt = Rows<sbyte>(6, 8);
        public sbyte[] btl_emy_atk_tag = new sbyte[BattleSide];
        public sbyte[] tag_lock_idx = new sbyte[BattleSide];
        public sbyte[] btl_emy_tag_thk = new sbyte[BattleSide];
        public sbyte[] btl_ply_zoku = new sbyte[BattleSide];
        public sbyte[] btlKillEmyValue = new sbyte[BattleSide];
        public sbyte[] btl_emy_zoku = new sbyte[BattleSide];
        public sbyte[] btl_emy_skl_tbl_no = new sbyte[BattleSide];
        public sbyte[] skill_fore_use_flg = new sbyte[BattleSide];
        public sbyte[] btl_chr_death_turn = new sbyte[BattleSide];
        public sbyte[][] btl_emy_ev_cnt = Rows<sbyte>(BattleSide, 40);
        public int[] btl_emy_suffered = new int[BattleSide]; // since its last turn, see EnemyThinking
        public short[] btl_emy_last_skill = new short[BattleSide]; // what it did then; 0 for a plain blow
        public sbyte[][][] btl_dam_moji = Rows<sbyte>(BattleQueue, 9, 3);
        public short[] count_atk_chr = new short[Battlers];
        public short[] count_atk_skl = new short[Battlers];
        // Attack, defence, magic (int), magic defence and agility. What counts is a sum of three: the value itself, and what gear
        // and formations add to it (2 and 3). With keep: the value as the fight began.
        public short[] btl_chr_atk = new short[Battlers];
        public short[] btl_chr_atk2 = new short[Battlers];
        public short[] btl_chr_atk3 = new short[Battlers];
        public short[] btl_chr_def = new short[Battlers];
        public short[] btl_chr_def2 = new short[Battlers];
        public short[] btl_chr_def3 = new short[Battlers];
        public short[] btl_chr_int = new short[Battlers];
        public short[] btl_chr_int2 = new short[Battlers];
        public short[] btl_chr_int3 = new short[Battlers];
        public short[] btl_chr_mdef = new short[Battlers];
        public short[] btl_chr_mdef2 = new short[Battlers];
        public short[] btl_chr_mdef3 = new short[Battlers];
        public short[] btl_chr_agl = new short[Battlers];
        public short[] btl_chr_agl2 = new short[Battlers];
        public short[] btl_chr_agl3 = new short[Battlers];
        public short[] btl_now_chr_agl = new short[Battlers];
        public short[] btl_chr_size = new short[Battlers]; // cells that an enemy takes (EnemySize)
        public short[] btl_hitogata_idx = new short[Battlers];
        public short[] btl_chr_turn = new short[Battlers]; // turns that it has had; some enemies count anew
        public short[] btl_chr_skill = new short[Battlers]; // the skill that it has chosen
        public short[] btl_chr_img_no = new short[Battlers]; // model of an enemy; of a member, the character
        public short[] btl_chr_col_no = new short[Battlers];
        // Percent by which skills have raised or lowered them (BtlValue). Those with 2 and 3 are always 0.
        public short[] btl_chr_add_str = new short[Battlers];
        public short[] btl_chr_add_def = new short[Battlers];
        public short[] btl_chr_add_agl = new short[Battlers];
        public short[] btl_chr_add_int = new short[Battlers];
        public short[] btl_chr_add_mdef = new short[Battlers];
        public short[] btl_chr_add_str2 = new short[Battlers];
        public short[] btl_chr_add_str3 = new short[Battlers];
        public short[] btl_chr_add_def2 = new short[Battlers];
        public short[] btl_chr_add_def3 = new short[Battlers];
        public short[] btl_chr_add_agl2 = new short[Battlers];
        public short[] btl_chr_add_agl3 = new short[Battlers];
        public short[] btl_chr_add_int2 = new short[Battlers];
        public short[] btl_chr_add_int3 = new short[Battlers];
        public short[] btl_chr_add_mdef2 = new short[Battlers];
        public short[] btl_chr_add_mdef3 = new short[Battlers];
        public short[] btl_chr_atk_keep = new short[Battlers];
        public short[] btl_chr_def_keep = new short[Battlers];
        public short[] btl_chr_int_keep = new short[Battlers];
        public short[] btl_chr_mdef_keep = new short[Battlers];
        public short[] btl_chr_agl_keep = new short[Battlers];
        public short[] btl_chr_width = new short[Battlers];
        public short[] btl_chr_height = new short[Battlers];
        public short[] btl_chr_pos_ofs_x = new short[Battlers];
        public short[] btl_chr_alpha = new short[Battlers];
        public short[] btl_chr_act_cnt = new short[Battlers];
        public short[] btl_chr_dam_posY = new short[Battlers];
        public short[] btl_chr_dam_ofx = new short[Battlers];
        public short[] btl_chr_lv = new short[Battlers];
        public short[] over_kill_num = new short[Battlers];
        public short[] renkei_wait = new short[Battlers];
        public short[] zSortIdx = new short[Battlers];
        public short[] btl_chr_kisuu_turn_cnt = new short[Battlers];
        public short[] btl_master_idx = new short[Battlers];
        public short[] btl_random_tag_tbl = new short[Battlers];
        public short[] tuigeki_tag_keep = new short[Battlers];
        public sbyte[] active_taiki = new sbyte[Battlers];
        public sbyte[] dam_draw_position = new sbyte[Battlers];
        public sbyte[] btl_chr_skill_tag = new sbyte[Battlers];
        public sbyte[] btl_chr_vector = new sbyte[Battlers];
        public sbyte[] renkei_atk_chr_idx = new sbyte[Battlers];
        public sbyte[] skl_count = new sbyte[Battlers];
        public bool[] hajaUseFlg = new bool[Battlers];
        public bool[] tuigeki_chk_flg = new bool[Battlers];
        public bool[] action_two_flg = new bool[Battlers];
        public bool[] chr_act_two_chk_flg = new bool[Battlers];
        public bool[] dam_bar_write_flg = new bool[Battlers];
        public bool[] btlCriticalFlgKeep = new bool[Battlers];
        public bool[] btlCriticalDrawReqFlg = new bool[Battlers];
        public bool[] btlJakutenDrawReqFlg = new bool[Battlers];
        public bool[] btl_kaihi_flg = new bool[Battlers];
        public bool[] btl_bkaihi_flg = new bool[Battlers];
        public bool[] btlSkillKoukaChk = new bool[Battlers];
        public int[] selAreaPtnID = new int[BattleSide];
        public short[] keep_chr_narabi = new short[5];
        public sbyte[] keep_chr_tairetu = new sbyte[5];
        public bool[] isHitogataShoukan = new bool[8];
        public bool[] sp_up_item_use = new bool[4];
        public bool[] isSTDrawObjLoad = new bool[4];
        public bool[][] steal_end_chk = Rows<bool>(BattleSide, 7);
        public bool[][] btl_emy_ev_chk = Rows<bool>(BattleSide, 40);
        public string?[] steal_msg = new string?[36];
        public int[,] btl_chr_taisei_value = new int[Battlers, 4]; // [fighter, ailment]: resistance that has grown in this fight, 0 to 100
        public int[,,] kp_btl_chr_taisei_value = new int[Battlers, 4, 3];
        public float[] btl_chr_alpha_now = new float[Battlers];
        public float[,] btl_chr_col = new float[Battlers, 3]; // red, green and blue of the model; 1 is as it was painted
        public float[,] btl_chr_scale = new float[Battlers, 3]; // size of the model; btl_chr_scale_kp is the usual one
        public float[,] btl_nakama_scale = new float[Battlers, 3];
        public float[,] btl_chr_scale_kp = new float[Battlers, 3];
        public SceneObject?[] btl_efe_obj_id = new SceneObject?[BattleSide];
        public SceneObject?[] btl_efe_obj_id_wb = new SceneObject?[BattleSide];
        public sbyte[][] btl_chr_stat_counter = Rows<sbyte>(Battlers, 59);
        public sbyte[][] btl_stat_chk_start_cnt = Rows<sbyte>(Battlers, 59);
        public sbyte[][] btl_stat_chk_max_cnt = Rows<sbyte>(Battlers, 59);
        public int[,] btl_emy_act_keep = new int[BattleSide, 8];
        public bool[,] nor_atk_hit_flg = new bool[Battlers, 6];
        public bool[,] nor_atk_cri_flg = new bool[Battlers, 6];
        public bool[,] renkei_atk_hit_flg = new bool[Battlers, 6];
        public bool[,] renkei_atk_clr_flg = new bool[Battlers, 6];
        public bool[,] btl_stat_chg_efe_req_flg = new bool[Battlers, 2];
        public Vector3[] zSortPos = new Vector3[Battlers];
        public int[] konranMpData = new int[186];
        public short[,] btl_chr_alpha_req = new short[30, 5];
        public short[,] btl_chr_destroy_req = new short[30, 4];
        public short[,] btl_chr_rotate_req = new short[30, 4];
        public short[,] btl_chr_scale_req = new short[30, 4];
        public short[,] btl_chr_color_req = new short[30, 7];
        public short[,] btl_chr_trans_req = new short[60, 7];
        public Vector3[,] btl_chr_trans_reqf = new Vector3[60, 2];
        public Vector3[,] btl_chr_scale_reqf = new Vector3[60, 2];
        public Quaternion[,] btl_chr_rotate_reqf = new Quaternion[30, 2];
        public float[,] btl_chr_pos_dat = new float[BattleSide, 6]; // where the model stands, and its angles; only the party has them here
        public sbyte[] shortTimeDrawObjectValue = new sbyte[4];
        public SceneObject?[] shortTimeDrawObject = new SceneObject?[4];
        public Transform[]?[] shortTimeObjectTrans = new Transform[]?[4];
        public short[] btl_tag_set_tbl = new short[BattleQueue]; // the fighters whom an action reaches; -1 is a gap
        public string?[] btl_emy_name = new string?[BattleSide];
        public short[,] keep_act_order_tbl = new short[36, 4];
        public int[] customKeepData = new int[5];
        public string?[] sys_msg = new string?[2];
        public short[][] req_dam_tbl = Rows<short>(BattleQueue, 9); // [request][DamColumn]: numbers over the fighters; req_dam_tbl_num has the points

        // Waits of requests and bone numbers.
        public bool[] kibako_open_chr_flg = new bool[BattleSide];
        public short[] btl_req_wait_time = new short[Battlers];
        public short[] btl_req_reflect_wait = new short[Battlers];
        public bool[] btl_req_wait_time_chk = new bool[Battlers];
        public short[] btlChrObjCenterBoneTransformIdx = new short[19];
    }
}
