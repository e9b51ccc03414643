using RoREZ.Info;
using RoREZ.Parts;

namespace Valtena.Game.Tests;

/// <summary>What screens are told of missions, the pass, the room where ice thaws, the bestiary and the arena.</summary>
public sealed class RewardScreenTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    void Reach(int mission, int count = 1) => Core.PanelMissionCounterAdd(App, mission, count);

    [Fact]
    public void Missions_stand_in_the_order_in_which_they_matter()
    {
        Reach(5, 2); // of ten
        Reach(6, 2);
        (Vars[Hensu.MissionCounters + 8], Vars[Hensu.MissionClears + 8]) = (1, 1);
        Reach(3);
        Reach(0);
        Vars[Hensu.MissionCounters + 7] = 0;
        var told = new Trophy(0);
        Assert.Equal([0, 3, 5, 6, 4, 1, 2, 7, 8, 9], told.m_trophyData.Select(static mission => mission.missionIdx));
        Assert.Equal((true, false, true, false), (told.isClearMissionOn[0], told.isClearMissionOn[1], told.isClearMissionOnAll, told.isAllHousyuuHaveMax));
        var first = told.m_trophyData[0];
        Assert.Equal(("オプション画面を見る", "ヒールカプセル", 3, 0), (first.missionTitle, first.ItemName, first.ItemCount, first.missionIconIdx));
    }

    [Fact]
    public void All_rewards_with_room_are_received_once()
    {
        Core.kakin_dat_set(App, 0, 0);
        for (var mission = 0; mission < 9; mission++)
            Reach(mission, 10);
        Core.item_set(App, 0, 97, 0); // three more do not fit
        var screen = new Trophy(0);
        screen.MissionHousyuuSet(-1);
        Assert.Equal((97, 2, 25), (Core.item_get(App, 0), Core.item_get(App, 12), Core.kakin_dat_get(App)));
        Assert.Equal((9, 9, 1, 1), (App.get_item_cnt, screen.GetItemPackCount(), Core.GetMissionClearCount(App, 9), App.sys_save[183]));
        screen = new Trophy(0);
        Assert.Equal((true, true, true), (screen.isClearMissionOnAll, screen.isAllHousyuuHaveMax, screen.IsHaveItemMax(0)));
        Core.item_set(App, 0, 0, 0);
        screen.MissionHousyuuSet(0);
        screen.MissionHousyuuSet(0);
        Assert.Equal((3, 0, false), (Core.item_get(App, 0), App.get_item_cnt, new Trophy(0).isClearMissionOnAll));
    }

    [Fact]
    public void The_second_row_of_the_pass_is_paid_once()
    {
        var (free, premium) = (Core.GetPassReward(0, 0), Core.GetPassReward(0, 1));
        Assert.False(new BtlPass().isClearMissionOnAll);
        Core.BtlPassCounterAdd(App, 100);
        Core.kakin_dat_set(App, 1000, 0);
        var screen = new BtlPass();
        screen.BtlPassHousyuuSet(0, BtlPass.BPASS_TYPE_PREMIUM);
        Assert.Equal((0, true, true), (Core.item_get(App, premium.Item), screen.m_btlPassData[0].isClear[1], screen.isClearMissionOnAll));
        screen.PremiumPassUnLock();
        screen.PremiumPassUnLock();
        Assert.Equal((200, true), (screen.GetHaveKakinPoint(), screen.IsPremiumPassOn()));
        screen.BtlPassHousyuuSet(-1, 0);
        screen.BtlPassHousyuuSet(-1, 0);
        Assert.Equal(free.Count + premium.Count, Core.item_get(App, free.Item)); // the same prize in both
        Assert.Equal((true, true, false), (screen.m_btlPassData[0].isEnd[0], screen.m_btlPassData[0].isEnd[1], screen.isClearMissionOnAll));
        Core.BtlPassCounterAdd(App, 9900);
        Assert.Equal((0, 100, 100), (new BtlPass().m_CursorStart, screen.GetNowBtlPassLv(), screen.GetNowBtlPassExp()));
    }

    [Theory] // grade of the room, minutes since it began; ready, of how many, percent, minutes left
    [InlineData(0, 0, 0, 36, 0, 720)]
    [InlineData(0, 150, 7, 36, 20, 570)]
    [InlineData(4, 150, 12, 60, 20, 570)]
    [InlineData(0, 720, 36, 36, 100, 0)]
    [InlineData(0, 10_000, 36, 36, 100, 0)]
    [InlineData(0, -500, 0, 36, 0, 1220)] // the clock was set back
    public void Ice_thaws_by_the_clock(short grade, int minutes, int ready, int most, int percent, int left)
    {
        var room = new Hatake();
        Vars[Hensu.FarmGrade] = grade;
        Core.SetPlotStart(App, 0, Core.getUtcTime().AddMinutes(-minutes));
        Assert.Equal(((ready, most), percent), (room.GetSyuusyuuItemValueAll(), room.GetSyuusyuuryouPercentage()));
        Assert.InRange(room.GetNokoriJikan().TotalMinutes, left - 1, left + 1);
    }

    [Fact]
    public void Thawed_things_are_handed_over_and_the_room_begins_anew()
    {
        var room = new Hatake();
        Core.SetPlotStart(App, 0, Core.getUtcTime().AddMinutes(-101)); // five pieces
        Array.Copy(new short[] { 120, 5, 513, 5, 300, 7 }, 0, Vars, Hensu.FarmItems, 6);
        room.KaitouStart();
        Assert.Equal((2, 1, 1, 1, 0), (Held(5), Held(120), Held(300), Core.GetGuildCoin(App), Held(7)));
        Assert.Equal((4, 0), (room.GetItemPackCount(), room.GetSyuusyuuItemValue()));
        Assert.Equal([5, 120, 300, 513], App.getItem_pack[..4]);
        Assert.Equal((4, 5, 120, 513, 300), (room.GetItemCateCategoryCount(), App.get_item_category_tbl[0], App.get_item_category_tbl[1], App.get_item_category_tbl[2], App.get_item_category_tbl[3]));

        int Held(int item) => Core.item_get(App, item);
    }

    [Fact]
    public void A_clock_that_is_set_forward_for_a_harvest_and_back_is_found_out()
    {
        var (room, clock) = (new Hatake(), game.Runtime.Clock);
        var honest = clock.Now;
        room.HatakeDataInit();
        clock.Now = () => honest().AddHours(12);
        Assert.Equal(100, room.GetSyuusyuuryouPercentage());
        room.KaitouStart();
        Assert.False(room.IsTimeInjustice());
        clock.Now = honest;
        Assert.Equal(0, room.GetSyuusyuuItemValue());
        room.KaitouStart();
        Assert.Equal((true, 1), (room.IsTimeInjustice(), room.GetTimeInjusticeCount()));
    }

    [Theory] // how often the clock was turned; for how many seconds the room stays closed
    [InlineData(2, 0)]
    [InlineData(3, 1800)]
    [InlineData(4, 3600)]
    [InlineData(6, 10800)]
    public void Who_turns_the_clock_again_and_again_waits(sbyte times, int seconds)
    {
        var room = new Hatake();
        App.sys_save[SysByte.ClockChanges] = times;
        Assert.True(room.IsTimeInjustice());
        room.SetTimeInjustice();
        Assert.Equal((false, seconds, seconds > 0 ? 1 : 0),
            (room.IsTimeInjustice(), gameSystem.bdat_get(App, App.sys_save, SysByte.FarmLockSeconds, 2), App.sys_save[SysByte.FarmLocked]));
    }

    [Fact]
    public void The_room_has_random_numbers_of_its_own()
    {
        var seed = gameSystem.get_seed(App);
        Assert.Equal(Freeze(), Freeze()); // from the same state of its own the same things, whatever the game has drawn meanwhile
        var first = Vars[Hensu.FarmItems..(Hensu.FarmItems + Hensu.FarmItemsLength)];
        new Hatake().GetItemSet();
        Assert.NotEqual(first, Vars[Hensu.FarmItems..(Hensu.FarmItems + Hensu.FarmItemsLength)]);
        Assert.All(first, static item => Assert.Contains(item, GDATA.GDAT.thaw_tbl.Where(static row => row[3] == 0).Select(static row => row[0]))); // the story has not begun

        short[] Freeze()
        {
            for (var word = 0; word < 4; word++)
                gameSystem.sint_set2(App, Vars, Hensu.FarmRandom + 4 * word, 7 + word);
            new Hatake().GetItemSet();
            Assert.Equal(seed, gameSystem.get_seed(App));
            gameSystem.srnd(App);
            seed = gameSystem.get_seed(App);
            return Vars[Hensu.FarmItems..(Hensu.FarmItems + Hensu.FarmItemsLength)];
        }
    }

    [Fact]
    public void Texts_of_the_arena_and_the_bestiary()
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        var arena = new Arena();
        Assert.Equal(["闘技コインx500", "闘技コインx250", "アイテム使用禁止"], Enumerable.Range(0, 3).Select(row => arena.GetArenaCommentText(1, 1, row)));
        Assert.Equal(("特殊", "難易度：通常"), (arena.GetArenaRankText(1, true), arena.GetArenaRankText(0, false)));
        var bestiary = new Zukan();
        Array.Clear(App.monster_dat_tbl[0]);
        (App.monster_dat_tbl[0][9], App.monster_dat_tbl[0][6]) = (-1, 70);
        Assert.Equal(("：70", "：∞", "：------"), (bestiary.GetZukanHP(1), bestiary.GetZukanHP(287), bestiary.GetZukanGold(1)));
        Assert.Equal((7, 8), (bestiary.GetZokuIdx(1, false), bestiary.GetZokuIcon().Count));
        Assert.DoesNotContain(null, new Mission().GetQuestIconList());
    }
}
