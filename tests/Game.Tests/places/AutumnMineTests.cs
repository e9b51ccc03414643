using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The mine whose signs lie: one carries a signpost over gaps, and leaves it behind.</summary>
public class AutumnMineTests
{
    [Fact]
    public void A_hundred_footprints_lead_over_the_sea_to_the_mine()
    {
        using var way = new StoryWay();
        way.BeginAt("throat", 3, 85);
        StoryRoad.Footprints(way);
        way.GoTo("autumn-mine");
    }

    /// <summary>Whoever has travelled there from the depth of the throat could not sail on if it lay before the towers again.</summary>
    [Fact]
    public void The_ship_stays_at_the_island_also_for_who_has_not_followed_the_footprints()
    {
        const short Column = 144 * gameSystem.GameLib.CellSize, Row = 234 * gameSystem.GameLib.CellSize;
        using var way = new StoryWay();
        way.BeginAt("world:autumn-mine", 3, 85);
        (way.Game.Variables[Hensu.ShipX], way.Game.Variables[Hensu.ShipY]) = (Column, Row);
        way.StepOn("out-of-the-sea");
        way.GoTo("autumn-mine");
        way.GoTo("world");
        Assert.Equal((90, Column, Row), (way.Act3, way.Game.Variables[Hensu.ShipX], way.Game.Variables[Hensu.ShipY]));
    }

    [Fact]
    public void A_lonely_signpost_opens_every_gate_and_stays_at_the_last()
    {
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 90);
        StoryRoad.AutumnMine(way);
        way.LeaveBy("outside-west");
        way.LeaveBy("to-autumn-mine-west");
        Assert.True(way.IsThere("テーブルの看板"));
    }

    [Fact]
    public void Who_breaks_off_before_each_step_still_gets_through()
    {
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 90);
        way.Before = way.SaveAndLoad;
        StoryRoad.AutumnMine(way);
    }

    [Fact]
    public void Who_falls_through_a_gap_with_the_signpost_comes_out_with_it()
    {
        using var way = new StoryWay();
        CarrySignpostToPit(way);
        Assert.True(way.Game.Core.ply_status_chk(way.App, PairState.CarriesThing), "thrown before");
        way.Game.Press(Key.Up, 60);
        way.Game.Step(120);
        way.ReadOn();
        Assert.Equal((true, (40, 26)), (way.Game.Core.ply_status_chk(way.App, PairState.CarriesThing), way.CellOf(0)));
    }

    /// <summary>Else it could only be pushed, or lay far away at the entrance: no gate beyond the gorge would open.</summary>
    [Fact]
    public void The_signpost_comes_out_of_the_gorge_where_he_does_and_can_be_lifted_again()
    {
        const int Cell = gameSystem.GameLib.CellSize;
        using var way = new StoryWay();
        CarrySignpostToPit(way);
        StandAtGorge();
        way.Game.Press(Key.Left, 60);
        way.Game.Step(150);
        Assert.Equal((40, 9), way.CellOf(0));
        Throw(Key.Right);
        var signpost = Enumerable.Range(2, way.App.eveChrCnt).First(who => way.App.gchr_char_type[who] == ChrKind.Pushable);
        var beside = (way.CellOf(signpost).X - 1, way.CellOf(signpost).Y);
        way.Game.ClickCell(way.CellOf(signpost).X, way.CellOf(signpost).Y);
        way.Game.Step(150);
        Assert.Equal((true, beside), (IsCarried(), way.CellOf(0))); // he does not walk on to where it lay
        way.SaveAndLoad();
        Assert.True(IsCarried());
        StandAtGorge();
        Throw(Key.Left);
        Assert.Equal((false, (40, 9)), (IsCarried(), way.CellOf(signpost)));
        Assert.Equal(0, way.App.draw_fall_line); // the pit's edge would hide it in his hands

        void StandAtGorge()
        {
            way.Game.Core.gctrl_chara_worp(way.App, 0, 38 * Cell, 5 * Cell, Direction.Left);
            way.Game.Step(90);
            way.ReadOn();
        }

        void Throw(Key key)
        {
            way.Game.Press(key, 1);
            way.Game.Step(10);
            way.Game.Press(Key.Enter);
            way.Game.Step(200);
        }

        bool IsCarried() => way.Game.Core.ply_status_chk(way.App, PairState.CarriesThing);
    }

    [Fact]
    public void Who_has_left_the_signpost_on_its_plate_is_not_told_at_the_last_gate_where_to_put_it()
    {
        const int Cell = gameSystem.GameLib.CellSize, Column = 42, Row = 17;
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 100);
        var signpost = Enumerable.Range(2, way.App.eveChrCnt).First(who => way.App.gchr_char_type[who] == ChrKind.Pushable);
        way.App.gchr_x[signpost] = way.App.gchr_object_x[signpost] = Column * Cell;
        way.App.gchr_y[signpost] = way.App.gchr_object_y[signpost] = Row * Cell;
        way.ReadOn();
        var goal = way.App.scr_hensu[Hensu.Guidance];
        way.Game.Core.gctrl_chara_worp(way.App, 0, 13 * Cell, 11 * Cell, Direction.Down);
        way.StepOn("gate-hall");
        Assert.Equal(goal, way.App.scr_hensu[Hensu.Guidance]);
    }

    /// <summary>Keys leave him between two cells.</summary>
    [Fact]
    public void A_click_from_anywhere_fetches_the_signpost()
    {
        const int Cell = gameSystem.GameLib.CellSize, Column = 38, Row = 39;
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 100);
        var signpost = Enumerable.Range(2, way.App.eveChrCnt).First(who => way.App.gchr_char_type[who] == ChrKind.Pushable);
        way.App.gchr_x[signpost] = way.App.gchr_object_x[signpost] = Column * Cell;
        way.App.gchr_y[signpost] = way.App.gchr_object_y[signpost] = Row * Cell;
        way.Game.Core.gctrl_chara_worp(way.App, 0, (Column - 2) * Cell, Row * Cell + Cell / 2, Direction.Down);
        way.Game.Step(50);
        way.Game.ClickCell(Column, Row);
        way.Game.Step(150);
        Assert.True(way.Game.Core.ply_status_chk(way.App, PairState.CarriesThing));
    }

    [Fact]
    public void A_click_on_the_signpost_that_has_stayed_on_its_plate_is_answered()
    {
        const int Column = 11, Row = 15;
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 110);
        way.Game.Core.gctrl_chara_worp(way.App, 0, (Column + 3) * gameSystem.GameLib.CellSize, Row * gameSystem.GameLib.CellSize, Direction.Left);
        way.Game.Step(50);
        way.Game.ClickCell(Column, Row);
        way.Game.Step(240);
        Assert.NotEqual(0, way.App.scr_flg[Flg.EventRunning]);
    }

    /// <summary>
    /// Behind the first pit lies a plate. From afar and from beside the pit, onto the plate and into the pit; a hand that stays on the
    /// button doesn't lead him after it. The last plate lies on free ground.
    /// </summary>
    [Theory]
    [InlineData(38, 25, 38, 23, 38, 23, 90)]
    [InlineData(40, 26, 38, 23, 38, 23, 5)]
    [InlineData(39, 25, 38, 24, 38, 23, 5)]
    [InlineData(14, 14, 11, 15, 11, 15, 5)]
    public void A_click_on_a_plate_or_beyond_a_pit_throws_the_signpost_there(int fromX, int fromY, int x, int y, int landX, int landY, int frames)
    {
        const int Cell = gameSystem.GameLib.CellSize;
        using var way = new StoryWay();
        CarrySignpostToPit(way);
        way.Game.Core.gctrl_chara_worp(way.App, 0, fromX * Cell, fromY * Cell, Direction.Left);
        way.Game.Step(50);
        way.ReadOn();
        Assert.True(way.Game.Core.ply_status_chk(way.App, PairState.CarriesThing));
        way.Game.ClickCell(x, y, frames);
        way.Game.Step(150);
        way.ReadOn();
        var signpost = Enumerable.Range(2, way.App.eveChrCnt).First(who => way.App.gchr_char_type[who] == ChrKind.Pushable);
        Assert.Equal(((landX, landY), 2), (way.CellOf(signpost), Math.Abs(way.CellOf(0).X - landX) + Math.Abs(way.CellOf(0).Y - landY)));
    }

    /// <summary>Onto the plate, and onto the ground behind it.</summary>
    [Theory]
    [InlineData(23, 25, 5)]
    [InlineData(22, 28, 90)]
    public void A_click_beyond_a_pit_leads_only_to_its_edge(int row, int fromRow, int frames)
    {
        const int Cell = gameSystem.GameLib.CellSize, Column = 38;
        using var way = new StoryWay();
        way.BeginAt("autumn-mine", 3, 90);
        way.Game.Core.gctrl_chara_worp(way.App, 0, Column * Cell, fromRow * Cell, Direction.Up);
        way.Game.Step(50);
        way.Game.ClickCell(Column, row, frames);
        way.Game.Step(200);
        way.ReadOn();
        Assert.Equal((Column, 25), way.CellOf(0));
    }

    static void CarrySignpostToPit(StoryWay way)
    {
        way.BeginAt("autumn-mine", 3, 90);
        way.TalkTo("話す看板", "わからない");
        way.Game.Step(40);
        way.Game.Press(Key.Enter);
        way.Game.Step(60);
        Assert.True(way.Game.Core.ply_status_chk(way.App, PairState.CarriesThing));
        way.Avoid("window-1");
        way.StepOn("at-window-1");
    }
}
