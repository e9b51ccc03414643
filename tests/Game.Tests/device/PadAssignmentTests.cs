using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public class PadAssignmentTests
{
    static GameDriver Open(string screen)
    {
        var game = new GameDriver();
        var preview = new SceneObject("screen preview").Add<ScreenPreview>();
        preview.Show(ScreenOpenings.Find(screen)!);
        game.StepUntil(() => preview.IsOpen);
        game.Step(40);
        return game;
    }

    [Fact]
    public void The_player_gives_a_function_another_button_and_the_two_change()
    {
        using var game = Open("Menu00_Option02_Buttons");
        game.Press(PadButton.South); // chooses the first line: confirm
        game.StepUntil("ボタンを押す", 60);
        game.Press(PadButton.East, 20);
        game.Step(20);
        Assert.Equal((11, 9), (game.Core.GetPadButton(game.App, 0), game.Core.GetPadButton(game.App, 1)));
        Assert.Equal(("Ｂ", "Ａ"), (PadAssignment.NameOf(PadButton.South), PadAssignment.NameOf(PadButton.East))); // hints name them so
        Assert.DoesNotContain("ボタンを押す", game.Text);
        Assert.True(Bridge.Instance.IsActive); // the button has not led back

        game.Press(PadButton.East);
        game.StepUntil("ボタンを押す", 60);
        game.Press(PadButton.RightTrigger); // nothing had it
        game.Step(20);
        Assert.Equal([6, 9, 4, 8, 10, 7, 5], Enumerable.Range(0, 7).Select(function => game.Core.GetPadButton(game.App, function)));
        foreach (var givesUp in (Action[])[() => game.Press(Key.Escape), () => game.Press(PadButton.Start)])
        {
            game.Press(PadButton.RightTrigger);
            game.StepUntil("ボタンを押す", 60);
            givesUp();
            game.Step(20);
            Assert.DoesNotContain("ボタンを押す", game.Text);
        }

        game.Press(Hand.Keys, "Up Enter"); // the usual ones again
        Assert.Equal([9, 11, 4, 8, 10, 7, 5], Enumerable.Range(0, 7).Select(function => game.Core.GetPadButton(game.App, function)));
        Assert.Equal(PadButton.South, PadAssignment.StandInFor(PadButton.South));
    }

    [Fact]
    public void What_the_cursor_does_not_reach_tells_the_button_of_a_pad_that_is_in_use()
    {
        const int Menu = 3, LeftShoulder = 5;
        using var game = Open("Menu09_strategy02");
        Assert.DoesNotContain("Ｘ", game.Text.Split('\n'));
        game.Press(PadButton.Down);
        Assert.Contains("Ｘ", game.Text.Split('\n'));
        game.Core.SetPadButton(game.App, Menu, LeftShoulder);
        game.Step();
        Assert.Contains("ＬＢ", game.Text.Split('\n'));
        game.Press(Key.Up);
        Assert.DoesNotContain("ＬＢ", game.Text.Split('\n'));
    }
}
