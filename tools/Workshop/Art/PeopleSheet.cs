namespace Valtena.Workshop.Art;

/// <summary>People whom only one place knows: their drawings, art/field/NAME.svg, become sheets of its own.</summary>
public static class PeopleSheet
{
    const string Folder = "art/field/";

    /// <summary>Width and height of a figure's cell, and where its feet are.</summary>
    internal static readonly float[] Cell = [60, 78, 30, 73];

    /// <summary>Drawings that scripts can name.</summary>
    public static IEnumerable<string> Names(Job job) => job.Find(Folder + "*.svg").Select(Path.GetFileNameWithoutExtension).OfType<string>();

    /// <param name="people">Their drawings, in the order of their looks.</param>
    public static void Write(Job job, IReadOnlyList<string> people, int map)
    {
        foreach (var (number, some) in people.Chunk(PlacePeople.Patterns.Count).Index())
            WriteSheet(job, some, PlacePeople.Sheet(map, number));
    }

    static void WriteSheet(Job job, string[] people, string name)
    {
        var sheet = $"""
            size 1024 1024
            cell 60 78 30 73
            grid 62 80
            numbers 0 191
            shadow field/shadow.svg 36x17 @2,1000
            order down-1 down-3 up-1 up-3 left-1 left-3 down-0 down-2 up-0 up-2 left-0 left-2
            {string.Join('\n', people.Select(static (one, i) => $"{PlacePeople.Patterns[i]} field/{one}.svg"))}
            """;
        job.WritePart(name, sheet + string.Concat(people.Append("shadow").Select(one => job.ReadText($"{Folder}{one}.svg"))),
            () => SheetMaker.Make(job, SheetFile.Parse(job, sheet, isWritten: false), name));
    }
}
