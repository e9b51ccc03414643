using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>
/// Whoever does what comes to his mind can always go on with the story: nobody is shut in, nobody stands in a wall, and all that the
/// story needs is still there. What he did stands in the output of a test that fails.
/// </summary>
public class WanderingPlayerTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData(nameof(StoryRoad.Kengul))]
    [InlineData(nameof(StoryRoad.Orchid))]
    [InlineData(nameof(StoryRoad.Hase))]
    [InlineData(nameof(StoryRoad.Eye))]
    public void Who_has_wandered_about_finds_back_to_the_story(string road) => Wander(road, seed: 1, deeds: 25);

    /// <summary>But for the towers of ハルスベース, whose road counts on who of the two begins, the plateau, whose road cannot be taken up in its middle, and the last morning, after which nothing comes.</summary>
    public static IEnumerable<object[]> Roads => StoryRoad.AllBut(nameof(StoryRoad.Throat), nameof(StoryRoad.Plateau), nameof(StoryRoad.LastMorning));

    [LongTheory]
    [MemberData(nameof(Roads))]
    public void So_does_who_wanders_for_hours(string road)
    {
        for (var seed = 2; seed < 7; seed++)
            Wander(road, seed, deeds: 60);
    }

    void Wander(string name, int seed, int deeds)
    {
        using var way = new StoryWay();
        var (place, begin, end, road) = StoryRoad.Find(name);
        output.WriteLine($"{name}, seed {seed}");
        way.BeginAt(place, begin.Chapter, begin.Value);
        way.Wander(seed, deeds, output);
        way.GoOn(road, end);
    }
}
