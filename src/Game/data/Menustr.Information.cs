using Valtena.Game.Data;

namespace MENUSTR;

/// <summary>Labels of the records, missions, advice.</summary>
public static partial class MSTR
{
    /// <summary>[row]: label of the records beside jyouhouHensuuTbl's values.</summary>
    public static readonly string[] jyouhouStrTbl = Table.List<string>(10);

    /// <summary>[mission]: its title.</summary>
    public static readonly string[] panelMissionStr = Table.List<string>(40);

    /// <summary>[3 × mission + line]: how to do it.</summary>
    public static readonly string[] panelMissionHintStr = Table.List<string>(120);

    /// <summary>[hint]: advice after a lost fight.</summary>
    public static readonly string[] zenmetuHintMsgTbl = Table.List<string>(17);

    /// <summary>Groups of enemies whose trick is told after a lost fight.</summary>
    public static readonly (int Group, string Text)[] zenmetuHintOfGroupTbl = Table.Records(60, static row => (row.Next<int>(), row.Next<string>()));

    /// <summary>The gacha's featured prize.</summary>
    public static readonly string[] gatyaMedamaText = Table.List<string>(6);
}
