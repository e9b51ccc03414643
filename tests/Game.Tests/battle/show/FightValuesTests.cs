using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The panel that shows and changes what fighters are like, for whoever balances fights.</summary>
public class FightValuesTests
{
    const int Enemy = BattleStage.Enemy;

    [Fact]
    public void Each_side_tells_the_other_what_is_new()
    {
        using var game = new GameDriver();
        var state = new SceneObject("values").Add<test_btl_state>();
        state.Init();
        Assert.Null(state.GetEmyData());
        Assert.Equal((false, true), (state.readFlg, state.readEmyFlg));

        state.InitState("アルト", 90, 100, 8, 9, 10, 20, 30, 40, 50, 1, 2, 3, 4, emyFlg: 2);
        state.InitState("スライム", 90, 100, 8, 9, 10, 20, 30, 40, 50, 1, 2, 3, 4, emyFlg: 3);
        state.DataUpdate("スライム", 1, 1, 1, 1, 1, 1, 1);
        Assert.True(state.readFlg);
        Assert.Equal((90, 90), (state.dataList[0].HP, state.dataListEmy[0].HP));
        state.DataUpdate("アルト", 70, 7, 11, 21, 31, 41, 51);
        state.OnButtonClickWrite();
        state.OnButtonClickReset();
        var member = Assert.Single(state.GetData());
        Assert.Equal((70, 7, 11, 21, 31, 41, 51), (member.HP, member.MP, member.ATK, member.DEF, member.MATK, member.MDEF, member.SPD));
        Assert.Equal((10, 20, 30, 40, 50, 3), (member.DEF_ATK, member.DEF_DEF, member.DEF_MATK, member.DEF_MDEF, member.DEF_SPD, member.INT));
        Assert.Equal((false, true), (state.writeFlg, state.resetFlg));
        Assert.Single(state.GetResetData());
        Assert.Single(state.GetEmyData()!);
        Assert.Equal((false, false), (state.resetFlg, state.readEmyFlg));
        Assert.Equal(("名前なし", 0), (new BtlData().NAME, new BtlData().HP));
    }

    [Fact]
    public void Changed_values_count_once_they_are_written_and_those_of_the_beginning_come_back()
    {
        using var stage = new BattleStage(members: 2);
        var (game, app) = (stage.Game, stage.App);
        stage.Begin([new(Attack: 100), new()], [new(Attack: 60), new()]);
        new SceneObject("panel").Add<FightValuesPanel>();
        game.Step();
        foreach (var key in (ReadOnlySpan<Key>)[Key.F1, Key.Down, Key.Down, Key.Right, Key.Right, Key.Right, Key.Right, Key.Digit7, Key.Digit5])
            game.Press(key);
        Assert.Equal(60, app.btl_chr_atk[Enemy]);
        game.Press(Key.Enter);
        Assert.Equal((100, 75), (app.btl_chr_atk[0], app.btl_chr_atk[Enemy]));
        game.Press(Key.Delete);
        Assert.Equal(60, app.btl_chr_atk[Enemy]);

        game.MoveMouse(270, 429); // the first member's HP, then "write"
        game.Click(270, 429);
        game.Press(Key.Digit9);
        game.Click(180, 504);
        Assert.Equal(9, app.btl_chr_hp[0]);
    }
}
