using Valtena.Engine;
using Valtena.Game.Data;

namespace GDATA;

/// <summary>How numbers, gauges and the buttons of the selection window are drawn, and the sine table.</summary>
public static partial class GDAT
{
    /// <summary>[image set]: scale, digit advance of the battle's numbers, patterns of digit 0, plus and minus.</summary>
    public static readonly short[,] num_size_tbl2 = Table.Grid<short>(10, 5);

    /// <summary>[image set]: scale, digit advance of plain numbers.</summary>
    public static readonly short[,] num_size_tbl = Table.Grid<short>(10, 2);

    /// <summary>[number colour - 1]: patterns of digit 0, plus and minus of the coloured digits.</summary>
    public static readonly short[,] num_col_chg_tbl = Table.Grid<short>(3, 3);

    /// <summary>The same for the large numbers of image set 2.</summary>
    public static readonly short[,] num_col_chg_tbl_L = Table.Grid<short>(3, 3);

    /// <summary>[image set, digit]: horizontal shift of that digit.</summary>
    public static readonly short[,] miniNumOfsX = Table.Grid<short>(10, 10);

    /// <summary>[number colour]: tint 0xRRGGBB.</summary>
    public static readonly int[] ptn_col_tbl = Table.List<int>(10);

    /// <summary>[number colour]: tint of the battle's damage and hit counts.</summary>
    public static readonly int[] btl_ptn_col_tbl = Table.List<int>(10);

    /// <summary>Colours that a script can give to an effect on the map.</summary>
    public static readonly Color[] efe_color_tbl = Table.List<Color>(..);

    /// <summary>[gauge colour]: patterns of frame and bar.</summary>
    public static readonly short[,] gage_ptn = Table.Grid<short>(3, 2);

    /// <summary>[buttons - 1]: x of the first button in the selection window, button width, step to the next.</summary>
    public static readonly short[,] sel_btn_pos_tbl = Table.Grid<short>(13, 3);

    /// <summary>[whole degrees 0 to 90]: sine × 65536, rounded down.</summary>
    public static readonly int[] sin90_tbl = Table.List<int>(91);
}
