using System.Collections.Concurrent;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>Pictures of tiles ("town/well") in the size of the sheets, each drawn once.</summary>
public sealed class TilePictures(ArtFiles art) : IDisposable
{
    readonly ConcurrentDictionary<string, SKImage?> images = [];

    public SKImage? Find(string tile) => images.GetOrAdd(tile, Draw);

    SKImage? Draw(string tile)
    {
        var (drawing, name) = tile.Split('/') is [var before, var after] ? (before, after) : ("", tile);
        if (art.Find($"map/{drawing}.svg#{name}", 0) is not { } picture)
            return null;
        using var pixels = picture.Render((int)MathF.Ceiling(picture.Width * PartSheet.Scale), (int)MathF.Ceiling(picture.Height * PartSheet.Scale));
        return SKImage.FromBitmap(pixels);
    }

    public void Dispose()
    {
        foreach (var image in images.Values)
            image?.Dispose();
    }
}
