using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>An act is its roads, one after the other.</summary>
static partial class StoryRoad
{
    /// <summary>Where and when each road begins. It ends with the beginning of the next.</summary>
    public static readonly (string Place, int Act, int Value, Action<StoryWay> Road)[]
        SecondAct =
        [
            ("gate-room", 2, 80, SmallHouseToKengul),
            ("kengul", 2, 80, Kengul),
            ("horn", 2, 120, Horn),
            ("eye", 2, 135, Eye),
            ("katze", 2, 175, WhiteCoat),
        ],
        ThirdAct =
        [
            ("orchid", 3, 5, Orchid),
            ("hase", 3, 25, Hase),
            ("throat", 3, 40, Throat),
            ("hase", 3, 55, HaseToDelphin),
            ("delphin", 3, 62, DelphinToThroat),
            ("throat", 3, 70, DeepThroat),
            ("throat", 3, 85, Footprints),
            ("world:out-of-the-sea", 3, 90, AutumnMine),
            ("delphin", 3, 150, Delphin),
            ("plateau", 3, 175, Plateau),
        ],
        FourthAct =
        [
            ("gate-room", 4, 5, Memories),
            ("starnet", 4, 10, Starnet),
            ("head", 4, 30, Head),
            ("starnet", 4, 65, SkyShip),
            ("dachs", 4, 75, Dachs),
            ("lilie", 4, 85, Lilie),
            ("small-house", 4, 110, GrownDoll),
            ("hidden-village", 4, 120, HiddenVillage),
            ("katze", 4, 135, GreyTown),
        ],
        LastAct =
        [
            ("small-house", 5, 5, LastRest),
            ("belly", 5, 20, Belly),
            ("belly-depth", 5, 80, BellyDepth),
            ("small-house", 5, 120, LastMorning),
        ];

    static IEnumerable<(string Place, int Act, int Value, Action<StoryWay> Road)> All => [.. SecondAct, .. ThirdAct, .. FourthAct, .. LastAct];

    /// <summary>Names of all roads but some, for tests that a new one joins by itself.</summary>
    public static IEnumerable<object[]> AllBut(params string[] left)
        => All.Select(static one => one.Road.Method.Name).Except(left).Select(static name => new object[] { name });

    /// <summary>One of them, by its name.</summary>
    public static (string Place, StoryTime Begin, StoryTime End, Action<StoryWay> Road) Find(string name)
    {
        var roads = All.ToList();
        var number = roads.FindIndex(one => one.Road.Method.Name == name);
        var (place, act, value, road) = roads[number];
        return (place, new(act, value), number + 1 < roads.Count ? new(roads[number + 1].Act, roads[number + 1].Value) : StoryTime.End, road);
    }

    /// <summary>
    /// Walks them and tells how each one went; from one to the next he travels by the list of places. Before each road he has the level
    /// that players have by then, and after it he saves and loads.
    /// </summary>
    public static void Walk(StoryWay way, ITestOutputHelper output, params (string Place, int Act, int Value, Action<StoryWay> Road)[] roads)
    {
        foreach (var (place, act, value, road) in roads)
        {
            var (_, begin, end, _) = Find(road.Method.Name);
            var now = gameSystem.StoryNow(way.App);
            Assert.True(now == begin || (begin.IsBefore(now) && now.IsBefore(end)), $"It is {now}, and {road.Method.Name} begins at {begin}."); // a scene on arrival may have led on
            if (way.Map != place)
                way.TravelTo(place);
            way.Roam();
            way.LearnMagic();
            way.CareForRings();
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
