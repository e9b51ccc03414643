using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Round corners, beside stairs and thin fences: one slips past small things, and through nothing.</summary>
public class FieldCornerTests
{
    const int Cell = gameSystem.GameLib.CellSize;

    [Theory]
    [InlineData('#', 30, true)]
    [InlineData('#', -48, true)]
    [InlineData('#', 12, true)] // nearly at its middle
    [InlineData('#', 0, true)]
    [InlineData('2', 30, true)] // before the middle of two
    [InlineData('3', 0, false)]
    [InlineData('t', 0, true)] // a tub that only answers whoever looks at it
    [InlineData('?', 12, false)] // somebody: he walks up to him
    public void Small_things_hold_nobody(char thing, int beside, bool passes)
    {
        string[] rows = [.. Enumerable.Repeat(".......", 7)];
        rows[3] = thing switch { '2' => "...##..", '3' => "..###..", '?' => rows[3], _ => "...#..." };
        using var stage = new FieldStage(rows);
        stage.Add(1, 3);
        stage.Add(0, 0, image: 0); // the partner's place
        if (thing is '?' or 't')
            stage.App.thingAtPlace[stage.Add(3, 3, image: 41)] = (short)(thing == 't' ? 1 : 0);
        stage.Game.Step(3);
        stage.Put(3 * Cell + beside, 5 * Cell);
        stage.Game.Hold(Key.Up);
        stage.Game.Step(60);
        Assert.Equal(passes, stage.LeaderY < 3 * Cell);
    }

    [Theory]
    [InlineData(48, true)] // the leaves begin behind the edge of their cell
    [InlineData(54, false)]
    public void The_end_of_a_hedge_lets_pass_who_is_a_little_beside_it(int behind, bool passes)
    {
        string[] rows = ["........", "........", "....####", "........", "........"];
        using var stage = new FieldStage(rows);
        stage.Add(1, 3);
        stage.Add(0, 0, image: 0); // the partner's place
        stage.Game.Step(3);
        stage.Put(3 * Cell + behind, 4 * Cell);
        stage.Game.Hold(Key.Up);
        stage.Game.Step(60);
        Assert.Equal(passes, stage.LeaderY < 2 * Cell);
    }

    [Fact]
    public void Who_slips_past_a_corner_in_one_step_does_not_turn_for_it()
    {
        using var stage = new FieldStage(["........", "........", "....####", "........", "........"]);
        stage.Add(3, 3);
        stage.Add(0, 0, image: 0); // the partner's place
        stage.Game.Step(3);
        stage.Put(3 * Cell + 6, 3 * Cell + 30);
        stage.Game.Hold(Key.Up);
        stage.Game.Step(3);
        stage.Game.StepUntil(() =>
        {
            Assert.Equal(Direction.Up, stage.App.gchr_muki[0]);
            return stage.LeaderY < 2 * Cell;
        }, 60);
        Assert.Equal(3 * Cell, stage.LeaderX);
    }

    [Theory]
    [InlineData("##..###", 4, true)]
    [InlineData("###.###", 2, true)]
    [InlineData("##...##", 1, false)] // a wide one is seen from afar
    [InlineData("..#.#..", 2, true)] // round one of two posts
    [InlineData("##..?##", 4, false)] // something that can be read
    [InlineData("##x####", 3, false)] // a pit
    public void Who_leans_against_a_wall_beside_a_narrow_way_gets_into_it(string wall, int column, bool passes)
    {
        var row = wall.Replace('?', '#');
        using var stage = new FieldStage([".......", row, row, row, ".......", "......."]);
        stage.Add(column, 4);
        stage.Add(0, 0, image: 0); // the partner's place
        if (wall.Contains('?'))
            stage.Add(wall.IndexOf('?'), 3, image: 41);
        stage.Game.Step(3);
        stage.Game.Press(Key.Up, 10);
        Assert.Equal(column * Cell, stage.LeaderX); // who only turns to a wall stays where he is
        stage.Game.Hold(Key.Up);
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Game.Step();
            Assert.False(passes && frame > 2 && stage.Core.IsIdling(stage.App, 0)); // nobody stands for a moment where he turns
        }
        Assert.Equal(passes, stage.LeaderY < 3 * Cell);
        Assert.Equal(passes, stage.LeaderX != column * Cell);
    }

    [Theory]
    [InlineData("o", true)] // a bridge over water
    [InlineData("o", true, 0)] // in the world
    [InlineData(".", true)]
    [InlineData("?.?", false)] // he faces somebody
    [InlineData("*", false)] // it hurts
    [InlineData("x", false)]
    public void A_held_key_leads_into_what_begins_half_a_cell_beside_at_most(string opening, bool leads, short map = FieldStage.Map)
    {
        const int Middle = 20, Size = 2 * Middle + 1;
        Key[] keys = [Key.Right, Key.Up, Key.Left, Key.Down];
        for (var direction = 0; direction < keys.Length; direction++)
        {
            var (isUpright, before) = (direction is Direction.Up or Direction.Down, direction is Direction.Up or Direction.Left ? 1 : -1);
            using var stage = new FieldStage(
                [.. Enumerable.Range(0, Size).Select(y => string.Concat(Enumerable.Range(0, Size).Select(x => isUpright ? Ground(x, y) : Ground(y, x))))], map: map);
            stage.Add(1, 1);
            stage.Add(0, 0, image: 0); // the partner's place
            foreach (var beside in opening.Contains('?') ? (int[])[-1, 1] : [])
                stage.Add(isUpright ? Middle + beside : Middle, isUpright ? Middle : Middle + beside, image: 41);
            stage.App.scr_flg[Flg.NoEncounters] = 1;
            stage.Game.Step(3);
            foreach (var beside in leads ? (int[])[-90, -60, -45, -30, -15, 15, 30, 45, 60, 90] : [-90, -60, -45, 45, 60, 90])
            {
                int along = Middle * Cell + beside, depth = (Middle + before) * Cell;
                stage.Core.gctrl_chara_worp(stage.App, 0, isUpright ? along : depth, isUpright ? depth : along, direction);
                stage.Game.Step(3);
                stage.Game.Press(keys[direction], 90);
                var (alongNow, depthNow) = isUpright ? (stage.LeaderX, stage.LeaderY) : (stage.LeaderY, stage.LeaderX);
                var (way, aside) = ((depth - depthNow) * before, Math.Abs(alongNow - along));
                Assert.True(leads ? way > Cell : way == 0 && aside < 6, $"{keys[direction]}, {beside} beside it: {way} on, {aside} aside");
            }
        }

        char Ground(int along, int depth)
            => depth != Middle ? '.' : opening.ElementAtOrDefault(along - Middle + opening.Length / 2) is not (default(char) or '?') and var letter ? letter : opening == "o" ? '~' : '#';
    }

    [Theory]
    [InlineData("katze:inn-front", 1.5)]
    [InlineData("katze:arms-front", 1)] // past the pots before it
    [InlineData("katze:arms-front", -1)]
    [InlineData("hirsch:tea-front", 1)] // between the door and the end of the house
    public void One_held_key_leads_through_a_door_one_step_aside(string front, double aside)
    {
        using var game = new GameDriver();
        game.GoTo(front);
        game.Step(10); // he comes a moment after the map
        var x = game.App.gchr_x[0] + (int)(aside * Cell);
        game.Core.gctrl_chara_worp(game.App, 0, x, game.App.gchr_y[0] + Cell, Direction.Up);
        game.Step(30);
        game.Hold(Key.Up);
        game.StepUntil(() => Math.Abs(game.App.gchr_x[0] - x) > 10 * Cell, 120); // the house lies elsewhere on the map
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(1, 10)] // fast
    [InlineData(1, 6)] // and with shoes for it
    public void Nobody_ends_on_two_levels_or_in_a_fence(sbyte fast, short stepsOfCell)
    {
        string[] rows = ["..........", "...[=]....", "#..[=]..=.", ".]......=.", ".][..1..2.", ".[...3.^4.", "..._......", ".........."];
        string[] heights = ["2222222222", "2222222222", "1111111122", "1111111111"];
        using var stage = new FieldStage(rows, heights);
        stage.Add(5, 6);
        stage.App.sys_save[SysByte.FastWalk] = fast;
        stage.Game.Step(3);
        Key[] keys = [Key.Up, Key.Down, Key.Left, Key.Right];
        var (random, held) = (new Random(fast + stepsOfCell), new bool[keys.Length]);
        for (var step = 0; step < 5000; step++)
        {
            if (random.Next(12) == 0 && random.Next(keys.Length) is var key)
                stage.Game.Runtime.Input.Post(InputEvent.OfKey(keys[key], held[key] = !held[key]));
            gameSystem.cel_move_cnt = stepsOfCell;
            stage.Game.Step();
            if (stage.App.ply_act_flg > 0 || stage.LeaderX != stage.App.gchr_object_x[0] || stage.LeaderY != stage.App.gchr_object_y[0])
                continue; // in a jump, or between two steps
            var cells = CellsBelow(stage.LeaderX, stage.LeaderY).ToArray();
            Assert.True(cells.All(cell => !IsInside(rows, cell.X, cell.Y, stage.LeaderX, stage.LeaderY, Cell / stepsOfCell)), $"in a wall at {stage.LeaderX}, {stage.LeaderY}");
            var levels = cells.Where(cell => rows[cell.Y][cell.X] != '=').Select(cell => stage.App.map_dat_height[cell.X][cell.Y]).Distinct();
            Assert.True(levels.Count() < 2, $"on two levels at {stage.LeaderX}, {stage.LeaderY}");
        }
    }

    static IEnumerable<(int X, int Y)> CellsBelow(int x, int y)
        => from cellX in new[] { x / Cell, (x + Cell - 1) / Cell }.Distinct() from cellY in new[] { y / Cell, (y + Cell - 1) / Cell }.Distinct() select (cellX, cellY);

    /// <summary>Whether the box of somebody touches the part of a cell that its letter blocks.</summary>
    static bool IsInside(string[] rows, int cellX, int cellY, int x, int y, int thin)
    {
        if (cellY >= rows.Length || cellX >= rows[0].Length)
            return true;
        int left = x - cellX * Cell, top = y - cellY * Cell, right = left + Cell - 1, bottom = top + Cell - 1;
        var isAtTop = top <= thin;
        var isAtLeft = left <= thin;
        var isAtBottom = bottom >= Cell / 2;
        var isAtRight = right >= Cell - 2 * thin;
        return rows[cellY][cellX] switch
        {
            '#' => true, '^' => isAtTop, '_' => isAtBottom, '[' => isAtLeft, ']' => isAtRight,
            '1' => isAtTop || isAtLeft, '2' => isAtTop || isAtRight, '3' => isAtBottom || isAtLeft, '4' => isAtBottom || isAtRight, _ => false,
        };
    }

    [Fact]
    public void Who_walks_up_right_between_two_doors_gets_through_one()
    {
        using var way = new StoryWay();
        way.BeginAt("small-house", 4, 120);
        var door = way.Game.Before("small-house:bedroom-door");
        way.Game.Core.gctrl_chara_worp(way.App, 0, door.X * Cell + Cell / 2, (door.Y + 1) * Cell, Direction.Up);
        way.Game.Step(30);
        way.Push(Key.Up);
        Assert.True(Math.Abs(way.CellOf(0).Y - door.Y) > 3);
    }
}
