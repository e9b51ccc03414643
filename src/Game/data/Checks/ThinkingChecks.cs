using static GDATA.GDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>Whatever happens in a battle, every enemy finds something to do.</summary>
static class ThinkingChecks
{
    [DataCheck]
    static void ThinkingEndsInAChoice(DataReport report)
    {
        for (var thinking = 0; thinking < btl_emy_thk_tbl.Length; thinking++)
        {
            var row = btl_emy_thk_tbl[thinking];
            var place = $"btl_emy_thk_tbl {thinking}";
            if ((row.Length - 2) % Thought.Length != 0 || row[^1] != -1 || row[0] < 0 || row[0] >= btl_emy_tag_thk_tbl.Length)
            {
                report.Add($"{place}: a row is a preference, entries of six values and -1");
                continue;
            }
            var last = default(Thought);
            for (var i = 0; Thought.Read(row, i, out var thought); i++)
                Entry(report, place, last = thought);
            if (last is not { Condition: ThoughtCondition.Always, Action: < Thought.FirstOfEvents or Thought.UsesSkill, Further: FurtherCondition.None, Limit: 0 })
                report.Add($"{place}: its last entry does not always hold");
        }
    }

    static void Entry(DataReport report, string place, Thought thought)
    {
        if (!Enum.IsDefined(thought.Condition))
            report.Add($"{place}: there is no condition {thought.Condition}");
        if (!Enum.IsDefined(thought.Further))
            report.Add($"{place}: there is no further condition {thought.Further}");
        if (thought is { Condition: ThoughtCondition.Always or ThoughtCondition.KindAtLeast or ThoughtCondition.EnemiesAtLeast, Action: Thought.Speaks or Thought.UsesSkillFirst })
            report.Add($"{place}: condition {(int)thought.Condition} is for choices, so {thought.Action} {thought.Skill} never comes; for every turn write 2 and 1");
        if (thought.NamesSkill || thought.Action == Thought.UsesSkillFirst)
        {
            if (!SkillChecks.IsEnemySkill(thought.Skill))
                report.Add($"{place}: skill {thought.Skill} is none of the enemies");
        }
        else if (thought.Action == Thought.Speaks)
        {
            if (thought.Skill < 0 || Thought.LineOfSpeech(thought.Skill, Hensu.Members - 1) >= btl_msg_tbl.Length)
                report.Add($"{place}: there is no speech {thought.Skill}");
        }
        else if ((thought.Action < 0 || thought.Action >= btl_emy_act_tbl.Length) && thought.Action is not (Thought.ActsTwice or Thought.ActsAgain or Thought.ActsTwiceWhenHard))
            report.Add($"{place}: there is no action {thought.Action}");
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
