namespace Valtena.Workshop.Maps;

/// <summary>
/// Woods and mountains. A map says which cells they block; what is seen there are whole trees, staggered, that reach over the edges
/// of their cells. So no wood ends in a straight line or with half a tree, and corners are round.
/// </summary>
/// <param name="sizeOf">Of a picture, 0 where none is drawn. Its foot is in the middle, a little above its lower edge.</param>
/// <param name="isTaken">Whether something or somebody stands in a cell, asked when all is put: no crown reaches in there.</param>
public sealed class Growth(int width, int height, Func<string, (int Width, int Height)> sizeOf, Func<int, bool> isTaken)
{
    const int Cell = MapPlaces.CellSize, BelowFoot = 4;

    /// <summary>[cell]: what grows there, the smallest first.</summary>
    readonly string[]?[] grown = new string[]?[width * height];

    /// <summary>Thickets that are seen from above: trees stand at their edges only.</summary>
    readonly bool[] isThicket = new bool[width * height];

    readonly Dictionary<MapTile, string[]> kinds = [];

    readonly record struct Plant(string Picture, int X, int Y, int Row, bool IsMirrored);

    /// <summary>A tile grows when there are pictures "wood-grown-1", "wood-grown-2" … Else false.</summary>
    public bool TryAdd(int cell, MapTile tile, bool asThicket = false)
    {
        if (!kinds.TryGetValue(tile, out var pictures))
            kinds[tile] = pictures = [.. Enumerable.Range(1, 99).Select(number => $"{tile.FullName}-grown-{number}").TakeWhile(picture => sizeOf(picture).Width > 0)];
        if (pictures.Length > 0)
            (grown[cell], isThicket[cell]) = (pictures, asThicket);
        return pictures.Length > 0;
    }

    /// <summary>What is seen in which cells, from back to front. It covers whoever stands in a cell north of its foot.</summary>
    public IEnumerable<(int Cell, Piece Piece, bool CoversPeople)> Pieces()
        => Enumerable.Range(0, grown.Length).Where(cell => grown[cell] != null).SelectMany(cell => PlantsIn(cell).Select(plant => LeaveRoom(plant, cell))).OrderBy(static plant => plant.Y).ThenBy(static plant => plant.X).SelectMany(PiecesOf);

    /// <summary>Whether a wood may reach into a cell. Trees that stand alone keep to theirs.</summary>
    public bool IsNear(int cell) => Enumerable.Range(0, 9).Any(beside => (cell % width + beside % 3 - 1, cell / width + beside / 3 - 1) is var (x, y) && Grows(x, y) && !IsAlone(x, y));

    bool IsAlone(int x, int y) => !Grows(x, y - 1) && !Grows(x + 1, y) && !Grows(x, y + 1) && !Grows(x - 1, y);

    bool Grows(int x, int y) => grown[Math.Clamp(y, 0, height - 1) * width + Math.Clamp(x, 0, width - 1)] != null;

    /// <summary>Rows of plants, every second one moved by half a step. At the edges stand the smaller ones, in corners none.</summary>
    IEnumerable<Plant> PlantsIn(int cell)
    {
        var (x, y) = (cell % width, cell / width);
        var (north, east, south, west) = (Grows(x, y - 1), Grows(x + 1, y), Grows(x, y + 1), Grows(x - 1, y));
        var pictures = grown[cell]!;
        if (IsAlone(x, y))
        {
            yield return Alone(pictures, x, y);
            yield break;
        }
        var isLarge = sizeOf(pictures[0]).Width > Cell; // mountains and the trees of towns: one for each cell, others stand closer
        var (columns, rows, step) = isLarge ? (1, 1, Cell) : (2, 3, Cell / 2);
        var isInside = north && east && south && west && Grows(x - 1, y - 1) && Grows(x + 1, y - 1) && Grows(x - 1, y + 1) && Grows(x + 1, y + 1);
        if (isInside && (isThicket[cell] || (isLarge && (x + y) % 2 == 1)))
            yield break; // the largest fill two cells
        var half = (pictures.Length + 1) / 2;
        var fitting = !isInside ? pictures[..half] : isLarge ? pictures[half..] : pictures;
        // after so many cells all stands as before: equal cells are one part, of which a map can't have many
        var (across, down) = isLarge ? (4, 4) : isInside ? (4, 2) : (2, 2);
        for (var row = north || isLarge ? 0 : 1; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var isMoved = (y * rows + row) % 2 == 1;
                int footX = column * step + (isMoved ? step : step / 2), footY = Cell * (row + 1) / rows - BelowFoot;
                if (footX == Cell && !east && isLarge)
                    footX = Cell / 2; // no cell without anything
                var isBeside = footX == Cell / 2 || (footX < Cell / 2 ? west : east);
                if (!isBeside && (footX == Cell || (row == rows - 1 && !south)))
                    continue;
                var turn = Turn(x % across, y % down, row * columns + column);
                var outwards = isBeside ? 0 : (footX < Cell / 2 ? -1 : 1) * (turn / 7 % 3) * 4;
                var (sideways, up) = (turn / 11 % (step / 2) - step / 4, turn / 101 % (isLarge ? step / 2 : step / 3));
                yield return new(fitting[turn % fitting.Length], x * Cell + footX + outwards + sideways, y * Cell + footY - up, y, turn / 1009 % 2 == 1);
            }
    }

    /// <summary>A tree that stands alone is never at the middle of its cell: several would show the grid.</summary>
    Plant Alone(string[] pictures, int x, int y)
    {
        var fitting = Array.FindAll(pictures, picture => sizeOf(picture).Width < Cell);
        if (fitting.Length == 0)
            return new(Array.FindLast(pictures, picture => sizeOf(picture).Width < 2 * Cell) ?? pictures[0], x * Cell + Cell / 2, y * Cell + Cell - 2 * BelowFoot, y, false);
        var look = Turn(x, y, 0) % 3;
        var picture = fitting[^Math.Min(look + 2, fitting.Length)]; // the largest would have no room
        var (treeWidth, treeHeight) = sizeOf(picture);
        var aside = (Cell - treeWidth) / 2;
        return new(picture, x * Cell + Cell / 2 + (look == 1 ? aside : -aside), y * Cell + (look == 0 ? Cell : Math.Min(treeHeight, Cell)) - BelowFoot, y, false);
    }

    /// <summary>Beside what stands there a plant keeps to its own cell; below it, it is also a small one.</summary>
    Plant LeaveRoom(Plant plant, int cell)
    {
        const int Leaf = 4; // so much may reach over
        var (x, y) = (cell % width, cell / width);
        var (left, right) = (x * Cell - Leaf, (x + 1) * Cell + Leaf);
        var half = sizeOf(plant.Picture).Width / 2;
        if (IsTaken(x + 1, y) || IsTaken(x + 1, y - 1))
            plant = plant with { X = Math.Min(plant.X, right - half) };
        if (IsTaken(x - 1, y) || IsTaken(x - 1, y - 1))
            plant = plant with { X = Math.Max(plant.X, left + half) };
        if (!IsTaken(x, y - 1) && !(plant.X + half > right && IsTaken(x + 1, y - 1)) && !(plant.X - half < left && IsTaken(x - 1, y - 1)))
            return plant;
        var smallest = grown[cell]![0];
        return plant with { Picture = smallest, Y = Math.Min(Math.Max(plant.Y, y * Cell + sizeOf(smallest).Height - BelowFoot), (y + 1) * Cell - BelowFoot) };
    }

    bool IsTaken(int x, int y) => x >= 0 && y >= 0 && x < width && grown[y * width + x] == null && isTaken(y * width + x);

    /// <summary>Like chance, but always the same.</summary>
    static int Turn(int x, int y, int number)
    {
        var turn = (uint)(x * 73 + y * 179 + number * 283 + 41) * 2654435761;
        return (int)((turn ^ (turn >> 15)) * 2246822519 >> 9);
    }

    IEnumerable<(int Cell, Piece Piece, bool CoversPeople)> PiecesOf(Plant plant)
    {
        var (pictureWidth, pictureHeight) = sizeOf(plant.Picture);
        int left = plant.X - pictureWidth / 2, top = plant.Y + BelowFoot - pictureHeight;
        for (var row = Math.Max(0, (int)Math.Floor(top / (double)Cell)); row <= plant.Row; row++)
            for (var column = Math.Max(0, (int)Math.Floor(left / (double)Cell)); column * Cell < left + pictureWidth && column < width; column++)
                yield return (row * width + column, new(plant.Picture, column * Cell - left, row * Cell - top, plant.IsMirrored), row < plant.Row);
    }
}
