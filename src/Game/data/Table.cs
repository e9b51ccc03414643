using System.Runtime.CompilerServices;

namespace Valtena.Game.Data;

/// <summary>
/// Declares static tables. The initialiser of a field reads the file of the field's name under content/tables and holds it to
/// the shape given here: <c>public static readonly short[][] boots_tbl = Table.Rows&lt;short&gt;(.., 3);</c>. How many rows there are
/// says the file, wherever it may: see <see cref="TableLength"/>.
/// Elements are whole numbers of any width, float, string, Color or an enum's names. Nobody ever writes into a table.
/// </summary>
public static class Table
{
    /// <summary>A list of single values.</summary>
    public static T[] List<T>(TableLength count, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.List<T>(count));

    /// <summary>Rows of one width, or of at least as many values: <c>8..</c>.</summary>
    public static T[][] Rows<T>(TableLength count, TableLength width, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.Rows<T>(count, width.Least, width.Most));

    /// <summary>Rows with lengths of their own, between <paramref name="least"/> and <paramref name="most"/> values.</summary>
    public static T[][] Rows<T>(TableLength count, int least, int most, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.Rows<T>(count, least, most));

    /// <summary>Like rows, but a row may be absent (written \-) and is null then.</summary>
    public static T[]?[] RowsOrNone<T>(TableLength count, int least, int most, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.RowsOrNone<T>(count, least, most));

    /// <summary>A table of tables: [block][row][column], each block under its own heading line.</summary>
    public static T[][][] Blocks<T>(TableLength count, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.Blocks<T>(count));

    /// <summary>A rectangular table, read as [row, column].</summary>
    public static T[,] Grid<T>(TableLength rows, int columns, [CallerMemberName] string name = "") =>
        TableStore.Load(name, rows, file => file.Grid<T>(rows, columns));

    /// <summary>A list of small grids; each line of the file holds one grid, row after row.</summary>
    public static T[][,] Grids<T>(TableLength count, int rows, int columns, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.Grids<T>(count, rows, columns));

    /// <summary>A single value.</summary>
    public static T Value<T>([CallerMemberName] string name = "") =>
        TableStore.Load(name, 1, file => file.List<T>(1)) is [var value] ? value : default!;

    /// <summary>A list of records; <paramref name="read"/> takes the values of one line in their order.</summary>
    public static T[] Records<T>(TableLength count, Func<TableRow, T> read, [CallerMemberName] string name = "") =>
        TableStore.Load(name, count, file => file.Records(count, read));
}
