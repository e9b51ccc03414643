using System.Globalization;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Single pictures, listed in content/art/NAME.list: resource name, picture, and if needed pixels for each unit (1 or 2,
/// the usual).
/// </summary>
public sealed class PictureMaker : IMaker
{
    public string Sources => "art/*.list";

    public void Make(Job job)
    {
        var art = new ArtFiles(job);
        var pictures = new List<(string Name, ArtPicture Picture, int Scale)>();
        var line = 0;
        foreach (var text in job.ReadText().Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith('#'))
                continue;
            if (words is not ([_, _] or [_, _, "1" or "2"]))
                job.Problem(line, "a line is: resource name, picture, and 1 or 2 pixels for each unit");
            else if (art.Find(words[1], line) is { } picture)
            {
                var scale = words.Length == 3 ? int.Parse(words[2], CultureInfo.InvariantCulture) : 2;
                pictures.Add((words[0], picture, scale));
            }
        }
        var files = new (string Name, byte[] Content)[pictures.Count][];
        Parallel.For(0, files.Length, i =>
        {
            var (name, picture, scale) = pictures[i];
            using var pixels = picture.Render((int)MathF.Ceiling(picture.Width * scale), (int)MathF.Ceiling(picture.Height * scale));
            files[i] = [.. FilesOf(name, scale, pixels)];
        });
        foreach (var (name, content) in files.SelectMany(static own => own))
            job.Write(name, content);
    }

    /// <summary>The file's name tells the game how many pixels a unit has.</summary>
    public static string FileName(string resource, int scale) => scale == 1 ? $"{resource}.png" : $"{resource}@{scale}x.png";

    /// <summary>Adds a picture to a job.</summary>
    public static void Write(Job job, string resource, int scale, SKBitmap picture)
    {
        foreach (var (name, content) in FilesOf(resource, scale, picture))
            job.Write(name, content);
    }

    /// <summary>
    /// A picture with two pixels for each unit comes in half its size, too: windows of the usual size show no more, and read it four
    /// times as fast.
    /// </summary>
    static IEnumerable<(string Name, byte[] Content)> FilesOf(string resource, int scale, SKBitmap picture)
    {
        yield return (FileName(resource, scale), Encode(picture));
        if (scale != 2 || picture.Width % 2 + picture.Height % 2 > 0)
            yield break;
        using var half = new SKBitmap(picture.Info.WithSize(picture.Width / 2, picture.Height / 2));
        picture.ScalePixels(half, new SKSamplingOptions(SKFilterMode.Linear)); // each pixel is the mean of four
        yield return (FileName(resource, 1), Encode(half));
    }

    /// <summary>
    /// As a PNG. Comparing each row with the one above packs drawings about as well as trying all ways, takes half the time, and
    /// the game reads them faster.
    /// </summary>
    public static byte[] Encode(SKBitmap picture)
    {
        using var full = InFullColors(picture);
        using var pixels = full.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 4))!;
        return data.ToArray();
    }

    /// <summary>Colours as they are without what shines through, by how much they cover and what is left of them; rounded as the encoder does.</summary>
    static readonly byte[] fullColors = [.. Enumerable.Range(0, 256 * 256).Select(static i => (byte)MathF.Round((i & 0xFF) * Unit * (1 / ((i >> 8) * Unit)) * 255))];

    const float Unit = 1 / 255f;

    /// <summary>A PNG has full colours also where one can see through. The encoder takes as long for them as for all the rest.</summary>
    static SKBitmap InFullColors(SKBitmap picture)
    {
        const uint Opaque = 255 << 8;
        var full = new SKBitmap(picture.Info.WithAlphaType(SKAlphaType.Unpremul));
        picture.GetPixelSpan().CopyTo(full.GetPixelSpan());
        foreach (ref var pixel in MemoryMarshal.Cast<byte, uint>(full.GetPixelSpan()))
            if (pixel >> 24 << 8 is > 0 and < Opaque and var row)
                pixel = pixel & 0xFF000000 | (uint)fullColors[row | pixel >> 16 & 0xFF] << 16 | (uint)fullColors[row | pixel >> 8 & 0xFF] << 8 | fullColors[row | pixel & 0xFF];
        return full;
    }
}
