using System.Text.RegularExpressions;
using static GDATA.GDAT;
using static MENUSTR.MSTR;

namespace Valtena.Game.Data.Checks;

/// <summary>What is said in a fight can be read to its end, and hides nobody who warns.</summary>
static partial class FightTextChecks
{
    /// <summary>Beside an enemy who warns, and across the whole picture.</summary>
    const int MostLettersAside = 31, MostLetters = 50;

    [DataCheck]
    static void WarningsFitBesideWhoWarns(DataReport report)
    {
        for (var line = 0; line < btl_msg_tbl.Length; line++)
        {
            var words = WithNames(btl_msg_tbl[line]);
            if (gameSystem.IsSaidByCompanion(line))
                Fits(report, $"btl_msg_tbl {line}", words, MostLetters);
            else
                FitsAside(report, $"btl_msg_tbl {line}", words);
        }
        foreach (var (pose, text) in poseAdviceTbl)
            FitsAside(report, $"poseAdviceTbl, skill {pose}", WithNames($"\n%C「{text}」"));
    }

    /// <summary>The names that the party has at first. Whoever gives advice has the longest.</summary>
    static string WithNames(string words)
        => Name().Replace(words, static one => one.ValueSpan is "%C" ? chr_name_tbl.Take(Hensu.Members).MaxBy(static name => name.Length)! : chr_name_tbl[one.ValueSpan[^1] - '0']);

    static void FitsAside(DataReport report, string place, string words)
    {
        var (first, second) = gameSystem.InTwoLines(words);
        Fits(report, place, first, MostLettersAside);
        Fits(report, place, second, MostLettersAside);
    }

    static void Fits(DataReport report, string place, string line, int most)
    {
        if (line.Length > most)
            report.Add($"{place}: a line has room for {most} letters, and {line} has {line.Length}");
    }

    [GeneratedRegex("%(P[0-5]|C)")]
    private static partial Regex Name();
}
