using System.Globalization;
using System.Text.RegularExpressions;
using Valtena.Game.Data;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Tells of companions who speak or act where the player can come while they are away from the party. What a text asks about the story and
/// about them counts; of everything else it is not known whether it is so.
/// </summary>
sealed partial class AwayCheck
{
    const string Away = "tables/story/storyAwayTbl.tsv";

    readonly Job job;
    readonly StoryNames names;
    readonly OwnWords words;
    readonly IReadOnlyDictionary<string, IReadOnlyList<StoryLine>> parts;
    readonly int member, until;
    readonly (int Chapter, int Value) now;

    /// <summary>Parts that have been looked at: whether nothing can follow them.</summary>
    readonly Dictionary<string, bool> ends = [];

    [GeneratedRegex(@"^story(?<chapter>\d) becomes (?<value>\d+)$")]
    private static partial Regex StoryGoesOn();

    AwayCheck(Job job, StoryNames names, IReadOnlyDictionary<string, IReadOnlyList<StoryLine>> parts, int[] row)
        => (this.job, this.names, this.parts, words, member, now, until) = (job, names, parts, new(job), row[0], (row[1], row[2]), row[3]);

    /// <param name="opens">When one first gets to the map.</param>
    /// <param name="people">Who lives there: a companion who does is there also while he is away.</param>
    /// <param name="texts">Of several that belong together the first one happens whose conditions hold.</param>
    public static void Check(Job job, StoryNames names, StoryTime opens, IReadOnlyCollection<string> people, IReadOnlyList<IReadOnlyList<(StoryCondition?[] When, IReadOnlyList<StoryLine> Lines)>> texts,
        IReadOnlyDictionary<string, IReadOnlyList<StoryLine>> parts)
    {
        if (job.TryRead(Away) == null)
            return;
        foreach (var row in new TableFile(job.ReadTable(Away)).Rows<int>(.., 4, 4))
        {
            var check = new AwayCheck(job, names, parts, row);
            if (new StoryTime(row[1], row[2]).IsBefore(opens) || people.Any(check.IsHe))
                continue;
            foreach (var together in texts)
                foreach (var (when, lines) in together)
                {
                    var holds = Array.ConvertAll(when, one => one == null ? true : one.Holds(check.now, check.member));
                    if (holds.Contains(false))
                        continue;
                    if (!check.IsFound(lines, []))
                        check.Ends(lines);
                    if (holds[^1] == true)
                        break; // whoever is there says this
                }
        }
    }

    bool IsHe(string name) => names.Known("speaker", name) == member;

    /// <summary>Somewhere in this text he comes back: so he is there.</summary>
    bool IsFound(IEnumerable<StoryLine> lines, HashSet<string> seen)
        => lines.Any(line => IsJoining(line.Text) || IsFound(line.Below, seen)
            || (line.Text.Split(' ') is [.., "play" or "with", var part] && seen.Add(part) && parts.TryGetValue(part, out var more) && IsFound(more, seen)));

    bool IsJoining(string text) => text.Split(' ') is ["join", var who, ..] && IsHe(who);

    /// <summary>Looks at what can happen while he is away. True when nothing follows these lines then.</summary>
    bool Ends(IReadOnlyList<StoryLine> lines)
    {
        var (isDecided, goesOn) = (false, false); // one of the branches is taken for sure; one of them leads on
        foreach (var line in lines)
        {
            var text = line.Text.TrimEnd(':');
            if (text.StartsWith("if ", StringComparison.Ordinal))
                (isDecided, goesOn) = (false, false);
            if (text.StartsWith("if ", StringComparison.Ordinal) || text.StartsWith("otherwise", StringComparison.Ordinal))
            {
                var holds = isDecided ? false : text == "otherwise" ? true : new StoryCondition(job, names, text[(text.IndexOf("if ", StringComparison.Ordinal) + 3)..], line.Number).Holds(now, member);
                if (holds == false)
                    continue;
                goesOn |= !Ends(line.Below);
                isDecided = holds == true;
                if (isDecided && !goesOn)
                    return true;
            }
            else if (Happens(line))
                return true;
        }
        return false;
    }

    bool Happens(StoryLine line)
    {
        if (line.Text is "end" or "ask again" || IsJoining(line.Text))
            return true;
        if (StoryGoesOn().Match(line.Text) is { Success: true } later && (Number(later, "chapter"), Number(later, "value")).CompareTo((now.Chapter, until)) >= 0)
            return true;
        if (line.Text.Split(' ') is ["play", var played])
            return PartEnds(played);
        if (line.Text.Split(' ') is ["go", "on", "with", var next])
        {
            PartEnds(next);
            return true;
        }
        if (words.Explain(line) is { } explained)
            return Ends(explained);
        if (Acts(line.Text) is { } who)
        {
            job.Problem(line.Number, $"{who} is away from {now.Chapter}/{now.Value} to {now.Chapter}/{until}, and this can happen then: "
                + $"ask for \"{who} is with us\", or, if nobody misses it later, say until when it can: \"when story{now.Chapter} < {now.Value}\"");
            return true;
        }
        if (line.Text.StartsWith("choice", StringComparison.Ordinal))
            return line.Below.Count(option => !Ends(option.Below)) == 0;
        return line.Text == "by chance" ? line.Below.Count(one => !Ends([one])) == 0 : Ends(line.Below);
    }

    bool PartEnds(string part)
    {
        if (!parts.TryGetValue(part, out var lines))
            return false;
        if (ends.TryGetValue(part, out var known))
            return known;
        ends[part] = true; // a part that plays itself leads nowhere else
        return ends[part] = Ends(lines);
    }

    /// <summary>His name when he says something, or is to be seen in what a line tells. Whoever isn't there can follow, and learn something.</summary>
    string? Acts(string text)
    {
        var (said, end) = (text.IndexOf('「'), text.LastIndexOf('」'));
        var told = text.StartsWith("raw ", StringComparison.Ordinal) ? "" : said < 0 ? text : text[..said] + text[(end + 1)..];
        return told.Split([' ', ':'], StringSplitOptions.RemoveEmptyEntries) is var all && all is not [_, "follows" or "learns", ..] ? Array.Find(all, IsHe) : null;
    }

    static int Number(Match match, string name) => int.Parse(match.Groups[name].Value, CultureInfo.InvariantCulture);
}
