using DollSystem;
using RoREZ;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>From the main menu through a member's card to gear, name and doll, and back to the field.</summary>
public class StatusScreensTests
{
    public enum Hand
    {
        Keys,
        Pad,
        Mouse,
    }

    static readonly Dictionary<string, (Key Key, PadButton Button)> keys = new()
    {
        ["left"] = (Key.Left, PadButton.Left),
        ["right"] = (Key.Right, PadButton.Right),
        ["up"] = (Key.Up, PadButton.Up),
        ["down"] = (Key.Down, PadButton.Down),
        ["decide"] = (Key.Enter, PadButton.South),
        ["back"] = (Key.X, PadButton.East),
        ["start"] = (Key.Tab, PadButton.Start),
        ["menu"] = (Key.V, PadButton.West),
    };

    /// <summary>Presses keys, or clicks on what says the text: once for the mouse to select it, and again to decide.</summary>
    static void Do(GameDriver game, Hand hand, string pressed, string text, int clicks = 1)
    {
        if (hand == Hand.Mouse)
            for (var i = 0; i < clicks; i++)
            {
                Click(game, text);
                game.Step(4);
            }
        else
            foreach (var key in pressed.Split(' '))
            {
                if (hand == Hand.Pad)
                    game.Press(keys[key].Button);
                else
                    game.Press(keys[key].Key);
                game.Step(4);
            }
        game.Step(30);
    }

    static void Click(GameDriver game, string text)
    {
        var texts = new List<UiText>();
        foreach (var root in game.Runtime.Scene.RootObjects)
            root.CollectInTree(texts);
        var place = ViewBase.GetScreenRect(texts.Last(control => control.IsActive && control.Text == text).Rect, isReverseY: true).Center;
        game.Click(place.X, place.Y);
    }

    static void OpenStatus(GameDriver game, Hand hand)
    {
        if (hand == Hand.Mouse)
        {
            game.Click(1068, 312);
            game.Step(20);
            game.Click(1068, 386);
        }
        else
            Do(game, hand, "menu", "");
        game.Step(60);
        Do(game, hand, "right decide", game.Core.get_chr_name(game.App, 0));
        Assert.True(IsAwake(EPrefab.Menu04_Status_00));
    }

    static bool IsAwake(EPrefab screen) => Bridge.Instance.IsContainPrefab(screen) && !Bridge.Instance.IsSleepPrefab(screen);

    /// <summary>Goes back until the screen is awake.</summary>
    static void ReturnTo(GameDriver game, Hand hand, Func<bool> isThere)
    {
        for (var presses = 0; presses < 6 && !isThere(); presses++)
            if (hand == Hand.Mouse)
            {
                game.Click(1080, 574);
                game.Step(40);
            }
            else
                Do(game, hand, "back", "");
        Assert.True(isThere());
    }

    static string Shown(EPrefab screen, string path)
        => UiMapper.Of(Driver.GetView(Bridge.Instance.ContainPrefab(screen))!.Object).Get<UiText>(path).Text;

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_sword_is_chosen_by_what_it_would_change(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        OpenStatus(game, hand);
        var before = int.Parse(Shown(EPrefab.Menu04_Status_00, "ATK_data/number_TEXT1"));
        Do(game, hand, "right decide", "装備変更");
        Assert.True(IsAwake(EPrefab.Menu03_Equip));
        Do(game, hand, "right decide", game.Core.GetItemName(game.App, game.Variables[Hensu.Weapon]));
        Assert.True(IsAwake(EPrefab.Menu03_Equip01));

        var list = (Menu01_ItemBugu_View)Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu01_ItemBugu))!;
        short[] variables = [.. game.Variables];
        var sword = game.Core.GetEquipWeaList(game.App, 0)[1].ItemId;
        Do(game, hand, "down", game.Core.GetItemName(game.App, sword));
        Assert.Equal(sword, list.SelectItemId);
        Assert.Equal(variables, game.Variables);
        var change = int.Parse(Shown(EPrefab.Menu03_Equip01, "ATK_number/number_TEXT2"));
        Assert.True(change > 0);
        Do(game, hand, "decide", game.Core.GetItemName(game.App, sword));

        Assert.True(IsAwake(EPrefab.Menu03_Equip) && !Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemBugu));
        Assert.Equal((sword, game.Core.GetItemName(game.App, sword)), (game.Variables[Hensu.Weapon], Shown(EPrefab.Menu03_Equip, "buki_BTN/name/TEXT1")));
        ReturnTo(game, hand, static () => IsAwake(EPrefab.Menu04_Status_00));
        Assert.Equal(before + change, int.Parse(Shown(EPrefab.Menu04_Status_00, "ATK_data/number_TEXT1")));
        ReturnTo(game, hand, static () => !Bridge.Instance.IsActive);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void People_use_the_name_that_the_player_gives(Hand hand)
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing left, looks farmer
                「{アルト}、おはよう。」
            """);
        var game = stage.Game;
        gameSystem.sint_bit_set(game.App, game.Variables, Hensu.Charts, Hensu.ChartsLength, 1, 1); // the menu was explained
        game.Step(60);
        OpenStatus(game, hand);
        Do(game, hand, "start", "名前変更");
        Assert.True(IsAwake(EPrefab.Dialog_Status_Name02));
        Do(game, hand, "decide", "名前を入力");
        Type(game, hand);
        Assert.Equal("アルカ", Shown(EPrefab.Dialog_Status_Name02, "name_box/TEXT1"));
        Do(game, hand, "right decide", "名前を確定");
        Assert.Equal("アルカ", Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1"));
        ReturnTo(game, hand, static () => !Bridge.Instance.IsActive);
        game.Step(30);
        Assert.True(stage.Core.Scr_event_go_chk_sub(stage.App, 2, 0)); // talks to him
        stage.ReadUntil("アルカ、おはよう。");
    }

    /// <summary>カ in the place of the last letter.</summary>
    static void Type(GameDriver game, Hand hand)
    {
        switch (hand)
        {
            case Hand.Keys:
                game.Press(Key.Backspace);
                game.Runtime.Input.Post(InputEvent.OfText("カ"));
                game.Step(2);
                game.Press(Key.Enter);
                break;
            case Hand.Pad:
                foreach (var button in (PadButton[])[PadButton.West, PadButton.Right, PadButton.Down, PadButton.South, PadButton.Start])
                    game.Press(button);
                break;
            case Hand.Mouse:
                foreach (var key in (string[])["けす", "カ", "決定"])
                    Click(game, key);
                break;
        }
        game.Step(20);
    }

    [Fact]
    public void Back_keeps_the_old_name_and_a_bad_one_is_refused()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        OpenStatus(game, Hand.Keys);
        Do(game, Hand.Keys, "start decide", "");
        game.Runtime.Input.Post(InputEvent.OfText("#"));
        game.Step(2);
        game.Press(Key.Enter);
        Assert.Equal("非対応の文字があるか、空白のみです。", Shown(EPrefab.Dialog_Status_Name02, "status_data/category1/TEXT1"));
        game.Press(Key.Backspace);
        game.Runtime.Input.Post(InputEvent.OfText("2"));
        game.Step(2);
        game.Press(Key.Enter);
        game.Step(10);
        Assert.Equal("アルト2", game.Core.get_chr_name(game.App, 0));
        Do(game, Hand.Keys, "back", "");
        Assert.Equal(("アルト", "アルト"), (game.Core.get_chr_name(game.App, 0), Shown(EPrefab.Menu04_Status_00, "cha_odaimoku/TEXT1")));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_doll_gets_a_chip_and_gives_it_back(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        OpenStatus(game, hand);
        ReturnTo(game, hand, static () => IsAwake(EPrefab.Menu00_TOP));
        Do(game, hand, "left down decide", "ドール管理");
        Assert.True(IsAwake(EPrefab.Menu09_Doll_Equip));
        Do(game, hand, "right down down down decide", "基本ＳＣ［低出力スパーク］", clicks: 2);
        Assert.True(IsAwake(EPrefab.Menu09_Doll_Equip01));
        var chip = game.Core.GetSChipList(game.App, 0)[1].ItemId;
        var had = game.Core.item_get(game.App, chip);
        Do(game, hand, "down decide", game.Core.GetItemName(game.App, chip), clicks: 2);
        Assert.Equal((chip, had - 1), (DollCtrl.GetEquipSkill(0).Item, game.Core.item_get(game.App, chip)));
        Assert.True(IsAwake(EPrefab.Menu09_Doll_Equip));
        Do(game, hand, "decide decide", game.Core.GetItemName(game.App, chip));
        if (hand == Hand.Mouse)
            Do(game, hand, "", "装備を外す");
        Assert.Equal((-1, had), (DollCtrl.GetEquipSkill(0).Item, game.Core.item_get(game.App, chip)));
        ReturnTo(game, hand, static () => !Bridge.Instance.IsActive);
    }
}
