using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>The whole third act, from the morning after five plates to the night before the gate.</summary>
public class ThirdActTests(ITestOutputHelper output)
{
    [Fact]
    public void The_third_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay(fightsWithKeys: true) { EarnsLevels = StoryWay.HasTime };
        way.BeginAt("small-house", 3, 5);
        StoryRoad.Walk(way, output, StoryRoad.ThirdAct);
    }
}
