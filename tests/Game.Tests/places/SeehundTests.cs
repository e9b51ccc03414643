using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The harbour in the last days, when two who wrote a book want its end back.</summary>
public class SeehundTests
{
    /// <summary>From there one sees where the tide goes. It stands in the middle of the cans, so people come from all sides.</summary>
    [Theory]
    [InlineData(30, 13, Direction.Down)]
    [InlineData(29, 14, Direction.Right)]
    [InlineData(30, 15, Direction.Up)]
    public void The_can_from_which_one_sees_the_harbour_answers_on_each_side(int x, int y, int facing)
    {
        using var game = new GameDriver();
        game.GoTo(game.Before("seehund:tins-view").Map, x, y, facing);
        game.Step(60);
        Assert.NotEmpty(BalloonTests.Signs(game));
        game.Press(Key.Enter);
        game.StepUntil("港が全部見える", 90);
    }

    [Fact]
    public void The_last_page_comes_back_to_both_of_its_writers()
    {
        const int LastPage = 449, Thanks = 378;
        using var way = new StoryWay();
        way.BeginAt("seehund", 5, 5);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad;
        way.TalkTo("待っている友", "取り返そう");
        way.LoseNextGreatFight();
        way.TalkTo("ページを買った人");
        way.TalkTo("ページを買った人");
        Assert.Equal(1, way.Game.Core.item_get(way.App, LastPage));
        way.TalkTo("待っている友");
        Assert.Equal(1, way.Game.Core.item_get(way.App, Thanks));
    }
}
