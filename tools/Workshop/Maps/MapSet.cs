using System.Globalization;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>The pictures and rims that several maps share: content/maps/NAME.set. A map names its set; what it alone needs may lie in a drawing of its own name.</summary>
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

    /// <summary>Whether a cell shows one of those tiles; "road+desert-*" is a road with such a rim over it.</summary>
    public static bool Matches(string[] names, IReadOnlyList<Piece> pieces)
        => Array.Exists(names, name => name.Split('+') is [var ground, .. var over] && Matches([ground], pieces[0].Tile)
            && Array.TrueForAll(over, rim => pieces.Skip(1).Any(piece => Matches([rim], piece.Tile))));

    /// <summary>The rim of higher levels, and the grounds that it lies on.</summary>
    public Rim? Ledge { get; private set; }

    /// <summary>What lies where there is no map.</summary>
    public string Void { get; private set; } = "";

    public List<Rim> Rims { get; } = [];

    /// <summary>The game's name for such places, "m0": a new map finds its set by it.</summary>
    public string Game { get; private set; } = "";

    /// <summary>Numbers of parts that mean something to the game, and the tiles that are to have them.</summary>
    public List<(int[] Numbers, string[] Tiles)> KeptGround { get; } = [];

    public List<(int[] Numbers, string[] Tiles)> KeptThings { get; } = [];

    /// <summary>Parts of the ground that the game names itself: they are there even where no cell shows them.</summary>
    public List<(int Number, MapTile Tile)> Named { get; } = [];

    public HashSet<int> UnusedGround { get; } = [];

    public HashSet<int> UnusedThings { get; } = [];

    /// <summary>Tiles and rims that move: full name to the full names of its pictures, itself first.</summary>
    public Dictionary<string, string[]> Moves { get; } = [];

    /// <summary>Tiles and rims with a picture for large areas, and its name.</summary>
    public Dictionary<string, string> Wide { get; } = [];

    /// <summary>Tiles in which one sees people, and whether their outermost cells are a rim in which one doesn't.</summary>
    public Dictionary<string, bool> Mirrors { get; } = [];

    public Dictionary<(string Drawing, int Id), MapTile> Tiles { get; } = [];

    /// <summary>Tiles that do something with those who stand on them.</summary>
    readonly Dictionary<string, TileEffect> effects = [];

    public TileEffect EffectOf(Piece piece) => effects.GetValueOrDefault(piece.Tile);

    readonly Job job;
    readonly ArtFiles art;

    public static string PathOf(string name) => $"maps/{name}.set";

    /// <param name="own">A drawing of the map alone, which may be missing.</param>
    public MapSet(Job job, ArtFiles art, string name, string own)
    {
        (this.job, this.art) = (job, art);
        Read(name);
        if (!Tiles.Keys.Any(tile => tile.Drawing == own) && job.TryRead(MapTiles.PathOf(own)) != null)
            AddTiles(own);
    }

    void Read(string name)
    {
        var (path, line) = (PathOf(name), 0);
        foreach (var text in job.ReadText(path).Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && words[0][0] != '#' && !Read(words, line))
                job.Problem(path, line, $"'{text.Trim()}' is not understood; a line begins with game, with, tiles, void, rim, ledge, part, numbers or unused");
        }
    }

    bool Read(string[] words, int line)
    {
        switch (words)
        {
            case ["game", var places]:
                Game = places;
                return true;
            case ["with", var other]:
                Read(other);
                return true;
            case ["tiles", .. var drawings]:
                Array.ForEach(drawings, AddTiles);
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
            case ["part", var numbers, var name] when Numbers(numbers) is { } named && Tiles.Values.FirstOrDefault(tile => tile.FullName == name) is { } tile:
                Named.AddRange(named.Select(number => (number, tile)));
                return true;
            case ["numbers", "ground" or "things", var numbers, var kept] when Numbers(numbers) is { } free:
                (words[1] == "ground" ? KeptGround : KeptThings).Add((free, kept.Split(',')));
                return true;
            case ["unused", "ground", var numbers] when Numbers(numbers) is { } none:
                UnusedGround.UnionWith(none);
                return true;
            case ["unused", "things", var numbers] when Numbers(numbers) is { } none:
                UnusedThings.UnionWith(none);
                return true;
            default:
                return false;
        }
    }

    void AddTiles(string drawing)
    {
        if (Tiles.Keys.Any(tile => tile.Drawing == drawing))
            return;
        foreach (var tile in MapTiles.Read(job, drawing, art))
        {
            Tiles[(tile.Drawing, tile.Id)] = tile;
            if (tile.Effect != TileEffect.None)
                effects[tile.FullName] = tile.Effect;
            if (tile.IsWide)
                Wide[tile.FullName] = MapTile.Wide(tile.FullName);
            if (tile.Mirrors)
                Mirrors[tile.FullName] = tile.HasRim;
            if (tile.Pictures > 1)
                Moves[tile.FullName] = [.. tile.Movement.Select(name => $"{drawing}/{name}")];
        }
    }

    /// <summary>"12,20-24". Null when something else stands there.</summary>
    static int[]? Numbers(string text)
    {
        var numbers = new List<int>();
        foreach (var word in text.Split(','))
            if (word.Split('-') is [var first, .. { Length: < 2 } last] && int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out var from)
                && int.TryParse(last.FirstOrDefault(first), NumberStyles.None, CultureInfo.InvariantCulture, out var to) && to >= from)
                numbers.AddRange(Enumerable.Range(from, to - from + 1));
            else
                return null;
        return [.. numbers];
    }
}
