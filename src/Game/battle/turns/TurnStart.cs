using System.Numerics;
using DollSystem;
using GDATA;

/// <summary>Before a fighter acts: its turn is counted, and nothing of the last action is left.</summary>
public partial class gameSystem
{
    /// <summary>Begins a turn, or a further action within it.</summary>
    public void BtlInitEveryTurn(GameLib app)
    {
        const int MessageTime = 30;
        var actor = GetActQueHeadChara(app);
        BtlAutoChangeChk(app);
        ForgetCommand(app);
        if (app.BtlActionQueDataList is not [{ isTurnAddEnd: true } or { isInterrupt: true } or { isReAction: true } or { isReUseSkill: true }, ..])
            CountTurn(app, actor);
        BtlComboResetChk(app);
        BtlStatChgEfeReqFlgReset(app);
        app.keep_act_chr_idx = (sbyte)actor;
        app.keepLivingChrValue = (sbyte)BtlLivingCountGet(app, Living.Members);
        app.skl_combo_num_keep = app.skl_combo_num;
        ForgetHits(app);
        if (!IsActQueDataCounter(app))
            ForgetReasonsToStrikeBack(app);
        ForgetEffects(app);
        ForgetAnswers(app);
        ForgetLoot(app);
        if (app.btl_msg_log_time < 0)
            BtlMessageClear(app);
        app.btlCountTime = MessageTime;
        app.moji_time = MessageTime;
        PrepareDoll(app, actor);
        app.dollTarget = false;
    }

    static void ForgetCommand(GameLib app)
    {
        app.ret_btl_pha_idx = app.btl_moji_flg = app.selectSkillIdx = app.moji_time = 0;
        app.other_flg = app.norAtkCount = 0;
    }

    void CountTurn(GameLib app, int actor)
    {
        const int MenuMoves = 6;
        app.btl_chr_turn[actor]++;
        SetTurnAddEndFlg(app);
        if (actor < app.btl_ply_max)
        {
            PutCommandCursor(app);
            app.btl_menu_move_time = app.btl_menu_move_time2 = MenuMoves;
        }
        else
            CountTurnOfEnemy(app, actor);
        app.btl_all_trun++;
        app.btl_jinkei_cng_wait = Math.Max(app.btl_jinkei_cng_wait - 1, 0);
        ResetTotalDamage(app);
        app.jakutenKasokuValue = app.killKasokuValue = app.apShouhiKasoku = 0;
        app.isChargeKouchokuZero = app.PetShoukanChk = app.doubleMagicFlg = app.isChargeAction = app.isGyousiWaitZero = app.isRareDrop = app.IsBtlBousouChk
            = app.mahi_through_flg = app.turn_critical_up_flg[actor] = false;
        app.IsInitTurnSet &= IsActQueDataTurnInit(app);
        app.turnQuickSkillUseFlg &= app.action_two_flg[actor];
        Array.Clear(app.btlOneTurnResetFlg);
    }

    /// <summary>Some enemies count how long others have lain there; all of them change their habits at times.</summary>
    void CountTurnOfEnemy(GameLib app, int actor)
    {
        const int HabitLasts = 3;
        var enemy = actor - app.btl_ply_max;
        if (IsBtlEmyDeathCounterAdd(app, app.btl_emy_no[enemy]))
            for (int other = app.btl_ply_max; other < app.btl_chr_max; other++)
                if (app.btl_chr_hp[other] <= 0)
                    app.btl_chr_death_turn[other - app.btl_ply_max]++;
        if (app.btl_chr_turn[actor] % HabitLasts == 0 && GDAT.btl_emy_thk_tbl[app.btl_emy_thk[enemy]][0] is > 0 and var habits)
            app.btl_emy_tag_thk[enemy] = DrawHabit(app, habits);
    }

    /// <summary>Who was hit, how, and how often.</summary>
    static void ForgetHits(GameLib app)
    {
        foreach (var table in (ReadOnlySpan<Array>)
            [
                app.renkei_atk_clr_flg, app.btl_req_reflect_wait, app.btl_chr_drain_damage, app.btl_req_wait_time, app.btl_req_wait_time_chk, app.tuigeki_chk_flg,
                app.tuigeki_tag_keep, app.btl_kaihi_flg, app.btl_bkaihi_flg, app.isWeakAttack, app.btl_kouka_mukou, app.BtlBousouIgnoreFlg, app.BtlKurayamiMissCnt,
                app.BtlMultiAttackTargetCnt, app.evadedHits, app.BtlDrainEfeDrawflg, app.dam_keep_tbl, app.over_kill_num, app.turn_total_dam, app.turn_stat_up_flg, app.btlEveryActResetFlg,
                app.btl_skill_hit_cnt_tbl,
            ])
            Array.Clear(table);
        app.isNonDamage = true; // until the first hit
        app.isBtlDamageReq = app.hinshi_hit_flg = app.atk_critical_flg = app.atk_hit_draw_flg = app.atk_kaihi_flg = app.atk_tuigeki_flg = app.dcounter_chk_flg = false;
        app.StealHitFlg = app.skl_combo_num_flg = app.nor_atk_heel_flg = app.nor_atk_all_flg = app.kyouseiCounterCheckFlg = app.randamuFlg = false;
        app.btl_damage_point = app.btl_dam_kakasi = app.ref_dam_pt = 0;
        app.SkillHitNum = app.btl_keep_sp = app.btl_shouhi_ep_keep = 0;
        app.damage_wait = app.brakeChkEndDamIdx = 0;
        app.reflect_cnt = app.reflect_cnt2 = app.dam_req_num = app.tuigeki_tag_keep_idx = app.keep_atk_wait = app.pasteCount = app.bcombo_num_idx = 0;
        app.lastDamageWait = app.healWaitOfs = app.BtlSkillHealWait = app.EmyDeathKasokuWait = app.BtlTurnIjouRankUpCount = 0;
    }

    /// <summary>What gear answers with a counter-attack. It counts until that has been carried out.</summary>
    static void ForgetReasonsToStrikeBack(GameLib app)
        => app.soubi_hangeki_flg = app.soubi_attack_hangeki_flg = app.soubi_mcounter_flg = app.soubi_dam_mukou_hangeki_flg
            = app.soubi_ncounter_flg = app.soubi_natk_kaihi_hangeki_flg = false;

    /// <summary>Effects that were seen, and what the battle waited for.</summary>
    void ForgetEffects(GameLib app)
    {
        app.poisonEfeReqFlg = app.noroiEfeReqFlg = app.mahiEfeReqFlg = app.kurayamiEfeReqFlg = app.rockEfeReqFlg = app.toushouEfeReqFlg = app.hirumiEfeReqFlg = false;
        app.fuuinEfeReqFlg = app.deathEfeReqFlg = app.deathEfeReqFlgShou = app.kasokuEfeReqFlg = app.chienEfeReqFlg = app.refEfeReqFlg = false;
        app.refEfeHealRanDamFlg = app.item_drop_efe_req_flg = app.item_steal_efe_req_flg = false;
        app.btlRefEfeReqFlg = true;
        app.btl_result_end_cnt = app.saidou_efe_chk_cnt = app.efe_chk_cnt = app.mov_chk_cnt = 0;
        app.btlCritiaclVibrationWait = 0;
        app.btlWepChgReq = app.btlWepChgWait = 0;
        app.battle_efe_idx = -1;
        BtlEffectWaitClear(app);
        Array.Fill(shared_data.one_draw_efe_idx, (short)-1);
        app.realTimeChr00Hp = app.btl_chr_hp_write[0];
        app.efePointLightPos = new Vector3(99);
        efeMovChrPosOfsX = 0;
    }

    /// <summary>Answers to questions that rules ask within an action.</summary>
    static void ForgetAnswers(GameLib app)
    {
        app.skill_act_flg = app.skillCountDownDeathFlg = app.BtlSkillActionDataSetFlg = app.oneChkKoukaFlg = app.jakutenKouchokuFlg = app.countDownDeathFlg = false;
        app.non_act_flg = app.unableActFlg = app.kaiwa_flg = app.chr_hanten_reset_flg = app.isActOverEnd = app.KyouseiChgFlg = app.tap_key_select = false;
        app.konran_bousou_flg = app.btl_act_end_kouka_chk = app.hitogataShoukanMissFlg = app.sennoFlg = app.hensinFlg = app.ijyou_huyo_flg = false;
        app.isTapNearChrAreaReset = app.isTapNearEmyAreaReset = app.turnInitMsgFlg = app.isBtlCommandMove = false;
        app.isSkillActionMiss = app.eventSkillSetFlg = false;
        app.RanHandouZeroFlg = app.isTaikiKasoku = app.BtlSoubiOverHealDamUpUse = app.use_skill_kill_flg = false;
        app.BtlComSel = app.BtlComCur = -1;
    }

    static void ForgetLoot(GameLib app)
    {
        Array.Fill(app.steal_item_no, (short)-1);
        Array.Fill(app.steal_msg, "");
        app.steal_msg_idx = app.steal_msg_draw_idx = 0;
        app.steal_msg_flg = app.turuhasi_flg = false;
        (app.BtlSubQuestItemID, app.BtlSubQuestItemCount) = (-1, 0);
    }

    /// <summary>Some dolls act before their owner.</summary>
    void PrepareDoll(GameLib app, int actor)
    {
        if (!CheckDollEnable(app) || IsDollAction(app))
            return;
        DollCtrl.BtlWorkInit(actor);
        if (app.dollPreActionEndFlg)
            return;
        app.dollKasoku = 0;
        if (DollCtrl.CheckEquipKoukaIdx(actor, DollEffect.DOLL_ACTION_SENSEI) <= 0)
            return;
        if (!CheckDollAction(app, actor).Acts)
            app.dollPreActionEndFlg = true;
        else if (!IsBtlReAction(app, app.act_end_idx))
        {
            DollPreActionStart(app);
            SetActQueData(app, new(actor, FurtherAction, -1, -1, -1), 0);
        }
    }

    /// <summary>Its defeats are counted one by one.</summary>
    public bool IsBtlEmyDeathCounterAdd(GameLib app, int emyNo) => GDAT.mon_no_tbl.Contains((short)emyNo);
}
