namespace Valtena.Game.Tests;

public class SeenThroughTests
{
    [Fact]
    public void The_leader_shimmers_through_the_gate_that_hides_him()
    {
        const int Column = 11, BelowArch = 38, BeforeGate = 41, Height = 78;
        using var game = new GameDriver();
        var map = game.Before("katze:before-gate").Map;
        Assert.Equal([true, false], new[] { BelowArch, BeforeGate }.Select(IsSeenThrough));

        bool IsSeenThrough(int row)
        {
            game.GoTo(map, Column, row);
            game.Step(90);
            var layer = game.Layer(Layer.Map);
            return Enumerable.Range(0, layer.Count).Any(request => layer.CornersOf(request) is var corners && corners[0].Color.A is > 0.5f and < 0.6f
                && corners[2].Position.Y - corners[0].Position.Y == Height && Math.Abs(corners[0].Position.X + game.App.scr_x - game.App.gchr_x[game.App.plyIdx]) < 5);
        }
    }
}
