using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public class ClickedWayTests
{
    const int Cell = GameLib.CellSize;

    /// <summary>The view goes along with the party while the button is still down.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(25)]
    public void A_click_leads_to_the_cell_where_it_began_and_through_doors(int frames)
    {
        using var game = new GameDriver();
        game.GoTo("katze:arms-front");
        game.Step(60); // the picture comes up
        var (x, y) = CellOfLeader(game);
        foreach (var (sideways, down) in (ReadOnlySpan<(int, int)>)[(-3, 0), (3, 3), (3, -1), (-3, -2)])
        {
            ClickCell(game, x += sideways, y += down, frames);
            game.Step(150);
            Assert.Equal((x, y), CellOfLeader(game));
        }
        var door = game.Core.gctrl_worp_idx_search(game.App, 0, 18 * Cell, 19 * Cell);
        ClickCell(game, game.App.worp_x[door] / Cell, game.App.worp_y[door] / Cell, frames);
        game.Step(180);
        Assert.NotInRange(CellOfLeader(game).X, 0, 50); // in the house
    }

    /// <summary>Keys leave the leader between two cells. The way begins at the nearer one, and behind that one there is a wall.</summary>
    [Theory]
    [InlineData(15, 17, Key.Right, 17, 15)]
    [InlineData(12, 21, Key.Down, 17, 23)]
    public void A_click_counts_wherever_keys_have_led(int x, int y, Key key, int goalX, int goalY)
    {
        using var game = new GameDriver();
        game.GoTo("katze:arms-front");
        game.Step(60); // the picture comes up
        ClickCell(game, x, y);
        game.StepUntil(() => CellOfLeader(game) == (x, y) && game.App.ply_next_pos_x == -1, 400);
        game.Press(key, 2);
        game.Step(12);
        Assert.NotEqual(0, (game.App.gchr_x[game.App.plyIdx] + game.App.gchr_y[game.App.plyIdx]) % Cell);
        ClickCell(game, goalX, goalY);
        game.StepUntil(() => CellOfLeader(game) == (goalX, goalY), 300);
    }

    static (int X, int Y) CellOfLeader(GameDriver game) => (game.App.gchr_x[game.App.plyIdx] / Cell, game.App.gchr_y[game.App.plyIdx] / Cell);

    static void ClickCell(GameDriver game, int x, int y, int frames = 2)
        => game.Click((x * Cell) + (Cell / 2) - game.App.scr_x, (y * Cell) + (Cell / 2) - game.App.scr_y, frames);

    /// <summary>Below a bridge lies water, which one could fall into elsewhere.</summary>
    [Fact]
    public void A_click_leads_over_a_bridge_and_not_round_it()
    {
        using var game = new GameDriver();
        game.GoTo("katze:bridge-west");
        game.Step(60); // the picture comes up
        var goal = game.Before("katze:bridge-east");
        ClickCell(game, goal.X, goal.Y);
        game.StepUntil(() => CellOfLeader(game) == (goal.X, goal.Y), 150);
    }
}
