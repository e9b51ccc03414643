using Valtena.Game.Data;

namespace QUESTDATA;

/// <summary>Where the people wait who ask for something, and the warp that leads to them.</summary>
public static partial class QDAT
{
    /// <summary>One condition: its kind, the variable, flag or item that it tests, and the value compared.</summary>
    public class CommandData(int command, int workNum, int workDat)
    {
        public int Command = command, WorkNum = workNum, WorkDat = workDat;
    }

    /// <summary>The destination where somebody waits; the place list marks it once the condition and the further ones hold.</summary>
    public class WarpQuestData(int destNum, int command, int workNum, int workDat, int mapX, int mapY, CommandData[]? commandTbl)
    {
        public int DestNum = destNum, Command = command, WorkNum = workNum, WorkDat = workDat, MapX = mapX, MapY = mapY;
        public CommandData[]? CommandTbl = commandTbl;
    }

    /// <summary>What quest 145 asks besides its own condition. Stands before the table that refers to it.</summary>
    public static readonly CommandData[] CommandTblSq26 = Table.Records(.., static row => new CommandData(
        command: row.Next<int>(), workNum: row.Next<int>(), workDat: row.Next<int>()));

    /// <summary>[sub-quest]: where its client waits, and from when on. The last two rows belong to no quest.</summary>
    public static readonly WarpQuestData[] warp_quest_tbl = Table.Records(Each.SubQuest.OrMore, static row => new WarpQuestData(
        destNum: row.Next<int>(), command: row.Next<int>(), workNum: row.Next<int>(), workDat: row.Next<int>(),
        mapX: 0, mapY: 0, commandTbl: !row.AtEnd && row.Next<int>() == 1 ? CommandTblSq26 : null));

    /// <summary>[position in the quest book]: map, x and y of the cell, and a map whose restrictions hold instead, or -1.</summary>
    public static readonly short[][] sub_quest_rura_tbl = Table.Rows<short>(Each.SubQuest, 4);

    /// <summary>[position in the quest book]: ranges (variable, from, up to but without) in which the warp is refused; -1 never.</summary>
    public static readonly short[][] sub_quest_rura_lock_tbl = Table.Rows<short>(Each.SubQuest, 1..);

    /// <summary>[destination]: such ranges in which the warp arrives at the place's ordinary arrival cell; -1 never.</summary>
    public static readonly short[][] sub_quest_rura_seigen_tbl = Table.Rows<short>(.., 1..);
}
