using RoREZ;
using Valtena.Engine;
using static RoREZ.ESelectableDir;
using static Valtena.Game.Tests.UiDriverStage;

namespace Valtena.Game.Tests;

public class UiFocusTests
{
    static readonly (float, float)[] grid = [(100, 100), (300, 100), (500, 100), (100, 300), (300, 300), (500, 300)];

    /// <summary>Two screens above each other, worked by keys.</summary>
    static UiDriverStage Begin()
    {
        var stage = new UiDriverStage();
        Driver.KeyInputLock = true;
        Screens.RoREZBegin(First, 0);
        Screens.RoREZAdd(Second, 1);
        stage.Step(4);
        stage.Sounds.Clear();
        return stage;
    }

    static int Focused => InputFocus.Instance!.Focused?.Id ?? -1;

    [Fact]
    public void Keys_follow_a_grid()
    {
        using var stage = Begin();
        var chosen = new List<int>();
        var decided = 0;
        var controls = AddControls(0, grid);
        controls[4].Button!.Clicked.Add(_ => decided++);
        InputFocus.SetFocusAdd(0, controls, chosen.Add);
        InputFocus.Instance!.FocusAutoSetup(0, false, false);
        Assert.Equal(["- 1 - 3", "0 2 - 4", "1 - - 5", "- 4 0 -", "3 5 1 -", "4 - 2 -"], controls.Select(static control => control.Links));

        InputFocus.Instance.FocusSet(controls[0]);
        Assert.Empty(stage.Sounds); // nobody pressed a key
        foreach (var key in new[] { Key.Right, Key.Down, Key.Down, Key.Enter })
            stage.Press(key);
        Assert.Equal([0, 1, 4], chosen);
        Assert.Equal((1, true, false), (decided, controls[4].IsSelected, controls[1].IsSelected));
        Assert.Equal([26, 26], stage.Sounds);

        InputFocus.Instance.FocusAutoSetup(0, true, false);
        Assert.Equal(["2 1 - 3", "1 0 - 5"], new[] { controls[0].Links, controls[2].Links });
    }

    [Fact]
    public void An_exact_diagonal_is_reached_by_the_later_direction_clockwise()
    {
        using var stage = Begin();
        var controls = AddControls(0, (300, 300), (400, 400), (200, 400), (200, 200), (400, 200));
        InputFocus.SetFocusAdd(0, controls, null);
        InputFocus.Instance!.FocusAutoSetup(0, false, false);
        Assert.Equal("2 4 3 1", controls[0].Links);
    }

    [Fact]
    public void The_focus_returns_without_a_sound_when_the_screen_above_ends()
    {
        using var stage = Begin();
        var (below, above) = (AddControls(0, grid), AddControls(1, grid));
        InputFocus.SetFocusAdd(0, below, null);
        InputFocus.Instance!.FocusSet(below[2]);
        InputFocus.SetFocusAdd(1, above, null);
        InputFocus.Instance.FocusSet(above[1]);
        stage.Press(Key.Enter);
        stage.Sounds.Clear();
        Screens.RoREZEndLayer(1);
        Assert.True(below[2].IsSelected);
        Assert.Equal(below[2], InputFocus.Instance.Focused);
        Assert.Empty(stage.Sounds);
        Assert.False(InputFocus.Instance.IsFocusLayer(1));
        InputFocus.Instance.FocusSet(above[0]); // it has gone
        Assert.False(InputFocus.Instance.IsFocusLayer(0));
    }

    [Theory]
    [InlineData(0, 3, 1, 2)]
    [InlineData(0, 3, 2, 1)]
    public void Links_lead_on_past_controls_that_go(params int[] order)
    {
        using var stage = Begin();
        var controls = AddControls(0, grid);
        for (var i = 0; i < 3; i++)
            controls[i].Move.Up = controls[i + 1];
        foreach (var i in order)
            InputFocus.Instance!.FocusAdd(i is 1 or 2 ? 1 : 0, controls[i], controls[i].Root, null, null, false);
        InputFocus.Instance!.FocusRemove(1, false);
        Assert.Equal("- - 3 -", controls[0].Links);
    }

    [Fact]
    public void A_dialog_has_the_focus_to_itself()
    {
        using var stage = Begin();
        var below = AddControls(1, grid);
        var fired = new List<string>();
        InputFocus.SetFocusAdd(1, below, null);
        InputFocus.ButtonKeyConnectLR(below);
        InputFocus.SetSpecialKeyActionX(() => fired.Add("below"), 1);
        InputFocus.Instance!.FocusSet(below[1]);
        Screens.DialogBeginTypeMessage(Question, "", Bridge.Sound.PlayQClear);
        stage.Step(5);
        var inside = AddControls(9, grid);
        InputFocus.SetFocusAdd(9, inside, null);
        InputFocus.ButtonKeyConnectLR(inside);
        InputFocus.SetSpecialKeyActionX(() => fired.Add("dialog"), 9);
        stage.Press(Key.Right);
        stage.Press(Key.V);
        Assert.Equal((1, true), (Focused, InputFocus.Instance.IsFocusLayer(9)));
        Assert.Equal(["dialog"], fired);
        stage.Sounds.Clear();
        Screens.DialogEnd(0);
        stage.Step(12);
        Assert.Equal([15], stage.Sounds); // the focus comes back in silence, the answer is heard
        stage.Press(Key.Right);
        stage.Press(Key.V);
        Assert.Equal((2, true), (Focused, InputFocus.Instance.IsFocusLayer(1)));
        Assert.Equal(["dialog", "below"], fired);
    }

    [Fact]
    public void Keys_after_an_answer_mean_the_screen_below()
    {
        using var stage = Begin();
        var below = AddControls(1, grid);
        InputFocus.SetFocusAdd(1, below, null);
        InputFocus.ButtonKeyConnectLR(below);
        InputFocus.Instance!.FocusSet(below[1]);
        Screens.DialogBeginTypeMessage(Question, "", null);
        stage.Step(5);
        Screens.DialogEnd(0);
        stage.Press(Key.Right);
        stage.Step(12);
        Assert.Equal((2, true), (Focused, InputFocus.Instance.IsFocusLayer(1)));
    }

    /// <summary>By itself a decision may be one press too many of what has changed the screens.</summary>
    [Theory]
    [InlineData(0, 0, Key.Enter)]
    [InlineData(1, 0, Key.Right)]
    [InlineData(2, 1, Key.Right, Key.Right, Key.Enter)]
    public void Keys_that_come_while_screens_change_count_after_it(int focused, int decisions, params Key[] keys)
    {
        using var stage = Begin();
        var decided = 0;
        var controls = AddControls(0, grid);
        controls[2].Button!.Clicked.Add(_ => decided++);
        controls[0].Button!.Clicked.Add(_ => decided++);
        InputFocus.SetFocusAdd(0, controls, null);
        InputFocus.ButtonKeyConnectLR(controls);
        InputFocus.Instance!.ForceUiChangeWait(2 * keys.Length);
        InputFocus.Instance.UiChangeEnd();
        foreach (var key in keys)
            stage.Press(key);
        Assert.Equal((0, 0), (Focused, decided));
        stage.Step(keys.Length);
        Assert.Equal((focused, decisions), (Focused, decided));

        Screens.RoREZSleep(0);
        stage.Press(Key.Right);
        Screens.RoREZWakeup(0);
        stage.Step(4);
        Assert.Equal(focused, Focused);
    }

    [Fact]
    public void Keys_find_the_screen_that_the_mouse_has_opened_or_closed()
    {
        using var stage = new UiDriverStage();
        Screens.RoREZBegin(First, 0);
        OpenByMouse(0);
        OpenByMouse(1);
        stage.Press(Key.Right);
        Assert.Equal((1, true), (Focused, InputFocus.Instance!.IsFocusLayer(1)));

        OpenByMouse(2);
        Screens.RoREZEndLayer(2);
        Screens.RoREZWakeup(1);
        stage.Press(Key.Right);
        Assert.Equal((2, true), (Focused, InputFocus.Instance.IsFocusLayer(1)));

        void OpenByMouse(int layer)
        {
            stage.Tap(new(900, 600));
            Screens.RoREZSleep(layer - 1);
            Screens.RoREZAdd(Second, layer);
            stage.Step(4);
            var controls = AddControls(layer, grid);
            InputFocus.SetFocusAdd(layer, controls, null);
            InputFocus.ButtonKeyConnectLR(controls);
            InputFocus.Instance!.FocusSet(controls[0], isSetSelectedActive: Driver.KeyInputFlag);
        }
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("before", 1)]
    [InlineData("after", 1)]
    [InlineData("", 0, false)]
    [InlineData("after", 1, false)]
    public void The_focus_passes_a_screen_that_sleeps_on(string woken, int layer, bool hasKeys = true)
    {
        using var stage = Begin();
        Screens.RoREZAdd(First, 2);
        stage.Step(4);
        for (var i = 0; i < 3; i++)
        {
            var controls = AddControls(i, grid);
            InputFocus.SetFocusAdd(i, controls, null);
            InputFocus.ButtonKeyConnectLR(controls);
            InputFocus.Instance!.FocusSet(controls[0]);
        }
        Screens.RoREZSleep(1);
        Driver.KeyInputLock = hasKeys;
        if (!hasKeys)
            stage.Tap(new(900, 600));
        if (woken == "before")
            Screens.RoREZWakeup(1);
        Screens.RoREZEndLayer(2);
        if (woken == "after")
            Screens.RoREZWakeup(1);
        stage.Step(2);
        stage.Press(Key.Right);
        Assert.Equal((1, true), (Focused, InputFocus.Instance!.IsFocusLayer(layer)));
    }

    [Fact]
    public void Left_leads_from_a_list_to_its_tabs_and_right_back()
    {
        using var stage = Begin();
        var list = AddControls(0, grid);
        var onList = new List<bool>();
        InputFocus.SetFocusAdd(0, list, null);
        InputFocus.ButtonKeyConnectUD(list);
        InputFocus.Instance!.SetTabChageData(0, 1, onList.Add, false);
        Assert.False(InputFocus.Instance.GetIsTabMode(0));
        InputFocus.Instance.SetTabChageData(0, 3, onList.Add, false);
        stage.Step();
        Take();
        stage.Press(Key.Down);
        Assert.Contains("1: hears TabAdd 1", Take());
        Assert.Equal(0, Focused);
        stage.Press(Key.Enter);
        Assert.Equal((false, 27), (InputFocus.Instance.GetIsTabMode(0), stage.Sounds[^1]));
        stage.Press(Key.Down);
        stage.Step();
        stage.Press(Key.Left);
        stage.Press(Key.Right);
        Assert.Equal((false, 1), (InputFocus.Instance.GetIsTabMode(0), Focused));
        Assert.Equal([false, true, false, true], onList);
        Assert.Contains("1: hears TabSelectMode 1", Take());
        stage.Press(Key.E);
        Assert.Contains("1: hears TabAdd 1", Take());
        InputFocus.SetSpecialKeyActionR(static () => { }, 0); // the screen has another use for it
        stage.Press(Key.E);
        Assert.DoesNotContain("1: hears TabAdd 1", Take());
        stage.Press(Key.Q);
        Assert.Contains("1: hears TabAdd -1", Take());
    }

    [Fact]
    public void Controls_are_linked_as_rows_columns_and_grids()
    {
        using var stage = Begin();
        var seven = AddControls(0, [.. grid, (100, 500)]);
        InputFocus.ButtonKeyConnectAll(seven, 3);
        Assert.Equal(["2 1 3 3", "4 3 2 2", "- - - -"], new[] { seven[0].Links, seven[5].Links, seven[6].Links });

        var row = AddControls(0, grid[..3]);
        InputFocus.ButtonKeyConnectLR(row, true, true);
        Assert.Equal(["1 - - -", "2 0 - -", "- 1 - -"], row.Select(static control => control.Links));

        var nine = AddControls(0, [.. grid, .. grid[..3]]);
        var extra = AddControls(0, (900, 900), (900, 950))[1];
        InputFocus.ButtonKeyConnectAllYPlus(nine, extra, 3, 2, true);
        Assert.Equal(["- 3 1 1", "1 7 3 5", "- - 5 3"], new[] { nine[0].Links, nine[4].Links, extra.Links });
        Assert.Equal((extra, extra), (nine[6].Move.Up, nine[8].Move.Down));
    }

    [Fact]
    public void Directions_run_actions()
    {
        using var stage = Begin();
        var controls = AddControls(0, grid[..3]);
        var heard = new List<string>();
        InputFocus.SetFocusAdd(0, controls, null);
        InputFocus.ButtonKeyConnectUD(controls);
        InputFocus.ButtonKeyFuncDirChkLR(controls, right =>
        {
            heard.Add(right ? "more" : "less");
            return true;
        });
        foreach (var key in new[] { Key.Right, Key.Left, Key.Down })
            stage.Press(key);
        Assert.Equal(["more", "less"], heard);
        Assert.Equal(1, Focused);

        InputFocus.ButtonKeyFuncDirUD(controls, () => heard.Add("up"), () => heard.Add("down"), false);
        stage.Press(Key.Down);
        InputFocus.ButtonKeyFuncDirUD(controls, index => heard.Add($"leaves {index}"));
        InputFocus.Instance!.FocusMove(controls[1], Down);
        Assert.Equal(["down", "leaves 1"], heard[2..]);
        Assert.Equal((2, true), (Focused, InputFocus.Instance.IsFocusMove));
    }
}
