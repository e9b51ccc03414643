namespace Valtena.Game.Tests;

/// <summary>The town that has moved up: one drops through holes to the beds, and comes up in other people's kitchens.</summary>
public class DachsTests
{
    [Fact]
    public void Names_on_pillows_bring_three_people_home_and_lead_to_the_cave()
    {
        using var way = new StoryWay();
        way.BeginAt("dachs", 4, 75);
        StoryRoad.Dachs(way);
        Assert.Empty(way.OutOfReach());
        way.GoTo("lilie");
    }
}
