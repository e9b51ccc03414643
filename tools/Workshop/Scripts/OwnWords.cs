using System.Text.RegularExpressions;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Words that common.txt explains with lines of their own: "word inn PRICE", and below it what happens. Names in capitals stand
/// for what a scene writes there.
/// </summary>
public sealed partial class OwnWords
{
    public const string Path = "scripts/common.txt", Begin = "word ";

    readonly List<(Regex Pattern, string[] Names, StoryLine Line)> words = [];

    [GeneratedRegex(@"\b[A-Z]{2,}\b")]
    private static partial Regex Placeholder();

    public OwnWords(Job job)
    {
        if (job.TryRead(Path) == null)
            return;
        foreach (var line in StoryFile.Read(job.ReadText(Path)).Where(static line => line.Text.StartsWith(Begin, StringComparison.Ordinal)))
        {
            var head = line.Text[Begin.Length..];
            string[] names = [.. Placeholder().Matches(head).Select(static name => name.Value)];
            words.Add((new($"^{Placeholder().Replace(Regex.Escape(head), static name => $"(?<{name.Value}>.+)")}$"), names, line));
        }
    }

    /// <summary>How the words are written.</summary>
    public IEnumerable<string> Examples => words.Select(static word => word.Line.Text[Begin.Length..]);

    /// <summary>What a line stands for, when it is one of these words.</summary>
    public List<StoryLine>? Explain(StoryLine line)
    {
        foreach (var (pattern, names, word) in words)
            if (pattern.Match(line.Text) is { Success: true } match)
                return [.. word.Below.Select(one => Fill(one, line.Number, text => names.Aggregate(text, (filled, name) => filled.Replace(name, match.Groups[name].Value))))];
        return null;
    }

    static StoryLine Fill(StoryLine line, int number, Func<string, string> fill)
        => new(number, fill(line.Text), [.. line.Below.Select(below => Fill(below, number, fill))]);
}
