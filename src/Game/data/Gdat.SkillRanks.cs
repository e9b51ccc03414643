using Valtena.Game.Data;

namespace GDATA;

/// <summary>The ranks that magic asks of its user.</summary>
public static partial class GDAT
{
    /// <summary>[magic 0 to 38][element group]: rank that a member must have reached, 0 when the group plays no part.</summary>
    public static readonly short[][] skill_use_rank_tbl = Table.Rows<short>(Each.Magic, 4);
}
