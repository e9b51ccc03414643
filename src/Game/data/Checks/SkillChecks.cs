using static GDATA.GDAT;
using static SkillNumbers;

namespace Valtena.Game.Data.Checks;

/// <summary>Skills have kinds, ranges and effects that battles know, and whoever names a skill names one that does what is expected.</summary>
static class SkillChecks
{
    const int AfterEnemySkills = 312;

    // columns of skill_data_tbl
    const int Kind = 3;
    const int Range = 4;
    const int Power = 7;
    const int Effect = 8;
    const int Value = 10;

    const int Heals = 13;
    const int Supports = 15;
    const int Passive = 17;
    const int Revives = 22;
    const int WholeSide = 24;

    static readonly int[] kinds = [0, 1, 2, 3, 4, 6, 10, 11, 12, 13, 14, 15, 16, Passive];
    static readonly int[] struckKinds = [3, 4, 6, 10, 11, 14, 16];

    /// <summary>Only one of them can be set on a member; the skill screen calls them リバース.</summary>
    static readonly int[] reverses = [45, 61, 69];

    static readonly HashSet<int> effects =
    [
        -1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12, 13, 19, 22, 23, 24, 27, 30, 31, 37, 44, 46, 50, 54, 56, 58, 64, 67, 69, 71, 75, 88, 101, 111, 127, 129, 130, 136, 148,
        197, 202, 219, 238, 282, 285, 287, 302, 306, 336, 348, 374, 375, 377, 381, 383, 384, 385, 386, 397, 398, 400, 402, 403, 404, 405, 406, 407, 408, 409, 410, 411,
        412, 413, 414, 416, 417, 418, 419, 420, 421, 422, 423, 424, 425, 426, 427, 428,
    ];

    public static bool IsEnemySkill(int skill) => skill is >= EnemySkills and < AfterEnemySkills;

    [DataCheck]
    static void SkillsAreKnownToBattles(DataReport report)
    {
        for (var skill = 0; skill < skill_data_tbl.Length; skill++)
        {
            var row = skill_data_tbl[skill];
            var place = $"skill_data_tbl {skill}";
            var isPassive = skill is >= Passives and < OwnSkills;
            if (!kinds.Contains(row[Kind]) || row[Kind] == Passive != isPassive)
                report.Add($"{place}: kind {row[Kind]} does not belong here");
            if (row[Range] < 0 || row[Range] >= targetRangeKijyunAreaIdxTbl.Length)
                report.Add($"{place}: there is no range {row[Range]}");
            foreach (var effect in row[Effect..Value])
                if (isPassive ? effect != -1 && effect is < 600 or > 644 : !effects.Contains(effect))
                    report.Add($"{place}: no rule acts on effect {effect}");
            if (IsEnemySkill(skill) && skl_hatudou_motion_type[skill] == 2 && !struckKinds.Contains(row[Kind]))
                report.Add($"{place}: it is started by striking, but its kind {row[Kind]} is none of the struck ones");
        }
    }

    [DataCheck]
    static void ListsNameTheRightSkills(DataReport report)
    {
        foreach (var row in sup_skill_tbl)
            if (Raises(skill_data_tbl[row[0]]) != row[1])
                report.Add($"sup_skill_tbl: skill {row[0]} does not raise exactly the parameters {row[1]:X}");
        foreach (var skill in hp_heal_skl_tbl_num)
            Expect(report, "hp_heal_skl_tbl_num", skill, skill_data_tbl[skill][Kind] == Heals && skill_data_tbl[skill][Range] != WholeSide, "heal one member");
        foreach (var skill in zen_hp_heal_skl_tbl)
            Expect(report, "zen_hp_heal_skl_tbl", skill, skill_data_tbl[skill][Kind] == Heals && skill_data_tbl[skill][Range] == WholeSide, "heal everybody");
        foreach (var skill in revival_skl_tbl)
            Expect(report, "revival_skl_tbl", skill, skill_data_tbl[skill][Kind] == Supports && skill_data_tbl[skill].AsSpan(Effect, 2).Contains((short)Revives), "revive");
        foreach (var skill in reverses)
            Expect(report, "the skill screen", skill, skill_data_tbl[skill][Effect] is 612 or 627 or 634, "swap two parameters");
        foreach (var member in init_ply_data)
            foreach (var skill in member[10..])
                if (skill >= 0)
                    Expect(report, "init_ply_data", skill, skill is < Passives or >= OwnSkills and < DollSkills, "belong to members");
        for (var item = 0; item < btlItemDataTbl.Length; item++)
            if (btlItemDataTbl[item] is [_, _, var does, var skill, ..] && (does & 0x800) != 0)
                Expect(report, $"btlItemDataTbl {item}", skill, IsEnemySkill(skill) && skill_data_tbl[skill][Power] > 0, "do damage");
    }

    /// <summary>Status bits of the parameters that a skill raises.</summary>
    static int Raises(short[] row)
    {
        var bits = 0;
        foreach (var effect in row[Effect..Value])
            bits |= effect switch { 0 => 1, 1 => 2, 2 => 4, 3 => 8, 4 => 16, 27 => 31, 413 => 20, _ => 0 };
        return bits;
    }

    static void Expect(DataReport report, string place, int skill, bool holds, string what)
    {
        if (!holds)
            report.Add($"{place}: skill {skill} does not {what}");
    }
}
