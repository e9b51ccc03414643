using GDATA;
using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>How a battle begins: who comes, where everybody stands, and what they are like.</summary>
public class BattleEntryTests
{
    static readonly Dictionary<int, int> cellsOfSize = new() { [0] = 1, [1] = 4, [2] = 9, [3] = 3, [4] = 3, [6] = 2, [7] = 2, [9] = 4 };

    /// <summary>All enemies are alive, what they are by their number, and alone on as many areas as they need.</summary>
    static int CheckEnemies(BattleStage stage, string place)
    {
        var (app, enemies) = (stage.App, stage.App.btl_chr_max - BattleStage.Enemy);
        Assert.Equal((enemies, enemies), (app.btl_emy_max, app.btl_emy_all_max));
        Assert.Equal(enemies, app.now_monster_group_tbl.Count(static number => number >= 0));
        for (var enemy = 0; enemy < enemies; enemy++)
        {
            int fighter = BattleStage.Enemy + enemy, number = app.btl_emy_no[enemy], size = GDAT.monster_dat_tbl2[number][1];
            var about = $"{place}: enemy {enemy} is {number}, size {size}, area {app.btl_chr_area[fighter]}; areas {string.Join(' ', app.area_emy_idx_tbl)}";
            Assert.True(app.btl_chr_size[fighter] == size && stage.Core.BtlEmyAreaPlacedCount(app, fighter) == cellsOfSize[size], about);
            Assert.True(app.btl_chr_hp[fighter] is > 0 and <= 99_999_999 && app.btl_chr_hp[fighter] == app.btl_chr_hp_max[fighter], about);
            Assert.True(app.btl_chr_agl[fighter] > 0 && app.btl_chr_atk[fighter] > 0 && app.btl_chr_def[fighter] is > 0 or -1, about);
            Assert.Equal(stage.Core.get_pname_chg(app, MENUSTR.MSTR.monster_name_tbl[number]), app.btl_emy_name[enemy]);
        }
        return enemies;
    }

    static bool HasEnemies(int group)
    {
        var row = GDAT.monster_group_tbl[group];
        return group < BtlGroup.FirstFixed ? row[5] > 0 : row.Any(static enemy => enemy >= 0);
    }

    [Fact]
    public void Every_group_begins_with_enemies_that_have_room()
    {
        using var stage = new BattleStage();
        var groups = 0;
        for (var group = 0; group < GDAT.monster_group_tbl.Length; group++)
        {
            if (!HasEnemies(group) || group == BtlGroup.Chain)
                continue;
            for (var time = 0; time < (group < BtlGroup.FirstFixed ? 5 : 1); time++)
            {
                stage.Begin(group);
                Assert.InRange(CheckEnemies(stage, $"group {group}"), 1, GameLib.BattleSide);
            }
            groups++;
        }
        Assert.True(groups > 100);
    }

    /// <summary>Puts a row into the table of groups for the time of a test.</summary>
    static void WithGroup(int group, short[] row, Action test)
    {
        var before = GDAT.monster_group_tbl[group];
        GDAT.monster_group_tbl[group] = row;
        try
        {
            test();
        }
        finally
        {
            GDAT.monster_group_tbl[group] = before;
        }
    }

    static short EnemyOfSize(int size) => (short)Array.FindIndex(GDAT.monster_dat_tbl2, row => row[1] == size);

    [Fact]
    public void Who_finds_no_room_stays_away_and_nobody_takes_its_place()
    {
        using var stage = new BattleStage();
        var (row, square, one) = (EnemyOfSize(EnemySize.Row), EnemyOfSize(EnemySize.Square), EnemyOfSize(EnemySize.One));
        // They ask for more room than there is
        WithGroup(0, [square, one, row, row, 14, 14, -1, -1], () =>
        {
            var fewest = GameLib.BattleSide;
            for (var time = 0; time < 60; time++)
            {
                stage.Begin(0);
                fewest = Math.Min(fewest, CheckEnemies(stage, "crowd"));
            }
            Assert.InRange(fewest, 1, 5);
        });
        WithGroup(0, [EnemyOfSize(EnemySize.Beside), one, one, one, 0, 0, -1, -1], () =>
        {
            stage.Vars[Hensu.MonsterGroup] = 0;
            stage.App.gamPha = Pha.BattleEntry;
            stage.Game.StepUntil(() => stage.App.gamPha == Pha.Field, 240); // nobody came
        });
    }

    /// <summary>In the left column nobody would see a single enemy that has a large one beside it.</summary>
    [Fact]
    public void No_single_enemy_hides_behind_a_large_one()
    {
        using var stage = new BattleStage();
        var (app, square, one) = (stage.App, EnemyOfSize(EnemySize.Square), EnemyOfSize(EnemySize.One));
        WithGroup(0, [square, one, one, one, 6, 6, -1, -1], () =>
        {
            for (var time = 0; time < 150; time++)
            {
                stage.Begin(0);
                for (var enemy = 0; enemy < app.btl_emy_max; enemy++)
                {
                    var cell = app.btl_chr_area[BattleStage.Enemy + enemy] - GameLib.BattleSide;
                    var beside = cell % 3 == 0 && app.btl_chr_size[BattleStage.Enemy + enemy] == EnemySize.One ? app.area_emy_idx_tbl[cell + 1] : -1;
                    Assert.True(beside < 0 || app.btl_chr_size[beside] != EnemySize.Square, string.Join(' ', app.area_emy_idx_tbl));
                }
            }
        });
    }

    [Fact]
    public void A_battle_that_is_fought_again_has_the_same_enemies_in_the_same_places()
    {
        using var stage = new BattleStage();
        var app = stage.App;
        for (var group = 10; group < 40; group++)
        {
            stage.Begin(group);
            var before = Enemies();
            (app.btl_retry_flg, app.gamPha) = (1, Pha.BattleRetry);
            stage.Game.StepUntil(() => app.gamPha == Pha.Battle, 120);
            Assert.Equal(before, Enemies());
        }

        (int, int, int)[] Enemies() => [.. Enumerable.Range(0, app.btl_emy_max).Select(i => ((int)app.btl_emy_no[i], (int)app.btl_chr_area[9 + i], app.btl_chr_flg2[9 + i]))];
    }

    [Fact]
    public void The_next_battle_of_a_chain_finds_the_party_as_it_was_left()
    {
        using var stage = new BattleStage(3);
        var app = stage.App;
        stage.Vars[Hensu.LastMonsterGroup] = 160;
        stage.Begin(BtlGroup.Chain);
        Assert.Equal((160, 3, 0), (stage.Vars[Hensu.MonsterGroup], app.mayose_btl_num, app.mayose_btl_chk));
        (app.btl_chr_hp[0], app.btl_chr_sp[1], app.btl_chr_add_str[2], app.btl_get_gold) = (7, 3, 10, 55);
        (app.btl_mayose_next_btl_flg, app.gamPha) = (1, Pha.BattleRetry);
        stage.Game.StepUntil(() => app.gamPha == Pha.Battle, 120);
        Assert.Equal((7, 3, 10, 55, 1), (app.btl_chr_hp[0], app.btl_chr_sp[1], app.btl_chr_add_str[2], app.btl_get_gold, app.mayose_btl_chk));
        Assert.Equal((6, 3), (app.btl_chr_death, stage.Core.BtlPlayerMaxGet(app)));
        CheckEnemies(stage, "second battle");
    }

    [Fact]
    public void The_hardest_enemies_stay_within_what_can_be_counted()
    {
        using var stage = new BattleStage();
        stage.App.scr_flg[Flg.ExtremeMode] = 1;
        for (var group = BtlGroup.FirstFixed; group < GDAT.monster_group_tbl.Length; group++)
        {
            if (!HasEnemies(group) || group == BtlGroup.Chain)
                continue;
            stage.Begin(group);
            CheckEnemies(stage, $"group {group}");
            Assert.All(stage.App.btl_chr_hp[9..stage.App.btl_chr_max], static hp => Assert.True(hp > 100_000));
            if (FightRules.Has(group, FightRule.Training)) // it never ends the battle, so the party has to have turns
                Assert.True(stage.App.btl_chr_agl[9] < 1000);
        }
    }

    [Theory]
    [InlineData(1, 100, 0, BtlGroup.LastBattle3)]
    [InlineData(1, 100, 99, BtlGroup.LastBattle)]
    [InlineData(2, 100, 99, BtlGroup.LastBattle2)]
    [InlineData(1, 30, 0, 197)]
    public void Events_have_groups_of_their_own(int kind, short code, short quests, int group)
    {
        using var stage = new BattleStage();
        (stage.Vars[Hensu.EventBattle], stage.Vars[kind == 1 ? Hensu.EventBattleCode1 : Hensu.EventBattleCode2]) = ((short)kind, code);
        foreach (var quest in (int[])[89, 93, 94])
            stage.Vars[quest] = quests;
        stage.Begin(0);
        Assert.Equal(group, stage.Vars[Hensu.MonsterGroup]);
    }

    [Fact]
    public void Walking_where_enemies_live_leads_into_a_battle_and_so_does_a_script()
    {
        const int MostFrames = 63; // nobody likes to wait for a fight
        using var map = new FieldStage(["..........", "..........", ".........."], enemies: ["aaaaaaaaaa", "aaaaaaaaaa", "aaaaaaaaaa"], starts: false);
        map.Game.GoToTitle();
        SkillStage.FillBare(map.Core, 3);
        map.Enter();
        map.Add(1, 1);
        map.App.scr_flg[Flg.NoEncounters] = 0;
        var way = 0;
        map.Game.StepUntil(() =>
        {
            if (way++ % 60 == 0)
            {
                map.Game.Release(way % 120 == 1 ? Valtena.Engine.Key.Left : Valtena.Engine.Key.Right);
                map.Game.Hold(way % 120 == 1 ? Valtena.Engine.Key.Right : Valtena.Engine.Key.Left);
            }
            return map.App.efe_draw_flg == Efe.FightBegins;
        }, 24_000);
        map.Game.StepUntil(() => map.App.gamPha == Pha.Battle, MostFrames);
        Assert.Contains(map.App.scr_hensu[Hensu.MonsterGroup], GDAT.map_monster_group_tbl[0]);
        Assert.True(map.App.btl_emy_max > 0 && map.App.normalBtlMode);

        using var stage = new BattleStage(3);
        (stage.Vars[Hensu.MessageGameState], stage.Vars[Hensu.MessageGameKind], stage.Vars[Hensu.MonsterGroup]) = (MessageGame.Requested, MessageGame.Battle, 160);
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Battle, 240);
        Assert.Equal((160, false), (stage.Vars[Hensu.MonsterGroup], stage.App.normalBtlMode));
    }

    /// <summary>The first page of a scene that begins at once ends the opening of the picture.</summary>
    [Fact]
    public void Enemies_still_come_after_a_scene_that_began_as_the_game_was_loaded()
    {
        using var way = new StoryWay();
        way.ContinueAt("zomer-mine", 1, 1);
        way.SetStory(1, 35); // now a scene is due
        way.SaveAndLoad();
        var before = way.App.scr_hensu[Hensu.Battles];
        (way.App.scr_hensu[Hensu.EncounterGrace], way.App.scr_hensu[Hensu.EncounterSteps]) = (0, 80);
        way.StepOn("bridge-west");
        Assert.True(way.App.scr_hensu[Hensu.Battles] > before);
    }

    /// <summary>A frame of walking takes 8 off a count of 80, or twice as much. Who wants half of the battles misses every second one.</summary>
    [Theory]
    [InlineData(2, 10, 1)]
    [InlineData(3, 5, 1)]
    [InlineData(1, 10, 2)]
    public void An_option_says_how_often_enemies_come(sbyte option, int frames, int times)
    {
        const int Begins = 1;
        using var map = OnEnemyLand();
        var app = map.App;
        (app.scr_flg[Flg.NoEncounters], app.sys_save[SysByte.Encounters]) = (0, option);
        map.Game.Hold(Valtena.Engine.Key.Right);
        map.Game.Step(10);
        for (var time = 1; time <= times; time++)
        {
            (app.scr_hensu[Hensu.EncounterGrace], app.scr_hensu[Hensu.EncounterSteps], app.scr_hensu[Hensu.EncounterLongSteps]) = (0, 80, short.MaxValue);
            Assert.InRange(map.Game.StepUntil(() => app.scr_hensu[Hensu.EncounterSteps] < 0, 60), frames, frames + 1);
            Assert.Equal(time == times, app.map_effect_mode == Begins);
        }
        (app.scr_hensu[Hensu.EncounterLock], app.scr_hensu[Hensu.EncounterSteps], app.map_effect_mode) = (1, 80, 0);
        map.Game.Step(20);
        Assert.Equal(80, app.scr_hensu[Hensu.EncounterSteps]); // a script keeps them away
    }

    [Fact]
    public void Whoever_was_sent_far_away_goes_on_after_a_fight()
    {
        const int Goal = 15;
        using var map = OnEnemyLand();
        var app = map.App;
        map.Game.Step(60); // the picture comes up
        map.Game.ClickCell(Goal, 0);
        map.Game.Step(20);
        (app.scr_flg[Flg.NoEncounters], app.scr_hensu[Hensu.EncounterGrace], app.scr_hensu[Hensu.EncounterSteps], app.scr_hensu[Hensu.EncounterLongSteps]) = (0, 0, 80, short.MaxValue);
        map.Game.StepUntil(() => app.gamPha == Pha.Battle, 400);
        app.gamPha = Pha.BattleResult;
        map.Game.StepUntil(() => (app.gamPha, app.gchr_x[app.plyIdx]) == (Pha.Field, Goal * GameLib.CellSize), 800);
    }

    [Fact]
    public void A_box_beside_the_leader_keeps_its_sign_when_enemies_come()
    {
        using var map = OnEnemyLand();
        var app = map.App;
        map.Add(3, 0, kind: ChrKind.Box);
        map.Game.Step(60); // the picture comes up
        map.Game.Press(Engine.Key.Right, 30);
        map.Game.Step(30);
        var signs = BalloonTests.Signs(map.Game).ToList();
        Assert.NotEmpty(signs);
        (app.scr_flg[Flg.NoEncounters], app.scr_hensu[Hensu.EncounterGrace], app.scr_hensu[Hensu.EncounterSteps], app.scr_hensu[Hensu.EncounterLongSteps]) = (0, 0, 0, short.MaxValue);
        map.Game.Hold(Engine.Key.Left);
        for (var frame = 0; frame < 10; frame++)
        {
            map.Game.Step();
            Assert.Equal(signs, BalloonTests.Signs(map.Game));
        }
        Assert.NotEqual(0, app.map_effect_mode);
    }

    [Fact]
    public void Enemies_come_half_as_often_to_who_is_far_ahead_of_them()
    {
        using var map = OnEnemyLand();
        Assert.InRange(Steps(98) / Steps(0), 1.9, 2.1);

        double Steps(short level)
        {
            map.App.scr_hensu.AsSpan(Hensu.Level, 3).Fill(level);
            return Enumerable.Range(0, 500).Average(_ =>
            {
                map.Core.encounter_init(map.App);
                return map.App.scr_hensu[Hensu.EncounterLongSteps];
            });
        }
    }

    static FieldStage OnEnemyLand()
    {
        var map = new FieldStage(["...................."], enemies: ["aaaaaaaaaaaaaaaaaaaa"], starts: false);
        map.Game.GoToTitle();
        SkillStage.FillBare(map.Core, 3);
        map.Enter();
        map.Add(1, 0);
        return map;
    }

    [Fact]
    public void The_field_has_all_its_pictures_back_after_a_battle()
    {
        using var game = new GameDriver();
        game.GoTo(3, 13, 18);
        game.Step(30);
        var before = Loaded();
        (game.Variables[Hensu.MonsterGroup], game.App.gamPha) = (160, Pha.BattleEntry);
        game.StepUntil(() => game.App.gamPha == Pha.Battle, 240);
        Assert.True(Loaded().Length < before.Length);
        game.App.gamPha = Pha.BattleResult;
        game.StepUntil(() => game.App.gamPha == Pha.Field, 240);
        game.Step(30);
        Assert.Empty(before.Except(Loaded()));

        string[] Loaded() =>
        [
            .. Slots("picture", game.Core.shared_data.all_img), .. Slots("label", game.Core.shared_data.sys_tex_font),
        ];
        static IEnumerable<string> Slots(string kind, int[] slots) => Enumerable.Range(0, slots.Length).Where(slot => slots[slot] >= 0).Select(slot => $"{kind} {slot}");
    }

    /// <summary>Moves: 1 left, 2 right, 3 to the front, 4 to the back.</summary>
    [Theory]
    [InlineData(EnemySize.Square, 4, 2, 4)]
    [InlineData(EnemySize.Square, 4, 4, 4)]
    [InlineData(EnemySize.Square, 0, 2, 1)]
    [InlineData(EnemySize.Row, 3, 3, 0)]
    [InlineData(EnemySize.Row, 3, 1, 3)]
    [InlineData(EnemySize.Column, 1, 1, 0)]
    [InlineData(EnemySize.One, 3, 1, 3)]
    [InlineData(EnemySize.One, 3, 3, 0)]
    [InlineData(EnemySize.Beside, 3, 3, 3)]
    public void Enemies_move_by_one_area_where_there_is_room(int size, int from, int way, int to)
    {
        using var stage = new BattleStage(2);
        stage.Begin([new(), new()], [new(), new()]);
        var (core, app) = (stage.Core, stage.App);
        core.BtlEmyAreaDataDeleteAll(app);
        (app.btl_chr_size[9], app.btl_chr_area[9]) = ((short)size, (short)(9 + from));
        core.BtlEmyAreaDataSet(app, 9 + from, 9, size);
        core.BtlEmyPostionMove(app, 9, way);
        Assert.Equal((to, cellsOfSize[size]), (app.btl_chr_area[9] - 9, core.BtlEmyAreaPlacedCount(app, 9)));

        // Somebody in the way
        core.BtlEmyAreaDataDelete(app, 9);
        core.BtlEmyAreaDataSet(app, 9 + to, 10, EnemySize.One);
        app.btl_chr_area[9] = (short)(9 + from);
        if (to != from && size == EnemySize.One)
        {
            core.BtlEmyPostionMove(app, 9, way);
            Assert.Equal(9 + from, app.btl_chr_area[9]);
        }
    }

    [Fact]
    public void Single_enemies_come_before_large_ones()
    {
        using var stage = new BattleStage(2);
        stage.Begin([new(), new()], [new(), new(), new()]);
        var (core, app) = (stage.Core, stage.App);
        core.BtlEmyAreaDataDeleteAll(app);
        foreach (var (fighter, size, cell) in ((int, int, int)[])[(9, EnemySize.Square, 0), (10, EnemySize.One, 6), (11, EnemySize.One, 2)])
        {
            (app.btl_chr_size[fighter], app.btl_chr_area[fighter]) = ((short)size, (short)(9 + cell));
            core.BtlEmyAreaDataSet(app, 9 + cell, fighter, size);
        }
        core.BtlEmyAreaAdjust(app);
        Assert.Equal([10, -1, 11, 9, 9, -1, 9, 9, -1], app.area_emy_idx_tbl);
    }

    [Fact]
    public void Fighters_have_values_within_limits()
    {
        using var stage = new BattleStage(2);
        stage.Begin([new(), new()], [new()]);
        var (core, app) = (stage.Core, stage.App);
        core.BtlChrMake(app, 0, 0, 0, 10, 10, 100, -1, 0, 50_000, 40_000, 0, 0, 0, 0, 0, 5, 0, true);
        Assert.Equal((1, 100, -1, 1, 32_000, 32_000), (app.btl_chr_hp_max[0], app.btl_chr_atk[0], app.btl_chr_def[0], app.btl_chr_int[0], app.btl_chr_mdef[0], app.btl_chr_agl[0]));

        app.scr_flg[Flg.Difficulty] = 1;
        // A hard shell keeps its HP whatever the level; others have their share of what a level has
        core.BtlChrMake(app, 1, 42, 42, 10, 10, 100, -1, 100, 100, 100, 0, 0, 0, 0, 9, 5, 0, true);
        Assert.Equal((42, -1), (app.btl_chr_hp_max[0], app.btl_chr_def[0]));
        core.BtlChrMake(app, 1, 50, 50, 10, 10, 100, 200, 100, 100, 100, 0, 0, 0, 0, 9, 5, 0, true);
        Assert.Equal((GDAT.emy_stat_tbl[5][0] / 2, GDAT.emy_stat_tbl[5][2] * 2), (app.btl_chr_hp_max[0], app.btl_chr_def[0]));
    }
}
