using System.Globalization;
using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// "章 >= 30 and 羽根を見た and not 雨": numbers and things that are remembered, also "… in katze" for those of another place, joined by "and";
/// how far a quest is: "quest ねこの手も借りたい is done"; and who is there or leads: "レイナ is with us", "レイナ is in front". Inside a scene also
/// "gold >= 100", "has ヒールカプセル × 2", "レイナ was chosen" and "the battle was lost".
/// </summary>
public sealed partial class StoryCondition
{
    enum About { Bit, Flag, Number, Item, Gold, Chosen }

    /// <summary>A bit is "on" or "off", all others are compared with the value.</summary>
    sealed record Part(About About, int Number, string Comparison, int Value);

    const string Unequal = "≠";

    readonly List<Part> parts = [];
    readonly Job job;
    readonly int line;

    [GeneratedRegex(@"^(?<name>.+?)\s*(?<how>>=|<=|=|<|>)\s*(?<value>\d+)$")]
    private static partial Regex Comparison();

    [GeneratedRegex(@"^quest (?<name>.+?) (?:(?<how>has begun|is under way|is done|is over)|has reached step (?<step>\d+))$")]
    private static partial Regex Quest();

    [GeneratedRegex(@"^has (?<item>.+?)(?: × (?<count>\d+))?$")]
    private static partial Regex Possession();

    [GeneratedRegex(@"^(?<who>\S+) (?<what>is with us|was chosen|is in front)$")]
    private static partial Regex Person();

    public StoryCondition(Job job, StoryNames names, string text, int line)
    {
        (this.job, this.line) = (job, line);
        foreach (var one in text.Split(" and ", StringSplitOptions.TrimEntries))
        {
            var isNot = one.StartsWith("not ", StringComparison.Ordinal);
            var plain = isNot ? one[4..].Trim() : one;
            if (Comparison().Match(plain) is { Success: true } match)
            {
                var value = int.Parse(match.Groups["value"].Value, CultureInfo.InvariantCulture);
                var name = match.Groups["name"].Value;
                if (isNot)
                    job.Problem(line, $"write the opposite comparison in place of 'not {plain}'");
                parts.Add(name == "gold" ? new(About.Gold, 0, match.Groups["how"].Value, value)
                    : new(About.Number, names.Find("number", name, line), match.Groups["how"].Value, value));
            }
            else if (Quest().Match(plain) is { Success: true } quest)
                parts.Add(OfQuest(names, quest, isNot));
            else if (plain == "the battle was lost")
                parts.Add(new(About.Flag, Flg.PartyLost, isNot ? "<" : ">=", 1));
            else if (Possession().Match(plain) is { Success: true } possession)
            {
                var count = possession.Groups["count"].Success ? int.Parse(possession.Groups["count"].Value, CultureInfo.InvariantCulture) : 1;
                parts.Add(new(About.Item, names.Find("item", possession.Groups["item"].Value, line), isNot ? "<" : ">=", count));
            }
            else if (plain == "pressed")
                parts.Add(new(About.Flag, Flg.CharacterBits, isNot ? "<" : ">=", 1)); // how the switch is that has just moved
            else if (Person().Match(plain) is { Success: true } person)
            {
                var who = names.Find("speaker", person.Groups["who"].Value, line);
                parts.Add(person.Groups["what"].Value switch
                {
                    "was chosen" => new(About.Chosen, who, isNot ? "off" : "on", 0),
                    var what => new(About.Number, what == "is in front" ? Hensu.Leader : Hensu.Member, isNot ? Unequal : "=", who),
                });
            }
            else
                parts.Add(new(About.Bit, names.Find("bit", plain, line), isNot ? "off" : "on", 0));
        }
    }

    /// <summary>A quest is a flag that grows from 0 to 3; the steps of one that somebody asks for are a number.</summary>
    Part OfQuest(StoryNames names, Match match, bool isNot)
    {
        var quest = names.Find("quest", match.Groups["name"].Value, line);
        if (match.Groups["step"] is { Success: true } step)
            return new(About.Number, StepsOf(job, quest, line), isNot ? "<" : ">=", int.Parse(step.Value, CultureInfo.InvariantCulture));
        var how = match.Groups["how"].Value;
        if (isNot && how == "is under way")
            job.Problem(line, $"this can mean two things: write 'not quest {match.Groups["name"]} has begun' or 'quest {match.Groups["name"]} is done'");
        return new(About.Flag, Flg.Quests + Math.Max(quest, 0), how == "is under way" ? "=" : isNot ? "<" : ">=", how switch { "is done" => QuestState.Done, "is over" => QuestState.Rewarded, _ => QuestState.UnderWay });
    }

    /// <summary>The number that counts the steps of a quest.</summary>
    public static int StepsOf(Job job, int quest, int line)
    {
        if (quest is >= 0 and < QuestNumber.FirstSub)
            job.Problem(line, "quests of the story have no steps: ask for the story's number");
        return Hensu.SubQuests + Math.Clamp(quest - QuestNumber.FirstSub, 0, Hensu.SubQuestCount - 1);
    }

    /// <summary>As the tables of people, talks and ways out have it.</summary>
    public IEnumerable<int> ForTable()
    {
        foreach (var part in parts)
        {
            if (part.About is not (About.Bit or About.Flag or About.Number))
                job.Problem(line, "here stand only numbers, quests and what is remembered; ask for the rest with 'if' below this line");
            var code = (part.About, part.Comparison) switch
            {
                (About.Bit, var on) => on == "on" ? TableCode.BitsOn : TableCode.BitsOff,
                (About.Flag, var how) => how switch { ">=" => ScriptComparison.FlagAtLeast, "<" => ScriptComparison.FlagLess, _ => ScriptComparison.FlagEqual },
                (_, var how) => how switch
                {
                    ">=" => ScriptComparison.AtLeast2, "<=" => ScriptComparison.AtMost2, "<" => ScriptComparison.Less, ">" => ScriptComparison.Greater, Unequal => ScriptComparison.Unequal2, _ => ScriptComparison.Equal2,
                },
            };
            int[] arguments = part.About == About.Bit ? [part.Number] : [part.Number, part.Value];
            var isWide = arguments.Any(static one => one > TableCode.LastArgument);
            foreach (var one in isWide ? [TableCode.Wide, code - TableCode.FirstOfWide, .. arguments.SelectMany(Wide)] : (int[])[code, .. arguments])
                yield return one;
        }
    }

    /// <summary>A number that does not fit into one byte of a table.</summary>
    public static int[] Wide(int number) => [number / (TableCode.LastArgument + 1), number % (TableCode.LastArgument + 1)];

    /// <summary>As the list of scenes that begin by themselves has it.</summary>
    public IEnumerable<int> ForScene()
    {
        foreach (var part in parts)
        {
            if (part is { About: About.Item, Comparison: ">=" })
            {
                var (group, item) = Grouped(part.Number);
                foreach (var word in (int[])[SceneCondition.ItemsFrom, group, item, part.Value])
                    yield return word;
                continue;
            }
            if (part.About == About.Bit)
            {
                yield return part.Comparison == "on" ? SceneCondition.BitOn : SceneCondition.BitOff;
                yield return part.Number;
                continue;
            }
            if (part.About is not (About.Number or About.Flag) || part.Comparison == Unequal)
                job.Problem(line, "a scene that begins by itself can only ask for numbers, quests, items and what is remembered");
            var (code, value) = part.Comparison switch
            {
                ">=" => (SceneCondition.VariableFrom, part.Value), ">" => (SceneCondition.VariableFrom, part.Value + 1),
                "<=" => (SceneCondition.VariableUpTo, part.Value), "<" => (SceneCondition.VariableUpTo, part.Value - 1), _ => (SceneCondition.VariableIs, part.Value),
            };
            yield return part.About == About.Flag ? code | SceneCondition.FlagOff : code;
            yield return part.Number;
            yield return value;
        }
    }

    /// <summary>Whether both are sure to hold at some time: with conditions about different things, only the story knows.</summary>
    public static bool MeetForSure(StoryCondition? one, StoryCondition? other)
    {
        if (one == null || other == null)
            return true;
        return one.parts is [{ About: About.Number } first] && other.parts is [{ About: About.Number } second] && first.Number == second.Number
            && Range(first) is var (from, to) && Range(second) is var (least, most) && Math.Max(from, least) <= Math.Min(to, most);
    }

    static (int From, int To) Range(Part part) => part.Comparison switch
    {
        ">=" => (part.Value, int.MaxValue), ">" => (part.Value + 1, int.MaxValue), "<=" => (0, part.Value), "<" => (0, part.Value - 1), Unequal => (int.MaxValue, 0), _ => (part.Value, part.Value),
    };

    IEnumerable<(int Chapter, Part Part)> OfStory
        => parts.Where(static part => part is { About: About.Number, Number: >= Hensu.Story and < Hensu.Story + StoryTime.Chapters }).Select(static part => (part.Number - Hensu.Story + 1, part));

    /// <summary>The times of the story that are named, as chapter and value.</summary>
    public IEnumerable<(int Chapter, int Value)> Times => OfStory.Select(static one => (one.Chapter, one.Part.Value));

    /// <summary>The first and the latest time of the story at which this can hold; null when it does not say.</summary>
    public (int Chapter, int Value)? First => OfStory.Where(static one => Range(one.Part).From > 0).Select(static one => ((int, int)?)(one.Chapter, Range(one.Part).From)).FirstOrDefault();
    public (int Chapter, int Value)? Latest => OfStory.Where(static one => Range(one.Part).To < int.MaxValue).Select(static one => ((int, int)?)(one.Chapter, Range(one.Part).To)).LastOrDefault();

    /// <summary>Whether it is so at a time of the story when a companion is away; null when that depends on something else.</summary>
    public bool? Holds((int Chapter, int Value) now, int away)
    {
        var all = parts.ConvertAll(part => part switch
        {
            { About: About.Number, Number: >= Hensu.Story and < Hensu.Story + StoryTime.Chapters } => Range(part) is var (from, to) && ValueAt(part.Number - Hensu.Story + 1) is var value && value >= from && value <= to,
            { About: About.Number, Number: Hensu.Leader or Hensu.Member } when part.Value == away => part.Comparison == Unequal,
            _ => (bool?)null,
        });
        return all.Contains(false) ? false : all.Contains(null) ? null : true;

        int ValueAt(int chapter) => chapter < now.Chapter ? StoryTime.Over : chapter > now.Chapter ? 0 : now.Value;
    }

    /// <summary>It no longer holds as soon as the story goes on, or something is remembered.</summary>
    public bool Ends => Latest != null || parts.Exists(static part => part is { About: About.Bit, Comparison: "off" });

    /// <summary>From some time of the story on it always holds.</summary>
    public bool IsForGood => parts.Count > 0 && parts.Count == OfStory.Count() && parts.TrueForAll(static part => Range(part).To == int.MaxValue);

    /// <summary>As texts ask it.</summary>
    public string ForText() => string.Join('&', parts.Select(ForText));

    static string ForText(Part part)
    {
        const int Choice = 255;
        var (how, value) = part.Comparison switch
        {
            ">=" => ("GE", part.Value), ">" => ("GE", part.Value + 1), "<=" => ("LE", part.Value), "<" => ("LE", part.Value - 1), Unequal => ("NE", part.Value), _ => ("EQ", part.Value),
        };
        var isOn = part.Comparison == "on";
        return part.About switch
        {
            About.Flag => $"F{how}={part.Number},{value}",
            About.Bit => $"HB{(isOn ? "ON" : "OFF")}={part.Number}",
            About.Gold => $"G{how}={value}",
            About.Item => $"I{how}={ItemInText(part.Number)},{value}",
            About.Chosen => $"H{(isOn ? "EQ" : "NE")}={Choice},{part.Number}",
            _ => $"H{how}={part.Number},{value}",
        };
    }

    /// <summary>Scripts number items by group.</summary>
    static (int Group, int Item) Grouped(int item)
    {
        int[] groups = [0, 60, 190, 243, 281, 414, 594];
        var group = Math.Max(Array.FindLastIndex(groups, first => first <= item), 0);
        return (group, item - groups[group]);
    }

    public static string ItemInText(int item) => Grouped(item) is var (group, number) ? $"{group},{number}" : "";
}
