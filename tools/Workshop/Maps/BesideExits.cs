namespace Valtena.Workshop.Maps;

/// <summary>
/// Where one can stand beside a way out and look at it. Whoever began in one that is shut would not get away from it, and behind some
/// lies a bit of ground that leads nowhere: the side with the most room is the map's.
/// </summary>
public sealed class BesideExits(TiledMap map, MapCells cells)
{
    const int Right = 0, Up = 1, Left = 2, Down = 3;

    /// <summary>How many cells one gets to from each without a way out; 0 where nobody can stand.</summary>
    readonly int[] room = Rooms(map, cells);

    public IEnumerable<(int X, int Y, int Facing)> Find(MapPlace exit)
    {
        var (columns, rows) = (Enumerable.Range(exit.X, exit.Width), Enumerable.Range(exit.Y, exit.Height));
        (int X, int Y, int Facing)[] across = [.. columns.Select(x => (x, exit.Y + exit.Height, Up)), .. columns.Select(x => (x, exit.Y - 1, Down))];
        (int X, int Y, int Facing)[] along = [.. rows.Select(y => (exit.X - 1, y, Right)), .. rows.Select(y => (exit.X + exit.Width, y, Left))];
        (int X, int Y, int Facing)[] around = exit.Height > exit.Width ? [.. along, .. across] : [.. across, .. along]; // it is left over its long side
        var most = around.Max(RoomAt);
        return around.Where(cell => most > 0 && RoomAt(cell) == most);
    }

    int RoomAt((int X, int Y, int) cell)
        => cell.X >= 0 && cell.Y >= 0 && cell.X < map.Width && cell.Y < map.Height ? room[cell.Y * map.Width + cell.X] : 0;

    static int[] Rooms(TiledMap map, MapCells cells)
    {
        var isExit = MapSideFiles.IsInside(map, "exit");
        var isOpen = Enumerable.Range(0, map.Width * map.Height).Select(cell => cells.IsFree(cell) && !isExit(cell)).ToArray();
        var room = new int[isOpen.Length];
        for (var first = 0; first < room.Length; first++)
        {
            var reached = new List<int>();
            Reach(first);
            for (var i = 0; i < reached.Count; i++)
            {
                var (x, y) = (reached[i] % map.Width, reached[i] / map.Width);
                if (x > 0)
                    Reach(reached[i] - 1);
                if (x < map.Width - 1)
                    Reach(reached[i] + 1);
                if (y > 0)
                    Reach(reached[i] - map.Width);
                if (y < map.Height - 1)
                    Reach(reached[i] + map.Width);
            }
            reached.ForEach(cell => room[cell] = reached.Count);

            void Reach(int cell)
            {
                if (isOpen[cell])
                    reached.Add(cell);
                isOpen[cell] = false;
            }
        }
        return room;
    }
}
