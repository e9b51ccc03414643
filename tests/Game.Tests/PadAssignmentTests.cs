using RoREZ;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public class PadAssignmentTests
{
    [Fact]
    public void The_player_gives_a_function_another_button_and_the_two_change()
    {
        using var game = new GameDriver();
        var preview = new SceneObject("screen preview").Add<ScreenPreview>();
        preview.Show(ScreenOpenings.Find("Menu00_Option02_Buttons")!);
        game.StepUntil(() => preview.IsOpen);
        game.Step(40);
        game.Press(PadButton.South); // chooses the first line: confirm
        game.StepUntil("ボタンを押す", 60);
        game.Press(PadButton.East, 20);
        game.Step(20);
        Assert.Equal((11, 9), (game.Core.GetPadButton(game.App, 0), game.Core.GetPadButton(game.App, 1)));
        Assert.DoesNotContain("ボタンを押す", game.Text);
        Assert.True(Bridge.Instance.IsActive); // the button has not led back

        game.Press(PadButton.East);
        game.StepUntil("ボタンを押す", 60);
        game.Press(PadButton.RightTrigger); // nothing had it
        game.Step(20);
        Assert.Equal([6, 9, 4, 8, 10, 7, 5], Enumerable.Range(0, 7).Select(function => game.Core.GetPadButton(game.App, function)));
        game.Press(PadButton.RightTrigger);
        game.StepUntil("ボタンを押す", 60);
        game.Press(Key.Escape);
        game.Step(20);
        Assert.DoesNotContain("ボタンを押す", game.Text);

        game.Press(Hand.Keys, "Up Enter"); // the usual ones again
        Assert.Equal([9, 11, 4, 8, 10, 7, 5], Enumerable.Range(0, 7).Select(function => game.Core.GetPadButton(game.App, function)));
        Assert.Equal(PadButton.South, PadAssignment.StandInFor(PadButton.South));
    }
}
