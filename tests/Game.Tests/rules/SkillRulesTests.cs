using GDATA;
using ITEMSTR;
using RoREZ.Info;

namespace Valtena.Game.Tests;

/// <summary>Skills: learning, costs, waits, power, reach and levels. The figures are reckoned by hand from the tables.</summary>
public sealed class SkillRulesTests : IDisposable
{
    const int Breaker = 5; // cost 62, power 430, element 1, waits 25
    const int Edge = 87; // own skill, cost 10, waits 30

    readonly SkillStage stage = new();

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    short[] Vars => stage.Vars;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Learning_costs_stones_and_counts_once_for_missions()
    {
        var skills = new Skill();
        Vars.AsSpan(Hensu.MissionCounters, 40).Clear();
        for (var kind = 0; kind < 4; kind++)
            Core.hen_stone_add(App, 10 - Core.GetStone(App, kind), kind);
        skills.SkillUnLock(32, 1, true, [3, 3, 3, 30]);
        skills.SkillUnLock(32, 2, true, [3, 3, 3, 0]);
        Assert.Equal([4, 4, 4, 0], Enumerable.Range(0, 4).Select(kind => Core.GetStone(App, kind)));
        Assert.Equal((true, true, false), (skills.IsSkillLearning(1, 32), skills.IsSkillLearning(2, 32), skills.IsSkillLearning(0, 32)));
        Assert.Equal([1, 1, 1, 1, 1, 1, 0], new[] { 7, 16, 27, 17, 28, 36, 22 }.Select(mission => (int)Vars[Hensu.MissionCounters + mission]));
        Core.SetCharaSkillFlag(App, 0, 39, true);
        Core.SetCharaSkillFlag(App, 1, 39, true);
        Assert.Equal((1, 1), (Vars[Hensu.MissionCounters + 22], Vars[Hensu.MissionCounters + 32]));
        Core.SetCharaSkillFlag(App, 1, 39, false);
        Assert.Equal((true, false, false), (Core.GetPartySkillFlag(App, 39), Core.GetCharaSkillFlag(App, 1, 39), Core.GetCharaSkillFlag(App, 0, -1)));
        Assert.Equal([new(2, 10), new(3, 45), new(-1, 0), new(-1, 0)], skills.GetUseRankData(22)!);
    }

    [Fact]
    public void Lists_have_what_is_learned_in_battle_and_the_rest_before()
    {
        Assert.Equal([16, 17, 19, 18, 20, 22, 21, 23], Core.GetHaveSkillList(App, 2, 0, false)); // by the rank in light
        Assert.Equal([88, 89, 90, 91, 92, 93, 94], Core.GetHaveSkillList(App, 6, 1, false));
        Assert.Empty(Core.GetHaveSkillList(App, 7, 0, false));
        Core.item_set(App, 454, 1, 0);
        Assert.Equal([34], Core.GetHaveSkillList(App, 7, 0, false));
        foreach (var skill in new[] { 18, 17, 39, 34 })
            Core.SetCharaSkillFlag(App, 0, skill, true);
        Assert.Equal([17, 18], Core.GetHaveSkillList(App, 2, 0, true));
        Assert.Equal([34], Core.GetHaveSkillList(App, 7, 0, true));
        Assert.Empty(Core.GetHaveSkillList(App, 11, 0, true)); // passive ones are not used
        Assert.Equal([39, 40, 41, 42, 43, 44, 45, 46], Core.GetHaveSkillList(App, 11, 0, false));
        Assert.Equal([71, 72, 73, 74, 75, 76, 77, 78, 79, 80], Core.GetHaveSkillList(App, 15, 0, false));
        Assert.Empty(Core.GetHaveSkillList(App, 16, 0, false));
    }

    /// <param name="gear">A weapon: 93 makes jin force 15 % dearer and stronger, 105 ends its waits, 123 shortens all by 10.</param>
    [Theory]
    [InlineData(Breaker, 0, 0, 62, 25)]
    [InlineData(Breaker, 59, 0, 53, 25)] // 62 - 9: 15 % less
    [InlineData(Breaker, 0, 93, 71, 25)]
    [InlineData(Breaker, 59, 93, 62, 25)]
    [InlineData(Breaker, 47, 0, 62, 15)] // faster than every enemy
    [InlineData(Breaker, 47, 105, 62, -10)]
    [InlineData(Breaker, 0, 123, 62, 15)]
    [InlineData(Edge, 0, 93, 10, 30)]
    [InlineData(Edge, 75, 105, 9, 30)]
    [InlineData(Edge, 59, 123, 9, 20)] // 10 - 1: 15 % is 1
    [InlineData(123, 59, 123, 0, -10)]
    public void Costs_and_waits_follow_passive_skills_and_gear(int skill, int passive, int gear, int cost, int wait)
    {
        stage.BeginBattle();
        if (passive > 0)
            stage.SetPassives(2, passive);
        Vars[Hensu.Weapon + 2] = (short)(gear > 0 ? gear : -1);
        Assert.Equal((cost, wait), (Core.GetSkillMP(App, skill, 2, false), Core.GetSkillWait(App, skill, 2)));
        Assert.Equal(GDAT.skill_data_tbl[skill][1], Core.GetSkillMP(App, skill, 2, true));
        if (passive > 0)
        {
            Core.SetCharaSkillFlag(App, 2, passive, false); // set, but no longer learned
            Assert.Equal(0, Core.GetBtlPassiveKouka(App, 2, 617, skill) + Core.GetBtlSkillShouhiPassiveKoukaExection(App, 2, 635));
        }
    }

    [Fact]
    public void What_spares_a_cost_or_a_wait_once_is_used_up()
    {
        stage.BeginBattle(formation: 4);
        Assert.Equal(74, Core.GetSkillShouhi(App, 0, Breaker, false)); // 20 % more
        App.natk_skill_tuigeki_flg = App.MaeAtkChk = App.EmySizeChk = true;
        Assert.Equal((0, 74), (Core.GetSkillShouhi(App, 0, Breaker, false), Core.GetSkillShouhi(App, 0, Breaker, false)));
        Assert.Equal((-20, 25), (Core.SkillHandouGet(App, 0, Breaker), Core.SkillHandouGet(App, 0, Breaker)));
        (App.btl_chr_stat[0], App.btl_chr_stat[1]) = (0x8000, 0); // heavy limbs
        Assert.Equal((50, 25), (Core.SkillHandouGet(App, 0, Breaker), Core.SkillHandouGet(App, 1, Breaker)));
        App.BtlActionQueDataList.Add(new gameSystem.ActQueData(0, 128, Breaker, 0, 0));
        Assert.Equal(0, Core.GetSkillShouhi(App, 0, Breaker, true));
    }

    [Fact]
    public void Passive_effects_work_for_whom_they_are_set()
    {
        stage.BeginBattle();
        stage.SetPassives(1, 58, 64, 77, 39);
        bool Works(int fighter, int effect, int data = 0) => Core.BtlPassiveKoukaExection(App, fighter, effect, data);
        Assert.Equal((true, false, false), (Works(1, 603), Works(0, 603), Works(1, 602)));
        Assert.Equal((true, false), (Works(1, 625, 16), Works(1, 625, 18)));
        Assert.Equal((30, 0, 0), (Core.GetBtlPassiveKouka(App, 1, 607), Core.GetBtlPassiveKouka(App, 2, 607), Core.GetBtlPassiveKouka(App, 1, 606)));
        App.btl_chr_flg2[1] = BtlFlg2.NoPassives;
        Assert.False(Works(1, 603));
        App.btl_chr_flg2[1] = 0;
        App.dollActionFlg = true;
        Assert.False(Works(1, 603));
        App.dollActionFlg = false;
        stage.SetPassives(2, 60); // 5 % of all blows do nothing
        var spared = Enumerable.Range(0, 2000).Count(_ => Works(2, 644));
        Assert.InRange(spared, 70, 170);
    }

    /// <summary>Two of three attack harder, the second of them never sleeps.</summary>
    [Theory]
    [InlineData(-1, 60, false)]
    [InlineData(2, 60, true)]
    [InlineData(1, 30, false)]
    public void Passive_effects_of_the_party_are_those_of_who_stands(int fallen, int harder, bool lastIsAwake)
    {
        stage.BeginBattle();
        stage.SetPassives(0, 39);
        stage.SetPassives(1, 39, 64);
        App.player_max = 3;
        for (var member = 0; member < App.player_max; member++)
            App.btl_chr_hp_write[member] = member == fallen ? 0 : 100;
        Assert.Equal((harder, lastIsAwake),
            (Core.GetBtlAllPassiveKouka(App, PassiveEffect.AttacksHarder), Core.BtlAllPassiveKoukaExection(App, PassiveEffect.NoSleep)));
    }

    /// <param name="state">What is so in this battle.</param>
    [Theory]
    [InlineData(0, "", "")]
    [InlineData(0, "no points", "ＧＰが足りません。")]
    [InlineData(81, "no points", "")]
    [InlineData(81, "no charge", "ＣＨＧが足りません。")]
    [InlineData(2, "", "ランクが足りません。")] // rank 16 of power
    [InlineData(2, "rank 15", "ランクが足りません。")]
    [InlineData(2, "rank 16", "")]
    [InlineData(90, "", "")]
    [InlineData(90, "alone", "対象が見つかりませんでした。")]
    [InlineData(134, "", "対象が見つかりませんでした。")] // revives
    [InlineData(134, "one fell", "")]
    [InlineData(117, "", "")]
    [InlineData(117, "apart", "対象が見つかりませんでした。")]
    public void Battles_tell_why_a_skill_cannot_be_used(int skill, string state, string message)
    {
        stage.BeginBattle();
        for (var fighter = 0; fighter < 6; fighter++)
        {
            var isThere = fighter == 0 || state != "alone";
            App.btl_chr_hp[fighter] = App.btl_chr_hp_write[fighter] = isThere && !(fighter == 5 && state == "one fell") ? 100 : 0;
            (App.btl_chr_sp_write[fighter], App.btl_chr_bp_write[fighter]) = (state == "no points" ? 14 : 300, state == "no charge" ? 1 : 10);
            App.btl_chr_area[fighter] = (short)(fighter == 0 ? 0 : state == "apart" ? 8 : fighter);
        }
        Vars[Hensu.ElementRank] = (short)(state.StartsWith("rank") ? int.Parse(state[5..]) - 1 : 0);
        var skills = new Skill();
        Assert.Equal(message == "", skills.IsBtlSkillUse(skill));
        Assert.Equal((message, message != "", state == "no points" && message != ""), (skills.GetSkillUseErrorMessage(), skills.IsSkillListGrayDown(skill, 0), skills.IsBtlSkillErrMP()));
    }

    /// <summary>What is chosen on the screen leads to the choice of a target, unless there is only one.</summary>
    [Theory]
    [InlineData(0, 1, BtlPha.ChooseEnemy, false)]
    [InlineData(0, 2, BtlPha.ChooseEnemy, true)]
    [InlineData(15, 2, BtlPha.ChooseEnemy, false)] // all of them
    [InlineData(16, 1, BtlPha.ChooseFriend, true)]
    public void A_chosen_skill_goes_on_to_its_target(int skill, int enemies, int phase, bool isOpen)
    {
        stage.BeginBattle();
        App.btl_chr_max = (short)(SkillStage.Enemy + enemies);
        App.btl_chr_hp[SkillStage.Enemy + enemies - 1] = 50;
        (App.btl_pha, App.SelSkillItemNum, App.joyTrg) = (BtlPha.Skills, -1, 0);
        new Skill().UseInBattle(skill);
        new Skill().UseInBattle(99); // one waits already
        Core.menu_skill_ctrl(App, 0);
        Assert.Equal((phase, isOpen, skill, -1), (App.btl_pha, App.tap_key_select, App.selectSkillIdx, App.SelSkillItemNum));
        Assert.Equal((BtlPha.Skills, BtlFlg.SkillWaits), (App.ret_btl_pha[App.ret_btl_pha_idx - 1], App.btl_chr_flg[0] & BtlFlg.SkillWaits));
    }

    [Fact]
    public void Sets_of_passive_skills_have_a_limit()
    {
        var skills = new Skill();
        foreach (var (level, most) in new[] { (1, 10), (19, 10), (20, 20), (79, 40), (80, 50), (99, 50) })
        {
            Vars[Hensu.Level] = (short)(level - 1);
            Assert.Equal(most, skills.GetUseExSkillCost(0));
        }
        foreach (var skill in new[] { 45, 80 })
            skills.ExSkillSet(skill, 0, 1);
        Assert.Equal([45, 80], skills.GetExSkillList(0));
        App.RanHandouZeroFlg = App.btlEveryActResetFlg[2] = true; // the last battle ended with a skill that was free
        Assert.Equal(27, skills.GetSelectExSkillTotalCost(0)); // 3 and 24
        Assert.Equal((false, true, true, false), (skills.IsReverseSetCheck(45, 0), skills.IsReverseSetCheck(61, 0), skills.IsReverseSetCheck(69, 0), skills.IsReverseSetCheck(46, 0)));
        skills.AllExSkillRemove(0);
        Assert.Empty(skills.GetExSkillList(0));
    }

    /// <summary>Those that strike have a power of 200 here.</summary>
    [Theory]
    [InlineData(Breaker, 0, 200)]
    [InlineData(Breaker, 93, 230)]
    [InlineData(14, 93, 205)] // 15 %, over six strikes
    [InlineData(18, 93, -1)] // heals
    [InlineData(142, 93, 0)]
    [InlineData(123, 93, 450)] // a doll with a chip
    public void Power_follows_gear_and_chips(int skill, int gear, int power)
    {
        Vars[Hensu.Weapon + 3] = (short)(gear > 0 ? gear : -1);
        Vars[Hensu.DollParts + 6 * 3 + 2] = (short)(skill == 123 ? 376 : -1);
        ref var ofSkill = ref GDAT.skill_data_tbl[skill][SkillColumn.Power];
        var before = ofSkill;
        ofSkill = (short)(before > 0 ? 200 : before);
        var told = new Skill().GetPower(skill, 3);
        ofSkill = before;
        Assert.Equal(power, told);
    }

    [Fact]
    public void Speed_makes_a_skill_stronger()
        => Assert.Equal(GDAT.skill_data_tbl[107][SkillColumn.Power] + Core.GetCharaSPD(App, 3), new Skill().GetPower(107, 3));

    [Theory]
    [InlineData(0, -1, "X........")]
    [InlineData(3, -1, "Xxx......")]
    [InlineData(10, -1, "X..x..x..")]
    [InlineData(6, -1, "Xx.xx....")]
    [InlineData(22, -1, ".x.xXx.x.")]
    [InlineData(7, -1, "Xxxxxxxxx")]
    [InlineData(16, -1, "F........")]
    [InlineData(117, -1, "f..Nf.f..")]
    [InlineData(0, 30, "..x.x.X..")]
    [InlineData(0, 8, ".........")]
    [InlineData(0, 22, ".........")]
    [InlineData(0, 26, "Xxx......")]
    public void Ranges_reach_their_cells(int skill, int range, string cells)
    {
        var icons = new Dictionary<char, int> { ['.'] = 234, ['X'] = 229, ['x'] = 230, ['F'] = 232, ['f'] = 233, ['N'] = 231 };
        Assert.Equal(cells.Select(cell => icons[cell]), Core.GetSkillTargetArea(App, skill, range, 0));
    }

    [Fact]
    public void Strengthened_skills_have_levels_of_their_own()
    {
        foreach (var (count, level, power, gauge) in new[] { (0, 1, 0, 0), (97, 98, 970, 0), (98, 99, 1000, 5), (9990, 99, 1000, 5) })
        {
            Core.SkillKyoukaCountAddChr(App, 4, 3, count - Core.SkillKyoukaCountGetChr(App, 4, 3));
            Assert.Equal((level, power, gauge), (Core.GetSkillLv(App, 4, 3), Core.GetSkillLvAddIryoku(App, 4, 3), Core.GetSkillGauge(App, 4, 3)));
        }
        Core.SkillKyoukaCountAddChr(App, 4, 3, 20);
        Core.SkillKyoukaCountAddChr(App, 5, 105, 7);
        Core.SkillKyoukaCountAddChr(App, 5, 186, 7);
        Assert.Equal((9999, 0, 0, 7, 0), (Core.SkillKyoukaCountGetChr(App, 4, 3), Core.SkillKyoukaCountGetChr(App, 3, 3), Core.SkillKyoukaCountGetChr(App, 4, 0),
            Core.SkillKyoukaCountGetChr(App, 0, 105), Core.SkillKyoukaCountGetChr(App, 0, 186)));
    }

    [Fact]
    public void Elements_have_ranks_and_rings_open_them()
    {
        (Vars[Hensu.ElementRank + 8 + 2], Vars[Hensu.ElementExperience + 8 + 2]) = (26, 5);
        Assert.Equal((27, 50), (Core.GetSkillZokuRankNum(App, 2, 1), Core.GetSkillZokuRankNextExp(App, 2, 1)));
        Vars[Hensu.ElementRank + 8 + 2] = 120;
        Assert.Equal((99, -1), (Core.GetSkillZokuRankNum(App, 2, 1), Core.GetSkillZokuRankNextExp(App, 2, 1)));
        (Vars[Hensu.Accessory], Vars[Hensu.Accessory + 1], Vars[Hensu.Accessory + 2], Vars[Hensu.Accessory + 3]) = (248, 260, 262, 263);
        Core.SetChrUseZokuTbl(App);
        Assert.Equal([1, 4, 1, 0, 0, 0], App.chrUseZokuNum);
        Assert.Equal((1, 50, -1, 3, 35, -1, 0), (App.chrUseZokuTbl[0, 0], App.chrUseZokuLimitTbl[0, 0], App.chrUseZokuTbl[0, 1], App.chrUseZokuTbl[1, 3],
            App.chrUseZokuLimitTbl[1, 3], App.chrUseZokuTbl[2, 0], App.chrUseZokuLimitTbl[2, 0]));
        Assert.Equal((50, 0, 35, 0), (Core.IsChrUseZokuLimitLv(App, 0, 1), Core.IsChrUseZokuLimitLv(App, 0, 0), Core.IsChrUseZokuLimitLv(App, 1, 2), Core.IsChrUseZokuLimitLv(App, 3, 0)));
    }

    /// <summary>Whatever the tables say, a skill can be read, aimed and, once its owner has grown up, paid.</summary>
    [Fact]
    public void Every_skill_can_be_read_aimed_and_paid()
    {
        const int MostCharge = 10, MostStones = 999;
        var faults = new List<string>();
        for (var skill = 0; skill <= 143; skill++)
        {
            var (row, isPassive) = (GDAT.skill_data_tbl[skill], Core.IsPassiveSkill(skill));
            Check(Core.GetSkillName(App, skill).Trim().Length > 0, "no name");
            Check(Core.GetSkillDescription(App, skill)[0] is { Length: > 0 }, "no description");
            Check(Core.GetSkillFlaver(App, 0, skill)[0] is { Length: > 0 }, "no tale");
            Check(isPassive || Core.GetSkillTargetArea(App, skill, -1, 0).Any(icon => icon != 234), "no target area");
            Check(row[1] > 0 || Core.IsDollSkill(skill), "no cost");
            if (skill < GDAT.skill_shouhi_item_tbl.Length)
                Check(GDAT.skill_shouhi_item_tbl[skill].All(stones => stones <= MostStones), "more stones than one can have");
            for (var chr = 0; chr < Hensu.PartySlots; chr++)
            {
                (Vars[Hensu.Level + chr], App.scr_hensu[Hensu.MaxMpAdded + chr]) = (98, 0);
                Core.lvup_dat_set(App, chr, 2, 0, 0);
                var most = isPassive ? new Skill().GetUseExSkillCost(chr) : Core.IsPowSkill(skill) ? MostCharge : Core.GetCharaMaxMP(App, chr);
                Check(Core.GetSkillMP(App, skill, chr, true) <= most, $"character {chr} never has the {row[1]} points");
            }

            void Check(bool isSound, string fault)
            {
                if (!isSound)
                    faults.Add($"{skill} {Core.GetSkillName(App, skill)}: {fault}");
            }
        }
        for (var skill = SkillNumbers.EnemySkills; skill < SkillNumbers.EnemySkills + ISTR.enemy_skill_name_tbl.Length; skill++)
            if (Core.GetSkillName(App, skill) is "" or "未定")
                faults.Add($"{skill}: no name");
        Assert.Empty(faults);
        Assert.Equal(("未定", "予備", "バッシュ+2"), (Core.GetSkillName(App, SkillNumbers.EnemySkills + ISTR.enemy_skill_name_tbl.Length), Core.GetSkillName(App, 186), Core.GetSkillName(App, 0, 2)));
    }

    [Fact]
    public void What_screens_ask_every_frame_allocates_nothing()
    {
        stage.BeginBattle(formation: 4);
        stage.SetPassives(1, 47, 59, 60);
        Vars[Hensu.Weapon + 1] = 93;
        Assert.Equal(0, Allocated.Least(() =>
        {
            for (var skill = 0; skill < 144; skill++)
                _ = Core.GetSkillMP(App, skill, 1, false) + Core.GetSkillWait(App, skill, 1) + Core.SkillPowerGet(App, 1, skill, 100, 0, 0, 0, 1)
                    + Core.get_skill_icon(App, skill) + Core.GetSkillLv(App, 1, skill) + Core.GetSkillName(App, skill).Length
                    + (Core.IsUseExSkill(App, 1, skill) ? 1 : 0) + (Core.BtlPassiveKoukaExection(App, 1, 603) ? 1 : 0)
                    + Core.GetSkillDescription(App, skill).Length;
            for (var chr = 0; chr < 6; chr++)
                _ = DollSystem.DollCtrl.GetBattery(chr) + DollSystem.DollCtrl.GetBatteryMax(chr) + DollSystem.DollCtrl.GetSkillRange(chr, 123)
                    + Core.GetCharaSakusen(App, chr, 2) + Core.GetJinkeiCharaID(App, chr, 3) + Core.GetJinkeiPosChr(App, 2, chr) + Core.get_chr_name(App, chr).Length
                    + Core.BtlDamageChgJinkeiKoukaExection(App, chr, 9) + Core.monster_lv_chk_sub(App, chr) + Core.getPositionChr(App, chr);
        }));
    }
}
