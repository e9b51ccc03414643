using Valtena.Game.Data;

namespace GDATA;

/// <summary>How enemies decide what to do.</summary>
public static partial class GDAT
{
    /// <summary>[skill set]: five skills, 999 none.</summary>
    public static readonly short[][] monster_skill_tbl = Table.Rows<short>(.., 5);

    /// <summary>[thinking]: row of btl_emy_tag_thk_tbl; entries of condition, its parameter, action, further condition, skill, limit; -1.</summary>
    public static readonly short[][] btl_emy_thk_tbl = Table.Rows<short>(.., 8..);

    /// <summary>[choice]: pairs of threshold and what is done.</summary>
    public static readonly sbyte[][] btl_emy_act_tbl = Table.Rows<sbyte>(.., 2..);

    /// <summary>[preference]: pairs of threshold and whom the enemy aims at.</summary>
    public static readonly sbyte[][] btl_emy_tag_thk_tbl = Table.Rows<sbyte>(.., 2..);
}
