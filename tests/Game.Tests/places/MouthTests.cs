using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The base that means well, from its first kind order to the gate of light.</summary>
public class MouthTests
{
    [Fact]
    public void Orders_lead_to_a_sofa_and_only_who_says_what_he_wants_gets_to_the_mouth()
    {
        using var way = new StoryWay();
        way.BeginAt("mouth", 2, 30);
        way.TalkTo("ソファ", "すわる");
        way.StepOn("belt-hall");
        way.StepOn("before-belt");
        way.Game.Hold(Key.Right); // whoever stands still is carried back to the sofa
        way.Game.StepUntil(() => way.Game.Text.Contains("ごとん", StringComparison.Ordinal));
        way.Game.Release(Key.Right);
        Assert.Equal(ViewFill.BlackAboveMessage, way.App.scr_flg[Flg.HideView]); // told in the dark, and can be read
        way.ReadOn();
        Assert.True(IsAtSofa(way));

        way.StepOn("right-way");
        way.TalkTo("灰色の男");
        way.TalkTo("大きなラッパ");
        way.TravelTo("mouth"); // who leaves the store by the list of places comes to the beds from the other side
        way.StepOn("beds"); // the harbour answers before his eyes, and he is back
        Assert.Equal(("mouth", 35), (way.Map, Act(way)));
        Assert.Equal(way.App.scr_hensu[Hensu.Map], way.App.scr_hensu[Hensu.MapName]); // whoever escapes from here stands before the mouth
        way.SaveAndLoad();
        way.TalkTo("灰色の男", "はい", "じゃあ", "行きたい");
        Assert.Equal(37, Act(way));

        way.StepOn("throat-edge");
        Assert.Equal(40, Act(way));
        way.StepOn("hall-door"); // those who slept go home
        Assert.False(way.IsThere("起きた漁師"));
        way.GoTo("world"); // the gate waits
        way.GoTo("mouth");
        way.StepOn("gate");
        Assert.Equal(("gate-room", 45), (way.Map, Act(way)));
    }

    /// <summary>The gate is near, and few turn back before it: so they don't wait beside their beds for acts.</summary>
    [Fact]
    public void Those_who_slept_are_gone_when_the_party_comes_back_days_later()
    {
        using var way = new StoryWay();
        way.BeginAt("mouth", 2, 40);
        Assert.Equal((true, true, false), (way.IsThere("起きた漁師"), way.IsThere("起きた見習い"), way.IsThere("迷う旅人")));
        way.ContinueAt("mouth", 2, 65);
        Assert.Equal((false, false, true), (way.IsThere("起きた漁師"), way.IsThere("起きた見習い"), way.IsThere("迷う旅人")));
    }

    /// <summary>Its plate is two cells wide and high.</summary>
    [Theory]
    [InlineData("mouth:hall-lift:2/40", 37, 64)]
    [InlineData("mouth:hall-lift:2/40", 38, 65)]
    [InlineData("ear:hall-lift:1/210", 27, 47)]
    public void A_click_on_any_part_of_a_lift_takes_it(string place, int x, int y)
    {
        const int Cell = gameSystem.GameLib.CellSize, Far = 12;
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60); // the picture comes up
        game.Core.gctrl_chara_worp(game.App, 0, (x - 3) * Cell, (y + 2) * Cell, Direction.Up);
        game.Step(60);
        game.ClickCell(x, y);
        game.StepUntil(() => Math.Abs(game.App.gchr_y[0] / Cell - y) > Far, 300);
        game.Step(60);
        Assert.True(Math.Abs(game.App.gchr_y[0] / Cell - y) > Far); // and doesn't bring one back
    }

    static int Act(StoryWay way) => way.App.scr_hensu[Hensu.Story + 1];

    static bool IsAtSofa(StoryWay way)
    {
        const int SofaRoom = 46;
        return way.App.gchr_x[way.App.plyIdx] / gameSystem.GameLib.CellSize >= SofaRoom;
    }
}
