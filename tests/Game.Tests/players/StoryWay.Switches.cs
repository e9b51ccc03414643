namespace Valtena.Game.Tests;

/// <summary>Puzzles in which each switch opens some ways and closes others.</summary>
sealed partial class StoryWay
{
    /// <summary>Cells on which somebody or something stands now.</summary>
    public HashSet<(int X, int Y)> Closed() => Occupied();

    /// <summary>
    /// Where one can get to from a place, by whatever switches, and never away again: each cell with the switch that was stepped on last.
    /// </summary>
    /// <param name="states">Switches, and what is closed while each is the last one; the first has no switch: so it begins.</param>
    public IEnumerable<string> LockedIn(string start, IReadOnlyList<(string? Switch, HashSet<(int X, int Y)> Closed)> states, params string[] waysOut)
    {
        var switches = states.Select(state => state.Switch is { } place ? PlaceOf(place) : []).ToList();
        var (x, y) = PlaceOf(start)[0];
        var first = (Spot: new Spot(x, y, LevelOf(x, y)), State: 0);
        var cameFrom = new Dictionary<(Spot Spot, int State), List<(Spot, int)>> { [first] = [] };
        var open = new Queue<(Spot Spot, int State)>([first]);
        while (open.TryDequeue(out var here))
            foreach (var way in ways)
            {
                var to = (X: here.Spot.X + way.X, Y: here.Spot.Y + way.Y);
                if (states[here.State].Closed.Contains(to) || Step(here.Spot, to) is not { } spot)
                    continue;
                var next = (spot, switches.FindIndex(cells => cells.Contains(to)) is >= 0 and var pressed ? pressed : here.State);
                if (cameFrom.TryAdd(next, []))
                    open.Enqueue(next);
                cameFrom[next].Add(here);
            }

        var ends = waysOut.SelectMany(PlaceOf).ToHashSet();
        var free = cameFrom.Keys.Where(at => ends.Contains((at.Spot.X, at.Spot.Y))).ToHashSet();
        var back = new Queue<(Spot, int)>(free);
        while (back.TryDequeue(out var at))
            foreach (var before in cameFrom[at].Where(free.Add))
                back.Enqueue(before);
        return cameFrom.Keys.Except(free).Select(at => $"{at.Spot.X}, {at.Spot.Y} after {states[at.State].Switch ?? "nothing"}");
    }
}
