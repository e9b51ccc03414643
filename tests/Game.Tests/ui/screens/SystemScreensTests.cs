using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Saving, loading and the options, as players reach them, with each of their hands.</summary>
public class SystemScreensTests
{
    /// <summary>Entries of the main menu.</summary>
    const int Slots = 6, System = 7;

    static GameDriver OnField()
    {
        var game = new GameDriver();
        game.GoTo(3, 13, 18);
        game.Step(90);
        return game;
    }

    static void Click(GameDriver game, string text)
    {
        game.Click(text);
        game.Step(30);
    }

    static void OpenMenu(GameDriver game, Hand hand)
    {
        new MenuHands(game, hand).OpenMenu();
        if (hand == Hand.Mouse) // the menu is explained
            game.Click(500, 300);
        else
            game.Press(hand, "Enter");
        game.Step(30);
    }

    /// <summary>Opens an entry of the main menu.</summary>
    static void Enter(GameDriver game, Hand hand, int entry)
    {
        var entries = ((Menu00_TOP_View)Bridge.Instance.GetView(0)!).MainTabs;
        for (var steps = 0; !entries[entry].IsSelected && steps < entries.Count; steps++)
            game.Press(hand, "Down");
        game.Press(hand, "Enter");
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    [InlineData(Hand.Pad)]
    public void A_game_is_saved_left_and_loaded(Hand hand)
    {
        using var game = OnField();
        var gold = gameSystem.sint_get(game.App, game.Variables, Hensu.Gold);
        OpenMenu(game, hand);
        if (hand == Hand.Mouse)
        {
            Click(game, "セーブロード");
            Click(game, "データ 2");
            Click(game, "はい");
        }
        else
        {
            Enter(game, hand, Slots);
            game.Press(hand, "Enter Down Enter Left Enter");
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
            game.Click(1080, 574); // once
            game.Step(40);
            Click(game, "システム");
            Click(game, "オプション");
        }
        else
        {
            game.Press(hand, "Enter X X");
            Enter(game, hand, System);
            game.Press(hand, "Down");
        }
        ChangeGold(1);
        if (hand == Hand.Mouse)
            ClickButton(game, TouchKey.Second);
        else
            game.Press(hand, "V");
        game.StepUntil("タイトル画面に戻りますか？", 60);
        game.Step(20);
        Answer("はい");
        game.GoToTitle();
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
            game.Press(hand, "Enter Enter");
            for (var steps = 0; game.App.selNum != TitleEntry.Load && steps < 6; steps++)
                game.Press(hand, "Right");
            game.Press(hand, "Enter Enter");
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
                game.Press(hand, "Left Enter");
        }
    }

    [Fact]
    public void A_mouse_that_moves_on_while_the_game_saves_leaves_the_slot_chosen()
    {
        using var game = OnField();
        for (var slot = 0; slot < 5; slot++)
            Assert.True(Bridge.SaveLoad.Save(slot));
        OpenMenu(game, Hand.Mouse);
        Click(game, "セーブロード");
        Click(game, "データ 2");
        var other = ViewBase.GetScreenRect(game.Find("データ 4").Rect, isReverseY: true).Center;
        game.Click("セーブデータ上書き");
        for (var i = 0; i < 60; i++)
            game.MoveMouse(other.X + i % 5, other.Y);
        Assert.Contains("セーブしました。", game.Text);
        Assert.Equal(1, Enumerable.Range(0, Driver.AllLayerCount).Select(static layer => Driver.GetView(layer)).OfType<Menu_save_load_View>().Single().Selected);
    }

    /// <summary>Old lamps offer it. Where saving is forbidden the player reads that.</summary>
    [Theory]
    [InlineData("zomer-mine:old-lamp", 1, 80, false)]
    [InlineData("mouth:lamp", 2, 37, true)]
    public void Who_wants_to_save_in_a_talk_comes_to_the_slots(string lamp, int act, int value, bool isForbidden)
    {
        using var way = new StoryWay();
        var game = way.Game;
        game.GoTo(lamp);
        way.SetStory(act, value);
        way.ReadOn();
        game.App.scr_flg[Flg.NoSaveArea] = (sbyte)(isForbidden ? 1 : 0);
        for (var i = 0; i < 40 && game.App.scr_msg_wait != MsgWait.Choice; i++)
        {
            game.Press(Key.Enter);
            game.Step(12);
        }
        game.Step(30);
        game.Press(Key.Down);
        game.Step(12);
        game.Press(Key.Enter);
        if (isForbidden)
            game.StepUntil("セーブ禁止のエリア", 60);
        else
        {
            game.StepUntil(() => MenuHands.IsAwake(EPrefab.Menu_save_load), 60);
            game.Step(30);
            Assert.Contains("ロード", game.Text); // who would rather go back can
            game.Press(Hand.Keys, "Down Up"); // among the slots: on the tabs it would lead to loading
            foreach (var text in (string[])["データ 1にセーブしますか？", "セーブしました。", "データ 1", "データ 1にセーブデータを上書きしますか？", "セーブしました。"])
            {
                game.Step(30);
                game.Press(Hand.Keys, text == "セーブしました。" ? "Left Enter" : "Enter");
                game.StepUntil(text, 60);
            }
        }
        game.Step(30);
        game.Press(Hand.Keys, isForbidden ? "Enter" : "Enter X X");
        Assert.False(Bridge.Instance.IsActive);
        var place = game.App.gchr_x[game.App.plyIdx];
        game.Step(30);
        game.Press(Key.Down, 30);
        game.Press(Key.Left, 60);
        Assert.NotEqual(place, game.App.gchr_x[game.App.plyIdx]);
    }

    [Theory]
    [InlineData("Down")]
    [InlineData("Up")]
    public void Keys_pass_grey_tabs_and_lead_round(string key)
    {
        using var game = OnField();
        OpenMenu(game, Hand.Keys);
        Enter(game, Hand.Keys, System);
        var (hasHelp, hasOptions) = (false, false);
        for (var steps = 0; steps < 4; steps++)
        {
            game.Press(Hand.Keys, key);
            Assert.False(Bridge.Instance.IsDialogRunning, game.Text);
            hasHelp |= Bridge.Instance.IsContainPrefab(EPrefab.HelpBase);
            hasOptions |= Bridge.Instance.IsContainPrefab(EPrefab.Option00);
        }
        Assert.True(hasHelp && hasOptions);
        Assert.Equal(-1, Option00_View.last_csr_idx); // no key has moved the rows, too
    }

    [Fact]
    public void Keys_go_on_from_the_slot_that_was_clicked()
    {
        using var game = OnField();
        OpenMenu(game, Hand.Keys);
        Enter(game, Hand.Keys, Slots); // the cursor begins on the tabs
        Click(game, "データ 3");
        Click(game, "いいえ");
        game.Press(Hand.Keys, "Down");
        Assert.Equal(3, ((Menu_save_load_View)Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_save_load))!).Selected);
    }

    /// <summary>All of its lines are in view: keys have something to do on the tabs only.</summary>
    [Fact]
    public void Keys_lead_on_from_the_records_that_the_mouse_has_opened()
    {
        using var game = OnField();
        OpenMenu(game, Hand.Mouse);
        Click(game, "システム");
        Click(game, "情報");
        game.Press(Hand.Keys, "Up");
        Assert.True(Bridge.Instance.IsContainPrefab(EPrefab.Menu07_Book));
    }

    [Fact]
    public void An_enemy_of_the_bestiary_does_not_stand_before_the_question_whether_to_quit()
    {
        using var game = OnField();
        foreach (var entry in GDATA.GDAT.mon_zukan_narabi_tbl2.Where(static entry => entry >= 0))
            gameSystem.byte_bit_set(game.App, game.Flags, Flg.Bestiary, Flg.BestiaryLength, 2 * entry, 1);
        OpenMenu(game, Hand.Mouse);
        Click(game, "システム");
        Click(game, "敵図鑑");
        game.Step(30);
        Assert.True(IsSeen());
        game.AskToQuit();
        Assert.False(IsSeen());
        game.Press(Hand.Keys, "X");
        Assert.True(IsSeen());

        static bool IsSeen() => GSYS.cobj3d_tbl[ModelSlot.ShownInMenu]!.Active;
    }

    [Fact]
    public void A_save_that_fails_and_a_damaged_slot_are_told_and_the_game_goes_on()
    {
        using var game = OnField();
        Assert.True(Bridge.SaveLoad.Save(0));
        OpenMenu(game, Hand.Keys);
        Enter(game, Hand.Keys, Slots);
        var aside = game.Folder + ".aside";
        Directory.Move(game.Folder, aside);
        File.WriteAllText(game.Folder, "a file where the folder was");
        game.Press(Hand.Keys, "Enter Enter Left Enter");
        game.StepUntil("セーブできませんでした", 60);
        Assert.DoesNotContain("セーブしました", game.Text);
        File.Delete(game.Folder);
        Directory.Move(aside, game.Folder);

        game.Step(20);
        game.Press(Hand.Keys, "Enter X Down"); // to the other tab
        game.StepUntil(() => game.Text.Contains("ロード\n") && game.Text.Contains("小さな家"), 60);
        game.Runtime.Files.Write("savedata2", new byte[70_000]);
        game.Press(Hand.Keys, "Enter Enter Left Enter");
        game.StepUntil("壊れていて読み込めない", 60);
        game.Step(20);
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("データが存在しません", game.Text);
        game.Press(Hand.Keys, "X X X");
        game.StepUntil(() => game.App.gamPha == Pha.Field && !Bridge.Instance.IsActive, 120);
    }

    /// <summary>From the title.</summary>
    static void OpenOptions(GameDriver game)
    {
        game.PassTitle();
        game.Step(30);
        for (var steps = 0; game.App.selNum != TitleEntry.Options && steps < 6; steps++)
            game.Press(Hand.Keys, "Right");
        game.Press(Hand.Keys, "Enter");
        game.StepUntil("ＢＧＭボリューム");
        game.Step(30);
    }

    /// <summary>The arrows beside a value are for keys, too: those that the mouse has left, and at the title, where left and right lead nowhere else, those that they bring.</summary>
    [Theory]
    [InlineData(Hand.Mouse, "Right", 60)]
    [InlineData(Hand.Keys, "Right", 50)]
    [InlineData(Hand.Keys, "Right Right", 60)]
    [InlineData(Hand.Mouse, "Right", 50, true)]
    public void Arrow_keys_change_the_option_that_shows_arrows_and_lead_on(Hand hand, string keys, int volume, bool hasTapped = false)
    {
        using var game = hand == Hand.Mouse ? OnField() : new GameDriver();
        if (hand == Hand.Mouse)
        {
            OpenMenu(game, hand);
            Click(game, "システム");
            Click(game, "オプション");
        }
        else
            OpenOptions(game);
        if (hasTapped)
            game.Tap(568, 2); // the first key is not to change anything
        game.Press(Hand.Keys, keys);
        Assert.Equal((volume, 50), Volumes(game));
        game.Press(Hand.Keys, "Down");
        Assert.Equal(2, Option00_View.last_csr_idx);
    }

    static (int, int) Volumes(GameDriver game) => (game.App.sys_save[SysByte.MusicVolume], game.App.sys_save[SysByte.EffectVolume]);

    [Fact]
    public void Volumes_go_to_the_next_ten_and_stay_as_they_are_shown()
    {
        var game = new GameDriver();
        game.GoToTitle();
        (game.App.sys_save[SysByte.MusicVolume], game.App.sys_save[SysByte.EffectVolume]) = (53, 59);
        OpenOptions(game);
        Assert.Equal((53, 59), Volumes(game));
        Assert.Contains("53%", game.Text);

        game.Press(Hand.Keys, "Enter");
        foreach (var (from, key, to) in new[] { (47, "Right", 50), (47, "Left", 40), (50, "Left", 40), (100, "Right", 100), (0, "Left", 0) })
        {
            game.App.sys_save[SysByte.MusicVolume] = (sbyte)from;
            game.Press(Hand.Keys, key);
            Assert.Equal((to, $"{to}%"), (Volumes(game).Item1, game.Text.Contains($"{to}%") ? $"{to}%" : game.Text));
        }
        game.Press(Hand.Keys, "X Up"); // to the last row, and round to the first again
        Assert.Contains("振動機能", game.Text);
        game.Press(Hand.Keys, "Down Down Down Enter Left Enter");
        Assert.Equal((50, 50), Volumes(game));

        game = game.Restart();
        Assert.Equal((50, 50), Volumes(game));
        game.Dispose();
    }

    [Fact]
    public void The_touch_that_chooses_a_volume_does_not_change_it_and_a_click_does()
    {
        using var game = new GameDriver();
        OpenOptions(game);
        var rail = ViewBase.GetScreenRect(game.Find("50%").Object.Parent!.Find("volume_slider")!.Get<UiRect>()!, isReverseY: true);
        game.Step(60);
        game.Tap(rail.X + rail.Width * 0.8f, rail.Center.Y); // the lower one is not chosen yet
        game.Tap(rail.X + rail.Width * 0.8f, rail.Center.Y);
        Assert.Equal((50, 50), Volumes(game));
        game.Step(40);
        game.Tap(rail.X + rail.Width * 0.8f, rail.Center.Y);
        Assert.InRange(Volumes(game).Item2, 78, 84);
        game.Click(rail.X + rail.Width * 0.2f, rail.Center.Y - 46);
        Assert.InRange(Volumes(game).Item1, 16, 22);
    }

    [Fact]
    public void The_mouse_is_told_of_the_option_below_it_and_one_click_changes_that()
    {
        using var game = new GameDriver();
        OpenOptions(game);
        game.Click(1090, 385); // beside the handle: to the end
        game.Step(60);
        var value = ViewBase.GetScreenRect(game.Find("文字表示速度").Object.Parent!.Find("value")!.Get<UiRect>()!, isReverseY: true);
        game.MoveMouse(value.Center.X, value.Center.Y);
        game.Step();
        Assert.Contains(game.Core.OptionIdxSetumei(game.App, 21)![0]!, game.Text);
        var before = game.App.sys_save[SysByte.TextSpeed];
        game.Click(value.Center.X, value.Center.Y);
        Assert.NotEqual(before, game.App.sys_save[SysByte.TextSpeed]);
    }

    /// <summary>The preset and its parts as they are stored.</summary>
    static string Stored(GameDriver game) => string.Join(' ', Enumerable.Range(0, 8).Select(item => game.Core.GetQualitySaveValue(game.App, item)));

    [Fact]
    public void Who_changes_a_part_of_the_quality_has_his_own()
    {
        using var game = new GameDriver();
        OpenOptions(game);
        game.Press(Hand.Keys, "Down Down Down Enter");
        game.StepUntil("ブルーム");
        game.Press(Hand.Keys, "Enter Right Enter Down Down"); // high quality
        var high = Stored(game);
        Assert.StartsWith("2", high);
        game.Press(Hand.Keys, "Enter Right Right Enter");
        Assert.Equal(high, Stored(game));
        game.Press(Hand.Keys, "Enter Right X"); // back ends the change, too
        Assert.Equal("3 1 0 1 1 1 2 1", Stored(game));
        Assert.Contains("カスタム", game.Text);
        game.Press(Hand.Keys, "X");
        game.StepUntil(() => game.App.gamPha == Pha.Title && !Bridge.Instance.IsActive, 120);
    }

    [Fact]
    public void Keys_change_a_value_until_the_mouse_points_at_another_one_which_they_change_then()
    {
        using var game = new GameDriver();
        OpenOptions(game);
        game.Press(Hand.Keys, "Down Down Down Enter");
        game.StepUntil("ブルーム");
        var preset = ViewBase.GetScreenRect(game.Find("クオリティ設定").Rect, isReverseY: true).Center;
        game.Press(Hand.Keys, "Down Enter Right");
        var changed = Stored(game);
        game.MoveMouse(preset.X, preset.Y);
        game.Press(Hand.Keys, "Right X");
        Assert.Equal((changed[1..], false), (Stored(game)[1..], changed[0] == Stored(game)[0]));
        Assert.Contains("ＢＧＭボリューム", game.Text);
    }

    [Fact]
    public void The_pad_on_the_picture_is_moved_with_keys_and_shows_less()
    {
        using var game = new GameDriver();
        OpenOptions(game);
        game.Press(Hand.Keys, "Up Up Up Up Up Up Up Enter");
        game.StepUntil("操作パッド、ボタンの透明度設定");
        game.Press(Hand.Keys, "Enter Down Enter Enter");
        Assert.Equal((10, 20), (game.App.sys_save[SysByte.PadAlpha], game.App.sys_save[SysByte.ButtonAlpha]));

        var place = game.App.padPlaceX;
        game.Press(Hand.Keys, "Right Right Right Enter Up Enter"); // the pad takes the keys and gives them back
        Assert.True(game.App.padPlaceX > place);
        Assert.Equal((20, 20), (game.App.sys_save[SysByte.PadAlpha], game.App.sys_save[SysByte.ButtonAlpha]));

        place = game.App.padPlaceX;
        Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, "ゲームを終了しますか？", () => { }, ["はい", "いいえ"]); // who closes the window, and stays
        game.Press(Hand.Keys, "Left Right X");
        Assert.DoesNotContain("ゲームを終了しますか？", game.Text);
        Assert.Contains("操作パッド、ボタンの透明度設定", game.Text);
        Assert.Equal(place, game.App.padPlaceX);
        game.Press(Hand.Keys, "X");
        Assert.Contains("移動キー位置と透明度", game.Text);
        game.Press(Hand.Keys, "Tab"); // the rights, and back
        game.StepUntil("SIL Open Font License");
        game.Press(Hand.Keys, "X");
        Assert.Contains("移動キー位置と透明度", game.Text);
    }

    [Theory]
    [InlineData(5, 0, "Enter", 1)]
    [InlineData(5, 7, "Enter", 5)]
    [InlineData(5, 2, "Right Right Left Enter", 3)]
    [InlineData(5, 2, "E Enter", 5)]
    [InlineData(30, 2, "Up Up Down Enter", 12)]
    [InlineData(5, 2, "Q Enter", -1)] // none is none
    [InlineData(5, 2, "Right X", -1)]
    [InlineData(0, 0, "Right Enter", -1)]
    public void A_quantity_is_chosen(int max, int before, string keys, int chosen)
    {
        using var game = new GameDriver();
        OpenOptions(game);
        var isDone = false;
        Assert.True(RoREZ.Utility.Shop.DialogSelectQuantity(() => isDone = true, "いくつ開けますか？", [3, max, before]));
        game.Step(30);
        game.Press(Hand.Keys, keys);
        Assert.Equal((chosen, chosen > 0), (game.App.himituOpenNum, isDone));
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
