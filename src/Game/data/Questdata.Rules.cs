using Valtena.Game.Data;

namespace QUESTDATA;

/// <summary>When what people ask for is done, and what they give for it. "Sub-quest" is the quest's number less 130.</summary>
public static partial class QDAT
{
    /// <summary>[sub-quest]: kind, item, count; the last row is that of a quest of the day.</summary>
    public static readonly short[][] sub_quest_item_tbl = Table.Rows<short>(Each.SubQuest.OrMore, 3);

    /// <summary>[sub-quest][condition, column]: kind, index and the least value; all conditions must hold.</summary>
    public static readonly short[][,] sub_quest_clear_tbl = Table.Grids<short>(Each.SubQuest, 1, 3);

    /// <summary>[sub-quest][condition, column]: like the conditions of sub_quest_clear_tbl; nothing reads them.</summary>
    public static readonly short[][,] sub_quest_hensu_tbl = Table.Grids<short>(Each.SubQuest, 3, 3);

    /// <summary>Quests that count: quest, state flag, target, counter, enemy or item, 0 enemy or 1 item, flag of the event after it.</summary>
    public static readonly short[][] sub_quest_mon_cnt = Table.Rows<short>(.., 7);

    /// <summary>Enemies that drop what a quest asks for: state flag, enemy, item, count needed, chance in percent.</summary>
    public static readonly short[][] sub_quest_collect_tbl = Table.Rows<short>(.., 5);

    /// <summary>Flag, encounter area whose enemies have level 999 while the flag is 1.</summary>
    public static readonly short[][] sub_quest_encount_up = Table.Rows<short>(.., 2);

    /// <summary>Story quests that count: quest, flag that counts, target, 1 to highlight the line.</summary>
    public static readonly short[][] main_quest_cnt = Table.Rows<short>(.., 4);
}
