using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What scenes can do with people, light and ground, from the writer's words to what is there.</summary>
public sealed class SceneWordsTests
{
    /// <summary>A map needs nobody special for it. At the end everybody follows again, also whom the writer has forgotten.</summary>
    [Fact]
    public void Any_companion_comes_forward_and_acts()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                レイナ comes forward right
                エド comes forward down
                レイナ walks right 2
                エド looks left
                「ふたり。」
                エド follows
                play 話
            part 話
                レイナ hops
                「ひとり。」
            """);
        var app = stage.App;
        const int Reina = 3, Edo = 2; // by their names
        stage.ReadUntil("ふたり。");
        Assert.Equal(((60 * 4, 60), (60, 60 * 2), Direction.Left), ((app.gchr_x[Reina], app.gchr_y[Reina]), (app.gchr_x[Edo], app.gchr_y[Edo]), app.gchr_muki[Edo]));
        Assert.Equal((3, 4, 100, 100, 0), (app.gchr_image_num[Reina], app.gchr_image_num[Edo], app.gchr_alpha[Reina], app.gchr_alpha[Edo], app.scr_flg[Flg.FairyMayLeave]));
        stage.ReadUntil("ひとり。");
        Assert.Equal((true, false), (stage.Core.gchr_chk_life(app, Reina), stage.Core.gchr_chk_life(app, Edo)));
        stage.ReadOn();
        stage.Game.Step(5);
        Assert.Equal((false, 1), (stage.Core.gchr_chk_life(app, Reina), app.scr_flg[Flg.FairyMayLeave]));
    }

    /// <summary>Whoever comes forward to the side of a wall, or to where somebody stands, steps out on another side.</summary>
    [Fact]
    public void Nobody_comes_forward_into_a_wall()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト walks left 1
                レイナ comes forward left
                エド comes forward left
                「せまい。」
            """);
        var app = stage.App;
        const int Reina = 3, Edo = 2;
        stage.ReadUntil("せまい。");
        Assert.Equal(((0, 60), (60, 60), (0, 120)), (stage.Leader, (app.gchr_x[Reina], app.gchr_y[Reina]), (app.gchr_x[Edo], app.gchr_y[Edo])));
    }

    /// <summary>An old lamp makes the ground safe before it asks; somebody sets out or turns while others speak on.</summary>
    [Theory]
    [InlineData("raw %c(SPOT_USE=1)%")]
    [InlineData("農夫 walks left 1 meanwhile")]
    [InlineData("農夫 turns to アルト")]
    [InlineData("アルト turns to 農夫")]
    [InlineData("農夫 looks right")]
    [InlineData("アルト looks up")]
    [InlineData("アルト looks up", "")]
    [InlineData("アルト looks up\n    sound 発見")]
    public void What_takes_no_time_does_not_close_the_window(string between, string speaker = "アルト: ")
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト: 「ひとつ。」
                {between}
                {speaker}「ふたつ。」
                {speaker}「みっつ。」
            person 農夫 at well facing left, looks farmer
            """);
        stage.ReadUntil("ひとつ。");
        stage.Game.StepUntil(() => stage.Core.AsksForNextPage(stage.App));
        stage.Game.Hold(Key.Enter);
        stage.Game.StepUntil(() =>
        {
            Assert.Matches("ひとつ。|ふたつ。", stage.Game.Text);
            return stage.Game.Text.Contains("ふたつ。");
        }, 30);
        var top = stage.App.msg_locate_old_y;
        stage.Game.Release(Key.Enter);
        stage.ReadUntil("みっつ。");
        Assert.Equal(top, stage.App.msg_locate_old_y);
    }

    /// <summary>Words for sounds hang one above the other, below where the picture ends, and are gone when there is something to choose.</summary>
    [Fact]
    public void No_word_over_somebody_covers_another_one_or_an_answer()
    {
        const int Line = 40, NoNotice = 9999;
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト walks up 1
                notice 「ひゅーん」 over アルト
                wait 5
                notice 「ポン」 over アルト
                wait 5
                notice 「ぽちゃん」 over アルト
                wait 10
                choice 「どっち？」
                    「あっち」
                    「こっち」
            """);
        short[][] Words() => [.. stage.App.top_msg_tbl.Where(static row => row[0] != NoNotice)];
        stage.Game.StepUntil(() => Words().Length == 3);
        stage.Game.Step(3);
        var first = Words()[0][1];
        Assert.Equal([first, first - Line, first + Line], Words().Select(static row => (int)row[1]));
        stage.Game.StepUntil("こっち");
        stage.Game.Step(2);
        Assert.Empty(Words());
    }

    /// <summary>Letters that come up darker, as those on a band do, are a black flash over somebody.</summary>
    [Fact]
    public void Words_over_somebody_come_and_go_without_getting_dark()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                notice 「ポ」 over アルト
                wait 120
            """);
        var seen = new List<Color>();
        stage.Game.StepUntil(() =>
        {
            var letters = Letters().ToArray();
            seen.AddRange(letters);
            return seen.Count > 0 && letters.Length == 0;
        }, 300);
        Assert.All(seen, static letter => Assert.Equal(Color.White, letter.WithAlpha(1)));
        Assert.Equal((true, 1, true), (seen[0].A < 0.5f, seen[seen.Count / 2].A, seen[^1].A < 0.5f));

        IEnumerable<Color> Letters() => Enumerable.Range(1, 11).Select(stage.Game.Layer).SelectMany(static layer => Enumerable.Range(0, layer.Count)
            .Where(i => layer.Requests[i].Letter == 'ポ' && layer.CornersOf(i)[0].Spread == 0).Select(i => layer.ColorOf(i)));
    }

    /// <summary>Neither while somebody walks between two pages nor after the last answer.</summary>
    [Fact]
    public void The_button_for_double_speed_does_not_blink()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                「行こう。」
                アルト walks right 2
                choice 「着いた？」
                    「はい」
                    「いいえ」
            """);
        stage.ReadUntil("行こう。");
        stage.Game.Hold(Key.Enter);
        stage.Game.StepUntil(() =>
        {
            Assert.Contains("倍速", stage.Game.Text);
            return stage.Leader.X > 60 * 2;
        });
        stage.Game.Release(Key.Enter);
        stage.Game.StepUntil("いいえ");
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter, 1);
        for (; stage.IsEventRunning; stage.Game.Step())
            Assert.DoesNotContain("倍速", stage.Game.Text);
    }

    [Fact]
    public void What_has_no_words_shows_no_buttons_of_a_talk()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                「行こう。」
            step on well
                notice 「ゴン！」 over アルト
                story1 becomes 2
            """);
        stage.ReadOn();
        stage.Game.Step(10);
        stage.Game.Hold(Key.Right);
        stage.Game.StepUntil(() =>
        {
            Assert.DoesNotMatch("倍速|ログ", stage.Game.Text);
            return stage.App.scr_hensu[Hensu.Story] == 2 && !stage.IsEventRunning;
        }, 100);
    }

    /// <summary>Nobody disappears in the leader, neither when a scene ends nor when the next one calls him.</summary>
    [Fact]
    public void Who_has_acted_stays_there_until_the_leader_walks_on()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                レイナ comes forward left
                「左。」
                レイナ follows
                レイナ comes forward right
                レイナ walks right 1
                「右。」
            """);
        var app = stage.App;
        app.scr_hensu[Hensu.Formation + 1] = 1;
        stage.Core.hen_player_reset(app);
        stage.ReadUntil("右。");
        for (var i = 0; i < 200 && stage.IsEventRunning; i++)
        {
            if (i % 20 == 0)
                stage.Game.Press(Key.Enter, 1);
            else
                stage.Game.Step();
            Assert.True(stage.Core.gchr_chk_life(app, 2) || app.scr_flg[Flg.FairyMayLeave] != 0, $"she is gone in frame {i}");
        }
        Assert.Equal((1, 60 * 3, 60), (app.fairy_narabi[0], app.fairy_x[0], app.fairy_y[0]));
        stage.Game.Hold(Key.Down);
        stage.Game.Step(40);
        stage.Game.Release(Key.Down);
        stage.Game.Step(10);
        Assert.Equal((stage.Leader.X, stage.Leader.Y - 60), (app.fairy_x[0], app.fairy_y[0]));
    }

    [Fact]
    public void Who_runs_after_the_others_turns_where_the_line_comes_towards_him()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                レイナ comes forward right
                レイナ walks right 2
                「右。」
            """);
        var app = stage.App;
        app.scr_hensu[Hensu.Formation + 1] = 1;
        stage.Core.hen_player_reset(app);
        stage.ReadOn();
        app.fairy_x[0] += 16; // they meet in the middle of a step
        stage.Game.Hold(Key.Right);
        var before = app.fairy_x[0];
        stage.Game.StepUntil(() => app.fairy_x[0] > before || (before = app.fairy_x[0]) < 0, 60);
        Assert.Equal(Direction.Right, app.fairy_disp_muki[0]);
    }

    [Fact]
    public void Who_follows_waits_while_the_leader_walks_and_comes_along_where_he_leads()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト walks right 2
                「ひとり。」
                アルト leads to far at speed 15
                アルト leads to well
                「いっしょ。」
            """);
        var app = stage.App;
        (app.scr_hensu[Hensu.Formation + 1], app.scr_flg[Flg.FairyMayLeave]) = (1, 1);
        stage.Core.hen_player_reset(app);
        stage.ReadUntil("ひとり。");
        Assert.Equal((60 * 3, 60), (stage.Leader.X, app.fairy_x[0]));
        stage.ReadUntil("いっしょ。");
        Assert.Equal((60 * 5, 60 * 6), (stage.Leader.X, app.fairy_x[0]));
    }

    [Fact]
    public void Who_follows_sets_out_from_where_a_scene_has_left_the_leader()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト walks right 2
                「着いた。」
            """);
        (stage.App.scr_hensu[Hensu.Formation + 1], stage.App.scr_flg[Flg.FairyMayLeave]) = (1, 1);
        stage.Core.hen_player_reset(stage.App);
        stage.ReadOn();
        stage.Game.Step(20);
        stage.Game.Hold(Key.Down);
        stage.Game.StepUntil(() => stage.Leader.Y > 60, 30);
        Assert.Equal((60 * 3, 60), (stage.App.fairy_x[0], stage.App.fairy_y[0]));
    }

    /// <summary>One leads alone, as those who have just acted do not come back when the text ends.</summary>
    [Fact]
    public void Whoever_is_sent_away_stays_away()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                play 話
            part 話
                レイナ stands at well
                「ふたり。」
                all others are gone
                raw %F(74,0)%
            """);
        stage.App.scr_flg[Flg.FairyMayLeave] = 1;
        stage.ReadUntil("ふたり。");
        stage.ReadOn();
        stage.Game.Step(5);
        Assert.Equal((false, 0), (stage.Core.gchr_chk_life(stage.App, 3), stage.App.scr_flg[Flg.FairyMayLeave]));
    }

    /// <summary>Who hurries a scene on may have it forget somebody before he has arrived.</summary>
    [Fact]
    public void A_scene_does_not_wait_for_somebody_who_is_gone()
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing left, looks farmer
            scene 朝 when story1 = 0
                story1 becomes 1
                農夫 walks to far at speed 1
                「つぎ。」
            """);
        var farmer = Array.FindIndex(stage.App.gchr_image_num, static image => image == 29);
        stage.Game.StepUntil(() => stage.App.move_chr_cnt != 0, 200);
        stage.App.makFlgIdx[farmer] = 0;
        stage.Core.char_make_ctrl(stage.App);
        stage.ReadUntil("つぎ。");
    }

    /// <summary>Light that a scene asks for ends with it; what the map's script says stays.</summary>
    [Theory]
    [InlineData("", 1f)]
    [InlineData("night when story1 = 1", 0.6f)]
    public void Night_falls_while_a_scene_plays(string map, float ratioAfter)
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                fade in
                「ひる。」
                night
                wait 120
                「よる。」
                story1 becomes 1
            {map}
            """);
        stage.ReadUntil("ひる。");
        var day = RedToBlue();
        stage.ReadUntil("よる。");
        Assert.InRange(RedToBlue() / day, 0.3f, 0.7f);
        stage.ReadOn();
        stage.Game.Step(120);
        Assert.Equal(ratioAfter, RedToBlue() / day, 0.15f);

        float RedToBlue()
        {
            // around a lamp a cell is drawn in quarters
            var colours = Ground(stage).DistinctBy(corner => (Cell(corner.Position.X + stage.App.scr_x), Cell(corner.Position.Y + stage.App.scr_y))).Select(static corner => corner.Color).ToArray();
            return colours.Average(static colour => colour.R) / colours.Average(static colour => colour.B);
        }

        static float Cell(float place) => MathF.Floor(place / gameSystem.GameLib.CellSize);
    }

    /// <summary>Memories are sepia just as long as the scene plays; what is to stay does so until it is taken away.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData(" until it is clear", true)]
    public void The_whole_picture_can_change_for_a_scene(string how, bool stays)
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                story1 becomes 1
                fade in
                the picture is sepia{how}
                wait 60
                「むかし。」
            person 農夫 at well facing left, looks farmer
                the picture is clear
                wait 60
                「いま。」
            """);
        stage.ReadUntil("むかし。");
        Assert.True(IsSepia());
        stage.ReadOn();
        stage.Game.Step(60);
        Assert.Equal(stays, IsSepia());
        stage.Core.gctrl_chara_worp(stage.App, 0, 4 * 60, 60, Direction.Right);
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter);
        stage.ReadUntil("いま。");
        Assert.False(IsSepia());

        bool IsSepia() => SceneWordsTests.IsSepia(stage);
    }

    [Fact]
    public void Nothing_drifts_over_the_black_between_two_pictures()
    {
        using var stage = new StoryStage("""
            the picture is full of petals when story1 = 1
            scene 朝 when story1 = 0
                story1 becomes 1
                fade in
                「ひらひら。」
                fade out
                「まっくら。」
                fade in
                「また、ひらひら。」
            """);
        foreach (var (page, drifts) in ((string, bool)[])[("ひらひら。", true), ("まっくら。", false), ("また、ひらひら。", true)])
        {
            stage.ReadUntil(page);
            Assert.Equal(drifts, stage.Game.Runtime.Scene.Find("things") != null);
        }
    }

    /// <summary>The map has them while their time is; a scene can take the picture away for itself.</summary>
    [Fact]
    public void A_map_can_have_a_picture_and_enemies_of_a_time()
    {
        const int Lives = 12, LivesLater = 30;
        using var stage = new StoryStage("""
            the picture is sepia when story1 = 1
            enemies 30 when story1 = 1
            scene 朝 when story1 = 0
                fade in
                「まだ。」
                story1 becomes 1
            person 農夫 at well facing left, looks farmer
                the picture is clear
                wait 60
                「いま。」
            """);
        stage.App.map_emy_data[3][3] = Lives;
        stage.ReadUntil("まだ。");
        Assert.Equal((false, Lives, -1), Now());
        stage.ReadOn();
        stage.Game.Step(60);
        Assert.Equal((true, LivesLater, -1), Now()); // where nobody lives nobody comes
        stage.Core.gctrl_chara_worp(stage.App, 0, 4 * 60, 60, Direction.Right);
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter);
        stage.ReadUntil("いま。");
        Assert.False(IsSepia(stage));
        stage.ReadOn();
        stage.Game.Step(60);
        Assert.True(IsSepia(stage));

        (bool, int, int) Now() => (IsSepia(stage), stage.Core.monster_group_get(stage.App, 3, 3, 0), stage.Core.monster_group_get(stage.App, 4, 4, 0));
    }

    /// <summary>He comes and goes with whoever leads, and knows who is there.</summary>
    [Fact]
    public void Somebody_is_there_for_one_leader_only()
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing left, looks farmer, when not アルト is in front
                when エド is with us: 「エドだ。」
                when レイナ is with us: 「レイナだ。」
            """);
        var (app, farmer) = (stage.App, Array.FindIndex(stage.App.gchr_image_num, static image => image == 29));
        Assert.Equal(-1, farmer);
        (app.scr_hensu[Hensu.Party + 1], app.scr_flg[Flg.FairyMayLeave]) = (1, 1);
        stage.Game.Press(Key.X);
        stage.Game.Step(40);
        Assert.Equal(1, app.scr_hensu[Hensu.Leader]);
        farmer = Array.FindIndex(app.gchr_image_num, static image => image == 29);
        Assert.True(stage.Core.gchr_chk_life(app, farmer));
        stage.Core.gctrl_chara_worp(app, 0, 4 * 60, 60, Direction.Right);
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter);
        stage.ReadUntil("レイナだ。");
        stage.ReadOn();
        app.scr_hensu[Hensu.Leader] = 0; // as the menu does
        stage.Game.Step(10);
        Assert.False(stage.Core.gchr_chk_life(app, farmer));
    }

    static bool IsSepia(StoryStage stage)
    {
        var tones = new List<SepiaEffect>();
        foreach (var root in stage.Game.Runtime.Scene.RootObjects)
            root.CollectInTree(tones);
        return tones.Exists(static tone => tone is { Enabled: true, Share: 1 });
    }

    [Fact]
    public void A_picture_that_stays_belongs_to_the_game_that_is_loaded()
    {
        const int Before = gameSystem.AutoSaveSlot, After = 1;
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                fade in
                「まだ。」
            person 農夫 at well facing left, looks farmer
                the picture is sepia until it is clear
                「もう。」
            """);
        stage.ReadUntil("まだ。");
        stage.ReadOn();
        Assert.True(stage.Core.game_save(stage.App, 0, Before) > 0);
        stage.Core.gctrl_chara_worp(stage.App, 0, 4 * 60, 60, Direction.Right);
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter);
        stage.ReadUntil("もう。");
        stage.ReadOn();
        Assert.True(stage.Core.game_save(stage.App, 0, After) > 0);
        Assert.Equal((false, true), (IsSepiaIn(Before), IsSepiaIn(After)));

        bool IsSepiaIn(int slot)
        {
            Assert.True(stage.Core.game_load(stage.App, slot));
            stage.Game.Step(5);
            stage.Game.StepUntil(() => stage.App.gamPha == Pha.Field);
            stage.Game.Step(60);
            return IsSepia(stage);
        }
    }

    [Fact]
    public void A_ship_waits_where_a_scene_has_put_it()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                a ship lies at 164,184
                「船だ。」
            """);
        stage.ReadUntil("船だ。");
        Assert.Equal((164 * 60, 184 * 60, 1), (stage.App.scr_hensu[Hensu.ShipX], stage.App.scr_hensu[Hensu.ShipY], stage.App.scr_flg[Flg.ShipParked]));
    }

    [Fact]
    public void News_of_new_goods_wait_until_the_scene_has_ended()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                町の武具屋 has new goods
                「行こう。」
            """);
        stage.ReadUntil("行こう。");
        stage.Game.Step(30);
        Assert.DoesNotContain("ショップ更新", stage.Game.Text);
        stage.ReadOn();
        stage.Game.StepUntil("カッツェの町の武具屋の商品が更新されました。", 30); // by its number
    }

    [Fact]
    public void The_ground_shakes_until_the_scene_ends()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                fade in
                the ground shakes until it is still
                「ゆれる。」
            """);
        stage.ReadUntil("ゆれる。");
        Assert.True(Places(stage) > 2);
        stage.ReadOn();
        stage.Game.Step(30); // the view glides back, too
        Assert.Equal(1, Places(stage));
    }

    /// <summary>It would go up and down with every stage direction.</summary>
    [Fact]
    public void The_view_stays_below_its_area_until_all_is_said()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                アルト walks down 3
                「下。」
                アルト walks left 1
                「左。」
            """);
        var view = stage.App.scr_y;
        stage.ReadUntil("下。");
        stage.Game.Step(20);
        var below = stage.App.scr_y;
        Assert.True(below > view);
        stage.Game.Press(Key.Enter);
        stage.Game.StepUntil(() =>
        {
            Assert.Equal(below, stage.App.scr_y);
            return stage.Game.Text.Contains("左。");
        });
        stage.ReadOn();
        stage.Game.Step(30);
        Assert.Equal(view, stage.App.scr_y);
    }

    static int Places(StoryStage stage)
    {
        var places = new HashSet<(float, float)>();
        for (var frame = 0; frame < 40; frame++)
        {
            stage.Game.Step();
            var corner = Ground(stage).First();
            places.Add((corner.Position.X, corner.Position.Y));
        }
        return places.Count;
    }

    [Fact]
    public void A_scene_that_was_left_for_the_title_changes_nothing_in_the_next_game()
    {
        using var stage = new StoryStage("""
            the picture is sepia when story1 = 1
            scene 朝 when story1 = 1
                fade in
                「しずかだ。」
            person 農夫 at well facing left, looks farmer
                the picture is clear
                the ground shakes until it is still
                「ゆれる。」
            """);
        stage.App.scr_hensu[Hensu.Story] = 1;
        Assert.True(stage.Core.game_save(stage.App, 0, 1) > 0);
        stage.App.scr_hensu[Hensu.Story] = 0;
        stage.Core.gctrl_chara_worp(stage.App, 0, 4 * 60, 60, Direction.Right);
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter);
        stage.ReadUntil("ゆれる。");
        stage.App.gamPha = Pha.TitleSetUp; // as out of a fight
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Title);
        Assert.True(stage.Core.game_load(stage.App, 1));
        stage.ReadUntil("しずかだ。");
        stage.Game.Step(60);
        Assert.Equal((1, true), (Places(stage), IsSepia(stage)));
    }

    [Theory]
    [InlineData("アルト")]
    [InlineData("農夫")]
    public void Who_hops_is_seen_to_and_has_landed_when_somebody_speaks(string who)
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                story1 becomes 1
                {who} hops
                「とんだ。」
            person 農夫 at well facing left, looks farmer
            """);
        var highest = 0;
        stage.Game.StepUntil(() =>
        {
            highest = Math.Max(highest, stage.App.gchr_z.Max());
            return stage.Game.Text.Contains("とんだ。");
        }, 200);
        Assert.Equal((true, 0), (highest > 0, stage.App.gchr_z.Max()));
    }

    /// <summary>In the mine's west gate, which has rock above and at its right.</summary>
    [Theory]
    [InlineData(Direction.Up)]
    [InlineData(Direction.Down)]
    [InlineData(Direction.Right)]
    [InlineData(Direction.Left)]
    public void Nobody_steps_back_into_a_wall(int facing)
    {
        using var game = new GameDriver();
        var take = SceneTake.Find(game.Runtime.Resources, "world:to-mine-west").Takes[0];
        var gate = take.From with { Y = take.From.Y - 1 };
        game.GoTo(gate.Map, gate.X, gate.Y);
        game.Step(60);
        game.App.gchr_muki[0] = (sbyte)facing;
        game.Core.BeginTalk(game.App, take);
        for (var page = 0; page < 10; page++)
        {
            game.Step(20);
            game.Press(Key.Enter);
        }
        Assert.NotEqual((gate.X * 60, gate.Y * 60), (game.App.gchr_x[0], game.App.gchr_y[0]));
        Assert.DoesNotContain(game.Core.PeopleInWalls(game.App), static one => one.Number == 0);
    }

    /// <summary>Three fights. The first victory pays twice as much as others, and opens the next cup.</summary>
    [Theory]
    [InlineData(99, false, 100)]
    [InlineData(99, true, 50)]
    [InlineData(1, false, 0)]
    public void The_arena_rewards_who_wins(short level, bool hasWonBefore, int coins)
    {
        const int Won = 2;
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                raw %H(269,0)%
                raw %H(270,0)%
                raw %c(ARENA=1)%
                raw \G(G=2)
                raw %c(ARENA=2)%
                if the battle was lost
                    数 becomes 2
                otherwise
                    数 becomes 1
            """);
        var (core, app) = (stage.Core, stage.App);
        core.battleScreens = new PlainBattleScreens(); // the party fights by itself
        app.scr_hensu[Hensu.Level] = (short)(level - 1);
        core.lvup_dat_set(app, 0, 2, 0, 0);
        app.scr_flg[Flg.ArenaOpen] = (sbyte)(hasWonBefore ? Won : 0);
        var groups = new HashSet<int>();
        stage.Game.StepUntil(() =>
        {
            if (app.gamPha == Pha.Battle)
                groups.Add(app.scr_hensu[Hensu.MonsterGroup]);
            return app.scr_hensu[200] != 0;
        }, 60_000);
        var isWon = coins > 0;
        Assert.Equal((coins, isWon ? 1 : 2, isWon ? 3 : 1), (core.GetGuildCoin(app), app.scr_hensu[200], groups.Count));
        Assert.Equal((isWon, isWon, false, 0), (core.GetArenaCupAllow(app, 0, 1), core.GetArenaCupAllow(app, 1, 0), core.GetArenaCupAllow(app, 1, 1), app.scr_flg[Flg.ArenaStart]));
    }

    [Theory]
    [InlineData("crafting", EPrefab.Menu_Craft)]
    [InlineData("dolls", EPrefab.Menu09_Doll_Equip)]
    [InlineData("the prize box", EPrefab.Menu11_ShopGatya_Top)]
    public void A_scene_goes_on_when_its_screen_is_closed(string screen, EPrefab prefab)
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                story1 becomes 1
                show {screen}
                「見た。」
            """);
        stage.Game.StepUntil(() => Bridge.Instance.IsContainPrefab(prefab));
        stage.Game.Step(60);
        for (var presses = 0; presses < 5 && Bridge.Instance.IsActive; presses++)
        {
            stage.Game.Press(Key.Escape);
            stage.Game.Step(40);
        }
        Assert.False(Bridge.Instance.IsActive);
        stage.ReadUntil("見た。");
    }

    /// <summary>Whoever tells what happens has no face, and must not borrow the last speaker's.</summary>
    [Fact]
    public void Nobody_is_seen_while_it_is_told_what_happens()
    {
        const int Reina = 2;
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                raw %l2020100%%N001%おはよう。
                「{レイナ}は、帰っていった。」
            """);
        stage.ReadUntil("おはよう。");
        Assert.Contains((sbyte)Reina, stage.App.bupImg);
        stage.ReadUntil("帰っていった");
        Assert.Equal([0, 0, 0], stage.App.bupImg);
    }

    /// <summary>The upper left corners of what is drawn of the ground.</summary>
    static IEnumerable<Vertex> Ground(StoryStage stage)
    {
        var (layer, texture) = (stage.Core.LayerRequests(1), stage.Core.shared_data.all_img[ImageSlot.Map]);
        return Enumerable.Range(0, layer.Count).Where(i => layer.Requests[i].Texture == texture).Select(i => layer.CornersOf(i)[0]);
    }
}
