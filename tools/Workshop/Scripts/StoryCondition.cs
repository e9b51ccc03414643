using System.Globalization;
using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// "章 >= 30 and 羽根を見た and not 雨": numbers of the story and things that are remembered, joined by "and".
/// </summary>
public sealed partial class StoryCondition
{
    /// <summary>A remembered thing (bit), or a number of the story (variable) with its comparison.</summary>
    sealed record Part(bool IsBit, int Number, string Comparison, int Value);

    const int BitsOff = 222, BitsOn = 223;

    readonly List<Part> parts = [];
    readonly Job job;
    readonly int line;

    [GeneratedRegex(@"^(.+?)\s*(>=|<=|=|<|>)\s*(\d+)$")]
    private static partial Regex Comparison();

    public StoryCondition(Job job, StoryNames names, string text, int line)
    {
        (this.job, this.line) = (job, line);
        foreach (var one in text.Split(" and ", StringSplitOptions.TrimEntries))
            if (Comparison().Match(one) is { Success: true } match)
                parts.Add(new(false, names.Find("number", match.Groups[1].Value, line), match.Groups[2].Value, int.Parse(match.Groups[3].Value, CultureInfo.InvariantCulture)));
            else
                parts.Add(one.StartsWith("not ", StringComparison.Ordinal)
                    ? new(true, names.Find("bit", one[4..].Trim(), line), "off", 0) : new(true, names.Find("bit", one, line), "on", 0));
    }

    /// <summary>As the tables of people and talks have it.</summary>
    public IEnumerable<int> ForTable()
    {
        const int LargestArgument = 220;
        foreach (var part in parts)
        {
            if (part.Number > LargestArgument || part.Value > LargestArgument)
                job.Problem(line, $"people can only ask for numbers up to {LargestArgument}");
            if (part.IsBit)
                yield return part.Comparison == "on" ? BitsOn : BitsOff;
            else
                yield return part.Comparison switch { ">=" => 251, "<=" => 250, "<" => 248, ">" => 249, _ => 247 };
            yield return part.Number;
            if (!part.IsBit)
                yield return part.Value;
        }
    }

    /// <summary>As the list of scenes that begin by themselves has it.</summary>
    public IEnumerable<int> ForScene()
    {
        const int AtLeast = 0x200, Equal = 0x400, AtMost = 0x800;
        foreach (var part in parts)
        {
            if (part.IsBit)
                job.Problem(line, "a scene that begins by itself can only ask for numbers of the story");
            var (code, value) = part.Comparison switch
            {
                ">=" => (AtLeast, part.Value), ">" => (AtLeast, part.Value + 1), "<=" => (AtMost, part.Value), "<" => (AtMost, part.Value - 1), _ => (Equal, part.Value),
            };
            yield return code;
            yield return part.Number;
            yield return value;
        }
    }
}
