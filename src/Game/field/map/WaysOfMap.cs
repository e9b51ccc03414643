using System.Runtime.InteropServices;
using GDATA;
using Valtena.Engine;

/// <summary>Floors that travel, rails, and pits that lead somewhere, as the maker of the map has placed them: they come before those of the game's own tables.</summary>
public partial class gameSystem
{
    /// <summary>Rows as in flo_thk_tbl; the last one ends the list.</summary>
    short[][] travellingFloors = GDAT.flo_thk_tbl;

    /// <summary>Left, top, width and height in cells, then the cell where one lands who falls in there.</summary>
    short[][] pitsOfMap = [];

    void ReadWaysOfMap(GameLib app)
    {
        const int FloorLength = 7, RailLength = 4, PitLength = 6;
        var map = app.scr_hensu[Hensu.Map];
        (travellingFloors, pitsOfMap) = (GDAT.flo_thk_tbl, []);
        var name = $"map_ways{map}";
        if (!Runtime.Current.Resources.Has(name + ".bytes") || Runtime.Current.Resources.LoadBytes(name) is not { } bytes)
            return;
        var numbers = MemoryMarshal.Cast<byte, short>(bytes);
        var (floors, rails, key) = (numbers[0] * FloorLength, numbers[1] * RailLength, (short)(4 * (map & 63) + PlaceOfMap(app)));
        travellingFloors = [.. Rows(numbers.Slice(2, floors), FloorLength).Select(row => (short[])[key, .. row]), .. GDAT.flo_thk_tbl];
        if (rails > 0)
            RailMoveDataTbl = [.. Rows(numbers.Slice(2 + floors, rails), RailLength).Select(static (rail, i) => new RailMoveData(i, rail[0], rail[1], rail[2], rail[3]))];
        pitsOfMap = Rows(numbers[(2 + floors + rails)..], PitLength);
    }

    static short[][] Rows(ReadOnlySpan<short> numbers, int length)
    {
        var rows = new short[numbers.Length / length][];
        for (var i = 0; i < rows.Length; i++)
            rows[i] = numbers.Slice(i * length, length).ToArray();
        return rows;
    }

    /// <summary>The pit into which somebody has sunk, if it leads to another place of the map.</summary>
    short[]? PitBelow(GameLib app, int num)
    {
        int column = (app.gchr_x[num] + GameLib.CellSize / 2) / GameLib.CellSize, row = (BeginOfFall(app, num) + GameLib.CellSize / 2) / GameLib.CellSize;
        return Array.Find(pitsOfMap, pit => Contains(column, row, pit[0], pit[1], pit[2], pit[3]));
    }
}
