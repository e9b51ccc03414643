using Valtena.Game.Data;

namespace GDATA;

/// <summary>What is different in the fights against some groups.</summary>
public static partial class GDAT
{
    /// <summary>First and last group of a row, and its rules. Code asks FightRules.</summary>
    public static readonly (int First, int Last, FightRule[] Rules)[] fight_rules = Table.Records(.., ReadFightRules);

    static (int, int, FightRule[]) ReadFightRules(TableRow row)
    {
        var groups = row.Numbers(row.Next<string>(), '-');
        var rules = new List<FightRule>();
        while (!row.AtEnd)
            rules.Add(row.Next<FightRule>());
        return (groups[0], groups[^1], [.. rules]);
    }
}
