using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public class ClickedWayTests
{
    const int Cell = GameLib.CellSize;

    /// <summary>The view goes along with the party while the button is still down.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(25)]
    public void A_click_leads_to_the_cell_where_it_began_and_through_doors(int frames)
    {
        using var game = new GameDriver();
        game.GoTo("katze:arms-front");
        game.Step(60); // the picture comes up
        var (x, y) = CellOfLeader(game);
        foreach (var (sideways, down) in (ReadOnlySpan<(int, int)>)[(-3, 0), (3, 3), (3, -1), (-3, -2)])
        {
            game.ClickCell(x += sideways, y += down, frames);
            game.Step(150);
            Assert.Equal((x, y), CellOfLeader(game));
        }
        var door = game.Core.gctrl_worp_idx_search(game.App, 0, 18 * Cell, 19 * Cell);
        game.ClickCell(game.App.worp_x[door] / Cell, game.App.worp_y[door] / Cell, frames);
        game.Step(180);
        Assert.NotInRange(CellOfLeader(game).X, 0, 50); // in the house
        (x, y) = CellOfLeader(game);
        game.ClickCell(x, y + 2, frames); // the dark below the way out
        game.Step(180);
        Assert.InRange(CellOfLeader(game).X, 0, 50);
    }

    /// <summary>He is on the cell beside him after 11 frames, and on the next one after 21.</summary>
    [Theory]
    [InlineData(1, 21, false)]
    [InlineData(1, 28, true)]
    [InlineData(2, 28, true)]
    public void A_slow_click_near_the_leader_means_that_cell_and_a_button_that_is_held_leads_him_on(int cells, int frames, bool leadsOn)
    {
        using var game = new GameDriver();
        game.GoTo("katze:arms-front");
        game.Step(60); // the picture comes up
        var (x, y) = CellOfLeader(game);
        game.ClickCell(x - cells, y, frames);
        game.Step(30);
        Assert.Equal((x - cells - (leadsOn ? 1 : 0), y), CellOfLeader(game));
    }

    /// <summary>Keys leave the leader between two cells. The way begins at the nearer one, and behind that one there is a wall.</summary>
    [Theory]
    [InlineData(15, 17, Key.Right, 17, 15)]
    [InlineData(12, 21, Key.Down, 17, 23)]
    public void A_click_counts_wherever_keys_have_led(int x, int y, Key key, int goalX, int goalY)
    {
        using var game = new GameDriver();
        game.GoTo("katze:arms-front");
        game.Step(60); // the picture comes up
        game.ClickCell(x, y);
        game.StepUntil(() => CellOfLeader(game) == (x, y) && game.App.ply_next_pos_x == -1, 400);
        game.Press(key, 2);
        game.Step(12);
        Assert.NotEqual(0, (game.App.gchr_x[game.App.plyIdx] + game.App.gchr_y[game.App.plyIdx]) % Cell);
        game.ClickCell(goalX, goalY);
        game.StepUntil(() => CellOfLeader(game) == (goalX, goalY), 300);
    }

    [Fact]
    public void Who_stands_between_two_cells_sets_out_for_a_click_without_turning_back()
    {
        const int X = 15, Y = 21;
        using var game = StandingAt("katze:arms-front", X, Y, Direction.Up);
        game.Press(Key.Right, 4);
        game.Step(12);
        var start = game.App.gchr_x[0];
        Assert.InRange(start, X * Cell + 1, X * Cell + Cell / 2 - 1);
        game.ClickCell(X + 1, Y);
        Assert.True(game.App.gchr_x[0] > start);
    }

    /// <summary>Flowers sleep on the way, and beside them thorns have a gap. A click behind it leads only up to it, one on it into it.</summary>
    [Fact]
    public void A_click_leads_over_thorns_only_on_purpose()
    {
        using var way = new StoryWay();
        way.BeginAt("orchid", 3, 5);
        way.Game.Core.gctrl_chara_worp(way.App, 0, 18 * Cell, 11 * Cell, Direction.Up);
        way.Game.Step(60);
        var before = way.App.scr_hensu[Hensu.Mp];
        way.Game.ClickCell(17, 15);
        way.Game.Step(200);
        Assert.Equal(((17, 11), before), (CellOfLeader(way.Game), way.App.scr_hensu[Hensu.Mp]));
        way.Game.ClickCell(17, 12);
        way.Game.Step(60);
        Assert.Equal((17, 12), CellOfLeader(way.Game));
        Assert.True(way.App.scr_hensu[Hensu.Mp] < before);
    }

    static (int X, int Y) CellOfLeader(GameDriver game) => (game.App.gchr_x[game.App.plyIdx] / Cell, game.App.gchr_y[game.App.plyIdx] / Cell);

    /// <summary>Near a place of the story, on a cell of the map.</summary>
    static GameDriver StandingAt(string place, int x, int y, int looks)
    {
        var game = new GameDriver();
        game.GoTo(place);
        game.Step(60); // the picture comes up
        game.Core.gctrl_chara_worp(game.App, 0, x * Cell, y * Cell, looks);
        game.Step(60);
        return game;
    }

    /// <summary>A click goes through the small map, except for the button in its corner; a finger changes its size wherever it covers the ground.</summary>
    [Theory]
    [InlineData(9, 5, 0, 0, true)]
    [InlineData(9, 5, 1, 0, false)]
    [InlineData(9, 5, 1, 0, true, true)]
    [InlineData(1, 1, 1, 0, false, true)] // he stands beside it
    public void A_click_leads_where_ground_is_seen(int fromX, int fromY, int x, int y, bool isOnSmallMap, bool isFinger = false)
    {
        using var stage = new FieldStage([.. Enumerable.Repeat(new string('.', 24), 14)], starts: false);
        var game = stage.Game;
        game.StepUntil(() => game.App.gamPha == Pha.Title);
        RoREZ.Examples.ExampleParty.Fill(game.Core);
        FieldMenuTests.KnowMenu(game.App);
        stage.Enter();
        game.App.sys_save[SysByte.MiniMapStep] = 2;
        stage.Add(fromX, fromY);
        game.Step(60);
        var place = game.PlaceInView(x * Cell + Cell / 2, y * Cell + Cell / 2);
        if (isFinger)
        {
            game.App.sys_save[SysByte.MoveMode] = MoveMode.Route;
            game.Runtime.Input.Post(InputEvent.OfTouch(0, false, default)); // since the title
            game.Step();
            game.Tap(place.X, place.Y);
        }
        else
            game.Click(place.X, place.Y);
        game.Step(200);
        Assert.Equal((isOnSmallMap ? 1 : 2, isOnSmallMap ? (fromX, fromY) : (x, y)), (game.App.sys_save[SysByte.MiniMapStep], CellOfLeader(game)));
    }

    /// <summary>Below a bridge lies water, which one could fall into elsewhere.</summary>
    [Fact]
    public void A_click_leads_over_a_bridge_and_not_round_it()
    {
        using var game = new GameDriver();
        game.GoTo("katze:bridge-west");
        game.Step(60); // the picture comes up
        var goal = game.Before("katze:bridge-east");
        game.ClickCell(goal.X, goal.Y);
        game.StepUntil(() => CellOfLeader(game) == (goal.X, goal.Y), 150);
    }

    /// <summary>
    /// Only from the cans above one comes into the octopus' yard: to the floor there, and to the octopus. From the yard to the quay
    /// right below it stairs would lead, too, a long way round. From further up one lands on another ledge first.
    /// </summary>
    [Theory]
    [InlineData(20, 16, 19, 20)]
    [InlineData(20, 16, 17, 20)]
    [InlineData(18, 22, 18, 26)]
    [InlineData(21, 16, 15, 20)]
    public void A_click_below_a_ledge_leads_over_it_where_the_other_way_is_long(int fromX, int fromY, int x, int y)
    {
        using var game = StandingAt("seehund:tins-view:1/130", fromX, fromY, Direction.Down);
        game.ClickCell(x, y);
        game.StepUntil(() => CellOfLeader(game) == (x, y) || game.App.scr_msg_wait != 0, 400);
    }

    /// <summary>Stairs lead past a shelf, and nobody gets onto them over their side.</summary>
    [Fact]
    public void A_click_from_a_shelf_beside_stairs_leads_over_its_edge()
    {
        using var game = StandingAt("horn:shelf:2/128", 3, 29, Direction.Down);
        game.ClickCell(5, 30);
        game.StepUntil(() => CellOfLeader(game) == (5, 30), 150);
    }

    /// <summary>From the quay to the rim of the terrace, and to a can that stands up there.</summary>
    [Theory]
    [InlineData(24, 21, 24, 21)]
    [InlineData(22, 20, 23, 20)]
    public void A_click_above_a_wall_leads_up_the_stairs(int clickedX, int clickedY, int x, int y)
    {
        using var game = StandingAt("seehund:tins-view:1/130", 24, 25, Direction.Up);
        game.ClickCell(clickedX, clickedY);
        game.StepUntil(() => CellOfLeader(game) == (x, y), 400);
    }

    /// <summary>Horns stand before the only stairs to the terrace above the pond.</summary>
    [Fact]
    public void A_click_where_no_way_leads_marks_how_near_one_gets()
    {
        using var game = StandingAt("horn:hut:2/120", 20, 38, Direction.Up);
        game.ClickCell(18, 33);
        game.Step(250);
        var nearest = CellOfLeader(game);
        Assert.Null(game.Core.MarkedGoal(game.App));
        game.ClickCell(18, 33);
        game.StepUntil(() => game.Core.MarkedGoal(game.App) == (nearest.X * Cell, nearest.Y * Cell), 20);
        game.Step(60);
        Assert.Equal((null, nearest), (game.Core.MarkedGoal(game.App), CellOfLeader(game)));
    }

    /// <summary>A sign on the terrace below, to which no way leads from where one lands.</summary>
    [Fact]
    public void Who_can_t_come_to_what_was_clicked_gives_up_soon()
    {
        using var game = StandingAt("horn:hut:2/128", 7, 10, Direction.Down);
        game.Step(60); // the view has come along
        game.ClickCell(10, 15);
        game.StepUntil(() => game.App.scr_msg_wait != 0 || (game.Core.MarkedGoal(game.App) == (game.App.gchr_x[0], game.App.gchr_y[0]) && game.App.ply_next_pos_disp_x < 0), 400);
    }

    /// <summary>A guard sleeps before the gate, with gravel on either side of him.</summary>
    [Theory]
    [InlineData(9, 17)]
    [InlineData(15, 17)]
    public void A_click_leads_round_what_nobody_steps_on_on_purpose(int x, int y)
    {
        using var game = StandingAt("zomer-mine:entrance:1/50", x, y, Direction.Up);
        var gate = game.Before("zomer-mine:west-gate");
        game.ClickCell(gate.X, gate.Y - 1);
        game.StepUntil(() => game.Text.Contains("西坑道") || game.Text.Contains("ジャリッ"), 900);
        Assert.DoesNotContain("ジャリッ", game.Text);
    }

    /// <summary>He stands on one of three gratings, of which each leaves a way past it.</summary>
    [Fact]
    public void Who_has_stepped_on_a_creaking_floor_gets_off_it_and_on_without_another_noise()
    {
        using var game = new GameDriver();
        game.GoTo("ear:quiet-sign");
        game.Variables[Hensu.Story] = 190;
        game.GoTo("ear:quiet-sign");
        game.Core.gctrl_chara_worp(game.App, 0, 11 * Cell, 33 * Cell, Direction.Up);
        game.Step(60); // the picture comes up
        game.Variables[Hensu.EncounterGrace] = 1000;
        game.ClickCell(11, 30); // from afar: he stops before it
        game.Step(150);
        Assert.Equal(0, game.Variables[Hensu.EventKind]);
        Assert.NotEqual((11, 33), CellOfLeader(game));
        game.ClickCell(11, 30);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 200);
        game.StepUntil(() =>
        {
            game.Press(Key.Enter);
            return game.App.scr_msg_wait == 0 && game.Variables[Hensu.EventKind] == 0;
        }, 900);
        game.Step(60);
        game.ClickCell(11, 26);
        game.StepUntil(() => CellOfLeader(game) == (11, 26) || game.Variables[Hensu.EventKind] != 0, 300);
        Assert.Equal((11, 26), CellOfLeader(game));
    }

    /// <summary>The long belt of the hall brings one back to the sofa, a short one carries up to the balcony and another one down again.</summary>
    [Theory]
    [InlineData(25, 52, 25, 55, false)]
    [InlineData(27, 52, 29, 47, true)]
    [InlineData(31, 48, 23, 52, true)]
    public void A_click_leads_over_the_belts_that_help_and_goes_on_behind_them(int x, int y, int goalX, int goalY, bool isCarried)
    {
        using var game = new GameDriver();
        game.GoTo("mouth:walkers");
        game.Step(60); // the picture comes up
        game.Variables[Hensu.EncounterGrace] = 1000;
        game.Core.gctrl_chara_worp(game.App, 0, x * Cell, y * Cell, Direction.Down);
        game.Step(60);
        game.ClickCell(goalX, goalY);
        var wasCarried = false;
        game.StepUntil(() =>
        {
            wasCarried |= (game.App.gchr_flg[0] & ChrFlg.Carried) != 0;
            return CellOfLeader(game) == (goalX, goalY);
        }, 900);
        Assert.Equal(isCarried, wasCarried);
    }

    /// <summary>Round a notch in the floor and round a horn; up to a horn; as near as one can to a place in the depth.</summary>
    [Theory]
    [InlineData(18, 44, 23, 44, 23, 44)]
    [InlineData(18, 47, 20, 47, 20, 47)]
    [InlineData(24, 46, 19, 47, 20, 47)]
    [InlineData(19, 44, 14, 46, 14, 44)]
    public void A_click_in_the_spiral_leads_there_or_as_near_as_one_can_come(int x, int y, int clickedX, int clickedY, int goalX, int goalY)
    {
        using var game = StandingAt("ear:spiral-sign", x, y, Direction.Down);
        game.ClickCell(clickedX, clickedY);
        game.Step(200);
        Assert.Equal((goalX, goalY), CellOfLeader(game));
    }

    /// <summary>He goes on while one walks up to him, stops and turns.</summary>
    [Theory]
    [InlineData("small-house:field:1/20", 7, 14, 0)]
    [InlineData("small-house:field:1/20", 7, 14, 110)]
    [InlineData("zomer-mine:miner:1/40", 10, 39, 0)]
    [InlineData("zomer-mine:miner:1/40", 12, 41, 170)]
    [InlineData("zomer-mine:miner:1/40", 12, 41, 170, true)]
    public void A_click_on_somebody_who_walks_or_on_his_sign_leads_to_a_talk(string place, int x, int y, int frames, bool isOnSign = false)
    {
        const int Sign = 5, ForGood = 101, Above = 50;
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(90); // the picture comes up
        var walker = Enumerable.Range(2, GameLib.MapCharacters - 2).First(i => game.App.gchr_move_type[i] != 0 && PlacePeople.IsPerson(game.App.gchr_image_num[i]));
        game.Core.gctrl_chara_worp(game.App, 0, x * Cell, y * Cell, Direction.Up);
        if (isOnSign)
            (game.App.gchr_fuk[walker], game.App.gchr_fuk_mode[walker]) = (Sign, ForGood);
        game.Step(30 + frames);
        game.ClickOnMap(game.App.gchr_x[walker] + (Cell / 2), game.App.gchr_y[walker] - (isOnSign ? Above : 0), 5);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 600);
    }

    /// <summary>Boards and horns rise over the ground behind them, where one could walk, too; a notice hangs on a wall.</summary>
    [Theory]
    [InlineData("hirsch:board:2/50", "四人")]
    [InlineData("mouth:great-horn:2/30", "ラッパ")]
    [InlineData("head:ear-notice:4/45", "右の耳")]
    public void A_click_on_the_upper_half_of_a_tall_thing_means_the_thing(string place, string says)
    {
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60); // the picture comes up
        var (x, y) = CellOfLeader(game);
        game.Core.gctrl_chara_worp(game.App, 0, x * Cell, (y + 3) * Cell, Direction.Down);
        game.Step(60);
        game.ClickOnMap((x * Cell) + (Cell / 2), (y * Cell) - Cell - 8, 5);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 300);
        game.StepUntil(says, 60);
    }

    /// <summary>Great doors, ladders and houses with a door rise high over the cell through which one goes.</summary>
    [Theory]
    [InlineData("head:before-ear:4/45", 17, 54, 17, 49)]
    [InlineData("head:before-ear:4/45", 18, 53, 18, 48)]
    [InlineData("dachs:foot-mayor:4/85", 31, 35, 31, 29)]
    public void One_click_on_any_part_of_a_door_leads_through_it(string place, int x, int y, int clickedX, int clickedY)
    {
        using var game = StandingAt(place, x, y, Direction.Up);
        game.ClickCell(clickedX, clickedY, 5);
        game.StepUntil(() => Math.Abs(CellOfLeader(game).Y - y) > 9, 300);
    }

    /// <summary>A table stands beside the pillow: one walks up to the foot of the bed.</summary>
    [Fact]
    public void A_click_on_any_part_of_a_thing_leads_to_one_that_can_be_reached()
    {
        using var game = new GameDriver();
        game.GoTo("small-house:blue-bed:2/70");
        game.Step(60); // the picture comes up
        var (x, y) = CellOfLeader(game);
        game.Core.gctrl_chara_worp(game.App, 0, (x + 3) * Cell, (y + 1) * Cell, Direction.Up);
        game.Step(60);
        game.ClickCell(x, y - 2);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 200);
    }

    /// <summary>It hangs over ground on which one could walk, also that of somebody further away who asks for something.</summary>
    [Theory]
    [InlineData("katze:market-notice", 0, 0, "")]
    [InlineData("dachs:spring-keeper:4/120", -2, -4, "ぬるめ")]
    public void A_click_on_a_sign_means_what_it_belongs_to(string place, int right, int down, string says)
    {
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60); // the picture comes up
        var ((x, y), owner) = (CellOfLeader(game), game.Core.gchr_rinsetu_idx);
        game.Core.gctrl_chara_worp(game.App, 0, (x + right) * Cell, (y + down) * Cell, game.App.gchr_muki[0]);
        game.Step(60);
        var sign = BalloonTests.Signs(game).MinBy(sign => Math.Abs(sign.X - game.App.gchr_x[owner]) + Math.Abs(sign.Y + Cell - game.App.gchr_y[owner]));
        game.ClickOnMap(sign.X, sign.Y, 5);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 200);
        game.StepUntil(says, 60);
    }

    /// <summary>The rim of a town is ground like any other.</summary>
    [Theory]
    [InlineData("katze")]
    [InlineData("mouth")]
    public void The_first_click_after_an_arrival_does_not_lead_out_again_the_second_does(string place)
    {
        using var game = new GameDriver();
        game.GoTo(place);
        game.Step(60); // the picture comes up
        var (map, (x, y)) = (game.Variables[Hensu.Map], CellOfLeader(game));
        game.ClickCell(x, y + 2, 5);
        game.Step(90);
        Assert.Equal((map, (x, y + 1)), (game.Variables[Hensu.Map], CellOfLeader(game)));
        game.ClickCell(x, y + 2, 5);
        game.StepUntil(() => game.Variables[Hensu.Map] != map, 200);
    }

    /// <summary>From beside it, from behind it, and from a corner, where he has one step to go.</summary>
    [Theory]
    [InlineData("katze:arms-front", 17, 43, 16, 43, Direction.Right)]
    [InlineData("katze:arms-front", 17, 43, 17, 42, Direction.Down)]
    [InlineData("katze:arms-front", 17, 43, 21, 43, Direction.Left)]
    [InlineData("katze:arms-front", 14, 42, 13, 43, Direction.Up)]
    [InlineData("katze:arms-front", 21, 25, 20, 26, Direction.Up)]
    [InlineData("kengul:cushion-stall:2/80", 19, 25, 20, 26, Direction.Up)] // a stall is right above him, and the box beside it
    public void A_click_on_a_thing_turns_him_to_it_wherever_he_stands(string place, int thingX, int thingY, int x, int y, int looks)
    {
        using var game = StandingAt(place, x, y, looks ^ 2);
        game.ClickCell(thingX, thingY, 5);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 60);
        Assert.Equal(looks, game.App.gchr_muki[0]);
    }

    /// <summary>To somebody behind his desk, and to a heap as wide as a room.</summary>
    [Theory]
    [InlineData("katze", 2, 177, 61, 31, 28)]
    [InlineData("head", 4, 30, 8, 53, 51)]
    public void Who_walks_straight_to_what_he_clicks_talks_there_too(string map, int act, int value, int x, int y, int clickedY)
    {
        using var way = new StoryWay();
        way.BeginAt(map, act, value);
        way.Game.Core.gctrl_chara_worp(way.App, 0, x * Cell, y * Cell, Direction.Up);
        way.Game.Step(60);
        way.App.sys_save[SysByte.MoveMode] = MoveMode.Straight;
        way.Game.ClickCell(x, clickedY, 5);
        way.Game.StepUntil(() => way.App.scr_msg_wait != 0, 120);
    }

    /// <summary>Its door or its roof is clicked, from behind it, from beside it, and from further away.</summary>
    [Theory]
    [InlineData("dachs:blue-house:4/76", 25, 14, 23, 12, 15)]
    [InlineData("dachs:blue-house:4/76", 25, 13, 25, 12, 15)]
    [InlineData("dachs:red-house:4/76", 31, 14, 29, 13, 15)]
    [InlineData("hase:small-house-1:2/60", 35, 11, 35, 10, 12)]
    [InlineData("hase:small-house-1:2/60", 36, 11, 33, 8, 12)]
    public void A_click_on_a_house_leads_to_its_front(string place, int clickedX, int clickedY, int x, int y, int front)
    {
        using var game = StandingAt(place, x, y, Direction.Right);
        game.ClickCell(clickedX, clickedY, 5);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 300);
        Assert.Equal(((clickedX, front), Direction.Up), (CellOfLeader(game), game.App.gchr_muki[0]));
    }

    /// <summary>A lamp and the bins stand before the window beside a shop's door.</summary>
    [Theory]
    [InlineData(19, false)]
    [InlineData(20, false)]
    [InlineData(21, true)]
    public void A_click_on_a_window_does_not_read_what_stands_before_it(int clickedY, bool isRead)
    {
        using var game = StandingAt("katze:arms-front", 15, 21, Direction.Right);
        game.ClickCell(17, clickedY, 5);
        for (var frame = 0; frame < 150 && game.App.scr_msg_wait == 0; frame++)
            game.Step();
        Assert.Equal(isRead, game.App.scr_msg_wait != 0);
        Assert.Equal((16, clickedY), CellOfLeader(game));
    }

    /// <summary>The buttons lie in the corner, and stay there while he walks.</summary>
    [Fact]
    public void Clicks_at_the_right_edge_lead_on_and_those_on_the_menu_open_it()
    {
        using var game = StandingAt("zomer-mine:entrance:1/50", 10, 19, Direction.Right);
        game.Click(900, 300, 5);
        game.Step(32); // he is between two cells now
        for (var click = 0; click < 2; click++)
        {
            var x = game.App.gchr_x[0];
            game.Click(1060, 350, 5);
            game.Step(click == 0 ? 100 : 33);
            Assert.False(game.App.menu_open_flg);
            Assert.InRange(game.App.gchr_x[0] - x, Cell, 10 * Cell);
        }
        game.Click(1060, 585, 5);
        game.StepUntil(() => RoREZ.Bridge.Instance.IsActive, 60);
    }

    /// <summary>Who clicks a talk along doesn't count the clicks.</summary>
    [Fact]
    public void One_click_too_many_after_a_talk_leads_nowhere()
    {
        using var game = new GameDriver();
        game.GoTo("seehund:old-fisher:1/80");
        game.Step(90); // the picture comes up
        game.Press(Key.Enter);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 60);
        game.StepUntil(() =>
        {
            game.Click(700, 560, 3);
            game.Step(3);
            return game.App.scr_msg_wait == 0;
        }, 100);
        var place = CellOfLeader(game);
        game.Click(700, 560, 3);
        game.Step(60);
        Assert.Equal(place, CellOfLeader(game));
        game.Click(700, 420, 3);
        game.Step(60);
        Assert.NotEqual(place, CellOfLeader(game));
    }

    /// <summary>エド･ガル has something to say about the cats behind the gate.</summary>
    [Fact]
    public void After_a_word_on_the_way_the_party_goes_on_to_where_it_was_going()
    {
        using var way = new StoryWay();
        way.BeginAt("katze", 1, 95);
        var game = way.Game;
        game.Core.gctrl_chara_worp(way.App, 0, 11 * Cell, 38 * Cell, Direction.Up);
        game.Step(60);
        game.ClickCell(11, 33);
        game.StepUntil("足もと", 200);
        game.StepUntil(() =>
        {
            game.Press(Key.Enter);
            game.Step(3);
            return game.App.scr_msg_wait == 0;
        }, 100);
        game.StepUntil(() => CellOfLeader(game) == (11, 33), 200);
    }

    /// <summary>It only sounds, and nobody has a word to say: a second pull would undo the first. Each click is on another part of its picture.</summary>
    [Fact]
    public void A_click_on_a_lever_pulls_it_once()
    {
        const int X = 55, Y = 64;
        using var way = new StoryWay();
        way.BeginAt("zomer-mine:points-3", 1, 50);
        var game = way.Game;
        game.Core.gctrl_chara_worp(way.App, 0, (X + 2) * Cell, (Y + 3) * Cell, Direction.Up);
        game.Step(60);
        var before = Lever();
        foreach (var (right, down) in (ReadOnlySpan<(int, int)>)[(0, -37), (-35, -11), (35, 0), (0, 25)]) // lamp, arm, handle and foot
        {
            game.ClickOnMap(X * Cell + Cell / 2 + right, Y * Cell + Cell / 2 + down);
            game.Step(200);
            Assert.NotEqual(before, Lever());
            before = Lever();
            game.ClickCell(X + 2, Y + 3);
            game.Step(100);
        }

        int Lever() => Enumerable.Range(2, game.App.eveChrCnt - 2)
            .Single(i => (game.App.gchr_x[i], game.App.gchr_y[i]) == (X * Cell, Y * Cell) && game.Core.gchr_chk_life(game.App, i));
    }

    /// <summary>It stands at the edge of the terrace: from the quay one could touch it through the wall.</summary>
    [Theory]
    [InlineData(24, 25)]
    [InlineData(25, 22)]
    public void A_click_on_a_box_above_a_wall_leads_up_to_it(int x, int y)
    {
        using var game = StandingAt("seehund:tins-view:1/130", x, y, Direction.Up);
        game.ClickCell(25, 21);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 400);
        Assert.Equal((25, 20), CellOfLeader(game));
    }

    /// <summary>In a lane of ice, right below the snow on which he stands; and on a shelf to which he jumps down, after a vain try over the side of the stairs.</summary>
    [Theory]
    [InlineData("area-b:below-box:4/100", 8, 48, 4, 48)]
    [InlineData("horn:shelf:2/120", 2, 29, 4, 26)]
    public void One_click_opens_a_box_that_stands_lower(string place, int boxX, int boxY, int x, int y)
    {
        using var game = StandingAt(place, x, y, Direction.Down);
        game.ClickCell(boxX, boxY);
        game.StepUntil("手に入れた", 400);
    }

    /// <summary>In the spiral two lanes run side by side, and from one to the other it is a long way.</summary>
    [Fact]
    public void A_click_behind_the_next_wall_leads_near_it_and_only_a_second_one_all_the_way_round()
    {
        using var game = StandingAt("ear:lamp-seen:1/205", 33, 26, Direction.Up);
        for (var click = 0; click < 2; click++)
        {
            game.ClickCell(37, 25);
            game.Step(200);
            Assert.Equal(click == 0, CellOfLeader(game) is { X: >= 31 and <= 34, Y: >= 23 and <= 28 });
        }
    }

    /// <summary>A railing runs through the whole hall.</summary>
    [Fact]
    public void A_click_across_a_railing_leads_round_it_who_already_stands_before_it()
    {
        using var game = StandingAt("head:behind-2:4/50", 29, 23, Direction.Up);
        game.Variables[Hensu.EncounterGrace] = 1000;
        game.ClickCell(29, 20);
        game.StepUntil(() => CellOfLeader(game) == (29, 20), 900);
    }

    /// <summary>Out of the gap between two stalls, and round the one that stands before him.</summary>
    [Fact]
    public void A_click_leads_round_things_that_take_several_cells()
    {
        using var game = StandingAt("katze:arms-front:2/10", 30, 23, Direction.Down);
        game.ClickCell(26, 22);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 300);
        game.StepUntil("錬成師", 60);
    }

    /// <summary>A click leads into a way that is still shut. It sends him back, and then he confirms once more.</summary>
    [Fact]
    public void Whoever_confirms_before_a_shut_way_stays_there()
    {
        using var game = StandingAt("belly:from-depth:5/60", 13, 35, Direction.Up);
        game.ClickCell(13, 34);
        game.StepUntil(() => game.App.scr_msg_wait != 0, 200);
        for (var press = 0; press < 3; press++)
        {
            game.Press(Key.Enter);
            game.Step(60);
        }
        Assert.Equal((13, 35), CellOfLeader(game));
    }
}
