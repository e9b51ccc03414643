using System.Globalization;
using System.Numerics;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The leader walks as the keys say, and neither walls nor people let him through.</summary>
public class FieldWalkTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(20)] // he has leaned on the wall for a while
    public void A_held_key_turns_the_leader_first_and_then_leads_him_a_cell_in_ten_frames(int leans)
    {
        using var stage = new FieldStage(["#....", "#....", "#...."]);
        stage.Add(1, 1);
        stage.Game.Press(Key.Left, leans);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(2); // the key is heard, then he turns
        Assert.Equal((60, Direction.Right), (stage.LeaderX, stage.App.gchr_muki[0]));
        for (var frame = 1; frame <= 10; frame++)
        {
            stage.Game.Step();
            Assert.Equal(60 + 6 * frame, stage.LeaderX);
        }
    }

    [Theory]
    [InlineData(Direction.Up, true, false)]
    [InlineData(Direction.Down, false, false)]
    [InlineData(Direction.Up, true, true)]
    [InlineData(Direction.Down, false, true)]
    public void A_key_or_stick_that_is_held_through_a_door_leads_on_but_not_back(int facing, bool leadsOn, bool isStick)
    {
        const int Cell = gameSystem.GameLib.CellSize, Place = 2 * Cell;
        using var stage = new FieldStage([".....", ".....", ".....", "....."]);
        stage.Add(2, 3);
        Lead(1);
        stage.Game.StepUntil(() => stage.LeaderY < 3 * Cell, 30);
        stage.Core.gctrl_chara_worp(stage.App, 0, Place, Place, facing);
        stage.Game.Step(30);
        Assert.Equal((leadsOn, facing), (stage.LeaderY < Place, stage.App.gchr_muki[0]));
        Lead(0);
        stage.Game.Step(5);
        var before = stage.LeaderY;
        Lead(leadsOn ? -1 : 1);
        stage.Game.Step(20);
        Assert.NotEqual(before, stage.LeaderY);

        void Lead(int upwards)
        {
            var input = stage.Game.Runtime.Input;
            input.Post(new InputEvent(InputEventKind.PadPresence) { On = isStick });
            if (isStick)
                input.Post(InputEvent.OfStick(0, new Vector2(0, upwards)));
            else
                foreach (var (key, sign) in ((Key, int)[])[(Key.Up, 1), (Key.Down, -1)])
                    input.Post(InputEvent.OfKey(key, sign == upwards));
        }
    }

    [Theory]
    [InlineData(Key.Up, Key.Right)]
    [InlineData(Key.Up, Key.Left)]
    [InlineData(Key.Down, Key.Right)]
    [InlineData(Key.Down, Key.Left)]
    public void A_slanting_walk_does_not_tremble(Key down, Key across)
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(".........", 9)]);
        stage.Add(4, 4);
        stage.Game.Hold(down);
        stage.Game.Hold(across);
        stage.Game.Step(5);
        for (var frame = 0; frame < 8; frame++)
        {
            var (x, y) = (stage.LeaderX, stage.LeaderY);
            stage.Game.Step();
            Assert.Equal(Math.Abs(stage.LeaderX - x), Math.Abs(stage.LeaderY - y));
        }
    }

    /// <summary>He stands below a wall's corner, a fraction of a pixel off.</summary>
    [Theory]
    [InlineData("Up 26, Up+Right 10, Down+Right 32")]
    [InlineData("Up 11, Down+Left 10, Down+Right 28")]
    [InlineData("Up 34, Up+Right 25, Down+Right 35")]
    public void Who_has_leaned_on_a_wall_walks_on_as_long_as_he_wants(string way)
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(".............", 5), "......#......", .. Enumerable.Repeat(".............", 5)]);
        stage.Add(6, 6);
        Key[] keys = [];
        foreach (var part in way.Split(", "))
        {
            Array.ForEach(keys, stage.Game.Release);
            keys = [.. part.Split(' ')[0].Split('+').Select(Enum.Parse<Key>)];
            Array.ForEach(keys, stage.Game.Hold);
            stage.Game.Step(int.Parse(part.Split(' ')[1], CultureInfo.InvariantCulture));
        }
        var before = (stage.LeaderX, stage.LeaderY);
        stage.Game.Step(30);
        Assert.NotEqual(before, (stage.LeaderX, stage.LeaderY));
    }

    [Theory]
    [InlineData("#", 0)]
    [InlineData("~", 0)]
    [InlineData(".", 60)]
    public void Only_floors_let_him_through(string before, int way)
    {
        using var stage = new FieldStage(["####", "#." + before + "#", "####"]);
        stage.Add(1, 1);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(30);
        Assert.Equal((60 + way, 60), (stage.LeaderX, stage.LeaderY));
    }

    [Fact]
    public void A_floor_over_a_hole_carries_him_when_another_one_has_gone()
    {
        using var stage = new FieldStage(["####", "#.~#", "#.~#", "####"]);
        stage.Add(1, 1);
        var gone = stage.Add(2, 2, image: 57, kind: 2, moves: MoveKind.MovingFloor);
        stage.Add(2, 1, image: 57, kind: 2, moves: MoveKind.MovingFloor);
        stage.Core.kotei_flo_free(stage.App, gone);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(30);
        Assert.Equal((120, 60), (stage.LeaderX, stage.LeaderY));
    }

    [Fact]
    public void Nobody_walks_through_somebody()
    {
        using var stage = new FieldStage(["......", "......", "......"]);
        stage.Add(1, 1);
        stage.Add(3, 1, image: 12, kind: 1);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(40);
        Assert.InRange(stage.LeaderX, 61, 120);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(18, true)] // a key released a little early
    [InlineData(42, false)]
    public void Who_all_but_touches_the_counter_is_served(int gap, bool isServed)
    {
        using var game = new GameDriver();
        game.GoTo("katze:arms-desk");
        game.Step(30);
        var (app, leader) = (game.App, game.App.plyIdx);
        app.gchr_y[leader] = app.gchr_object_y[leader] = (short)(app.gchr_y[leader] + gap);
        (app.ply_fmov_y[leader], app.gchr_muki[leader]) = (app.gchr_y[leader] << 16, Direction.Up);
        game.Step(2);
        game.Press(Key.Enter);
        game.Step(10);
        Assert.Equal(isServed, app.scr_msg_wait != 0);
    }

    [Theory]
    [InlineData("katze:market-east", Key.Right, 7)] // to the bridge
    [InlineData("katze:inn-front", Key.Down, 4)]
    public void One_held_key_leads_through_the_market(string from, Key key, int cells)
    {
        using var game = new GameDriver();
        game.GoTo(from);
        game.Step(30);
        var (x, y) = (game.App.gchr_x[game.App.plyIdx], game.App.gchr_y[game.App.plyIdx]);
        game.Hold(key);
        game.Step(12 * cells);
        Assert.True(Math.Abs(game.App.gchr_x[game.App.plyIdx] - x) + Math.Abs(game.App.gchr_y[game.App.plyIdx] - y) >= 60 * cells);
    }

    [Fact]
    public void A_held_key_leads_whatever_the_mouse_does()
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 30), 12)]);
        stage.Add(5, 5);
        stage.Game.Step();
        stage.Game.Hold(Key.Right);
        stage.Game.Step(10);
        stage.Game.Click(100, 600);
        stage.Game.Step(20);
        Assert.Equal((true, 5 * 60), (stage.LeaderX > 7 * 60, stage.LeaderY));
        stage.Game.Release(Key.Right);
        stage.Game.Step(20);
        var x = stage.LeaderX;
        stage.Game.Step(20);
        Assert.Equal((x, 5 * 60), (stage.LeaderX, stage.LeaderY));
        stage.Game.Click(100, 500);
        stage.Game.Step(150);
        Assert.True(stage.LeaderX < x && stage.LeaderY > 5 * 60, $"he stands at {stage.LeaderX}, {stage.LeaderY}");
    }

    [Theory]
    [InlineData("...........", "...........", "...........", 3, 7)] // two cells on each side of his place
    [InlineData("...........", "....#......", "...........", 5, 7)]
    [InlineData("...........", "...=.......", "...........", 4, 7)]
    [InlineData("######.....", "...........", "######.....", 5, 7)] // where nobody could pass him
    public void Whoever_walks_to_and_fro_stays_near_his_place_and_in_nobodys_way(string above, string row, string below, int first, int last)
    {
        using var stage = new FieldStage([above, row, below, "..........."]);
        stage.Add(0, 3);
        stage.Add(10, 3); // the partner's place
        var walker = stage.Add(5, 1, image: 12, facing: Direction.Left, moves: MoveKind.Reflected);
        var places = new HashSet<int>();
        for (var frame = 0; frame < 600; frame++)
        {
            stage.Game.Step();
            Assert.Equal(60, stage.App.gchr_y[walker]);
            places.Add(stage.App.gchr_x[walker]);
        }
        Assert.Equal((60 * first, 60 * last), (places.Min(), places.Max()));
    }

    [Fact]
    public void Who_rests_on_his_way_goes_on_when_one_leans_against_him()
    {
        using var stage = new FieldStage([.. Enumerable.Repeat("...........", 4)]);
        stage.Add(0, 3);
        stage.Add(10, 3); // the partner's place
        var walker = stage.Add(5, 1, image: 12, facing: Direction.Left, moves: MoveKind.Reflected);
        stage.Game.StepUntil(() => stage.App.gchr_x[walker] == 3 * 60 && stage.App.gchr_think_cnt[walker] > 80);
        stage.Put(2 * 60, 60);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(20);
        Assert.Equal(3 * 60, stage.App.gchr_x[walker]); // one may want to speak to him
        stage.Game.Step(30);
        Assert.True(stage.App.gchr_x[walker] > 3 * 60);
    }

    [Fact]
    public void Who_passes_the_leader_stays_a_moment_below_his_sign()
    {
        using var stage = new FieldStage([.. Enumerable.Repeat("...........", 4)]);
        stage.Add(3, 2);
        stage.Add(10, 3); // the partner's place
        var walker = stage.Add(5, 1, image: 12, facing: Direction.Left, moves: MoveKind.Reflected);
        stage.App.gchr_spc_type[walker] = AnswerKind.FromBeside;
        stage.Game.StepUntil(() => stage.Core.gchr_rinsetu_idx == walker);
        var place = stage.App.gchr_x[walker];
        stage.Game.Step(60);
        Assert.Equal(place, stage.App.gchr_x[walker]);
        stage.Game.StepUntil(() => stage.App.gchr_x[walker] == 3 * 60);
    }

    /// <summary>How far a scene moves the view in its first frame and half-way.</summary>
    [Theory]
    [InlineData(0, 0, 10, 10)]
    [InlineData(Flg.EasedView, 1, 5, 11)]
    [InlineData(Flg.EasedWalk, 1, 10, 10)] // people only
    public void The_view_can_start_softly(int flag, sbyte value, int mostAtFirst, int leastLater)
    {
        const int View = 230, Way = 400, Speed = 10;
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 60), 30)]);
        var app = stage.App;
        stage.Add(5, 5);
        stage.Game.Step(5);
        if (flag != 0)
            app.scr_flg[flag] = value;
        (app.view_x, app.view_y) = (app.view_object_x, app.view_object_y) = (100, 100);
        stage.Core.ClearViewPosition();
        app.mov_next_flg = true; // a scene waits for moves
        var slot = stage.Core.move_chr_make_idx_get(app, View, -1);
        (app.move_pos_x[slot][0], app.move_pos_y[slot][0], app.move_spd[slot][0], app.move_pos_cnt[slot]) = (100 + Way, 100, Speed, 1);
        List<int> steps = [];
        for (var before = app.view_x; app.view_x < 100 + Way && steps.Count < 200; before = app.view_x)
        {
            stage.Core.view_scrl_ctrl(app);
            steps.Add(app.view_x - before);
        }
        steps.RemoveAll(static step => step == 0);
        Assert.InRange(steps[0], 1, mostAtFirst);
        Assert.InRange(steps[steps.Count / 2], leastLater, 3 * Speed);
        Assert.Equal(Way, steps.Sum());
    }
}

/// <summary>The maps of the game, walked on at random with everything that a player can hold in his hands: nobody gets into a wall, and nothing breaks.</summary>
public class FieldRandomWalkTests
{
    /// <summary>With steps of one's own, all maps take part.</summary>
    static readonly int? ownSteps = int.TryParse(Environment.GetEnvironmentVariable("VALTENA_STEPS"), out var steps) ? steps : null;

    public static TheoryData<short> Maps => ownSteps == null ? [3, 11, 39] : [.. Directory.GetFiles(ResourceStore.FindFolder()!, "places_*.txt")
        .Select(static file => short.Parse(File.ReadLines(file).First().Split(' ')[1], CultureInfo.InvariantCulture)).Order()];

    [Theory]
    [MemberData(nameof(Maps))]
    public void Random_keys_sticks_and_clicks_never_lead_into_a_wall(short map)
    {
        using var game = new GameDriver();
        var (core, app) = (game.Core, game.App);
        game.GoToTitle();
        core.game_data_init(app);
        (app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.MapName], app.scr_hensu[Hensu.Story], app.fldNum, app.gamPha) = (map, map, 35, -1, Pha.MapLoad);
        game.StepUntil(() => app.gamPha == Pha.Field && app.eveChrCnt > 0, 200);
        game.Runtime.Input.Post(new InputEvent(InputEventKind.PadPresence) { On = true });
        var random = new Random(map);
        var places = new HashSet<(int, int, int)>();
        var (stands, last) = (0, (0, 0));
        for (var step = 0; step < (ownSteps ?? 3000); step++)
        {
            app.scr_flg[Flg.NoEncounters] = 1;
            Steer(game, random);
            if (app.scr_msg_wait != 0 && random.Next(20) == 0)
                game.Press(Key.Enter);
            game.Step();
            if (app.gamPha != Pha.Field || app.eveChrCnt == 0)
                continue; // a menu, or another map that begins
            int x = app.gchr_x[app.plyIdx], y = app.gchr_y[app.plyIdx], column = (x + 30) / 60, row = (y + 30) / 60;
            places.Add((app.scr_hensu[Hensu.Map], column, row));
            (stands, last) = ((x, y) == last ? stands + 1 : 0, (x, y));
            Assert.True(stands < 30000, $"step {step}: {x}, {y} on map {app.scr_hensu[Hensu.Map]} holds whoever is there");
            var hit = core.map_data_get(app, column, row, 0);
            Assert.True(
                hit < app.atrWlk[PartClass.Wall] || core.map_hit_grp_chk(app, hit) >= 0 || core.m_IsMultiLevelCrossing || app.worpWalk != 0 || app.ply_act_flg > 0,
                $"step {step}: {x}, {y} on map {app.scr_hensu[Hensu.Map]} is a wall ({hit})");
        }
        Assert.True(places.Count > 20, $"only {places.Count} cells were walked on");
    }

    static void Steer(GameDriver game, Random random)
    {
        var input = game.Runtime.Input;
        Key[] keys = [Key.Up, Key.Down, Key.Left, Key.Right];
        PadButton[] buttons = [PadButton.Up, PadButton.Down, PadButton.Left, PadButton.Right];
        switch (random.Next(240))
        {
            case < 10:
                input.Post(InputEvent.OfKey(keys[random.Next(4)], true));
                break;
            case < 25:
                input.Post(InputEvent.OfKey(keys[random.Next(4)], false));
                break;
            case < 28:
                input.Post(InputEvent.OfPad(buttons[random.Next(4)], true));
                break;
            case < 34:
                input.Post(InputEvent.OfPad(buttons[random.Next(4)], false));
                break;
            case < 37:
                input.Post(InputEvent.OfStick(0, random.Next(2) == 0 ? default : new(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1)));
                break;
            case < 41: // a click, or the beginning of a walk with the mouse held
                input.Post(InputEvent.OfMouse(MouseButton.Left, true, Anywhere()));
                break;
            case < 49:
                input.Post(InputEvent.OfMouse(MouseButton.Left, false, Anywhere()));
                break;
            case 49:
                game.Press(Key.Enter);
                break;
            case 50:
                game.Press(Key.Escape);
                break;
        }

        Vector2 Anywhere() => new(random.Next(1136), random.Next(640));
    }
}
