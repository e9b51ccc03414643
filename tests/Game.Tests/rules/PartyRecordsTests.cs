using GDATA;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Missions, the battle pass, play counters, and premium stones.</summary>
public sealed class PartyRecordsTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    int Count(int mission) => Vars[Hensu.MissionCounters + mission];

    [Fact]
    public void A_mission_counts_to_its_goal_and_helps_the_last_of_its_tab()
    {
        Core.PanelMissionCounterAdd(App, 12, 79); // 80 are wanted, once
        Assert.Equal((79, 0, false), (Count(12), Count(19), Core.IsClearMission(App, 12)));
        Core.PanelMissionCounterAdd(App, 12, 5);
        Core.PanelMissionCounterAdd(App, 12, 5);
        Core.PanelMissionCounterSet(App, 12, 500);
        Assert.Equal((80, 1), (Count(12), Count(19)));
        var row = GDAT.panelMissionData[12];
        var before = row[1];
        row[1] = 10000; // as often as one likes
        Core.PanelMissionCounterAdd(App, 12, 165);
        Assert.Equal((245, 3), (Count(12), Count(19)));
        Core.PanelMissionCounterAdd(App, 12, 65000);
        Assert.Equal((32767, 9), (Count(12), Count(19))); // the last one needs no more than 9
        row[1] = before;
    }

    [Fact]
    public void Tabs_open_one_after_another_and_rewards_of_the_last_missions_are_shared()
    {
        Assert.Equal((1, 0, false), (Core.GetMissionTabMax(App), Core.GetMissionNoneEndTab(App), Core.IsPanelMissionCleared(App)));
        for (var mission = 0; mission < 9; mission++)
        {
            Core.PanelMissionCounterAdd(App, mission, 10);
            Vars[Hensu.MissionClears + mission] = 1;
        }
        Assert.Equal((2, 0, true), (Core.GetMissionTabMax(App), Core.GetMissionNoneEndTab(App), Core.IsPanelMissionCleared(App)));
        App.sys_save[Core.GetShareSaveRewardIdx(9)] = 1; // taken in another game
        Assert.Equal((true, 1, false), (Core.IsEndMission(App, 9, 0), Core.GetMissionNoneEndTab(App), Core.IsPanelMissionCleared(App)));
    }

    [Fact]
    public void The_pass_ends_at_level_100_and_each_reward_waits_once()
    {
        Core.BtlPassCounterAdd(App, 99);
        Assert.False(Core.IsBtlPassMissionClear(App, 0));
        Core.BtlPassCounterAdd(App, 1);
        gameSystem.sint_bit_set(App, Vars, Hensu.PassRewards, Hensu.PassRewardsLength, 1, 1);
        Assert.Equal((false, true, true, false), (Core.IsClearBtlPass(App, 0), Core.IsClearPBtlPass(App, 0), Core.IsEndBtlPass(App, 0), Core.IsEndPBtlPass(App, 0)));
        Core.BtlPassCounterAdd(App, 9899);
        Assert.Equal((99, 99), (Core.GetNowBtlPassLv(App), Core.GetNowBtlPassExp(App)));
        Core.BtlPassCounterAdd(App, 50);
        Assert.Equal((100, 0), (Core.GetNowBtlPassLv(App), Core.GetNowBtlPassExp(App)));
        App.sys_save[312] = 1;
        Assert.Equal((true, false), (Core.IsEndBtlPass(App, 19, 1), Core.IsEndBtlPass(App, 19, 0)));
    }

    [Theory] // counter, before, given, afterwards
    [InlineData(Hensu.MostOverkills, 150, 120, 150)]
    [InlineData(Hensu.MostOverkills, 150, 20000, 9999)]
    [InlineData(Hensu.BoxesOpened, 9998, 5, 9999)]
    [InlineData(Hensu.Counter1382, 990, 20, 999)]
    [InlineData(Hensu.Gold, 5, 20, 5)] // no counter
    public void Counters_have_limits(int counter, int before, int given, int after)
    {
        Vars[counter] = (short)before;
        Core.Update_Counter(App, counter, given);
        Assert.Equal(after, Vars[counter]);
    }

    [Fact]
    public void Trophies_have_three_grades_and_are_never_lost()
    {
        gameSystem.sint_set(App, Vars, Hensu.Steps, 49_998);
        Core.Update_Counter(App, Hensu.Steps, 1);
        Assert.Equal(2, App.scr_flg[Flg.Trophies]);
        Core.Update_Counter(App, Hensu.Steps, 1);
        Vars[Hensu.MostHits] = 15;
        gameSystem.slong_set(Vars, Hensu.MostDamage, 70_000);
        Core.trophy_data_chk(App, -1);
        Vars.AsSpan(Hensu.Steps, 2).Clear();
        Core.trophy_data_chk(App, -1);
        Assert.Equal([3, 0, 1, 3, 0], App.scr_flg[Flg.Trophies..(Flg.Trophies + 5)]);
    }

    [Fact]
    public void A_saved_games_texts_name_its_own_party()
    {
        App.sav_tmp_dat_name[4][2] = "レイナ";
        Assert.Equal("レイナと%と%P", Core.get_sav_pname_chg(App, "%P2と%P9と%P", 4));
    }

    [Fact]
    public void Stones_keep_their_balance()
    {
        Core.kakin_dat_read(App);
        Assert.Equal(0, Core.kakin_dat_get(App));
        Core.kakin_dat_set(App, 99_995, 0);
        var offset = gameSystem.sint_get(App, App.kakin_hensuD2, 98);
        Core.kakin_dat_add(App, 10, 0);
        Assert.Equal((99_999, 99_999, offset + 10), (Core.kakin_dat_get(App), gameSystem.sint_get(App, App.kakin_hensuD, 98), gameSystem.sint_get(App, App.kakin_hensuD2, 98)));
        Core.kakin_point_set(App, 0, 1);
        Core.kakin_point_set(App, 40, 1);
        Core.kakin_point_add(App, 2, 1);
        Core.kakin_point_add(App, 3, 1);
        Assert.Equal(40, Core.kakin_dat_get(App));
        Core.kakin_point_add_ctrl(App);
        Core.kakin_point_add_ctrl(App);
        Assert.Equal(45, Core.kakin_dat_get(App));
        Core.kakin_dat_add(App, -50, 0); // nobody owes any
        Assert.Equal(0, Core.kakin_dat_get(App));
    }

    [Fact]
    public void A_payment_reaches_the_disk_with_the_game_that_holds_the_goods()
    {
        const int Slot = gameSystem.FirstSlotRecord;
        game.GoToTitle();
        Core.kakin_dat_set(App, 500, 1);
        game.Step();
        Core.kakin_point_add(App, -100, 0);
        Core.AddTicket(App, 3);
        Assert.Equal((500, 0), OnDisk());
        Core.setRecord(App, Slot, App.any_buff, 100);
        Assert.Equal((400, 3), OnDisk());
        Core.kakin_point_add(App, -100, 0);
        game.Step(); // without a game at the latest now
        Assert.Equal((300, 3), OnDisk());
        Core.KakinAdd(App, -50); // with the next game that is saved
        game.Step();
        Assert.Equal((300, 3), OnDisk());
        Core.game_save(App, 0, 0);
        Assert.Equal((250, 3), OnDisk());
        Core.KakinAdd(App, -50);
        Assert.True(Core.game_load(App, 0)); // the goods are gone with that game
        Assert.Equal(250, Core.kakin_dat_get(App));

        Directory.CreateDirectory(Path.Combine(game.Folder, "unfinished")); // as on a full disk, which still has room for the balance
        Core.KakinAdd(App, -50);
        Assert.Equal(-1, Core.game_save(App, 0, 0));
        game.Step();
        Assert.Equal((250, 3), OnDisk()); // which sets the folder aside
        CGSYS.CHK_GSYS.setQuality(0);
        game.Step();
        Assert.Equal((250, 3), OnDisk());
        Assert.True(Core.game_save(App, 0, 0) > 0);
        Assert.Equal((200, 3), OnDisk());

        (int Stones, int Tickets) OnDisk() // as another start finds it
        {
            var (files, found) = (new PlayerFiles(game.Folder), new gameSystem.GameLib());
            files.Read(gameSystem.RecordName(gameSystem.StonesRecord), out var stones);
            files.Read(gameSystem.RecordName(gameSystem.SystemRecord), out var system);
            gameSystem.data_move_byte2short(found.kakin_hensu, Array.ConvertAll(stones, static value => (sbyte)value), 0, 0, 20);
            found.sys_save[SysByte.Tickets] = (sbyte)system[SysByte.Tickets];
            Core.SetTicket(found);
            return (Core.kakin_dat_get(found), Core.GetTicket(found));
        }
    }
}
