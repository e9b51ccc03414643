using DollSystem;
using GDATA;

/// <summary>Effects that are shown: on a member, on an enemy.</summary>
file static class Shown
{
    public static readonly (int OfMember, int OfEnemy) Stopped = (437, 440), ThrownBack = (438, 439);
}

/// <summary>Whether a skill strikes, is thrown back, does nothing or is critical.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>How many hits of the action each fighter has evaded by gear.</summary>
        public int[] evadedHits = new int[Battlers];
    }

    /// <summary>It fails on a target.</summary>
    public bool IsSkillMiss(GameLib app, int skillID, int target)
    {
        const int NeverFails = 311;
        if (skillID == NeverFails)
            return false;
        if (IsBtlKoukaMukou(app, target) || IsMissedInDarkness(app, skillID, target))
            return true;
        if (IsSupportTypeSkill(skillID) || (app.btl_chr_flg[target] & BtlFlg.Evades) == 0 || srnd(app) % 100 > 49)
            return false;
        BtlSoubiKoukaExection(app, target, GearEffect.HarderAfterEvasion);
        return true;
    }

    /// <summary>Of several hits each was drawn for itself before.</summary>
    bool IsMissedInDarkness(GameLib app, int skill, int target)
    {
        if (app.btl_com_dat != BtlCommand.SpSkill || IsDollAction(app) || (app.btl_chr_stat[GetActQueHeadChara(app)] & BtlStat.Darkness) == 0
            || SkillRow(skill)[SkillColumn.Kind] > SkillKind.Ailment)
            return false;
        return IsBtlSkillMultiAttackType(skill) ? app.BtlMultiAttackTargetCnt[target] == app.BtlKurayamiMissCnt[target] : srnd(app) % 100 <= 39;
    }

    /// <summary>The target stops the action.</summary>
    public bool IsBtlKoukaMukou(GameLib app, int target)
    {
        if (app.btl_com_dat == BtlCommand.Attack)
            return (app.btl_chr_flg[target] & BtlFlg.HasCovered) != 0 && IsBtlEmyActionTurn(app);
        if (app.btl_com_dat switch { BtlCommand.SpSkill => !app.btl_bkaihi_flg[target], BtlCommand.Magic => !app.btl_kaihi_flg[target], _ => true })
            return false;
        ShowProtection(app, target, Shown.Stopped);
        return true;
    }

    void ShowProtection(GameLib app, int idx, (int OfMember, int OfEnemy) effects, bool isNew = true)
    {
        if (app.sys_save[SysByte.BattleEffects] == 0)
            return;
        efe_pos_set(app, idx, 0);
        effect_request(app, IsBtlChr(app, idx) ? effects.OfMember : effects.OfEnemy, idx + 1, 0, 0, isNew ? 1 : 0, 0, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);
    }

    /// <summary>Shows that it failed.</summary>
    public void MissDrawRequest(GameLib app, int target, int wait) => BtlDamageReqCtrl(app, target, 0, DamKind.Hp, NumberTime, wait);

    /// <summary>Shows that it cannot work: to try again would be no use.</summary>
    void ShowNoEffect(GameLib app, int target, int wait) => BtlDamageReqCtrl(app, target, 0, DamKind.NoEffect, NumberTime, wait);

    /// <summary>Shows that it was thrown back.</summary>
    public void BtlReflectEffect(GameLib app, int idx, bool isNew) => ShowProtection(app, idx, Shown.ThrownBack, isNew);

    /// <summary>Nothing is thrown back when aimed; protections work when it strikes.</summary>
    public bool IsReflect(GameLib app, int target) => false;

    /// <summary>Its protections end: nobody has two of them.</summary>
    public void BtlReflectAndMukouFlgReset(GameLib app, int idx)
    {
        app.btl_chr_flg[idx] &= ~(BtlFlg.ReflectsJin | BtlFlg.StopsOneSkill | BtlFlg.Untouchable2 | BtlFlg.ReflectsAttacks);
        app.btl_chr_flg2[idx] &= ~(BtlFlg2.ThrowsHalfBack | BtlFlg2.ReflectsAttacks);
        app.btl_chr_flg3[idx] &= ~(BtlFlg3.StopsOneJin | BtlFlg3.AbsorbsElement1 | BtlFlg3.AbsorbsElement2 | BtlFlg3.AbsorbsElement3
            | BtlFlg3.StopsNextSpSkill | BtlFlg3.StopsNextJin | BtlFlg3.StopsNextAttack);
    }

    /// <summary>Nothing stops the skill in use.</summary>
    public bool IsNotMukouSkill(GameLib app) => SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.PassesShields;

    /// <summary>Whether it is critical: atk_critical_flg.</summary>
    public void BtlSkillCriticalChk(GameLib app, int actIdx, int target, bool isVibration)
    {
        const int Strength = 6;
        var percent = BtlCommonCriticalCheck(app, actIdx, target);
        var skill = SkillRow(app.selectSkillIdx);
        if (IsReckonedOtherwise(skill[SkillColumn.Effect]) || IsReckonedOtherwise(skill[SkillColumn.Effect2]))
            percent = 0;
        percent += DollCtrl.CheckEquipKoukaIdx(actIdx, DollEffect.DOLL_ATK_CRITICAL);
        app.atk_critical_flg = srnd(app) % 100 < percent;
        if (app.atk_critical_flg && isVibration)
            vib_time_set(app, Strength);
    }

    /// <summary>Damage reckoned from HP, or fixed, is never critical.</summary>
    static bool IsReckonedOtherwise(int effect) => effect is SkillEffect.TakesShareOfHp or SkillEffect.TakesFixedDamage or SkillEffect.TakesShareOfMaximum;

    /// <summary>Strikes. What it drains is given to the user in the next frame.</summary>
    public void BtlSkillDamageSet(GameLib app, int target, int wait)
    {
        const int MarkTime = 8, AfterMark = 16, DrainsGp = 6;
        var actor = GetActQueHeadChara(app);
        var skill = SkillRow(app.selectSkillIdx);
        var canBeCritical = skill[SkillColumn.Effect] != SkillEffect.LeavesOne;
        if (canBeCritical)
            BtlSkillCriticalChk(app, actor, target, isVibration: true);
        var damage = BtlSkillDamageGet(app, actor, target);
        if (soubi_kouka_chk(app, actor, GearEffect.HarderByOverheal) is not 0 and var percent && app.BtlSoubiOverHealDamUpValue[actor] is > 0 and var healed)
        {
            damage += (long)healed * percent;
            app.BtlSoubiOverHealDamUpUse = true;
        }
        var kind = DamKind.Hp;
        if (canBeCritical && app.atk_critical_flg)
        {
            BtlDamageReqCtrl(app, target, 0, DamKind.CriticalMark, MarkTime, 0);
            (kind, wait) = (DamKind.CriticalAttack, wait + AfterMark);
        }
        var drains = IsSkillFlgSame(app.selectSkillIdx, SkillEffect.Drains);
        if (drains && skill[SkillColumn.Value] == DrainsGp)
            (kind, damage) = (DamKind.GpChange, Math.Max(Num.Pct(damage, (long)skill[SkillColumn.Value2]), 1));
        var applied = BtlDamageReqCtrl_O(app, target, -damage, wait, kind);
        if (applied != 0)
            BtlComboNumAdd(app, actor);
        if (applied < 0 && kind == DamKind.GpChange && IsBtlPlayer(app, target) && app.btl_chr_sp[target] > 0)
            TellLoss(app, "ＧＰを食べられた！", "食べられたＧＰは、もどらない");
        app.isBtlDamageReq = true;
        if (BtlPassiveKoukaExection(app, actor, PassiveEffect.DrainsDamage))
            app.btl_chr_drain_damage[target] += applied;
        if (drains)
        {
            app.btl_chr_drain_damage[target] = Math.Min(applied, 0); // nothing comes from whom it has healed
            (app.btl_pha, app.btlAction) = (BtlPha.Action, BtlAction.Drain);
        }
        app.btl_damage_point = 0;
    }

    /// <summary>What it does.</summary>
    public long BtlSkillDamageGet(GameLib app, int actIdx, int target) => app.attack_hit_flg ? BtlSkillDamageGetSub(app, actIdx, target) : 0;

    /// <summary>Those behind come first.</summary>
    public bool IsTargetCheckFromBehind(GameLib app)
        => IsSkillFlgSame(app.selectSkillIdx, SkillEffect.DelaysHalfATurn) && GetSkillTargetType(app, app.selectSkillIdx, GetActQueHeadChara(app)) != 0;

    /// <summary>There is a resistance to take over.</summary>
    public bool IsAllowedToEmyTaiseiGet(GameLib app, int idx)
    {
        var missing = app.btl_chr_flg3[idx] & ~app.btl_chr_flg3[GetActQueHeadChara(app)];
        foreach (var resistance in GDAT.stat_taisei_darw_list)
            if ((missing & resistance) != 0)
                return true;
        return false;
    }
}
