using Valtena.Game.Data;

namespace GDATA;

/// <summary>Who fights together, and the battles that are treated in a special way.</summary>
public static partial class GDAT
{
    /// <summary>[group]: 0 to 149 random groups: four candidates, least and greatest size, an enemy that is limited, its limit. From 150 on: enemy for each area, -1 none.</summary>
    public static readonly short[][] monster_group_tbl = Table.Rows<short>(BtlGroup.FirstRare.., 4, 9);

    /// <summary>Group, its music.</summary>
    public static readonly short[,] btl_bgm_bos_tbl = Table.Grid<short>(.., 2);

    /// <summary>Enemies at whose turns the fallen count on.</summary>
    public static readonly short[] mon_no_tbl = Table.List<short>(..);

    /// <summary>Enemies that appear only in the arena.</summary>
    public static readonly short[] tougijyou_senyou_monster = Table.List<short>(..);

    /// <summary>Enemy that calls, enemy that comes.</summary>
    public static readonly short[][] y_mon_idx_tbl = Table.Rows<short>(.., 2);

    /// <summary>The bestiary in its order: -2 - s opens section s, other numbers are enemies.</summary>
    public static readonly short[] mon_zukan_narabi_tbl2 = Table.List<short>(..);
}
