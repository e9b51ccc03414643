using System.Numerics;
using SkiaSharp;

namespace Valtena.Engine;

/// <summary>The file of a picture that is read when somebody needs its pixels, as often as that happens. Any thread may read.</summary>
/// <param name="half">The same picture in half its width and height, in a file that is read four times as fast; null when there is none.</param>
sealed unsafe class PictureSource(string path, string? half, string name)
{
    public bool HasHalf => half != null;

    /// <summary>All pixels, red first; null when the file cannot be read.</summary>
    public byte[]? ReadPixels() => Try(path, () => PictureFile.Decode(File.ReadAllBytes(path), name)?.Pixels);

    /// <summary>The pixels for the graphics card, of the whole picture or of its half; null when the file cannot be read.</summary>
    public PixelBlock? Read(bool wantsHalf)
    {
        var file = wantsHalf && half != null ? half : path;
        return Try(file, () => Decode(file));
    }

    static PixelBlock? Decode(string file)
    {
        using var content = File.OpenRead(file);
        using var codec = SKCodec.Create(content);
        if (codec == null)
            return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        var block = new PixelBlock(info.Width, info.Height);
        if (codec.GetPixels(info, (nint)block.Row(0)) is SKCodecResult.Success or SKCodecResult.IncompleteInput)
            return block;
        block.Dispose();
        return null;
    }

    /// <summary>Sheets are large, and of some only a little is kept: one after the other needs less memory.</summary>
    static readonly Lock readsStrips = new();

    /// <summary>Some strips of the whole picture below each other; null when the file cannot be read.</summary>
    /// <param name="strips">As bits, the uppermost is the lowest.</param>
    public PixelBlock? ReadStrips(uint strips, int rowsOfStrip)
    {
        using var turn = readsStrips.EnterScope();
        using var all = Read(wantsHalf: false);
        if (all == null)
            return null;
        var block = new PixelBlock(all.Width, BitOperations.PopCount(strips) * rowsOfStrip);
        for (int row = 0, top = 0; strips != 0; strips >>= 1, top += rowsOfStrip)
            if ((strips & 1) != 0)
            {
                all.Rows(top, Math.Min(rowsOfStrip, all.Height - top)).CopyTo(block.Rows(row, rowsOfStrip));
                row += rowsOfStrip;
            }
        return block;
    }

    static T? Try<T>(string file, Func<T?> read) where T : class
    {
        try
        {
            if (read() is { } whole)
                return whole;
            Log.Once($"Picture is damaged: {file}");
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Once($"Cannot read {file}: {problem.Message}");
        }
        return null;
    }
}
