namespace Valtena.Workshop.Maps;

/// <summary>
/// Where somebody can walk who comes through a way in: over levels by stairs, through doors, over bridges and below them.
/// On the map of the world also by ship, which glides over land as well. Told are boxes and places that nobody can get to.
/// </summary>
public sealed class MapWays
{
    const byte Stairs = 23, Nothing = 24;

    static readonly (int X, int Y)[] steps = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    readonly TiledMap map;
    readonly MapCells cells;
    readonly Func<int, bool> isCrossing;
    readonly HashSet<int> boxes;

    /// <summary>A cell, and whether one is below its bridge.</summary>
    readonly HashSet<(int Cell, bool Below)> reached = [];

    MapWays(TiledMap map, MapCells cells)
    {
        (this.map, this.cells) = (map, cells);
        isCrossing = MapSideFiles.IsInside(map, "crossing");
        boxes = [.. map.Places.Places.Where(static place => place.Kind == "box").Select(CellOf)];
    }

    int CellOf(MapPlace place) => place.Y * map.Width + place.X;

    public static void Check(Job job, TiledMap map, MapCells cells)
    {
        var places = map.Places.Places;
        if (places.FirstOrDefault(static place => place.Kind == "exit") is not { } start)
            return;
        var ways = new MapWays(map, cells);
        ways.Walk(start);
        foreach (var place in places.Where(static place => place.Kind is "box" or "place" or "thing" or "exit"))
            if (!ways.IsReached(place))
                job.Problem(map.Path, place.Line, $"cell {place.X}, {place.Y}: nobody can walk from '{start.Name}' to '{place.Name}'");
    }

    /// <summary>A box or a person is reached from beside it, on the same level.</summary>
    bool IsReached(MapPlace place)
    {
        var height = cells.Heights[CellOf(place)];
        return IsKnown(0, 0) || steps.Any(step => IsKnown(step.X, step.Y));

        bool IsKnown(int right, int down)
            => IsInside(place.X + right, place.Y + down) && CellOf(place) + down * map.Width + right is var cell
                && (reached.Contains((cell, cells.Heights[cell] > height)) && cells.Heights[cell] - height is 0 or 1);
    }

    bool IsInside(int x, int y) => x >= 0 && y >= 0 && x < map.Width && y < map.Height;

    void Walk(MapPlace start)
    {
        var doors = map.Places.Places.Where(static place => place.Kind == "door").ToLookup(CellOf);
        var open = new Queue<(int Cell, bool Below)>([(CellOf(start), false)]);
        while (open.TryDequeue(out var here))
        {
            if (!reached.Add(here))
                continue;
            foreach (var door in doors[here.Cell])
                if (map.Places.Find(door.Properties.GetValueOrDefault("to", "")) is { } goal)
                    open.Enqueue((CellOf(goal), false));
            var (x, y) = (here.Cell % map.Width, here.Cell / map.Width);
            foreach (var (right, down) in steps)
                if (IsInside(x + right, y + down) && Step(here, (y + down) * map.Width + x + right) is { } next)
                    open.Enqueue(next);
        }
    }

    (int Cell, bool Below)? Step((int Cell, bool Below) from, int to)
    {
        if (!(map.Places.Number == 0 ? cells.IsForShips(to) : cells.IsFree(to)) || boxes.Contains(to))
            return null;
        int level = cells.Heights[from.Cell] - (from.Below ? 1 : 0), height = cells.Heights[to];
        return height == level || (IsStairs(from.Cell) && IsStairs(to)) ? (to, false)
            : isCrossing(to) && height == level + 1 ? (to, true) : null;
    }

    bool IsStairs(int cell) => cells.ThingsUse[cell] == Stairs || (cells.ThingsUse[cell] == Nothing && cells.GroundUse[cell] == Stairs);
}
