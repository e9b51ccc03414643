using System.Numerics;
using Valtena.Engine;

public partial class gameSystem
{
    // Switches and counters of the battle rules, results and shop totals.
    public partial class GameLib
    {
        // Enemy scaling, hit counts and power-ups, element use, damage up and down per battler, drop and reward lists,
        // purchase totals, battle messages, the action queue and the doll companion.
        public Vector3 old_emy_chg_scl, efePointLightPos;
        public bool dollTarget; // a member stands for his doll when models are asked for (BtlChrObjIdxGet)
        public bool
            old_emy_chg_scl_flg, MaeAtkChk, EmySizeChk, PetShoukanChk, SkillTeuUseFirst, present_int_flg, randamuFlg,
            TwoRankFlg, qualityLevelSetFlg, ply3KaihiFlg, pskl_dinner_use_chk, shousaiDrawFlg, hikakuDrawFlg,
            hen_rst_cancel_flg, scr_msg_sel_flg, scr_win_msg_flg, use_skill_kill_flg, use_skl_wing_flg,
            tag_emy_mahi_flg, isJyuusokuHatudou, isJinraiUse, emy_maken_kasoku_flg, turn_ap_heel_flg, kill_ep_heel_flg,
            isSkillActionMiss, ijyou_huyo_flg, getDamagePoisonFlg, soubi_ncounter_flg, soubi_mcounter_flg,
            soubi_hangeki_flg, soubi_attack_hangeki_flg, soubi_natk_kaihi_hangeki_flg, soubi_dam_mukou_hangeki_flg,
            atk_kaihi_flg, turnQuickSkillUseFlg, KyouseiChgFlg, SkillMsgOffFlg, StealHitFlg, sakusen_all_change,
            BtlSoubiOverHealDamUpUse, setShopSellCheckList, setShopBuyCountList, IsBtlBousouChk, RanHandouZeroFlg,
            ForwardSoubiFlg, mp_rereize_flg, isBtlTurnIjouRankUp, natk_skill_tuigeki_flg, SemiAutoFlg,
            IsBackMenuWakuHide, isBtlCommandMove, BtlResultDrawFlg, QualitySettingBackFlg, dollActionFlg,
            dollPreActionFlg, dollPreActionEndFlg, dollRevivalFlg, zukanMonDrawFlg, zukanMonDrawPauseFlg, IsInitTurnSet,
            twoActionChkFlg, trunStartDamage, isExCostUp;
        public int map_png_idx; // the map's set of parts, a row of map_png_name_tbl; -1 for none
        public int
            SkillHitNum, KabauTargetCnt, AglPerUpCnt, rireki_draw_on, rireki_draw_cnt, scr_msg_skip_disp_flg,
            scr_msg_skip_disp_wait, scr_msg_skip_key_wait, FirstTurnValue, EmyDeathKasokuWait, ResultSkillWinMove,
            ResultDropWinMove, MissionEfeEndWait, styleIdx, old_btl_com_dat, emy_maken_heel_damage_wait, MonDhiaParaUp,
            btl_shouhi_ep_keep, keep_btl_get_exp, keep_btl_get_exp_bonus, skl_use_err_code, skl_use_err_code_keep,
            sakuse_change_idx, reward_count, chrEquipIdx, ActMovMax, himituOpenNum, shopID, shopLV, ShopArmTotalBuyGold,
            customSoubiLv, Atk_Hit_Up_Num, BtlTurnIjouRankUpCount, BtlSkillHealWait, BtlOverKillHealWait, MapWarpFlg,
            SelSkillItemNum, BtlComSel, BtlComCur, BtlMessageIcon, SelectSkillNum, TurnActChrIdx, SyousaiSel,
            TboxAnswer, PopItemCnt, PopItemResetFlg, PopItemAlphaCnt, dollKasoku, BtlSubQuestItemID,
            BtlSubQuestItemCount, zukanMonID, zukanMonImgNo, btlKakasiTurnCount;
        public short
            btl_hitogataPrincess_tag_tbl, jyouhou_idx_sta, jyouhou_idx_ana_y, jyouhou_idx_sta_bk, getItem_pack_cnt,
            saidou_efe_idx, saidou_efe_chk_cnt;
        public long emy_maken_heel_damage;
        public sbyte get_item_category_cnt, back_fade_flg;
        public SceneObject? casutomEfeObj, btl_encount_efe, menuLightObj;
        public List<RoREZ.Info.Item.CookingData> CookingItemList = new();
        public DirectionalLight? menuLight;
        public List<ActQueData> BtlActionQueDataList = new(); // actions that are due, the first is under way; btl_act_que_tbl has the order of turns
        public int[] BtlEmySclPar = new int[BattleSide];
        public int[] KabauTargetChr = new int[BattleSide];
        public bool[,,] kp_emy_chg_bone_flg = new bool[BattleSide, 10, 3];
        public Vector3[,,] kp_emy_chg_bone_addScl = new Vector3[BattleSide, 10, 3];
        public int[] AvengeParUp = new int[6];
        public int[] chrUseZokuNum = new int[6];
        public int[] AtkPerUpValue = new int[Battlers];
        public int[] btl_skill_hit_cnt_tbl = new int[Battlers];
        public int[] btl_skill_use_cnt_tbl = new int[Battlers];
        public int[] btl_skill_use_powup = new int[Battlers];
        public int[] btl_skill_hit_powup = new int[Battlers];
        public int[] BtlNextDamUpValue = new int[Battlers];
        public int[] BtlOverHealDamUpValue = new int[Battlers];
        public int[] BtlSoubiOverHealDamUpValue = new int[Battlers];
        public int[] BtlAllDamUpValue = new int[Battlers];
        public int[] BSkillDamUpValue = new int[Battlers];
        public int[] MSkillDamUpValue = new int[Battlers];
        public int[] BtlSoubiDamUpValue = new int[Battlers];
        public int[] BtlKurayamiMissCnt = new int[Battlers];
        public int[] BtlMultiAttackTargetCnt = new int[Battlers];
        public int[] BtlRijeneParam = new int[Battlers];
        public int[] dayQuestOrders = [];
        public int[] btlEveryActResetCount = [];
        public int[] btlOneTurnResetCount = [];
        public sbyte[][] move_pyon_rot_cnt = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[][] move_muki_wait = Rows<sbyte>(MoveSlots, MoveSteps);
        public sbyte[] wk_move_pyon_rot_cnt = new sbyte[MoveSteps];
        public sbyte[] wk_move_muki_wait = new sbyte[MoveSteps];
        public sbyte[] gchr_rot_add_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_furu_idx = new sbyte[MapCharacters];
        public sbyte[] gchr_furu_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_furu_wait = new sbyte[MapCharacters];
        public sbyte[] gchr_furu_wait_cnt = new sbyte[MapCharacters];
        public sbyte[] gchr_furu_muki = new sbyte[MapCharacters];
        public short[][] move_furu_dat = Rows<short>(MoveSlots, MoveSteps);
        public short[] wk_move_furu_dat = new short[MoveSteps];
        public bool[] turn_stat_up_flg = new bool[5];
        public bool[] btlEveryActResetFlg = new bool[5];
        public int[,] chrUseZokuTbl = new int[6, 7];
        public int[,] chrUseZokuLimitTbl = new int[6, 7];
        public short[] btl_poison_set_chr = new short[Battlers];
        public short[] btl_turn_dam_up = new short[Battlers];
        public short[] btl_soubi_turn_dam_down = new short[Battlers];
        public bool[] turn_critical_up_flg = new bool[Battlers];
        public bool[] isWeakAttack = new bool[Battlers];
        public bool[] btl_kouka_mukou = new bool[Battlers];
        public bool[] IsDamDownEndFlg = new bool[Battlers];
        public bool[] IsDamUpEndFlg = new bool[Battlers];
        public bool[] BtlBousouIgnoreFlg = new bool[Battlers];
        public bool[] NextStatDeleteFlg = new bool[Battlers];
        public bool[] OtherDeathFlg = new bool[Battlers];
        public bool[] BtlDrainEfeDrawflg = new bool[Battlers];
        public bool[] BtlNotDeathFlg = new bool[Battlers];
        public bool[] KabauTargetFlg = new bool[Battlers];
        public bool[] chrAmrBuruwakuFlg = new bool[BattleSide];
        public short[] HenPlayer_back = new short[6];
        public short[] HenTairetu_back = new short[6];
        public int[] getItem_pack = new int[BattleQueue];
        public int[] getItem_pack_num = new int[BattleQueue];
        public short[] getItem_pack_idx = new short[BattleQueue];
        public int[] get_item_category_tbl = new int[8];
        public short[] reward_item_list = new short[ListLength];
        public short[] reward_item_num_list = new short[ListLength];
        public bool[] menuChrHealFlg = new bool[6];
        public bool[] isPlyTargetAreaEfeLoad = new bool[6];
        public long[] BtlDamDownValue = new long[Battlers];
        public long[] BtlDamUpValue = new long[Battlers];
        public int[]? saveShopSellCheckList;
        public int[]? saveShopBuyCountList;
        public int[] ShopTotalGold = new int[10];
        public int[][] ShopHoujyuTotalBuyFragment = Rows<int>(5, 4);
        public int[] ShopAceHoujyuTotalBuyFragment = new int[4];
        public int[] rb_key_ofs = new int[4];
        public bool[][] btl_ijou_huyo_chk = Rows<bool>(Battlers, GDATA.GDAT.stat_draw_list.Length);
        public bool[][] BtlIjyouNotTaiseiFlg = Rows<bool>(Battlers, 4);
        public int[] BtlMessageColor = new int[2];
        public bool[] BtlMessageDisp = new bool[2];
        public string?[] BtlMessage = new string?[2];
        public long[] turn_total_dam = new long[2];
        public bool[] btlFlgList = [];
        public int[] btlCountList = new int[1];
        public bool[] btlOneTurnResetFlg = new bool[4];
        public int[] PopItemMoveCnt = new int[50];
        public bool[] PopItemMoveFlg = new bool[50];
        public Transform?[] sortingBaseObj = new Transform?[7];
        public SceneObject?[] plyTargetAreaEfe = new SceneObject?[6];
        public ParticleSystem[]?[] plyTargetAreaEfePS = new ParticleSystem[]?[6];
    }
}
