using System.Globalization;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>What a picture does to those who walk there (content/art/map/README.md tells what the words mean).</summary>
public enum TileUse
{
    Floor, Water, Stairs, Door, Solid, Block, Flat, Over, Bridge,
}

/// <summary>What a ground does with those who stand on it.</summary>
public enum TileEffect
{
    None, Slips, Hurts, CarriesRight, CarriesUp, CarriesLeft, CarriesDown,
}

/// <summary>One picture of a drawing in content/art/map, with the number that it has in Tiled.</summary>
/// <param name="Light">The kind of light that it gives, 0 for none.</param>
/// <param name="Pictures">How many pictures show its movement, itself the first.</param>
/// <param name="Mirrors">Whether one sees people in it, upside down.</param>
/// <param name="HasRim">Whether its outermost cells are the rim of what mirrors.</param>
/// <param name="IsWide">Whether large areas of it show NAME-wide, three cells wide and high, over and over.</param>
public sealed record MapTile(string Drawing, int Id, string Name, TileUse Use, int Light = 0, int Pictures = 1, TileEffect Effect = TileEffect.None, bool IsWide = false, bool Mirrors = false, bool HasRim = false)
{
    public string FullName => $"{Drawing}/{Name}";

    /// <summary>What is drawn for a tile in large areas.</summary>
    public static string Wide(string name) => name + "-wide";

    /// <summary>The pictures of its movement: water-1, water-2; windmill, windmill-2, windmill-3 …</summary>
    public string[] Movement => [Name, .. Enumerable.Range(2, Pictures - 1).Select(number => (Name[^1] == '1' ? Name[..^1] : Name + "-") + number)];
}

/// <summary>The tiles of one drawing: content/art/map/NAME.tiles.</summary>
public static class MapTiles
{
    /// <summary>Tile sets begin at these steps in a map, so that their numbers stay when one grows.</summary>
    public const int NumbersPerSet = 1000;

    public static string PathOf(string drawing) => $"art/map/{drawing}.tiles";

    public static List<MapTile> Read(Job job, string drawing, ArtFiles art)
    {
        var (path, line) = (PathOf(drawing), 0);
        var tiles = new List<MapTile>();
        var numbers = new HashSet<int>();
        foreach (var text in job.ReadText(path).Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            if (Tile(drawing, words) is not { } tile)
                job.Problem(path, line, $"'{text.Trim()}' is not understood; a tile is written as \"12 well block\", \"44 lantern block light-3\", \"6 water-1 water moves-2\" or \"3 ice floor slips\"");
            else if (tile.Id >= NumbersPerSet || !numbers.Add(tile.Id))
                job.Problem(path, line, $"the number {tile.Id} is taken already, or is {NumbersPerSet} or more");
            else if (Array.Find(tile.IsWide ? [tile.Name, MapTile.Wide(tile.Name)] : tile.Movement, name => !art.Has($"map/{drawing}.svg", name)) is { } missing)
                job.Problem(path, line, $"art/map/{drawing}.svg has no picture '{missing}'");
            else
                tiles.Add(tile);
        }
        return tiles;
    }

    static MapTile? Tile(string drawing, string[] words)
    {
        if (words is not [var number, var name, var use, .. var more] || Number(number) is not { } id || use.Any(char.IsAsciiDigit) || !Enum.TryParse<TileUse>(use, ignoreCase: true, out var known))
            return null;
        var tile = new MapTile(drawing, id, name, known);
        foreach (var word in more)
            switch (word.Split('-'))
            {
                case ["light", var kind] when Number(kind) is { } light:
                    tile = tile with { Light = light };
                    break;
                case ["moves", var count] when Number(count) is > 1 and var pictures:
                    tile = tile with { Pictures = pictures };
                    break;
                case ["wide"]:
                    tile = tile with { IsWide = true };
                    break;
                case ["mirrors"]:
                    tile = tile with { Mirrors = true };
                    break;
                case ["mirrors", "inside"]:
                    tile = tile with { Mirrors = true, HasRim = true };
                    break;
                default:
                    if (word.Any(char.IsAsciiDigit) || !Enum.TryParse<TileEffect>(word.Replace("-", ""), ignoreCase: true, out var effect) || known is not (TileUse.Floor or TileUse.Flat))
                        return null;
                    tile = tile with { Effect = effect };
                    break;
            }
        return tile;
    }

    static int? Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
