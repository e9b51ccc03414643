/// <summary>Skills that strike several times, or anyone. All their hits are reckoned at once, and seen one after the other.</summary>
public partial class gameSystem
{
    /// <summary>All hits of the skill in use.</summary>
    public void BtlMultiAttackSkillCtrl(GameLib app)
    {
        var skill = app.selectSkillIdx;
        if (SkillRow(skill)[SkillColumn.Kind] is SkillKind.Several or SkillKind.Random or SkillKind.Struck or SkillKind.StruckAtRandom)
        {
            var user = GetActQueHeadChara(app);
            BtlEffectWaitClear(app);
            // The criticals are drawn from btl_tag_set_tbl, which KeepTargets resets, so this has
            // to come first.
            BtlMultiAttackSkillWorkInit(app);
            var hits = SklKougekiKaisuuGet(app, skill, 0, user); // may depend on the first target
            KeepTargets(app);
            if (SkillRow(skill)[SkillColumn.Effect] == SkillEffect.HarderByHits)
                app.SkillHitNum = hits;
            // With nobody kept there is no hit, which also keeps StrikeOnce from taking a
            // remainder by zero.
            for (var hit = 0; hit < hits && app.tag_set_idx_max_kp > 0; hit++)
                StrikeOnce(app, user, hit, hits);
        }
        BtlStatChgEfeReqFlgReset(app);
    }

    /// <summary>The hits draw from the kept list, and the other one shows whom they have struck.</summary>
    void KeepTargets(GameLib app)
    {
        // CopyTo throws when the goal is shorter than the source, so the count is cut to the
        // length of the table: 8 targets and 6 places would leave 6.
        app.tag_set_idx_max_kp = Math.Min(app.tag_set_idx_max, (short)app.btl_random_tag_tbl.Length);
        app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max_kp).CopyTo(app.btl_random_tag_tbl);
        BtlTargetReset(app);
    }

    /// <summary>
    /// A skill by chance strikes one place of the kept list with each hit, other skills strike the
    /// whole list. A target for which BtlTargetSet gives less than 0 gets neither damage nor effect
    /// and is not counted.
    /// </summary>
    void StrikeOnce(GameLib app, int user, int hit, int hits)
    {
        var wait = IsBtlEffectDrawOk(app) ? SkillDrawDamageWaitGet(app, app.selectSkillIdx, hit, hits) : 0;
        if (hit == 0)
            app.btl_req_reflect_wait[user] = (short)wait;
        var (first, end) = (0, (int)app.tag_set_idx_max_kp);
        if (IsBtlRandomSkill(app, app.selectSkillIdx))
        {
            // A place in the list is drawn, not a fighter: with 4 kept, a draw of 10 gives place
            // 2, and the loop runs for 2 alone. The next hit may draw the same place again.
            app.tag_idx[0] = first = srnd(app) % end;
            end = first + 1;
        }
        app.atkCalcCount = (sbyte)hit;
        for (var i = first; i < end; i++)
        {
            if (BtlTargetSet(app, app.btl_random_tag_tbl[i], 0) is not (>= 0 and var target))
                continue;
            IsReflect(app, target);
            app.attack_hit_flg = true;
            if (IsDamageTypeSkill(app, app.selectSkillIdx))
                RequestHit(app, user, target, hit, hits, wait);
            BtlMultiAttackSkillEffectReq(app, wait, target, hit, hits);
            app.BtlMultiAttackTargetCnt[target]++;
        }
    }

    /// <summary>Draws which are critical: all hits on a fighter, or none.</summary>
    public void BtlMultiAttackSkillWorkInit(GameLib app)
    {
        Array.Fill(app.tag_idx, -1);
        Array.Clear(app.btlCriticalFlgKeep);
        // The two flags run opposite ways: here true means that the critical mark is still to be
        // shown, below false means that the weakness mark is.
        Array.Fill(app.btlCriticalDrawReqFlg, true);
        Array.Clear(app.btlJakutenDrawReqFlg);
        var user = GetActQueHeadChara(app);
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is not -1 and var target)
            {
                // The verdict comes back in atk_critical_flg, which the next target overwrites, so
                // it is copied at once. RequestHit puts it back for each hit.
                BtlSkillCriticalChk(app, user, target, false);
                app.btlCriticalFlgKeep[target] = app.atk_critical_flg;
            }
        app.attack_hit_flg = true;
        app.other_flg &= ~OtherFlg.Critical;
    }

    // One hit

    void RequestHit(GameLib app, int user, int target, int hit, int hits, int wait)
    {
        const int MarkTime = 8, AfterMark = 16;
        var skill = SkillRow(app.selectSkillIdx);
        app.atk_critical_flg = app.btlCriticalFlgKeep[target];
        var damage = IsBtlKoukaMukou(app, target) ? 0 : DamageOfHit(app, user, target, hit, hits);
        var (kind, later) = (DamKind.Hp, IsBtlRandomSkill(app, app.selectSkillIdx) || !IsBtlEffectDrawOk(app) ? 0 : app.btl_req_wait_time[target]);
        if (damage >= 1)
        {
            var mark = DamKind.CriticalMark;
            // The weakness mark comes once for each target. Its hit sets the extra delay to 16 and
            // a critical adds 16 more: at wait 20 the number comes at 20 + 16 + 16 = 52. One mark
            // for both then takes the place of the critical one.
            if (app.isWeakAttack[target] && !app.btlJakutenDrawReqFlg[target])
            {
                const int CriticalWeakness = 35;
                BtlDamageReqCtrl(app, target, 0, DamKind.WeaknessMark, MarkTime, wait);
                app.btlJakutenDrawReqFlg[target] = true;
                (mark, later) = (CriticalWeakness, AfterMark);
            }
            if (app.btlCriticalFlgKeep[target])
            {
                // Shaking and mark come only with the first critical hit that hurts, but the
                // number is put off by 16 for every one.
                if (app.btlCriticalDrawReqFlg[target])
                {
                    BtlCritiaclVibrationReq(app, wait);
                    BtlDamageReqCtrl(app, target, 0, mark, MarkTime, wait);
                    app.btlCriticalDrawReqFlg[target] = false;
                }
                kind = DamKind.CriticalAttack;
                later += AfterMark;
            }
        }
        app.btl_damage_point = BtlDamageReqCtrl_O(app, target, -damage, wait + later, kind);
        if (app.btl_damage_point != 0)
            BtlComboNumAdd(app, user);
        // The passive is asked only when the skill itself does not drain, so one hit is not added
        // twice.
        if (skill[SkillColumn.Effect] == SkillEffect.Drains || skill[SkillColumn.Effect2] == SkillEffect.Drains)
            KeepForDrain(app, user, target, skill, ref wait);
        else if (BtlPassiveKoukaExection(app, user, PassiveEffect.DrainsDamage))
            app.btl_chr_drain_damage[target] += app.btl_damage_point;
        app.lastDamageWait = later + wait + NumberTime;
    }

    /// <summary>
    /// The order matters: what gear adds can be replaced by 0 or 1, and darkness or evasion can
    /// still make that 0.
    /// </summary>
    long DamageOfHit(GameLib app, int user, int target, int hit, int hits)
    {
        const int InDarkness = 39;
        var skill = SkillRow(app.selectSkillIdx);
        var damage = BtlSkillDamageGet(app, user, target);
        if (soubi_kouka_chk(app, user, GearEffect.HarderByOverheal) is not 0 and var strength && app.BtlSoubiOverHealDamUpValue[user] is >= 1 and var healed)
        {
            // The addition is shared among the hits: 300 healed at strength 50 over 3 hits adds
            // 5000 to each. It is multiplied as long, so that int does not overflow.
            damage += (long)healed * strength / hits;
            app.BtlSoubiOverHealDamUpUse = true;
        }
        // Value2 is a percentage for the first effect and a number of hits for the second: with 3,
        // hits 0, 1 and 2 are set to 1, whatever was reckoned.
        if (skill[SkillColumn.Effect] == SkillEffect.SometimesNothing && srnd(app) % 100 < skill[SkillColumn.Value2])
            damage = 0;
        else if (skill[SkillColumn.Effect2] == SkillEffect.FirstHitsDoOne && hit < skill[SkillColumn.Value2])
            damage = 1;
        // Draws 0 to 39 miss, which is 40 in 100.
        if (app.btl_com_dat == BtlCommand.SpSkill && !IsDollAction(app) && (app.btl_chr_stat[user] & BtlStat.Darkness) != 0 && srnd(app) % 100 <= InDarkness)
        {
            damage = 0;
            app.BtlKurayamiMissCnt[target]++;
            BtlSoubiKoukaExection(app, user, GearEffect.HarderAfterEvasion);
        }
        return !IsSupportTypeSkill(app.selectSkillIdx) && Evades(app, target) ? 0 : damage;
    }

    /// <summary>Whoever is in the state of evasion dodges every second hit.</summary>
    bool Evades(GameLib app, int target)
    {
        // By chance and not in turn: draws 0 to 49 dodge. Without the state no number is drawn.
        if ((app.btl_chr_flg[target] & BtlFlg.Evades) == 0 || srnd(app) % 100 > 49)
            return false;
        BtlSoubiKoukaExection(app, target, GearEffect.HarderAfterEvasion);
        return true;
    }

    /// <summary>All that the hits have taken is drained when they have been seen.</summary>
    void KeepForDrain(GameLib app, int user, int target, short[] skill, ref int wait)
    {
        const int StrengthensWhenFull = 98, By = 25, Between = 14;
        app.btl_chr_drain_damage[target] += app.btl_damage_point;
        (app.btl_pha, app.btlAction) = (BtlPha.Action, BtlAction.Drain);
        // btl_keep_sp was taken by PaySkill before the cost, so full means full before paying.
        if (app.btl_keep_sp != app.btl_chr_sp_max[user] || skill[SkillColumn.Extra] != StrengthensWhenFull)
            return;
        RaiseValue(app, user, user, BtlValue.Attack, By, wait);
        app.attack_hit_flg = true;
        // This moves only lastDamageWait. RequestHit took its wait by value, so the effect that
        // StrikeOnce asks for keeps its time.
        wait += Between;
    }

    /// <summary>Shows one.</summary>
    public void BtlMultiAttackSkillEffectReq(GameLib app, int wait, int tag, int atk_num, int max_atk_num)
    {
        var waits = HitWaitsOfSkill(app.selectSkillIdx);
        if (!waits.randomFlag || !IsBtlEffectDrawOk(app))
            return;
        efe_pos_set(app, tag, 0);
        var isWider = IsSkillHaniChg(app, app.selectSkillIdx, GetActQueHeadChara(app)) ? 1 : 0;
        // The effect starts ahead of the number: a number at 40 with randomEfeWait 12 begins it at
        // 28.
        app.battle_efe_idx = (short)effect_request(
            app, waits.randomEfeID, tag + 1, wait - waits.randomEfeWait, 0, 1, isWider, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);
    }

    /// <summary>After how many frames it is seen.</summary>
    public int SkillDrawDamageWaitGet(GameLib app, int skillID, int wait_idx, int max) => HitWaitsOfSkill(skillID).Of(wait_idx);

    // Skills by chance

    /// <summary>It strikes anyone.</summary>
    public bool IsBtlRandomSkill(GameLib app, int skilIdx) => SkillRow(skilIdx)[SkillColumn.Kind] is SkillKind.Random or SkillKind.StruckAtRandom;

    /// <summary>Any skill of an element that somebody has learned: one that strikes (mode 0), or another (1).</summary>
    public int GetRandomSkillHatudouID(GameLib app, int chr, int chkZoku, int mode)
    {
        // Each element has 8 skills in a row: element 2 has 16 to 23. A negative element counts as
        // 0, and a mode other than 0 or 1 leaves nothing to choose from.
        const int OfElement = 8, LastThatStrikes = 10;
        return AnyOf(app, [.. Enumerable.Range(OfElement * Math.Max(chkZoku, 0), OfElement).Where(skill =>
            mode is 0 or 1 && IsSkillMaster(app, chr, skill) && SkillRow(skill)[SkillColumn.Kind] <= LastThatStrikes == (mode == 0))]);
    }

    /// <summary>Any of these that somebody has learned.</summary>
    public int GetRandomButuriSkillHatudouID(GameLib app, int chr, int start, int max)
        => AnyOf(app, [.. Enumerable.Range(start, Math.Max(max, 0)).Where(skill => IsSkillMaster(app, chr, skill))]);

    /// <summary>A character's own element is among the skill's.</summary>
    public bool IsUseChrSkillZoku(GameLib app, int idx, int skillID)
        => (SkillRow(skillID)[SkillColumn.Elements] & idx switch { 0 => 1, 1 => 8, 2 => 4, 3 or 4 => 2, _ => 0 }) != 0;

    /// <summary>It strikes with one of the first so many elements.</summary>
    public bool IsSkillSokuChk(GameLib app, int skillID, int chk_zoku_max)
    {
        // The third is 8 and the fourth 4, so the order counts: 3 elements give 1 + 2 + 8 = 11.
        // Numbers outside 0 to 6 are clamped, and with 0 nothing matches.
        ReadOnlySpan<int> elements = [1, 2, 8, 4, 16, 32];
        var sum = 0;
        foreach (var element in elements[..Math.Clamp(chk_zoku_max, 0, elements.Length)])
            sum |= element;
        return SkillRow(skillID)[SkillColumn.Kind] <= SkillKind.Random && (SkillRow(skillID)[SkillColumn.Elements] & sum) != 0;
    }
}
