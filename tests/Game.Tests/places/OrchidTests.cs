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

    /// <summary>Whatever is awake, and also for who jumps down too early: one gets out, or to the white flower, behind which a leaf leads out.</summary>
    [Fact]
    public void Only_one_colour_is_awake_and_nobody_is_locked_in()
    {
        using var way = new StoryWay();
        way.BeginAt("orchid", 3, 5);
        var asleep = way.Closed();
        way.StepOn("stone-1");
        Assert.False(way.IsThere("桃のつぼみ・左"));
        var pink = way.Closed();
        way.StepOn("stone-3");
        var gold = way.Closed();
        way.StepOn("stone-2");
        Assert.True(way.IsThere("桃のつぼみ・左"));
        Assert.False(way.IsThere("すみれのつぼみ・上"));
        Assert.Empty(way.LockedIn("inside", [(null, asleep), ("stone-1", pink), ("stone-2", way.Closed()), ("stone-3", gold), ("stone-4", pink)], "outside", "before-white"));
        way.GoTo("world");
    }

    /// <summary>The first two stay who they are, whomever the player has put in front.</summary>
    [Fact]
    public void She_who_joins_fights_in_place_of_the_third()
    {
        const int Alto = 0, Rivar = 4, Sphia = 5;
        using var way = new StoryWay();
        way.BeginAt("world:orchid", 3, 5);
        foreach (var order in (int[])[Hensu.Party, Hensu.Formation])
            way.App.scr_hensu.AsSpan(order + 1, Rivar).Reverse();
        way.GoTo("orchid");
        Assert.Equal([Alto, Rivar, Sphia], way.App.scr_hensu.Skip(Hensu.Party).Take(3).Select(static one => (int)one));
    }

    /// <summary>The player says who makes room for her then, and the lunch goes on; also for whom it had ended there.</summary>
    [Fact]
    public void She_also_joins_when_Alto_stands_third()
    {
        const int Alto = 0;
        using var way = new StoryWay();
        way.BeginAt("world:orchid", 3, 5);
        foreach (var order in (int[])[Hensu.Party, Hensu.Formation])
            (way.App.scr_hensu[order], way.App.scr_hensu[order + 2]) = (way.App.scr_hensu[order + 2], Alto);
        way.GoTo("orchid");
        way.LeaveMenus();
        Assert.Equal(7, way.Act3);
        way.SetStory(3, 6);
        way.TravelTo("orchid");
        Assert.Equal(7, way.Act3);
    }
}
