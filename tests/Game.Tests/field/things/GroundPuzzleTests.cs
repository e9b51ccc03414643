using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Plates, crates, barrels, rails, ice and floors that hurt, as somebody meets them who doesn't walk from cell to cell.</summary>
public sealed class GroundPuzzleTests : SamplerWalk
{
    void Put(int num, int x, int y)
    {
        (App.gchr_x[num], App.gchr_object_x[num]) = ((short)(x * Cell), (short)(x * Cell));
        (App.gchr_y[num], App.gchr_object_y[num]) = ((short)(y * Cell), (short)(y * Cell));
        if (num < 2)
            (App.ply_fmov_x[num], App.ply_fmov_y[num]) = (x * Cell << 16, y * Cell << 16);
        game.Step(5);
    }

    [Theory]
    [InlineData(4, 9, Key.Right)]
    [InlineData(5, 8, Key.Down)]
    public void Who_has_stepped_on_a_plate_stands_on_it_when_he_has_read_what_happens(int x, int y, Key key)
    {
        const int Down = 52;
        Begin(x, y);
        var plate = At(5, 9);
        GoUntil(key, () => App.scr_msg_wait != 0);
        ReadOn();
        Assert.Equal((Down, 0), (App.gchr_image_num[plate], App.scr_msg_wait));
    }

    [Fact]
    public void A_plate_speaks_once_to_who_walks_across()
    {
        Begin(18, 21);
        GoUntil(Key.Right, () => App.scr_msg_wait != 0);
        ReadOn();
        GoUntil(Key.Right, () => App.scr_msg_wait != 0 || Leader.X == 22);
        Assert.Equal(0, App.scr_msg_wait);
    }

    [Fact]
    public void A_crate_stays_on_the_plate_though_the_key_is_held_until_something_happens()
    {
        Begin(1, 9);
        var crate = At(2, 9);
        GoUntil(Key.Right, () => App.scr_msg_wait != 0);
        ReadOn();
        Assert.Equal((5, 9), CellOf(crate));
        GoUntil(Key.Right, () => CellOf(crate) == (6, 9)); // who wants it elsewhere leans on
    }

    [Fact]
    public void A_click_pushes_a_crate_by_one_cell()
    {
        Begin(1, 10);
        var crate = At(2, 9);
        Put(crate, 2, 10);
        game.ClickCell(2, 10);
        game.Step(100);
        Assert.Equal((3, 10), CellOf(crate));
    }

    [Fact]
    public void A_crate_never_shuts_a_way_out()
    {
        Begin(4, 13);
        var crate = At(2, 9);
        Put(crate, 3, 13);
        Go(Key.Left, 80);
        Assert.Equal((2, 13), CellOf(crate));
    }

    [Theory]
    [InlineData(Key.Left, 2)]
    [InlineData(Key.Right, 4)]
    public void Who_stands_a_little_beside_a_rail_gets_onto_it(Key aside, int frames)
    {
        Begin(28, 17);
        Go(aside, frames);
        Assert.True(Leader.X == 28 && App.gchr_x[0] != 28 * Cell);
        GoUntil(Key.Down, () => App.ply_act_flg == Act.Sinks || Leader.Y == 25);
        Assert.Equal((28, 25), Leader);
    }

    [Theory]
    [InlineData(10, 18, Key.Down)]
    [InlineData(9, 19, Key.Right)]
    [InlineData(13, 19, Key.Left)]
    [InlineData(12, 21, Key.Up)]
    public void A_broken_floor_costs_a_fifth_from_wherever_one_comes(int x, int y, Key key)
    {
        Begin(x, y);
        int strength = FullStrength(), startX = App.gchr_x[0], startY = App.gchr_y[0];
        GoUntil(key, () => Math.Abs(App.gchr_x[0] - startX) + Math.Abs(App.gchr_y[0] - startY) >= Cell - 6);
        game.Step(20);
        Assert.Equal(strength - strength / 5, game.Variables[Hensu.Mp]);
    }

    [Fact]
    public void A_click_leads_round_broken_floors_and_onto_the_one_that_is_clicked()
    {
        Begin(9, 19);
        var strength = FullStrength();
        game.ClickCell(13, 19);
        game.Step(120);
        Assert.Equal(((13, 19), strength), (Leader, game.Variables[Hensu.Mp]));
        game.ClickCell(12, 19);
        game.Step(60);
        Assert.Equal(((12, 19), strength - strength / 5), (Leader, game.Variables[Hensu.Mp]));
    }

    int FullStrength() => game.Variables[Hensu.Mp] = (short)game.Core.chr_para_get(App, 0, ParaValue.MaxMp, 0);

    /// <summary>The leader stands there with the barrel in his hands.</summary>
    int LiftBarrel(int x, int y)
    {
        Begin(x, y);
        var barrel = At(20, 18);
        Put(barrel, x + 1, y);
        Go(Key.Right, 10);
        game.Press(Key.Enter);
        game.Step(50);
        return barrel;
    }

    [Fact]
    public void A_barrel_thrown_onto_a_lift_travels_with_it()
    {
        int barrel = LiftBarrel(28, 10), lift = At(28, 8);
        game.Press(Key.Up, 1);
        game.StepUntil(() => CellOf(lift).Y == 8 && App.gchr_think_cnt[lift] > 40, 400);
        game.Press(Key.Enter);
        game.StepUntil(() => CellOf(lift).Y == 6, 400);
        Assert.Equal((28, 6), CellOf(barrel));
    }

    [Theory]
    [InlineData(25, 19, 0)]
    [InlineData(19, 18, 5)] // half of it hangs over the rim
    public void A_barrel_that_falls_into_a_pit_is_back_at_its_place(int x, int y, int framesDown)
    {
        var barrel = LiftBarrel(x, y);
        game.Press(Key.Down, 1 + framesDown);
        game.Step(10);
        game.Press(Key.Enter);
        game.StepUntil(() => App.ply_act_flg == Act.SinksAlone, 100);
        game.Step(100);
        Assert.Equal(((20, 18), false), (CellOf(barrel), game.Core.ply_status_chk(App, PairState.CarriesThing)));
    }

    [Fact]
    public void Who_carries_a_barrel_into_a_pit_finds_it_at_its_place()
    {
        var barrel = LiftBarrel(19, 18);
        GoUntil(Key.Down, () => App.ply_act_flg == Act.Sinks);
        game.StepUntil(() => App.gamPha == Pha.Field && App.eveChrCnt > 0 && App.ply_act_flg < 0, 300);
        game.Step(60);
        Assert.Equal(((19, 18), (20, 18), false), (Leader, CellOf(barrel), game.Core.ply_status_chk(App, PairState.CarriesThing)));
    }

    [Fact]
    public void A_barrel_lies_on_the_ice_where_one_clicks_and_stops_who_slides()
    {
        var barrel = LiftBarrel(12, 12);
        game.ClickCell(11, 8);
        game.Step(200);
        Assert.Equal(((11, 10), (11, 8)), (Leader, CellOf(barrel)));
        game.Press(Key.Up, 12);
        game.Step(60);
        Assert.Equal((11, 9), Leader);
    }

    /// <summary>A plate is seen a little above its cell, too.</summary>
    [Fact]
    public void A_barrel_flies_onto_the_plate_whose_upper_edge_is_clicked()
    {
        var barrel = LiftBarrel(4, 11);
        game.ClickOnMap(5 * Cell + Cell / 2, 9 * Cell - 8);
        game.Step(200);
        Assert.Equal((5, 9), CellOf(barrel));
    }

    /// <summary>They have parted, and the second one is led.</summary>
    void LeadSecond()
    {
        Begin(34, 18);
        Go(Key.Down, 10);
        ReadOn();
        game.StepUntil(() => game.Core.ply_status_chk(App, PairState.IsApart), 60);
        game.Step(60); // back right after a talk changes nobody
        game.Press(Key.X);
        game.Step(10);
        Assert.Equal(1, App.plyIdx);
    }

    [Theory]
    [InlineData(10, 10, 10, 4)] // ice
    [InlineData(18, 10, 22, 10)] // belts
    public void The_second_of_two_slides_and_is_carried_as_the_first(int x, int y, int toX, int toY)
    {
        LeadSecond();
        Put(1, x, y);
        game.Press(Key.Up, 12);
        game.Step(200);
        Assert.Equal((toX, toY), CellOf(1));
    }

    [Fact]
    public void The_second_of_two_comes_out_of_a_pit_where_she_came_in()
    {
        LeadSecond();
        var entry = CellOf(1);
        Put(1, 2, 18);
        GoUntil(Key.Down, () => App.ply_act_flg == Act.Sinks);
        game.StepUntil(() => App.gamPha == Pha.Field && App.eveChrCnt > 0 && App.ply_act_flg < 0, 300);
        game.Step(60);
        Assert.Equal(entry, CellOf(1));
    }
}
