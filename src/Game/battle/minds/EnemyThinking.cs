using GDATA;

/// <summary>What an enemy does by its choice (btl_emy_act_tbl). Numbers between these are skills of its list.</summary>
file static class Choice
{
    public const int Attack = 0, Flight = 1, AnySkill = 2, FirstSkill = 3, LastSkill = 7, FiveInTurn = 8, FourInTurn = 9, FourthThenFifth = 10;
}

/// <summary>Whom it likes to strike (btl_emy_tag_thk). From Character on, a certain one.</summary>
file static class Preference
{
    public const int First = 1, First2 = 2, NextInOrder = 3, First3 = 4, FrontRow = 5, Leader = 6, BackRow = 7, Character = 9;
}

/// <summary>What an enemy has suffered since its last turn (btl_emy_suffered): bits. From Elements on, one for each.</summary>
file static class Suffered
{
    public const int Anything = 0, Jin = 1, ExSkill = 2, Elements = 3, AllElements = 4, PlainBlow = 7;
}

/// <summary>What an enemy does, and to whom.</summary>
public partial class gameSystem
{
    /// <summary>An entry of an enemy's thinking; false behind the last one.</summary>
    static bool GetThought(GameLib app, int enemy, int number, out Thought thought)
        => Thought.Read(GDAT.btl_emy_thk_tbl[app.btl_emy_thk[enemy]], number, out thought);

    /// <summary>The enemy whose turn it is decides.</summary>
    public void BtlEmyCommandCtrl(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        (app.btlCountTime, app.btl_pha, app.btl_com_dat) = (0, BtlPha.Action, BtlCommand.Open);
        app.btl_chr_flg[actor] &= BtlFlg.OutlastTurns;
        var enemy = actor - app.btl_ply_max;
        app.isAutoHit |= app.btl_auto_flg_keep && app.skill_fore_use_flg[enemy] != 0;
        BtlEmyFastTargetSet(app, actor);
        BtlEmyActionSet(app, actor, 0);
        (app.btl_emy_suffered[enemy], app.btl_emy_last_skill[enemy]) = (0, (short)(app.btlAction == BtlAction.Skill ? app.selectSkillIdx : 0));
        DescribePose(app, actor);
        BtlEmyActionChk(app, actor, true);
    }

    /// <summary>The party has hurt an enemy, which can answer that in its next turn.</summary>
    void RememberBlow(GameLib app, int target)
    {
        if (target < app.btl_ply_max || !IsBtlChrActionTurn(app) || IsDollAction(app)) // dolls do as they like
            return;
        var seen = 1 << Suffered.Anything;
        if (app.btl_com_dat is BtlCommand.Magic or BtlCommand.SpSkill)
        {
            seen = BySkill(app.selectSkillIdx);
            if (HasElement(app.btl_emy_suffered[target - app.btl_ply_max]) && AnswersAtOnce(app, target - app.btl_ply_max))
                seen &= ~AnyElement;
        }
        else if (app.btl_com_dat == BtlCommand.Attack)
            seen |= 1 << Suffered.PlainBlow;
        app.btl_emy_suffered[target - app.btl_ply_max] |= seen;
    }

    const int AnyElement = (1 << Suffered.AllElements) - 1 << Suffered.Elements;

    /// <summary>What somebody suffers by a skill.</summary>
    int BySkill(int skill)
        => 1 << Suffered.Anything | 1 << (IsSkillTypeMagic(skill) ? Suffered.Jin : Suffered.ExSkill) | SkillRow(skill)[SkillColumn.Elements] << Suffered.Elements & AnyElement;

    static bool HasElement(int suffered) => (suffered & AnyElement) != 0;

    /// <summary>Who says at once what he thinks of an answer, and not only in his next turn, has heard the first element and no other.</summary>
    static bool AnswersAtOnce(GameLib app, int enemy)
    {
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
            if (thought.Condition == ThoughtCondition.PoseIs)
                return true;
        return false;
    }

    /// <summary>
    /// It has got what its pose calls for, and nothing can spoil that any more: it hears the first element and no other, or this answer comes
    /// before all others.
    /// </summary>
    static bool HasRightAnswer(GameLib app, int enemy)
    {
        var isHeardAtOnce = AnswersAtOnce(app, enemy);
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
            if (thought is { Condition: ThoughtCondition.LastSkillWas, Action: not Thought.Speaks } && Holds(app, app.btl_ply_max + enemy, thought))
                if (thought is { NamesSkill: true, Further: >= FurtherCondition.StruckByPower and <= FurtherCondition.StruckByDark }
                    && WasStruck(app.btl_emy_suffered[enemy], thought.Further))
                    return LeavesOpen(thought.Skill);
                else if (!isHeardAtOnce)
                    return false;
        return false;
    }

    static bool WasStruck(int suffered, FurtherCondition how) => (suffered & 1 << how - FurtherCondition.Struck) != 0;

    // The first target

    /// <summary>Its first target.</summary>
    public void BtlEmyFastTargetSet(GameLib app, int actIdx)
    {
        const int Anyone = 1;
        var target = BtlEmyKyouseiTargetChk(app, actIdx);
        if (target == -1)
            target = PreferredTarget(app, app.btl_emy_tag_thk[actIdx - app.btl_ply_max]);
        app.Attack_Target = BtlChangeDeathTarget(app, target == -1 ? Num.Mod(srnd(app), app.btl_ply_max) : target, Anyone);
        BtlEmySkillTargetSet(app, actIdx, app.btl_chr_area[app.Attack_Target]);
    }

    /// <summary>A member that draws attacks; -1 for none.</summary>
    public int BtlEmyKyouseiTargetChk(GameLib app, int actIdx)
    {
        const int Taunt = 55;
        for (var member = 0; member < app.btl_ply_max; member++)
        {
            if (app.btl_chr_hp_write[member] <= 0)
                continue;
            var percent = soubi_kouka_chk(app, member, GearEffect.DrawsAttacks, 0, -1) + ((app.btl_chr_flg3[member] & BtlFlg3.Taunts) != 0 ? Taunt : 0);
            if (srnd(app) % 100 < percent)
                return member;
        }
        return -1;
    }

    /// <summary>By what the enemy likes; -1 for anyone.</summary>
    int PreferredTarget(GameLib app, int preference)
    {
        switch (preference)
        {
            case Preference.First or Preference.First2 or Preference.First3:
                return GetFastTargetIdx(app, 0, app.btl_ply_max);
            case Preference.NextInOrder:
                foreach (int fighter in app.btl_act_que_tbl.AsSpan(0, Math.Max(app.btl_chr_max - app.btl_chr_death, 0)))
                    if (fighter < app.btl_ply_max)
                        return fighter;
                return -1;
            case Preference.FrontRow:
                return AnyoneInRow(app, BtlRow.Front);
            case Preference.BackRow:
                return AnyoneInRow(app, BtlRow.Back);
            case Preference.Leader:
                return 0;
            case >= Preference.Character:
                return Array.IndexOf(app.scr_hensu, (short)(preference - Preference.Character), Hensu.Formation, Hensu.PartySlots) is >= 0 and var place
                    ? place - Hensu.Formation : -1;
            default:
                return -1;
        }
    }

    int AnyoneInRow(GameLib app, int row)
    {
        var found = -1;
        for (var member = 0; member < app.btl_ply_max; member++)
            if (app.btl_chr_hp[member] > 0 && app.btl_chr_pos[member] == row && (found == -1 || srnd(app) % 100 <= 49))
                found = member;
        return found;
    }

    /// <summary>A living member, by chance.</summary>
    public int GetBtlEmyFastRandomTarget(GameLib app) => BtlChangeDeathTarget(app, Num.Mod(srnd(app), app.btl_ply_max), 1);

    /// <summary>Aims its skill.</summary>
    public void BtlEmySkillTargetSet(GameLib app, int actIdx, int area)
    {
        var cell = FixedCellOfAim(BtlAtkRangeTyepGet(app), area, false);
        app.btl_chr_skill_tag[actIdx] = (sbyte)(cell < 0 ? area : cell);
    }

    // What it does

    /// <summary>Decides what it does.</summary>
    public void BtlEmyActionSet(GameLib app, int actIdx, int isEventSkillChk)
    {
        const int Flees = 60;
        var enemy = actIdx - app.btl_ply_max;
        if ((app.btl_chr_flg2[actIdx] & BtlFlg2.Doll) != 0 || IsBtlBerserkerMode(app, actIdx))
            app.btlAction = BtlAction.EnemyAttack;
        else if (app.skill_fore_use_flg[enemy] != 0)
            UseSkillOfList(app, actIdx, 0, 0);
        else if ((app.btl_chr_flg2[actIdx] & BtlFlg2.MayFlee) != 0 && srnd(app) % 100 < Flees && app.normalBtlMode)
            app.btlAction = BtlAction.EnemyFlees;
        else
            CarryOutThought(app, actIdx, ThinkOfAction(app, actIdx));
    }

    /// <summary>The first entry that holds. Some that do change the enemy on the way.</summary>
    Thought ThinkOfAction(GameLib app, int actor)
    {
        var enemy = actor - app.btl_ply_max;
        var counts = app.btl_emy_ev_cnt[enemy];
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
        {
            if (!IsOpen(app, actor, i, thought))
                continue;
            if (thought.Action < Thought.FirstOfEvents || thought.NamesSkill)
            {
                if (thought.Limit != 0)
                    counts[i]++;
                return thought;
            }
            if (thought.Limit != 0 && counts[i] == 0 && !app.two_active_end_flg && ChangeEnemy(app, actor, thought.Action))
                counts[i]++;
        }
        GetThought(app, enemy, 0, out var first);
        return first;
    }

    /// <summary>An entry holds, and has not been used up.</summary>
    bool IsOpen(GameLib app, int actor, int number, Thought thought)
        => (thought.Limit == 0 || TimesDone(app, actor - app.btl_ply_max, number, thought) < Math.Abs(thought.Limit))
            && Holds(app, actor, thought) && BtlEmyAdditionalConditionCheck(app, actor, (int)thought.Further, 0);

    /// <summary>With a limit below 0 all entries that name its skill count together: a first mistake is only one, whatever was asked.</summary>
    static int TimesDone(GameLib app, int enemy, int number, Thought thought)
    {
        var counts = app.btl_emy_ev_cnt[enemy];
        if (thought.Limit > 0)
            return counts[number];
        var times = 0;
        for (var i = 0; GetThought(app, enemy, i, out var other); i++)
            if (other.Limit < 0 && other.Skill == thought.Skill)
                times += counts[i];
        return times;
    }

    /// <summary>Who has announced what cannot come any more shows at once, and not only in its next turn, what it does in place of it.</summary>
    void DropVainPoses(GameLib app)
    {
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
            if (fighter != GetActQueHeadChara(app) && app.btl_chr_hp[fighter] > 0 && CallsForAnswer(app, fighter - app.btl_ply_max, isInVainToo: true))
                DropVainPose(app, fighter);
    }

    void DropVainPose(GameLib app, int fighter)
    {
        var enemy = fighter - app.btl_ply_max;
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
        {
            if ((thought.Action >= Thought.FirstOfEvents && !thought.NamesSkill) || !IsOpen(app, fighter, i, thought))
                continue;
            if (thought.Condition == ThoughtCondition.EnemiesAtMost && thought.Action < Thought.FirstOfEvents && CallsForAnswer(app, enemy, isInVainToo: true))
                (app.btl_emy_last_skill[enemy], app.words[enemy]) = (0, null); // too few are left for it, and advice about it is of no use
            if (thought.Action != Thought.UsesSkillAtOnce || thought.Skill == app.btl_emy_last_skill[enemy])
                return;
            app.btl_emy_ev_cnt[enemy][i]++;
            (app.btl_emy_suffered[enemy], app.btl_emy_last_skill[enemy]) = (0, (short)thought.Skill);
            DescribePose(app, fighter);
            return;
        }
    }

    bool ChangeEnemy(GameLib app, int actor, int action)
    {
        const int FurtherAction = 8;
        switch (action)
        {
            case Thought.ActsTwice:
            case Thought.ActsTwiceWhenHard when app.scr_flg[Flg.Difficulty] >= Difficulty.Hard:
                app.btl_chr_flg2[actor] |= BtlFlg2.ActsTwice;
                app.btl_chr_turn[actor] = 0;
                return true;
            case Thought.ActsAgain:
                SetActQueData(app, new(actor, FurtherAction, -1, -1, -1), -1);
                return true;
            default:
                return false;
        }
    }

    /// <summary>The condition of an entry is met.</summary>
    static bool Holds(GameLib app, int actor, Thought thought)
    {
        var (value, turn) = (thought.Value, app.btl_chr_turn[actor]);
        return thought.Condition switch
        {
            ThoughtCondition.Always => true,
            ThoughtCondition.HpAtMost or ThoughtCondition.HpAtMostInItsTurn => app.btl_chr_hp[actor] <= Num.Pct(app.btl_chr_hp_max[actor], value),
            ThoughtCondition.EveryTurns => Num.Mod(turn, value) == 0,
            ThoughtCondition.EnemiesAtMost => Living(app, null) <= value,
            ThoughtCondition.KindAtLeast => Living(app, app.btl_emy_no[actor - app.btl_ply_max]) >= value,
            ThoughtCondition.InItsTurn => turn == value,
            ThoughtCondition.SomebodyLiesFor => app.btl_chr_death_turn.AsSpan(0, app.btl_emy_all_max).ContainsAnyInRange((sbyte)Math.Min(value, sbyte.MaxValue), sbyte.MaxValue),
            ThoughtCondition.EnemiesAtLeast => Living(app, null) >= value,
            ThoughtCondition.HasAilment => (app.btl_chr_stat[actor] & GDAT.stat_draw_list[value]) != 0,
            ThoughtCondition.LastSkillWas or ThoughtCondition.PoseIs => app.btl_emy_last_skill[actor - app.btl_ply_max] == value,
            _ => false,
        };

        // Of a kind, those who cannot move only count when the actor has just overcome that itself
        static int Living(GameLib app, short? kind)
        {
            var count = 0;
            for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
                if (app.btl_chr_hp[fighter] > 0 && (kind == null || (app.btl_emy_no[fighter - app.btl_ply_max] == kind
                    && ((app.btl_chr_stat[fighter] & BtlStat.Paralysis) == 0 || app.mahi_through_flg))))
                    count++;
            return count;
        }
    }

    /// <summary>A further condition is met.</summary>
    public bool BtlEmyAdditionalConditionCheck(GameLib app, int actChrIdx, int chkFlg, int isEventSkillChk)
    {
        var suffered = IsBtlPlayer(app, actChrIdx) ? 0 : app.btl_emy_suffered[actChrIdx - app.btl_ply_max];
        switch ((FurtherCondition)chkFlg)
        {
            case FurtherCondition.Weakened:
                return app.btl_chr_add_agl[actChrIdx] < 0 || app.btl_chr_add_str[actChrIdx] < 0 || app.btl_chr_add_def[actChrIdx] < 0
                    || app.btl_chr_add_int[actChrIdx] < 0 || (app.btl_chr_stat[actChrIdx] & BtlStat.Ailments) != 0;
            case FurtherCondition.SideWeakened:
                for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                    if (GetIjyouAllNum(app, enemy) + GetStatusDownAllNum(app, enemy, false) > 0)
                        return true;
                return false;
            case >= FurtherCondition.HasVirus and <= FurtherCondition.HasDarkness:
                return (app.btl_chr_stat[actChrIdx] & GDAT.stat_draw_list[chkFlg - (int)FurtherCondition.HasVirus]) != 0;
            case >= FurtherCondition.VirusResistance0 and <= FurtherCondition.VirusResistance2:
                return GetTaiseiValue(app, actChrIdx, 0) != 0 && GetTaiseiValueIdx(app, actChrIdx, 0) == chkFlg - (int)FurtherCondition.VirusResistance0;
            case >= FurtherCondition.Struck and <= FurtherCondition.StruckByDark:
                return WasStruck(suffered, (FurtherCondition)chkFlg);
            case FurtherCondition.LeftAlone:
                return suffered == 0;
            case FurtherCondition.PartyStrengthened:
                for (var member = 0; member < app.btl_ply_max; member++)
                    if (app.btl_chr_hp[member] > 0 && (app.btl_chr_stat[member] & BtlStat.AnyUp) != 0)
                        return true;
                return false;
            case FurtherCondition.SparedDearBlows:
                return (suffered & (1 << Suffered.Jin | 1 << Suffered.ExSkill)) == 0;
            case FurtherCondition.StruckByElement:
                return HasElement(suffered);
            case FurtherCondition.StruckPlainly:
                return (suffered & 1 << Suffered.PlainBlow) != 0;
            case >= FurtherCondition.Character0Fights and <= FurtherCondition.Character5Fights:
                return app.scr_hensu.AsSpan(Hensu.Formation, FightersOfParty(app)).Contains((short)(chkFlg - (int)FurtherCondition.Character0Fights));
            default:
                return true;
        }
    }

    void CarryOutThought(GameLib app, int actor, Thought thought)
    {
        if (thought.NamesSkill)
        {
            app.btlAction = (app.btl_chr_stat[actor] & BtlStat.SkillLock) != 0 ? BtlAction.EnemyAttack : BtlAction.Skill;
            app.selectSkillIdx = thought.Skill;
            app.btl_chr_skill[actor] = (short)thought.Skill;
            return;
        }
        var choices = GDAT.btl_emy_act_tbl[thought.Action];
        var taken = 0;
        for (var i = 0; i + 1 < choices.Length; i += 2)
            if (srnd(app) % 100 < choices[i])
            {
                taken = i;
                break;
            }
        if (choices[taken + 1] == Choice.Attack)
            app.btlAction = BtlAction.EnemyAttack;
        else if (choices[taken + 1] == Choice.Flight && !IsBtlEmyEscapeKinsi(app))
            app.btlAction = BtlAction.EnemyFlees;
        else
            UseSkillOfList(app, actor, thought.Action, taken / 2);
    }

    /// <summary>Without skills it attacks.</summary>
    void UseSkillOfList(GameLib app, int actor, int choice, int pair)
    {
        var enemy = actor - app.btl_ply_max;
        var canUse = (app.btl_chr_stat[actor] & BtlStat.SkillLock) == 0 && app.monster_dat_tbl[enemy][EnemyColumn.SkillSet] > 0;
        app.btlAction = canUse ? BtlAction.Skill : BtlAction.EnemyAttack;
        if (canUse)
            BtlEmyUseSkillSet(app, enemy, choice, pair);
    }

    /// <summary>Enemies must not flee.</summary>
    public bool IsBtlEmyEscapeKinsi(GameLib app) => !app.normalBtlMode || FightRules.Has(app, FightRule.NobodyFlees);

    /// <summary>Chooses its skill: selectSkillIdx.</summary>
    public int BtlEmyUseSkillSet(GameLib app, int emyIdx, int thkNo, int emyActTblIdx)
    {
        const int Fourth = 3, Fifth = 4;
        var set = app.monster_dat_tbl[emyIdx][EnemyColumn.SkillSet];
        if (set == 0)
            return 0;
        int choice = GDAT.btl_emy_act_tbl[thkNo][2 * emyActTblIdx + 1], place;
        if (app.skill_fore_use_flg[emyIdx] != 0)
            (place, app.skill_fore_use_flg[emyIdx]) = (Fifth, 0);
        else if (choice == Choice.FourthThenFifth)
            (place, app.skill_fore_use_flg[emyIdx]) = (Fourth, 1);
        else if (choice is Choice.FiveInTurn or Choice.FourInTurn)
        {
            place = app.btl_emy_skl_tbl_no[emyIdx];
            app.btl_emy_skl_tbl_no[emyIdx] = (sbyte)(place + 1 < (choice == Choice.FourInTurn ? 4 : 5) ? place + 1 : 0);
        }
        else if (choice >= Choice.FirstSkill)
            place = choice - Choice.FirstSkill;
        else
        {
            place = (srnd(app) % 10) switch { 0 or 1 => 1, 2 or 3 => 2, 4 => 3, 5 => 4, _ => 0 };
            if (GDAT.monster_skill_tbl[set - 1][place] >= GetSkillNameLength())
                place = 0;
        }
        app.selectSkillIdx = app.btl_emy_skill[emyIdx][place];
        app.btl_chr_skill[app.btl_ply_max + emyIdx] = (short)app.selectSkillIdx;
        return 0;
    }

    // To whom

    /// <summary>Fits the target to the skill, and does it when its turn is on.</summary>
    public void BtlEmyActionChk(GameLib app, int actIdx, bool isEmyTurn)
    {
        if (app.btlAction == BtlAction.Skill)
        {
            app.btl_com_dat = BtlSkillModeGet(app, app.selectSkillIdx);
            if ((IsSupportTypeSkill(app.selectSkillIdx) ? EnemyToSupport(app, actIdx, isEmyTurn) : MemberToStrike(app)) is >= 0 and var target)
            {
                app.Attack_Target = target;
                BtlEmySkillTargetAreaSet(app);
                if (isEmyTurn)
                    BeginSkillOfEnemy(app, actIdx);
                return;
            }
            app.btlAction = BtlAction.EnemyAttack;
        }
        if (app.btlAction == BtlAction.EnemyAttack)
            AttackAsEnemy(app, actIdx, isEmyTurn);
        else if (isEmyTurn)
            BeginFlight(app, actIdx);
    }

    /// <summary>Whom a skill for its own side is for; -1 when there is no use in it now.</summary>
    int EnemyToSupport(GameLib app, int actor, bool isEmyTurn)
    {
        const int Anyone = 1, LastTurnOfHealing = 1000; // a battle that neither side can win otherwise has an end
        var skill = SkillRow(app.selectSkillIdx);
        int target = app.Attack_Target, effect = skill[SkillColumn.Effect], first = app.btl_ply_max, end = app.btl_chr_max;
        var isOnOthers = skill[SkillColumn.Value2] == SkillColumn.NotForUser;
        if (skill[SkillColumn.Kind] == SkillKind.Heals && (app.btl_all_trun > LastTurnOfHealing || (target = MostHurtEnemy(app)) == -1))
            return -1;
        if (isOnOthers && (target = Find(enemy => enemy != actor && IsAlive(enemy))) == -1
            && (target = skill[SkillColumn.Effect2] == SkillEffect.OnItselfWhenAlone ? actor : -1) == -1)
            return -1;

        if (skill[SkillColumn.Effect2] == SkillEffect.OnKind)
            target = Find(enemy => IsAlive(enemy) && app.btl_emy_no[enemy - first] == skill[SkillColumn.Extra]);
        else if (SkillRange.IsAroundUser(skill[SkillColumn.Range]))
            target = actor;
        else if (effect is SkillEffect.CallsEnemies or SkillEffect.Divides)
            target = isEmyTurn && (IsBtlEmyCanPlaced(app, app.btl_chr_size[actor], 1, true) || !app.normalBtlMode) ? actor : -1;
        else if (effect == SkillEffect.Revives)
            target = IsRrevivalSkillUseBtl(app) ? Find(enemy => !IsAlive(enemy) && !IsDoll(enemy)) : -1;
        else if (effect == SkillEffect.MakesGiant)
            target = IsOrdinary(target) ? target : Find(enemy => enemy != actor && IsOrdinary(enemy));
        else if (skill[SkillColumn.Kind] != SkillKind.Heals && !isOnOthers)
            target = BtlChangeDeathTarget(app, first + Num.Mod(srnd(app), app.btl_emy_all_max), Anyone);

        var isAlone = skill[SkillColumn.Effect2] == SkillEffect.NeedsOthers && app.btl_emy_max <= 1;
        var isUpAlready = target >= 0 && effect is >= 0 and <= SkillEffect.RaisesMagicDefence && ((app.btl_chr_stat[target] & 1 << effect) != 0 || IsDoll(target));
        return isAlone || isUpAlready ? -1 : target;

        bool IsAlive(int fighter) => app.btl_chr_hp[fighter] > 0;
        bool IsDoll(int fighter) => (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0;
        bool IsOrdinary(int fighter) => app.btl_chr_hp_write[fighter] > 0 && (app.btl_chr_flg2[fighter] & (BtlFlg2.Giant | BtlFlg2.Fleet)) == 0;
        int Find(Func<int, bool> isWanted)
        {
            for (var enemy = first; enemy < end; enemy++)
                if (isWanted(enemy))
                    return enemy;
            return -1;
        }
    }

    /// <summary>The enemy with the smallest part of its HP; -1 when nobody is hurt.</summary>
    static int MostHurtEnemy(GameLib app)
    {
        var (found, least) = (-1, long.MaxValue);
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            long hp = app.btl_chr_hp[enemy], most = app.btl_chr_hp_max[enemy];
            if (hp >= 1 && hp < most && (app.btl_chr_flg2[enemy] & BtlFlg2.Doll) == 0 && hp * 100 / most < least)
                (found, least) = (enemy, hp * 100 / most);
        }
        return found;
    }

    /// <summary>The first target, or a member on whom the skill works; -1 when it works on nobody.</summary>
    int MemberToStrike(GameLib app)
    {
        var effect = SkillRow(app.selectSkillIdx)[SkillColumn.Effect];
        var isForRaised = effect is SkillEffect.EndsRaised2 or SkillEffect.EndsRaised;
        if ((!isForRaised && effect != SkillEffect.MaximumIsOne) || WorksOn(app.Attack_Target))
            return app.Attack_Target;
        for (var member = 0; member < (isForRaised ? app.btl_ply_max : FightersOfParty(app)); member++)
            if (WorksOn(member))
                return member;
        return -1;

        bool WorksOn(int member) => app.btl_chr_hp[member] > 0 && (isForRaised ? (app.btl_chr_stat[member] & BtlStat.AnyUp) != 0
            : (app.btl_chr_flg2[member] & BtlFlg2.Doll) == 0 && app.btl_chr_hp_max[member] != 1);
    }

    static void BeginSkillOfEnemy(GameLib app, int actor)
    {
        app.btl_chr_flg[actor] |= BtlFlg.SkillWaits;
        app.btl_chr_skill[actor] = (short)app.selectSkillIdx;
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
    }

    void AttackAsEnemy(GameLib app, int actor, bool isEmyTurn)
    {
        const float Nearer = 0.01f;
        var target = app.Attack_Target;
        if (!IsBtlChr(app, target) || app.btl_chr_hp_write[target] <= 0)
            target = GetBtlEmyFastRandomTarget(app);
        BtlTargetReset(app);
        app.Attack_Target = BtlTargetSet(app, target, 0);
        if (!isEmyTurn)
            return;
        (app.selectSkillIdx, app.btl_pha, app.btl_com_dat) = (0, BtlPha.Action, BtlCommand.Attack);
        app.btl_chr_flg[actor] &= ~BtlFlg.SkillWaits;
        BtlEmyAnimationSet(app, actor - app.btl_ply_max, EnemyMotion.Strikes);
        BtlNormalAttackFlgClear(app);
        BtlNormalAttackHitChk(app, actor, target);
        if (app.attack_hit_flg)
            BtlNormalAttackCriticalChk(app, actor, target);
        app.battle_efe_idx = (short)BtlNormalAttackEffectSet(app, actor, target + 1, 0, 0, 0, Nearer, false);
        app.nor_atk_hit_flg[target, 0] = app.attack_hit_flg;
        app.nor_atk_cri_flg[target, 0] = app.attack_hit_flg && app.atk_critical_flg;
    }

    /// <summary>It only leaves after it has shared something: that is no theft.</summary>
    static bool HasGivenThanks(GameLib app, int enemy)
    {
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
            if (thought.Condition == ThoughtCondition.LastSkillWas && SkillRow(thought.Value) is var row && row[SkillColumn.Effect] == SkillEffect.TakesBattery && row[SkillColumn.Value] < 0)
                return true;
        return false;
    }

    void BeginFlight(GameLib app, int actor)
    {
        const int Message = 120, Wait = 60, Frames = 30;
        const float Away = 16;
        app.Attack_Target = 0;
        app.btl_chr_flg[actor] |= BtlFlg.Fled;
        var goesHome = HasGivenThanks(app, actor - app.btl_ply_max);
        BtlMessageReq(app, BtlEmyNameGet(app, actor), goesHome ? "は帰っていった" : "は逃げ出した", Message);
        if (!goesHome)
            TellLoss(app, "ＥＸＰとＧＯＬＤを、持っていかれた！", BtlEmyNameGet(app, actor) + "が、ＥＸＰとＧＯＬＤを持って逃げた");
        app.btlCountTime = Wait;
        var model = ModelSlot.Enemies + actor - app.btl_ply_max;
        if (!IsBtlChrHanten(app, actor))
            TurnRound(app, actor, model);
        if (GSYS.cobj3d_tbl[model]?.Transform.LocalPosition is { } place)
            BtlObjPositionChgReq(app, actor, Away, place.Y, place.Z, 0, Frames, 0, 0);
    }

    /// <summary>The area that the skill is aimed at. Where it would reach nobody, another one is looked for.</summary>
    public void BtlEmySkillTargetAreaSet(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        var (skill, area) = (app.selectSkillIdx, app.btl_chr_area[app.Attack_Target]);
        app.btl_chr_skill_tag[actor] = (sbyte)BtlSkillTargetChk(app, area);
        if (!IsBtlCursorMoveEmy(app, skill) || Reaches(area))
            return;
        var first = IsSupportTypeSkill(skill) ? GameLib.BattleSide : 0;
        for (var other = first; other < first + GameLib.BattleSide; other++)
            if (Reaches(other))
            {
                app.btl_chr_skill_tag[actor] = (sbyte)other;
                return;
            }

        bool Reaches(int target)
        {
            BtlTargetReset(app);
            BtlTargetSetRange(app, target, GetSkillTargetType(app, skill, actor), 0);
            return app.tag_set_idx_max > 0;
        }
    }

    /// <summary>A resistance, 0 to 100.</summary>
    public int GetTaiseiValue(GameLib app, int chrIdx, int taiseiIdx) => app.btl_chr_taisei_value[chrIdx, taiseiIdx];

    /// <summary>Nothing turns an enemy's eyes away.</summary>
    public int BtlGyousiTaregtChangeCheck(GameLib app, int actIdx, int target) => target;
}
