namespace Valtena.Game.Tests;

/// <summary>The story can be played with the mouse alone: each click leads on.</summary>
public class ClickingPlayerTests
{
    [Theory]
    [InlineData(nameof(StoryRoad.Hase))]
    public void A_quest_can_be_clicked_from_its_beginning_to_its_end(string road) => Play(road);

    /// <summary>But for the towers of ハルスベース, where two have half of the picture each, and the eye, where whoever follows a light has to be quick.</summary>
    public static IEnumerable<object[]> Others
        => StoryRoad.AllBut(nameof(StoryRoad.Hase), nameof(StoryRoad.Throat), nameof(StoryRoad.DeepThroat), nameof(StoryRoad.Eye));

    [LongTheory]
    [MemberData(nameof(Others))]
    public void So_can_others(string road) => Play(road);

    static void Play(string name)
    {
        using var way = new StoryWay { OnlyClicks = true };
        var (place, begin, _, road) = StoryRoad.Find(name);
        way.BeginAt(place, begin.Chapter, begin.Value);
        road(way);
    }
}
