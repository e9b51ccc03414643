namespace Valtena.Workshop.Maps;

/// <summary>A piece of a picture in a cell: which one, what is left and above of the cell, and whether it is mirrored.</summary>
public readonly record struct Piece(string Tile, int Left, int Top, bool IsMirrored);

/// <summary>
/// The parts of which a map is put together: each is what lies in a cell, one piece over the other. Equal cells share one.
/// The game does something of its own with some numbers: they are left out, or kept for the cells that need them.
/// </summary>
public sealed class MapParts
{
    public sealed record Part(Piece[] Pieces, byte Use);

    readonly Dictionary<string, int> numbers = [];
    readonly (Queue<int> Numbers, string[] Tiles)[] kept;
    readonly Dictionary<TileEffect, Queue<int>> withEffect = [];
    readonly MapSet set;
    readonly HashSet<int> taken;
    readonly Dictionary<int, int[]> seen = [];
    static readonly int[] allOfWide = [.. Enumerable.Range(0, MapSheet.WideSide * MapSheet.WideSide)];
    int next;

    public SortedDictionary<int, Part> All { get; } = [];

    /// <summary>The highest number and those below it.</summary>
    public int Count => All.Keys.DefaultIfEmpty(-1).Max() + 1;

    MapParts(MapSet set, List<(int[] Numbers, string[] Tiles)> kept, IEnumerable<int> taken)
    {
        this.set = set;
        this.kept = [.. kept.Select(static row => (new Queue<int>(row.Numbers), row.Tiles))];
        this.taken = [.. kept.SelectMany(static row => row.Numbers), .. taken];
    }

    /// <param name="pictures">The game's number for the pictures of such places, a row of map_png_name_tbl.</param>
    public static MapParts OfGround(MapSet set, int pictures)
    {
        var parts = new MapParts(set, set.KeptGround, [.. set.UnusedGround, .. gameSystem.PartsWithMeaning(pictures, isGround: true)]);
        foreach (var (part, kind, direction) in gameSystem.PartsWithEffect(pictures))
        {
            var effect = kind switch
            {
                GroundKind.Ice => TileEffect.Slips,
                GroundKind.Hurts => TileEffect.Hurts,
                GroundKind.Carries => TileEffect.CarriesRight + direction,
                _ => throw new InvalidOperationException($"no word of the tiles stands for ground that does '{kind}': give it one here and in {nameof(TileEffect)}"),
            };
            if (!parts.withEffect.TryGetValue(effect, out var numbers))
                parts.withEffect[effect] = numbers = new();
            numbers.Enqueue(part);
        }
        parts.Name(0, new(set.Void, 0, 0, false), PartClass.SolidWall); // it lies wherever there is no map
        foreach (var (number, tile) in set.Named)
            parts.Name(number, new(tile.FullName, 0, 0, false), MapCells.UseOf(tile.Use));
        return parts;
    }

    public static MapParts OfThings(MapSet set, int pictures) => new(set, set.KeptThings, [.. set.UnusedThings, .. gameSystem.PartsWithMeaning(pictures, isGround: false)]);

    void Name(int number, Piece piece, byte use)
    {
        All[number] = new([piece], use);
        numbers.TryAdd(Key([piece], use), number);
        taken.Add(number);
    }

    static string Key(IEnumerable<Piece> pieces, byte use) => use + "|" + string.Join('|', pieces);

    /// <summary>What is seen most comes first to numbers of which there are few.</summary>
    /// <param name="width">Of the map.</param>
    public void FindMostSeenFirst(IEnumerable<(List<Piece> Pieces, byte Use)> cells, int width)
    {
        foreach (var same in cells.Select((cell, i) => (cell.Pieces, cell.Use, Piece: MapSheet.PieceOfWide(i % width, i / width))).Where(static cell => cell.Pieces.Count > 0)
            .GroupBy(static cell => Key(cell.Pieces, cell.Use)).OrderByDescending(static same => same.Count()))
        {
            var number = Find(same.First().Pieces, same.First().Use);
            if (same.First().Pieces.Count > 1) // others go on beyond the map
                seen[number] = [.. same.Select(static cell => cell.Piece).Distinct().Order()];
        }
    }

    /// <summary>Which pieces of a wide picture are seen where a part lies: a rim lies in few cells, and each piece takes room.</summary>
    public int[] SeenOfWide(int number) => seen.GetValueOrDefault(number, allOfWide);

    /// <summary>The number of a part. The use is its class in the game.</summary>
    public int Find(IReadOnlyList<Piece> pieces, byte use)
    {
        var key = Key(pieces, use);
        if (numbers.TryGetValue(key, out var number))
            return number;
        var effect = pieces.Select(set.EffectOf).LastOrDefault(static effect => effect != TileEffect.None);
        number = effect == TileEffect.None ? -1 : NumberWith(effect);
        foreach (var (free, tiles) in kept)
            if (number < 0 && MapSet.Matches(tiles, pieces) && free.TryDequeue(out var own))
                number = own;
        while (number < 0)
            number = taken.Contains(next++) ? -1 : next - 1;
        All[number] = new([.. pieces], use);
        return numbers[key] = number;
    }

    /// <summary>The game knows by its number what a ground does.</summary>
    int NumberWith(TileEffect effect)
        => withEffect.TryGetValue(effect, out var free) && free.TryDequeue(out var number) ? number
            : throw new FormatException(free == null ? $"there is no ground here that '{effect}'"
                : $"the map has too many different cells of ground that '{effect}': lay it on fewer kinds of floor");
}
