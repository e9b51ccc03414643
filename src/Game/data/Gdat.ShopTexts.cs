using Valtena.Game.Data;

namespace GDATA;

/// <summary>Words of shops, the arena, the gacha and battles.</summary>
public static partial class GDAT
{
    /// <summary>[keeper]: greeting of the inn, and of three kinds of shop.</summary>
    public static readonly string[,] shop_sel_msg_tbl = Table.Grid<string>(.., 4);

    /// <summary>[shop]: its name.</summary>
    public static readonly string[] shop_name_tbl = Table.List<string>(..);

    /// <summary>[shop - 24]: names of smiths, who have none in shop_name_tbl.</summary>
    public static readonly string[] smith_name_tbl = Table.List<string>(..(ShopNumbers.FirstOfOtherThings - ShopNumbers.FirstOfSmiths + 1));

    /// <summary>Notices: head and body; the body names a shop.</summary>
    public static readonly gameSystem.NotifyData[] notifyDataTbl = Table.Records(1.., row => new gameSystem.NotifyData(row.Next<string>(), row.Next<string>(), shop_name_tbl));

    /// <summary>[6 x cup + 3 x rank + team]: name of an arena team.</summary>
    public static readonly string[] tougijyou_emy_grp_name = Table.List<string>(..);

    /// <summary>[2 x cup + rank]: special condition of an arena rank.</summary>
    public static readonly string[] tougijyou_jyouken_list = Table.List<string>(..);

    /// <summary>Notes of the gacha's item list.</summary>
    public static readonly string[] gatya_list_str = Table.List<string>(4);

    /// <summary>Help of the gacha: title, then ten lines.</summary>
    public static readonly string[][] gatya_help_str = Table.Rows<string>(1, 11);

    /// <summary>[2 x slot]: prize of the roulette.</summary>
    public static readonly string[] roulette_odai_tbl = Table.List<string>(2 * Each.Prize);

    /// <summary>Help of the secret room.</summary>
    public static readonly string[] himitu_setumei_tbl = Table.List<string>(..);

    /// <summary>[speech]: words spoken in a battle. Higher numbers are those of the leader's lines.</summary>
    public static readonly string[] btl_msg_tbl = Table.List<string>(new TableLength(Most: Thought.LeaderSpeaks));
}
