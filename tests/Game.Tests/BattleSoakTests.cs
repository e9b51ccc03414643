using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>Battles left to chance. "BATTLES=100000 ./bench RandomBattles" fights many more.</summary>
public class BattleSoakTests
{
    [Fact]
    public void Every_skill_item_and_enemy_can_act()
    {
        const int Most = 500;
        using var hall = new BattleHall();
        var tour = new Tour();
        for (var seed = 0; seed < Most && !tour.IsOver; seed++)
            Assert.Null(new RandomBattle(hall, seed, tour).Fight());
        Assert.True(tour.IsOver, tour.ToString());
    }

    [Fact]
    public void Battles_of_any_party_end_with_everything_in_range()
    {
        using var hall = new BattleHall();
        for (var seed = 0; seed < 80; seed++)
            Assert.Null(new RandomBattle(hall, seed).Fight());
    }
}
