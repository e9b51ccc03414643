using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The whole story can be walked: each place opens in its own time, and one gets out again.</summary>
public class PlacesInTimeTests
{
    /// <summary>The story's time, a gate, and the place behind it. What opens after the end is at 6/60.</summary>
    static readonly (int Act, int Value, string Gate, string Place)[] gates =
    [
        (1, 75, "world:to-seehund", "seehund"), (1, 150, "world:to-ear", "ear"),
        (2, 5, "world:to-ruins", "ruins"), (2, 30, "world:to-mouth", "mouth"), (2, 45, "world:to-hirsch", "hirsch"), (2, 60, "world:to-gate-room", "gate-room"),
        (2, 65, "gate-room:to-mouth", "mouth"), (2, 80, "world:to-kengul", "kengul"), (2, 120, "world:to-horn", "horn"), (2, 135, "world:to-eye", "eye"),
        (2, 135, "world:to-eye-west", "eye"), (3, 5, "world:to-orchid", "orchid"), (3, 25, "world:to-hase", "hase"), (3, 40, "world:to-throat", "throat"),
        (3, 55, "world:to-delphin", "delphin"), (3, 90, "world:to-autumn-mine", "autumn-mine"), (3, 150, "world:to-autumn-mine-west", "autumn-mine"),
        (4, 10, "gate-room:to-starnet", "starnet"), (4, 30, "starnet:to-head", "head"), (4, 65, "world:to-area-a", "area-a"), (4, 75, "world:to-dachs", "dachs"),
        (4, 85, "dachs:to-lilie", "lilie"), (4, 100, "world:to-area-b", "area-b"), (4, 120, "world:to-hidden-village", "hidden-village"), (4, 150, "world:to-area-c", "area-c"),
        (5, 20, "world:to-belly", "belly"), (5, 60, "world:to-area-d", "area-d"), (6, 60, "belly:to-belly-below", "belly-below"), (6, 60, "world:to-area-e", "area-e"), (6, 60, "world:to-area-f", "area-f"), (6, 60, "world:to-corridor", "corridor"),
    ];

    [Fact]
    public void Every_place_opens_in_its_own_time_and_lets_one_out_again()
    {
        using var way = new StoryWay();
        var wrong = new List<string>();
        way.Game.GoTo("world:katze");
        foreach (var (act, value, gate, place) in gates)
        {
            var (from, exit) = (gate.Split(':')[0], gate.Split(':')[1]);
            SetStory(way, act, value - 1);
            if (way.Try(from, exit) != from)
                wrong.Add($"{gate} leads to {way.Map} before {act}/{value}");
            SetStory(way, act, value);
            if (way.Try(from, exit) != place)
            {
                wrong.Add($"{gate} leads nowhere at {act}/{value}");
                continue;
            }
            wrong.AddRange(way.OutOfReach().Select(one => $"{place} at {act}/{value}: nobody gets to {one}"));
            if (from != "gate-room" && way.Push(Key.Down) != from)
                wrong.Add($"no way leads from {place} back through {gate}");
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    static void SetStory(StoryWay way, int act, int value)
    {
        const int Acts = 6, Over = 240, Risen = 5;
        for (var i = 1; i <= Acts; i++)
            way.App.scr_hensu[Hensu.Story + i - 1] = (short)(i < act ? Over : i == act ? value : 0);
        way.App.scr_hensu[Hensu.LateIsland] = (short)(act >= 5 ? Risen : 0);
    }

    /// <summary>Until it rises there is only the sea.</summary>
    [Fact]
    public void The_last_island_rises_from_the_sea_and_the_airship_can_land_on_it()
    {
        const int Free = 0;
        using var way = new StoryWay();
        way.Game.GoTo("world:katze");
        var shore = way.Game.Before("world:belly");
        foreach (var (act, isThere) in new[] { (4, false), (5, true) })
        {
            SetStory(way, act, 5);
            way.Game.GoTo("world:katze");
            Assert.Equal(isThere, way.Game.Core.spc_land_hit_chk(way.App, 0, shore.X, shore.Y) == Free);
        }
        way.Game.GoTo(shore.Map, shore.X, shore.Y + 1);
        way.ReadOn();
        way.App.scr_flg[Flg.Vehicle] = Vehicle.Airship;
        Assert.True(way.Game.Core.airship_oriru_chk(way.App, 0));
    }

    /// <summary>The gate of light throws the party to the other end of the land, and until it opens from there, too, nobody travels home.</summary>
    [Fact]
    public void From_the_gate_of_light_no_way_leads_home_until_it_opens()
    {
        const int Katze = 0;
        using var way = new StoryWay();
        way.Game.GoTo("mouth:before-gate");
        SetStory(way, 2, 45);
        Assert.Equal(("gate-room", -1), (way.Try("mouth", "gate"), way.Game.Core.ChkUseMapWorp(way.App)));
        way.GoTo("hirsch");
        Assert.Equal(-1, way.Game.Core.ChkUseMapWorp(way.App));

        SetStory(way, 2, 65);
        way.GoTo("gate-room");
        Assert.Equal(1, way.Game.Core.ChkUseMapWorp(way.App));
        Assert.False(way.Game.Core.IsWarpLock(way.App, Katze));
        way.GoTo("mouth");
    }
}
