using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using GDATA;

namespace Valtena.Bench;

/// <summary>Rows of btl_emy_thk_tbl, and the skills in them, in plain words.</summary>
static partial class Minds
{
    const int None = 999, EntryLength = 6;

    static readonly string[] ailments = ["a virus", "paralysis", "sleep", "darkness"];
    static readonly string[] habits =
        ["anybody", "the first who stands", "the first who stands", "who acts next", "the first who stands", "somebody in front", "the leader", "somebody behind", "anybody"];

    static readonly Dictionary<int, string> effects = NamesOf(typeof(SkillEffect)), ranges = NamesOf(typeof(SkillRange)), kinds = NamesOf(typeof(SkillKind));

    /// <summary>Its entries, in their order. Skills that an entry takes from the enemy's own are told when they are given (monster_skill_tbl).</summary>
    public static IEnumerable<string> Tell(int mind, short[]? skills)
    {
        var row = GDAT.btl_emy_thk_tbl[mind];
        yield return "likes to strike " + Choices(GDAT.btl_emy_tag_thk_tbl[row[0]], static habit => habit >= 9 ? NameOf(habit - 9) : habits[habit]);
        for (var entry = 1; entry + EntryLength <= row.Length; entry += EntryLength)
        {
            var (condition, value, action, further, skill, limit) = (row[entry], row[entry + 1], row[entry + 2], row[entry + 3], row[entry + 4], row[entry + 5]);
            var when = string.Join(" and ", new[] { Condition(condition, value), Further(further) }.Where(static one => one != ""));
            var howOften = limit switch { 0 => "", 1 => ", once", _ => $", {limit} times at most" };
            yield return $"{entry / EntryLength + 1,2}. {(when == "" ? "always" : when)}{(action is 101 or 103 ? ", once" : howOften)}: {Action(action, skill, skills)}";
        }
    }

    public static string Skill(int skill)
    {
        var (row, words) = (GDAT.skill_data_tbl[skill], new List<string>());
        if (row[SkillColumn.Power] > 0)
            words.Add($"{row[SkillColumn.Power]} %{(row[SkillColumn.Hits] > 1 ? $" x {row[SkillColumn.Hits]}" : "")}");
        words.Add(ranges.GetValueOrDefault(row[SkillColumn.Range], $"range {row[SkillColumn.Range]}"));
        words.Add(kinds.GetValueOrDefault(row[SkillColumn.Kind], $"kind {row[SkillColumn.Kind]}"));
        for (var i = 0; i < 2; i++)
            if (row[SkillColumn.Effect + i] is >= 0 and var effect)
                words.Add($"{effects.GetValueOrDefault(effect, $"effect {effect}")}{(row[SkillColumn.Value + i] != 0 ? $" {row[SkillColumn.Value + i]}" : "")}");
        if (row[SkillColumn.Extra] != 0)
            words.Add($"further value {row[SkillColumn.Extra]}");
        words.Add($"next turn after {row[SkillColumn.Wait]} %");
        return $"{skill} {BattleHall.Core.GetSkillName(BattleHall.App, skill)} ({string.Join(", ", words)})";
    }

    static string Condition(int condition, int value) => condition switch
    {
        0 => "",
        1 or 6 => $"at {value} % HP or less",
        2 => value < 2 ? "" : $"every {value} turns",
        3 => $"while {value} enemies or fewer stand",
        4 => $"while {value} or more of its kind stand",
        5 => $"when {NameOf(value)} fights",
        7 => $"in its turn {value}",
        8 => $"when somebody has lain for {value} turns",
        9 => $"when {value} members reflect",
        10 => $"while {value} enemies or more stand",
        11 => $"in turn {value} of the fight",
        12 => $"while it has {ailments[value]}",
        13 => $"after {value} {BattleHall.Core.GetSkillName(BattleHall.App, value)}",
        _ => $"never (condition {condition})",
    };

    static string Further(int further) => further switch
    {
        0 => "",
        1 => "when it is weakened or ailing",
        2 => "when somebody of its side is weakened or ailing",
        >= 3 and <= 6 => $"while it has {ailments[further - 3]}",
        >= 7 and <= 9 => $"while its resistance to viruses is {further - 7}",
        10 => "when it was struck",
        11 => "when it was struck by magic",
        12 => "when it was struck by an EX skill",
        >= 13 and <= 16 => $"when it was struck by {new[] { "power", "speed", "light", "dark" }[further - 13]}",
        17 => "when nothing was done to it",
        18 => "when somebody of the party is strengthened",
        25 => "when it was struck by a plain blow",
        _ => $"when {NameOf(further - 19)} fights",
    };

    static string Action(int action, int argument, short[]? skills) => action switch
    {
        101 => $"says {Speech(argument)}",
        103 => $"first of all {Skill(argument)}",
        106 => "acts twice from now on",
        107 => "acts again",
        108 => Skill(argument),
        109 => "acts twice from now on, if the game is hard",
        _ => Choices(GDAT.btl_emy_act_tbl[action], choice => choice switch
        {
            0 => "attack",
            1 => "flee",
            2 => "any skill",
            >= 3 and <= 7 => OwnSkill(choice - 3, skills),
            8 => "its five skills in turn",
            9 => "its first four skills in turn",
            _ => $"{OwnSkill(3, skills)}, and in its next turn {OwnSkill(4, skills)}",
        }),
    };

    static string OwnSkill(int place, short[]? skills)
        => skills == null ? $"its skill {place + 1}" : skills[place] == None ? $"its skill {place + 1}, which it does not have" : Skill(skills[place]);

    static string Speech(int speech)
        => (speech & 0x7F00) == 0x200 ? $"the leader's line from {speech & 0xFF} on" : BattleHall.Core.get_pname_chg(BattleHall.App, GDAT.btl_msg_tbl[speech & 0xFF]);

    static string NameOf(int character) => GDAT.chr_name_tbl[character];

    /// <summary>Pairs of a threshold and an outcome; each threshold is drawn anew.</summary>
    static string Choices(sbyte[] pairs, Func<int, string> nameOf)
    {
        var (left, told) = (100.0, new List<string>());
        for (var i = 0; i + 1 < pairs.Length; left -= left * pairs[i] / 100, i += 2)
            told.Add(pairs.Length == 2 ? nameOf(pairs[1]) : $"{(left * pairs[i] / 100).ToString("0", CultureInfo.InvariantCulture)} % {nameOf(pairs[i + 1])}");
        return string.Join("; ", told);
    }

    /// <summary>The numbers of a list in core/state, with their names as words: GivesVirus is "gives virus".</summary>
    static Dictionary<int, string> NamesOf(Type list)
        => list.GetFields(BindingFlags.Public | BindingFlags.Static).Where(static field => field.IsLiteral).DistinctBy(static field => (int)field.GetRawConstantValue()!)
            .ToDictionary(static field => (int)field.GetRawConstantValue()!, static field => Capital().Replace(field.Name.TrimEnd('2', '3', '4'), " $0").Trim().ToLowerInvariant());

    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();
}
