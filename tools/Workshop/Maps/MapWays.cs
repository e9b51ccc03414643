namespace Valtena.Workshop.Maps;

/// <summary>
/// Where somebody can walk who comes through a way in: over levels by stairs, through doors, over bridges and below them, down from
/// ledges, through pits that lead elsewhere, with lifts and on rails. On the map of the world also by ship. Told are boxes and places that nobody can get to, and ground from which nobody comes back.
/// </summary>
public sealed class MapWays
{
    const byte Stairs = PartClass.Stairs, Nothing = PartClass.Above;

    static readonly (int X, int Y)[] steps = [(1, 0), (0, -1), (-1, 0), (0, 1)];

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
        ways.Walk(start);
        foreach (var place in places.Where(static place => place.Kind is "box" or "place" or "thing" or "exit" or "crate" or "barrel" or "switch"))
            if (!ways.IsReached(place))
                job.Problem(map.Path, place.Line, $"cell {place.X}, {place.Y}: nobody can walk from '{start.Name}' to '{(place.Name.Length > 0 ? place.Name : place.Kind)}'");
        if (map.Places.Number != 0 && ways.CellWithoutReturn(places.Where(static place => place.Kind == "exit")) is { } lost)
            job.Problem(map.Path, 0, $"{cells.Place(lost)}: who jumps or falls down here never gets out again");
    }

    /// <summary>A box or a person is reached from beside it, on the same level.</summary>
    bool IsReached(MapPlace place)
    {
        var height = cells.Heights[CellOf(place)];
        return IsKnown(0, 0) || steps.Any(step => IsKnown(step.X, step.Y));

        bool IsKnown(int right, int down)
            => IsInside(place.X + right, place.Y + down) && CellOf(place) + down * map.Width + right is var cell
                && (reached.ContainsKey((cell, cells.Heights[cell] > height)) && cells.Heights[cell] - height is 0 or 1);
    }

    /// <summary>The first cell that one gets to and not away from.</summary>
    int? CellWithoutReturn(IEnumerable<MapPlace> exits)
    {
        var returning = new HashSet<(int, bool)>();
        var open = new Queue<(int Cell, bool Below)>(exits.SelectMany(CellsOf).Select(static cell => (cell, false)).Where(reached.ContainsKey));
        while (open.TryDequeue(out var here))
            if (returning.Add(here))
                reached[here].ForEach(open.Enqueue);
        return reached.Keys.Where(cell => !returning.Contains(cell)).Select(static cell => (int?)cell.Cell).Min();
    }

    bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < map.Width && y < map.Height;

    void Walk(MapPlace start)
    {
        var open = new Queue<((int Cell, bool Below) Cell, (int Cell, bool Below) From)>();
        var first = (CellOf(start), false);
        open.Enqueue((first, first));
        while (open.TryDequeue(out var way))
        {
            var (here, from) = way;
            var isNew = !reached.TryGetValue(here, out var before);
            if (isNew)
                reached[here] = before = [];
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
