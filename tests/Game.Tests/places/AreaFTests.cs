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
        way.TalkTo("Ｄの立て札");
        Assert.DoesNotContain("約束", way.LastPage); // he has not been there yet
        foreach (var box in (string[])["241", "242", "243", "244"])
            way.Open(box);
        way.GoTo("world");
    }

    [Theory]
    [InlineData("crate", "dark", "ice")]
    [InlineData("ice", "dark", "crate")]
    [InlineData("crate", "ice", "dark")]
    public void Nobody_is_left_behind_in_whichever_room_comes_last(params string[] rooms)
    {
        using var way = new StoryWay();
        way.BeginAt("area-f", 6, 60);
        foreach (var room in rooms)
        {
            StoryRoad.AreaFRoom(way, room);
            way.StepOn("hall");
            var app = way.App;
            Assert.All(Enumerable.Range(0, 5), place => Assert.InRange(Math.Abs(app.gchr_x[0] - app.fairy_x[place]) + Math.Abs(app.gchr_y[0] - app.fairy_y[place]), 1, 400));
        }
        Assert.False(way.IsThere("北の戸"));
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
