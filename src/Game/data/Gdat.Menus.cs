using Valtena.Game.Data;

namespace GDATA;

/// <summary>Small tables of the menus, help pages and the start.</summary>
public static partial class GDAT
{
    /// <summary>[help picture]: its pattern, and two values that nothing reads.</summary>
    public static readonly short[][] help_ptn_tbl = Table.Rows<short>(.., 3);

    /// <summary>[colour mark of a help line]: 0xRRGGBB.</summary>
    public static readonly int[] tut_col_tbl = Table.List<int>(..);

    /// <summary>[item of the menu's cockpit]: pattern at rest, pattern when selected, label of the soft keys; -1 is none.</summary>
    public static readonly short[][] menu_item_tbl = Table.Rows<short>(11, 3);

    /// <summary>[style of the message window]: what clearing the window draws.</summary>
    public static readonly short[] msgDrw = Table.List<short>(2);

    /// <summary>[loading mode - 1]: steps of the loading gauge.</summary>
    public static readonly sbyte[][] get_res_mode_tbl = Table.Rows<sbyte>(2, 3, 6);

    /// <summary>[logo]: phase that follows it.</summary>
    public static readonly sbyte[] logo_pha_chg = Table.List<sbyte>(1);

    /// <summary>Place of the title's logo: x, y on a narrow screen, x, y on a wide one.</summary>
    public static readonly float[] titleLogoPosData = Table.List<float>(4);

    /// <summary>[menu][row][column]: key codes over which the cursor moves; -1 is a gap.</summary>
    public static readonly short[][][] hard_key_tbl = Table.Blocks<short>(25);
}
