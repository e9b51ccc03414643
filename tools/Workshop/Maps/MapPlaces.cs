using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Valtena.Workshop.Maps;

/// <summary>Something that has a name or a purpose on a map. Positions and sizes in cells; the smallest size is 1.</summary>
/// <param name="Kind">Its class in Tiled: "door", "warp", "box", "stop", "light", "person" …</param>
public sealed record MapPlace(string Name, string Kind, int X, int Y, int Width, int Height, IReadOnlyDictionary<string, string> Properties)
{
    /// <summary>Where it stands in the file.</summary>
    public int Line { get; init; }
}

/// <summary>
/// What a map (content/maps/NAME.tmx) tells to others: its number in the game and its places. Event scripts name places
/// instead of counting cells.
/// </summary>
public sealed record MapPlaces(string Name, int Number, int Width, int Height, IReadOnlyList<MapPlace> Places)
{
    /// <summary>The pictures and rims that the map is made with: a file of content/maps, "towns" for instance. Empty when it does not say.</summary>
    public string Set { get; init; } = "";

    public const int CellSize = 60;

    /// <summary>Path of the map of that name, below content/.</summary>
    public static string PathOf(string name) => $"maps/{name}.tmx";

    public MapPlace? Find(string name) => Places.FirstOrDefault(place => place.Name == name);

    /// <summary>Reads the places of a map, as the source of a job. A map without the property "number" has number -1.</summary>
    public static MapPlaces Read(Job job, string path)
    {
        var map = job.ReadXml(path);
        var places = map.Descendants("objectgroup").Elements("object").Select(Place).ToArray();
        var properties = Properties(map);
        if (!int.TryParse(properties.GetValueOrDefault("number", "-1"), CultureInfo.InvariantCulture, out var number))
            throw new SourceException(path, 0, $"the property 'number' is '{properties["number"]}', not a number");
        return new(Path.GetFileNameWithoutExtension(path), number,
            (int)Length(map, "width"), (int)Length(map, "height"), places) { Set = properties.GetValueOrDefault("set", "") };
    }

    static MapPlace Place(XElement place)
    {
        var (x, y) = (Length(place, "x"), Length(place, "y"));
        return new((string?)place.Attribute("name") ?? "", (string?)(place.Attribute("class") ?? place.Attribute("type")) ?? "",
            (int)Math.Floor(x / CellSize), (int)Math.Floor(y / CellSize),
            Cells(Length(place, "width")), Cells(Length(place, "height")), Properties(place)) { Line = ((IXmlLineInfo)place).LineNumber };
    }

    static int Cells(double length) => Math.Max(1, (int)Math.Round(length / CellSize));

    static double Length(XElement element, string name)
        => double.Parse((string?)element.Attribute(name) ?? "0", CultureInfo.InvariantCulture);

    static Dictionary<string, string> Properties(XElement element)
        => element.Elements("properties").Elements("property")
            .ToDictionary(static one => (string)one.Attribute("name")!, static one => (string?)one.Attribute("value") ?? one.Value);
}
