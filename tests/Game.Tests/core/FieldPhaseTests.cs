using Glb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The field: its step in the one order that everything relies on, what holds it, and how it is left.</summary>
public class FieldPhaseTests
{
    const int Leader = 0, Villager = 1, Absent = 2;

    [Theory]
    [InlineData("free", "1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19")]
    [InlineData("no map", "1 2 3")]
    [InlineData("event", "1 2 3 4 5 6 7 8 9 12 13 14 15 16 17 18 19")]
    [InlineData("event and menu", "1 2 3 4 5 6 7 8 9 12 13")]
    [InlineData("menu", "1 2 3 4 5 6 7 8 9 10 11")]
    [InlineData("shop", "1 2 3 4 5 6 7 8 9 10 11")]
    [InlineData("effect", "1 2 3 4 5 6 7 8 9 10 11")]
    public void The_step_goes_through_its_stages_in_order(string state, string stages)
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        if (state == "no map")
            app.eveChrCnt = 0;
        if (state.Contains("event"))
            app.scr_flg[Flg.EventRunning] = 1;
        if (state.Contains("menu"))
            app.mnuFlg = 0x20;
        if (state == "shop")
            app.scr_hensu[Hensu.ShopRunning] = 1;
        if (state == "effect")
            core.efe_set(app, 3, 10, 0, 0, 0);

        var trace = new List<int>();
        core.fieldStageBegins = trace.Add;
        core.run_scr(app);
        Assert.Equal(stages, string.Join(' ', trace));
    }

    /// <summary>Everything that a step changes by itself, and the stage that does it. The state is looked at when the next one begins.</summary>
    [Fact]
    public void Each_stage_does_its_work_at_its_place()
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        app.efe_wait_pha = 3;
        app.scr_flg[Flg.NoLog] = 3;
        app.npc_eve_req = 12;
        app.player_walk_end_flg = 0;
        core.zoom_tx = 5;
        gameSystem.move_start_wait = 9;
        app.move_chr_flg = true;
        app.gchr_object_x[Villager] = 77;

        var changes = new List<string>();
        var (before, last) = ("", 0);
        core.fieldStageBegins = number =>
        {
            if (State() is var now && now != before)
                changes.Add($"{last}: {now}");
            (before, last) = (now, number);
        };
        core.run_scr(app);

        Assert.Equal(
            [
                "5: rewrite",
                "6: rewrite log",
                "7: rewrite log event",
                "9: rewrite log event route",
                "14: rewrite log event route waits",
                "16: rewrite log event route waits moved",
                "18: rewrite log event route waits moved free",
            ],
            changes);

        string State() => string.Join(' ', new[]
        {
            app.map_rewrite_flg == 1 ? "rewrite" : "",
            app.scr_flg[Flg.NoLog] == 0 ? "log" : "",
            app.scr_hensu[Hensu.EventState] == 4 && app.scr_hensu[Hensu.EventPartner] == 12 ? "event" : "",
            core.zoom_tx == -1 ? "route" : "",
            gameSystem.move_start_wait == 8 ? "waits" : "",
            app.gchr_old_x[Villager] == 77 ? "moved" : "",
            !app.move_chr_flg ? "free" : "",
        }.Where(static done => done != ""));
    }

    /// <summary>Wait of the message, and what else is going on: whether the field is held, and the mark of that.</summary>
    [Theory]
    [InlineData("", 0, false, false)]
    [InlineData("pause", 0, true, false)]
    [InlineData("walk", 0, true, true)]
    [InlineData("walk", 9, true, true)]
    [InlineData("script", 0, true, true)]
    [InlineData("script", 9, false, false)]
    [InlineData("message", 3, false, false)]
    [InlineData("message next", 3, true, true)]
    [InlineData("message", 2, true, false)]
    [InlineData("", 5, true, true)]
    public void Scripts_messages_and_events_hold_the_field(string state, int wait, bool isHeld, bool isMarked)
    {
        using var stage = OnField();
        var app = stage.App;
        app.scr_msg_wait = wait;
        app.scr_msg_wait_time = state == "pause" ? 1 : 0;
        app.npc_eve_req = state == "walk" ? 1 : -1;
        app.scr_flg[Flg.EventRunning] = (sbyte)(state == "script" ? 1 : 0);
        app.scr_msg_idx = state.StartsWith("message") ? 100 : -1;
        app.mov_next_chk = state.EndsWith("next");

        Assert.Equal(isHeld ? 1 : 0, stage.Core.Scr_lock_chk(app));
        Assert.Equal(isMarked, (stage.Core.shared_data.sys_window_flg & 0x100) != 0);
    }

    [Theory]
    [InlineData(1, Pha.TitleSetUp, 1)]
    [InlineData(2, Pha.MapLoad, 2)]
    [InlineData(6, Pha.MapLoad, 6)]
    [InlineData(7, Pha.ClearSaveQuestion, 7)]
    [InlineData(10, Pha.EndingText, 10)]
    [InlineData(12, Pha.EndingText, 12)]
    [InlineData(8, Pha.Field, 3)]
    [InlineData(3, Pha.Field, 0)]
    [InlineData(11, Pha.Field, 0)]
    public void A_scene_ends_where_it_is_told_to_and_an_unknown_end_changes_nothing(short request, int phase, short left)
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        app.scr_hensu[Hensu.SceneEnd] = request;
        app.fldNum = 5;

        app.efe_wait_pha = 1; // the picture is still closing
        core.game_end_chk(app);
        Assert.Equal(Pha.Field, app.gamPha);
        app.efe_wait_pha = 0;
        core.game_end_chk(app);

        Assert.Equal((phase, left), (app.gamPha, app.scr_hensu[Hensu.SceneEnd]));
        var isTakenDown = core.req_cnt > 0;
        Assert.Equal(phase != Pha.Field, isTakenDown);
    }

    [Fact]
    public void A_warp_names_the_new_map_and_one_to_nowhere_leaves_the_party_where_it_is()
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        app.scr_hensu[Hensu.MapName] = 7;
        app.scr_hensu[Hensu.WarpPoint] = 3;
        Warp(50, 8, 9);
        Assert.Equal((Pha.Field, 1, 7), (app.gamPha, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.MapName]));

        Warp(21, -1, -1);
        Assert.Equal((Pha.MapLoad, 21, 7, 7, 3), Places());
        Assert.Equal(4, app.worpWalk);

        Warp(22, 8, 9);
        Assert.Equal((Pha.MapLoad, 22, 8, 7, 9), Places());
        Assert.Equal(8, app.scr_hensu[Hensu.LastTownName]);
        Assert.Equal(1 << 8, app.scr_hensu[Hensu.MapPoints]);

        void Warp(int map, sbyte name, sbyte point)
        {
            app.gamPha = Pha.Field;
            (app.worpMap, app.worp_name_bk, app.worp_bit_bk) = (4 * map, name, point);
            app.scr_hensu[Hensu.SceneEnd] = 6;
            core.game_end_chk(app);
        }

        (int, short, short, short, short) Places() => (app.gamPha, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.MapName],
            app.scr_hensu[Hensu.LastMapName], app.scr_hensu[Hensu.WarpPoint]);
    }

    [Fact]
    public void A_name_that_a_scene_leaves_out_is_that_of_the_next_place()
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        core.map_name_chk(app, 5, 0);
        app.scr_flg[Flg.NoMapName] = 1;

        Assert.Equal([0, 0, 1], new[] { 5, 6, 7 }.Select(map =>
        {
            core.map_name_chk(app, map, 0);
            return (int)app.map_name_pha;
        }));
    }

    /// <summary>Cells are 60 units wide, the view shows 600 × 300 of them: blocks of 120 whose first half cell is in it.</summary>
    [Theory]
    [InlineData(1, 0, 0, "0-4 0-2")]
    [InlineData(45, 130, 29, "1-5 0-2")]
    [InlineData(1, 31, 60, "1-5 1-2")]
    [InlineData(46, 0, 0, "")]
    [InlineData(0, 0, 0, "")]
    public void What_was_in_the_view_is_seen_on_the_mini_map(short map, int x, int y, string columnsAndRows)
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        var variables = app.scr_hensu.ToArray();
        app.scr_hensu[Hensu.Map] = variables[Hensu.Map] = map;
        app.map_cel_size = 60;
        (app.scr_x, app.scr_y, app.scr_put_dot_size_x, app.scr_put_dot_size_y) = (x, y, 600, 300);
        core.run_scr(app);

        var seen = new List<(int Column, int Row)>();
        for (var block = 0; block < 125 * 125; block++)
            if (map is >= 1 and <= 45 && gameSystem.sint_bit_get(app, app.scr_hensu, 18620 + 980 * map, 980, block + 1) != 0)
                seen.Add((block % 125, block / 125));
        if (columnsAndRows == "")
        {
            Assert.Equal(variables, app.scr_hensu);
            return;
        }
        var (columns, rows) = (seen.Select(static block => block.Column), seen.Select(static block => block.Row));
        Assert.Equal(columnsAndRows, $"{columns.Min()}-{columns.Max()} {rows.Min()}-{rows.Max()}");
        Assert.Equal((columns.Max() - columns.Min() + 1) * (rows.Max() - rows.Min() + 1), seen.Count);
    }

    [Fact]
    public void A_map_is_loaded_and_the_field_begins_with_the_quality_chosen_before()
    {
        using var stage = new FieldStage(["...", "...", "..."], starts: false);
        var (game, app) = (stage.Game, stage.App);
        game.GoToTitle();
        CGSYS.CHK_GSYS.setQuality(0);
        app.qualityLevelSetFlg = true;
        stage.Enter();
        Assert.Equal(1136 * 2 / 3, game.Runtime.Display.Frame.Width);
        Assert.Equal(1, game.Core.layer_zoom[1]);
    }

    /// <summary>Music that a script forces, a switch that changes the map's, and the map's own.</summary>
    [Theory]
    [InlineData(7, 0, 0, 7)]
    [InlineData(99, 0, 0, -1)]
    [InlineData(-1, 1, 0, 1)]
    [InlineData(-1, 0, 1, 23)]
    [InlineData(-1, 0, 0, Music.Town)]
    public void A_map_has_its_music(short forced, sbyte music1, sbyte changes, int expected)
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        core.map_bgm_chg_tbl[1] = [200, 23];
        (app.scr_hensu[Hensu.Music], app.scr_flg[Flg.Music1], app.scr_flg[200]) = (forced, music1, changes);

        core.map_bgm_req_set(app);
        Assert.Equal((expected, -1), (core.shared_data.bgm_no, app.scr_hensu[Hensu.Music]));
    }

    [Fact]
    public void Music_of_a_scene_goes_on_at_its_next_place_and_a_silent_place_stays_so_after_a_fight()
    {
        using var game = new GameDriver();
        var (core, app, music) = (game.Core, game.App, Wk.mcamAudioSource);
        game.GoTo("katze:innkeeper");
        core.bgm_req(app, Music.DollRemembers, 0);
        game.Step(60);
        game.GoTo("small-house:house-inside");
        game.Step(20);
        core.bgm_req(app, Music.DollRemembers, 0); // its first page there
        game.Step(30);
        Assert.Equal(GTbl.sample_table[Music.DollRemembers].name, music.Clip?.Name);
        Assert.InRange(music.Position, 1.5, 10);

        (game.Variables[Hensu.Story + 4], app.scr_bgm_req_flg) = (100, 0);
        game.GoTo("belly-depth:inside");
        core._code_drawString(app, "%M090%", 0, 0, 0, 0, 0, InlineWalk.First); // what stands behind a fight
        game.Step(30);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void Who_turns_the_music_off_and_on_again_hears_that_of_the_place_he_is_in()
    {
        const int MusicVolume = 1, Usual = 50;
        using var game = new GameDriver();
        var (core, app) = (game.Core, game.App);
        game.GoTo("katze:innkeeper"); // the title's silence ends
        Go("katze:arms-front");
        var music = Wk.mcamAudioSource.Clip!.Name;
        core.SetOptionDat(app, MusicVolume, 0, true);
        Go("zomer-mine:old-lamp");
        Go("katze:arms-front");
        core.SetOptionDat(app, MusicVolume, Usual, true);
        Assert.Equal(music, Wk.mcamAudioSource.Clip?.Name);

        void Go(string place)
        {
            game.GoTo(place);
            game.Step(60);
        }
    }

    [Theory]
    [InlineData("gate-room:inside:3/200", "bgm_13")]
    [InlineData("gate-room:inside:4/5", "bgm_13")]
    public void Who_comes_into_a_scene_hears_its_music_alone(string place, string ownMusic)
    {
        using var game = new GameDriver();
        new SceneObject("visitor").Add<PlaceVisitor>().Go(game.Before(place));
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        for (var step = 0; step < 90; step++)
        {
            game.Step();
            Assert.DoesNotContain(((SilentAudioDevice)game.Runtime.Backend.Audio).Voices, voice => voice.Clip.Name == ownMusic);
        }
    }

    /// <summary>In the dark, and while the picture comes up, the place's own tune would only be heard for an instant.</summary>
    [Theory]
    [InlineData("hase:風がやんだ町", null)]
    [InlineData("small-house:おかゆの朝", "bgm_12")]
    [InlineData("small-house:だれより早い朝", null)]
    [InlineData("hase:みんなの席", "bgm_05_work")]
    public void A_scene_that_opens_with_music_of_its_own_lets_no_other_be_heard_before(string scene, string? music)
    {
        using var game = new GameDriver();
        new SceneObject("visitor").Add<SceneVisitor>().Go(SceneTake.Find(game.Runtime.Resources, scene).Takes[0]);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        var heard = new HashSet<string?>();
        for (var frame = 0; frame < 90; frame++, game.Step())
            if (Wk.mcamAudioSource is { IsPlaying: true } source)
                heard.Add(source.Clip?.Name);
        Assert.Equal(music == null ? [] : [music], heard);
    }

    [Fact]
    public void Only_three_fight_and_wrong_equipment_is_mended()
    {
        using var stage = OnField();
        var (core, app) = (stage.Core, stage.App);
        short[] party = [4, 2, 0, 1, -1, -1];
        party.CopyTo(app.scr_hensu, Hensu.Party);
        core.PartyDataBackup(app);
        Assert.Equal([4, 2, 0, -1, -1, -1], app.scr_hensu[Hensu.Party..(Hensu.Party + 6)]);
        Assert.Equal(party, app.HenPlayer_back);

        // Place, worn, kept before, afterwards
        foreach (var (place, worn, kept, expected) in new (int, short, short, short)[]
            {
                (Hensu.Weapon, 189, 60, 189), (Hensu.Weapon, 300, 300, -1), (Hensu.Weapon, 300, 60, 60),
                (Hensu.Armour, 189, 242, 242), (Hensu.Accessory, 500, 243, 500), (Hensu.Accessory, 242, 413, 413),
                (Hensu.Accessory2, 60, 60, -1), (Hensu.Accessory3, 1001, 0, -1), (Hensu.Accessory3, 2000, 0, 2000),
            })
        {
            app.scr_hensu[place + 1] = worn;
            app.keep_wep_tbl[1] = app.keep_amr_tbl[1] = app.keep_ace_tbl[1] = app.keep_ace2_tbl[1] = kept;
            core.ijyou_soubi_chk(app);
            Assert.Equal((place, expected), (place, app.scr_hensu[place + 1]));
            app.scr_hensu[place + 1] = -1;
        }
    }

    /// <summary>A map with its leader, somebody else and an empty place; nothing is going on.</summary>
    internal static RenderStage OnField()
    {
        var stage = new RenderStage();
        var app = stage.App;
        Wk.game_system = stage.Core;
        stage.Core.initImgCtrl();
        app.gamPha = Pha.Field;
        app.eveChrCnt = 3;
        (app.gchr_flg[Leader], app.gchr_flg[Villager], app.gchr_flg[Absent]) = (1, 1, 0);
        stage.Core.move_chr_init(app);
        app.scr_msg_idx = -1;
        app.scr_hensu[Hensu.Map] = 1;
        app.scr_hensu[Hensu.Music] = -1;
        return stage;
    }
}
