using GDATA;
using QUESTDATA;
using RoREZ;
using RoREZ.Config;
using RoREZ.Examples;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Quest book, missions and pass, as players reach them, with each of their hands.</summary>
public sealed class RecordScreensTests : IDisposable
{
    const int Missions = 3, Quests = 5;

    readonly GameDriver game = new();

    public RecordScreensTests()
    {
        game.GoTo(3, 13, 18);
        game.Flags[Flg.Quests] = QuestState.UnderWay;
        game.Variables.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything has been explained
        game.Step(90);
    }

    public void Dispose() => game.Dispose();

    int Have(int item) => game.Core.GetItemHaveNum(game.App, item, false);

    MenuHands Open(Hand hand, int entry, string caption)
    {
        var hands = new MenuHands(game, hand);
        hands.OpenMenu();
        hands.Do(string.Concat(Enumerable.Repeat("down ", entry)) + "decide", caption);
        return hands;
    }

    void GoBack(Hand hand)
    {
        if (hand == Hand.Mouse)
            game.Click(1080, 574);
        else
            game.Press(hand, Key.X);
        game.Step(40);
    }

    static void AssertAwake(EPrefab screen) => Assert.True(MenuHands.IsAwake(screen), $"{screen} is awake");

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_quest_is_rewarded_from_the_book(Hand hand)
    {
        int quest = QDAT.sub_quest_narabi_tbl[0], reward = game.Core.GetSubQuestRewardItem(game.App, quest, 0), had = Have(reward);
        game.Flags[Flg.Quests + quest] = QuestState.Done;
        var hands = Open(hand, Quests, "シナリオ");
        Assert.Contains("目的：", game.Text);
        hands.Do("down decide", "クエスト");
        Assert.Contains("依頼人：ねこ好きのおばあさん", game.Text);
        hands.Do("decide", "報酬を受け取る");
        hands.Do("left decide", "はい");
        AssertAwake(EPrefab.Menu01_item);
        Assert.Equal((had + game.Core.GetSubQuestRewardNum(game.App, quest, 0), QuestState.Rewarded), (Have(reward), game.Flags[Flg.Quests + quest]));
        hands.ReturnTo(EPrefab.Menu08_Quest);
        hands.ReturnTo(EPrefab.Menu00_TOP);
        Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Menu_Base));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    public void While_no_chapter_is_under_way_none_is_selected_before_the_player_comes_to_the_list(Hand hand)
    {
        game.Flags[Flg.Quests] = QuestState.Done;
        var hands = Open(hand, Quests, "シナリオ");
        var list = (Menu08_Quest_View)Bridge.Instance.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu08_Quest))!;
        Assert.Equal((-1, 0), (list.m_Selected, list.Top));
        Assert.DoesNotContain("目的：", game.Text);
        Assert.True(InputFocus.Instance!.GetIsTabMode(list.Layer)); // that is where Enter leads into the list
        hands.Select("right", Bridge.Quest.GetInfo(0, true)[0].quest_text!); // from the tabs to the list
        Assert.Equal(0, list.m_Selected);
        Assert.Contains("目的：", game.Text);
    }

    [Fact]
    public void A_finger_beside_the_list_selects_no_chapter_so_that_the_next_tap_decides_nothing()
    {
        game.Flags[Flg.Quests] = QuestState.Done;
        Open(Hand.Keys, Quests, "シナリオ");
        var list = (Menu08_Quest_View)Bridge.Instance.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu08_Quest))!;
        game.Tap(568, 2);
        game.Step(10);
        Assert.Equal((-1, false), (list.m_Selected, Driver.KeyInputFlag));
    }

    [Fact]
    public void The_book_brings_the_party_to_whoever_asks_and_shows_what_was_said()
    {
        game.Flags[Flg.Quests + QDAT.sub_quest_narabi_tbl[0]] = QuestState.UnderWay;
        ExampleParty.Talk(game.Core, 12);
        var hands = Open(Hand.Keys, Quests, "シナリオ");
        hands.Do("down decide");
        game.Press(Key.V);
        game.Step(40);
        AssertAwake(EPrefab.Menu08_Rireki);
        Assert.Equal(Color.FromRgb(0x00CA4C), game.Find("●アルト").Color);
        var lastLine = Bridge.game_system.GetRirekiText(game.App)[^1];
        float PlaceOfLast() => ViewBase.GetScreenRect(game.Find(lastLine).Rect, isReverseY: true).Y;
        var end = PlaceOfLast();
        hands.Do("up"); // it opens at the end
        Assert.True(PlaceOfLast() > end);
        hands.Do("back");
        Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Menu08_Rireki));
        hands.Do("decide");
        hands.Do("left decide");
        var client = QDAT.sub_quest_rura_tbl[0];
        game.StepUntil(() => game.Variables[Hensu.Map] == client[0] && game.App.gamPha == Pha.Field && !Bridge.Instance.IsActive);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Rewards_of_missions_and_pass_are_received(Hand hand)
    {
        const int ShopVisit = 4;
        var mission = GDAT.panelMissionData[ShopVisit];
        var (free, had) = (game.Core.GetPassReward(0, 0), Have(mission[2]));
        game.Core.PanelMissionCounterAdd(game.App, ShopVisit, 1);
        game.Core.BtlPassCounterAdd(game.App, 100);
        var hands = Open(hand, Missions, "表彰");
        Assert.Contains(Line(mission[2], mission[3]), game.Text);
        hands.Do("decide", "町のお店で買い物をする");
        Wait(EPrefab.Btl07_Result01);
        AssertReceived(mission[2], mission[3]);
        Assert.Equal(had + mission[3], Have(mission[2]));
        GoBack(hand);

        had = Have(free.Item);
        if (hand == Hand.Mouse)
            hands.Do("", "アルカナパス");
        else
        {
            game.Press(hand, Key.P);
            game.Step(40);
        }
        Wait(EPrefab.Menu12_BtlPass_LvUp);
        if (hand == Hand.Mouse)
            GoBack(hand);
        else
        {
            game.Press(hand, "Enter"); // whoever has read it goes on
            game.Step(40);
        }
        Assert.False(Bridge.Instance.IsContainPrefab(EPrefab.Menu12_BtlPass_LvUp));
        Assert.Contains(Line(free.Item, free.Count), game.Text);
        hands.Do("decide", "一括受取"); // both rows have the same prize
        Wait(EPrefab.Btl07_Result01);
        AssertReceived(free.Item, free.Count);
        Assert.Equal(had + free.Count, Have(free.Item));
        hands.ReturnTo(EPrefab.Menu00_TOP);
        Assert.Equal(0, game.Core.GetNowBtlPassExp(game.App));

        void Wait(EPrefab screen)
        {
            game.StepUntil(() => Bridge.Instance.IsContainPrefab(screen), 300);
            game.Step(40);
        }

        // The list of rewards says what it was, and how many. What it is good for is read on its own.
        void AssertReceived(int item, int count)
        {
            Assert.Contains($"入手したアイテム\n{Line(item, count)}", game.Text);
            hands.Do("details", "アイテム詳細");
            AssertAwake(EPrefab.Menu01_item);
            Assert.DoesNotContain("初級", game.Text);
            hands.ReturnTo(EPrefab.Btl07_Result01);
        }

        string Line(int item, int count) => $"{game.Core.GetItemName(game.App, item)}\n×\n{count}\n";
    }

    [Fact]
    public void A_reward_without_room_waits()
    {
        const int ShopVisit = 4;
        var item = GDAT.panelMissionData[ShopVisit][2];
        game.Core.GiveReward(game.App, item, 99 - Have(item));
        game.Core.PanelMissionCounterAdd(game.App, ShopVisit, 1);
        Open(Hand.Keys, Missions, "表彰").Do("decide");
        Assert.Contains("報酬アイテムの所持上限を超えるため受け取れません。", game.Text);
        Assert.Equal((99, true), (Have(item), game.Core.HasMissionReward(game.App, ShopVisit)));
    }

    [Theory]
    [InlineData(0, "まだアルカナパスポイントが足りていません。")]
    [InlineData(99, "報酬のアイテムが所持上限を超えるため受け取れません。")]
    public void The_pass_says_why_a_reward_cannot_be_had(int held, string why)
    {
        var reward = game.Core.GetPassReward(0, 0).Item;
        game.Core.GiveReward(game.App, reward, held - Have(reward));
        Open(Hand.Keys, Missions, "表彰");
        game.Press(Key.P);
        game.Step(40);
        game.Press(Key.Enter);
        game.Step(20);
        Assert.Equal(why, game.Find(why).Text);
    }

    [Theory]
    [InlineData(799, false)]
    [InlineData(800, true)]
    public void Premium_stones_open_the_second_row_of_the_pass(int stones, bool isEnough)
    {
        var premium = game.Core.GetPassReward(0, 1);
        var had = Have(premium.Item);
        game.Core.BtlPassCounterAdd(game.App, 100);
        game.Core.TakeNewPassLevel(game.App);
        game.Core.kakin_dat_set(game.App, stones, 0);
        var hands = Open(Hand.Keys, Missions, "表彰");
        game.Press(Key.P);
        game.Step(40);
        game.Press(Key.C);
        game.Step(40);
        AssertAwake(EPrefab.Menu12_BtlPass01);
        hands.Do("left decide");
        if (isEnough)
            hands.Do("left decide");
        hands.Do("decide");
        hands.ReturnTo(EPrefab.Menu12_BtlPass00);
        Assert.Equal(!isEnough, game.Text.Contains("プレミアムパスを解放"));
        hands.Do("right decide");
        game.Step(300);
        Assert.Equal((isEnough, isEnough ? 0 : stones, isEnough ? had + premium.Count : had),
            (game.Core.IsPremiumPassOn(game.App), game.Core.kakin_dat_get(game.App), Have(premium.Item)));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Missions_and_pass_lead_back_to_the_field(Hand hand)
    {
        const int MissionsButton = 28;
        game.Press(Key.C);
        game.Step(20);
        game.Core.hard_key_move(game.App, MissionsButton);
        game.Press(Key.Enter);
        game.StepUntil(() => MenuHands.IsAwake(EPrefab.Menu06_Trophy));
        game.Step(40);
        if (hand == Hand.Mouse)
            new MenuHands(game, hand).Do("", "アルカナパス", "表彰画面へ", "アルカナパス");
        else
            foreach (var key in (ReadOnlySpan<Key>)[Key.P, Key.E, Key.P])
            {
                game.Press(hand, key);
                game.Step(40);
            }
        AssertAwake(EPrefab.Menu12_BtlPass00);
        Assert.Equal(Pha.BattlePass, game.App.gamPha);
        for (var presses = 0; Bridge.Instance.IsActive && presses < 3; presses++)
            GoBack(hand);
        game.Step(40);
        Assert.Equal((Pha.Field, 0, false), (game.App.gamPha, game.App.mnuFlg, Bridge.Instance.IsActive));
    }
}
