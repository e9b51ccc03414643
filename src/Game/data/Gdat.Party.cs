using Valtena.Game.Data;

namespace GDATA;

/// <summary>How the party starts and grows.</summary>
public static partial class GDAT
{
    /// <summary>[character]: level, three element slots, weapon, armour, -1, accessory, -1, -1, ten skills at the start of a game; -1 is none.</summary>
    public static readonly short[][] init_ply_data = Table.Rows<short>(Each.Member, 20);

    /// <summary>[character][element]: element level at the start of a game.</summary>
    public static readonly sbyte[][] init_zoku_data = Table.Rows<sbyte>(Each.Member, 6);

    /// <summary>[element]: variable of the first character's level in it; the other characters follow.</summary>
    public static readonly short[] zoku_lv_idx = Table.List<short>(Each.Element);

    /// <summary>[character]: formation row at the start of a game.</summary>
    public static readonly byte[] defaultTairetu = Table.List<byte>(Each.Member);

    /// <summary>[character]: growth in percent of maximum HP, maximum MP, STR, VIT, INT, MVIT, SPD.</summary>
    public static readonly short[][] lvup_par_tbl = Table.Rows<short>(Each.Member, 7);

    /// <summary>[character]: what is added at every level to maximum HP, maximum MP, STR, VIT, INT, MVIT, SPD.</summary>
    public static readonly short[][] chr_stat_hosei = Table.Rows<short>(Each.Member, 7);

    /// <summary>[level - 1]: what all characters share: maximum HP, maximum MP, STR, VIT, INT, MVIT, SPD.</summary>
    public static readonly short[][] stat_tbl = Table.Rows<short>(Each.Level, 7);

    /// <summary>Rise for a level above 99: of maximum HP, of maximum MP, of the others.</summary>
    public static readonly short[] chr_lv100_parameter = Table.List<short>(3);

    /// <summary>[level - 1]: experience from this level to the next.</summary>
    public static readonly int[] ply_next_lv = Table.List<int>(Each.Level);

    /// <summary>[parameter]: variable of the first character's base value; the other characters follow.</summary>
    public static readonly int[] stat_idx = Table.List<int>(Each.Parameter);

    /// <summary>[parameter]: variable of the first added amount; the last two are further amounts for STR and VIT.</summary>
    public static readonly int[] add_stat_idx = Table.List<int>(9);

    /// <summary>[parameter]: variable of the second added amount.</summary>
    public static readonly int[] add_stat2_idx = Table.List<int>(Each.Parameter);
}
