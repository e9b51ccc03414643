using System.Globalization;
using System.Text;
using System.Xml.Linq;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// Turns a map made of letters into a map for Tiled, once, as a start. It is written like the examples in content/art/map/mock,
/// without rims and people; blocks "heights" and "enemies" hold numbers, and "place CLASS NAME X Y WIDTH HEIGHT WORD=VALUE" is a place.
/// </summary>
public sealed class SketchToMap : ICommand
{
    const int Cell = MapPlaces.CellSize;

    public string Name => "--sketch";

    public string Help => "FILE MAP   turns a map made of letters into content/maps/MAP.tmx";

    /// <summary>A letter means what it meant when its block began.</summary>
    sealed record Block(string Kind, Dictionary<char, string[]> Keys, List<string> Rows);

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var source, var target])
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        var job = new Job(folders.Content, "maps");
        string[] drawings = [];
        var keys = new Dictionary<char, string[]>();
        var (blocks, places) = (new List<Block>(), new List<string[]>());
        var number = "-1";
        Block? open = null;
        foreach (var text in File.ReadLines(source))
        {
            var row = text.TrimEnd();
            var words = row.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (row.Length == 0)
                open = null;
            else if (open != null)
                open.Rows.Add(row);
            else if (words is ["ground" or "things" or "above" or "heights" or "enemies"])
                blocks.Add(open = new(row, new(keys), []));
            else if (words is ["tiles", .. var names])
                drawings = names;
            else if (words is ["number", var given])
                number = given;
            else if (words is ["key", [var letter], .. var choices])
                keys[letter] = choices;
            else if (words is ["place", .. { Length: >= 6 } place])
                places.Add(place);
        }
        var tiles = drawings.SelectMany(drawing => MapTiles.Read(job, drawing)).ToArray();
        job.Problems.ForEach(Console.Error.WriteLine);
        var map = Write(drawings, tiles, blocks, places, number);
        File.WriteAllText(Path.Combine(folders.Content, MapPlaces.PathOf(target)), map + "\n");
        return job.Problems.Count == 0 ? 0 : 1;
    }

    static XElement Write(string[] drawings, MapTile[] tiles, List<Block> blocks, List<string[]> places, string number)
    {
        int width = blocks.SelectMany(static block => block.Rows).Max(static row => row.Length), height = blocks.Max(static block => block.Rows.Count), id = 1;
        var map = new XElement("map", new XAttribute("version", "1.10"), new XAttribute("orientation", "orthogonal"), new XAttribute("renderorder", "right-down"),
            new XAttribute("width", width), new XAttribute("height", height), new XAttribute("tilewidth", Cell), new XAttribute("tileheight", Cell),
            new XAttribute("infinite", 0), new XElement("properties", Property("number", number)));
        string[] sets = [.. drawings, "marks"];
        for (var i = 0; i < sets.Length; i++)
            map.Add(new XElement("tileset", new XAttribute("firstgid", 1 + i * MapTiles.NumbersPerSet),
                new XAttribute("source", $"../../artifacts/resources/tiled/{sets[i]}.tsx")));
        foreach (var block in blocks)
            for (var depth = 0; depth == 0 || (depth < 4 && block.Kind is not ("heights" or "enemies")); depth++)
            {
                var cells = Cells(block, depth);
                if (depth > 0 && cells.All(static cell => cell == 0))
                    break;
                map.Add(new XElement("layer", new XAttribute("id", id), new XAttribute("name", id == 1 ? "ground" : $"{(block == blocks[0] ? "cover" : block.Kind)} {id}"), new XAttribute("width", width),
                    new XAttribute("height", height), new XElement("data", new XAttribute("encoding", "csv"), Csv(cells, width))));
                id++;
            }
        map.Add(new XElement("objectgroup", new XAttribute("id", id), new XAttribute("name", "places"), places.Select((place, i) => Place(place, i + 1))));
        return map;

        long[] Cells(Block block, int depth)
        {
            var cells = new long[width * height];
            for (var y = 0; y < block.Rows.Count; y++)
                for (var x = 0; x < block.Rows[y].Length; x++)
                    if (block.Rows[y][x] is not (' ' or '_') and var letter)
                        cells[y * width + x] = block.Kind is "heights" or "enemies"
                            ? 1 + drawings.Length * MapTiles.NumbersPerSet + (char.IsAsciiDigit(letter) ? letter - '0' : letter - 'a' + 10) : Number(block.Keys, letter, x, y, depth);
            return cells;
        }

        long Number(Dictionary<char, string[]> keys, char letter, int x, int y, int depth)
        {
            const long Mirrored = 0x80000000;
            if (!keys.TryGetValue(letter, out var choices))
            {
                Console.Error.WriteLine($"'{letter}' has no key");
                return 0;
            }
            var names = choices[MapSketch.Scatter(x, y, choices.Length)].Split('+');
            if (depth >= names.Length)
                return 0;
            var name = names[depth].TrimEnd('~');
            var tile = Array.Find(tiles, tile => tile.Name == name || tile.FullName == name);
            if (tile == null)
                Console.Error.WriteLine($"there is no tile '{name}'");
            return tile == null ? 0 : (names[depth].EndsWith('~') ? Mirrored : 0) + 1 + Array.IndexOf(drawings, tile.Drawing) * MapTiles.NumbersPerSet + tile.Id;
        }
    }

    static string Csv(long[] cells, int width)
    {
        var text = new StringBuilder("\n");
        for (var i = 0; i < cells.Length; i++)
            text.Append(cells[i].ToString(CultureInfo.InvariantCulture)).Append(i == cells.Length - 1 ? "\n" : (i + 1) % width == 0 ? ",\n" : ",");
        return text.ToString();
    }

    static XElement Property(string name, string value) => new("property", new XAttribute("name", name), new XAttribute("value", value));

    static XElement Place(string[] words, int id)
    {
        int Units(int word) => int.Parse(words[word], CultureInfo.InvariantCulture) * Cell;
        var place = new XElement("object", new XAttribute("id", id), new XAttribute("name", words[1]), new XAttribute("class", words[0]),
            new XAttribute("x", Units(2)), new XAttribute("y", Units(3)), new XAttribute("width", Units(4)), new XAttribute("height", Units(5)));
        if (words.Length > 6)
            place.Add(new XElement("properties", words[6..].Select(static word => Property(word.Split('=')[0], word.Split('=')[1]))));
        return place;
    }
}
