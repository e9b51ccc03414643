using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using GDATA;

namespace Valtena.Bench;

/// <summary>Rows of btl_emy_thk_tbl, and the skills in them, in plain words.</summary>
static partial class Minds
{
    const int None = 999;

    static readonly string[] ailments = ["a virus", "paralysis", "sleep", "darkness"];
    static readonly string[] habits =
        ["anybody", "the first who stands", "the first who stands", "who acts next", "the first who stands", "somebody in front", "the leader", "somebody behind", "anybody"];

    static readonly Dictionary<int, string> effects = NamesOf(typeof(SkillEffect)), ranges = NamesOf(typeof(SkillRange)), kinds = NamesOf(typeof(SkillKind));

    /// <summary>Its entries, in their order. Skills that an entry takes from the enemy's own are told when they are given (monster_skill_tbl).</summary>
    public static IEnumerable<string> Tell(int mind, short[]? skills)
    {
        var row = GDAT.btl_emy_thk_tbl[mind];
        yield return "likes to strike " + Choices(GDAT.btl_emy_tag_thk_tbl[row[0]], static habit => habit >= 9 ? NameOf(habit - 9) : habits[habit]);
        for (var entry = 0; Thought.Read(row, entry, out var thought); entry++)
        {
            var when = string.Join(" and ", new[] { Condition(thought.Condition, thought.Value), Further(thought.Further) }.Where(static one => one != ""));
            var howOften = thought.Limit switch { 0 => "", 1 => ", once", < 0 => $", {-thought.Limit} times at most with all others of this skill", _ => $", {thought.Limit} times at most" };
            yield return $"{entry + 1,2}. {(when == "" ? "always" : when)}{(thought.Action is Thought.Speaks or Thought.UsesSkillFirst ? ", once" : howOften)}: {Action(thought.Action, thought.Skill, skills)}";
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

    static string Condition(ThoughtCondition condition, int value) => condition switch
    {
        ThoughtCondition.Always => "",
        ThoughtCondition.HpAtMost or ThoughtCondition.HpAtMostInItsTurn => $"at {value} % HP or less",
        ThoughtCondition.EveryTurns => value < 2 ? "" : $"every {value} turns",
        ThoughtCondition.EnemiesAtMost => $"while {value} enemies or fewer stand",
        ThoughtCondition.KindAtLeast => $"while {value} or more of its kind stand",
        ThoughtCondition.CharacterFights => $"when {NameOf(value)} fights",
        ThoughtCondition.InItsTurn => $"in its turn {value}",
        ThoughtCondition.SomebodyLiesFor => $"when somebody has lain for {value} turns",
        ThoughtCondition.MembersReflect => $"when {value} members reflect",
        ThoughtCondition.EnemiesAtLeast => $"while {value} enemies or more stand",
        ThoughtCondition.InTurnOfFight => $"in turn {value} of the fight",
        ThoughtCondition.PartyFightsByItself => $"when the party fights by itself, while {value} enemies or more stand",
        ThoughtCondition.HasAilment => $"while it has {ailments[value]}",
        ThoughtCondition.LastSkillWas or ThoughtCondition.PoseIs => $"after {value} {BattleHall.Core.GetSkillName(BattleHall.App, value)}",
        _ => $"{Words(condition.ToString())} {value}",
    };

    /// <summary>Most names are words enough.</summary>
    static string Further(FurtherCondition further) => further switch
    {
        FurtherCondition.None => "",
        >= FurtherCondition.Character0Fights and <= FurtherCondition.Character5Fights => $"when {NameOf(further - FurtherCondition.Character0Fights)} fights",
        _ => $"when {Words(further.ToString())}",
    };

    static string Action(int action, int argument, short[]? skills) => action switch
    {
        Thought.Speaks => $"says {Speech(argument)}",
        Thought.UsesSkillFirst => $"first of all {Skill(argument)}",
        Thought.ActsTwice => "acts twice from now on",
        Thought.ActsAgain => "acts again",
        Thought.UsesSkill => Skill(argument),
        Thought.UsesSkillAtOnce => $"at once, in place of what it has announced, {Skill(argument)}",
        Thought.ActsTwiceWhenHard => "acts twice from now on, if the game is hard",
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
        => speech >= Thought.LeaderSpeaks ? $"the leader's line from {Thought.LineOfSpeech(speech, 0)} on" : BattleHall.Core.get_pname_chg(BattleHall.App, GDAT.btl_msg_tbl[speech]);

    static string NameOf(int character) => GDAT.chr_name_tbl[character];

    /// <summary>Pairs of a threshold and an outcome; each threshold is drawn anew.</summary>
    static string Choices(sbyte[] pairs, Func<int, string> nameOf)
    {
        var (left, told) = (100.0, new List<string>());
        for (var i = 0; i + 1 < pairs.Length; left -= left * pairs[i] / 100, i += 2)
            told.Add(pairs.Length == 2 ? nameOf(pairs[1]) : $"{(left * pairs[i] / 100).ToString("0", CultureInfo.InvariantCulture)} % {nameOf(pairs[i + 1])}");
        return string.Join("; ", told);
    }

    /// <summary>The numbers of a list in core/state/numbers, with their names as words: GivesVirus is "gives virus".</summary>
    static Dictionary<int, string> NamesOf(Type list)
        => list.GetFields(BindingFlags.Public | BindingFlags.Static).Where(static field => field.IsLiteral).DistinctBy(static field => (int)field.GetRawConstantValue()!)
            .ToDictionary(static field => (int)field.GetRawConstantValue()!, static field => Words(field.Name.TrimEnd('2', '3', '4')));

    static string Words(string name) => Capital().Replace(name, " $0").Trim().ToLowerInvariant();

    [GeneratedRegex("[A-Z]")]
    private static partial Regex Capital();
}
