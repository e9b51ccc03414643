using System.Globalization;
using System.Xml.Linq;

namespace Valtena.Workshop.Maps;

/// <summary>A map as Tiled writes it: layers of tiles by name, and the places.</summary>
public sealed class TiledMap
{
    /// <summary>A layer's cells hold the number of their tile in Tiled, 0 for none.</summary>
    public sealed record Layer(string Name, int Line, int[] Cells);

    const uint Flags = 0xF0000000, Mirrored = 0x80000000;

    readonly List<(int First, string Name)> sets = [];

    public MapPlaces Places { get; }

    public List<Layer> Layers { get; } = [];

    /// <summary>Cells whose tile is mirrored: layer and cell.</summary>
    public HashSet<(Layer, int)> MirroredCells { get; } = [];

    public int Width => Places.Width;

    public int Height => Places.Height;

    public string Path { get; }

    public TiledMap(Job job, string name)
    {
        Path = MapPlaces.PathOf(name);
        Places = MapPlaces.Read(job, Path);
        var map = job.ReadXml(Path);
        foreach (var set in map.Elements("tileset"))
            sets.Add(((int)set.Attribute("firstgid")!, System.IO.Path.GetFileNameWithoutExtension((string?)set.Attribute("source") ?? "")));
        sets.Sort();
        foreach (var element in map.Descendants("layer"))
            ReadLayer(job, element);
    }

    void ReadLayer(Job job, XElement element)
    {
        var line = ((System.Xml.IXmlLineInfo)element).LineNumber;
        var name = (string?)element.Attribute("name") ?? "";
        var data = element.Element("data");
        if ((string?)data?.Attribute("encoding") != "csv")
        {
            job.Problem(Path, line, $"the layer '{name}' must be written as CSV: Tiled has that under Map, Map Properties, Tile Layer Format");
            return;
        }
        var texts = data.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var numbers = new uint[texts.Length];
        for (var i = 0; i < texts.Length; i++)
            if (!uint.TryParse(texts[i], NumberStyles.None, CultureInfo.InvariantCulture, out numbers[i]))
                job.Problem(Path, line + 2 + i / Math.Max(Width, 1), $"the layer '{name}' has '{texts[i]}' at cell {i % Math.Max(Width, 1)}, {i / Math.Max(Width, 1)}, where the number of a tile belongs");
        if (numbers.Length != Width * Height)
        {
            job.Problem(Path, line, $"the layer '{name}' has {numbers.Length} cells, the map {Width} × {Height}");
            return;
        }
        var layer = new Layer(name.Split(' ')[0].ToLowerInvariant(), line, Array.ConvertAll(numbers, static number => (int)(number & ~Flags)));
        Layers.Add(layer);
        for (var i = 0; i < numbers.Length; i++)
            if ((numbers[i] & Mirrored) != 0)
                MirroredCells.Add((layer, i));
    }

    /// <summary>The tile set of a cell's number and the tile's own number there.</summary>
    public (string Set, int Id) Find(int number)
    {
        var set = sets.FindLast(set => set.First <= number);
        return (set.Name ?? "", number - set.First);
    }
}
