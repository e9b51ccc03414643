using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>On the map of the world: ships, the airship, and the picture of the world in the corner.</summary>
public class FieldWorldTests
{
    const int Size = 40, Middle = 20;

    /// <summary>Sea in the west, a strand, meadows in the east.</summary>
    static FieldStage World()
    {
        string[] rows = [.. Enumerable.Repeat(new string('~', Middle - 2) + "|." + new string(',', 4) + new string('.', Size - Middle - 4), Size)];
        var stage = new FieldStage(rows, map: 0);
        stage.App.scr_flg[Flg.ShipParked] = stage.App.scr_flg[Flg.AirshipParked] = 1;
        return stage;
    }

    [Theory]
    [InlineData(1, 75, EventKind.BoardShip, VehicleButton.BoardShip, 6)]
    [InlineData(2, 76, EventKind.BoardAirship, VehicleButton.BoardAirship, 2)]
    public void Who_stands_before_a_vehicle_sees_its_button_and_boards_it(int vehicle, int image, int boards, int button, int picture)
    {
        using var stage = World();
        stage.Add(Middle, Middle);
        while (stage.App.eveChrCnt < vehicle)
            stage.Add(1, 1, image: 0);
        stage.Core.world_ride_pos_set(stage.App, vehicle - 1, 0, 60 * (Middle + 1));
        stage.Core.world_ride_pos_set(stage.App, vehicle - 1, 1, 60 * Middle);
        stage.Add(Middle + 1, Middle, image: image, kind: ChrKind.Talkable);
        stage.Game.Step(2);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(10);
        stage.Game.Release(Key.Right);
        stage.Game.Step(10);
        Assert.Equal((button, picture), (stage.App.ship_btn_ctrl_typ, stage.Core.select_btn_typ_get(stage.App)));
        stage.Game.Hold(Key.Enter);
        stage.Game.StepUntil(() => stage.App.scr_hensu[Hensu.EventKind] == boards, 10);
    }

    /// <summary>Half a cell further down than it, and he has just come from there.</summary>
    [Fact]
    public void Who_stands_beside_a_ship_boards_it_wherever_he_looks()
    {
        using var stage = World();
        stage.Add(Middle - 1, Middle);
        stage.Core.world_ride_pos_set(stage.App, 0, 0, 60 * (Middle - 2));
        stage.Core.world_ride_pos_set(stage.App, 0, 1, 60 * Middle);
        stage.Add(Middle - 2, Middle, image: 75, kind: ChrKind.Talkable);
        (stage.App.gchr_y[0], stage.App.gchr_muki[0]) = (60 * Middle + 30, Direction.Right);
        stage.Game.Step(10);
        stage.Game.Hold(Key.Enter);
        stage.Game.StepUntil(() => stage.App.scr_hensu[Hensu.EventKind] == EventKind.BoardShip, 10);
    }

    [Theory]
    [InlineData(Middle - 4, false)] // the sea
    [InlineData(Middle + 8, false)] // no meadow
    [InlineData(Middle + 2, true)]
    public void The_airship_flies_over_everything_and_lands_on_meadows(int column, bool lands)
    {
        using var stage = World();
        var app = stage.App;
        stage.Add(column, Middle);
        (app.scr_flg[Flg.Vehicle], app.air_ship_ofy) = (Vehicle.Airship, Flight.Highest);
        stage.Game.Hold(Key.Down);
        stage.Game.Step(12);
        stage.Game.Release(Key.Down);
        stage.Game.Step(20);
        Assert.True(stage.LeaderY > 60 * Middle + 60, $"it is at {stage.LeaderY}");
        stage.Game.Press(Key.Enter);
        stage.Game.Step(30);
        Assert.Equal(lands ? (0, 0) : (Flight.Highest, 0), (app.air_ship_ofy, stage.LeaderX % 60));
        Assert.Equal(lands ? (stage.LeaderX, stage.LeaderY) : (0, 0), (app.scr_hensu[Hensu.AirshipX], app.scr_hensu[Hensu.AirshipY]));
    }

    [Fact]
    public void Who_follows_is_there_wherever_the_leader_arrives()
    {
        using var game = new GameDriver();
        var app = game.App;
        new SceneObject("visitor").Add<PlaceVisitor>().Go(PlaceVisit.Find(game.Runtime.Resources, "world:mine:35").Visit!);
        game.StepUntil(() => app.gamPha == Pha.Field);
        game.Step(20);
        Assert.Equal((1, app.gchr_x[0], app.gchr_y[0]), (app.fairy_narabi[0], app.fairy_x[0], app.fairy_y[0]));
        var (x, y) = (app.gchr_x[0], app.gchr_y[0]);
        foreach (var key in new[] { Key.Down, Key.Left, Key.Right, Key.Up })
            if ((x, y) == (app.gchr_x[0], app.gchr_y[0]))
                game.Press(key, 30);
        Assert.InRange(Math.Abs(app.gchr_x[0] - app.fairy_x[0]) + Math.Abs(app.gchr_y[0] - app.fairy_y[0]), 25, 90); // behind him, not in him
    }

    [Fact]
    public void A_ship_stays_on_the_water()
    {
        using var stage = World();
        stage.Add(Middle - 6, Middle);
        stage.App.scr_flg[Flg.Vehicle] = Vehicle.Ship;
        stage.Game.Hold(Key.Right);
        stage.Game.Step(120);
        Assert.Equal(Middle - 3, stage.LeaderX / 60);
    }

    [Fact]
    public void The_world_is_remembered_as_far_as_it_was_seen()
    {
        using var stage = World();
        var (core, app) = (stage.Core, stage.App);
        stage.Add(Middle, Middle);
        stage.Game.Step(5);
        core.menu_world_map_draw(app, 0, 0, 0, 100, 1);
        bool IsSeen(int column, int row) => gameSystem.sint_bit_get(app, app.scr_hensu, Hensu.WorldSeen, Hensu.WorldSeenLength, row * 35 + column + 1) != 0;
        // A square of the picture is eight cells wide; the view shows cells 11 to 30
        Assert.Equal([false, true, true, false], new[] { 0, 2, 3, 5 }.Select(column => IsSeen(column, 2)));
        core.MapBitSet(app, 10);
        Assert.Equal((true, false), (core.IsOpenWarpPoint(app, 10), core.IsOpenWarpPoint(app, 11)));
        core.set_map_pos(app, 11);
        Assert.Equal((207 * 60, 69 * 60), (app.scr_hensu[Hensu.WorldX], app.scr_hensu[Hensu.WorldY]));
    }

    /// <summary>Through a gate one gets there from another place, and not over the world.</summary>
    [Fact]
    public void Above_the_world_the_party_is_shown_there()
    {
        using var way = new StoryWay();
        var (game, app) = (way.Game, way.App);
        game.GoToTitle();
        game.Core.BeginAt(app, game.Before("gate-room:to-starnet") with { Time = new(4, 10) });
        game.StepUntil(() => app.gamPha == Pha.Field);
        way.ReadOn();
        game.Hold(Key.Up);
        game.StepUntil(() => way.Map == "starnet");
        Assert.Equal((294 * 60, -14 * 60), (app.scr_hensu[Hensu.WorldX], app.scr_hensu[Hensu.WorldY]));
    }
}
