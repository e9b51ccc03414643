namespace Valtena.Bench;

sealed class LaterFights : IMeasure
{
    public static string About => """
        the great fights from the second act on: who understands them, tries for the first time, only guards when something is
        announced, heeds nothing, comes two levels too early, or leaves it to the button. LaterFights 165 169: only these groups
        """;

    const int Battles = 40, NameWidth = 24;

    public void Run()
    {
        using var hall = new BattleHall();
        Console.WriteLine($"{"won %, rounds, HP lost %",-NameWidth} understands     | first try | only guards     | heeds nothing   | two levels low  | button オート    | heaviest blow %: unannounced, announced");
        foreach (var stop in Asked.Numbers.Length == 0 ? LaterGreatFights.Stops : Asked.Numbers.Select(LaterGreatFights.StopOf))
        {
            var (unannounced, heaviest) = (0.0, 0.0);
            var name = $"{stop.Boss} {stop.Name}";
            var understands = Tell(Answers.For);
            var hasty = Journey.At(hall, new(stop.Chapter, stop.Value), LaterGreatFights.LevelsMissing(stop.Boss)).Visit(stop, () => HastyPlayer.Wins(hall, stop.Boss, Battles));
            Console.WriteLine(name + new string(' ', Math.Max(NameWidth - name.Length - stop.Name.Length, 0))
                + string.Join(" |", understands, $"{100 * hasty,10:0}", Tell(Answers.OfHabit), Tell(Answers.OfHaste), Tell(Answers.For, levelsMissing: 2), Tell(Answers.OfHaste, fighting: Fighting.Automatic)) + $" | {unannounced,4:0} {heaviest,4:0}");

            string Tell(Func<int, Wish?> answer, int levelsMissing = 0, Fighting fighting = Fighting.Thinks)
            {
                var one = LaterGreatFights.Fight(hall, stop, answer, Battles, levelsMissing, fighting);
                if (levelsMissing == 0)
                    (unannounced, heaviest) = (Math.Max(unannounced, one.Unannounced), Math.Max(heaviest, one.Heaviest));
                return $"{100 * one.Won,5:0} {one.Rounds,5:0.0} {one.HpLost,4:0}";
            }
        }
    }
}
