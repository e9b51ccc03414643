using System.Buffers.Binary;
using Valtena.Game.Data;

namespace Valtena.Workshop.Data;

/// <summary>
/// The enemies' own numbers as battles load them: how many rows and columns (two bytes each), then all values row by row in four bytes.
/// </summary>
public sealed class EnemyNumbers : IMaker
{
    public string Sources => "tables/enemies/set1_023.tsv";

    public void Make(Job job)
    {
        var table = job.ReadTable(Sources);
        try
        {
            // as most rows have it: where one lacks a value, only that one is wrong
            var columns = new TableFile(table).Rows<int>(1.., 1, int.MaxValue).CountBy(static row => row.Length).MaxBy(static width => width.Value).Key;
            job.Write(job.Name + ".bytes", Bytes(new TableFile(table).Rows<int>(.., columns, columns), columns));
        }
        catch (TableException broken)
        {
            job.Problems.AddRange(broken.Message.Split('\n'));
        }
    }

    static byte[] Bytes(int[][] rows, int columns)
    {
        var bytes = new byte[4 + 4 * rows.Length * columns];
        BinaryPrimitives.WriteUInt16LittleEndian(bytes, (ushort)rows.Length);
        BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(2), (ushort)columns);
        for (var i = 0; i < rows.Length * columns; i++)
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4 + 4 * i), rows[i / columns][i % columns]);
        return bytes;
    }
}
