using Glb;
using Valtena.Engine;
using Valtena.Workshop;
using Valtena.Workshop.Maps;

namespace Valtena.Game.Tests;

public sealed class TapTargetsTests
{
    const long Up = 0x1, Down = 0x8, Right = 0x40, Left = 0x80;

    readonly gameSystem core;

    public TapTargetsTests()
    {
        Statics.ResetAll();
        Wk.game_system = core = new gameSystem();
        App.sys_save[SysByte.MoveMode] = 1;
        App.atrWlk[1] = 1;
        App.plyIdx = 2;
        (App.gchr_x[2], App.gchr_y[2], App.gchr_spd[2]) = (100, 200, 4);
        core.layer_zoom[1] = 1;
        core.touch_pos_x[0] = core.last_touch_pos_x[0] = core.flick_start_x[0] = -1;
        core.ply_next_pos_init(App);
    }

    gameSystem.GameLib App => core.gameLibWork;

    /// <summary>One step on the field: the leader walks where the directions lead.</summary>
    long Step(long held = 0)
    {
        core.touch_pos_chg_key(App, ref held, 4);
        App.gchr_x[2] += (short)((held & Right) != 0 ? 4 : (held & Left) != 0 ? -4 : 0);
        App.gchr_y[2] += (short)((held & Down) != 0 ? 4 : 0);
        return held;
    }

    [Fact]
    public void A_tap_leads_the_party_there_and_a_key_takes_over()
    {
        (core.touch_pos_x[0], core.touch_pos_y[0]) = (330, 301); // in the cell at 300, 300
        Assert.Equal(Right | Down, Step());
        core.touch_pos_x[0] = -1;
        var steps = Enumerable.Range(0, 60).Select(_ => Step()).ToArray();

        Assert.Equal(24, steps.Count(static keys => keys == (Right | Down)));
        Assert.Equal(25, steps.Count(static keys => keys == Right));
        Assert.Equal((300, 300), (App.gchr_x[2], App.gchr_y[2]));
        Assert.Equal(-1, App.ply_next_pos_disp_x);

        core.ply_next_pos_set(App, 600, 300, -1);
        Assert.Equal(Right, Step());
        Assert.Equal(Left, Step(Left));
        Assert.Equal(0, Step());
    }

    [Fact]
    public void A_leader_who_gets_stuck_on_a_route_tries_the_other_axis_and_gives_up()
    {
        App.sys_save[SysByte.MoveMode] = 0;
        (App.gchr_x[2], App.gchr_y[2]) = (120, 210);
        core.ply_next_pos_set(App, 240, 270, -1);
        var keys = Enumerable.Range(0, 7).Select(_ => core.ply_next_pos_key_get(App));
        Assert.Equal([Right, Down, Right, Down, Right, 0, 0], keys);
    }

    [Fact]
    public void A_leader_less_than_a_step_beside_the_route_still_gets_on()
    {
        App.sys_save[SysByte.MoveMode] = 0;
        (App.gchr_x[2], App.gchr_y[2]) = (122, 220);
        core.ply_next_pos_set(App, 120, 270, -1);
        Assert.Equal(Up, core.ply_next_pos_key_get(App)); // to the corner at 120, 210
    }

    [Fact]
    public void Heights_and_warps_are_found_under_a_place()
    {
        (App.map_size_x, App.map_size_y) = (2, 1);
        App.map_dat_height[0][0] = 0x13;
        App.map_dat_height[1][0] = 1;
        (App.map_dat_heightMLC[0][0], App.map_dat_heightMLC[1][0]) = (5, 99);
        Assert.Equal([3, 3, 5, 1, -1], new[] { (0, -1), (0, 3), (0, 5), (1, 5), (2, -1) }.Select(at => core.map_dat_height_get(App, at.Item1, 0, at.Item2)));

        App.worp_chr_cnt = 2;
        for (var warp = 0; warp < 2; warp++)
            (App.worp_flg[warp], App.worp_x[warp], App.worp_atr_size_x[warp], App.worp_atr_size_y[warp]) = (8, (short)(60 * warp), 120, 60);
        App.gchr_atr_size_x[2] = 30;
        Assert.Equal([0, 1, 1, -1], new[] { 29, 30, 179, 180 }.Select(x => core.gctrl_worp_idx_search(App, 2, x, 0)));
    }

    const int Cell = gameSystem.GameLib.CellSize, ToKeeper = 2; // cells from the front of a counter to who stands behind it

    [Theory]
    [InlineData("katze:inn-middle", "katze:inn-desk")]
    [InlineData("katze:smith-customer", "katze:smithy-desk")]
    [InlineData("katze:smith-cat", "katze:smithy-desk")] // from behind, since one can go round the smith's counter
    [InlineData("katze:goods-customer", "katze:goods-desk")]
    [InlineData("katze:arms-customer", "katze:arms-desk")]
    [InlineData("seehund:inn-way-out", "seehund:inn-desk")]
    [InlineData("seehund:shop-way-out", "seehund:shop-desk")]
    [InlineData("hirsch:goods-way-out", "hirsch:goods-desk")]
    [InlineData("hirsch:arms-way-out", "hirsch:arms-desk")]
    [InlineData("katze:before-captain", "katze:captain-desk")]
    public void Whoever_stands_behind_a_counter_is_spoken_to_over_it(string from, string counter)
    {
        using var game = new GameDriver();
        game.GoTo(from);
        game.Step(60);
        var before = game.Before(counter);
        game.ClickCell(before.X, before.Y - ToKeeper);
        game.StepUntil(() => game.Flags[Flg.EventRunning] != 0, 400);
        Assert.Equal(before.Y * Cell, game.App.gchr_y[game.App.plyIdx]);
        Assert.InRange(game.App.gchr_x[game.App.plyIdx], (before.X - 1) * Cell, (before.X + 1) * Cell);
    }

    /// <summary>On the floor beside him and behind him, on his shelves, and on a part of the counter that doesn't answer.</summary>
    [Theory]
    [InlineData("katze:inn-desk", -1, 0)]
    [InlineData("katze:goods-desk", 1, -1)]
    [InlineData("katze:inn-desk", -1, -2)]
    [InlineData("seehund:inn-desk", 1, 1)]
    public void Who_stands_behind_a_counter_is_meant_by_a_click_beside_him(string counter, int right, int down)
    {
        using var game = new GameDriver();
        var before = game.Before(counter);
        game.GoTo(before.Map, before.X, before.Y + 1, before.Facing);
        game.Step(60);
        game.ClickCell(before.X + right, before.Y - ToKeeper + down);
        game.StepUntil(() => game.Flags[Flg.EventRunning] != 0, 400);
        Assert.Equal(before.Y * Cell, game.App.gchr_y[game.App.plyIdx]);
    }

    [Fact]
    public void A_click_on_free_floor_far_behind_a_counter_leads_there()
    {
        using var game = new GameDriver();
        var before = game.Before("katze:goods-desk");
        game.GoTo(before.Map, before.X, before.Y);
        game.Step(60);
        var (x, y) = (before.X + 3, before.Y - ToKeeper);
        game.ClickCell(x, y);
        game.StepUntil(() => (game.App.gchr_x[game.App.plyIdx], game.App.gchr_y[game.App.plyIdx]) == (x * Cell, y * Cell), 400);
    }

    /// <summary>In the market nobody goes round the stall to him.</summary>
    [Fact]
    public void Who_stands_in_the_open_beside_his_stall_is_met_there()
    {
        using var game = new GameDriver();
        game.GoTo("katze:market-notice");
        game.Step(60);
        var stall = game.Before("katze:fruit-stall");
        int x = stall.X + 3, y = stall.Y; // he stands on its other side
        game.ClickCell(x, y);
        game.StepUntil(() => game.Flags[Flg.EventRunning] != 0, 400);
        Assert.True(game.App.gchr_x[game.App.plyIdx] > x * Cell || game.App.gchr_y[game.App.plyIdx] < y * Cell);
    }

    /// <summary>On every map, however long the counter is, and from its ends, from where it is nearer to walk round it.</summary>
    [Fact]
    public void Who_stands_before_a_counter_stays_there_when_he_clicks_on_who_serves()
    {
        using var way = new StoryWay();
        way.Game.GoTo("world:katze");
        way.SetStory(4, 10);
        var (game, served, wrong) = (way.Game, 0, new List<string>());
        foreach (var (name, first, width) in Counters())
            foreach (var end in (ReadOnlySpan<int>)[first - 1, first + width])
            {
                var before = game.Before(name);
                game.GoTo(before.Map, end, before.Y, before.Facing);
                way.ReadOn();
                game.Step(60);
                if (KeeperBehind(game.App, before) is not (>= 0 and var keeper) || game.Core.map_hit_get(game.App, game.App.plyIdx, end, before.Y, 0, -1) >= game.App.atrWlk[PartClass.Wall])
                    continue;
                served++;
                game.ClickCell(game.App.gchr_x[keeper] / Cell, game.App.gchr_y[keeper] / Cell);
                for (var frame = 0; frame < 240 && game.Flags[Flg.EventRunning] == 0; frame++)
                    game.Step();
                var (x, y) = (game.App.gchr_x[game.App.plyIdx] / Cell, game.App.gchr_y[game.App.plyIdx] / Cell);
                if (game.Flags[Flg.EventRunning] == 0 || y < before.Y)
                    wrong.Add($"{name}, from {end}: he stands at {x}, {y}");
            }
        Assert.True(served > 0 && wrong.Count == 0, $"{served} times\n" + string.Join('\n', wrong));
    }

    static IEnumerable<(string Name, int First, int Width)> Counters()
        => Directory.GetFiles(Path.Combine(ProjectFiles.Content, "maps"), "*.tmx").Select(static file => "maps/" + Path.GetFileName(file))
            .Select(static path => MapPlaces.Read(new Job(ProjectFiles.Content, path), path))
            .SelectMany(static map => map.Places.Where(static place => place.Kind == "thing" && (place.Name.EndsWith("-desk", StringComparison.Ordinal) || place.Name == "counter"))
                .Select(place => ($"{map.Name}:{place.Name}", place.X, place.Width)));

    static int KeeperBehind(gameSystem.GameLib app, PlaceVisit before)
        => Enumerable.Range(2, app.eveChrCnt - 2).FirstOrDefault(
            who => app.gchr_y[who] == (before.Y - ToKeeper) * Cell && Math.Abs(app.gchr_x[who] / Cell - before.X) <= 1 && PlacePeople.IsPerson(app.gchr_image_num[who]) && (app.gchr_flg[who] & ChrFlg.InUse) != 0, -1);

    [Fact]
    public void Who_faces_a_counter_speaks_over_it_wherever_he_stands()
    {
        using var game = new GameDriver();
        var desk = game.Before("katze:arms-desk");
        foreach (var sideways in (ReadOnlySpan<int>)[-2, -1, 0, 2])
        {
            game.GoTo(desk.Map, desk.X + sideways, desk.Y);
            game.Step(60);
            game.Press(Key.Up);
            game.Press(Key.Enter);
            Assert.True(game.Flags[Flg.EventRunning] != 0, $"{sideways} cells beside the keeper");
        }
    }

    [Theory]
    [InlineData("katze:fruit-stall", "katze:market-west")]
    [InlineData("katze:fish-stall", "katze:market-west")]
    [InlineData("katze:bread-stall", "katze:market-east")]
    [InlineData("katze:cloth-stall", "katze:market-east")]
    [InlineData("katze:flower-stall", "katze:market-east")]
    public void A_click_on_a_stall_speaks_to_who_sells_there(string stall, string from)
    {
        using var game = new GameDriver();
        var beside = game.Before(stall);
        foreach (var (right, down) in (ReadOnlySpan<(int, int)>)[(1, 0), (2, 0), (1, 1), (2, 1)]) // roof and counter
        {
            game.GoTo(from);
            game.Step(60);
            game.ClickCell(beside.X + right, beside.Y + down);
            game.StepUntil(() => game.Flags[Flg.EventRunning] != 0, 400);
        }
    }

    [Fact]
    public void A_click_on_somebodys_hat_means_him()
    {
        const int Hat = -25;
        using var game = new GameDriver();
        game.GoTo("katze:before-captain");
        game.Step(60);
        var desk = game.Before("katze:captain-desk");
        game.ClickOnMap(desk.X * Cell + Cell / 2, (desk.Y - ToKeeper) * Cell + Hat);
        game.StepUntil(() => game.Flags[Flg.EventRunning] != 0, 400);
    }

    [Fact]
    public void A_click_on_the_hat_of_a_giant_means_him_too()
    {
        const int Giant = 6, Hat = -40;
        using var way = new StoryWay();
        way.BeginAt("hase:deck-edo", 3, 58);
        way.Game.Step(60);
        var who = Array.IndexOf(way.App.gchr_image_num, (short)Giant);
        way.Game.ClickOnMap(way.App.gchr_x[who] + Cell / 2, way.App.gchr_y[who] + Hat);
        way.Game.StepUntil(() => way.Game.Flags[Flg.EventRunning] != 0, 400);
    }

    /// <summary>A box stands before the board, and hides nothing of it.</summary>
    [Fact]
    public void A_click_on_the_foot_of_a_board_does_not_mean_the_box_before_it()
    {
        using var game = new GameDriver();
        game.GoTo("kengul:cushion-stall");
        game.Step(60);
        var (x, y) = (19, 24);
        game.ClickOnMap(x * Cell + Cell / 2, y * Cell + 45);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 200);
        Assert.DoesNotContain("手に入れた", game.Text);
    }

    [Fact]
    public void A_click_on_the_mat_of_a_room_leads_out()
    {
        using var game = new GameDriver();
        game.GoTo("katze:inn-middle");
        game.Step(60);
        var mat = game.Before("katze:inn-way-out");
        game.ClickCell(mat.X, mat.Y);
        game.StepUntil(() => game.App.gchr_x[game.App.plyIdx] == game.Before("katze:inn-door").X * Cell, 400);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_click_on_either_half_of_a_door_leads_in(int above)
    {
        using var game = new GameDriver();
        game.GoTo("katze:inn-front");
        game.Step(60);
        var door = game.Before("katze:inn-door");
        game.ClickCell(door.X, door.Y - above);
        game.StepUntil(() => game.App.gchr_x[game.App.plyIdx] == game.Before("katze:inn-way-out").X * Cell, 400);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(45)]
    [InlineData(90)]
    [InlineData(135)]
    public void Somebody_who_strolls_on_is_followed_and_spoken_to(int later)
    {
        const int SmallHouse = 3;
        using var game = new GameDriver();
        game.Variables[Hensu.Story] = 1;
        game.GoTo(SmallHouse, 18, 20);
        game.Step(120 + later);
        var app = game.App;
        var places = app.gchr_x.ToArray();
        var farmer = 0;
        game.StepUntil(() => (farmer = Enumerable.Range(0, app.eveChrCnt).FirstOrDefault(i => app.gchr_x[i] > app.scr_x && app.gchr_x[i] != places[i])) > 0);
        game.ClickOnMap(app.gchr_x[farmer] + Cell / 2, app.gchr_y[farmer] + Cell / 2);
        game.StepUntil(() => game.Flags[Flg.EventRunning] != 0, 600);
        Assert.Equal(farmer, app.eve_chr_num);
        var place = (app.gchr_x[farmer], app.gchr_y[farmer]);
        game.Step(150);
        Assert.Equal(place, (app.gchr_x[farmer], app.gchr_y[farmer])); // he stays while he speaks
    }
}
