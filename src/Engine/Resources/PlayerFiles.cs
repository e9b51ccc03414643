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
public sealed class PlayerFiles(string folder)
{
    public string Folder => folder;

    /// <summary>VALTENA_HOME, else the system's place for a program's data.</summary>
    public static string DefaultFolder()
    {
        if (Environment.GetEnvironmentVariable("VALTENA_HOME") is { Length: > 0 } chosen)
            return Path.GetFullPath(chosen);
        var data = OperatingSystem.IsMacOS()
            ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "Library", "Application Support")
            : Environment.GetFolderPath(OperatingSystem.IsWindows() ? Environment.SpecialFolder.ApplicationData : Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return Path.Combine(data, "Valtena");
    }

    /// <summary>Reads a file. With a <paramref name="length"/>, any other length counts as damaged.</summary>
    public FileState Read(string name, out byte[] content, int? length = null) => throw new NotImplementedException();

    /// <summary>Replaces a file as a whole. False when that was not possible; the old file is then untouched.</summary>
    public bool Write(string name, ReadOnlySpan<byte> content) => throw new NotImplementedException();

    /// <summary>Renames a damaged file so that it is kept but no longer in the way. Answers its new name, or null.</summary>
    public string? SetAside(string name) => throw new NotImplementedException();

    public bool Delete(string name) => throw new NotImplementedException();
}
