using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static Valtena.Game.Tests.UiDriverStage;

namespace Valtena.Game.Tests;

/// <summary>The game's own screens with their own templates.</summary>
public class ScreensTests
{
    static string? Read(string file) => Path.Combine(ProjectFiles.Content, file) is var part && File.Exists(part) ? File.ReadAllText(part) : null;

    static UiDriverStage Open(params string[] templates)
    {
        var stage = new UiDriverStage();
        foreach (var path in templates)
            uGUIObject.Templates!.Add(path, Read($"templates/{path}.xml")!, Read);
        return stage;
    }

    static UiDriverStage OpenDialogs(bool hasKeys)
    {
        var stage = Open("dialogs/Dialog_Text", "dialogs/Dialog_Select2", "dialogs/Dialog_Select3", "dialogs/Dialog_Gatya_Share");
        Screens.RoREZBegin(First, 0);
        Bridge.game_system.icade_btn_on_cnt = hasKeys ? 99999 : 0;
        stage.Step(3);
        return stage;
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    [InlineData(Key.None)] // a tap, anywhere
    public void A_message_waits_for_the_player(Key key)
    {
        using var stage = OpenDialogs(hasKeys: true);
        var answers = 0;
        Screens.DialogBeginTypeMessage(EDialog.Dialog_Text, "セーブしました。", () => answers++);
        stage.Step(4);
        stage.Press(Key.Escape); // too early: it still fades in
        stage.Step(20);
        Assert.True(Screens.IsDialogRunning);

        stage.Sounds.Clear();
        if (key == Key.None)
            stage.Tap(new Vector2(500, 300));
        else
            stage.Press(key);
        stage.Step(7);
        Assert.Equal((0, false), (answers, Screens.IsInteractable(0)));
        stage.Step(2);
        Assert.Equal((1, true), (answers, Screens.IsInteractable(0)));
        Assert.Equal([27], stage.Sounds);
    }

    [Theory]
    [InlineData(EDialog.Dialog_Select2, "Enter", 1)]
    [InlineData(EDialog.Dialog_Select2, "Left Enter", 0)]
    [InlineData(EDialog.Dialog_Select2, "Left Escape", 1)]
    [InlineData(EDialog.Dialog_Gatya_Share, "Enter", 0)]
    [InlineData(EDialog.Dialog_Select3, "Enter", 2)]
    [InlineData(EDialog.Dialog_Select3, "Right Enter", 1)]
    [InlineData(EDialog.Dialog_Select3, "Right Right Right Enter", 2)] // the first answer stands on the right, and the keys lead round
    [InlineData(EDialog.Dialog_Select2, "tap0", 0)]
    [InlineData(EDialog.Dialog_Select2, "tap1 tap0", 1)] // the first answer counts
    [InlineData(EDialog.Dialog_Select2, "Left+tap1", 1)] // in the same frame: the key moves the cursor of a question that is answered
    [InlineData(EDialog.Dialog_Select3, "tap1", 1)]
    [InlineData(EDialog.Dialog_Select2, "Enter Enter", 1, false)] // the first key only shows the cursor
    [InlineData(EDialog.Dialog_Select2, "Left Enter", 1, false)]
    [InlineData(EDialog.Dialog_Select2, "point0 Enter Enter", 0, false)] // where the mouse has pointed
    public void A_question_is_answered(EDialog dialog, string input, int answer, bool hasKeys = true)
    {
        using var stage = OpenDialogs(hasKeys);
        var answers = new List<int>();
        Screens.DialogBegin(dialog, "どうしますか？", answers.Add, ["a", "b", "c"]);
        stage.Step(12);
        var buttons = ((ChoiceDialogView)Screens.GetView(9)!).ButtonList;
        foreach (var act in input.Split(' '))
        {
            if (act.Split('+') is [var held, _])
                stage.Runtime.Input.Post(InputEvent.OfKey(Enum.Parse<Key>(held), true));
            if (act.Contains("tap", StringComparison.Ordinal))
                stage.Tap(buttons[act[^1] - '0'].RectTransform.OnPicture.Center);
            else if (act.StartsWith("point", StringComparison.Ordinal))
            {
                stage.Runtime.Input.Post(InputEvent.OfMouseMove(buttons[act[^1] - '0'].RectTransform.OnPicture.Center));
                stage.Step(2);
            }
            else
                stage.Press(Enum.Parse<Key>(act));
        }
        stage.Step(20);
        Assert.Equal([answer], answers);
    }

    static (UiDriverStage, Title06_newgame00_View) OpenNewGame(sbyte quality = 1)
    {
        var stage = Open("screens/Title06_newgame00", "dialogs/Dialog_Text");
        Bridge.app.sys_save[SysByte.Quality] = quality;
        Bridge.game_system.start_menu_init(Bridge.app);
        stage.Step(20);
        return (stage, (Title06_newgame00_View)Screens.GetView(0)!);
    }

    /// <summary>What the screen says, from the top: the values of the options and the name of what has the cursor.</summary>
    static string Shown(Title06_newgame00_View view)
    {
        var texts = new List<UiText>();
        view.Object.CollectInTree(texts);
        return string.Join(' ', texts.Where(static text => text.Object.Parent!.Name.EndsWith("husigiheya_button", StringComparison.Ordinal)
            || text.Object.Parent.Name.StartsWith("Title06", StringComparison.Ordinal)).Select(static text => text.Text).Take(5));
    }

    [Fact]
    public void A_new_game_asks_for_its_options()
    {
        var (stage, view) = OpenNewGame();
        using var _ = stage;
        Assert.Equal("ノーマル 標準 タップ操作(通常) ゆっくり ストーリー開始", Shown(view));

        // Keys: the first left or right only shows the arrows.
        stage.Press(Key.Down);
        stage.Press(Key.Left);
        Assert.Equal("ノーマル 標準 タップ操作(通常) ゆっくり 『ノーマル』", Shown(view));
        stage.Press(Key.Left);
        stage.Press(Key.Down);
        stage.Press(Key.Up);
        Assert.Equal("イージー 標準 タップ操作(通常) ゆっくり 『イージー』", Shown(view));

        // After a decision up and down rest.
        stage.Press(Key.Enter);
        stage.Press(Key.Left);
        stage.Press(Key.Down);
        Assert.Equal("ベリーハード 標準 タップ操作(通常) ゆっくり 『ベリーハード』", Shown(view));
        Assert.Equal((3, 3), (Bridge.app.sys_save[SysByte.Difficulty], Bridge.app.scr_flg[Flg.Difficulty]));
        stage.Press(Key.Escape);
        stage.Press(Key.Down);
        Assert.Equal(1, view.Cursor);

        // The mouse goes on from there: each click changes the value below it, never to the player's own.
        Tap(3);
        Assert.Equal("ベリーハード 標準 タップ操作(通常) ふつう 『ふつう』", Shown(view));
        Tap(1);
        Tap(1);
        Assert.Equal("ベリーハード 速度重視 タップ操作(通常) ふつう 『速度重視』", Shown(view));
        stage.Press(Key.Up);
        Assert.Equal(0, view.Cursor);

        stage.Press(Key.Up);
        stage.Press(Key.Enter);
        stage.Step(5);
        Assert.Equal((false, Pha.MapLoad, 3), (Screens.IsActive, Bridge.app.gamPha, Bridge.app.scr_flg[Flg.Difficulty]));

        void Tap(int row)
        {
            stage.Tap(new Vector2(760, 128 + 64 * row));
            stage.Step(2);
        }
    }

    [Fact]
    public void The_players_own_quality_stays_and_back_returns_to_the_title()
    {
        var (stage, view) = OpenNewGame(quality: 3);
        using var _ = stage;
        stage.Press(Key.Down);
        stage.Press(Key.Down);
        stage.Press(Key.Enter);
        stage.Step(20);
        Assert.True(Screens.IsDialogRunning);
        stage.Press(Key.Enter);
        stage.Step(20);
        Assert.Equal((3, false), (Bridge.app.sys_save[SysByte.Quality], view.isDatChgMode));

        stage.Press(Key.Escape);
        stage.Step(12);
        Assert.False(Screens.IsActive);
        Assert.NotEqual(Pha.MapLoad, Bridge.app.gamPha);
    }
}
