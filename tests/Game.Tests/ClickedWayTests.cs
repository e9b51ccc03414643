using static gameSystem;

namespace Valtena.Game.Tests;

public class ClickedWayTests
{
    /// <summary>Below a bridge lies water, which one could fall into elsewhere.</summary>
    [Fact]
    public void A_click_leads_over_a_bridge_and_not_round_it()
    {
        const int Cell = GameLib.CellSize;
        using var game = new GameDriver();
        game.GoTo("katze:bridge-west");
        game.Step(60); // the picture comes up
        var goal = game.Before("katze:bridge-east");
        game.Click((goal.X * Cell) + (Cell / 2) - game.App.scr_x, (goal.Y * Cell) + (Cell / 2) - game.App.scr_y);
        game.StepUntil(() => (game.App.gchr_x[0] / Cell, game.App.gchr_y[0] / Cell) == (goal.X, goal.Y), 150);
    }
}
