using Valtena.Game.Data;

namespace GDATA;

/// <summary>When and where enemies are met on the field.</summary>
public static partial class GDAT
{
    /// <summary>[map]: base of the walk after which the steps are drawn anew, fewest steps to the next encounter.</summary>
    public static readonly sbyte[][] encount_hosuu_tbl = Table.Rows<sbyte>(.., 2);

    /// <summary>[map]: conditions of five values under which it has no encounters: view area, variable, from, variable, below.</summary>
    public static readonly sbyte[][] encount_off_tbl = Table.Rows<sbyte>(.., 1..);

    /// <summary>[encounter area]: enemy groups, one of which is drawn.</summary>
    public static readonly short[][] map_monster_group_tbl = Table.Rows<short>(Each.EncounterArea, 1..);

    /// <summary>[encounter area]: level of its enemies.</summary>
    public static readonly short[] map_monster_lv_tbl = Table.List<short>(Each.EncounterArea.OrMore);

    /// <summary>[difficulty]: percent of the level of an encounter area.</summary>
    public static readonly short[] slv_late = Table.List<short>(Each.Difficulty);

    /// <summary>[difficulty]: percent of the highest enemy level that decides whether a battle may be skipped.</summary>
    public static readonly short[] emy_lv_late = Table.List<short>(Each.Difficulty);

    /// <summary>[2 x encounter area]: treasure enemy that may join, -1 none; how many tries.</summary>
    public static readonly sbyte[] metal_set_tbl = Table.List<sbyte>(2 * Each.EncounterArea.OrMore);

    /// <summary>[section of the bestiary]: its encounter areas, counted from 1, that safe boots can keep free of enemies.</summary>
    public static readonly short[][] mana_spot_table = Table.Rows<short>(.., ..);

    /// <summary>[map]: its encounter areas, counted from 1, that safe boots keep free of enemies once its mana spot is used.</summary>
    public static readonly short[][] encount_off_shoes_area_tbl = Table.Rows<short>(Each.Map, ..);
}
