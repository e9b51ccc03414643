using System.Diagnostics;

namespace Valtena.Bench;

sealed class RandomBattles : IMeasure
{
    public static string About => """
        battles in which everything is left to chance, to find what breaks
        BATTLES=100000 is what a release has to pass, BATTLES=41-43 only these again
        """;

    const int Usual = 500, Shown = 20, MostOfTour = 1000;

    public void Run()
    {
        var range = (Environment.GetEnvironmentVariable("BATTLES") ?? $"{Usual}").Split('-');
        var (first, end) = range.Length > 1 ? (int.Parse(range[0]), int.Parse(range[1]) + 1) : (0, int.Parse(range[0]));
        using var hall = new BattleHall();
        var (tour, begin) = (new Tour(), Stopwatch.GetTimestamp());
        for (var seed = 0; seed < MostOfTour && !tour.IsOver; seed++)
            if (new RandomBattle(hall, seed, tour).Fight() is { } problem)
                Console.WriteLine($"tour: {problem}");
        Console.WriteLine($"{Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s: {tour}");
        var (problems, turns, start) = (0, 0L, Stopwatch.GetTimestamp());
        for (var seed = first; seed < end; seed++)
        {
            var problem = new RandomBattle(hall, seed).Fight();
            turns += BattleHall.App.btl_all_trun;
            if (problem != null && problems++ < Shown)
                Console.WriteLine(problem);
        }
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine($"{end - first} battles, {turns} turns, {seconds:0} s, {1000 * seconds / (end - first):0.0} ms a battle, {problems} with a problem");
    }
}
