using Valtena.Engine;
using Valtena.Game;

namespace Valtena.Bench;

/// <summary>What measures of the running game begin with: nobody waits for the splash, and steps are not drawn.</summary>
static class RunningGame
{
    /// <summary>On the title, in a window that nobody sees.</summary>
    /// <param name="over">A folder of resources that go before those of the game.</param>
    public static Runtime InWindow(string folder, string? over = null)
    {
        var backend = new DesktopBackend(new WindowOptions("bench", 1136, 640) { IsHidden = true });
        var runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? "", over), new PlayerFiles(folder));
        runtime.Fonts.Prepare(FontSet.EverydayLetters);
        runtime.GoToTitle();
        return runtime;
    }

    public static void GoToTitle(this Runtime runtime)
    {
        runtime.Clock.RealSinceStart = () => runtime.Clock.SinceStart;
        GameStart.Begin(runtime);
        runtime.StepUntil(Pha.Title);
    }

    public static void StepUntil(this Runtime runtime, long phase)
    {
        while ((Glb.Wk.game_system?.gameLibWork.gamPha ?? 0) != phase)
            runtime.RunFrame(draw: false);
    }
}
