using System.Numerics;
using System.Text;
using Valtena.Engine;

public partial class gameSystem
{
    // Menus, shops, lists and side features.
    public partial class GameLib
    {
        // The open shop: items, prices and quantities chosen, totals of the purchase.
        public int
            shop_all_price, shop_buy_all_wepon, shop_buy_all_armor, shop_buy_num, keep_shop_buy_num,
            keep_shop_all_price, keep_shop_buy_all_wepon, keep_shop_buy_all_armor;
        public short[] shop_item_list = new short[ListLength];
        public short[] shop_buy_num_list = new short[ListLength];
        public int[] shop_price_list = new int[ListLength];
        public byte[][] customSlotLv = Rows<byte>(150, 2);

        // Lists of held items.
        public short have_item_list_max; // entries of have_item_list that are in use
        public short nowSoubiIdx, have_item_list_max2;
        public short[] have_item_list = new short[ListLength]; // items or skills to choose from
        public short[] have_item_list2 = new short[150];

        // Help, and one row of values and names per save slot for the save and load screens.
        public sbyte help_idx, help_sub_idx, clr_save_flg;
        public short help_idx_sta;
        public int k_skl_idx;
        public short[][] sav_tmp_dat = Rows<short>(100, 136); // [slot][Row of SaveSummaries.cs]
        public string?[][] sav_tmp_dat_name = Rows<string?>(100, 8);

        // Cursors of the menus (sel...), up to three portraits beside a message (bup...), item menu, renaming and the pad
        // cursor of the menu buttons.
        public int cptDrw; // what is drawn over the field in this frame, bits of Cpt
        public int selBtl, selBtlBk; // the command that was chosen in a fight, and the one under the cursor (BtlChoice)
        public int selUse; // in fights, whom the cursor is on: a member, or an enemy counted from 0
        public int selPha; // step of the result screen (ResultStep)
        public int itemIdx, itemIdxSta; // the chosen entry of have_item_list, and the first one that is shown
        public int
            draw_chr_line, com_set_selUse, useKyoukaNum, selStat, selMnu, selMnuKeep, selItm, selSys, selAsk, selEqu,
            selEquKeep, selPhaKeep, selTab, selTabKeep, selView, selCup, selOdr, selSubMnu, selGrp, selWait,
            prev_selGrp, menuSelectIdx, menuSelectMode, equPha, subTabMoveXTime, subTabMoveYTime, subTabCloseTime,
            msgIcon, dialogSelectWait, selSubQuest, map_scale, bup_active_alpha, tboxIdx, itemIdxKeep, itemIdxStaKeep,
            itemIdxKeep3, itemIdxStaKeep3, eve_chr_num, ply_atr_now_eve, cur_col, last_cur_col, kaiwa_time,
            next_clear_pos = -1;
        public short air_ship_ofy; // how high the airship flies, in pixels; 0: it has landed
        public short hard_key_now; // the core's button under the cursor of keys
        public short
            msgFlg, topMenuSelX, topSubBtnIdx, jakutenKasokuValue, killKasokuValue, apShouhiKasoku, keepSkillIdx,
            sub_menu_flg, returnIcadeCursor, menuActTimeAdd, menuActTimeForceEndCount, bup_read_idx, bup_read_img_idx,
            bup_active_num, bup_active_pos, bup_active_pos_old, bup_active_on, bup_active_no_aplha, msg_draw_wait,
            use_item_num, use_item_wait_cnt, selCurPos, selCurSubPos, selPos, selSubPos, nameInputMode, chgNameIdx,
            kaiwa_time_add, name_win_idx, name_win_cod, name_win_chg, name_win_cod_old, name_kao_set_flg;
        public byte selEula, selNasu, hatakeResetTapCount;
        public bool
            nameErr, isSubTabDraw, isTopSubBtnPush, isDonIatuChk, isNonDamage, isSeStopCancel, isMenuKyouka,
            menuBupLoadFlg, titleDataLoadErr, titleDialogEnd, menuZukanFlg, itemIdxKeepFlag, menu_memo_jump,
            ply_atr_now_eve_set_flg, eventSkillSetFlg, phaActEndRetFlg, kabetomoFlg, minnaFlg, menuOpenFlg,
            menuOpenJoyFlg, rupinasLoadFlg, nehuthisuLoadFlg;
        public long keepGmeTime;
        public sbyte hard_key_x, hard_key_y; // its cell in hard_key_tbl_clone
        public sbyte
            selectWait, escapePosChgTblIdx, title_jump, scut_save_flg, item_csr_mode, item_use_mode, player_max,
            air_ship_addy, movKey, magTrg, iniMesFlg, kaiwa_sel_flg, show_chr, show_equ_sel, show_quest, show_style,
            soubi_style, quest_clear_num, quest_clear_num2, hard_key_idx, hard_max_x, hard_max_y;
        public short[] menuActTime = new short[6];
        public short[] menuActTimeWait = new short[6];
        public short[] menuActTimeEnd = new short[6];
        public short[] bupNum = new short[3];
        public short[] bupPosX = new short[3];
        public short[] bupPosY = new short[3];
        public short[] bupOpt1Num = new short[3];
        public short[] bupOpt1PosX = new short[3];
        public short[] bupOpt1PosY = new short[3];
        public short[] bupOpt2Num = new short[3];
        public short[] bupOpt2PosX = new short[3];
        public short[] bupOpt2PosY = new short[3];
        public short[] bupCnt = new short[3];
        public short[] bupChr = new short[3];
        public sbyte[] bupOldNum = new sbyte[3];
        public sbyte[] bupImg = new sbyte[3]; // portrait at each of the three places; 0 for none
        public sbyte[] face_type = new sbyte[3];
        public sbyte[] mouth_type = new sbyte[3];
        public sbyte[] face_sub_type = new sbyte[3];
        public sbyte[] mouth_sub_type = new sbyte[3];
        public sbyte[] tere_type = new sbyte[3];
        public short[][]? hard_key_tbl_clone;

        // Kind of the open shop (see ShopMenuData) and menu pages.
        public sbyte shop_mode, shop_type, shop_sel_flg, shop_sel_wait;
        public int menu_csr, menu_idx_start, menu_prev_idx_start;
        public short mnuMax, lock_ani_wep_idx, lock_ani_time;
        public string?[] menu_one_page_data = new string?[ListLength];
        public sbyte[] area_emy_idx_tbl = new sbyte[9];
        public StringBuilder[] a_msg = [.. Enumerable.Range(0, 10).Select(_ => new StringBuilder())]; // lines of scr_msg without their commands

        // Options, help and menu drawing.
        public int selOption, selOptIdx, selOptNum, help_idx_ana_spd;
        public sbyte scr_tbox_msg_flg; // not 0: a text stands on the screen of a treasure box, and not in the message window
        public sbyte title_menu_end_flg, worp_name_bk, worp_bit_bk, cock_half_wait, cock_draw_alpha, shareIconHalfTime;
        public short sys_menu_pha, help_idx_ana_y, help_idx_sta_bk;
        public byte world_jump_flg;
        public bool menuSkillListDraw;
        public sbyte[] opt_sound_chg_flg = new sbyte[3];

        // Premium stones, gacha (gatya...), roulette, tickets, title and loading.
        public int
            keep_kakin_point, def_chr_obj_num, eat_keep_max, que_keep_max, data_FlgHalfDrawAlphaObj,
            data_FlgHalfDrawAlphaWork, data_FlgHalfDrawAlphaAdd, data_FlgHalfDrawAlphaWait, btl_chart_draw_cnt,
            kepp_btl_pha, menu_pos_add_x, menu_pos_spd_x, menu_pos_count, soft_key_ret_alpha_fade, msg_locate_line,
            msg_locate_old_y, menu_flick_jump_idx, menu_flick_jump_csr, gatya_mode, gatya_count, gatya_point,
            gatya_effect_count, gatya_effect_wait, gatya_jin_effect_id, gatya_ticket_num, gatya_nakama_max_cnt,
            top_chg_x, top_chg_y, gatya_box_item_max, sub_quest_no, ActiveWinNo, ActiveWinCnt, RouletteNowNo,
            RouletteCount, RouletteIndex, RouletteGetItemPos, RouletteGetItemId, RouletteGetItemNum, RouletteblinkTime,
            RouletteArrowRot, RouletteArrowRotAdd, RouletteArrowIdxKeep;
        public sbyte jidou_muki; // direction in which the leader walks on by himself; -1 for none
        public sbyte
            review_flg, max_use_mode, dmg_yuka_chk, bup_all_clr_flg, bup_update_flg, msg_locate_flg, max_use_flg,
            gatya_renzoku_flg, gatya_renzoku_idx, btl_admob_flg, save_admob_req_flg, save_admob_req_wait,
            mini_map_draw_wait, tbox_scr_msg_up_flg, gatya_reset_flg, gatya_reset_sel;
        public float bk_layer_zoom, time_f;
        public byte
            game_load_flg, ply_fbx_load_idx, mst_no_keep_tbl_idx, now_loading_type, soft_key_ret_hide,
            soft_key_ret_graydown, zukan_jump_flg, encount_off_mode, kakin_gatya_flg, kakin_gatya_mode,
            kakin_gatya_level, gatya_event_flg, gatya_nakama_max_flg, kazuSmallSize, menu_open_anime, gmenu_open_anime,
            tansakuNameAnime;
        public bool menu_open_flg, gmenu_open_flg; // the field's buttons are open; the window of shoes is open
        public bool
            ply_fbx_load_fast, two_active_end_flg, isNorAtkTuigeki, rollMoveFlg, emy_heni_flg, emy_taru_iwa_flg,
            isSoftKeyRetMojiNext, soft_key_ret_alpha, kakin_img_read, sys_img_read, tapStartFlg, RouletteBlinkFlg,
            RouletteMoveStartFlg, RouletteCountUp, RouletteSkipFlg, PushRouletteButtonFlg, PlayRoulette, GetItemMaxChk,
            MoveRouletteFlg, RouletteDayResetFlg, ActiveWinFlg;
        public short
            yuka_dam_posx, yuka_dam_posy, yuka_dam_ptn, key_pad_chg_draw, pad_chg_wait, scr_msg_sel_wait,
            gatya_reslut_list_max, gatya_rare, top_chg_flg, top_chg_wait, titleAnimTime, btl_admob_cnt, nextPanelPos;
        public Vector3 efe_pos; // where the next effect of a fight begins, in hundredths of the room
        public Vector3 efe_ofs_pos;
        public SceneObject? titleLogoObj, bup10Obj, gatyaLightObj;
        public Material? titleLogoMat;
        public string? download_text, download_file_name;
        public DirectionalLight? gatyaLight;
        public short[] kakin_hensuD = new short[100];
        public short[] kakin_hensuD2 = new short[100];
        public short[] kakin_hensuD3 = new short[100];
        public short[] keep_msg_game = new short[3];
        public int[,] eat_keep_data = new int[6, 2];
        public int[,] que_keep_data = new int[6, 2];
        public short[] kakin_hensu = new short[20];
        public short[] roulette_hensu = new short[20];
        public short[] tbox_wep_param = new short[15];
        public short[] tbox_amr_param = new short[15];
        public int[] zoom_ofs = new int[2];
        public float[] zoom_ofsF = new float[2];
        public short[] mst_no_keep_tbl = new short[4];
        public short[] gatya_box_list_max = new short[4];
        public short[] gatya_reslut_list = new short[ListLength];
        public short[] generate_data = new short[17];
        public short[] renzoku_wep_rare_save = new short[11];
        public int[] renzoku_wep_idx_save = new int[11];
        public sbyte[] ticket_hensuD1 = new sbyte[20];
        public sbyte[] ticket_hensu = new sbyte[20];
        public sbyte[] ticket_hensuD2 = new sbyte[20];
        public bool[] gatya_icon_show_flg = new bool[11];
        public string?[] tansakuItemStr = new string?[2];
        public short[,] gatya_box_list = new short[4, 50];
        public float[] gatya_box_per_tbl = new float[5];
    }
}
