using Valtena.Game.Data;

namespace GDATA;

/// <summary>What the shops offer, and what can be made out of materials.</summary>
public static partial class GDAT
{
    /// <summary>[item]: bit s is set when shop s sells it; only items 0 to 242 are looked at.</summary>
    public static readonly long[] item_shop_tbl = Table.List<long>(Each.Item);

    /// <summary>Offers of the general store: item, level, variable that counts what was bought (-1 without limit), stock.</summary>
    public static readonly int[][] shop_zakka_idx_tbl = Table.Rows<int>(.., 4);

    /// <summary>[level - 1]: price of the general store in percent.</summary>
    public static readonly int[] shop_nedan_rate = Table.List<int>(..);

    /// <summary>Pairs of price in arena coins and item.</summary>
    public static readonly short[] item_guild_shop_tbl = Table.List<short>(2 * TableLength.Any);

    /// <summary>Offers for premium stones: price, -1, item, 1, most that may be held, -1.</summary>
    public static readonly short[,] kakin_item_para = Table.Grid<short>(.., 6);

    /// <summary>[button of the premium shop]: its two lines.</summary>
    public static readonly string[][] kakin_top_setumei = Table.Rows<string>(4, 2);

    /// <summary>[recipe]: product, item that must be held (-1 none), then three pairs of material and count.</summary>
    public static readonly int[][] chip_craft_tbl = Table.Rows<int>(Each.Recipe, 8);

    /// <summary>[recipe]: when it is recommended, as groups of variable, at least, variable, below; -1 alone is never.</summary>
    public static readonly int[][] chip_craft_osusume_tbl = Table.Rows<int>(Each.Recipe, 1..);

    /// <summary>[accessory - 243]: boost units that it takes to make the accessory four numbers higher.</summary>
    public static readonly int[] boost_unit_num_tbl = Table.List<int>(..);

    /// <summary>What can thaw in the ice room: item, chances, and the story variable that has come to a value.</summary>
    public static readonly short[][] thaw_tbl = Table.Rows<short>(.., 4);
}
