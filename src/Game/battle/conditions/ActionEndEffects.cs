/*
 * Carries out what follows an action that has just been shown. BtlPhaActEndKoukaChk leads: first
 * come the effects of the skill, then a fall caused by it, then gear and passive skills if the
 * actor still lives, and last the damage given back to enemies. Each group goes through its list
 * of effects and hands each one to a Run method, which answers whether something happened. The
 * shared wait grows as effects are requested, so that later ones start after earlier ones. Some
 * effects put a further action into the queue instead of working at once.
 */
using DollSystem;

/// <summary>How a skill is queued once more (ActQueData).</summary>
file static class Again
{
    /// <summary>
    /// WithCost and Free differ in one bit, 0x80. WithCost is used only after CanPay has agreed,
    /// Free without asking.
    /// </summary>
    public const int Further = 0x8, WithCost = 0x1010, Free = 0x1090;
}

/// <summary>What skills, gear and passive skills do once an action has been seen.</summary>
public partial class gameSystem
{
    /// <summary>Everything that works at an action's end. Answers whether something did.</summary>
    public bool BtlPhaActEndKoukaChk(GameLib app, ref int wait)
    {
        // A miss ends everything here, the rest after two actions included.
        if (app.isSkillActionMiss)
            return false;
        // Read once at the start, because the effects below can queue further actions and all
        // steps must speak of the same fighter.
        var actor = GetActQueHeadChara(app);
        BtlStatChgEfeReqFlgReset(app);
        var hasWorked = BtlActEndSkillKoukaExection(app, ref wait);
        // The countdown fells the actor at once. The other mark waits until renzoku_koudou_cnt has
        // come down to 0, so a series of actions is finished first.
        if (app.countDownDeathFlg || app.renzokuKoudouDeathFlg && app.renzoku_koudou_cnt == 0)
        {
            BtlSkillUseDeath(app, actor, true);
            hasWorked = true;
        }
        RestAfterTwoActions(app);
        // The bonus has been spent by this action, so the actor starts again from 0.
        if (app.BtlSoubiOverHealDamUpUse)
            app.BtlSoubiOverHealDamUpValue[actor] = 0;
        // Asked after the skill has worked and kept for the steps below, so it is not read again
        // after gear or passive skills.
        var isAlive = app.btl_chr_hp[actor] > 0; // some skills fell their user
        if (isAlive)
        {
            // The |= calls the method even when something has already worked; with || the later
            // effects would be skipped.
            hasWorked |= BtlActEndSoubiKoukaExection(app, actor, ref wait);
            hasWorked |= BtlActEndPassiveKoukaExection(app, actor, ref wait);
        }
        // This stands outside the check for life: the party's gear answers even when the actor has
        // fallen.
        hasWorked |= GiveDamageBack(app);
        // The value of the doll's equipment is the number of ailments to cure, and 0 or less means
        // there is none to do.
        if (isAlive && DollCtrl.CheckEquipKoukaIdx(actor, DollEffect.DOLL_IJYOU_HEAL) is > 0 and var ailments)
            hasWorked |= BtlIjouRandamReset(app, actor, true, ailments) != 0;
        // The raised damage is used up by this action, but an action of a doll leaves it for the
        // next one. Mark, counter, value and flag go together; one left behind would let the bonus
        // linger in part.
        if (app.btlOneTurnResetFlg[OneTurnFlg.UsesNextDamageUp] && !IsDollAction(app))
        {
            app.btlOneTurnResetFlg[OneTurnFlg.UsesNextDamageUp] = false;
            BtlStatusCounterSet(app, actor, actor, BtlCounter.NextDamageUp, 0, 0);
            app.BtlNextDamUpValue[actor] = 0;
            app.btl_chr_flg3[actor] &= ~BtlFlg3.NextDamageUp;
        }
        BtlStatChgEfeReqFlgReset(app);
        return hasWorked;
    }

    /// <summary>Whoever did two things at once rests for two turns.</summary>
    void RestAfterTwoActions(GameLib app)
    {
        const int Turns = 2;
        int idx = app.act_end_idx;
        // While renzoku_koudou_cnt is not 0 more actions of the series are to come, so the rest
        // begins only after the last.
        if ((app.btl_chr_flg2[idx] & BtlFlg2.TwiceAtOnce) == 0 || app.renzoku_koudou_cnt != 0)
            return;
        // Taking the marks away makes the rest come once and not after each later action.
        app.btl_chr_flg2[idx] &= ~(BtlFlg2.TwiceAtOnce | BtlFlg2.ActsTwice);
        (app.action_two_flg[idx], app.active_taiki[idx]) = (false, Turns);
        BtlMessageReq2(app, GetSkillName(app, app.selectSkillIdx, 0) + "の反動により動けなくなった", MessageFrames.Long);
    }

    /// <summary>Gear gives back to every enemy what its wearer has suffered.</summary>
    bool GiveDamageBack(GameLib app)
    {
        var hasGiven = false;
        for (var member = 0; member < FightersOfParty(app); member++)
        {
            // The sum is kept by character and not by place in the party. The ref lets the reset
            // below reach the table itself.
            ref var damage = ref app.soubi_counter_damage[GetCharaID(app, member)];
            if (damage == 0)
                continue;
            // Damage is requested as a negative number, whatever the sign of the sum: 120 and -120
            // both become -120.
            var all = -Math.Abs(damage);
            damage = 0;
            // Each living enemy suffers the full sum, not a share of it; one with a hard shell
            // loses only 1.
            foreach (var enemy in LivingOfSide(app, app.btl_ply_max))
                BtlDamageReqCtrl_O(app, enemy, HasHardShell(app, enemy) ? -1 : all, 0, DamKind.Reaction);
            hasGiven = true;
        }
        return hasGiven;
    }

    // The skill

    /// <summary>Of it, the skill that was used.</summary>
    public bool BtlActEndSkillKoukaExection(GameLib app, ref int wait)
    {
        if ((app.other_flg & OtherFlg.NoTurn) != 0 || !IsBtlSkillUse(app))
            return false;
        var (user, skill, hasWorked) = (GetActQueHeadChara(app), SkillRow(app.selectSkillIdx), false);
        // The second effect and its value must stand in the columns right after the first. Extra
        // is one column that serves both slots.
        for (var slot = 0; slot < 2; slot++)
            hasWorked |= RunSkillEnd(app, user, skill[SkillColumn.Effect + slot], skill[SkillColumn.Value + slot], skill[SkillColumn.Extra], ref wait);
        return hasWorked;
    }

    /// <summary>
    /// Carries out one of the skill's two effects. What further means depends on the effect: a
    /// number of repeats, a percentage, or a mark such as 98, 99 or 100. A case whose when fails
    /// ends in default and answers false.
    /// </summary>
    bool RunSkillEnd(GameLib app, int user, int effect, int value, int further, ref int wait)
    {
        const int After = 12, AfterAll = 70, Between = 14, WithMagicDefence = 98, OnlyUser = 100;
        var skill = app.selectSkillIdx;
        switch (effect)
        {
            // The user's values
            case SkillEffect.RaisesOwnAll:
                // The effect is requested with the old wait, and only then is the time for it
                // added for whatever follows.
                BtlAllParameterUpSet(app, user, user, BtlValue.Step * value, wait);
                wait += AfterAll;
                return true;
            case SkillEffect.RaisesOwnAgility:
                // Here the new wait comes back as the result, not through ref as in the cases
                // around it.
                wait = BtlSkillStatSpdChangeSet(app, user, skill, wait, true, true) + After;
                return true;
            case SkillEffect.RaisesOwnAttack:
                return RaiseOwn(app, user, [BtlValue.Attack], value, ref wait);
            case SkillEffect.RaisesOwnAny:
                var hasRisen = false;
                // Each round passes on the value squared, so 2 becomes 4. With further at 0
                // nothing rises and the answer is false.
                for (var i = 0; i < further; i++)
                    hasRisen |= RaiseAny(app, user, value * value, ref wait);
                return hasRisen;
            case SkillEffect.RaisesOwnDefence:
                return RaiseOwn(app, user, further == WithMagicDefence ? [BtlValue.Defence, BtlValue.MagicDefence] : [BtlValue.Defence], value, ref wait);
            case SkillEffect.RaisesOwnAttackAndDefence:
                return RaiseOwn(app, user, [BtlValue.Attack, BtlValue.Defence], value, ref wait);
            case SkillEffect.RaisesOwnMagicAndAgility:
                return RaiseOwn(app, user, [BtlValue.Intelligence, BtlValue.Agility], value, ref wait);
            case SkillEffect.RaisesOwnMagicAndAttack:
                return RaiseOwn(app, user, [BtlValue.Intelligence, BtlValue.Attack], value, ref wait);
            case SkillEffect.RaisesOwnDefences:
                return RaiseOwn(app, user, [BtlValue.Defence, BtlValue.MagicDefence], value, ref wait);

            // Values of others
            case SkillEffect.RaisesAgilityOfSide:
                return RaiseFor(app, user, further == OnlyUser ? [user] : LivingOfSide(app, user), [BtlValue.Agility], value, ref wait);
            case SkillEffect.RaisesMagicOfSide or SkillEffect.RaisesMagicDefenceOfSide:
                // Only 99 draws at all, and then numbers 0 to 49 of 100 reach the whole side.
                // Otherwise the user alone gains.
                var isForAll = further == 99 && srnd(app) % 100 < 50;
                var raised = effect == SkillEffect.RaisesMagicOfSide ? BtlValue.Intelligence : BtlValue.MagicDefence;
                return RaiseFor(app, user, isForAll ? LivingOfSide(app, user) : [user], [raised], value, ref wait);
            case SkillEffect.RaisesDefencesOfNeighbours:
                return RaiseFor(app, user, Neighbours(app, user).Where(other => !IsCalled(app, other)), [BtlValue.Defence, BtlValue.MagicDefence], value, ref wait);

            // Turns
            case SkillEffect.HurriesCompanions or SkillEffect.HurriesNeighbours:
                // The answer is true even when nobody stands there to be hurried.
                foreach (var other in effect == SkillEffect.HurriesCompanions ? Companions(app, user) : Neighbours(app, user))
                    BtlSkillKasokuSet(app, other, skill, effect, true);
                return true;
            case SkillEffect.ShorterWaitWhenSwift:
                // The |= keeps a mark that is already set. It answers false because there is
                // nothing to be seen.
                app.btlEveryActResetFlg[EveryActFlg.WaitIsShorter] |= app.btl_chr_add_agl[user] > 0;
                return false;
            // The check for a reused skill is what stops this: without it, a user at full HP would
            // cast again without end.
            case SkillEffect.CastsAgainAtFullHp when app.btl_chr_hp_write[user] >= app.btl_chr_hp_max[user] && !IsActQueDataReUseSkill(app) && !IsDollAction(app):
                return UseAgain(app, user, skill, Again.Free);

            // HP, GP and barriers
            case SkillEffect.FellsUser:
                BtlSkillUseDeath(app, user, true);
                return true;
            case SkillEffect.Recoils:
                Recoil(app, user, further, wait);
                BtlMessageReq(app, "スキルの反動でダメージを受けた", "", MessageFrames.Long);
                wait += After;
                return true;
            // The healing happens inside the condition. If RestoreHp answers false, no time is
            // added and default answers.
            case SkillEffect.HealsUser when RestoreHp(app, user, Num.Pct(app.btl_chr_hp_max[user], value), wait):
                wait += After;
                return true;
            case SkillEffect.GivesUserGp when RestoreGp(app, user, Num.Pct(app.btl_chr_sp_max[user], value), wait):
                wait += Between;
                return true;
            case SkillEffect.Shields:
                const int Barrier = 437;
                // A value of 1 covers the living side without called dolls; any other value covers
                // only the user.
                foreach (var fighter in value == 1 ? LivingOfSide(app, user).Where(other => !IsCalled(app, other)) : [user])
                {
                    StopNextHit(app, fighter);
                    ShowEffectOn(app, fighter, Barrier, wait);
                }
                return true;

            case SkillEffect.LooksClosely:
                srnd(app); // nothing hangs on it
                return false;
            default:
                return false;
        }
    }

    /// <summary>
    /// The mark for a called doll. Several effects above leave such fighters out.
    /// </summary>
    static bool IsCalled(GameLib app, int idx) => (app.btl_chr_flg2[idx] & BtlFlg2.Doll) != 0;

    IEnumerable<int> Neighbours(GameLib app, int user) => Companions(app, user).Where(other => IsBeside(app, user, other));

    bool RaiseFor(GameLib app, int user, IEnumerable<int> fighters, ReadOnlySpan<int> values, int steps, ref int wait)
    {
        // Time passes only for values that did rise. Two fighters with two values each, one of
        // them refused, move wait on by 3 * 14 = 42.
        const int Between = 14;
        var hasRisen = false;
        foreach (var fighter in fighters)
            foreach (var value in values)
                if (RaiseValue(app, user, fighter, value, BtlValue.Step * steps, wait))
                {
                    hasRisen = true;
                    wait += Between;
                }
        return hasRisen;
    }

    /// <summary>
    /// Takes a percentage of the greatest HP, at least 1, so a tiny percentage still hurts. It
    /// leaves wait to the caller.
    /// </summary>
    void Recoil(GameLib app, int user, int percent, int wait)
        => BtlDamageReqCtrl_O(app, user, -Math.Max(Num.Pct(app.btl_chr_hp_max[user], percent), 1), wait, DamKind.Reaction);

    /// <summary>Queues a skill once more for its user, at somebody who lives.</summary>
    bool UseAgain(GameLib app, int user, int skill, int how)
    {
        const int Anyone = 1, Next = 1;
        // Places holding -1 are empty. If there is no other, nothing is queued; if there are
        // several, the first alone becomes the target.
        if (app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max).IndexOfAnyExcept((short)-1) is not (>= 0 and var first))
            return false;
        // The first target may have fallen by the action just seen, so it is exchanged before
        // queueing. The area below is then read from the new target.
        var target = BtlDoubleMagicChangeDeathTarget(app, app.btl_tag_set_tbl[first], Anyone);
        SetActQueData(app, new(user, how, skill, target, app.btl_chr_area[target]), Next);
        return true;
    }

    // Gear

    /// <summary>Of it, gear.</summary>
    public bool BtlActEndSoubiKoukaExection(GameLib app, int actChrIdx, ref int wait, int chkData = 0)
    {
        // Enemies have no gear here, and an action of a doll does not set off the gear of its
        // owner.
        if (!IsBtlPlayer(app, actChrIdx) || IsDollAction(app))
            return false;
        var hasWorked = false;
        foreach (var (effect, value, _) in EffectsOfGear(app, actChrIdx))
            hasWorked |= RunGearEnd(app, actChrIdx, effect, value, ref wait);
        return hasWorked;
    }

    /// <summary>
    /// Carries out one effect of gear. Most effects depend on the kind of action, and where the
    /// condition fails they end in default.
    /// </summary>
    bool RunGearEnd(GameLib app, int idx, int effect, int value, ref int wait)
    {
        const int LastSkill = 185;
        var isAfterJin = app.btl_com_dat == BtlCommand.Magic;
        switch (effect)
        {
            // Works only for skills from OwnSkills to 185. AnyOf answers below 0 when there is no
            // companion, and then nothing happens.
            case GearEffect.CompanionNext when IsBtlSkillUse(app) && app.selectSkillIdx is >= SkillNumbers.OwnSkills and <= LastSkill
                && AnyOf(app, [.. Companions(app, idx)]) is >= 0 and var next:
                BtlQuickSet(app, next, true);
                return true;
            case GearEffect.CompanionsSooner:
                return Hurry(Companions(app, idx));
            case GearEffect.SideSoonerAfterMagic when isAfterJin:
                return Hurry(LivingOfSide(app, idx));
            case GearEffect.SoonerAfterMagic when isAfterJin:
                return Hurry([idx]);
            case GearEffect.TakesLessAfterMagic when isAfterJin:
                // Value, flag and counter belong together: the flag says that damage is reduced,
                // the value by how much, the counter for how long.
                app.BtlDamDownValue[idx] = value;
                app.btl_chr_flg3[idx] |= BtlFlg3.DamageTakenDown;
                BtlStatusCounterSet(app, idx, idx, BtlCounter.DamageTakenDown, 1, 1);
                BtlMessageReq(app, "被ダメージがダウンするようになった！", "", MessageFrames.Long);
                return true;
            case GearEffect.RecoilOfMagic when isAfterJin:
                Recoil(app, idx, value, wait);
                return true;
            case GearEffect.RisesAfterMagic when isAfterJin:
                return RaiseAny(app, idx, value, ref wait);
            // IsOrdinaryAction keeps the extra action from earning another one. At value 50 and
            // 200 HP at most, 100 HP are enough.
            case GearEffect.ActsAgainWhenWell when IsOrdinaryAction(app) && app.btl_chr_hp_write[idx] >= Num.Pct(app.btl_chr_hp_max[idx], value):
                // The three -1 name no skill, target or area, unlike UseAgain, which fixes all of
                // them.
                SetActQueData(app, new(idx, Again.Further, -1, -1, -1), -1);
                return true;
            default:
                return false;
        }

        // Gives each fighter the effect's value as its speeding up. It answers true for an empty
        // group as well.
        bool Hurry(IEnumerable<int> fighters)
        {
            foreach (var fighter in fighters)
                BtlKasokuSet(app, fighter, value, true);
            return true;
        }
    }

    /// <summary>The action under way follows from no other.</summary>
    bool IsOrdinaryAction(GameLib app)
        => !IsDollAction(app) && !IsActQueDataReAction(app) && !IsActQueDataReUseSkill(app) && !IsActQueDataActTwo(app) && !IsActQueDataCounter(app);

    // Passive skills

    /// <summary>Of it, passive skills.</summary>
    public bool BtlActEndPassiveKoukaExection(GameLib app, int actChrIdx, ref int wait)
    {
        if (!HasPassives(app, actChrIdx))
            return false;
        var hasWorked = false;
        foreach (var (effect, value) in PassivesOf(app, actChrIdx))
            hasWorked |= RunPassiveEnd(app, actChrIdx, effect, value, ref wait);
        // Cleared only after the loop, because Drain reads these sums; several draining passives
        // each count from the full damage.
        Array.Clear(app.btl_chr_drain_damage);
        return hasWorked;
    }

    bool RunPassiveEnd(GameLib app, int idx, int effect, int value, ref int wait)
    {
        const int FirstBlow = 6, SecondBlow = 3;
        var skill = app.selectSkillIdx;
        // A skill that was itself queued again sets off no further one, which ends the chain after
        // one repeat.
        var canFollow = IsBtlSkillUse(app) && !IsActQueDataReUseSkill(app);
        // The conditions run from left to right and UseAgain comes last, so nothing is queued
        // unless all before it hold. For SecondBlow, skill 6 is followed by skill 3.
        return effect switch
        {
            PassiveEffect.DrainsDamage => Drain(app, idx, value, ref wait),
            PassiveEffect.RepeatsSkills => canFollow && IsBtlRepeatSkill(app, skill) && CanPay(app, idx, skill) && UseAgain(app, idx, skill, Again.WithCost),
            PassiveEffect.SecondBlow => canFollow && skill == FirstBlow && UseAgain(app, idx, SecondBlow, Again.Free),
            _ => false,
        };
    }

    /// <summary>
    /// Magic is paid from btl_chr_sp_write and everything else from btl_chr_bp_write. Having
    /// exactly the cost is enough.
    /// </summary>
    bool CanPay(GameLib app, int idx, int skill)
        => GetSkillShouhi(app, idx, skill, false) <= (isMagicSkill(skill) ? app.btl_chr_sp_write[idx] : app.btl_chr_bp_write[idx]);

    /// <summary>A part of the damage done comes back as HP or GP.</summary>
    bool Drain(GameLib app, int idx, int percent, ref int wait)
    {
        const int Time = 40, Between = 15;
        var hasDrained = false;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            // The division cuts off: 250 damage at 3 percent gives 7 points, and 30 damage gives 0
            // and is passed over.
            var points = Math.Abs(app.btl_chr_drain_damage[enemy]) * percent / 100;
            if (points < 1)
                continue;
            // Each enemy's share draws for itself whether it comes as GP or HP, so one action can
            // bring both.
            BtlDamageReqCtrl(app, idx, points, srnd(app) % 100 < 50 ? DamKind.Gp : DamKind.Hp, Time, wait);
            wait += Between;
            hasDrained = true;
        }
        return hasDrained;
    }

    // Whoever has fallen

    /// <summary>Whoever used a skill falls by it.</summary>
    public void BtlSkillUseDeath(GameLib app, int deathChrIdx, bool mesReq)
    {
        // Somebody already at 0 HP does not fall a second time, but the marks below are cleared
        // all the same, so that they cannot fell the next actor.
        if (app.btl_chr_hp[deathChrIdx] > 0)
            BtlDeathSet(app, deathChrIdx, 0, deathChrIdx);
        app.countDownDeathFlg = app.renzokuKoudouDeathFlg = false;
    }

    /// <summary>Somebody alive for magic that works twice: the first of the target's side, anyone (1), or anyone in the front row (2).</summary>
    public int BtlDoubleMagicChangeDeathTarget(GameLib app, int target, int mode)
    {
        const int Anyone = 1, InFront = 2;
        var isInFront = RowOfFighter(app, target) == BtlRow.Front;
        // A living target is kept, except that mode 2 also asks for the front row.
        if (app.btl_chr_hp[target] > 0 && (mode != InFront || isInFront))
            return target;
        if (mode != InFront || !IsBtlChr(app, target))
            return BtlChangeDeathTarget(app, target, mode == Anyone ? Anyone : 0);
        // Also reached by a living target in the back row. If nobody alive stands in front, the
        // target comes back unchanged.
        return AnyOf(app, [.. LivingOfSide(app, target).Where(member => RowOfFighter(app, member) == BtlRow.Front)]) is >= 0 and var member ? member : target;
    }
}
