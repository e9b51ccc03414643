using Valtena.Game.Data;

namespace GDATA;

/// <summary>The player's options and graphics settings.</summary>
public static partial class GDAT
{
    /// <summary>[option]: byte of the system record that holds it; -1 for an action.</summary>
    public static readonly short[] sys_sav_tbl = Table.List<short>(Each.Option);

    /// <summary>[option]: number of choices; above 99 it is a gauge.</summary>
    public static readonly sbyte[] opt_idx_cnt = Table.List<sbyte>(Each.Option);

    /// <summary>Rows of the option screen: an option, or -1 - n for heading n.</summary>
    public static readonly sbyte[] opt_dat_idx = Table.List<sbyte>(..);

    /// <summary>[quality item]: byte of the system record that holds it.</summary>
    public static readonly short[] quality_sys_sav_tbl = Table.List<short>(Each.QualityItem);

    /// <summary>[quality item]: number of choices.</summary>
    public static readonly sbyte[] quality_idx_cnt = Table.List<sbyte>(Each.QualityItem);

    /// <summary>[preset]: its values for the quality items 1 to 7.</summary>
    public static readonly int[][] quality_sys_tbl = Table.Rows<int>(3, 7);

    /// <summary>Options that a new game asks for.</summary>
    public static readonly short[] startOptionTbl = Table.List<short>(4);

    /// <summary>[choice of a new game]: name and description of each value.</summary>
    public static readonly string[][] startOptionSetumei = Table.Rows<string>(4, 6, 10);
}
