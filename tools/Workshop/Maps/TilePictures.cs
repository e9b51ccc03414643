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

    /// <summary>The name of a picture for large areas: the rim of a wide tile, which shows the leaves of that as they go on there.</summary>
    public static string RimOf(string rim, string tile) => $"{rim} {tile}";

    /// <summary>All that a tile is drawn of: when it is the same, the picture is.</summary>
    public string? SourceOf(string tile) => tile.Split(' ') is [var rim, var solid] ? SourceOf(rim) + SourceOf(solid) + SourceOf(MapTile.Wide(solid)) : Drawing(tile)?.Source;

    /// <summary>What stands in a tile's place at night: "house/window-night". Null for most.</summary>
    public string? NightOf(string tile) => nights.GetOrAdd(tile, tile => tile.Split('/') is [var drawing, var name] && art.Has($"map/{drawing}.svg", name + "-night") ? tile + "-night" : null);

    public ArtPicture? Drawing(string tile)
    {
        lock (art) // one that shows a map is put together from many others
            return drawings.GetOrAdd(tile, tile => art.Find($"map/{tile.Replace("/", ".svg#")}", 0));
    }

    SKImage? Draw(string tile)
    {
        if (tile.Split(' ') is [var rim, var solid])
            return Find(rim) is { } seen && Find(solid) is { } plain && Find(MapTile.Wide(solid)) is { } wide ? Widen(seen, plain, wide) : null;
        if (Drawing(tile) is not { } picture)
            return null;
        using var pixels = picture.Render((int)MathF.Ceiling(picture.Width * PartSheet.Scale), (int)MathF.Ceiling(picture.Height * PartSheet.Scale));
        return SKImage.FromBitmap(pixels);
    }

    /// <summary>Wherever a rim looks as the tile does in a single cell, the wide picture takes its place.</summary>
    static SKImage Widen(SKImage rim, SKImage plain, SKImage wide)
    {
        using SKBitmap all = SKBitmap.FromImage(wide), one = SKBitmap.FromImage(rim), other = SKBitmap.FromImage(plain);
        var (pixels, seen, repeated) = (all.Pixels, one.Pixels, other.Pixels);
        for (var i = 0; i < pixels.Length; i++)
            if (i / all.Width % one.Height * one.Width + i % all.Width % one.Width is var at && seen[at] != repeated[at])
                pixels[i] = seen[at];
        all.Pixels = pixels;
        return SKImage.FromBitmap(all);
    }

    public void Dispose()
    {
        foreach (var image in images.Values)
            image?.Dispose();
    }
}
