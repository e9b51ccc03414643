using System.Numerics;
using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A key of its own makes the party run and walk again, also under way.</summary>
public class RunningTests
{
    /// <summary>A step aside to the nearest place that a runner's step ends on.</summary>
    const int Aside = 4;

    static FieldStage OnWidePlain()
    {
        var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 40)], starts: false);
        stage.Game.GoToTitle();
        ExampleParty.Fill(stage.Core);
        stage.Enter();
        stage.Add(5, 5);
        stage.App.scr_flg[Flg.FairyMayLeave] = 1;
        stage.Game.Step(10);
        return stage;
    }

    [Theory]
    [InlineData(false, 60, 0)]
    [InlineData(false, 0, 60)]
    [InlineData(false, 45, 45)]
    [InlineData(true, 60, 0)]
    public void Who_holds_a_direction_runs_from_the_next_step_on_and_walks_again(bool isPad, int x, int y)
    {
        using var stage = OnWidePlain();
        var (game, app) = (stage.Game, stage.App);
        if (isPad)
        {
            game.Runtime.Input.Post(new InputEvent(InputEventKind.PadPresence) { On = true });
            game.Runtime.Input.Post(InputEvent.OfStick(0, new Vector2(1, 0)));
        }
        if (!isPad && x > 0)
            game.Hold(Key.Right);
        if (!isPad && y > 0)
            game.Hold(Key.Down);
        game.Step(33);
        foreach (var (key, frames) in ((Key, int)[])[(Key.LeftShift, 6), (Key.RightShift, 10)])
        {
            var before = (X: stage.LeaderX, Y: stage.LeaderY);
            if (isPad)
                game.Press(PadButton.RightTrigger);
            else
                game.Press(key);
            Assert.InRange(stage.LeaderX - before.X, x > 0 ? 1 : -Aside, 4 * 10 + Aside);
            Assert.InRange(stage.LeaderY - before.Y, y > 0 ? 1 : -Aside, 4 * 10 + Aside);
            game.Step(60); // the last one has this pace, too
            before = (stage.LeaderX, stage.LeaderY);
            game.Step(2 * frames);
            Assert.Equal((2 * x, 2 * y), (stage.LeaderX - before.X, stage.LeaderY - before.Y));
            Assert.Equal((x * 10 / frames, y * 10 / frames), (stage.LeaderX - app.fairy_x[0], stage.LeaderY - app.fairy_y[0])); // ten frames behind
        }
    }

    [Fact]
    public void Who_is_led_by_a_click_comes_there_running_and_has_the_mouse_in_his_hand()
    {
        using var stage = OnWidePlain();
        var game = stage.Game;
        game.Click(900, 300);
        game.Step(10);
        var goal = (stage.App.ply_next_pos_x, stage.App.ply_next_pos_y);
        game.Press(Key.LeftShift);
        Assert.Equal((1, true), (game.Variables[Hensu.DashShoes], game.Runtime.Input.IsMouseLeading));
        game.Step(120);
        Assert.Equal(goal, ((short)stage.LeaderX, (short)stage.LeaderY));
    }

    [Fact]
    public void Who_stands_at_the_edge_of_a_pit_stays_there()
    {
        const int Edge = 78, EdgeForRunners = 80;
        using var stage = new FieldStage([".....", "..x..", ".....", ".....", ".....", ".....", "....."]);
        stage.Add(2, 4);
        stage.Game.Hold(Key.Up);
        stage.Game.StepUntil(() => stage.LeaderY == Edge, 60);
        stage.Game.Press(Key.LeftShift);
        stage.Game.Release(Key.Up);
        stage.Game.Step(30);
        Assert.Equal(EdgeForRunners, stage.LeaderY);
    }

    [Fact]
    public void Who_asks_for_it_on_a_belt_or_on_ice_runs_as_soon_as_he_stands_again()
    {
        using var stage = OnWidePlain();
        ref var leader = ref stage.App.gchr_flg[stage.App.plyIdx];
        leader |= ChrFlg.Carried;
        stage.Game.Press(Key.LeftShift);
        stage.Game.Step(60);
        Assert.Equal(0, stage.Game.Variables[Hensu.DashShoes]);
        leader &= ~ChrFlg.Carried;
        stage.Game.Step();
        Assert.Equal(1, stage.Game.Variables[Hensu.DashShoes]);
    }

    [Fact]
    public void It_means_nothing_in_a_menu_in_the_air_and_beside_another_such_key()
    {
        using var stage = OnWidePlain();
        var game = stage.Game;
        FieldMenuTests.KnowMenu(stage.App);
        game.Press(2, Key.LeftAlt, Key.LeftShift);
        game.Press(Key.V);
        game.StepUntil("システム", 100);
        game.Press(Key.LeftShift);
        game.Step(30);
        game.Press(Key.Escape);
        game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        game.Step(30);
        game.Flags[Flg.Vehicle] = Vehicle.Airship;
        game.Press(Key.LeftShift);
        game.Flags[Flg.Vehicle] = Vehicle.OnFoot;
        game.Step(30);
        Assert.Equal(0, game.Variables[Hensu.DashShoes]);
        game.Press(Key.LeftShift);
        Assert.Equal(1, game.Variables[Hensu.DashShoes]);
    }
}
