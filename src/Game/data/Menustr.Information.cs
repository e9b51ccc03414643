using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>Labels of the records, missions, advice.</summary>
public static partial class MSTR
{
    /// <summary>[row]: label of the records beside jyouhouHensuuTbl's values.</summary>
    public static readonly string[] jyouhouStrTbl = Table.List<string>(Each.RecordLine);

    /// <summary>[mission]: its title.</summary>
    public static readonly string[] panelMissionStr = Table.List<string>(Each.Mission);

    /// <summary>[3 × mission + line]: how to do it.</summary>
    public static readonly string[] panelMissionHintStr = Table.List<string>(3 * Each.Mission);

    /// <summary>[hint]: advice after a lost fight.</summary>
    public static readonly string[] zenmetuHintMsgTbl = Table.List<string>(..);

    /// <summary>Groups of enemies whose trick is told after a lost fight.</summary>
    public static readonly (int Group, string Text)[] zenmetuHintOfGroupTbl = Table.Records(.., static row => (row.Next<int>(), row.Next<string>()));

    /// <summary>What companions call out about an enemy's pose.</summary>
    public static readonly (int Pose, string Text)[] poseAdviceTbl = Table.Records(.., static row => (row.Next<int>(), row.Next<string>()));

    /// <summary>The gacha's featured prize.</summary>
    public static readonly string[] gatyaMedamaText = Table.List<string>(6);
}
