using System.Numerics;

file static class Nothing
{
    /// <summary>Clears tables from a row on, whether rows are arrays of their own or not.</summary>
    public static void From(int first, params ReadOnlySpan<Array> tables)
    {
        foreach (var table in tables)
            if (table is Array[] rows)
                for (var row = first; row < rows.Length; row++)
                    Array.Clear(rows[row]);
            else
            {
                var width = table.Length / table.GetLength(0);
                Array.Clear(table, first * width, table.Length - first * width);
            }
    }

    /// <summary>Puts the same into all rows.</summary>
    public static void Rows(short[,] table, params ReadOnlySpan<short> row)
    {
        for (var i = 0; i < table.GetLength(0); i++)
            for (var column = 0; column < table.GetLength(1); column++)
                table[i, column] = row[Math.Min(column, row.Length - 1)];
    }
}

/// <summary>What an earlier battle has left goes. The next battle of a chain keeps the party and what it has won.</summary>
public partial class gameSystem
{
    /// <summary>Nothing is left of an earlier battle.</summary>
    public void BtlInit(GameLib app)
    {
        var isNext = app.btl_mayose_next_btl_flg != 0;
        ResetStateOfBattle(app);
        ResetFighters(app, isNext ? GameLib.BattleSide : 0);
        if (!isNext)
        {
            ResetMembers(app);
            ResetGains(app);
        }
        ResetEnemies(app, isNext);
        ResetRequests(app);
        EffectManager.btlEffectContext.Init();
        ResetActionMarks(app);
        ResetTurns(app);
        ResetTotals(app);
        (app.btl_moji_flg, app.moji_time, app.kaiwa_flg) = (0, 0, false);
        BtlMessageClear(app);
        BtlChrCommandKeepReset(app);
        if (app.btl_retry_flg == 0)
            app.sensei_flg = app.fuiuchi_flg = false;
        app.normalBtlMode = IsNormalBtl(app);
        app.btl_auto_flg = false;
        app.btl_auto_flg_keep &= app.mayose_btl_flg || app.btl_retry_flg != 0;
        DollSystem.DollCtrl.BtlWorkInit(-1);
    }

    void ResetStateOfBattle(GameLib app)
    {
        const int KeysWait = 4, ButtonsWait = 8;
        app.battle_flg = true;
        app.battle_end_flg = app.isBtlKyouseiEnd = app.battle_kyousei_end_flg = app.zenmetu_flg = app.btlWinFlg = app.btl_ranaway_flg = false;
        app.btl_result_flg = app.result_start_flg = app.result_end_flg = false;
        app.result_phase = app.btl_result_end_cnt = 0;
        app.result_wait = app.get_item_wait = app.keep_bgm_wait = 0;
        req_efe_idx = req_efe_idx2 = app.efe_draw_flg = 0;
        shared_data.back_shake = shared_data.alpha_mode = 0;
        (app.skl_effect_on, app.ambient_light_chg_tim) = (false, 0);
        app.battle_efe_idx = -1;
        app.chr_move_flg = false;
        app.mnuFlg = app.selMnu = app.selBtl = 0;
        app.joy_wait = KeysWait;
        app.map_rewrite_flg = 1;
        app.worpWalk = 0;
        app.btl_pha = app.btlPhaEndChk = app.btlStatusChkPha = app.ret_btl_pha_idx = 0;
        Array.Clear(app.ret_btl_pha);
        app.btlCountTime = app.startBtlCountTime = app.btldeathTime = 0;
        (app.btl_start_mov, app.command_ini_wait_time) = (true, ButtonsWait);
        app.btl_menu_move_time = app.btl_menu_move_time2 = 0;
        app.draw_req_alpha = 100;
        app.efePointLightPos = new Vector3(99);
        app.ply_fbx_load_idx = 0;
        Array.Clear(app.shortTimeDrawObject);
        PoolEffectRelease(app);
        app.ActMovMax = app.SyousaiSel = 0; // the strip of turns will tell its width
        app.btl_jinkei_cng_wait = 0;
        app.isBtlCommandMove = false;
        app.btl_com_dat = 0;
        app.BtlComSel = app.SelSkillItemNum = -1;
    }

    /// <summary>Everything that fighters have, from one on.</summary>
    void ResetFighters(GameLib app, int first)
    {
        Nothing.From(first,
            app.btl_chr_hp, app.btl_chr_hp_max, app.btl_chr_hp_write, app.btl_chr_sp, app.btl_chr_sp_max, app.btl_chr_sp_write,
            app.btl_chr_bp_write, app.btl_chr_bp_gauge_write,
            app.btl_chr_atk, app.btl_chr_def, app.btl_chr_int, app.btl_chr_mdef, app.btl_chr_agl, app.btl_now_chr_agl,
            app.btl_chr_atk2, app.btl_chr_def2, app.btl_chr_int2, app.btl_chr_mdef2, app.btl_chr_agl2,
            app.btl_chr_atk3, app.btl_chr_def3, app.btl_chr_int3, app.btl_chr_mdef3, app.btl_chr_agl3,
            app.btl_chr_atk_keep, app.btl_chr_def_keep, app.btl_chr_int_keep, app.btl_chr_mdef_keep, app.btl_chr_agl_keep,
            app.btl_chr_add_str, app.btl_chr_add_def, app.btl_chr_add_int, app.btl_chr_add_mdef, app.btl_chr_add_agl,
            app.btl_chr_add_str2, app.btl_chr_add_def2, app.btl_chr_add_int2, app.btl_chr_add_mdef2, app.btl_chr_add_agl2,
            app.btl_chr_add_str3, app.btl_chr_add_def3, app.btl_chr_add_int3, app.btl_chr_add_mdef3, app.btl_chr_add_agl3);
        Nothing.From(first,
            app.btl_chr_flg, app.btl_chr_flg2, app.btl_chr_flg3, app.btl_chr_stat, app.btl_chr_stat_keep, app.btl_chr_taisei_value,
            app.btl_chr_stat_counter, app.btl_stat_chk_start_cnt, app.btl_stat_chk_max_cnt, app.btl_chr_rerays_value,
            app.btl_chr_lv, app.btl_chr_size, app.btl_chr_area, app.btl_chr_death_area, app.btl_chr_keep_area, app.btl_chr_pos,
            app.btl_act_que_time_cnt, app.btl_act_que_tbl, app.btl_chr_turn, app.btl_chr_act_cnt, app.btl_chr_vector, app.over_kill_num,
            app.btl_chr_skill, app.btl_chr_skill_tag, app.renkei_atk_chr_idx, app.skl_count, app.active_taiki, app.action_two_flg, app.chr_act_two_chk_flg,
            app.btl_chr_drain_damage, app.dam_draw_position, app.dam_bar_write_flg, app.btl_chr_charge_add, app.btl_chr_heni_use_idx);
        Nothing.From(first,
            app.btl_skill_hit_cnt_tbl, app.btl_skill_use_cnt_tbl, app.btl_skill_use_powup, app.btl_skill_hit_powup, app.BtlKurayamiMissCnt,
            app.BtlMultiAttackTargetCnt, app.BtlNextDamUpValue, app.BtlOverHealDamUpValue, app.BtlSoubiOverHealDamUpValue, app.BtlSoubiDamUpValue,
            app.BtlRijeneParam, app.BtlDamDownValue, app.BtlDamUpValue, app.BtlAllDamUpValue, app.BSkillDamUpValue, app.MSkillDamUpValue, app.AtkPerUpValue,
            app.btl_turn_dam_up, app.btl_soubi_turn_dam_down, app.IsDamDownEndFlg, app.IsDamUpEndFlg,
            app.nor_atk_hit_flg, app.nor_atk_cri_flg, app.renkei_atk_hit_flg, app.renkei_atk_clr_flg,
            app.btl_kaihi_flg, app.btl_bkaihi_flg, app.isWeakAttack, app.btl_kouka_mukou, app.hajaUseFlg, app.turn_critical_up_flg,
            app.BtlBousouIgnoreFlg, app.BtlDrainEfeDrawflg, app.KabauTargetFlg, app.OtherDeathFlg, app.NextStatDeleteFlg);
        app.btl_poison_set_chr.AsSpan(first).Fill(-1);
        for (var fighter = first; fighter < GameLib.Battlers; fighter++)
        {
            BtlChangeParameterClear(app, fighter, 0);
            for (var part = 0; part < 3; part++)
                app.btl_chr_col[fighter, part] = 1;
        }
    }

    void ResetMembers(GameLib app)
    {
        Nothing.From(0,
            app.lvup_cnt, app.lvup_wait, app.role_lvup_cnt, app.btl_ply_zoku, app.btlKillEmyValue, app.btl_now_style_idx, app.chrAmrBuruwakuFlg,
            app.isHitogataShoukan, app.AvengeParUp);
        app.scr_hensu.AsSpan(Hensu.Party, app.keep_chr_narabi.Length).CopyTo(app.keep_chr_narabi);
        for (var place = 0; place < app.keep_chr_tairetu.Length; place++)
            app.keep_chr_tairetu[place] = (sbyte)app.scr_hensu[Hensu.Formation + place];
        Array.Fill(app.BtlNotDeathFlg, true);
        if (app.btl_retry_flg == 0)
            Array.Clear(app.btl_efe_obj_id_wb);
    }

    /// <summary>What the party has won, and what makes it more.</summary>
    void ResetGains(GameLib app)
    {
        app.btl_ply_death = app.btl_ply_max = app.btl_ply_kara_num = 0;
        app.btl_get_exp = app.btl_get_gold = app.btl_get_skill_point = 0;
        app.btl_get_exp_bonus = app.btl_get_gold_bonus = app.btl_get_sp_bonus = app.btl_get_skill_point_bonus = 0;
        app.btl_exp_up_flg = app.btl_gold_up_flg = app.btl_sp_up_flg = false;
        app.get_exp_late = app.get_exp_late2 = app.get_gold_late = app.get_gold_late2 = 1;
        Nothing.From(0, app.exp_up_item_use, app.sp_up_item_use, app.gold_up_item_use);
        app.losses.Clear();
        app.get_item_cnt = 0;
        app.btl_shouhi_agp_num = 0;
        app.btl_drop_kakutei_flg = drop_item_use_time_chk(app);
        app.keep_btl_get_exp = app.keep_btl_get_exp_bonus = 0;
    }

    void ResetEnemies(GameLib app, bool isNext)
    {
        const short NoSkill = -120;
        Nothing.From(0,
            app.btl_emy_have_skill_max, app.btl_emy_skl_tbl_no, app.btl_chr_death_turn, app.skill_fore_use_flg, app.takara_spd, app.btl_emy_stat_draw_pos_set,
            app.takara_non_kara_flg, app.steal_end_chk, app.kibako_open_chr_flg, app.BtlIjyouNotTaiseiFlg, app.btl_emy_ev_cnt, app.btl_emy_ev_chk, app.btl_emy_suffered, app.btl_emy_last_skill,
            app.monster_dat_tbl, app.btlChrTapAreaData, app.btlEmyTapAreaData);
        foreach (var skills in app.btl_emy_skill)
            Array.Fill(skills, NoSkill);
        Array.Fill(app.tag_lock_idx, (sbyte)-1);
        Array.Fill(app.btl_emy_atk_tag, (sbyte)-1);
        Array.Fill(app.btl_emy_name, "");
        Array.Clear(app.words);
        Array.Clear(app.skillOfWords);
        app.turnOfWords = -1;
        Nothing.Rows(app.takara_item_idx, -1);
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            for (var step = 0; step < app.takara_non_kara_flg_kp.GetLength(1); step++)
                ResetKeptTreasure(app, enemy, step, isNext);
        BtlEmyAreaDataDeleteAll(app);
        BtlEmyKeepActionClear(app);
        app.btlChrTapAreaDataMax = app.btlEmyTapAreaDataMax = 0;
        app.takara_msg_skip_time = app.takara_win_anime_time = app.takara_get_set_idx = 0;
        app.takara_op_end = app.isTakaraKarappo = false;
        Array.Fill(app.takara_get_item_idx, (short)-1);
        app.btl_hitogataPrincess_tag_tbl = 0;
        app.btl_emy_max = app.btl_emy_all_max = app.btl_chr_max = app.btl_chr_death = 0;
        app.btl_short_cut_num = app.btl_chr_lv_ave = 0;
        app.btl_emy_max_lv = 0;
        app.emy_metal_num = app.btl_emy_death_cnt = 0;
        app.emy_taru_iwa_flg = false;
    }

    /// <summary>A fight that is fought again finds the boxes as they were, without what can be had once.</summary>
    static void ResetKeptTreasure(GameLib app, int enemy, int step, bool isNext)
    {
        const short OnlyOnce = 516;
        var pair = 2 * step;
        if (IsFoughtAgain(app, step))
        {
            for (var i = pair; i < pair + 2; i++)
                if (app.takara_item_idx_kp[enemy, i] == OnlyOnce)
                    app.takara_item_idx_kp[enemy, i] = 0;
        }
        else if (!isNext)
        {
            app.takara_item_idx_kp[enemy, pair] = app.takara_item_idx_kp[enemy, pair + 1] = -1;
            app.takara_non_kara_flg_kp[enemy, step] = false;
        }
    }

    /// <summary>This battle of the chain (0 for any other battle) was begun before: everything that was left to chance stays.</summary>
    static bool IsFoughtAgain(GameLib app, int step) => app.btl_retry_flg != 0 || app.mayose_btl_retry_flg && app.mayose_btl_chk_keep >= step;

    /// <summary>Nothing is asked for: no damage, no movement, no effect.</summary>
    void ResetRequests(GameLib app)
    {
        foreach (var row in app.req_dam_tbl)
        {
            Array.Clear(row);
            row[DamColumn.Target] = row[DamColumn.Kind] = row[DamColumn.FramesLeft] = -1;
        }
        Array.Clear(app.req_dam_tbl_num);
        Array.Fill(app.btl_tag_set_tbl, (short)-1);
        foreach (var digits in app.btl_dam_moji)
            foreach (var digit in digits)
                (digit[0], digit[1], digit[2]) = (-1, -1, 0);
        for (var i = 0; i < app.btl_obj_ani_req.Length; i++)
        {
            app.btl_obj_ani_req[i] = new ObjAniReq { obj_idx = -1, ani_name = "" };
            (app.chr_ani_end_req[i, 0], app.chr_ani_end_req[i, 1], app.chr_ani_end_req[i, 2]) = (-1, 0, 0);
        }
        foreach (var table in (ReadOnlySpan<short[,]>)[app.btl_chr_alpha_req, app.btl_chr_destroy_req, app.btl_chr_color_req, app.btl_chr_scale_req])
            Nothing.Rows(table, -1);
        Array.Clear(app.btl_chr_scale_reqf);
        draw_2d_req_init(app);
        BtlTransformChangeReqInit(app);
        efe_all_reset(app);
    }

    /// <summary>Marks and counters of an action.</summary>
    static void ResetActionMarks(GameLib app)
    {
        app.btlAction = app.selectSkillIdx = app.Attack_Target = 0;
        app.isActOderMode = app.isOuenMode = app.isTuigekiKasokuSet = app.isMigawariUse = app.atk_tuigeki_flg = app.isJinraiUse = app.isOverKillDraw = false;
        DarkenStage(app, false);
        app.act_chr_flg = app.btl_act_end_kouka_chk = app.phaActEndRetFlg = app.isNonDamage = app.kill_ep_heel_flg = false;
        app.ijyou_huyo_flg = app.emy_maken_kasoku_flg = app.isSkillActionMiss = app.isTaikiKasoku = app.tag_emy_mahi_flg = app.use_skill_kill_flg = false;
        app.atk_critical_flg = app.atk_hit_draw_flg = app.atk_kaihi_flg = app.btlRefEfeReqFlg = app.refEfeReqFlg = app.refEfeHealRanDamFlg = false;
        app.BtlSkillActionDataSetFlg = app.BtlSoubiOverHealDamUpUse = app.chr_hanten_reset_flg = app.countDownDeathFlg = app.skillCountDownDeathFlg = false;
        app.dcounter_chk_flg = app.doubleMagicFlg = app.getDamagePoisonFlg = app.hensinFlg = app.hinshi_hit_flg = app.hitogataShoukanMissFlg = false;
        app.isActOverEnd = app.isBtlDamageReq = app.isChargeAction = app.isChargeKouchokuZero = app.isGyousiWaitZero = app.jakutenKouchokuFlg = false;
        app.konran_bousou_flg = app.KyouseiChgFlg = app.kyouseiCounterCheckFlg = app.mahi_through_flg = app.non_act_flg = false;
        app.nor_atk_all_flg = app.nor_atk_heel_flg = app.oneChkKoukaFlg = app.randamuFlg = app.RanHandouZeroFlg = app.sennoFlg = app.skl_combo_num_flg = false;
        app.statMsgClearFlg = app.steal_msg_flg = app.StealHitFlg = app.tap_key_select = app.turuhasi_flg = app.unableActFlg = app.isRareDrop = false;
        app.item_drop_efe_req_flg = app.item_steal_efe_req_flg = app.kuisibariFlg = app.btl_damage_flg = app.attack_hit_flg = app.repeat_flg = false;
        app.btl_skl_msg_flg = app.btlNonPositionResetFlg = app.mp_rereize_flg = app.renzokuKoudouDeathFlg = app.isShouhiErr = app.isExCostUp = false;
        app.poisonEfeReqFlg = app.mahiEfeReqFlg = app.kurayamiEfeReqFlg = app.toushouEfeReqFlg = app.hirumiEfeReqFlg = app.kasokuEfeReqFlg = false;
        app.deathEfeReqFlg = app.deathEfeReqFlgShou = false;
        app.two_active_end_flg = app.trunStartDamage = app.turnQuickSkillUseFlg = app.isNorAtkTuigeki = app.SemiAutoFlg = app.minnaFlg = false;
        app.dollActionFlg = app.dollPreActionFlg = app.dollPreActionEndFlg = app.dollRevivalFlg = app.dollTarget = false;
        Nothing.From(0, app.btlOneTurnResetFlg, app.btlEveryActResetFlg, app.btl_ijou_huyo_chk, app.btl_stat_chg_efe_req_flg, app.btlSkillKoukaChk, app.turn_stat_up_flg, app.soubi_counter_damage);
        app.other_flg = 0;
        app.Atk_Hit_Up_Num = app.BtlSkillHealWait = app.BtlOverKillHealWait = app.btl_shouhi_ep_keep = app.EmyDeathKasokuWait = 0;
        app.healWaitOfs = app.lastDamageWait = app.SkillHitNum = app.skl_use_err_code = app.dollKasoku = 0;
        app.dam_req_idx_max = app.dam_req_idx_max_kp = app.tag_set_idx_max = app.tag_set_idx_max_kp = 0;
        app.saidou_efe_idx = -1;
        (app.com_set_selUse, app.use_item_num, app.com_set_area_check, app.item_chk_cnt) = (-1, -1, -1, 1);
        app.btlCountList[0] = 0;
    }

    void ResetTurns(GameLib app)
    {
        Nothing.From(0, app.btl_act_order_tbl, app.keep_act_order_tbl);
        ActQueDataInit(app);
        app.btl_act_chr_idx = -1;
        app.TurnActChrIdx = -1;
        app.btlChrAverageSpd = 1;
        app.btl_all_trun = 0;
        app.turnOfLesson = 0;
        app.speaksOfAuto = app.isAutoHit = false;
        app.IsInitTurnSet = app.twoActionChkFlg = false;
        app.forward_cnt = app.back_cnt = 0;
    }

    /// <summary>Totals that are shown, and the item of a sub-quest.</summary>
    static void ResetTotals(GameLib app)
    {
        const int DummyTurns = 10;
        app.btl_damage_point = app.all_damage_point = app.btlTotalDamage = app.damageBefore = app.btl_dam_kakasi = app.btl_total_dam_kakasi = 0;
        (app.btl_total_dam_roop_cnt, app.addBtlTotalDamageWaitMax) = (1, 3);
        app.addBtlTotalDamageReqIdx = app.addBtlTotalDamageWait = app.btl_max_over_kill = app.all_hit_count = 0;
        app.skl_combo_num = app.skl_combo_draw_num = app.skl_combo_draw_num_sub = app.skl_combo_num_keep = app.skl_combo_draw_num_max = 0;
        app.reflect_cnt = app.reflect_cnt_keep = app.reflect_cnt2 = 0;
        Nothing.From(0, app.turn_total_dam);
        app.btlKakasiTurnCount = FightRules.Has(app, FightRule.NeverFalls) ? DummyTurns : 0;
        (app.BtlSubQuestItemID, app.BtlSubQuestItemCount) = (-1, 0);
    }
}
