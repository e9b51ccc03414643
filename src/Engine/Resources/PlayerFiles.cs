using System.Runtime.InteropServices;

namespace Valtena.Engine;

public enum FileState
{
    /// <summary>There is no such file: a first start.</summary>
    Absent,

    Good,

    /// <summary>There is something, but it cannot be read or has the wrong length. Never overwrite it with defaults: set it aside.</summary>
    Damaged,
}

/// <summary>
/// The files that belong to the player. One way to write: a temporary file, flushed, renamed over the old one, so that
/// at any moment either the old content or the new one is there. One way to read, which tells absent from damaged.
/// </summary>
public sealed partial class PlayerFiles(string folder)
{
    /// <summary>A virus scanner or a backup may hold a file for a moment: this often a refused step is tried.</summary>
    const int Attempts = 5;

    const int PauseMilliseconds = 20;

    /// <summary>One write at a time, so that a temporary file of this process is never in use by another thread.</summary>
    static readonly Lock writing = new();

    public string Folder => folder;

    /// <summary>New names of the damaged files of this run, for whoever tells the player.</summary>
    public List<string> Kept { get; } = [];

    /// <summary>VALTENA_HOME, else the system's place for a program's data. It need not be there: who writes makes it, or tells the player that he can't.</summary>
    public static string DefaultFolder()
    {
        if (Environment.GetEnvironmentVariable("VALTENA_HOME") is { Length: > 0 } chosen)
            return Path.GetFullPath(chosen);
        var data = OperatingSystem.IsMacOS()
            ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "Library", "Application Support")
            : Environment.GetFolderPath(OperatingSystem.IsWindows() ? Environment.SpecialFolder.ApplicationData : Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(data, "Valtena");
    }

    /// <summary>Reads a file. With a <paramref name="length"/>, any other length counts as damaged.</summary>
    public FileState Read(string name, out byte[] content, int? length = null)
    {
        lock (writing)
        {
            TakeUpJournal();
            if (!waiting.TryGetValue(name, out var noted))
                return ReadOne(name, out content, length);
            var isWhole = noted.Length == (length ?? noted.Length);
            content = isWhole ? [.. noted] : [];
            return isWhole ? FileState.Good : FileState.Damaged;
        }
    }

    FileState ReadOne(string name, out byte[] content, int? length)
    {
        content = [];
        if (PlaceOf(name) is not { } place)
            return FileState.Absent;
        byte[] found = [];
        try
        {
            Patiently(() => found = ReadWhole(place, length));
            content = found;
            return FileState.Good;
        }
        catch (Exception problem) when (IsMissing(problem))
        {
            return FileState.Absent;
        }
        catch (Exception problem) when (IsRefusal(problem) || problem is InvalidDataException)
        {
            Log.Once($"Cannot read {place}: {problem.Message}");
            return FileState.Damaged;
        }
    }

    bool WriteOne(string name, ReadOnlySpan<byte> content)
    {
        if (PlaceOf(name) is not { } place)
            return false;
        var temporary = $"{place}.{Environment.ProcessId}.tmp";
        lock (writing)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(place)!);
                RemoveAbandoned(place);
                using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
                {
                    file.Write(content);
                    file.Flush(flushToDisk: true);
                }
                Patiently(() => File.Move(temporary, place, overwrite: true));
                FlushFolderOf(place);
                return true;
            }
            catch (Exception problem) when (IsRefusal(problem))
            {
                Log.Once($"Cannot write {place}: {problem.Message}");
                TryDelete(temporary);
                return false;
            }
        }
    }

    /// <summary>Long ago when there is no such file.</summary>
    public DateTime WrittenAt(string name) => PlaceOf(name) is { } place ? File.GetLastWriteTimeUtc(place) : default;

    /// <summary>Renames a damaged file so that it is kept but no longer in the way. Answers its new name, or null.</summary>
    public string? SetAside(string name)
    {
        lock (writing)
            waiting.Remove(name);
        if (PlaceOf(name) is not { } place || !Path.Exists(place))
            return null;
        var stamped = $"{place}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}";
        var kept = stamped;
        for (var number = 2; Path.Exists(kept); number++)
            kept = $"{stamped}-{number}";
        try
        {
            Patiently(() => Directory.Move(place, kept)); // moves files too, and never over another
            FlushFolderOf(place);
            Kept.Add(Path.GetRelativePath(folder, kept));
            return Kept[^1];
        }
        catch (Exception problem) when (IsRefusal(problem))
        {
            Log.Once($"Cannot set {place} aside: {problem.Message}");
            return null;
        }
    }

    /// <summary>True when no such file is left.</summary>
    public bool Delete(string name)
    {
        lock (writing)
        {
            if (!TakeUpJournal() || !DeleteOne(name))
                return false;
            return !waiting.Remove(name) || !hasJournal || WriteAll();
        }
    }

    bool DeleteOne(string name)
    {
        if (PlaceOf(name) is not { } place)
            return false;
        if (!Path.Exists(place))
            return true;
        if (!TryDelete(place))
            return false;
        FlushFolderOf(place);
        return true;
    }

    /// <summary>Null for a name that would lead out of the folder. "/language" is the file "language" in it.</summary>
    string? PlaceOf(string name)
    {
        var inside = name.StartsWith('/') ? name[1..] : name;
        foreach (var part in inside.Split('/', '\\'))
            if (part is "" or "." or ".." || part.Contains('\0'))
                return Refuse(name);
        return Path.IsPathRooted(inside) ? Refuse(name) : Path.Combine(folder, inside);
    }

    static string? Refuse(string name)
    {
        Log.Once($"Not a name for a player's file: '{name}'");
        return null;
    }

    static byte[] ReadWhole(string place, int? length)
    {
        // Shared with everybody: a reader must never keep the writer from replacing the file.
        using var file = new FileStream(place, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        if (file.Length != (length ?? file.Length))
            throw new InvalidDataException($"{file.Length} bytes instead of {length}");
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>Removes what a writer left behind that was ended in the middle of its work.</summary>
    static void RemoveAbandoned(string place)
    {
        var name = Path.GetFileName(place);
        foreach (var file in Directory.EnumerateFiles(Path.GetDirectoryName(place)!, name + ".*.tmp"))
        {
            var writer = Path.GetFileName(file.AsSpan())[(name.Length + 1)..^".tmp".Length];
            if (int.TryParse(writer, out var process) && !IsRunning(process))
                TryDelete(file);
        }
    }

    static bool IsRunning(int process)
    {
        try
        {
            using var found = System.Diagnostics.Process.GetProcessById(process);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    static bool TryDelete(string place)
    {
        try
        {
            Patiently(() => File.Delete(place));
            return true;
        }
        catch (Exception problem) when (IsRefusal(problem))
        {
            Log.Once($"Cannot delete {place}: {problem.Message}");
            return false;
        }
    }

    static void Patiently(Action step)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                step();
                return;
            }
            catch (Exception problem) when (attempt < Attempts && IsRefusal(problem) && !IsMissing(problem))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    static bool IsRefusal(Exception problem) => problem is IOException or UnauthorizedAccessException;

    static bool IsMissing(Exception problem) => problem is FileNotFoundException or DirectoryNotFoundException;

    /// <summary>A new name in a folder survives a power cut only when the folder itself is on the disk. Windows sees to that alone.</summary>
    static void FlushFolderOf(string place)
    {
        if (OperatingSystem.IsWindows())
            return;
        var handle = OpenForReading(Path.GetDirectoryName(place)!, 0);
        if (handle < 0)
            return;
        Flush(handle);
        Close(handle);
    }

    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int OpenForReading(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync")]
    private static partial int Flush(int handle);

    [LibraryImport("libc", EntryPoint = "close")]
    private static partial int Close(int handle);
}
