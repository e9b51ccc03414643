using RoREZ;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static Valtena.Game.Tests.UiDriverStage;

namespace Valtena.Game.Tests;

public class UiDialogsTests
{
    [Fact]
    public void A_dialog_comes_and_goes_in_a_fixed_number_of_frames()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        var answers = new List<int>();
        // Asked for in frame F, built at the end of F + 2.
        stage.InFrame(() => Assert.True(Screens.DialogBegin(Question, "text", answers.Add, ["yes"], "sub", 3, [4])));
        Assert.True(Screens.IsDialogRunning);
        stage.Step();
        Assert.Null(Screens.GetView(9));
        stage.Step();
        var view = Screens.GetView(9)!;
        Assert.Equal(("text", "sub", "yes", 3, 4), (view.DialogText, view.DialogSub, view.DialogSelect[0], Screens.GetPhase(9), Screens.GetParam(9, 0)));

        // The dialog fades in over five frames, and the screens below rest.
        Take();
        var alphas = new List<double>();
        for (var i = 0; i < 5; i++)
        {
            stage.Step();
            alphas.Add(Math.Round(Driver.LayerRoot(9)!.Get<UiGroup>()!.Alpha, 2));
        }
        Assert.Equal([0.2, 0.4, 0.6, 0.8, 1], alphas);
        Assert.StartsWith("9: view begins, 9: begins, 9: is set up, 9: runs, 9: runs", Take());

        // Ended in frame G, answered at the end of G + 9; a second choice is too late.
        stage.InFrame(static () => Screens.DialogEnd(1));
        Screens.DialogEnd(0);
        stage.Step(8);
        Assert.Empty(answers);
        stage.Step();
        Assert.Equal([1], answers);
        Assert.Equal((true, 1, false), (Screens.IsDialogEnd, Screens.DialogResult, Screens.IsDialogRunning));
        Take();
        stage.Step();
        Assert.Equal("0: runs", Take());
    }

    [Fact]
    public void One_dialog_at_a_time()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        var answers = new List<string>();
        Assert.True(Screens.DialogBeginTypeSelect(Question, -1, "", () => answers.Add("one"), null, () => answers.Add("three")));
        Assert.False(Screens.IsInteractable(0));
        // While it is still on its way another one is refused, and leaves the input as it is.
        Assert.False(Screens.DialogBeginTypeMessage(Question, 0, "", () => answers.Add("message")));
        stage.Step(4);
        Assert.False(Screens.DialogBeginTypeMessage(Question, 0, "", () => answers.Add("message")));
        Assert.True(Screens.IsInteractable(9));
        Screens.DialogEnd(1);
        stage.Step(10);
        Assert.Equal(["three"], answers);
        Assert.True(Screens.IsInteractable(0));

        // The answer may ask the next question.
        Assert.True(Screens.DialogBegin(Question, _ => Screens.DialogBegin(Question, _ => answers.Add("next"))));
        stage.Step(4);
        Screens.DialogEnd(0);
        Screens.DialogEnd(0);
        stage.Step(14);
        Assert.True(Screens.IsDialogRunning);
        Screens.DialogEnd(0);
        stage.Step(11);
        Assert.Equal(["three", "next"], answers);

        // One that goes while it waits for its end does not take the next one with it.
        Screens.DialogBegin(Question, null);
        stage.Step(4);
        Screens.DialogEnd(0);
        Screens.RoREZEndLayer(9);
        Assert.True(Screens.ChkLayer(0));
        Assert.True(Screens.DialogBegin(Question, _ => answers.Add("last")));
        stage.Step(14);
        Assert.True(Screens.IsDialogRunning);
        Screens.DialogEnd(0);
        stage.Step(11);
        Assert.Equal(["three", "next", "last"], answers);
    }

    [Theory]
    [InlineData("with the screen")]
    [InlineData("by the screen")]
    [InlineData("while the screen fades in")]
    [InlineData("before the screen")]
    [InlineData("before another takes its place")]
    public void A_dialog_stops_a_screen_that_comes_up_below_it(string asked)
    {
        using var stage = new UiDriverStage();
        Driver.KeyInputLock = true;
        var decided = new List<int>();
        foreach (var layer in new[] { 0, 1, 9 })
            At[$"{layer}: is set up"] = () => AddButton(layer);
        Screens.RoREZBegin(First, 0);
        stage.Step(4);
        switch (asked)
        {
            case "with the screen":
                Screens.RoREZAdd(Second, 1);
                Ask();
                break;
            case "by the screen":
                At["1: view begins"] = Ask;
                Screens.RoREZAdd(Second, 1);
                break;
            case "while the screen fades in":
                Screens.FadeSpeed = 8;
                Screens.RoREZAdd(Second, 1, trans: ETransition.Fade);
                stage.Step(2);
                Ask();
                break;
            case "before the screen":
                Ask();
                stage.Step(6);
                Screens.RoREZAdd(Second, 1);
                break;
            default:
                Screens.RoREZAdd(First, 1);
                stage.Step(4);
                Ask();
                stage.Step(6);
                Screens.RoREZChange(Second, 1);
                break;
        }
        Take();
        stage.Step(20);
        stage.Press(Key.Enter);
        stage.Press(Key.V);
        Assert.Equal([9], decided);
        Assert.DoesNotContain("1: runs", Take());

        Screens.DialogEnd(0);
        stage.Step(11);
        stage.Press(Key.Enter);
        stage.Press(Key.V);
        Assert.Equal([9, 1, 101], decided);
        Assert.Contains("1: runs", Take());

        static void Ask() => Assert.True(Screens.DialogBegin(Question, null));

        void AddButton(int layer)
        {
            var button = AddControls(layer, (100, 100));
            button[0].Button!.Clicked.Add(_ => decided.Add(layer));
            InputFocus.SetFocusAdd(layer, button, null);
            InputFocus.Instance!.FocusSet(button[0]);
            if (layer == 1)
                InputFocus.SetSpecialKeyActionX(() => decided.Add(101), 1);
        }
    }

    [Fact]
    public void A_dialog_can_be_all_there_is()
    {
        using var stage = new UiDriverStage();
        Assert.True(Screens.UiBeginDialog(Question, "", static _ => Screens.UiEnd()));
        Assert.False(Screens.UiBeginDialog(Question, "", null));
        stage.Step(5);
        Screens.DialogEnd(0);
        Assert.True(Screens.IsActive);
        stage.Step(11);
        Assert.False(Screens.IsActive);
    }

    [Fact]
    public void The_picture_is_held_while_screens_change()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        var changed = 0;
        stage.InFrame(() => Screens.SetNotFlipWait(3, () => changed++));
        Assert.Equal((0, false), (changed, Screens.IsFrameInteractable));

        // Asked for in frame F: copied before F + 1 is drawn, shown in F + 1 and F + 2.
        var shown = new List<bool>();
        var copied = new List<bool>();
        for (var i = 0; i < 3; i++)
        {
            stage.Step();
            copied.Add(stage.Runtime.DrawList.Passes[0].Kind == PassKind.Meshes && stage.Runtime.DrawList.Passes.ToArray().Any(static pass => pass.Kind == PassKind.KeepFrame));
            shown.Add(Driver.m_MainObj!.Find("Root/Not_Flip") != null);
        }
        Assert.Equal([true, true, false], shown);
        Assert.Equal([true, false, false], copied);
        Assert.Equal((1, true), (changed, Screens.IsFrameInteractable));

        // A longer hold keeps its first picture; a count of nothing lets go.
        Screens.SetNotFlip(7);
        stage.Step(2);
        Screens.SetNotFlip(1);
        Assert.True(Screens.IsNotFlip);
        Screens.SetNotFlip(0);
        Assert.False(Screens.IsNotFlip);
    }

    /// <summary>The back key and the ring of a click are in it: they would be seen twice.</summary>
    [Fact]
    public void Nothing_lies_above_the_picture_that_is_held()
    {
        using var stage = new UiDriverStage();
        var core = Bridge.game_system;
        core.g2d_init(core.screen_width, core.screen_height);
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        stage.InFrame(static () => Screens.SetNotFlip(3));
        var above = new List<bool>();
        for (var i = 0; i < 3; i++)
        {
            stage.Step();
            above.Add(core.gcamtblComp[Layer.SoftKeys]!.Enabled);
        }
        Assert.Equal([false, false, true], above);

        Screens.SetNotFlip(7);
        stage.Step(2);
        Screens.RoREZEnd();
        stage.Step(2);
        Assert.True(core.gcamtblComp[Layer.SoftKeys]!.Enabled);
    }
}
