using Valtena.Game.Data;

namespace GDATA;

/// <summary>Every item: its kind, target, effect, wearers, price, place in the lists and icon, and what it does in battle.</summary>
public static partial class GDAT
{
    /// <summary>[item kind]: first item of the kind; the seventh entry lies above every item.</summary>
    public static readonly short[] item_base_tbl = Table.List<short>(7);

    /// <summary>[item]: category bits, target width or weapon type, effect code, then what the kind of item needs.</summary>
    public static readonly short[][] item_dat_tbl = Table.Rows<short>(Each.Item, 3, 6);

    /// <summary>[item]: price in gold, -1 when it is not for sale.</summary>
    public static readonly int[] item_price_tbl = Table.List<int>(Each.Item);

    /// <summary>The usable items in the order of the lists.</summary>
    public static readonly int[] item_narabi_tbl = Table.List<int>(..);

    /// <summary>Icon, first item, end of the range.</summary>
    public static readonly short[,] item_icon_idx_tbl = Table.Grid<short>(12, 3);

    /// <summary>Item and its own icon, in place of the icon of its range.</summary>
    public static readonly short[][] item_tokubetu_icon_tbl = Table.Rows<short>(.., 2);

    /// <summary>[(weapon - 60) × 2]: model in battle, weapon type.</summary>
    public static readonly byte[] btlWeponImgTbl = Table.List<byte>(2 * Each.Weapon);

    /// <summary>[weapon type]: icon of the weapons that have a model of their own.</summary>
    public static readonly short[] wep_chg_ptn_tbl = Table.List<short>(6);

    /// <summary>[usable item]: -1 alone when it has no use in battle; else 200, target range, effect bits and amounts.</summary>
    public static readonly int[][] btlItemDataTbl = Table.Rows<int>(Each.UsableItem, 1, 5);

    /// <summary>[tab of the battle's item list]: effect bits that bring an item under the tab.</summary>
    public static readonly int[] btl_tab_item_type = Table.List<int>(5);

    /// <summary>[tab of the battle's item list]: effect bits that keep an item away from the tab.</summary>
    public static readonly int[] btl_tab_item_remove_type = Table.List<int>(5);
}
