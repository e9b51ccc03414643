using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// Tile sets for Tiled, with their pictures: artifacts/resources/tiled. The game doesn't read them. The set "marks" has numbers,
/// for heights and areas of enemies.
/// </summary>
public sealed class TiledTiles : IMaker
{
    const int Cell = MapPlaces.CellSize, Marks = 64;

    public string Sources => "art/map/*.tiles";

    public void Make(Job job)
    {
        var art = new ArtFiles(job);
        var tiles = MapTiles.Read(job, job.Name, art);
        if (job.Problems.Count > 0)
            return;
        var set = new XElement("tileset", new XAttribute("name", job.Name), new XAttribute("tilewidth", Cell), new XAttribute("tileheight", Cell),
            new XAttribute("tilecount", tiles.Count), new XAttribute("columns", 0));
        using var pictures = new TilePictures(art);
        foreach (var tile in tiles)
        {
            if (pictures.Drawing(tile.FullName) is not { } drawing)
                continue;
            var file = $"{job.Name}/{tile.Name}.png";
            var (width, height) = ((int)MathF.Ceiling(drawing.Width), (int)MathF.Ceiling(drawing.Height));
            job.WritePart(tile.Name, drawing.Source ?? "", () => job.Write("tiled/" + file, Smaller(pictures.Find(tile.FullName)!, width, height)));
            set.Add(Tile(tile.Id, tile.Use.ToString().ToLowerInvariant(), file, width, height));
        }
        job.Write($"tiled/{job.Name}.tsx", set.ToString());
        if (job.Name == "tiles")
            WriteMarks(job);
    }

    /// <summary>Made from what the game shows: reading a drawing takes longest.</summary>
    static byte[] Smaller(SKBitmap picture, int width, int height)
    {
        using var image = SKImage.FromBitmap(picture);
        using var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.DrawImage(image, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        return PictureMaker.Encode(pixels);
    }

    static XElement Tile(int id, string use, string file, int width, int height)
        => new("tile", new XAttribute("id", id), new XAttribute("type", use),
            new XElement("image", new XAttribute("source", file), new XAttribute("width", width), new XAttribute("height", height)));

    static void WriteMarks(Job job)
    {
        var set = new XElement("tileset", new XAttribute("name", "marks"), new XAttribute("tilewidth", Cell), new XAttribute("tileheight", Cell),
            new XAttribute("tilecount", Marks), new XAttribute("columns", 0));
        using var font = new SKFont(SKTypeface.Default, 30);
        for (var number = 0; number < Marks; number++)
        {
            using var pixels = new SKBitmap(Cell, Cell);
            using (var canvas = new SKCanvas(pixels))
            using (var paint = new SKPaint { Color = SKColor.FromHsv(number * 47 % 360, 70, 90, 110) })
            using (var ink = new SKPaint { Color = SKColors.White, IsAntialias = true })
            {
                canvas.Clear(SKColors.Transparent);
                canvas.DrawRect(1, 1, Cell - 2, Cell - 2, paint);
                canvas.DrawText(number.ToString(CultureInfo.InvariantCulture), Cell / 2f, Cell / 2f + 11, SKTextAlign.Center, font, ink);
            }
            job.Write($"tiled/marks/{number}.png", PictureMaker.Encode(pixels));
            set.Add(Tile(number, "mark", $"marks/{number}.png", Cell, Cell));
        }
        job.Write("tiled/marks.tsx", set.ToString());
    }
}
