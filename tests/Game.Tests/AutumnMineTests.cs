namespace Valtena.Game.Tests;

/// <summary>The mine whose signs lie: one carries a signpost over gaps, and leaves it behind.</summary>
public class AutumnMineTests
{
    [Fact]
    public void A_hundred_footprints_lead_over_the_sea_to_the_mine()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 85);
        StoryRoad.Footprints(way);
        way.GoTo("autumn-mine");
    }

    [Fact]
    public void A_lonely_signpost_opens_every_gate_and_stays_at_the_last()
    {
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 90);
        StoryRoad.AutumnMine(way);
        way.LeaveBy("outside-west");
        way.LeaveBy("to-autumn-mine-west");
        Assert.True(way.IsThere("テーブルの看板"));
    }
}
