using System.Security.Cryptography;
using System.Text;

namespace Valtena.Workshop;

/// <summary>What a file was when it was read. Size and time spare the reading when they are still the same.</summary>
public sealed record SourceState(long Size, long Time, string Hash)
{
    public static readonly SourceState Missing = new(-1, 0, "");

    /// <summary>Reads the file; the content is empty when there is none. For a pattern ("*.tsv") it is a list of the files that fit it.</summary>
    public static SourceState Read(string path, out byte[] content)
    {
        if (SourceList.IsPattern(path))
        {
            var folder = path.LastIndexOf('/', path.IndexOf('*')) + 1; // the project may lie elsewhere the next time
            content = Encoding.UTF8.GetBytes(string.Join('\n', SourceList.Find(path[..folder], path[folder..])));
            return new(content.Length, 0, Convert.ToHexString(SHA256.HashData(content)));
        }
        var info = new FileInfo(path);
        if (!info.Exists)
        {
            content = [];
            return Missing;
        }
        var time = info.LastWriteTimeUtc.Ticks;
        content = File.ReadAllBytes(path);
        return new(content.Length, time, Convert.ToHexString(SHA256.HashData(content)));
    }

    /// <summary>Null when the file's content is another one now; else its state with the present time.</summary>
    public SourceState? IfUnchanged(string path)
    {
        if (SourceList.IsPattern(path))
            return Read(path, out _) == this ? this : null;
        var info = new FileInfo(path);
        if (!info.Exists)
            return this == Missing ? this : null;
        if (info.Length != Size)
            return null;
        if (info.LastWriteTimeUtc.Ticks == Time)
            return this;
        var now = Read(path, out _);
        return now.Hash == Hash ? now : null;
    }
}
