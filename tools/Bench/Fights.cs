namespace Valtena.Bench;

/// <summary>
/// The road of the story, place by place: how its battles go for players who have fought and shopped on the way, and how they go for
/// those who have bought nothing.
/// </summary>
sealed class Fights : IMeasure
{
    const int Players = 5, Battles = 24;

    public void Run()
    {
        using var hall = new BattleHall();
        var (buyers, others) = (Begin(hall, buys: true), Begin(hall, buys: false));
        var part = "";
        foreach (var stop in Road.Stops)
        {
            if (part != (part = PartOf(stop)))
                Console.WriteLine($"\n{part,-26} level    HP attack defence speed | won %  rounds  HP lost %  GP spent  experience    gold    purse | without shops: won %");
            var with = Visit(buyers, stop);
            var without = Visit(others, stop);
            Console.WriteLine($"{Wide(stop.Name, 26)} {with[0],5:0.0} {with[1],5:0} {with[2],6:0} {with[3],7:0} {with[4],5:0} | {with[5],5:0} {with[6],7:0.0} {with[7],10:0} {with[8],9:0} {with[9],11:0} {with[10],7:0} {with[11],8:0} | {without[5],21:0}");
        }
    }

    static Journey[] Begin(BattleHall hall, bool buys) => [.. Enumerable.Range(0, Players).Select(luck => new Journey(hall, buys, luck))];

    static string PartOf(Stop stop) => stop switch
    {
        { Chapter: 1 } or { Chapter: 2, Value: < 80 } => "act 1",
        { Chapter: 5, Value: > 100 } => "after the story",
        _ => $"act {stop.Chapter}",
    };

    /// <summary>The figures of a line, on average.</summary>
    static double[] Visit(Journey[] players, Stop stop)
    {
        var lines = Array.ConvertAll(players, player =>
        {
            player.GoTo(stop);
            var outcome = player.Sample(Battles);
            double[] line =
            [
                player.Level, player.Hp, player.Attack, player.Defence, player.Speed,
                100 * outcome.Won, outcome.Rounds, outcome.HpLost, outcome.GpSpent, outcome.Experience, outcome.Gold, Journey.Gold,
            ];
            player.Stay();
            return line;
        });
        return [.. Enumerable.Range(0, lines[0].Length).Select(figure => lines.Average(line => line[figure]))];
    }

    /// <summary>Japanese letters are two columns wide.</summary>
    static string Wide(string text, int width) => text + new string(' ', Math.Max(width - text.Sum(static letter => letter > 0xFF ? 2 : 1), 0));
}
