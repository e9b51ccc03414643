using System.Collections.Concurrent;
using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Finished drawings, kept beside the resources from one run to the next: most of a changed file is as it was. A drawing is
/// found by all that it is made of, so it is never out of date.
/// </summary>
public sealed class DrawnPictures
{
    static readonly ConcurrentDictionary<string, DrawnPictures> all = [];

    static readonly TimeSpan kept = TimeSpan.FromDays(30), noted = TimeSpan.FromDays(1);

    /// <summary>
    /// Several jobs may want a picture at once: one draws it, the others take what it has drawn. Each has a lock of its own, since
    /// some are put together from others.
    /// </summary>
    readonly ConcurrentDictionary<string, Lock> locks = [];

    readonly string folder;

    /// <summary>Drawings by their content: most are read for many sources.</summary>
    readonly ConcurrentDictionary<string, Lazy<SvgFile>> files = [];

    DrawnPictures(string folder) => this.folder = folder;

    public static DrawnPictures In(string folder) => all.GetOrAdd(folder, static folder => new(folder));

    public SvgFile Open(byte[] content)
        => files.GetOrAdd(Convert.ToHexString(SHA256.HashData(content)), _ => new(() => new(content, this))).Value;

    /// <param name="source">The whole drawing as text, with its size.</param>
    public SKBitmap Find(string source, int width, int height, Func<SKBitmap> draw)
    {
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes($"{width} {height} {typeof(Svg.Skia.SKSvg).Assembly.GetName().Version} {source}"));
        var path = Path.Combine(folder, Convert.ToHexString(hash));
        lock (locks.GetOrAdd(path, static _ => new()))
        {
            if (Read(path, width, height) is { } known)
                return known;
            var picture = draw();
            Write(path, picture);
            return picture;
        }
    }

    static SKBitmap? Read(string path, int width, int height)
    {
        var file = new FileInfo(path);
        if (!file.Exists)
            return null;
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        try
        {
            using (var pixels = new DeflateStream(file.OpenRead(), CompressionMode.Decompress))
                pixels.ReadExactly(PixelsOf(picture));
            if (DateTime.UtcNow - file.LastWriteTimeUtc > noted)
                file.LastWriteTimeUtc = DateTime.UtcNow;
            return picture;
        }
        catch (Exception error) when (error is IOException or InvalidDataException) // half a file, after a full disk for instance
        {
            picture.Dispose();
            return null;
        }
    }

    void Write(string path, SKBitmap picture)
    {
        Directory.CreateDirectory(folder);
        var unfinished = $"{path}.{Environment.ProcessId}~";
        using (var pixels = new DeflateStream(File.Create(unfinished), CompressionLevel.Fastest))
            pixels.Write(PixelsOf(picture));
        File.Move(unfinished, path, true);
    }

    static Span<byte> PixelsOf(SKBitmap picture) => MemoryMarshal.CreateSpan(ref MemoryMarshal.GetReference(picture.GetPixelSpan()), picture.ByteCount);

    /// <summary>Removes what nobody has asked for in a month.</summary>
    public void Clean()
    {
        if (Directory.Exists(folder))
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles().Where(static file => DateTime.UtcNow - file.LastWriteTimeUtc > kept))
                file.Delete();
    }
}
