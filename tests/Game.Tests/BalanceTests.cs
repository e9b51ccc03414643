using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>"./bench Fights" tells much more about each place.</summary>
public class BalanceTests
{
    [Fact]
    public void No_place_of_the_road_is_a_wall_or_a_walk()
    {
        const int Battles = 10;
        using var hall = new BattleHall();
        var player = new Journey(hall, buys: true);
        var problems = new List<string>();
        foreach (var stop in Road.Stops)
        {
            player.GoTo(stop);
            var (won, rounds, _, _, _, _) = player.Sample(Battles);
            if (stop.Boss >= 0 ? won < 0.4 || rounds is < 4 or > 25 : won < 0.8 || rounds is < 1 or > 6)
                problems.Add($"{stop.Name}: {100 * won:0} % won, {rounds:0.0} rounds");
            player.Stay();
        }
        Assert.Empty(problems);
    }
}
