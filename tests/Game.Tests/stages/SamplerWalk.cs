using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Walks on the map for trying out, content/maps/sampler.tmx.</summary>
public abstract class SamplerWalk : IDisposable
{
    private protected const int Map = 39, Cell = gameSystem.GameLib.CellSize;

    private protected readonly GameDriver game = new();

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected gameSystem.GameLib App => game.App;

    private protected (int X, int Y) Leader => CellOf(App.plyIdx);

    private protected (int X, int Y) CellOf(int num) => ((App.gchr_x[num] + Cell / 2) / Cell, (App.gchr_y[num] + Cell / 2) / Cell);

    /// <summary>Who or what one sees on a cell.</summary>
    private protected int At(int x, int y)
    {
        const int Nothing = 41;
        return Enumerable.Range(2, App.eveChrCnt - 2).First(i => App.gchr_image_num[i] is not (0 or Nothing) && CellOf(i) == (x, y) && game.Core.gchr_chk_life(App, i));
    }

    private protected void Begin(int x, int y)
    {
        game.GoTo(Map, x, y);
        game.Step(20);
    }

    private protected void Go(Key key, int frames)
    {
        game.Hold(key);
        game.Step(frames);
        game.Release(key);
        game.Step(10);
    }

    private protected void GoUntil(Key key, Func<bool> isSo)
    {
        game.Hold(key);
        game.StepUntil(isSo, 400);
        game.Release(key);
        game.Step(10);
    }

    private protected void ReadOn()
    {
        for (var i = 0; i < 10 && App.scr_msg_wait != 0; i++)
        {
            game.Press(Key.Enter);
            game.Step(10);
        }
        game.Step(20);
    }
}
