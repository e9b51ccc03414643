using Valtena.Game.Data;

namespace GDATA;

/// <summary>The files of a map.</summary>
public static partial class GDAT
{
    /// <summary>[map file][kind]: base grid, grids 1 and 2, scroll stops, warps, encounters, heights, lights, grid 4, crossings, grids 5 and 6, rails, then the parts of the grids.</summary>
    public static readonly string[][] map_ptn_file_tbl = Table.Rows<string>(Each.MapFile, 13, 19);

    /// <summary>[map file]: attributes, tile picture, second tile picture, mini map, empty.</summary>
    public static readonly string[][] map_atr_file_table = Table.Rows<string>(Each.MapFile, 5);

    /// <summary>[tile set]: its picture.</summary>
    public static readonly string[][] map_png_name_tbl = Table.Rows<string>(Each.PartsSet, 1);

    /// <summary>[tile set]: shade over a map's first area and over its other ones, see <see cref="ShadeKind"/>.</summary>
    public static readonly short[][] mapShadeTbl = Table.Rows<short>(Each.PartsSet, 2);

    /// <summary>Maps whose areas are lit otherwise than those of their tile set: map, then the shade over each of its areas.</summary>
    public static readonly short[][] mapShadeOwnTbl = Table.Rows<short>(.., 2..);

    /// <summary>Tints over areas of maps: flag, map, colour, opacity, whether it adds light, areas.</summary>
    public static readonly int[][] top_half_area_tbl = Table.Rows<int>(.., 6..);

    /// <summary>Maps with pictures of another map: 4 x map + place, map; a row of -1 ends the list.</summary>
    public static readonly short[][] map_png_chg_tbl = Table.Rows<short>(.., 1, 2);

    /// <summary>Maps that the story changes: map file, variable, value from which, map file instead.</summary>
    public static readonly short[][] mapLoadFileChgTbl = Table.Rows<short>(.., 4);

    /// <summary>Scroll stops over which parts are drawn: map, scroll stop.</summary>
    public static readonly short[][] writeMapScrlStopTbl = Table.Rows<short>(.., 2);

    /// <summary>[map]: part that is drawn where a grid is empty.</summary>
    public static readonly short[] map_null_parts_idx_tbl = Table.List<short>(Each.MapFile);

    /// <summary>Scripts that the story changes: script, variable, value from which, ending of the file's name.</summary>
    public static readonly ScriptChange[] scrChgData = Table.Records(.., row => new ScriptChange(row.Next<int>(), row.Next<int>(), row.Next<int>(), row.Next<string>()));

    /// <summary>[map]: number of its script.</summary>
    public static readonly int[] scrFileNumTable = Table.List<int>(Each.Map);

    public readonly record struct ScriptChange(int Script, int Variable, int Least, string Ending);
}
