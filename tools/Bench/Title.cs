using System.Diagnostics;
using Valtena.Engine;
using Valtena.Game;

namespace Valtena.Bench;

sealed class Title : IMeasure
{
    public static string About => "how soon the title is there, and what a frame of it and of a screen over it costs";

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Run()
    {
        var begin = Stopwatch.GetTimestamp();
        var backend = new DesktopBackend(new WindowOptions("bench", 1136, 640) { IsHidden = true });
        using (var runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder)))
        {
            runtime.Clock.RealSinceStart = () => runtime.Clock.SinceStart; // nobody waits for the splash
            GameStart.Begin(runtime);
            var splash = TimeSpan.Zero;
            for (var phase = 0L; phase != Pha.Title; phase = Glb.Wk.game_system?.gameLibWork.gamPha ?? 0)
            {
                var frame = Stopwatch.GetTimestamp();
                runtime.RunFrame();
                if (phase == Pha.Splash)
                    splash += Stopwatch.GetElapsedTime(frame);
            }
            Console.WriteLine($"from the start to the title, without the splash: {(Stopwatch.GetElapsedTime(begin) - splash).TotalSeconds:0.00} s");

            Press(runtime);
            Press(runtime);
            Print(runtime, "title");
            Press(runtime);
            Print(runtime, "options of a new game");
            var own = GC.GetTotalMemory(forceFullCollection: true) >> 20;
            Console.WriteLine($"memory: {Environment.WorkingSet >> 20} MB, of it the game's own {own} MB");
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Print(Runtime runtime, string where)
    {
        Figures.Print($"{where}: a game step", () => runtime.RunFrame(draw: false));
        Figures.PrintDrawn($"{where}: the same drawn, 1136 x 640", runtime);
    }

    static void Press(Runtime runtime)
    {
        foreach (var down in new[] { true, false })
        {
            runtime.Input.Post(InputEvent.OfKey(Key.Enter, down));
            for (var i = 0; i < 60; i++)
                runtime.RunFrame(draw: false);
        }
    }
}
