namespace Valtena.Game.Data;

/// <summary>
/// How many rows a table has. <c>..</c> takes as many as its file has, <c>5..</c> at least five; a plain number is exact, for what code
/// goes through or saved games keep. Tables with a row for the same thing name it (<see cref="Each"/>) and are held to one length.
/// </summary>
public sealed record TableLength(int Least = 0, int Most = int.MaxValue)
{
    /// <summary>As many as the file has; <c>2 * Any</c> for a list of pairs.</summary>
    public static readonly TableLength Any = ..;

    /// <summary>What the rows stand for, when other tables have them too: "enemy".</summary>
    public string? Of { get; init; }

    /// <summary>Further rows than the other tables have do no harm.</summary>
    public TableLength OrMore => this with { MayGoOn = true, Most = int.MaxValue };

    internal bool MayGoOn { get; private init; }

    /// <summary>A list can hold several values for each.</summary>
    internal int Values { get; private init; } = 1;

    public static implicit operator TableLength(int count) => new(count, count);

    public static implicit operator TableLength(Range rows) => new(rows.Start.Value, rows.End.IsFromEnd ? int.MaxValue : rows.End.Value - 1);

    public static TableLength operator *(int values, TableLength length) => length with { Values = values };

    /// <summary>The rule that so many entries break, or null.</summary>
    internal string? BrokenBy(int entries)
    {
        if (entries % Values != 0)
            return $"not {Values} for each {Of ?? "entry"}";
        var rows = entries / Values;
        return rows < Least ? $"not {Values * Least}{(Most > Least ? " at least" : "")}"
            : rows > Most ? $"not {Values * Most}{(Most > Least ? " at most" : "")}" : null;
    }
}
