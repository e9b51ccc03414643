using Valtena.Game.Data;

namespace GDATA;

/// <summary>Strength of the enemies and what they leave.</summary>
public static partial class GDAT
{
    /// <summary>[enemy]: look (model, and colour x 256), size, scale in percent, level, element, 0.</summary>
    public static readonly short[][] monster_dat_tbl2 = Table.Rows<short>(Each.Enemy, 6);

    /// <summary>[enemy]: its own percentages, drops, thinking, skills and marks. Battles read the resource file that is made of this table.</summary>
    public static readonly int[][] set1_023 = Table.Rows<int>(Each.Enemy, 15);

    /// <summary>[level]: HP, strength, defence, mind, magic defence, agility, experience, gold.</summary>
    public static readonly short[][] emy_stat_tbl = Table.Rows<short>(.., 8);

    /// <summary>The same columns: gain with each level above 99.</summary>
    public static readonly float[] emy_lv100_parameter = Table.List<float>(8);

    /// <summary>Enemy, then percent that it gains on the two highest difficulties.</summary>
    public static readonly int[][] emy_status_hard_per_tbl = Table.Rows<int>(.., 7);

    /// <summary>[enemy]: skill points for its defeat.</summary>
    public static readonly short[] emy_bp_tbl = Table.List<short>(Each.Enemy);

    /// <summary>[enemy]: skill stones that it can leave, of each kind.</summary>
    public static readonly short[][] mon_skl_point_tbl = Table.Rows<short>(Each.Enemy, 4);

    /// <summary>[level of resistance]: value at which it ends.</summary>
    public static readonly int[] taiseiLvLineValue = Table.List<int>(4);

    /// <summary>Contents of boxes that fight.</summary>
    public static readonly short[][] takara_tbl = Table.Rows<short>(0, 0);

    /// <summary>Contents of rocks that fight.</summary>
    public static readonly short[][] iwa_tbl = Table.Rows<short>(0, 0);

    /// <summary>[enemy - 999]: chance in percent that it carries something.</summary>
    public static readonly sbyte[] non_kara_percent = Table.List<sbyte>(..);
}
