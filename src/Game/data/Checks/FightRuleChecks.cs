using static GDATA.GDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>Rules of single fights are for groups that there are.</summary>
static class FightRuleChecks
{
    [DataCheck]
    static void SpecialFightsHaveGroups(DataReport report)
    {
        for (var entry = 0; entry < fight_rules.Length; entry++)
        {
            var (first, last, rules) = fight_rules[entry];
            if (last < first || (last >= monster_group_tbl.Length && !rules.Contains(FightRule.BoxAlone)))
                report.Add($"fight_rules {entry}: there are no groups {first} to {last}");
            if (rules.Length == 0)
                report.Add($"fight_rules {entry}: no rule stands behind the group");
        }
    }
}
