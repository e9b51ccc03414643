using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The maps that players walk on, with their scripts.</summary>
public sealed class PlacesTests
{
    const int SmallHouse = 3, Mine = 11, Cell = gameSystem.GameLib.CellSize;

    [Fact]
    public void The_road_from_the_small_house_leads_into_the_mine_and_back()
    {
        using var game = new GameDriver();
        game.GoTo(SmallHouse, 36, 13);
        var app = game.App;

        Walk(Key.Right, () => app.scr_hensu[Hensu.Map] == Mine);
        Walk(Key.Right, () => app.gchr_x[app.plyIdx] == 14 * Cell); // he can move where he arrives
        Walk(Key.Down, () => app.scr_hensu[Hensu.Map] == SmallHouse);
        Walk(Key.Left, () => app.gchr_x[app.plyIdx] == 36 * Cell);

        void Walk(Key key, Func<bool> isThere)
        {
            game.Hold(key);
            game.StepUntil(isThere, 400);
            game.Release(key);
            game.Step(120); // he arrives
        }
    }
}
