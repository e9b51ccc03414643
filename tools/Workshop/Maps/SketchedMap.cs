using System.Globalization;
using System.Xml.Linq;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A map for Tiled, and what a sketch draws on it.</summary>
sealed class SketchedMap(Folders folders, string source, XElement? old)
{
    const int Cell = MapPlaces.CellSize;
    const uint Mirrored = 0x80000000, Flags = 0xF0000000;

    /// <summary>Layers from the lowest to the highest. "cover" is what a first block "ground" lays over the ground.</summary>
    static readonly string[] order = ["ground", "cover", "upper ground", "things", "above", "heights", "enemies"];

    readonly List<string> problems = [];
    readonly List<(string Kind, string Name, Dictionary<(int X, int Y), uint> Cells)> layers = [];
    readonly List<string> sets = [];
    readonly List<MapTile> tiles = [];
    readonly List<XElement> places = [];
    readonly Dictionary<char, string[]> keys = [];

    /// <summary>Places of a room that is drawn anew: they go unless the sketch has them, too.</summary>
    readonly HashSet<XElement> cleared = [];

    /// <summary>What the sketch has drawn already: there it adds, elsewhere it replaces.</summary>
    readonly HashSet<(string Kind, int X, int Y)> drawn = [];

    int width, height, left, top, line;
    string number = "-1";

    /// <summary>The layer whose rows are being read; null between two of them.</summary>
    string? block;

    int rowOfBlock;
    bool hasGround;

    public (string Text, List<string> Problems) Draw()
    {
        if (old != null)
            ReadOld(old);
        var rows = File.ReadAllLines(source);
        if (old != null && !rows.Any(static row => row.StartsWith("at ", StringComparison.Ordinal) || row.StartsWith("room ", StringComparison.Ordinal)))
            Problem("there is such a map already: say where on it to draw, with \"at X Y\" or \"room NAME X Y WIDTH HEIGHT\"");
        foreach (var row in rows)
        {
            line++;
            Read(row.TrimEnd());
        }
        return (Write(), problems);
    }

    void Read(string row)
    {
        var words = row.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (row.Length == 0)
            block = null;
        else if (block != null)
            DrawRow(block, row, rowOfBlock++);
        else if (row[0] != '#' && !ReadPlace(words) && !ReadPictures(words))
            Problem($"'{row}' is not understood; a line begins with tiles, key, at, room, place, ground, things, above, heights or enemies");
    }

    /// <summary>Where to draw.</summary>
    bool ReadPlace(string[] words)
    {
        switch (words)
        {
            case ["ground" or "things" or "above" or "heights" or "enemies"]:
                (block, rowOfBlock) = (words[0] == "ground" && hasGround ? "upper ground" : words[0], 0);
                hasGround |= words[0] == "ground";
                return true;
            case ["at", .. { Length: 2 } corner] when TryNumbers(corner) is [var x, var y]:
                (left, top, hasGround) = (x, y, false);
                return true;
            case ["room", var room, .. var area] when TryNumbers(area) is [var x, var y, var across and > 0, var down and > 0]:
                (left, top, hasGround) = (x, y, false);
                Clear(across, down);
                (width, height) = (Math.Max(width, left + across), Math.Max(height, top + down));
                Place(["stop", room + "-room", "0", "0", $"{across}", $"{down}"]);
                return true;
            case ["place", .. { Length: >= 4 } place]:
                Place(place);
                return true;
            default:
                return false;
        }
    }

    /// <summary>With what.</summary>
    bool ReadPictures(string[] words)
    {
        switch (words)
        {
            case ["tiles", .. var drawings]:
                Array.ForEach(drawings, AddSet);
                tiles.Sort((one, other) => Rank(one).CompareTo(Rank(other)));
                return true;

                int Rank(MapTile tile) => (Array.IndexOf(drawings, tile.Drawing) + drawings.Length + 1) % (drawings.Length + 1) * MapTiles.NumbersPerSet + tile.Id;
            case ["number", var given]:
                number = given;
                return true;
            case ["key", [var letter], .. { Length: > 0 } choices]:
                keys[letter] = choices;
                foreach (var name in choices.Where(static choice => choice != "nothing").SelectMany(static choice => choice.Split('+')))
                    Number(name); // so that a wrong name is told here, where it stands
                return true;
            default:
                return false;
        }
    }

    /// <summary>Each once, where it is met first.</summary>
    void Problem(string message)
    {
        if (!problems.Exists(known => known.EndsWith(": " + message, StringComparison.Ordinal)))
            problems.Add($"{source}{(line > 0 ? $":{line}" : "")}: {message}");
    }

    static int[]? TryNumbers(string[] words)
        => words.All(static word => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            ? Array.ConvertAll(words, static word => int.Parse(word, CultureInfo.InvariantCulture)) : null;

    void AddSet(string name)
    {
        if (sets.Contains(name))
            return;
        sets.Add(name);
        if (name == "marks")
            return;
        var job = new Job(folders.Content, "maps");
        if (File.Exists(Path.Combine(folders.Content, MapTiles.PathOf(name))))
            tiles.AddRange(MapTiles.Read(job, name, new ArtFiles(job)));
        else
            Problem($"there is no content/{MapTiles.PathOf(name)}");
        problems.AddRange(job.Problems);
    }

    void ReadOld(XElement map)
    {
        (width, height) = ((int)map.Attribute("width")!, (int)map.Attribute("height")!);
        var first = new List<(uint First, int Set)>();
        foreach (var set in map.Elements("tileset"))
        {
            AddSet(Path.GetFileNameWithoutExtension((string)set.Attribute("source")!));
            first.Add(((uint)set.Attribute("firstgid")!, sets.Count - 1));
        }
        first.Sort();
        foreach (var layer in map.Elements("layer"))
        {
            var name = (string?)layer.Attribute("name") ?? "";
            var kind = name.Split(' ')[0].ToLowerInvariant();
            if ((string?)layer.Element("data")?.Attribute("encoding") != "csv")
                Problem($"the map's layer '{name}' must be written as CSV: Tiled has that under Map, Map Properties, Tile Layer Format");
            var cells = new Dictionary<(int, int), uint>();
            var i = 0;
            foreach (var cell in problems.Count > 0 ? [] : layer.Element("data")!.Value.Split(',').Select(static text => uint.Parse(text, CultureInfo.InvariantCulture)))
            {
                if (cell != 0 && first.FindLast(set => set.First <= (cell & ~Flags)) is var set)
                    cells[(i % width, i / width)] = (cell & Flags) | (uint)((cell & ~Flags) - set.First + 1 + set.Set * MapTiles.NumbersPerSet);
                i++;
            }
            layers.Add((kind == "ground" && layers.Count > 0 ? "upper ground" : kind, name, cells));
        }
        places.AddRange(map.Elements("objectgroup").Elements("object").Select(static place => new XElement(place)));
    }

    void Clear(int across, int down)
    {
        foreach (var (_, _, cells) in layers)
            foreach (var cell in cells.Keys.Where(cell => cell.X >= left && cell.X < left + across && cell.Y >= top && cell.Y < top + down).ToArray())
                cells.Remove(cell);
        cleared.UnionWith(places.Where(place => Units(place, "x") >= left && Units(place, "x") < left + across && Units(place, "y") >= top && Units(place, "y") < top + down));

        static int Units(XElement place, string name) => (int)((double)place.Attribute(name)! / Cell);
    }

    void DrawRow(string kind, string row, int y)
    {
        for (var x = 0; x < row.Length; x++)
        {
            if (row[x] is ' ' or '_')
                continue;
            var cell = (left + x, top + y);
            (width, height) = (Math.Max(width, left + x + 1), Math.Max(height, top + y + 1));
            if (drawn.Add((kind, cell.Item1, cell.Item2)))
                foreach (var layer in layers.Where(layer => layer.Kind == kind || (kind == "ground" && layer.Kind == "cover")))
                    layer.Cells.Remove(cell);
            if (kind is "heights" or "enemies")
            {
                AddSet("marks");
                Put(kind, cell, Number("marks", char.IsAsciiDigit(row[x]) ? row[x] - '0' : row[x] - 'a' + 10));
            }
            else if (!keys.TryGetValue(row[x], out var choices))
                Problem($"'{row[x]}' has no key: write a line \"key {row[x]} PICTURE\" above");
            else if (choices[MapSketch.Scatter(x, y, choices.Length)] is not "nothing" and var names)
                foreach (var (depth, name) in names.Split('+').Index())
                    Put(kind == "ground" && depth > 0 ? "cover" : kind, cell, Number(name));
        }
    }

    /// <summary>On the lowest layer of that kind where the cell is free.</summary>
    void Put(string kind, (int X, int Y) cell, uint value)
    {
        var at = layers.FindIndex(layer => layer.Kind == kind && !layer.Cells.ContainsKey(cell));
        if (at < 0)
        {
            at = layers.FindLastIndex(layer => Array.IndexOf(order, layer.Kind) <= Array.IndexOf(order, kind)) + 1;
            layers.Insert(at, (kind, kind == "upper ground" ? "ground" : kind, []));
        }
        layers[at].Cells[cell] = value;
    }

    uint Number(string set, int id) => (uint)(1 + sets.IndexOf(set) * MapTiles.NumbersPerSet + id);

    uint Number(string name)
    {
        var plain = name.TrimEnd('~');
        if (tiles.Find(tile => tile.Name == plain || tile.FullName == plain) is { } tile)
            return Number(tile.Drawing, tile.Id) | (name.EndsWith('~') ? Mirrored : 0);
        Problem($"there is no picture '{plain}' in {string.Join(", ", sets.Where(static set => set != "marks").Select(static set => $"content/{MapTiles.PathOf(set)}"))}; the nearest is '{Nearest(plain)}'");
        return 0;
    }

    string? Nearest(string name) => tiles.Select(static tile => tile.Name).MinBy(tile => Scripts.StoryNames.Distance(name, tile));

    void Place(string[] words)
    {
        var sized = TryNumbers(words[2..Math.Min(words.Length, 6)]) is { Length: 4 };
        var numbers = TryNumbers(words[2..(sized ? 6 : 4)]);
        var more = words[(sized ? 6 : 4)..];
        if (numbers == null || more.Any(static word => !word.Contains('=')))
        {
            Problem("a place is written as \"place CLASS NAME X Y\", with WIDTH HEIGHT and WORD=VALUE behind it where they are needed");
            return;
        }
        var place = new XElement("object", new XAttribute("id", 0), new XAttribute("name", words[1]), new XAttribute("type", words[0]),
            new XAttribute("x", (left + numbers[0]) * Cell), new XAttribute("y", (top + numbers[1]) * Cell),
            new XAttribute("width", (sized ? numbers[2] : 1) * Cell), new XAttribute("height", (sized ? numbers[3] : 1) * Cell));
        if (more.Length > 0)
            place.Add(new XElement("properties", more.Select(static word => Property(word.Split('=')[0], word[(word.IndexOf('=') + 1)..]))));
        var known = places.FindIndex(one => (string?)one.Attribute("name") == words[1]);
        if (known >= 0)
            (place.Attribute("id")!.Value, places[known]) = ((string?)places[known].Attribute("id") ?? "0", place);
        else
            places.Add(place);
    }

    static XElement Property(string name, string value) => new("property", new XAttribute("name", name), new XAttribute("value", value));

    string Write()
    {
        AddSet("marks");
        var map = new XElement("map", new XAttribute("version", "1.10"), new XAttribute("orientation", "orthogonal"), new XAttribute("renderorder", "right-down"),
            new XAttribute("width", width), new XAttribute("height", height), new XAttribute("tilewidth", Cell), new XAttribute("tileheight", Cell),
            new XAttribute("infinite", 0), old?.Element("properties") ?? new XElement("properties", Property("number", number)));
        map.Add(sets.Select((set, i) => new XElement("tileset", new XAttribute("firstgid", 1 + i * MapTiles.NumbersPerSet),
            new XAttribute("source", $"../../artifacts/resources/tiled/{set}.tsx"))));
        map.Add(layers.Select((layer, i) => new XElement("layer", new XAttribute("id", i + 1), new XAttribute("name", layer.Name),
            new XAttribute("width", width), new XAttribute("height", height), new XElement("data", new XAttribute("encoding", "csv"), Csv(layer.Cells)))));
        places.RemoveAll(cleared.Contains);
        var id = places.Select(static place => ((int?)place.Attribute("id") ?? 0)).DefaultIfEmpty().Max();
        foreach (var place in places.Where(static place => ((int?)place.Attribute("id") ?? 0) == 0))
            place.SetAttributeValue("id", ++id);
        map.Add(new XElement("objectgroup", new XAttribute("id", layers.Count + 1), new XAttribute("name", "places"), places));
        return map.ToString();
    }

    string Csv(Dictionary<(int, int), uint> cells)
        => "\n" + string.Join(",\n", Enumerable.Range(0, height).Select(y => string.Join(',', Enumerable.Range(0, width).Select(x => cells.GetValueOrDefault((x, y)))))) + "\n";
}
