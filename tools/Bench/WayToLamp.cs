namespace Valtena.Bench;

sealed class WayToLamp : IMeasure
{
    public static string About => """
        what five ordinary fights in a row leave by the next old lamp: to who thinks, who only strikes, who lets the party fight
        by itself, and to that one with fewer levels. WayToLamp 28 30: at places with these rows of map_monster_group_tbl
        """;

    const int Players = 16, FightsToLamp = 5, FewerLevels = 3;

    public void Run()
    {
        using var hall = new BattleHall();
        foreach (var stop in Asked.Places)
        {
            Console.WriteLine($"\n{stop.Name}");
            foreach (var fighting in Enum.GetValues<Fighting>())
                Console.WriteLine($"  {fighting,-11}: {Tell(Walk(hall, stop, fighting))}");
            Console.WriteLine($"  with {FewerLevels} levels less {Walk(hall, stop, Fighting.Automatic, FewerLevels).Average(static way => 100 * way.Won):0} % won");
        }
    }

    static Way[] Walk(BattleHall hall, Stop stop, Fighting fighting, int levelsMissing = 0)
    {
        var player = Journey.At(hall, new(stop.Chapter, stop.Value), Math.Min(levelsMissing, gameSystem.RoadAt(new(stop.Chapter, stop.Value)).Level - 1));
        return player.Visit(stop, () => Enumerable.Range(0, Players).Select(_ => player.WalkToLamp(FightsToLamp, fighting)).ToArray());
    }

    static string Tell(Way[] ways)
    {
        return $"{Average(static way => 100 * way.Won):0} % won, {Average(static way => way.Rounds):0.0} rounds, the weakest lost {Average(static way => way.OfWeakest):0} % HP, {Average(static way => way.Fallen):0.0} fell; "
            + $"at the lamp {Average(static way => way.GpLeft):0} % GP, {Average(static way => way.Battery):0} % battery, {Average(static way => way.Charge):0.0} charge, things for {Average(static way => way.GoldOfThings):0} gold used; "
            + $"brought {Average(static way => way.Experience):0} experience, {Average(static way => way.Gold):0} gold";

        double Average(Func<Way, double> value) => ways.Average(value);
    }
}
