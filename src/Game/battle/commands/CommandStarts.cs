using GDATA;
using Slb;

/// <summary>What a chosen command begins, whoever has chosen it.</summary>
public partial class gameSystem
{
    /// <summary>Keeps a command for its turn.</summary>
    public void BtlChrCommandKeep(GameLib app, int idx, int cmd_type, int dat, int area)
    {
        ReadOnlySpan<int> command = [idx, cmd_type, area, dat];
        for (var column = 0; column < command.Length; column++)
            app.main_koudou_data[app.actOverSetIdx, column] = (short)command[column];
    }

    /// <summary>Sets up a skill of the list (have_item_list).</summary>
    public void BtlSkillUseDataSet(GameLib app, int s_idx, int area)
    {
        var actor = GetActQueHeadChara(app);
        app.selectSkillIdx = app.k_skl_idx = app.have_item_list[s_idx];
        app.btl_com_dat = BtlCommand.Magic;
        app.btl_chr_flg[actor] |= BtlFlg.SkillWaits;
        (app.btl_chr_skill[actor], app.btl_chr_skill_tag[actor]) = (app.have_item_list[s_idx], (sbyte)area);
    }

    /// <summary>Sets up a normal attack and begins it.</summary>
    public void BtlNormalAttackDataSet(GameLib app, int act_chr_idx, int area)
    {
        const int After = 5, OfOthers = 38, WithoutEffects = 6, Worn = 1, AnyWeapon = -1, MessageTime = 110;
        var isMember = IsBtlPlayer(app, act_chr_idx);
        app.startBtlCountTime = (short)(isMember ? GDAT.norAtkWait[GetCharaID(app, act_chr_idx)][0] + After : OfOthers);
        app.btlCountTime = IsBtlEffectDrawOk(app) ? app.startBtlCountTime : (short)WithoutEffects;
        BtlNormalAttackChkFlgClear(app);
        (app.selectSkillIdx, app.btl_com_dat, app.btlAction, app.selBtl, app.btl_pha) = (0, BtlCommand.Attack, BtlAction.Attack, BtlChoice.Attack, BtlPha.Action);
        app.btl_chr_flg[act_chr_idx] |= BtlFlg.Attacks;
        app.nor_atk_all_flg = srnd(app) % 100 < soubi_kouka_chk(app, act_chr_idx, GearEffect.AttacksSideAtTimes, Worn, AnyWeapon) && !IsActQueDataCounter(app);
        BtlTargetReset(app);
        BtlTargetSetRange(app, area, BtlNormalAttackRangeGet(app, act_chr_idx), 0);
        if (app.sys_save[SysByte.BattleEffects] >= 1)
            BtlPlyAnimationSet(app, act_chr_idx, MemberMotion.Strikes);
        if (app.tag_set_idx_max == 0)
        {
            BtlSkillHatudouMissEnd(app);
            BtlMessageReq2(app, "対象が見つかりませんでした・・・", MessageTime);
            return;
        }
        AimNormalAttack(app, act_chr_idx, BtlNormalAttackAreaChk(app, area));
        if (HasFollowers(app, act_chr_idx))
            BtlTuigekiChk(app, act_chr_idx, app.btl_tag_set_tbl.First(static target => target != -1));
        if (isMember)
            BtlSpAdd(app, act_chr_idx, 1);
    }

    /// <summary>Draws whom it hits, and shows it; the attacker moves only to whoever stands on the area.</summary>
    void AimNormalAttack(GameLib app, int actor, int area)
    {
        const int Sooner = -7;
        const float Nearer = 0.01f;
        var wait = IsBtlEffectDrawOk(app) ? 0 : Sooner;
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
        {
            if (target == -1)
                continue;
            BtlNormalAttackHitChk(app, actor, target);
            if (app.attack_hit_flg)
                BtlNormalAttackCriticalChk(app, actor, target);
            app.nor_atk_hit_flg[target, 0] = app.attack_hit_flg;
            app.nor_atk_cri_flg[target, 0] = (app.other_flg & OtherFlg.Critical) != 0;
            app.other_flg &= ~OtherFlg.Critical;
            app.battle_efe_idx = (short)BtlNormalAttackEffectSet(app, actor, target + 1, wait, 0, 0, Nearer, FighterOn(app, area) != target);
        }
    }

    /// <summary>Stands by on guard.</summary>
    public void BtlActionTaiki(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        BtlChrCommandKeep(app, actor, BtlChoice.Guard, 0, app.btl_chr_area[actor]);
        app.btl_chr_stat_keep[actor] = app.btl_chr_stat[actor];
        BtlTaikiSoubiKoukaExection(app, actor);
        BtlTaikiPassiveKoukaExection(app, actor);
        app.btl_chr_flg[actor] |= BtlFlg.StandsBy | BtlFlg.GuardPose;
        BtlPlyAnimationSet(app, actor, MemberMotion.Guards);
        BtlStatChgEfeReqFlgReset(app);
        if (IsBtlPlayer(app, actor))
            BtlSpAdd(app, actor, 1);
    }

    /// <summary>Sets up an item of the list (have_item_list) and begins it. mode: it helps somebody.</summary>
    public void BtlItemUseDataSet(GameLib app, int i_idx, bool mode, int area)
    {
        const int Short = 20, Long = 40, Healing = 3, Effects = 2, Heals = 0x3, HealsOrCharges = 0xB;
        var (actor, item, isShown) = (GetActQueHeadChara(app), app.have_item_list[i_idx], IsBtlEffectDrawOk(app));
        BtlChrCommandKeep(app, actor, BtlChoice.Item, item, area);
        if (isShown)
        {
            snd_req_sub(app, Se.UseItem, AudioTable.CH_SE);
            BtlPlyAnimationSet(app, actor, MemberMotion.Casts);
        }
        (app.btl_com_dat, app.btlAction, app.btl_pha) = (BtlCommand.Item, BtlAction.Item, BtlPha.Action);
        BtlMessageReq(app, GetItemName(app, item), "", !isShown ? -1 : mode ? Short : Long);
        item_add(app, item, -1);
        if (item < ItemNumbers.Weapons && item_get(app, item) == 0)
            have_item_list_reset(app);
        if (mode)
        {
            var effects = BattleItemValue(item, Effects);
            app.btl_damage_point = (effects & HealsOrCharges) != 0 ? BattleItemValue(item, Healing) : -1;
            if ((effects & Heals) != 0)
                app.btl_damage_point += Num.Pct(app.btl_damage_point, (long)HealingOfItems(app, actor));
        }
        BtlEffectRequestInit(app, actor);
        BtlTargetReset(app);
        BtlTargetSetRange(app, area, BtlGetItemTarget(app, actor, item), 0);
        BtlEffectWaitSet(app, area);
        if (isShown)
            ShowItem(app, item);
        else
            app.btlCountTime = 0;
        BtlSpAdd(app, actor, 1);
    }

    void ShowItem(GameLib app, int item)
    {
        const int ForDoll = 0x800000, Effects = 2, AtDoll = 2, AtTarget = 0, Wait = 30, FirstOfSkills = 5100;
        app.dollTarget = (BattleItemValue(item, Effects) & ForDoll) != 0;
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
        {
            if (target == -1)
                continue;
            efe_pos_set(app, target, app.dollTarget ? AtDoll : AtTarget);
            var request = RequestEffectHere(app, FirstOfSkills + GDAT.skill_data_tbl.Length + item, target, app.btl_req_wait_time[target] + Wait,
                isOtherRange: IsItemHaniChg(app, item, GetActQueHeadChara(app)));
            if (request == -1)
                continue;
            app.battle_efe_idx = (short)request;
            DarkenStage(app, true);
        }
        if (IsMissing(EffectWorkTable.OfItem(item)))
            app.moji_time = Math.Min(app.moji_time, 1); // its name can be read while its numbers are seen
        (app.dollTarget, app.not_flip_cnt) = (false, 1);
    }
}
