using Valtena.Game.Data;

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
        var road = Array.ConvertAll(new TableFile(job.ReadTable(Road)).Rows<int>(.., 7, 7), static row => (Time: (Chapter: row[0], Value: row[1]), Members: row[5]));
        var next = Array.FindIndex(road, row => row.Time.CompareTo(latest) > 0);
        if (next < 0)
            return;
        foreach (var line in All(scene.Below))
            if (line.Text.IndexOf(Comes, StringComparison.Ordinal) is > 0 and var end && names.Known("speaker", line.Text[..end]) is { } member && member >= road[next].Members
                && Array.Find(road, row => row.Members > member) is { Members: > 0 } joined)
                job.Problem(line.Number, $"{line.Text[..end]} is not with the party at {latest.Chapter}/{latest.Value}, but from about {joined.Time.Chapter}/{joined.Time.Value} on");
    }

    static IEnumerable<StoryLine> All(IEnumerable<StoryLine> lines) => lines.SelectMany(static line => All(line.Below).Prepend(line));
}
