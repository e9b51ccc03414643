using Glb;
using quest_inf;

namespace Valtena.Game.Tests;

/// <summary>Quests: when they are done, what the quest book says of them and what they pay.</summary>
public sealed class QuestTests : IDisposable
{
    const int Sub = QesutTab.SUB, FirstSub = 130, StoryQuests = 52;

    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    ref sbyte State(int quest) => ref App.scr_flg[Flg.Quests + quest];

    static int PlaceOf(int quest) => Array.IndexOf(QUESTDATA.QDAT.sub_quest_narabi_tbl, (short)quest);

    [Theory] // what is looked at, which one, how much is wanted; whether 60 of it are enough
    [InlineData(0, 300, 60, true)]
    [InlineData(1, 300, 61, false)]
    [InlineData(2, 12, 60, true)]
    [InlineData(3, 0, 60, true)]
    [InlineData(4, 0, 61, false)]
    [InlineData(5, 2, 60, true)]
    [InlineData(7, 0, 1, false)] // there is no such thing
    [InlineData(10, 0, 60, true)]
    [InlineData(14, 0, 61, false)]
    [InlineData(16, 3, 1, true)]
    [InlineData(16, 4, 1, false)]
    public void A_condition_holds_from_its_value_on(short kind, short index, short least, bool holds)
    {
        var variables = App.scr_hensu;
        App.scr_flg[300] = 60;
        Core.item_set(App, 12, 60, 0);
        foreach (var variable in new[] { 300, Hensu.Gold, Hensu.GuildCoins, Hensu.Level + 2, Hensu.BestWeapon, 1234 })
            variables[variable] = 60;
        variables[Hensu.ScriptBits] = 1 << 3;
        Assert.Equal(holds, Core.GetSubQuestValue(App, new[,] { { kind, index, least } }));
        Assert.False(Core.GetSubQuestValue(App, new short[,] { { kind, index, least }, { 1, 301, 1 } }));
    }

    [Theory]
    [InlineData(40, 4)]
    [InlineData(FirstSub, 1)]
    [InlineData(164, 35)]
    [InlineData(-1, 0)]
    public void Quests_have_their_numbers_in_the_book(int quest, int number) => Assert.Equal(number, Core.GetQuestNo(App, quest));

    [Fact]
    public void Defeated_enemies_count_for_the_quest_that_asks_for_them()
    {
        const int Dragons = 152, Dragon = 136, Counter = 120;
        App.scr_flg[Flg.Vehicle] = Vehicle.Ship; // where enemies live
        Core.sub_quest_count_up(App, Dragon);
        Assert.Equal((0, ""), (App.scr_hensu[Counter], Core.GetQuestDat(App, PlaceOf(Dragons), Sub)!.quest_cnt_text));
        State(Dragons) = 1;
        Core.sub_quest_count_up(App, Dragon + 1);
        Core.sub_quest_count_up(App, Dragon);
        Assert.Equal("達成まであと１", Core.GetQuestDat(App, PlaceOf(Dragons), Sub)!.quest_cnt_text);
        Core.sub_quest_count_up(App, Dragon);
        Core.sub_quest_count_up(App, Dragon);
        Assert.Equal((2, "達成まであと０"), (App.scr_hensu[Counter], Core.GetSubqueCountText(App, Dragons)));

        State(133) = 1; // two of item 429
        Core.item_set(App, 429, 1, 0);
        Assert.Equal("達成まであと１", Core.GetSubqueCountText(App, 133));
        State(133) = 2;
        Core.item_set(App, 429, 0, 0); // handed over
        Assert.Equal("達成まであと０", Core.GetSubqueCountText(App, 133));
    }

    [Fact]
    public void A_reward_waits_for_room_and_comes_once()
    {
        const int Masks = 135, Battery = 32; // pays with three of them
        var place = PlaceOf(Masks);
        State(Masks) = 1;
        Assert.Empty(Core.SetQuestItem(App, place, Sub, false, false));
        State(Masks) = 2;
        Core.item_set(App, Battery, 97, 0);
        Assert.True(Core.SubQuestItemOverChk(App, place));
        Assert.Empty(Core.SetQuestItem(App, place, Sub, false, false));
        Assert.Equal((2, 97), (State(Masks), Core.item_get(App, Battery)));
        Core.item_set(App, Battery, 96, 0);
        Assert.Equal(3, Core.SetQuestItem(App, place, Sub, false, list: true)[0].num); // only told
        Assert.Equal((2, 96), (State(Masks), Core.item_get(App, Battery)));
        Core.SetQuestItem(App, place, Sub, false, false);
        Core.scr_flg_set(App, Flg.Quests + Masks, 3); // who asked for it says so too
        Assert.Equal((3, 99, 1, Battery, 3), (State(Masks), Core.item_get(App, Battery), Wk.get_item_list_cnt, Wk.get_item_list[0], Wk.get_item_list_num[0]));
        Assert.Equal((1, 1), (App.scr_hensu[Hensu.MissionCounters + 20], App.scr_hensu[Hensu.MissionCounters + 30]));
        Core.item_set(App, Battery, 0, 0);
        Assert.Empty(Core.SetQuestItem(App, place, Sub, false, false));
        Assert.Equal((0, 0), (Core.item_get(App, Battery), Wk.get_item_list_cnt));
    }

    [Fact]
    public void Every_quest_can_be_read_done_and_paid()
    {
        for (var quest = FirstSub; quest < FirstSub + Hensu.SubQuestCount; quest++)
        {
            State(quest) = 1;
            Assert.False(Core.SubQuestClearCheck(App, quest - FirstSub));
            App.scr_hensu[Hensu.SubQuests + quest - FirstSub] = 99;
            Assert.True(Core.SubQuestClearCheck(App, quest - FirstSub));
            State(quest) = 2;
            var told = Core.GetOrderInfo(App, PlaceOf(quest))!;
            Assert.All([told.quest_name, .. told.quest_setumei[..4], told.quest_setumei[5]], text => Assert.NotEqual("", text));
            Assert.DoesNotContain("%", string.Concat(told.quest_setumei));
            var reward = Assert.Single(Core.RecieveSetQuestItem(App, PlaceOf(quest), Sub, false, false));
            Assert.True(Core.item_get(App, reward.itemId) >= reward.num && Core.GetItemName(App, reward.itemId).Length > 0, $"quest {quest}");
        }
        Assert.Equal((Hensu.SubQuestCount, Hensu.SubQuestCount, Hensu.SubQuestCount), (Core.get_quest_clear_num(), Core.get_quest_num(App, 0, Sub), Core.get_quest_num(App, 1, Sub)));

        for (var place = 0; place < StoryQuests; place++)
        {
            var quest = QUESTDATA.QDAT.quest_narabi_tbl[place];
            State(quest) = 2;
            var told = Core.GetQuestDat(App, place, QesutTab.STORY)!;
            Assert.StartsWith("場所：", told.quest_place_name);
            Assert.StartsWith("目的：", told.quest_req_name);
        }
        Assert.Equal(StoryQuests, Core.GetQuestInfo(App, QesutTab.STORY, true, -1).Count);
    }

    [Fact]
    public void The_quest_book_tells_the_way_to_the_goal_of_now()
    {
        const int WhiteCoat = 16, PlaceInBook = 21, BeforeCaptain = 175, SupperWaits = 180;
        State(WhiteCoat) = 1;
        foreach (var (value, where) in ((int, string)[])[(BeforeCaptain, "隊長の詰所"), (SupperWaits, "小さな家")])
        {
            App.scr_hensu[Hensu.Story + 1] = (short)value;
            var told = Core.GetQuestDat(App, PlaceInBook, QesutTab.STORY)!;
            Assert.Contains(where, string.Concat(told.quest_setumei));
            Assert.Equal(value == BeforeCaptain, string.Concat(told.quest_setumei).Contains("隊長"));
        }
    }

    [Fact]
    public void The_quest_book_shows_what_is_known()
    {
        var story = Core.GetQuestInfo(App, QesutTab.STORY, true, -1);
        Assert.Equal("１.？？？？？？？？", Assert.Single(story).quest_text);
        (State(0), State(1), State(3)) = (2, 1, 1); // the third one has not begun
        story = Core.GetQuestInfo(App, QesutTab.STORY, true, -1);
        Assert.Equal(["１.草原の目覚め", "２.ねこの町"], story.Select(quest => quest.quest_text));
        Assert.Equal(("ストーリー２", "場所：カッツェの町", 1), (story[1].quest_no_text, story[1].quest_place_name, story[1].quest_status));
        Assert.Equal((3, 1), (Core.get_quest_num(App, 1, QesutTab.STORY), Core.get_quest_num(App, 0, QesutTab.STORY)));

        State(148) = 1; // third in the book
        var request = Core.GetQuestInfo(App, Sub, false, 2)[0];
        Assert.Equal(("クエスト３", "３.羊のふりをする獣", true), (request.quest_no_text, request.quest_text, request.open));
        Assert.Equal(["依頼人：丘の羊飼い", "場　所：ゼーフントの町"], request.quest_setumei.Take(2));
        Assert.Equal(["：アレスケルア習得書ｘ1", ""], request.quest_setumei.Skip(5));
        Assert.Equal((Hensu.SubQuestCount, 0), (Core.GetQuestInfo(App, Sub, true, -1).Count, Core.GetQuestInfo(App, Sub, false, -1).Count));

        State(132) = 2; // to be rewarded yet
        Assert.Equal(0, Core.get_quest_num(App, 0, Sub));
        (State(130), State(132), State(150)) = (1, 3, 1);
        Core.set_quest_list(App, Sub);
        Assert.Equal([130, 132, 148, 150], App.have_item_list[..App.have_item_list_max]);
        Assert.Equal((2, 0, 3, 0), (Next(0, 1), Next(3, 1), Next(0, 0), Next(2, 0)));
        (State(130), State(148), State(150)) = (3, 3, 3);
        Assert.Equal(-1, Next(1, 1));

        int Next(int from, int forward) => Core.get_quest_no_end_num(App, 0, from, forward);
    }

    [Theory] // progress of the fourth story
    [InlineData(4, false)]
    [InlineData(5, true)]
    [InlineData(64, true)]
    [InlineData(65, false)]
    public void Nobody_is_sent_to_the_stars_before_the_airship(short progress, bool isLocked)
    {
        App.scr_hensu[Hensu.Story + 3] = progress;
        Assert.Equal((isLocked, false), (Core.IsWarpLockQuest(App, 15), Core.IsWarpLockQuest(App, 14)));
        App.scr_hensu[Hensu.SubQuests + QUESTDATA.QDAT.sub_quest_narabi_tbl[15] - FirstSub] = 99;
        Assert.Equal(!isLocked, Core.SubQuestClearCheck(App, false, false)); // the menu tells that somebody waits
    }
}
