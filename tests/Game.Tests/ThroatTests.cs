namespace Valtena.Game.Tests;

/// <summary>The base that sings: two towers that one climbs for each other, and the same two at night.</summary>
public class ThroatTests
{
    [Fact]
    public void Two_open_each_others_ways()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Throat(way);
    }

    [Fact]
    public void At_night_they_walk_on_both_sides_of_the_glass()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 70);
        StoryRoad.DeepThroat(way);
    }
}
