using static GDATA.GDAT;

namespace Valtena.Game.Data.Checks;

/// <summary>The party's tables name equipment and skills that exist, and its curves only rise.</summary>
static class PartyChecks
{
    [DataCheck]
    static void NobodyStartsWithWhatDoesNotExist(DataReport report)
    {
        for (var character = 0; character < init_ply_data.Length; character++)
        {
            var start = init_ply_data[character];
            (string What, int Column, int First, int Last)[] equipment = [("weapon", 4, 60, 189), ("armour", 5, 190, 242), ("accessory", 7, 243, 280)];
            foreach (var (what, column, first, last) in equipment)
                if (start[column] >= 0 && (start[column] < first || start[column] > last))
                    report.Add($"init_ply_data {character}: {start[column]} is no {what}");
            for (var column = 10; column < 20; column++)
                if (start[column] > 122)
                    report.Add($"init_ply_data {character}: characters cannot learn skill {start[column]}");
        }
    }

    /// <summary>Levels at which the highest MP is lower than before, as the table says.</summary>
    static readonly int[] lessMp = [93, 95, 97];

    [DataCheck]
    static void ExperienceAndStrengthRise(DataReport report)
    {
        for (var level = 1; level < stat_tbl.Length; level++)
        {
            if (ply_next_lv[level] <= ply_next_lv[level - 1])
                report.Add($"ply_next_lv {level}: not above the level before");
            for (var parameter = 0; parameter < Para.Count; parameter++)
                if (stat_tbl[level][parameter] <= stat_tbl[level - 1][parameter] && !(parameter == Para.MaxMp && lessMp.Contains(level)))
                    report.Add($"stat_tbl {level}: parameter {parameter} is not above the level before");
        }
    }

    [DataCheck]
    static void FormationsHaveACellForEverybody(DataReport report)
    {
        for (var formation = 0; formation < jinkei_narabi_tbl.Length; formation++)
            if (jinkei_narabi_tbl[formation].Distinct().Count(cell => cell is >= 0 and <= 8) != 5)
                report.Add($"jinkei_narabi_tbl {formation}: five different cells from 0 to 8 are needed");
    }
}
