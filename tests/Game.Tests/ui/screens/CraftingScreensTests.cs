using RoREZ;
using RoREZ.Config;
using RoREZ.Info;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What the party makes, the book of enemies, and the room where ice thaws, as players work them with each of their hands.</summary>
public class CraftingScreensTests
{
    const int Dolls = 1, Craft = 2, System = 7;

    static int Have(GameDriver game, int item) => game.Core.GetItemHaveNum(game.App, item, false);

    static void Hold(GameDriver game, int item, int count) => game.Core.item_set(game.App, item, count, 0);

    static MenuHands Open(GameDriver game, Hand hand, int entry, string caption)
    {
        var player = new MenuHands(game, hand);
        player.OpenMenu();
        player.Do(string.Concat(Enumerable.Repeat("down ", entry)) + "decide", caption);
        return player;
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Chips_are_paid_with_what_the_player_chooses(Hand hand)
    {
        const int Scrap = 281, Wafer = 304, PowerShot = 306;
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        Hold(game, Scrap, 10);
        Hold(game, Wafer, 2);
        Hold(game, PowerShot, 7);
        var player = Open(game, hand, Craft, "クラフト");
        player.Do("down decide decide", "ＳＣ", "作製個数入力へ");
        Assert.Contains("10/3個", game.Text);

        player.Do("right right right", "＋", "＋", "＋"); // 10 pieces of scrap are enough for three
        Assert.Contains("10/9個", game.Text);
        Change();
        Assert.Contains("2/2個", game.Text); // two wafers for two
        Change();
        Assert.Contains("10/6個", game.Text);
        player.Do("decide", "作製開始");
        game.StepUntil("ＳＣ［パワーショット］を2個作製しました。", 400);
        Assert.Equal((4, 2, 9), (Have(game, Scrap), Have(game, Wafer), Have(game, PowerShot)));
        game.Step(40);
        player.Do("decide", "ＳＣ［パワーショット］を2個作製しました。");
        player.ReturnTo(EPrefab.Menu00_TOP);

        void Change()
        {
            if (hand == Hand.Mouse)
                player.Click(308, 472);
            else
                player.Do("menu");
        }
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Who_is_told_that_wafers_are_missing_goes_on_choosing_how_many(Hand hand)
    {
        const int Scrap = 281, Wafer = 304;
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        Hold(game, Scrap, 10);
        Hold(game, Wafer, 0);
        var player = Open(game, hand, Craft, "クラフト");
        player.Do("down decide decide menu", "ＳＣ", "作製個数入力へ", "シリコンウェハー");
        const string Missing = "シリコンウェハーが足りないため、素材を変更できません。";
        Assert.Contains(Missing, game.Text);
        player.Do("decide right", Missing, "＋");
        Assert.Contains("10/6個", game.Text);
        game.Press(hand == Hand.Pad ? Hand.Pad : Hand.Keys, "Enter"); // not one more
        game.StepUntil("を2個作製しました。", 400);
    }

    [Fact]
    public void The_list_rests_while_a_chip_is_made()
    {
        using var game = new GameDriver();
        game.GoTo(3, 13, 18);
        game.Step(90);
        var player = new MenuHands(game, Hand.Keys);
        player.OpenMenu();
        player.Do("decide down down decide decide decide"); // the menu is explained first
        var list = (Menu_Craft_View)Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_Craft))!;
        player.Do("decide");
        Assert.True(list.IsWorking);
        player.Do("up"); // to the last one
        game.StepUntil("1個作製しました。", 400);
        game.Step(40);
        player.Do("decide");
        Assert.Equal((0, 0), (list.Top, list.m_Selected));
    }

    const int Better = 247;

    /// <summary>Keys lead to the question whether アルト's accessory is to become the better one.</summary>
    static MenuHands AskToStrengthen(GameDriver game)
    {
        const int Worn = 243;
        game.Variables[Hensu.Accessory] = Worn;
        Hold(game, ItemNumbers.BoostUnits, 1);
        var player = Open(game, Hand.Keys, Craft, "クラフト");
        player.Do("down down down decide decide");
        return player;
    }

    [Fact]
    public void Who_wears_a_better_accessory_now_is_told_even_when_the_effect_is_cut_short()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        Hold(game, Better, 3);
        var player = AskToStrengthen(game);
        player.Do("left decide"); // 強化する
        player.Do("back");
        game.StepUntil("に強化しました。", 20);
        Assert.Equal((Better, 0, 3), (game.Variables[Hensu.Accessory], Have(game, ItemNumbers.BoostUnits), Have(game, Better)));
        game.Step(40);
        player.Do("decide decide");
        Assert.Contains("素材が足りません。", game.Text);
    }

    [Fact]
    public void The_accessory_that_was_asked_about_is_strengthened_wherever_the_mouse_goes_on_to()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        AskToStrengthen(game);
        game.Click("強化する");
        for (var frame = 0; frame < 20; frame++)
            game.MoveMouse(300 + frame, 330); // over another one
        game.StepUntil("に強化しました。", 400);
        Assert.Equal(Better, game.Variables[Hensu.Accessory]);
    }

    /// <summary>The bag has one more ring, for レイナ's element, and リバール is nearest to his limit.</summary>
    [Fact]
    public void Better_rings_and_units_go_to_whom_they_help_most()
    {
        const int LightTo50 = 249, LightTo25 = 245, Rivar = 4;
        using var way = new StoryWay();
        way.BeginAt("kengul", 2, 120);
        way.App.scr_hensu[Hensu.ElementRank + Rivar]++;
        Hold(way.Game, LightTo50, 1);
        AssertAfterCare(units: 0, left: 0, 243, LightTo50, 244, 246, 243);
        Assert.Equal((0, 1), (Have(way.Game, LightTo50), Have(way.Game, LightTo25)));
        AssertAfterCare(units: 2, left: 0, 247, LightTo50, 244, 246, 247);
        AssertAfterCare(units: 5, left: 1, 247, LightTo50, 248, 250, 251); // from 50 on it takes two
        way.App.scr_hensu[Hensu.Features] = 0;
        AssertAfterCare(units: 5, left: 5, 247, LightTo50, 248, 250, 251);

        void AssertAfterCare(int units, int left, params short[] worn)
        {
            Hold(way.Game, ItemNumbers.BoostUnits, units);
            way.CareForRings();
            Assert.Equal(worn, way.App.scr_hensu[Hensu.Accessory..(Hensu.Accessory + worn.Length)]);
            Assert.Equal(left, Have(way.Game, ItemNumbers.BoostUnits));
        }
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void From_a_doll_it_is_a_short_way_to_new_parts_and_back(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = Open(stage.Game, hand, Dolls, "ドール管理");
        player.Do("menu down", "クラフト", "ＳＣ");
        Assert.Contains("ＳＣ［パワーショット］", stage.Game.Text);
        Assert.False(MenuHands.IsAwake(EPrefab.Menu09_Doll_Equip));
        player.ReturnTo(EPrefab.Menu09_Doll_Equip);
        Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Menu_Craft));
        player.ReturnTo(EPrefab.Menu00_TOP);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void The_book_shows_who_was_met_and_how_they_move(Hand hand)
    {
        const int Met = 47, Unmet = 42; // neighbours in the second section
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        gameSystem.byte_bit_set(game.App, game.Flags, Flg.Bestiary, Flg.BestiaryLength, 2 * Met, 1);
        var player = Open(game, hand, System, "システム");
        player.Do("down down decide", "敵図鑑");
        Assert.Contains("遭遇後、グラフィックが表示されます。", game.Text);
        player.Do("down down", "キノッコ"); // past the name of the next place, and past one who was not met
        var figure = GSYS.cobj3d_tbl[ModelSlot.ShownInMenu].OrNull()?.Get<JointedFigure>();
        Assert.NotNull(figure);
        var before = figure.Joints.ToArray();
        game.Step(20);
        Assert.NotEqual(before, figure.Joints);
        Assert.DoesNotContain("遭遇後、グラフィックが表示されます。", game.Text);
        Assert.Equal((false, false), (game.Core.IsNewZukan(game.App, Met), game.Core.IsZukanDrawFlg(game.App, Unmet)));

        player.ReturnTo(EPrefab.Menu00_TOP);
        Assert.False(GSYS.isCobj3dLoad[ModelSlot.ShownInMenu]);
    }

    /// <summary>It was the next place that became safe. No other one has a star, also no dark one: not everywhere is a lamp to look for.</summary>
    [Fact]
    public void Quiet_boots_keep_all_away_where_an_old_lamp_was_touched_and_the_book_tells_where()
    {
        const int StarsOfSpoils = 3;
        using var way = new StoryWay();
        var app = way.App;
        way.BeginAt("zomer-mine:old-lamp", 1, 50);
        var enemies = app.map_emy_data.Take(app.map_size_x).SelectMany(column => column.Take(app.map_size_y)).Where(static area => area >= 0).Select(static area => (int)area).Distinct().Order().ToArray();
        way.TalkTo("古いランプ", "行く");
        Assert.NotEmpty(enemies);
        Assert.Equal(enemies, Enumerable.Range(0, 16 * Hensu.ManaSpotsLength).Where(area => gameSystem.sint_bit_get(app, app.scr_hensu, Hensu.ManaSpots, Hensu.ManaSpotsLength, area + 1) != 0));

        Open(way.Game, Hand.Keys, System, "システム").Do("down down decide", "敵図鑑");
        Assert.Equal(StarsOfSpoils + enemies.Length, way.Game.Text.Count(static letter => letter == '★'));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void Who_sells_ice_lets_the_party_thaw_it(Hand hand)
    {
        using var way = new StoryWay();
        var game = way.Game;
        game.GoTo("seehund:inside");
        way.ContinueAt("seehund", 1, 90);
        game.Variables.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything has been explained
        new Hatake().HatakeDataInit();
        var held = game.Core.item_get(game.App, ItemNumbers.ThawTickets);
        game.Core.SetPlotStart(game.App, 0, game.Core.getUtcTime().AddHours(-2));
        Array.Fill(game.Variables, (short)281, Hensu.FarmItems, Hensu.FarmItemsLength);
        Hold(game, 281, 0);
        Hold(game, ItemNumbers.ThawTickets, held + 1);

        way.TalkTo("氷屋", "見ていく");
        game.StepUntil("氷解室", 600);
        game.Step(60);
        var player = new MenuHands(game, hand);
        if (hand == Hand.Mouse)
            player.Click(942, 490);
        else
            player.Do("menu");
        game.StepUntil("氷解室の時間を５時間加速させました！", 400);
        game.Step(40);
        player.Do("decide", "氷解室の時間を５時間加速させました！");
        player.Do("decide", "解凍する");
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Btl07_Result01), 600);
        game.Step(60);
        Assert.Equal((21, held), (Have(game, 281), Have(game, ItemNumbers.ThawTickets))); // seven hours, three an hour
        player.Do("menu"); // the room's own keys rest
        game.Step(120);
        Assert.False(Bridge.Instance.IsDialogRunning);
        player.Do("details", "アイテム詳細");
        Assert.DoesNotContain("収容率", game.Text); // nothing of the room is seen behind the list
        player.ReturnTo(EPrefab.Btl07_Result01);
        Assert.Contains("収容率", game.Text);
        Leave();
        player.Do("menu", "時間を加速");
        game.StepUntil("氷解室の時間を５時間加速させました！", 400);
        game.Step(40);
        player.Do("decide", "氷解室の時間を５時間加速させました！");
        Leave();
        game.StepUntil(() => game.App.gamPha == Pha.Field && !Bridge.Instance.IsActive, 60);
        way.ReadOn();
        Assert.Equal(-1, game.App.scr_msg_idx);

        void Leave()
        {
            Assert.Equal(Pha.Farm, game.App.gamPha);
            if (hand == Hand.Mouse)
                player.Click(1080, 574);
            else
                player.Do("back");
        }
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Who_makes_his_first_chip_in_a_scene_leaves_and_the_scene_goes_on(Hand hand)
    {
        using var way = new StoryWay();
        var game = way.Game;
        game.GoTo("seehund:inside");
        way.ContinueAt("seehund", 1, 90);
        way.TalkTo("ブリキ屋");
        for (var pages = 0; pages < 9 && !MenuHands.IsAwake(EPrefab.Menu_Craft); pages++)
        {
            game.Press(Key.Enter);
            game.Step(30);
        }
        game.Step(60);
        var player = new MenuHands(game, hand);
        player.Do("decide decide", "作製個数入力へ"); // and back from how many, too
        Assert.True(MenuHands.IsAwake(EPrefab.Menu_Craft_Amount));
        Back();
        Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Menu_Craft_Amount));
        Assert.True(MenuHands.IsAwake(EPrefab.Menu_Craft));
        Back();
        if (hand != Hand.Mouse)
            Back(); // keys go by the tabs
        way.ReadOn();
        Assert.Equal(-1, game.App.scr_msg_idx);

        void Back()
        {
            if (hand == Hand.Mouse)
                player.Click(1080, 574);
            else
                player.Do("back");
        }
    }

    [Fact]
    public void Who_turns_the_clock_too_often_finds_the_room_shut_for_a_while_of_play()
    {
        using var game = new GameDriver();
        game.GoToTitle();
        RoREZ.Examples.ExampleParty.Fill(game.Core);
        game.App.sys_save[SysByte.ClockChanges] = 3;
        new Hatake().SetTimeInjustice();
        game.App.gamPha = Pha.ScreenPreview;
        game.Step();
        Bridge.Instance.RoREZBegin(EPrefab.Menu06_Hatake, 0, 1);
        game.StepUntil("あと３０分ほど", 60);
        game.Step(40);
        game.Press(Key.Enter);
        game.StepUntil(() => !Bridge.Instance.IsActive, 120);
        gameSystem.sint_set2(game.App, game.Variables, Hensu.PlayTime, gameSystem.sint_get2(game.App, game.Variables, Hensu.PlayTime) + 1_800_000);
        Assert.Equal(0, new Hatake().GetLockSeconds());
    }

    /// <summary>The warning lay over the list, and the third one closed both.</summary>
    [Fact]
    public void Who_has_turned_the_clock_reads_what_has_thawed_before_the_room_shuts()
    {
        const int Warned = 2;
        using var game = new GameDriver();
        game.GoToTitle();
        RoREZ.Examples.ExampleParty.Fill(game.Core);
        Chart.SetAllShown(game.App);
        new Hatake().HatakeDataInit();
        game.App.sys_save[SysByte.ClockChanges] = game.App.sys_save[SysByte.ClockChangesSeen] = Warned;
        var honest = game.Runtime.Clock.Now;
        game.Runtime.Clock.Now = () => honest().AddHours(-2);
        game.Core.SetPlotStart(game.App, 0, game.Core.getUtcTime().AddHours(-2));
        game.App.gamPha = Pha.ScreenPreview;
        game.Step();
        Bridge.Instance.RoREZBegin(EPrefab.Menu06_Hatake, 0, 1);
        game.StepUntil("解凍する", 60);
        game.Step(40);
        game.Press(Key.Enter);
        game.StepUntil("入手したアイテム", 600);
        game.Step(60);
        Assert.DoesNotContain("端末時間の操作", game.Text);
        game.Press(Key.X);
        game.StepUntil("３０分経過するまでロックします。", 60);
        game.Step(40);
        game.Press(Key.Enter);
        game.StepUntil(() => !Bridge.Instance.IsActive, 120);
    }

    [Fact]
    public void Who_chooses_another_cook_by_the_shoulders_cooks_no_more_than_before()
    {
        using var game = new GameDriver();
        var preview = new SceneObject("screen preview").Add<RoREZ.Examples.ScreenPreview>();
        preview.Show(RoREZ.Examples.ScreenOpenings.Find("Menu06_Recipe_Select")!);
        game.StepUntil(() => preview.IsOpen);
        game.Step(40);
        var view = (Menu06_Recipe_Select_View)Bridge.Instance.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu06_Recipe_Select))!;
        var (cook, count) = (view.CharaID, view.Count);
        game.Press(PadButton.RightShoulder);
        Assert.Equal((false, count), (view.CharaID == cook, view.Count));
    }
}
