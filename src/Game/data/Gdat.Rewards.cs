using Valtena.Game.Data;

namespace GDATA;

/// <summary>Box gacha, roulette, arena, missions and battle pass.</summary>
public static partial class GDAT
{
    /// <summary>[box][prize]: counter slot, rank 1 to 4, item, stock.</summary>
    public static readonly short[][][] gatya_box_table = Table.Blocks<short>(1);

    /// <summary>Premium stones of a single draw.</summary>
    public static readonly int[] gatya_price_tbl = Table.List<int>(4);

    /// <summary>Tickets of ten draws, then premium stones of eleven.</summary>
    public static readonly int[] gatya_10_price_tbl = Table.List<int>(3);

    /// <summary>[card]: horizontal place of the cards of ten draws.</summary>
    public static readonly int[] gatya_offset_X_10 = Table.List<int>(10);

    public static readonly int[] gatya_offset_Y_10 = Table.List<int>(10);

    /// <summary>[card]: horizontal place of the cards of any other number of draws.</summary>
    public static readonly int[] gatya_offset_X_11 = Table.List<int>(11);

    public static readonly int[] gatya_offset_Y_11 = Table.List<int>(11);

    /// <summary>The card of a prize of rank r plays this effect + r.</summary>
    public static readonly short gatya_efe_num = Table.Value<short>();

    /// <summary>Names of the effect objects that end with the staging.</summary>
    public static readonly string[] gatya_efe_names = Table.List<string>(..);

    /// <summary>[panel × 3]: angle at which the arrow stops, first and last angle of the panel.</summary>
    public static readonly int[] rlt_stop_arrow_tbl = Table.List<int>(3 * Each.Prize);

    /// <summary>[prize]: chance in percent.</summary>
    public static readonly short[] rlt_item_tbl = Table.List<short>(Each.Prize);

    /// <summary>[prize × 2]: item and count.</summary>
    public static readonly short[] rouletteItemTbl = Table.List<short>(2 * Each.Prize);

    /// <summary>[prize]: panel of the wheel.</summary>
    public static readonly byte[] rlt_panelTbl = Table.List<byte>(Each.Prize);

    /// <summary>[cup × 2 + rank]: level that the opponents are like, entry fee.</summary>
    public static readonly int[,] tougijyou_info_tbl = Table.Grid<int>(Each.ArenaMatch, 2);

    /// <summary>[cup × 2 + rank]: arena coins of the first win.</summary>
    public static readonly short[] tougijyou_syouhin_coin_num = Table.List<short>(Each.ArenaMatch);

    /// <summary>[cup × 2 + rank]: arena coins of later wins.</summary>
    public static readonly short[] tougijyou_syouhin_coin_num2 = Table.List<short>(Each.ArenaMatch);

    /// <summary>[mission]: goal, how often the reward may be taken, item, count.</summary>
    public static readonly short[][] panelMissionData = Table.Rows<short>(Each.Mission, 4);

    /// <summary>Missions that count for all records together, and their place in the system record.</summary>
    public static readonly short[][] missionShareSaveReward = Table.Rows<short>(.., 2);

    /// <summary>[step]: points, item and count of the normal track, item and count of the premium track.</summary>
    public static readonly int[][] btlPassData = Table.Rows<int>(1, 5);

    /// <summary>Steps of the normal track that count for all records together, and their place in the system record.</summary>
    public static readonly short[][] btlPassShareSaveReward = Table.Rows<short>(.., 2);

    /// <summary>The same for the premium track.</summary>
    public static readonly short[][] pbtlPassShareSaveReward = Table.Rows<short>(.., 2);
}
