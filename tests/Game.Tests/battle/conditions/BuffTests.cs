namespace Valtena.Game.Tests;

/// <summary>Values that rise and fall, what takes enhancements away, and turns that come sooner.</summary>
public class BuffTests
{
    const int Enemy = BattleStage.Enemy, Back = 6, Turn = 40;

    /// <summary>Gear 420 turns falls into rises, 200 keeps values from falling, and 335 and 337 make changes last a turn longer.</summary>
    [Theory]
    [InlineData(0, 10, 0, 10, BtlStat.AttackUp, 5)]
    [InlineData(15, 10, 0, 20, BtlStat.AttackUp, 5)]
    [InlineData(20, 10, 0, 20, BtlStat.AttackUp, 0)]
    [InlineData(10, -10, 0, 0, 0, 5)]
    [InlineData(0, -10, 0, -10, BtlStat.AttackDown, 5)]
    [InlineData(-15, -10, 0, -20, BtlStat.AttackDown, 5)]
    [InlineData(0, -10, 420, 10, BtlStat.AttackUp, 5)]
    [InlineData(0, -10, 200, 0, 0, 0)]
    [InlineData(0, 10, 335, 10, BtlStat.AttackUp, 6)]
    [InlineData(0, -10, 337, -10, BtlStat.AttackDown, 6)]
    public void A_value_changes_as_far_as_it_can(int before, int by, int gear, int after, int marks, int turns)
    {
        using var fight = new Fight(Back);
        var app = fight.App;
        fight.Wear(0, gear, 1);
        app.btl_chr_add_str[0] = (short)before;
        app.btl_chr_stat[0] = before switch { > 0 => BtlStat.AttackUp, < 0 => BtlStat.AttackDown, _ => 0 };
        var mode = BtlValue.Attack + (by < 0 ? BtlValue.Count : 0);
        var shown = fight.Core.BtlStatusChangeCtrl(app, 0, 0, by, 0, mode, 5, 5, DamKind.ValueUp + mode, by < 0 ? -20 : 20, false, 1);
        Assert.Equal((after, marks, turns), (app.btl_chr_add_str[0], app.btl_chr_stat[0], app.btl_stat_chk_max_cnt[0][BtlCounter.Attack]));
        Assert.Equal((turns != 0, turns != 0 ? 1 : 0), (app.attack_hit_flg, shown));
    }

    [Fact]
    public void A_raised_value_comes_back_after_its_turns()
    {
        using var stage = new BattleStage(2);
        stage.Begin([new(Hp: 90000), new(Hp: 90000)], [new(Hp: 90000)]);
        var app = stage.App;
        stage.Core.BtlAllParameterUpSet(app, 0, 0, 10, 0);
        int[] Values() => [app.btl_chr_add_agl[0], app.btl_chr_add_str[0], app.btl_chr_add_def[0], app.btl_chr_add_int[0], app.btl_chr_add_mdef[0]];
        Assert.Equal([10, 10, 10, 10, 10], Values());
        var turns = 0;
        for (var before = app.btl_chr_turn[0]; turns < 5; turns++, before = app.btl_chr_turn[0])
        {
            Assert.Equal(10, app.btl_chr_add_str[0]);
            stage.StepUntil(() => app.btl_chr_turn[0] != before);
        }
        stage.StepUntil(() => Values().All(static value => value == 0), 120);
        Assert.Equal(0, app.btl_chr_stat[0] & BtlStat.AnyUp);
    }

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 4)]
    public void Bosses_recover_sooner(bool isNormal, int turns)
    {
        using var fight = new Fight(Back);
        fight.App.normalBtlMode = isNormal;
        Assert.Equal(5, fight.Core.BtlAllParameterDownSet(fight.App, 0, Enemy, 10, 100, 0, false, 1));
        Assert.Equal(turns, fight.App.btl_stat_chk_max_cnt[Enemy][BtlCounter.MagicDefence]);
        Assert.Equal(-10, fight.App.btl_chr_add_mdef[Enemy]);
    }

    [Fact]
    public void Enhancements_are_taken_away_one_by_one()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_chr_flg[0], app.btl_chr_flg2[0], app.btl_chr_flg3[0]) = (BtlFlg.Evades | BtlFlg.Guards, BtlFlg2.NoAilments, BtlFlg3.NextDamageUp);
        app.BtlNextDamUpValue[0] = 50;
        Assert.True(core.BtlRandDeleteBuff(app, 0) && core.BtlRandDeleteBuff(app, 0) && core.BtlRandDeleteBuff(app, 0));
        Assert.False(core.BtlRandDeleteBuff(app, 0));
        Assert.Equal((BtlFlg.Guards, 0, 0, 0), (app.btl_chr_flg[0], app.btl_chr_flg2[0], app.btl_chr_flg3[0], app.BtlNextDamUpValue[0]));
    }

    /// <summary>In percent of a turn; average agility is 50.</summary>
    [Theory]
    [InlineData(Turn * 50, 30, 1400)]
    [InlineData(500, 100, -1000)]
    public void A_turn_comes_sooner(int counter, int percent, int expected)
    {
        using var fight = new Fight(Back);
        (fight.App.btlChrAverageSpd, fight.App.btl_act_que_time_cnt[1]) = (50, counter);
        fight.Core.BtlKasokuSet(fight.App, 1, percent, true);
        Assert.Equal(expected, fight.App.btl_act_que_time_cnt[1]);
    }

    /// <summary>Skill 45 exchanges attack and defence. It does so again when its wearer comes back, and in the next battle of a chain.</summary>
    [Fact]
    public void Exchanged_values_fit_the_passive_skills_at_work()
    {
        using var fight = new Fight(Back);
        var (core, app) = (fight.Core, fight.App);
        core.SetCharaSkillFlag(app, core.GetCharaID(app, 0), 45, true);
        core.SetExSkill(app, core.GetCharaID(app, 0), 45, true);
        app.hasExchangedValues[0] = false;
        void Expect(int attack, int defence) => Assert.Equal((attack, defence), (app.btl_chr_atk[0], app.btl_chr_def[0]));

        core.BtlStartPassiveKoukaExection(app, 0);
        core.BtlStartPassiveKoukaExection(app, 0);
        Expect(50, 100);
        app.btl_chr_flg2[0] |= BtlFlg2.NoPassives;
        core.BtlStartPassiveKoukaExection(app, 0);
        Expect(100, 50);
        core.BtlChangeParameterClear(app, 0, 1);
        Expect(50, 100);
    }
}
