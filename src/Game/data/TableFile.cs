using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using Valtena.Engine;

namespace Valtena.Game.Data;

/// <summary>One table file, cut into lines and values. Reading it in a shape throws when any line breaks a rule of that shape.</summary>
public sealed class TableFile
{
    const int Unlabelled = -1;
    static ReadOnlySpan<byte> NoValues => @"\0"u8;

    readonly record struct Cell(int Start, int End);

    /// <summary>The values of one line; <c>First</c> and <c>Last</c> are the row numbers that the line claims for itself.</summary>
    internal readonly record struct Line(int Number, int Block, int FirstCell, int CellCount, int First, int Last)
    {
        public int Repeats => First == Unlabelled ? 1 : Last - First + 1;
    }

    readonly string name;
    readonly byte[] text;
    readonly List<Cell> cells = [];
    readonly List<Line> lines = [];
    readonly List<string> problems = [];
    int blocks;
    int firstNumber;

    public TableFile(string name, byte[] text)
    {
        this.name = name;
        this.text = text;
        Cut();
    }

    public T[] List<T>(int count)
    {
        var list = new List<T>(count);
        foreach (var line in lines)
        {
            CheckLabel(line, list.Count);
            if (line.Repeats > 1 && line.CellCount != 1)
                Broken(line.Number, "a range of entries takes exactly one value");
            for (var repeat = 0; repeat < line.Repeats; repeat++)
                for (var i = 0; i < line.CellCount; i++)
                    list.Add(Value<T>(line, i));
        }
        CheckCount("values", list.Count, count);
        return Checked(list.ToArray());
    }

    public T[][] Rows<T>(int count, int least, int most)
    {
        var rows = ReadRows<T>(count, least, most);
        if (Array.IndexOf(rows, null) is var absent and >= 0)
            Broken(0, $"row {absent} is absent, but this table needs all its rows");
        return Checked(rows)!;
    }

    public T[]?[] RowsOrNone<T>(int count, int least, int most) => Checked(ReadRows<T>(count, least, most));

    public T[][][] Blocks<T>(int count)
    {
        var table = new List<T[]>[blocks];
        for (var i = 0; i < blocks; i++)
            table[i] = [];
        foreach (var line in lines)
        {
            if (line.Block < 0)
            {
                Broken(line.Number, "a row stands before the first heading [0]");
                continue;
            }
            var rows = table[line.Block];
            CheckLabel(line, rows.Count);
            AddRepeated(rows, line, Row<T>(line));
        }
        CheckCount("blocks", blocks, count);
        return Checked(Array.ConvertAll(table, rows => rows.ToArray()));
    }

    public T[,] Grid<T>(int rows, int columns)
    {
        var source = Rows<T>(rows, columns, columns);
        var grid = new T[rows, columns];
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
                grid[row, column] = source[row][column];
        return grid;
    }

    public T[][,] Grids<T>(int count, int rows, int columns)
    {
        var source = Rows<T>(count, rows * columns, rows * columns);
        var grids = new T[count][,];
        for (var i = 0; i < count; i++)
        {
            grids[i] = new T[rows, columns];
            for (var j = 0; j < rows * columns; j++)
                grids[i][j / columns, j % columns] = source[i][j];
        }
        return grids;
    }

    public T[] Records<T>(int count, Func<TableRow, T> read)
    {
        var records = new List<T>(count);
        foreach (var line in lines)
        {
            CheckLabel(line, records.Count);
            var row = new TableRow(this, line);
            AddRepeated(records, line, read(row));
            if (row.Read != line.CellCount)
                Broken(line.Number, $"the record has {line.CellCount} values, not {row.Read}");
        }
        CheckCount("records", records.Count, count);
        return Checked(records.ToArray());
    }

    T[]?[] ReadRows<T>(int count, int least, int most)
    {
        var rows = new List<T[]?>(count);
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            var start = rows.Count;
            if (line.Block < 0)
            {
                CheckLabel(line, start);
                AddRepeated(rows, line, IsAbsent(line) ? null : Row<T>(line));
            }
            else
            {
                var values = new List<T>(most);
                for (; i < lines.Count && lines[i].Block == line.Block; i++)
                {
                    CheckLabel(lines[i], values.Count);
                    for (var repeat = 0; repeat < lines[i].Repeats; repeat++)
                        values.AddRange(Row<T>(lines[i]));
                }
                i--;
                rows.Add(values.ToArray());
            }
            if (rows[start] is { } row && (row.Length < least || row.Length > most))
                Broken(line.Number, $"row {start} has {row.Length} values, not {(least == most ? $"{least}" : $"{least} to {most}")}");
        }
        CheckCount("rows", rows.Count, count);
        return rows.ToArray();
    }

    static void AddRepeated<T>(List<T> rows, Line line, T row)
    {
        for (var repeat = 0; repeat < line.Repeats; repeat++)
            rows.Add(row);
    }

    T[] Row<T>(Line line)
    {
        var row = new T[line.CellCount];
        for (var i = 0; i < row.Length; i++)
            row[i] = Value<T>(line, i);
        return row;
    }

    bool IsAbsent(Line line) => line.CellCount == 1 && Bytes(line, 0).SequenceEqual(@"\-"u8);

    ReadOnlySpan<byte> Bytes(Line line, int index)
    {
        var cell = cells[line.FirstCell + index];
        return text.AsSpan(cell.Start, cell.End - cell.Start);
    }

    internal T Value<T>(Line line, int index)
    {
        if (index >= line.CellCount)
            return default!;
        var cell = Bytes(line, index);
        if (typeof(T) == typeof(string))
            return As<string, T>(TextOf(line, cell));
        if (typeof(T) == typeof(short))
            return As<short, T>((short)Whole(line, cell, short.MinValue, short.MaxValue));
        if (typeof(T) == typeof(sbyte))
            return As<sbyte, T>((sbyte)Whole(line, cell, sbyte.MinValue, sbyte.MaxValue));
        if (typeof(T) == typeof(byte))
            return As<byte, T>((byte)Whole(line, cell, 0, byte.MaxValue));
        if (typeof(T) == typeof(int))
            return As<int, T>((int)Whole(line, cell, int.MinValue, int.MaxValue));
        if (typeof(T) == typeof(long))
            return As<long, T>(Whole(line, cell, long.MinValue, long.MaxValue));
        if (typeof(T) == typeof(float))
            return As<float, T>(Fraction(line, cell));
        if (typeof(T) == typeof(Color))
            return As<Color, T>(ColorOf(line, cell));
        if (typeof(T).IsEnum)
            return Named<T>(line, cell);
        throw new NotSupportedException($"{name}: tables hold no values of type {typeof(T)}");
    }

    static TTo As<TFrom, TTo>(TFrom value) => Unsafe.As<TFrom, TTo>(ref value);

    long Whole(Line line, ReadOnlySpan<byte> cell, long least, long most)
    {
        long value;
        var valid = cell.StartsWith("0x"u8)
            ? long.TryParse(cell[2..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out value)
            : long.TryParse(cell, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value);
        if (!valid || value < least || value > most)
            Broken(line.Number, $"\"{Encoding.UTF8.GetString(cell)}\" is no whole number from {least} to {most}");
        return value;
    }

    float Fraction(Line line, ReadOnlySpan<byte> cell)
    {
        if (!float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
            Broken(line.Number, $"\"{Encoding.UTF8.GetString(cell)}\" is no number");
        return value;
    }

    T Named<T>(Line line, ReadOnlySpan<byte> cell)
    {
        var word = Encoding.UTF8.GetString(cell);
        if (Enum.IsDefined(typeof(T), word))
            return (T)Enum.Parse(typeof(T), word);
        Broken(line.Number, $"\"{word}\" is no {typeof(T).Name}");
        return default!;
    }

    /// <summary>Four fractions from 0 to 1 with commas between them: red, green, blue, alpha.</summary>
    Color ColorOf(Line line, ReadOnlySpan<byte> cell)
    {
        Span<float> parts = stackalloc float[4];
        var count = 0;
        foreach (var range in cell.Split((byte)','))
        {
            if (count < parts.Length)
                parts[count] = Fraction(line, cell[range]);
            count++;
        }
        if (count != parts.Length)
            Broken(line.Number, "a colour has four values: red,green,blue,alpha");
        return new Color(parts[0], parts[1], parts[2], parts[3]);
    }

    string TextOf(Line line, ReadOnlySpan<byte> cell)
    {
        if (cell.SequenceEqual(@"\e"u8))
            return "";
        if (cell[0] == ' ' || cell[^1] == ' ')
            Broken(line.Number, @"a text begins or ends with a plain space; where that is meant, write \s");
        var plain = Encoding.UTF8.GetString(cell);
        if (!plain.Contains('\\'))
            return plain;
        var result = new StringBuilder(plain.Length);
        for (var i = 0; i < plain.Length; i++)
        {
            if (plain[i] != '\\')
            {
                result.Append(plain[i]);
                continue;
            }
            i++;
            var sign = i < plain.Length ? plain[i] : ' ';
            switch (sign)
            {
                case 'n': result.Append('\n'); break;
                case 't': result.Append('\t'); break;
                case 's': result.Append(' '); break;
                case '\\' or '#' or '[': result.Append(sign); break;
                default: Broken(line.Number, $"\\{sign} means nothing in a text"); break;
            }
        }
        return result.ToString();
    }

    /// <summary>Numbers count on from the first line's own number, so that a table of weapons can start at 60.</summary>
    void CheckLabel(Line line, int index)
    {
        if (index == 0)
            firstNumber = Math.Max(line.First, 0);
        if (line.First != Unlabelled && (line.First != firstNumber + index || line.Last < line.First))
            Broken(line.Number, $"the line is numbered {line.First}, but it is number {firstNumber + index} by its place");
    }

    void CheckCount(string what, int found, int expected)
    {
        if (found != expected)
            Broken(0, $"{found} {what}, not {expected}");
    }

    void Broken(int line, string rule) => problems.Add(line > 0 ? $"{name}.tsv, line {line}: {rule}" : $"{name}.tsv: {rule}");

    T Checked<T>(T table) => problems.Count == 0 ? table : throw new TableException(string.Join('\n', problems));

    /// <summary>Finds the values without reading them: what a value may be depends on the table's declaration.</summary>
    void Cut()
    {
        var block = -1;
        var number = 0;
        for (var start = 0; start < text.Length;)
        {
            number++;
            var length = text.AsSpan(start).IndexOf((byte)'\n');
            var end = length < 0 ? text.Length : start + length;
            var next = end + 1;
            if (end > start && text[end - 1] == '\r')
                end--;
            if (end > start && text[start] == '[')
                block = Heading(text.AsSpan(start, end - start), number);
            else if (end > start && text[start] != '#')
                CutLine(start, end, number, block);
            start = next;
        }
    }

    int Heading(ReadOnlySpan<byte> heading, int number)
    {
        if (heading[^1] != ']' || !int.TryParse(heading[1..^1], CultureInfo.InvariantCulture, out var block) || block != blocks)
            Broken(number, $"the next heading is [{blocks}]");
        return blocks++;
    }

    void CutLine(int start, int end, int number, int block)
    {
        var firstCell = cells.Count;
        var (first, last) = (Unlabelled, Unlabelled);
        for (var from = start; from <= end;)
        {
            if (from < end && text[from] == '#')
                break;
            var length = text.AsSpan(from, end - from).IndexOf((byte)'\t');
            var to = length < 0 ? end : from + length;
            if (to == from)
                Broken(number, @"an empty value; an empty text is written \e");
            else if (from == to - 2 && text.AsSpan(from, 2).SequenceEqual(NoValues))
                break;
            else if (from != start || !IsLabel(text.AsSpan(from, to - from), out first, out last))
                cells.Add(new Cell(from, to));
            from = to + 1;
        }
        lines.Add(new Line(number, block, firstCell, cells.Count - firstCell, first, last));
    }

    /// <summary>"12:" or "12..15:" at the start of a line.</summary>
    static bool IsLabel(ReadOnlySpan<byte> cell, out int first, out int last)
    {
        (first, last) = (Unlabelled, Unlabelled);
        if (cell[^1] != ':')
            return false;
        var numbers = cell[..^1];
        var dots = numbers.IndexOf(".."u8);
        var isLabel = int.TryParse(dots < 0 ? numbers : numbers[..dots], NumberStyles.None, CultureInfo.InvariantCulture, out var from)
            & int.TryParse(dots < 0 ? numbers : numbers[(dots + 2)..], NumberStyles.None, CultureInfo.InvariantCulture, out var to);
        if (isLabel)
            (first, last) = (from, to);
        return isLabel;
    }
}
