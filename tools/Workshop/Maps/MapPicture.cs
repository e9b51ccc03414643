using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A whole map as a picture: the small one that the game shows in a corner, and larger ones to look at.</summary>
public static class MapPicture
{
    /// <param name="pixels">For each cell, each way.</param>
    public static byte[] Draw(TiledMap map, MapCells cells, TilePictures pictures, int pixels)
    {
        const int Size = MapPlaces.CellSize * PartSheet.Scale;
        using var page = new SKBitmap(new SKImageInfo(map.Width * pixels, map.Height * pixels, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(page);
        using var cell = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var cellCanvas = new SKCanvas(cell);
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        for (var i = 0; i < map.Width * map.Height; i++)
        {
            cellCanvas.Clear(SKColors.Transparent);
            PartSheet.DrawPieces(cellCanvas, cells.Ground[i].Concat(cells.Things[i]).Concat(cells.Above[i]), 0, 0, pictures.Find);
            using var image = SKImage.FromBitmap(cell);
            canvas.DrawImage(image, SKRect.Create(i % map.Width * pixels, i / map.Width * pixels, pixels, pixels), sampling);
        }
        canvas.Flush();
        return PictureMaker.Encode(page);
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
