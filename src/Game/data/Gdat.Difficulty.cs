using Valtena.Game.Data;

namespace GDATA;

/// <summary>What the chosen difficulty changes, ranks of skills, hints after a defeat.</summary>
public static partial class GDAT
{
    /// <summary>[rank]: skill experience to the next.</summary>
    public static readonly int[] ply_next_skill_lv = Table.List<int>(99);

    /// <summary>[difficulty]: factor of an enemy's level.</summary>
    public static readonly float[] lv_nanido_bai = Table.List<float>(Each.Difficulty);

    /// <summary>[difficulty]: percent of an enemy's level that a dropped item takes over.</summary>
    public static readonly short[] lv_rate_tbl = Table.List<short>(Each.Difficulty);

    /// <summary>[difficulty]: chances of a rare drop.</summary>
    public static readonly byte[][] btl_drop_rnd_tbl = Table.Rows<byte>(Each.Difficulty, 2);

    /// <summary>Triples: variable, value that it must have reached, number of hints.</summary>
    public static readonly int[] zenmetuHintMsgMaxTbl = Table.List<int>(3 * TableLength.Any);
}
