namespace Valtena.Bench;

sealed class Standing : IMeasure
{
    public static string About => "what a party costs that only stands there, while the player reads or is away: its share of one core";

    const int FramesOfSecond = 60, Settled = 600, Seconds = 20;

    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Run()
    {
        foreach (var map in new[] { "hase", "katze", "zomer-mine", "ruins", "small-house" })
            Measure(map);
        Directory.Delete(folder, recursive: true);
    }

    void Measure(string map)
    {
        Statics.ResetAll();
        using var runtime = RunningGame.InWindow(folder);
        var core = Glb.Wk.game_system;
        core.BeginAt(core.gameLibWork, PlaceVisit.Find(runtime.Resources, map).Visit!);
        runtime.StepUntil(Pha.Field);
        for (var i = 0; i < Settled; i++)
            runtime.RunFrame();
        var begin = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < Seconds * FramesOfSecond; i++)
            runtime.RunFrame();
        var work = (Environment.CpuUsage.TotalTime - begin).TotalSeconds / Seconds;
        Console.WriteLine($"{map + ": a party that stands",-56} {work * 100,9:0.0} % of a core");
    }
}
