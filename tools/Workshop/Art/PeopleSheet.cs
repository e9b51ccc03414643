using System.Runtime.InteropServices;
using SkiaSharp;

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
            () =>
            {
                SheetMaker.Make(job, SheetFile.Parse(job, sheet, isWritten: false), name);
                WriteTops(job, name);
            });
    }

    /// <summary>How far below the upper edge each pattern begins: signs touch what is seen, and a book on the ground is flat.</summary>
    static void WriteTops(Job job, string name)
    {
        const int Place = 4, Faint = 64;
        if (!job.Made.TryGetValue(name + "_ptn.bytes", out var patterns) || SKBitmap.Decode(job.Made[PictureMaker.FileName(name, 1)]) is not { } sheet)
            return;
        using var _ = sheet;
        var pixels = sheet.Pixels;
        job.Write(name + "_tops.bytes", [.. MemoryMarshal.Cast<byte, short>(patterns).ToArray().Chunk(Place).Select(Top)]);

        byte Top(short[] place)
        {
            for (byte row = 0; row < place[3]; row++)
                foreach (var pixel in pixels.AsSpan((place[1] + row) * sheet.Width + place[0], place[2]))
                    if (pixel.Alpha > Faint)
                        return row;
            return 0;
        }
    }
}
