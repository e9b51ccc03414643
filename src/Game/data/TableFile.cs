/*
 * Turns the bytes of a table file into typed arrays of the shape that the caller asks for. The
 * constructor checks the encoding and cuts the text into lines and cells, which stay mere offsets
 * into it. A shape method such as Rows or Records then reads the cells through Value, since only
 * there the element type is known. Broken rules gather in one list, from cutting as from reading,
 * and Checked throws them together at the end, so one run tells them all.
 */
using System.Globalization;

namespace Valtena.Game.Data;

/// <summary>One table file, cut into lines and values. Reading it in a shape throws when any line breaks a rule of that shape.</summary>
public sealed class TableFile
{
    const int Unlabelled = -1;
    /// <summary>
    /// Written as a cell, this ends the line. The line still counts as a row, so a row without
    /// values can exist.
    /// </summary>
    static ReadOnlySpan<byte> NoValues => @"\0"u8;

    /// <summary>
    /// Offsets into text, End exclusive. A label at the start of a line gets no cell.
    /// </summary>
    readonly record struct Cell(int Start, int End);

    /// <summary>The values of one line; <c>First</c> and <c>Last</c> are the row numbers that the line claims for itself.</summary>
    internal readonly record struct Line(int Number, int Block, int FirstCell, int CellCount, int First, int Last)
    {
        /// <summary>
        /// A line labelled 12..15 stands for 4 entries. One without a label has -1 twice and gives
        /// 1; a reversed range also gives 1, and CheckLabel reports it.
        /// </summary>
        public int Repeats => Math.Max(Last - First + 1, 1);
    }

    readonly string path;
    readonly byte[] text;
    readonly List<Cell> cells = [];
    readonly List<Line> lines = [];
    readonly List<string> problems = [];
    /// <summary>
    /// Headings met so far, and thus also the number that the next one must have.
    /// </summary>
    int blocks;
    int firstNumber;

    public TableFile(TableSource source)
    {
        (path, text) = source;
        // Thrown at once instead of gathered, as cutting text in another encoding would only add
        // misleading problems.
        if (SourceText.BrokenLine(text) is var line and > 0)
            throw new TableException($"{path}:{line}: {SourceText.Rule}");
        Cut();
    }

    public T[] List<T>(TableLength count)
    {
        var list = new List<T>(cells.Count);
        foreach (var line in lines)
        {
            // In a list the label counts values, not lines: after a first line of ten values,
            // numbered from 0, the next may only be labelled 10.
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

    public T[][] Rows<T>(TableLength count, int least, int most)
    {
        var rows = ReadRows<T>(count, least, most);
        // ReadRows lets absent rows pass as null; here they are a problem, so the result that
        // Checked returns holds no null.
        if (Array.IndexOf(rows, null) is var absent and >= 0)
            Broken(0, $"row {absent} is absent, but this table needs all its rows");
        return Checked(rows)!;
    }

    public T[]?[] RowsOrNone<T>(TableLength count, int least, int most) => Checked(ReadRows<T>(count, least, most));

    public T[][][] Blocks<T>(TableLength count)
    {
        var table = new List<T[]>[blocks];
        for (var i = 0; i < blocks; i++)
            table[i] = [];
        foreach (var line in lines)
        {
            // Without a heading there is no list to put the row into, as Block is the index into
            // table.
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

    public T[,] Grid<T>(TableLength rows, int columns)
    {
        // Rows has thrown already if a width is wrong, so the copying below can't run past a row.
        var source = Rows<T>(rows, columns, columns);
        var grid = new T[source.Length, columns];
        for (var row = 0; row < source.Length; row++)
            for (var column = 0; column < columns; column++)
                grid[row, column] = source[row][column];
        return grid;
    }

    public T[][,] Grids<T>(TableLength count, int rows, int columns)
    {
        var source = Rows<T>(count, rows * columns, rows * columns);
        var grids = new T[source.Length][,];
        for (var i = 0; i < source.Length; i++)
        {
            grids[i] = new T[rows, columns];
            // Values run row after row: with 3 rows of 3 columns, value 5 goes to [1, 2].
            for (var j = 0; j < rows * columns; j++)
                grids[i][j / columns, j % columns] = source[i][j];
        }
        return grids;
    }

    public T[] Records<T>(TableLength count, Func<TableRow, T> read)
    {
        var records = new List<T>(lines.Count);
        foreach (var line in lines)
        {
            CheckLabel(line, records.Count);
            var row = new TableRow(this, line);
            AddRepeated(records, line, read(row));
            // Read also counts values taken beyond the end of the line, where Value gives a
            // default, so this finds lines that are too short as well as too long.
            if (row.Read != line.CellCount)
                Broken(line.Number, $"the record has {line.CellCount} values, not {row.Read}");
        }
        CheckCount("records", records.Count, count);
        return Checked(records.ToArray());
    }

    /// <summary>The line of an entry, by the number that it has in the file; 0 when there is none. In a list each value is an entry.</summary>
    public int LineOf(int entry, bool isList)
    {
        var next = lines.Count > 0 ? Math.Max(lines[0].First, 0) : 0;
        foreach (var line in lines)
        {
            // Under headings the entry is the block, and its first line is returned. Otherwise
            // next is the number after this line's entries: if the first line is labelled 60 and
            // has one value, entry 60 is found there.
            next = line.Block >= 0 ? line.Block + 1 : next + line.Repeats * (isList ? line.CellCount : 1);
            if (entry < next)
                return line.Number;
        }
        return 0;
    }

    T[]?[] ReadRows<T>(TableLength count, int least, int most)
    {
        var rows = new List<T[]?>(lines.Count);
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
                // Under a heading all lines together make one row, so labels count the values
                // within the block and start afresh with each.
                var values = new List<T>();
                for (; i < lines.Count && lines[i].Block == line.Block; i++)
                {
                    CheckLabel(lines[i], values.Count);
                    for (var repeat = 0; repeat < lines[i].Repeats; repeat++)
                        values.AddRange(Row<T>(lines[i]));
                }
                // The inner loop stopped at the first line after the block; the outer loop's own
                // step must land on it, not behind it.
                i--;
                rows.Add(values.ToArray());
            }
            // Repeated rows are the same array, so checking the first is enough. An absent row has
            // no width to check.
            if (rows[start] is { } row && (row.Length < least || row.Length > most))
                Broken(line.Number, $"row {start} has {row.Length} values, not {(least == most ? $"{least}" : most == int.MaxValue ? $"{least} or more" : $"{least} to {most}")}");
        }
        CheckCount("rows", rows.Count, count);
        return rows.ToArray();
    }

    static void AddRepeated<T>(List<T> rows, Line line, T row)
    {
        // Every repeat adds the same reference when the row is an array, not a copy.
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
        // A value that can't be read is noted and reading goes on, so that later problems are
        // found too.
        if (TableValue.Read<T>(Bytes(line, index), out var value) is { } rule)
            Broken(line.Number, rule);
        return value;
    }

    /// <summary>Numbers count on from the first line's own number, so that a table of weapons can start at 60.</summary>
    void CheckLabel(Line line, int index)
    {
        if (index == 0)
            firstNumber = Math.Max(line.First, 0);
        // If the first line is 60, the entry at index 2 must be 62. Labelled 63 it is reported,
        // and firstNumber becomes 61, so that 64 fits at index 3.
        if (line.First != Unlabelled && (line.First != firstNumber + index || line.Last < line.First))
        {
            Broken(line.Number, $"the line is numbered {line.First}, but it is number {firstNumber + index} by its place");
            firstNumber = line.First - index; // a lost line is told once, not again for all that follow
        }
    }

    void CheckCount(string what, int found, TableLength expected)
    {
        if (expected.BrokenBy(found) is { } rule)
            Broken(0, $"{found} {what}, {rule}");
    }

    internal void Broken(int line, string rule) => problems.Add(line > 0 ? $"{path}:{line}: {rule}" : $"{path}: {rule}");

    T Checked<T>(T table) => problems.Count == 0 ? table : throw new TableException(string.Join('\n', problems));

    /// <summary>Finds the values without reading them: what a value may be depends on the table's declaration.</summary>
    void Cut()
    {
        var block = -1;
        var number = 0;
        // The byte order mark is skipped, or else a heading, comment or label in the first line
        // would not be recognised.
        for (var start = text.AsSpan().StartsWith(SourceText.Mark) ? SourceText.Mark.Length : 0; start < text.Length;)
        {
            number++;
            var length = text.AsSpan(start).IndexOf((byte)'\n');
            var end = length < 0 ? text.Length : start + length;
            // Taken before the carriage return is cut off, so that the next line starts behind the
            // line feed. Empty lines and comments are skipped but numbered, which keeps messages
            // in step with an editor.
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
        // The test for the closing bracket comes first: a lone [ fails there and is never sliced.
        if (heading[^1] != ']' || !int.TryParse(heading[1..^1], CultureInfo.InvariantCulture, out var block) || block != blocks)
            Broken(number, $"the next heading is [{blocks}]");
        // A wrong heading counts as well, so its rows get a block of their own and Block stays
        // below blocks.
        return blocks++;
    }

    void CutLine(int start, int end, int number, int block)
    {
        var firstCell = cells.Count;
        var (first, last) = (Unlabelled, Unlabelled);
        // Runs up to and including end, so that a tab at the end of a line is reported as an empty
        // value.
        for (var from = start; from <= end;)
        {
            // Only at the start of a cell does # begin a comment; inside a cell it is text.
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
        if (cell[^1] == ':' && TableValue.IsRange(cell[..^1], out first, out last))
            return true;
        (first, last) = (Unlabelled, Unlabelled);
        return false;
    }
}
