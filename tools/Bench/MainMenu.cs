using System.Diagnostics;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class MainMenu : IMeasure
{
    public static string About => "the main menu over the field: its longest frame while it opens, the first time and later, and how it rests";

    const int Moves = 40;

    /// <summary>Frames until all pictures that the menu leads to are read.</summary>
    const int SettledAfter = 600;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Run()
    {
        using var runtime = RunningGame.InWindow(folder);
        var core = Glb.Wk.game_system;
        var app = core.gameLibWork;
        ExampleParty.Fill(core);
        RoREZ.Info.Chart.SetAllShown(app);
        app.scr_hensu[Hensu.Story] = 1; // behind the first scene
        (app.fldNum, app.gamPha) = (-1, Pha.MapLoad);
        runtime.StepUntil(Pha.Field);
        for (var i = 0; i < 300; i++) // as long as for a player: other threads read and compile meanwhile
        {
            var next = Stopwatch.GetTimestamp() + Stopwatch.Frequency / 60;
            runtime.RunFrame();
            Thread.Sleep(Math.Max((int)Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), next).TotalMilliseconds, 0));
        }

        foreach (var time in (string[])["first", "second", "third"])
        {
            Console.WriteLine($"{$"main menu: the longest frame of its {time} opening",-56} {Longest(runtime, Key.V)}");
            if (time != "third")
                Longest(runtime, Key.X);
        }
        for (var i = 0; i < SettledAfter; i++)
            runtime.RunFrame();
        Figures.Print("main menu: a game step, nothing moves", () => runtime.RunFrame(draw: false));
        Figures.PrintDrawn("main menu: the same drawn, 1136 x 640", runtime);
        Directory.Delete(folder, recursive: true);
    }

    static LongestFrame Longest(Runtime runtime, Key key)
    {
        var longest = new LongestFrame();
        for (var frame = 0; frame < Moves; frame++)
        {
            if (frame is 0 or 2)
                runtime.Input.Post(InputEvent.OfKey(key, frame == 0));
            longest.Run(runtime);
        }
        return longest;
    }
}
