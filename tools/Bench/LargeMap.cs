using System.Buffers.Binary;
using GDATA;
using Valtena.Engine;

namespace Valtena.Bench;

/// <summary>The largest map that the game can have: the surroundings of the first one, again and again.</summary>
static class LargeMap
{
    public const int Size = 300;

    /// <summary>What lies outdoors on the first map, in cells; its rooms are left out.</summary>
    const int Width = 40, Height = 28;

    const int FirstMap = 3, Header = 4;

    /// <summary>Files that stand in for those of the first map.</summary>
    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        var resources = new ResourceStore(ResourceStore.FindFolder() ?? "");
        foreach (var (kind, bytes) in new[] { (MapFile.Ground, 2), (MapFile.Layer1, 2), (MapFile.Layer2, 2), (MapFile.Heights, 1) })
            if (resources.LoadBytes(NameOf(kind)) is { } cells)
                File.WriteAllBytes(FileOf(kind), Repeat(cells, bytes));
        File.WriteAllBytes(FileOf(MapFile.Stops), [1, 0, 0, 0, 0, .. Word(Size), .. Word(Size)]);

        string FileOf(int kind) => Path.Combine(folder, NameOf(kind) + ".bytes");
    }

    static string NameOf(int kind) => GDAT.map_ptn_file_tbl[FirstMap][kind];

    static byte[] Repeat(byte[] cells, int bytes)
    {
        int width = BinaryPrimitives.ReadUInt16LittleEndian(cells);
        var all = new byte[Header + Size * Size * bytes];
        Word(Size).CopyTo(all, 0);
        Word(Size).CopyTo(all, 2);
        for (var y = 0; y < Size; y++)
            for (var x = 0; x < Size; x++)
                cells.AsSpan(Header + (y % Height * width + x % Width) * bytes, bytes).CopyTo(all.AsSpan(Header + (y * Size + x) * bytes));
        return all;
    }

    static byte[] Word(int number) => [(byte)number, (byte)(number >> 8)];
}
