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

    /// <summary>Nothing of a battle reaches into another one: each goes its way whatever was fought before.</summary>
    [Fact]
    public void Battles_go_the_same_way_in_any_order()
    {
        const int Battles = 60;
        using var hall = new BattleHall();
        var ends = Enumerable.Range(0, Battles).Select(End).ToArray();
        for (var seed = Battles - 1; seed >= 0; seed--)
            Assert.Equal(ends[seed], End(seed));

        (int, string?, short, long) End(int seed)
        {
            var problem = new RandomBattle(hall, seed).Fight();
            return (seed, problem, BattleHall.App.btl_all_trun, BattleHall.App.srnd_x[0]);
        }
    }
}
