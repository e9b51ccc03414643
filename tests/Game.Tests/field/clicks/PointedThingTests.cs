using Valtena.Engine;
using Valtena.Workshop.Maps;

namespace Valtena.Game.Tests;

public class PointedThingTests
{
    /// <summary>Over who sells in the market and over his stall, over a door and its upper half, over the flame of a high lamp; not over the ground.</summary>
    [Theory]
    [InlineData("katze:fruit-seller", 0, 0, true)]
    [InlineData("katze:fruit-stall", 0, 0, true)]
    [InlineData("katze:inn-door", 0, 0, true)]
    [InlineData("katze:inn-door", 0, -1, true)]
    [InlineData("zomer-mine:old-lamp", 0, -2, true)]
    [InlineData("katze:inn-front", 0, 1, false)]
    [InlineData("katze:inn-way-out", 0, -1, true)]
    [InlineData("katze:inn-way-out", -1, -1, false)]
    public void The_mouse_is_a_hand_over_what_a_click_is_for(string place, int right, int down, bool isHand)
    {
        const int Cell = gameSystem.GameLib.CellSize;
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60);
        var file = MapPlaces.PathOf(place.Split(':')[0]);
        var thing = MapPlaces.Read(new(ProjectFiles.Content, file), file).Find(place.Split(':')[1])!;
        var point = game.PlaceInView((thing.X + right) * Cell + Cell / 2, (thing.Y + down) * Cell + Cell / 2);
        game.MoveMouse(point.X, point.Y);
        game.Step(2);
        Assert.Equal(isHand, ((NullBackend)game.Runtime.Backend).IsHand);
    }
}
