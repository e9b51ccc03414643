using System.Globalization;
using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Turns the lines of a scene into the text that the game plays: what is said, page by page, with commands between. Every
/// stage direction is a page of its own without text, which runs by itself.
/// </summary>
public sealed partial class SceneWriter(Job job, StoryNames names, MapPlaces? map, IReadOnlyDictionary<string, int> people, ByteCode code)
{
    /// <summary>Numbers of the lines that branches lead back to. The game keeps others for talks and scenes.</summary>
    const int FirstLabel = 300, LastLabel = 998, FirstBranch = 99000, Deeper = 10;

    int nextLabel = FirstLabel;

    [GeneratedRegex(@"^(?:(?<who>[^「(:]+?)\s*(?:\((?<mood>[^)]+)\))?\s*:\s*)?「(?<text>.*)」$")]
    private static partial Regex Speech();

    [GeneratedRegex(@"^(?<who>\S+) walks (?:to (?<place>\S+)|(?<way>up|down|left|right) (?<cells>\d+))(?: at speed (?<speed>\d+))?$")]
    private static partial Regex Walks();

    [GeneratedRegex(@"^(?<who>\S+) (?:looks (?<way>up|down|left|right)|turns to (?<other>\S+))$")]
    private static partial Regex Looks();

    [GeneratedRegex(@"^(?<verb>give|take) (?<item>.+?)(?: × (?<count>\d+))?$")]
    private static partial Regex Items();

    [GeneratedRegex(@"^(?<name>.+) becomes (?<value>\d+)$")]
    private static partial Regex Becomes();

    /// <summary>A text that the game finds by its key.</summary>
    public void Write(int key, IReadOnlyList<StoryLine> lines)
    {
        code.Text($"\\{key}").EndLine();
        WriteLines(lines, 0, null);
    }

    /// <param name="then">The line to go on with; null where the text ends.</param>
    void WriteLines(IReadOnlyList<StoryLine> lines, int depth, int? then)
    {
        var pages = new List<string>();
        for (var i = 0; i < lines.Count; i++)
        {
            if (!lines[i].Text.StartsWith("choice", StringComparison.Ordinal))
            {
                pages.AddRange(Pages(lines[i]));
                continue;
            }
            Flush(pages);
            pages.Clear();
            if (i + 1 < lines.Count || then == null)
            {
                var next = NextLabel(lines[i].Number);
                WriteChoice(lines[i], depth, next);
                code.Text($"\\{next}").EndLine();
                if (i + 1 == lines.Count)
                    pages.Add("%m(w1)%");
            }
            else
            {
                WriteChoice(lines[i], depth, then.Value);
                return;
            }
        }
        if (then != null)
            pages.Add($"%J({then})%");
        if (pages.Count == 0)
            pages.Add("%m(w1)%");
        Flush(pages[..^1]);
        code.Text(pages[^1] + "\\E").EndLine();
    }

    void Flush(IEnumerable<string> pages)
    {
        foreach (var page in pages)
            WritePage(page + "\\K");
    }

    void WritePage(string page)
    {
        foreach (var line in page.Split('\n'))
            code.Text(line).EndLine();
    }

    int NextLabel(int line)
    {
        if (nextLabel > LastLabel)
            job.Problem(line, "this map has too many choices");
        return nextLabel++;
    }

    void WriteChoice(StoryLine choice, int depth, int then)
    {
        const int MostOptions = 4;
        var question = choice.Text["choice".Length..].Trim();
        if (choice.Below.Count is 0 or > MostOptions || choice.Below.Any(static option => Speech().Match(option.Text) is not { Success: true }))
        {
            job.Problem(choice.Number, $"below a choice stand 1 to {MostOptions} answers in 「」, and further right what follows each");
            return;
        }
        if (question.Length > 0)
            code.Text(Say(question.Trim('「', '」'), choice.Number)).EndLine();
        foreach (var option in choice.Below)
            code.Text($"\\P{Say(Speech().Match(option.Text).Groups["text"].Value, option.Number)}\\P").EndLine();
        code.Text($"\\C{choice.Below.Count - 1}\\U{(depth == 0 ? "" : depth.ToString(CultureInfo.InvariantCulture))}").EndLine();
        for (var i = 0; i < choice.Below.Count; i++)
        {
            code.Text($"\\{FirstBranch + Deeper * depth + i}").EndLine();
            WriteLines(choice.Below[i].Below, depth + 1, then);
        }
    }

    string Say(string text, int line)
    {
        if (ByteCode.Unknown(text) is { Length: > 0 } unknown)
            job.Problem(line, $"the game has no letters for '{unknown}'");
        return SceneText.Plain(text);
    }

    // One line of a scene

    IEnumerable<string> Pages(StoryLine line)
    {
        var text = line.Text;
        if (Speech().Match(text) is { Success: true } speech)
            return SpeechPages(speech, line.Number);
        if (Command(text, line.Number) is { } command)
            return [command];
        job.Problem(line.Number, $"'{text}' is not understood. Somebody says something as レイナ: 「…」; what else can happen stands in content/scripts/README.md");
        return [];
    }

    IEnumerable<string> SpeechPages(Match speech, int line)
    {
        const int Nobody = 999, Faces = 6;
        var who = speech.Groups["who"].Value;
        var speaker = who.Length == 0 ? Nobody : names.Find("speaker", who, line);
        var start = $"%N{speaker:000}%";
        if (speaker < Faces)
        {
            // the first of the party stands left, all others right
            var mood = speech.Groups["mood"] is { Success: true } named ? names.Find("mood", named.Value, line) : 1;
            start = $"%l{(speaker == 0 ? 1 : 2)}{speaker + 1:00}{mood:00}00%" + start;
        }
        else if (speech.Groups["mood"].Success)
            job.Problem(line, $"{who} has no portrait: leave the mood out");
        return SceneText.Pages(Say(speech.Groups["text"].Value, line)).Select(lines => start + string.Join('\n', lines));
    }

    string? Command(string text, int line)
    {
        if (Walks().Match(text) is { Success: true } walk)
            return Walk(walk, line);
        if (Looks().Match(text) is { Success: true } look)
            return look.Groups["way"].Success
                ? $"%m{Person(look.Groups["who"].Value, line)}({Way(look.Groups["way"].Value)})%"
                : $"%m{Person(look.Groups["who"].Value, line)}(MCM={Person(look.Groups["other"].Value, line)})%";
        if (text.StartsWith("raw ", StringComparison.Ordinal))
            return text[4..];
        if (text.Split(' ') is [var verb, var argument])
            switch (verb)
            {
                case "wait":
                    return $"%m(w{Number(argument, line)})%";
                case "gold":
                    return $"%y({argument.TrimStart('+')})%";
                case "remember":
                    return $"%P({names.Find("bit", argument, line)})%";
                case "forget":
                    return $"%S({names.Find("bit", argument, line)})%";
                case "music":
                    return $"%M0{names.Find("music", argument, line):00}%";
                case "sound":
                    return $"%M1{names.Find("sound", argument, line):00}%";
                case "join":
                    return $"%c(CON={names.Find("speaker", argument, line)})%";
                case "leave":
                    return $"%c(COF={names.Find("speaker", argument, line)})%";
                case "battle":
                    return $"\\G(G=0,P={Number(argument, line)})";
            }
        if (text == "rest")
            return "%c(YAD=0)%";
        if (text == "in the dark") // all but the message is black
            return "%F(59,5)%";
        if (text is "fade out" or "fade in")
            return text == "fade out" ? "%E(14,20,0,0,0)%" : "%E(13,20,0,0,0)%";
        if (Becomes().Match(text) is { Success: true } becomes)
            return $"%H({names.Find("number", becomes.Groups["name"].Value, line)},{becomes.Groups["value"].Value})%";
        return Items().Match(text) is { Success: true } item ? Item(item, line) : null;
    }

    string Walk(Match walk, int line)
    {
        var who = Person(walk.Groups["who"].Value, line);
        var speed = walk.Groups["speed"].Success ? walk.Groups["speed"].Value : "6";
        if (walk.Groups["way"].Success)
            return $"%m{who}(S{speed},{Way(walk.Groups["way"].Value)}{walk.Groups["cells"].Value})%";
        var place = Place(walk.Groups["place"].Value, line);
        return $"%m{who}(S{speed},X{place?.X},Y{place?.Y})%";
    }

    string Item(Match item, int line)
    {
        // Items are numbered by group in a text
        int[] groups = [0, 60, 190, 243, 281, 414, 594];
        var number = names.Find("item", item.Groups["item"].Value, line);
        var group = Math.Max(Array.FindLastIndex(groups, first => first <= number), 0);
        var count = item.Groups["count"].Success ? item.Groups["count"].Value : "1";
        return $"%{(item.Groups["verb"].Value == "give" ? 'i' : 'I')}({group},{number - groups[group]},{count})%";
    }

    static char Way(string way) => char.ToUpperInvariant(way[0]);

    int Number(string text, int line)
    {
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            return number;
        job.Problem(line, $"'{text}' is no number");
        return 0;
    }

    MapPlace? Place(string name, int line)
    {
        var place = map?.Find(name);
        if (place == null)
            job.Problem(line, $"the map has no place '{name}': {string.Join(", ", map?.Places.Select(static place => place.Name) ?? [])}");
        return place;
    }

    int Person(string name, int line)
    {
        if (people.TryGetValue(name, out var number))
            return number;
        job.Problem(line, $"nobody called '{name}' is on this map: {string.Join(", ", people.Keys)}");
        return 0;
    }
}
