using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>The whole last act, from one free day to the breakfast on the meadow and the story's last word.</summary>
public class LastActTests(ITestOutputHelper output)
{
    [Fact]
    public void The_last_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay(fightsWithKeys: true) { EarnsLevels = StoryWay.HasTime };
        way.BeginAt("small-house", 5, 5);
        StoryRoad.Walk(way, output, StoryRoad.LastAct);
    }
}
