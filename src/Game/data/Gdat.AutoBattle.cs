using Valtena.Game.Data;

namespace GDATA;

/// <summary>What the automatic battle and the repeat command choose from.</summary>
public static partial class GDAT
{
    /// <summary>Ailments in the order in which they are cured.</summary>
    public static readonly sbyte[] stat_chk_jyunban = Table.List<sbyte>(Each.Ailment);

    /// <summary>[ailment]: item that cures it.</summary>
    public static readonly short[] heal_item_tbl = Table.List<short>(Each.Ailment);

    /// <summary>[ailment]: second choice.</summary>
    public static readonly short[] heal_item_tbl2 = Table.List<short>(Each.Ailment);

    /// <summary>[ailment]: skill that cures it.</summary>
    public static readonly int[] heel_skill_tbl = Table.List<int>(2 * Each.Ailment);

    /// <summary>[ailment]: second choice.</summary>
    public static readonly int[] heel_skill_tbl2 = Table.List<int>(2 * Each.Ailment);

    /// <summary>Items that restore HP of one member, weakest first.</summary>
    public static readonly short[] hp_heal_item_tbl = Table.List<short>(..);

    /// <summary>The same for everybody.</summary>
    public static readonly short[] all_hp_heal_item_tbl = Table.List<short>(..);

    /// <summary>Items that restore GP of one member, weakest first.</summary>
    public static readonly short[] sp_heal_item_tbl = Table.List<short>(..);

    /// <summary>The same for everybody.</summary>
    public static readonly short[] all_sp_heal_item_tbl = Table.List<short>(..);

    /// <summary>Skills that heal one member, weakest first.</summary>
    public static readonly short[] hp_heal_skl_tbl_num = Table.List<short>(..);

    /// <summary>Skills that heal everybody, weakest first.</summary>
    public static readonly short[] zen_hp_heal_skl_tbl = Table.List<short>(..);

    /// <summary>Items that revive.</summary>
    public static readonly short[] revival_item_tbl = Table.List<short>(..);

    /// <summary>Skills that revive one member.</summary>
    public static readonly short[] revival_skl_tbl = Table.List<short>(..);

    /// <summary>Skills that revive everybody.</summary>
    public static readonly short[] zen_revival_skl_tbl = Table.List<short>(..);

    /// <summary>Support skill, status bits that it raises, parameter by which the party is sorted, kind of need.</summary>
    public static readonly int[][] sup_skill_tbl = Table.Rows<int>(.., 4);

    /// <summary>Weaker support skills that suffice.</summary>
    public static readonly int[][] sup_skill_tbl2 = Table.Rows<int>(0, 0);

    /// <summary>Skill that hinders enemies, conditions that the target must not have yet, parameter by which the enemies are sorted, kind of need.</summary>
    public static readonly int[][] stat_skill_tbl = Table.Rows<int>(.., 4);

    /// <summary>Effects of skills that are never used.</summary>
    public static readonly short[] jidou_non_use_skill_kouka_list = Table.List<short>(..);

    /// <summary>Effects of skills that are not repeated.</summary>
    public static readonly short[] non_rep_skl_tbl = Table.List<short>(..);

    /// <summary>Skills that are not repeated.</summary>
    public static readonly short[] non_rep_skl_id_tbl = Table.List<short>(..);
}
