using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>An act is its roads, one after the other.</summary>
static partial class StoryRoad
{
    /// <summary>
    /// Walks them and tells how each one went; from one to the next he travels by the list of places. Before each road he has the level
    /// that players have by then, and after it he saves and loads.
    /// </summary>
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
            way.SaveAndLoad();
            output.WriteLine($"{road.Method.Name}: {way.Tally}");
        }
    }

    /// <summary>What the town sells and he can pay.</summary>
    static void Shop(StoryWay way)
    {
        way.BuyGear("武具屋のカウンター");
        way.BuySupplies("道具屋のカウンター");
    }
}
