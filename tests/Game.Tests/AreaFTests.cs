using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A little of all unmarked areas: whose doll floats in a door has to lead there.</summary>
public class AreaFTests
{
    [Fact]
    public void Who_has_come_through_three_rooms_stamps_six_signs()
    {
        using var way = new StoryWay();
        way.BeginAt("area-f", 6, 60);
        Assert.Empty(way.OutOfReach());
        way.Open("237");
        StoryRoad.AreaF(way);
        foreach (var box in (string[])["241", "242", "243", "244"])
            way.Open(box);
        way.GoTo("world");
    }
}
