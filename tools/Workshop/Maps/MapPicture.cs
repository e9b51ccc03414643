using System.Text;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A whole map as a picture: the small one that the game shows in a corner, and larger ones to look at.</summary>
public static class MapPicture
{
    /// <summary>As a picture for sheets and scenes, with a unit for each cell. Null when something is wrong with the map.</summary>
    public static ArtPicture? Find(Job job, ArtFiles art, string name)
    {
        const int Pixels = 12;
        if (DrawnMap.Read(job, art, name) is not var (map, _, cells))
            return null;
        return new(map.Width, map.Height, canvas =>
        {
            using var pictures = new TilePictures(art);
            using var page = Paint(map, cells, pictures, Pixels);
            using var image = SKImage.FromBitmap(page);
            canvas.DrawImage(image, SKRect.Create(map.Width, map.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }) { Source = MadeOf(map, cells, new(art)), Drawn = job.Drawn };
    }

    /// <summary>All that the picture is made of: what lies in each cell, and what that is drawn of.</summary>
    static string MadeOf(TiledMap map, MapCells cells, TilePictures pictures)
    {
        var kinds = new Dictionary<string, int>(); // many cells are alike
        var text = new StringBuilder($"{map.Width} {map.Height}");
        for (var i = 0; i < map.Width * map.Height; i++)
        {
            var kind = string.Join('|', PiecesAt(cells, i, isLate: false));
            kinds.TryAdd(kind, kinds.Count);
            text.Append(' ').Append(kinds[kind]);
        }
        foreach (var kind in kinds.Keys)
            text.Append('\n').Append(kind);
        foreach (var tile in Enumerable.Range(0, map.Width * map.Height).SelectMany(i => PiecesAt(cells, i, isLate: false)).Select(static piece => piece.Tile).Distinct())
            text.Append('\n').Append(pictures.SourceOf(tile));
        return text.ToString();
    }

    static IEnumerable<Piece> PiecesAt(MapCells cells, int cell, bool isLate)
        => [.. cells.Ground[cell], .. cells.Things[cell], .. isLate ? cells.Late[cell] : [], .. cells.Above[cell]];

    /// <param name="pixels">For each cell, each way.</param>
    /// <param name="wide">Shows the wide pictures of this set, which are too fine for a small map.</param>
    /// <param name="isLate">With the land that rises late in the story.</param>
    public static byte[] Draw(TiledMap map, MapCells cells, TilePictures pictures, int pixels, MapSet? wide = null, bool isLate = false)
    {
        using var page = Paint(map, cells, pictures, pixels, wide, isLate);
        return PictureMaker.Encode(page);
    }

    static SKBitmap Paint(TiledMap map, MapCells cells, TilePictures pictures, int pixels, MapSet? wide = null, bool isLate = false)
    {
        var page = new SKBitmap(new SKImageInfo(map.Width * pixels, map.Height * pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        // many cells are alike
        foreach (var (image, same) in Enumerable.Range(0, map.Width * map.Height).GroupBy(i => string.Join('|', Seen(i))).AsParallel().Select(same => (DrawCell(Seen(same.First()), pictures, pixels), same)))
        {
            foreach (var i in same)
                canvas.DrawImage(image, i % map.Width * pixels, i / map.Width * pixels, SKSamplingOptions.Default);
            image.Dispose();
        }
        canvas.Flush();
        return page;

        IEnumerable<Piece> Seen(int cell)
        {
            var pieces = PiecesAt(cells, cell, isLate);
            return wide == null ? pieces : PartSheet.PiecesAt(pieces, wide, cell % map.Width, cell / map.Width);
        }
    }

    static SKImage DrawCell(IEnumerable<Piece> pieces, TilePictures pictures, int pixels)
    {
        using var cell = new SKBitmap(new SKImageInfo(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(cell))
        using (var image = SKImage.FromPixelCopy(PartSheet.Cell, PartSheet.DrawCell(pieces, pictures.Find)))
            canvas.DrawImage(image, SKRect.Create(pixels, pixels), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return SKImage.FromBitmap(cell);
    }

    /// <summary>Draws all maps of content/maps into a folder.</summary>
    public static bool DrawAll(Folders folders, string target, int pixels)
    {
        var folder = Path.Combine(folders.Content, "maps");
        var missing = 0;
        Parallel.ForEach(Directory.Exists(folder) ? Directory.GetFiles(folder, "*.tmx").Select(Path.GetFileNameWithoutExtension) : [], name =>
        {
            if (Draw(folders, name!, pixels) is (var picture, _))
                File.WriteAllBytes(Path.Combine(target, $"map-{name}.png"), picture);
            else
                Interlocked.Increment(ref missing);
        });
        return missing == 0;
    }

    /// <summary>One map by its name; null when it can't be read.</summary>
    public static (byte[] Picture, DrawnMap Map)? Draw(Folders folders, string name, int pixels)
    {
        var job = folders.Job(MapPlaces.PathOf(name));
        var art = new ArtFiles(job);
        if (DrawnMap.Read(job, art, name) is not { } drawn)
            return null;
        using var pictures = new TilePictures(art);
        return (Draw(drawn.Map, drawn.Cells, pictures, pixels, drawn.Set, isLate: true), drawn);
    }
}
