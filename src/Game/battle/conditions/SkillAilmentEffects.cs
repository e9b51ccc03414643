using GDATA;

/// <summary>Effects of skills that give ailments or cure them.</summary>
public partial class gameSystem
{
    void GiveAilment(GameLib app, ref EffectAtWork work)
    {
        BtlBadStatusSet(app, work.User, work.Target, work.Kind, 0, work.Value, work.Wait, false);
        work.IsHopeless = app.isAilmentHopeless;
        React(app, ref work, app.attack_hit_flg);
    }

    /// <summary>As many as Extra tells, by one chance.</summary>
    void GiveAnyAilments(GameLib app, ref EffectAtWork work)
    {
        work.HasFailed = srnd(app) % 100 >= work.Value;
        if (work.HasFailed)
            return;
        var given = -1;
        for (var i = 0; i < work.Extra; i++)
        {
            given = GiveMissingAilment(app, work) is >= 0 and var ailment ? ailment : given;
            work.Wait += AfterRise;
        }
        TellAilment(app, ref work, given);
    }

    /// <summary>Gives one that the target lacks. Answers its place in the lists; -1 when there is none, or it did not take hold.</summary>
    int GiveMissingAilment(GameLib app, in EffectAtWork work)
    {
        const int Surely = 100;
        var marks = app.btl_chr_stat[work.Target];
        var ailment = AnyOf(app, [.. Enumerable.Range(0, GDAT.stat_flg_list.Length).Where(ailment => (marks & GDAT.stat_draw_list[ailment]) == 0)]);
        if (ailment < 0)
            return -1;
        BtlBadStatusSet(app, work.User, work.Target, GDAT.stat_flg_list[ailment], 0, Surely, work.Wait, false);
        return app.attack_hit_flg ? ailment : -1;
    }

    void TellAilment(GameLib app, ref EffectAtWork work, int given)
    {
        if (given >= 0)
            BtlMessageReq2(app, work.Range != 0 ? "状態異常が付与された" : GDAT.stat_taisei_str_list[given] + "が付与された", MessageFrames.Usual);
        React(app, ref work, given >= 0);
    }

    void CureAny(GameLib app, ref EffectAtWork work) => BtlIjouRandamReset(app, work.Target, true, 1);

    /// <summary>The great enemies only by who has learned it.</summary>
    bool CanBeStopped(GameLib app, int user, int target)
        => app.normalBtlMode || IsBtlChr(app, target) || BtlPassiveKoukaExection(app, user, PassiveEffect.StopsEverybody);

    /// <summary>It misses its next turn.</summary>
    void MakeFlinch(GameLib app, ref EffectAtWork work)
    {
        var canStop = !app.atk_kaihi_flg && CanBeStopped(app, work.User, work.Target);
        var tookHold = srnd(app) % 100 < (canStop ? work.Value : 0);
        if (tookHold)
            HirumuSet(app, work.User, work.Target, work.Wait);
        work.IsHopeless = !canStop && !app.atk_kaihi_flg;
        React(app, ref work, tookHold);
    }

    /// <summary>An ailment, all HP but one, or half of a doll's battery.</summary>
    void GiveAnyHarm(GameLib app, ref EffectAtWork work)
    {
        const int HalfOfBattery = -50;
        switch (srnd(app) % 100)
        {
            case < 33:
                if (GiveMissingAilment(app, work) < 0)
                    return;
                React(app, ref work, tookHold: true);
                break;
            case < 66:
                BtlDamageReqCtrl_O(app, work.Target, -app.btl_chr_hp[work.Target], work.Wait, DamKind.CannotKill);
                break;
            default:
                if (IsBtlPlayer(app, work.Target))
                    DollHealBatteryPercentIdx(app, work.Target, HalfOfBattery);
                break;
        }
        BtlMessageReq2(app, "ランダムな異常効果が発動した！", MessageFrames.Usual);
    }

    void BreakAndGiveAilment(GameLib app, ref EffectAtWork work)
    {
        const int PercentOfHp = 75, Later = 15;
        BtlDamageReqCtrl_O(app, work.Target, -Num.Pct(app.btl_chr_hp_max[work.Target], PercentOfHp), work.Wait + Later, DamKind.CannotKill);
        TellAilment(app, ref work, GiveMissingAilment(app, work));
    }
}
