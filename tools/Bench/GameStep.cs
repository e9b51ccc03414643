using Valtena.Engine;
using Valtena.Game;

namespace Valtena.Bench;

/// <summary>What a frame costs when the game has just started, without a window.</summary>
sealed class GameStep : IMeasure
{
    public void Run()
    {
        using var runtime = new Runtime(new NullBackend(), new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(Path.GetTempPath()));
        GameStart.Begin(runtime);
        Figures.Print("game step after the start, without a window", () => runtime.RunFrame());
    }
}
