using System.Diagnostics;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class Field : IMeasure
{
    public static string About => "walking on the first map of a new game, and on the largest one with many people around";

    /// <summary>Steps until the code runs as fast as it does for a player; the last ones are drawn, which brings all pictures.</summary>
    const int SettledAfter = 6000, Drawn = 200;

    static readonly Key[] round = [Key.Up, Key.Right, Key.Down, Key.Left];

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    int frames;

    public void Run()
    {
        Measure("field", over: null, people: 0);
        var large = Path.Combine(folder, "maps");
        LargeMap.Write(large);
        Measure($"{LargeMap.Size} x {LargeMap.Size} cells, 40 people", large, people: 40);
        Directory.Delete(folder, recursive: true);
    }

    void Measure(string where, string? over, int people)
    {
        using var runtime = RunningGame.InWindow(folder, over);
        var core = Glb.Wk.game_system;
        var app = core.gameLibWork;
        core.FreeTitlePictures(app);
        core.game_data_init(app);
        app.scr_hensu[Hensu.Story] = 1; // behind the first scene
        (app.fldNum, app.gamPha) = (-1, Pha.MapLoad);
        var start = Stopwatch.GetTimestamp();
        runtime.StepUntil(Pha.Field);
        Console.WriteLine($"{where + ": the map loads",-56} {Stopwatch.GetElapsedTime(start).TotalMilliseconds,9:0.0000} ms");
        while (app.eveChrCnt == 0)
            runtime.RunFrame(draw: false);
        for (var i = 0; i < people; i++)
            AddPerson(core, app, i);
        for (var i = 0; i < SettledAfter; i++)
            runtime.RunFrame(draw: i >= SettledAfter - Drawn);
        Figures.Print($"{where}: a game step, standing", () => runtime.RunFrame(draw: false));
        Figures.Print($"{where}: the same, walking", () => Walk(runtime, draw: false));
        Figures.PrintDrawn($"{where}: the same drawn, 1136 x 640", runtime, () => Walk(runtime, draw: true));
    }

    /// <summary>Somebody who walks to and fro near the leader.</summary>
    static void AddPerson(gameSystem core, gameSystem.GameLib app, int i)
    {
        const int Across = 8, FirstLook = 14, Looks = 15;
        int number = app.eveChrCnt++, leader = app.plyIdx;
        int x = app.gchr_x[leader] / 60 - Across + 2 * (i % Across), y = app.gchr_y[leader] / 60 - Across / 2 + 2 * (i / Across);
        core.gchr_Chara(app, number, x, y, FirstLook + i % Looks, i % 4, ChrKind.Standing, MoveKind.Reflected, 0, 1, 1, 0, 0, 0, 0, 0, 0, 0);
    }

    /// <summary>A frame of a walk in a circle.</summary>
    void Walk(Runtime runtime, bool draw)
    {
        const int Side = 50;
        if (frames++ % Side == 0)
        {
            var side = frames / Side % round.Length;
            runtime.Input.Post(InputEvent.OfKey(round[(side + round.Length - 1) % round.Length], false));
            runtime.Input.Post(InputEvent.OfKey(round[side], true));
        }
        runtime.RunFrame(draw: draw);
    }
}
