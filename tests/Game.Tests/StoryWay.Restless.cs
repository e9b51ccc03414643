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
        var (map, places) = (MapNow, PlacesToTravel());
        if (map.Number == World || places.Count == 0 || mood!.Next(3) > 0)
            return;
        Travel(places[mood.Next(places.Count)]);
        FindBackTo(map.Name);
    }

    /// <summary>On foot, and by what the list of places offers.</summary>
    public void FindBackTo(string map)
    {
        var (before, number) = (whim, maps.Values.Single(one => one.Name == map).Number);
        whim = null;
        ReadOn();
        var reason = Map == map ? null : Attempt(() => GoTo(map));
        foreach (var place in PlacesToTravel().OrderByDescending(place => place == number - 1))
            if (Map != map)
            {
                Travel(place);
                reason = Attempt(() => GoTo(map));
            }
        whim = before;
        Assert.True(Map == map, $"No way leads back to {map}. {Where}\n{reason}");
    }

    /// <summary>What the list of places offers now.</summary>
    List<int> PlacesToTravel()
    {
        ReadOn();
        return Game.Core.ChkUseMapWorp(App) != 1 ? [] : [.. Game.Core.GetWorldMapPlace(App, 0).Select(static place => place.MapId).Where(place => place >= 0 && !Game.Core.IsWarpLock(App, place))];
    }

    void Travel(int place)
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
