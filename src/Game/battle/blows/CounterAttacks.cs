using GDATA;

/// <summary>Strikes in answer, and strikes of companions. Stealing.cs has what thieves get.</summary>
public partial class gameSystem
{
    // Counter-attacks

    /// <summary>Whoever was hit may strike back.</summary>
    public bool IsAllowedToCounterAttack(GameLib app, int actChrIdx, int targetIdx)
        => app.btl_chr_hp[targetIdx] >= 1 && (app.btl_chr_stat[targetIdx] & BtlStat.Sleep) == 0 && !IsBtlChrHanten(app, targetIdx)
            && !IsActQueDataCounter(app) && !IsQueDataChrCountChk(app, targetIdx) && IsBtlCounter(app, targetIdx);

    /// <summary>It does. What was hit or missed only makes those strike back whose gear answers it.</summary>
    public bool IsBtlCounter(GameLib app, int idx)
    {
        if ((app.btl_chr_flg[idx] & BtlFlg.HasCovered) != 0)
        {
            app.btl_chr_flg[idx] &= ~BtlFlg.HasCovered;
            return true;
        }
        if (BtlPassiveKoukaExection(app, idx, PassiveEffect.AlwaysCounters))
            return true;
        if (IsBtlChr(app, idx))
        {
            int Worn(int effect) => soubi_kouka_chk(app, idx, effect);
            var chance = srnd(app) % 100;
            if (app.soubi_natk_kaihi_hangeki_flg && Worn(GearEffect.CountersWhenMissed) != 0
                || app.soubi_dam_mukou_hangeki_flg && Worn(GearEffect.CountersWhenStopped) != 0
                || app.soubi_attack_hangeki_flg && Worn(GearEffect.CountersWhenHurt) != 0 || chance < Worn(GearEffect.Counters))
                return true;
        }
        return app.sennoFlg;
    }

    /// <summary>Its first entry in the queue is a counter-attack.</summary>
    public bool IsQueDataChrCountChk(GameLib app, int chr)
    {
        foreach (var entry in app.BtlActionQueDataList)
            if (entry.CharaIdx == chr)
                return entry.isCounter;
        return false;
    }

    /// <summary>Queues it.</summary>
    public void BtlCounterAttackChk(GameLib app, int actChrIdx, int targetIdx)
    {
        const int InterruptingCounter = 36, NoSkill = -1, Next = 1;
        if (IsAllowedToCounterAttack(app, actChrIdx, targetIdx))
            SetActQueData(app, new(targetIdx, InterruptingCounter, NoSkill, actChrIdx, app.btl_chr_area[actChrIdx]), Next);
    }

    // Companions who follow up

    /// <summary>Companions follow an attack of the party only where somebody's gear sees to it.</summary>
    bool HasFollowers(GameLib app, int actor)
    {
        const int WholeParty = -1;
        int Worn(int fighter, int effect) => soubi_kouka_chk(app, fighter, effect);
        return IsBtlChr(app, actor) && !IsActQueDataCounter(app)
            && (Worn(actor, GearEffect.CallsFollowers) | Worn(actor, GearEffect.DistantFollow) | Worn(WholeParty, GearEffect.Follows) | Worn(WholeParty, GearEffect.DollsFollow)) != 0;
    }

    /// <summary>Chooses companions who follow up.</summary>
    public void BtlTuigekiChk(GameLib app, int act_idx, int tag)
    {
        const int Usual = 20, MoreOften = 50;
        var (flags, hasFollower, count) = (app.other_flg, false, 0);
        var isShown = IsBtlEffectDrawOk(app);
        var wait = isShown ? FirstFollower : FollowerWithoutEffects;
        var chance = Usual + (app.isNorAtkTuigeki ? MoreOften : 0) + soubi_kouka_chk(app, act_idx, GearEffect.CallsFollowers);
        for (var fighter = BtlTargetGroupStartGet(app, act_idx); fighter < BtlTargetGroupEndGet(app, act_idx); fighter++)
        {
            if (fighter == act_idx || fighter == GetActQueHeadChara(app) || !BtlCanActChk(app, fighter) || (app.btl_chr_flg2[fighter] & BtlFlg2.FollowUp) != 0
                || (app.btl_chr_flg[fighter] & (BtlFlg.Attacks | BtlFlg.SkillWaits)) != 0 || srnd(app) % 100 >= chance + ChanceOfFollower(app, act_idx, fighter))
                continue;
            hasFollower = true;
            BeginFollowUp(app, fighter, tag, wait, count++);
            wait += isShown ? BetweenFollowers : FollowerWithoutEffects;
        }
        app.attack_hit_flg = true;
        app.other_flg = flags;
        if (!hasFollower)
            return;
        app.btl_chr_flg[act_idx] &= ~BtlFlg.Attacks;
        app.btl_chr_flg2[act_idx] |= BtlFlg2.FollowUp;
    }

    const int FirstFollower = 15, BetweenFollowers = 12, FollowerWithoutEffects = 6;

    int ChanceOfFollower(GameLib app, int actor, int fighter)
    {
        const int OfOneKind = 15, Always = 100, DollMaster = 2;
        var isDoll = (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0;
        if (soubi_kouka_chk(app, actor, GearEffect.DistantFollow) != 0 && !IsBtlAreaRinsetu(app.btl_chr_area[actor], app.btl_chr_area[fighter])
            || IsBtlChr(app, fighter) && hen_tairetu_idx_get(app, DollMaster, -1, 0) is >= 0 and var master && soubi_kouka_chk(app, master, GearEffect.DollsFollow) != 0
                && (isDoll || fighter == master))
            return Always;
        return soubi_kouka_chk(app, fighter, GearEffect.Follows)
            + (!IsBtlChr(app, fighter) && app.btl_chr_img_no[fighter] == app.btl_chr_img_no[actor] ? OfOneKind : 0);
    }

    void BeginFollowUp(GameLib app, int fighter, int target, int wait, int count)
    {
        const int Sooner = 7;
        app.renkei_atk_chr_idx[fighter] = (sbyte)target;
        app.btl_chr_flg2[fighter] |= BtlFlg2.FollowUp;
        BtlNormalAttackHitChk(app, fighter, target);
        app.renkei_atk_hit_flg[fighter, 0] = app.attack_hit_flg;
        if (app.attack_hit_flg)
            BtlNormalAttackCriticalChk(app, fighter, target);
        app.renkei_atk_clr_flg[fighter, 0] = app.attack_hit_flg && app.atk_critical_flg;

        var (isOfParty, hasOption) = (IsBtlChr(app, fighter), app.sys_save[SysByte.BattleEffects] >= 1);
        if (hasOption && isOfParty)
            BtlPlyAnimationReq(app, fighter, MemberMotion.Strikes, 0, 0, wait);
        else if (hasOption)
            BtlEmyAnimationReq(app, fighter - app.btl_ply_max, EnemyMotion.Strikes, 0, 0, wait);
        var place = 2 * count % GDAT.renkeiHoseiPos.Length;
        var (x, z) = (GDAT.renkeiHoseiPos[place], GDAT.renkeiHoseiPos[place + 1]);
        var hitWait = IsBtlEffectDrawOk(app) ? wait : wait - Sooner;
        app.renkei_wait[fighter] = (short)hitWait;
        BtlNormalAttackEffectSet(app, fighter, target + 1, hitWait, isOfParty ? -x : x, 0, z, true);
    }

    /// <summary>Their hits.</summary>
    public void BtlTuigekiDamageSet(GameLib app, int target, int actIdx)
    {
        var (flags, wasCritical, isShown) = (app.other_flg, app.atk_critical_flg, IsBtlEffectDrawOk(app));
        app.other_flg &= ~OtherFlg.Critical; // that of whom they follow
        app.atk_critical_flg = false;
        var wait = isShown ? FirstFollower : FollowerWithoutEffects;
        for (var fighter = BtlTargetGroupStartGet(app, actIdx); fighter < BtlTargetGroupEndGet(app, actIdx); fighter++)
        {
            if (fighter == actIdx || (app.btl_chr_flg2[fighter] & BtlFlg2.FollowUp) == 0 || app.renkei_atk_chr_idx[fighter] != target)
                continue;
            if (IsBtlPlayer(app, fighter))
                FollowUp(app, fighter, target, app.renkei_wait[fighter]);
            else if (app.norAtkCount == 0)
            {
                FollowUp(app, fighter, target, wait);
                wait += isShown ? BetweenFollowers : FollowerWithoutEffects;
            }
        }
        (app.other_flg, app.atk_critical_flg) = (flags, wasCritical);
    }

    /// <summary>Half a blow.</summary>
    void FollowUp(GameLib app, int fighter, int target, int wait)
    {
        int hit = app.norAtkCount;
        long damage = 0;
        if (app.renkei_atk_hit_flg[fighter, hit] && !IsBtlKoukaMukou(app, target))
        {
            damage = BtlBaceDamageGet(app, fighter, target, AtkType.Struck, hit, true) / 2;
            damage += Num.Pct(damage, soubi_kouka_chk(app, fighter, GearEffect.FollowsHarder) + soubi_kouka_chk(app, fighter, GearEffect.FollowsHarder2));
            damage = Math.Max(damage, 1);
        }
        var kind = damage != 0 && app.renkei_atk_clr_flg[fighter, hit] ? DamKind.CriticalAttack : DamKind.Attack;
        if (BtlDamageReqCtrl_O(app, target, -damage, wait, kind, 0, fighter) != 0)
            BtlComboNumAdd(app, fighter);
    }

    /// <summary>Each strikes once.</summary>
    public int BtlTuigekiKaisuuGet(GameLib app, int tuigekiIdx) => 1;

    // Whom a further attack strikes

    /// <summary>Whom a further attack strikes: somebody else when nobody is left in the skill's range.</summary>
    public int GetAddAttackTargetIdx(GameLib app, int targetIdx, int skillID)
    {
        if (targetIdx < 0)
            return targetIdx;
        var range = SkillRow(skillID)[SkillColumn.Range];
        if (range is not (SkillRange.Row or SkillRange.Column))
            return targetIdx;
        var (first, step) = (FirstOfLine(app.btl_chr_area[targetIdx], range), range == SkillRange.Row ? 1 : BtlRow.Width);
        for (var i = 0; i < BtlRow.Width; i++)
            if (BtlAreaChrGet(app, first + i * step) != -1)
                return targetIdx;
        return BtlChangeDeathTarget(app, targetIdx, 0);
    }

    /// <summary>The area that it is aimed at.</summary>
    public int GetAddAttackAreaIdx(GameLib app, int targetIdx, int skillID, int range)
    {
        const int FrontRow = 9, MiddleRow = 12, BackRow = 15, Centre = 13;
        return range switch
        {
            SkillRange.FrontRow or SkillRange.TwoFrontRows or SkillRange.OuterColumns or SkillRange.OuterRows => FrontRow,
            SkillRange.BackRow => BackRow,
            SkillRange.MiddleRow => MiddleRow,
            SkillRange.CrossInCentre or SkillRange.DiagonalsInCentre => Centre,
            _ when targetIdx < 0 => FrontRow,
            _ => FirstOfLine(app.btl_chr_area[targetIdx], range),
        };
    }

    /// <summary>Where a row or column begins that goes through an area, when it is known by its middle.</summary>
    static int FirstOfLine(int area, int range) => range switch
    {
        SkillRange.Column when area is >= 12 and <= 14 => area - BtlRow.Width,
        SkillRange.Row when (area - BtlRow.Areas) % BtlRow.Width == 1 => area - 1,
        _ => area,
    };
}
