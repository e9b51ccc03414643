using static GDATA.GDAT;
using static MENUSTR.MSTR;

namespace Valtena.Game.Data.Checks;

/// <summary>Encounters lead to groups, groups to enemies that fit and are complete, enemies to what they leave, know and think.</summary>
static class EnemyChecks
{
    const int FixedGroups = 150;
    const int NoSkill = 999;

    // columns of set1_023
    const int Drop = 9;
    const int Thinking = 12;
    const int SkillSet = 13;

    static readonly int[] sizes = [0, 1, 2, 6, 7, 9];

    [DataCheck]
    static void EncounterAreasHaveEnemies(DataReport report)
    {
        for (var area = 0; area < map_monster_group_tbl.Length; area++)
            foreach (var group in map_monster_group_tbl[area])
                if (!HasEnemies(group))
                    report.Add($"map_monster_group_tbl {area}: there are no enemies in group {group}");
                else if (GreatFights.Contains(group))
                    report.Add($"map_monster_group_tbl {area}: group {group} is a great fight (btl_bgm_bos_tbl), which nobody has by chance");
    }

    /// <summary>Groups with music of their own.</summary>
    static IEnumerable<short> GreatFights =>
        Enumerable.Range(0, btl_bgm_bos_tbl.GetLength(0)).Where(static row => btl_bgm_bos_tbl[row, 1] != Music.Battle).Select(static row => btl_bgm_bos_tbl[row, 0]);

    [DataCheck]
    static void GreatFightsHaveAnswers(DataReport report)
    {
        var answered = fight_answers.Select(static row => row.Group).ToArray();
        foreach (var group in GreatFights.Where(group => HasEnemies(group) && !answered.Contains(group)))
            report.Add($"fight_answers: the great fight against group {group} has no line; where its poses ask for everything that is \"{group} Usual\"");
        for (var row = 0; row < answered.Length; row++)
            if (!HasEnemies(answered[row]) || Array.IndexOf(answered, answered[row]) < row)
                report.Add($"fight_answers {row}: group {answered[row]} has no enemies, or another line");
    }

    static bool HasEnemies(int group) =>
        group >= 0 && group < monster_group_tbl.Length &&
        (group < FixedGroups ? monster_group_tbl[group][4] > 0 : monster_group_tbl[group].Any(enemy => enemy >= 0));

    [DataCheck]
    static void RandomGroupsCanBeFilled(DataReport report)
    {
        for (var group = 0; group < FixedGroups; group++)
        {
            var row = monster_group_tbl[group];
            var place = $"monster_group_tbl {group}";
            if (row.Length != 8)
            {
                report.Add($"{place}: a random group takes eight values");
                continue;
            }
            var candidates = row.Take(4).Where(enemy => enemy >= 0).ToArray();
            foreach (var enemy in candidates)
                Enemy(report, place, enemy);
            if (row[4] > row[5] || row[5] > 9)
                report.Add($"{place}: its size goes from {row[4]} to {row[5]}");
            if (row[5] > 0 && !candidates.Any(enemy => enemy != row[6]))
                report.Add($"{place}: nobody may fill it");
            if (row[5] > 1 && candidates.Any(enemy => enemy < monster_dat_tbl2.Length && monster_dat_tbl2[enemy][1] is 2 or 9))
                report.Add($"{place}: an enemy of size 2 or 9 stands in no random group");
        }
    }

    [DataCheck]
    static void FixedGroupsFitTheirAreas(DataReport report)
    {
        for (var group = FixedGroups; group < monster_group_tbl.Length; group++)
        {
            var row = monster_group_tbl[group];
            var taken = new bool[9];
            for (var area = 0; area < row.Length; area++)
                if (row[area] >= 0 && Enemy(report, $"monster_group_tbl {group}", row[area]) && !Place(taken, area, monster_dat_tbl2[row[area]][1]))
                    report.Add($"monster_group_tbl {group}: enemy {row[area]} does not fit into area {area}");
        }
    }

    static bool Place(bool[] taken, int area, int size)
    {
        var (width, height) = size switch { 1 or 9 => (2, 2), 2 => (3, 3), 6 => (2, 1), 7 => (1, 2), _ => (1, 1) };
        var (top, left) = size == 2 ? (0, 0) : (area / 3, area % 3);
        if (top + height > 3 || left + width > 3)
            return false;
        for (var cell = 0; cell < width * height; cell++)
        {
            ref var place = ref taken[(top + cell / width) * 3 + left + cell % width];
            if (place)
                return false;
            place = true;
        }
        return true;
    }

    [DataCheck]
    static void EnemiesAreComplete(DataReport report)
    {
        for (var enemy = 0; enemy < monster_dat_tbl2.Length; enemy++)
        {
            var (look, own) = (monster_dat_tbl2[enemy], set1_023[enemy]);
            if ((look[0] & 0xFF) >= emy_pos_hosei.Length || !sizes.Contains(look[1]))
                report.Add($"monster_dat_tbl2 {enemy}: there is no model {look[0] & 0xFF} of size {look[1]}");
            if (own[0] < 1)
                report.Add($"set1_023 {enemy}: it has no HP");
            foreach (var item in own[Drop..Thinking])
                if (item != -1)
                    ItemChecks.Item(report, $"set1_023 {enemy}", item);
            if (own[Thinking] < 0 || own[Thinking] >= btl_emy_thk_tbl.Length)
                report.Add($"set1_023 {enemy}: there is no thinking {own[Thinking]}");
            if (own[SkillSet] < 0 || own[SkillSet] > monster_skill_tbl.Length)
                report.Add($"set1_023 {enemy}: there is no skill set {own[SkillSet]}");
            else if (own[Thinking] >= 0 && own[Thinking] < btl_emy_thk_tbl.Length)
                KnowsWhatItThinksOf(report, enemy, btl_emy_thk_tbl[own[Thinking]], own[SkillSet] == 0 ? [] : monster_skill_tbl[own[SkillSet] - 1]);
        }
        foreach (var pair in y_mon_idx_tbl)
            foreach (var enemy in pair)
                Enemy(report, "y_mon_idx_tbl", enemy);
    }

    /// <summary>A choice that names an empty place would do something else.</summary>
    static void KnowsWhatItThinksOf(DataReport report, int enemy, short[] thinking, short[] skills)
    {
        const int First = 3, FourthThenFifth = 10;
        var wanted = new SortedSet<int>();
        for (var i = 0; (i + 1) * Thought.Length < thinking.Length && Thought.Read(thinking, i, out var thought); i++)
            if (thought.Action >= 0 && thought.Action < btl_emy_act_tbl.Length)
                foreach (var choice in btl_emy_act_tbl[thought.Action].Where(static (_, column) => column % 2 != 0))
                    wanted.UnionWith(choice == FourthThenFifth ? [4, 5] : choice is >= First and < First + 5 ? [choice - First + 1] : []);
        foreach (var place in wanted.Where(place => place > skills.Length || skills[place - 1] == NoSkill))
            report.Add($"set1_023 {enemy}: its thinking uses skill {place} of monster_skill_tbl, which it has not");
    }

    [DataCheck]
    static void SkillSetsHaveOwners(DataReport report)
    {
        var owned = set1_023.Select(static own => own[SkillSet] - 1).ToHashSet();
        for (var set = 0; set < monster_skill_tbl.Length; set++)
            if (!owned.Contains(set) && monster_skill_tbl[set].Any(static skill => skill != NoSkill))
                report.Add($"monster_skill_tbl {set}: no enemy has these skills; it has them by the number {set + 1} in set1_023");
    }

    [DataCheck]
    static void StrengthGrowsWithTheLevel(DataReport report)
    {
        // level 0 stands for itself
        for (var level = 2; level < emy_stat_tbl.Length; level++)
            for (var column = 0; column < emy_stat_tbl[level].Length; column++)
                if (emy_stat_tbl[level][column] < emy_stat_tbl[level - 1][column])
                    report.Add($"emy_stat_tbl {level}: column {column} falls");
    }

    [DataCheck]
    static void TheBestiaryListsEveryEnemyOnce(DataReport report)
    {
        var section = 0;
        var listed = new HashSet<int>();
        foreach (var entry in mon_zukan_narabi_tbl2)
            if (entry >= 0)
            {
                if (Enemy(report, "mon_zukan_narabi_tbl2", entry) && !listed.Add(entry))
                    report.Add($"mon_zukan_narabi_tbl2: enemy {entry} is listed twice");
            }
            else if (entry != -2 - section++)
                report.Add($"mon_zukan_narabi_tbl2: section {entry} is out of order");
        var met = monster_group_tbl.SelectMany(static (enemies, group) => enemies.Take(group < FixedGroups ? 4 : 9)).ToHashSet();
        foreach (var enemy in listed.Where(enemy => !met.Contains((short)enemy)))
            report.Add($"mon_zukan_narabi_tbl2: enemy {enemy} is in no group, so that nobody can fill the bestiary");
        // Some stand in a fight only to help who is listed, or come again under the same name
        var names = listed.Select(static enemy => monster_name_tbl[enemy]).ToHashSet();
        for (var group = 0; group < monster_group_tbl.Length; group++)
        {
            var enemies = monster_group_tbl[group].Take(group < FixedGroups ? 4 : 9).Where(static enemy => enemy >= 0 && enemy < monster_name_tbl.Length).ToArray();
            if (!FightRules.Has(group, FightRule.Training) && !FightRules.Has(group, FightRule.NoResult) && enemies.Length > 0 && (group < FixedGroups ? !enemies.All(IsListed) : !enemies.Any(IsListed)))
                report.Add($"mon_zukan_narabi_tbl2: the bestiary does not list {string.Join(", ", enemies.Where(enemy => !IsListed(enemy)).Distinct())} of group {group}");
        }
        bool IsListed(short enemy) => names.Contains(monster_name_tbl[enemy]);
        foreach (var enemy in mon_zukan_add_tbl)
            if (!listed.Contains(enemy))
                report.Add($"mon_zukan_add_tbl: the bestiary does not list enemy {enemy}");
    }

    [DataCheck]
    static void SkillSetsHoldEnemySkills(DataReport report)
    {
        for (var set = 0; set < monster_skill_tbl.Length; set++)
            foreach (var skill in monster_skill_tbl[set])
                if (skill != NoSkill && !SkillChecks.IsEnemySkill(skill))
                    report.Add($"monster_skill_tbl {set}: skill {skill} is none of the enemies, who know those with a name in enemy_skill_name_tbl");
    }

    static bool Enemy(DataReport report, string place, int enemy)
    {
        if (enemy < 0 || enemy >= monster_dat_tbl2.Length)
            report.Add($"{place}: there is no enemy {enemy}");
        else if (monster_dat_tbl2[enemy] is [0, 0, 100, 1, 0, 0])
            report.Add($"{place}: enemy {enemy} is not in use");
        else
            return true;
        return false;
    }
}
