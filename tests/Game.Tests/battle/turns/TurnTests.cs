namespace Valtena.Game.Tests;

/// <summary>What happens as a turn starts, and who acts after it.</summary>
public class TurnTests
{
    const int E0 = BattleStage.Enemy;

    /// <summary>Chance in percent by the count of turns: between the first and the last one it rises evenly.</summary>
    [Theory]
    [InlineData(3, 3, new[] { 0, 0, 100 })]
    [InlineData(1, 4, new[] { 25, 50, 75, 100 })]
    [InlineData(1, 30, new[] { 0, 6 })] // 3 is too little to count
    [InlineData(99, 99, new[] { 0, 0, 0 })] // the whole battle
    public void Conditions_end_more_likely_with_every_turn(int first, int last, int[] percents)
    {
        const int Draws = 2000;
        using var stage = Begin();
        var (core, app) = (stage.Core, stage.App);
        for (var turn = 0; turn < percents.Length; turn++)
        {
            var ended = 0;
            for (var i = 0; i < Draws; i++)
            {
                core.BtlStatusCounterSet(app, 0, 0, BtlCounter.Evasion, first, last);
                app.btl_chr_stat_counter[0][BtlCounter.Evasion] = (sbyte)turn;
                ended += core.BtlStatusCounterCtrl(app, 0, BtlCounter.Evasion, BtlFlg.Evades, 1) ? 1 : 0;
            }
            Assert.InRange(100.0 * ended / Draws, percents[turn] == 100 ? 100 : Math.Max(percents[turn] - 4, 0), percents[turn] == 0 ? 0 : Math.Min(percents[turn] + 4, 100));
        }
    }

    /// <summary>Magic 120 against magic defence 60 is 240, times half of the virus's power for the party. The last HP stays.</summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(2)]
    [InlineData(1)]
    public void Virus_hurts_at_every_turn_but_kills_nobody(int hp)
    {
        using var stage = Begin(new FighterValues(Hp: hp, Agility: 90));
        var (core, app) = (stage.Core, stage.App);
        core.BtlBadStatusSet(app, E0, 0, 11, 0, 200, 0, false);
        Assert.Equal(E0, app.btl_poison_set_chr[0]);
        var damage = Math.Min(240 * GDATA.GDAT.skill_data_tbl[263][SkillColumn.Power] / 200, hp - 1);

        stage.StepUntil(() => app.btl_chr_turn[0] == 1 && app.btl_pha is BtlPha.Command or BtlPha.ChooseEnemy);

        Assert.Equal(hp - damage, stage.Hp(0));
        Assert.Equal(hp > 1, damage > 0);
    }

    [Fact]
    public void Who_regenerates_is_healed_by_a_share_of_his_own()
    {
        const int WholeBattle = 99;
        using var stage = Begin();
        var app = stage.App;
        (app.btl_chr_flg3[1], app.BtlRijeneParam[0], app.BtlRijeneParam[1], app.btl_chr_hp[1]) = (BtlFlg3.Regenerates, 50, 10, 500);
        stage.Core.BtlStatusCounterSet(app, 1, 1, BtlCounter.Regeneration, WholeBattle, WholeBattle);
        stage.StepUntil(() => stage.Hp(1) != 500);
        Assert.Equal((1000, 600), (stage.Hp(0), stage.Hp(1)));
    }

    [Fact]
    public void Who_sleeps_wakes_in_its_third_turn_and_an_enemy_resists_it_better_afterwards()
    {
        const int Sleep = 13, Third = 3;
        using var stage = Begin(enemy: new(Agility: 200));
        var (core, app) = (stage.Core, stage.App);
        core.BtlBadStatusSet(app, 0, E0, Sleep, 0, 200, 0, false);
        stage.Orders = static _ => new(BtlChoice.Guard);

        stage.StepUntil(() => stage.Hp(0) + stage.Hp(1) < 2000);

        Assert.Equal((Third, 0, 25), (app.btl_chr_turn[E0], app.btl_chr_stat[E0], app.btl_chr_taisei_value[E0, 2]));
        Assert.NotEqual(0, app.btl_chr_flg3[E0] & BtlFlg3.ResistsSleep);
    }

    /// <summary>A fighter that flees or falls in its own turn takes nobody else's turn with it, and gets none more.</summary>
    [Fact]
    public void Who_falls_in_its_own_turn_leaves_the_next_ones_turn_alone()
    {
        using var stage = Begin();
        var (core, app) = (stage.Core, stage.App);
        core.ActQueDataInit(app);
        app.BtlActionQueDataList.AddRange([new(0, 0x800, -1, -1, -1), new(1, 0x800, -1, -1, -1)]);
        (app.btl_pha, app.act_chr_flg, app.moji_time) = (BtlPha.WaitForActor, true, 0);
        stage.StepUntil(() => app.btl_pha == BtlPha.Command);

        (app.kill_ep_heel_flg, app.btl_shouhi_ep_keep, app.btl_chr_sp[1]) = (true, 20, 50); // its skill gives points back
        (app.dollPreActionEndFlg, app.dollKasoku) = (true, 50); // and its doll time
        core.BtlDeathSet(app, 0, 0, -1);
        (app.btl_pha, app.moji_time) = (BtlPha.Commit, 0);
        stage.StepUntil(() => app.btl_pha == BtlPha.WaitForActor);

        Assert.Equal([1], stage.Queue);
        Assert.Equal((0, 1, 50), (app.btl_chr_act_cnt[0], app.btl_ply_death - 7, app.btl_chr_sp[1]));
        Assert.Equal((false, 0), (app.dollPreActionEndFlg, app.dollKasoku));
    }

    [Fact]
    public void Gear_works_again_in_the_action_after_a_skill_that_failed()
    {
        const int HurriesCompanions = 569;
        using var fight = new Fight(0);
        var (core, app, wait) = (fight.Core, fight.App, 0);
        fight.Wear(0, HurriesCompanions, 10);
        core.BtlSkillHatudouMissEnd(app);
        Assert.False(core.BtlPhaActEndKoukaChk(app, ref wait));
        core.BtlInitEveryTurn(app);
        Assert.True(core.BtlPhaActEndKoukaChk(app, ref wait));
    }

    [Fact]
    public void Who_harms_nobody_can_heal_the_party_by_its_gear()
    {
        const int HealsWhenHarmless = 318;
        using var fight = new Fight(0);
        var stage = fight.Stage;
        fight.Wear(0, HealsWhenHarmless, 10);
        stage.App.btl_chr_hp[1] = stage.App.btl_chr_hp_write[1] = 500;
        stage.App.btl_pha = BtlPha.ActionWait;
        fight.Core.BtlInitEveryTurn(stage.App);
        stage.StepUntil(() => stage.Hp(1) != 500);
        Assert.Equal(600, stage.Hp(1));
    }

    /// <summary>Conditions count once in a turn: not again when the chosen skill is carried out.</summary>
    [Fact]
    public void After_a_skill_of_an_event_conditions_count_as_before()
    {
        using var stage = Begin();
        var (core, app) = (stage.Core, stage.App);
        app.eventSkillSetFlg = true;
        app.btl_chr_flg[stage.Actor] |= BtlFlg.SkillWaits;
        core.BtlInitEveryTurn(app);
        Assert.False(core.IsBtlStatusChk(app));
    }

    [Fact]
    public void Who_covers_a_friend_does_so_in_the_enemies_turns()
    {
        const int WholeBattle = 99;
        using var stage = Begin(enemy: new(Hp: 90_000, Agility: 200));
        var app = stage.App;
        stage.Orders = static _ => new(BtlChoice.Guard);
        app.btl_chr_flg[0] |= BtlFlg.Covers;
        stage.Core.BtlStatusCounterSet(app, 0, 0, BtlCounter.Cover, WholeBattle, WholeBattle);
        app.KabauTargetFlg[1] = true;
        stage.StepUntil(() => app.btl_chr_turn[E0] == 6);
        Assert.Equal(1000, stage.Hp(1));
        Assert.InRange(stage.Hp(0), 1, 900);
    }

    [Fact]
    public void Anger_about_a_fallen_friend_ends_with_the_battle()
    {
        const int Avenges = 280;
        using var fight = new Fight(0);
        var app = fight.App;
        for (var battle = 0; battle < 2; battle++)
        {
            fight.Stage.Begin([new(), new()], [new()]);
            fight.Wear(0, Avenges, 50);
            fight.Core.BtlDeathSet(app, 1, 0, -1);
            Assert.Equal(5, app.btl_chr_atk2[0]);
        }
    }

    [Fact]
    public void Who_blows_up_hurts_the_whole_party()
    {
        using var stage = Begin(enemy: new(Hp: 300));
        var (core, app) = (stage.Core, stage.App);
        core.BtlDeathSet(app, E0, 0, 0);
        app.btl_chr_flg2[E0] |= BtlFlg2.StrikesAtDeath;
        (app.btl_pha, app.btlPhaEndChk, app.moji_time) = (BtlPha.ActionEnd, 0, 0);
        stage.StepUntil(() => app.btl_pha == BtlPha.Victory);
        Assert.Equal((670, 670), (stage.Hp(0), stage.Hp(1))); // its 300 HP, and a tenth for the front row
    }

    static BattleStage Begin(FighterValues? first = null, FighterValues? enemy = null)
    {
        var stage = new BattleStage(2);
        stage.Begin([first ?? new(), new()], [enemy ?? new(Agility: 20)]);
        stage.App.btl_emy_thk[0] = 0;
        return stage;
    }
}
