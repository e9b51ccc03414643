using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>"./bench Fights" and "./bench OrdinaryFights" tell much more about each place.</summary>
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

    [Fact]
    public void Ordinary_fights_of_the_first_act_reward_who_thinks_and_forgive_who_only_attacks()
    {
        const int Battles = 15;
        using var hall = new BattleHall();
        var fights = Road.FirstActPlaces.Select(stop =>
        {
            var player = Journey.At(hall, new(stop.Chapter, stop.Value));
            return player.Visit(stop, () => (Thinks: player.Sample(Battles), Attacks: player.Sample(Battles, onlyAttacks: true)));
        }).ToArray();
        Assert.InRange(fights.Average(static fight => fight.Thinks.Won), 0.98, 1);
        Assert.InRange(fights.Average(static fight => fight.Attacks.Won), 0.9, 1);
        Assert.InRange(fights.Average(static fight => fight.Attacks.HpLost) / fights.Average(static fight => fight.Thinks.HpLost), 1.4, 4);
    }
}
