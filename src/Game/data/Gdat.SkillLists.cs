using Valtena.Game.Data;

namespace GDATA;

/// <summary>Skills by list, and the elements.</summary>
public static partial class GDAT
{
    /// <summary>[skill list]: its first skill.</summary>
    public static readonly short[] skl_start_tbl = Table.List<short>(17);

    /// <summary>[skill list]: number of its skills.</summary>
    public static readonly short[] skl_max_tbl = Table.List<short>(17);

    /// <summary>[element]: icon of its skills.</summary>
    public static readonly short[] zokuIconTbl = Table.List<short>(Each.Element);

    /// <summary>[element of the target - 1]: elements that it is weak to, elements that it resists.</summary>
    public static readonly sbyte[][] zokuJakutenTbl = Table.Rows<sbyte>(Each.Element, 2);
}
