using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>Pictures of tiles ("town/well") in the size of the sheets, each drawn once.</summary>
public sealed class TilePictures(ArtFiles art) : IDisposable
{
    readonly ConcurrentDictionary<string, ArtPicture?> drawings = [];
    readonly ConcurrentDictionary<string, SKBitmap?> images = [];
    readonly ConcurrentDictionary<string, string?> nights = [];

    public SKBitmap? Find(string tile) => images.GetOrAdd(tile, Draw);

    /// <summary>The name of a picture for large areas: the rim of a wide tile, which shows the leaves of that as they go on there.</summary>
    public static string RimOf(string rim, string tile) => $"{rim} {tile}";

    const char EndsWest = '<', EndsEast = '>';

    /// <summary>The name of a wall's shadow that ends in its cell. It does so round, as that of a house.</summary>
    public static string EndOf(string shade, bool west, bool east) => $"{shade}{(west ? EndsWest : "")}{(east ? EndsEast : "")}";

    /// <summary>All that a tile is drawn of: when it is the same, the picture is.</summary>
    public string? SourceOf(string tile) => tile.Split(' ') is [var rim, var solid] ? SourceOf(rim) + SourceOf(solid) + SourceOf(MapTile.Wide(solid)) : Drawing(tile)?.Source;

    /// <summary>What stands in a tile's place at night: "house/window-night". Null for most.</summary>
    public string? NightOf(string tile) => nights.GetOrAdd(tile, tile => tile.Split('/') is [var drawing, var name] && art.Has($"map/{drawing}.svg", name + "-night") ? tile + "-night" : null);

    public ArtPicture? Drawing(string tile)
    {
        lock (art) // one that shows a map is put together from many others
            return drawings.GetOrAdd(tile, tile => art.Find($"map/{tile.TrimEnd(EndsWest, EndsEast).Replace("/", ".svg#")}", 0));
    }

    SKBitmap? Draw(string tile)
    {
        if (tile.Split(' ') is [var rim, var solid])
            return Find(rim) is { } seen && Find(solid) is { } plain && Find(MapTile.Wide(solid)) is { } wide ? Widen(seen, plain, wide) : null;
        if (Drawing(tile) is not { } picture)
            return null;
        var pixels = picture.Render((int)MathF.Ceiling(picture.Width * PartSheet.Scale), (int)MathF.Ceiling(picture.Height * PartSheet.Scale));
        if (tile.Contains(EndsWest))
            RoundOff(pixels, 0, 1);
        if (tile.Contains(EndsEast))
            RoundOff(pixels, pixels.Width, -1);
        return pixels;
    }

    /// <summary>Takes away what lies outside of a curve from the wall's foot to the shadow's rim.</summary>
    static void RoundOff(SKBitmap shade, int from, int inwards)
    {
        using var canvas = new SKCanvas(shade);
        canvas.Translate(from, 0);
        canvas.Scale(inwards * PartSheet.Scale, PartSheet.Scale);
        using var outside = SKPath.ParseSvgPathData("M0 0H2Q4 14 24 14H0z");
        using var nothing = new SKPaint { BlendMode = SKBlendMode.Clear, IsAntialias = true };
        canvas.DrawPath(outside, nothing);
    }

    /// <summary>Wherever a rim looks as the tile does in a single cell, the wide picture takes its place.</summary>
    static SKBitmap Widen(SKBitmap rim, SKBitmap plain, SKBitmap wide)
    {
        var all = wide.Copy();
        Span<uint> pixels = PixelsOf(all), seen = PixelsOf(rim), repeated = PixelsOf(plain);
        var (width, side) = (all.Width, rim.Width);
        for (var i = 0; i < pixels.Length; i++)
            if (i / width % side * side + i % width % side is var at && seen[at] != repeated[at])
                pixels[i] = seen[at];
        return all;

        static Span<uint> PixelsOf(SKBitmap picture) => MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
    }

    public void Dispose()
    {
        foreach (var image in images.Values)
            image?.Dispose();
    }
}
