using System.Security.Cryptography;
using System.Text;

namespace Valtena.Engine;

/// <summary>
/// Files that belong together although they are several: what was paid with, and what was paid for. Small ones are only
/// noted down and go with the next file that is written, at the latest at the end of the frame. All of them stand in one
/// file first; whoever is ended while it is copied out goes on with that at the next start. It overwrites files that are whole,
/// so it ends with its own fingerprint.
/// </summary>
public sealed partial class PlayerFiles
{
    const string Journal = "unfinished";

    /// <summary>Newer than the files on the disk.</summary>
    readonly Dictionary<string, byte[]> waiting = [];

    bool isBegun, hasJournal;

    /// <summary>The last attempt left some of them: the next one comes with the next change.</summary>
    bool isRefused;

    /// <summary>They belong to a file that could not be written, and go with the next one that can.</summary>
    bool belongToNext;

    /// <summary>Notes a file down. It is there at once for whoever reads it.</summary>
    public void WriteSoon(string name, ReadOnlySpan<byte> content)
    {
        lock (writing)
        {
            TakeUpJournal();
            if (waiting.TryGetValue(name, out var noted) && noted.Length == content.Length)
                content.CopyTo(noted);
            else
                waiting[name] = content.ToArray();
            isRefused = false;
        }
    }

    /// <summary>Writes what was noted down. False when the old files had to stay.</summary>
    public bool WriteWaiting()
    {
        if (waiting.Count == 0)
            return true;
        lock (writing)
        {
            if (isRefused || belongToNext)
                return false;
            var isKept = WriteAll();
            isRefused = waiting.Count > 0;
            return isKept;
        }
    }

    /// <summary>The last file could not be written: what was noted down with it must not reach the disk alone, however small it is.</summary>
    public void KeepForNext()
    {
        lock (writing)
            belongToNext = waiting.Count > 0;
    }

    /// <summary>Nobody will write that file any more: of what was kept for it, this one stays as it is on the disk. False when nothing was kept.</summary>
    public bool TakeBack(string name)
    {
        lock (writing)
        {
            var isKept = belongToNext && !hasJournal && waiting.Remove(name);
            belongToNext = false;
            return isKept;
        }
    }

    /// <summary>Replaces a file as a whole, and all that were noted down with it. False when that was not possible; the old files are then untouched.</summary>
    public bool Write(string name, ReadOnlySpan<byte> content)
    {
        if (PlaceOf(name) == null)
            return false;
        lock (writing)
        {
            if (!TakeUpJournal())
                return false;
            waiting.Remove(name, out var before);
            var isAlone = waiting.Count == 0 && !hasJournal;
            if (!isAlone)
                waiting.Add(name, content.ToArray());
            if (isAlone ? WriteOne(name, content) : WriteAll())
            {
                belongToNext = false;
                return true;
            }
            waiting.Remove(name);
            if (before != null)
                waiting.Add(name, before);
            return false;
        }
    }

    /// <summary>Once the common file is on the disk, all count as written. What cannot be copied out yet goes on waiting.</summary>
    bool WriteAll()
    {
        if (!TakeUpJournal())
            return false;
        if (waiting.Count > 1 || hasJournal)
        {
            if (!WriteOne(Journal, Pack()))
                return false;
            hasJournal = true;
        }
        foreach (var (name, content) in waiting.ToArray())
            if (WriteOne(name, content))
                waiting.Remove(name);
        if (hasJournal && waiting.Count == 0)
            hasJournal = !DeleteOne(Journal);
        return hasJournal || waiting.Count == 0;
    }

    byte[] Pack()
    {
        using var all = new MemoryStream();
        using var writer = new BinaryWriter(all, Encoding.UTF8);
        foreach (var (name, content) in waiting)
        {
            writer.Write(name);
            writer.Write(content.Length);
            writer.Write(content);
        }
        writer.Flush();
        all.Write(SHA256.HashData(all.GetBuffer().AsSpan(0, (int)all.Length)));
        return all.ToArray();
    }

    /// <summary>False, and nothing is noted down, when it is not as it was written.</summary>
    bool Unpack(byte[] all)
    {
        var length = all.Length - SHA256.HashSizeInBytes;
        if (length <= 0 || !SHA256.HashData(all.AsSpan(0, length)).AsSpan().SequenceEqual(all.AsSpan(length)))
            return false;
        using var reader = new BinaryReader(new MemoryStream(all, 0, length), Encoding.UTF8);
        try
        {
            while (reader.BaseStream.Position < length)
            {
                var (name, size) = (reader.ReadString(), reader.ReadInt32());
                if ((uint)size > length - reader.BaseStream.Position)
                    throw new EndOfStreamException($"{name} has no {size} bytes");
                waiting[name] = reader.ReadBytes(size);
            }
            if (waiting.Keys.All(name => PlaceOf(name) != null))
                return true;
        }
        catch (Exception problem) when (problem is IOException or ArgumentException or FormatException)
        {
            Log.Once($"{Journal} in {folder} was not written by the game: {problem.Message}");
        }
        waiting.Clear();
        return false;
    }

    /// <summary>At the start: what an earlier run had no time to copy out. False while that cannot be found out.</summary>
    bool TakeUpJournal()
    {
        if (isBegun)
            return true;
        var state = ReadOne(Journal, out var all, null);
        hasJournal = state == FileState.Good && Unpack(all);
        if (state != FileState.Absent && !hasJournal && SetAside(Journal) == null)
            return false;
        isBegun = true;
        return !hasJournal || WriteAll();
    }
}
