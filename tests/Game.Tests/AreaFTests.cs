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

    [Fact]
    public void Whoever_travels_away_from_the_dark_room_finds_its_light_on_again()
    {
        const int IsDark = 7442;
        using var way = new StoryWay();
        way.BeginAt("area-f:dark-out", 6, 60);
        way.StepOn("hall");
        way.App.scr_hensu[Hensu.Leader] = 5; // the door lets her in
        way.SaveAndLoad();
        way.StepOn("dark-in");
        Assert.True(way.Game.Core.IsHenBitOn(way.App, IsDark));
        way.TravelTo("katze");
        way.TravelTo("area-f");
        way.Push(Key.Up);
        Assert.False(way.Game.Core.IsHenBitOn(way.App, IsDark));
    }
}
