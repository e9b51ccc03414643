using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The head that thinks too much, and the field where it throws its dreams.</summary>
public class HeadTests
{
    [Fact]
    public void Who_has_no_answer_gets_to_the_bed_and_says_good_night()
    {
        using var way = new StoryWay();
        way.BeginAt("starnet", 4, 30);
        way.Before = way.SaveAndLoad;
        StoryRoad.Head(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.GoTo("starnet"); // where the gate breaks
        Assert.Equal(new(4, 66), gameSystem.StoryNow(way.App));
    }

    /// <summary>Five can read, and get a breakfast for it, but no way.</summary>
    [Fact]
    public void A_right_answer_opens_a_shutter_and_leaves_the_gap()
    {
        using var way = new StoryWay();
        way.BeginAt("head:before-2", 4, 45);
        Assert.True(way.IsThere("朝食のシャッター２"));
        way.Push(Key.Up);
        Assert.False(way.IsThere("朝食のシャッター２"));
        Assert.True(way.IsThere("穴２"));
    }
}
