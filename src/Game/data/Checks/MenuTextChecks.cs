using static GDATA.GDAT;
using static MENUSTR.MSTR;

namespace Valtena.Game.Data.Checks;

/// <summary>Every choice has its word, and help pages can be laid out.</summary>
static class MenuTextChecks
{
    const int GaugeSteps = 100;
    const int PictureStrips = 68;

    [DataCheck]
    static void ChoicesHaveWords(DataReport report)
    {
        foreach (var option in opt_dat_idx.Where(option => option >= 0))
        {
            if (opt_idx_str[option] == "")
                report.Add($"opt_idx_str {option}: a listed option needs a name");
            if (opt_idx_cnt[option] <= GaugeSteps && opt_dat_str[option].Take(opt_idx_cnt[option]).Count(word => word != "") != opt_idx_cnt[option])
                report.Add($"opt_dat_str {option}: {opt_idx_cnt[option]} choices need a word each");
        }
        for (var item = 0; item < quality_idx_cnt.Length; item++)
            if (quality_dat_str[item].Length != quality_idx_cnt[item])
                report.Add($"quality_dat_str {item}: {quality_idx_cnt[item]} choices need a word each");
        for (var preset = 0; preset < quality_str.Length; preset++)
            for (var item = 1; item < quality_idx_cnt.Length; item++)
                if (quality_str[preset][item - 1] != quality_dat_str[item][quality_sys_tbl[preset][item - 1]])
                    report.Add($"quality_str {preset}: item {item} tells another choice than quality_sys_tbl makes");
    }

    [DataCheck]
    static void HelpLinesCanBeRead(DataReport report)
    {
        for (var page = 0; page < help.Length; page++)
        {
            var strips = new HashSet<int>();
            for (var line = 0; line < help[page].Length; line++)
                if (Fault(help[page][line], strips) is { } fault)
                    report.Add($"help {page}, line {line}: {fault}");
        }
    }

    static string? Fault(string line, HashSet<int> strips)
    {
        var rest = line;
        if (rest.StartsWith('#'))
        {
            if (rest.Length < 5 || !int.TryParse(rest[1..4], out var strip) || strip >= PictureStrips)
                return "a picture code is # and three digits up to 067";
            if (!strips.Add(strip))
                return $"strip {strip} is shown twice";
            rest = rest[4..];
        }
        if (rest.StartsWith('$'))
        {
            var end = rest.IndexOf('$', 1);
            if (end < 0 || !int.TryParse(rest[1..end], out _))
                return "a shift is a number between two $";
            rest = rest[(end + 1)..];
        }
        if (rest.StartsWith('@'))
        {
            if (rest.Length < 3 || !char.IsAsciiDigit(rest[1]) || rest[1] - '0' >= tut_col_tbl.Length)
                return "there is no such colour";
            rest = rest[2..];
        }
        return rest.TrimStart('*').AsSpan().IndexOfAny("#$@*") >= 0 ? "codes stand at the start, in the order # $ @ *" : null;
    }
}
