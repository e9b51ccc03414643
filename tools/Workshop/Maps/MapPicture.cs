using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A whole map as a picture: the small one that the game shows in a corner, and larger ones to look at.</summary>
public static class MapPicture
{
    /// <summary>As a picture for sheets and scenes, with a unit for each cell. Null when the set has no such map.</summary>
    public static ArtPicture? Find(Job job, ArtFiles art, string path, string name)
    {
        const int Pixels = 6;
        var set = new MapSet(job, path);
        if (!set.Maps.Exists(map => map.Name == name))
            return null;
        var map = new TiledMap(job, name);
        using var pictures = new TilePictures(art);
        using var page = Paint(map, new MapCells(job, map, set, art), pictures, Pixels);
        var image = SKImage.FromBitmap(page);
        return new(map.Width, map.Height, canvas => canvas.DrawImage(image, SKRect.Create(map.Width, map.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));
    }

    /// <param name="pixels">For each cell, each way.</param>
    public static byte[] Draw(TiledMap map, MapCells cells, TilePictures pictures, int pixels)
    {
        using var page = Paint(map, cells, pictures, pixels);
        return PictureMaker.Encode(page);
    }

    static SKBitmap Paint(TiledMap map, MapCells cells, TilePictures pictures, int pixels)
    {
        var page = new SKBitmap(new SKImageInfo(map.Width * pixels, map.Height * pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        var drawn = new Dictionary<string, SKImage>(); // many cells are alike
        for (var i = 0; i < map.Width * map.Height; i++)
        {
            var pieces = cells.Ground[i].Concat(cells.Things[i]).Concat(cells.Above[i]);
            var key = string.Join('|', pieces);
            if (!drawn.TryGetValue(key, out var cell))
                drawn[key] = cell = DrawCell(pieces, pictures, pixels);
            canvas.DrawImage(cell, i % map.Width * pixels, i / map.Width * pixels, SKSamplingOptions.Default);
        }
        foreach (var cell in drawn.Values)
            cell.Dispose();
        canvas.Flush();
        return page;
    }

    static SKImage DrawCell(IEnumerable<Piece> pieces, TilePictures pictures, int pixels)
    {
        const int Size = MapPlaces.CellSize * PartSheet.Scale;
        using var large = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(large))
            PartSheet.DrawPieces(canvas, pieces, 0, 0, pictures.Find);
        using var cell = new SKBitmap(new SKImageInfo(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(cell))
        using (var image = SKImage.FromBitmap(large))
            canvas.DrawImage(image, SKRect.Create(pixels, pixels), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return SKImage.FromBitmap(cell);
    }

    /// <summary>Draws all maps of content/maps into a folder.</summary>
    public static IEnumerable<string> DrawAll(Folders folders, string target, int pixels)
    {
        var problems = new List<string>();
        foreach (var (set, job) in Sets(folders))
        {
            using var pictures = new TilePictures(new ArtFiles(job));
            foreach (var one in set.Maps)
                File.WriteAllBytes(Path.Combine(target, $"map-{one.Name}.png"), Draw(job, set, one.Name, pictures, pixels));
            problems.AddRange(job.Problems);
        }
        return problems;
    }

    /// <summary>One map by its name, and what is wrong with it.</summary>
    public static (byte[]? Picture, List<string> Problems) Draw(Folders folders, string name, int pixels)
    {
        foreach (var (set, job) in Sets(folders))
            if (set.Maps.Exists(map => map.Name == name))
            {
                using var pictures = new TilePictures(new ArtFiles(job));
                return (Draw(job, set, name, pictures, pixels), job.Problems);
            }
        return (null, [$"no .set in content/maps names a map '{name}'"]);
    }

    static byte[] Draw(Job job, MapSet set, string name, TilePictures pictures, int pixels)
    {
        var map = new TiledMap(job, name);
        var cells = new MapCells(job, map, set, new ArtFiles(job));
        MapChecks.Check(job, map, cells);
        return Draw(map, cells, pictures, pixels);
    }

    static IEnumerable<(MapSet, Job)> Sets(Folders folders)
    {
        var folder = Path.Combine(folders.Content, "maps");
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.set") : [];
        foreach (var file in files.Order())
        {
            var job = new Job(folders.Content, "maps/" + Path.GetFileName(file));
            yield return (new MapSet(job), job);
        }
    }
}
