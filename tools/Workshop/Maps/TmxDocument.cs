using System.Globalization;
using System.Xml.Linq;

namespace Valtena.Workshop.Maps;

/// <summary>A map of Tiled that is changed in place: what nobody touches stays as it is written, also what the game doesn't know.</summary>
public sealed class TmxDocument
{
    const int Cell = MapPlaces.CellSize;
    const uint Flags = 0xF0000000;

    /// <summary>A layer of tiles; "things 4" is of the kind "things".</summary>
    public sealed class Layer(XElement element, string kind, uint[] cells)
    {
        public XElement Element => element;

        public string Kind => kind;

        internal uint[] Cells { get; set; } = cells;

        internal bool IsChanged { get; set; }
    }

    readonly XElement map;
    readonly string declaration;

    public List<Layer> Layers { get; } = [];

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Tile sets by their names, in the order of their numbers.</summary>
    public IEnumerable<string> Sets => TileSets.Select(static set => Path.GetFileNameWithoutExtension((string?)set.Attribute("source") ?? ""));

    IEnumerable<XElement> TileSets => map.Elements("tileset").OrderBy(First);

    static uint First(XElement set) => (uint)set.Attribute("firstgid")!;

    /// <summary>An empty map, or the one that a file holds.</summary>
    public TmxDocument(string? text)
    {
        var document = XDocument.Parse(text ?? $"""
            <map version="1.10" orientation="orthogonal" renderorder="right-down" width="0" height="0" tilewidth="{Cell}" tileheight="{Cell}" infinite="0">
              <properties>
              </properties>
              <objectgroup id="1" name="places">
              </objectgroup>
            </map>
            """, LoadOptions.PreserveWhitespace);
        (map, declaration) = (document.Root!, document.Declaration == null ? "" : document.Declaration + "\n");
        (Width, Height) = ((int)map.Attribute("width")!, (int)map.Attribute("height")!);
        foreach (var layer in map.Elements("layer"))
        {
            var name = (string?)layer.Attribute("name") ?? "";
            if ((string?)layer.Element("data")?.Attribute("encoding") != "csv")
                throw new FormatException($"the layer '{name}' must be written as CSV: Tiled has that under Map, Map Properties, Tile Layer Format");
            Layers.Add(new(layer, KindOf(name, Layers.Count), [.. layer.Element("data")!.Value.Split(',').Select(static cell => uint.Parse(cell, CultureInfo.InvariantCulture))]));
        }
        if (TileSets.Zip(TileSets.Skip(1)).Any(static pair => First(pair.Second) - First(pair.First) < MapTiles.NumbersPerSet))
            MakeRoom();
    }

    /// <summary>Only the lowest layer is the ground; what else is called so lies above it.</summary>
    static string KindOf(string name, int below)
        => name.Split(' ')[0].ToLowerInvariant() is var kind && kind == "ground" && below > 0 ? "upper ground" : kind;

    /// <summary>Tiled may have numbered the sets without gaps: they need some for new tiles.</summary>
    void MakeRoom()
    {
        var sets = TileSets.ToArray();
        var before = Array.ConvertAll(sets, First);
        for (var i = 0; i < sets.Length; i++)
            sets[i].SetAttributeValue("firstgid", 1 + i * MapTiles.NumbersPerSet);
        foreach (var layer in Layers)
        {
            layer.Cells = Array.ConvertAll(layer.Cells, cell => (cell & ~Flags) == 0 ? cell : Moved(cell));
            layer.IsChanged = true;
        }

        uint Moved(uint cell)
        {
            var set = Array.FindLastIndex(before, first => first <= (cell & ~Flags));
            return cell - before[set] + First(sets[set]);
        }
    }

    /// <summary>The number of a tile in this map, which gets its set if it has not got it yet.</summary>
    public uint NumberOf(string set, int id)
    {
        var known = TileSets.Zip(Sets).FirstOrDefault(pair => pair.Second == set).First;
        if (known == null)
        {
            var first = TileSets.Select(First).Select(static first => first + MapTiles.NumbersPerSet).DefaultIfEmpty(1u).Max();
            known = new("tileset", new XAttribute("firstgid", first), new XAttribute("source", $"../../artifacts/resources/tiled/{set}.tsx"));
            Insert(map, known, after: map.Elements("tileset").LastOrDefault() ?? map.Element("properties"));
        }
        return First(known) + (uint)id;
    }

    public void SetProperty(string name, string value)
    {
        var properties = map.Element("properties");
        if (properties == null)
            Insert(map, properties = new("properties"), null);
        if (properties.Elements().FirstOrDefault(property => (string?)property.Attribute("name") == name) is { } known)
            known.SetAttributeValue("value", value);
        else
            Insert(properties, Property(name, value), after: properties.Elements().LastOrDefault());
    }

    public static XElement Property(string name, string value) => new("property", new XAttribute("name", name), new XAttribute("value", value));

    // Cells

    public void GrowTo(int width, int height)
    {
        if (width <= Width && height <= Height)
            return;
        var (oldWidth, oldHeight) = (Width, Height);
        (Width, Height) = (Math.Max(Width, width), Math.Max(Height, height));
        map.SetAttributeValue("width", Width);
        map.SetAttributeValue("height", Height);
        foreach (var layer in Layers)
        {
            var cells = new uint[Width * Height];
            for (var y = 0; y < oldHeight; y++)
                layer.Cells.AsSpan(y * oldWidth, oldWidth).CopyTo(cells.AsSpan(y * Width));
            (layer.Cells, layer.IsChanged) = (cells, true);
        }
    }

    public uint this[Layer layer, int x, int y]
    {
        get => x < Width && y < Height ? layer.Cells[y * Width + x] : 0;
        set
        {
            if (this[layer, x, y] == value)
                return;
            GrowTo(x + 1, y + 1);
            layer.Cells[y * Width + x] = value;
            layer.IsChanged = true;
        }
    }

    /// <param name="above">How many layers lie below it.</param>
    public Layer AddLayer(string kind, int above)
    {
        var element = new XElement("layer", new XAttribute("id", NewNumber("layer", "objectgroup")), new XAttribute("name", kind == "upper ground" ? "ground" : kind), new XElement("data", new XAttribute("encoding", "csv")));
        var layer = new Layer(Insert(map, element, above > 0 ? Layers[above - 1].Element : map.Elements("tileset").LastOrDefault() ?? map.Element("properties")), kind, new uint[Width * Height]) { IsChanged = true };
        Layers.Insert(above, layer);
        return layer;
    }

    // Places

    public IEnumerable<XElement> Places => map.Elements("objectgroup").Elements("object");

    /// <summary>Puts a place in, in the stead of the one that has its name.</summary>
    public void Place(XElement place)
    {
        if (Places.FirstOrDefault(other => (string?)other.Attribute("name") == (string?)place.Attribute("name")) is { } known)
        {
            place.SetAttributeValue("id", (string?)known.Attribute("id"));
            Insert(known.Parent!, place, known);
            Remove(known);
            return;
        }
        place.SetAttributeValue("id", NewNumber("object"));
        var group = map.Elements("objectgroup").LastOrDefault()
            ?? Insert(map, new("objectgroup", new XAttribute("id", NewNumber("layer", "objectgroup")), new XAttribute("name", "places")), map.Elements().Last());
        Insert(group, place, group.Elements("object").LastOrDefault());
    }

    public static void Remove(XElement element)
    {
        if (element.PreviousNode is XText space)
            space.Remove();
        element.Remove();
    }

    /// <summary>Tiled notes the next free one; it counts objects, and layers of all kinds.</summary>
    int NewNumber(params string[] kinds)
    {
        var number = map.Descendants().Where(element => kinds.Contains(element.Name.LocalName)).Select(static element => (int?)element.Attribute("id") ?? 0).DefaultIfEmpty().Max() + 1;
        var noted = map.Attribute($"next{kinds[0]}id");
        noted?.SetValue(Math.Max((int)noted, number + 1));
        return number;
    }

    // Text

    /// <summary>Writes an element on lines of its own, as far to the right as it belongs.</summary>
    static XElement Insert(XElement parent, XElement element, XElement? after)
    {
        var space = "\n" + new string(' ', 2 * (parent.Ancestors().Count() + 1));
        var written = XElement.Parse(element.ToString().ReplaceLineEndings(space), LoadOptions.PreserveWhitespace);
        if (after != null)
            after.AddAfterSelf(new XText(space), written);
        else if (parent.HasElements)
            parent.AddFirst(new XText(space), written);
        else
            parent.ReplaceNodes(new XText(space), written, new XText(space[..^2]));
        return written;
    }

    public override string ToString()
    {
        foreach (var layer in Layers.Where(static layer => layer.IsChanged))
        {
            layer.Element.SetAttributeValue("width", Width);
            layer.Element.SetAttributeValue("height", Height);
            layer.Element.Element("data")!.Value = "\n" + string.Join(",\n", layer.Cells.Chunk(Width).Select(static row => string.Join(',', row))) + "\n";
        }
        return declaration + map.ToString(SaveOptions.DisableFormatting) + "\n";
    }
}
