using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>The whole third act, from the morning after five plates to the night before the gate.</summary>
public class ThirdActTests(ITestOutputHelper output)
{
    [Fact]
    public void The_third_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay();
        StoryRoad.Walk(way, output
            // later: , ("orchid", 3, 5, StoryRoad.Orchid), and so on: each builder adds his road here, in the story's order
            );
    }
}
