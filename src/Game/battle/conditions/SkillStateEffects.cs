using static SkillEffect;

/// <summary>Something that lasts: its marks, the turns' counter, and what is told. It ends after some turns, or when it is used up.</summary>
file sealed record State(int Counter, int Flags = 0, int Flags2 = 0, int Flags3 = 0, string Told = "")
{
    public bool IsUsedUp { get; init; }

    /// <summary>Its fighter has no other protection beside it.</summary>
    public bool IsProtection { get; init; }

    /// <summary>The turn in which it begins counts, too.</summary>
    public bool CountsThisTurn { get; init; }

    /// <summary>By how many percent it works.</summary>
    public Action<gameSystem.GameLib, int, int>? SetPercent { get; init; }

    /// <summary>[effect of a skill]: what begins.</summary>
    public static readonly Dictionary<int, State> Of = new()
    {
        [Regenerates] = new(BtlCounter.Regeneration, Flags3: BtlFlg3.Regenerates)
            { SetPercent = (app, fighter, percent) => app.BtlRijeneParam[fighter] = percent != 0 ? percent : 5 },
        [ReflectsSkills] = new(BtlCounter.Reflection, BtlFlg.ReflectsJin, Told: "ジンフォースを反射するようになった！") { IsProtection = true },
        [KeepsAilmentsAway] = new(BtlCounter.NoAilments, Flags2: BtlFlg2.NoAilments, Told: "状態異常にかからないようになった！"),
        [StopsNextJin] = new(BtlCounter.Reflection, Flags3: BtlFlg3.StopsNextJin, Told: "１度だけ、ジンダメージを無効化するようになった！")
            { IsUsedUp = true, IsProtection = true },
        [StopsAllDamage] = new(BtlCounter.StopsAllDamage, Flags3: BtlFlg3.StopsAllDamage) { IsProtection = true },
        [TakesLess] = new(BtlCounter.DamageTakenDown, Flags3: BtlFlg3.DamageTakenDown, Told: "受けるダメージが下がるようになった！") { SetPercent = SetLessDamage },
        [DrawsAttacks] = new(BtlCounter.Taunt, Flags3: BtlFlg3.Taunts),
        [DoesAndTakesMore] = new(BtlCounter.AllDamageUp, BtlFlg.AllDamageUp, Told: "与・被ダメージがアップするようになった！")
            { CountsThisTurn = true, SetPercent = (app, fighter, percent) => app.BtlAllDamUpValue[fighter] = percent },
        [Dodges] = new(BtlCounter.Evasion, BtlFlg.Evades, Told: "敵の攻撃を回避しやすくなった！"),
        [StrikesHarder] = new(BtlCounter.AttackDamageUp, Flags2: BtlFlg2.AttackDamageUp, Told: "物理ダメージがアップするようになった！")
            { CountsThisTurn = true, SetPercent = (app, fighter, percent) => app.BSkillDamUpValue[fighter] = percent },
        [MagicHarder] = new(BtlCounter.JinDamageUp, Flags2: BtlFlg2.JinDamageUp, Told: "ジンダメージがアップするようになった！")
            { CountsThisTurn = true, SetPercent = (app, fighter, percent) => app.MSkillDamUpValue[fighter] = percent },
        [DoesMoreOnce] = new(BtlCounter.DamageUp, Flags3: BtlFlg3.DamageUp, Told: "与ダメージがアップするようになった！")
            { IsUsedUp = true, SetPercent = (app, fighter, percent) => app.BtlDamUpValue[fighter] = percent },
        [TakesLessOnce] = new(BtlCounter.DamageTakenDown, Flags3: BtlFlg3.DamageTakenDown, Told: "被ダメージがダウンするようになった！")
            { IsUsedUp = true, SetPercent = SetLessDamage },
        [StrikesDoOne] = new(BtlCounter.AttacksDoOne, Flags2: BtlFlg2.AttacksDoOne, Told: "受ける物理ダメージが１になる状態になった！") { IsProtection = true },
    };

    static void SetLessDamage(gameSystem.GameLib app, int fighter, int percent) => app.BtlDamDownValue[fighter] = percent;
}

/// <summary>Effects of skills that last: protections, and what strengthens a fighter.</summary>
public partial class gameSystem
{
    void BeginState(GameLib app, ref EffectAtWork work) => BeginState(app, work, isUsedUp: false);

    void BeginState(GameLib app, in EffectAtWork work, bool isUsedUp)
    {
        var (state, target) = (State.Of[work.Kind], work.Target);
        isUsedUp |= state.IsUsedUp;
        if (state.IsProtection)
            BtlReflectAndMukouFlgReset(app, target);
        state.SetPercent?.Invoke(app, target, work.Extra);
        BtlChrFlgSet(app, target, state.Flags);
        BtlChrFlgSet2(app, target, state.Flags2);
        BtlChrFlgSet3(app, target, state.Flags3);
        var turns = isUsedUp ? WholeBattle : work.Value;
        BtlStatusCounterSet(app, work.User, target, state.Counter, turns, turns);
        if (state.Told != "")
            BtlMessageReq2(app, isUsedUp ? state.Told : TurnsOf(state.CountsThisTurn ? turns - 1 : turns) + state.Told, MessageFrames.Long);
    }

    static string TurnsOf(int turns) => $"{turns}ターンの間、";

    /// <summary>Throws magic back; with a power of its own also attacks. What lasts for the whole battle is gone with the first that it threw back.</summary>
    void ReflectSkills(GameLib app, ref EffectAtWork work)
    {
        var isUsedUp = work.Value == WholeBattle;
        BeginState(app, work, isUsedUp);
        if (work.Power != 0)
            app.btl_chr_flg[work.Target] |= BtlFlg.ReflectsAttacks;
        if (isUsedUp)
            BtlMessageReq2(app, $"１度だけ、{(work.Power != 0 ? "攻撃" : "ジンフォース")}を反射するようになった！", MessageFrames.Long);
        BtlReflectEffect(app, work.Target, true);
    }

    /// <summary>All damage: once, or with a power of 1 for some turns.</summary>
    void StopAllDamage(GameLib app, ref EffectAtWork work) => BeginState(app, work, isUsedUp: work.Power == 0);

    /// <summary>Passive skills stop for some turns; what they give goes.</summary>
    void StopPassives(GameLib app, ref EffectAtWork work)
    {
        var target = work.Target;
        var (defence, agility) = (GivenByPassives(app, target, Para.Vit), GivenByPassives(app, target, Para.Spd));
        app.btl_chr_flg2[target] = app.btl_chr_flg2[target] & ~BtlFlg2.ActsTwice | BtlFlg2.NoPassives;
        BtlStartPassiveKoukaExection(app, target);
        app.btl_chr_def[target] -= (short)defence;
        app.btl_chr_agl[target] -= (short)agility;
        BtlStatusCounterSet(app, work.User, target, BtlCounter.NoPassives, work.Value, work.Value);
        BtlMessageReq2(app, TurnsOf(work.Value) + "EXスキルの効果が発動しなくなった！", MessageFrames.Long);
    }

    int GivenByPassives(GameLib app, int fighter, int parameter)
    {
        const int OfItsOwn = 2;
        if (!IsBtlPlayer(app, fighter) || (app.btl_chr_flg2[fighter] & BtlFlg2.NoPassives) != 0)
            return 0;
        var character = GetCharaID(app, fighter);
        return Num.Pct(get_stat(app, character, parameter, OfItsOwn, 0), StatusPassiveKoukaExection(app, character, parameter));
    }
}
