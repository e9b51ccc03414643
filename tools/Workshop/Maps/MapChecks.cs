/*
 * Tests a map after it has been read and reports what is wrong through job.Problem, so that one
 * run can list many mistakes. Check counts the places of some classes first and gives up if a
 * place sticks out of the map, because later steps turn coordinates into array indexes. Then it
 * looks at places one at a time, at doors with boxes before them, at cells, and hands over to
 * MapWays. Directions are passed around as indexes into one pair of arrays, and the lookups for
 * doors report their own failures, so callers only skip what depends on them.
 */
namespace Valtena.Workshop.Maps;

/// <summary>What is easily missed on a map: doors without another side, places inside walls, steps between levels.</summary>
public static class MapChecks
{
    /// <summary>
    /// The limits are inclusive. MostLights bounds the 'kind' of a light, not how many there are,
    /// and FurthestCrossing bounds the end of an area, so the last column or row of a crossing is
    /// 254.
    /// </summary>
    const int MostStops = 50, MostDoors = 102, MostIcons = 20, HighestLevel = 10, HighestBridge = 4, MostLights = 5, FurthestCrossing = 255, MostFences = 5;

    /// <summary>The world is round: so far from its edge one is on the other side.</summary>
    const int World = 0, Rim = 9;

    /// <summary>Of map_monster_group_tbl; the rows before are of the open land.</summary>
    const int FirstRowOfPlaces = 11;

    /// <summary>
    /// An index here means the same direction in steps, so both arrays must keep the same order and
    /// length. What Carries gives for a cell is used as such an index, too.
    /// </summary>
    static readonly string[] directions = ["right", "up", "left", "down"];
    /// <summary>
    /// Rows count downwards, so "up" is -1 in Y.
    /// </summary>
    static readonly (int X, int Y)[] steps = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    /// <summary>
    /// A class that is missing here is reported for each place that has it, so a new class has to
    /// be added here as well as to the rules in CheckPlace.
    /// </summary>
    static readonly string[] kinds = ["stop", "door", "exit", "place", "thing", "box", "light", "crossing", "icon", "pit", "crate", "barrel", "switch", "lift", "rail", "fence"];

    public static void Check(Job job, TiledMap map, MapCells cells)
    {
        var places = map.Places.Places;
        CheckCount("stop", 1, MostStops, "the view stays inside of them, and the first is the outside");
        CheckCount("door", 0, MostDoors, "");
        CheckCount("icon", 0, MostIcons, "");
        CheckCount("lift", 0, MapThing.MostLifts, "");
        CheckCount("fence", 0, MostFences, "");
        // Crates and barrels share one limit, so they are counted together and not by CheckCount.
        if (places.Count(static place => place.Kind is "crate" or "barrel") is > MapThing.MostMovable and var movable)
            job.Problem(map.Path, 0, $"a map has at most {MapThing.MostMovable} crates and barrels together, not {movable}");
        // The end of a place may touch the edge: on a map 40 cells wide, a place 2 wide fits at X
        // 38 (38 + 2 = 40), but not at 39.
        var outside = places.Where(place => place.X < 0 || place.Y < 0 || place.X + place.Width > map.Width || place.Y + place.Height > map.Height).ToArray();
        foreach (var place in outside)
            job.Problem(map.Path, place.Line, $"{Cell(place)}: '{Name(place)}' lies outside of the map, which has {map.Width} × {map.Height} cells");
        // What follows computes y * width + x without looking at the bounds. With a width of 40, X
        // -1 in row 3 would give 119, the last cell of row 2, and other places would reach beyond
        // the arrays.
        if (outside.Length > 0)
            return;
        foreach (var place in places)
            CheckPlace(job, map, cells, place);
        // Icons are left out because their name says which picture they show, so it may come
        // again. A name that is used three times is still reported once, at its last place.
        foreach (var twice in places.Where(static place => place.Name.Length > 0 && place.Kind is not "icon").GroupBy(static place => place.Name).Where(static same => same.Count() > 1))
            job.Problem(map.Path, twice.Last().Line, $"{Cell(twice.Last())}: there is already a place '{twice.Key}'");
        // Only a door with a box under each cell of its width is barred; one gap in the row below
        // is enough to pass.
        foreach (var door in places.Where(static place => place.Kind == "door"))
            if (Enumerable.Range(door.X, door.Width).All(x => places.Any(box => box.Kind == "box" && (box.X, box.Y) == (x, door.Y + door.Height))))
                job.Problem(map.Path, door.Line, $"{Cell(door)}: a box bars the door '{door.Name}'");
        for (var i = 0; i < cells.Heights.Length; i++)
            if (cells.Heights[i] is < 1 or > HighestLevel)
                job.Problem(map.Path, 0, $"{cells.Place(i)}: levels go from 1 to {HighestLevel}");
            else
            {
                // Reached only by cells with a valid level; a cell with a wrong one gets that
                // single message.
                CheckStairs(job, map, cells, i);
                // A negative way means that the floor carries nobody. Otherwise the next cell in
                // that direction must be free, and beyond the map's edge none is: at width 40,
                // cell 45 is column 5 of row 1, and way 0 leads to column 6.
                if (cells.IsFree(i) && cells.Carries(i) is >= 0 and var way && !IsFree(map, cells, i % map.Width + steps[way].X, i / map.Width + steps[way].Y))
                    job.Problem(map.Path, 0, $"{cells.Place(i)}: the floor carries people into a wall; let it turn before, or end on free ground");
            }
        // Negative rows stand for no enemies, and 0 to 10 are those of the world. Only the first
        // such cell is reported.
        if (map.Places.Number != World && Array.FindIndex(cells.Enemies, static row => row is >= 0 and < FirstRowOfPlaces) is >= 0 and var strange)
            job.Problem(map.Path, 0, $"{cells.Place(strange)}: the enemies of row {cells.Enemies[strange]} live on the map of the world; where nobody lives, the layer 'enemies' stays empty");
        MapWays.Check(job, map, cells);
        // The smallest distance to the four edges counts, starting from 0. On a world 100 cells
        // wide, column 91 is 8 from the right edge and must not be free, while column 90 is 9 away
        // and may be.
        for (var i = 0; map.Places.Number == World && i < cells.Heights.Length; i++)
            if (cells.IsFree(i) && Math.Min(Math.Min(i % map.Width, map.Width - 1 - i % map.Width), Math.Min(i / map.Width, map.Height - 1 - i / map.Width)) < Rim)
            {
                job.Problem(map.Path, 0, $"{cells.Place(i)}: whoever comes within {Rim} cells of the world's edge goes on at the other side, so only sea can be there");
                // One message is enough, or a strip of land along the edge would give one for each
                // cell.
                break;
            }

        void CheckCount(string kind, int least, int most, string why)
        {
            if (places.Count(place => place.Kind == kind) is var count && (count < least || count > most))
                job.Problem(map.Path, 0, $"a map has {least} to {most} places of class '{kind}', not {count}{(why.Length > 0 ? ": " + why : "")}");
        }
    }

    /// <summary>
    /// Expects a place that lies wholly inside the map. The rules before the switch are
    /// independent, so one place can get several messages; of the switch only the first case that
    /// fits is run.
    /// </summary>
    static void CheckPlace(Job job, TiledMap map, MapCells cells, MapPlace place)
    {
        // The top left cell speaks for the whole place, however large it is.
        var isFree = cells.IsFree(place.Y * map.Width + place.X);
        if (!kinds.Contains(place.Kind))
            Wrong($"has the class '{place.Kind}', not one of {string.Join(", ", kinds)}");
        // The goal of a lift is excused from this rule and may lie in a wall.
        if (place.Kind is "door" or "exit" or "place" or "box" or "crate" or "barrel" or "switch" or "rail" && !isFree
            && !map.Places.Places.Any(lift => lift.Kind == "lift" && MapThing.Goal(map.Places, lift) == place))
            Wrong(place.Kind == "place" ? "lies in a wall; what is only looked at has the class 'thing'" : "lies in a wall");
        if (MapThing.Problem(map.Places, place) is { } problem)
            Wrong(problem);
        if (place.Kind is "door" or "place" or "thing" or "box" or "crate" or "barrel" or "switch" or "lift" && !map.Places.Places.Any(stop => stop.Kind == "stop" && IsInside(place, stop)))
            Wrong("lies in no area of class 'stop': it can't be seen there");
        switch (place.Kind)
        {
            // Both lookups report for themselves when they fail, and then the case is skipped. The
            // facing is that of the goal, since one arrives there; CheckHeight looks at this
            // door's own side.
            case "door" when OtherSide(job, map, place) is { } goal && Facing(job, map, goal) is >= 0 and var facing:
                CheckArrival(job, map, cells, goal, facing);
                CheckHeight(job, map, cells, place);
                if (goal.Properties.GetValueOrDefault("to", "") != place.Name)
                    Wrong($"leads to '{goal.Name}', which leads elsewhere: the two doors of a pair name each other");
                break;
            case "box" when !steps.Any(step => IsFree(map, cells, place.X + step.X, place.Y + step.Y)):
                Wrong("can't be reached from any side");
                break;
            // Without a 'kind' a light counts as 1. Text that is no number is refused like one out
            // of range.
            case "light" when !int.TryParse(place.Properties.GetValueOrDefault("kind", "1"), out var light) || light is < 0 or > MostLights:
                Wrong($"needs a 'kind' from 1 to {MostLights}, or 0 for what keeps light off");
                break;
            case "icon" when !MapSideFiles.Icons.Contains(place.Name):
                Wrong($"is no icon; there are {string.Join(", ", MapSideFiles.Icons)}");
                break;
            // Comes after the test of the name, so an icon with an unknown name gets only that
            // message.
            case "icon" when isFree:
                Wrong("must lie on a wall or a roof: the game takes it for a height, too");
                break;
            // A pit whose goal is free, or that has none, falls through to the next case, where
            // its own cells are tested.
            case "pit" when MapThing.Goal(map.Places, place) is { } goal && !IsFree(map, cells, goal.X, goal.Y):
                Wrong($"leads to '{goal.Name}', which lies in a wall or a pit");
                break;
            case "pit":
                // Walks the area row by row: in a pit 3 wide and 2 high, i = 4 is the second cell
                // of the second row.
                for (var i = 0; i < place.Width * place.Height; i++)
                    if ((place.Y + i / place.Width) * map.Width + place.X + i % place.Width is var cell && cells.ThingsUse[cell] == MapCells.UseOf(TileUse.Solid))
                        job.Problem(map.Path, place.Line, $"{cells.Place(cell)}: something stands here, so nobody can fall into '{Name(place)}'");
                break;
            case "crossing":
                CheckCrossing(job, map, cells, place);
                break;
        }

        void Wrong(string rule) => job.Problem(map.Path, place.Line, $"{Cell(place)}: '{Name(place)}' {rule}");
    }

    static string Cell(MapPlace place) => $"cell {place.X}, {place.Y}";

    static string Name(MapPlace place) => place.Name.Length > 0 ? place.Name : place.Kind;

    /// <summary>
    /// Only the top left cell of the place has to be inside; the right and bottom ends of the stop
    /// no longer belong to it.
    /// </summary>
    static bool IsInside(MapPlace place, MapPlace stop)
        => place.X >= stop.X && place.Y >= stop.Y && place.X < stop.X + stop.Width && place.Y < stop.Y + stop.Height;

    /// <summary>
    /// Cells beyond the map are not free, so callers can step over an edge without asking. Without
    /// the test of x, a step to the right of the last column would land in the next row.
    /// </summary>
    static bool IsFree(TiledMap map, MapCells cells, int x, int y)
        => x >= 0 && y >= 0 && x < map.Width && y < map.Height && cells.IsFree(y * map.Width + x);

    /// <summary>Who comes through a door stands a cell before it.</summary>
    static void CheckArrival(Job job, TiledMap map, MapCells cells, MapPlace door, int facing)
    {
        // Needs a facing of 0 to 3. A door at 12, 7 that looks "down" (3) lets people out at 12,
        // 8.
        var (x, y) = (door.X + steps[facing].X, door.Y + steps[facing].Y);
        if (!IsFree(map, cells, x, y))
            job.Problem(map.Path, door.Line, $"cell {x}, {y}: who comes out of '{Name(door)}' would stand in a wall");
    }

    /// <summary>A door is used from the cell before it, and only by those who stand on its level.</summary>
    static void CheckHeight(Job job, TiledMap map, MapCells cells, MapPlace door)
    {
        // Without a direction, or with a wall before the door, there is no floor to compare with.
        // Facing reports the first, and CheckArrival deals with the second from the door that
        // leads here.
        if (Facing(job, map, door) is not (>= 0 and var facing) || !IsFree(map, cells, door.X + steps[facing].X, door.Y + steps[facing].Y))
            return;
        var (here, before) = (cells.Heights[door.Y * map.Width + door.X], cells.Heights[(door.Y + steps[facing].Y) * map.Width + door.X + steps[facing].X]);
        if (here != before)
            job.Problem(map.Path, door.Line, $"{Cell(door)}: '{Name(door)}' lies on level {here}, the floor before it on {before}: write {before} at the door's cell in the layer 'heights'");
    }

    /// <summary>A bridge is one level above the way below it, and the game knows four such levels.</summary>
    static void CheckCrossing(Job job, TiledMap map, MapCells cells, MapPlace area)
    {
        if (area.X + area.Width > FurthestCrossing || area.Y + area.Height > FurthestCrossing)
            job.Problem(map.Path, area.Line, $"{Cell(area)}: a crossing lies within the first {FurthestCrossing} columns and rows");
        // The top left cell sets the height for the others. If that one is itself outside of 2 to
        // 4, each cell of the area is reported. Whether one can walk there is asked only where the
        // height is right.
        for (var y = area.Y; y < area.Y + area.Height; y++)
            for (var x = area.X; x < area.X + area.Width; x++)
                if (y * map.Width + x is var cell && (cells.Heights[cell] != cells.Heights[area.Y * map.Width + area.X] || cells.Heights[cell] is < 2 or > HighestBridge))
                    job.Problem(map.Path, 0, $"{cells.Place(cell)}: the cells of a crossing have one height from 2 to {HighestBridge}, that of the bridge");
                else if (!cells.IsFree(cell))
                    job.Problem(map.Path, 0, $"{cells.Place(cell)}: nobody can walk on this part of the crossing");
    }

    /// <summary>Stairs are two cells one behind the other, one on each level, or nobody can climb them.</summary>
    static void CheckStairs(Job job, TiledMap map, MapCells cells, int cell)
    {
        if (!IsStairs(cell))
            return;
        var (x, y) = (cell % map.Width, cell / map.Width);
        // The levels must differ by exactly 1: stairs on level 2 beside stairs on 3 are fine,
        // beside others on 2 or 4 they are not. Diagonal cells don't count, and the bounds are
        // tested before the index is used.
        var meetsOther = steps.Any(step => x + step.X >= 0 && x + step.X < map.Width && y + step.Y >= 0 && y + step.Y < map.Height
            && (y + step.Y) * map.Width + x + step.X is var other && IsStairs(other) && Math.Abs(cells.Heights[other] - cells.Heights[cell]) == 1);
        if (!meetsOther)
            job.Problem(map.Path, 0, $"{cells.Place(cell)}: stairs need another cell of stairs beside them on the next level");

        // A thing decides before the ground does; stairs in the ground count only where what lies
        // on them has the class Above.
        bool IsStairs(int at) => cells.ThingsUse[at] == PartClass.Stairs || (cells.ThingsUse[at] == PartClass.Above && cells.GroundUse[at] == PartClass.Stairs);
    }

    /// <summary>The door that a door leads to: its property "to".</summary>
    public static MapPlace? OtherSide(Job job, TiledMap map, MapPlace door)
    {
        // Returns null after reporting, so callers need no message of their own. Of doors with the
        // same name the first is taken; Check reports such doubles.
        var name = door.Properties.GetValueOrDefault("to", "");
        var goal = map.Places.Places.FirstOrDefault(place => place.Kind == "door" && place.Name == name);
        if (goal == null)
            job.Problem(map.Path, door.Line, $"{Cell(door)}: the door '{Name(door)}' leads to '{name}', which is no door here");
        return goal;
    }

    /// <summary>Where one looks who comes out of a door: its property "out".</summary>
    public static int Facing(Job job, TiledMap map, MapPlace door)
    {
        // The word must match exactly, so "left" gives 2 and "Left" gives -1. A negative result is
        // already reported and must not be used as an index into steps.
        var facing = Array.IndexOf(directions, door.Properties.GetValueOrDefault("out", ""));
        if (facing < 0)
            job.Problem(map.Path, door.Line, $"{Cell(door)}: the door '{Name(door)}' needs 'out': {string.Join(", ", directions)}");
        return facing;
    }
}
