using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>How far the leader comes in a frame, and how he gets past corners and into the menu.</summary>
public class FieldSpeedTests
{
    [Theory]
    [InlineData(0, false, 10, 60, 0)]
    [InlineData(0, true, 10, 45, 45)]
    [InlineData(1, false, 6, 60, 0)]
    public void Shoes_and_direction_say_how_far_he_comes(short dashShoes, bool isDiagonal, int frames, int x, int y)
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 12), 12)]);
        stage.Add(1, 1);
        stage.App.scr_hensu[Hensu.DashShoes] = dashShoes;
        stage.Core.CelMoveCntSet(stage.App);
        stage.Game.Step();
        stage.Game.Hold(Key.Right);
        if (isDiagonal)
            stage.Game.Hold(Key.Down);
        stage.Game.StepUntil(() => stage.LeaderX > 60, 6);
        stage.Game.Step(isDiagonal ? 1 : 0); // two frames are one move
        var (fromX, fromY) = (stage.LeaderX, stage.LeaderY);
        stage.Game.Step(frames);
        Assert.Equal((x, y), (stage.LeaderX - fromX, stage.LeaderY - fromY));
    }

    [Fact]
    public void He_slides_past_a_corner_that_he_hardly_touches()
    {
        using var stage = new FieldStage(["........", "...#....", "........", "........"]);
        stage.Add(1, 1);
        stage.App.gchr_y[0] = stage.App.gchr_object_y[0] = 60 + 42;
        stage.Game.Step();
        stage.Game.Hold(Key.Right);
        stage.Game.Step(60);
        Assert.Equal((true, 120), (stage.LeaderX > 4 * 60, stage.LeaderY));
    }

    [Fact]
    public void A_click_on_its_button_opens_the_main_menu()
    {
        using var stage = FieldMenuTests.OnMeadow();
        stage.Game.Runtime.Input.Post(InputEvent.OfMouseMove(new(300, 300)));
        stage.Game.Step(30);
        var (x, y) = (from across in Enumerable.Range(0, 113) from down in Enumerable.Range(0, 63)
                      where stage.Core.touch_posi_key_chk(across * 10 + 5, down * 10 + 5) == TouchKey.Back select (across * 10 + 5, down * 10 + 5)).First();
        stage.Game.Click(x, y);
        stage.Game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP), 60);
    }
}
