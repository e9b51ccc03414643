using RoREZ;
using RoREZ.Config;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>The main menu: the ways into it from the field, from it into every screen, and back step by step.</summary>
public class MenuFrameTests
{
    const int Entries = 8, Rooms = 3;

    static bool IsOnTop => Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP) && !Bridge.Instance.IsSleepLayer(0) && !Bridge.Instance.IsDialogRunning;

    static Menu00_TOP_View Top => (Menu00_TOP_View)Bridge.Instance.GetView(0)!;

    static void OpenMenu(GameDriver game, Hand hand)
    {
        new MenuHands(game, hand).OpenMenu();
        game.StepUntil(() => IsOnTop, 60);
        game.Step(40);
    }

    static void Click(GameDriver game, SceneObject control)
    {
        var place = ViewBase.GetScreenRect(control.Get<UiRect>()!, isReverseY: true).Center;
        game.Click(place.X, place.Y);
    }

    static void GoBack(GameDriver game, Hand hand)
    {
        if (hand == Hand.Mouse)
            game.Click(1080, 574);
        else
            game.Press(hand, Key.X);
        game.Step(30);
    }

    [Fact]
    public void Keys_walk_on_after_the_mouse_has_opened_the_menu()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, app) = (stage.Game, stage.App);
        OpenMenu(game, Hand.Mouse);
        GoBack(game, Hand.Mouse);
        game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        game.Step(30);
        Assert.True(app.menu_open_flg); // an option keeps the buttons open
        var x = app.gchr_x[app.plyIdx];
        game.Press(Key.Left, 8);
        Assert.NotEqual(x, app.gchr_x[app.plyIdx]); // at once
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7, "システム")]
    [InlineData(7, "システム", Key.Escape)]
    [InlineData(1, "Down Enter")]
    public void Enter_means_the_entry_that_is_lit_where_the_mouse_has_opened_the_menu_or_come_back_to_it(int lit, string opens = "", Key? back = null)
    {
        using var stage = FieldMenuTests.OnMeadow();
        OpenMenu(stage.Game, Hand.Mouse);
        if (opens.Contains("Enter"))
            stage.Game.Press(Hand.Keys, opens);
        else if (opens != "")
            stage.Game.Click(opens);
        stage.Game.Step(30);
        if (back is { } key)
            stage.Game.Press(key); // once, as 戻る
        else if (opens != "")
            GoBack(stage.Game, Hand.Mouse);
        stage.Game.Step(30);
        Assert.True(IsOnTop);
        Assert.Equal([lit], LitEntries);
        stage.Game.Press(Key.Enter);
        stage.Game.Step(20);
        Assert.False(IsOnTop);
    }

    static IEnumerable<int> LitEntries => Top.MainTabs.Where(tab => tab.Button!.Object.Get<UiRect>()!.IsLit || tab.Cursor!.Mode != ECursorMode.None).Select(static tab => tab.Id);

    [Fact]
    public void A_mouse_that_rested_while_keys_moved_on_takes_the_light_back()
    {
        const int Pointed = 3;
        using var stage = FieldMenuTests.OnMeadow();
        OpenMenu(stage.Game, Hand.Keys);
        var place = ViewBase.GetScreenRect(Top.MainTabs[Pointed].Button!.Object.Get<UiRect>()!, isReverseY: true).Center;
        stage.Game.MoveMouse(place.X, place.Y);
        stage.Game.Step(10);
        Assert.Equal([Pointed], LitEntries);
        stage.Game.Press(Key.Down);
        stage.Game.Step(10);
        Assert.Equal([Pointed + 1], LitEntries);
        stage.Game.MoveMouse(place.X + 6, place.Y);
        stage.Game.Step(10);
        Assert.Equal([Pointed], LitEntries);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_finger_nothing_is_lit_that_the_mouse_had_lit_and_the_first_key_only_shows_the_cursor(bool closesMessage)
    {
        using var stage = FieldMenuTests.OnMeadow();
        OpenMenu(stage.Game, Hand.Mouse);
        Assert.Single(LitEntries);
        if (closesMessage)
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, 0, "･･･");
        stage.Game.Step(40);
        stage.Game.Tap(568, 2);
        stage.Game.Step(40);
        Assert.Empty(LitEntries);
        stage.Game.Press(Key.Enter);
        stage.Game.Step(40);
        Assert.True(IsOnTop && !Bridge.Instance.IsDialogRunning);
        Assert.Single(LitEntries);
    }

    /// <summary>The wheel lights what it brings below the mouse, but only in the list that it turns.</summary>
    [Fact]
    public void Who_turns_a_list_and_leaves_it_by_the_right_button_finds_its_entry_lit()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Mouse);
        player.OpenMenu();
        player.Do("", "アイテム");
        stage.Game.MoveMouse(500, 300);
        stage.Game.Runtime.Input.Post(new InputEvent(InputEventKind.Wheel) { Place = new(0, -1) });
        stage.Game.Step(60);
        stage.Game.Click(500, 300, button: MouseButton.Right);
        stage.Game.Step(60);
        Assert.True(IsOnTop);
        Assert.Equal([0], LitEntries);
    }

    /// <summary>It lies beside the options, as 戻る does.</summary>
    [Fact]
    public void Enter_asks_whether_to_go_to_the_title_when_that_is_lit()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Mouse);
        player.OpenMenu();
        player.Do("", "システム", "オプション");
        stage.Game.MoveMouse(60, 570);
        stage.Game.Step(3);
        Assert.Null(Driver.Pointers!.Lit); // there are never two
        stage.Game.Press(Key.Enter);
        stage.Game.StepUntil("タイトル画面に戻りますか？", 30);
    }

    /// <summary>Enter opens the tab that the mouse has lit. After a finger the list shows what is selected, as always.</summary>
    [Fact]
    public void The_cursor_of_keys_leaves_the_tabs_to_the_mouse()
    {
        using var stage = FieldMenuTests.OnMeadow();
        OpenMenu(stage.Game, Hand.Keys);
        stage.Game.Press(Key.Enter);
        stage.Game.Step(40);
        Assert.Equal((1, 0), Cursors());
        stage.Game.MoveMouse(51, 230);
        stage.Game.Step(10);
        Assert.Equal((0, 0), Cursors());
        stage.Game.Press(Key.Enter);
        stage.Game.Step(40);
        Assert.Equal((true, (1, 0)), (MenuHands.IsAwake(EPrefab.Menu01_ItemBugu), Cursors()));
        stage.Game.Tap(568, 2);
        stage.Game.Step(10);
        Assert.Equal((0, 1), Cursors());
    }

    static (int OnTabs, int InList) Cursors()
    {
        var tabs = Bridge.Instance.ContainPrefab(EPrefab.Menu_ComTab);
        return (Count(tabs, "CursorF"), Count(tabs - 1, "CursorSA"));

        static int Count(int layer, string name)
        {
            var pictures = new List<UiImage>();
            Driver.GetGameObject(layer)!.CollectInTree(pictures);
            return pictures.Count(picture => picture.IsActive && picture.Object.Name == name);
        }
    }

    [Fact]
    public void Whoever_has_clicked_on_an_empty_bag_finds_the_cursor_on_its_tabs()
    {
        using var stage = FieldMenuTests.OnMeadow();
        for (var item = 0; item < GDATA.GDAT.item_dat_tbl.Length; item++)
            stage.Core.item_set(stage.App, item, 0, 0);
        OpenMenu(stage.Game, Hand.Mouse);
        stage.Game.Click("アイテム");
        stage.Game.Step(40);
        Assert.Equal((1, 0), Cursors());
        stage.Game.Press(Key.Enter);
        stage.Game.Step(10);
        Assert.Equal((1, 0), Cursors());
    }

    /// <summary>Nobody has seen yet whom the item would be for, or that a weapon would be taken off. Who goes on pressing means it.</summary>
    [Theory]
    [InlineData("Enter Enter", false)]
    [InlineData("Enter Enter Enter", true)]
    [InlineData("Enter Right Enter", true)]
    [InlineData("Enter Enter", false, "Menu03_Equip")]
    [InlineData("Enter Enter Enter", true, "Menu03_Equip")]
    public void Who_presses_twice_by_mistake_uses_nothing_and_takes_nothing_off(string keys, bool changes, string screen = "Menu01_item")
    {
        using var game = new GameDriver();
        var preview = new SceneObject("screen preview").Add<ScreenPreview>();
        preview.Show(ScreenOpenings.Find(screen)!);
        game.StepUntil(() => preview.IsOpen);
        game.Step(40);
        game.Press(Hand.Keys, "Down Up");
        var had = Have();
        foreach (var key in keys.Split(' '))
        {
            game.Press(Enum.Parse<Key>(key));
            game.Step(5);
        }
        game.Step(60);
        Assert.True(changes || Bridge.Instance.IsContainPrefab(screen == "Menu01_item" ? EPrefab.Menu01_ItemUse_Stat : EPrefab.Menu03_Equip01));
        Assert.Equal(changes, Have() != had);

        int Have() => Enumerable.Range(0, 200).Sum(item => game.Core.GetItemHaveNum(game.App, item, false));
    }

    /// <summary>From the tab to the slot, and on to the question: nothing is lost by a press too many.</summary>
    [Fact]
    public void Quick_hands_go_on_to_the_question_whether_to_save()
    {
        using var stage = FieldMenuTests.OnMeadow();
        stage.Game.Press(Hand.Keys, "V Up Up");
        for (var presses = 0; presses < 3; presses++)
        {
            stage.Game.Press(Key.Enter);
            stage.Game.Step(5);
        }
        stage.Game.StepUntil(() => Bridge.Instance.IsDialogRunning, 20);
    }

    /// <summary>Everything still slides in.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void Quick_hands_open_the_last_entry(int between)
    {
        using var stage = FieldMenuTests.OnMeadow();
        foreach (var key in (Key[])[Key.V, Key.Up, Key.Enter])
        {
            stage.Game.Press(key);
            stage.Game.Step(between);
        }
        stage.Game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.HelpBase), 40);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    [InlineData(Hand.Pad)]
    public void Every_entry_leads_somewhere_and_back_leads_out_to_the_field(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        OpenMenu(game, hand);
        var told = new List<string>();
        for (var entry = 0; entry < Entries + Rooms; entry++)
        {
            if (hand == Hand.Mouse)
                Click(game, entry < Entries ? Top.MainTabs[entry].Root : Top.CharButtons[entry - Entries].Root);
            else
            {
                Assert.True(entry < Entries ? Top.MainTabs[entry].IsSelected : Top.CharButtons[entry - Entries].IsSelected, $"{entry} has the cursor");
                game.Press(hand, Key.Enter);
            }
            game.StepUntil(() => !IsOnTop, 30);
            game.Step(40);
            told.Add(Bridge.Instance.IsDialogRunning ? "dialog" : string.Join(' ', Enumerable.Range(1, 8).Select(Bridge.Instance.GetPrefab).Where(static screen => screen != EPrefab.None)));
            for (var presses = 0; presses < 4 && !IsOnTop; presses++)
                GoBack(game, hand);
            Assert.True(IsOnTop, $"entry {entry} ({told[^1]}) leads back to the menu");
            Assert.All(Enumerable.Range(1, 8), static layer => Assert.Equal(EPrefab.None, Bridge.Instance.GetPrefab(layer)));
            if (hand != Hand.Mouse)
                Move(game, hand, entry);
        }
        Assert.Contains(nameof(EPrefab.Menu_save_load), told[6]);

        GoBack(game, hand);
        game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        game.Step(30);
        Assert.Equal((Pha.Field, 0), (game.App.gamPha, game.App.mnuFlg));
        var x = game.App.gchr_x[game.App.plyIdx];
        if (hand == Hand.Mouse)
            game.Click(300, 300, 40); // the buttons of the field close, and the leader walks
        else
            game.Press(Key.Left, 30);
        game.Step(30);
        Assert.NotEqual(x, game.App.gchr_x[game.App.plyIdx]);
    }

    /// <summary>To the next entry; behind the last one to the party, and there from one to the next.</summary>
    static void Move(GameDriver game, Hand hand, int entry)
    {
        var isDown = entry < Entries - 1;
        if (hand == Hand.Pad)
            game.Press(isDown ? PadButton.Down : PadButton.Right);
        else
            game.Press(isDown ? Key.Down : Key.Right);
    }

    static MenuHands OpenEntry(GameDriver game, int entry)
    {
        var player = new MenuHands(game, Hand.Keys);
        player.OpenMenu();
        while (!Top.MainTabs[entry].IsSelected)
            player.Do("down");
        player.Do("decide");
        return player;
    }

    /// <summary>One press leads from the tabs to the list, and back leads by the tabs. Whoever turns the page is on them again.</summary>
    [Theory]
    [InlineData(0, EPrefab.Menu01_item)]
    [InlineData(2, EPrefab.Menu_Craft)]
    [InlineData(5, EPrefab.Menu08_Quest)]
    public void With_keys_the_cursor_begins_on_the_tabs_of_a_list(int entry, EPrefab screen)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = OpenEntry(stage.Game, entry);
        var layer = Bridge.Instance.ContainPrefab(screen);
        foreach (var (key, isOnTabs) in new[] { ("", true), ("decide", false), ("next", true), ("right", false), ("back", true) })
        {
            player.Do(key);
            Assert.Equal((key, isOnTabs), (key, InputFocus.Instance!.GetIsTabMode(layer)));
        }
        player.Do("back");
        Assert.True(IsOnTop);
    }

    /// <summary>Not for a single frame: two cursors would flicker.</summary>
    [Theory]
    [InlineData(6)] // saving and loading
    [InlineData(7)] // help, options, enemies, records
    public void While_keys_run_through_tabs_nothing_else_has_the_cursor(int entry)
    {
        using var stage = FieldMenuTests.OnMeadow();
        OpenEntry(stage.Game, entry);
        stage.Game.Hold(Key.Down);
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Game.Step();
            Assert.Empty(FightPicture.Parts(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.MenuSystemTab) - 1)!.Object, "CursorSA"));
        }
    }

    [Fact]
    public void The_cursor_returns_from_the_party_to_the_entry_that_it_left()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        OpenMenu(game, Hand.Keys);
        game.Press(Key.Down);
        game.Press(Key.Down);
        game.Press(Key.Left);
        Assert.True(Top.CharButtons[^1].IsSelected);
        game.Press(Key.Right);
        Assert.True(Top.MainTabs[2].IsSelected);
        Assert.False(Top.CharButtons[^1].IsSelected);
    }

    /// <summary>From the first picture on.</summary>
    [Theory]
    [InlineData("ドール管理", "アルト")]
    [InlineData("希少品交換", "ショップ", "ＯＫ", "データ 2", "データ 2", "はい", "セーブしました。", "秘密のお部屋")]
    public void What_the_party_has_spent_is_gone_when_a_menu_comes_back(string onMenu, params string[] away)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        RoREZ.Info.Chart.SetAllShown(game.App);
        OpenMenu(game, Hand.Keys);
        foreach (var text in away)
        {
            game.Click(text);
            game.Step(40);
        }
        gameSystem.sint_set(game.App, game.Variables, Hensu.Gold, 4711);
        Assert.DoesNotContain("4711", game.Text);
        game.Hold(Key.X);
        game.StepUntil(onMenu, 20);
        Assert.Contains("4711", game.Text);
    }

    /// <summary>Entries, goal and members come from their sides, one member after the other, and all rest where the template has them.</summary>
    [Fact]
    public void Everything_slides_in_and_then_nothing_is_made_any_more()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        game.Press(Key.V);
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP), 20);
        game.Step();
        float At(int card) => Top.CharButtons[card].Root.Get<UiRect>()!.AnchoredPosition.Y;
        game.Step(9);
        Assert.True(Top.MainTabs[0].Root.Get<UiRect>()!.AnchoredPosition.X < 0 || At(0) < At(5), "the first is nearer than the last");
        Assert.True(At(5) > 100);
        game.Step(2 * 6 + 10);
        Assert.All(Enumerable.Range(0, 6), card => Assert.Equal(0, At(card)));
        Assert.Equal(0, Allocated.Least(() => game.Step(), 300));
    }

    /// <summary>The mark came three pictures after the screen.</summary>
    [Fact]
    public void What_is_new_in_the_shop_is_marked_from_the_first_picture_on()
    {
        using var game = new GameDriver();
        new SceneObject("preview").Add<ScreenPreview>().Show(ScreenOpenings.Find("Menu11_Shop")! with { Prepare = static core => core.RouletteCntSet(core.gameLibWork, 3) });
        game.StepUntil(() => Driver.GetView(0) is Menu11_Shop_View);
        Assert.Single(FightPicture.Parts(Driver.GetView(0)!.Object, "info_icon"));
    }

    /// <summary>For a frame none of them was, or that of the first member while another one's gear was shown.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_tab_is_lit_from_the_first_picture_on(int member)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Keys);
        player.OpenStatus();
        for (var turn = 0; turn < member; turn++)
            player.Do("next");
        player.Do("right");
        stage.Game.Hold(Key.Enter);
        stage.Game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Menu_ComTab), 60);
        var tabs = (Menu_ComTab_View)Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_ComTab))!;
        Assert.Equal([member], tabs.TabList.Where(static tab => FightPicture.Parts(tab.Root, "CursorSA").Any()).Select(static tab => tab.Id));
    }
}
