namespace Valtena.Game.Tests;

/// <summary>Ailments: who gets them, who resists, and how they go.</summary>
public class AilmentTests
{
    const int Virus = 11, Paralysis = 12, Sleep = 13, Darkness = 19, P0 = 0, E0 = BattleStage.Enemy;

    /// <summary>Half of the chance for a resistance of 50; only while its mark is shown.</summary>
    [Theory]
    [InlineData(60, 0, 60)]
    [InlineData(60, 50, 30)]
    [InlineData(60, 500, 0)]
    [InlineData(200, 50, 100)]
    public void Resistances_take_their_share_of_the_chance(int chance, int resistance, int left)
    {
        using var fight = new Fight(0);
        fight.Core.SetTaiseiValue(fight.App, E0, 1, resistance);
        Assert.Equal(left, fight.Core.BtlStatusIjyouRandomValueGet(fight.App, P0, E0, Paralysis, chance));
    }

    /// <summary>Gear: half less, a percentage less, then points less.</summary>
    [Theory]
    [InlineData(57, 1, 30)]
    [InlineData(58, 20, 48)]
    [InlineData(59, 20, 40)]
    [InlineData(41, 20, 40)] // against virus alone
    [InlineData(304, 1, 0)]
    public void Gear_keeps_ailments_away(int effect, int value, int left)
    {
        using var fight = new Fight(0);
        fight.Wear(P0, effect, value);
        Assert.Equal(left, fight.Core.BtlStatusIjyouRandomValueGet(fight.App, E0, P0, Virus, 60));
        Assert.Equal(effect == 41 ? 60 : left, fight.Core.BtlStatusIjyouRandomValueGet(fight.App, E0, P0, Sleep, 60));
    }

    [Theory]
    [InlineData(10, Virus)]
    [InlineData(11, Paralysis)]
    [InlineData(12, Sleep)]
    [InlineData(18, Darkness)]
    public void A_condition_has_the_icon_of_its_ailment(int condition, int ailment)
    {
        using var fight = new Fight(0);
        Assert.Equal(1 << ailment, GDATA.GDAT.stat_draw_list[fight.Core.GetStatDrawIdx(fight.App, condition)]);
    }

    [Fact]
    public void An_ailment_is_not_given_twice_and_hides_its_resistance_until_it_ends()
    {
        using var fight = new Fight(0);
        var (core, app) = (fight.Core, fight.App);
        core.SetTaiseiValue(app, E0, 2, 50);
        core.BtlBadStatusSet(app, P0, E0, Sleep, 0, 200, 0, false);
        Assert.True(app.attack_hit_flg && app.ijyou_huyo_flg);
        Assert.Equal((BtlStat.Sleep, 0), (app.btl_chr_stat[E0], app.btl_chr_flg3[E0] & BtlFlg3.ResistsSleep));
        app.btl_chr_stat_counter[E0][BtlCounter.Sleep] = 2;

        core.BtlBadStatusSet(app, P0, E0, Sleep, 0, 200, 0, false);

        Assert.False(app.attack_hit_flg);
        Assert.Equal(2, app.btl_chr_stat_counter[E0][BtlCounter.Sleep]);
    }

    [Fact]
    public void A_blow_wakes_but_neither_the_one_that_sent_to_sleep_nor_a_virus_does()
    {
        using var fight = new Fight(0);
        var (core, app) = (fight.Core, fight.App);
        core.BtlBadStatusSet(app, P0, E0, Sleep, 0, 200, 0, false);
        Assert.True(SleepsAfterDamage());
        core.BtlNextTernInit(app);
        app.other_flg |= OtherFlg.TurnDamage;
        Assert.True(SleepsAfterDamage());
        app.other_flg &= ~OtherFlg.TurnDamage;
        Assert.False(SleepsAfterDamage());

        bool SleepsAfterDamage()
        {
            core.BtlDamageReqCtrl_O(app, E0, -100, 0, DamKind.Attack);
            core.BtlDamageCommit(app, 0);
            return (app.btl_chr_stat[E0] & BtlStat.Sleep) != 0;
        }
    }

    /// <summary>Gear 69 shortens ailments, and nobody learns to resist them. The next ailment by somebody else counts again.</summary>
    [Fact]
    public void Short_ailments_leave_no_resistance()
    {
        using var fight = new Fight(0);
        var (core, app) = (fight.Core, fight.App);
        fight.Wear(P0, 69, 1);
        int ResistanceAfterVirusOf(int giver, int turns)
        {
            core.BtlBadStatusSet(app, giver, E0, Virus, 0, 200, 0, false);
            Assert.Equal(turns, app.btl_stat_chk_max_cnt[E0][BtlCounter.Virus]);
            if (giver == P0)
                core.BtlIjouReset(app, E0, false);
            while (app.btl_chr_stat[E0] != 0)
                core.BtlStatusCounterCtrl(app, E0, BtlCounter.Virus, BtlStat.Virus, 0);
            return app.btl_chr_taisei_value[E0, 0];
        }
        Assert.Equal((0, 25), (ResistanceAfterVirusOf(P0, 2), ResistanceAfterVirusOf(1, 3)));
    }

    [Fact]
    public void Some_or_all_ailments_are_cured()
    {
        using var fight = new Fight(0);
        var (core, app) = (fight.Core, fight.App);
        foreach (var ailment in (int[])[Virus, Paralysis, Sleep, Darkness])
            core.BtlBadStatusSet(app, E0, P0, ailment, 0, 200, 0, false);
        Assert.Equal(4, core.GetIjyouAllNum(app, P0));

        Assert.Equal(1, core.BtlIjouRandamReset(app, P0, true, 2));
        Assert.Equal((2, "状態異常を２つ回復させた"), (core.GetIjyouAllNum(app, P0), app.btl_msg_log_tbl));
        (app.btl_chr_add_str[P0], app.btl_chr_add_def[P0]) = (10, -10);
        core.BtlBadStatusClear(app, P0);
        Assert.Equal((10, 0), (app.btl_chr_add_str[P0], app.btl_chr_add_def[P0]));
        core.BtlIjouReset(app, P0, false);
        Assert.Equal((0, 0), (app.btl_chr_stat[P0], core.BtlIjouRandamReset(app, P0, true, 2)));
    }

    /// <summary>A turn is 40 times the average agility. Enemies of the story are delayed by a quarter only.</summary>
    [Theory]
    [InlineData(P0, true, 50, 1000, 2000)]
    [InlineData(E0, true, 50, 1000, 2000)]
    [InlineData(E0, false, 50, 1000, 1250)]
    [InlineData(P0, true, 50, 1900, 2000)]
    [InlineData(P0, true, 50, 2500, 2500)]
    public void Turns_come_later_but_not_later_than_a_whole_one(int fighter, bool isOrdinary, int percent, int counter, int after)
    {
        using var fight = new Fight(0);
        var app = fight.App;
        (app.normalBtlMode, app.btlChrAverageSpd, app.btl_act_que_time_cnt[fighter]) = (isOrdinary, 50, counter);
        fight.Core.BtlSoubiKouchokuSet(app, fighter, percent, false);
        Assert.Equal(after, app.btl_act_que_time_cnt[fighter]);
    }
}
