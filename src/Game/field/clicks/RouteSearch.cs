/// <summary>What a route cell is like.</summary>
public static class RouteMark
{
    public const char Free = ' ', Wall = '#', Somebody = '&';

    /// <summary>Free, but gone round wherever there is another way; only stepped on by whoever means it.</summary>
    public const char Avoided = '!', Trap = '?';

    /// <summary>Ground that hurts: gone round as what is avoided is, and crossed only for a goal that is worth it.</summary>
    public const char Hurts = '*';

    /// <summary>Free ground from which one can jump down to the south, and not back.</summary>
    public const char Ledge = '_';

    /// <summary>Floors that carry: right, up, left, down.</summary>
    public const string Belts = ">^<v";
}

/// <summary>
/// Finds the way to a place that was tapped, over route cells: quarters of map cells. The leader takes four of them, so a cell is
/// free when it and those to its right and below are.
/// </summary>
public sealed class RouteSearch
{
    const byte Free = 0, Blocked = 1, Avoided = 2, Trap = 3, FirstBelt = 4, Somebody = 8, Edge = 9, Hurts = 10;

    /// <summary>So many steps round it are better than one on what is avoided.</summary>
    const int Detour = 2000;

    const int MapCell = 2;

    static readonly (int X, int Y)[] directions = [(-1, 0), (1, 0), (0, -1), (0, 1)], beltDirections = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    byte[] cells = [];
    int width, height;
    bool hasBelts, hasLedges;

    // Marks of a search count from its number, so that nothing has to be cleared between two
    int[] seenIn = [], steps = [], before = [];
    int search;
    readonly PriorityQueue<(int Cell, int Steps), (int, int)> open = new();

    /// <summary>The route cell that was tapped. People beside it don't block.</summary>
    public (int X, int Y) Goal { get; private set; }

    /// <param name="map">[x, y]: a <see cref="RouteMark"/>; anything else is a wall.</param>
    /// <param name="somebody">The route cell of whoever was tapped; -1, -1 for nobody.</param>
    public void Begin(char[,] map, int width, int height, (int X, int Y) somebody, (int X, int Y) goal)
    {
        (this.width, this.height, Goal, hasBelts, hasLedges) = (width, height, goal, false, false);
        belowGoal.Clear();
        if (cells.Length != width * height)
            (cells, seenIn, steps, before) = (new byte[width * height], new int[width * height], new int[width * height], new int[width * height]);
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
            {
                var isSomebody = map[x, y] == RouteMark.Somebody || (somebody.X >= 0 && x - somebody.X is 0 or 1 && y - somebody.Y is 0 or 1);
                var belt = isSomebody ? -1 : RouteMark.Belts.IndexOf(map[x, y]);
                hasBelts |= belt >= 0;
                hasLedges |= !isSomebody && map[x, y] == RouteMark.Ledge;
                cells[y * width + x] = isSomebody ? Somebody : belt >= 0 ? (byte)(FirstBelt + belt)
                    : map[x, y] switch { RouteMark.Free => Free, RouteMark.Avoided => Avoided, RouteMark.Trap => Trap, RouteMark.Ledge => Edge, RouteMark.Hurts => Hurts, _ => Blocked };
            }
    }

    /// <summary>Cells of the map from which one doesn't come to the goal: it stands at the top of a wall.</summary>
    readonly List<(int X, int Y)> belowGoal = [];

    /// <summary>Until the next <see cref="Begin"/> nobody steps from this cell of the map onto the goal's.</summary>
    public void CloseGoalTo(int x, int y) => belowGoal.Add((x, y));

    bool IsAtWallOfGoal(int x, int y)
    {
        return belowGoal.Count != 0 && IsOn(Goal) && belowGoal.Exists(IsOn);

        bool IsOn((int X, int Y) cell) => Math.Abs(cell.X - x) < MapCell && Math.Abs(cell.Y - y) < MapCell;
    }

    bool IsFree(int x, int y)
        => x >= 0 && y >= 0 && x < width && y < height
            && (cells[y * width + x] is not (Blocked or Somebody) || (cells[y * width + x] == Somebody && Math.Abs(x - Goal.X) <= 1 && Math.Abs(y - Goal.Y) <= 1));

    bool HasRoom(int x, int y) => IsFree(x, y) && IsFree(x, y + 1) && IsFree(x + 1, y) && IsFree(x + 1, y + 1);

    bool Touches(byte kind, int x, int y)
        => kind == cells[y * width + x] || kind == cells[(y + 1) * width + x] || kind == cells[y * width + x + 1] || kind == cells[(y + 1) * width + x + 1];

    /// <summary>Who stands in a trap leaves it by the shortest way.</summary>
    int CostOf(int x, int y) => Touches(Avoided, x, y) || Touches(Trap, x, y) || Touches(Hurts, x, y) ? Detour : 1;

    /// <summary>Ground that hurts is a wall for this search, as long as one does not stand on it.</summary>
    bool staysUnhurt;

    /// <summary>Nobody is led into a trap, but whoever stands in one comes out, and whoever clicks on it gets his will.</summary>
    bool IsSafe(int x, int y, int fromX, int fromY)
        => (!staysUnhurt || !Touches(Hurts, x, y) || Touches(Hurts, fromX, fromY)) && IsOutsideOfTraps(x, y, fromX, fromY);

    bool IsOutsideOfTraps(int x, int y, int fromX, int fromY)
        => !Touches(Trap, x, y) || Touches(Trap, fromX, fromY) || (Math.Abs(x - Goal.X) < MapCell && Math.Abs(y - Goal.Y) < MapCell && Touches(Trap, Goal.X, Goal.Y));

    /// <summary>Where a floor carries whoever stands there: it takes hold of him as soon as his middle is on it. -1 for none.</summary>
    int BeltAt(int x, int y)
        => hasBelts && cells[(y + 1) / MapCell * MapCell * width + (x + 1) / MapCell * MapCell] is >= FirstBelt and < Somebody and var belt ? belt - FirstBelt : -1;

    /// <summary>
    /// The way from one route cell to another: both and the corners between. Null when there is none. One jumps down where no other way
    /// leads there, or only a long one.
    /// </summary>
    public List<(int X, int Y)>? FindPath((int X, int Y) start, (int X, int Y) goal)
    {
        const int WorthAJump = 20;
        var walk = Search(start, goal, jumps: false);
        if (!hasLedges)
            return walk;
        var round = walk == null ? int.MaxValue : StepsTo(goal);
        return round > WorthAJump && Search(start, goal, jumps: true) is { } jump && StepsTo(goal) < round - WorthAJump ? jump : walk;
    }

    int StepsTo((int X, int Y) goal) => steps[goal.Y * width + goal.X];

    List<(int X, int Y)>? Search((int X, int Y) start, (int X, int Y) goal, bool jumps)
    {
        if (start == goal)
            return [goal];
        if (start.X < 0 || start.Y < 0 || start.X >= width || start.Y >= height || goal.X < 0 || goal.Y < 0 || goal.X >= width || goal.Y >= height)
            return null;
        open.Clear();
        search++;
        var order = 0;
        Visit(start.X, start.Y, 0, -1);
        while (open.TryDequeue(out var next, out _))
        {
            var cell = next.Cell;
            if (next.Steps > steps[cell])
                continue; // a shorter way there was found since
            var (x, y) = (cell % width, cell / width);
            if ((x, y) == goal)
                return Corners(cell);
            if (BeltAt(x, y) is >= 0 and var belt)
            {
                // twice as fast as one walks, and without a choice
                var (toX, toY) = (((x + 1) / MapCell + beltDirections[belt].X) * MapCell, ((y + 1) / MapCell + beltDirections[belt].Y) * MapCell);
                if (HasRoom(toX, toY) && IsSafe(toX, toY, x, y))
                    Visit(toX, toY, steps[cell] + (Math.Abs(toX - x) + Math.Abs(toY - y)) / 2, cell);
                continue;
            }
            foreach (var (right, down) in directions)
                if (HasRoom(x + right, y + down) && IsSafe(x + right, y + down, x, y) && !CrossesLedge(x, y, down) && !IsAtWallOfGoal(x + right, y + down))
                    Visit(x + right, y + down, steps[cell] + CostOf(x + right, y + down), cell);
            if (jumps && LandingBelow(x, y) is >= 0 and var landing && IsSafe(x, landing, x, y))
                Visit(x, landing, steps[cell] + landing - y, cell);
        }
        return null;

        void Visit(int x, int y, int count, int from)
        {
            var cell = y * width + x;
            if (seenIn[cell] == search && count >= steps[cell])
                return;
            (seenIn[cell], steps[cell], before[cell]) = (search, count, from);
            open.Enqueue((cell, count), (count + (Math.Abs(x - goal.X) + Math.Abs(y - goal.Y)) / (hasBelts ? 2 : 1), order++));
        }
    }

    /// <summary>A step leads down from a ledge, or up to it.</summary>
    bool CrossesLedge(int x, int y, int down)
    {
        if (!hasLedges || down == 0 || y % MapCell != 0)
            return false;
        var upper = (down > 0 ? y : y - MapCell) * width;
        return cells[upper + x] == Edge || cells[upper + x + 1] == Edge;
    }

    /// <summary>Where one lands who jumps down there, right below or behind a raised edge; -1 for nowhere. The upper half of that ground is the ledge's face.</summary>
    int LandingBelow(int x, int y)
    {
        if (x % MapCell != 0 || y % MapCell != 0 || cells[y * width + x] != Edge)
            return -1;
        for (var landing = y + MapCell; landing <= y + 2 * MapCell; landing += MapCell)
            if (IsFree(x, landing + 1) && IsFree(x + 1, landing + 1))
                return cells[(landing + 1) * width + x] == Somebody ? -1 : landing; // nobody jumps onto whom he wants to come to
        return -1;
    }

    /// <summary>
    /// Where to go when no way leads to the goal: as near to it as one can, but not round the whole map for the sake of a few steps.
    /// Null when no place is better than the start.
    /// </summary>
    /// <param name="isOnLevelOfGoal">Below a wall one isn't near to what stands above it.</param>
    /// <param name="mayGoRound">Also a long way round to a goal that is near is meant.</param>
    /// <param name="mayHurt">Also a way that hurts is meant. One that ends on such ground always is.</param>
    public (int X, int Y)? NearestTo((int X, int Y) start, (int X, int Y) goal, Func<int, int, bool>? isOnLevelOfGoal = null, bool mayGoRound = true, bool mayHurt = true)
    {
        const int WorthOfAStepNearer = 8, WorthOfLevel = 100, Beside = 2 * MapCell;
        var isMeant = !IsGround(Trap, goal) || Away(start.X, start.Y) <= Beside; // from afar one only wants to go that way
        staysUnhurt = !mayHurt && !IsGround(Hurts, goal);
        var path = isMeant ? FindPath(start, goal) : null;
        if (path != null && (mayGoRound || !IsRoundabout(path)))
        {
            staysUnhurt = false;
            return goal;
        }
        if (hasLedges || !isMeant)
            Search(start, goal, jumps: false); // nobody jumps down only to come nearer
        staysUnhurt = false;
        var (best, least) = (default((int X, int Y)?), FarFromGoal(start.X, start.Y));
        for (var cell = 0; cell < cells.Length; cell++)
        {
            var (x, y) = (cell % width, cell / width);
            // between two cells of the map nobody stops
            if (seenIn[cell] != search || x % MapCell != 0 || y % MapCell != 0 || BeltAt(x, y) >= 0 || Touches(Trap, x, y) || Touches(Hurts, x, y))
                continue;
            var value = FarFromGoal(x, y) + steps[cell];
            if (value < least)
                (best, least) = ((x, y), value);
        }
        return best ?? (path != null ? goal : null); // he is as near as he can get, so he means the way round

        int FarFromGoal(int x, int y) => WorthOfAStepNearer * Away(x, y) + (isOnLevelOfGoal?.Invoke(x, y) == false ? WorthOfLevel : 0);

        int Away(int x, int y) => Math.Abs(x - goal.X) + Math.Abs(y - goal.Y);
    }

    /// <summary>The way leads far away from a goal that lies near.</summary>
    public static bool IsRoundabout(List<(int X, int Y)> path)
    {
        const int Far = 60, Times = 3;
        var length = 0;
        for (var i = 1; i < path.Count; i++)
            length += Math.Abs(path[i].X - path[i - 1].X) + Math.Abs(path[i].Y - path[i - 1].Y);
        return length > Far + Times * (Math.Abs(path[^1].X - path[0].X) + Math.Abs(path[^1].Y - path[0].Y));
    }

    bool IsGround(byte kind, (int X, int Y) goal) => goal.X >= 0 && goal.Y >= 0 && goal.X < width - 1 && goal.Y < height - 1 && Touches(kind, goal.X, goal.Y);

    /// <summary>A way that leads over a belt ends on it: where it lets go, one looks for the rest.</summary>
    List<(int X, int Y)> Corners(int cell)
    {
        for (var next = cell; hasBelts && before[next] != -1; next = before[next])
            if (BeltAt(next % width, next / width) >= 0)
                cell = next;
        var path = new List<(int X, int Y)> { (cell % width, cell / width) };
        for (int next = cell, way = 0; before[next] != -1; next = before[next])
        {
            var step = next - before[next];
            if (way != 0 && Math.Abs(step) == 1 != (Math.Abs(way) == 1))
                path.Add((next % width, next / width));
            way = step;
            if (before[before[next]] == -1)
                path.Add((before[next] % width, before[next] / width));
        }
        path.Reverse();
        return path;
    }

    /// <summary>
    /// The route cell to walk to next. When the goal itself cannot be reached, the cell beside it on this side will do; when
    /// that cannot either, the leader walks straight at it.
    /// </summary>
    /// <param name="last">The point walked to before.</param>
    public (int X, int Y) NextCell((int X, int Y) now, (int X, int Y) goal, (int X, int Y) last)
    {
        var path = FindPath(now, goal) ?? FindPath(last, goal);
        if (path == null)
        {
            if (!HasRoom(goal.X, goal.Y))
                goal = (goal.X / MapCell * MapCell, goal.Y / MapCell * MapCell);
            var beside = (X: goal.X - MapCell * Math.Sign(goal.X - now.X), goal.Y);
            var above = (goal.X, Y: goal.Y - MapCell * Math.Sign(goal.Y - now.Y));
            path = (beside != goal && HasRoom(beside.X, beside.Y) ? FindPath(now, beside) : null)
                ?? (above != goal && HasRoom(above.X, above.Y) ? FindPath(now, above) : null);
        }
        return path == null ? goal : path[Math.Min(1, path.Count - 1)];
    }
}
