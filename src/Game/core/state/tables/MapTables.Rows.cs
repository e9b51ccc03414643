using System.Numerics;

/// <summary>
/// Rows of tables by numbers that may lie beyond them: saved games hold map 999 where no map is, and some tables are shorter
/// than the lists of maps and destinations. -1 stands for none in all of them.
/// </summary>
public partial class gameSystem
{
    /// <summary>Maps that can be entered, the world map among them.</summary>
    public const int MapCount = 40;

    static class NoRow<T> where T : ISignedNumber<T>
    {
        public static readonly T[] Values = [T.NegativeOne];
        public static readonly T[][] Rows = [Values];
    }

    /// <summary>A row that begins with -1 means none; so does every row that the table does not have.</summary>
    public static T[] RowOf<T>(T[][] table, int index) where T : ISignedNumber<T>
        => (uint)index < (uint)table.Length ? table[index] : NoRow<T>.Values;

    /// <summary>The same where a row is a list of rows: beyond the table it has one that means none.</summary>
    public static T[][] RowOf<T>(T[][][] table, int index) where T : ISignedNumber<T>
        => (uint)index < (uint)table.Length ? table[index] : NoRow<T>.Rows;

    /// <summary>A single value; -1 beyond the table.</summary>
    public static T ValueOf<T>(T[] table, int index) where T : ISignedNumber<T>
        => (uint)index < (uint)table.Length ? table[index] : T.NegativeOne;

    /// <summary>Whether there is such a map. A warp to any other number must not begin.</summary>
    public static bool IsMap(int map) => map is >= 0 and < MapCount;

    static T[] Repeated<T>(int count, T value)
    {
        var values = new T[count];
        Array.Fill(values, value);
        return values;
    }
}
