namespace Valtena.Game.Tests;

/// <summary>Where a finished game goes on: a table at which a chair is missing, and valves that want to know where one went first.</summary>
public class BellyBelowTests
{
    [Fact]
    public void Whoever_remembers_the_journey_finds_the_missing_chair()
    {
        using var way = new StoryWay();
        way.BeginAt("belly-below", 6, 60);
        way.Before = way.SaveAndLoad;
        way.Try("belly-below", "valve-carrot"); // later on the journey: it spits him out
        Assert.True(way.IsThere("弁の出した腰かけ"));
        Assert.Empty(way.OutOfReach());
        way.TalkTo("大きないす", "食卓へ運ぶ");
        Assert.Equal(70, way.App.scr_hensu[Hensu.Story + 5]);
        Assert.True(way.IsThere("食卓のデヴォラ"));
        Assert.Empty(way.OutOfReach());
        way.GoTo("belly");
        way.GoTo("belly-below");
    }
}
