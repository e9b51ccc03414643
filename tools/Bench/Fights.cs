namespace Valtena.Bench;

sealed class Fights : IMeasure
{
    public static string About => "what each place of the story costs: who has fought and shopped on the way, who has bought nothing, who only attacks";

    const int Players = 5, Battles = 24, NameWidth = 26;

    /// <summary>What a column tells of a player at a place. It is as wide as its heading.</summary>
    /// <param name="OnlyAttacks">Of somebody who does nothing but attack; against bosses nobody does that.</param>
    sealed record Column(string Heading, Func<Journey, Outcome, double> Value, string Format = "0", bool OnlyAttacks = false);

    static readonly Column won = new("  won %", static (_, outcome) => 100 * outcome.Won), hpLost = new(" HP lost %", static (_, outcome) => outcome.HpLost);

    static readonly Column[] columnsOfOthers = [won, hpLost, won with { Heading = " | only attacks:  won %", OnlyAttacks = true }, hpLost with { OnlyAttacks = true }];

    static readonly Column[] columns =
    [
        new(" level", static (player, _) => player.Level, "0.0"),
        new("    HP", static (player, _) => player.Hp),
        new(" attack", static (player, _) => player.Attack),
        new(" defence", static (player, _) => player.Defence),
        new(" speed", static (player, _) => player.Speed),
        won,
        new(" rounds", static (_, outcome) => outcome.Rounds, "0.0"),
        hpLost,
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
                Console.WriteLine($"\n{act,-NameWidth}{string.Concat(columns.Select(static column => column.Heading))} | without shops:{string.Concat(columnsOfOthers.Select(static column => column.Heading))}");
            Console.WriteLine($"{Wide(stop.Name)}{Visit(buyers, stop, columns)} |               {Visit(others, stop, columnsOfOthers)}");
        }
    }

    static Journey[] Begin(BattleHall hall, Shopping shopping) => [.. Enumerable.Range(0, Players).Select(luck => new Journey(hall, shopping, luck))];

    static string ActOf(Stop stop) => stop switch
    {
        { IsInFirstAct: true } => "act 1",
        { Chapter: 5, Value: > 100 } => "after the story",
        _ => $"act {stop.Chapter}",
    };

    /// <summary>The players arrive, fight and stay for a while. Answers the columns, on average.</summary>
    static string Visit(Journey[] players, Stop stop, Column[] told)
    {
        var values = Array.ConvertAll(players, player =>
        {
            player.GoTo(stop);
            var outcome = player.Sample(Battles);
            var ofAttacks = stop.Boss < 0 && told.Any(static column => column.OnlyAttacks) ? player.Sample(Battles, Fighting.OnlyStrikes) : null;
            var ofPlayer = Array.ConvertAll(told, column => (column.OnlyAttacks ? ofAttacks : outcome) is { } fights ? column.Value(player, fights) : double.NaN);
            player.Stay();
            return ofPlayer;
        });
        return string.Concat(told.Select((column, i) => (values.Average(ofPlayer => ofPlayer[i]) is var value && double.IsNaN(value) ? "" : value.ToString(column.Format)).PadLeft(column.Heading.Length)));
    }

    /// <summary>Japanese letters are two columns wide.</summary>
    static string Wide(string name) => name + new string(' ', Math.Max(NameWidth - name.Sum(static letter => letter > 0xFF ? 2 : 1), 0));
}
