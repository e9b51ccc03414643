using Valtena.Engine;
using Valtena.Workshop.Maps;

namespace Valtena.Game.Tests;

/// <summary>Who makes a map begins where he wants to look.</summary>
public class PlaceVisitTests
{
    [Fact]
    public void The_game_begins_before_somebody_at_a_point_of_the_story()
    {
        using var game = new GameDriver();
        var (visit, _) = PlaceVisit.Find(game.Runtime.Resources, "katze:inn-desk:35");
        new SceneObject("visitor").Add<PlaceVisitor>().Go(visit!);
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.Step(120);
        Assert.Equal(Direction.Up, game.App.gchr_muki[game.App.plyIdx]);
        game.Press(Key.Enter);
        game.StepUntil("鉱夫で満員");

        Assert.Equal(35, game.App.scr_hensu[Hensu.Story]);

        Assert.Contains("has no place 'innkeper'", PlaceVisit.Find(game.Runtime.Resources, "katze:innkeper").Problem);
        Assert.Equal(new(4, 10), PlaceVisit.Find(game.Runtime.Resources, "starnet").Visit!.Time);
        Assert.Equal(StoryTime.End, PlaceVisit.Find(game.Runtime.Resources, "corridor").Visit!.Time);
        Assert.Equal("2/30", SceneTake.Find(game.Runtime.Resources, "mouth:ソファ").Takes[0].From.Time.ToString());
        Assert.Contains("no map 'kaze'", PlaceVisit.Find(game.Runtime.Resources, "kaze:inn-desk").Problem);
    }

    [Fact]
    public void Whatever_a_map_names_as_its_scenes_can_be_looked_at()
    {
        using var game = new GameDriver();
        var resources = game.Runtime.Resources;
        var names = SceneTake.Find(resources, "katze").Problem["katze: ".Length..].Split(", ");
        Assert.All(names, name => Assert.NotEmpty(SceneTake.Find(resources, $"katze:{name}").Takes));
    }

    /// <summary>Whoever stood in a way out that is shut was told so again and again.</summary>
    [Fact]
    public void Nobody_begins_in_a_way_out()
    {
        using var game = new GameDriver();
        Assert.Equal((12, 14, Direction.Down), game.Before("last-morning:outside") is var meadow ? (meadow.X, meadow.Y, meadow.Facing) : default); // behind it lies a path that leads nowhere
        Assert.All(Directory.GetFiles(Path.Combine(ProjectFiles.Content, "maps"), "*.tmx").Select(static file => Path.GetFileNameWithoutExtension(file)), map =>
        {
            var path = MapPlaces.PathOf(map);
            var exits = MapPlaces.Read(new(ProjectFiles.Content, path), path).Places.Where(static place => place.Kind == "exit").ToArray();
            Assert.All(exits.Select(exit => $"{map}:{exit.Name}").Prepend(map).Select(game.Before), begin => Assert.DoesNotContain(exits, place =>
                begin.X >= place.X && begin.X < place.X + place.Width && begin.Y >= place.Y && begin.Y < place.Y + place.Height));
        });
    }

    /// <summary>Members, levels and gear grow with the story, and earlier parts of it are over.</summary>
    [Fact]
    public void The_party_is_that_of_its_time()
    {
        using var game = new GameDriver();
        game.GoToTitle();
        var (attack, level) = (0, 0);
        foreach (var (time, members) in new[] { ("1/35", 2), ("2/10", 4), ("3/175", 5), ("4/30", 6) })
        {
            game.Core.BeginStoryAt(game.App, StoryTime.Read(time)!.Value);
            var reina = game.Core.GetBtlChrParamData(game.App, 1, 0);
            Assert.Equal(members, game.Core.get_party_cnt(game.App));
            Assert.True(reina.atk > attack && game.Variables[Hensu.Level + 1] > level);
            Assert.Equal(members == 2, RoREZ.Info.Chart.IsChartDraw(RoREZ.Info.Chart.CHART_MENU_TOP, -1)); // after the first hour everything has been explained
            (attack, level) = (reina.atk, game.Variables[Hensu.Level + 1]);
        }
        Assert.Equal((30, 240), (game.Variables[Hensu.Story + 3], game.Variables[Hensu.Story + 2]));
        Assert.Null(StoryTime.Read("7/5"));
    }

    /// <summary>Quests that lie before a time are over, and the menu, the map of the world, the saved game and the quest under way lead to one place.</summary>
    [Theory]
    [InlineData("2/75", -1, 2, "小さな家")] // the last quest is over, and the next one has not begun
    [InlineData("2/80", 44, 4, "ケングルの町")]
    [InlineData("2/175", 16, 0, "カッツェの町")]
    [InlineData("2/180", 16, 2, "小さな家")]
    [InlineData("3/55", 46, 5, "ハーゼの町")]
    [InlineData("3/62", 46, 6, "デルフィーンの町")]
    [InlineData("3/200", 24, 34, "ゲートルーム")]
    [InlineData("4/20", 48, 7, "スターネットの町")]
    public void Lines_and_ring_lead_to_one_place(string time, int quest, int destination, string place)
    {
        using var game = new GameDriver();
        game.GoToTitle();
        game.Core.BeginStoryAt(game.App, StoryTime.Read(time)!.Value);
        Assert.Equal((quest, destination, $"場所：{place}"), (game.Core.get_now_quest(game.App, game.App.scr_flg, 0), game.Core.PlaceOfStory(game.App), game.Core.GetNowQuestText(game.App)[0]));
        game.Core.game_save(game.App, 0, 0);
        game.Core.save_item_make(game.App);
        var saved = game.Core.GetSaveLoadInfo(game.App, true, 0)[0];
        Assert.Equal(game.Core.GetNowQuestText(game.App), new[] { saved.quest_place, saved.quest_mokuteki });
    }

    /// <summary>Fights have a time of their own, unless one names another.</summary>
    [Theory]
    [InlineData("151:zomer-mine", "1/50")]
    [InlineData("151:zomer-mine:outside:1/10", "1/10")]
    [InlineData("5:zomer-mine", "1/35")]
    [InlineData("178:zomer-mine", "2/10")]
    public void A_fight_meets_the_party_of_its_time(string fight, string time)
    {
        using var game = new GameDriver();
        Assert.Equal(time, FightVisit.Find(game.Runtime.Resources, fight).Visit!.Place.Time.ToString());
    }

    /// <summary>Also where players are still taught.</summary>
    [Fact]
    public void No_lesson_lies_over_a_fight_that_is_looked_at()
    {
        using var game = new GameDriver();
        new SceneObject("visitor").Add<FightVisitor>().Go(FightVisit.Find(game.Runtime.Resources, "1:small-house").Visit!);
        game.StepUntil(() => game.App is { gamPha: Pha.Battle, btl_pha: BtlPha.Command });
        Assert.False(game.App.isBtlChartDraw);
    }

    /// <summary>A scene begins by itself, somebody speaks when the leader stands before him, and each page is shown once.</summary>
    [Theory]
    [InlineData("katze:ねこの町", "レイナ", 10)]
    [InlineData("katze:隊長:1/10", "レイナ", 25)]
    [InlineData("small-house:玄関", "お掃除ロボット", 28)]
    public void A_scene_plays_without_a_player(string scene, string speaker, int story)
    {
        using var game = new GameDriver();
        var visitor = new SceneObject("visitor").Add<SceneVisitor>();
        visitor.Go(SceneTake.Find(game.Runtime.Resources, scene).Takes[0]);
        var pages = new List<ScenePage>();
        game.StepUntil(() =>
        {
            if (visitor.Page is { } page)
            {
                pages.Add(page);
                visitor.TurnPage();
            }
            return visitor.IsOver;
        }, 20_000);
        Assert.Contains(pages, page => page.Speaker == speaker);
        Assert.All(pages, static page => Assert.True(page.Text.Length > 0 || page.Options.Count > 0));
        Assert.Equal(pages.Count, pages.Distinct().Count());
        Assert.Equal(story, game.Variables[Hensu.Story]);
    }
}
