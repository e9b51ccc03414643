using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using static Valtena.Game.Tests.UiDriverStage;

namespace Valtena.Game.Tests;

public class UiDriverTests
{
    [Fact]
    public void A_screen_lives_through_its_moments_in_order()
    {
        using var stage = new UiDriverStage();
        stage.InFrame(static () => Screens.RoREZBegin(First, 2, 7, [5, 6]));
        Assert.Equal((7, 6, 0, 2), (Screens.GetPhase(2), Screens.GetParam(2, 1), Screens.GetParam(2, 5), Screens.ContainPrefab(First)));
        Assert.Equal("2: view begins, 2: begins", Take());

        Screens.SendCommand(ECommand.TabAdd, First, [1]);
        Screens.SendCommand(ECommand.TabAdd, First, [2]);
        stage.Step();
        Assert.Equal("2: is set up", Take());
        stage.Step();
        Assert.Equal("2: hears TabAdd 1, 2: hears TabAdd 2, 2: runs", Take());
        Screens.SendCommand(ECommand.Back, 2);
        Assert.Equal("2: hears Back 0", Take());

        Screens.RoREZSleep(2);
        Screens.SendCommand(ECommand.Back, 2);
        stage.Step();
        Assert.Equal("2: hears Back 0", Take());
        Screens.RoREZWakeup(2);
        stage.Step();
        Assert.Equal("2: wakes, 2: view wakes, 2: runs", Take());

        Screens.RoREZEndLayer(2, ETransition.None, () => Trace.Add("answer"));
        Assert.Equal("2: is to end, answer, 2: ends, 2: view ends", Take());
        stage.Step();
        Assert.Equal("2: is gone", Take());
        Assert.True(Screens.IsActive);
        Assert.False(Screens.IsRunning);
    }

    [Fact]
    public void Screens_find_free_layers_and_wait_for_each_other()
    {
        using var stage = new UiDriverStage();
        Assert.Equal(-1, stage.Manager.GetFreeLayer(true, false));
        Screens.RoREZBegin(First, -1);
        Assert.False(Screens.IsActive);

        Screens.RoREZBegin(First, 0);
        Screens.RoREZAdd(Second, 1);
        Screens.RoREZStack(Second, 2);
        Assert.Equal((3, 8, 9), (Driver.GetFreeLayer(false, false), Driver.GetFreeLayer(true, true), Driver.GetFreeLayer(false, true)));
        Assert.False(Screens.IsLayerRunning(2));
        Screens.UiAdd(First);
        Assert.True(Screens.IsLayerRunning(2) && Screens.IsLayerRunning(3));
        Assert.Equal((0, 1), (Screens.ContainPrefab(First), Screens.ContainPrefab(Second)));

        Screens.UiSleep(1);
        Screens.UiSleepPush(First, [2]);
        Assert.Equal([true, true, false, true], Enumerable.Range(0, 4).Select(Screens.IsSleepLayer));
        Screens.UiSleepPop(First);
        Assert.Equal([false, true, false, false], Enumerable.Range(0, 4).Select(Screens.IsSleepLayer));

        // In place of another: the old one hears of its end, and is gone before anything is drawn.
        stage.Step(3);
        Take();
        Screens.RoREZChange(Second, 0);
        Assert.Equal("0: ends, 0: view ends", Take());
        stage.Step();
        Assert.Single(Driver.LayerRoot(0)!.Children);

        // What it still has to do ends with it, also in the frame of its end.
        stage.Manager.StartTask(Later(static () => Screens.RoREZChange(First, 0)));
        Driver.GetView(0)!.StartTask(Later(static () => Trace.Add("too late")));
        stage.Step();
        Assert.DoesNotContain("too late", Take());

        // Twice in one frame: nobody hears of the end of a screen that has not begun.
        stage.Step(3);
        Take();
        stage.InFrame(static () =>
        {
            Screens.RoREZChange(First, 0);
            Screens.RoREZWakeup(0);
            Screens.RoREZChange(Second, 0);
        });
        Assert.Equal("0: ends, 0: view ends, 0: is gone, 0: view begins, 0: begins", string.Join(", ", Trace.Where(static line => line[0] == '0' && line != "0: runs")));
    }

    static IEnumerator<Wait> Later(Action action)
    {
        yield return Wait.NextFrame;
        action();
    }

    [Fact]
    public void What_cannot_be_built_changes_nothing()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0, cname: "NobodyWroteThis");
        Assert.False(Screens.IsActive);
        Assert.False(Screens.UiBeginDialog(EDialog.None, "", null));
        Assert.False(Screens.IsActive);
        Screens.RoREZBegin(First, 0);
        Screens.RoREZChange(EPrefab.None, 0);
        Screens.RoREZAdd(First, 12);
        Assert.Equal(First, Screens.GetPrefab(0));
    }

    [Theory]
    [InlineData(10, 10, 10)]
    [InlineData(8, 8, 8)]
    [InlineData(5, 5, 6)] // five fifths of a float leave a rest on the way down
    [InlineData(0, 1, 1)]
    public void A_fade_takes_as_many_frames_as_it_was_told(int speed, int toBlack, int back)
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        Screens.FadeSpeed = speed;
        Screens.RoREZAdd(Second, 1, trans: ETransition.Fade);
        Assert.False(Screens.IsFrameInteractable);
        Assert.True(Screens.IsLayerRunning(1));
        Assert.Equal(toBlack, FramesUntil(stage, () => Screens.GetView(1) != null));
        Assert.Equal(back, FramesUntil(stage, () => Screens.IsFrameInteractable));
        Assert.Equal(Driver.FADE_DEFAULT_SPEED, Driver.FadeSpeed);
    }

    [Fact]
    public void A_layer_fades_alone_and_everything_built_with_it_fades_in_together()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        Screens.FadeSpeed = 8;
        Screens.RoREZStack(Second, 3);
        Screens.RoREZChange(Second, 0, trans: ETransition.FadeLayer);
        Assert.Equal(8, FramesUntil(stage, () => Screens.GetPrefab(0) == Second));
        Assert.Equal(new[] { 0.125f, 0.125f, 1 }, new[] { 0, 3, 1 }.Select(Alpha));
        Assert.Equal(8, FramesUntil(stage, () => Screens.IsFrameInteractable));
        Assert.Equal((1, 10), (Alpha(3), Driver.FadeSpeed));
    }

    static float Alpha(int layer) => Driver.LayerRoot(layer)!.Get<Valtena.Engine.Ui.UiGroup>()!.Alpha;

    static int FramesUntil(UiDriverStage stage, Func<bool> isReached)
    {
        for (var frames = 0; frames < 100; frames++)
        {
            if (isReached())
                return frames;
            stage.Step();
        }
        return -1;
    }

    [Fact]
    public void Ends_that_overlap_each_give_their_answer_once()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        Screens.RoREZAdd(Second, 1);
        stage.Step(3);
        Take();
        Screens.FadeSpeed = 5;
        Screens.RoREZEndLayer(1, ETransition.FadeLayer, () => Trace.Add("one"));
        stage.Step(2);
        Screens.RoREZEndLayer(0, ETransition.FadeLayer, () => Trace.Add("two"));
        stage.Step(20);
        Assert.Equal("one, two", string.Join(", ", Trace.Where(static line => line is "one" or "two")));
        Assert.False(Screens.IsEnding);
    }

    [Theory]
    [InlineData(ETransition.None)]
    [InlineData(ETransition.FadeLayer)]
    public void A_screen_that_ends_can_put_the_next_one_in_its_place(ETransition transition)
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        Screens.RoREZAdd(First, 1);
        stage.Step(3);
        Screens.RoREZEndLayer(1, transition, static () => Screens.RoREZAdd(Second, 1));
        stage.Step(20);
        Assert.Equal(Second, Screens.GetPrefab(1));
        Assert.Single(Driver.LayerRoot(1)!.Children);
        Assert.Contains("1: runs", Trace[^1]);
    }

    [Fact]
    public void No_screen_begins_while_all_are_ending()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        Screens.FadeSpeed = 4;
        Screens.RoREZEnd(ETransition.Fade);
        var frames = 0;
        for (; Screens.IsActive; frames++)
        {
            Screens.RoREZBegin(Second, 0);
            Assert.NotEqual(Second, Screens.GetPrefab(0));
            stage.Step();
        }
        Assert.Equal(8, frames);
        Assert.False(Screens.IsEnding);
        Screens.RoREZBegin(Second, 0);
        Assert.Equal(Second, Screens.GetPrefab(0));
    }

    [Fact]
    public void A_tap_outside_a_window_counts_only_when_it_stays_outside()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        stage.Step(3);
        var closed = 0;
        Driver.SetBorderOutTapArea(Screens.GetGameObject(0)!.Find("back")!, () => closed += Driver.m_isNextSelect ? 1 : 0);
        Driver.SetRectTransformWindow(Screens.GetGameObject(0)!.Find("back")!);
        stage.Tap(new Vector2(600, 500));
        Assert.Equal(1, closed);
        Screens.SetInteractable(0, false);
        stage.Tap(new Vector2(600, 500));
        Assert.Equal(1, closed);
    }

    [Theory]
    [InlineData(1136, 640, 1136, 640)]
    [InlineData(1920, 1080, 1137.78, 640)]
    [InlineData(2340, 1080, 1386.67, 640)]
    public void Screens_fill_the_picture(int width, int height, double unitsAcross, double unitsDown)
    {
        using var stage = new UiDriverStage();
        stage.Runtime.Display.SetShapes(16 / 9f, 2.17f);
        Screens.RoREZBegin(First, 0);
        stage.Runtime.Display.SetWindowSize(width, height);
        stage.Step();
        var back = Screens.GetGameObject(0)!.Find("back")!.Get<Valtena.Engine.Ui.UiRect>()!;
        Assert.Equal((unitsAcross, unitsDown), (Math.Round(back.Width, 2), Math.Round(back.Height, 2)));
        var area = ViewBase.GetScreenRect(back, isReverseY: false);
        Assert.Equal(new Rect(0, 0, width, height), new Rect(area.X, area.Y, MathF.Round(area.Width), MathF.Round(area.Height)));
    }

    [Fact]
    public void A_screen_is_dark_from_edge_to_edge_in_a_window_that_grows_wider()
    {
        using var game = new GameDriver();
        game.GoTo(3, 13, 18);
        Screens.RoREZBegin(EPrefab.Menu08_Rireki, 0);
        game.Step(10);
        game.Runtime.Display.SetWindowSize(1389, 640);
        game.Step();
        var dark = ViewBase.GetScreenRect(Screens.GetGameObject(0)!.Find("shadow")!.Get<Valtena.Engine.Ui.UiRect>()!, isReverseY: false);
        Assert.Equal(Driver.WindowRect.Width, dark.Width, tolerance: 2);
    }

    [Fact]
    public void Screens_lie_directly_over_the_third_layer_of_the_core()
    {
        using var stage = new UiDriverStage();
        var core = Bridge.game_system;
        core.g2d_init(core.screen_width, core.screen_height);
        var stack = core.gcamtblComp[1]!.Stack;
        var before = stack.ToArray();
        Screens.RoREZBegin(First, 0);
        Assert.Equal([.. before[..2], Driver.Camera!, .. before[2..]], stack);
        Screens.RoREZEndLayer(0);
        Screens.RoREZBegin(Second, 0); // the last screen has gone, and what holds them is still there
        Assert.Single(stack, Driver.Camera!);
        Screens.RoREZEnd();
        stage.Step();
        Assert.Equal(before, stack);
    }

    [Fact]
    public void Screens_at_rest_allocate_nothing()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0, cname: Quiet);
        Screens.RoREZAdd(Second, 1, cname: Quiet);
        stage.Step(4);
        InputFocus.SetFocusAdd(1, AddControls(1, (100, 100), (200, 100)), null);
        InputFocus.SetSpecialKeyActionX(static () => { }, 1);
        stage.Runtime.Input.Post(InputEvent.OfKey(Key.Left, true));
        stage.Step(120);
        Assert.Equal(0, Allocated.Least(() => stage.Step(100)));
    }

    [Fact]
    public void A_back_press_counts_once()
    {
        using var stage = new UiDriverStage();
        Bridge.BackBtn.Init();
        Assert.False(Bridge.BackBtn.Run(true));
        Glb.Wk.menu_soft_key_button = true;
        Assert.True(Bridge.BackBtn.Run(true));
        Glb.Wk.menu_soft_key_button = true; // the same press, seen once more
        Assert.False(Bridge.BackBtn.Run(true));
        Glb.Wk.menu_soft_key_button = true;
        Assert.False(Bridge.BackBtn.Run(false));
        Assert.False(Bridge.BackBtn.Run(true));
    }

    [Fact]
    public void The_table_of_templates_names_every_screen()
    {
        Assert.Equal(["a", "b", "## dialogs", "", "c"], ResourceCache.ExtractQuotedStrings("x \"a\", \"b\"\n\"## dialogs\"\"\" \"c\" \"open"));
        using var stage = new UiDriverStage();
        Assert.Null(ResourceCache.GetGUI((EPrefab)86));
        Assert.Null(ResourceCache.GetDialog((EDialog)18));
        Assert.Equal($"dialogs/{Question}", ResourceCache.GetDialog(Question)!.Path);
        Assert.Equal($"screens/{Second}", ResourceCache.GetGUI(Second)!.Path);
        Assert.Equal("RoREZ.Menu_Craft_Amount_View", ResourceCache.GetViewClass((EPrefab)85));
        Assert.Equal("RoREZ.Dialog_Cooking_Controller", ResourceCache.GetControllerClass((EDialog)17));
    }
}
