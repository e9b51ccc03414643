namespace Valtena.Game.Data;

/// <summary>The values of one line, taken one after the other to make a record.</summary>
public sealed class TableRow
{
    readonly TableFile file;
    readonly TableFile.Line line;

    internal TableRow(TableFile file, TableFile.Line line)
    {
        this.file = file;
        this.line = line;
    }

    internal int Read { get; private set; }

    public bool AtEnd => Read >= line.CellCount;

    public T Next<T>() => file.Value<T>(line, Read++);

    /// <summary>Whole numbers with something between them; what is none is told with its place.</summary>
    public int[] Numbers(string text, params char[] between)
    {
        var parts = text.Split(between);
        var numbers = new int[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], out numbers[i]))
                file.Broken(line.Number, $"'{text}' is not understood");
        return numbers;
    }
}
