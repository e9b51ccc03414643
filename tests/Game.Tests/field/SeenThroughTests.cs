using Valtena.Engine;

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

    /// <summary>He has turned back, and リバール still stands half a step below him.</summary>
    [Fact]
    public void A_giant_who_follows_does_not_hide_the_leader()
    {
        const int Giant = 4, Below = 45;
        using var way = new StoryWay();
        way.BeginAt("hase:view-hall", 3, 45);
        way.Game.Press(Key.Down, 90);
        way.Game.Step(30);
        var app = way.App;
        var place = Array.IndexOf(app.fairy_narabi, (short)Giant);
        (app.fairy_x[place], app.fairy_y[place]) = (app.gchr_x[app.plyIdx], (short)(app.gchr_y[app.plyIdx] + Below));
        way.Game.Step(2);
        var layer = way.Game.Layer(Layer.Map);
        var (x, bottom) = (app.gchr_x[app.plyIdx] - app.scr_x + 30, app.gchr_y[app.plyIdx] - app.scr_y + 50);
        var heights = Enumerable.Range(0, layer.Count).Select(Height).ToList();
        Assert.InRange(heights.LastIndexOf(101), 0, heights.LastIndexOf(78) - 1);

        int Height(int request)
        {
            var corners = layer.CornersOf(request);
            var (from, to) = (corners[0].Position, corners[2].Position);
            return Math.Abs((from.X + to.X) / 2 - x) < 5 && to.Y > bottom - 30 && to.Y < bottom + Below + 10 ? (int)(to.Y - from.Y) : 0;
        }
    }
}
