using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The base that sings: two towers that one climbs for each other, and the same two at night.</summary>
public class ThroatTests
{
    [Fact]
    public void Two_open_each_others_ways()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        Assert.Empty(way.OutOfReach());
        const int Sword = 72, Gun = 95; // each finds what suits the other one, who can put it on at once
        way.Game.Core.AddItem(way.App, Sword, 1);
        way.Game.Core.AddItem(way.App, Gun, 1);
        Assert.NotEqual((Sword, Gun), (way.App.scr_hensu[Hensu.Weapon], way.App.scr_hensu[Hensu.Weapon + 1]));
        StoryRoad.Throat(way);
        Assert.Equal((Sword, Gun), (way.App.scr_hensu[Hensu.Weapon], way.App.scr_hensu[Hensu.Weapon + 1]));
    }

    /// <summary>Who comes up beside the hall stands before a door first.</summary>
    [Theory]
    [InlineData("west-tower-door")]
    [InlineData("east-tower-door")]
    public void A_touched_tower_door_begins_what_happens_in_the_hall(string door)
    {
        using var way = new StoryWay();
        way.BeginAt($"throat:{door}", 3, 41);
        way.TalkTo($"door:{door}:0");
        Assert.Equal(1, way.App.scr_flg[Flg.TwoLeaders]);
    }

    /// <summary>Each has half of the picture.</summary>
    [Theory]
    [InlineData(MoveMode.Route)]
    [InlineData(MoveMode.Straight)]
    public void A_click_into_the_other_half_leads_the_other_one_there_also_after_a_load(int mode)
    {
        const int Left = 300, Right = 850, Middle = 400;
        using var way = new StoryWay();
        const int Sphia = 5; // leads the party, but waits in the hall
        way.BeginAt("throat", 3, 40);
        way.App.scr_hensu[Hensu.Leader] = Sphia;
        way.App.sys_save[SysByte.MoveMode] = (sbyte)mode;
        StoryRoad.PartBeforeTowers(way);
        way.Game.Step(40); // the hand that has clicked the talk away rests
        foreach (var (x, leader) in ((int, int)[])[(Right, 1), (Left, 0)])
        {
            var (fromX, fromY) = (way.App.gchr_x[leader], way.App.gchr_y[leader]);
            way.Game.Click(x, Middle);
            way.Game.Step(40);
            Assert.Equal(leader, way.App.plyIdx);
            Assert.NotEqual((fromX, fromY), (way.App.gchr_x[leader], way.App.gchr_y[leader]));
        }
        way.Game.ClickCell(25, 42); // the plate that holds her door open
        way.Game.Step(60);
        way.ReadOn();
        Assert.False(way.IsThere("東の扉"));
        way.SaveAndLoad();
        Assert.Equal(-1, way.Game.Core.ChkUseMapWorp(way.App)); // who travelled away would find the towers shut
        Assert.Equal(1, way.App.scr_flg[Flg.TwoLeaders]); // and each stands where he was left
        Assert.Equal((25, 33), (way.CellOf(0).X, way.CellOf(1).X));
        Assert.Equal(0, way.App.scr_hensu[Hensu.Leader]);
    }

    /// <summary>He has gone with keys, and clicks between two cells: what he would have made of it is no way for her.</summary>
    [Fact]
    public void A_double_click_on_the_one_sends_the_other_nowhere()
    {
        const int Half = gameSystem.GameLib.CellSize / 2, OffRoute = 18;
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 70);
        way.StepOn("before-throat");
        way.Push(Key.Up);
        way.Game.Step(60);
        var (app, other) = (way.App, way.CellOf(1));
        way.Game.Walk(Key.Up, () => app.gchr_y[0] % Half == OffRoute);
        for (var click = 0; click < 2; click++)
            way.Game.Click(app.gchr_x[0] + Half - app.v2_scr_x[0], app.gchr_y[0] + Half - app.v2_scr_y[0]);
        way.Game.Step(60);
        Assert.Equal((1, other), (app.plyIdx, way.CellOf(1)));
    }

    /// <summary>Led again he would stand on the bridge, and walk over to her: then they were together again, and no plate would open a way any more.</summary>
    [Fact]
    public void Nobody_is_left_below_the_bridge()
    {
        const int Cell = gameSystem.GameLib.CellSize;
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        StoryRoad.PartBeforeTowers(way);
        way.Game.Core.gctrl_chara_worp(way.App, 0, 22 * Cell, 23 * Cell, Direction.Up);
        way.Game.Step(60);
        way.Game.Walk(Key.Up, () => way.App.gchr_y[0] <= 21 * Cell + Cell / 2);
        StoryRoad.LeadOther(way);
        Assert.Equal((0, (22, 21)), (way.App.plyIdx, way.CellOf(0)));
        way.Game.Press(Key.Down, 40);
        StoryRoad.LeadOther(way);
        Assert.Equal(1, way.App.plyIdx);
    }

    /// <summary>Whatever has brought them together too early: the towers stay open to them.</summary>
    [Fact]
    public void Who_has_met_before_the_roof_can_begin_in_the_hall_again()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        StoryRoad.PartBeforeTowers(way);
        way.StepOn("plate-a");
        way.StepOn("plate-b");
        way.App.scr_flg[Flg.TwoLeaders] = 0;
        way.Game.Step(60);
        way.TravelTo("throat");
        StoryRoad.PartBeforeTowers(way);
        Assert.Equal(1, way.App.scr_flg[Flg.TwoLeaders]);
        way.StepOn("west-second");
        StoryRoad.ClimbFromSecondFloor(way);
        Assert.Equal(0, way.App.scr_flg[Flg.TwoLeaders]);
    }

    /// <summary>A click or a press too many would lead him off it.</summary>
    [Fact]
    public void Who_holds_a_door_open_stays_on_his_plate_and_it_is_the_other_ones_turn()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        StoryRoad.PartBeforeTowers(way);
        Assert.Equal((2, 1), (way.Game.Core.getBustupPosition(way.App, 1, true), way.Game.Core.getBustupPosition(way.App, 2, true))); // nobody's portrait hides him
        way.StepOn("plate-a");
        var plate = way.CellOf(0);
        way.Game.Click(200, 400);
        way.Game.Press(Key.X);
        way.Game.Step(40);
        Assert.Equal((1, plate), (way.App.plyIdx, way.CellOf(0)));
        StoryRoad.LeadOther(way);
        Assert.Equal(0, way.App.plyIdx);
        way.Push(Key.Right); // also who is led off it by hand
        way.Game.Step(60);
        Assert.Equal((1, plate, false), (way.App.plyIdx, way.CellOf(0), way.IsThere("東の扉")));
    }

    [Fact]
    public void A_large_small_map_leaves_half_a_picture_as_soon_as_one_walks_on()
    {
        const int Whole = 2;
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        (way.App.sys_save[SysByte.MiniMapSize], way.App.sys_save[SysByte.MiniMapStep]) = (0, Whole);
        StoryRoad.PartBeforeTowers(way);
        way.Game.Step(30);
        Assert.False(way.App.isMini40DrawArea);
        way.Game.Press(Key.Q);
        way.Game.Step(10);
        Assert.True(way.App.isMini40DrawArea);
        way.StepOn("plate-a");
        Assert.False(way.App.isMini40DrawArea);
    }

    /// <summary>Whoever is led second is not in her own way.</summary>
    [Fact]
    public void A_click_leads_the_second_one_round_a_wall_through_her_door()
    {
        const int Cell = gameSystem.GameLib.CellSize, Column = 36, Row = 35;
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 40);
        StoryRoad.PartBeforeTowers(way);
        way.StepOn("plate-a");
        way.Game.Step(40); // the hand that has clicked the talk away rests
        var app = way.App;
        for (var click = 0; click < 2; click++)
        {
            way.Game.Click((Column * Cell) + 30 - app.v2_scr_x[1] + app.v2_scr_ofs_x[1], Math.Max((Row * Cell) + 30 - app.v2_scr_y[1], 1));
            way.Game.Step(150);
        }
        Assert.InRange(app.gchr_y[1], 0, (Row + 1) * Cell);
    }

    /// <summary>Both ways end at a line that reaches beyond her half of the picture.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Whoever_comes_through_the_night_first_waits_for_the_other_one(int first)
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 70);
        way.StepOn("before-throat");
        way.Push(Key.Up);
        if (first == 1)
            StoryRoad.LeadOther(way);
        way.Game.Press(Key.Up, 300);
        way.ReadOn();
        Assert.Equal((1 - first, 62), (way.App.plyIdx, way.CellOf(first).Y));
    }

    /// <summary>The wind sends back whoever is led. Else one of them gets out alone, and never in again.</summary>
    [Fact]
    public void At_night_neither_of_them_turns_back()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 70);
        way.StepOn("before-throat");
        way.Push(Key.Up);
        for (var leader = 0; leader < 2; leader++)
        {
            way.Game.Step(60);
            var other = way.CellOf(1 - leader);
            for (var tries = 0; tries < 3; tries++)
                way.Push(Key.Down);
            Assert.Equal((leader, other), (way.App.plyIdx, way.CellOf(1 - leader)));
            Assert.InRange(way.CellOf(leader).Y, 73, 78);
            StoryRoad.LeadOther(way);
        }
    }

    [Fact]
    public void At_night_they_walk_on_both_sides_of_the_glass()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 70);
        StoryRoad.DeepThroat(way);
    }
}
