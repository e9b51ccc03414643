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
        StoryRoad.Walk(way, output,
            ("orchid", 3, 5, StoryRoad.Orchid),
            ("hase", 3, 25, StoryRoad.Hase),
            ("throat", 3, 40, StoryRoad.Throat),
            ("hase", 3, 55, StoryRoad.HaseToDelphin),
            ("delphin", 3, 62, StoryRoad.DelphinToThroat),
            ("throat", 3, 70, StoryRoad.DeepThroat),
            ("throat", 3, 85, StoryRoad.Footprints),
            ("world", 3, 90, StoryRoad.AutumnMine),
            ("delphin", 3, 150, StoryRoad.Delphin),
            ("plateau", 3, 175, StoryRoad.Plateau));
    }
}
