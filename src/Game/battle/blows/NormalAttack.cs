/*
 * Carries out normal attacks, with the draws that go before them and what gear does afterwards.
 * BtlActionNorAttack runs for a frame and hands each target to BtlNormalAttackCtrl, which asks
 * IsTimeToHit, strikes through HitOnce and then calls BtlNormalAttackKoukaChk. HitOnce does not
 * draw whether it hits: it reads nor_atk_hit_flg and nor_atk_cri_flg by target and norAtkCount, so
 * both have to be filled before the first hit. btl_damage_point carries the damage from HitOnce to
 * the gear. The last part answers questions about fighters, such as their side and whether they
 * can act.
 */
using GDATA;

/// <summary>Normal attacks.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the attack.</summary>
    public void BtlActionNorAttack(GameLib app)
    {
        btlAttackIdx = 0;
        var hasHit = false;
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is not -1 and var target)
            {
                app.Attack_Target = target;
                // The answer of the last target stands for all of them, since IsTimeToHit looks at
                // the actor and the clock and not at the target.
                hasHit = BtlNormalAttackCtrl(app, target);
            }
        // The moments are marked only now. Marked inside the loop, a moment would be closed to
        // every target after the first.
        for (var i = 0; i < btlAttackIdx; i++)
            app.isBtlNorAtkChk[btlAttackIdxBuff[i]] = true;
        // This grows by one for the frame, however many targets were struck, because it is the
        // index of the hit in nor_atk_hit_flg and nor_atk_cri_flg.
        if (hasHit)
            app.norAtkCount++;
        app.atk_hit_draw_flg = false;
    }

    /// <summary>Hits one target in this frame.</summary>
    public bool BtlNormalAttackCtrl(GameLib app, int targetIdx)
    {
        var actor = GetActQueHeadChara(app);
        if (!IsTimeToHit(app, actor))
            return false;
        var hits = BtlNormalAttackKaisuuGet(app, actor);
        var wait = IsBtlEffectDrawOk(app) ? app.keep_atk_wait : 0;
        // A doll strikes only while norAtkCount is 0; at its later moments the steps below still
        // run. The hits share one wait, which HitOnce moves on.
        if (app.norAtkCount == 0 || (app.btl_chr_flg2[actor] & BtlFlg2.Doll) == 0)
            for (var i = 0; i < hits; i++)
                HitOnce(app, actor, targetIdx, ref wait);
        // What gear does is judged by btl_damage_point, which holds only the last of the hits
        // above.
        BtlNormalAttackKoukaChk(app, actor, targetIdx);
        if (app.btlCountTime == 0)
            app.btl_pha = BtlPha.ActionWait;
        if ((app.btl_chr_flg2[actor] & BtlFlg2.FollowUp) != 0)
            BtlTuigekiDamageSet(app, targetIdx, actor);
        return hits > 0;
    }

    /// <summary>An enemy hits at the end of its movement, the party's side at the moments of norAtkDamageTiming.</summary>
    bool IsTimeToHit(GameLib app, int actor)
    {
        const int WithEffects = 0, WithoutEffects = 3;
        if (!IsBtlChr(app, actor))
            return app.btlCountTime == 0;
        var moments = GDAT.norAtkDamageTiming[IsBtlEffectDrawOk(app) ? WithEffects : WithoutEffects];
        // The clock runs down, and the first unmarked moment that it has reached is taken. With
        // moments at 30 and 18, clock 29 takes the first; the second stays shut until 18. The
        // comparison is not for equality, so a clock that jumps over 30 still hits.
        for (var moment = 0; moment < moments.Length; moment++)
            if (moments[moment] >= app.btlCountTime && !app.isBtlNorAtkChk[moment])
            {
                btlAttackIdxBuff[btlAttackIdx++] = moment;
                return true;
            }
        return false;
    }

    /// <summary>
    /// Reckons one hit, makes it 0 or at least 1, and then either splits it into several numbers or
    /// applies it whole.
    /// </summary>
    void HitOnce(GameLib app, int actor, int target, ref int wait)
    {
        const int Vibration = 6, AfterMark = 16, Between = 18;
        // Several hits in one frame share this index, and so the same verdict on hitting and on
        // being critical.
        int hit = app.norAtkCount;
        app.atk_critical_flg = app.nor_atk_cri_flg[target, hit]; // another target's hit may have been critical
        var damage = BtlBaceDamageGet(app, actor, target, AtkType.Struck, hit, false);
        // A miss does 0, while a hit that lands does at least 1: a base of 0 becomes 1. Only a
        // hard shell can leave it at 0.
        if (!app.nor_atk_hit_flg[target, hit] || IsBtlKoukaMukou(app, target))
            damage = 0;
        else if (!HasHardShell(app, target))
            damage = Math.Max(damage, 1);
        app.btl_damage_point = damage;

        var (kind, mark) = (DamKind.Attack, 0);
        if ((app.other_flg & OtherFlg.Critical) != 0 || app.nor_atk_cri_flg[target, hit])
        {
            vib_time_set(app, Vibration);
            (kind, mark) = (DamKind.CriticalAttack, AfterMark);
        }
        var parts = damage < 1 || IsActQueDataCounter(app) ? 0 : soubi_kouka_chk(app, actor, GearEffect.SplitsAttack);
        // Damage no greater than the number of parts goes in as 0: 3 in 4 parts shows four zeros.
        // Misses and counters are not split, as parts is 0 for them.
        if (parts > 0)
            BtlNormalAttackMultiDamageSet(app, target, damage > parts ? damage : 0, wait + mark, parts, actor, kind);
        else
        {
            // With sennoFlg a hit without damage is shown as a miss at once, and the wish for a
            // counter is remembered. A wish from an earlier hit is not taken back.
            var isForced = damage < 1 && app.sennoFlg;
            app.kyouseiCounterCheckFlg |= isForced;
            var applied = isForced ? BtlDamageReqCtrl_O(app, target, 0, 0, DamKind.Miss)
                : BtlDamageReqCtrl_O(app, target, -damage, damage < 1 ? wait : wait + mark, kind);
            // Damage is asked for as a negative number, so the answer is turned round: above 0
            // means hurt, and BtlNormalAttackKoukaChk relies on that.
            app.btl_damage_point = app.all_damage_point = -applied;
            wait += IsBtlEffectDrawOk(app) ? Between : 0;
            if (applied != 0)
                BtlComboNumAdd(app, actor);
        }
        app.isBtlDamageReq = true;
        // The shared flag would make the next hit critical too, so it is dropped unless the
        // fighter's own state makes its attacks critical.
        if ((app.btl_chr_flg2[actor] & (BtlFlg2.AllCritical | BtlFlg2.AttacksCritical)) == 0)
            app.other_flg &= ~OtherFlg.Critical;
        if (BtlPassiveKoukaExection(app, actor, PassiveEffect.DrainsDamage))
            app.btl_chr_drain_damage[target] += app.btl_damage_point;
    }

    /// <summary>How often it strikes.</summary>
    public int BtlNormalAttackKaisuuGet(GameLib app, int actChrIdx)
    {
        if (!IsBtlPlayer(app, actChrIdx) || IsActQueDataCounter(app))
            return 1;
        var hits = 1 + GetBtlPassiveKouka(app, actChrIdx, PassiveEffect.AttacksMore) + soubi_kouka_chk(app, actChrIdx, GearEffect.AttacksMore);
        // With 2 hits so far and a strength of 3, 1 to 3 are added, which gives 3 to 5. Without
        // this gear nothing is drawn.
        return soubi_kouka_chk(app, actChrIdx, GearEffect.AttacksUpToMore) is >= 1 and var more ? hits + 1 + srnd(app) % more : hits;
    }

    /// <summary>Shares one hit out over several numbers.</summary>
    public void BtlNormalAttackMultiDamageSet(GameLib app, int idx, long dam, int wait, int atkKaisuu, int use_idx, int atkFlg)
    {
        const int Between = 2, UnbrokenShell = -1;
        app.all_damage_point = 0;
        for (var i = 0; i < atkKaisuu; i++)
        {
            // 103 in 4 parts gives 25 each, and the rest of 3 is dropped.
            var part = dam == 0 ? 0 : Math.Max(dam / atkKaisuu, 1);
            // On an unbroken shell each part has a chance of 50 in 100 to do nothing. Critical
            // hits and gear that breaks shells go past this without a draw.
            if (atkFlg != DamKind.CriticalAttack && app.btl_chr_def[idx] == UnbrokenShell
                && soubi_kouka_chk(app, use_idx, GearEffect.BreaksShells) == 0 && srnd(app) % 100 <= 49)
                part = 0;
            app.all_damage_point -= BtlDamageReqCtrl_O(app, idx, -part, wait + Between * i, atkFlg);
            if (app.all_damage_point != 0)
                BtlComboNumAdd(app, use_idx);
        }
        // This is the time of the last number: 4 parts from 20 on come at 20, 22, 24 and 26, so 26
        // is kept. BtlNormalAttackCtrl starts from it when effects are drawn.
        app.keep_atk_wait = (sbyte)(wait + Between * (atkKaisuu - 1));
    }

    // What is drawn before the hit

    /// <summary>Whether it hits: attack_hit_flg.</summary>
    public void BtlNormalAttackHitChk(GameLib app, int useIdx, int target)
    {
        const int Misses = 2, InDarkness = 40, WholeParty = -1, EachHit = 100;
        int Worn(int fighter, int effect) => soubi_kouka_chk(app, fighter, effect);
        var isStronger = Worn(useIdx, GearEffect.StrongerEachHit) != 0;
        // The chances to miss are added up in percent: 2 for everybody and 40 for darkness make
        // 42, so draws 0 to 41 miss. The gear of the whole party counts only when one of its side
        // is the target.
        var misses = Misses + Worn(useIdx, GearEffect.MissesMore) + Worn(useIdx, GearEffect.StrongerEachHit) + Worn(target, GearEffect.EvadesAttacks)
            + ((app.btl_chr_stat[useIdx] & BtlStat.Darkness) != 0 ? InDarkness : 0) + (IsBtlChr(app, target) ? Worn(WholeParty, GearEffect.PartyEvadesAttacks) : 0);
        // A sleeping or paralysed target is hit without a draw, and the passive is asked only
        // after the draw has failed.
        app.attack_hit_flg = (app.btl_chr_stat[target] & (BtlStat.Sleep | BtlStat.Paralysis)) != 0 || srnd(app) % 100 >= misses
            || BtlPassiveKoukaExection(app, useIdx, PassiveEffect.NeverMisses);
        // Each hit in a row adds 100, and a miss takes it back to 0.
        if (isStronger)
            app.Atk_Hit_Up_Num = app.attack_hit_flg ? app.Atk_Hit_Up_Num + EachHit : 0;
        if (!app.attack_hit_flg)
        {
            BtlSoubiKoukaExection(app, target, GearEffect.HarderAfterEvasion);
            if (Worn(target, GearEffect.CountersWhenMissed) != 0)
                app.soubi_ncounter_flg = app.soubi_natk_kaihi_hangeki_flg = true;
        }
        // This comes last, so evasion can undo any hit from above, even one on a sleeping target
        // or one by the passive.
        if ((app.btl_chr_flg[target] & BtlFlg.Evades) == 0 || srnd(app) % 100 > 49)
            return;
        app.attack_hit_flg = false;
        BtlSoubiKoukaExection(app, target, GearEffect.HarderAfterEvasion);
    }

    /// <summary>Whether it is critical: atk_critical_flg.</summary>
    public void BtlNormalAttackCriticalChk(GameLib app, int idx, int target)
    {
        var percent = BtlCommonCriticalCheck(app, idx, target) + soubi_kouka_chk(app, idx, GearEffect.CriticalAttacks) + soubi_kouka_chk(app, idx, GearEffect.Critical2);
        app.atk_critical_flg = srnd(app) % 100 < percent || (app.btl_chr_flg2[idx] & BtlFlg2.AttacksCritical) != 0;
        // The flag is cleared first, so that a critical from an earlier check cannot outlive this
        // one.
        app.other_flg &= ~OtherFlg.Critical;
        if (app.atk_critical_flg)
            app.other_flg |= OtherFlg.Critical;
    }

    /// <summary>The range of a fighter's weapon.</summary>
    public int BtlNormalAttackRangeGet(GameLib app, int idx)
    {
        if (IsActQueDataCounter(app))
            return SkillRange.One;
        // Both passives are asked before either is used, because together they give the whole
        // side. If one of them works, gear is not looked at.
        var (isOnRow, isOnColumn) = (BtlPassiveKoukaExection(app, idx, PassiveEffect.AttacksRow), BtlPassiveKoukaExection(app, idx, PassiveEffect.AttacksColumn));
        if (isOnRow || isOnColumn)
            return !isOnColumn ? SkillRange.Row : !isOnRow ? SkillRange.Column : SkillRange.Side;
        var (hasRow, hasColumn) = (soubi_kouka_chk(app, idx, GearEffect.AttacksRow) != 0, soubi_kouka_chk(app, idx, GearEffect.AttacksColumn) != 0);
        // Row and column together reach the side, as with the passives. The square is tried only
        // when neither of them is worn.
        return hasRow && hasColumn || app.nor_atk_all_flg || soubi_kouka_chk(app, idx, GearEffect.AttacksSide) != 0 ? SkillRange.Side
            : hasColumn ? SkillRange.Column
            : hasRow ? SkillRange.Row
            : soubi_kouka_chk(app, idx, GearEffect.AttacksSquare) != 0 ? SkillRange.Square
            : SkillRange.One;
    }

    /// <summary>The area that it is aimed at.</summary>
    public int BtlNormalAttackAreaChk(GameLib app, int area)
    {
        if (BtlEmyAreaIdxGet(app, area) is >= 0 and var enemy && app.btl_chr_hp[enemy] > 0)
            return area;
        // When no living enemy stands on the area, the lowest area among the targets is taken.
        // Without targets the area stays as it was.
        var first = int.MaxValue;
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is not -1 and var target)
                first = Math.Min(first, app.btl_chr_area[target]);
        return first == int.MaxValue ? area : first;
    }

    // What gear does after the hits

    /// <summary>What gear does after the hits.</summary>
    public void BtlNormalAttackKoukaChk(GameLib app, int actChrIdx, int targetIdx)
    {
        if (app.btl_damage_point == 0)
            return;
        foreach (var effect in GearEffect.AfterHitsOnUser)
            BtlSoubiKoukaExection(app, actChrIdx, effect);
        foreach (var effect in GearEffect.AfterHitsOnTarget)
            BtlSoubiKoukaExection(app, actChrIdx, effect, targetIdx);
        // The effects above need only a number other than 0, but these need real damage and do not
        // run after a negative one.
        if (app.btl_damage_point > 0)
            BtlNormalAttackSoubiKoukaExection(app, actChrIdx, targetIdx);
    }

    /// <summary>What the attacker's gear does to whoever was hurt.</summary>
    public void BtlNormalAttackSoubiKoukaExection(GameLib app, int useIdx, int targetIdx)
    {
        if (IsActQueDataCounter(app))
            return;
        // One wait runs through all effects, so that those which show something come one after the
        // other.
        var wait = 0;
        foreach (var (effect, value, _) in EffectsOfGear(app, useIdx))
            RunAttackEffect(app, useIdx, targetIdx, effect, value, ref wait);
    }

    void RunAttackEffect(GameLib app, int useIdx, int targetIdx, int effect, int value, ref int wait)
    {
        const int Step = 10, Between = 14;
        // A value of 30 works on draws 0 to 29. It stands last in each condition, so nothing is
        // drawn when the effect or the battle does not fit.
        bool Works() => srnd(app) % 100 < value;
        switch (effect)
        {
            case GearEffect.Steals when Works():
                BtlSkillStealSet(app, targetIdx, StealMode.Common, 100);
                break;
            case GearEffect.StealsWhenCritical when app.atk_critical_flg:
                StealByGear(app, targetIdx, StealMode.OneAfterAnother, 200);
                break;
            case GearEffect.StealsAtTimes:
                StealByGear(app, targetIdx, StealMode.Common, 50);
                break;
            case GearEffect.GivesVirus:
                BtlBadStatusSet(app, useIdx, targetIdx, Ailment.Virus, 0, value, wait, false);
                break;
            case GearEffect.KnocksOut when app.normalBtlMode && Works():
                BtlDeathSet(app, targetIdx, 0, useIdx);
                BtlMessageReq(app, "気絶効果が発動した", "", MessageFrames.Long);
                break;
            case GearEffect.LowersAny when Works():
                LowerAnyValue(app, useIdx, targetIdx, Step, wait);
                wait += Between;
                break;
            // Whoever is turned away already is left alone, and outside normalBtlMode only the
            // party's side can be turned.
            case GearEffect.TurnsAway when !IsBtlChrHanten(app, targetIdx) && (app.normalBtlMode || IsBtlChr(app, targetIdx)) && Works():
                TurnFighter(app, targetIdx, isAway: true);
                app.btl_chr_flg[targetIdx] |= BtlFlg.JustTurned;
                break;
            case GearEffect.Delays:
                BtlSoubiKouchokuSet(app, targetIdx, value, true);
                break;
        }
    }

    /// <summary>Forgets which hits struck.</summary>
    public void BtlNormalAttackFlgClear(GameLib app)
    {
        Array.Clear(app.nor_atk_hit_flg);
        Array.Clear(app.nor_atk_cri_flg);
    }

    /// <summary>Forgets what was looked at.</summary>
    public void BtlNormalAttackChkFlgClear(GameLib app) => Array.Clear(app.isBtlNorAtkChk);

    /// <summary>Rounds of an attack.</summary>
    public int BtlNormalAtkKaisuuGet(GameLib app) => 1;

    /// <summary>A skill has failed.</summary>
    public void BtlSkillHatudouMissEnd(GameLib app)
    {
        // skill_act_flg is also set when a skill succeeds; isSkillActionMiss is what tells the
        // failure apart.
        app.btl_pha = BtlPha.ActionWait;
        app.attack_hit_flg = false;
        app.skill_act_flg = app.isSkillActionMiss = true;
    }

    // Fighters

    /// <summary>Who acts.</summary>
    public int BtlAttackChrIdxGet(GameLib app) => GetActQueHeadChara(app);

    /// <summary>This one acts.</summary>
    public bool IsBtlActiveChr(GameLib app, int idx) => idx == GetActQueHeadChara(app);

    /// <summary>It is of the party's side.</summary>
    public bool IsBtlChr(GameLib app, int cidx) => cidx < app.btl_ply_max;

    /// <summary>It is turned away.</summary>
    public bool IsBtlChrHanten(GameLib app, int idx) => app.btl_chr_vector[idx] != 0;

    /// <summary>It can act.</summary>
    public bool BtlCanActChk(GameLib app, int chkIdx)
        => app.btl_chr_hp_write[chkIdx] >= 1 && !IsBtlChrHanten(app, chkIdx)
            && (app.mahi_through_flg || (app.btl_chr_stat[chkIdx] & (BtlStat.Sleep | BtlStat.Paralysis)) == 0)
            && !IsBtlBerserkerMode(app, chkIdx) && (app.btl_chr_flg2[chkIdx] & BtlFlg2.Beaten) == 0 && (app.btl_chr_flg3[chkIdx] & BtlFlg3.Flinches) == 0;

    /// <summary>The first fighter of its side.</summary>
    public int BtlTargetGroupStartGet(GameLib app, int target) => target < app.btl_ply_max ? 0 : app.btl_ply_max;

    /// <summary>Behind the last one.</summary>
    public int BtlTargetGroupEndGet(GameLib app, int target) => target < app.btl_ply_max ? app.btl_ply_max : app.btl_chr_max;
}
