using static GDATA.GDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>Whatever happens in a battle, every enemy finds something to do.</summary>
static class ThinkingChecks
{
    const int EntryLength = 6;
    const int Speech = 101;
    const int EventSkill = 103;
    const int Skill = 108;

    static readonly int[] marks = [106, 107, 109];

    [DataCheck]
    static void ThinkingEndsInAChoice(DataReport report)
    {
        for (var thinking = 0; thinking < btl_emy_thk_tbl.Length; thinking++)
        {
            var row = btl_emy_thk_tbl[thinking];
            var place = $"btl_emy_thk_tbl {thinking}";
            if ((row.Length - 2) % EntryLength != 0 || row[^1] != -1 || row[0] < 0 || row[0] >= btl_emy_tag_thk_tbl.Length)
            {
                report.Add($"{place}: a row is a preference, entries of six values and -1");
                continue;
            }
            for (var i = 1; i < row.Length - 1; i += EntryLength)
                Entry(report, place, row.AsSpan(i, EntryLength));
            if (row.AsSpan(row.Length - 1 - EntryLength) is not [0, _, < Speech or Skill, 0, _, 0, _])
                report.Add($"{place}: its last entry does not always hold");
        }
    }

    static void Entry(DataReport report, string place, ReadOnlySpan<short> entry)
    {
        var (condition, action, argument) = (entry[0], entry[2], entry[4]);
        if (condition is < 0 or > 13)
            report.Add($"{place}: there is no condition {condition}");
        if (entry[3] is < 0 or > 25)
            report.Add($"{place}: there is no further condition {entry[3]}");
        if (action is Skill or EventSkill)
        {
            if (!SkillChecks.IsEnemySkill(argument))
                report.Add($"{place}: skill {argument} is none of the enemies");
        }
        else if (action == Speech)
        {
            // 0x2xx: the line of the party's leader, one of six from xx on
            var last = (argument & 0xFF) + ((argument & 0x7F00) == 0x200 ? 5 : 0);
            if (last >= btl_msg_tbl.Length)
                report.Add($"{place}: there is no speech {argument}");
        }
        else if ((action < 0 || action >= btl_emy_act_tbl.Length) && !marks.Contains(action))
            report.Add($"{place}: there is no action {action}");
    }

    [DataCheck]
    static void ChoicesEndAtHundred(DataReport report)
    {
        Choices(report, "btl_emy_act_tbl", btl_emy_act_tbl, 10);
        Choices(report, "btl_emy_tag_thk_tbl", btl_emy_tag_thk_tbl, 15);
    }

    static void Choices(DataReport report, string table, sbyte[][] rows, int most)
    {
        for (var i = 0; i < rows.Length; i++)
            if (rows[i].Length % 2 != 0 || rows[i][^2] != 100 || rows[i].Where((_, column) => column % 2 != 0).Any(outcome => outcome < 0 || outcome > most))
                report.Add($"{table} {i}: pairs of threshold and outcome end with threshold 100");
    }
}
