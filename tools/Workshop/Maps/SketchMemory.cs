using System.Globalization;
using System.Xml.Linq;

namespace Valtena.Workshop.Maps;

/// <summary>
/// What a sketch has drawn on a map, and what lay there before: content/maps/drawn/MAP/SKETCH.txt. So a house can be moved: drawn anew, the
/// sketch first takes back what it drew the last time. What has been changed in Tiled since then stays.
/// </summary>
sealed class SketchMemory(Folders folders, string sketch, string target)
{
    readonly string path = Path.Combine(folders.Content, "maps", "drawn", target, Path.GetFileNameWithoutExtension(sketch) + ".txt");
    readonly Dictionary<string, uint[]> before = [];
    readonly List<(string Name, int X, int Y)> places = [];

    /// <summary>Begins a line with a place that was there before the sketch, which has put another one of that name in or has cleared its room.</summary>
    const string Replaced = "replaced ";

    readonly Dictionary<string, XElement> placesBefore = [];
    int width, height;

    /// <summary>Its kind and which of them it is, "things:1".</summary>
    static string NameOf(TmxDocument map, TmxDocument.Layer layer) => $"{layer.Kind.Replace(' ', '-')}:{map.Layers.Where(other => other.Kind == layer.Kind).ToList().IndexOf(layer)}";

    static (string Name, int X, int Y) PlaceOf(XElement place) => ((string?)place.Attribute("name") ?? "", (int)(double)place.Attribute("x")!, (int)(double)place.Attribute("y")!);

    public void TakeBack(TmxDocument map)
    {
        var replaced = new List<XElement>();
        foreach (var line in File.Exists(path) ? File.ReadAllLines(path) : [])
            if (line.StartsWith(Replaced, StringComparison.Ordinal))
                replaced.Add(XElement.Parse(line[Replaced.Length..]));
            else if (line.Split(' ') is ["place", var name, var left, var top])
                places.Add((name, int.Parse(left, CultureInfo.InvariantCulture), int.Parse(top, CultureInfo.InvariantCulture)));
            else if (line.Split(' ') is [var layerName, .. var cell] && Array.ConvertAll(cell, static word => uint.Parse(word, CultureInfo.InvariantCulture)) is [var x, var y, var old, var drawn]
                && map.Layers.Find(layer => NameOf(map, layer) == layerName) is { } layer && map[layer, (int)x, (int)y] == drawn)
                map[layer, (int)x, (int)y] = old;
        foreach (var place in replaced)
            if (PlaceOf(place).Name is var name && map.Places.FirstOrDefault(other => PlaceOf(other).Name == name) is var now && (now == null || places.Contains(PlaceOf(now))))
            {
                map.Place(place);
                places.RemoveAll(drawn => drawn.Name == name);
            }
        foreach (var place in map.Places.Where(place => PlaceOf(place).Name.Length > 0 && !places.Contains(PlaceOf(place))))
            placesBefore[PlaceOf(place).Name] = XElement.Parse(place.ToString()); // without the blanks between its lines
        foreach (var layer in map.Layers)
            before[NameOf(map, layer)] = [.. layer.Cells];
        (width, height) = (map.Width, map.Height);
    }

    /// <param name="placed">Names of the places that the sketch has put in now. Those that it has no more go.</param>
    public void Keep(TmxDocument map, IReadOnlySet<string> placed)
    {
        foreach (var place in map.Places.Where(place => !placed.Contains(PlaceOf(place).Name) && places.Contains(PlaceOf(place))).ToArray())
            TmxDocument.Remove(place);
        var lines = new List<string>();
        foreach (var layer in map.Layers)
        {
            var name = NameOf(map, layer);
            var old = before.GetValueOrDefault(name);
            for (var y = 0; y < map.Height; y++)
                for (var x = 0; x < map.Width; x++)
                    if ((old != null && x < width && y < height ? old[y * width + x] : 0) is var was && map[layer, x, y] is var now && now != was)
                        lines.Add($"{name} {x} {y} {was} {now}");
        }
        lines.AddRange(map.Places.Select(PlaceOf).Where(place => placed.Contains(place.Name)).Select(static place => $"place {place.Name} {place.X} {place.Y}"));
        var kept = map.Places.Select(static place => PlaceOf(place).Name).Except(placed).ToHashSet();
        lines.AddRange(placesBefore.Where(place => !kept.Contains(place.Key)).Select(static place => Replaced + place.Value.ToString(SaveOptions.DisableFormatting)));
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllLines(path, lines);
    }
}
