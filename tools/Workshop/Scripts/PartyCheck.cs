using System.Globalization;

namespace Valtena.Workshop.Scripts;

/// <summary>Tells of companions who come forward in a scene long before they join, as far as the scene says when it plays.</summary>
static class PartyCheck
{
    const string Road = "tables/story/storyRoadTbl.tsv", Comes = " comes forward ";

    public static void Check(Job job, StoryNames names, StoryLine scene, StoryCondition? when)
    {
        if (when?.Latest is not { } latest || job.TryRead(Road) == null)
            return;
        // chapter, value, members; a new one may join until the next row
        var road = job.ReadText(Road).Split('\n').Where(static row => row.Length > 0 && char.IsAsciiDigit(row[0])).Select(static row => row.Split('\t'))
            .Select(static row => (Time: (Chapter: Number(row[1]), Value: Number(row[2])), Members: Number(row[6]))).ToArray();
        var next = Array.FindIndex(road, row => row.Time.CompareTo(latest) > 0);
        if (next < 0)
            return;
        foreach (var line in All(scene.Below))
            if (line.Text.IndexOf(Comes, StringComparison.Ordinal) is > 0 and var end && names.Known("speaker", line.Text[..end]) is { } member && member >= road[next].Members
                && Array.Find(road, row => row.Members > member) is { Members: > 0 } joined)
                job.Problem(line.Number, $"{line.Text[..end]} is not with the party at {latest.Chapter}/{latest.Value}, but from about {joined.Time.Chapter}/{joined.Time.Value} on");
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    static IEnumerable<StoryLine> All(IEnumerable<StoryLine> lines) => lines.SelectMany(static line => All(line.Below).Prepend(line));
}
