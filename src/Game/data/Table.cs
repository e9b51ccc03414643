using System.Runtime.CompilerServices;

namespace Valtena.Game.Data;

/// <summary>
/// Declares static tables. The initialiser of a field reads the file of the field's name under content/tables and holds it to
/// the shape given here: <c>public static readonly short[][] boots_tbl = Table.Rows&lt;short&gt;(12, 3);</c>.
/// Elements are whole numbers of any width, float, string, Color or an enum's names. Nobody ever writes into a table.
/// </summary>
public static class Table
{
    /// <summary>A list of fixed length.</summary>
    public static T[] List<T>(int count, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.List<T>(count));

    /// <summary>Rows of one width.</summary>
    public static T[][] Rows<T>(int count, int width, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.Rows<T>(count, width, width));

    /// <summary>Rows with lengths of their own, between <paramref name="least"/> and <paramref name="most"/> values.</summary>
    public static T[][] Rows<T>(int count, int least, int most, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.Rows<T>(count, least, most));

    /// <summary>Like rows, but a row may be absent (written \-) and is null then.</summary>
    public static T[]?[] RowsOrNone<T>(int count, int least, int most, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.RowsOrNone<T>(count, least, most));

    /// <summary>A table of tables: [block][row][column], each block under its own heading line.</summary>
    public static T[][][] Blocks<T>(int count, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.Blocks<T>(count));

    /// <summary>A rectangular table, read as [row, column].</summary>
    public static T[,] Grid<T>(int rows, int columns, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.Grid<T>(rows, columns));

    /// <summary>A list of small grids; each line of the file holds one grid, row after row.</summary>
    public static T[][,] Grids<T>(int count, int rows, int columns, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.Grids<T>(count, rows, columns));

    /// <summary>A single value.</summary>
    public static T Value<T>([CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.List<T>(1)[0]);

    /// <summary>A list of records; <paramref name="read"/> takes the values of one line in their order.</summary>
    public static T[] Records<T>(int count, Func<TableRow, T> read, [CallerMemberName] string name = "") =>
        TableStore.Load(name, file => file.Records(count, read));
}
