using ActQueData = gameSystem.ActQueData;

namespace Valtena.Game.Tests;

/// <summary>Who acts when, and what waits in the queue.</summary>
public class TurnOrderTests
{
    const int P0 = 0, P1 = 1, E0 = BattleStage.Enemy, E1 = BattleStage.Enemy + 1;
    const int Average = 44, Turn = Average * 40;

    [Fact]
    public void Agility_decides_who_acts_and_how_soon_again()
    {
        using var stage = Begin();
        var (core, app) = (stage.Core, stage.App);
        app.sys_save[SysByte.BattleEffects] = 1; // the counters are seen running, tick by tick

        var turns = new List<(int Fighter, int Tick)>();
        for (var tick = 1; turns.Count < 8; tick++)
        {
            core.BtlActQueCtrl(app, true, false);
            while (app.act_chr_flg)
            {
                var actor = stage.Actor;
                turns.Add((actor, tick));
                core.ActQueDataHeadDelete(app);
                app.act_chr_flg = app.IsInitTurnSet = false;
                core.BtlActEndTimeSet(app, actor, true, false);
                core.BtlActiveTurnChrChk(app, false);
            }
        }

        Assert.Equal([(P0, 29), (E0, 35), (P1, 44), (P0, 59), (E1, 68), (E0, 71), (P1, 88), (P0, 89)], turns);
    }

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(Turn / 4, 250)]
    [InlineData(2 * Turn, 1000)]
    public void The_strip_shows_how_much_of_a_turn_is_left(int counter, float place)
    {
        using var stage = Begin();
        stage.App.btl_act_que_time_cnt[E0] = counter;
        Assert.Equal(place, stage.Core.GetActQueTblList(stage.App).Single(static place => place.Fighter == E0).Position);
    }

    [Theory]
    [InlineData(false, false, new[] { 1724, 1760, 1724, 1760 })]
    [InlineData(true, false, new[] { 0, 22, 1724, 1760 })]
    [InlineData(false, true, new[] { 1724, 1760, 0, 22 })]
    public void A_battle_that_is_tried_again_begins_as_it_did(bool first, bool surprise, int[] counters)
    {
        using var stage = Begin();
        var app = stage.App;
        (app.btl_retry_flg, app.sensei_flg, app.fuiuchi_flg) = (1, first, surprise);
        stage.Core.BtlActQueInit(app);

        Assert.Equal(counters, new[] { P0, P1, E0, E1 }.Select(fighter => app.btl_act_que_time_cnt[fighter]));
        Assert.Equal((first, surprise), (app.sensei_flg, app.fuiuchi_flg));
    }

    [Fact]
    public void Among_those_who_are_ready_the_quickened_one_is_first_and_can_act_twice()
    {
        using var stage = Begin();
        var app = stage.App;
        (app.btl_act_que_time_cnt[P0], app.btl_act_que_time_cnt[E1]) = (-5, 0);
        app.btl_chr_flg[E1] |= BtlFlg.Quickened;
        app.btl_chr_flg2[E1] |= BtlFlg2.ActsTwice;

        Assert.True(stage.Core.BtlActiveTurnChrChk(app, false));

        Assert.Equal([E1, E1], stage.Queue);
        Assert.Equal((true, true, true), (app.BtlActionQueDataList[0].isActOne, app.BtlActionQueDataList[0].isTurnInit, app.BtlActionQueDataList[1].isActTwo));
        Assert.Equal(0, app.btl_chr_flg[E1] & BtlFlg.Quickened);
    }

    [Fact]
    public void What_was_earned_makes_the_next_turn_come_sooner_once()
    {
        using var stage = Begin();
        var app = stage.App;
        app.killKasokuValue = 30;
        app.isTaikiKasoku = true;

        Assert.Equal([Turn / 2, Turn], [Wait(), Wait()]);
        app.jakutenKasokuValue = 1000;
        app.btl_act_que_time_cnt[P0] = 0;
        stage.Core.BtlActEndTimeSet(app, P0, true, false);
        Assert.Equal(-20 * Average, app.btl_act_que_time_cnt[P0]);

        int Wait() => stage.Core.BtlActQueTimeWaitGet(app, P0, true, false);
    }

    [Fact]
    public void An_action_that_ends_takes_only_its_own_entry_away()
    {
        const int Turn = 0x800, FirstOfTwo = 0x801, SecondOfTwo = 0x2, Counter = 0x24, RepeatedSkill = 0x1010;
        using var stage = Begin();
        var (core, app) = (stage.Core, stage.App);
        Add(E0, FirstOfTwo, -1);
        Add(E0, SecondOfTwo, -1);
        Add(P0, Turn, -1);
        Add(P1, Counter, 1);
        Add(E1, RepeatedSkill, 1);
        Assert.Equal([E0, E1, P1, E0, P0], stage.Queue);

        app.actionUnderWay = app.BtlActionQueDataList[0];
        core.ActQueDataDeathDelete(app, E0); // it falls in its own turn
        core.ActQueDataHeadDelete(app);
        Assert.Equal([E1, P1, P0], stage.Queue);

        void Add(int fighter, int kind, int place) => core.SetActQueData(app, new ActQueData(fighter, kind, -1, -1, -1), place);
    }

    /// <summary>Counters as at the start of a battle in which nobody is surprised.</summary>
    static BattleStage Begin()
    {
        var stage = new BattleStage(2);
        stage.Begin([new(Agility: 60), new(Agility: 40)], [new(Agility: 50), new(Agility: 26)]);
        var app = stage.App;
        (app.battle_flg, app.normalBtlMode, app.act_chr_flg, app.IsInitTurnSet) = (true, false, false, false);
        stage.Core.ActQueDataInit(app);
        stage.Core.BtlActQueInit(app);
        return stage;
    }
}
