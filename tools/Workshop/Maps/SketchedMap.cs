using System.Globalization;
using System.Xml.Linq;
using Valtena.Engine;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A map for Tiled, and what a sketch draws on it.</summary>
sealed class SketchedMap(Folders folders, string source, TmxDocument map, bool isNew)
{
    const int Cell = MapPlaces.CellSize;
    const uint Mirrored = 0x80000000;

    /// <summary>Layers from the lowest to the highest. "cover" is what a first block "ground" lays over the ground.</summary>
    static readonly string[] order = ["ground", "cover", "upper ground", "things", "above", "heights", "enemies"];

    readonly List<string> problems = [];
    readonly List<MapTile> tiles = [];
    readonly List<string> drawings = [];
    readonly Dictionary<char, string[]> keys = [];

    /// <summary>What the sketch has drawn already: there it adds, elsewhere it replaces.</summary>
    readonly HashSet<(string Kind, int X, int Y)> drawn = [];

    /// <summary>Places of a room that is drawn anew: they go unless the sketch has them, too.</summary>
    readonly HashSet<XElement> cleared = [];

    /// <summary>Names of all places that the sketch has.</summary>
    public HashSet<string> Placed { get; } = [];

    int left, top, line;

    /// <summary>The layer whose rows are being read; null between two of them.</summary>
    string? block;

    int rowOfBlock;
    bool hasGround;

    public List<string> Draw(IEnumerable<string> rows)
    {
        foreach (var set in map.Sets)
            AddDrawing(set);
        if (!isNew && !rows.Any(static row => row == "empty map" || row.StartsWith("at ", StringComparison.Ordinal) || row.StartsWith("room ", StringComparison.Ordinal)))
            Problem("there is such a map already: say where on it to draw, with \"at X Y\" or \"room NAME X Y WIDTH HEIGHT\", or begin with \"empty map\"");
        foreach (var row in rows)
        {
            line++;
            Read(row.TrimEnd());
        }
        foreach (var place in cleared.Where(static place => place.Parent != null))
            TmxDocument.Remove(place);
        if (map.Width > DrawnMap.MostCells || map.Height > DrawnMap.MostCells)
            Problem($"the map would have {map.Width} × {map.Height} cells, {DrawnMap.MostCells} × {DrawnMap.MostCells} is the most");
        return problems;
    }

    void Read(string row)
    {
        var words = row.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (row.Length == 0)
            block = null;
        else if (block != null && words is ["place" or "room" or "house" or "key" or "at" or "tiles", _, ..])
            Problem($"an empty line must stand between the rows and '{row}'");
        else if (block != null)
            DrawRow(block, row, rowOfBlock++);
        else if (row[0] != '#' && !ReadPlace(words) && !ReadPictures(words))
            Problem($"'{row}' is not understood; a line begins with tiles, key, empty map, at, room, house, place, ground, things, above, heights or enemies");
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
            case ["empty", "map"]:
                (left, top, hasGround) = (0, 0, false);
                Clear(map.Width, map.Height);
                return true;
            case ["at", .. { Length: 2 } corner] when TryNumbers(corner) is [var x, var y]:
                (left, top, hasGround) = (x, y, false);
                return true;
            case ["room", var room, .. var area] when TryNumbers(area) is [var x, var y, var across and > 0, var down and > 0]:
                (left, top, hasGround) = (x, y, false);
                Clear(across, down);
                map.GrowTo(left + across, top + down);
                Place(["stop", room + "-room", "0", "0", $"{across}", $"{down}"]);
                return true;
            case ["house", var roof, var name, .. var area] when TryNumbers(area) is [var x, var y, var width and > 2, var door] && door > 0 && door < width - 1:
                DrawHouse(roof, name, x, y, width, door);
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
            case ["tiles", .. var first]:
                Array.ForEach(first, AddDrawing);
                tiles.Sort((one, other) => Rank(one).CompareTo(Rank(other)));
                return true;

                int Rank(MapTile tile) => (Array.IndexOf(first, tile.Drawing) + first.Length + 1) % (first.Length + 1) * MapTiles.NumbersPerSet + tile.Id;
            case ["number" or "set", var value]:
                map.SetProperty(words[0], value);
                return true;
            case ["key", [var letter], .. { Length: > 0 } choices]:
                keys[letter] = choices;
                foreach (var name in choices.Where(static choice => choice != "nothing").SelectMany(static choice => choice.Split('+')))
                    Find(name); // so that a wrong name is told here, where it stands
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

    void AddDrawing(string name)
    {
        if (name == "marks" || drawings.Contains(name))
            return;
        drawings.Add(name);
        var job = folders.Job("maps");
        if (File.Exists(Path.Combine(folders.Content, MapTiles.PathOf(name))))
            tiles.AddRange(MapTiles.Read(job, name, new ArtFiles(job)));
        else
            Problem($"there is no content/{MapTiles.PathOf(name)}");
        problems.AddRange(job.Problems);
    }

    void Clear(int across, int down)
    {
        foreach (var layer in map.Layers)
            for (var y = top; y < Math.Min(top + down, map.Height); y++)
                for (var x = left; x < Math.Min(left + across, map.Width); x++)
                    map[layer, x, y] = 0;
        cleared.UnionWith(map.Places.Where(place => Cells(place, "x") - left is var x && Cells(place, "y") - top is var y && x >= 0 && x < across && y >= 0 && y < down));

        static int Cells(XElement place, string name) => (int)((double)place.Attribute(name)! / Cell);
    }

    void DrawRow(string kind, string row, int y)
    {
        for (var x = 0; x < row.Length; x++)
        {
            if (row[x] is ' ' or '_')
                continue;
            if (kind is "heights" or "enemies")
                Draw(kind, x, y, map.NumberOf("marks", char.IsAsciiDigit(row[x]) ? row[x] - '0' : char.IsAsciiLetterLower(row[x]) ? row[x] - 'a' + 10 : row[x] - 'A' + 36));
            else if (!keys.TryGetValue(row[x], out var choices))
                Problem($"'{row[x]}' has no key: write a line \"key {row[x]} PICTURE\" above");
            else
                Draw(kind, x, y, choices[MapSketch.Scatter(x, y, choices.Length)]);
        }
    }

    /// <summary>A picture, or several, one on the other.</summary>
    void Draw(string kind, int x, int y, string names)
    {
        if (names == "nothing")
            Draw(kind, x, y);
        else
            Draw(kind, x, y, [.. names.Split('+').Select(Find)]);
    }

    /// <summary>The first picture of a cell takes away what was there on layers of this kind.</summary>
    void Draw(string kind, int x, int y, params uint[] numbers)
    {
        (x, y) = (left + x, top + y);
        if (drawn.Add((kind, x, y)))
            foreach (var layer in map.Layers.Where(layer => layer.Kind == kind || (kind == "ground" && layer.Kind == "cover")))
                map[layer, x, y] = 0;
        foreach (var (depth, number) in numbers.Index())
            Put(kind == "ground" && depth > 0 ? "cover" : kind, x, y, number);
    }

    /// <summary>On the lowest layer of that kind where the cell is free.</summary>
    void Put(string kind, int x, int y, uint number)
    {
        var layer = map.Layers.Find(layer => layer.Kind == kind && map[layer, x, y] == 0)
            ?? map.AddLayer(kind, map.Layers.FindLastIndex(layer => Array.IndexOf(order, layer.Kind) <= Array.IndexOf(order, kind)) + 1);
        map[layer, x, y] = number;
    }

    uint Find(string name)
    {
        var plain = name.TrimEnd('~');
        if (tiles.Find(tile => tile.Name == plain || tile.FullName == plain) is { } tile)
            return map.NumberOf(tile.Drawing, tile.Id) | (name.EndsWith('~') ? Mirrored : 0);
        Problem($"there is no picture '{plain}' in {string.Join(", ", drawings.Select(static drawing => $"content/{MapTiles.PathOf(drawing)}"))}; "
            + $"the nearest is '{tiles.Select(static tile => tile.Name).MinBy(tile => Spelling.Distance(plain, tile))}'");
        return 0;
    }

    /// <summary>A house of two floors as it is seen from the street, and its door.</summary>
    void DrawHouse(string roof, string name, int x, int y, int width, int door)
    {
        if (roof is not ("red" or "green" or "blue"))
        {
            Problem($"a roof is red, green or blue, but not '{roof}'");
            return;
        }
        Array.ForEach(["tiles", "town"], AddDrawing);
        var colour = roof == "red" ? "tiles/" : $"town/{roof}-";
        for (var i = 0; i < width; i++)
        {
            var side = i == 0 ? "-l" : i == width - 1 ? "-r" : "";
            var hasWindow = i != door && Math.Abs(i - door) % 2 == 0;
            Draw("things", x + i, y, colour + "ridge" + side);
            Draw("things", x + i, y + 1, colour + "roof" + side);
            Draw("things", x + i, y + 2, (side.Length > 0 ? "town/upper" + side : hasWindow ? "town/upper-window" : "town/upper-beams") + "+tiles/eave");
            Draw("things", x + i, y + 3, "tiles/" + (side.Length > 0 ? "house" + side : i == door ? "door" : hasWindow ? "window" : "house-wall"));
            Draw("things", x + i, y + 4, "tiles/house-shadow");
        }
        Place(["door", name + "-door", $"{x + door}", $"{y + 3}", $"to={name}-way-out", "out=down"]);
    }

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
            place.Add(new XElement("properties", more.Select(static word => TmxDocument.Property(word.Split('=')[0], word[(word.IndexOf('=') + 1)..]))));
        map.Place(place);
        Placed.Add(words[1]);
    }
}
