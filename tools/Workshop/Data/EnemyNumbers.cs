using System.Buffers.Binary;
using System.Globalization;

namespace Valtena.Workshop.Data;

/// <summary>
/// The enemies' own numbers as battles load them: how many rows and columns (two bytes each), then all values row by row in four bytes.
/// </summary>
public sealed class EnemyNumbers : IMaker
{
    public string Sources => "tables/enemies/set1_023.tsv";

    public void Make(Job job)
    {
        var rows = new List<int[]>();
        var number = 0;
        foreach (var line in job.ReadText().Split('\n'))
        {
            number++;
            if (line.TrimEnd() is "" or ['#', ..])
                continue;
            // the game's own table store reads this table, too, and says what is wrong with a line; here a line only has to be understood
            var cells = line.TrimEnd().Split('\t');
            var values = cells.Skip(1).TakeWhile(cell => !cell.StartsWith('#')).Select(Value).ToArray();
            if (Repeats(cells[0]) is not { } repeats || values.Contains(null) || rows.Count > 0 && values.Length != rows[0].Length)
            {
                job.Problem(number, "a line is a row number with a colon, then as many whole numbers as in the other lines");
                continue;
            }
            rows.AddRange(Enumerable.Repeat(Array.ConvertAll(values, value => value!.Value), repeats));
        }
        if (job.Problems.Count == 0)
            job.Write(job.Name + ".bytes", Bytes(rows));
    }

    /// <summary>"12:" is one row, "12..15:" are four.</summary>
    static int? Repeats(string label)
    {
        var numbers = label.TrimEnd(':').Split("..").Select(Value).ToArray();
        return !label.EndsWith(':') || numbers.Length > 2 || numbers.Contains(null) ? null : numbers[^1] - numbers[0] + 1;
    }

    static int? Value(string cell)
    {
        var read = cell.StartsWith("0x", StringComparison.Ordinal)
            ? int.TryParse(cell.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value)
            : int.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);
        return read ? value : null;
    }

    static byte[] Bytes(List<int[]> rows)
    {
        var columns = rows.Count > 0 ? rows[0].Length : 0;
        var bytes = new byte[4 + 4 * rows.Count * columns];
        BinaryPrimitives.WriteUInt16LittleEndian(bytes, (ushort)rows.Count);
        BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(2), (ushort)columns);
        for (var i = 0; i < rows.Count * columns; i++)
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4 + 4 * i), rows[i / columns][i % columns]);
        return bytes;
    }
}
