using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Who walks in front: two clicks on the leader change it, or a key.</summary>
public class FrontChangeTests
{
    /// <summary>Back leads out of menus and talks, too: who presses it once too often asks for nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_right_after_a_menu_changes_nobody_and_later_ones_do(bool hasTouchedScreen)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var game = stage.Game;
        OthersFollow(stage.App);
        if (hasTouchedScreen)
            game.Tap(700, 300);
        var leader = stage.App.scr_hensu[Hensu.Leader];
        LeaveMenu(stage);
        for (var press = 0; press < 3; press++)
        {
            game.Press(Key.X);
            game.Step(4);
        }
        Assert.Equal(leader, stage.App.scr_hensu[Hensu.Leader]);
        game.Step(60);
        var seen = new HashSet<int>();
        for (var press = 0; press < 3; press++)
        {
            game.Press(Key.X);
            game.Step(28);
            seen.Add(stage.App.scr_hensu[Hensu.Leader]);
        }
        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public void Who_goes_on_pressing_calmly_after_a_menu_is_not_kept_waiting()
    {
        using var stage = FieldMenuTests.OnMeadow();
        OthersFollow(stage.App);
        var leader = stage.App.scr_hensu[Hensu.Leader];
        LeaveMenu(stage);
        for (var press = 0; press < 3 && stage.App.scr_hensu[Hensu.Leader] == leader; press++)
        {
            stage.Game.Press(Key.X);
            stage.Game.Step(40);
        }
        Assert.NotEqual(leader, stage.App.scr_hensu[Hensu.Leader]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(18)] // between two cells
    public void The_first_click_on_the_leader_is_remembered_and_the_second_changes_who_is_in_front(int beside)
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 30), 20)]);
        stage.Add(10, 10);
        var app = stage.App;
        (app.scr_hensu[Hensu.Party], app.scr_hensu[Hensu.Party + 1], app.scr_hensu[Hensu.Leader]) = (0, 1, 0);
        OthersFollow(app);
        app.gchr_x[0] = app.gchr_object_x[0] = (short)(600 + beside);
        app.ply_fmov_x[0] = app.gchr_x[0] << 16;
        stage.Game.Step(10);

        Click(frames: 20); // held for a while
        Assert.Equal((0, 600 + beside), (app.scr_hensu[Hensu.Leader], stage.LeaderX));
        stage.Game.Press(Key.X);
        stage.Game.Step(20);
        Assert.Equal(1, app.scr_hensu[Hensu.Leader]);
        Click(frames: 3);
        Assert.Equal(1, app.scr_hensu[Hensu.Leader]);
        Click(frames: 3);
        Assert.Equal((0, 600 + beside), (app.scr_hensu[Hensu.Leader], stage.LeaderX));

        void Click(int frames)
        {
            stage.Game.ClickOnMap(app.gchr_x[0] + 30, app.gchr_y[0] + 20, frames);
            stage.Game.Step(20);
        }
    }

    /// <summary>Who clicks a talk along, or his way, means nobody by it.</summary>
    [Theory]
    [InlineData(1, 3, 0)] // the first of three clicks came before
    [InlineData(0, 2, 40)] // two clicks, but slow ones
    [InlineData(0, 2, 0, 8)] // on the way somewhere
    public void Clicks_that_are_no_double_click_change_nobody(int before, int clicks, int pause, int cells = 0)
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 30), 20)]);
        stage.Add(10, 10);
        var (app, game) = (stage.App, stage.Game);
        (app.scr_hensu[Hensu.Party], app.scr_hensu[Hensu.Party + 1], app.scr_hensu[Hensu.Leader]) = (0, 1, 0);
        OthersFollow(app);
        game.Step(40);
        for (var click = 0; click < before; click++)
            Click(120, 0);
        if (cells != 0)
            game.ClickOnMap(app.gchr_x[0] + (cells * 60), app.gchr_y[0] + 30, 3);
        game.Step(cells != 0 ? 40 : 0);
        for (var click = 0; click < clicks; click++)
            Click(0, pause);
        game.Step(30);
        Assert.Equal(0, app.scr_hensu[Hensu.Leader]);

        void Click(int aside, int rest)
        {
            game.ClickOnMap(app.gchr_x[0] + 30 + aside, app.gchr_y[0] + 20, 3);
            game.Step(8 + rest);
        }
    }

    /// <summary>The leader turns in the air, past the counter beside him. A sign that went with his eyes would flicker.</summary>
    [Theory]
    [InlineData("katze:innkeeper", 1, 60)]
    [InlineData("head:153", 4, 45)] // a box beside him
    public void Who_answers_keeps_the_sign_while_another_one_comes_to_the_front(string place, int act, int value)
    {
        using var way = new StoryWay();
        var (game, app) = (way.Game, way.App);
        game.GoToTitle();
        game.Core.BeginAt(app, game.Before(place) with { Time = new(act, value) });
        game.StepUntil(() => app.gamPha == Pha.Field);
        game.Step(60);
        var (leader, signs) = (app.scr_hensu[Hensu.Leader], BalloonTests.Signs(game).ToList());
        Assert.NotEmpty(signs);
        game.Hold(Key.X);
        for (var frame = 0; frame < 24; frame++)
        {
            game.Step();
            Assert.Equal(signs, BalloonTests.Signs(game));
        }
        Assert.NotEqual(leader, app.scr_hensu[Hensu.Leader]);
    }

    /// <summary>スフィア leads, and at the gate of ハーゼ she comes forward like the others.</summary>
    [Fact]
    public void After_a_scene_nobody_hides_behind_who_is_in_front()
    {
        const int Sphere = 5;
        using var way = new StoryWay();
        var (game, app) = (way.Game, way.App);
        game.GoToTitle();
        game.Core.BeginAt(app, game.Before("hase") with { Time = new(3, 25) });
        app.scr_hensu[Hensu.Leader] = Sphere;
        game.StepUntil(() => app.gamPha == Pha.Field);
        way.ReadOn();
        Assert.Equal((26, Sphere), (way.Act3, app.scr_hensu[Hensu.Leader]));
        Assert.DoesNotContain((app.gchr_x[0], app.gchr_y[0]), Enumerable.Range(0, 5).Select(i => (app.fairy_x[i], app.fairy_y[i])));
    }

    /// <summary>レイナ leads to the gate that only アルト goes through. He has stood in front in the scene before.</summary>
    [Fact]
    public void Where_one_sees_it_two_change_places_on_foot_and_nobody_vanishes()
    {
        const short Reina = 1;
        using var way = new StoryWay();
        var (game, app) = (way.Game, way.App);
        game.GoToTitle();
        game.Core.BeginAt(app, game.Before("gate-room:gate-middle") with { Time = new(4, 5) });
        app.scr_hensu[Hensu.Leader] = Reina;
        game.StepUntil(() => app.gamPha == Pha.Field);
        way.ReadOn();
        Assert.True(app.change.Frames > 0 && !app.fairy_narabi.Contains(Reina), "back to her place in front");
        game.Hold(Key.Up);
        game.StepUntil(() => app.fairy_narabi.Contains(Reina));
        game.Release(Key.Up);
        Assert.True(app.change.Left > 0 && app.scr_flg[Flg.FairyMayLeave] != 0, "and to his in the line");
    }

    static void LeaveMenu(FieldStage stage)
    {
        new MenuHands(stage.Game, Hand.Keys).OpenMenu();
        stage.Game.Press(Key.X);
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Field && !RoREZ.Bridge.Instance.IsActive && !stage.App.menuOpenFlg);
    }

    /// <summary>Where they don't, each of them stands somewhere, and nobody changes places.</summary>
    static void OthersFollow(gameSystem.GameLib app) => app.scr_flg[Flg.FairyMayLeave] = 1;
}
