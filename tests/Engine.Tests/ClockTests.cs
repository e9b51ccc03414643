namespace Valtena.Engine.Tests;

public class ClockTests
{
    [Fact]
    public void Hours_in_which_the_computer_sleeps_do_not_count()
    {
        var clock = new Clock();
        Assert.Equal([10, 50, 50, 51], new double[] { 10, 50, 8 * 3600, 8 * 3600 + 1 }.Select(clock.Awake));
    }
}
