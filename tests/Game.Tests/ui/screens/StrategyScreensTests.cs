using System.Numerics;
using RoREZ;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>From a member's card to tactics, the order of the party and formations; and the arena's counter.</summary>
public class StrategyScreensTests
{
    const int FormationLesson = 2;

    static ViewBase Screen(EPrefab screen) => Driver.GetView(Bridge.Instance.ContainPrefab(screen))!;

    /// <summary>The screens of the party's places have one below each other: the last one counts.</summary>
    static void Put(GameDriver game, EPrefab screen, int place)
    {
        var middle = MiddleOf(screen, place);
        game.Click(middle.X, middle.Y);
        game.Step(20);
    }

    static Vector2 MiddleOf(EPrefab screen, int place)
        => ViewBase.GetScreenRect(UiMapper.Of(Screen(screen).Object).Get<UiRect>($"cha_side/cha_aeria{place + 1 + place / PartyPlaces.InRow}_button"), isReverseY: true).Center;

    static string Order(GameDriver game) => string.Concat(game.Variables.AsSpan(Hensu.Formation, Hensu.PartySlots).ToArray().Select(static chr => chr < 0 ? "." : $"{chr}"));

    static FieldStage WithParty(int members)
    {
        var stage = FieldMenuTests.OnMeadow();
        Gather(stage.Game, members);
        return stage;
    }

    static void Gather(GameDriver game, int members)
    {
        foreach (var list in (ReadOnlySpan<int>)[Hensu.Party, Hensu.Formation])
            game.Variables.AsSpan(list + members, Hensu.PartySlots - members).Fill(-1);
        gameSystem.sint_bit_set(game.App, game.Variables, Hensu.Charts, Hensu.ChartsLength, FormationLesson + 1, 1);
        RoREZ.Examples.ExampleParty.LearnFormations(game.Core);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Who_waits_takes_the_place_of_who_fights(Hand hand)
    {
        using var stage = WithParty(4);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        player.OpenStatus();
        player.Do("decide", "戦 略");
        player.Do("down", "隊列");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_Strategy));
        var map = UiMapper.Of(Screen(EPrefab.Menu09_Strategy).Object);
        Assert.Equal([true, false, false], new[] { 9, 10, 11 }.Select(number => map.Get($"cha_side/cha_aeria{number}_button").Active));
        if (hand == Hand.Mouse)
        {
            Put(game, EPrefab.Menu09_Strategy, 6);
            Put(game, EPrefab.Menu09_Strategy, 0);
        }
        else
            player.Do("right left decide right decide");
        Assert.Equal("3120..", Order(game));
        Assert.Equal([3, 0], new[] { 0, 6 }.Select(place => new RoREZ.Info.Tairetu().NarabiList[place]));
        player.ReturnTo(EPrefab.Menu04_Status_00);
        Assert.Equal("アルト", UiMapper.Of(Screen(EPrefab.Menu04_Status_00).Object).Get<UiText>("cha_odaimoku/TEXT1").Text); // he came along
    }

    /// <summary>Everybody has a place in a formation, but three fight: here アルト, レイナ and the last one of the party.</summary>
    [Fact]
    public void In_a_formation_those_are_dark_who_only_wait()
    {
        using var stage = WithParty(6);
        foreach (var list in (ReadOnlySpan<int>)[Hensu.Party, Hensu.Formation])
            stage.Game.Variables.AsSpan(list + 2, 4).Reverse();
        var player = new MenuHands(stage.Game, Hand.Mouse);
        player.OpenStatus();
        player.Do("", "戦 略", "隊列", "陣形を変更する");
        player.Select("", "鷹の目の陣");
        var map = UiMapper.Of(Screen(EPrefab.Menu_Jinkei).Object);
        var people = new[] { 1, 2, 3, 5, 6, 7 }.Select(number => map.Get<UiImage>($"cha_side/cha_aeria{number}_button/cha").Color.R);
        Assert.Equal([false, false, true, true, false, true], people.Select(static light => light < 1));
    }

    /// <summary>The mouse rests on what has nothing to say now: the places beside the list, or the list beside the places.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Arrows_work_where_the_player_chooses_wherever_the_mouse_rests(bool isMoving)
    {
        using var stage = WithParty(6);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse));
        player.OpenStatus();
        player.Do("", ["戦 略", "隊列", "陣形を変更する", .. isMoving ? (string[])["隊列変更"] : []]);
        var place = isMoving ? ViewBase.GetScreenRect(game.Find("大盾の陣").Rect, isReverseY: true).Center : MiddleOf(EPrefab.Menu_Jinkei, 2);
        game.MoveMouse(place.X, place.Y);
        game.Step(10);
        game.Press(Key.Down);
        game.Step(10);
        game.Press(Key.Down);
        game.Step(10);
        var screen = (Menu_Jinkei_View)Screen(EPrefab.Menu_Jinkei);
        var map = UiMapper.Of(screen.Object);
        var places = new[] { 1, 2, 3 }.Select(number => map.Get($"cha_side/cha_aeria{number}_button/cursle").Active);
        Assert.Equal(isMoving, places.Contains(true));
        Assert.Equal(!isMoving, screen.m_Selected > 0);
    }

    /// <summary>Onto somebody, and beside all places, where nothing happens.</summary>
    [Fact]
    public void Who_is_dragged_onto_another_changes_places_with_him()
    {
        using var stage = WithParty(4);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse));
        player.OpenStatus();
        player.Do("decide", "戦 略");
        var heard = new List<int>();
        Bridge.Sound.Player = heard.Add;
        player.Do("down", "隊列");
        Assert.Single(heard);
        Vector2 waits = MiddleOf(EPrefab.Menu09_Strategy, 6), first = MiddleOf(EPrefab.Menu09_Strategy, 0);
        game.Drag(waits.X, waits.Y, first.X, first.Y);
        game.Step(20);
        Assert.Equal("3120..", Order(game));
        game.Drag(first.X, first.Y, first.X, 30);
        game.Step(20);
        game.Click(waits.X, waits.Y); // nobody was left picked
        game.Step(20);
        Assert.Equal("3120..", Order(game));
    }

    [Theory]
    [InlineData(4, EPrefab.Menu09_Strategy)]
    [InlineData(6, EPrefab.Menu09_Strategy04)]
    [InlineData(6, EPrefab.Menu_Jinkei, "陣形を変更する", "隊列変更")]
    public void Enter_puts_down_again_whom_a_click_has_picked(int members, EPrefab screen, params string[] clicks)
    {
        using var stage = WithParty(members);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse));
        player.OpenStatus();
        player.Do("", ["戦 略", "隊列", .. clicks]);
        var order = Order(game);
        Put(game, screen, 6);
        Assert.Contains("移動させたい場所を選んでください。", game.Text);
        game.Press(Engine.Key.Enter);
        game.Step(20);
        Assert.Contains("移動させたいキャラを選んでください。", game.Text);
        Assert.Equal(order, Order(game));
    }

    /// <summary>Through the menu, out of it again, and on through the mine until somebody comes.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void Who_came_in_fights_in_the_next_battle(Hand hand)
    {
        const int Steps = 400;
        using var game = new GameDriver();
        game.GoTo("zomer-mine:bridge-west");
        FieldMenuTests.KnowMenu(game.App);
        Gather(game, 4);
        game.Step(60);
        var player = new MenuHands(game, hand);
        player.OpenStatus();
        player.Do("decide", "戦 略");
        player.Do("down", "隊列");
        if (hand == Hand.Mouse)
        {
            Put(game, EPrefab.Menu09_Strategy, 6);
            Put(game, EPrefab.Menu09_Strategy, 0);
        }
        else
            player.Do("right left decide right decide");
        for (var i = 0; i < 6 && Bridge.Instance.IsActive; i++)
            if (hand == Hand.Mouse)
                player.Click(1080, 574);
            else
                player.Do("back");
        for (var step = 0; game.App.gamPha == Pha.Field; step++)
        {
            Assert.True(step < Steps);
            var isLeft = step % 2 == 0;
            if (hand == Hand.Mouse)
                player.Click(isLeft ? 448 : 688, 340);
            else
                game.Press(isLeft ? Key.Left : Key.Right, 20);
        }
        game.StepUntil(() => game.App.gamPha == Pha.Battle);
        game.Step(60);
        Assert.Equal(new[] { 3, 1, 2 }.Select(chr => game.Core.GetCharaMaxHP(game.App, chr)), game.App.btl_chr_hp_max.Take(3));
    }

    [Theory]
    [InlineData(1, "03", "left left decide right decide", 3)]
    [InlineData(2, "0134", "right down decide left decide", 1)]
    public void A_small_party_has_few_places(int members, string places, string keys, int cell)
    {
        using var stage = WithParty(members);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        player.OpenStatus();
        player.Do("decide down right");
        var map = UiMapper.Of(Screen(EPrefab.Menu09_Strategy).Object);
        Assert.Equal(places, string.Concat(Enumerable.Range(0, 9).Where(place => map.Get($"cha_side/cha_aeria{place + 1 + place / 3}_button").Active)));
        player.Do(keys);
        Assert.Equal(members - 1, game.Core.GetNarabiPosChr(game.App, cell));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Everybody_fights_as_the_player_wishes(Hand hand)
    {
        using var stage = WithParty(4);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        var tactics = new RoREZ.Info.Sakusen();
        player.OpenStatus();
        player.Do("decide", "戦 略");
        player.Do("right decide right right decide", "バランスタイプ", "攻撃タイプ");
        Assert.Equal("支援タイプ", tactics.GetSakusenName(0));
        player.Do("down decide right decide", "通常攻撃"); // by keys more often than never; a tap leads round to the beginning
        Assert.Equal(("カスタム", hand == Hand.Mouse ? 0 : 2, 3, 0), (tactics.GetSakusenName(0), tactics.GetCharaSakusen(0, 0), tactics.GetCharaSakusen(0, 1), tactics.GetCharaSakusen(0, 2)));

        player.Do("menu down decide", "全員の作戦", "攻撃タイプ");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_strategy05));
        player.Do("back", "やめておく");
        player.Do("decide decide", "攻撃タイプ", "作戦を変更する");
        Assert.Equal([1, 1, 1, 1, 0], Enumerable.Range(0, 5).Select(tactics.GetCharaSakusenNo));
        player.Do("decide", "全員の作戦内容を変更しました。");
        player.ReturnTo(EPrefab.Menu04_Status_00);
    }

    [Fact]
    public void Tabs_stay_while_everybodys_tactics_are_asked_and_turn_again_afterwards()
    {
        using var stage = WithParty(4);
        var player = new MenuHands(stage.Game, Hand.Pad);
        player.OpenStatus();
        player.Do("decide menu next back");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_strategy02));
        player.Do("next");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_Strategy));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Six_take_up_a_formation_and_change_places_in_it(Hand hand)
    {
        using var stage = WithParty(6);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        player.OpenStatus();
        player.Do("decide", "戦 略");
        player.Do("down", "隊列");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu09_Strategy04));
        player.Do("menu down decide", "陣形を変更する", "鷹の目の陣", "鷹の目の陣");
        Assert.Equal((1, 1), (game.Variables[Hensu.FormationType], game.Core.GetNarabiPosChr(game.App, 1)));
        if (hand == Hand.Mouse)
        {
            player.Do("", "隊列変更");
            Put(game, EPrefab.Menu_Jinkei, 0);
            Put(game, EPrefab.Menu_Jinkei, 1);
        }
        else
            player.Do("menu decide down decide");
        Assert.Equal((1, 0), (game.Core.GetNarabiPosChr(game.App, 0), game.Core.GetNarabiPosChr(game.App, 1)));
        player.ReturnTo(EPrefab.Menu09_Strategy04);
        Assert.Equal("鷹の目の陣", UiMapper.Of(Screen(EPrefab.Menu09_Strategy04).Object).Get<UiText>("formation_button/name/TEXT1").Text);

        // Somebody who waits comes in: he has the other's place in the formation, too.
        var place = game.Core.GetJinkeiChrPos(game.App, 1, 0);
        game.Core.MoveInLine(game.App, 6, place);
        Assert.Equal((3, "3"), (game.Core.GetNarabiPosChr(game.App, place), Order(game)[..1]));
        Assert.Equal([0, 1, 2, 3, 4, 5], game.Core.GetJinkeiNarabi(game.App, 1).Where(static chr => chr >= 0).Order());
        player.ReturnTo(EPrefab.Menu04_Status_00);
    }

    /// <summary>Only who moves somebody in the party's own order leaves the formation for it.</summary>
    [Theory]
    [InlineData("menu back", 1)]
    [InlineData("menu decide down decide back", 0)]
    public void A_look_at_the_own_order_leaves_the_formation_in_force(string keys, int inForce)
    {
        using var stage = WithParty(6);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        new RoREZ.Info.Jinkei().SetJinkeiState(1);
        new RoREZ.Info.Jinkei().SetJinkeiBtlPos(1);
        player.OpenStatus();
        player.Do("decide down menu");
        Assert.True(MenuHands.IsAwake(EPrefab.Menu_Jinkei));
        player.Do("up " + keys);
        Assert.Equal(inForce, game.Variables[Hensu.FormationType]);
    }

    [Fact]
    public void The_panels_below_the_formations_follow_who_changes_places()
    {
        using var stage = WithParty(6);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse));
        player.OpenStatus();
        player.Do("", "戦 略", "隊列", "陣形を変更する", "隊列変更");
        Put(game, EPrefab.Menu_Jinkei, 0);
        Put(game, EPrefab.Menu_Jinkei, 6);
        var panels = new List<UiText>();
        Screen(EPrefab.Menu_Base).Object.CollectInTree(panels);
        Assert.Equal("312045", Order(game));
        Assert.Equal(Order(game).Select(chr => $"{game.Core.chr_para_get(game.App, chr - '0', ParaValue.Hp)}"),
            panels.Where(static text => text.Object is { Name: "number_TEXT1", Parent.Name: "HPbar" }).Select(static text => text.Text));
    }

    /// <summary>The fee is paid to the last coin, and the fights begin; or the party goes, and nothing is paid.</summary>
    [Theory]
    [InlineData(Hand.Keys, true)]
    [InlineData(Hand.Pad, true)]
    [InlineData(Hand.Mouse, true)]
    [InlineData(Hand.Keys, false)]
    [InlineData(Hand.Mouse, false)]
    public void The_arena_lets_in_who_can_pay(Hand hand, bool fights)
    {
        const int Fee = 2660;
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                raw %c(ARENA=0)%
                enter the arena
                if 数 = 0
                    数 becomes 1
                「次の方。」
            """);
        var (game, app, player) = (stage.Game, stage.App, new MenuHands(stage.Game, hand));
        gameSystem.sint_set(app, app.scr_hensu, Hensu.Gold, Fee);
        if (hand == Hand.Mouse)
            game.Click(560, 20);
        game.StepUntil(static () => MenuHands.IsAwake(EPrefab.Game01_Arena));
        game.Step(40);
        if (hand != Hand.Mouse)
            player.Do("down"); // shows the cursor
        if (fights)
        {
            player.Do("decide", "ブロンズカップ");
            var map = UiMapper.Of(Screen(EPrefab.Game01_Arena02).Object);
            Assert.Equal("闘技コインx100 闘技コインx50", $"{map.Get<UiText>("coliseum/category1/TEXT2").Text} {map.Get<UiText>("coliseum/category2/TEXT2").Text}");
            if (hand == Hand.Mouse)
            {
                player.Select("", "難易度：特殊");
                game.Press(Engine.Key.Enter); // for the rank that is lit
                game.StepUntil("まだ挑戦できません。", 60);
                game.Step(40);
                player.Do("", "まだ挑戦できません。", "難易度：通常");
            }
            player.Do("decide left decide", "難易度：通常", "挑戦する");
        }
        else
        {
            player.Do("down decide", "シルバーカップ"); // not yet
            player.Do("decide", "まだ挑戦できません。");
            Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Game01_Arena02));
            if (hand == Hand.Mouse)
                player.Click(1080, 574);
            else
                player.Do("back");
        }
        game.StepUntil(() => app.scr_hensu[200] != 0, 300);
        Assert.Equal((fights ? 0 : Fee, fights ? 0 : 99, false), (stage.Gold, app.scr_hensu[Hensu.ArenaCup], Bridge.Instance.IsActive));
        Assert.False(Glb.Wk.menu_soft_key_draw); // the back key went with the screens
    }

    /// <summary>A message can ask for the order, too, and then goes on.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void The_story_asks_for_the_order(Hand hand)
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                show strategy
                数 becomes 1
            """);
        var (game, app) = (stage.Game, stage.App);
        if (hand == Hand.Mouse)
            game.Click(560, 20);
        game.StepUntil(static () => MenuHands.IsAwake(EPrefab.Menu09_Strategy));
        game.Step(40);
        Put(game, EPrefab.Menu09_Strategy, 0);
        Put(game, EPrefab.Menu09_Strategy, 3);
        Assert.Equal(0, game.Core.GetNarabiPosChr(app, 3));
        if (hand == Hand.Mouse)
            game.Click(1080, 574);
        else
            game.Press(Engine.Key.X);
        game.StepUntil(() => app.scr_hensu[200] != 0, 300);
        Assert.Equal((false, false), (Bridge.Instance.IsActive, Glb.Wk.menu_soft_key_draw));
    }

    /// <summary>A party of six, of whom three fight, has a button for it.</summary>
    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_party_of_six_changes_its_formation(Hand hand)
    {
        const int Fighters = 3;
        using var stage = new BattleStage();
        var (core, app, player) = (stage.Core, stage.App, new MenuHands(stage.Game, hand));
        core.battleScreens = new SeenBattleScreens();
        core.JinkeiDataInit(app);
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        stage.Begin([.. Enumerable.Repeat(new FighterValues(Agility: 90), Fighters)], [new(Hp: 5000, Agility: 5)]);
        AwaitCommands();
        player.Do("down decide", "陣形"); // round to the top
        Assert.True(MenuHands.IsAwake(EPrefab.Menu_Jinkei));
        if (hand == Hand.Mouse)
            player.Click(1080, 574);
        else
            player.Do("back");
        AwaitCommands();
        player.Do("decide", "陣形");
        player.Do("down decide", "鷹の目の陣", "鷹の目の陣");
        AwaitCommands();
        Assert.Equal((1, false), (app.btl_jinkei_type, Bridge.Instance.IsContainPrefab(EPrefab.Menu_Jinkei)));
        player.Do("decide", "陣形"); // not again at once
        Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Menu_Jinkei));

        void AwaitCommands()
        {
            stage.ReadLessons(() => MenuHands.IsAwake(EPrefab.Btl00_TOP) && !app.isBtlCommandMove, hand);
            stage.Step(2);
        }
    }
}
