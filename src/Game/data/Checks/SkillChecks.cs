using static GDATA.GDAT;
using static ITEMSTR.ISTR;
using static SkillColumn;
using static SkillNumbers;

namespace Valtena.Game.Data.Checks;

/// <summary>Skills have kinds, ranges and effects that battles know, and whoever names a skill names one that does what is expected.</summary>
static class SkillChecks
{
    static readonly int[] kinds = [0, 1, 2, 3, 4, 6, 10, 11, 12, 13, 14, 15, 16, SkillKind.Passive];
    static readonly int[] struckKinds = [3, 4, 6, 10, 11, 14, 16];

    /// <summary>Only one of them can be set on a member; the skill screen calls them リバース.</summary>
    static readonly int[] reverses = [45, 61, 69];

    /// <summary>Enemies know the skills that have a name in enemy_skill_name_tbl. In battles any other number means none.</summary>
    public static bool IsEnemySkill(int skill) => skill >= EnemySkills && skill < EnemySkills + enemy_skill_name_tbl.Length;

    [DataCheck]
    static void SkillsAreKnownToBattles(DataReport report)
    {
        const int None = -1;
        HashSet<int> effects = [None, .. NumbersOf(typeof(SkillEffect))], passives = [None, .. NumbersOf(typeof(PassiveEffect))];
        for (var skill = 0; skill < skill_data_tbl.Length; skill++)
        {
            var row = skill_data_tbl[skill];
            var place = $"skill_data_tbl {skill}";
            var isPassive = skill is >= Passives and < OwnSkills;
            if (!kinds.Contains(row[Kind]) || row[Kind] == SkillKind.Passive != isPassive)
                report.Add($"{place}: kind {row[Kind]} does not belong here");
            if (row[SkillColumn.Range] < 0 || row[SkillColumn.Range] >= targetRangeKijyunAreaIdxTbl.Length)
                report.Add($"{place}: there is no range {row[SkillColumn.Range]}");
            foreach (var effect in row[Effect..Value])
                if (!(isPassive ? passives : effects).Contains(effect))
                    report.Add($"{place}: no rule acts on effect {effect}");
            if (IsEnemySkill(skill) && skl_hatudou_motion_type[skill] == 2 && !struckKinds.Contains(row[Kind]))
                report.Add($"{place}: it is started by striking, but its kind {row[Kind]} is none of the struck ones");
            if (skill >= EnemySkills && IsEnemySkill(skill) == row.AsSpan().SequenceEqual(skill_data_tbl[NotInUse]))
                report.Add(IsEnemySkill(skill) ? $"{place}: it has a name in enemy_skill_name_tbl, but does nothing" : $"{place}: enemies cannot use it without a name in enemy_skill_name_tbl");
        }
    }

    [DataCheck]
    static void ListsNameTheRightSkills(DataReport report)
    {
        foreach (var row in sup_skill_tbl)
            if (Raises(skill_data_tbl[row[0]]) != row[1])
                report.Add($"sup_skill_tbl: skill {row[0]} does not raise exactly the parameters {row[1]:X}");
        foreach (var skill in hp_heal_skl_tbl_num)
            Expect(report, "hp_heal_skl_tbl_num", skill, Heals(skill) && !ReachesAll(skill), "heal one member");
        foreach (var skill in zen_hp_heal_skl_tbl)
            Expect(report, "zen_hp_heal_skl_tbl", skill, Heals(skill) && ReachesAll(skill), "heal everybody");
        foreach (var skill in revival_skl_tbl)
            Expect(report, "revival_skl_tbl", skill,
                skill_data_tbl[skill][Kind] == SkillKind.Supports && skill_data_tbl[skill].AsSpan(Effect, 2).Contains((short)SkillEffect.Revives), "revive");
        foreach (var skill in reverses)
            Expect(report, "the skill screen", skill, skill_data_tbl[skill][Effect]
                is PassiveEffect.ExchangesAttackAndDefence or PassiveEffect.ExchangesMagicAndItsDefence or PassiveEffect.ExchangesAttackAndMagic, "swap two parameters");
        foreach (var member in init_ply_data)
            foreach (var skill in member[10..])
                if (skill >= 0)
                    Expect(report, "init_ply_data", skill, skill is < Passives or >= OwnSkills and < DollSkills, "belong to members");
        for (var item = 0; item < btlItemDataTbl.Length; item++)
            if (btlItemDataTbl[item] is [_, _, var does, var skill, ..] && (does & 0x800) != 0)
                Expect(report, $"btlItemDataTbl {item}", skill, IsEnemySkill(skill) && skill_data_tbl[skill][Power] > 0, "do damage");

        static bool Heals(int skill) => skill_data_tbl[skill][Kind] == SkillKind.Heals;
        static bool ReachesAll(int skill) => skill_data_tbl[skill][SkillColumn.Range] == SkillRange.Side;
    }

    /// <summary>Status bits of the parameters that a skill raises.</summary>
    static int Raises(short[] row)
    {
        var bits = 0;
        foreach (var effect in row[Effect..Value])
            bits |= effect switch
            {
                >= SkillEffect.RaisesAgility and <= SkillEffect.RaisesMagicDefence => 1 << effect,
                SkillEffect.RaisesAll => BtlStat.AnyUp,
                SkillEffect.RaisesDefences => BtlStat.DefenceUp | BtlStat.MagicDefenceUp,
                _ => 0,
            };
        return bits;
    }

    /// <summary>The numbers of one of the lists in core/state/numbers.</summary>
    internal static IEnumerable<int> NumbersOf(Type list) => SavedNumbers.Of(list).Select(static use => use.First);

    static void Expect(DataReport report, string place, int skill, bool holds, string what)
    {
        if (!holds)
            report.Add($"{place}: skill {skill} does not {what}");
    }
}
