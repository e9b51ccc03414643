using RoREZ;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The map of the world as it is drawn: its ways into places, and how far one gets on foot.</summary>
public sealed class WorldMapTests : IDisposable
{
    const int World = 0, Katze = 1, SmallHouse = 3, Mine = 11, Cell = gameSystem.GameLib.CellSize, Arrives = 120;

    GameDriver game = new();

    gameSystem.GameLib App => game.App;

    (int X, int Y) Leader => (App.gchr_x[App.plyIdx], App.gchr_y[App.plyIdx]);

    public void Dispose() => game.Dispose();

    void GoTo(int map, int x, int y)
    {
        game.GoTo(map, x, y);
        (App.scr_hensu[Hensu.Story], App.scr_flg[Flg.NoEncounters]) = (50, 1); // no scene waits at the gates
        game.Step(20);
    }

    void Enter(Key key, int map)
    {
        game.Walk(key, () => App.scr_hensu[Hensu.Map] == map);
        game.StepUntil(() => App.gamPha == Pha.Field);
        game.Step(Arrives);
    }

    [Fact]
    public void A_road_leads_from_the_small_house_over_the_bridge_to_the_town_and_on_to_the_mine()
    {
        GoTo(SmallHouse, 18, 24);
        Enter(Key.Down, World);
        Assert.Equal((197 * Cell, 39 * Cell), Leader);

        game.WalkTo(197, 41);
        game.WalkTo(202, 39);
        game.WalkTo(215, 37);
        Enter(Key.Up, Katze);
        Assert.True(game.Core.IsOpenWarpPoint(App, 0)); // one can travel there now
        Enter(Key.Down, World);
        Assert.Equal((215 * Cell, 36 * Cell), Leader);

        // a click six cells to the right and five down: he walks round the wood
        GoTo(World, 213, 66);
        game.Click(568 - 5 * 48, 320 + 3 * 48);
        game.StepUntil(() => Leader == (208 * Cell, 69 * Cell), 600);
        Enter(Key.Up, Mine);
        Enter(Key.Down, World);
        Assert.Equal((208 * Cell, 68 * Cell), Leader); // where travellers arrive, too
    }

    /// <summary>A talk leaves behind what lay before the leader, also a part of the map.</summary>
    [Fact]
    public void Who_has_talked_in_the_air_lands_and_walks_on()
    {
        const short PartOfMap = 578;
        GoTo(Katze, 20, 20);
        App.scr_flg[Flg.AirshipLanding] = 1;
        GoTo(World, 208, 69);
        Assert.Equal(Vehicle.Airship, App.scr_flg[Flg.Vehicle]);
        game.Press(Key.Enter);
        game.StepUntil(() => App.scr_flg[Flg.Vehicle] == Vehicle.OnFoot, 300);
        game.Step(60);
        App.bk_talk_id = PartOfMap;
        var before = Leader;
        foreach (var key in (Key[])[Key.Left, Key.Right, Key.Down])
            game.Press(key, 30);
        Assert.NotEqual(before, Leader);
    }

    [Fact]
    public void One_fights_on_the_ground_that_is_seen_around()
    {
        const int Meadow = 2, Wood = 3, Desert = 4, Shore = 7;
        foreach (var (x, y, ground) in (ReadOnlySpan<(int, int, int)>)
            [(43, 121, Desert), (47, 121, Desert), (215, 37, Meadow), (215, 67, Meadow), (208, 47, Meadow), (224, 19, Wood), (143, 69, Shore)]) // (208, 47) is beside a lake
        {
            GoTo(World, x, y);
            Assert.Equal(ground, game.Core.BtlMapIdxGet(App));
        }
    }

    [Fact]
    public void The_map_fills_a_window_that_gets_another_shape_and_clicks_lead_where_they_are_seen()
    {
        GoTo(World, 213, 66);
        game.Step(30);
        foreach (var (width, height, across, column) in new[] { (1280, 600, 1366, 211), (1136, 640, 1136, 213) })
        {
            game.Runtime.Display.SetWindowSize(width, height);
            game.Step(5);
            Assert.Equal((across, across, (across - Cell) / 2), (game.Core.screen_width, App.scr_put_dot_size_x, Leader.X - App.scr_x));
            game.ClickCell(column, 66);
            game.Step(60);
            Assert.Equal((column * Cell, 66 * Cell), Leader);
        }
    }

    [Fact]
    public void A_beast_of_chalk_stops_a_walk_only_once()
    {
        const string Word = "アナグマ";
        GoTo(World, 153, 140);
        App.scr_hensu[Hensu.Story + 2] = 30;
        game.Walk(Key.Right, () => game.Text.Contains(Word, StringComparison.Ordinal));
        while (game.Text.Contains(Word, StringComparison.Ordinal))
            game.Press(Key.Enter);
        game.Step(20);
        game.WalkTo(163, 140);
        game.WalkTo(153, 140);
    }

    [Fact]
    public void A_game_saved_on_the_road_goes_on_there()
    {
        GoTo(World, 190, 43);
        game.WalkTo(188, 43);
        var before = Leader;
        Assert.True(Bridge.SaveLoad.Save(1));
        game = game.Restart();
        Assert.True(Bridge.SaveLoad.Load(1));
        game.StepUntil(() => App.gamPha == Pha.Field);
        game.Step(20);
        Assert.Equal((World, before), (App.scr_hensu[Hensu.Map], Leader));
        game.WalkTo(190, 43);
    }

    [Fact]
    public void Only_the_mine_leads_out_of_the_first_country()
    {
        GoTo(World, 215, 37);
        var first = OnFoot(215, 37, (182, 42), (182, 43)); // there a giant sleeps until the end
        Assert.Equal([true, true, true, false], new[] { (197, 39), (207, 68), (186, 43), (143, 70) }.Select(first.Contains));
        var beyond = OnFoot(201, 67);
        Assert.All(new[] { (143, 70), (126, 42), (120, 40), (151, 107), (127, 117), (152, 171), (190, 197) }, place => Assert.Contains(place, beyond));
    }

    /// <summary>All cells to which one can walk, but for those where somebody is in the way.</summary>
    HashSet<(int X, int Y)> OnFoot(int x, int y, params (int X, int Y)[] taken)
    {
        var reached = new HashSet<(int X, int Y)> { (x, y) };
        var open = new Queue<(int X, int Y)>(reached);
        while (open.TryDequeue(out var here))
            foreach (var next in new[] { (here.X + 1, here.Y), (here.X - 1, here.Y), (here.X, here.Y + 1), (here.X, here.Y - 1) })
                if (!taken.Contains(next) && game.Core.spc_land_hit_chk(App, 0, next.Item1, next.Item2) == 0 && reached.Add(next))
                    open.Enqueue(next);
        return reached;
    }

    [Fact]
    public void Whoever_travels_arrives_where_he_can_walk()
    {
        (int, int, int) clearedGame = (24, 159, 41);
        var arrivals = game.Core.map_escape_tbl.Select(static row => ((int)row[0], (int)row[1], (int)row[2])).Where(static place => place is not (_, 10, 10))
            .Concat(QUESTDATA.QDAT.sub_quest_rura_tbl.Select(static row => ((int)row[0], (int)row[1], (int)row[2]))).Append(clearedGame);
        foreach (var places in arrivals.GroupBy(static place => place.Item1))
        {
            GoTo(places.Key, places.First().Item2, places.First().Item3);
            Assert.All(places, place => Assert.True(game.Core.spc_land_hit_chk(App, 0, place.Item2, place.Item3) == 0, $"{place}"));
        }
    }
}
