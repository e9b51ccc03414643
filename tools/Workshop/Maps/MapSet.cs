using System.Globalization;

namespace Valtena.Workshop.Maps;

/// <summary>Maps that share their pictures: content/maps/NAME.set.</summary>
public sealed class MapSet
{
    /// <summary>What high ground casts on lower ground. Names may end with *.</summary>
    public sealed record Rim(int Line, string[] High, string Drawing, string Name, string[] Low)
    {
        public bool IsHigh(string tile) => Matches(High, tile);

        public bool IsLow(string tile) => Matches(Low, tile);

    }

    /// <summary>Whether a tile is among those names, of which some may end with *.</summary>
    public static bool Matches(string[] names, string tile)
        => Array.Exists(names, name => name.EndsWith('*') ? tile.StartsWith(name[..^1], StringComparison.Ordinal) : name == tile);

    /// <summary>The rim of higher levels, and the grounds that it lies on.</summary>
    public Rim? Ledge { get; private set; }

    /// <summary>A map's source, the first part of its files' names, and its small picture.</summary>
    public sealed record Map(string Name, string Files, string MiniMap)
    {
        /// <summary>The world's files have shorter names.</summary>
        public string File(string kind) => Files + (Files.StartsWith("w0", StringComparison.Ordinal) ? kind.Replace("_cnv", "") : kind) + ".bytes";
    }

    /// <summary>What the game does with certain numbers of parts.</summary>
    public sealed class PartNumbers
    {
        /// <summary>Numbers that the game shows in turn in place of the first.</summary>
        public List<int[]> Moving { get; } = [];

        public List<(int[] Numbers, string[] Tiles)> Kept { get; } = [];

        public HashSet<int> Unused { get; } = [];
    }

    public string GroundPicture { get; private set; } = "";

    public string ThingsPicture { get; private set; } = "";

    /// <summary>What lies where there is no map.</summary>
    public string Void { get; private set; } = "";

    public List<Rim> Rims { get; } = [];

    public List<Map> Maps { get; } = [];

    public PartNumbers GroundNumbers { get; } = new();

    public PartNumbers ThingNumbers { get; } = new();

    /// <summary>Tiles that move: full name to the names of its pictures, itself first.</summary>
    public Dictionary<string, string[]> Moves { get; } = [];

    public Dictionary<(string, int), MapTile> Tiles { get; } = [];

    public Dictionary<string, MapTile> TilesByName { get; } = [];

    /// <param name="path">The set's file; without it the job's source.</param>
    public MapSet(Job job, string? path = null)
    {
        path ??= job.Source;
        var line = 0;
        foreach (var text in job.ReadText(path).Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && words[0][0] != '#' && !Read(job, words, line))
                job.Problem(path, line, $"'{text.Trim()}' is not understood; a line begins with pictures, tiles, void, rim, ledge, moving, move, numbers, unused or map");
        }
    }

    bool Read(Job job, string[] words, int line)
    {
        switch (words)
        {
            case ["pictures", var ground, var things]:
                (GroundPicture, ThingsPicture) = (ground, things);
                return true;
            case ["tiles", .. var drawings]:
                foreach (var tile in drawings.SelectMany(drawing => MapTiles.Read(job, drawing)))
                    Tiles[(tile.Drawing, tile.Id)] = TilesByName[tile.FullName] = tile;
                return true;
            case ["void", var name]:
                Void = name;
                return true;
            case ["rim", var high, var name, var low] when name.Split('/') is [var drawing, var piece]:
                Rims.Add(new(line, high.Split(','), drawing, piece, low.Split(',')));
                return true;
            case ["ledge", var name, var low] when name.Split('/') is [var drawing, var piece]:
                Ledge = new(line, [], drawing, piece, low.Split(','));
                return true;
            case ["moving", "ground", .. { Length: > 1 } parts]:
                return AddTo(GroundNumbers.Moving, parts);
            case ["moving", var all, "by", var size] when Numbers([all]) is { } row && int.TryParse(size, NumberStyles.None, CultureInfo.InvariantCulture, out var each) && each > 1:
                ThingNumbers.Moving.AddRange(row.Chunk(each));
                return true;
            case ["moving", .. { Length: > 1 } parts]:
                return AddTo(ThingNumbers.Moving, parts);
            case ["numbers", var numbers, var kept] when Numbers(numbers.Split(',')) is { } free:
                GroundNumbers.Kept.Add((free, kept.Split(',')));
                return true;
            case ["unused", "ground", var numbers] when Numbers(numbers.Split(',')) is { } none:
                GroundNumbers.Unused.UnionWith(none);
                return true;
            case ["unused", var numbers] when Numbers(numbers.Split(',')) is { } none:
                ThingNumbers.Unused.UnionWith(none);
                return true;
            case ["move", .. { Length: > 1 } pictures]:
                return Moves.TryAdd(pictures[0], pictures);
            case ["map", var name, var files, var miniMap]:
                Maps.Add(new(name, files, miniMap));
                return true;
            default:
                return false;
        }
    }

    static bool AddTo(List<int[]> rows, string[] words)
    {
        if (Numbers(words) is { } row)
            rows.Add(row);
        else
            return false;
        return true;
    }

    /// <summary>"12" and "20-24". Null when something else stands there.</summary>
    static int[]? Numbers(string[] words)
    {
        var numbers = new List<int>();
        foreach (var word in words)
            if (word.Split('-') is [var first, .. { Length: < 2 } last] && int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out var from)
                && int.TryParse(last.FirstOrDefault(first), NumberStyles.None, CultureInfo.InvariantCulture, out var to) && to >= from)
                numbers.AddRange(Enumerable.Range(from, to - from + 1));
            else
                return null;
        return [.. numbers];
    }
}
