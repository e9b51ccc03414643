using static GDATA.GDAT;
using static MENUSTR.MSTR;

namespace Valtena.Game.Data.Checks;

/// <summary>Every enemy that can be met has a name, every section of the bestiary a heading, and a place the same name everywhere.</summary>
static class NameTextChecks
{
    const int LongestEnemyName = 11;
    const int MainEntrances = 31;

    [DataCheck]
    static void EnemiesHaveNames(DataReport report)
    {
        for (var enemy = 0; enemy < monster_name_tbl.Length; enemy++)
        {
            var isInUse = enemy < monster_dat_tbl2.Length && monster_dat_tbl2[enemy] is not [0, 0, 100, 1, 0, 0];
            if (monster_name_tbl[enemy].Length > 0 != isInUse)
                report.Add($"monster_name_tbl {enemy}: {(isInUse ? "the enemy has no name" : "monster_dat_tbl2 has no such enemy yet")}");
            if (monster_name_tbl[enemy].Length > LongestEnemyName)
                report.Add($"monster_name_tbl {enemy}: {monster_name_tbl[enemy]} is longer than {LongestEnemyName} letters");
        }
    }

    [DataCheck]
    static void SectionsOfTheBestiaryHaveHeadings(DataReport report)
    {
        foreach (var entry in mon_zukan_narabi_tbl2)
            if (entry < -1 && seisoku_point_name[-2 - entry].Length == 0)
                report.Add($"seisoku_point_name {-2 - entry}: the bestiary has a section without a heading");
    }

    [DataCheck]
    static void PlacesHaveOneName(DataReport report)
    {
        for (var destination = 0; destination < MainEntrances; destination++)
            if (!mini_map_str[destination].StartsWith(map_str[destination + 1], StringComparison.Ordinal))
                report.Add($"mini_map_str {destination}: the place is called {map_str[destination + 1]} on its map");
    }
}
