using RoREZ;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Whole games on the player's files: what is saved comes back in the next run, and a save that fails is told.</summary>
public sealed class SaveGameTests : IDisposable
{
    GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Variables => game.Variables;

    public void Dispose() => game.Dispose();

    /// <summary>A party with a past stands in the meadow.</summary>
    void PlayOn()
    {
        game.GoTo(3, 13, 18);
        game.Step(10);
        Core.name_data_set(App, "ハル", 0);
        (Variables[Hensu.Story], Variables[Hensu.Guidance]) = (7, 4);
        game.Flags[Flg.Quests + 3] = 1;
        game.Flags[Flg.EventsDone + 20] = 1;
        Core.item_set(App, 61, 4, 0);
        Core.item_set(App, ItemNumbers.Tickets, Core.GetTicket(App), 0); // all games share them
        Core.SetRouletteTicket(App);
        gameSystem.sint_set(App, Variables, Hensu.Gold, 123_456);
    }

    void WaitForField()
    {
        game.StepUntil(() => App.gamPha == Pha.Field);
        game.Step(10);
    }

    object Told() => (
        Variables[Hensu.Map], (App.gchr_x[App.plyIdx], App.gchr_y[App.plyIdx], App.gchr_muki[App.plyIdx]), Variables[Hensu.Story], game.Flags[Flg.Quests + 3], game.Flags[Flg.EventsDone + 20],
        (Core.item_get(App, 61), gameSystem.sint_get(App, Variables, Hensu.Gold), App.ply_name_tbl[0]), string.Join(',', Variables[Hensu.Party..(Hensu.Party + 6)]),
        string.Join(',', Variables[Hensu.Level..(Hensu.Level + 6)]));

    [Theory]
    [InlineData(2)]
    [InlineData(gameSystem.AutoSaveSlot)]
    public void A_game_goes_on_in_the_next_run_as_it_was_saved(int slot)
    {
        PlayOn();
        App.startGameTime -= 60_000; // a minute at play
        var (before, time) = (Told(), Core.now_get_game_time(App));
        Assert.True(Bridge.SaveLoad.Save(2));
        Assert.InRange(Core.now_get_game_time(App) - time, 0, 5000);
        var (flags, variables, people) = (App.mem_flg.ToArray(), App.mem_hensu.ToArray(), App.eveChrCnt);

        game = game.Restart();
        Bridge.SaveLoad.Initinfo();
        var told = Bridge.SaveLoad.GetListInfo(true)[2];
        Assert.Contains("ハル「寝室の机の上に、何かあるな。」", told.quest_setumei); // as the main menu
        Assert.Equal((true, 42, 123_456L, 6, 45), (told.save_ok, told.data_h, (long)told.gold, told.chr_cnt, told.chr_lv[0]));
        Assert.True(slot == 2 ? Bridge.SaveLoad.Load(slot) : Core.game_load(App, slot));
        Assert.Equal(flags, App.mem_flg);
        Assert.Equal(variables, App.mem_hensu);
        WaitForField();

        Assert.Equal((before, people), (Told(), App.eveChrCnt));
        Assert.InRange(Core.now_get_game_time(App) - time, -1000, 5000);
    }

    [Fact]
    public void The_title_goes_on_from_where_the_leader_stopped_last()
    {
        PlayOn();
        game.Hold(Key.Right);
        game.Step(40);
        game.Release(Key.Right);
        game.Step(60); // the game saves by itself
        Assert.Equal(0, Core.game_q_save_flg); // and once
        var before = Told();

        game = game.Restart();
        game.Step(10);
        game.Press(Key.Enter);
        game.Press(Key.Enter);
        game.Click(526, 530);
        WaitForField();
        Assert.Equal(before, Told());
    }

    /// <summary>Who leaves right after a talk has not to hold it again, though he has not taken a step.</summary>
    [Theory]
    [InlineData("story")]
    [InlineData("goal")]
    [InlineData("quest")]
    [InlineData("night")]
    [InlineData("thing")]
    [InlineData("unit")]
    [InlineData("gold")]
    [InlineData("prism")]
    [InlineData("gear")]
    [InlineData("magic")]
    [InlineData("place")]
    [InlineData("tactics")]
    [InlineData("extra skill")]
    [InlineData("stronger magic")]
    [InlineData("stronger skill of one's own")]
    [InlineData("name")]
    public void What_has_happened_is_saved_while_the_leader_stands(string deed)
    {
        const int LastOwnSkill = 185;
        PlayOn();
        game.Step(60);
        Variables[Hensu.Mp] = 1;
        Core.game_save(App, 0, gameSystem.AutoSaveSlot);
        game.Step(60);
        switch (deed)
        {
            case "story":
                Variables[Hensu.Story] = 8;
                break;
            case "goal":
                Variables[Hensu.Guidance] = 3;
                break;
            case "quest":
                game.Flags[Flg.Quests + QuestNumber.FirstSub] = QuestState.UnderWay;
                break;
            case "night":
                Core.RestAtInn(App);
                break;
            case "thing":
                Core.AddItem(App, 61, 1);
                break;
            case "unit":
                Core.AddItem(App, ItemNumbers.BoostUnits, 1);
                break;
            case "gold":
                Core.hen_gold_add(App, 300);
                break;
            case "prism":
                Core.AddItem(App, ItemNumbers.KeyItems, 1);
                break;
            case "gear":
                Core.item_soubi(App, 0, 9999, 0, 0, 0, 0);
                break;
            case "magic":
                Core.SetCharaSkillFlag(App, 0, 5, !Core.GetCharaSkillFlag(App, 0, 5));
                break;
            case "place":
                Core.PositionChange(App, 0, 1);
                break;
            case "tactics":
                Variables[Hensu.Tactics]++;
                break;
            case "extra skill":
                Variables[Hensu.ExtraSkills] ^= 1;
                break;
            case "stronger magic":
                Core.SkillKyoukaCountAddChr(App, 0, 0, 1);
                break;
            case "stronger skill of one's own":
                Core.SkillKyoukaCountAddChr(App, 0, LastOwnSkill, 1);
                break;
            case "name":
                Core.name_data_set(App, "ソラ", 0);
                break;
        }
        var before = Now();
        game.Step(5);
        Assert.True(Core.game_load(App, gameSystem.AutoSaveSlot));
        Assert.Equal(before, Now());

        object Now() => (Variables[Hensu.Story], Variables[Hensu.Guidance], game.Flags[Flg.Quests + QuestNumber.FirstSub], Variables[Hensu.Mp],
            Core.item_get(App, 61) + Core.item_get(App, ItemNumbers.BoostUnits), Variables[Hensu.Weapon], (Variables[Hensu.Gold], Variables[Hensu.Stones], Core.GetCharaSkillFlag(App, 0, 5), Variables[Hensu.Column], Variables[Hensu.Tactics],
                Variables[Hensu.ExtraSkills], Core.SkillKyoukaCountGetChr(App, 0, 0), Core.SkillKyoukaCountGetChr(App, 0, LastOwnSkill), App.ply_name_tbl[0]));
    }

    /// <summary>All games share stones and tickets; the fight that they were paid for, and who remembers to have given them, belongs to one.</summary>
    [Theory]
    [InlineData("revival", false, 500, 5)]
    [InlineData("revival", true, 380, 5)]
    [InlineData("ticket", false, 500, 5)]
    [InlineData("ticket", true, 500, 6)]
    public void Who_is_ended_in_a_scene_has_paid_and_found_nothing_in_it(string deed, bool endsFirst, int stones, int tickets)
    {
        PlayOn();
        game.Step(60);
        Core.kakin_dat_set(App, 500, 1);
        Core.AddTicket(App, 5);
        Variables[Hensu.SaveLock] = 1;
        if (deed == "ticket")
            Core.AddItem(App, ItemNumbers.Tickets, 1);
        else
            (App.btl_shouhi_agp_num, App.gamPha, App.genCnt) = (-120, Pha.BattleReturn, 0); // the fight is won
        game.Step(30);
        if (endsFirst)
        {
            Variables[Hensu.SaveLock] = 0;
            game.Press(Key.Right, 30);
            game.Step(30);
        }
        game = game.Restart();
        Assert.Equal((stones, tickets), (Core.kakin_dat_get(App), Core.GetTicket(App)));
    }

    [Fact]
    public void Who_is_ended_in_the_result_of_a_fight_gets_its_stones_once()
    {
        PlayOn();
        game.Step(60);
        Core.battleScreens = new PlainBattleScreens();
        App.sys_save[SysByte.ResultBonus] = 2; // the next one brings some
        Core.SaveSystemRecord(App);
        var before = Core.kakin_dat_get(App);
        Variables[Hensu.MonsterGroup] = 12;
        App.gamPha = Pha.BattleEntry;
        game.StepUntil(() => Core.kakin_dat_get(App) > before, 60_000);
        var stones = Core.kakin_dat_get(App);
        game = game.Restart();
        Assert.Equal((stones, 0), (Core.kakin_dat_get(App), App.sys_save[SysByte.ResultBonus]));
    }

    [Fact]
    public void A_save_that_fails_is_told_and_harms_nothing()
    {
        PlayOn();
        Assert.True(Bridge.SaveLoad.Save(0));
        var (before, aside) = (Told(), game.Folder + ".aside");
        Directory.Move(game.Folder, aside);
        File.WriteAllText(game.Folder, "a file where the folder was");

        Variables[Hensu.Story] = 8;
        var isSaved = Bridge.SaveLoad.Save(0);
        Assert.False(isSaved);
        Assert.DoesNotContain("セーブしました", Bridge.SaveLoad.GetSavedText(isSaved));
        game.StepUntil("自動セーブできませんでした");

        File.Delete(game.Folder);
        Directory.Move(aside, game.Folder);
        Assert.True(Core.game_load(App, 0)); // the one from before
        WaitForField();
        Assert.Equal(before, Told());
        Assert.True(Bridge.SaveLoad.Save(0));
    }

    [Fact]
    public void A_slot_that_cannot_be_read_leaves_the_running_game_alone()
    {
        PlayOn();
        var before = Told();
        game.Runtime.Files.Write("savedata3", new byte[70_000]);
        Assert.False(Bridge.SaveLoad.Load(1));
        game.Step(30);
        Assert.Equal((Pha.Field, before), (App.gamPha, Told()));
        Assert.Single(Directory.GetFiles(game.Folder, "savedata3.damaged-*"));
    }

    /// <summary>Only who takes a step in the loaded game goes on with it.</summary>
    [Theory]
    [InlineData(false, 9)]
    [InlineData(true, 7)]
    public void Who_loads_a_slot_by_mistake_keeps_his_automatic_save(bool walks, int story)
    {
        PlayOn();
        Assert.True(Bridge.SaveLoad.Save(2));
        Variables[Hensu.Story] = 9;
        Core.game_save(App, Core.now_get_game_time(App), gameSystem.AutoSaveSlot);
        Assert.True(Core.game_load(App, 2));
        WaitForField();
        if (walks)
            game.Press(Key.Left, 30);
        game.Step(90);
        Assert.Equal(7, Variables[Hensu.Story]);
        Assert.True(Core.game_load(App, gameSystem.AutoSaveSlot));
        Assert.Equal(story, Variables[Hensu.Story]);
    }

    [Fact]
    public void A_script_saves_the_leader_elsewhere_and_the_running_game_goes_on()
    {
        PlayOn();
        (Variables[Hensu.EventKind], game.Flags[Flg.EventRunning], App.clr_save_flg) = (4, 1, 1);
        App.startGameTime -= 60_000; // a minute at play
        var (flags, variables, time) = (game.Flags.ToArray(), Variables.ToArray(), Core.now_get_game_time(App));
        Core.AutoSaveMake(App, 10, 4, Direction.Down);
        Assert.InRange(Core.now_get_game_time(App) - time, 0, 5000);
        Assert.Equal(flags, game.Flags);
        Assert.Equal(variables, Variables);
        App.clr_save_flg = 0;

        Assert.True(Core.game_load(App, gameSystem.AutoSaveSlot));
        Assert.Equal((600, 240, Direction.Down, 0, 0), (
            Variables[Hensu.LeaderX], Variables[Hensu.LeaderY], Variables[Hensu.LeaderFacing], Variables[Hensu.EventKind], game.Flags[Flg.EventRunning]));
    }

    [Theory]
    [InlineData(3_723_000, 1, 123, 3_723_000)]
    [InlineData(3_700_000_000, 1027, 2800, 3_599_999_000)]
    public void Time_of_play_is_kept_and_stops_before_a_thousand_hours(long milliseconds, short hours, short seconds, long counts)
    {
        Core.game_save(App, milliseconds, 0);
        Assert.Equal((hours, seconds, counts), (Variables[Hensu.PlayHours], Variables[Hensu.PlaySeconds], Core.now_get_game_time(App)));
    }

    [Theory]
    [InlineData(30, 45, 0, 0)]
    [InlineData(100, 45, 1, 55)]
    public void A_locked_farm_opens_after_some_play(int left, int played, sbyte isLocked, int leftThen)
    {
        App.sys_save[SysByte.FarmLocked] = 1;
        App.sys_save[SysByte.FarmLockSeconds] = (sbyte)left;
        App.keepGmeTime = Core.now_get_game_time(App) - played * 1000;
        Core.game_save(App, Core.now_get_game_time(App), gameSystem.AutoSaveSlot);
        Assert.Equal((isLocked, leftThen), (App.sys_save[SysByte.FarmLocked], App.sys_save[SysByte.FarmLockSeconds]));
    }

    [Fact]
    public void A_new_game_begins_with_what_all_games_share()
    {
        game.GoToTitle();
        Core.AddTicket(App, 5);
        Core.RouletteCntSet(App, 7);
        Variables[Hensu.Story] = 9;
        game.BeginNewGame();
        Assert.Equal((3000, 5, 7, 2), (
            gameSystem.sint_get(App, Variables, Hensu.Gold), Core.item_get(App, ItemNumbers.Tickets), Core.item_get(App, ItemNumbers.RouletteCards), Core.item_get(App, 0)));
        Assert.Equal([0, -1, -1, -1, -1, -1], Variables[Hensu.Formation..(Hensu.Formation + 6)]);
        Assert.Equal((0, "アルト"), (Variables[Hensu.Story], App.ply_name_tbl[0]));
    }
}
