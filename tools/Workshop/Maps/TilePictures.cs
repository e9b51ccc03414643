using System.Collections.Concurrent;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>Pictures of tiles ("town/well") in the size of the sheets, each drawn once.</summary>
public sealed class TilePictures(ArtFiles art) : IDisposable
{
    readonly ConcurrentDictionary<string, ArtPicture?> drawings = [];
    readonly ConcurrentDictionary<string, SKImage?> images = [];
    readonly ConcurrentDictionary<string, string?> nights = [];

    public SKImage? Find(string tile) => images.GetOrAdd(tile, Draw);

    /// <summary>All that a tile is drawn of: when it is the same, the picture is.</summary>
    public string? SourceOf(string tile) => Drawing(tile)?.Source;

    /// <summary>What stands in a tile's place at night: "house/window-night". Null for most.</summary>
    public string? NightOf(string tile) => nights.GetOrAdd(tile, tile => tile.Split('/') is [var drawing, var name] && art.Has($"map/{drawing}.svg", name + "-night") ? tile + "-night" : null);

    public ArtPicture? Drawing(string tile)
    {
        lock (art) // one that shows a map is put together from many others
            return drawings.GetOrAdd(tile, tile => art.Find($"map/{tile.Replace("/", ".svg#")}", 0));
    }

    SKImage? Draw(string tile)
    {
        if (Drawing(tile) is not { } picture)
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
