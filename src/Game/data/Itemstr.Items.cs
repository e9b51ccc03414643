using Valtena.Game.Data;

namespace ITEMSTR;

/// <summary>Names and descriptions of the items. Lines are shown one below the other.</summary>
public static partial class ISTR
{
    /// <summary>[item]: name; may hold the name code of a party member.</summary>
    public static readonly string[] item_nam_tbl = Table.List<string>(Each.Item);

    /// <summary>[item][line]: what it does.</summary>
    public static readonly string[][] item_setumei_tbl = Table.Rows<string>(Each.Item, 1, 3);

    /// <summary>[item][line]: a few words about it; may hold the name code of a party member.</summary>
    public static readonly string[][] item_flavor_tbl = Table.Rows<string>(Each.Item, 1, 3);
}
