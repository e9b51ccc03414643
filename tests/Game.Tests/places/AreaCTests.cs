namespace Valtena.Game.Tests;

/// <summary>One long path that crosses itself five times, and a sixth bridge that would like to get up.</summary>
public class AreaCTests
{
    [Fact]
    public void The_path_leads_below_and_over_its_bridges_to_the_spare_plank()
    {
        using var way = new StoryWay();
        way.BeginAt("area-c", 4, 150);
        way.Before = way.SaveAndLoad;
        Assert.Empty(way.OutOfReach());
        way.StepOn("first-bridge");
        way.StepOn("first-over");
        way.Open("226"); // he jumps down to it, and climbs up again
        way.TalkTo("予備の板", "かけに行く");
        Assert.Equal(1, way.Game.Core.get_have_item_num(way.App, 519, 0));
        foreach (var box in new[] { "227", "223", "224", "225" })
            way.Open(box);
        way.GoTo("world");
    }
}
