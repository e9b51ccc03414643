namespace Valtena.Game.Tests;

/// <summary>Small things that the core counts for anybody.</summary>
public class SmallServicesTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(8, 3)]
    [InlineData(9, 3)]
    public void A_number_is_halved_until_1_is_left(int number, int times) => Assert.Equal(times, gameSystem.math_log(number));

    [Theory]
    [InlineData(3, 3, 7)]
    [InlineData(-5, 1, Direction.Left)]
    [InlineData(5, -1, Direction.Right)]
    [InlineData(2, -5, Direction.Up)]
    [InlineData(2, 5, Direction.Down)]
    public void The_longer_way_gives_the_direction(int x, int y, int direction) => Assert.Equal(direction, gameSystem.pos_vec_get(0, 0, x, y, 7));
}
