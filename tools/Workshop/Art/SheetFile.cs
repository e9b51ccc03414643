using System.Globalization;

namespace Valtena.Workshop.Art;

/// <summary>One line of a sheet: a picture under a pattern number or a name.</summary>
public sealed record SheetEntry(string Key, string Picture, int Line)
{
    /// <summary>Size on the sheet in units; 0 × 0 takes the picture's own.</summary>
    public (int Width, int Height) Size { get; init; }

    /// <summary>Upper left corner in units, when the game relies on it.</summary>
    public (int X, int Y)? Place { get; init; }

    /// <summary>Upper left corner of the piece that is cut out of the picture; null takes the whole picture.</summary>
    public (int X, int Y)? Cut { get; init; }

    public int? Number => int.TryParse(Key, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}

/// <summary>
/// The text that describes a sheet. A word in front sets something for the whole sheet, every other line is
/// "pattern number or name, picture, and if needed the size 68x68, the place @1,1 and the cut +30,40". See content/art/README.md.
/// </summary>
public sealed class SheetFile
{
    public List<SheetEntry> Entries { get; } = [];

    /// <summary>Pixels for each unit.</summary>
    public int Scale { get; private set; } = 2;

    /// <summary>Width and height in units; 0 × 0 is as large as needed.</summary>
    public (int Width, int Height) Size { get; private set; }

    /// <summary>First and last pattern number; without it, those that have pictures.</summary>
    public (int First, int Last)? Numbers { get; private set; }

    /// <summary>Width, height and foot point of every piece, for files that say nothing themselves.</summary>
    public float[]? Cell { get; private set; }

    /// <summary>Steps from one pattern number to the next in fixed rows, in units.</summary>
    public (int Width, int Height)? Grid { get; private set; }

    /// <summary>Rectangles without pictures: x, y, width, height in units.</summary>
    public List<int[]> Free { get; } = [];

    readonly List<string> order = [];

    public static SheetFile Parse(Job job) => Parse(job, job.ReadText(), isWritten: true);

    /// <param name="isWritten">The text is the source; else its lines have no numbers that anybody could look up.</param>
    public static SheetFile Parse(Job job, string lines, bool isWritten)
    {
        var sheet = new SheetFile();
        var number = 0;
        foreach (var text in lines.Split('\n'))
        {
            if (isWritten)
                number++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && words[0][0] != '#' && !sheet.Read(words, number))
                job.Problem(number, $"'{text.Trim()}' is not understood; a picture is written as \"1 ui/icons.svg#sword 68x68 @1,1\"");
        }
        return sheet;
    }

    bool Read(string[] words, int line)
    {
        switch (words)
        {
            case ["scale", "1" or "2"]:
                Scale = words[1][0] - '0';
                return true;
            case ["size", _, _] when Integers(words) is [var width, var height]:
                Size = (width, height);
                return true;
            case ["numbers", _, _] when Integers(words) is [var low, var high] && low <= high:
                Numbers = (low, high);
                return true;
            case ["cell", _, _] or ["cell", _, _, _, _] when Integers(words) is { } cell:
                Cell = [.. cell.Select(static value => (float)value)];
                return true;
            case ["grid", _, _] when Integers(words) is [var across, var down]:
                Grid = (across, down);
                return true;
            case ["free", _, _, _, _] when Integers(words) is { } free:
                Free.Add(free);
                return true;
            case ["order", var first, ..] when !first.Contains('.'):
                order.Clear();
                order.AddRange(words[1..]);
                return true;
            default:
                return words.Length > 1 && words[1].Contains('.') && ReadEntry(words, line);
        }
    }

    bool ReadEntry(string[] words, int line)
    {
        var entry = new SheetEntry(words[0], words[1], line);
        foreach (var option in words.AsSpan(2))
            if (option[0] == '@' && Integers(["", .. option[1..].Split(',')]) is [var x, var y])
                entry = entry with { Place = (x, y) };
            else if (option[0] == '+' && entry.Size.Width > 0 && Integers(["", .. option[1..].Split(',')]) is [var left, var top])
                entry = entry with { Cut = (left, top) };
            else if (Integers(["", .. option.Split('x')]) is [var width and > 0, var height and > 0])
                entry = entry with { Size = (width, height) };
            else
                return false;
        if (order.Count == 0 || entry.Picture.Contains('#'))
            Entries.Add(entry);
        else if (entry.Number is { } first)
            for (var i = 0; i < order.Count; i++)
                Entries.Add(entry with { Key = (first + i).ToString(CultureInfo.InvariantCulture), Picture = $"{entry.Picture}#{order[i]}" });
        else
            return false;
        return true;
    }

    /// <summary>The words behind the first one, when all are whole numbers.</summary>
    static int[]? Integers(string[] words)
    {
        var values = new int[words.Length - 1];
        for (var i = 0; i < values.Length; i++)
            if (!int.TryParse(words[i + 1], NumberStyles.None, CultureInfo.InvariantCulture, out values[i]))
                return null;
        return values;
    }
}
