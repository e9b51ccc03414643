using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Saving, loading and the options, as players reach them, with each of their hands.</summary>
public class SystemScreensTests
{
    public enum Hand
    {
        Keys,
        Mouse,
        Pad,
    }

    /// <summary>Entries of the main menu.</summary>
    const int Slots = 6, System = 7;

    static GameDriver OnField()
    {
        var game = new GameDriver();
        game.GoTo(3, 13, 18);
        game.Step(90);
        return game;
    }

    /// <summary>Where a text stands on the screens.</summary>
    static UiRect Find(GameDriver game, string text)
    {
        var all = new List<UiText>();
        foreach (var root in game.Runtime.Scene.RootObjects)
            root.CollectInTree(all);
        return (all.LastOrDefault(one => one.IsActive && one.VisibleText == text) ?? throw new InvalidOperationException($"No '{text}' in\n{game.Text}")).Rect;
    }

    static void Click(GameDriver game, string text)
    {
        var place = ViewBase.GetScreenRect(Find(game, text), isReverseY: true).Center;
        game.Click(place.X, place.Y);
        game.Step(30);
    }

    /// <summary>Keys by their names on the keyboard, or the buttons of the pad that do the same.</summary>
    static void Press(GameDriver game, Hand hand, string keys)
    {
        foreach (var key in keys.Split(' '))
        {
            if (hand == Hand.Keys)
                game.Press(Enum.Parse<Key>(key));
            else
                game.Press(key switch { "Enter" => PadButton.South, "X" => PadButton.East, "V" => PadButton.West, _ => Enum.Parse<PadButton>(key) });
            game.Step(30);
        }
    }

    /// <summary>Opens an entry of the main menu.</summary>
    static void Enter(GameDriver game, Hand hand, int entry)
    {
        var entries = ((Menu00_TOP_View)Bridge.Instance.GetView(0)!).MainTabs;
        for (var steps = 0; !entries[entry].IsSelected && steps < entries.Count; steps++)
            Press(game, hand, "Down");
        Press(game, hand, "Enter");
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    [InlineData(Hand.Pad)]
    public void A_game_is_saved_left_and_loaded(Hand hand)
    {
        using var game = OnField();
        var gold = gameSystem.sint_get(game.App, game.Variables, Hensu.Gold);
        if (hand == Hand.Mouse)
            game.Core.TopMenuInit(game.App);
        else
            Press(game, hand, "V");
        game.Step(90);
        if (hand == Hand.Mouse) // the menu is explained
            game.Click(500, 300);
        else
            Press(game, hand, "Enter");
        game.Step(30);

        if (hand == Hand.Mouse)
        {
            Click(game, "セーブロード");
            Click(game, "データ 2");
            Click(game, "データ 2");
            Click(game, "はい");
        }
        else
        {
            Enter(game, hand, Slots);
            Press(game, hand, "Enter Down Enter Left Enter");
        }
        game.StepUntil("セーブしました。", 60);
        Assert.Equal(1, game.App.sys_save[SysByte.LastSlot]);
        game.Step(20);
        if (hand == Hand.Mouse)
        {
            Click(game, "セーブしました。");
            Assert.DoesNotContain("セーブしました。", game.Text);
            game.Click(1080, 574);
            game.Step(40);
            Click(game, "システム");
            Click(game, "オプション");
        }
        else
        {
            Press(game, hand, "Enter X X");
            Enter(game, hand, System);
            Press(game, hand, "Down");
        }
        ChangeGold(1);
        if (hand == Hand.Mouse)
            ClickButton(game, TouchKey.Second);
        else
            Press(game, hand, "V");
        game.StepUntil("タイトル画面に戻りますか？", 60);
        game.Step(20);
        Answer("はい");
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        game.Step(120);

        if (hand == Hand.Mouse)
        {
            game.Click(568, 400);
            game.Click(568, 400);
            game.Step(60);
            game.Click(726, 468);
            game.Step(60);
            Click(game, "データ 2");
        }
        else
        {
            Press(game, hand, "Enter Enter");
            for (var steps = 0; game.App.selNum != TitleEntry.Load && steps < 6; steps++)
                Press(game, hand, "Right");
            Press(game, hand, "Enter Enter");
        }
        Answer("はい");
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        Assert.Equal((false, gold), (Bridge.Instance.IsActive, gameSystem.sint_get(game.App, game.Variables, Hensu.Gold)));

        void ChangeGold(int to) => gameSystem.sint_set(game.App, game.Variables, Hensu.Gold, to);

        void Answer(string answer)
        {
            if (hand == Hand.Mouse)
                Click(game, answer);
            else
                Press(game, hand, "Left Enter");
        }
    }

    static void ClickButton(GameDriver game, int key)
    {
        for (var y = 10; y < 640; y += 20)
            for (var x = 10; x < 1136; x += 20)
                if (game.Core.touch_posi_key_chk(x, y) == key)
                {
                    game.Click(x, y);
                    return;
                }
        Assert.Fail($"the button {key} is not on the screen");
    }
}
