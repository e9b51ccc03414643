using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>An act is its roads, one after the other.</summary>
static partial class StoryRoad
{
    /// <summary>Walks them and tells how each one went; from one to the next he travels by the list of places. Levels are given before each road, as players have them by then.</summary>
    public static void Walk(StoryWay way, ITestOutputHelper output, params (string Place, int Act, int Value, Action<StoryWay> Road)[] roads)
    {
        foreach (var (place, act, value, road) in roads)
        {
            Assert.Equal(new StoryTime(act, value), gameSystem.StoryNow(way.App)); // each begins where the one before has ended
            if (way.Map != place)
                way.TravelTo(place);
            way.Roam();
            way.LearnMagic();
            road(way);
            output.WriteLine($"{road.Method.Name}: {way.Tally}");
        }
    }
}
