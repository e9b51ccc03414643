using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Every way to move, on the map for trying out (content/maps/sampler.tmx), walked with keys.</summary>
public sealed class SamplerTests : SamplerWalk
{
    /// <summary>The game is saved and goes on from its file.</summary>
    void SaveAndLoad()
    {
        Assert.True(game.Core.game_save(App, 0, gameSystem.AutoSaveSlot) > 0);
        Assert.True(game.Core.game_load(App, gameSystem.AutoSaveSlot));
        game.Step(5);
        game.StepUntil(() => App.gamPha == Pha.Field && App.eveChrCnt > 0);
        game.Step(10);
    }

    [Fact]
    public void A_crate_is_pushed_onto_a_plate_which_opens_the_way_and_stays_there_after_a_load()
    {
        Begin(1, 9);
        var (crate, plate, guard) = (At(2, 9), At(5, 9), At(5, 6));
        game.Hold(Key.Right);
        Assert.InRange(game.StepUntil(() => CellOf(crate) == (4, 9), 400), 1, 40); // it does not stick
        game.Release(Key.Right);
        game.Step(10);
        Assert.Equal(51, App.gchr_image_num[plate]); // beside it is not on it
        GoUntil(Key.Right, () => CellOf(crate) == (5, 9));
        game.StepUntil("番人は、横へどいた", 60);
        ReadOn();
        Assert.Equal((52, false), (App.gchr_image_num[plate], game.Core.gchr_chk_life(App, guard)));
        SaveAndLoad();
        Assert.Equal(((5, 9), 52), (CellOf(crate), App.gchr_image_num[plate]));
        game.Step(60);
        Assert.Equal(0, App.scr_hensu[Hensu.EventKind]); // nothing is told twice
    }

    [Fact]
    public void A_barrel_is_lifted_carried_and_thrown_over_a_pit()
    {
        Begin(19, 18);
        var barrel = At(20, 18);
        Go(Key.Right, 10);
        game.Press(Key.Enter);
        game.Step(50);
        Assert.True(game.Core.ply_status_chk(App, PairState.CarriesThing));
        Go(Key.Left, 12);
        Assert.Equal(App.gchr_x[0], App.gchr_x[barrel]);
        SaveAndLoad();
        Assert.Equal((true, App.gchr_x[0]), (game.Core.ply_status_chk(App, PairState.CarriesThing), App.gchr_x[barrel])); // he still carries it
    }

    [Fact]
    public void What_is_thrown_over_a_pit_presses_the_plate_there()
    {
        Begin(19, 18);
        Go(Key.Right, 10);
        game.Press(Key.Enter);
        game.Step(50);
        Go(Key.Right, 16);
        Go(Key.Down, 8);
        game.Press(Key.Enter);
        game.StepUntil("カラン", 120);
    }

    [Theory]
    [InlineData(2, 2, 18)] // back to where one came in
    [InlineData(6, 6, 24)] // the short cut
    public void Who_falls_into_a_pit_comes_out_elsewhere(int x, int outX, int outY)
    {
        Begin(x, 18);
        var health = App.scr_hensu[Hensu.Hp];
        game.Hold(Key.Down);
        game.StepUntil(() => App.ply_act_flg == Act.Sinks, 120);
        game.Release(Key.Down);
        game.StepUntil(() => App.gamPha == Pha.Field && App.eveChrCnt > 0 && App.ply_act_flg < 0 && Leader == (outX, outY), 300);
        Assert.Equal(outY == 18 ? health - game.Core.GetCharaMaxHP(App, 0) / 20 : health, App.scr_hensu[Hensu.Hp]);
        Assert.True(game.Core.shared_data.all_img[ImageSlot.Map] >= 0, "the map can be seen");
        game.Step(40);
        Go(Key.Right, 10);
        Assert.True(App.gchr_x[0] > outX * Cell);
    }

    [Theory]
    [InlineData(Key.Up, 6, 22, 24)] // the short cut
    [InlineData(Key.Down, 2, 18, 18)] // back to the edge
    public void Who_falls_in_and_still_holds_the_key_stays_where_he_comes_out(Key key, int x, int y, int outY)
    {
        Begin(x, y);
        game.Hold(key);
        game.StepUntil(() => App.ply_act_flg == Act.Sinks, 120);
        game.StepUntil(() => App.gamPha == Pha.Field && App.eveChrCnt > 0 && App.ply_act_flg < 0 && Leader == (x, outY), 300);
        game.Step(100);
        Assert.Equal((x, outY), Leader);
        game.Release(key);
        game.Step(5);
        GoUntil(key, () => Leader != (x, outY));
    }

    /// <summary>Onto the cell at the edge, from where the view goes along below the mouse, and into the pit.</summary>
    [Theory]
    [InlineData(17, 18)]
    [InlineData(18, 19)]
    public void A_click_however_slow_leads_into_no_pit_but_a_drag_does(int from, int row)
    {
        const int Edge = 18, Slow = 60, X = 2;
        Begin(X, from);
        var health = App.scr_hensu[Hensu.Hp];
        game.ClickCell(X, row, Slow);
        game.Step(100);
        Assert.Equal((Edge, health), (Leader.Y, App.scr_hensu[Hensu.Hp]));
        App.sys_save[SysByte.MoveMode] = MoveMode.Route;
        var pit = game.PlaceInView(X * Cell + Cell / 2, (Edge + 1) * Cell + Cell / 2);
        game.Drag(pit.X, pit.Y, pit.X, pit.Y + Cell, Slow);
        game.StepUntil(() => App.scr_hensu[Hensu.Hp] < health, 100);
    }

    [Fact]
    public void One_slides_over_ice_until_something_is_in_the_way()
    {
        Begin(10, 10);
        game.Press(Key.Up, 12);
        game.Step(100);
        Assert.Equal((10, 4), Leader);
        Begin(12, 10);
        game.Press(Key.Up, 12);
        game.Step(100);
        Assert.Equal((12, 6), Leader); // the canister
        Go(Key.Left, 8);
        game.Step(60);
        Assert.Equal((9, 6), Leader);
    }

    [Fact]
    public void Belts_carry_round_corners()
    {
        Begin(18, 10);
        game.Flags[Flg.FairyMayLeave] = 1;
        game.Press(Key.Up, 12);
        game.StepUntil(() => Leader == (22, 10), 200);
        game.Step(100);
        for (var i = 0; i < App.fairy_x.Length; i++)
            Assert.True(App.fairy_narabi[i] < 0 || (App.fairy_x[i], App.fairy_y[i]) == (App.gchr_x[0], App.gchr_y[0]), $"follower {i} is left on the belt");
    }

    [Fact]
    public void A_fence_lets_one_in_at_its_entrance_only()
    {
        Begin(14, 25);
        Go(Key.Up, 40);
        Assert.Equal((14, 24), Leader);
        Go(Key.Left, 40);
        Assert.Equal((14, 24), Leader);
    }

    [Fact]
    public void Up_by_the_stairs_and_down_with_a_jump()
    {
        Begin(33, 10);
        GoUntil(Key.Up, () => Leader.Y == 5);
        Go(Key.Right, 30);
        Assert.Equal(2, App.gchr_height[0][0]);
        GoUntil(Key.Down, () => Leader.Y == 10);
        Assert.Equal(1, App.gchr_height[0][0]);
    }

    [Fact]
    public void A_lift_carries_over_a_pit_and_back()
    {
        Begin(28, 9);
        game.Flags[Flg.FairyMayLeave] = 1;
        var lift = At(28, 8);
        foreach (var (key, near, far) in new[] { (Key.Up, 8, 6), (Key.Down, 6, 8) })
        {
            game.StepUntil(() => CellOf(lift).Y == near && App.gchr_think_cnt[lift] > 40, 400);
            GoUntil(key, () => App.gchr_y[0] == near * Cell);
            game.StepUntil(() => CellOf(lift).Y == far && App.gchr_think_cnt[lift] > 40, 400);
            Assert.Equal((28, far), Leader);
            Assert.InRange(Math.Abs(App.gchr_y[0] - App.fairy_y[0]), 0, Cell / 10); // nobody floats over the pit behind him
            GoUntil(key, () => Leader.Y == far + far - near + (near - far) / 2);
        }
        Assert.Equal((28, 9), Leader);
    }

    [Fact]
    public void A_rail_leads_over_a_pit_and_back()
    {
        Begin(28, 18);
        GoUntil(Key.Down, () => Leader.Y == 25);
        GoUntil(Key.Up, () => Leader.Y == 18);
        Assert.Equal((28, 18), Leader);
    }

    [Fact]
    public void Who_clicks_ahead_on_a_rail_does_not_look_back_before_he_goes_on()
    {
        Begin(28, 18);
        Go(Key.Down, 24);
        var place = game.PlaceInView(28 * Cell + Cell / 2, 23 * Cell + Cell / 2);
        game.MoveMouse(place.X, place.Y);
        var (input, start) = (game.Runtime.Input, App.gchr_y[0]);
        input.Post(InputEvent.OfMouse(MouseButton.Left, true, input.MousePlace));
        for (var i = 0; i < 10; i++)
        {
            game.Step();
            Assert.Equal(Direction.Down, App.gchr_muki[0]);
        }
        Assert.True(App.gchr_y[0] > start);
    }

    [Fact]
    public void Something_happens_once_where_one_steps()
    {
        Begin(2, 14);
        game.Hold(Key.Right);
        game.StepUntil("練習場へ、ようこそ", 60);
        game.Release(Key.Right);
        ReadOn();
        Go(Key.Right, 30);
        GoUntil(Key.Left, () => Leader.X == 2);
    }

    [Fact]
    public void Whom_an_arrival_hides_is_there_again_when_nothing_more_happens()
    {
        const int ToMap = 6, Hides = 3;
        Begin(3, 20);
        game.Flags[Flg.MapEntrances + Map] = Hides;
        (App.worpMap, game.Variables[Hensu.SceneEnd]) = (4 * Map, ToMap);
        game.Core.game_end_chk(App);
        Assert.Equal(gameSystem.EMapInEveTyp.HidePlayer, game.Core.getMapInEveTyp());
        game.StepUntil(() => App.gamPha == Pha.Field && game.Core.getMapInEveTyp() == gameSystem.EMapInEveTyp.Null, 300);
        Assert.Equal(100, App.gchr_alpha[0]);
    }

    [Fact]
    public void Air_can_have_a_colour_and_a_lamp_ends_at_the_wall()
    {
        Begin(22, 18);
        game.Press(Key.Up);
        game.Press(Key.Enter);
        Assert.False(IsRed());
        game.Step(60);
        ReadOn();
        Assert.True(IsRed());
        Assert.InRange(Drawn(ImageSlot.Light).Max(corner => corner.Position.X + App.scr_x), 22.5f * Cell, 24.1f * Cell);

        bool IsRed() => Drawn(-1).Any(static corner => corner.Color is { R: > 0.9f, G: < 0.3f, A: > 0.1f });
    }

    /// <summary>Corners of everything that was drawn with a picture; -1: in plain colours.</summary>
    IEnumerable<Vertex> Drawn(int slot)
    {
        var texture = slot == -1 ? DrawRequest.Plain : game.Core.shared_data.all_img[slot];
        for (var layer = 1; layer <= Layer.Last; layer++)
            for (var i = 0; i < game.Core.LayerRequests(layer).Count; i++)
                if (game.Core.LayerRequests(layer).Requests[i].Texture == texture)
                    foreach (var corner in game.Core.LayerRequests(layer).CornersOf(i).ToArray())
                        yield return corner;
    }

    [Fact]
    public void A_map_without_a_small_picture_is_drawn_small()
    {
        const float Small = 4;
        Begin(3, 14);
        App.sys_save[SysByte.MiniMapStep] = 1;
        game.Core.image_delete(App, ImageSlot.MiniMap);
        game.Step(5);
        Assert.Contains(Drawn(ImageSlot.Map).Chunk(4), static corners => corners[1].Position.X - corners[0].Position.X == Small);
    }

    [Fact]
    public void A_box_that_was_left_behind_vanishes()
    {
        const int OnGround = 9, Vanishes = 3, Box = 45;
        Begin(3, 14);
        var box = App.eveChrCnt++;
        game.Core.gchr_Chara(App, box, 5, 14, Box, Direction.Down, OnGround, Vanishes, 0, 1, 1, 0, 0, 0, 0, 0, 0, 0);
        game.Step(10);
        Assert.True(game.Core.gchr_chk_life(App, box));
        App.gchr_think_cnt[box] = 6;
        game.Step(6);
        Assert.False(game.Core.gchr_chk_life(App, box));
    }

    [Fact]
    public void Two_leaders_part_help_each_other_and_meet_again()
    {
        Begin(34, 18);
        Go(Key.Down, 10);
        ReadOn();
        game.StepUntil(() => game.Core.ply_status_chk(App, PairState.IsApart), 60);
        Assert.Equal(((34, 19), (38, 19), 1), (CellOf(0), CellOf(1), game.Variables[Hensu.ViewLast]));

        Go(Key.Down, 20);
        Assert.True(App.gchr_y[0] > 19 * Cell);
        Assert.Equal((38, 19), CellOf(1));
        game.Step(40); // back right after a talk changes nobody
        game.Press(Key.X);
        game.Step(10);
        Assert.Equal(1, App.plyIdx);
        SaveAndLoad();
        Assert.Equal((1, (38, 19), 1), (App.plyIdx, CellOf(1), game.Variables[Hensu.ViewLast]));
        GoUntil(Key.Down, () => CellOf(1).Y == 22 || App.scr_msg_wait != 0);
        ReadOn();
        GoUntil(Key.Down, () => CellOf(1).Y == 24);
        game.Step(40);
        game.Press(Key.X);
        game.Step(10);
        GoUntil(Key.Down, () => CellOf(0).Y == 24);
        GoUntil(Key.Right, () => !game.Core.ply_status_chk(App, PairState.IsApart));
        Assert.Equal((0, 0, 1), (App.plyIdx, game.Variables[Hensu.ViewLast], App.fairy_narabi[0]));
        Go(Key.Left, 30);
    }
}
