/// <summary>What is shown.</summary>
file static class Shown
{
    public const int Rise = 470, Fall = 471, Sooner = 473, Between = 14;
}

/// <summary>Values that are raised and lowered, and turns that come sooner.</summary>
public partial class gameSystem
{
    /// <summary>Turns for which a value stays changed.</summary>
    const int TurnsOfChange = 5;

    /// <summary>By how many percent a value is changed.</summary>
    static ref short ChangeOfValue(GameLib app, int idx, int value) => ref (value switch
    {
        BtlValue.Agility => app.btl_chr_add_agl,
        BtlValue.Attack => app.btl_chr_add_str,
        BtlValue.Defence => app.btl_chr_add_def,
        BtlValue.Intelligence => app.btl_chr_add_int,
        _ => app.btl_chr_add_mdef,
    })[idx];

    static int CounterOfValue(int value) => value switch
    {
        BtlValue.Agility => BtlCounter.Agility,
        BtlValue.Attack => BtlCounter.Attack,
        BtlValue.Defence => BtlCounter.Defence,
        BtlValue.Intelligence => BtlCounter.Intelligence,
        _ => BtlCounter.MagicDefence,
    };

    static int RaisedMark(int value) => BtlStat.AgilityUp << value;
    static int LoweredMark(int value) => BtlStat.AgilityDown << value;

    /// <summary>One of these, by chance; -1 when there is none.</summary>
    static int AnyOf(GameLib app, ReadOnlySpan<int> choices) => choices.Length == 0 ? -1 : choices[srnd(app) % choices.Length];

    /// <summary>A value for which something is so, by chance; -1 for none.</summary>
    static int AnyValue(GameLib app, Func<int, bool> isSo) => AnyOf(app, [.. Enumerable.Range(0, BtlValue.Count).Where(isSo)]);

    // Up and down

    /// <summary>Raises a value (mode 0 to 4) or lowers it (5 to 9) by so many percent; 1 when something is shown. attack_hit_flg tells whether it has changed.</summary>
    public int BtlStatusChangeCtrl(GameLib app, int useIdx, int targetIdx, int chg_num, int wait, int mode, int s_tim, int e_tim, int d_flg, int max, bool miss_flg, int isItemUse)
    {
        app.attack_hit_flg = false;
        if (!IsStatusNonChg(app, targetIdx, mode))
        {
            if (mode >= BtlValue.Count && soubi_kouka_chk(app, targetIdx, GearEffect.LoweringRaises) != 0)
                (mode, d_flg, max) = (mode - BtlValue.Count, d_flg - BtlValue.Count, BtlValue.Most);
            var by = Math.Abs(chg_num);
            app.attack_hit_flg = mode < BtlValue.Count
                ? ChangeValue(app, useIdx, targetIdx, mode, by, max, s_tim, e_tim, wait)
                : ChangeValue(app, useIdx, targetIdx, mode - BtlValue.Count, -by, max, s_tim, e_tim, wait);
        }
        var isMiss = !app.attack_hit_flg;
        if ((isItemUse & 1) == 0 || isMiss && (!miss_flg || mode < BtlValue.Count))
            return 0;
        var hasHit = app.attack_hit_flg;
        BtlDamageReqCtrl(app, targetIdx, 0, isMiss ? DamKind.NoEffect : d_flg, NumberTime, wait);
        app.attack_hit_flg = hasHit;
        return 1;
    }

    /// <summary>Answers whether there was room for a change.</summary>
    bool ChangeValue(GameLib app, int useIdx, int targetIdx, int value, int by, int limit, int first, int last, int wait)
    {
        const int LongestOfBoss = 4;
        ref var points = ref ChangeOfValue(app, targetIdx, value);
        var isRise = by > 0;
        var changed = isRise ? Math.Min(points + by, limit) : Math.Max(points + by, limit);
        if (isRise ? changed <= points : changed >= points)
            return false;
        points = (short)changed;
        app.btl_chr_stat[targetIdx] &= ~(RaisedMark(value) | LoweredMark(value));
        app.btl_chr_stat[targetIdx] |= changed > 0 ? RaisedMark(value) : changed < 0 ? LoweredMark(value) : 0;

        var longer = first == WholeBattle ? 0
            : isRise ? soubi_kouka_chk(app, useIdx, GearEffect.RaisedLonger) + GetBtlPassiveKouka(app, targetIdx, PassiveEffect.RaisedLonger)
            : soubi_kouka_chk(app, useIdx, GearEffect.LoweredLonger) + GetBtlPassiveKouka(app, targetIdx, PassiveEffect.LoweredLonger);
        (first, last) = (first + longer, last + longer);
        if (changed < 0 && !isRise && targetIdx >= app.btl_ply_max && !app.normalBtlMode)
            (first, last) = (Math.Min(first, LongestOfBoss), Math.Min(last, LongestOfBoss));
        BtlStatusCounterSet(app, useIdx, targetIdx, CounterOfValue(value), first, last);
        if (isRise)
            BtlStatUpEfeReq(app, targetIdx, wait);
        else
            BtlStatDownEfeReq(app, targetIdx, wait);
        return true;
    }

    /// <summary>Raises a value for the usual time. Answers whether it rose.</summary>
    bool RaiseValue(GameLib app, int useIdx, int targetIdx, int value, int by, int wait)
    {
        BtlStatusChangeCtrl(app, useIdx, targetIdx, by, wait, value, TurnsOfChange, TurnsOfChange, DamKind.ValueUp + value, BtlValue.Most, true, 1);
        return app.attack_hit_flg;
    }

    /// <summary>Lowers one. Answers whether it fell.</summary>
    bool LowerValue(GameLib app, int useIdx, int targetIdx, int value, int by, int wait, bool showsMiss, int isShown = 1)
    {
        BtlStatusChangeCtrl(
            app, useIdx, targetIdx, -by, wait, BtlValue.Count + value, TurnsOfChange, TurnsOfChange, DamKind.ValueDown + value, -BtlValue.Most, showsMiss, isShown);
        return app.attack_hit_flg;
    }

    /// <summary>Raises all five.</summary>
    public void BtlAllParameterUpSet(GameLib app, int useIdx, int targetIdx, int dat, int wait)
    {
        for (var value = 0; value < BtlValue.Count; value++)
            RaiseValue(app, useIdx, targetIdx, value, dat, wait + Shown.Between * value);
    }

    /// <summary>Lowers them, with a chance in percent; answers how many. Where nothing is to be shown only agility falls.</summary>
    public int BtlAllParameterDownSet(GameLib app, int useIdx, int targetIdx, int dat, int rnd, int wait, bool miss_flg, int isItemUse)
    {
        if (srnd(app) % 100 >= rnd)
            return 0;
        var isShown = (isItemUse & 1) != 0;
        var count = 0;
        for (var value = 0; value < (isShown ? BtlValue.Count : 1); value++)
            if (LowerValue(app, useIdx, targetIdx, value, dat, wait + Shown.Between * count, miss_flg, isItemUse))
                count++;
        app.attack_hit_flg |= isShown;
        return count;
    }

    /// <summary>Lowers any one.</summary>
    public void BtlRandParameterDownSet(GameLib app, int useIdx, int targetIdx, int down, int rnd, int wait, bool miss_flg)
    {
        if (srnd(app) % 100 >= rnd)
            return;
        LowerValue(app, useIdx, targetIdx, srnd(app) % BtlValue.Count, down, wait, miss_flg);
        app.attack_hit_flg = true;
    }

    /// <summary>Lowers agility, attack or defence: one that is not lowered yet.</summary>
    public void BtlParaDownRandomSet(GameLib app, int useIdx, int targetIdx, int statDown, int wait, bool isMsg)
    {
        const int Surely = 100;
        var value = AnyValue(app, value => value <= BtlValue.Defence && (app.btl_chr_stat[targetIdx] & LoweredMark(value)) == 0);
        if (value < 0)
            return;
        BtlBadStatusSet(app, useIdx, targetIdx, BtlValue.Count + value, statDown, Surely, wait, false);
        if (isMsg)
            BtlMessageReq(app, "ステータスダウンを１つ付与した", "", MessageFrames.Usual);
    }

    /// <summary>One is not lowered any more.</summary>
    public void BtlParaDownRandamReset(GameLib app, int idx, bool mseDraw)
    {
        var value = AnyValue(app, value => (app.btl_chr_stat[idx] & LoweredMark(value)) != 0);
        if (value < 0)
            return;
        ChangeOfValue(app, idx, value) = 0;
        app.btl_chr_stat[idx] &= ~LoweredMark(value);
        if (mseDraw)
            BtlMessageReq(app, "ステータスダウンを１つ回復させた", "", MessageFrames.Usual);
    }

    /// <summary>The same, and says so.</summary>
    public void BtlThreeParaDownRandamReset(GameLib app, int idx) => BtlParaDownRandamReset(app, idx, true);

    /// <summary>Nothing is raised any more.</summary>
    public void BtlStatUpDelete(GameLib app, int useIdx, int targetIdx) => EndRises(app, useIdx, targetIdx, BtlValue.Count);

    /// <summary>The same without magic defence.</summary>
    public void BtlStatUpDelete(GameLib app, int idx) => EndRises(app, idx, idx, BtlValue.MagicDefence);

    void EndRises(GameLib app, int useIdx, int targetIdx, int end)
    {
        for (var value = 0; value < end; value++)
            if ((app.btl_chr_stat[targetIdx] & RaisedMark(value)) != 0)
            {
                ChangeOfValue(app, targetIdx, value) = 0;
                app.btl_chr_stat[targetIdx] &= ~RaisedMark(value);
                BtlStatusCounterSet(app, useIdx, targetIdx, CounterOfValue(value), 0, 0);
            }
    }

    // Enhancements: all that strengthens a fighter besides raised values

    /// <summary>Takes all enhancements away.</summary>
    public void BtlDeleteBuff(GameLib app, int idx)
    {
        app.btl_chr_flg[idx] &= ~BtlFlg.Enhancements;
        app.btl_chr_flg2[idx] &= ~BtlFlg2.Enhancements;
        app.btl_chr_flg3[idx] &= ~BtlFlg3.Enhancements;
        (app.BtlNextDamUpValue[idx], app.BtlDamDownValue[idx]) = (0, 0);
        BtlJyouchuuKoukaChk(app, idx);
    }

    /// <summary>Takes any one away.</summary>
    public bool BtlRandDeleteBuff(GameLib app, int idx)
    {
        const int Bits = 32;
        Span<int> held = [app.btl_chr_flg[idx] & BtlFlg.Enhancements, app.btl_chr_flg2[idx] & BtlFlg2.Enhancements, app.btl_chr_flg3[idx] & BtlFlg3.Enhancements];
        var choices = new List<int>();
        for (var place = 0; place < Bits * held.Length; place++)
            if ((held[place % held.Length] >> place / held.Length & 1) != 0)
                choices.Add(place);
        if (choices.Count == 0)
            return false;
        var gone = choices[srnd(app) % choices.Count];
        ((gone % held.Length) switch { 0 => app.btl_chr_flg, 1 => app.btl_chr_flg2, _ => app.btl_chr_flg3 })[idx] &= ~(1 << gone / held.Length);
        if ((app.btl_chr_flg3[idx] & BtlFlg3.NextDamageUp) == 0)
            app.BtlNextDamUpValue[idx] = 0;
        BtlJyouchuuKoukaChk(app, idx);
        BtlMessageReq(app, IsBtlChr(app, idx) ? "特殊強化効果を１つ解除された" : "特殊強化効果を１つ解除した", "", MessageFrames.Usual);
        return true;
    }

    // What is shown

    /// <summary>Shows that something rises.</summary>
    public void BtlStatUpEfeReq(GameLib app, int target, int wait) => ShowChange(app, target, wait, 0, Shown.Rise);

    /// <summary>Shows that something falls.</summary>
    public void BtlStatDownEfeReq(GameLib app, int target, int wait) => ShowChange(app, target, wait, 1, Shown.Fall);

    /// <summary>Once for each fighter and action. A message of the battle's beginning comes first.</summary>
    void ShowChange(GameLib app, int target, int wait, int direction, int effect)
    {
        if (!IsBtlEffectDrawOk(app) || app.btl_stat_chg_efe_req_flg[target, direction])
            return;
        app.btl_stat_chg_efe_req_flg[target, direction] = true;
        ShowEffectOn(app, target, effect, app.sensei_msg_wait >= 1 ? MessageFrames.Long : wait);
    }

    /// <summary>Begins an effect on a fighter, where effects are shown.</summary>
    int ShowEffectOn(GameLib app, int target, int effect, int wait, int aside = 0)
    {
        if (!IsBtlEffectDrawOk(app))
            return -1;
        efe_pos_set(app, target, 0);
        return effect_request(app, effect, target + 1, wait, 0, 0, 0, app.efe_pos.X + aside, app.efe_pos.Y, app.efe_pos.Z);
    }

    // Questions

    /// <summary>All five are raised as far as they go.</summary>
    public bool IsStatusAllRankChk(GameLib app, int idx) => AreAllAt(app, idx, BtlValue.Most);

    static bool AreAllAt(GameLib app, int idx, int points)
    {
        for (var value = 0; value < BtlValue.Count; value++)
            if (ChangeOfValue(app, idx, value) != points)
                return false;
        return true;
    }

    /// <summary>How many are raised; those at their end count twice.</summary>
    public int GetStatusUpAllNum(GameLib app, int idx, bool chkRank)
    {
        var count = 0;
        for (var value = 0; value < BtlValue.Count; value++)
            if ((app.btl_chr_stat[idx] & RaisedMark(value)) != 0)
                count += chkRank && ChangeOfValue(app, idx, value) == BtlValue.Most ? 2 : 1;
        return count;
    }

    /// <summary>One that is lowered could fall further.</summary>
    public bool StatusDownMaxChk(GameLib app, int idx)
    {
        for (var value = 0; value < BtlValue.Count; value++)
            if ((app.btl_chr_stat[idx] & LoweredMark(value)) != 0 && ChangeOfValue(app, idx, value) > -BtlValue.Most)
                return true;
        return false;
    }

    /// <summary>All five have fallen as far as they go.</summary>
    public bool IsBtlAllStatusDown(GameLib app, int idx) => (app.btl_chr_stat[idx] & BtlStat.AnyDown) == BtlStat.AnyDown && AreAllAt(app, idx, -BtlValue.Most);

    /// <summary>Gear keeps them from falling.</summary>
    public bool IsStatusDownMukou(GameLib app, int targetIdx) => soubi_kouka_chk(app, targetIdx, GearEffect.NeverLowered) != 0;

    /// <summary>Any that can still rise (0) or fall (1), or that can rise and has not done so in this turn (2); -1 for none.</summary>
    public int BtlRandomChgStatsGet(GameLib app, int idx, int mode) => AnyValue(app, value => mode == 1
        ? ChangeOfValue(app, idx, value) > -BtlValue.Most
        : ChangeOfValue(app, idx, value) < BtlValue.Most && (mode == 0 || !app.turn_stat_up_flg[value]));

    /// <summary>A companion whose agility can still rise.</summary>
    public int GetRandomNonMeSpdUpCharaIdx(GameLib app, int actIdx, bool notHitogata) => AnyOf(app, [.. Companions(app, actIdx).Where(fighter =>
        app.btl_chr_add_agl[fighter] != BtlValue.Most && !(notHitogata && (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0))]);

    /// <summary>Everybody alive of a fighter's side, and all but the fighter.</summary>
    IEnumerable<int> LivingOfSide(GameLib app, int idx)
    {
        for (var fighter = BtlTargetGroupStartGet(app, idx); fighter < BtlTargetGroupEndGet(app, idx); fighter++)
            if (app.btl_chr_hp[fighter] > 0)
                yield return fighter;
    }

    IEnumerable<int> Companions(GameLib app, int idx) => LivingOfSide(app, idx).Where(fighter => fighter != idx);

    // Turns

    /// <summary>Its turn comes sooner, by percent of a turn.</summary>
    public void BtlKasokuSet(GameLib app, int idx, int kasokuPar, bool efeSet, int wait = 0, int ofsX = 0)
    {
        const int Earliest = -20;
        app.btl_act_que_time_cnt[idx] = Math.Max(app.btl_act_que_time_cnt[idx] - kasokuPar * app.btlChrAverageSpd * TurnLength / 100, Earliest * app.btlChrAverageSpd);
        if (efeSet)
            ShowSooner(app, idx, wait, ofsX);
    }

    void ShowSooner(GameLib app, int idx, int wait, int aside)
    {
        const int MessageTime = 45;
        BtlMessageReq(app, "行動順番が早くなった！", "", MessageTime);
        ShowEffectOn(app, idx, Shown.Sooner, wait, aside);
        app.kasokuEfeReqFlg = true;
    }

    /// <summary>It acts next.</summary>
    public void BtlQuickSet(GameLib app, int idx, bool efeSet)
    {
        app.btl_act_que_time_cnt[idx] = -1;
        if (efeSet)
            ShowSooner(app, idx, 0, 0);
        app.btl_chr_flg[idx] |= BtlFlg.Quickened;
    }

    /// <summary>A skill makes its turn come sooner.</summary>
    public void BtlSkillKasokuSet(GameLib app, int idx, int skillID, int sklFlg, bool IsUseSkl)
    {
        var skill = SkillRow(skillID);
        BtlKasokuSet(app, idx, skill[SkillColumn.Effect] == sklFlg ? skill[SkillColumn.Value] : skill[SkillColumn.Value2], IsUseSkl);
    }

    /// <summary>A skill makes it act next; some only when its turn is near.</summary>
    public void BtlSkillQuickSet(GameLib app, int idx, int skillID, bool IsUseSkl)
    {
        const int OnlyWhenNear = 1;
        if (SkillRow(skillID)[SkillColumn.Power] != OnlyWhenNear || app.btl_act_que_time_cnt[idx] <= app.btlChrAverageSpd * TurnLength / 2)
            BtlQuickSet(app, idx, IsUseSkl);
    }

    /// <summary>All that a skill does to agility, and to the values that change with it: while it works, or at the action's end.</summary>
    public int BtlSkillStatSpdChangeSet(GameLib app, int targetIdx, int skillID, int wait, bool IsUseSkl, bool isActEnd)
    {
        const int WithoutMagic = 99, Surely = 100;
        const int After = 16, AfterThree = 32, AfterAll = 70;
        var (user, skill) = (GetActQueHeadChara(app), SkillRow(skillID));
        for (var slot = 0; slot < 2; slot++)
        {
            var by = BtlValue.Step * skill[SkillColumn.Value + slot];
            switch (skill[SkillColumn.Effect + slot])
            {
                case SkillEffect.LowersAgility when !isActEnd:
                    if (IsUseSkl)
                        BtlBadStatusSet(app, user, targetIdx, SkillEffect.LowersAgility, by, Surely, wait, false);
                    else
                        AddToAgility(-by);
                    wait += After;
                    break;
                case SkillEffect.RaisesAgility or SkillEffect.RaisesAgilityOfSide:
                case SkillEffect.RaisesOwnAgility when isActEnd:
                    Raise(BtlValue.Agility, by);
                    wait += After;
                    break;
                case SkillEffect.RaisesAll:
                    var count = skill[SkillColumn.Extra] == WithoutMagic ? BtlValue.Intelligence : BtlValue.Count;
                    for (var value = 0; value < count; value++)
                        Raise(value, by);
                    wait += count == BtlValue.Count ? AfterAll : AfterThree;
                    break;
            }
        }
        return wait;

        void Raise(int value, int by)
        {
            if (IsUseSkl)
                RaiseValue(app, user, targetIdx, value, by, wait + Shown.Between * value);
            else if (value == BtlValue.Agility)
                AddToAgility(by);
        }

        void AddToAgility(int by) => app.btl_chr_add_agl[targetIdx] = (short)Math.Clamp(app.btl_chr_add_agl[targetIdx] + by, -BtlValue.Most, BtlValue.Most);
    }

    // Others

    /// <summary>Every condition goes: at the start, and at death (1), which leaves what revives and what kind of fighter it is.</summary>
    public void BtlChangeParameterClear(GameLib app, int idx, int btlDeathClearMode)
    {
        const int Kind = BtlFlg2.BlowsUp | BtlFlg2.MayFlee | BtlFlg2.Doll | BtlFlg2.Giant | BtlFlg2.Fleet | BtlFlg2.StrikesAtDeath, Opaque = 100;
        var isDeath = btlDeathClearMode != 0;
        app.btl_chr_flg[idx] &= isDeath ? BtlFlg.Revives : 0;
        app.btl_chr_flg2[idx] &= isDeath ? Kind : 0;
        app.btl_chr_flg3[idx] &= isDeath ? BtlFlg3.RevivesAtEnd | BtlFlg3.RevivesFullyAtEnd : 0;
        app.btl_chr_stat[idx] = 0;
        for (var ailment = 0; ailment < app.btl_chr_taisei_value.GetLength(1); ailment++)
            app.btl_chr_taisei_value[idx, ailment] = 0;
        for (var value = 0; value < BtlValue.Count; value++)
            ChangeOfValue(app, idx, value) = 0;
        foreach (var values in (ReadOnlySpan<short[]>)[
            app.btl_chr_add_str2, app.btl_chr_add_def2, app.btl_chr_add_agl2, app.btl_chr_add_int2, app.btl_chr_add_mdef2,
            app.btl_chr_atk2, app.btl_chr_def2, app.btl_chr_int2, app.btl_chr_mdef2, app.btl_chr_agl2,
            app.btl_chr_atk3, app.btl_chr_def3, app.btl_chr_int3, app.btl_chr_mdef3, app.btl_chr_agl3])
            values[idx] = 0;
        (app.btl_chr_alpha[idx], app.btl_chr_alpha_now[idx]) = (Opaque, 1);
        (app.btl_chr_atk[idx], app.btl_chr_def[idx]) = (app.btl_chr_atk_keep[idx], app.btl_chr_def_keep[idx]);
        (app.btl_chr_int[idx], app.btl_chr_mdef[idx], app.btl_chr_agl[idx]) = (app.btl_chr_int_keep[idx], app.btl_chr_mdef_keep[idx], app.btl_chr_agl_keep[idx]);
        app.AtkPerUpValue[idx] = 0;
        foreach (var counters in (ReadOnlySpan<sbyte[][]>)[app.btl_chr_stat_counter, app.btl_stat_chk_start_cnt, app.btl_stat_chk_max_cnt])
            Array.Clear(counters[idx]);
        Array.Clear(app.btl_ijou_huyo_chk[idx]);
        app.hasExchangedValues[idx] = false;
        if (isDeath)
            BtlStartPassiveKoukaExection(app, idx);
    }

    /// <summary>What skills do to everybody, also to metal enemies.</summary>
    public int MetalIgnoreSkillKoukaExection(GameLib app, int targetIdx, int wait)
    {
        const int Surely = 200, Turns = 2;
        var (user, skill) = (GetActQueHeadChara(app), SkillRow(app.selectSkillIdx));
        for (var slot = SkillColumn.Effect; slot <= SkillColumn.Effect2; slot++)
            switch (skill[slot])
            {
                case SkillEffect.Steals or SkillEffect.StealsBest:
                    BtlSkillStealSet(
                        app, targetIdx, skill[slot] == SkillEffect.Steals ? StealMode.Common : StealMode.Best,
                        IsBtlSoubiKoukaExection(app, user, GearEffect.StealsAtTimes) ? Surely : skill[SkillColumn.Value]);
                    break;
                case SkillEffect.NextIsCritical:
                    app.btl_chr_flg2[user] |= BtlFlg2.NextCritical;
                    BtlStatusCounterSet(app, user, user, BtlCounter.NextCritical, Turns, Turns);
                    break;
            }
        return wait;
    }
}
