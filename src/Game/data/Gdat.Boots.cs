using Valtena.Game.Data;

namespace GDATA;

/// <summary>The boots that change encounters on the field.</summary>
public static partial class GDAT
{
    /// <summary>The boots in the order of the window; 0 is the ordinary pair.</summary>
    public static readonly int[] tansakuItemTbl = Table.List<int>(..);

    /// <summary>[boots - 505]: what they do; the last entry is for safe boots that keep every enemy away.</summary>
    public static readonly string[] tansaku_item_kouka_tbl = Table.List<string>(6);
}
