using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Ship and airship on the map of the world, from going aboard to landing, with the game's own script.</summary>
public class SailingTests
{
    const int World = 0, Ship = 1, Airship = 2, Cell = gameSystem.GameLib.CellSize;

    /// <summary>A cell of the shore. The sea lies in the west, and three cells to the south there is land again.</summary>
    const int ShoreX = 142, ShoreY = 70;

    [Fact]
    public void The_party_boards_a_ship_sails_and_goes_ashore_elsewhere()
    {
        using var game = AtTheShore(Ship, ShoreX - 1, ShoreY);
        game.Flags[Flg.FairyMayLeave] = 1;
        Turn(game, Key.Left);
        game.Press(Key.Enter);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.Ship, 60);
        Assert.Equal((ShoreX - 1, ShoreY), PlaceOf(game));

        Go(game, Key.Down);
        Assert.Equal((game.App.gchr_x[0], game.App.gchr_y[0]), (game.App.fairy_x[0], game.App.fairy_y[0])); // nobody walks over the sea behind him
        var strand = PlaceOf(game).Y;
        Assert.InRange(strand, ShoreY + 3, ShoreY + 4); // and no farther
        game.Press(Key.Enter);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.OnFoot, 120);
        Go(game, Key.Down);
        Assert.True(PlaceOf(game).Y > strand, "on foot he goes on");
        Assert.Equal((1, strand * Cell), (game.Flags[Flg.ShipParked], game.App.gchr_y[Ship]));
    }

    [Theory]
    [InlineData(Ship, ShoreX - 1)]
    [InlineData(Airship, ShoreX)]
    public void All_walk_aboard_behind_the_leader_before_it_sets_off(int vehicle, int x)
    {
        const int Third = 2, Run = 12;
        using var game = AtTheShore(vehicle, x, ShoreY);
        var app = game.App;
        game.Flags[Flg.FairyMayLeave] = 1;
        Go(game, Key.Right);
        Go(game, Key.Left);
        Assert.NotEqual(app.gchr_x[0], app.fairy_x[Third]);
        game.Press(Key.Enter);
        var place = app.fairy_x[Third];
        game.StepUntil(() =>
        {
            Assert.InRange(place - app.fairy_x[Third], 0, Run);
            place = app.fairy_x[Third];
            return game.Flags[Flg.Vehicle] != Vehicle.OnFoot;
        }, 120);
        Assert.Equal(app.gchr_x[0], place);
    }

    /// <summary>He went on to where the ship had been, through all walls, and nothing else could be done.</summary>
    [Fact]
    public void Who_leaves_the_game_on_his_way_aboard_stands_still_in_the_next_one()
    {
        using var game = AtTheShore(Ship, ShoreX - 1, ShoreY);
        Turn(game, Key.Left);
        game.Press(Key.Enter);
        game.StepUntil(() => game.App.chr_mov_flg != 0, 20);
        HostQuitTests.LeaveForTitle(game);
        game.GoTo("katze:fountain");
        game.Step(60);
        var fountain = game.Before("katze:fountain");
        Assert.Equal(((fountain.X, fountain.Y), 0), (PlaceOf(game), game.Core.Scr_lock_chk(game.App)));
    }

    [Fact]
    public void Clicks_lead_aboard_over_the_sea_and_ashore()
    {
        using var game = AtTheShore(Ship, ShoreX - 1, ShoreY);
        game.ClickCell(ShoreX - 1, ShoreY);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.Ship, 120);
        game.Step(30);
        game.ClickCell(ShoreX - 6, ShoreY);
        game.StepUntil(() => PlaceOf(game) == (ShoreX - 6, ShoreY), 240);
        game.Step(30);
        game.ClickCell(ShoreX + 2, ShoreY - 1);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.OnFoot && PlaceOf(game) == (ShoreX + 2, ShoreY - 1), 600);
    }

    [Fact]
    public void The_party_takes_off_with_the_airship_and_lands_elsewhere()
    {
        using var game = AtTheShore(Airship, ShoreX + 1, ShoreY);
        Go(game, Key.Right, 12);
        game.Press(Key.Enter);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.Airship && game.App.air_ship_ofy == Flight.Highest, 120);
        Go(game, Key.Left);
        Assert.True(PlaceOf(game).X < ShoreX - 3, "it flies over the sea");
        var device = (SilentAudioDevice)game.Runtime.Backend.Audio;
        var before = device.Voices.ToHashSet();
        game.Press(Key.Enter);
        Assert.Single(device.Voices, voice => !before.Contains(voice)); // nobody lands there, and one hears that
        game.Press(Key.Q); // another size of the small map is kept, and what steers the airship is not
        game.Step(10);
        var kept = new sbyte[gameSystem.GameLib.SystemRecordLength];
        game.Core.data_idx_load(game.App, kept, gameSystem.SystemRecord, kept.Length);
        Assert.Equal((game.App.sys_save[SysByte.MiniMapStep], game.App.sys_save[SysByte.MoveMode]), (kept[SysByte.MiniMapStep], kept[SysByte.MoveMode]));
        Go(game, Key.Right, 120);
        game.Press(Key.Enter);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.OnFoot && game.App.scr_hensu[Hensu.EventKind] == 0, 120);
        Assert.Equal(1, game.Flags[Flg.AirshipParked]);
        var x = game.App.gchr_x[0];
        Go(game, Key.Right);
        Assert.True(game.App.gchr_x[0] > x + Cell, "on foot he goes on");
    }

    [Fact]
    public void An_airship_that_a_scene_puts_elsewhere_is_there_at_once()
    {
        using var game = AtTheShore(Airship, ShoreX + 6, ShoreY);
        (game.Variables[Hensu.AirshipX], game.Variables[Hensu.AirshipY]) = ((ShoreX + 2) * Cell, ShoreY * Cell);
        game.Core.scr_flg_set(game.App, Flg.AirshipParked, 1);
        game.ClickCell(ShoreX + 2, ShoreY);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.Airship, 200);
    }

    [Fact]
    public void Who_clicks_on_a_signpost_beside_the_parked_airship_reads_it()
    {
        using var game = AtTheShore(Airship, ShoreX + 1, ShoreY);
        var sign = game.Before("world:town-sign");
        (game.Variables[Hensu.AirshipX], game.Variables[Hensu.AirshipY]) = ((short)((sign.X - 1) * Cell), (short)((sign.Y - 1) * Cell));
        game.GoTo("world:town-sign");
        game.Step(60);
        game.ClickCell(sign.X, sign.Y - 1);
        game.StepUntil(() => game.App.scr_msg_wait != 0 || game.Flags[Flg.Vehicle] != Vehicle.OnFoot, 200);
        Assert.Equal(Vehicle.OnFoot, game.Flags[Flg.Vehicle]);
    }

    /// <summary>Land on one side, and open water on the other: no mast fits below the bridges of a brook.</summary>
    [Fact]
    public void After_a_warp_the_ship_waits_at_the_shore_of_the_sea()
    {
        const int Destinations = 35;
        (int X, int Y)[] ways = [(1, 0), (-1, 0), (0, 1), (0, -1)];
        using var game = new GameDriver();
        game.GoTo(World, ShoreX, ShoreY);
        var sea = new HashSet<(int X, int Y)>();
        var open = new Queue<(int X, int Y)>([(2, 2)]);
        while (open.TryDequeue(out var cell))
            if (!sea.Contains(cell) && IsOpen(cell) && sea.Add(cell))
                foreach (var (x, y) in ways)
                    open.Enqueue((cell.X + x, cell.Y + y));
        Assert.All(GDATA.GDAT.ship_jump_pos_tbl.Take(Destinations), place => Assert.True(
            IsWater(place[0], place[1]) && ways.Any(way => IsLand(place[0] + way.X, place[1] + way.Y) && sea.Contains((place[0] - way.X, place[1] - way.Y))), $"{place[0]}, {place[1]}"));

        bool IsOpen((int X, int Y) cell) => Enumerable.Range(0, 9).All(i => IsWater(cell.X + i % 3 - 1, cell.Y + i / 3 - 1));
        bool IsLand(int x, int y) => game.Core.map_data_get(game.App, x, y, 0) < game.App.atrWlk[PartClass.Wall];
        bool IsWater(int x, int y) => x >= 0 && y >= 0 && x < game.App.map_size_x && y < game.App.map_size_y
            && game.Core.map_data_get(game.App, x, y, 0) is var hit && hit >= game.App.atrWlk[PartClass.Hole] && hit <= game.App.atrWlk[PartClass.Water];
    }

    static (int X, int Y) PlaceOf(GameDriver game) => ((game.App.gchr_x[0] + Cell / 2) / Cell, (game.App.gchr_y[0] + Cell / 2) / Cell);

    static void Turn(GameDriver game, Key key)
    {
        game.Press(key);
        game.Step(10);
    }

    static void Go(GameDriver game, Key key, int frames = 60)
    {
        game.Hold(key);
        game.Step(frames);
        game.Release(key);
        game.Step(10);
    }

    /// <summary>The party stands on the shore, and there is a vehicle.</summary>
    static GameDriver AtTheShore(int vehicle, int x, int y)
    {
        var game = new GameDriver();
        game.GoTo(World, ShoreX, ShoreY);
        game.Step(60); // who is so far in the story finds his ship elsewhere
        game.Core.world_flg_ride_map_set(game.App, vehicle, 1);
        game.Core.world_ride_pos_set(game.App, vehicle - 1, 0, x * Cell);
        game.Core.world_ride_pos_set(game.App, vehicle - 1, 1, y * Cell);
        game.GoTo(World, ShoreX, ShoreY);
        game.Flags[Flg.NoEncounters] = 1;
        game.Step(30);
        return game;
    }
}
