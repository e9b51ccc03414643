namespace Valtena.Game.Tests;

/// <summary>The wood in which flowers wake when somebody hands them a yawn, one colour at a time.</summary>
public class OrchidTests
{
    [Fact]
    public void Yawns_open_the_way_to_the_bed_and_a_leaf_leads_back()
    {
        using var way = new StoryWay();
        way.BeginAt("orchid", 3, 5);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Orchid(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("world");
    }

    /// <summary>Who wakes plum puts pink to sleep, and gets back over the briars all the same.</summary>
    [Fact]
    public void Only_one_colour_is_awake_and_nobody_is_locked_in()
    {
        using var way = new StoryWay();
        way.BeginAt("orchid", 3, 5);
        way.StepOn("stone-1");
        Assert.False(way.IsThere("桃のつぼみ・左"));
        way.StepOn("stone-2");
        Assert.True(way.IsThere("桃のつぼみ・左"));
        Assert.False(way.IsThere("すみれのつぼみ・上"));
        way.GoTo("world");
    }
}
