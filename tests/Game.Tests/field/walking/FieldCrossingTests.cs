using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A bridge between two heights: one walks over it from side to side, and below it along the valley.</summary>
public class FieldCrossingTests
{
    /// <summary>A cell of height 2 with a way of height 1 below it.</summary>
    const char Bridge = '<';

    [Theory]
    [InlineData(0, 3, Key.Right, 6, 3, false)] // over the bridge
    [InlineData(6, 3, Key.Left, 0, 3, false)]
    [InlineData(3, 0, Key.Down, 3, 6, true)] // below it
    [InlineData(3, 6, Key.Up, 3, 0, true)]
    [InlineData(3, 1, Key.Right, 3, 1, false)] // nobody climbs out of the valley
    [InlineData(1, 1, Key.Right, 2, 1, false)] // nor down into it
    public void One_walks_over_a_bridge_and_below_it(int x, int y, Key key, int endX, int endY, bool isBelow)
    {
        using var stage = Valley(x, y);
        stage.Game.Hold(key);
        var wasBelow = false;
        for (var frame = 0; frame < 80; frame++)
        {
            stage.Game.Step();
            wasBelow |= stage.Core.m_IsMultiLevelCrossing;
        }
        Assert.Equal((endX, endY), (stage.LeaderX / 60, stage.LeaderY / 60));
        Assert.Equal((isBelow, false), (wasBelow, stage.Core.m_IsMultiLevelCrossing));
        Assert.Equal(0, stage.App.scr_hensu[Hensu.HeightLevel]);
    }

    [Theory]
    [InlineData(Key.Down)]
    [InlineData(Key.Up)]
    public void Nobody_steps_off_a_bridge(Key aside)
    {
        using var stage = Valley(1, 3);
        stage.Game.Hold(Key.Right);
        stage.Game.StepUntil(() => stage.LeaderX >= 3 * 60 - 6, 60);
        stage.Game.Release(Key.Right);
        stage.Game.Step(5);
        stage.Game.Hold(aside);
        stage.Game.Step(60);
        Assert.Equal(3 * 60, stage.LeaderY);
    }

    static FieldStage Valley(int x, int y)
    {
        string[] heights = [.. Enumerable.Range(0, 7).Select(static row => row == 3 ? $"222{Bridge}222" : "2221222")];
        var stage = new FieldStage([.. Enumerable.Repeat(".......", 7)], heights, crossings: [[3, 3, 1, 1]]);
        stage.Add(x, y);
        stage.Game.Step();
        return stage;
    }
}
