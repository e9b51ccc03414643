namespace Valtena.Game.Tests;

/// <summary>The cave where one walks through other people's dreams, so as not to wake them.</summary>
public class LilieTests
{
    [Fact]
    public void Dreams_lead_to_the_lake_and_ice_leads_out()
    {
        using var way = new StoryWay();
        way.BeginAt("lilie", 4, 85);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Lilie(way);
        Assert.Empty(way.OutOfReach());
        way.LeaveBy("ladder");
        Assert.Equal("dachs", way.Map);
    }
}
