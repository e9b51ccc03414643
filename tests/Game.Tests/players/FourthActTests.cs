using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>The whole fourth act, from the morning before the gate that leads up to the night before the island.</summary>
public class FourthActTests(ITestOutputHelper output)
{
    [Fact]
    public void The_fourth_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay(fightsWithKeys: true) { EarnsLevels = StoryWay.HasTime };
        way.BeginAt("gate-room", 4, 5);
        StoryRoad.Walk(way, output, StoryRoad.FourthAct);
    }
}
