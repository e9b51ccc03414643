namespace Valtena.Game.Tests;

/// <summary>Whoever turns double speed on in every scene gets as far as others: no scene waits for what he has hurried past.</summary>
public class HurryingPlayerTests
{
    public static IEnumerable<object[]> Roads => StoryRoad.AllBut();

    [Theory]
    [MemberData(nameof(Roads))]
    public void Every_quest_can_be_hurried_through(string name)
    {
        using var way = new StoryWay { Hurries = true };
        var (place, begin, _, road) = StoryRoad.Find(name);
        way.BeginAt(place, begin.Chapter, begin.Value);
        road(way);
    }
}
