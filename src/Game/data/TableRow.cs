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
}
