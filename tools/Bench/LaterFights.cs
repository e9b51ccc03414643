namespace Valtena.Bench;

/// <summary>
/// The great fights from the second act on, for the party of "./play --fight": who understands them, who only guards when something is announced (that was
/// enough in the first act), who heeds nothing, and who understands but comes two levels too early, and who leaves
/// it to the button.
/// </summary>
sealed class LaterFights : IMeasure
{
    const int Battles = 40, NameWidth = 24;

    public void Run()
    {
        using var hall = new BattleHall();
        Console.WriteLine($"{"won %, rounds, HP lost %",-NameWidth} understands     | only guards     | heeds nothing   | two levels low  | button オート    | heaviest blow % unannounced");
        foreach (var stop in LaterGreatFights.Stops)
        {
            var heaviest = 0.0;
            Console.WriteLine(stop.Name + new string(' ', Math.Max(NameWidth - 2 * stop.Name.Length, 0))
                + string.Join(" |", Tell(stop, Answers.For), Tell(stop, Answers.OfHabit), Tell(stop, Answers.OfHaste), Tell(stop, Answers.For, levelsMissing: 2), Tell(stop, Answers.OfHaste, fighting: Fighting.Automatic)) + $" | {heaviest,4:0}");

            string Tell(Stop stop, Func<int, Wish?> answer, int levelsMissing = 0, Fighting fighting = Fighting.Thinks)
            {
                var one = LaterGreatFights.Fight(hall, stop, answer, Battles, levelsMissing, fighting);
                heaviest = Math.Max(heaviest, levelsMissing == 0 ? one.Unannounced : 0);
                return $"{100 * one.Won,5:0} {one.Rounds,5:0.0} {one.HpLost,4:0}";
            }
        }
    }
}
