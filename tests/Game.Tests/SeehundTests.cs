namespace Valtena.Game.Tests;

/// <summary>The harbour in the last days, when two who wrote a book want its end back.</summary>
public class SeehundTests
{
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
