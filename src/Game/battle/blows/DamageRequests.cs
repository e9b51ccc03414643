/// <summary>Every gain and loss is asked for here, shown as a number, and counts when the action ends (DamageCommit.cs).</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The hit that is reckoned does nothing because something protects from it; and those among the numbers that did so.</summary>
        internal bool isHitStopped;
        internal readonly bool[] stoppedHits = new bool[BattleQueue];
    }

    /// <summary>Frames for which a number is shown.</summary>
    const int NumberTime = 28;

    /// <summary>The usual form: shown for 28 frames, after some frames.</summary>
    public long BtlDamageReqCtrl_O(GameLib app, int idx, long dam, int wait, int dam_flg, int shouhiFlg = 0, int renkeiActChr = -1)
    {
        const int AfterMark = 16;
        var isEnemy = idx >= app.btl_ply_max;
        if (dam_flg == DamKind.Hp && dam < 0)
            dam_flg = DamKind.HpLoss;
        if (dam < 0 && isEnemy && app.over_kill_num[idx] != 0 && !FightRules.Has(app, FightRule.NeverFalls))
        {
            BtlDamageReqCtrl(app, idx, 0, DamKind.OverkillMark, NumberTime, wait, shouhiFlg, renkeiActChr);
            wait += AfterMark;
        }
        var applied = RequestDamage(app, ref idx, dam, dam_flg, NumberTime, wait, shouhiFlg, renkeiActChr);
        if (applied == 0 || !IsHpDamageType(dam_flg))
            return applied;
        if (isEnemy)
            BtlOverKillChk(app, idx, dam_flg);
        BtlTotalDamageSet(app, idx, applied);
        return applied;
    }

    /// <summary>Takes points from a fighter, or gives them when above 0. Answers what was applied.</summary>
    public long BtlDamageReqCtrl(GameLib app, int idx, long damage, int damFlg, int time, int wait, int shouhiFlg = 0, int renkeiActChr = -1)
        => RequestDamage(app, ref idx, damage, damFlg, time, wait, shouhiFlg, renkeiActChr);

    /// <summary>idx becomes whoever takes the hit for another.</summary>
    long RequestDamage(GameLib app, ref int idx, long damage, int kind, int time, int wait, int isOwnCost, int givenActor)
    {
        var actor = givenActor == -1 ? GetActQueHeadChara(app) : givenActor;
        if (damage > 0)
            damage = HealingAfterGear(app, idx, actor, damage, kind, wait);
        else if (damage < 0)
        {
            var isAsGiven = kind is DamKind.CannotKill or DamKind.Miss;
            if (!isAsGiven)
                damage = BtlDamageOverflowChk2(app, damage, 0);
            if (!isAsGiven && kind is not (DamKind.Gp or DamKind.Hidden or DamKind.Charge or DamKind.HiddenGp or DamKind.HiddenCharge3))
            {
                damage = DamageAfterShields(app, idx, damage, ref kind, wait);
                damage = DamageAfterReflection(app, idx, actor, damage, ref kind, wait);
                damage = DamageAfterAbsorption(app, idx, actor, damage, ref kind, wait);
            }
            if (damage < 0)
                damage = StrikeTarget(app, ref idx, actor, damage, kind, time, wait, isOwnCost != 0);
        }
        BtlDamageReq(app, damage, time, actor, idx, kind, wait + app.btl_req_wait_time[idx]);
        if (damage < 0 && actor >= app.btl_ply_max && IsHpDamageType(kind) && kind is not (DamKind.Reaction or DamKind.NoReaction))
            BtlHitDamageSoubiKouka(app, actor, idx, wait, damage); // what it gives back counts after the hit
        return damage;
    }

    long HealingAfterGear(GameLib app, int idx, int actor, long heal, int kind, int wait)
    {
        heal = BtlDamageOverflowChk(app, heal, 0);
        if (kind is not (DamKind.Gp or DamKind.Charge) && soubi_kouka_chk(app, idx, GearEffect.FixedHp) != 0)
            return 0;
        if (actor != idx && soubi_kouka_chk(app, idx, GearEffect.SharesHealing) != 0)
            BtlDamageReqCtrl_O(app, actor, heal, wait + app.btl_req_wait_time[idx], kind);
        return heal;
    }

    // What a hit has to pass, in this order

    long DamageAfterShields(GameLib app, int idx, long damage, ref int kind, int wait)
    {
        const int Weaker = 100;
        if (!IsBtlSkillUse(app) || SkillRow(app.selectSkillIdx)[SkillColumn.Effect] != SkillEffect.PassesShields)
        {
            if ((app.btl_chr_flg[idx] & (BtlFlg.Untouchable | BtlFlg.Untouchable2)) != 0)
                damage = 0;
            else if (idx >= app.btl_ply_max && (app.btl_chr_flg[idx] & BtlFlg.Guards) != 0
                || app.tag_set_idx_max == 1 && soubi_kouka_chk(app, idx, GearEffect.SingleHitsDoOne) != 0)
                damage = -1;
            else if (IsBtlSoubiKoukaExection(app, idx, GearEffect.EvadesDamage))
            {
                app.evadedHits[idx]++;
                damage = 0;
            }
            else if (IsBtlSoubiKoukaExection(app, idx, GearEffect.StopsDamage))
                (damage, kind) = (0, DamKind.Stopped);
            else if (BtlPassiveKoukaExection(app, idx, PassiveEffect.UntouchedAtTimes, wait + app.btl_req_wait_time[idx]))
                damage = 0;
            else if (HasTrait(app, idx, EnemyTrait.StopsDamage))
                (damage, kind) = (0, DamKind.Stopped);
        }
        if (kind != DamKind.GpChange && soubi_kouka_chk(app, idx, GearEffect.FixedHp) != 0)
            damage = -1;
        return idx >= app.btl_ply_max && FightRules.Has(app, FightRule.BoxAlone) ? Math.Min(damage / Weaker, -1) : damage;
    }

    /// <summary>Shields against attacks or against jin, and reflection. A hit that was stopped before uses none of them up.</summary>
    long DamageAfterReflection(GameLib app, int idx, int actor, long damage, ref int kind, int wait)
        => damage == 0 ? 0
            : IsBtlButuriKougeki(app) ? AttackAfterReflection(app, idx, actor, damage, ref kind, wait)
            : IsBtlMagicKougeki(app) && kind != DamKind.Reaction ? JinAfterReflection(app, idx, actor, damage, ref kind, wait)
            : damage;

    long AttackAfterReflection(GameLib app, int idx, int actor, long damage, ref int kind, int wait)
    {
        if (IsAttackStopped(app, idx, ref kind))
            return WeakenedTo(app, idx, 0);
        if ((app.btl_chr_flg2[idx] & BtlFlg2.AttacksDoOne) != 0 && SkillRow(app.selectSkillIdx)[SkillColumn.Effect2] != SkillEffect.PassesHardening)
            damage = WeakenedTo(app, idx, -1);
        var isReflected = (app.btl_chr_flg2[idx] & BtlFlg2.ReflectsAttacks) != 0 || srnd(app) % 100 < soubi_kouka_chk(app, idx, GearEffect.ThrowsAttacksBack)
            || (app.btl_chr_flg[idx] & BtlFlg.ReflectsAttacks) != 0;
        return isReflected && CanBeReflected(kind) ? ThrowBack(app, idx, actor, damage, wait) : damage;
    }

    bool IsAttackStopped(GameLib app, int idx, ref int kind)
    {
        if (UseUpShield(ref app.btl_chr_flg3[idx], BtlFlg3.StopsNextAttack, BtlFlg3.StopsNextAttack | BtlFlg3.StopsNextJin) || HasTrait(app, idx, EnemyTrait.StopsAttacks))
            return true;
        return IsStoppedByGear(app, idx, GearEffect.StopsAttacks, ref kind)
            || app.btl_com_dat == BtlCommand.SpSkill && UseUpShield(ref app.btl_chr_flg3[idx], BtlFlg3.StopsNextSpSkill, BtlFlg3.StopsNextSpSkill)
            || IsAllDamageStopped(app, idx, 0);
    }

    long JinAfterReflection(GameLib app, int idx, int actor, long damage, ref int kind, int wait)
    {
        const int Elements = 0xF, Half = 2;
        if (IsJinStopped(app, idx, ref kind))
            return WeakenedTo(app, idx, 0);
        if ((app.btl_chr_flg2[idx] & BtlFlg2.JinDoesOne) != 0)
            damage = WeakenedTo(app, idx, -1);
        if (soubi_kouka_chk(app, idx, GearEffect.StopsElements) != 0 && (BtlSkillZokuGet(app, actor, app.selectSkillIdx) & Elements) != 0)
            return WeakenedTo(app, idx, 0);
        var isReflected = (app.btl_chr_flg[idx] & BtlFlg.ReflectsJin) != 0 || srnd(app) % 100 < soubi_kouka_chk(app, idx, GearEffect.ThrowsJinBack);
        if (!CanBeReflected(kind))
            return damage;
        if (isReflected)
        {
            BtlReflectEffect(app, idx, app.btlRefEfeReqFlg);
            app.btlRefEfeReqFlg &= SkillRow(app.selectSkillIdx)[SkillColumn.Kind] == SkillKind.Random;
            return ThrowBack(app, idx, actor, damage, wait);
        }
        if ((app.btl_chr_flg2[idx] & BtlFlg2.ThrowsHalfBack) != 0)
            RequestReaction(app, actor, HasHardShell(app, actor) ? -1 : damage / Half, wait);
        return damage;
    }

    bool IsJinStopped(GameLib app, int idx, ref int kind)
    {
        if (UseUpShield(ref app.btl_chr_flg3[idx], BtlFlg3.StopsNextJin, BtlFlg3.StopsNextAttack | BtlFlg3.StopsNextJin)
            || IsAllDamageStopped(app, idx, BtlFlg3.StopsNextJin) || (app.btl_chr_flg3[idx] & BtlFlg3.StopsJin) != 0)
            return true;
        if (IsStoppedByGear(app, idx, GearEffect.StopsJin, ref kind))
            return true;
        if (!UseUpShield(ref app.btl_chr_flg[idx], BtlFlg.StopsOneSkill, BtlFlg.StopsOneSkill))
            return false;
        app.btl_kouka_mukou[idx] = true;
        return true;
    }

    /// <summary>A shield is there, and takes some with it.</summary>
    static bool UseUpShield(ref int flags, int shield, int gone)
    {
        if ((flags & shield) == 0)
            return false;
        flags &= ~gone;
        return true;
    }

    static bool IsAllDamageStopped(GameLib app, int idx, int goesToo)
        => UseUpShield(ref app.btl_chr_flg3[idx], BtlFlg3.StopsAllDamage, LastsOneHit(app, idx, BtlCounter.StopsAllDamage) ? BtlFlg3.StopsAllDamage | goesToo : 0);

    /// <summary>What has no turns to count is gone with the hit that it stops.</summary>
    static bool LastsOneHit(GameLib app, int idx, int counter) => app.btl_stat_chk_start_cnt[idx][counter] == 99;

    bool IsStoppedByGear(GameLib app, int idx, int effect, ref int kind)
    {
        if (!IsBtlSoubiKoukaExection(app, idx, effect))
            return false;
        BtlItemKoukaMesageSet(app, app.kouka_hatudou_soubi, 0);
        kind = DamKind.StoppedByGear;
        return true;
    }

    static bool CanBeReflected(int kind) => kind is not (DamKind.NeverReflected or DamKind.Reaction or DamKind.NoReaction);

    long ThrowBack(GameLib app, int idx, int actor, long damage, int wait)
    {
        RequestReaction(app, actor, damage, wait);
        if (LastsOneHit(app, idx, BtlCounter.Reflection))
            app.btl_chr_flg[idx] &= ~(BtlFlg.ReflectsAttacks | BtlFlg.ReflectsJin);
        return 0;
    }

    /// <summary>Damage that comes of a hit for somebody else.</summary>
    void RequestReaction(GameLib app, int idx, long damage, int wait)
    {
        if (damage != 0)
            BtlDamageReqCtrl_O(app, idx, damage, wait, DamKind.Reaction);
    }

    /// <summary>Some gear answers a hit that does little.</summary>
    long WeakenedTo(GameLib app, int idx, long damage)
    {
        app.soubi_mcounter_flg |= soubi_kouka_chk(app, idx, GearEffect.CountersWhenStopped) != 0;
        app.isHitStopped = damage == 0;
        return damage;
    }

    /// <summary>Elements that heal, and the recoil of those who rampage.</summary>
    long DamageAfterAbsorption(GameLib app, int idx, int actor, long damage, ref int kind, int wait)
    {
        const int AnyElement = BtlFlg3.AbsorbsElement1 | BtlFlg3.AbsorbsElement2 | BtlFlg3.AbsorbsElement3, Recoil = 15;
        if (damage == 0 || !IsHpDamageType(kind))
            return damage;
        var absorbs = BtlChrZokuGet(app, actor) switch { 1 => BtlFlg3.AbsorbsElement1, 2 => BtlFlg3.AbsorbsElement2, 3 => BtlFlg3.AbsorbsElement3, _ => 0 };
        if (UseUpShield(ref app.btl_chr_flg3[idx], absorbs, AnyElement))
        {
            app.nor_atk_heel_flg |= kind == DamKind.Attack;
            kind = DamKind.Hp;
            return -damage;
        }
        if ((app.btl_chr_stat[actor] & BtlStat.Rampage) != 0 && app.btl_com_dat == BtlCommand.Attack && kind is not (DamKind.NeverReflected or DamKind.Reaction))
            RequestReaction(app, actor, Num.Pct(damage, Recoil), wait);
        return damage;
    }

    // Whom it strikes in the end

    long StrikeTarget(GameLib app, ref int idx, int actor, long damage, int kind, int time, int wait, bool isOwnCost)
    {
        const int After = 12;
        if (idx >= app.btl_ply_max)
        {
            app.btl_damage_flg |= FightRules.Has(app, FightRule.NeverFalls);
            if (Num.Pct(-damage, soubi_kouka_chk(app, actor, GearEffect.DrainsDamage)) is var drained and > 0)
                BtlDamageReqCtrl(app, actor, drained, DamKind.Hp, time, wait + After);
        }
        if (!isOwnCost && kind is not (DamKind.CannotKill or DamKind.GpChange or DamKind.Reaction or DamKind.Hidden or >= DamKind.Charge and <= DamKind.HiddenCharge3))
        {
            damage = ShareDamage(app, idx, damage, wait);
            idx = CoverOf(app, idx, ref damage);
        }
        app.isNonDamage &= idx == actor || damage == 0;
        return damage;
    }

    /// <summary>Somebody takes half of it: a companion who cannot fall, a doll that was called.</summary>
    long ShareDamage(GameLib app, int idx, long damage, int wait)
    {
        const int Sharer = 1;
        if (IsBtlChr(app, idx) && hen_tairetu_idx_get(app, Sharer, 0, 0) is var sharer && sharer != idx && (app.btl_chr_flg[sharer] & BtlFlg.CannotDie) != 0)
            RequestReaction(app, sharer, damage /= 2, wait);
        if (soubi_kouka_chk(app, idx, GearEffect.SharesDamageWithDoll) != 0 && AnyCalledDoll(app) is >= 0 and var doll)
            RequestReaction(app, doll, damage /= 2, wait);
        return damage;
    }

    /// <summary>A doll that fights for the party, by chance; -1 for none.</summary>
    static int AnyCalledDoll(GameLib app)
    {
        Span<int> dolls = stackalloc int[GameLib.BattleSide];
        var count = 0;
        for (var fighter = 0; fighter < app.btl_ply_max; fighter++)
            if ((app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 && app.btl_chr_hp[fighter] > 0)
                dolls[count++] = fighter;
        return count == 0 ? -1 : dolls[srnd(app) % count];
    }

    /// <summary>Who steps before a fighter; itself when nobody does.</summary>
    int CoverOf(GameLib app, int idx, ref long damage)
    {
        const int Less = 25;
        var isOfParty = IsBtlChr(app, idx);
        if (isOfParty && !app.KabauTargetFlg[idx])
            return idx;
        var covers = isOfParty ? BtlFlg.Covers : BtlFlg.Covers | BtlFlg.EnemyCovers;
        for (var fighter = BtlTargetGroupStartGet(app, idx); fighter < BtlTargetGroupEndGet(app, idx); fighter++)
        {
            if ((app.btl_chr_flg[fighter] & covers) == 0 || isOfParty && fighter == idx || !BtlCanActChk(app, fighter))
                continue;
            if (isOfParty)
            {
                app.btlOneTurnResetFlg[OneTurnFlg.Covered] = true;
                BtlChrFlgSet(app, fighter, BtlFlg.HasCovered);
                damage -= Num.Pct(damage, Less);
            }
            return fighter;
        }
        return idx;
    }

    /// <summary>What the gear of a member does when an enemy hurts it.</summary>
    void BtlHitDamageSoubiKouka(GameLib app, int eneIdx, int chkChrIdx, int wait, long damage)
    {
        const int MostStronger = 100, Step = 10, Later = 60, Between = 20;
        foreach (var (effect, value, _) in EffectsOfGear(app, chkChrIdx))
        {
            switch (effect)
            {
                case GearEffect.HarderWhenHit:
                    app.BtlSoubiDamUpValue[chkChrIdx] = Math.Min(app.BtlSoubiDamUpValue[chkChrIdx] + value, MostStronger);
                    break;
                case GearEffect.LoweredWhenHit when IsBtlEmyActionTurn(app):
                    LowerAnyValue(app, eneIdx, chkChrIdx, Step * value, wait);
                    break;
                case GearEffect.RegainsDamage when Num.Pct(-damage, value) is var regained and > 0 && app.btl_chr_hp_write[chkChrIdx] > -damage:
                    app.btl_damage_point = regained;
                    BtlDamageReqCtrl(app, chkChrIdx, regained, DamKind.Hp, NumberTime, 2 * wait + Later);
                    wait += Between;
                    break;
                case GearEffect.GivesDamageBack:
                    app.soubi_counter_damage[GetCharaID(app, chkChrIdx)] += Num.Pct(damage, value);
                    break;
            }
        }
    }

    /// <summary>Lowers a value that can still fall, by chance. Answers whether there was one.</summary>
    bool LowerAnyValue(GameLib app, int useIdx, int targetIdx, int by, int wait)
    {
        const int CanFall = 1, Lowers = 5, Turns = 5, Lowest = -20;
        if (BtlRandomChgStatsGet(app, targetIdx, CanFall) is not (>= 0 and var value))
            return false;
        BtlStatusChangeCtrl(app, useIdx, targetIdx, -by, wait, Lowers + value, Turns, Turns, DamKind.ValueDown + value, Lowest, false, 1);
        return true;
    }

    // The table of what was asked for

    /// <summary>Writes one row for the numbers.</summary>
    public void BtlDamageReq(GameLib app, long damage, int time, int act_chr, int target, int damFlg, int wait)
    {
        const int LongNumber = 4;
        var slot = 0;
        while (slot < app.req_dam_tbl.Length && app.req_dam_tbl[slot][DamColumn.Target] != -1)
            slot++;
        if (slot == app.req_dam_tbl.Length)
            return;
        var row = app.req_dam_tbl[slot];
        int place = app.dam_draw_position[target];
        app.dam_draw_position[target] = (sbyte)((place + 1) % DamColumn.PlacesAround);
        if (IsBtlEffectDrawOk(app))
        {
            BtlDamageWaitDuplicationChk(app, target, ref wait, ref place);
            var digits = BtlDamageBunkaiSet(app, slot, Math.Abs(damage));
            time += digits >= LongNumber ? digits - 2 : 0;
        }
        else
            wait = 0;
        app.req_dam_tbl_num[slot] = damage;
        (app.stoppedHits[slot], app.isHitStopped) = (app.isHitStopped, false);
        (row[DamColumn.Target], row[DamColumn.Actor], row[DamColumn.Kind]) = ((short)target, (short)act_chr, (short)damFlg);
        (row[DamColumn.FramesLeft], row[DamColumn.Frames], row[DamColumn.FramesShown]) = ((short)time, (short)time, 0);
        (row[DamColumn.Wait], row[DamColumn.Place]) = ((short)wait, (short)place);
        app.dam_req_idx_max = (short)Math.Max(app.dam_req_idx_max, slot + 1);
    }

    /// <summary>No two numbers appear on a fighter in one frame, nor beside each other on one place.</summary>
    static void BtlDamageWaitDuplicationChk(GameLib app, int target, ref int wait, ref int place)
    {
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
        {
            var row = app.req_dam_tbl[slot];
            if (row[DamColumn.Target] != target || row[DamColumn.Wait] != wait)
                continue;
            wait++;
            if (row[DamColumn.Place] == place)
                place = (place + 1) % DamColumn.PlacesAround;
        }
    }

    /// <summary>The digits of a number, the units first. Answers how many.</summary>
    static int BtlDamageBunkaiSet(GameLib app, int slot, long number)
    {
        var digits = app.btl_dam_moji[slot];
        var count = 0;
        do
        {
            (digits[count][0], digits[count][1], digits[count][2]) = ((sbyte)(number % 10), (sbyte)(count == 0 ? 1 : 0), (sbyte)(count - 1));
            number /= 10;
            count++;
        }
        while (number > 0 && count < digits.Length);
        return count;
    }

    // What a fighter has still to suffer in this action

    static void BtlTotalDamageSet(GameLib app, int idx, long damage)
    {
        const long Most = 999_999_999;
        if (damage < 0 || app.over_kill_num[idx] == 0)
            app.dam_keep_tbl[idx] = Math.Min(app.dam_keep_tbl[idx] - damage, Most);
    }

    /// <summary>Counts hits on an enemy that will not survive the ones before.</summary>
    void BtlOverKillChk(GameLib app, int idx, int kind)
    {
        if (BtlNonDeathChk(app, idx) || kind is DamKind.Reaction or DamKind.NoReaction || app.dam_keep_tbl[idx] < app.btl_chr_hp[idx])
            return;
        if (kind is DamKind.CannotKill or DamKind.CannotKill2 or DamKind.CannotKill3)
        {
            if (app.over_kill_num[idx] == 0)
                app.dam_keep_tbl[idx] = app.btl_chr_hp[idx] - 1;
            return;
        }
        app.over_kill_num[idx]++;
        BtlOverKillHeal(app, GetActQueHeadChara(app));
    }

    void BtlOverKillHeal(GameLib app, int act_idx)
    {
        const int Between = 20;
        if (soubi_kouka_chk(app, act_idx, GearEffect.GpByOverkill) is not (not 0 and var percent))
            return;
        app.btl_damage_point = BtlHpCalc(app, app.btl_chr_sp_max[act_idx], percent);
        BtlDamageReqCtrl_O(app, act_idx, app.btl_damage_point, app.BtlOverKillHealWait + NumberTime, DamKind.Gp);
        app.BtlOverKillHealWait += Between;
    }

    // Kinds and limits

    /// <summary>It changes HP.</summary>
    static bool IsHpDamageType(int damFlg)
        => damFlg is not (DamKind.Gp or DamKind.GpChange or >= DamKind.Charge and <= DamKind.HiddenCharge3) && !IsStateDamageType(damFlg);

    /// <summary>It only tells that a value has changed.</summary>
    static bool IsStateDamageType(int damFlg) => damFlg is >= DamKind.ValueUp and < DamKind.ValueDown + 5;

    /// <summary>A part of HP in percent.</summary>
    public long BtlHpCalc(GameLib app, long hp, int rate) => hp * rate / 100;

    /// <summary>Damage within its limits, below 0.</summary>
    public long BtlDamageOverflowChk2(GameLib app, long damage, int mode) => damage >= 0 ? mode == 1 ? damage : -1 : -BtlDamageOverflowChk(app, -damage, mode);

    /// <summary>Nobody shields those behind.</summary>
    public bool IsBtlEmyAreaFront(GameLib app, int idx, int area) => false;
}
