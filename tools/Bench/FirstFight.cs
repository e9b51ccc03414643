using System.Diagnostics;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class FirstFight : IMeasure
{
    public static string About => "the first fight after the start, which reads and prepares much: from the first sign of it to its first picture";

    const string Place = "zomer-mine";
    const int ReadsFor = 400, Turns = 60, Longest = 60 * 240;

    static readonly Key[] way = [Key.Down, Key.Left, Key.Right, Key.Up];

    public void Run()
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        using (var runtime = RunningGame.InWindow(folder))
        {
            var (visit, problem) = PlaceVisit.Find(runtime.Resources, Place);
            new SceneObject("place visitor").Add<PlaceVisitor>().Go(visit ?? throw new InvalidOperationException(problem));
            runtime.StepUntil(Pha.Field);
            for (var frame = 0; frame < ReadsFor; frame++) // somebody may have something to say
            {
                if (frame % 20 is 0 or 1)
                    runtime.Input.Post(InputEvent.OfKey(Key.Enter, frame % 20 == 1));
                runtime.RunFrame(draw: frame % 10 == 0);
            }
            Walk(runtime);
            Measure(runtime);
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Walk(Runtime runtime)
    {
        var app = Glb.Wk.game_system.gameLibWork;
        for (var frame = 0; app.efe_draw_flg != Efe.FightBegins; frame++)
        {
            if (frame > Longest)
                throw new TimeoutException($"Nobody attacks at {Place}");
            if (frame % Turns == 0)
            {
                runtime.Input.Post(InputEvent.OfKey(way[(frame / Turns + 3) % way.Length], false));
                runtime.Input.Post(InputEvent.OfKey(way[frame / Turns % way.Length], true));
            }
            runtime.RunFrame(draw: frame % 6 == 0);
        }
    }

    /// <summary>As fast as a player sees it: other threads read files meanwhile.</summary>
    static void Measure(Runtime runtime)
    {
        const double Frame = 1000 / 60.0;
        var app = Glb.Wk.game_system.gameLibWork;
        var begin = Stopwatch.GetTimestamp();
        var (frames, longest, phases) = (0, 0.0, new SortedDictionary<long, int>());
        for (var isShown = false; !isShown; frames++)
        {
            phases[app.gamPha] = phases.GetValueOrDefault(app.gamPha) + 1;
            isShown = app.gamPha == Pha.Battle;
            var start = Stopwatch.GetTimestamp();
            runtime.RunFrame();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            while (!isShown && Stopwatch.GetElapsedTime(start).TotalMilliseconds < Frame)
                Thread.Sleep(0);
        }
        Console.WriteLine($"{"first fight: from the first sign of it to its picture",-56} {Stopwatch.GetElapsedTime(begin).TotalMilliseconds,9:0} ms  {frames} frames, the longest {longest:0} ms; "
            + $"by phases of Pha {string.Join(", ", phases.Select(static phase => $"{phase.Key}: {phase.Value}"))}");
    }
}
