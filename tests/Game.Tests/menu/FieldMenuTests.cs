using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The menu's keys and buttons on the field.</summary>
public class FieldMenuTests
{
    const int Repelling = 506, Calling = 505;

    static readonly string[] meadow = ["............", "............", "............", "............", "............", "............"];

    /// <summary>The menu was explained to the player before.</summary>
    internal static void KnowMenu(gameSystem.GameLib app) => gameSystem.sint_bit_set(app, app.scr_hensu, Hensu.Charts, Hensu.ChartsLength, 1, 1);

    internal static FieldStage OnMeadow()
    {
        var stage = new FieldStage(meadow, starts: false);
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Title);
        RoREZ.Examples.ExampleParty.Fill(stage.Core);
        KnowMenu(stage.App);
        stage.Enter();
        stage.Add(4, 3);
        stage.Game.Step(60);
        return stage;
    }

    [Fact]
    public void The_panel_at_the_edge_makes_room_for_the_way_out_below_it()
    {
        const int SmallHouse = 3;
        using var game = new GameDriver();
        game.PassTitle();
        game.GoTo(SmallHouse, 37, 13);
        KnowMenu(game.App);
        game.Click(940, 360); // who uses the mouse sees the panel
        game.Step(60);

        game.Click(1067, 560);
        game.StepUntil(() => Bridge.Instance.IsActive, 60);
        game.Step(60);
        game.Press(Key.X);
        game.StepUntil(() => !Bridge.Instance.IsActive, 120);
        game.Step(30);

        game.Click(1100, 330); // leads up to the way out, which is near
        game.Step(60);
        game.Click(1100, 330);
        game.StepUntil(() => game.Variables[Hensu.Map] != SmallHouse, 240);
    }

    [Fact]
    public void A_finger_finds_the_menu_also_where_the_leader_stands_near_it()
    {
        using var game = new GameDriver();
        game.GoTo("seehund:ice-house");
        KnowMenu(game.App);
        game.Tap(568, 20); // he puts the keys away
        game.Step(90);
        Assert.InRange(game.App.gchr_x[game.App.plyIdx] - game.App.scr_x, 800, 960);
        game.Tap(1068, 386);
        game.StepUntil(() => Bridge.Instance.IsActive, 60);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void The_largest_small_map_comes_when_it_shows_more_than_the_one_before(bool hasSeenAll, int next)
    {
        using var game = new GameDriver();
        game.GoTo("katze:inn-door");
        game.Step(90);
        if (hasSeenAll)
            game.Variables.AsSpan(Hensu.MapSeen + Hensu.MapSeenLength * game.Variables[Hensu.Map], Hensu.MapSeenLength).Fill(-1);
        game.App.sys_save[SysByte.MiniMapStep] = 2;
        game.Step(2);
        game.Press(Key.Q);
        Assert.Equal(next, game.App.sys_save[SysByte.MiniMapStep]);
    }

    /// <summary>What the key does on the field, and that the field goes on once back was pressed, whether there is a screen by now or not.</summary>
    [Theory]
    [InlineData(Key.V, "main menu")]
    [InlineData(Key.X, "")]
    [InlineData(Key.C, "buttons")]
    [InlineData(Key.E, "shoes")]
    [InlineData(Key.Q, "small map")]
    [InlineData(Key.Tab, "world map")]
    [InlineData(PadButton.West, "main menu")]
    [InlineData(PadButton.North, "buttons")]
    [InlineData(PadButton.RightShoulder, "shoes")]
    [InlineData(PadButton.LeftShoulder, "small map")]
    [InlineData(PadButton.Start, "world map")]
    public void Every_key_does_its_work_and_leads_back(object key, string opens)
    {
        using var stage = OnMeadow();
        var app = stage.App;
        app.scr_flg[Flg.WorldMap] = 1;
        app.sys_save[SysByte.MiniMapStep] = 2; // on a small map it goes back to the first size
        var map = app.sys_save[SysByte.MiniMapStep];

        if (key is PadButton button)
            stage.Game.Press(button);
        else
            stage.Game.Press((Key)key);
        stage.Game.Step(40);

        Assert.Equal(opens == "buttons", app.menu_open_flg);
        Assert.Equal(opens == "shoes", app.gmenu_open_flg);
        Assert.Equal(opens == "small map", map != app.sys_save[SysByte.MiniMapStep]);
        Assert.True(opens is "main menu" or "world map" || !Bridge.Instance.IsActive);
        for (var i = 0; i < 3 && (Bridge.Instance.IsActive || app.menu_open_flg || app.gmenu_open_flg); i++)
        {
            stage.Game.Press(Key.X);
            stage.Game.Step(60);
        }
        Assert.Equal((Pha.Field, 0, false), (app.gamPha, app.mnuFlg, Bridge.Instance.IsActive));
        var x = stage.LeaderX;
        stage.Game.Press(Key.Right, 20);
        Assert.True(stage.LeaderX > x, "the leader walks again");
    }

    /// <summary>By the stick, which leans a little to the side, too.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    public void The_menu_opens_on_the_way_and_what_still_leads_the_party_chooses_nothing_there(Hand hand)
    {
        using var stage = OnMeadow();
        var game = stage.Game;
        stage.App.sys_save[SysByte.KeyCursor] = 1;
        Lead(-1);
        game.Step(15);
        game.Press(hand, Key.V);
        game.StepUntil(() => MenuHands.IsAwake(EPrefab.Menu00_TOP), 120);
        game.Step(120);
        var first = InputFocus.Instance!.Focused;
        Lead(0);
        game.Step(30);
        Assert.Same(first, InputFocus.Instance.Focused);
        Lead(-1);
        game.Step(5);
        Assert.NotSame(first, InputFocus.Instance.Focused);
        first = InputFocus.Instance.Focused;
        Lead(0);
        game.Step(3);
        game.Runtime.Input.Post(InputEvent.OfStick(0, new(0, -0.45f))); // it swings before it rests
        game.Step(10);
        Assert.Same(first, InputFocus.Instance.Focused);

        void Lead(int upwards)
        {
            if (hand == Hand.Pad)
                game.Runtime.Input.Post(new InputEvent(InputEventKind.PadPresence) { On = true });
            game.Runtime.Input.Post(hand == Hand.Pad ? InputEvent.OfStick(0, new(upwards * 0.5f, upwards * 0.85f)) : InputEvent.OfKey(Key.Down, upwards != 0));
        }
    }

    [Fact]
    public void Whoever_opens_the_menu_while_another_screen_still_fades_gets_out_of_it()
    {
        using var stage = OnMeadow();
        stage.App.menuFadeTime = 3;
        new MenuHands(stage.Game, Hand.Keys).OpenStatus();
        stage.Game.Press(Key.X);
        stage.Game.Step(60);
        Assert.True(MenuHands.IsAwake(EPrefab.Menu00_TOP));
    }

    [Fact]
    public void The_back_key_leaves_with_the_menu_and_does_not_flash_up_again()
    {
        using var stage = OnMeadow();
        new MenuHands(stage.Game, Hand.Keys).OpenMenu();
        Assert.Contains("戻る", stage.Game.Text);
        stage.Game.Hold(Key.V);
        stage.Game.StepUntil(() => !stage.Game.Text.Contains("戻る"), 10);
        for (var frame = 0; frame < 10; frame++)
        {
            stage.Game.Step();
            Assert.DoesNotContain("戻る", stage.Game.Text);
        }
    }

    /// <summary>Back once too often does not open it again. Who holds the key wants to leave.</summary>
    [Theory]
    [InlineData(Key.V)]
    [InlineData(Key.Tab)]
    [InlineData(Key.Escape)]
    [InlineData(null)] // the right button of the mouse
    public void What_opens_the_menu_closes_it(Key? key)
    {
        using var stage = OnMeadow();
        var game = stage.Game;
        stage.App.scr_flg[Flg.WorldMap] = 1;
        game.Variables.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        if (key == null)
            game.Click(900, 300, 20); // he is on his way
        foreach (var isOpen in (bool[])[true, false])
        {
            Press();
            game.Step(60);
            Assert.Equal(isOpen, Bridge.Instance.IsActive);
        }
        Press();
        game.StepUntil(() => Bridge.Instance.IsActive);
        game.Step(60);
        Press();
        game.StepUntil(() => !Bridge.Instance.IsActive);
        if (key is null or Key.Escape)
            Press();
        game.Step(60);
        Assert.False(Bridge.Instance.IsActive);
        if (key != Key.Escape)
            return;
        game.Press(Key.Escape, 70);
        game.StepUntil("タイトルへ戻りますか");

        void Press()
        {
            if (key is { } one)
                game.Press(one);
            else
                game.Click(900, 300, button: MouseButton.Right);
        }
    }

    /// <summary>Back lies where the map has a button. Whoever has just clicked it easily does so once more, and nothing is to invite him.</summary>
    [Fact]
    public void A_button_lights_up_under_the_mouse_when_a_click_on_it_counts()
    {
        const int X = 1068, Y = 572;
        using var stage = OnMeadow();
        var game = stage.Game;
        new MenuHands(game, Hand.Mouse).OpenMenu();
        game.Click(X, Y);
        game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        game.Step(10);
        game.MoveMouse(X, Y - 2);
        Assert.False(IsLit());
        game.Step(80);
        Assert.True(IsLit());
        game.Click(X, Y);
        game.StepUntil(() => Bridge.Instance.IsActive || stage.App.menu_open_flg, 30);

        bool IsLit() => Enumerable.Range(0, 64).Any(stage.Core.IsPointedAt);
    }

    /// <summary>A screen over the field: the button that opens it (-1: the menu's key), its name and classes, and the phase while it is open.</summary>
    [Theory]
    [InlineData(-1, EPrefab.Menu00_TOP, "Menu00_TOP", Pha.Field)]
    [InlineData(22, EPrefab.MenuSystemTab, "MenuSystemTab", Pha.Field)]
    [InlineData(3, EPrefab.Menu_ComTab, "Game01_Walk_Tab", Pha.FieldMenu)]
    [InlineData(28, EPrefab.Menu06_Trophy, "Menu06_Trophy", Pha.PanelMissions)]
    public void A_screen_opens_and_the_field_comes_back(int button, EPrefab screen, string classes, int phase)
    {
        using var stage = OnMeadow();
        var (game, app) = (stage.Game, stage.App);
        using var standIn = new StandIn(screen, classes);
        app.scr_flg[Flg.WorldMap] = 1;

        game.Press(button < 0 ? Key.V : Key.C);
        game.Step(20);
        if (button >= 0)
        {
            stage.Core.hard_key_move(app, button);
            game.Press(Key.Enter);
        }
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(screen), 60);
        game.Step(60);
        Assert.Equal((phase, false, button < 0 ? 0 : 1), (app.gamPha, app.mnuFlg == 0, app.back_fade_flg)); // all but the menu fade in and out

        if (button < 0)
            game.Press(Key.X);
        else
            Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        game.Step(60);
        Assert.Equal((Pha.Field, 0, 0, button >= 0), (app.gamPha, app.mnuFlg, app.scr_hensu[Hensu.MenuOpen], app.menu_open_flg));
        if (app.menu_open_flg) // an option keeps the buttons open
            game.Press(Key.X);
        game.Step(20);
        var x = stage.LeaderX;
        game.Press(Key.Right, 20);
        Assert.True(stage.LeaderX > x, "the leader walks again");
    }

    /// <summary>An empty screen in place of one that nobody has built yet.</summary>
    sealed class StandIn : IDisposable
    {
        readonly string? added;

        public StandIn(EPrefab screen, string classes)
        {
            if (!ScreenRegistry.Has(classes))
                ScreenRegistry.Add(added = classes, static () => new QuietView(), static () => new QuietController());
            if ($"screens/{screen}" is var template && !uGUIObject.Templates!.Has(template))
                uGUIObject.Templates.Add(template, "<screen/>");
        }

        public void Dispose()
        {
            if (added != null)
                ScreenRegistry.Remove(added);
        }
    }

    [Theory]
    [InlineData(Key.V, 26, Flg.MenuLock, 1, "メニューはストーリー１が開始されると解放されます。")]
    [InlineData(Key.C, 22, Flg.MenuLock, 1, "セーブはストーリー１が開始されると解放されます。")]
    [InlineData(Key.C, 22, Flg.NoSaveArea, 1, "セーブ禁止のエリアです。シナリオを進めると解除されます。")]
    [InlineData(Key.C, 3, Flg.WorldMap, 0, "世界地図はストーリー２進行中に解放されます。")]
    [InlineData(Key.C, 28, Flg.MenuLock, 1, "表彰はストーリー１が開始されると解放されます。")]
    public void What_is_closed_says_so(Key key, int button, int flag, int value, string text)
    {
        using var stage = OnMeadow();
        stage.App.scr_flg[flag] = (sbyte)value;

        stage.Game.Press(key);
        stage.Game.Step(20);
        if (key == Key.C)
        {
            stage.Core.hard_key_move(stage.App, button);
            stage.Game.Press(Key.Enter);
        }
        stage.Game.StepUntil(text, 60);

        stage.Game.Step(30);
        stage.Game.Press(Key.Enter);
        stage.Game.StepUntil(() => !Bridge.Instance.IsActive, 120);
        stage.Game.Step(20);
        Assert.Equal((Pha.Field, 0, 0), (stage.App.gamPha, stage.App.mnuFlg, stage.App.fieldDialogFlg));
    }

    /// <summary>It stays lit when the mouse goes on, except the one that closes them: arrows never come there.</summary>
    [Theory]
    [InlineData(983, 505, "世界地図はストーリー２進行中に解放されます。")]
    [InlineData(700, 100, "セーブロード")] // the main menu: there the cursor begins
    [InlineData(1068, 430, "")]
    public void Enter_presses_the_open_button_that_is_lit(int x, int y, string text)
    {
        using var stage = OnMeadow();
        stage.Game.Press(Key.C);
        stage.Game.Step(20);
        stage.Game.MoveMouse(x, y);
        stage.Game.Step(3);
        if (text != "")
            stage.Game.MoveMouse(700, 100);
        stage.Game.Step(3);
        stage.Game.Press(Key.Enter);
        stage.Game.Step(60);
        Assert.Equal((text != "", text != ""), (stage.App.menu_open_flg, Bridge.Instance.IsActive));
        Assert.Contains(text, stage.Game.Text);
    }

    [Fact]
    public void After_a_finger_the_first_arrow_only_shows_which_open_button_has_the_cursor()
    {
        using var stage = OnMeadow();
        stage.Game.Tap(568, 20); // he puts the keys away
        stage.Game.Step(90);
        stage.Game.Tap(1068, 312);
        stage.Game.Step(20);
        Assert.True(stage.App.menu_open_flg);
        var before = stage.App.hard_key_now;
        stage.Game.Press(Hand.Keys, "Up");
        Assert.Equal(before, stage.App.hard_key_now);
        stage.Game.Press(Hand.Keys, "Up");
        Assert.NotEqual(before, stage.App.hard_key_now);
    }

    /// <summary>It was taken for a new move, and in a fight right after it no command was lit.</summary>
    [Fact]
    public void Who_has_moved_the_mouse_in_the_menu_and_left_it_by_key_goes_on_with_keys()
    {
        using var stage = OnMeadow();
        stage.Game.Press(Key.V);
        stage.Game.Step(60);
        stage.Game.MoveMouse(300, 300);
        stage.Game.Step(10);
        stage.Game.Press(Key.Escape);
        stage.Game.StepUntil(() => !Bridge.Instance.IsActive, 60);
        stage.Game.Step(10);
        Assert.Equal(1, stage.App.sys_save[SysByte.KeyCursor]);
    }

    [Fact]
    public void Buttons_are_for_the_mouse_and_keys_hide_them()
    {
        using var stage = OnMeadow();
        const int ToggleX = 1068, ToggleY = 512, DashX = 983, DashY = 425;
        stage.Game.Press(Key.Right, 4);
        stage.Game.Step(60);
        Assert.NotEqual(TouchKey.Second, KeyAt(ToggleX, ToggleY));

        stage.Game.Runtime.Input.Post(InputEvent.OfMouseMove(new(300, 300)));
        stage.Game.Step(3);
        Assert.Equal(TouchKey.Second, KeyAt(ToggleX, ToggleY));

        var place = stage.LeaderX;
        stage.Game.Click(ToggleX, ToggleY);
        stage.Game.Step(20);
        Assert.True(stage.App.menu_open_flg);
        stage.Game.Click(DashX, DashY);
        stage.Game.Step(10);
        Assert.Equal("1 6", $"{stage.App.scr_hensu[Hensu.DashShoes]} {gameSystem.cel_move_cnt}");
        Assert.Equal(place, stage.LeaderX);

        stage.Game.Click(300, 300); // beside them: they close
        stage.Game.Step(20);
        Assert.False(stage.App.menu_open_flg);

        stage.Game.Click(ToggleX, ToggleY);
        stage.Game.Step(20);
        stage.Game.Click(ToggleX, ToggleY, button: MouseButton.Right);
        stage.Game.Step(40);
        Assert.Equal((false, TouchKey.Second), (stage.App.menu_open_flg, KeyAt(ToggleX, ToggleY)));

        int KeyAt(int x, int y) => stage.Core.touch_posi_key_chk(x, y);
    }

    /// <summary>The arrow has moved away, and the button for saving lies there.</summary>
    [Theory]
    [InlineData(10, false)] // a double click
    [InlineData(26, true)]
    public void A_button_that_has_come_below_the_mouse_answers_after_a_moment(int frames, bool answers)
    {
        using var stage = OnMeadow();
        stage.Game.MoveMouse(300, 300);
        stage.Game.Step(60);
        stage.Game.Click(1068, 512);
        stage.Game.Step(frames);
        stage.Game.Click(1068, 512);
        stage.Game.Step(60);
        Assert.Equal((true, answers), (stage.App.menu_open_flg, Bridge.Instance.IsActive));
    }

    [Fact]
    public void A_short_arrow_chooses_an_open_button_and_a_held_one_walks_on()
    {
        using var stage = OnMeadow();
        stage.Game.Press(Key.C);
        stage.Game.Step(20);
        var place = stage.LeaderX;
        stage.Game.Press(Key.Left, 4);
        stage.Game.Step(20);
        Assert.Equal((true, place), (stage.App.menu_open_flg, stage.LeaderX));
        stage.Game.Press(Key.Left, 40);
        Assert.False(stage.App.menu_open_flg);
        Assert.NotEqual(place, stage.LeaderX);

        // One that has led him there since before they opened means nothing until it is let go.
        stage.Game.Hold(Key.Right);
        stage.Game.Step(30);
        stage.Game.Press(Key.C);
        stage.Game.Step(20);
        var (button, there) = (stage.App.hard_key_now, stage.LeaderX);
        stage.Game.Step(60);
        Assert.Equal((true, button, there), (stage.App.menu_open_flg, stage.App.hard_key_now, stage.LeaderX));
        stage.Game.Release(Key.Right);
        stage.Game.Step(5);
        stage.Game.Press(Key.Left, 4);
        Assert.NotEqual(button, stage.App.hard_key_now);
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("505", "0 505")]
    [InlineData("506", "0 506")]
    [InlineData("505 506", "0 505 506")]
    public void The_window_of_the_shoes_has_what_the_party_has(string held, string places)
    {
        using var stage = OnMeadow();
        var (core, app) = (stage.Core, stage.App);
        foreach (var item in new[] { Calling, Repelling })
            app.scr_flg[Flg.ItemsFrom414 + item] = (sbyte)(held.Contains($"{item}") ? 1 : 0);

        var count = core.TansakuItemMaxGet(app);
        var items = Enumerable.Range(0, count).Select(place => core.GetTansakuItemID(app, place)).ToArray();

        Assert.Equal(places, string.Join(' ', items));
        Assert.Equal(Enumerable.Range(0, count), items.Select(item => core.GetTansakuItemIdx(app, item)));
        Assert.Equal((0, 0), (core.GetTansakuItemID(app, 9), core.GetTansakuItemIdx(app, 9)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Enter_puts_on_the_lit_shoes(bool isLitByMouse)
    {
        using var stage = OnMeadow();
        stage.Game.Press(Key.E);
        stage.Game.Step(20);
        if (isLitByMouse)
            stage.Game.MoveMouse(987, 121);
        else
            stage.Game.Press(Key.Left); // from the ordinary pair to the next one
        stage.Game.Step(3);
        stage.Game.Press(Key.Enter);
        stage.Game.Step(12);

        Assert.Equal((Calling, false), (stage.App.scr_hensu[Hensu.Shoes], stage.App.gmenu_open_flg));
        Assert.Contains("を装着した。", stage.Game.Text);
        Assert.Contains("【１歩でエンカウント】", stage.Game.Text);
    }

    [Theory]
    [InlineData(16, 2, 2, 26)] // the main menu
    [InlineData(19, 1, 1, 15)] // a link to a link
    [InlineData(19, 0, 0, 15)]
    [InlineData(9, 2, 4, 1)]
    public void The_cursor_finds_the_button_of_a_cell(int grid, int x, int y, int button)
    {
        using var stage = OnMeadow();
        stage.Core.hard_key_init(stage.App, grid, x, y, 0, 0);
        Assert.Equal(button, stage.App.hard_key_now);
    }

    /// <summary>A place of the world map, and where the party arrives: on foot, with its ships beside the place.</summary>
    [Theory]
    [InlineData(0, Vehicle.OnFoot)]
    [InlineData(3, Vehicle.Airship)]
    public void A_warp_leads_to_a_place_and_brings_the_ships(int place, sbyte ride)
    {
        using var stage = OnMeadow();
        var (core, app) = (stage.Core, stage.App);
        (app.scr_flg[Flg.Vehicle], app.scr_flg[Flg.ShipParked]) = (ride, 1);
        app.scr_hensu[Hensu.Map] = 0;
        var way = core.map_escape_tbl[place];

        core.menu_warp_exec(app, place, 0);

        Assert.Equal((way[0] * 4, way[1] * 60 + way[3], way[2] * 60 + way[4]), (app.worpMap, app.worpPosX, app.worpPosY));
        Assert.Equal((way[5], Vehicle.OnFoot, 6), (app.worpMuki, app.scr_flg[Flg.Vehicle], app.scr_hensu[Hensu.SceneEnd]));
        Assert.Equal(core.world_point_table[place].PosX * 60, app.scr_hensu[Hensu.WorldX]);
        Assert.Equal((core.ship_jump_pos_tbl[place][0] * 60, core.ship_jump_pos_tbl[place][1] * 60), (app.scr_hensu[Hensu.ShipX], app.scr_hensu[Hensu.ShipX + 1]));
        if (ride == Vehicle.Airship)
            Assert.Equal((1, core.air_ship_jump_pos_tbl[place][0] * 60), (app.scr_flg[Flg.AirshipParked], app.scr_hensu[Hensu.AirshipX]));
    }

    [Theory]
    [InlineData(0, 0, 1, "")]
    [InlineData(1, 0, -1, "現在転移できません。")]
    [InlineData(0, 30, -1, "現在このエリアでは転移できません。")]
    [InlineData(1, 30, -1, "現在転移できません。")]
    [InlineData(0, 65, 1, "")]
    public void The_story_can_forbid_a_warp(short locked, short story, int answer, string text)
    {
        const int Starnet = 7;
        using var stage = OnMeadow();
        var (core, app) = (stage.Core, stage.App);
        app.scr_hensu[Hensu.MapName] = 8;
        (app.scr_hensu[Hensu.WarpLock], app.scr_hensu[Hensu.Story + 3]) = (locked, story);
        Assert.Equal((answer, text), (core.ChkUseMapWorp(app), core.GetMapWorpErrMsg(app)));
        Assert.Equal(story == 30, core.IsWarpLock(app, Starnet)); // nor does anybody get there
    }
}
