using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>The whole second act, from the waiting room at the gate to the morning after five plates, played with nothing but keys.</summary>
public class SecondActTests(ITestOutputHelper output)
{
    [Fact]
    public void The_second_act_can_be_played_to_its_end()
    {
        using var way = new StoryWay(fightsWithKeys: true) { EarnsLevels = StoryWay.HasTime };
        way.BeginAt("gate-room", 2, 80);
        StoryRoad.Walk(way, output, StoryRoad.SecondAct);
    }

    /// <summary>Before each step he saves, ends the program and loads.</summary>
    [Fact]
    public void The_way_home_bears_a_player_who_breaks_off_before_each_step()
    {
        using var way = new StoryWay();
        way.BeginAt("katze", 2, 175);
        way.Before = way.SaveAndLoad;
        StoryRoad.WhiteCoat(way);
    }
}
