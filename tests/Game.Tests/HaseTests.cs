namespace Valtena.Game.Tests;

/// <summary>The town that sits side by side with nobody, and the ship beside it.</summary>
public class HaseTests
{
    [Fact]
    public void Everybody_finds_a_neighbour_and_the_captain_a_hat()
    {
        using var way = new StoryWay();
        way.BeginAt("hase", 3, 25);
        Assert.Empty(way.OutOfReach());
        way.Before = way.SaveAndLoad; // also while they are at sea
        StoryRoad.Hase(way);
        Assert.Empty(way.OutOfReach());
        way.OpenBoxesNearby();
        way.TalkTo("門番", "やってみる");
        way.LoseNextGreatFight();
        way.TalkTo("大きな迷子", "遊んでやる", "またあとで"); // lost, and back on the map one can choose others
        Assert.Equal(1, way.Defeats);
        way.TalkTo("よろこぶ迷子");
        way.TalkTo("門番");
        way.GoTo("world");
        way.ContinueAt("hase", 3, 55);
        StoryRoad.HaseToDelphin(way);
    }
}
