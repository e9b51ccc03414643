namespace Valtena.Workshop.Maps;

/// <summary>
/// Where somebody can walk who comes through a way in: over levels by stairs, through doors, over bridges and below them, down from
/// ledges, through pits that lead elsewhere, with lifts and on rails. On the map of the world also by ship. Told are boxes and places that nobody can get to, and ground from which nobody comes back.
/// </summary>
public sealed class MapWays
{
    const byte Stairs = PartClass.Stairs, Nothing = PartClass.Above;

    static readonly (int X, int Y)[] steps = [(1, 0), (0, -1), (-1, 0), (0, 1)];
    static readonly string[] directions = ["right", "up", "left", "down"];

    readonly TiledMap map;
    readonly MapCells cells;
    readonly Func<int, bool> isCrossing;
    readonly HashSet<int> boxes;

    /// <summary>Cells that lead to others at once: doors, pits and the ends of rails.</summary>
    readonly ILookup<int, int> passages;

    /// <summary>Cells that lifts pass.</summary>
    readonly HashSet<int> rides = [];

    /// <summary>A cell, and whether one is below its bridge; with those from which one comes there.</summary>
    readonly Dictionary<(int Cell, bool Below), List<(int Cell, bool Below)>> reached = [];

    MapWays(TiledMap map, MapCells cells)
    {
        (this.map, this.cells) = (map, cells);
        isCrossing = MapSideFiles.IsInside(map, "crossing");
        boxes = [.. map.Places.Places.Where(static place => place.Kind == "box").Select(CellOf)];
        var goals = map.Places.Places.Select(place => (Place: place, Goal: MapThing.Goal(map.Places, place))).Where(static way => way.Goal != null).ToArray();
        passages = goals.Where(static way => way.Place.Kind is "door" or "pit" or "rail")
            .SelectMany(way => CellsOf(way.Place).Select(cell => (From: cell, To: CellOf(way.Goal!)))).ToLookup(static way => way.From, static way => way.To);
        foreach (var (lift, end) in goals.Where(static way => way.Place.Kind == "lift"))
            for (var (x, y) = (lift.X, lift.Y); rides.Add(y * map.Width + x) && (x, y) != (end!.X, end.Y);)
                (x, y) = (x + Math.Sign(end.X - x), y + Math.Sign(end.Y - y));
    }

    int CellOf(MapPlace place) => place.Y * map.Width + place.X;

    IEnumerable<int> CellsOf(MapPlace place) => Enumerable.Range(0, place.Width * place.Height).Select(i => (place.Y + i / place.Width) * map.Width + place.X + i % place.Width);

    public static void Check(Job job, TiledMap map, MapCells cells)
    {
        var places = map.Places.Places;
        if (places.FirstOrDefault(static place => place.Kind == "exit") is not { } start)
            return;
        var ways = new MapWays(map, cells);
        ways.Walk(ways.Beginnings(start), ways.reached);
        var lost = places.Where(place => place.Kind is "box" or "place" or "thing" or "exit" or "crate" or "barrel" or "switch" && !ways.IsReached(place, ways.reached)).ToList();
        while (lost is [var first, ..])
        {
            // what lies behind the same obstacle is told together
            var behind = new Dictionary<(int, bool), List<(int, bool)>>();
            ways.Walk(ways.CellsBeside(first), behind);
            var together = lost.Where(place => place == first || ways.IsReached(place, behind)).ToArray();
            lost.RemoveAll(together.Contains);
            job.Problem(map.Path, first.Line, $"cell {first.X}, {first.Y}: nobody can walk from '{start.Name}' to {string.Join(", ", together.Select(NameOf))}{ways.Obstacle(behind)}");
        }
        if (map.Places.Number != 0 && ways.CellWithoutReturn(places.Where(static place => place.Kind == "exit").SelectMany(ways.CellsOf).Concat(ways.Beginnings(start))) is { } trap)
            job.Problem(map.Path, 0, $"{cells.Place(trap)}: who jumps or falls down here never gets out again");
    }

    /// <summary>The way in, and where scenes lead into an area that no way leads to.</summary>
    int[] Beginnings(MapPlace wayIn)
        => [CellOf(wayIn), .. map.Places.Places.Where(static place => place.Kind == "stop").Select(area => MapThing.Goal(map.Places, area)).OfType<MapPlace>().Select(CellOf)];

    static string NameOf(MapPlace place) => place.Kind == "box" ? $"the treasure box '{place.Name}'" : $"'{(place.Name.Length > 0 ? place.Name : place.Kind)}'";

    /// <summary>Cells where one could stand if one got there.</summary>
    public static HashSet<int> Unreached(TiledMap map, MapCells cells)
    {
        if (map.Places.Places.FirstOrDefault(static place => place.Kind == "exit") is not { } start)
            return [];
        var ways = new MapWays(map, cells);
        ways.Walk(ways.Beginnings(start), ways.reached);
        return [.. Enumerable.Range(0, map.Width * map.Height).Where(cell => cells.IsFree(cell) && !ways.boxes.Contains(cell) && !ways.reached.ContainsKey((cell, false)) && !ways.reached.ContainsKey((cell, true)))];
    }

    /// <summary>A box or a person is reached from beside it, on the same level.</summary>
    bool IsReached(MapPlace place, Dictionary<(int Cell, bool Below), List<(int Cell, bool Below)>> known)
        => CellsBeside(place).Any(cell => known.ContainsKey((cell, cells.Heights[cell] > cells.Heights[CellOf(place)])));

    /// <summary>Around all cells of a large thing, and those themselves.</summary>
    IEnumerable<int> CellsBeside(MapPlace place)
        => CellsOf(place).SelectMany(own => steps.Prepend((0, 0)).Where(step => IsInside(own % map.Width + step.Item1, own / map.Width + step.Item2)).Select(step => own + step.Item2 * map.Width + step.Item1))
            .Where(cell => cells.Heights[cell] - cells.Heights[CellOf(place)] is 0 or 1);

    /// <summary>What stands between ground that nobody gets to and the rest: best before a door, else in a straight line.</summary>
    string Obstacle(Dictionary<(int Cell, bool Below), List<(int Cell, bool Below)>> behind)
    {
        if (behind.Count == 0)
            return ": no free ground lies beside it. What hangs on a wall is looked at in the wall's lower row";
        var doors = map.Places.Places.Where(static place => place.Kind == "door").ToLookup(CellOf, static place => place.Properties.GetValueOrDefault("out", ""));
        var (best, rank) = ("", 0);
        foreach (var (cell, _) in behind.Keys.Where(static here => !here.Below).OrderBy(static here => here.Cell))
            for (var way = 0; way < steps.Length; way++)
            {
                var (x, y) = (cell % map.Width + steps[way].X, cell / map.Width + steps[way].Y);
                if (!IsInside(x, y) || y * map.Width + x is var between && behind.ContainsKey((between, false)))
                    continue;
                var isMet = IsInside(x + steps[way].X, y + steps[way].Y) && reached.ContainsKey((between + steps[way].Y * map.Width + steps[way].X, false));
                if (reached.ContainsKey((between, false)))
                    Take(1, $": cell {x}, {y} lies on level {cells.Heights[between]}, {cells.Place(cell)} on {cells.Heights[cell]}, and no stairs are there");
                else if (isMet || doors[cell].Contains(directions[way]))
                    Take(doors[cell].Contains(directions[way]) ? 3 : 2, $": {TileAt(between)} at cell {x}, {y} is in the way");
            }
        return best;

        void Take(int worth, string text) => (best, rank) = worth > rank ? (text, worth) : (best, rank);
    }

    string TileAt(int cell)
        => boxes.Contains(cell) ? "the treasure box" : cells.Ground[cell].Concat(cells.Things[cell]).LastOrDefault().Tile is { } tile ? $"'{tile}'" : "a cell without ground";

    /// <summary>The first cell that one gets to and not away from.</summary>
    int? CellWithoutReturn(IEnumerable<int> waysOut)
    {
        var returning = new HashSet<(int, bool)>();
        var open = new Queue<(int Cell, bool Below)>(waysOut.Select(static cell => (cell, false)).Where(reached.ContainsKey));
        while (open.TryDequeue(out var here))
            if (returning.Add(here))
                reached[here].ForEach(open.Enqueue);
        return reached.Keys.Where(cell => !returning.Contains(cell)).Select(static cell => (int?)cell.Cell).Min();
    }

    bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < map.Width && y < map.Height;

    /// <summary>From these cells on, but not into what has been reached from elsewhere.</summary>
    void Walk(IEnumerable<int> starts, Dictionary<(int Cell, bool Below), List<(int Cell, bool Below)>> found)
    {
        var open = new Queue<((int Cell, bool Below) Cell, (int Cell, bool Below) From)>();
        foreach (var start in starts.Where(start => found == reached || (Step((start, false), start, isDown: false) != null && !reached.ContainsKey((start, false)))))
            open.Enqueue(((start, false), (start, false)));
        while (open.TryDequeue(out var way))
        {
            var (here, from) = way;
            if (found != reached && reached.ContainsKey(here))
                continue;
            var isNew = !found.TryGetValue(here, out var before);
            if (isNew)
                found[here] = before = [];
            before!.Add(from);
            if (!isNew)
                continue;
            foreach (var goal in passages[here.Cell])
                open.Enqueue(((goal, false), here));
            if (IsHole(here.Cell))
                continue;
            var (x, y) = (here.Cell % map.Width, here.Cell / map.Width);
            foreach (var (right, down) in steps)
                if (IsInside(x + right, y + down) && Step(here, (y + down) * map.Width + x + right, isDown: down > 0) is { } next)
                    open.Enqueue((next, here));
        }
    }

    (int Cell, bool Below)? Step((int Cell, bool Below) from, int to, bool isDown)
    {
        if (passages.Contains(to) && IsHole(to))
            return (to, false);
        if (!(map.Places.Number == 0 ? cells.IsForShips(to) : cells.IsFree(to) || rides.Contains(to)) || boxes.Contains(to))
            return null;
        int level = cells.Heights[from.Cell] - (from.Below ? 1 : 0), height = cells.Heights[to];
        return height == level || (IsStairs(from.Cell) && IsStairs(to)) || (isDown && height < level && !IsStairs(to) && !isCrossing(from.Cell)) ? (to, false)
            : isCrossing(to) && height == level + 1 ? (to, true) : null;
    }

    bool IsHole(int cell) => cells.GroundUse[cell] == MapCells.Hole && cells.ThingsUse[cell] == Nothing && !rides.Contains(cell);

    bool IsStairs(int cell) => cells.ThingsUse[cell] == Stairs || (cells.ThingsUse[cell] == Nothing && cells.GroundUse[cell] == Stairs);
}
