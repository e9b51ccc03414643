/*
 * Runs the start of a fighter's turn as a state machine: each call of BtlStatusChk does one step,
 * and app.btlStatusChkPha keeps the place. Healing comes first, then virus and lost GP, then the
 * counting of conditions, which either opens the command phase through FinishCheck or takes the
 * turn away. A step that shows numbers asks for them, sets a mark in other_flg or trunStartDamage
 * and returns false; a later call commits them once nothing is left to be seen.
 * BtlStatusCounterCtrl decides by count and chance whether a condition ends, and the other methods
 * act on its answer.
 */
using GDATA;

/// <summary>Steps of looking at conditions (btlStatusChkPha). The lead-up to a command waits for the last one.</summary>
file static class CheckStep
{
    /// <summary>
    /// BtlStatusChk compares these by size: a number below Damage without a case of its own runs as
    /// healing, so 4 and 5 behave like Heals. A new step has to fit into this order.
    /// </summary>
    public const int Begin = 0, ChargedSkill = 1, NoCheck = 2, Heals = 3, Damage = 6, Conditions = 7, Finished = 8;
}

/// <summary>What conditions do as a turn starts: virus hurts, some heal, others take the turn away, and all of them wear off.</summary>
public partial class gameSystem
{
    /// <summary>One step of looking at conditions.</summary>
    public void BtlStatusChk(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        app.btl_com_dat = BtlCommand.Open;
        switch (app.btlStatusChkPha)
        {
            case CheckStep.Begin:
                // Allows ClearOldMessage to wipe the old message at the end. EndTurnEarly takes
                // this back when a new message has to stay.
                app.statMsgClearFlg = true;
                // A charging skill is asked about first, so that way reaches neither healing,
                // virus nor counting. The step chosen here runs with the next call.
                app.btlStatusChkPha = HasChargedSkill(app, actor) ? CheckStep.ChargedSkill : IsBtlStatusChk(app) ? CheckStep.Heals : CheckStep.NoCheck;
                break;
            case CheckStep.ChargedSkill:
                AnnounceChargedSkill(app, actor);
                break;
            case CheckStep.NoCheck:
                BtlComboResetChk(app);
                // The long way sets act_chr_idx in CheckHindrances; this one skips that method and
                // has to do it itself.
                app.act_chr_idx = (short)actor;
                FinishCheck(app, actor);
                break;
            // HurtAtTurn moves the step on to Damage, so later calls in this turn don't come back
            // to healing. When there is nothing to show, a single call runs through all three
            // parts.
            case < CheckStep.Damage:
                if (HealAtTurn(app, actor) && HurtAtTurn(app, actor))
                    CountConditions(app, actor);
                break;
            case CheckStep.Damage:
                if (HurtAtTurn(app, actor))
                    CountConditions(app, actor);
                break;
            case CheckStep.Conditions:
                CountConditions(app, actor);
                break;
        }
    }

    static bool HasChargedSkill(GameLib app, int actor)
        => (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) != 0 && SkillRow(app.btl_chr_skill[actor])[SkillColumn.Effect] == SkillEffect.Charges;

    /// <summary>Conditions count in this turn.</summary>
    public bool IsBtlStatusChk(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        if (app.twoActionChkFlg || IsDollAction(app))
            return false;
        var stat = app.btl_chr_stat[actor];
        // These three can take the turn itself, so they are looked at even when the action is an
        // interruption or a reaction.
        if ((stat & BtlStat.Sleep) != 0 || (stat & BtlStat.Paralysis) != 0 && !app.mahi_through_flg || IsBtlChrHanten(app, actor))
            return true;
        // An extra action at the head of the queue doesn't wear conditions down, or a reaction
        // would count as one more turn. An empty queue passes this test. A waiting skill blocks
        // the check unless eventSkillSetFlg is set.
        return app.BtlActionQueDataList is not [{ isInterrupt: true } or { isActTwo: true } or { isReAction: true } or { isReUseSkill: true }, ..]
            && !app.chr_act_two_chk_flg[actor] && !app.two_active_end_flg && (app.eventSkillSetFlg || (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0);
    }

    void AnnounceChargedSkill(GameLib app, int actor)
    {
        const int MessageTime = 50;
        app.selectSkillIdx = app.btl_chr_skill[actor];
        var name = GetSkillName(app, app.selectSkillIdx);
        if (SkillRow(app.selectSkillIdx)[SkillColumn.Power] != 0)
            BtlMessageReq(app, name, "", MessageTime);
        else
            BtlMessageReq(app, BtlEmyNameGet(app, actor) + "は", name, MessageTime);
        app.btlCountTime = MessageTime;
        // SkillWaits has to survive here, or HasChargedSkill would no longer find the skill on a
        // later turn.
        app.btl_chr_flg[actor] &= BtlFlg.OutlastTurns | BtlFlg.SkillWaits;
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
        app.unableActFlg = true;
        BtlChrStatusMotionChk(app, actor);
        if (!HasTrait(app, actor, EnemyTrait.NoWaits))
            app.other_flg |= OtherFlg.SkillInUse;
    }

    /// <summary>What was asked for at the turn's start counts once it has been seen. Null while it is still to be seen.</summary>
    bool? CommitAtTurn(GameLib app, int actor)
    {
        // An effect or a number is still on the screen. The caller returns false and asks again
        // with its next call.
        if (app.battle_efe_idx != -1 || app.draw_dam_num_chk)
            return null;
        BtlDamageCommit(app, 1);
        app.btl_pha = BtlPha.TurnStart;
        return app.btl_chr_hp[actor] > 0;
    }

    // Healing, and what passive skills do

    /// <summary>True when nothing of it is left to be seen.</summary>
    bool HealAtTurn(GameLib app, int actor)
    {
        const int Wait = 12, Between = 20;
        // The marks say that an earlier call has asked for numbers. This has to stand before the
        // requests below, or the same healing would be asked for again with each call.
        if ((app.other_flg & OtherFlg.TurnChanges) != 0 || app.trunStartDamage)
        {
            if (CommitAtTurn(app, actor) is not { } isAlive)
                return false;
            app.other_flg &= ~OtherFlg.TurnChanges;
            app.trunStartDamage = false;
            // CommitAtTurn has just set TurnStart, which must not stay for a fighter who fell.
            if (!isAlive)
                app.btl_pha = BtlPha.ActionWait;
            return isAlive;
        }
        BtlStatChgEfeReqFlgReset(app);
        var wait = Wait;
        // Counting comes before healing, so the turn in which regeneration ends gives no HP. With
        // 2000 HP at most and a parameter of 5, it asks for 100 at frame 12, and the next effect
        // starts from 32.
        if ((app.btl_chr_flg3[actor] & BtlFlg3.Regenerates) != 0 && !BtlStatusCounterCtrl(app, actor, BtlCounter.Regeneration, BtlFlg3.Regenerates, 3))
        {
            app.btl_damage_point = Num.Pct(app.btl_chr_hp_max[actor], app.BtlRijeneParam[actor]);
            BtlDamageReqCtrl(app, actor, app.btl_damage_point, DamKind.Hp, NumberTime, wait);
            app.other_flg |= OtherFlg.TurnChanges;
            wait += Between;
        }
        if (IsBtlPlayer(app, actor))
        {
            BtlActStartSoubiKoukaExection(app, actor, ref wait);
            BtlTurnStartPassiveKoukaExection(app, actor, ref wait);
        }
        BtlStatChgEfeReqFlgReset(app);
        // Two marks are asked for, because a passive skill that takes HP sets trunStartDamage and
        // not TurnChanges.
        return (app.other_flg & OtherFlg.TurnChanges) == 0 && !app.trunStartDamage;
    }

    /// <summary>Passive skills at a member's turn.</summary>
    public void BtlTurnStartPassiveKoukaExection(GameLib app, int chkChrIdx, ref int wait)
    {
        if (!HasPassives(app, chkChrIdx))
            return;
        var character = GetCharaID(app, chkChrIdx);
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill++)
        {
            var row = SkillRow(skill);
            if (!IsPassiveOn(app, character, skill))
                continue;
            // A skill row holds two pairs of effect and value. They share wait, so when both give
            // points back, the second shows 20 frames after the first.
            RunTurnPassive(app, chkChrIdx, row[SkillColumn.Effect], row[SkillColumn.Value], ref wait);
            RunTurnPassive(app, chkChrIdx, row[SkillColumn.Effect2], row[SkillColumn.Value2], ref wait);
        }
    }

    /// <summary>
    /// Lost HP is asked for as a negative number and leaves wait as it was, while points given back
    /// move it on by 20. Both set a mark, without which HealAtTurn wouldn't come back to commit
    /// them.
    /// </summary>
    void RunTurnPassive(GameLib app, int idx, int effect, int percent, ref int wait)
    {
        const int Between = 20;
        if (effect == PassiveEffect.LosesHpAtTurn)
        {
            app.btl_damage_point = Num.Pct(app.btl_chr_hp_max[idx], percent);
            BtlDamageReqCtrl_O(app, idx, -app.btl_damage_point, wait, DamKind.Reaction, 0, idx);
            app.trunStartDamage = true;
            if (app.btl_chr_hp[idx] > 0)
                BtlPlyAnimationReq(app, idx, MemberMotion.Struck, 0, 0, wait);
        }
        else if (effect is PassiveEffect.HpAtTurn or PassiveEffect.GpAtTurn)
        {
            var isHp = effect == PassiveEffect.HpAtTurn;
            BtlDamageReqCtrl(app, idx, Num.Pct(isHp ? app.btl_chr_hp_max[idx] : app.btl_chr_sp_max[idx], percent), isHp ? DamKind.Hp : DamKind.Gp, NumberTime, wait);
            app.other_flg |= OtherFlg.TurnChanges;
            app.isBtlDamageReq = true;
            wait += Between;
        }
    }

    /// <summary>No passive skill works while standing by.</summary>
    public void BtlTaikiPassiveKoukaExection(GameLib app, int chkChrIdx) { }

    // Virus

    /// <summary>Virus and lost GP. True when nothing of it is left to be seen.</summary>
    bool HurtAtTurn(GameLib app, int actor)
    {
        const int Wait = 6, Between = 20;
        // Set before anything is asked for, so that the next call enters at Damage and can't heal
        // twice.
        app.btlStatusChkPha = CheckStep.Damage;
        if ((app.other_flg & OtherFlg.TurnDamage) != 0)
        {
            if (CommitAtTurn(app, actor) is not { } isAlive)
                return false;
            app.other_flg &= ~OtherFlg.TurnDamage;
            DarkenStage(app, false);
            if (isAlive)
                return true;
            (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
            app.other_flg |= OtherFlg.NoTurn;
            app.renzoku_koudou_cnt = 0;
            return false;
        }
        var wait = Wait;
        // HasVirusNow also counts a turn, and both kinds of virus share one counter. While the
        // first still holds, the second isn't asked about, so the counter moves once.
        if (HasVirusNow(BtlStat.Virus) || HasVirusNow(BtlStat.Virus2))
        {
            // At 1 HP virus takes nothing, but btl_poison_set_chr still remembers who gave it.
            if (app.btl_chr_hp_write[actor] > 1)
            {
                app.btl_damage_point = VirusDamage(app, actor);
                BtlDamageReqCtrl(app, actor, -app.btl_damage_point, DamKind.CannotKill, NumberTime, wait);
                app.other_flg |= OtherFlg.TurnDamage;
                wait += Between;
            }
        }
        else
            app.btl_poison_set_chr[actor] = -1;
        if (soubi_kouka_chk(app, actor, GearEffect.LosesGpAtTurn) is not 0 and var percent)
        {
            // A tiny share still takes 1 GP: 1 percent of 20 would be 0.2. The number shows at
            // frame 26 after virus, otherwise at 6.
            BtlDamageReqCtrl(app, actor, -Math.Max(Num.Pct(app.btl_chr_sp_max[actor], percent), 1), DamKind.GpChange, NumberTime, wait);
            app.other_flg |= OtherFlg.TurnDamage;
        }
        return (app.other_flg & OtherFlg.TurnDamage) == 0;

        bool HasVirusNow(int virus) => (app.btl_chr_stat[actor] & virus) != 0 && !BtlStatusCounterCtrl(app, actor, BtlCounter.Virus, virus, 0);
    }

    /// <summary>It never takes the last point of HP.</summary>
    int VirusDamage(GameLib app, int actor)
    {
        const int Most = 99_999, Everybody = -1;
        if (soubi_kouka_chk(app, actor, GearEffect.FixedHp) != 0)
            return 1;
        // Without a known giver GetPoisonDamage returns 0, which the last line lifts to 1.
        int giver = app.btl_poison_set_chr[actor], damage = GetPoisonDamage(app, actor, giver);
        // Both percentages are added first: 20 from the giver's gear and 10 from the party's raise
        // the damage by 30 percent.
        if (giver >= 0 && IsBtlPlayer(app, giver))
            damage += Num.Pct(damage, soubi_kouka_chk(app, giver, GearEffect.StrongerVirus) + soubi_kouka_chk(app, Everybody, GearEffect.PartyVirusAndCounters));
        // With 40 HP left, a damage of 60 becomes 39. The caller must make sure of more than 1 HP:
        // at 1 the limit would be 0, and the lower bound of 1 would win.
        return Math.Max(Math.Min(damage, Math.Min(Most, app.btl_chr_hp_write[actor] - 1)), 1);
    }

    /// <summary>What the virus of somebody takes.</summary>
    public int GetPoisonDamage(GameLib app, int target, int useIdx)
    {
        const int Virus = 263, Most = 999_999_999;
        if (useIdx < 0)
            return 0;
        // The skill and the flag hold while the damage is worked out. Afterwards selectSkillIdx is
        // 0 and not what it was, so a caller who still needs it has to keep it.
        app.selectSkillIdx = Virus;
        app.getDamagePoisonFlg = true;
        // A long, since the square can outgrow an int: 50,000 times 50,000 is 2,500,000,000.
        long magic = BtlActMndGet(app, useIdx);
        var damage = BtlDamageChangeKoukaChk(app, useIdx, target, Num.Div(magic * magic, BtlActMDefGet(app, target)), AtkType.Magic);
        app.getDamagePoisonFlg = false;
        app.selectSkillIdx = 0;
        var power = SkillRow(Virus)[SkillColumn.Power];
        // For a target on the party's side half the power counts, cut to a whole number: 15
        // becomes 7.
        return (int)Math.Clamp(Num.Pct(damage, target < app.btl_ply_max ? power / 2 : power), 1, Most);
    }

    /// <summary>Percent of HP that virus takes.</summary>
    public int PoisonRateGet(GameLib app) => 5;

    // Conditions wear off, or take the turn

    void CountConditions(GameLib app, int actor)
    {
        app.btlStatusChkPha = CheckStep.Conditions;
        app.realTimeChr00Hp = app.btl_chr_hp_write[0];
        // A row holds counter, flag and number of the flag array. The answer is dropped, so a
        // condition that must do more as it ends needs a call of its own, like those that follow.
        foreach (var row in GDAT.btlStatusCounterCtrlTbl)
            BtlStatusCounterCtrl(app, actor, row[0], row[1], row[2]);
        CountNamedEffects(app, actor);
        CheckParalysis(app, actor);
        // The count comes first: a fighter who wakes up in it keeps the turn.
        if ((app.btl_chr_stat[actor] & BtlStat.Sleep) != 0 && !BtlStatusCounterCtrl(app, actor, BtlCounter.Sleep, BtlStat.Sleep, 0))
            LoseTurn(app, BtlMsg.Sleep);
        // Flinching costs one turn at most. If its count ends, BtlStatusCounterCtrl takes the flag
        // and the turn is kept; if not, the turn is lost and the flag is taken here.
        if ((app.btl_chr_flg3[actor] & BtlFlg3.Flinches) != 0 && !BtlStatusCounterCtrl(app, actor, BtlCounter.Flinch, BtlFlg3.Flinches, 3))
        {
            LoseTurn(app, BtlMsg.Stopped);
            app.konran_bousou_flg = false;
            app.btl_chr_flg3[actor] &= ~BtlFlg3.Flinches;
        }
        if (FightRules.Has(app, FightRule.NeverFalls))
            CountTrainingTurn(app);
        // Skipped when the turn is lost already, so a rest in active_taiki doesn't run down during
        // sleep.
        if (!app.unableActFlg)
            CheckHindrances(app, actor);
        TellLostTurn(app, actor);
        // Asked a second time, because CheckHindrances may have set it in between.
        if (!app.unableActFlg)
        {
            FinishCheck(app, actor);
            return;
        }
        app.btl_chr_flg[actor] &= BtlFlg.OutlastTurns | BtlFlg.SkillWaits;
        BtlChrStatusMotionChk(app, actor);
        ClearOldMessage(app);
    }

    /// <summary>Effects that leave more behind than their mark.</summary>
    void CountNamedEffects(GameLib app, int actor)
    {
        if (BtlStatusCounterCtrl(app, actor, BtlCounter.DamageTakenDown, BtlFlg3.DamageTakenDown, 3))
            app.BtlDamDownValue[actor] = 0;
        if (BtlStatusCounterCtrl(app, actor, BtlCounter.DamageUp, BtlFlg3.DamageUp, 3))
            app.BtlDamUpValue[actor] = 0;
        // Read before the count, which may clear the flag. BtlStatusCounterCtrl can answer true
        // for a flag that wasn't set, and KabauTargetFlg is cleared as a whole, so without this
        // somebody else's cover could be lost.
        var covered = (app.btl_chr_flg[actor] & BtlFlg.Covers) != 0;
        if (BtlStatusCounterCtrl(app, actor, BtlCounter.Cover, BtlFlg.Covers, 1) && covered)
            Array.Clear(app.KabauTargetFlg);
        if (BtlStatusCounterCtrl(app, actor, BtlCounter.NextDamageUp, BtlFlg3.NextDamageUp, 3))
            app.BtlNextDamUpValue[actor] = 0;
        // Without this, defence and agility could be added again in a turn where the passive
        // skills had been working.
        var hadNone = (app.btl_chr_flg2[actor] & BtlFlg2.NoPassives) != 0;
        if (BtlStatusCounterCtrl(app, actor, BtlCounter.NoPassives, BtlFlg2.NoPassives, 2) && hadNone && IsBtlPlayer(app, actor))
            BringPassivesBack(app, actor);
    }

    void BringPassivesBack(GameLib app, int actor)
    {
        var character = GetCharaID(app, actor);
        app.btl_chr_def[actor] += Lost(Para.Vit);
        app.btl_chr_agl[actor] += Lost(Para.Spd);
        BtlStartPassiveKoukaExection(app, actor);

        // The share that passive skills give of a value and its addition: 10 percent of 80 + 20 is
        // 10. Multiplying before dividing keeps the small parts.
        short Lost(int parameter) => (short)(StatusPassiveKoukaExection(app, character, parameter)
            * (app.scr_hensu[GDAT.stat_idx[parameter] + character] + app.scr_hensu[GDAT.add_stat_idx[parameter] + character]) / 100);
    }

    void CheckParalysis(GameLib app, int actor)
    {
        const int Half = 50;
        if ((app.btl_chr_stat[actor] & BtlStat.Paralysis) == 0 || app.mahi_through_flg)
            return;
        if (BtlStatusCounterCtrl(app, actor, BtlCounter.Paralysis, BtlStat.Paralysis, 0))
            return;
        // Draws from 50 to 99 let it act, and those from 0 to 49 take the turn. Once
        // mahi_through_flg is set, paralysis is neither counted nor drawn for again.
        if (srnd(app) % 100 >= Half)
        {
            app.mahi_through_flg = true;
            return;
        }
        app.konran_bousou_flg = false;
        LoseTurn(app, BtlMsg.Paralysis);
    }

    static void LoseTurn(GameLib app, int message)
    {
        const int Frames = 24;
        // TellLostTurn turns the mark into text after the checks are through. Sleep and flinching
        // can both leave theirs in one turn.
        app.btl_moji_flg |= message;
        EndTurnEarly(app, BtlPha.ActionWait, Frames);
    }

    static void EndTurnEarly(GameLib app, int phase, int frames)
    {
        app.unableActFlg = true;
        app.statMsgClearFlg = false;
        (app.btl_pha, app.btlPhaEndChk) = (phase, 0);
        app.btlCountTime = (short)frames;
        app.moji_time = frames;
    }

    void CountTrainingTurn(GameLib app)
    {
        const int Soon = 5;
        // The number still includes the present turn, so 1 announces the last one, and it is
        // lowered afterwards. A turn lost to sleep counts as well, as this runs before
        // unableActFlg is asked.
        var turns = app.btlKakasiTurnCount;
        BtlMessageReq(app, turns switch { 1 => "最終ターン", Soon => $"戦闘終了まであと{turns}ターン", _ => "" }, "", MessageFrames.Usual);
        // This can take the permission to clear away but not give it back, so a text about a lost
        // turn stays protected.
        app.statMsgClearFlg &= turns is not (1 or Soon);
        app.btlKakasiTurnCount--;
    }

    /// <summary>It has to turn around first, rests after a heavy blow, or is a box.</summary>
    void CheckHindrances(GameLib app, int actor)
    {
        // The first hindrance that fits is the one that counts. Turning around uses up the turn
        // without a text and leaves statMsgClearFlg alone.
        if (IsBtlChrHanten(app, actor))
        {
            TurnFighter(app, actor, isAway: false);
            app.btl_pha = BtlPha.ActionWait;
            app.chr_hanten_reset_flg = app.unableActFlg = true;
        }
        else if (app.active_taiki[actor] >= 1)
        {
            // The turn in which the rest runs out is lost, too: from 2, this turn leaves 1, the
            // next leaves 0, and the one after that is free.
            if (--app.active_taiki[actor] == 0 && HasTrait(app, actor, EnemyTrait.ActsTwice))
                app.btl_chr_flg2[actor] |= BtlFlg2.ActsTwice;
            EndTurnEarly(app, BtlPha.ActionWait, MessageFrames.Usual);
            BtlMessageReq(app, BtlChrNameGet(app, actor), "は反動によりまだ動けない・・・", MessageFrames.Usual);
        }
        else if (app.btl_chr_agl[actor] == 0 && IsBtlEnemyTakarabako(app, actor))
        {
            EndTurnEarly(app, BtlPha.ActionEnd, MessageFrames.Usual);
            BtlMessageReq(app, BtlEmyNameGet(app, actor), "は微動だにしない・・・", MessageFrames.Usual);
        }
        else
            app.act_chr_idx = (short)actor;
    }

    void TellLostTurn(GameLib app, int actor)
    {
        foreach (var (mark, text) in (ReadOnlySpan<(int, string)>)
            [(BtlMsg.Paralysis, "はマヒで動けない"), (BtlMsg.Stopped, "はストップ効果で動けない"), (BtlMsg.Sleep, "は眠っている・・・")])
            if ((app.btl_moji_flg & mark) != 0)
                BtlMessageReq(app, BtlChrNameGet(app, actor), text, MessageFrames.Usual);
    }

    void FinishCheck(GameLib app, int actor)
    {
        const int MessageTime = 30;
        app.btlStatusChkPha = CheckStep.Finished;
        app.BtlSkillActionDataSetFlg = false;
        app.btl_pha = BtlPha.Command;
        app.btlCountTime = MessageTime;
        app.moji_time = MessageTime;
        // A guard holds until the member's own next turn gets this far. The action of a doll
        // doesn't end it.
        if (IsBtlPlayer(app, actor) && !IsDollAction(app))
            app.btl_chr_flg[actor] &= ~BtlFlg.Guards;
        BtlChrStatusMotionChk(app, actor);
        ClearOldMessage(app);
    }

    void ClearOldMessage(GameLib app)
    {
        if (app.statMsgClearFlg && !app.turnInitMsgFlg)
            BtlMessageClear(app);
        app.statMsgClearFlg = app.turnInitMsgFlg = false;
    }

    /// <summary>Counts one turn of a condition; true when it has ended. flgNo: 0 btl_chr_stat, 1 to 3 btl_chr_flg to btl_chr_flg3.</summary>
    public bool BtlStatusCounterCtrl(GameLib app, int idx, int cnt_idx, int flg, int flgNo)
    {
        const int WholeBattle = 99, TooLittle = 5;
        // A ref, so the count goes up in the table itself. The flag isn't looked at: true can also
        // come for a condition the fighter doesn't have.
        ref var count = ref app.btl_chr_stat_counter[idx][cnt_idx];
        int first = app.btl_stat_chk_start_cnt[idx][cnt_idx], last = app.btl_stat_chk_max_cnt[idx][cnt_idx];
        // A condition whose last turn is 99 isn't counted, so its chance to end doesn't grow.
        // Sleep is counted even then.
        if (last != WholeBattle || flg == BtlStat.Sleep)
            count++;
        if (count < first)
            return false;
        // The chance rises evenly from the first possible turn to the last. With first 2 and last
        // 5 it is 25 percent at count 2, then 50, 75 and 100. With 3 and 3 it surely ends at count
        // 3.
        var chance = (count - first + 1) * Num.Div(100, last - first + 1);
        // A chance of 5 or less counts as none, so a very long span can't end by early luck. The
        // number is drawn before that test, so the random sequence moves on either way.
        if (srnd(app) % 100 < 100 - chance || chance <= TooLittle)
            return false;
        if (flgNo == 0)
            EndStatus(app, idx, cnt_idx, flg);
        else
            (flgNo == 1 ? app.btl_chr_flg : flgNo == 2 ? app.btl_chr_flg2 : app.btl_chr_flg3)[idx] &= ~flg;
        BtlStatusCounterSet(app, idx, idx, cnt_idx, 0, 0);
        return true;
    }

    /// <summary>Who gets over an ailment resists it better from then on.</summary>
    void EndStatus(GameLib app, int idx, int counter, int flg)
    {
        // Has to be read before BtlStatusFlgOff takes the flag, or no resistance would be earned.
        var isOver = IsIjyouFlg(app, flg) && (app.btl_chr_stat[idx] & flg) != 0;
        BtlStatusFlgOff(app, idx, flg, false);
        // A set entry spares one ending: it is used up, and no resistance comes of it. The length
        // is tested because counters can lie beyond this array.
        if (counter < app.BtlIjyouNotTaiseiFlg[idx].Length && app.BtlIjyouNotTaiseiFlg[idx][counter])
        {
            app.BtlIjyouNotTaiseiFlg[idx][counter] = false;
            return;
        }
        if (!isOver)
            return;
        // Enemies gain a resistance value without further conditions; a member needs gear for it
        // and gets a flag instead.
        if (idx >= app.btl_ply_max)
            AddTaiseiValue(app, idx, GetStatDrawFlgListIdx(app, flg), GetAddTaiseiValue(app, idx, flg));
        else if (IsBtlPlayer(app, idx) && soubi_kouka_chk(app, idx, GearEffect.ResistsAfterAilment) != 0)
            app.btl_chr_flg3[idx] |= GetIjyouTaiseiFlg(app, flg);
    }

    // For nobody yet

    /// <summary>It rampages now.</summary>
    public bool IsBtlStatBousouChk(GameLib app, int idx) => (app.btl_chr_stat[idx] & BtlStat.Rampage) != 0 && srnd(app) % 100 < 50;

    /// <summary>An enemy that rampages strikes anyone.</summary>
    public void BtlBousouNAtkSet(GameLib app, int emyIdx)
    {
        const int Action = 0, Target = 4, Attacks = 4;
        var enemy = emyIdx - app.btl_ply_max;
        // An attack that is already planned keeps its target.
        if (app.btl_emy_act_keep[enemy, Action] == Attacks)
            return;
        var target = app.btl_emy_act_keep[enemy, Target];
        app.btl_emy_act_keep[enemy, Action] = Attacks;
        // As a uint, -1 becomes a huge number, so one comparison refuses targets below 0 and
        // beyond the party's slots. They become slot 0 before BtlChangeDeathTarget chooses.
        app.btl_emy_act_keep[enemy, Target] = BtlChangeDeathTarget(app, (uint)target < (uint)app.btl_ply_max ? target : 0, 0);
    }
}
