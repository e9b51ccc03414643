using Valtena.Game.Data;

namespace GDATA;

/// <summary>What every skill does.</summary>
public static partial class GDAT
{
    /// <summary>[skill]: condition to learn it, cost, elements, kind, target range, hits, recovery time, power, two effects, their two values, a further value.</summary>
    public static readonly short[][] skill_data_tbl = Table.Rows<short>(Each.Skill, 13);
}
