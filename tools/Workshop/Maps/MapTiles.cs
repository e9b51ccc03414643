using System.Globalization;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>What a picture does to those who walk there (content/art/map/NAME.tiles tells what the words mean).</summary>
public enum TileUse
{
    Floor, Water, Stairs, Door, Solid, Block, Flat, Over, Bridge,
}

/// <summary>One picture of a drawing in content/art/map, with the number that it has in Tiled.</summary>
/// <param name="Light">The kind of light that it gives, 0 for none.</param>
public sealed record MapTile(string Drawing, int Id, string Name, TileUse Use, int Light = 0)
{
    public string FullName => $"{Drawing}/{Name}";
}

/// <summary>The tiles of one drawing: content/art/map/NAME.tiles.</summary>
public sealed class MapTiles
{
    /// <summary>Tile sets begin at these steps in a map, so that their numbers stay when one grows.</summary>
    public const int NumbersPerSet = 1000;

    public static string PathOf(string drawing) => $"art/map/{drawing}.tiles";

    public static List<MapTile> Read(Job job, string drawing)
    {
        var (path, line) = (PathOf(drawing), 0);
        var art = new ArtFiles(job);
        var tiles = new List<MapTile>();
        var numbers = new HashSet<int>();
        foreach (var text in job.ReadText(path).Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            var light = 0;
            if (words is not [var number, var name, var use, .. { Length: < 2 } more] || !int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
                || !Enum.TryParse<TileUse>(use, ignoreCase: true, out var known) || use.Any(char.IsAsciiDigit)
                || (more is [var kind] && !(kind.StartsWith("light-", StringComparison.Ordinal) && int.TryParse(kind["light-".Length..], out light))))
                job.Problem(path, line, $"'{text.Trim()}' is not understood; a tile is written as \"12 well block\", or \"44 lantern block light-3\"");
            else if (id >= NumbersPerSet || !numbers.Add(id))
                job.Problem(path, line, $"the number {id} is taken already, or is {NumbersPerSet} or more");
            else if (!art.Has($"map/{drawing}.svg", name))
                job.Problem(path, line, $"art/map/{drawing}.svg has no picture '{name}'");
            else
                tiles.Add(new(drawing, id, name, known, light));
        }
        return tiles;
    }
}
