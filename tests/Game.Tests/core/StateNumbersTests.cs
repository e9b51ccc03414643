namespace Valtena.Game.Tests;

public sealed class StateNumbersTests
{
    [Theory]
    [InlineData(-7, 2, -3, -1)]
    [InlineData(7, -2, -3, 1)]
    [InlineData(7, 0, 0, 7)]
    [InlineData(int.MinValue, -1, int.MinValue, 0)]
    public void Division_goes_toward_zero_and_survives_every_divisor(int x, int y, int quotient, int rest)
    {
        Assert.Equal((quotient, rest), (Num.Div(x, y), Num.Mod(x, y)));
        Assert.Equal((y == -1 ? -(long)x : quotient, rest), (Num.Div((long)x, y), Num.Mod((long)x, y)));
    }

    [Fact]
    public void Percentages_do_not_overflow_on_the_way()
        => Assert.Equal((1_500_000_000, -1), (Num.Pct(1_000_000_000, 150), Num.Pct(-3, 50)));

    [Fact]
    public void Resetting_runs_what_was_registered()
    {
        var state = 5;
        Statics.OnReset(() => state = 0);
        Statics.ResetAll();
        Assert.Equal(0, state);
    }
}
