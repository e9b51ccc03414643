using GDATA;

/// <summary>What makes the next turn come sooner, in percent of a turn.</summary>
file static class Sooner
{
    public const int FollowUp = 150, MagicSword = 50, StandingBy = 20;
}

/// <summary>Who acts when. Every fighter has a counter that agility lowers; at 0 it is its turn, and what it does raises the counter again.</summary>
public partial class gameSystem
{
    /// <summary>Ticks that a fighter of average agility waits.</summary>
    const int TurnLength = 40;

    /// <summary>The fighters who are in the order: their places come first in btl_act_que_tbl, the fallen ones follow.</summary>
    static Span<short> FightersInOrder(GameLib app) => app.btl_act_que_tbl.AsSpan(0, Math.Clamp(app.btl_chr_max - app.btl_chr_death, 0, GameLib.Battlers));

    // The start

    /// <summary>The counters and the order as the battle begins. One side may take the other by surprise; a battle that is tried again begins as it did.</summary>
    public void BtlActQueInit(GameLib app)
    {
        const int Normal = 0, First = 1, Surprised = 2, Always = 100;
        app.btlChrAverageSpd = (short)BtlChrAverageSpdGet(app);
        app.btl_act_que_time_cnt.AsSpan(0, app.btl_chr_max).Fill(app.btlChrAverageSpd * TurnLength);
        var (first, surprise) = app.btl_retry_flg == 0 ? ChancesOfSurprise(app) : (app.sensei_flg ? Always : 0, app.fuiuchi_flg ? Always : 0);
        if (srnd(app) % 100 < first)
        {
            BtlActQueDataSet(app, First);
            app.sensei_flg = true;
            Tell("先制攻撃！");
        }
        else if (srnd(app) % 100 < surprise)
        {
            BtlActQueDataSet(app, Surprised);
            app.fuiuchi_flg = true;
            Tell("不意をつかれた！");
        }
        else
            BtlActQueDataSet(app, Normal);

        void Tell(string message)
        {
            app.sensei_msg_wait = MessageFrames.Long;
            BtlMessageReq(app, message, "", MessageFrames.Long);
        }
    }

    /// <summary>Percent for the party to strike first, and for the enemies.</summary>
    (int First, int Surprise) ChancesOfSurprise(GameLib app)
    {
        const int First = 8, Surprise = 3, SmallParty = 3;
        if (!app.normalBtlMode || app.btl_mayose_next_btl_flg != 0 || IsSkipped(app))
            return (0, 0);
        var isSafe = app.scr_flg[Flg.Difficulty] == Difficulty.Easy || app.big_emy_flg || player_num_get(app, 0, -1) < SmallParty
            || FightRules.Has(app, FightRule.NoSurprise);
        return (First + soubi_kouka_chk(app, -1, GearEffect.PartyBegins) + GetBtlJinkeiKoukaValue(app, FormationNumber.Whirlwind, FormationEffect.PartyBegins, -1), isSafe ? 0 : Surprise);
    }

    /// <summary>The order and the counters; 1 after a first strike, 2 after a surprise.</summary>
    public void BtlActQueDataSet(GameLib app, int mode)
    {
        BtlActQueTblInit(app);
        switch (mode)
        {
            case 0:
                app.btlCountTime = 0;
                app.moji_time = 0;
                BtlActQueTimeCntInit(app, 0);
                BtlActQueTimeCntInit(app, 1);
                break;
            case 1:
                app.btl_moji_flg |= BtlMsg.FirstStrike;
                BtlActQueTimeCntInit(app, 2);
                break;
            case 2:
                app.btl_moji_flg |= BtlMsg.Surprise;
                BtlActQueTimeCntInit(app, 3);
                break;
        }
    }

    /// <summary>The average agility, unit of all counters.</summary>
    public int BtlChrAverageSpdGet(GameLib app)
    {
        int sum = 0, count = 0;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (IsInOrderAtStart(app, fighter))
                (sum, count) = (sum + app.btl_chr_agl[fighter], count + 1);
        return Num.Div(sum, count);
    }

    /// <summary>Called dolls are only there in the next battle of a chain.</summary>
    bool IsInOrderAtStart(GameLib app, int fighter)
        => fighter >= app.btl_ply_max || IsBtlPlayer(app, fighter) || (app.btl_mayose_next_btl_flg != 0 && app.btl_chr_hp[fighter] > 0);

    /// <summary>Puts all fighters into the order, the fastest first; places without a fighter come last.</summary>
    public void BtlActQueTblInit(GameLib app)
    {
        var count = 0;
        Span<int> slowness = stackalloc int[GameLib.Battlers];
        for (short fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (IsInOrderAtStart(app, fighter))
            {
                app.btl_act_que_tbl[count++] = fighter;
                slowness[fighter] = -app.btl_chr_agl[fighter];
            }
        SortOrder(app.btl_act_que_tbl.AsSpan(0, count), slowness);
        for (short fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (!IsInOrderAtStart(app, fighter))
                app.btl_act_que_tbl[count++] = fighter;
    }

    /// <summary>The lowest value first. Who comes first among equals is part of the game, so no other way of sorting fits.</summary>
    static void SortOrder(Span<short> order, ReadOnlySpan<int> values)
    {
        for (var i = 0; i < order.Length; i++)
            for (var j = i + 1; j < order.Length; j++)
                if (values[order[j]] < values[order[i]])
                    (order[i], order[j]) = (order[j], order[i]);
    }

    /// <summary>Counters at the start: of the party (0) and the enemies (1), or after a first strike (2) or a surprise (3).</summary>
    public void BtlActQueTimeCntInit(GameLib app, int mode)
    {
        var larger = Math.Max(app.btl_ply_max - app.btl_ply_death, app.btl_emy_all_max) - 1;
        switch (mode)
        {
            case 0:
                Spread(isOfParty: true, larger);
                break;
            case 1:
                Spread(isOfParty: false, larger);
                break;
            case 2:
                GoFirst(isOfParty: true);
                Spread(isOfParty: false, app.btl_emy_all_max - 1);
                break;
            case 3:
                GoFirst(isOfParty: false);
                Spread(isOfParty: true, FightersOfParty(app) - 1);
                break;
        }

        // The faster a fighter, the more it is ahead of its side
        void Spread(bool isOfParty, int places)
        {
            const int Ahead = 1300;
            var width = StripWidth(app);
            foreach (var fighter in FightersInOrder(app))
                if (IsOfSide(fighter, isOfParty))
                {
                    app.btl_act_que_time_cnt[fighter] = (width * 100 - places * Ahead) / width * app.btl_act_que_time_cnt[fighter] / 100;
                    places--;
                }
        }

        // The fastest at once, the others soon
        void GoFirst(bool isOfParty)
        {
            const int Apart = 520;
            var place = 0;
            foreach (var fighter in FightersInOrder(app))
                if (IsOfSide(fighter, isOfParty))
                    app.btl_act_que_time_cnt[fighter] = place++ * app.btlChrAverageSpd * Apart / StripWidth(app);
        }

        bool IsOfSide(int fighter, bool isOfParty) => isOfParty ? IsBtlPlayer(app, fighter) : fighter >= app.btl_ply_max;
    }

    /// <summary>The strip's length is a part of the rules. A screen that has none doesn't change them.</summary>
    static int StripWidth(GameLib app) => app.ActMovMax > 0 ? app.ActMovMax : StripLength;

    // The counters run

    /// <summary>Lowers the counters until somebody is ready: tick by tick where it is seen, else at once.</summary>
    public void BtlActQueCtrl(GameLib app, bool isTurnEnd, bool isOrderCheck)
    {
        const int MostTicks = 201;
        if ((!isTurnEnd && !isOrderCheck) || BtlActiveTurnChrChk(app, isOrderCheck))
            return;
        // Nothing but the counters changes meanwhile
        Span<int> steps = stackalloc int[GameLib.Battlers];
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            steps[fighter] = app.btl_chr_hp[fighter] > 0 ? StepOfCounter(app, fighter) : 0;
        var ticks = IsBtlEffectDrawOk(app) && !isOrderCheck ? 1 : MostTicks;
        for (var tick = 0; tick < ticks; tick++)
        {
            for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
                if (app.btl_chr_hp[fighter] > 0)
                    app.btl_act_que_time_cnt[fighter] = Math.Max(app.btl_act_que_time_cnt[fighter] - steps[fighter], 0);
            if (BtlActiveTurnChrChk(app, isOrderCheck))
                return;
        }
    }

    /// <summary>Agility as it is now, halved for those who are slowed. Who has any keeps some, and the fastest don't turn back.</summary>
    int StepOfCounter(GameLib app, int fighter)
    {
        var agility = AgilityNow(app, fighter, GetBtlSoubiSpdKouka(app, fighter));
        app.btl_now_chr_agl[fighter] = (short)Math.Clamp(agility, Math.Min(app.btl_chr_agl[fighter], (short)1), short.MaxValue);
        return HalfWhenSlowed(app, fighter, app.btl_now_chr_agl[fighter]);
    }

    /// <summary>Raised, lowered, and with what gear adds in percent.</summary>
    static int AgilityNow(GameLib app, int fighter, int ofGear)
        => app.btl_chr_agl[fighter] + app.btl_chr_agl2[fighter] + app.btl_chr_agl3[fighter]
            + app.btl_chr_agl[fighter] * (ofGear + app.btl_chr_add_agl[fighter] + app.btl_chr_add_agl2[fighter]) / 100;

    static int HalfWhenSlowed(GameLib app, int fighter, int agility) => (app.btl_chr_flg2[fighter] & BtlFlg2.Slowed) != 0 ? agility - agility / 2 : agility;

    /// <summary>Looks for somebody who is ready and queues the turn.</summary>
    public bool BtlActiveTurnChrChk(GameLib app, bool isOrderCheck)
    {
        const int FirstOfTwo = 0x801, SecondOfTwo = 0x2, Turn = 0x800;
        if (!IsAnyoneReady(app))
            return false;
        app.act_chr_flg = true;
        BtlActQueTblSort(app);
        if (app.IsInitTurnSet)
            return true;
        var next = app.btl_act_que_tbl[0];
        app.btl_chr_flg[next] &= ~BtlFlg.Quickened;
        // Its passive skills come back in this turn, and one of them gives two actions
        if (GetBtlRemainingStatusCounter(app, next, BtlCounter.NoPassives) == 1 && BtlPassiveTrunFlag(app, next, PassiveEffect.ActsTwice))
            app.btl_chr_flg2[next] |= BtlFlg2.ActsTwice;
        var actsTwice = IsBtlTwoActionTurn(app, next);
        SetActQueData(app, new(next, actsTwice ? FirstOfTwo : Turn, -1, -1, -1), -1);
        if (actsTwice)
            SetActQueData(app, new(next, SecondOfTwo, -1, -1, -1), -1);
        app.IsInitTurnSet = true;
        return true;
    }

    static bool IsAnyoneReady(GameLib app)
    {
        foreach (var fighter in FightersInOrder(app))
            if (app.btl_chr_hp[fighter] > 0 && app.btl_act_que_time_cnt[fighter] <= 0)
                return true;
        return false;
    }

    /// <summary>Sorts the order by the counters. Who is quickened comes before all others that are ready.</summary>
    public void BtlActQueTblSort(GameLib app)
    {
        const int BeforeAll = 100000;
        Span<int> counters = stackalloc int[GameLib.Battlers];
        app.btl_act_que_time_cnt.CopyTo(counters);
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            if (counters[fighter] <= 0 && (app.btl_chr_flg[fighter] & BtlFlg.Quickened) != 0)
                counters[fighter] -= BeforeAll;
        SortOrder(FightersInOrder(app), counters);
    }

    /// <summary>It acts twice in this turn.</summary>
    public bool IsBtlTwoActionTurn(GameLib app, int chr) => (app.btl_chr_flg2[chr] & BtlFlg2.ActsTwice) != 0 && !app.action_two_flg[chr];

    /// <summary>It has learned a passive skill that gives two actions. Also while its passive skills do not work.</summary>
    public bool BtlPassiveTrunFlag(GameLib app, int chr, int kouka)
    {
        if (kouka != PassiveEffect.ActsTwice || !IsBtlPlayer(app, chr) || IsDollAction(app))
            return false;
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill++)
            if (IsSkillFlgSame(skill, kouka) && IsPassiveOn(app, GetCharaID(app, chr), skill))
                return true;
        return false;
    }

    // After an action

    /// <summary>Sets the counter of whoever has acted.</summary>
    public void BtlActEndTimeSet(GameLib app, int chr, bool isTurnEnd, bool isSkillCheck)
    {
        const int EarliestInTicks = -20;
        app.btl_act_que_time_cnt[chr] = Math.Max(
            app.btl_act_que_time_cnt[chr] + BtlActQueTimeWaitGet(app, chr, isTurnEnd, isSkillCheck), EarliestInTicks * app.btlChrAverageSpd);
    }

    /// <summary>By how much it rises: a turn, longer after a heavy skill, shorter by all that makes the next turn come sooner.</summary>
    public int BtlActQueTimeWaitGet(GameLib app, int chr, bool isTurnEnd, bool isSkillCheck)
    {
        const int DoublesWaits = 7, ShowsSooner = 473, ShowsLater = 472;
        var isTurn = (app.other_flg & OtherFlg.NoTurn) == 0;
        var percent = isTurn ? -SoonerBy(app, chr) : 0;
        var (load, usual) = LoadOfSkill(app, chr, isSkillCheck);
        percent += load;
        if (chr >= app.btl_ply_max)
            percent += soubi_kouka_chk(app, -1, GearEffect.EnemiesLater);
        if (isTurnEnd && app.sys_save[SysByte.BattleEffects] != 0 && percent != usual)
            effect_request(app, percent < usual ? ShowsSooner : ShowsLater, chr + 1, 0, 0, 0, 0, 0, 0, 0);
        int turn = app.btlChrAverageSpd * TurnLength;
        if (!isTurn)
            return turn;
        turn += app.btlChrAverageSpd * percent * TurnLength / 100;
        return chr < app.btl_ply_max && IsThisTougijyouRank(app, DoublesWaits) ? turn * 2 : turn;
    }

    /// <summary>What has been earned in this action, in percent of a turn. It counts once.</summary>
    int SoonerBy(GameLib app, int actor)
    {
        var skill = SkillRow(app.selectSkillIdx);
        var sooner = app.jakutenKasokuValue + app.killKasokuValue + app.apShouhiKasoku;
        if (actor < app.btl_ply_max)
            sooner += app.main_koudou_data[0, 1] switch
            {
                BtlChoice.Attack => soubi_kouka_chk(app, actor, GearEffect.SoonerAfterAttack),
                BtlChoice.Item => soubi_kouka_chk(app, actor, GearEffect.SoonerAfterItem),
                _ => 0,
            };
        if (!app.isSkillActionMiss && skill[SkillColumn.Effect] == SkillEffect.SoonerAfterwards)
            sooner += skill[SkillColumn.Value];
        if (app.ijyou_huyo_flg)
            sooner += soubi_kouka_chk(app, actor, GearEffect.SoonerAfterAilment);
        if (app.isTuigekiKasokuSet)
            sooner += Sooner.FollowUp;
        if (app.tag_emy_mahi_flg)
            sooner += skill[SkillColumn.Value];
        if (app.emy_maken_kasoku_flg)
            sooner += Sooner.MagicSword;
        if (app.isTaikiKasoku)
            sooner += Sooner.StandingBy;
        app.isTuigekiKasokuSet = app.isTaikiKasoku = false;
        app.jakutenKasokuValue = app.killKasokuValue = app.apShouhiKasoku = 0;
        return sooner;
    }

    /// <summary>What the skill in use adds to a turn for this fighter, and for others, in percent.</summary>
    (int Load, int Usual) LoadOfSkill(GameLib app, int actor, bool isSkillCheck)
    {
        const int BeforeEnemies = 186, Box = 999;
        var skill = app.selectSkillIdx;
        int usual = SkillRow(skill)[SkillColumn.Wait];
        if (!isSkillCheck && (app.other_flg & OtherFlg.SkillInUse) == 0)
            return (0, 0);
        if (actor >= app.btl_ply_max)
            return (app.btl_emy_no[actor - app.btl_ply_max] == Box ? usual / 2 : usual, usual);
        if (!isSkillCheck && app.main_koudou_data[0, 1] is not (BtlChoice.SkillOfTurn or BtlChoice.Magic))
            return (0, 0);
        if ((soubi_kouka_chk(app, actor, GearEffect.NoWaits) != 0 && skill < BeforeEnemies)
            || (soubi_kouka_chk(app, actor, GearEffect.NoWaitsOfMagic) != 0 && BtlSkillModeGet(app, skill) == BtlCommand.Magic))
            return (0, usual);
        if (app.use_skill_kill_flg)
        {
            app.use_skill_kill_flg = false;
            return (0, usual);
        }
        return (SkillHandouGet(app, actor, skill), usual);
    }

    /// <summary>Marks of the last turn go.</summary>
    public void BtlNextTernInit(GameLib app)
    {
        for (var place = 0; place < app.btl_chr_max; place++)
        {
            app.btl_chr_flg[app.btl_act_que_tbl[place]] &= ~(BtlFlg.JustTurned | BtlFlg.JustAsleep);
            app.dam_bar_write_flg[place] = false;
        }
    }

    // Places in the order

    /// <summary>The place in the order, or the given answer.</summary>
    public int BtlActQueTblIdxGet(GameLib app, int chr, int ret)
        => app.btl_act_que_tbl.AsSpan(0, app.btl_chr_max).IndexOf((short)chr) is >= 0 and var place ? place : ret;

    /// <summary>Leaves the order: behind all who are in it. btl_chr_death is counted by whoever calls.</summary>
    public void BtlActQueTblIdxDelete(GameLib app, int chr)
    {
        var order = FightersInOrder(app);
        if (order.IndexOf((short)chr) is not (>= 0 and var place))
            return;
        order[(place + 1)..].CopyTo(order[place..]);
        order[^1] = (short)chr;
    }

    // For the strip of turns

    /// <summary>The place on the strip, 0 to ActMovMax. Faces slide as fast as their fighters are: who comes to its left end acts.</summary>
    public float BtlActQuePosGet(GameLib app, int chr)
        => app.btlChrAverageSpd == 0 ? 0 : Math.Clamp((float)app.ActMovMax * app.btl_act_que_time_cnt[chr] / (app.btlChrAverageSpd * TurnLength), 0, app.ActMovMax);

    /// <summary>An enemy's icon on the strip; -1 for none. Some have their own, boxes that bite share one, all others go by their picture.</summary>
    public int BtlActQueEmyIconGet(GameLib app, int index)
    {
        const int FirstIcon = 280, Biting = 146;
        if ((app.btl_chr_flg2[index] & BtlFlg2.Doll) != 0)
            return PicturesOfCalled[app.btl_hitogata_idx[index]];
        var enemy = app.btl_emy_no[index - app.btl_ply_max];
        for (var i = 0; i + 1 < GDAT.mon_irregular_icon_tbl.Length; i += 2)
            if (GDAT.mon_irregular_icon_tbl[i] == enemy)
                return GDAT.mon_irregular_icon_tbl[i + 1] - FirstIcon;
        if (IsNonHeniEmy(app, enemy) && app.btl_chr_agl[index] != 0)
            return Biting;
        var icon = GDAT.mon_icon_tbl[Math.Clamp((int)app.btl_chr_img_no[index], 0, GDAT.mon_icon_tbl.Length - 1)];
        return icon == -1 ? -1 : icon - FirstIcon;
    }

    /// <summary>[kind of a called fighter]: its face, on the sheet of battles.</summary>
    internal static readonly int[] PicturesOfCalled = [6, 8, 7, 11, 33, 9, 12, 10];

    /// <summary>The picture on the strip of an enemy whom the battle's sheet does not show: in another colour than its model's first, or of a later model. Else null.</summary>
    static string? PictureOfColour(GameLib app, int fighter)
    {
        const int FirstNotOnSheet = 58; // as mon_icon_tbl says
        int enemy = app.btl_emy_no[fighter - app.btl_ply_max], color = app.btl_chr_col_no[fighter];
        if (color == 0 && app.btl_chr_img_no[fighter] < FirstNotOnSheet)
            return null;
        var hasOwnIcon = BoxEnemy.Is(enemy) || GDAT.mon_irregular_icon_tbl.Where(static (_, i) => i % 2 == 0).Contains(enemy);
        var picture = $"mon/turns/mon{app.btl_chr_img_no[fighter]:00}p{color}";
        return !hasOwnIcon && Valtena.Engine.Runtime.Current.Resources.Has(picture + ".png") ? picture : null;
    }

    /// <summary>The fighter is aimed at.</summary>
    public bool IsTargetSetChr(GameLib app, int index) => IsBtlTargetSetChr(app, index);
}
