/*
 * Turns a choice into battle state held in GameLib: a command stored for later, a skill made
 * ready, a normal attack carried out, or a guard. A normal attack first sets its timing and mode,
 * then rebuilds the target list from the range. With targets in the list, it goes on to decide hit
 * and critical for each and to request the effects. The skill and guard paths take their fighter
 * from the head of the action queue, while the others are told whom to use.
 */
using GDATA;

/// <summary>What a chosen command begins, whoever has chosen it.</summary>
public partial class gameSystem
{
    /// <summary>Keeps a command for its turn.</summary>
    public void BtlChrCommandKeep(GameLib app, int idx, int cmd_type, int dat, int area)
    {
        // The columns are fighter, type, area, data, which is not the parameter order; the row
        // comes from actOverSetIdx, not from idx.
        ReadOnlySpan<int> command = [idx, cmd_type, area, dat];
        for (var column = 0; column < command.Length; column++)
            app.main_koudou_data[app.actOverSetIdx, column] = (short)command[column];
    }

    /// <summary>Sets up a skill of the list (have_item_list).</summary>
    public void BtlSkillUseDataSet(GameLib app, int s_idx, int area)
    {
        // s_idx is a position in have_item_list, so the list must still be the one the choice was
        // made from.
        var actor = GetActQueHeadChara(app);
        app.selectSkillIdx = app.k_skl_idx = app.have_item_list[s_idx];
        app.btl_com_dat = BtlCommand.Magic;
        app.btl_chr_flg[actor] |= BtlFlg.SkillWaits;
        (app.btl_chr_skill[actor], app.btl_chr_skill_tag[actor]) = (app.have_item_list[s_idx], (sbyte)area);
    }

    /// <summary>Sets up a normal attack and begins it.</summary>
    public void BtlNormalAttackDataSet(GameLib app, int act_chr_idx, int area)
    {
        const int After = 5, OfOthers = 38, WithoutEffects = 6, StrikesAll = 12, Worn = 1, AnyWeapon = -1, Strikes = 7, MessageTime = 110;
        var isMember = IsBtlPlayer(app, act_chr_idx);
        // A member whose table value is 20 gets 20 + 5 = 25; any other fighter gets 38.
        app.startBtlCountTime = (short)(isMember ? GDAT.norAtkWait[GetCharaID(app, act_chr_idx)][0] + After : OfOthers);
        app.btlCountTime = IsBtlEffectDrawOk(app) ? app.startBtlCountTime : (short)WithoutEffects;
        BtlNormalAttackChkFlgClear(app);
        (app.selectSkillIdx, app.btl_com_dat, app.btlAction, app.selBtl, app.btl_pha) = (0, BtlCommand.Attack, BtlAction.Attack, BtlChoice.Attack, BtlPha.Action);
        app.btl_chr_flg[act_chr_idx] |= BtlFlg.Attacks;
        // With 30 percent, remainders 0 to 29 succeed; a counter-attack never gets the flag.
        app.nor_atk_all_flg = srnd(app) % 100 < soubi_kouka_chk(app, act_chr_idx, StrikesAll, Worn, AnyWeapon) && !IsActQueDataCounter(app);
        BtlTargetReset(app);
        BtlTargetSetRange(app, area, BtlNormalAttackRangeGet(app, act_chr_idx), 0);
        if (app.sys_save[SysByte.BattleEffects] >= 1)
            BtlPlyAnimationSet(app, act_chr_idx, Strikes);
        // Leaving here means that a member gains no SP for an attack without targets.
        if (app.tag_set_idx_max == 0)
        {
            BtlSkillHatudouMissEnd(app);
            BtlMessageReq2(app, "対象が見つかりませんでした・・・", MessageTime);
            return;
        }
        AimNormalAttack(app, act_chr_idx, BtlNormalAttackAreaChk(app, area));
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
            // -1 is an empty slot and would be an invalid index below.
            if (target == -1)
                continue;
            BtlNormalAttackHitChk(app, actor, target);
            if (app.attack_hit_flg)
                BtlNormalAttackCriticalChk(app, actor, target);
            app.nor_atk_hit_flg[target, 0] = app.attack_hit_flg;
            app.nor_atk_cri_flg[target, 0] = (app.other_flg & OtherFlg.Critical) != 0;
            // The critical bit is shared by all targets, so it is cleared once copied; otherwise a
            // later miss would be recorded as critical.
            app.other_flg &= ~OtherFlg.Critical;
            app.battle_efe_idx = (short)BtlNormalAttackEffectSet(app, actor, target + 1, wait, 0, 0, Nearer, FighterOn(app, area) != target);
        }
    }

    /// <summary>Stands by on guard.</summary>
    public void BtlActionTaiki(GameLib app)
    {
        const int Guards = 21;
        var actor = GetActQueHeadChara(app);
        BtlChrCommandKeep(app, actor, BtlChoice.Guard, 0, app.btl_chr_area[actor]);
        // Copied before the gear and passive effects of standing by are run.
        app.btl_chr_stat_keep[actor] = app.btl_chr_stat[actor];
        BtlTaikiSoubiKoukaExection(app, actor);
        BtlTaikiPassiveKoukaExection(app, actor);
        app.btl_chr_flg[actor] |= BtlFlg.StandsBy | BtlFlg.GuardPose;
        BtlPlyAnimationSet(app, actor, Guards);
        BtlStatChgEfeReqFlgReset(app);
        if (IsBtlPlayer(app, actor))
            BtlSpAdd(app, actor, 1);
    }
}
