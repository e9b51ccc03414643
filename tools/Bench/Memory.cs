using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Valtena.Engine;
using Valtena.Game;

namespace Valtena.Bench;

sealed class Memory : IMeasure
{
    public static string About => "what the game takes of a player's memory: on the title, in the first town, in its main menu, in the mine, over the land in the star town";

    /// <summary>Pictures until a place is quiet, and those that are measured.</summary>
    const int Settling = 600, Measured = 300;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Run()
    {
        var backend = new DesktopBackend(new WindowOptions("bench", 1136, 640) { IsHidden = true });
        using (var runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(folder)))
        {
            GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency; // as the game has it
            runtime.Fonts.Prepare(FontSet.EverydayLetters);
            GameStart.Begin(runtime);
            PlayUntil(runtime, Pha.Title);
            Print(runtime, "title");
            Visit(runtime, "katze:innkeeper:35");
            Print(runtime, "town, standing");
            Tap(runtime, Key.V);
            Print(runtime, "town, the main menu open");
            Tap(runtime, Key.X);
            Visit(runtime, "zomer-mine:entrance:35");
            Print(runtime, "mine, standing");
            Visit(runtime, "starnet:inside:4/10");
            Print(runtime, "star town, standing");
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Visit(Runtime runtime, string place)
    {
        var core = Glb.Wk.game_system!;
        var app = core.gameLibWork;
        core.BeginAt(app, PlaceVisit.Find(runtime.Resources, place).Visit!);
        RoREZ.Info.Chart.SetAllShown(app);
        PlayUntil(runtime, Pha.Field);
    }

    static void PlayUntil(Runtime runtime, long phase)
    {
        while ((Glb.Wk.game_system?.gameLibWork.gamPha ?? 0) != phase)
            GameLoop.Run(runtime, 1);
    }

    static void Tap(Runtime runtime, Key key)
    {
        foreach (var down in new[] { true, false })
        {
            runtime.Input.Post(InputEvent.OfKey(key, down));
            GameLoop.Run(runtime, 3);
        }
    }

    static void Print(Runtime runtime, string where)
    {
        GameLoop.Run(runtime, Settling);
        var (begin, work) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        GameLoop.Run(runtime, Measured);
        var milliseconds = (Environment.CpuUsage.TotalTime - work).TotalMilliseconds / Measured;
        Console.WriteLine(
            $"{where,-30} {Environment.WorkingSet >> 20,4} MB, on the way there {Peak() >> 10,4} MB  {milliseconds,5:0.0} ms of work a picture ({milliseconds * 6,3:0} % of a core at 60)"
            + $"  {Measured / Stopwatch.GetElapsedTime(begin).TotalSeconds:0} pictures a second");
        ForgetPeak();
    }

    /// <summary>The most memory since <see cref="ForgetPeak"/>, in KB. Only Linux tells.</summary>
    static int Peak()
    {
        const string Line = "VmHWM:";
        return !OperatingSystem.IsLinux() ? 0
            : int.Parse(File.ReadLines("/proc/self/status").First(static line => line.StartsWith(Line, StringComparison.Ordinal))[Line.Length..^2], CultureInfo.InvariantCulture);
    }

    static void ForgetPeak()
    {
        const string Forget = "5";
        if (OperatingSystem.IsLinux())
            File.WriteAllText("/proc/self/clear_refs", Forget);
    }
}
