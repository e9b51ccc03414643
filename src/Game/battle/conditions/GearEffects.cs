/// <summary>
/// What gear does, moment by moment; passive skills and skills that work as an action ends stand in ActionEndEffects.cs. Each pair of
/// effect and value works for itself.
/// </summary>
public partial class gameSystem
{
    /// <summary>Effect, value and slot of all that a member wears. Each blow asks often, so it makes no objects.</summary>
    WornEffects EffectsOfGear(GameLib app, int fighter) => new(this, app, fighter);

    /// <summary>
    /// An enumerator for foreach that lives on the stack, which lets it hold a span. Gear is looked
    /// up slot by slot as the loop gets there, so a caller who stops early skips the rest.
    /// </summary>
    ref struct WornEffects(gameSystem core, GameLib app, int fighter)
    {
        ReadOnlySpan<short> pairs;
        /// <summary>
        /// slots counts the slots opened so far, and next is the place of the coming pair within
        /// the open one.
        /// </summary>
        int slots, next;

        public (int Effect, int Value, int Slot) Current { get; private set; }

        /// <summary>
        /// foreach runs on a copy, so the value it was taken from stays at its beginning.
        /// </summary>
        public readonly WornEffects GetEnumerator() => this;

        public bool MoveNext()
        {
            // Opens slots until one has a whole pair left. Empty slots are passed over, and a last
            // number without a partner is ignored. With four numbers next goes 0, 2, 4, and then 4
            // + 1 >= 4 opens the next slot. At the start pairs is empty, so the first call opens
            // the first slot.
            for (; next + 1 >= pairs.Length; next = 0)
            {
                if (slots == core.chkSoubiTypeList.Length)
                    return false;
                pairs = core.EffectsWorn(app, fighter, core.chkSoubiTypeList[slots++]);
            }
            // slots has already moved past the open slot, hence the - 1.
            Current = (pairs[next], pairs[next + 1], core.chkSoubiTypeList[slots - 1]);
            next += 2;
            return true;
        }
    }

    // Points given back

    bool RestoreHp(GameLib app, int idx, long points, int wait) => Restore(app, idx, points, DamKind.Hp, wait);

    bool RestoreGp(GameLib app, int idx, long points, int wait) => Restore(app, idx, points, DamKind.Gp, wait);

    bool Restore(GameLib app, int idx, long points, int kind, int wait)
    {
        // When there is nothing to give, no number is asked for, and false tells RunTurnEffect
        // neither to add time nor to report a change.
        if (points <= 0)
            return false;
        BtlDamageReqCtrl(app, idx, points, kind, NumberTime, wait);
        return true;
    }

    // The battle begins

    /// <summary>Gear as the battle begins. In the later battles of a chain most of it has worked already.</summary>
    public void BtlStartSoubiKoukaExection(GameLib app, int chkChrIdx, ref int wait)
    {
        const int WalkIn = 35;
        if (!IsBtlPlayer(app, chkChrIdx))
            return;
        // wait belongs to the caller and keeps growing, so whatever the caller shows next comes
        // after this member's effects.
        wait += WalkIn;
        foreach (var (effect, value, _) in EffectsOfGear(app, chkChrIdx))
            if (app.btl_mayose_next_btl_flg == 0 || !WorksOnceInAChain(effect))
                RunStartEffect(app, chkChrIdx, effect, value, ref wait);
    }

    /// <summary>
    /// Effects that aren't listed run in each battle of a chain, among them those that lower
    /// enemies, SavedByGuts and AnyTwoAtStart.
    /// </summary>
    static bool WorksOnceInAChain(int effect) => effect is GearEffect.AttackAtStart or GearEffect.AgilityAtStart or GearEffect.IntelligenceAtStart
        or GearEffect.MagicDefenceAtStart or GearEffect.AllAtStart or GearEffect.DefenceAtStart or GearEffect.RevivesItself or GearEffect.BeginsTheBattle
        or GearEffect.ActsSoonerAtStart or GearEffect.ReflectsAll or GearEffect.ChargeAtStart;

    void RunStartEffect(GameLib app, int idx, int effect, int value, ref int wait)
    {
        const int Revival = 100, Later = 12, Sooner = 473;
        switch (effect)
        {
            // Values, by steps
            case GearEffect.AttackAtStart:
                RaiseOwn(app, idx, [BtlValue.Attack], value, ref wait);
                break;
            case GearEffect.AgilityAtStart:
                RaiseOwn(app, idx, [BtlValue.Agility], value, ref wait);
                break;
            case GearEffect.IntelligenceAtStart:
                RaiseOwn(app, idx, [BtlValue.Intelligence], value, ref wait);
                break;
            case GearEffect.MagicDefenceAtStart:
                RaiseOwn(app, idx, [BtlValue.MagicDefence], value, ref wait);
                break;
            case GearEffect.AllAtStart:
                RaiseOwn(app, idx, [BtlValue.Attack, BtlValue.Defence, BtlValue.Intelligence, BtlValue.MagicDefence, BtlValue.Agility], value, ref wait);
                break;
            case GearEffect.AnyTwoAtStart:
                // Two separate draws, each for the full number of steps.
                RaiseAny(app, idx, value, ref wait);
                RaiseAny(app, idx, value, ref wait);
                break;
            case GearEffect.DefenceAtStart:
                RaiseOwn(app, idx, [BtlValue.Defence], value, ref wait);
                break;
            case GearEffect.EnemiesLoseAttack:
                LowerEnemies(app, idx, [BtlValue.Attack], value, ref wait);
                break;
            case GearEffect.EnemiesLoseDefence:
                LowerEnemies(app, idx, [BtlValue.Defence], value, ref wait);
                break;
            case GearEffect.EnemiesLoseAgility:
                LowerEnemies(app, idx, [BtlValue.Agility], value, ref wait);
                break;
            case GearEffect.EnemiesLoseAll:
                LowerEnemies(app, idx, [BtlValue.Agility, BtlValue.Attack, BtlValue.Defence, BtlValue.Intelligence, BtlValue.MagicDefence], value, ref wait);
                break;

            // Turns
            case GearEffect.BeginsTheBattle:
                app.btl_act_que_time_cnt[idx] = 0;
                break;
            // The guard asks about the whole gear and not just this piece. Whoever begins the
            // battle is set to 0, and a subtraction as well would make the result depend on which
            // slot comes first.
            case GearEffect.ActsSoonerAtStart when soubi_kouka_chk(app, idx, GearEffect.BeginsTheBattle) == 0:
                // value is a percentage of average speed times TurnLength, so the head start is
                // larger in a battle of fast fighters.
                app.btl_act_que_time_cnt[idx] -= value * app.btlChrAverageSpd * TurnLength / 100;
                ShowEffectOn(app, idx, Sooner, wait);
                wait += Later;
                break;

            // Protection
            case GearEffect.RevivesItself:
                app.btl_chr_flg[idx] |= BtlFlg.Revives;
                // Values above 100 are cut to 100.
                app.btl_chr_rerays_value[idx] = Math.Min(value, Revival);
                break;
            case GearEffect.ReflectsAll:
                Reflect(app, idx, BtlFlg.ReflectsAttacks | BtlFlg.ReflectsJin, WholeBattle);
                break;
            case GearEffect.SavedByGuts:
                app.btl_chr_flg3[idx] |= BtlFlg3.SavedByGuts;
                break;
            case GearEffect.PartyReflectsJin:
                // Goes through the party's slots without asking who lives.
                for (var member = 0; member < FightersOfParty(app); member++)
                    Reflect(app, member, BtlFlg.ReflectsJin, value);
                break;

            case GearEffect.ChargeAtStart:
                var character = GetCharaID(app, idx);
                // The charge is added to the character first and copied for the battle afterwards.
                // The other way round, the battle would begin with the old charge.
                ChrSpAdd(app, character, value);
                app.btl_chr_bp_write[idx] = app.scr_hensu[Hensu.Charge + character];
                break;
        }
    }

    void Reflect(GameLib app, int idx, int flags, int turns)
    {
        app.btl_chr_flg[idx] |= flags;
        // Attacks, jin forces and the barrier of StopNextHit share this one counter, so the last
        // call sets the length for whatever is up.
        BtlStatusCounterSet(app, idx, idx, BtlCounter.Reflection, turns, turns);
    }

    /// <summary>Raises values of whoever wears it by so many steps.</summary>
    bool RaiseOwn(GameLib app, int idx, ReadOnlySpan<int> values, int steps, ref int wait)
    {
        const int Between = 14;
        var hasRisen = false;
        foreach (var value in values)
            if (RaiseValue(app, idx, idx, value, BtlValue.Step * steps, wait))
            {
                hasRisen = true;
                wait += Between;
            }
        return hasRisen;
    }

    bool RaiseAny(GameLib app, int idx, int steps, ref int wait)
    {
        const int CanRise = 0;
        // A number below 0 means that no value was found. Then nothing rises and wait stays as it
        // is.
        return BtlRandomChgStatsGet(app, idx, CanRise) is >= 0 and var value && RaiseOwn(app, idx, [value], steps, ref wait);
    }

    void LowerEnemies(GameLib app, int idx, ReadOnlySpan<int> values, int steps, ref int wait)
    {
        const int Surely = 100, LastsLonger = 5, Between = 12;
        // The enemies lose one value at the same moment, and the next value follows 12 frames
        // later. Unlike in RaiseOwn, the time passes whether or not it worked.
        foreach (var value in values)
        {
            // A fall is asked for by the value's number plus BtlValue.Count, with a chance of 100
            // percent.
            foreach (var enemy in LivingOfSide(app, app.btl_ply_max))
                BtlBadStatusSet(app, idx, enemy, BtlValue.Count + value, BtlValue.Step * steps, Surely, wait, false, LastsLonger);
            wait += Between;
        }
    }

    // A member stands by

    /// <summary>Gear while standing by.</summary>
    public void BtlTaikiSoubiKoukaExection(GameLib app, int actChrIdx)
    {
        const int Between = 14;
        if (!IsBtlPlayer(app, actChrIdx))
            return;
        var wait = 20;
        foreach (var (effect, value, _) in EffectsOfGear(app, actChrIdx))
            switch (effect)
            {
                // As the first effect, this shows HP at frame 20 and GP at 34, and the next one
                // starts from 48. The time passes even if a share comes to nothing.
                case GearEffect.HpAndGpOnGuard:
                    RestoreHp(app, actChrIdx, Num.Pct(app.btl_chr_hp_max[actChrIdx], value), wait);
                    RestoreGp(app, actChrIdx, Num.Pct(app.btl_chr_sp_max[actChrIdx], value), wait + Between);
                    wait += 2 * Between;
                    break;
                case GearEffect.HpOnGuard:
                    RestoreHp(app, actChrIdx, Num.Pct(app.btl_chr_hp_max[actChrIdx], value), wait);
                    wait += Between;
                    break;
                case GearEffect.RisesOnGuard:
                    RaiseAny(app, actChrIdx, value, ref wait);
                    break;
                case GearEffect.RecoversOnGuard:
                    BtlBadStatusClear(app, actChrIdx);
                    break;
            }
    }

    // A member's turn begins

    /// <summary>Gear at a member's turn. other_flg tells when something was given back.</summary>
    public void BtlActStartSoubiKoukaExection(GameLib app, int actChrIdx, ref int wait)
    {
        if (!IsBtlPlayer(app, actChrIdx))
            return;
        // TurnChanges makes HealAtTurn come back and commit the points. Effects that return false,
        // such as a barrier, have nothing to commit.
        foreach (var (effect, value, _) in EffectsOfGear(app, actChrIdx))
            if (RunTurnEffect(app, actChrIdx, effect, value, ref wait))
                app.other_flg |= OtherFlg.TurnChanges;
    }

    bool RunTurnEffect(GameLib app, int idx, int effect, int value, ref int wait)
    {
        const int Between = 20, MostProtection = 25;
        var (hp, mostHp, mostGp) = (app.btl_chr_hp[idx], app.btl_chr_hp_max[idx], app.btl_chr_sp_max[idx]);
        var hasGiven = false;
        switch (effect)
        {
            case GearEffect.HpAtTurn:
                hasGiven = RestoreHp(app, idx, Num.Pct(mostHp, value), wait);
                break;
            case GearEffect.GpAtTurn:
                hasGiven = RestoreGp(app, idx, Num.Pct(mostGp, value), wait);
                break;
            // With 400 HP at most and a value of 25, this works at 100 HP or less and gives back
            // what is missing, here at least 300. If the guard fails, no other case steps in and
            // nothing is given.
            case GearEffect.FullHpWhenWeak when hp <= Num.Pct(mostHp, value):
                hasGiven = RestoreHp(app, idx, mostHp - hp, wait);
                break;
            // The draw goes from 0 to 99, so a value of 30 works in 30 of 100 turns. It asks for
            // the full HP without taking off what is still there.
            case GearEffect.FullHpAtTimes when srnd(app) % 100 < value:
                hasGiven = RestoreHp(app, idx, mostHp, wait);
                break;
            case GearEffect.FullGpAtTimes when srnd(app) % 100 < value:
                hasGiven = RestoreGp(app, idx, mostGp, wait);
                break;

            // Others, too
            case GearEffect.PartyHpAtTurn:
                // |= makes the call for the others even after one member has been given something;
                // || would stop there. They share one wait, so the numbers appear together.
                foreach (var member in LivingMembers(app))
                    hasGiven |= RestoreHp(app, member, Num.Pct(app.btl_chr_hp_max[member], value), wait);
                break;
            case GearEffect.PartyGpAtTurn:
                foreach (var member in LivingMembers(app))
                    hasGiven |= RestoreGp(app, member, Num.Pct(app.btl_chr_sp_max[member], value), wait);
                break;
            case GearEffect.HpAndGpWithNeighbours:
                // Here the members follow each other 20 frames apart. The case therefore returns
                // by itself, as the common end would add another 20.
                foreach (var member in LivingMembers(app).Where(member => member == idx || IsBeside(app, idx, member)))
                {
                    hasGiven |= RestoreHp(app, member, Num.Pct(app.btl_chr_hp_max[member], value), wait);
                    hasGiven |= RestoreGp(app, member, Num.Pct(app.btl_chr_sp_max[member], value), wait);
                    wait += Between;
                }
                return hasGiven;
            case GearEffect.ShieldsNeighbours:
                // hasGiven stays false, since a barrier gives no points and needs no commit.
                foreach (var member in LivingMembers(app).Where(member => IsBeside(app, idx, member)))
                    StopNextHit(app, member);
                break;

            case GearEffect.TakesLessEachTurn:
                // Adds up turn after turn and stops at 25: a single piece with a value of 10
                // brings 10, 20 and then 25.
                app.btl_soubi_turn_dam_down[idx] = (short)Math.Min(app.btl_soubi_turn_dam_down[idx] + value, MostProtection);
                break;
        }
        wait += hasGiven ? Between : 0;
        return hasGiven;
    }

    /// <summary>
    /// 0 is the first slot of the party's side. Fighters there whom IsBtlPlayer refuses are left
    /// out.
    /// </summary>
    IEnumerable<int> LivingMembers(GameLib app) => LivingOfSide(app, 0).Where(fighter => IsBtlPlayer(app, fighter));

    bool IsBeside(GameLib app, int idx, int other) => IsBtlAreaRinsetu(app.btl_chr_area[idx], app.btl_chr_area[other]);

    /// <summary>A barrier against one attack or one jin force.</summary>
    void StopNextHit(GameLib app, int idx)
    {
        // An old reflection has to go first, or it would stand beside the barrier under the same
        // counter.
        BtlReflectAndMukouFlgReset(app, idx);
        app.btl_chr_flg3[idx] |= BtlFlg3.StopsNextJin | BtlFlg3.StopsNextAttack;
        BtlStatusCounterSet(app, idx, idx, BtlCounter.Reflection, WholeBattle, WholeBattle);
    }

    // A hit lands, or something is used

    /// <summary>One effect of a member's gear; 1 when it worked. chkData is the other fighter, or frames to wait.</summary>
    public int BtlSoubiKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
    {
        if (!IsBtlPlayer(app, chkChrIdx) || IsDollAction(app))
            return 0;
        var hasWorked = false;
        // The loop runs to its end, so two pieces with the same effect both work, one after the
        // other.
        foreach (var (effect, value, _) in EffectsOfGear(app, chkChrIdx))
            if (effect == chkKoukaFlg)
                hasWorked |= RunHitEffect(app, chkChrIdx, effect, value, chkData);
        return hasWorked ? 1 : 0;
    }

    bool RunHitEffect(GameLib app, int idx, int effect, int value, int other)
    {
        const int Surely = 200, AilmentSurely = 100, Sooner = 473;
        switch (effect)
        {
            case GearEffect.StealsWhenCritical:
                if (app.atk_critical_flg && HasOpenStealSlot(app, other))
                    StealByGear(app, other, StealMode.OneAfterAnother, Surely);
                // False even after a theft, so this effect doesn't count as having worked for
                // whoever asked.
                return false;
            case GearEffect.AttackGrows:
                var attack = app.btl_chr_atk[idx];
                // Earlier gains count into the next one, but atk3 stops at half the attack. With
                // attack 200, atk2 at 0, atk3 at 95 and a value of 10, the gain from 295 would go
                // beyond 100, so atk3 becomes 100.
                app.btl_chr_atk3[idx] = (short)Math.Min(app.btl_chr_atk3[idx] + Growth(attack + app.btl_chr_atk2[idx] + app.btl_chr_atk3[idx]), attack / 2);
                return true;
            case GearEffect.AgilityGrows:
                app.btl_chr_agl3[idx] += Growth(app.btl_chr_agl[idx] + app.btl_chr_agl2[idx] + app.btl_chr_agl3[idx]);
                // For this effect the last argument is the number of frames to wait and not a
                // fighter.
                ShowEffectOn(app, idx, Sooner, other);
                return true;
            case GearEffect.Avenges when (app.btl_chr_flg2[other] & BtlFlg2.Doll) == 0:
                // These gains come from the kept values, which aren't changed here, so earlier
                // gains don't enlarge later ones as they do for AttackGrows. A doll isn't avenged.
                app.btl_chr_atk3[idx] += Growth(app.btl_chr_atk_keep[idx]);
                app.btl_chr_int3[idx] += Growth(app.btl_chr_int_keep[idx]);
                app.btl_chr_mdef3[idx] += Growth(app.btl_chr_mdef_keep[idx]);
                app.btl_chr_agl3[idx] += Growth(app.btl_chr_agl_keep[idx]);
                return true;
            case GearEffect.DelaysStruck:
                BtlSoubiKouchokuSet(app, other, value, true);
                return true;
            case GearEffect.HarderAfterEvasion:
                StrengthenBlows(app, idx, value);
                return true;
            case GearEffect.VirusWhenHit when srnd(app) % 100 < value:
                // The draw in the guard has decided already, hence 100 percent here. True says
                // that the gear tried, not that the virus took hold.
                BtlBadStatusSet(app, idx, other, Ailment.Virus, 0, AilmentSurely, 0, false);
                return true;
            case GearEffect.AnyAilmentWhenHit when srnd(app) % 100 < value:
                // The choice is among ailments the other doesn't have yet. The list holds bit
                // numbers, so an entry of 3 tests the bit of value 8. With none left the answer is
                // below 0, and nothing happens.
                var ailment = AnyOf(app, [.. GDATA.GDAT.stat_flg_list.Where(ailment => (app.btl_chr_stat[other] & 1 << ailment) == 0)]);
                if (ailment < 0)
                    return false;
                BtlBadStatusSet(app, idx, other, ailment, 0, AilmentSurely, 0, false);
                if (app.attack_hit_flg)
                    BtlMessageReq(app, "状態異常が付与された", "", MessageFrames.Usual);
                return true;
            default:
                return false;
        }

        // At least 1, so small values grow as well: 5 percent of 10 would be 0.5.
        short Growth(int from) => (short)Math.Max(Num.Pct(from, value), 1);
    }

    void StrengthenBlows(GameLib app, int idx, int percent)
    {
        const int Turns = 3;
        // Set and not added: another evasion starts again with this percentage and 3 turns.
        // CountNamedEffects puts the value back to 0 when the count ends.
        app.BtlDamUpValue[idx] = percent;
        app.btl_chr_flg3[idx] |= BtlFlg3.DamageUp;
        BtlStatusCounterSet(app, idx, idx, BtlCounter.DamageUp, Turns, Turns);
        BtlMessageReq(app, "与ダメージがアップするようになった！", "", MessageFrames.Long);
    }

    /// <summary>The same for everybody who lives.</summary>
    public int BtlAllSoubiKoukaExection(GameLib app, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
    {
        var hasWorked = 0;
        // Each living member's gear gets its call, even after one has worked; a single success
        // makes the result 1.
        foreach (var member in LivingMembers(app))
            hasWorked |= BtlSoubiKoukaExection(app, member, chkKoukaFlg, chkData, chkData2);
        return hasWorked;
    }

    // Questions

    /// <summary>An effect of a member's gear works now: kouka_hatudou_soubi tells which piece it was.</summary>
    public bool IsBtlSoubiKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0, int chkData3 = 0)
    {
        if (!IsBtlPlayer(app, chkChrIdx) || IsDollAction(app))
            return false;
        // The first piece with a definite answer decides. A failed draw is such an answer, so a
        // second piece with the same effect gets no draw of its own. After null the search goes
        // on.
        foreach (var (effect, value, slot) in EffectsOfGear(app, chkChrIdx))
            if (effect == chkKoukaFlg && DoesGearWork(app, chkChrIdx, effect, value, chkData, chkData2) is { } works)
            {
                // Written on success alone, so after false it still holds whatever was there
                // before.
                if (works)
                    app.kouka_hatudou_soubi = (short)GetNowUseSoubiID(app, GetCharaID(app, chkChrIdx), slot, app.btl_now_style_idx[chkChrIdx]);
                return works;
            }
        return false;
    }

    /// <summary>Null: another piece may still have the effect.</summary>
    bool? DoesGearWork(GameLib app, int idx, int effect, int value, int data, int data2)
    {
        // Percent of HP for CriticalWhenWell: with 200 HP at most it works from 150 upwards.
        const int NearlyWell = 75;
        // What data means depends on the effect: a fighter for SharesHealing, a skill for
        // ChargeLessWhenWell and NoWaitOfMagic. SpSkillsWithPower takes its skill from data2 and
        // wants data to be 0. An effect without an arm of its own works whenever it is worn.
        return effect switch
        {
            GearEffect.ByChance or GearEffect.StopsDamage or GearEffect.EvadesDamage or GearEffect.ThrowsAttacksBack or GearEffect.ThrowsJinBack => Draws(),
            GearEffect.StopsAttacks or GearEffect.StopsJin => GetActQueHeadChara(app) >= app.btl_ply_max && Draws(),
            GearEffect.InFirstTurn => app.btl_chr_turn[idx] == 1,
            GearEffect.SurvivesOnce => app.BtlNotDeathFlg[idx],
            GearEffect.SharesHealing => data != idx,
            GearEffect.CountersWhenHurt => BtlCanActChk(app, idx),
            GearEffect.SpSkillsWithPower => data == 0 && IsSpSkill(data2),
            GearEffect.ChargeLessWhenWell => IsSpSkill(data) && IsAnyTargetWell(app) ? true : null,
            GearEffect.CriticalWhenWell => app.btl_chr_hp_write[idx] >= Num.Pct(app.btl_chr_hp_max[idx], NearlyWell),
            GearEffect.NoWaitOfMagic => data < SkillNumbers.OwnSkills,
            _ => true,
        };

        // Compared with 0 to 99, a value of 100 surely works and 0 can't.
        bool Draws() => srnd(app) % 100 < value;
        static bool IsSpSkill(int skill) => skill is >= SkillNumbers.OwnSkills and < SkillNumbers.DollSkills;
    }

    /// <summary>Somebody who is aimed at has most of its HP. Who is aimed at among friends doesn't matter: then any enemy counts.</summary>
    bool IsAnyTargetWell(GameLib app)
    {
        const int Well = 80;
        // Entries of -1 are passed over, as are targets that IsBtlTargetSetOk refuses. One target
        // in good health is enough. With no entries the answer is false.
        for (var i = 0; i < app.tag_set_idx_max; i++)
            if (app.btl_tag_set_tbl[i] is not -1 and var target && IsBtlTargetSetOk(app, target)
                && (IsBtlChr(app, target) ? LivingOfSide(app, app.btl_ply_max).Any(IsWell) : IsWell(target)))
                return true;
        return false;

        // With 500 HP at most, 400 or more count as well.
        bool IsWell(int fighter) => app.btl_chr_hp_write[fighter] >= Num.Pct(app.btl_chr_hp_max[fighter], Well);
    }

    /// <summary>The sum over everybody who lives.</summary>
    public int GetBtlAllSoubiKouka(GameLib app, int chkKoukaFlg) => LivingMembers(app).Sum(member => GetBtlSoubiKouka(app, member, chkKoukaFlg));

    /// <summary>What gear adds to agility in the order of turns.</summary>
    public int GetBtlSoubiSpdKouka(GameLib app, int chkChrIdx)
    {
        if (!IsBtlPlayer(app, chkChrIdx))
            return 0;
        // The two add up: an ailing member whose agility stands at BtlValue.Most gets both. With
        // neither the result is 0.
        return (HasAilment(app, chkChrIdx) ? GetBtlSoubiKouka(app, chkChrIdx, GearEffect.AgilityWhenAiling) : 0)
            + (app.btl_chr_add_agl[chkChrIdx] == BtlValue.Most ? GetBtlSoubiKouka(app, chkChrIdx, GearEffect.AgilityWhenHighest) : 0);
    }
}
