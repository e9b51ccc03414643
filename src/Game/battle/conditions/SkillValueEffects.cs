/// <summary>Effects of skills on a fighter's values, and on what strengthens it.</summary>
public partial class gameSystem
{
    /// <summary>Frames that a change is shown before the next one.</summary>
    const int AfterRise = 14, AfterFall = 16;

    /// <summary>Agility, or all values from it on. The order of turns follows.</summary>
    void ChangeAgility(GameLib app, ref EffectAtWork work)
    {
        work.Wait = BtlSkillStatSpdChangeSet(app, work.Target, app.selectSkillIdx, work.Wait, true, false);
        if (work.Kind == SkillEffect.LowersAgility)
            React(app, ref work, app.attack_hit_flg);
    }

    void RaiseOne(GameLib app, ref EffectAtWork work) => Raise(app, ref work, work.Kind);

    void Raise(GameLib app, ref EffectAtWork work, int value)
    {
        RaiseValue(app, work.User, work.Target, value, BtlValue.Step * work.Value, work.Wait);
        work.Wait += AfterRise;
    }

    void RaiseDefences(GameLib app, ref EffectAtWork work)
    {
        Raise(app, ref work, BtlValue.Defence);
        Raise(app, ref work, BtlValue.MagicDefence);
    }

    /// <summary>As many as Extra tells, while one can rise.</summary>
    void RaiseAny(GameLib app, ref EffectAtWork work)
    {
        const int CanRise = 0;
        for (var i = 0; i < work.Extra && BtlRandomChgStatsGet(app, work.Target, CanRise) is >= 0 and var value; i++)
            Raise(app, ref work, value);
    }

    /// <summary>Answers whether it fell.</summary>
    bool Lower(GameLib app, in EffectAtWork work, int value, int wait)
    {
        BtlBadStatusSet(app, work.User, work.Target, BtlValue.Count + value, -BtlValue.Step * work.Value, 0, wait, false);
        return app.attack_hit_flg;
    }

    void LowerOne(GameLib app, ref EffectAtWork work)
    {
        React(app, ref work, Lower(app, work, work.Kind - BtlValue.Count, work.Wait));
        work.Wait += AfterFall;
    }

    void LowerAttacks(GameLib app, ref EffectAtWork work) => LowerTwo(app, ref work, BtlValue.Attack, BtlValue.Intelligence);

    void LowerDefences(GameLib app, ref EffectAtWork work) => LowerTwo(app, ref work, BtlValue.Defence, BtlValue.MagicDefence);

    void LowerTwo(GameLib app, ref EffectAtWork work, int value, int value2)
    {
        Lower(app, work, value, work.Wait);
        work.Wait += AfterFall;
        Lower(app, work, value2, work.Wait);
    }

    void LowerAll(GameLib app, ref EffectAtWork work)
    {
        var wasLowered = (app.btl_chr_stat[work.Target] & BtlStat.AnyDown) != 0;
        var lowered = BtlAllParameterDownSet(app, work.User, work.Target, BtlValue.Step * work.Value, 100, work.Wait, false, 1);
        React(app, ref work, !wasLowered);
        work.HasFailed = lowered == 0;
    }

    void LowerAny(GameLib app, ref EffectAtWork work)
    {
        const int CanFall = 1;
        var hasFallen = false;
        for (var i = 0; i < work.Extra && BtlRandomChgStatsGet(app, work.Target, CanFall) is >= 0 and var value; i++)
        {
            hasFallen |= Lower(app, work, value, work.Wait);
            work.Wait += AfterRise;
        }
        React(app, ref work, hasFallen);
    }

    /// <summary>The user's lowered values are raised as much.</summary>
    void TurnLoweredUp(GameLib app, ref EffectAtWork work)
    {
        const int Between = 12, AfterNumber = 20;
        ReadOnlySpan<int> order = [BtlValue.Attack, BtlValue.Agility, BtlValue.Defence, BtlValue.Intelligence, BtlValue.MagicDefence];
        var hasTurned = false;
        foreach (var value in order)
        {
            if ((app.btl_chr_stat[work.User] & LoweredMark(value)) == 0)
                continue;
            ref var change = ref ChangeOfValue(app, work.User, value);
            change = (short)-change;
            app.btl_chr_stat[work.User] = app.btl_chr_stat[work.User] & ~LoweredMark(value) | RaisedMark(value);
            BtlDamageReqCtrl(app, work.User, 0, DamKind.ValueUp + value, NumberTime, work.Wait + (app.isBtlDamageReq ? AfterNumber : 0));
            work.Wait += Between;
            hasTurned = true;
        }
        React(app, ref work, hasTurned);
    }

    void RestoreLowered(GameLib app, ref EffectAtWork work)
    {
        if ((app.btl_chr_stat[work.Target] & BtlStat.AnyDown) == 0)
            return;
        BtlBadStatusClear(app, work.Target);
        BtlMessageReq2(app, "ステータスダウンを回復させた", MessageFrames.Usual);
    }

    void EndRaised(GameLib app, ref EffectAtWork work)
    {
        if ((app.btl_chr_stat[work.Target] & BtlStat.AnyUp) == 0)
            return;
        BtlStatUpDelete(app, work.User, work.Target);
        BtlMessageReq2(app, "ステータスアップ効果を解除した", MessageFrames.Usual);
    }

    void EndAnyRaised(GameLib app, ref EffectAtWork work)
    {
        var (target, marks) = (work.Target, app.btl_chr_stat[work.Target]);
        if (AnyValue(app, value => (marks & RaisedMark(value)) != 0) is not (>= 0 and var raised))
            return;
        ChangeOfValue(app, target, raised) = 0;
        app.btl_chr_stat[target] &= ~RaisedMark(raised);
        BtlStatusCounterSet(app, work.User, target, CounterOfValue(raised), 0, 0);
        BtlMessageReq2(app, "ステータスアップ効果解除！", MessageFrames.Long);
    }

    void EndAnyBoon(GameLib app, ref EffectAtWork work)
    {
        if (BtlRandDeleteBuff(app, work.Target))
            BtlMessageReq(app, "強化効果を１つ解除した", "", MessageFrames.Usual);
    }

    void EndAllBoons(GameLib app, ref EffectAtWork work)
    {
        var before = BoonsOf(app, work.Target);
        BtlDeleteBuff(app, work.Target);
        BtlStatUpDelete(app, work.User, work.Target);
        if (BoonsOf(app, work.Target) != before) // what gear gives stays
            BtlMessageReq2(app, "強化効果とステータスアップ効果をすべて解除した", MessageFrames.Usual);
    }

    static (int, int, int, int) BoonsOf(GameLib app, int fighter) => (app.btl_chr_flg[fighter] & BtlFlg.Enhancements,
        app.btl_chr_flg2[fighter] & BtlFlg2.Enhancements, app.btl_chr_flg3[fighter] & BtlFlg3.Enhancements, app.btl_chr_stat[fighter] & BtlStat.AnyUp);
}
