using System.Buffers.Binary;
using System.Numerics;

namespace Valtena.Game.Data;

/// <summary>A file of content/tables: its path as messages name it, and its text.</summary>
public sealed record TableSource(string Path, byte[] Text);

/// <summary>All tables in one file, as the workshop packs them for the game: a sum over the rest, then path, length and text of each.</summary>
public static class TablePack
{
    public const string FileName = "tables.bytes";

    public static byte[] Write(IEnumerable<TableSource> tables)
    {
        using var pack = new MemoryStream();
        using var writer = new BinaryWriter(pack);
        writer.Write(0u);
        foreach (var (path, text) in tables)
        {
            writer.Write(path);
            writer.Write(text.Length);
            writer.Write(text);
        }
        var bytes = pack.ToArray();
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, SumOf(bytes));
        return bytes;
    }

    /// <summary>Null when the file is missing or damaged.</summary>
    public static IReadOnlyList<TableSource>? Read(string file)
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            if (bytes.Length <= sizeof(uint) || BinaryPrimitives.ReadUInt32LittleEndian(bytes) != SumOf(bytes))
                return null;
            var tables = new List<TableSource>();
            using var reader = new BinaryReader(new MemoryStream(bytes, sizeof(uint), bytes.Length - sizeof(uint)));
            while (reader.BaseStream.Position < reader.BaseStream.Length)
                tables.Add(new(reader.ReadString(), reader.ReadBytes(reader.ReadInt32())));
            return tables;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static uint SumOf(ReadOnlySpan<byte> pack)
    {
        var sum = uint.MaxValue;
        var rest = pack[sizeof(uint)..];
        for (; rest.Length >= sizeof(ulong); rest = rest[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(rest));
        foreach (var one in rest)
            sum = BitOperations.Crc32C(sum, one);
        return sum;
    }
}
