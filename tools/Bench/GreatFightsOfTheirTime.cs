namespace Valtena.Bench;

sealed class GreatFightsOfTheirTime : IMeasure
{
    public static string About => "the same for the party of ./play --fight, quicker; at a first try, and one or two levels too early";

    const int Battles = 60, NameWidth = 26;

    public void Run()
    {
        using var hall = new BattleHall();
        Console.WriteLine($"{"won %",-NameWidth} heeds hasty  deaf | level    HP  rounds  HP lost %  heaviest blow % | deaf: rounds  HP lost %  heaviest blow %");
        foreach (var stop in Road.Stops.Where(static stop => stop.Boss is >= 151 and <= 156))
            for (var missing = 0; missing <= 2; missing++)
                Print(hall, stop, missing);
    }

    static void Print(BattleHall hall, Stop stop, int levelsMissing)
    {
        var player = Journey.At(hall, new(stop.Chapter, stop.Value), levelsMissing);
        var (heeds, level, hp) = Fight(true);
        var hasty = player.Visit(stop, () => HastyPlayer.Wins(hall, stop.Boss, Battles));
        var deaf = Fight(false).Result;
        Console.WriteLine(stop.Name + new string(' ', Math.Max(NameWidth - 2 * stop.Name.Length, 0))
            + $"{100 * heeds.Won,6:0}{100 * hasty,6:0}{100 * deaf.Won,6:0} | {level,5:0.0} {hp,5:0} {heeds.Rounds,7:0.0} {heeds.HpLost,10:0} {heeds.Heaviest,16:0} | {deaf.Rounds,12:0.0} {deaf.HpLost,10:0} {deaf.Heaviest,16:0}");

        (Outcome Result, double Level, double Hp) Fight(bool listens)
        {
            (player.Listens, player.Answer) = (listens, listens ? Answers.For : null);
            return player.Visit(stop, () => (player.Sample(Battles), player.Level, player.Hp));
        }
    }
}
