namespace Valtena.Game.Tests;

/// <summary>The way down the great beast, where things become what one calls them.</summary>
public class BellyTests
{
    [Fact]
    public void Who_finds_the_right_names_gets_past_the_belly_s_guard_and_a_general()
    {
        using var way = new StoryWay();
        way.BeginAt("world:belly", 5, 20);
        way.Before = way.SaveAndLoad;
        StoryRoad.Belly(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("belly-depth");
        way.GoTo("belly");
        Assert.Equal(6, Bench.Journey.Party.Count());
    }
}
