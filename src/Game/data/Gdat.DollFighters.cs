using Valtena.Game.Data;

namespace GDATA;

/// <summary>The doll fighters that skills can summon.</summary>
public static partial class GDAT
{
    /// <summary>[doll fighter]: element, percent of the summoner's HP, attack, defence, intelligence, magic defence and agility, first skill, height, acts on its own.</summary>
    public static readonly int[][] hitogataStatusTbl = Table.Rows<int>(Each.DollFighter, 10);

    /// <summary>[difficulty]: percent of a fixed HP.</summary>
    public static readonly short[] game_lv_late = Table.List<short>(Each.Difficulty);

    /// <summary>[doll fighter]: model.</summary>
    public static readonly short[] hitogataModelIdxTbl = Table.List<short>(Each.DollFighter);

    /// <summary>[doll fighter]: size in percent.</summary>
    public static readonly short[] hitogataSizeTbl = Table.List<short>(Each.DollFighter);

    /// <summary>[doll fighter]: shift of the shadow, x and z.</summary>
    public static readonly float[][] hitogataKageOfs = Table.Rows<float>(Each.DollFighter, 2);

    /// <summary>Doll fighters whose model is mirrored.</summary>
    public static readonly short[] hanten_otomo_model_tbl = Table.List<short>(..);
}
