namespace Valtena.Game.Tests;

/// <summary>Signs over people's heads.</summary>
public class BalloonTests
{
    [Theory]
    [InlineData("katze:inn-desk")]
    [InlineData("katze:smithy-desk")]
    public void Over_a_counter_the_sign_hangs_above_the_keepers_head(string counter)
    {
        const int Cell = gameSystem.GameLib.CellSize, ToKeeper = 2, Bubble = 112, AboveFeet = 70, Sideways = 3;
        using var game = new GameDriver();
        game.GoTo(counter);
        game.Step(30);

        var (width, height) = (game.Core.get_ptn_width(game.App, Bubble), game.Core.get_ptn_height(game.App, Bubble));
        var layer = game.Layer(Layer.Map);
        var bubbles = Enumerable.Range(0, layer.Count).Select(request => layer.CornersOf(request).ToArray())
            .Where(corners => corners.Length == 4 && corners[2].Position.X - corners[0].Position.X == width && corners[2].Position.Y - corners[0].Position.Y == height)
            .Select(corners => (corners[0].Position.X + game.App.scr_x, corners[0].Position.Y + game.App.scr_y));
        var before = game.Before(counter);
        Assert.Equal((before.X * Cell + Sideways, (before.Y - ToKeeper) * Cell - AboveFeet), bubbles.First()); // its icon is as large
    }
}
