namespace Valtena.Bench;

/// <summary>
/// The road of the story, place by place: how its battles go for players who have fought and shopped on the way, and how they go for
/// those who have bought nothing.
/// </summary>
sealed class Fights : IMeasure
{
    const int Players = 5, Battles = 24, NameWidth = 26;

    /// <summary>What a column tells of a player at a place. It is as wide as its heading.</summary>
    sealed record Column(string Heading, Func<Journey, Outcome, double> Value, string Format = "0");

    static readonly Column won = new("  won %", static (_, outcome) => 100 * outcome.Won);

    static readonly Column[] columns =
    [
        new(" level", static (player, _) => player.Level, "0.0"),
        new("    HP", static (player, _) => player.Hp),
        new(" attack", static (player, _) => player.Attack),
        new(" defence", static (player, _) => player.Defence),
        new(" speed", static (player, _) => player.Speed),
        won,
        new(" rounds", static (_, outcome) => outcome.Rounds, "0.0"),
        new(" HP lost %", static (_, outcome) => outcome.HpLost),
        new(" GP spent", static (_, outcome) => outcome.GpSpent),
        new(" experience", static (_, outcome) => outcome.Experience),
        new("   gold", static (_, outcome) => outcome.Gold),
        new("    purse", static (_, _) => Journey.Gold),
    ];

    public void Run()
    {
        using var hall = new BattleHall();
        var (buyers, others) = (Begin(hall, Shopping.Everything), Begin(hall, Shopping.Nothing));
        var act = "";
        foreach (var stop in Road.Stops)
        {
            if (act != (act = ActOf(stop)))
                Console.WriteLine($"\n{act,-NameWidth}{string.Concat(columns.Select(static column => column.Heading))} | without shops:{won.Heading}");
            Console.WriteLine($"{Wide(stop.Name)}{Visit(buyers, stop, columns)} |               {Visit(others, stop, won)}");
        }
    }

    static Journey[] Begin(BattleHall hall, Shopping shopping) => [.. Enumerable.Range(0, Players).Select(luck => new Journey(hall, shopping, luck))];

    static string ActOf(Stop stop) => stop switch
    {
        { Chapter: 1 } or { Chapter: 2, Value: < 80 } => "act 1",
        { Chapter: 5, Value: > 100 } => "after the story",
        _ => $"act {stop.Chapter}",
    };

    /// <summary>The players arrive, fight and stay for a while. Answers the columns, on average.</summary>
    static string Visit(Journey[] players, Stop stop, params Column[] told)
    {
        var values = Array.ConvertAll(players, player =>
        {
            player.GoTo(stop);
            var outcome = player.Sample(Battles);
            var ofPlayer = Array.ConvertAll(told, column => column.Value(player, outcome));
            player.Stay();
            return ofPlayer;
        });
        return string.Concat(told.Select((column, i) => values.Average(ofPlayer => ofPlayer[i]).ToString(column.Format).PadLeft(column.Heading.Length)));
    }

    /// <summary>Japanese letters are two columns wide.</summary>
    static string Wide(string name) => name + new string(' ', Math.Max(NameWidth - name.Sum(static letter => letter > 0xFF ? 2 : 1), 0));
}
