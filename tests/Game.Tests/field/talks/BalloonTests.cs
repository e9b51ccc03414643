using Valtena.Engine;
using Valtena.Workshop.Maps;

namespace Valtena.Game.Tests;

/// <summary>Signs over people's heads.</summary>
public class BalloonTests
{
    [Theory]
    [InlineData("katze:inn-desk", 0)]
    [InlineData("katze:inn-desk", -1)]
    [InlineData("katze:smithy-desk", 0)]
    public void Over_a_counter_the_sign_hangs_above_the_keepers_head(string counter, int aside)
    {
        const int ToKeeper = 2;
        using var game = new GameDriver();
        var before = game.Before(counter);
        game.GoTo(before.Map, before.X + aside, before.Y);

        Assert.Equal(SignOver(before.X, before.Y - ToKeeper), FirstSign(game));
    }

    [Fact]
    public void Over_something_wide_the_sign_hangs_in_the_middle_wherever_the_leader_stands()
    {
        using var game = new GameDriver();
        var before = game.Before("zomer-mine:bore");
        game.GoTo(before.Map, before.X, before.Y);
        game.Variables[Hensu.Story] = 50; // later one walks through it
        for (var column = 0; column < 3; column++)
        {
            game.GoTo(before.Map, before.X + column, before.Y);
            Assert.Equal(SignOver(before.X + 1, before.Y).X, FirstSign(game).X);
        }
    }

    /// <summary>Over who answers for a stall, over a cat and not over who stands before it, on bins below a lamp, on what lies on the ground and is drawn large.</summary>
    [Theory]
    [InlineData("flower-stall", -1, 0, Direction.Right, "flower-seller", -43)]
    [InlineData("bread-stall", 0, 2, Direction.Up, "bread-seller", -43)]
    [InlineData("cat-on-bread-crate", 1, 0, Direction.Left, "cat-on-bread-crate", -17)]
    [InlineData("bins", 0, 1, Direction.Up, "bins", 5)]
    [InlineData("boot", 0, 1, Direction.Up, "boot", -15, "dream")]
    public void The_sign_touches_who_answers(string thing, int right, int down, int facing, string owner, int middle, string at = "katze")
    {
        const int Cell = gameSystem.GameLib.CellSize, About = 8;
        using var game = new GameDriver();
        game.GoTo($"{at}:{thing}");
        game.Step(60); // the picture comes up
        var file = MapPlaces.PathOf(at);
        var map = MapPlaces.Read(new(ProjectFiles.Content, file), file);
        var (place, seen) = (map.Find(thing)!, map.Find(owner)!);
        game.Core.gctrl_chara_worp(game.App, 0, (place.X + right) * Cell, (place.Y + down) * Cell, facing);
        game.Step(30);
        Assert.Contains(Signs(game), sign => Math.Abs(sign.X - seen.X * Cell - Cell / 2) < About && Math.Abs(sign.Y - seen.Y * Cell - middle) < About);
    }

    /// <summary>Behind a flower two cells wide and the lamp beside it, from one to the other.</summary>
    [Fact]
    public void Between_two_things_the_sign_hangs_over_the_one_that_a_press_means()
    {
        const int Cell = gameSystem.GameLib.CellSize, Step = 6, About = 8;
        using var game = new GameDriver();
        game.GoTo("orchid:lamp:3/15");
        game.Step(60);
        var app = game.App;
        int lampX = app.gchr_x[0], y = app.gchr_y[0] - 2 * Cell;
        for (var x = lampX - Cell; x <= lampX; x += Step)
        {
            game.Core.gctrl_chara_worp(app, 0, x, y, Direction.Down);
            game.Step(30);
            var sign = Signs(game).First();
            game.Press(Key.Enter);
            game.Step(10);
            var who = app.gchr_talk_id;
            Assert.True(Math.Abs(app.gchr_x[who] + app.gchr_atr_size_x[who] / 2 - sign.X) < About, $"at {x} the sign hangs at {sign.X}, and {app.gchr_x[who]} answers");
            game.StepUntil(() => Leave(game), 600);
            game.Step(60);
        }

        static bool Leave(GameDriver game)
        {
            game.Press(Key.X);
            return game.App.scr_msg_wait == 0 && game.Core.Scr_lock_chk(game.App) == 0;
        }
    }

    /// <summary>The list of places marks the town as long, but for the time in which he waits.</summary>
    [Fact]
    public void Who_asks_for_something_shows_it_until_he_has_thanked_for_it()
    {
        const int Jelly = 134, Sign = 5, Nothing = -1;
        using var game = new GameDriver();
        game.GoTo("kengul:kitchen-boy:2/86");
        game.Step(60);
        var cook = Array.IndexOf(game.App.gchr_eve, (sbyte)(Jelly - QuestNumber.FirstSub + 1));
        foreach (var (state, sign) in ((int, int)[])[(QuestState.NotOpen, Sign), (QuestState.UnderWay, Nothing), (QuestState.Done, Sign), (QuestState.Rewarded, Nothing)])
        {
            game.App.scr_flg[Flg.Quests + Jelly] = (sbyte)state;
            Assert.Equal((state, sign), (state, game.Core.check_up_ptn(game.App, cook)));
        }
    }

    /// <summary>Who has seen the mark of a town finds a sign in its streets, and does not have to look behind all doors.</summary>
    [Fact]
    public void Who_asks_for_something_is_seen_where_one_arrives()
    {
        const int MorningAfterAges = 144, Gravestone = 159, Settled = 12;
        string[] towns = ["katze", "seehund", "small-house", "hirsch", "kengul", "hase", "delphin", "starnet", "dachs"];
        var unseen = new List<string>();
        using var way = new StoryWay();
        var (app, core) = (way.App, way.Game.Core);
        way.Game.GoTo("katze");
        app.scr_flg[Flg.Quests + MorningAfterAges] = QuestState.Rewarded; // else nobody writes a letter
        for (var quest = 0; quest < Hensu.SubQuestCount; quest++)
        {
            var asked = QUESTDATA.QDAT.warp_quest_tbl[quest];
            way.SetStory(asked.WorkNum, asked.WorkDat);
            way.Game.GoTo(towns[asked.DestNum]);
            way.Game.Step(Settled);
            if (!Enumerable.Range(0, app.eveChrCnt).Any(IsSeen))
                unseen.Add($"{towns[asked.DestNum]}: quest {QuestNumber.FirstSub + quest}");

            bool IsSeen(int who)
                => (byte)app.gchr_eve[who] == quest + 1 && core.gchr_chk_life(app, who)
                    && ((app.gchr_x[who] >= app.scr_min_x && app.gchr_x[who] < app.scr_max_x && app.gchr_y[who] >= app.scr_min_y && app.gchr_y[who] < app.scr_max_y)
                        || QuestNumber.FirstSub + quest == Gravestone); // lies below the town, as a girl above it says
        }
        Assert.Empty(unseen);
    }

    /// <summary>The leader stands above somebody, and the others come from the right: the sign leans to the left, and still touches its owner.</summary>
    [Fact]
    public void The_sign_leaves_the_faces_of_the_party_free()
    {
        const int Cell = gameSystem.GameLib.CellSize, Face = 30, Near = 45, OnTheWay = 3;
        using var game = new GameDriver();
        game.GoTo("katze:fountain-left:1/40");
        game.Step(60);
        var traveller = game.Core.gchr_rinsetu_idx;
        var (x, y) = (game.App.gchr_x[traveller], game.App.gchr_y[traveller]);
        game.Flags[Flg.FairyMayLeave] = 1;
        game.Core.gctrl_chara_worp(game.App, 0, x + OnTheWay * Cell, y - Cell, Direction.Left);
        game.Step(10);
        game.Walk(Key.Left, () => game.App.gchr_x[0] <= x);
        Assert.True(game.App.fairy_x[0] > game.App.gchr_x[0] + Cell / 2);
        game.Step(30);
        Assert.InRange(x + Cell / 2 - Signs(game).MinBy(sign => Math.Abs(sign.X - x) + Math.Abs(sign.Y - y)).X, Face, Near);
    }

    [Fact]
    public void Whom_a_click_leads_to_keeps_his_sign_until_he_speaks()
    {
        using var stage = new StoryStage("""
            person 農夫 at far facing left, looks farmer
                「やあ。」
            """, width: 8);
        var game = stage.Game;
        game.ClickOnMap(game.App.gchr_x[2] + 30, game.App.gchr_y[2] + 30);
        game.StepUntil(() => Signs(game).Any());
        while (!game.Text.Contains("やあ。", StringComparison.Ordinal))
        {
            Assert.NotEmpty(Signs(game));
            game.Step();
        }
    }

    /// <summary>The farmer stands behind the plate.</summary>
    [Fact]
    public void A_plate_without_words_does_not_make_signs_blink()
    {
        using var stage = new StoryStage("""
            step on well, when story1 = 0
                play 井戸
            part 井戸
                story1 becomes 1
            person 農夫 at far facing left, looks farmer
                「やあ。」
            """, width: 8);
        var (game, app) = (stage.Game, stage.App);
        game.Hold(Key.Right);
        game.StepUntil(() => Signs(game).Any());
        var wasHeld = false;
        game.StepUntil(() =>
        {
            Assert.NotEmpty(Signs(game));
            wasHeld |= stage.IsEventRunning;
            return wasHeld && !stage.IsEventRunning;
        }, 60);
    }

    [Fact]
    public void The_sign_of_who_has_something_to_say_opens_within_twelve_frames()
    {
        const int HasToSay = 15;
        using var stage = new FieldStage([".....", "....."]);
        stage.Add(0, 0);
        var who = stage.App.eveChrCnt++;
        stage.Core.gchr_Chara(stage.App, who, 1, 0, 20, Direction.Down, 0, 0, 0, 1, 1, 0, 0, HasToSay, 0, 0, 0, 0);
        stage.Game.StepUntil(() => stage.App.gchr_fuk_move_cnt[who] != 0, 60);
        Assert.Equal(12, stage.Game.StepUntil(() => stage.App.gchr_fuk_move_cnt[who] < 0, 60));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(99, 100)]
    [InlineData(100, 1)]
    public void A_sign_stays_as_long_as_its_script_says(int lifetime, int steps)
    {
        const int OneStep = 100;
        using var stage = new FieldStage(["."]);
        (stage.App.gchr_fuk[0], stage.App.gchr_fuk_mode[0]) = (1, (sbyte)lifetime);
        for (var step = 1; step <= steps; step++)
        {
            Assert.Equal(1, stage.App.gchr_fuk[0]);
            stage.Core.fukidasi_ctrl(stage.App, OneStep);
        }
        Assert.Equal(-1, stage.App.gchr_fuk[0]);
    }

    /// <summary>The middle of a sign over somebody's head.</summary>
    static (int X, int Y) SignOver(int column, int row)
    {
        const int Cell = gameSystem.GameLib.CellSize, AboveFeet = 43;
        return (column * Cell + Cell / 2, row * Cell - AboveFeet);
    }

    static (int X, int Y) FirstSign(GameDriver game)
    {
        game.Step(30);
        return Signs(game).First();
    }

    /// <summary>Where on the map the middles of signs lie, upright or not, and of their icons, which are as large. Those of mere things are smaller.</summary>
    internal static IEnumerable<(int X, int Y)> Signs(GameDriver game)
    {
        const int Bubble = 112;
        var (width, height) = (game.Core.get_ptn_width(game.App, Bubble), game.Core.get_ptn_height(game.App, Bubble));
        var layer = game.Layer(Layer.Map);
        return Enumerable.Range(0, layer.Count).Select(request => layer.CornersOf(request).ToArray())
            .Where(corners => corners.Length == 4 && IsAsLarge(corners, 1) | IsAsLarge(corners, 0.72f))
            .Select(corners => (corners[0].Position + corners[2].Position) / 2)
            .Select(middle => ((int)Math.Round(middle.X) + game.App.scr_x, (int)Math.Round(middle.Y) + game.App.scr_y));

        bool IsAsLarge(Vertex[] corners, float part)
            => Math.Abs((corners[2].Position - corners[0].Position).Length() - part * MathF.Sqrt(width * width + height * height)) < 0.5f
                && Math.Abs((corners[1].Position - corners[0].Position).Length() - part * width) < 0.5f;
    }
}
