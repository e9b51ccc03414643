using Valtena.Game.Data;

namespace GDATA;

/// <summary>The areas of a battle and the commands of the player.</summary>
public static partial class GDAT
{
    /// <summary>[party area]: areas next to it.</summary>
    public static readonly byte[][] areaRinsetuChkTbl = Table.Rows<byte>(Each.BattleCell, 2, 4);

    /// <summary>[enemy area - 9]: areas next to it.</summary>
    public static readonly byte[][] emyAreaRinsetuChkTbl = Table.Rows<byte>(Each.BattleCell, 2, 4);

    /// <summary>[command key]: command (BtlChoice), -1 for the one that changes the speed.</summary>
    public static readonly short[] btl_com_tbl = Table.List<short>(Each.CommandKey);

    /// <summary>[command]: battle phase that it starts.</summary>
    public static readonly short[] btl_pha_tbl = Table.List<short>(9);

    /// <summary>[0][command key]: its bit.</summary>
    public static readonly long[][] b_key_on_chk_tbl = Table.Rows<long>(1, 10);

    /// <summary>[button of the battle screen (BtlButton)]: command key.</summary>
    public static readonly int[] BtlCommandConvertTable = Table.List<int>(Each.CommandKey);

    /// <summary>Answers to the question whether to flee: stay, flee.</summary>
    public static readonly string[] esc_ask_str = Table.List<string>(2);
}
