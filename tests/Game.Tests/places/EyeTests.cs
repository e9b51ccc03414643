using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The base that looks: its lights send back whom they find, and only who is seen gets over the pit.</summary>
public class EyeTests
{
    [Fact]
    public void Who_is_seen_comes_to_the_great_eye_and_wakes_before_its_door()
    {
        using var way = new StoryWay();
        way.BeginAt("eye", 2, 135);
        Assert.Empty(way.OutOfReach());
        StoryRoad.Eye(way);
        way.SaveAndLoad();
        Assert.Empty(way.OutOfReach());
        way.GoTo("world");
    }

    [Fact]
    public void Whom_a_light_finds_cannot_walk_through_it_but_is_photographed_at_its_end_and_stands_at_the_beginning()
    {
        using var way = new StoryWay();
        way.BeginAt("eye:street-start", 2, 140);
        way.StepOn("before-street");
        StoryRoad.FollowLight(way, 45, 55, Direction.Left); // it comes towards him
        way.Game.Press(Key.Up, 40);
        way.Game.Hold(Key.Right);
        way.Game.StepUntil(() => way.Game.Text.Contains("カシャッ", StringComparison.Ordinal), 2000);
        way.Game.Release(Key.Right);
        Assert.InRange(way.CellOf(0).X, 37, 40);
        Assert.NotEqual(way.App.gchr_x[0], way.App.fairy_x[0]); // there is ground, and the others walk behind him
        way.ReadOn();
        Assert.Equal((41, 48), way.CellOf(0));
    }

    [Theory]
    [InlineData(Direction.Left, 48, 0)]
    [InlineData(Direction.Right, 46, 8)] // in the upper one a pole stops him
    public void Who_steps_up_between_two_lights_is_taken_along_without_a_leap(int direction, int light, int wait)
    {
        const int Fastest = 12, Column = 48, Row = 40;
        using var way = new StoryWay();
        way.BeginAt("eye:pole-view", 2, 140);
        way.Game.GoTo(way.App.scr_hensu[Hensu.Map], Column, Row, Direction.Up);
        way.Game.Step(30);
        StoryRoad.FollowLight(way, Row, light, direction);
        way.Game.Step(wait);
        way.Game.Hold(Key.Up);
        for (var i = 0; i < 12; i++)
        {
            var y = way.App.gchr_y[0];
            way.Game.Step();
            Assert.InRange(y - way.App.gchr_y[0], 0, Fastest);
        }
        Assert.Equal(Row - 1, way.CellOf(0).Y);
    }

    [Fact]
    public void Who_stands_between_two_poles_is_pushed_but_not_taken_along()
    {
        using var way = new StoryWay();
        way.BeginAt("eye:pole-view", 2, 140);
        way.Game.Step(2400); // the lights go both ways
        Assert.Equal(40, way.CellOf(0).Y);
        Assert.InRange(way.CellOf(0).X, 52, 54);
    }

    [Fact]
    public void Who_stands_at_the_edge_of_the_light_gets_over_the_pit_and_who_steps_into_it_is_back_beside_it()
    {
        using var way = new StoryWay();
        way.BeginAt("eye:ride-start", 2, 140);
        var strength = way.App.scr_hensu[Hensu.Mp];
        way.Game.Press(Key.Up, 9); // a little below the light's way
        way.Game.StepUntil(() => way.CellOf(0).X == 12, 800);
        way.Game.Press(Key.Down, 20);
        way.Game.Press(Key.Right, 60);
        way.ReadOn();
        way.Game.Step(120);
        Assert.Equal(((13, 32), strength), (way.CellOf(0), way.App.scr_hensu[Hensu.Mp]));
    }

    /// <summary>It pushes the leader back before it turns.</summary>
    [Fact]
    public void The_others_do_not_slide_back_where_a_light_comes_to_take_the_leader_along()
    {
        using var way = new StoryWay();
        way.BeginAt("eye:ride-start", 2, 140);
        way.Game.Press(Key.Right, 60);
        way.StepOn("ride-start");
        var (wasPushed, places) = (false, Places());
        while (way.CellOf(0).X > 20)
        {
            way.Game.Step();
            var now = Places();
            wasPushed |= now[0] > places[0];
            Assert.All(Enumerable.Range(1, 2), one => Assert.True(now[one] <= places[one], $"{one} from {places[one]} to {now[one]}"));
            places = now;
        }
        Assert.True(wasPushed);

        int[] Places() => [way.App.gchr_x[0], .. way.App.fairy_x.Take(2)];
    }

    [Fact]
    public void Who_clicks_ahead_while_the_light_carries_him_gets_off_there()
    {
        using var way = new StoryWay();
        way.BeginAt("eye:ride-start", 2, 140);
        way.Game.Press(Key.Up, 9); // a little below the light's way
        way.Game.StepUntil(() => way.CellOf(0).X == 18, 800);
        way.Game.ClickCell(10, 28);
        way.Game.StepUntil(() => way.CellOf(0) == (10, 28), 400);
    }

    [Fact]
    public void Reina_has_her_sand_ready_when_the_great_eye_is_to_close()
    {
        const int Reina = 1, GreatEye = 159, Full = 10;
        using var way = new StoryWay();
        way.BeginAt("eye:before-hall", 2, 140);
        way.App.scr_hensu[Hensu.Charge + Reina] = 0;
        way.Game.Press(Key.Right, 60);
        for (var pages = 0; way.App.scr_hensu[Hensu.MonsterGroup] != GreatEye && pages < 400; pages++)
        {
            way.Game.Press(Key.Enter);
            way.Game.Step(20);
        }
        Assert.Equal((GreatEye, Full), (way.App.scr_hensu[Hensu.MonsterGroup], way.App.scr_hensu[Hensu.Charge + Reina]));
    }
}
