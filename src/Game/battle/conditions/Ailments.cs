/*
 * Gives fighters ailments, delays and other conditions, times them, and takes them away again.
 * BtlBadStatusSet is the common way in: it lowers a value, or has an ailment drawn by
 * BtlStatusIjyouSet and then started with its counter and effect. attack_hit_flg carries the
 * answer between these methods, so it is cleared before a draw and read right after it. An ailment
 * is a bit in btl_chr_stat with a counter beside it, and BtlStatusFlgOff removes both. Resistances
 * are a value and a mark in btl_chr_flg3, and the chance is reduced only while the mark is set.
 */
using System.Numerics;
using GDATA;

/// <summary>Ailments and resistances.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The last ailment could not be given at all: the target has it, or nothing brings it about.</summary>
        internal bool isAilmentHopeless;
    }

    // They come

    /// <summary>Gives somebody a condition, with a chance in percent: an ailment (11 to 13, 19), or a lower value (5 to 9).</summary>
    public int BtlBadStatusSet(GameLib app, int useIdx, int targetIdx, int flg, int num, int rnd, int wait, bool miss_flg, int countAdd = 0, bool isTempMode = false, int ofsX = 0)
    {
        // Lowered values last 5 turns plus countAdd and are passed -20 as their limit.
        const int FirstLowered = 5, Lowered = 9, LowestValue = -20, LowerTurns = 5;
        // The shift holds for the effects of this call only; it is set to 0 at the end, not back
        // to what it was.
        app.efe_ofs_pos.X += ofsX;
        app.attack_hit_flg = false;
        // num matters only for lowered values and rnd only for ailments. A flg in neither group
        // gives nothing and leaves attack_hit_flg false.
        if (flg is >= FirstLowered and <= Lowered)
            BtlStatusChangeCtrl(
                app, useIdx, targetIdx, num, wait, GDAT.para_chg_tbl[flg], countAdd + LowerTurns, countAdd + LowerTurns, GDAT.para_chg_dam_flg_tbl[flg], LowestValue, miss_flg, 1);
        else if (GDAT.stat_flg_list.AsSpan().Contains(flg))
            GiveAilment(app, useIdx, targetIdx, flg, rnd, wait);
        app.efe_ofs_pos.X = 0;
        return wait;
    }

    /// <summary>
    /// Draws first, and starts the counter and the effect only if the ailment took hold. The chance
    /// is in percent.
    /// </summary>
    void GiveAilment(GameLib app, int useIdx, int targetIdx, int ailment, int chance, int wait)
    {
        BtlStatusIjyouSet(app, useIdx, targetIdx, ailment, chance);
        if (!app.attack_hit_flg)
            return;
        StartAilment(app, useIdx, targetIdx, ailment);
        // Marks sleep that began in this action, apart from the lasting sleep bit.
        if (ailment == Ailment.Sleep)
            app.btl_chr_flg[targetIdx] |= BtlFlg.JustAsleep;
        switch (ailment)
        {
            case Ailment.Virus:
                // Each ailment has its own flag, so the first virus and the first sleep of an
                // action are both made anew.
                ShowOnce(app, 10, targetIdx, wait, ref app.poisonEfeReqFlg);
                break;
            case Ailment.Sleep:
                ShowOnce(app, 11, targetIdx, wait, ref app.toushouEfeReqFlg);
                break;
            case Ailment.Paralysis:
                ShowOnce(app, 12, targetIdx, wait, ref app.mahiEfeReqFlg);
                break;
            case Ailment.Darkness:
                ShowOnce(app, 13, targetIdx, wait, ref app.kurayamiEfeReqFlg);
                break;
        }
        // Only an ailment given to an enemy counts, and one given earlier is not forgotten.
        app.ijyou_huyo_flg |= targetIdx >= app.btl_ply_max;
    }

    void StartAilment(GameLib app, int useIdx, int targetIdx, int ailment)
    {
        const int Turns = 3;
        // The counter is found by the ailment's place in stat_flg_list, so the two tables must
        // keep the same order. Equal start and end make it last a fixed number of turns before
        // gear changes it.
        BtlStatusCounterSet(app, useIdx, targetIdx, GDAT.sta_ijyou_tim_flg_tbl[GetStatFlgListIdx(app, ailment)], Turns, Turns);
        // Remembers who gave the virus, which the bit and the counter do not tell.
        if (ailment == Ailment.Virus)
            app.btl_poison_set_chr[targetIdx] = (short)useIdx;
    }

    /// <summary>Shows an effect on a fighter. The first of its kind in an action is made anew, the others repeat it.</summary>
    int ShowOnce(GameLib app, int effect, int targetIdx, int wait, ref bool wasShown)
    {
        // With battle effects turned off there is no request to name, so the answer is -1 and
        // wasShown stays as it was.
        if (app.sys_save[SysByte.BattleEffects] == 0)
            return -1;
        efe_pos_set(app, targetIdx, 0);
        var request = effect_request(app, effect, targetIdx + 1, wait, 0, 0, wasShown ? 0 : 1, 0, 0, 0);
        wasShown = true;
        return request;
    }

    /// <summary>Draws whether an ailment is given: attack_hit_flg.</summary>
    public void BtlStatusIjyouSet(GameLib app, int useIdx, int targetIdx, int status_idx, int rnd)
    {
        // Drawn before the chance is known, so one number is used up even when the ailment is
        // impossible.
        var drawn = srnd(app) % 100;
        var chance = BtlStatusIjyouRandomValueGet(app, useIdx, targetIdx, status_idx, rnd);
        // A dodge also brings the chance to 0, but it says nothing about the ailment itself and so
        // does not count as hopeless.
        app.isAilmentHopeless = chance <= 0 && !app.atk_kaihi_flg;
        // A chance of 30 succeeds for the numbers 0 to 29. From 100 on it cannot fail, and at 0 it
        // cannot succeed.
        if (drawn >= chance)
            return;
        // status_idx is a number while btl_chr_stat holds bits: number 11 becomes 1 << 11.
        BtlStatFlgSet(app, targetIdx, 1 << status_idx, 0);
        app.attack_hit_flg = true;
    }

    /// <summary>By nobody else.</summary>
    public void BtlStatusIjyouSet(GameLib app, int targetIdx, int status_idx, int rnd) => BtlStatusIjyouSet(app, targetIdx, targetIdx, status_idx, rnd);

    /// <summary>The chance in percent with everything that changes it; 0 when it cannot be given.</summary>
    public int BtlStatusIjyouRandomValueGet(GameLib app, int useIdx, int targetIdx, int status_idx, int rnd)
    {
        const int Sure = 200;
        // An ailment the target already has is not given again, so its counter does not start anew
        // by this way.
        if ((app.btl_chr_stat[targetIdx] & 1 << status_idx) != 0 || IsImmune(app, targetIdx, status_idx))
            return 0;
        // 200 passes by gear and passive skills that change the chance, though not the immunity
        // above or the resistance below. For the party the target's gear lowers the chance; for
        // enemies the giver's gear and passive skills raise it.
        if (rnd != Sure)
            rnd = targetIdx < app.btl_ply_max
                ? ChanceAfterGear(app, targetIdx, status_idx, rnd)
                : rnd + soubi_kouka_chk(app, useIdx, GearEffect.GivesAilmentsMore) + GetBtlPassiveKouka(app, useIdx, PassiveEffect.GivesAilmentsMore);
        // These two leave out the target's resistance and return the chance reached so far.
        if (BtlPassiveKoukaExection(app, useIdx, PassiveEffect.GivesVirusSurely) || IsBtlSoubiKoukaExection(app, useIdx, GearEffect.GivesAilmentsSurely))
            return rnd;
        var ailment = GetStatFlgListIdx(app, status_idx);
        // The value counts only while its mark is set. A chance of 60 against a resistance of 50
        // becomes 30, and against 100 it becomes 0.
        return (app.btl_chr_flg3[targetIdx] & GDAT.stat_taisei_darw_list[ailment]) != 0 ? rnd - Num.Pct(rnd, app.btl_chr_taisei_value[targetIdx, ailment]) : rnd;
    }

    bool IsImmune(GameLib app, int targetIdx, int ailment)
    {
        const int ImmuneEnemy = 287;
        int flags2 = app.btl_chr_flg2[targetIdx], flags3 = app.btl_chr_flg3[targetIdx];
        // StopsOneJin holds against any action here, StopsJin only against magic. The && binds
        // tighter than the || around it.
        if ((flags2 & (BtlFlg2.Doll | BtlFlg2.NoAilments)) != 0 || (flags3 & BtlFlg3.StopsOneJin) != 0 || (flags3 & BtlFlg3.StopsJin) != 0 && app.btl_com_dat == BtlCommand.Magic
            || app.atk_kaihi_flg || app.btl_kouka_mukou[targetIdx] || soubi_kouka_chk(app, targetIdx, GearEffect.NoAilments) != 0)
            return true;
        // Enemy tables begin at 0, so btl_ply_max is taken off the fighter's number. The test for
        // an enemy must stand first to keep that index from going below 0.
        if (targetIdx >= app.btl_ply_max && (IsBtlEnemyTakarabako(app, targetIdx) || app.btl_emy_no[targetIdx - app.btl_ply_max] == ImmuneEnemy))
            return true;
        // Any ailment not named falls to the protection against sleep.
        var passive = ailment switch
        {
            Ailment.Virus => PassiveEffect.NoVirus,
            Ailment.Paralysis => PassiveEffect.NoParalysis,
            Ailment.Darkness => PassiveEffect.NoDarkness,
            _ => PassiveEffect.NoSleep,
        };
        return BtlPassiveKoukaExection(app, targetIdx, passive) || BtlPassiveKoukaExection(app, targetIdx, PassiveEffect.NoAilments);
    }

    int ChanceAfterGear(GameLib app, int targetIdx, int ailment, int chance)
    {
        const int HalfPercent = 50;
        // The percentages are added and taken off in one step, and fixed points follow. With 60,
        // 10 percent less and halving, 36 go and 24 remain; 10 points less for virus then leave
        // 14.
        var percent = soubi_kouka_chk(app, targetIdx, GearEffect.AilmentsLess) + (soubi_kouka_chk(app, targetIdx, GearEffect.AilmentsHalved) != 0 ? HalfPercent : 0);
        var less = soubi_kouka_chk(app, targetIdx, GearEffect.AilmentsLessAtLast);
        // Three effects work against virus alone and add to the same fixed points.
        if (ailment == Ailment.Virus)
            foreach (var effect in (ReadOnlySpan<int>)[GearEffect.VirusLess, GearEffect.VirusLess3, GearEffect.VirusLess2])
                less += soubi_kouka_chk(app, targetIdx, effect);
        chance -= Num.Pct(chance, percent);
        return less != 0 ? Math.Max(chance - less, 0) : chance;
    }

    /// <summary>Virus, and with it paralysis and sleep.</summary>
    public void BtlAllStatusIjyouSet(GameLib app, int useIdx, int targetIdx, int mode, int rnd, int wait)
    {
        // Unlike 200 in BtlStatusIjyouRandomValueGet, 100 is still lowered by gear.
        const int Sure = 100;
        app.attack_hit_flg = false;
        BtlStatusIjyouSet(app, useIdx, targetIdx, Ailment.Virus, rnd);
        // The virus decides for all three: if it does not take hold, paralysis and sleep are not
        // even drawn.
        if (!app.attack_hit_flg)
            return;
        StartAilment(app, useIdx, targetIdx, Ailment.Virus);
        foreach (var ailment in (ReadOnlySpan<int>)[Ailment.Paralysis, Ailment.Sleep])
        {
            BtlStatusIjyouSet(app, useIdx, targetIdx, ailment, Sure);
            StartAilment(app, useIdx, targetIdx, ailment);
        }
    }

    /// <summary>It flinches: its next turn is lost.</summary>
    public void HirumuSet(GameLib app, int useIdx, int targetIdx, int wait)
    {
        const int Turns = 2, Shown = 475;
        BtlChrFlgSet3(app, targetIdx, BtlFlg3.Flinches);
        BtlStatusCounterSet(app, useIdx, targetIdx, BtlCounter.Flinch, Turns, Turns);
        BtlMessageReq2(app, "１ターンの間、行動することができない！", MessageFrames.Usual);
        // Mark, counter and message are set before this, so turning effects off changes only what
        // is seen. The struck motion goes along with the effect.
        if (app.sys_save[SysByte.BattleEffects] == 0)
            return;
        ShowOnce(app, Shown, targetIdx, wait, ref app.hirumiEfeReqFlg);
        if (targetIdx < app.btl_ply_max)
            BtlPlyAnimationSet(app, targetIdx, MemberMotion.Struck);
        else
            BtlEmyAnimationSet(app, targetIdx - app.btl_ply_max, EnemyMotion.Struck);
    }

    /// <summary>It falls after some turns.</summary>
    public void BtlCountDownSet(GameLib app, int idx, int count, int wait, int mode)
    {
        // Only mode 0 lets gear prevent the countdown. A 0 is then shown on the fighter, so the
        // attempt is still seen.
        if (mode == 0 && soubi_kouka_chk(app, idx, GearEffect.NoCountdown, 1) != 0)
        {
            BtlDamageReqCtrl(app, idx, 0, DamKind.Hp, NumberTime, wait);
            return;
        }
        // The flag says that a countdown runs and the counter says when it ends; both are needed.
        BtlChrFlgSet(app, idx, BtlFlg.CountsDown);
        BtlStatusCounterSet(app, idx, idx, BtlCounter.CountDown, count, count);
    }

    // Turns that come later

    /// <summary>Its turn comes later, up to a limit. Strong enemies are hardly delayed.</summary>
    public void BtlKouchokuSet(GameLib app, int idx, int add, int max, bool efeSet)
    {
        const int MessageTime = 45, Shown = 472, Variants = BtlFlg2.Giant | BtlFlg2.Fleet;
        var isOfParty = idx < app.btl_ply_max;
        ref var counter = ref app.btl_act_que_time_cnt[idx];
        // A fighter already at the limit or beyond is left alone and not pulled back to it.
        if (counter < max)
        {
            // The two reductions do not add up. From 80 with 100 more and a limit of 150, a strong
            // enemy comes to 105, a giant or fleet fighter to 130, and others to 150.
            if (!isOfParty && !app.normalBtlMode)
                add /= 4;
            else if ((app.btl_chr_flg2[idx] & Variants) != 0)
                add /= 2;
            counter = Math.Min(counter + add, max);
        }
        if (!efeSet)
            return;
        BtlMessageReq(app, isOfParty ? "行動順番が遅れてしまった・・・" : "行動順番を遅らせた", "", MessageTime);
        ShowOnce(app, Shown, idx, 0, ref app.chienEfeReqFlg);
    }

    /// <summary>The same by gear: percent of a turn.</summary>
    public void BtlSoubiKouchokuSet(GameLib app, int idx, int waitPer, bool efeSet)
    {
        // One turn is the average speed times TurnLength. It is also the limit, so gear cannot
        // delay anybody beyond one turn.
        var turn = app.btlChrAverageSpd * TurnLength;
        BtlKouchokuSet(app, idx, Num.Pct(turn, waitPer), turn, efeSet);
    }

    /// <summary>The same by a skill.</summary>
    public void BtlSkillKouchokuSet(GameLib app, int idx, int skillID, bool IsUseSkl)
    {
        const int ThreeTurns = 98, HalfTurn = 99, ByValue = 97;
        // Without any special kind the skill delays by one whole turn, with one turn as the limit.
        int turn = app.btlChrAverageSpd * TurnLength, add = turn, most = turn;
        var skill = SkillRow(skillID);
        var isHalf = IsSkillFlgSame(skillID, SkillEffect.DelaysHalfATurn);
        if (isHalf || IsSkillFlgSame(skillID, SkillEffect.Delays))
        {
            var kind = skill[SkillColumn.Extra];
            var isByValue2 = IsSkillFlgSame(skillID, SkillEffect.PowerByLevel);
            // The limit must grow too, or BtlKouchokuSet would cut the delay back to one turn.
            if (kind == ThreeTurns)
                add = most = 3 * turn;
            if (kind == HalfTurn || isHalf)
                add = turn / 2;
            // This comes last and replaces the amounts chosen above, while the limit stays.
            if (kind == ByValue || isByValue2)
            {
                // The percentage is in the first value column when delaying is the skill's first
                // effect, otherwise in the second. PowerByLevel takes the second as well.
                int percent = skill[SkillColumn.Effect] == SkillEffect.Delays && !isByValue2 ? skill[SkillColumn.Value] : skill[SkillColumn.Value2];
                // Here the second value is a number of enemies. With a percentage of 30 and a
                // second value of 2, two living enemies make it 60, and three leave it at 30.
                if (IsSkillFlgSame(skillID, SkillEffect.DelaysMoreInGroups) && skill[SkillColumn.Value2] >= BtlLivingCountGet(app, Living.Enemies))
                    percent *= 2;
                add = Num.Pct(turn, percent);
            }
        }
        BtlKouchokuSet(app, idx, add, most, IsUseSkl);
    }

    // Marks and counters

    /// <summary>Sets marks of btl_chr_stat (0), or takes them away.</summary>
    public void BtlStatFlgSet(GameLib app, int idx, int flg, int mode)
    {
        // Takes only the bits away. Counters and changed values stay, which BtlStatusFlgOff would
        // clear with them.
        if (mode != 0)
        {
            app.btl_chr_stat[idx] &= ~flg;
            return;
        }
        app.btl_chr_stat[idx] |= flg;
        // The mark alone goes; the resistance value is kept.
        app.btl_chr_flg3[idx] &= ~GetIjyouTaiseiFlg(app, flg); // it counts again when the ailment has passed
    }

    /// <summary>Sets marks of btl_chr_flg.</summary>
    public void BtlChrFlgSet(GameLib app, int idx, int flg) => (app.btl_chr_flg[idx], app.attack_hit_flg) = (app.btl_chr_flg[idx] | flg, true);

    /// <summary>Sets marks of btl_chr_flg2.</summary>
    public void BtlChrFlgSet2(GameLib app, int idx, int flg) => (app.btl_chr_flg2[idx], app.attack_hit_flg) = (app.btl_chr_flg2[idx] | flg, true);

    /// <summary>Sets marks of btl_chr_flg3.</summary>
    public void BtlChrFlgSet3(GameLib app, int idx, int flg) => (app.btl_chr_flg3[idx], app.attack_hit_flg) = (app.btl_chr_flg3[idx] | flg, true);

    /// <summary>For how many turns something lasts: it may end from the first number on, and ends with the second. 0 and 0 stop it.</summary>
    public void BtlStatusCounterSet(GameLib app, int useIdx, int targetIdx, int cnt_idx, int chk_start_time, int chk_end_time)
    {
        const int LastOfAilments = 8, WholeBattle = 99;
        // Only ailments and lowered values given to enemies are changed, and only for 1 to 98
        // turns: 0 must still stop a counter, and 99 must stay 99.
        if (chk_start_time is > 0 and < WholeBattle && cnt_idx <= LastOfAilments && targetIdx >= app.btl_ply_max)
        {
            var more = soubi_kouka_chk(app, useIdx, GearEffect.LoweredLonger) + GetBtlPassiveKouka(app, useIdx, PassiveEffect.LoweredLonger);
            var less = soubi_kouka_chk(app, useIdx, GearEffect.AilmentsEndSooner);
            // The rows hold fewer places than there are counters, so the length is checked before
            // writing.
            if (cnt_idx < app.BtlIjyouNotTaiseiFlg[targetIdx].Length)
                app.BtlIjyouNotTaiseiFlg[targetIdx][cnt_idx] = less != 0;
            // Both ends move by the same number, so the span between them stays. 3 and 3 with 2
            // more and 1 less become 4 and 4.
            chk_start_time += more - less;
            chk_end_time += more - less;
        }
        // Giving a condition again starts its count from the beginning. The limits are stored as
        // sbyte, so they must stay within -128 to 127.
        app.btl_chr_stat_counter[targetIdx][cnt_idx] = 0;
        app.btl_stat_chk_start_cnt[targetIdx][cnt_idx] = (sbyte)chk_start_time;
        app.btl_stat_chk_max_cnt[targetIdx][cnt_idx] = (sbyte)chk_end_time;
    }

    /// <summary>By nobody else.</summary>
    public void BtlStatusCounterSet(GameLib app, int targetIdx, int cnt_idx, int chk_start_time, int chk_end_time) => BtlStatusCounterSet(app, targetIdx, targetIdx, cnt_idx, chk_start_time, chk_end_time);

    // They go

    /// <summary>Takes conditions away with everything that belongs to them.</summary>
    public void BtlStatusFlgOff(GameLib app, int idx, int flg, bool jyushouka_chk)
    {
        app.btl_chr_stat[idx] &= ~flg;
        // The second virus bit has no entry in the list below, so it is taken away with the first.
        if ((flg & BtlStat.Virus) != 0)
            app.btl_chr_stat[idx] &= ~BtlStat.Virus2;
        // A counter left running would outlive its ailment, so 0 and 0 stop it.
        foreach (var (bits, counter) in (ReadOnlySpan<(int, int)>)
            [
                (BtlStat.Virus, BtlCounter.Virus), (BtlStat.Paralysis, BtlCounter.Paralysis), (BtlStat.Sleep, BtlCounter.Sleep),
                (BtlStat.SkillLock, BtlCounter.SkillLock), (BtlStat.Darkness, BtlCounter.Darkness),
            ])
            if ((flg & bits) != 0)
                BtlStatusCounterSet(app, idx, idx, counter, 0, 0);
        // Raised and lowered share one array for each value, so taking away either mark brings the
        // change to 0. The arrays are the fighters' own, not copies.
        foreach (var (bits, values) in ChangedValues(app))
            if ((flg & bits) != 0)
                values[idx] = 0;
    }

    /// <summary>What raises or lowers each value, and by how much it is changed.</summary>
    static (int Bits, short[] Values)[] ChangedValues(GameLib app) =>
    [
        (BtlStat.AgilityUp | BtlStat.AgilityDown, app.btl_chr_add_agl), (BtlStat.AttackUp | BtlStat.AttackDown, app.btl_chr_add_str),
        (BtlStat.DefenceUp | BtlStat.DefenceDown, app.btl_chr_add_def), (BtlStat.IntelligenceUp | BtlStat.IntelligenceDown, app.btl_chr_add_int),
        (BtlStat.MagicDefenceUp | BtlStat.MagicDefenceDown, app.btl_chr_add_mdef),
    ];

    /// <summary>Takes all ailments away.</summary>
    public void BtlIjouReset(GameLib app, int idx, bool juusyouChk) => BtlStatusFlgOff(app, idx, BtlStat.Ailments, false);

    /// <summary>Takes some away; 1 when there were any.</summary>
    public int BtlIjouRandamReset(GameLib app, int idx, bool mseDraw, int max)
    {
        const int Draws = 101, NotMany = 1;
        var ailments = GetIjyouAllNum(app, idx);
        if (ailments == 0)
            return 0;
        var cured = max < 1 ? NotMany : 0;
        // Never more rounds than there are ailments, so max may be larger than what the fighter
        // has.
        for (var i = Math.Min(ailments, max); i > 0; i--)
            for (var draw = 0; draw < Draws; draw++)
                if (GDAT.stat_draw_list[srnd(app) & 3] is var ailment && (app.btl_chr_stat[idx] & ailment) != 0)
                {
                    // The bit goes at once, so the next round finds a different ailment.
                    BtlStatusFlgOff(app, idx, ailment, false);
                    cured++;
                    break;
                }
        if (mseDraw)
            BtlMessageReq(app, $"状態異常を{(char)('０' + cured)}つ回復させた", "", MessageFrames.Usual);
        return 1;
    }

    /// <summary>Nothing is lowered any more.</summary>
    public void BtlBadStatusClear(GameLib app, int idx)
    {
        // Only what is below 0 is lifted: -3 becomes 0 and 5 stays. Raised values and their marks
        // are kept.
        foreach (var (_, values) in ChangedValues(app))
            values[idx] = Math.Max(values[idx], (short)0);
        app.btl_chr_stat[idx] &= ~BtlStat.AnyDown;
    }

    /// <summary>Breaks resistances.</summary>
    public int BtlIjouTaiseiReset(GameLib app, int idx, bool isBreak, int kaijyoValue)
    {
        const int Breakable = BtlFlg3.ResistsVirus | BtlFlg3.ResistsParalysis | BtlFlg3.ResistsSleep;
        // Each round may break one resistance. Without isBreak each must first succeed with the
        // skill's value in percent, and a failure costs only that round.
        for (var i = 0; i < kaijyoValue; i++)
        {
            // The draw below repeats until it hits a mark the fighter has, so somebody without any
            // must be passed over here. Breakable and all_taisei_list therefore have to agree.
            if ((app.btl_chr_flg3[idx] & Breakable) == 0 || !isBreak && srnd(app) % 100 >= SkillRow(app.selectSkillIdx)[SkillColumn.Value])
                continue;
            int ailment;
            do
                ailment = srnd(app) % GDAT.all_taisei_list.Length;
            while ((app.btl_chr_flg3[idx] & GDAT.all_taisei_list[ailment]) == 0);
            // The value stays in btl_chr_taisei_value, but without its mark it no longer lowers
            // the chance.
            app.btl_chr_flg3[idx] &= ~GDAT.all_taisei_list[ailment];
            // The resistance is named only when a single one was to be broken.
            if (!isBreak)
                BtlMessageReq(app, kaijyoValue == 1 ? GDAT.stat_taisei_str_list[ailment] : "", "耐性を破壊した", MessageFrames.Long);
        }
        return 0;
    }

    // Resistances and questions

    /// <summary>A resistance grows.</summary>
    public void AddTaiseiValue(GameLib app, int chrIdx, int taiseiIdx, int addTaiseiValue)
        => SetTaiseiValue(app, chrIdx, taiseiIdx, app.btl_chr_taisei_value[chrIdx, taiseiIdx] + addTaiseiValue);

    /// <summary>Sets a resistance, 0 to 100. Its mark is shown while there is any.</summary>
    public void SetTaiseiValue(GameLib app, int chrIdx, int taiseiIdx, int value)
    {
        // The marks and the second index of the values follow the same order of ailments.
        var mark = GDAT.stat_taisei_darw_list[taiseiIdx];
        ref var resistance = ref app.btl_chr_taisei_value[chrIdx, taiseiIdx];
        // The highest step of taiseiLvLineValue is the ceiling, and a sum below 0 becomes 0.
        resistance = Math.Clamp(value, 0, GDAT.taiseiLvLineValue[^1]);
        // Value and mark are changed together, so a resistance brought down to 0 also loses its
        // mark.
        app.btl_chr_flg3[chrIdx] = resistance > 0 ? app.btl_chr_flg3[chrIdx] | mark : app.btl_chr_flg3[chrIdx] & ~mark;
    }

    /// <summary>By how much.</summary>
    public int GetAddTaiseiValue(GameLib app, int cidx, int stat_flg) => GDAT.sta_taisei_value_add_tbl[GetStatDrawFlgListIdx(app, stat_flg)];

    /// <summary>Remembers that an ailment was given in this action.</summary>
    public void BtlIjouFlgSet(GameLib app, int idx, int flg, bool value)
    {
        // The check is needed because GetStatDrawFlgListIdx answers 0 for an unknown bit, which
        // would write to the first ailment's place.
        if (IsIjyouFlg(app, flg))
            app.btl_ijou_huyo_chk[idx][GetStatDrawFlgListIdx(app, flg)] = value;
    }

    /// <summary>It is one of the four ailments.</summary>
    public bool IsIjyouFlg(GameLib app, int statFlg) => GDAT.stat_draw_list.AsSpan().Contains(statFlg);

    /// <summary>The ailment with this bit, 0 to 3.</summary>
    public int GetStatDrawFlgListIdx(GameLib app, int statFlg) => Math.Max(0, Array.IndexOf(GDAT.stat_draw_list, statFlg));

    /// <summary>The ailment with this number, 0 to 3.</summary>
    public int GetStatFlgListIdx(GameLib app, int statFlg) => Math.Max(0, Array.IndexOf(GDAT.stat_flg_list, statFlg));

    /// <summary>No living enemy has these marks of btl_chr_flg3.</summary>
    public bool IsEmyIjouTaiseChrChk(GameLib app, int flg)
    {
        // Fallen enemies do not count, so with no living enemy the answer is true.
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.btl_chr_hp[enemy] > 0 && (app.btl_chr_flg3[enemy] & flg) != 0)
                return false;
        return true;
    }

    /// <summary>How many ailments it has.</summary>
    public int GetIjyouAllNum(GameLib app, int idx, bool ranFlg = false) => BitOperations.PopCount((uint)(app.btl_chr_stat[idx] & BtlStat.Ailments));

    /// <summary>None lasts for ever.</summary>
    public int GetJyouchuuIjyouAllNum(GameLib app, int idx) => 0;

    /// <summary>How many there are.</summary>
    public int GetRandStatIjyouMax(GameLib app, int targetIdx) => 4;

    /// <summary>It stands weakly.</summary>
    public bool IsNonIjyouMotion(GameLib app, int chrIdx)
    {
        // Below a fifth of the greatest HP: of 100, 19 is weak and 20 is not. An ailment is enough
        // by itself at any HP.
        const int Part = 5;
        return app.btl_chr_hp[chrIdx] > 0 && app.btl_chr_hp[chrIdx] < app.btl_chr_hp_max[chrIdx] / Part || HasAilment(app, chrIdx);
    }

    /// <summary>Nothing changes its values.</summary>
    public bool IsStatusNonChg(GameLib app, int targetIdx, int mode)
    {
        // Modes from 5 on lower a value, as the numbers 5 to 9 do in BtlBadStatusSet. Gear against
        // lowering is asked only for those, so it does not stand in the way of a raise.
        const int FirstLowering = 5;
        return HasHardShell(app, targetIdx) || (app.btl_chr_flg2[targetIdx] & BtlFlg2.Doll) != 0 || app.atk_kaihi_flg || app.btl_kouka_mukou[targetIdx]
            || mode >= FirstLowering && soubi_kouka_chk(app, targetIdx, GearEffect.NeverLowered) != 0;
    }

    /// <summary>This fighter is that character.</summary>
    public bool BtlChrChk(GameLib app, int idx, int chr) => IsBtlPlayer(app, idx) && GetCharaID(app, idx) == chr;

    /// <summary>A member is turned away.</summary>
    public bool IsChrFlgTurnChk(GameLib app)
    {
        // Fallen members and those turned in this very action are passed over; one other who is
        // turned is enough.
        for (var member = FightersOfParty(app) - 1; member >= 0; member--)
            if (app.btl_chr_hp[member] >= 1 && (app.btl_chr_flg[member] & BtlFlg.JustTurned) == 0 && IsBtlChrHanten(app, member))
                return true;
        return false;
    }

    /// <summary>False numbers of GP for whoever is confused.</summary>
    public void BtlKonranMpInit(GameLib app, int idx)
    {
        const int Confused = 0x40000;
        if (!IsBtlPlayer(app, idx) || (app.btl_chr_stat[idx] & Confused) == 0)
            return;
        // The ref writes into the array itself. The remainder plus 1 gives numbers from 1 up to
        // the greatest GP: with 50, from 1 to 50.
        foreach (ref var number in app.konranMpData.AsSpan())
            number = Num.Mod(srnd(app), app.btl_chr_sp_max[idx]) + 1;
    }

    /// <summary>Descriptions stay.</summary>
    public string BtlSkillTextChgChk(GameLib app, int skillID, int gyou, string text) => text;
}
