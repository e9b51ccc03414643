using Valtena.Game.Data;

namespace GDATA;

/// <summary>What people edit of the maps: parts, music, glow and how their characters look. The core shows these tables as its own.</summary>
public static partial class GDAT
{
    /// <summary>[map]: the parts set that it is drawn with, one value a row.</summary>
    public static readonly sbyte[][] map_png_tbl = Table.Rows<sbyte>(Each.Map, 1);

    /// <summary>[map]: its music.</summary>
    public static readonly sbyte[] map_bgm_tbl = Table.List<sbyte>(Each.Map);

    /// <summary>[map]: the clip that its music has there, empty for the one that its number has everywhere.</summary>
    public static readonly string[] map_tune_tbl = Table.List<string>(Each.Map);

    /// <summary>[map]: the sheet of people of its own, -1 for none.</summary>
    public static readonly short[] map_use_npc_img = Table.List<short>(Each.Map);

    /// <summary>[map]: its row of the glow table, -1 for none.</summary>
    public static readonly short[] bloomUseMapTbl = Table.List<short>(Each.Map);

    /// <summary>Kinds of glow: strength, red, green and blue (0 to 255), power of the colour.</summary>
    public static readonly float[][] bloomDataTbl = Table.Rows<float>(.., 5);

    /// <summary>[character of the map]: its row of chr_ptn_tbl, or 0x8000 and one pattern; the image slot of its sheet.</summary>
    public static readonly gameSystem.ChrPtnData[] chr_ptn_idx_tbl =
        Table.Records(.., static row => new gameSystem.ChrPtnData(row.Next<short>(), row.Next<short>(), false));

    /// <summary>[row][4 × facing + frame]: pattern of a character sheet.</summary>
    public static readonly short[][] chr_ptn_tbl = Table.Rows<short>(.., 16);
}
