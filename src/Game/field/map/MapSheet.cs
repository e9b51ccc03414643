using System.Runtime.InteropServices;
using Valtena.Engine;

/// <summary>
/// Where the parts of a map stand on its picture. Each map has pictures of its own, one of the ground and one of what lies on
/// it, with nothing else on them; parts keep their numbers, since some do something. It also knows which parts move.
/// </summary>
public sealed class MapSheet
{
    /// <summary>Parts in a row of the picture.</summary>
    public const int Columns = 34;

    /// <summary>The place of a part that shows nothing.</summary>
    public const int Nowhere = 0xFFFF;

    /// <summary>So many rows and columns of a part are known to hide what is behind them, or not to.</summary>
    public const int CoverSide = 4;

    readonly ushort[] places, covers;

    /// <summary>What lies over large areas shows a picture of so many cells each way, over and over.</summary>
    public const int WideSide = 3;

    /// <summary>In place of a time: how the part looks at night.</summary>
    public const int AtNight = 0xFFFF;

    /// <summary>In place of a time: one sees people in the part, upside down.</summary>
    public const int Mirrors = 0xFFFE;

    /// <summary>[part]: its place at night, where that is another; else null.</summary>
    readonly ushort?[] nights;

    readonly HashSet<int> mirrors = [];

    /// <summary>[part]: how long each picture of its movement is seen, and their places. Without a time they are the cells of a wide picture, row by row.</summary>
    readonly (int Ticks, ushort[] Places)[] movements;

    MapSheet(ReadOnlySpan<ushort> numbers)
    {
        var count = numbers[0];
        places = numbers[1..(1 + count)].ToArray();
        covers = numbers[(1 + count)..(1 + 2 * count)].ToArray();
        (movements, nights) = (new (int, ushort[])[count], new ushort?[count]);
        for (numbers = numbers[(1 + 2 * count)..]; numbers.Length > 0; numbers = numbers[(3 + numbers[2])..])
            if (numbers[1] == AtNight)
                nights[numbers[0]] = numbers[3];
            else if (numbers[1] == Mirrors)
                mirrors.Add(numbers[0]);
            else
                movements[numbers[0]] = (numbers[1], numbers.Slice(3, numbers[2]).ToArray());
    }

    /// <summary>Null for a picture whose parts lie in the order of their numbers.</summary>
    public static MapSheet? Load(string picture)
    {
        var list = picture + "_parts";
        return Runtime.Current.Resources.Has(list + ".bytes") && Runtime.Current.Resources.LoadBytes(list) is { } bytes ? new(MemoryMarshal.Cast<byte, ushort>(bytes)) : null;
    }

    /// <param name="time">The map's clock; 0 while nothing moves.</param>
    /// <param name="column">The cell, which may lie beyond the map.</param>
    public int PlaceOf(int part, int time, int column, int row, bool isNight = false)
    {
        if ((uint)part >= (uint)places.Length)
            return Nowhere;
        if (isNight && nights[part] is { } dark)
            return dark;
        var (ticks, pictures) = movements[part];
        return pictures == null ? places[part] : pictures[ticks == 0 ? PieceOfWide(column, row) : time / ticks % pictures.Length];
    }

    /// <summary>Which cell of a wide picture is seen in one of the map.</summary>
    public static int PieceOfWide(int column, int row)
    {
        return Within(row) * WideSide + Within(column);

        static int Within(int cell) => (cell % WideSide + WideSide) % WideSide;
    }

    public bool HasMirrors => mirrors.Count > 0;

    public bool IsMirror(int part) => mirrors.Contains(part);

    /// <summary>Whether a part hides what is behind a point of its cell.</summary>
    public bool Covers(int part, int x, int y)
    {
        const int Patch = gameSystem.GameLib.CellSize / CoverSide;
        return (uint)part < (uint)covers.Length && (covers[part] >> (y / Patch * CoverSide + x / Patch) & 1) != 0;
    }
}
