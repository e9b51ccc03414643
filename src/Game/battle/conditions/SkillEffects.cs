using DollSystem;

/// <summary>
/// A skill at work. It goes from target to target; on each it may fail or be thrown back, then it strikes or heals, and at last
/// its two effects follow (SkillEffectKinds.cs). Whatever it shows on one target comes one after the other.
/// </summary>
public partial class gameSystem
{
    /// <summary>A frame of the skill. It works as soon as it was seen.</summary>
    public void BtlActionSkill(GameLib app)
    {
        if ((app.btl_moji_flg & BtlMsg.AnswerToCall) != 0 || app.battle_efe_idx != -1)
            return;
        Array.Clear(app.btlSkillKoukaChk);
        app.btl_pha = BtlPha.ActionWait; // unless somebody is drained
        var isFromBehind = IsTargetCheckFromBehind(app);
        for (var i = 0; i < app.tag_set_idx_max; i++)
        {
            int target = app.btl_tag_set_tbl[isFromBehind ? app.tag_set_idx_max - 1 - i : i];
            if (target == -1 || app.btlSkillKoukaChk[target])
                continue;
            app.btlSkillKoukaChk[target] = true;
            BtlSkillKoukaSet(app, target);
        }
    }

    /// <summary>Works on one fighter.</summary>
    public void BtlSkillKoukaSet(GameLib app, int targetIdx)
    {
        const int BetweenReflected = 10;
        var (actor, skill) = (GetActQueHeadChara(app), app.selectSkillIdx);
        if (app.btl_chr_hp[targetIdx] <= 0 && !IsRevivalSkill(app, skill))
            return;
        app.Attack_Target = targetIdx;
        app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
        var wait = targetIdx == actor && app.reflect_cnt != 0 && app.reflect_cnt >= app.reflect_cnt_keep ? app.reflect_cnt_keep++ * BetweenReflected : 0;
        if (IsSkillMiss(app, skill, targetIdx))
        {
            if (BtlPassiveKoukaExection(app, actor, PassiveEffect.NeverMisses))
                return;
            app.attack_hit_flg = false;
            if (!IsBtlSkillMultiAttackType(skill) || !IsDamageTypeSkill(app, skill))
                MissDrawRequest(app, targetIdx, wait);
            return;
        }
        var struck = targetIdx;
        var isStopped = false;
        if (CanBeThrownBack(app, actor, targetIdx))
        {
            if (targetIdx != actor && (app.btl_chr_flg[targetIdx] & BtlFlg.ReflectsJin) != 0)
                struck = ThrowSkillBack(app, actor, targetIdx, ref wait);
            else
                isStopped = (app.btl_chr_flg[targetIdx] & BtlFlg.StopsOneSkill) != 0 && !IsNotMukouSkill(app);
        }
        var goesOn = IsSupportTypeSkill(skill) ? HelpFighter(app, actor, struck, ref wait)
            : SkillRow(skill)[SkillColumn.Kind] <= SkillKind.Ailment ? StrikeFighter(app, actor, targetIdx, isStopped, wait)
            : !isStopped;
        if (goesOn)
            BtlUseSkillKoukaExection(app, struck, actor, wait);
    }

    /// <summary>Only magic is: a member's, an enemy's, and what dolls send at enemies.</summary>
    bool CanBeThrownBack(GameLib app, int actor, int target)
    {
        var isMagic = BtlSkillModeGet(app, app.selectSkillIdx) == BtlCommand.Magic;
        return IsBtlChr(app, actor) ? app.main_koudou_data[0, 1] == BtlChoice.SkillOfTurn || IsDollAction(app) && !IsBtlChr(app, target) && isMagic : isMagic;
    }

    /// <summary>Answers who gets the effects instead: the user. Damage is thrown back when it is reckoned.</summary>
    int ThrowSkillBack(GameLib app, int actor, int target, ref int wait)
    {
        const int Between = 36;
        BtlReflectEffect(app, target, app.btlRefEfeReqFlg);
        if ((IsSupportTypeSkill(app.selectSkillIdx) || IsNonDamageTypeSkill(app.selectSkillIdx)) && LastsOneHit(app, target, BtlCounter.Reflection))
            app.btl_chr_flg[target] &= ~(BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks);
        wait += ++app.reflect_cnt2 * Between;
        return actor;
    }

    /// <summary>Answers whether its effects follow.</summary>
    bool StrikeFighter(GameLib app, int actor, int target, bool isStopped, int wait)
    {
        var skill = app.selectSkillIdx;
        if (IsDamageTypeSkill(app, skill))
        {
            app.attack_hit_flg = true;
            if (!IsBtlSkillMultiAttackType(skill))
                BtlSkillDamageSet(app, target, wait);
            BtlSoubiKoukaExection(app, actor, GearEffect.StealsWhenCritical, target);
        }
        app.atk_kaihi_flg = app.evadedHits[target] > 0 && app.evadedHits[target] >= app.BtlMultiAttackTargetCnt[target]; // no effect takes hold then
        if (!IsBtlChr(app, target))
        {
            foreach (var effect in GearEffect.AfterHitsOnUser)
                BtlSoubiKoukaExection(app, actor, effect);
            foreach (var effect in GearEffect.AfterHitsOnTarget)
                BtlSoubiKoukaExection(app, actor, effect, target);
        }
        if (isStopped && IsNonDamageTypeSkill(skill))
            StopSkill(app, target, wait, ref app.btl_chr_flg3[target], BtlFlg3.StopsNextJin | BtlFlg3.StopsNextAttack);
        return !isStopped;
    }

    /// <summary>Shows that nothing happens. The protection is used up.</summary>
    bool StopSkill(GameLib app, int target, int wait, ref int flags, int protection)
    {
        ShowNoEffect(app, target, wait);
        flags &= ~protection;
        return false;
    }

    /// <summary>Heals whoever is helped, if the skill does. Answers whether its effects follow, and after how many frames.</summary>
    bool HelpFighter(GameLib app, int actor, int helped, ref int wait)
    {
        var skill = app.selectSkillIdx;
        if (HasHardShell(app, helped) && !IsSkillFlgSame(skill, SkillEffect.CallsEnemies) && !IsSkillFlgSame(skill, SkillEffect.Divides))
            return app.attack_hit_flg = false;
        if (IsBtlMagicKougeki(app) && (app.btl_chr_flg3[helped] & BtlFlg3.StopsOneJin) != 0)
            return StopSkill(app, helped, wait, ref app.btl_chr_flg3[helped], BtlFlg3.StopsOneJin);
        if (IsBtlMagicKougeki(app) && (app.btl_chr_flg[helped] & BtlFlg.StopsOneSkill) != 0)
            return StopSkill(app, helped, wait, ref app.btl_chr_flg[helped], BtlFlg.StopsOneSkill);
        if (SkillRow(skill)[SkillColumn.Kind] == SkillKind.Heals)
            wait += HealFighter(app, actor, helped, wait);
        return true;
    }

    /// <summary>Answers for how many frames it is seen.</summary>
    int HealFighter(GameLib app, int actor, int helped, int wait)
    {
        const int MoreByDoll = 5, Between = 18, GpTime = 40;
        var skill = SkillRow(app.selectSkillIdx);
        BtlHealChangeExection(app, helped, IsHealingDoll(app, actor) ? MoreByDoll : 0);
        var percent = GetBtlPassiveKouka(app, actor, PassiveEffect.HealsMore) + BtlHealPowUpValue(app, actor, app.selectSkillIdx);
        var healed = BtlDamageReqCtrl_O(app, helped, app.btl_damage_point + Num.Pct(app.btl_damage_point, (long)percent), wait, DamKind.Hp);
        (app.isBtlDamageReq, app.attack_hit_flg, app.btl_damage_point) = (true, true, 0);
        var shown = Between;
        if (IsSkillFlgSame(app.selectSkillIdx, SkillEffect.HealsBoth))
        {
            BtlDamageReqCtrl(app, helped, Num.Pct(app.btl_chr_sp_max[helped], skill[SkillColumn.Value2]), DamKind.Gp, GpTime, wait + Between);
            shown += Between;
        }
        BtlHealAfterSoubiKoukaExection(app, actor, helped, healed, ref shown, wait);
        return shown;
    }

    /// <summary>A doll acts that is good at healing.</summary>
    bool IsHealingDoll(GameLib app, int owner) => IsDollAction(app) && DollCtrl.IsSkillMatchBonusChrIdx(owner, DollCtrl.DSTANCE_HEAL);

    /// <summary>Both effects of the skill in use.</summary>
    public void BtlUseSkillKoukaExection(GameLib app, int targetIdx, int useChrIdx, int reflectWait)
    {
        MetalIgnoreSkillKoukaExection(app, targetIdx, reflectWait);
        if (IsProtected(app, targetIdx, reflectWait))
            return;
        var skill = SkillRow(app.selectSkillIdx);
        var work = new EffectAtWork(skill, useChrIdx, targetIdx, reflectWait);
        var (effects, failures, chances) = (0, 0, 0);
        for (var slot = 0; slot < 2; slot++)
        {
            RunSkillEffect(app, ref work, slot);
            if (work.HasFelled)
                return;
            effects += work.Kind >= 0 ? 1 : 0;
            failures += work.HasFailed ? 1 : 0;
            chances += work is { HasFailed: true, IsHopeless: false } ? 1 : 0;
            HastenHelped(app, useChrIdx, targetIdx);
        }
        if (failures > 0 && failures == effects && skill[SkillColumn.Kind] is SkillKind.AilmentStruck or SkillKind.Ailment)
        {
            if (chances > 0)
                MissDrawRequest(app, targetIdx, reflectWait);
            else
                ShowNoEffect(app, targetIdx, reflectWait);
        }
        if (!IsBtlChr(app, targetIdx) && IsDollAction(app))
            RunDollEffects(app, useChrIdx, targetIdx, work.Wait);
    }

    /// <summary>No effect of the skill in use reaches the target; that is shown.</summary>
    bool IsProtected(GameLib app, int target, int wait)
    {
        var skill = app.selectSkillIdx;
        if (HasHardShell(app, target) || (app.btl_chr_flg[target] & BtlFlg.Untouchable) != 0)
        {
            if (SkillRow(skill)[SkillColumn.Kind] is not (SkillKind.AilmentStruck or SkillKind.Ailment)
                || IsSkillFlgSame(skill, SkillEffect.Steals) || IsSkillFlgSame(skill, SkillEffect.StealsBest) || IsSkillFlgSame(skill, SkillEffect.FixedOnShells))
                return false;
            ShowNoEffect(app, target, wait);
            return true;
        }
        if (!IsBtlMagicKougeki(app) || (app.btl_chr_flg3[target] & BtlFlg3.StopsOneJin) == 0)
            return false;
        StopSkill(app, target, wait, ref app.btl_chr_flg3[target], BtlFlg3.StopsOneJin);
        return true;
    }

    /// <summary>Some gear makes those whom its wearer helps act sooner.</summary>
    void HastenHelped(GameLib app, int user, int target)
    {
        if (IsSupportTypeSkill(app.selectSkillIdx) && target != user && IsBtlPlayer(app, target)
            && soubi_kouka_chk(app, user, GearEffect.HelpedSooner, 0, -1) is not 0 and var percent)
            BtlKasokuSet(app, target, percent, true);
    }

    /// <summary>What a doll's chips do to an enemy that it strikes.</summary>
    void RunDollEffects(GameLib app, int owner, int target, int wait)
    {
        const int Between = 14, Part = 4, Turn = 40;
        ReadOnlySpan<(int Ailment, DollEffect Chip)> ailments = [(11, DollEffect.DOLL_ATK_POI_HUYO), (13, DollEffect.DOLL_ATK_SLEEP_HUYO),
            (12, DollEffect.DOLL_ATK_MAHI_HUYO), (19, DollEffect.DOLL_ATK_KURAYAMI_HUYO)];
        foreach (var (ailment, chip) in ailments)
        {
            if (DollCtrl.CheckEquipKoukaIdx(owner, chip) is not (> 0 and var chance))
                continue;
            BtlBadStatusSet(app, owner, target, ailment, 0, chance, wait, false);
            wait += app.attack_hit_flg ? Between : 0;
        }
        if (DollCtrl.CheckEquipKoukaIdx(owner, DollEffect.DOLL_SET_KOUCHOKU) is > 0 and var delay)
            BtlKouchokuSet(app, target, delay * app.btlChrAverageSpd * Part, app.btlChrAverageSpd * Turn, true);
    }
}
