using System.Diagnostics;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class Message : IMeasure
{
    public static string About => "the first scene of a new game: while letters come up, and while a page waits for the player";

    /// <summary>Steps until the code runs as fast as it does for a player.</summary>
    const int SettledAfter = 6000;

    const int Pages = 8;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Run()
    {
        using var runtime = RunningGame.InWindow(folder);
        var core = Glb.Wk.game_system!;
        var app = core.gameLibWork;
        core.game_data_init(app);
        (app.fldNum, app.gamPha) = (-1, Pha.MapLoad);
        ReadOn(runtime, app, steps: null);
        for (var i = 0; i < SettledAfter; i++)
            runtime.RunFrame(draw: false);

        app.sys_save[SysByte.TextSpeed] = 0;
        core.txt_spd_chg(app);
        var typing = new List<double>();
        for (var page = 0; page < Pages; page++)
            ReadOn(runtime, app, typing);
        typing.Sort();
        Console.WriteLine($"{"message: a game step, letters come up",-56} {typing[typing.Count / 2],9:0.0000} ms  99% {typing[typing.Count * 99 / 100],9:0.0000} ms");
        Figures.Print("message: a game step, the page waits", () => runtime.RunFrame(draw: false));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Turns the page and waits until the next one is full.</summary>
    static void ReadOn(Runtime runtime, gameSystem.GameLib app, List<double>? steps)
    {
        for (var frame = 0; frame < 4 || app.scr_msg_wait != MsgWait.Key; frame++)
        {
            if (frame is 0 or 2)
                runtime.Input.Post(InputEvent.OfKey(Key.Enter, frame == 0));
            var start = Stopwatch.GetTimestamp();
            runtime.RunFrame(draw: false);
            steps?.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }
}
