using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The title as a player meets it: the first tap, the six buttons, and back from what they open.</summary>
public class TitleTests
{
    const string NoData = "セーブデータがありません", NoPage = "開くページがありません";

    [Fact]
    public void The_first_title_waits_for_a_tap_and_a_tap_before_that_ends_the_waiting()
    {
        using var game = new GameDriver();
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        Assert.InRange(game.StepUntil(() => game.Text.Contains("2026")), 139, 143);
        game.Step(10);
        Assert.DoesNotContain("ニューゲーム", game.Text);
        game.Press(PadButton.Start); // 「PRESS START」, it says
        Assert.Contains("ニューゲーム", game.Text);
        Assert.Equal(1, game.App.sys_save[SysByte.KeyCursor]); // with a cursor, then

        using var hasty = OpenTitle();
        foreach (var label in (string[])["ニューゲーム", "自動セーブから", "ロードゲーム", "オプション", "ヘルプ", "レビュー", "攻略/お問合せ"])
            Assert.Contains(label, hasty.Text);
        Assert.Equal(TitleEntry.NewGame, hasty.App.selNum);
    }

    [Theory]
    [InlineData(738, 467, TitleEntry.Load, NoData)]
    [InlineData(526, 530, TitleEntry.AutoSave, NoData)]
    [InlineData(950, 530, TitleEntry.Review, NoPage)]
    [InlineData(100, 20, TitleEntry.Contact, NoPage)] // no entry of the rows
    public void A_button_that_leads_nowhere_says_why_and_keeps_the_cursor(int x, int y, int entry, string message)
    {
        using var game = OpenTitle();

        game.Click(x, y);
        game.StepUntil(() => game.Text.Contains(message), 60);
        game.Step(30);
        game.Press(Key.Enter);
        game.StepUntil(() => !game.Text.Contains(message), 60);
        game.Step(10);

        Assert.Equal((Pha.Title, entry), (game.App.gamPha, game.App.selNum));
        Assert.Contains("ニューゲーム", game.Text);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(7)]
    public void Quick_hands_go_on_while_a_message_closes(int frames)
    {
        using var game = OpenTitle();
        game.Press(Hand.Keys, "Left Right Right Enter");
        Assert.Equal((TitleEntry.Load, true), (game.App.selNum, game.Text.Contains(NoData)));
        game.Step(30);
        game.Press(Key.Enter);
        game.Step(frames);
        game.Press(Key.Right);
        game.Step(30);
        Assert.Equal(TitleEntry.Options, game.App.selNum);
    }

    [Theory]
    [InlineData(738, 530, TitleEntry.Help, "基本操作")]
    [InlineData(950, 467, TitleEntry.Options, "サウンド設定")]
    public void Help_and_options_open_and_lead_back_to_their_button_which_is_lit(int x, int y, int entry, string content)
    {
        using var game = OpenTitle();
        game.Click(x, y);
        game.StepUntil(content, 60);
        game.Step(40);
        game.Click(1080, 574);
        game.StepUntil(() => game.App.gamPha == Pha.Title && !RoREZ.Bridge.Instance.IsActive, 120);
        Assert.Equal(entry, game.App.selNum);
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil(content, 60);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Keys_go_on_from_the_button_that_the_mouse_has_lit(bool hasClicked)
    {
        using var game = OpenTitle();
        Point(940);
        game.Press(Key.Down);
        Assert.Equal(TitleEntry.Review, game.App.selNum);
        Point(950);
        game.Press(Key.Enter);
        game.StepUntil("サウンド設定", 60);

        void Point(int x)
        {
            if (hasClicked)
                game.Click(568, 200); // beside all buttons
            game.MoveMouse(x, 467);
            game.Step(3);
            Assert.Equal(TitleEntry.Options, game.App.selNum);
        }
    }

    [Fact]
    public void After_a_finger_the_first_arrow_only_shows_the_cursor()
    {
        using var game = OpenTitle();
        game.Press(Hand.Keys, "Right");
        var before = game.App.selNum;
        game.Tap(568, 200); // beside all buttons
        game.Press(Hand.Keys, "Right");
        Assert.Equal(before, game.App.selNum);
        game.Press(Hand.Keys, "Right");
        Assert.NotEqual(before, game.App.selNum);
    }

    [Theory]
    [InlineData(TitleEntry.NewGame, Key.Right)]
    [InlineData(TitleEntry.Options, Key.Left)]
    [InlineData(TitleEntry.Help, Key.Up)]
    public void Quick_hands_go_on_while_a_screen_over_the_title_closes(int entry, Key way)
    {
        using var game = OpenTitle();
        game.Press(Hand.Keys, entry switch { TitleEntry.Options => "Right Right", TitleEntry.Help => "Down Right", _ => "Down Up" });
        Assert.Equal(entry, game.App.selNum);
        game.Press(Hand.Keys, "Enter Down");
        game.Press(Key.X);
        game.Step(3);
        game.Press(way);
        game.Step(4);
        game.Press(Key.Enter);
        game.StepUntil("セーブデータがありません", 60);
    }

    [Fact]
    public void The_backdrop_stays_while_a_page_of_the_help_closes()
    {
        using var game = OpenTitle();
        game.Click(738, 530);
        game.StepUntil("基本操作", 60);
        game.Step(40);
        game.Press(Hand.Keys, "Enter Enter"); // the first shows the cursor
        game.StepUntil("マップ移動", 60);
        game.Step(40);
        game.Hold(Key.X);
        game.Step();
        game.Release(Key.X);
        game.StepUntil(() =>
        {
            Assert.True(game.App.menuBackDrawFlg);
            return game.Text.Contains("基本操作");
        }, 60);
    }

    [Fact]
    public void A_new_game_begins_behind_its_options()
    {
        using var game = OpenTitle();

        game.Press(Key.Enter);
        game.StepUntil(() => game.Text.Contains("ストーリー開始"), 60);
        game.Press(Key.Escape);
        game.StepUntil(() => game.App.gamPha == Pha.Title, 60);
        game.Step(2);

        game.Press(PadButton.South);
        game.StepUntil(() => game.Text.Contains("ストーリー開始"), 60);
        game.Step(30);
        game.Press(PadButton.South);

        WaitForStart(game);
    }

    /// <summary>The first map loads. Without one a new title fades in.</summary>
    static void WaitForStart(GameDriver game)
        => game.StepUntil(() => game.App.gamPha is not (Pha.NewGame or Pha.Title) || game.App.fade_cnt > 0, 60);

    [Theory]
    [InlineData("keyboard")]
    [InlineData("pad")]
    [InlineData("mouse")]
    [InlineData("finger")]
    public void One_device_is_enough_to_choose_a_hard_game_and_start_it(string device)
    {
        using var game = new GameDriver();
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        game.Step(200);
        Confirm(568, 400); // anywhere
        Confirm(526, 467);
        game.StepUntil(() => game.Text.Contains("ストーリー開始"), 60);
        game.Step(30);
        if (device is "keyboard" or "pad")
        {
            Press(Key.Down, PadButton.Down);
            Confirm(0, 0);
            Press(Key.Right, PadButton.Right);
            Press(Key.X, PadButton.East);
            Press(Key.Up, PadButton.Up);
        }
        else
        {
            Confirm(764, 133);
            if (device == "finger") // the first tap only chooses
            {
                Confirm(764, 133);
                Confirm(571, 543);
            }
        }
        Assert.Contains("ハード", game.Text);
        Confirm(571, 543);
        WaitForStart(game);
        Assert.Equal(2, game.App.scr_flg[Flg.Difficulty]);

        void Confirm(int x, int y)
        {
            if (device == "mouse")
                game.Click(x, y);
            else if (device == "finger")
                game.Tap(x, y);
            else
                Press(Key.Space, PadButton.South);
            game.Step(10);
        }

        void Press(Key key, PadButton button)
        {
            if (device == "pad")
                game.Press(button);
            else
                game.Press(key);
            game.Step(10);
        }
    }

    [Fact]
    public void The_automatic_save_goes_on_where_it_was_made()
    {
        using var game = OpenTitleWithSavedGame(gameSystem.AutoSaveRecord);
        game.Click(526, 530);

        game.StepUntil(() => game.App.scr_hensu[Hensu.Gold] == 777, 10);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
    }

    /// <summary>Saved into a slot, the game is in both, and there is nothing to lose. A slot without a game doesn't count, whenever it was written.</summary>
    [Theory]
    [InlineData(1, 0, TitleEntry.AutoSave)]
    [InlineData(0, 1, TitleEntry.Load)]
    [InlineData(0, 0, TitleEntry.Load)]
    public void The_title_offers_what_was_saved_last(int hoursSinceSlot, int hoursSinceAutoSave, int entry)
    {
        using var game = OpenTitle();
        foreach (var (record, gold, hours) in (ReadOnlySpan<(int, short, int)>)[(gameSystem.FirstSlotRecord, 777, hoursSinceSlot), (gameSystem.FirstSlotRecord + 1, 0, 0), (gameSystem.AutoSaveRecord, 777, hoursSinceAutoSave)])
        {
            var body = gold == 0 ? new sbyte[SaveBody.Length] : SavedGame(gold);
            game.Core.setRecord(game.App, record, body, body.Length);
            File.SetLastWriteTimeUtc(Path.Combine(game.Folder, gameSystem.RecordName(record)), DateTime.UtcNow.AddHours(-hours));
        }
        GoToTitle(game);
        Assert.Equal(entry, game.App.selNum);
    }

    static sbyte[] SavedGame(short gold)
    {
        var (flags, variables, body) = (new sbyte[gameSystem.GameLib.FlagByteCount], new short[gameSystem.GameLib.VariableCount], new sbyte[SaveBody.Length]);
        variables[Hensu.Gold] = gold;
        SaveBody.Pack(flags, variables, body);
        return body;
    }

    static void GoToTitle(GameDriver game)
    {
        game.App.gamPha = Pha.TitleSetUp;
        game.StepUntil(() => game.App.gamPha == Pha.Title && game.App.fade_cnt == 0);
    }

    static GameDriver OpenTitleWithSavedGame(int record)
    {
        var (game, body) = (OpenTitle(), SavedGame(gold: 777));
        game.Core.setRecord(game.App, record, body, body.Length);
        GoToTitle(game);
        return game;
    }

    [Fact]
    public void Keys_load_a_game_from_the_title()
    {
        using var game = OpenTitleWithSavedGame(gameSystem.FirstSlotRecord);
        game.Click(738, 467);
        game.Step(90);
        game.Press(Key.Enter);
        game.Step(90);
        game.Press(Hand.Keys, "Left Enter");

        game.StepUntil(() => game.App.scr_hensu[Hensu.Gold] == 777, 60);
    }

    [Fact]
    public void The_title_keeps_nothing_of_a_battle()
    {
        using var game = OpenTitle();
        var (core, app) = (game.Core, game.App);
        var (effect, aura, portrait) = (new SceneObject("effect"), new SceneObject("aura"), new SceneObject("portrait"));
        GSYS.game_btl_flg = app.battle_flg = app.battle_end_flg = app.menuBupLoadFlg = true;
        (app.btl_efe_obj_id[0], app.chargeAuraEfe[0], app.bup10Obj) = (effect, aura, portrait);
        (app.btl_ply_max, core.ply_speed) = (1, 2);
        core.SetSepia(true, 0);
        var sepia = core.GetCamera<SepiaEffect>();
        app.gamPha = Pha.TitleSetUp;
        game.Step(3);

        Assert.Equal((Pha.Title, 1), (app.gamPha, core.ply_speed));
        Assert.False(GSYS.game_btl_flg || app.battle_flg || app.battle_end_flg || app.menuBupLoadFlg || sepia?.Enabled == true);
        Assert.False(effect.Exists() || aura.Exists() || portrait.Exists());
    }

    [Fact]
    public void The_title_says_where_nothing_can_be_saved()
    {
        var place = Path.GetTempFileName(); // a file where the folder should be
        using (var game = new GameDriver(place))
        {
            game.PassTitle();
            game.StepUntil(() => game.Text.Contains("セーブできません"), 60);
            Assert.Contains(place, game.Text);
            game.Step(30);
            game.Press(Key.Enter);
            game.StepUntil(() => !game.Text.Contains("セーブできません"), 60);
            game.Step(60);
            Assert.DoesNotContain("セーブできません", game.Text);
        }
        File.Delete(place);
    }

    [Fact]
    public void The_title_goes_on_after_the_window_was_minimised()
    {
        using var game = OpenTitle();
        game.Hold(Key.Enter);
        game.Minimise(true);
        game.Step(60);
        Assert.True(game.Runtime.Audio.IsPaused);
        game.Release(Key.Enter);
        game.Minimise(false);
        game.Step(60);

        Assert.False(game.Runtime.Audio.IsPaused);
        Assert.Equal((Pha.Title, 0), (game.App.gamPha, Slb.SndDrv.old_bgm_no));
        Assert.Contains("ニューゲーム", game.Text);
        game.Press(Key.Enter);
        game.StepUntil(() => game.App.gamPha == Pha.NewGame, 10);
    }

    static GameDriver OpenTitle()
    {
        var game = new GameDriver();
        game.PassTitle();
        return game;
    }
}
