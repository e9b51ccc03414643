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
        var player = new Journey(hall, Shopping.Everything);
        var problems = new List<string>();
        foreach (var stop in Road.Stops)
        {
            player.GoTo(stop);
            var outcome = player.Sample(Battles);
            var least = stop == Road.Stops[0] ? 2 : 4; // the first fight only shows how one fights
            if (stop.Boss >= 0 ? outcome.Won < 0.4 || outcome.Rounds < least || outcome.Rounds > 25 : outcome.Won < 0.8 || outcome.Rounds is < 1 or > 6)
                problems.Add($"{stop.Name}: {100 * outcome.Won:0} % won, {outcome.Rounds:0.0} rounds");
            player.Stay();
        }
        Assert.Empty(problems);
    }
}
