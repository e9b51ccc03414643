using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Jumps from ledges; lifting, carrying, throwing and setting down; pits.</summary>
public class LeaderActionTests
{
    const int IsLifted = 4, Throws = 5, IsDropped = 9, Sinks = 11, Barrel = 50;

    readonly record struct Spot(int X, int Y);

    static Spot PlaceOf(FieldStage stage, int num) => new(stage.App.gchr_x[num], stage.App.gchr_y[num]);

    [Fact]
    public void Whoever_walks_on_at_a_ledge_jumps_down_with_what_he_carries()
    {
        using var stage = new FieldStage(["....", "....", "....", "...."], ["2222", "2222", "1111", "1111"]);
        stage.Add(1, 1);
        stage.Add(3, 3);
        var barrel = Lift(stage, 1, 0);
        stage.Game.Hold(Key.Down);
        stage.Game.StepUntil(() => stage.App.gchr_z[0] > 0 && stage.App.gchr_z[barrel] == stage.App.gchr_z[0], 60); // in the air
        stage.Game.StepUntil(() => stage.LeaderY >= 120 && stage.App.gchr_z[0] == 0, 60);
        stage.Game.Release(Key.Down);
        stage.Game.Step(10);
        Assert.Equal((60, stage.LeaderY - 51), (PlaceOf(stage, barrel).X, PlaceOf(stage, barrel).Y));
        Assert.Equal(-1, stage.App.ply_act_flg);
    }

    [Fact]
    public void What_is_carried_goes_along_and_lies_on_the_ground_when_it_is_set_down()
    {
        using var stage = Meadow();
        var barrel = Lift(stage, 2, 1);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(40);
        stage.Game.Release(Key.Right);
        stage.Game.Step(10);
        Assert.Equal((true, stage.LeaderX), (stage.LeaderX > 180, PlaceOf(stage, barrel).X));

        stage.Core.ply_act_init(stage.App, barrel, IsDropped);
        stage.Game.StepUntil(() => stage.App.ply_act_flg < 0, 60);
        Assert.Equal((PlaceOf(stage, 0), false), (PlaceOf(stage, barrel), stage.Core.ply_status_chk(stage.App, PairState.Carries)));
        var x = stage.LeaderX;
        stage.Game.Hold(Key.Right);
        stage.Game.Step(20);
        Assert.True(stage.LeaderX > x, "he is free again");
    }

    [Fact]
    public void A_thrown_partner_flies_in_an_arc_and_is_the_one_who_is_led()
    {
        using var stage = Meadow();
        var app = stage.App;
        app.gchr_muki[0] = Direction.Right;
        app.ply_sub_num = 1;
        (app.gchr_x[1], app.gchr_y[1]) = (app.gchr_x[0], app.gchr_y[0]);
        (app.ply_act_mov_pos[4], app.ply_act_mov_pos[5]) = ((short)(stage.LeaderX + 200), (short)stage.LeaderY);
        stage.Core.ply_act_init(app, 1, Throws);
        var heights = new List<int>();
        for (var before = app.gchr_y[1]; app.ply_act_flg > 0; before = app.gchr_y[1])
        {
            stage.Core.ply_act_go(app, 1);
            heights.Add(app.gchr_y[1] - before);
        }
        Assert.Equal([-5, -3, -2, 2, 6, 10], heights.Take(6));
        Assert.Equal((7, 1, new Spot(260, 60)), (heights.Count, app.plyIdx, PlaceOf(stage, 1)));
    }

    [Theory]
    [InlineData("......", Direction.Right, 2, 1, 3, 1)]
    [InlineData("..#...", Direction.Right, 2, -5, 0, 0)] // a wall at once
    [InlineData("...#..", Direction.Right, 2, 1, 2, 1)] // a wall behind the first cell
    [InlineData("......", Direction.Left, 3, 1, 0, 1)] // the map ends
    public void A_throw_ends_before_what_is_in_its_way(string row, int facing, int cells, int answer, int x, int y)
    {
        using var stage = new FieldStage(["......", row, "......"]);
        stage.Add(1, 1);
        stage.Add(5, 2);
        var barrel = stage.Add(5, 0, image: Barrel, kind: ChrKind.Pushable);
        stage.App.gchr_muki[0] = (sbyte)facing;
        Assert.Equal(answer, stage.Core.chr_throw_chk(stage.App, barrel, cells, 0));
        if (answer == 1)
            Assert.Equal((x * 60, y * 60), (stage.App.ply_act_mov_pos[0], stage.App.ply_act_mov_pos[1]));
    }

    [Theory]
    [InlineData(179, 179, 0)]
    [InlineData(180, 120, 1)]
    public void Nothing_is_set_down_on_something_else(int x, int y, int answer)
    {
        using var stage = Meadow();
        stage.Add(2, 2, image: Barrel, kind: ChrKind.Pushable);
        Assert.Equal(answer, stage.Core.lift_suc_chk(stage.App, 9, x, y, 60, 60));
    }

    [Fact]
    public void Whoever_falls_into_a_pit_comes_back_where_he_came_in_and_can_walk()
    {
        using var game = new GameDriver();
        game.GoTo(3, 34, 19);
        game.Step(30);
        var app = game.App;
        Spot came = new(app.gchr_x[0], app.gchr_y[0]);
        (app.chr_eve_pos_x, app.chr_eve_pos_y) = ((short)(came.X + 240), (short)came.Y);
        game.Core.ply_act_init(app, 0, Sinks);
        game.StepUntil(() => app.gchr_x[0] == came.X + 240, 60);
        game.StepUntil(() => app.gamPha == Pha.Field && app.ply_act_flg < 0 && app.eveChrCnt > 0 && new Spot(app.gchr_x[0], app.gchr_y[0]) == came, 300);
        game.Step(60);
        game.Hold(Key.Left);
        game.Step(30);
        Assert.True(app.gchr_x[0] < came.X);
    }

    static FieldStage Meadow()
    {
        var stage = new FieldStage(["........", "........", "........", "........"]);
        stage.Add(1, 1);
        stage.Add(0, 3); // the partner's place
        stage.Game.Step();
        return stage;
    }

    /// <summary>The leader has something above his head.</summary>
    static int Lift(FieldStage stage, int x, int y)
    {
        var barrel = stage.Add(x, y, image: Barrel, kind: ChrKind.Pushable);
        stage.Game.Step();
        stage.App.scr_hensu[Hensu.PlayerStatus] |= PlayerStatus.Lifts;
        stage.Core.ply_act_init(stage.App, barrel, IsLifted);
        stage.Game.StepUntil(() => stage.App.ply_act_flg < 0, 60);
        return barrel;
    }
}
