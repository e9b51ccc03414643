using Valtena.Game.Data;

namespace GDATA;

/// <summary>How enemies are shown.</summary>
public static partial class GDAT
{
    /// <summary>[motion]: its name.</summary>
    public static readonly string[] emy_anime_name_tbl = Table.List<string>(11);

    /// <summary>[motion]: 0 started once, 1 switched on and off, 2 a value.</summary>
    public static readonly byte[] emy_anime_type_tbl = Table.List<byte>(11);

    /// <summary>[9 x group of sizes + area]: place x, y, z, and x on narrow screens.</summary>
    public static readonly float[,] btl_emy_pos_dat = Table.Grid<float>(72, 4);

    /// <summary>[model]: shift of its place.</summary>
    public static readonly float[][] emy_pos_hosei = Table.Rows<float>(Each.EnemyModel, 3);

    /// <summary>[model]: bone that the shadow follows.</summary>
    public static readonly string[] emyKageStalkerBoneName = Table.List<string>(Each.EnemyModel);

    /// <summary>[model]: row of emyColerTbl for giant, for swift, for both.</summary>
    public static readonly byte[][] btlEmyHeniIdxTbl = Table.Rows<byte>(Each.EnemyModel, 3);

    /// <summary>Colour values of enemies.</summary>
    public static readonly float[][] emyColerTbl = Table.Rows<float>(6, 7);

    /// <summary>[3 x model]: effect of the normal attack, frames before it, effect of the approach.</summary>
    public static readonly short[] btl_emy_atk_efe_dat = Table.List<short>(3 * Each.EnemyModel);

    /// <summary>[model]: motion with which it strikes its skills.</summary>
    public static readonly short[] btlEmyBSkillMotion = Table.List<short>(Each.EnemyModel);

    /// <summary>Models that are mirrored when placed.</summary>
    public static readonly short[] hanten_emy_model_tbl = Table.List<short>(..);

    /// <summary>[model]: picture in the turn order.</summary>
    public static readonly int[] mon_icon_tbl = Table.List<int>(Each.EnemyModel);

    /// <summary>Enemy and its own picture in the turn order, and so on.</summary>
    public static readonly int[] mon_irregular_icon_tbl = Table.List<int>(2 * TableLength.Any);

    /// <summary>[size]: picture of the target cursor.</summary>
    public static readonly int[] mon_target_icon_tbl = Table.List<int>(8);

    /// <summary>[element]: picture beside the HP.</summary>
    public static readonly short[] emyZokuIconTbl = Table.List<short>(5);
}
