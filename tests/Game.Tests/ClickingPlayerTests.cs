namespace Valtena.Game.Tests;

/// <summary>The story can be played with the mouse alone: each click leads on.</summary>
public class ClickingPlayerTests
{
    [Theory]
    [InlineData(nameof(StoryRoad.Hase))]
    public void A_quest_can_be_clicked_from_its_beginning_to_its_end(string road) => Play(road);

    [LongTheory]
    [InlineData(nameof(StoryRoad.Kengul))]
    [InlineData(nameof(StoryRoad.Horn))]
    [InlineData(nameof(StoryRoad.WhiteCoat))]
    [InlineData(nameof(StoryRoad.Orchid))]
    [InlineData(nameof(StoryRoad.HaseToDelphin))]
    [InlineData(nameof(StoryRoad.DelphinToThroat))]
    [InlineData(nameof(StoryRoad.Footprints))]
    [InlineData(nameof(StoryRoad.Delphin))]
    [InlineData(nameof(StoryRoad.Plateau))]
    public void So_can_others(string road) => Play(road);

    static void Play(string name)
    {
        using var way = new StoryWay { OnlyClicks = true };
        var (place, begin, _, road) = StoryRoad.Find(name);
        way.BeginAt(place, begin.Chapter, begin.Value);
        road(way);
    }
}
