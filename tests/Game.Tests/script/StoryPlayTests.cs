using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Scripts as writers write them, played in the game: from the text to what has changed and what is seen.</summary>
public sealed class StoryPlayTests
{
    /// <summary>Whoever presses back too often while a scene comes to its end has not asked for the menu.</summary>
    [Fact]
    public void Back_in_the_last_moments_of_a_scene_opens_nothing_behind_it()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                「まえ」
                wait 60
            """);
        FieldMenuTests.KnowMenu(stage.App);
        stage.ReadUntil("まえ");
        stage.Game.Step(20);
        while (stage.IsEventRunning)
            stage.Game.Click(700, 300, button: MouseButton.Right);
        stage.Game.Step(40);
        Assert.False(Bridge.Instance.IsActive);
    }

    [Fact]
    public void A_scene_does_what_its_lines_say()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                give カプセル × 3
                take カプセル
                give 剣
                gold 250
                pay 50
                coins 5
                remember 井戸
                remember 羽根
                forget 羽根
                数 becomes 4
                数 grows by 3
                quest 草原 begins
                quest ねこの手 is done
                アルト learns ハイブースト
                learn formation 3
                together
                    アルト walks right 3
                    農夫 walks to well
                view goes to 農夫
                アルト looks up
                農夫 turns to アルト
                アルト hops
                music 町
                sound 発見
                flash
                effect 12 at well
                join レイナ
                save the game
                「おしまい。」
                story1 becomes 7
            person 農夫 at start facing down, looks farmer
                「･･･。」
            """);
        var (core, app) = (stage.Core, stage.App);
        int gold = stage.Gold, capsules = core.item_get(app, 0), swords = core.item_get(app, 61);
        stage.ReadOn();
        var variables = app.scr_hensu;
        Assert.Equal((7, 200, 2, 1), (variables[Hensu.Story], stage.Gold - gold, core.item_get(app, 0) - capsules, core.item_get(app, 61) - swords));
        Assert.Equal((true, false, 7, 5), (core.IsHenBitOn(app, 4), core.IsHenBitOn(app, 5), variables[200], gameSystem.sint_get(app, variables, Hensu.GuildCoins)));
        Assert.Equal((1, 2, 99), (app.scr_flg[400], app.scr_flg[530], variables[Hensu.SubQuests]));
        Assert.True(core.IsSkillMaster(app, 0, 4));
        Assert.Equal(((4 * 60, 60), Direction.Up, (5 * 60, 60)), (stage.Leader, app.gchr_muki[app.plyIdx], (app.gchr_x[2], app.gchr_y[2])));
        Assert.Equal(1, variables[Hensu.Party + 1]);
    }

    [Fact]
    public void The_window_stays_open_over_what_cannot_be_seen()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                story1 becomes 1
                「まえ」
                remember 井戸
                give カプセル
                if 井戸
                    gold 10
                「あと」
            """);
        stage.ReadUntil("まえ");
        stage.Game.Step(20);
        stage.Game.Hold(Key.Enter);
        for (var frame = 0; !stage.Game.Text.Contains("あと"); frame++)
        {
            Assert.Contains("まえ", stage.Game.Text);
            Assert.InRange(frame, 0, 30);
            stage.Game.Step();
        }
    }

    [Fact]
    public void Nothing_is_lost_at_double_speed()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                「はじめ」
                give カプセル × 2
                アルト walks right 3
                「なか」
                gold 10
                gold 20
                if has カプセル × 2
                    数 grows by 5
                fade out
                fade in
                アルト walks down 1
                「おわり」
                story1 becomes 1
            """);
        var (app, gold) = (stage.App, stage.Gold);
        stage.ReadUntil("はじめ");
        app.scr_hensu[Hensu.DoubleSpeed] = 1;
        stage.Game.StepUntil(() => !stage.IsEventRunning, 400);
        Assert.Equal((1, 5, 30, (4 * 60, 2 * 60)), (app.scr_hensu[Hensu.Story], app.scr_hensu[200], stage.Gold - gold, stage.Leader));
    }

    [Fact]
    public void Somebody_fades_away_and_comes_back()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                農夫 vanishes
                「いない。」
                農夫 appears
                「いた。」
            person 農夫 at well facing down, looks farmer
                「･･･。」
            """);
        stage.ReadUntil("いない。");
        Assert.Equal(0, stage.App.gchr_alpha[2]);
        stage.ReadUntil("いた。");
        Assert.Equal(100, stage.App.gchr_alpha[2]);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 6)]
    public void An_answer_leads_its_own_way_and_both_come_together(int answer, short story)
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                「前の話。」
                choice 「どうする？」
                    「行く」
                        story1 becomes 5
                    「待つ」
                        story1 becomes 6
                「そうか。」
                gold 10
            """);
        var gold = stage.Gold;
        stage.ReadUntil("どうする？");
        Assert.DoesNotContain("前の話", stage.Game.Text);
        stage.Answer(answer);
        stage.ReadOn();
        Assert.Equal((story, 10), (stage.App.scr_hensu[Hensu.Story], stage.Gold - gold));
    }

    [Fact]
    public void A_scene_waits_for_what_it_asks()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 <= 2 and has 剣 × 2
                story1 becomes 3
            """);
        for (var swords = 1; swords <= 2; swords++)
        {
            stage.App.item_chk_cnt = 1;
            stage.Core.item_chk(stage.App, 61, 1);
            Assert.Equal(swords == 2, stage.Core.eve_msg_go_chk(stage.App));
        }
    }

    [Fact]
    public void Answers_are_shuffled_and_lead_where_they_say()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                choice mixed 「どれ？」
                    「あか」
                        数 grows by 1
                    「あお」
                        数 grows by 10
                    「きい」
                        数 grows by 100
                if 数 < 1000
                    go on with 朝
                story1 becomes 1
            """);
        var seen = new HashSet<char>();
        for (var round = 0; round < 12; round++)
        {
            var before = stage.App.scr_hensu[200];
            stage.Game.StepUntil(() => stage.App.scr_msg_wait == MsgWait.Choice && stage.App.uin_cnt > 0, 400);
            var first = stage.App.scr_msg[1]!;
            var colour = "かおい".Single(first.Contains);
            seen.Add(colour);
            stage.Answer(0);
            stage.Game.Step(5);
            Assert.Equal(colour switch { 'か' => 1, 'お' => 10, _ => 100 }, stage.App.scr_hensu[200] - before);
        }
        Assert.Equal(3, seen.Count);
    }

    [Theory]
    [InlineData("choice", 2)]
    [InlineData("choice without a way back", 0)]
    public void Back_takes_the_last_answer_unless_the_scene_wants_one(string choice, int story)
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                fade in
                {choice} 「･･･。」
                    「聞く」
                        story1 becomes 1
                    「待つ」
                        story1 becomes 2
            """);
        stage.ReadUntil("待つ");
        stage.Game.Step(20);
        stage.Game.Press(Key.Escape);
        stage.Game.Step(40);
        Assert.Equal(story, stage.App.scr_hensu[Hensu.Story]);
    }

    [Fact]
    public void Parts_are_played_and_come_back_and_conditions_lead_one_way()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                play 挨拶
                数 grows by 1
                choice 「もう一度？」
                    「うん」
                        play 挨拶
                        if 井戸
                            「二度目だ。」
                        otherwise if gold >= 100
                            数 becomes 900
                        remember 井戸
                        ask again
                    「いや」
                if 数 = 900
                    数 becomes 901
                    go on with 終わり
                数 becomes 0
            part 挨拶
                「{アルト}さん、こんにちは。」
                数 grows by 10
            part 終わり
                story1 becomes 3
            """);
        var app = stage.App;
        gameSystem.sint_set(app, app.scr_hensu, Hensu.Gold, 100);
        stage.ReadUntil("アルトさん、こんにちは。");
        Assert.Equal(0, app.scr_hensu[200]);
        stage.ReadUntil("もう一度？");
        Assert.Equal(11, app.scr_hensu[200]);
        stage.Answer(0);
        stage.ReadUntil("もう一度？");
        Assert.Equal(900, app.scr_hensu[200]);
        stage.Answer(0);
        stage.ReadUntil("二度目だ。");
        stage.ReadUntil("もう一度？");
        app.scr_hensu[200] = 900;
        stage.Answer(1);
        stage.ReadOn();
        Assert.Equal((901, 3), (app.scr_hensu[200], app.scr_hensu[Hensu.Story]));
    }

    [Fact]
    public void Whoever_is_spoken_to_says_what_holds_now()
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing down, looks farmer
                when 井戸: 「もう見たか。」
                otherwise:
                    「井戸を見たか。」
                    remember 井戸
            """);
        foreach (var text in new[] { "井戸を見たか。", "もう見たか。" })
        {
            Assert.True(stage.Core.Scr_event_go_chk_sub(stage.App, 2, 0));
            stage.Game.StepUntil(() => stage.Game.Text.Contains(text), 200);
            Assert.Contains("農夫", stage.Game.Text);
            stage.ReadOn();
        }
    }

    [Fact]
    public void What_is_said_by_chance_changes_each_time_and_a_talk_ends_with_its_part()
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing down, looks farmer
                play 天気
            person レイナ at away facing down, looks farmer
                数 grows by 1000
            part 天気
                by chance
                    数 becomes 1
                    数 becomes 2
            """);
        var last = 0;
        for (var talk = 0; talk < 6; talk++)
        {
            Assert.True(stage.Core.Scr_event_go_chk_sub(stage.App, 2, 0));
            stage.ReadOn();
            Assert.InRange(stage.App.scr_hensu[200], 1, 2);
            Assert.NotEqual(last, stage.App.scr_hensu[200]);
            last = stage.App.scr_hensu[200];
        }
    }

    [Fact]
    public void Somebody_is_there_only_while_it_holds_and_comes_back_to_his_place()
    {
        using var stage = new StoryStage("""
            person 農夫 at well facing down, looks farmer, when not 井戸
                「じゃあな。」
                remember 井戸
            """);
        var (core, app) = (stage.Core, stage.App);
        var place = (app.gchr_x[2], app.gchr_y[2]);
        app.gchr_x[2] = app.gchr_object_x[2] = 8 * 60;
        Assert.True(core.Scr_event_go_chk_sub(app, 2, 0));
        stage.ReadOn();
        stage.Game.Step(10);
        Assert.Equal(0, app.gchr_flg[2] & ChrFlg.InUse);
        core.HenBitOff(app, 4);
        core.MapChrUpdateChkFlgON(app);
        stage.Game.StepUntil(() => (app.gchr_flg[2] & ChrFlg.InUse) != 0, 30);
        Assert.Equal(place, (app.gchr_x[2], app.gchr_y[2]));
    }

    [Fact]
    public void Ways_join_two_maps()
    {
        using var stage = new StoryStage("exit away to cave at well facing up\n", "exit away to field at start facing left\n");
        var app = stage.App;
        foreach (var (map, x, facing) in new[] { (StoryStage.Cave, 5 * 60, Direction.Up), (FieldStage.Map, 60, Direction.Left) })
        {
            if (map == FieldStage.Map)
                (app.gchr_x[app.plyIdx], app.gchr_object_x[app.plyIdx]) = (60, 60);
            stage.Game.Hold(Key.Down);
            stage.Game.StepUntil(() => app.scr_hensu[Hensu.Map] == map && app.gamPha == Pha.Field, 400);
            stage.Game.Step(facing == Direction.Up ? 40 : 0); // a key that is still held does not lead back
            stage.Game.Release(Key.Down);
            stage.Game.Step(40);
            Assert.Equal((x, facing), (stage.Leader.X, app.gchr_muki[app.plyIdx]));
        }
    }

    [Fact]
    public void A_place_tells_itself_how_one_gets_there()
    {
        using var stage = new StoryStage("", """
            entrance from field at to-cave to well facing up, when story1 >= 0 and not 崩れた
                「崩れている。」
            scene 崩落 when story1 >= 9
                remember 崩れた

            """);
        var app = stage.App;
        (app.gchr_x[app.plyIdx], app.gchr_object_x[app.plyIdx]) = (660, 660);
        stage.Game.Hold(Key.Down);
        stage.Game.StepUntil(() => app.scr_hensu[Hensu.Map] == StoryStage.Cave && app.gamPha == Pha.Field, 400);
        stage.Game.Release(Key.Down);
        stage.Game.Step(40);
        Assert.Equal(5 * 60, stage.Leader.X);
    }

    /// <summary>A shut way says why and sends back; it opens as soon as its condition holds, and only then one can travel there.</summary>
    [Fact]
    public void A_way_opens_when_its_time_has_come()
    {
        using var stage = new StoryStage("exit away to cave at well facing up, when story1 >= 3 and 井戸\n    「まだ通れない。」\n    数 grows by 1\n");
        var app = stage.App;
        bool CanTravel() => gameSystem.sint_bit_get(app, app.scr_hensu, Hensu.MapPoints, Hensu.MapPointsLength, StoryStage.Cave) != 0;
        bool Leads(int story, bool well)
        {
            app.scr_hensu[Hensu.Story] = (short)story;
            if (well)
                stage.Core.HenBitOn(app, 4);
            stage.Core.MapChrUpdateChkFlgON(app);
            stage.Game.Hold(Key.Down);
            stage.Game.StepUntil(() => stage.IsEventRunning || app.scr_hensu[Hensu.Map] == StoryStage.Cave, 400);
            stage.Game.Release(Key.Down);
            stage.Game.Step(60);
            return app.scr_hensu[Hensu.Map] == StoryStage.Cave;
        }
        foreach (var (story, well) in new[] { (0, false), (3, false), (0, true) })
        {
            Assert.False(Leads(story, well));
            Assert.Contains("まだ通れない。", stage.Game.Text);
            stage.ReadOn();
            Assert.InRange(stage.Leader.Y, 60, 3 * 60);
            Assert.False(CanTravel());
        }
        Assert.Equal(3, app.scr_hensu[200]);
        Assert.True(Leads(3, true));
        Assert.True(CanTravel());
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(2, true, true)]
    [InlineData(4, true, true)]
    [InlineData(3, false, true)]
    [InlineData(3, true, false)]
    public void A_door_is_shut_while_one_of_its_conditions_fails(short story, bool well, bool isShut)
    {
        using var stage = new StoryStage("door well when 井戸 and story1 = 3\n    「しまっている。」\n");
        var app = stage.App;
        app.scr_hensu[Hensu.Story] = story;
        if (well)
            stage.Core.HenBitOn(app, 4);
        stage.Core.MapChrUpdateChkFlgON(app);
        stage.Game.Step(5);
        stage.Game.Hold(Key.Right);
        stage.Game.Step(120);
        stage.Game.Release(Key.Right);
        Assert.Equal(isShut, stage.Leader.X <= 4 * 60);
        stage.Game.Press(Key.Enter);
        stage.Game.Step(30);
        Assert.Equal(isShut, stage.Game.Text.Contains("しまっている。"));
    }

    [Fact]
    public void A_box_gives_its_item_once_also_after_saving_and_loading()
    {
        const int Length = 19, Slot = 1;
        using var stage = new StoryStage("");
        var (core, app) = (stage.Core, stage.App);
        var box = Enumerable.Range(0, core.tbox_data.Length / Length).First(row => core.tbox_data[row * Length] == FieldStage.Map) * Length;
        (core.tbox_data[box + 1], core.tbox_data[box + 2], core.tbox_data[box + 3], core.tbox_data[box + 4]) = (3, 1, 2, 4);
        app.gamPha = Pha.MapLoad;
        app.fldNum = -1;
        stage.Game.StepUntil(() => app.gamPha == Pha.Field, 100);
        stage.Game.Step(5);
        var (held, opened) = (core.item_get(app, 2), app.scr_hensu[Hensu.BoxesOpened]);
        for (var visit = 0; visit < 3; visit++)
        {
            core.Scr_event_go_chk_sub(app, app.tboxIdx, 0);
            stage.Game.Step(5);
            stage.ReadOn();
            Assert.Equal((4, opened + 1), (core.item_get(app, 2) - held, app.scr_hensu[Hensu.BoxesOpened]));
            Assert.DoesNotContain(Enumerable.Range(0, 40), map => map != FieldStage.Map && core.tbox_open_chk(app, map, 0));
            if (visit != 1)
                continue;
            core.tbox_open(app, FieldStage.Map, 1); // another one changes nothing
            core.game_save(app, 0, Slot);
            Assert.True(core.game_load(app, Slot));
            stage.Game.StepUntil(() => app.gamPha == Pha.Field, 200);
            stage.Game.Step(5);
        }
    }

    /// <summary>Behind the giant's head lies a box; who looks at the box means the box.</summary>
    [Fact]
    public void A_box_answers_beside_something_that_can_be_looked_at()
    {
        const int SmallHouse = 3;
        using var game = new GameDriver();
        game.GoTo(SmallHouse, 35, 5);
        game.Step(30);
        game.Press(Key.Left);
        game.Press(Key.Enter);
        game.Step(30);
        Assert.Contains("荷物がいっぱい", game.Text); // the example party has some of everything
    }

    [Fact]
    public void The_view_stays_where_it_was_led_while_somebody_speaks()
    {
        const int World = 0, Cell = gameSystem.GameLib.CellSize, IslandX = 262 * Cell, IslandY = 97 * Cell;
        using var game = new GameDriver();
        game.GoTo(World, 244, 55, Direction.Up); // before the telescope
        game.Step(90);
        game.Press(Key.Enter);
        game.StepUntil("望遠鏡");
        game.Step(60);
        game.Press(Key.Enter);
        game.StepUntil("やめておく");
        game.Step(30);
        game.Press(Key.Enter);
        game.StepUntil("手をふっている");
        game.Step(30);
        Assert.InRange(IslandX - game.App.scr_x, 0, 1136);
        Assert.InRange(IslandY - game.App.scr_y, 0, 640);
    }

    [Fact]
    public void The_view_comes_back_after_a_scene()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                raw %m231(S20,X11,Y5)%
                story1 becomes 1
                「あれを見て。」
            """);
        var app = stage.App;
        var (x, y) = (app.scr_x, app.scr_y);
        stage.ReadOn();
        stage.Game.Step(60);
        Assert.Equal((x, y, 0), (app.scr_x, app.scr_y, (int)app.scr_flg[Flg.ViewLock]));
        stage.Game.Press(Key.Right, 20);
        Assert.True(stage.Leader.X > 60);
    }

    [Fact]
    public void The_window_is_never_open_without_words()
    {
        using var stage = new StoryStage("""
            scene 朝 when story1 = 0
                fade in
                story1 becomes 1
                アルト: 「一、言う。」
                アルト shows surprise
                アルト: 「二、言う。」
                アルト hops
                wait 20
                アルト: 「三、言う。」
            """);
        var pages = new HashSet<string>();
        for (var frame = 0; frame < 600 && stage.IsEventRunning; frame++)
        {
            if (frame % 60 == 0)
                stage.Game.Press(Key.Enter);
            stage.Game.Step();
            if (stage.Game.Text.Contains("アルト"))
            {
                Assert.Contains("言う", stage.Game.Text);
                pages.Add(stage.Game.Text[..1]);
            }
        }
        Assert.Equal(3, pages.Count);
    }

    /// <summary>Whatever a text asks for: shops, dialogs and screens that are not there do not hold it.</summary>
    [Theory]
    [InlineData("buy at 町の武具屋")]
    [InlineData("sell at 町の道具屋")]
    [InlineData("buy at ジャンクショップ level 3")]
    [InlineData("show strategy")]
    [InlineData("show crafting")]
    [InlineData("enter the arena")]
    [InlineData("raw \\G(G=11)")]
    [InlineData("rename アルト")]
    [InlineData("choose a member")]
    [InlineData("inn 30")]
    [InlineData("choice in a hurry 「どっち？」\n        「あ」\n        「い」")]
    [InlineData("choice about quest ねこの手 「やる？」\n        「あ」\n        「い」")]
    [InlineData("notice 「お知らせ」")]
    [InlineData("アルト shows surprise")]
    [InlineData("アルト vanishes\n    アルト appears")]
    [InlineData("fade out slowly\n    fade in")]
    [InlineData("in the dark\n    raw %F(59,0)%")]
    [InlineData("アルト walks right 2 meanwhile\n    「歩きながら。」\n    wait for everybody")]
    [InlineData("raw %u(150,1)%%x(150,1)%%f(590,2)%%V10%%X1%%z(1)%%a(0,4,10)%")]
    [InlineData("raw %v%%l1010100%%N000%あ\\B\n    raw %h102%あ\\b\n    raw %h300%あ\\N")]
    [InlineData("raw あ\\s\n    raw あ\\Wい\\k")]
    [InlineData("raw %R(300)%")]
    [InlineData("raw %C7あ%%B5い%%Y0%%G0%%O(20)%%L(4)%%p(100,80)%%k(1,2)%%o(1)%%W0%%w2%%b0%%Q(10,150)%")]
    public void Whatever_a_scene_begins_it_goes_on(string lines)
    {
        using var stage = new StoryStage($"scene 朝 when story1 = 0\n    fade in\n    story1 becomes 1\n    {lines}\n    数 becomes 77\n    「それから。」\npart 先\n    数 becomes 77\n");
        for (var i = 0; i < 80 && stage.App.scr_hensu[200] != 77; i++)
        {
            stage.Game.Step(20); // who pays has to rest between two presses
            stage.Game.Press(Bridge.Instance.IsActive ? Key.Escape : Key.Enter);
        }
        Assert.Equal(77, stage.App.scr_hensu[200]);
        stage.ReadOn();
    }

    [Fact]
    public void A_screen_opens_right_after_something_was_found()
    {
        using var stage = new StoryStage("scene 朝 when story1 = 0\n    story1 becomes 1\n    give カプセル\n    raw %N999%%c(FOUND=0)%%C7%%b0%%C0%。\n    show crafting\n    「それから。」\n");
        for (var i = 0; i < 40 && !Bridge.Instance.IsContainPrefab(EPrefab.Menu_Craft); i++)
        {
            Assert.DoesNotContain("それから", stage.Game.Text);
            stage.Game.Press(Key.Enter);
            stage.Game.Step(12);
        }
        Assert.True(Bridge.Instance.IsContainPrefab(EPrefab.Menu_Craft));
    }

    /// <summary>It has a window of its own: the other one comes with the next words, also behind a second find.</summary>
    [Fact]
    public void What_was_found_does_not_flash_up_below()
    {
        const string Find = "    give カプセル\n    raw %N999%%c(FOUND=0)%%C7%%b0%%C0%。\n";
        using var stage = new StoryStage($"scene 朝 when story1 = 0\n    story1 becomes 1\n{Find}{Find}    「それから。」\n");
        for (var find = 0; find < 2; find++)
        {
            stage.Game.StepUntil(() => stage.App.scr_tbox_msg_flg != 0);
            stage.Game.Step(60);
            stage.Game.Hold(Key.Enter);
            stage.Game.StepUntil(() => stage.App.scr_tbox_msg_flg == 0, 60);
            stage.Game.Release(Key.Enter);
            stage.Game.StepUntil(() =>
            {
                Assert.True(stage.App.scr_tbox_msg_flg != 0 || !Shown().Contains("カプセル"));
                return stage.App.scr_tbox_msg_flg != 0 || Shown().Contains("それから。");
            }, 60);
        }

        string Shown() => string.Concat(Enumerable.Range(1, 11).Select(layer => stage.Game.Layer(layer).Text()));
    }

    [Fact]
    public void A_click_into_a_shop_is_no_answer_to_the_shopkeeper()
    {
        using var stage = new StoryStage("scene 朝 when story1 = 0\n    story1 becomes 1\n    choice 「どうする？」\n        「買う」\n            buy at 町の武具屋\n        「帰る」\n            「また。」\n");
        for (var i = 0; i < 40 && !Bridge.Instance.IsActive; i++)
        {
            stage.Game.Press(Key.Enter);
            stage.Game.Step(12);
        }
        stage.Game.StepUntil("所持");
        stage.Game.Step(60);
        for (var i = 0; i < 3; i++)
        {
            stage.Game.Click(850, 300, 5);
            stage.Game.Step(40);
            Assert.DoesNotContain("いくつ", stage.Game.Text);
        }
    }

    [Fact]
    public void A_warp_inside_a_scene_leads_to_another_map_and_the_last_command_to_the_title()
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                story1 becomes 1
                raw %t(X5,Y2,L,0x{StoryStage.Cave * 4:X})%
            """, """
            scene 夜 when story1 = 1
                story1 becomes 2
                raw %d%
            """);
        stage.Game.StepUntil(() => stage.App.scr_hensu[Hensu.Map] == StoryStage.Cave, 400);
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Title, 600);
    }

    /// <summary>Messages that call each other for ever, or go to where nothing is.</summary>
    [Theory]
    [InlineData("part 輪\n    go on with 輪", "go on with 輪")]
    [InlineData("part 輪\n    play 輪", "play 輪")]
    [InlineData("", "raw %J(777)%")]
    [InlineData("", "raw %J('FFFF)%")]
    public void A_broken_text_ends_and_leaves_the_player_free(string part, string line)
    {
        using var stage = new StoryStage($"scene 朝 when story1 = 0\n    story1 becomes 1\n    {line}\n{part}\n");
        stage.ReadOn();
        stage.Game.Step(30);
        stage.Game.Press(Key.Right, 20);
        Assert.True(stage.Leader.X > 60);
    }
}
