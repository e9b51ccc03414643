using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>He can't stay where he is, and can't leave alone which of two he leads.</summary>
sealed partial class StoryWay
{
    /// <summary>Since he became restless.</summary>
    Random? mood;

    /// <summary>Where two go different ways: after each step or two, so also on stairs and below bridges.</summary>
    bool ChangesLeaders => mood != null && App.scr_flg[Flg.TwoLeaders] != 0;

    const int MostStraight = 2;

    /// <summary>Goes a road, but between two of its steps he travels elsewhere and comes back. One seed, one way.</summary>
    public void GoRestlessly(int seed, Action<StoryWay> road)
    {
        mood = whim = new Random(seed);
        Before = TravelAwayAndBack;
        Attempt(() => road(this));
        (mood, Before) = (null, null);
        while (IsMenuOpen)
            LeaveMenus();
    }

    void TravelAwayAndBack()
    {
        if (MapNow.Number != World && PlacesToTravel() is { Count: > 0 } places && mood!.Next(3) == 0)
            TravelAndBack(places[mood.Next(places.Count)]);
    }

    /// <summary>To the place that lies farthest from here, and back. False where he can't travel, and on the map of the world.</summary>
    public bool TravelFarAndBack()
    {
        var here = MapNow.Number - 1;
        if (MapNow.Number == World || PlacesToTravel() is not { Count: > 0 } places)
            return false;
        TravelAndBack(places.MaxBy(place => Distance(place, here)));
        return true;
    }

    void TravelAndBack(int place)
    {
        var map = Map;
        Travel(place);
        FindBackTo(map);
    }

    /// <summary>By what the list of places offers, first next door and then the nearest, and on foot.</summary>
    public void FindBackTo(string map)
    {
        ReadOn();
        if (Map == map)
            return;
        var (before, goal, reason) = (whim, maps.Values.Single(one => one.Name == map).Number - 1, "");
        whim = null;
        foreach (var place in PlacesToTravel().OrderByDescending(place => maps.TryGetValue(place + 1, out var there) && HasWay(there.Name, map)).ThenBy(place => Distance(place, goal)))
            if (Map != map)
            {
                Travel(place);
                reason = Attempt(() => GoTo(map));
            }
        if (Map != map)
            reason = Attempt(() => GoTo(map));
        whim = before;
        Assert.True(Map == map, $"No way leads back to {map}. {Where}\n{reason}");
    }

    /// <summary>Between two places, by where the airship waits for who has travelled there.</summary>
    int Distance(int place, int other)
    {
        var landings = Game.Core.air_ship_jump_pos_tbl;
        return Math.Abs(landings[place][0] - landings[other][0]) + Math.Abs(landings[place][1] - landings[other][1]);
    }

    /// <summary>What the list of places offers now.</summary>
    List<int> PlacesToTravel()
    {
        ReadOn();
        return Game.Core.ChkUseMapWorp(App) != 1 ? [] : [.. Game.Core.GetWorldMapPlace(App, 0).Select(static place => place.MapId).Where(place => place >= 0 && !Game.Core.IsWarpLock(App, place))];
    }

    public void Travel(int place)
    {
        (Glb.Wk.gui_command_param[0], Glb.Wk.gui_command_param[1], Glb.Wk.gui_command_param[2]) = (place, 0, 0);
        Glb.Wk.gui_command = Glb.GCOM.GUICOM_MAPWORP_INI;
        Game.Step(60);
        Game.StepUntil(() => App.gamPha == Pha.Field);
        ReadOn();
    }

    /// <summary>Two presses, or more where one of them meant nothing.</summary>
    void LeadOtherOneForAMoment()
    {
        const int Rests = 20;
        var leader = App.plyIdx;
        for (var presses = 0; presses < 2 || (App.plyIdx != leader && presses < 6); presses++)
        {
            Game.Press(Key.X);
            Game.Step(Rests);
        }
        ReadOn();
    }
}
