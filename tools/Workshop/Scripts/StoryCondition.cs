using System.Globalization;
using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// "章 >= 30 and 羽根を見た and not 雨": numbers of the story and things that are remembered, joined by "and". Inside a scene also
/// "gold >= 100", "has ヒールカプセル × 2", "レイナ is with us" and "レイナ was chosen".
/// </summary>
public sealed partial class StoryCondition
{
    enum About { Bit, Number, Item, Gold, Member, Chosen }

    /// <summary>A bit is "on" or "off", all others are compared with the value.</summary>
    sealed record Part(About About, int Number, string Comparison, int Value);

    const int BitsOff = 222, BitsOn = 223;

    readonly List<Part> parts = [];
    readonly Job job;
    readonly int line;

    [GeneratedRegex(@"^(?<name>.+?)\s*(?<how>>=|<=|=|<|>)\s*(?<value>\d+)$")]
    private static partial Regex Comparison();

    [GeneratedRegex(@"^has (?<item>.+?)(?: × (?<count>\d+))?$")]
    private static partial Regex Possession();

    [GeneratedRegex(@"^(?<who>\S+) (?<what>is with us|was chosen)$")]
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
            else if (Possession().Match(plain) is { Success: true } possession)
            {
                var count = possession.Groups["count"].Success ? int.Parse(possession.Groups["count"].Value, CultureInfo.InvariantCulture) : 1;
                parts.Add(new(About.Item, names.Find("item", possession.Groups["item"].Value, line), isNot ? "<" : ">=", count));
            }
            else if (Person().Match(plain) is { Success: true } person)
                parts.Add(new(person.Groups["what"].Value == "was chosen" ? About.Chosen : About.Member, names.Find("speaker", person.Groups["who"].Value, line), isNot ? "off" : "on", 0));
            else
                parts.Add(new(About.Bit, names.Find("bit", plain, line), isNot ? "off" : "on", 0));
        }
    }

    /// <summary>As the tables of people and talks have it.</summary>
    public IEnumerable<int> ForTable()
    {
        const int LargestArgument = 220;
        foreach (var part in parts)
        {
            if (part.About is not (About.Bit or About.Number))
                job.Problem(line, "here stand only numbers of the story and what is remembered; ask for the rest with 'if' below this line");
            if (part.Number > LargestArgument || part.Value > LargestArgument)
                job.Problem(line, $"people can only ask for numbers up to {LargestArgument}");
            if (part.About == About.Bit)
                yield return part.Comparison == "on" ? BitsOn : BitsOff;
            else
                yield return part.Comparison switch { ">=" => 251, "<=" => 250, "<" => 248, ">" => 249, _ => 247 };
            yield return part.Number;
            if (part.About != About.Bit)
                yield return part.Value;
        }
    }

    /// <summary>As the list of scenes that begin by themselves has it.</summary>
    public IEnumerable<int> ForScene()
    {
        const int AtLeast = 0x200, Equal = 0x400, AtMost = 0x800, Items = 0x4000;
        foreach (var part in parts)
        {
            if (part is { About: About.Item, Comparison: ">=" })
            {
                var (group, item) = Grouped(part.Number);
                foreach (var word in (int[])[Items, group, item, part.Value])
                    yield return word;
                continue;
            }
            if (part.About != About.Number)
                job.Problem(line, "a scene that begins by itself can only ask for numbers of the story and for items");
            var (code, value) = part.Comparison switch
            {
                ">=" => (AtLeast, part.Value), ">" => (AtLeast, part.Value + 1), "<=" => (AtMost, part.Value), "<" => (AtMost, part.Value - 1), _ => (Equal, part.Value),
            };
            yield return code;
            yield return part.Number;
            yield return value;
        }
    }

    /// <summary>As texts ask it.</summary>
    public string ForText() => string.Join('&', parts.Select(ForText));

    static string ForText(Part part)
    {
        const int Choice = 255, Member = 403;
        var (how, value) = part.Comparison switch
        {
            ">=" => ("GE", part.Value), ">" => ("GE", part.Value + 1), "<=" => ("LE", part.Value), "<" => ("LE", part.Value - 1), _ => ("EQ", part.Value),
        };
        var isOn = part.Comparison == "on";
        return part.About switch
        {
            About.Bit => $"HB{(isOn ? "ON" : "OFF")}={part.Number}",
            About.Gold => $"G{how}={value}",
            About.Item => $"I{how}={ItemInText(part.Number)},{value}",
            About.Member or About.Chosen => $"H{(isOn ? "EQ" : "NE")}={(part.About == About.Chosen ? Choice : Member)},{part.Number}",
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
