using DollSystem;
using static SkillEffect;

/// <summary>
/// Effects of skills by their number: what each does to one fighter. Those that change values, give ailments or last some turns
/// have files of their own; what is not in the table works at other moments (damage, healing, the action's end).
/// </summary>
public partial class gameSystem
{
    /// <summary>One of a skill's effects on its way to a fighter. What it shows begins after Wait frames; it adds what it needs.</summary>
    struct EffectAtWork(short[] skill, int user, int target, int wait)
    {
        public readonly int User = user, Target = target;
        public readonly int Power => skill[SkillColumn.Power];
        public readonly int Extra => skill[SkillColumn.Extra];
        public readonly int Range => skill[SkillColumn.Range];
        public int Kind, Value, Wait = wait;

        /// <summary>The target has fallen: nothing follows.</summary>
        public bool HasFelled;

        /// <summary>The effect would have harmed the target, and has not taken hold.</summary>
        public bool HasFailed;

        /// <summary>It never takes hold of this target.</summary>
        public bool IsHopeless;

        public void Take(int slot) => (Kind, Value, HasFailed, IsHopeless) = (skill[SkillColumn.Effect + slot], skill[SkillColumn.Value + slot], false, false);
    }

    delegate void EffectRule(GameLib app, ref EffectAtWork work);

    Dictionary<int, EffectRule>? effectRules;

    Dictionary<int, EffectRule> EffectRules => effectRules ??= new()
    {
        // Values (SkillValueEffects.cs)
        [RaisesAgility] = ChangeAgility, [LowersAgility] = ChangeAgility, [RaisesAll] = ChangeAgility,
        [RaisesAttack] = RaiseOne, [RaisesDefence] = RaiseOne, [RaisesIntelligence] = RaiseOne, [RaisesMagicDefence] = RaiseOne,
        [LowersAttack] = LowerOne, [LowersDefence] = LowerOne, [LowersIntelligence] = LowerOne, [LowersMagicDefence] = LowerOne,
        [RaisesDefences] = RaiseDefences, [LowersAttacks] = LowerAttacks, [LowersDefences] = LowerDefences,
        [LowersAll] = LowerAll, [RaisesAny] = RaiseAny, [LowersAny] = LowerAny,
        [TurnsLoweredUp] = TurnLoweredUp, [RestoresLowered] = RestoreLowered, [EndsRaised] = EndRaised,
        [EndsAnyRaised] = EndAnyRaised, [EndsAnyBoon] = EndAnyBoon, [EndsAllBoons] = EndAllBoons,

        // Ailments (SkillAilmentEffects.cs)
        [GivesVirus] = GiveAilment, [GivesParalysis] = GiveAilment, [GivesSleep] = GiveAilment, [GivesDarkness] = GiveAilment,
        [GivesAny] = GiveAnyAilments, [CuresAny] = CureAny,
        [Stops] = MakeFlinch, [GivesAnyHarm] = GiveAnyHarm, [BreaksAndGivesAny] = BreakAndGiveAilment,

        // What lasts (SkillStateEffects.cs)
        [Regenerates] = BeginState, [KeepsAilmentsAway] = BeginState, [StopsNextJin] = BeginState, [TakesLess] = BeginState,
        [DrawsAttacks] = BeginState, [DoesAndTakesMore] = BeginState, [Dodges] = BeginState,
        [StrikesHarder] = BeginState, [MagicHarder] = BeginState, [DoesMoreOnce] = BeginState, [TakesLessOnce] = BeginState, [StrikesDoOne] = BeginState,
        [ReflectsSkills] = ReflectSkills, [StopsAllDamage] = StopAllDamage, [StopsPassives] = StopPassives,

        // Life, points and turns (below)
        [Revives] = Revive, [KnocksOut] = Fell, [KnocksOutSurely] = FellSurely,
        [GivesGp] = GiveGp, [GivesHpOrGp] = GiveHpOrGp, [GivesCharge] = GiveCharge,
        [TakesCharge] = TakeCharge, [TakesBattery] = TakeBattery, [GivesAllGp] = GiveAllGp, [GivesEverything] = GiveEverything,
        [Delays] = DelayTurn, [GivesNextTurn] = GiveNextTurn, [Divides] = EndCall, [CallsEnemies] = EndCall, [OnceABattle] = CountAsUsed,
        [StepsBack] = StepBack,
    };

    void RunSkillEffect(GameLib app, ref EffectAtWork work, int slot)
    {
        work.Take(slot);
        if (EffectRules.TryGetValue(work.Kind, out var rule))
            rule(app, ref work);
    }

    /// <summary>Members show that something has taken hold of them.</summary>
    void React(GameLib app, ref EffectAtWork work, bool tookHold)
    {
        work.HasFailed = !tookHold;
        if (tookHold && IsBtlPlayer(app, work.Target) && SkillRow(app.selectSkillIdx)[SkillColumn.Kind] is SkillKind.AilmentStruck or SkillKind.Ailment)
            BtlPlyAnimationSet(app, work.Target, MemberMotion.Struck);
    }

    // Life

    void Revive(GameLib app, ref EffectAtWork work)
    {
        if (app.btl_chr_hp[work.Target] > 0)
            return;
        var isOther = work.Target != work.User && IsBtlChr(app, work.Target);
        var more = isOther ? soubi_kouka_chk(app, work.User, GearEffect.HealsMore) + soubi_kouka_chk(app, work.User, GearEffect.HealsMoreBySkills) : 0;
        BtlRevivalSet(app, work.Target, Math.Min(work.Power + Num.Pct(work.Power, more), 100), 0);
        if (!isOther)
            BtlEmyDropEfectMoveChk(app, work.Target);
        if (IsBtlEffectDrawOk(app))
            BtlMessageClear(app);
    }

    /// <summary>Fells it by chance, but none of the great enemies. Unusual ones fall half as often.</summary>
    void Fell(GameLib app, ref EffectAtWork work)
    {
        const int Surely = 100;
        var isHardy = (app.btl_chr_flg2[work.Target] & (BtlFlg2.Giant | BtlFlg2.Fleet)) != 0;
        if (srnd(app) % 100 < (isHardy && work.Value != Surely ? work.Value / 2 : work.Value) && (app.normalBtlMode || IsBtlChr(app, work.Target)))
            FellNow(app, ref work);
    }

    void FellSurely(GameLib app, ref EffectAtWork work)
    {
        if (!FightRules.Has(app, FightRule.NobodyFaints))
            FellNow(app, ref work);
    }

    void FellNow(GameLib app, ref EffectAtWork work)
    {
        app.skillCountDownDeathFlg = work.HasFelled = true;
        BtlDeathSet(app, work.Target, 0, work.User);
        BtlMessageClear(app);
        BtlMessageReq(app, "気絶効果が発動した", "", MessageFrames.Long);
    }

    // HP, GP, charge and batteries

    const int BetweenPoints = 20;

    void GivePoints(GameLib app, ref EffectAtWork work, long points, int kind)
    {
        BtlDamageReqCtrl(app, work.Target, points, kind, NumberTime, work.Wait);
        app.isBtlDamageReq = true;
        work.Wait += BetweenPoints;
    }

    void GiveGp(GameLib app, ref EffectAtWork work)
        => GivePoints(app, ref work, app.btl_damage_point = Num.Pct(app.btl_chr_sp_max[work.Target], work.Value), DamKind.Gp);

    void GiveHpOrGp(GameLib app, ref EffectAtWork work)
    {
        const int MoreByDoll = 5;
        if (srnd(app) % 100 < 50)
        {
            GiveGp(app, ref work);
            return;
        }
        var percent = work.Value + (IsHealingDoll(app, work.User) ? MoreByDoll : 0);
        GivePoints(app, ref work, app.btl_damage_point = Num.Pct(app.btl_chr_hp_max[work.Target], percent), DamKind.Hp);
    }

    void GiveCharge(GameLib app, ref EffectAtWork work)
    {
        BtlDamageReqCtrl(app, work.Target, app.btl_damage_point = work.Value, DamKind.Charge, NumberTime, work.Wait);
        work.Wait += BetweenPoints;
    }

    void TakeCharge(GameLib app, ref EffectAtWork work) => BtlDamageReqCtrl(app, work.Target, -work.Value, DamKind.Charge, NumberTime, 0);

    void TakeBattery(GameLib app, ref EffectAtWork work)
    {
        if (!IsBtlPlayer(app, work.Target) || !CheckDollEnable(app) || DollCtrl.GetBatteryIdx(work.Target) < 1)
            return;
        DollHealBatteryPercentIdx(app, work.Target, -work.Value);
        if (work.Value > 0)
            TellLoss(app, "ドールのバッテリーが減少した！", "ドールのバッテリーを吸われた");
        else
            TellLoss(app, "お礼に、ドールのバッテリーが回復した！", "お礼に、ドールのバッテリーをもらった");
    }

    /// <summary>What the user had before goes to each of the others.</summary>
    void GiveAllGp(GameLib app, ref EffectAtWork work)
    {
        if (work.Target != work.User)
            GivePoints(app, ref work, app.btl_keep_sp, DamKind.Gp);
        else
            work.Wait += BetweenPoints;
        SetGp(app, work.User, 0);
    }

    void GiveEverything(GameLib app, ref EffectAtWork work)
    {
        if (work.Target != work.User)
        {
            GivePoints(app, ref work, app.btl_chr_hp_max[work.Target], DamKind.Hp);
            GivePoints(app, ref work, app.btl_chr_sp_max[work.Target], DamKind.Gp);
        }
        else
            work.Wait += BetweenPoints;
        app.btl_chr_hp[work.User] = app.btl_chr_hp_write[work.User] = 1;
        SetGp(app, work.User, 1);
    }

    // Turns

    void DelayTurn(GameLib app, ref EffectAtWork work)
    {
        BtlSkillKouchokuSet(app, work.Target, app.selectSkillIdx, true);
        React(app, ref work, tookHold: true);
    }

    void GiveNextTurn(GameLib app, ref EffectAtWork work)
    {
        if (work.Target == work.User)
            return;
        BtlSkillQuickSet(app, work.Target, app.selectSkillIdx, true);
        app.turnQuickSkillUseFlg = true;
    }

    /// <summary>Aims begin in front, so nobody strikes by mistake who would rather not fight.</summary>
    void StepBack(GameLib app, ref EffectAtWork work)
    {
        var last = GameLib.BattleSide + app.area_emy_idx_tbl.AsSpan().LastIndexOf((sbyte)-1);
        if (last > app.btl_chr_area[work.Target] && app.btl_chr_size[work.Target] == EnemySize.One)
            GoToArea(app, work.Target, last);
    }

    void CountAsUsed(GameLib app, ref EffectAtWork work) => app.hajaUseFlg[work.User] = true;

    // Enemies that were called (Reinforcements.cs) have been announced

    void EndCall(GameLib app, ref EffectAtWork work)
    {
        app.btl_moji_flg &= ~BtlMsg.AnswerToCall;
        if (work.Kind == SkillEffect.Divides && (app.other_flg & OtherFlg.OneHasCome) == 0)
            return;
        app.other_flg &= ~OtherFlg.OneHasCome;
        app.btlPhaEndChk = 0;
        BtlMessageClear(app);
    }
}
