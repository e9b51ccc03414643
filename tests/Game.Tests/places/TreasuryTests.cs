namespace Valtena.Game.Tests;

/// <summary>Towns open their treasuries in the course of the story. The key that one gets for premium stones does before.</summary>
public class TreasuryTests
{
    [Theory]
    [InlineData("katze", 1, 10, 180)]
    [InlineData("seehund", 1, 90, 181)]
    [InlineData("hirsch", 2, 46, 182)]
    [InlineData("kengul", 2, 84, 183)]
    [InlineData("hase", 3, 27, 184)]
    [InlineData("delphin", 3, 70, 185)]
    public void One_key_opens_one_treasury(string town, int act, int value, int treasury)
    {
        using var way = new StoryWay();
        way.BeginAt(town + ":treasury-door", act, value);
        way.Game.Core.item_set(way.App, ItemNumbers.TreasuryKey, 2, 0);
        way.Game.Press(Valtena.Engine.Key.Enter);
        way.ReadOn("開ける");
        Assert.Equal((1, 1), (way.App.scr_hensu[treasury], way.Game.Core.item_get(way.App, ItemNumbers.TreasuryKey)));
        GoIn(way);
    }

    [Theory]
    [InlineData("kengul", 2, 120)]
    [InlineData("starnet", 4, 75)]
    [InlineData("dachs", 4, 110)]
    public void In_its_time_a_treasury_opens_without_a_key(string town, int act, int value)
    {
        using var way = new StoryWay();
        way.BeginAt(town + ":treasury-door", act, value);
        way.Game.Press(Valtena.Engine.Key.Enter);
        way.ReadOn();
        GoIn(way);
    }

    static void GoIn(StoryWay way)
    {
        var (x, y) = (way.App.gchr_x[0], way.App.gchr_y[0]);
        way.Push(Valtena.Engine.Key.Up);
        Assert.True(Math.Abs(way.App.gchr_x[0] - x) + Math.Abs(way.App.gchr_y[0] - y) > 2 * gameSystem.GameLib.CellSize, "the door leads in");
    }
}
