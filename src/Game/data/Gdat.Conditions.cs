using Valtena.Game.Data;

namespace GDATA;

/// <summary>Raised and lowered parameters, ailments, resistances.</summary>
public static partial class GDAT
{
    /// <summary>[raised or lowered parameter]: its number among the parameters.</summary>
    public static readonly byte[] stat_get_tbl = Table.List<byte>(Each.RaisedParameter);

    /// <summary>[parameter]: status bit when raised.</summary>
    public static readonly int[] stat_up_flg_list = Table.List<int>(Each.RaisedParameter);

    /// <summary>[parameter]: status bit when lowered.</summary>
    public static readonly int[] stat_down_flg_list = Table.List<int>(Each.RaisedParameter);

    /// <summary>[parameter]: turn counter that the automatic battle reads.</summary>
    public static readonly sbyte[] sta_dowm_tim_flg_tbl = Table.List<sbyte>(Each.RaisedParameter);

    /// <summary>[parameter]: picture beside the marks for up and down.</summary>
    public static readonly short[] btl_stat_updown_icon = Table.List<short>(Each.RaisedParameter);

    /// <summary>First picture of raised by one step, lowered by one, raised by two, lowered by two.</summary>
    public static readonly short[] stat_icon_list = Table.List<short>(4);

    /// <summary>[effect]: parameter that it changes, 0 to 4 up, 5 to 9 down.</summary>
    public static readonly byte[] para_chg_tbl = Table.List<byte>(2 * Each.RaisedParameter);

    /// <summary>[effect]: mark that it shows.</summary>
    public static readonly byte[] para_chg_dam_flg_tbl = Table.List<byte>(2 * Each.RaisedParameter);

    /// <summary>[ailment]: its name.</summary>
    public static readonly string[] stat_taisei_str_list = Table.List<string>(Each.Ailment);

    /// <summary>[ailment]: status bit.</summary>
    public static readonly int[] stat_draw_list = Table.List<int>(Each.Ailment);

    /// <summary>[ailment]: effect code.</summary>
    public static readonly int[] stat_flg_list = Table.List<int>(Each.Ailment);

    /// <summary>[ailment]: bit of the resistance.</summary>
    public static readonly int[] stat_taisei_darw_list = Table.List<int>(Each.Ailment);

    /// <summary>[ailment]: bit of the resistance that lowers its chance.</summary>
    public static readonly int[] all_taisei_list = Table.List<int>(Each.Ailment);

    /// <summary>[ailment]: turn counter.</summary>
    public static readonly sbyte[] sta_ijyou_tim_flg_tbl = Table.List<sbyte>(Each.Ailment);

    /// <summary>[ailment]: picture.</summary>
    public static readonly short[] stat_darw_icon_tbl = Table.List<short>(Each.Ailment);

    /// <summary>[ailment]: resistance that an enemy gains when it has passed.</summary>
    public static readonly int[] sta_taisei_value_add_tbl = Table.List<int>(Each.Ailment);

    /// <summary>[condition - 10]: ailment.</summary>
    public static readonly sbyte[] stat_chk_tbl_idx = Table.List<sbyte>(9);

    /// <summary>[4 x ailment + level]: picture of the resistance.</summary>
    public static readonly short[] stat_darw_ticon_tbl = Table.List<short>(4 * Each.Ailment);

    /// <summary>[4 x ailment + level]: bit of an enemy's data that gives it the resistance.</summary>
    public static readonly int[] mon_taisei_set = Table.List<int>(4 * Each.Ailment);

    /// <summary>Conditions that wear off as turns begin: turn counter, bits, word that they lie in.</summary>
    public static readonly int[][] btlStatusCounterCtrlTbl = Table.Rows<int>(.., 3);
}
