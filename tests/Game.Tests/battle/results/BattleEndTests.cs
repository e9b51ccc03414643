using GDATA;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Battles from the first blow to the field, and what they bring.</summary>
public class BattleEndTests
{
    const int E0 = BattleStage.Enemy, E1 = BattleStage.Enemy + 1, AlwaysAttacks = 0, Herb = 18, Sword = 60, Battery = 32, Experience = 389, Gold = 211; // of an enemy of level 10

    static readonly FighterValues Weak = new(Hp: 150, Attack: 20), Strong = new(Hp: 100_000, Attack: 2000, Agility: 90);

    /// <summary>Two enemies that are worth just their level.</summary>
    static BattleStage Begin(FighterValues party, FighterValues enemy)
    {
        var stage = new BattleStage(2);
        stage.App.scr_flg[Flg.Difficulty] = 0;
        stage.Begin([party, party], [enemy, enemy]);
        stage.App.btl_chr_lv_ave = 10;
        for (var i = 0; i < 2; i++)
        {
            (stage.App.monster_dat_tbl[i][EnemyColumn.Experience], stage.App.monster_dat_tbl[i][EnemyColumn.Gold]) = (100, 100);
            stage.App.btl_emy_thk[i] = AlwaysAttacks;
        }
        return stage;
    }

    [Fact]
    public void A_battle_in_which_everybody_attacks_is_won_and_pays()
    {
        using var stage = Begin(new(), Weak);
        var (core, app) = (stage.Core, stage.App);
        var gold = gameSystem.sint_get(app, stage.Vars, Hensu.Gold);
        var missing = gameSystem.sint_get(app, stage.Vars, Hensu.Experience);
        var won = stage.Vars[Hensu.BattlesWon];
        var (levels, battles) = ((stage.Vars[Hensu.Level], stage.Vars[Hensu.Level + 1]), app.sys_save[SysByte.ShopRestock]);
        gameSystem.sint_set(app, stage.Vars, Hensu.Experience + 2, 100); // the second member is close to its next level

        stage.StepUntil(() => app.btl_pha == BtlPha.Victory);
        Assert.Equal((0, 0, 0, 2), (stage.Hp(E0), stage.Hp(E1), app.btl_emy_max, app.btl_emy_death_cnt));
        Assert.Equal((2 * Experience, 2 * Gold), (app.btl_get_exp, app.btl_get_gold));
        (app.btl_chr_hp[0], app.btl_gold_up_flg, app.btl_exp_up_flg, core.ply_speed) = (1, true, true, 2);
        (app.getItem[0], app.getItemCount[0], app.getItem[1], app.getItemCount[1], app.get_item_cnt) = (Herb, 3, Battery, 1, 2);
        core.item_set(app, Herb, 0, 0);
        core.item_set(app, Battery, 98, 0);
        stage.StepUntil(() => app.gamPha == Pha.Field);

        Assert.Equal((3, 99), (core.item_get(app, Herb), core.item_get(app, Battery)));
        Assert.InRange(gameSystem.sint_get(app, stage.Vars, Hensu.Gold) - gold, 3 * Gold, 4 * Gold);
        Assert.InRange(missing - gameSystem.sint_get(app, stage.Vars, Hensu.Experience), 3 * Experience, 4 * Experience);
        Assert.Equal((levels.Item1, (short)(levels.Item2 + 1)), (stage.Vars[Hensu.Level], stage.Vars[Hensu.Level + 1]));
        Assert.Equal(core.GetCharaMaxHP(app, 0), core.chr_para_get(app, 0, ParaValue.Hp));
        Assert.Equal((battles + 1, won + 1), (app.sys_save[SysByte.ShopRestock], stage.Vars[Hensu.BattlesWon]));

        stage.Begin([new(), new()], [Weak]);
        Assert.Equal((2, 0, 0), (core.ply_speed, app.btl_get_gold, app.btl_get_gold_bonus)); // the next one is as fast, and pays for itself
        stage.StepUntil(() => app.gamPha == Pha.Field);
        Assert.Equal(won + 2, stage.Vars[Hensu.BattlesWon]);
    }

    [Fact]
    public void A_battle_in_which_everybody_attacks_can_be_lost()
    {
        using var stage = Begin(Weak, Strong);
        var app = stage.App;
        stage.StepUntil(() => app.btl_pha == BtlPha.Defeat);
        Assert.Equal((0, 0, app.btl_ply_max, "全滅した・・・"), (stage.Hp(0), stage.Hp(1), app.btl_ply_death, app.btl_msg_log_tbl));
        Assert.Empty(stage.Queue);
        stage.StepUntil(() => stage.IsOver);
        Assert.Equal(1, app.scr_flg[Flg.PartyLost]);
    }

    /// <summary>Hits beyond the deadly one: 5 percent more for each from the second on, and a skill point for each.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(2, 19, 10, 1)]
    [InlineData(3, 38, 21, 2)]
    public void Hits_beyond_the_deadly_one_pay(int hits, int exp, int gold, int points)
    {
        using var stage = Begin(new(), new());
        var app = stage.App;
        app.over_kill_num[E0] = (short)hits;
        stage.Core.BtlDeathSet(app, E0, 0, 0);

        Assert.Equal((Experience, Gold), (app.btl_get_exp, app.btl_get_gold));
        Assert.Equal((exp, gold, points), (app.btl_get_exp_bonus, app.btl_get_gold_bonus, app.btl_get_skill_point_bonus));
        Assert.Equal(Math.Max(hits - 1, 0), app.btl_max_over_kill);
    }

    [Fact]
    public void Coins_fly_over_who_falls()
    {
        using var stage = Begin(new(), new());
        stage.Core.BtlDeathSet(stage.App, E0, 0, 0);
        Assert.Equal((true, Experience), (stage.App.deathEfeReqFlgShou, stage.App.btl_get_exp));
    }

    [Fact]
    public void Enemies_of_the_story_leave_all_they_have_where_it_is_hard_and_who_felled_them_is_counted()
    {
        const int Hard = 2;
        using var stage = Begin(new(), new());
        var app = stage.App;
        (app.normalBtlMode, app.scr_flg[Flg.Difficulty]) = (false, Hard);
        (app.monster_dat_tbl[0][EnemyColumn.Drop], app.monster_dat_tbl[0][EnemyColumn.RareDrop]) = (Herb, Sword);
        var character = stage.Core.GetCharaID(app, 1);
        var defeats = stage.Vars[Hensu.Defeats + character] = short.MaxValue - 1;
        app.BtlActionQueDataList.Add(new(E0, 0, -1, -1, -1)); // it falls in its own turn: what it did came back

        stage.Core.BtlDeathSet(app, E0, 0, 1);

        Assert.Equal([Sword, Herb], app.getItem[..2]);
        Assert.Equal(defeats + 1, stage.Vars[Hensu.Defeats + character]);
        stage.Core.BtlEmyKnockOutTypeCounterAdd(app, E0, 1);
        Assert.Equal(short.MaxValue, stage.Vars[Hensu.Defeats + character]); // a full counter stays
    }

    [Fact]
    public void What_lies_where_an_enemy_comes_to_stand_flies_to_the_party()
    {
        using var stage = Begin(new(), new());
        var (core, app) = (stage.Core, stage.App);
        SceneObject Leave()
        {
            core.BtlEmyItemDropSet(app, E0, 0, 0, Herb);
            return app.getItemEfeObj[app.get_item_cnt - 1]!;
        }

        var (first, second) = (Leave(), Leave());
        var from = first.Transform.Position;
        core.BtlEmyDropEfectMoveChk(app, E0);
        stage.Step(25);
        Assert.True(System.Numerics.Vector3.Distance(from, first.Transform.Position) > 1);
        stage.Step(10);
        Assert.Equal((false, true), (first.Exists(), second.Exists()));

        var third = Leave();
        core.BtlImageAndObjectInit(app); // the fight is over, or begins again
        stage.Step();
        Assert.Equal((false, false), (second.Exists(), third.Exists()));
    }

    /// <summary>One enemy of five leaves something: 3 percent of all their rare thing, 16.5 the usual one.</summary>
    [Fact]
    public void Ordinary_enemies_seldom_leave_something()
    {
        const int Enemies = 4000, Normal = 1;
        using var stage = Begin(new(), new());
        var app = stage.App;
        (app.scr_flg[Flg.Difficulty], app.btl_emy_no[0]) = (Normal, 0);
        (app.monster_dat_tbl[0][EnemyColumn.Drop], app.monster_dat_tbl[0][EnemyColumn.RareDrop]) = (Herb, Sword);
        var found = new List<short>();
        for (var i = 0; i < Enemies; i++, app.get_item_cnt = 0)
        {
            stage.Core.BtlEmyDropItemSet(app, E0, 0);
            found.AddRange(app.getItem[..app.get_item_cnt]);
        }
        Assert.InRange(found.Count(static item => item == Herb), Enemies * 0.145, Enemies * 0.185);
        Assert.InRange(found.Count(static item => item == Sword), Enemies * 0.02, Enemies * 0.04);
    }

    /// <summary>Green gels leave their jelly to whoever looks for it, seven times of ten, until he has three.</summary>
    [Fact]
    public void A_quest_finds_as_many_things_as_it_asks_for()
    {
        const int Gel = 2, Jelly = 430, Quest = 134, Battles = 400;
        using var stage = Begin(new(), new());
        var (core, app, kills) = (stage.Core, stage.App, 0);
        app.btl_emy_no[0] = Gel;
        stage.Core.BtlEmyDropItemSet(app, E0, 0);
        Assert.Equal(0, core.item_get(app, Jelly));
        app.scr_flg[Flg.Quests + Quest] = QuestState.UnderWay;
        for (var quest = 0; quest < Battles; quest++)
        {
            core.item_set(app, Jelly, 0, 0);
            for (; core.item_get(app, Jelly) < 3; kills++, app.get_item_cnt = 0)
                core.BtlEmyDropItemSet(app, E0, 0);
        }
        Assert.InRange(kills, 3 * Battles / 0.75, 3 * Battles / 0.65);
        for (var i = 0; i < 20; i++, app.get_item_cnt = 0)
            core.BtlEmyDropItemSet(app, E0, 0);
        Assert.Equal(3, core.item_get(app, Jelly));
    }

    [Fact]
    public void Who_was_struck_down_does_not_stand_up_before_he_falls()
    {
        using var stage = new BattleStage(2);
        stage.Begin([new(Hp: 50, Agility: 10), new(Agility: 10)], [new(Attack: 900, Agility: 90)]);
        stage.Orders = static _ => new(BtlChoice.Guard);
        stage.StepUntil(() => stage.App.btl_chr_hp_write[0] == 0 || stage.App.btl_chr_hp_write[1] == 0);
        var fallen = stage.App.btl_chr_hp_write[0] == 0 ? 0 : 1;
        var animator = (FigureAnimator)GSYS.obj_animator[stage.Core.GetCharaID(stage.App, fallen)]!;
        for (var frame = 0; frame < 120; frame++)
        {
            Assert.Equal("death", animator.Motion);
            stage.Step();
        }
        Assert.Equal(0, stage.Hp(fallen));
    }

    /// <summary>Who falls leaves the order of turns, who comes back is in it again; and nobody falls twice.</summary>
    [Fact]
    public void The_fallen_leave_the_order_of_turns_and_come_back_into_it()
    {
        using var stage = Begin(new(), new());
        var (core, app) = (stage.Core, stage.App);
        app.BtlActionQueDataList.Add(new(0, 0, -1, -1, -1));
        app.BtlActionQueDataList.Add(new(1, 0, -1, -1, -1));
        core.BtlDeathSet(app, 0, 0, E0);
        core.BtlDeathSet(app, 0, 0, E0);
        Assert.Equal([1], stage.Queue);
        Assert.Equal(new short[] { 1, E0, E1 }, Order().Order());

        Assert.Equal(300, core.BtlRevivalSet(app, 0, 30, 0));
        core.BtlRevivalSet(app, 1, 100, 0); // it had never fallen
        Assert.Equal(new short[] { 0, 1, E0, E1 }, Order().Order());
        Assert.Equal((300, 7), (stage.Hp(0), app.btl_ply_death));
        Assert.Equal(app.btlChrAverageSpd * 40, app.btl_act_que_time_cnt[0]);

        short[] Order() => app.btl_act_que_tbl[..(app.btl_chr_max - app.btl_chr_death)];
    }

    /// <summary>The fallen wait out of sight.</summary>
    [Fact]
    public void An_enemy_that_is_called_back_stands_in_its_place_at_once()
    {
        using var stage = Begin(new(), new());
        var place = Place();
        stage.App.btl_chr_flg[E0] |= BtlFlg.Revives;
        stage.Core.BtlDeathSet(stage.App, E0, 0, -1);
        stage.Core.BtlChrPositionReset(stage.App, isKyouseiReset: false);
        Assert.NotEqual(place, Place());
        stage.Core.BtlRevivalSet(stage.App, E0, 100, 0);
        Assert.Equal(place, Place());

        static System.Numerics.Vector3 Place() => GSYS.cobj3d_tbl[ModelSlot.Enemies]!.Transform.LocalPosition;
    }

    [Theory]
    [InlineData(150, 0, 1000)]
    [InlineData(30, 0, 300)]
    [InlineData(0, 0, 1)]
    [InlineData(0, 5000, 1000)]
    public void Revival_gives_percent_or_points_but_at_least_one(int percent, int points, int hp)
    {
        using var stage = Begin(new(), new());
        stage.Core.BtlDeathSet(stage.App, 0, 0, -1);
        stage.Core.BtlRevivalSet(stage.App, 0, percent, points);
        Assert.Equal(hp, stage.Hp(0));
    }

    [Fact]
    public void Experience_is_enough_for_several_levels_but_stops_at_the_last_one()
    {
        const int BeforeLast = 97, Last = 98;
        using var stage = new BattleStage(2);
        var (core, app) = (stage.Core, stage.App);
        (stage.Vars[Hensu.Level], app.lvup_cnt[0][0]) = (BeforeLast, 0);
        gameSystem.sint_set(app, stage.Vars, Hensu.Experience, 10);

        Assert.Equal(1, core.exp_dat_set(app, 0, 9_999_999));
        gameSystem.sint_set(app, stage.Vars, Hensu.Experience + 2, 10);
        Assert.Equal(1, core.exp_dat_set(app, 1, 10));
        core.ResultLvUp(app, 0);

        Assert.Equal((Last, 0), (stage.Vars[Hensu.Level], gameSystem.sint_get(app, stage.Vars, Hensu.Experience)));

        var (next, nextRank) = (GDAT.ply_next_lv, GDAT.ply_next_skill_lv);
        (stage.Vars[Hensu.Level + 1], app.lvup_cnt[0][1]) = (10, 0);
        gameSystem.sint_set(app, stage.Vars, Hensu.Experience + 2, 10);
        Assert.Equal(3, core.exp_dat_set(app, 1, 10 + next[11] + next[12] + 1));
        Assert.Equal(next[13] - 1, gameSystem.sint_get(app, stage.Vars, Hensu.Experience + 2));
        stage.Vars[GDAT.zoku_lv_idx[0] + 1] = 10;
        Assert.Equal(2, core.skill_point_set(app, 1, 0, nextRank[10] + nextRank[11] + 1, 99));
        Assert.Equal(1, core.GetCharaSkillExp(app, 1, 0));
    }

    [Theory]
    [InlineData(0, 0)] // the maximum falls by 12
    [InlineData(20, 8)]
    public void Nobody_owes_GP_after_a_level_up_where_the_game_is_hard(int before, int after)
    {
        const int BeforeFall = 96;
        using var stage = new BattleStage(1);
        var (core, app) = (stage.Core, stage.App);
        (stage.Vars[Hensu.Level], app.scr_flg[Flg.Difficulty]) = (BeforeFall, Difficulty.Hard);
        core.lvup_dat_set(app, 0, 1, 0, 0);
        app.btl_chr_sp_max[0] = core.GetCharaMaxMP(app, 0);
        app.btl_chr_sp[0] = before;

        core.ResultLvUp(app, 0);

        Assert.Equal((after, after), (app.btl_chr_sp[0], stage.Vars[Hensu.Mp]));
    }

    [Theory]
    [InlineData(0, 6, 0, 2, 6)] // 3 and 5 are needed, then 7
    [InlineData(0, 5, 1, 2, 5)]
    [InlineData(97, 321, 0, 0, 321)]
    [InlineData(97, 400, 0, 1, 0)]
    [InlineData(98, 7, 0, 0, 0)]
    public void Ranks_ahead_are_counted_up_to_the_last_one(int rank, int experience, int from, int count, int left)
    {
        const int Element = 2, Place = 8 * Element + 1;
        using var stage = new BattleStage(2);
        (stage.Vars[Hensu.ElementRank + Place], stage.Vars[Hensu.ElementExperience + Place]) = ((short)rank, (short)experience);
        Assert.Equal((count, left), (stage.Core.magic_lv_up_chk(stage.App, 1, Element, from, 0), stage.Core.GetCharaSkillExp(stage.App, 1, Element)));
    }

    [Fact]
    public void The_result_knows_what_is_still_to_be_gained_and_shown()
    {
        const int Own = 6, Light = 25;
        using var stage = Begin(new(), Weak);
        var (core, app) = (stage.Core, stage.App);
        Assert.Equal((0, 0, 2, 0), (core.BtlGetSkillValue(app, 0), core.BtlResultSkillGetChk(app, 0), core.BtlResultSkillGetChk(app, 1), core.BtlGetSkillID(app, 0)));
        var skill = GDAT.skl_start_tbl[Own];
        stage.Vars[Hensu.Level] = (short)GDAT.skill_data_tbl[skill][SkillColumn.Needs];
        core.SetCharaSkillFlag(app, 0, skill, false);
        core.ButuriSkillMasterChk(app, 0);
        Assert.Equal((skill, 1, 1), (core.BtlGetSkillID(app, 0), core.BtlResultSkillGetChk(app, 0), core.BtlResultSkillGetChk(app, 1)));
        Assert.NotEqual(skill, core.BtlGetSkillID(app, 0, skill));
        core.get_skill_cnt[0] = core.BtlGetSkillValue(app, 0);
        Assert.Equal(2, core.BtlResultSkillGetChk(app, 1));

        Assert.False(core.BtlResultLvUpEndChk(app, -1));
        app.role_lvup_cnt[1][3] = 1;
        Assert.True(core.BtlResultLvUpEndChk(app, -1));
        (app.role_lvup_cnt[1][3], app.lvup_wait[1]) = (0, Light);
        Assert.Equal([true, true, false], new[] { -1, Light, Light - 1 }.Select(time => core.BtlResultLvUpEndChk(app, time)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 2)]
    public void Magic_of_ones_own_elements_comes_with_the_level(int idx, int mode)
    {
        const int Speed = 1, Early = 47, Now = 48, Later = 49, OfPower = 39;
        using var stage = new BattleStage(2);
        stage.Vars.AsSpan(Hensu.Elements + 3 * idx, 3).Fill(Speed);
        stage.Vars[Hensu.Level + idx] = (short)(GDAT.skill_data_tbl[Now][SkillColumn.Needs] - 1);
        stage.Core.MagicSkillMasterChk(stage.App, idx, mode);
        Assert.Equal([true, true, false, false], new[] { Early, Now, Later, OfPower }.Select(skill => stage.Core.GetCharaSkillFlag(stage.App, idx, skill)));
    }

    /// <summary>A skill of one's own needs a level, one of an element a rank in it, and a combined one ranks in all four.</summary>
    [Fact]
    public void Skills_come_with_the_level_or_the_ranks_that_they_need()
    {
        const int Own = 6, OfElement = 12, Combined = 16, Element = 1;
        using var stage = new BattleStage(2);
        var (core, app) = (stage.Core, stage.App);
        int FirstOf(int list) => Enumerable.Range(GDAT.skl_start_tbl[list], GDAT.skl_max_tbl[list]).First(static skill => GDAT.skill_data_tbl[skill][SkillColumn.Needs] > 2);
        bool Knows(int skill) => core.GetCharaSkillFlag(app, 0, skill);

        var (own, ofElement) = (FirstOf(Own), FirstOf(OfElement + Element));
        stage.Vars[Hensu.Level] = (short)(GDAT.skill_data_tbl[own][SkillColumn.Needs] - 3); // level 1 is 0
        Assert.Equal([false, true], new[] { 1, 2 }.Select(_ => { core.ResultLvUp(app, 0); return Knows(own); }));
        stage.Vars[GDAT.zoku_lv_idx[Element]] = (short)(GDAT.skill_data_tbl[ofElement][SkillColumn.Needs] - 3);
        Assert.Equal([false, true], new[] { 1, 2 }.Select(_ => { core.ResultSkillLvUp(app, 0, Element); return Knows(ofElement); }));

        var (combined, ranks) = (GDAT.skl_start_tbl[Combined], core.sp_skill_master_lv_tbl[0]);
        for (var missing = 0; missing <= 4; missing++)
        {
            for (var element = 0; element < 4; element++)
                stage.Vars[GDAT.zoku_lv_idx[element]] = (short)(ranks[element] - 1 - (element == missing ? 1 : 0));
            core.fukugou_skill_set(app, 0);
            Assert.Equal(missing == 4, Knows(combined));
        }
    }
}
