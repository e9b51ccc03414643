using System.Diagnostics;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class RandomPlayer : IMeasure
{
    public static string About => """
        somebody presses whatever comes to hand, on every screen, at every place and in fights; names seed and last inputs when
        something breaks. PLAYS=1000 plays as many games, PLAYS=41-43 only these again, each for FRAMES=3000; START=katze or
        START=Menu01 begins where that is a part of the name; PICTURES=FOLDER keeps the last picture of a game that went wrong
        """;

    const int Usual = 200, UsualFrames = 3000, Shown = 40;

    /// <summary>A frame that takes longer than this never ends.</summary>
    static readonly TimeSpan longest = TimeSpan.FromSeconds(60);

    public void Run()
    {
        var range = (Environment.GetEnvironmentVariable("PLAYS") ?? $"{Usual}").Split('-');
        var (first, end) = range.Length > 1 ? (int.Parse(range[0]), int.Parse(range[1]) + 1) : (0, int.Parse(range[0]));
        var frames = int.TryParse(Environment.GetEnvironmentVariable("FRAMES"), out var wanted) ? wanted : UsualFrames;
        var start = Environment.GetEnvironmentVariable("START") ?? "";
        var pictures = Environment.GetEnvironmentVariable("PICTURES");
        Log.IsStrict = true;
        var (problems, played, begin) = (0, 0L, Stopwatch.GetTimestamp());
        for (var seed = first; seed < end; seed++)
        {
            using var play = new RandomPlay(seed, start, pictures);
            using var watch = new Watch(play);
            if (play.Play(frames) is { } problem && problems++ < Shown)
                Console.WriteLine(problem);
            played += play.Frames;
        }
        var seconds = Stopwatch.GetElapsedTime(begin).TotalSeconds;
        Console.WriteLine($"{end - first} games, {played} frames, {seconds:0} s, {problems} with a problem");
        Log.IsStrict = false;
    }

    /// <summary>Ends the program when a frame does not end, and says which.</summary>
    sealed class Watch : IDisposable
    {
        readonly Timer timer;
        long last = -1;

        public Watch(RandomPlay play) => timer = new Timer(_ =>
        {
            if (play.Frames == last)
            {
                Console.WriteLine($"{play.Where}: this frame does not end");
                Environment.Exit(1);
            }
            last = play.Frames;
        }, null, longest, longest);

        public void Dispose() => timer.Dispose();
    }
}
