namespace Valtena.Engine;

/// <summary>
/// The game's resource files, by exact path without ending ("set_011", "bg_map/btbg01"). Each is read once.
/// A missing one is null and one line in the log, never an exception, and is not looked for again.
/// </summary>
/// <param name="over">Files in here stand in for those of the same name: tests bring maps of their own.</param>
public sealed class ResourceStore(string folder, string? over = null)
{
    const string Fine = "@2x.png";

    readonly Dictionary<(Type Kind, string Path), object?> loaded = [];

    /// <summary>Where the files lie.</summary>
    public string Folder => folder;

    /// <summary>All files with their endings, in the order of the alphabet.</summary>
    public IEnumerable<string> Names => !Directory.Exists(folder) ? [] : Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal);

    /// <summary>
    /// VALTENA_RESOURCES, else the nearest folder "resources" beside or above the program. Null when there is none.
    /// </summary>
    public static string? FindFolder()
    {
        if (Environment.GetEnvironmentVariable("VALTENA_RESOURCES") is { Length: > 0 } chosen)
            return Directory.Exists(chosen) ? chosen : null;
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place != null; place = place.Parent)
            if (File.Exists(Path.Combine(place.FullName, "resources", "made")))
                return Path.Combine(place.FullName, "resources");
        return null;
    }

    /// <summary>
    /// A picture. The file "NAME@2x.png" has two pixels for each unit, see <see cref="Texture.Scale"/>; "NAME.png" beside it is the same
    /// picture for small windows.
    /// </summary>
    public Texture? LoadTexture(string path)
    {
        if (IsKnown<Texture>(path, out var known))
            return known;
        if (!Has(path + Fine))
            return Load(path, ".png", file => PictureFile.Open(file, half: null, path, 1));
        return Load(path, Fine, file => PictureFile.Open(file, file[..^Fine.Length] + ".png" is var half && File.Exists(half) ? half : null, path, 2));
    }

    public Clip? LoadClip(string path) => Load(path, ".ogg", file => Clip.FromOgg(path, File.ReadAllBytes(file)));

    /// <summary>Raw bytes of a data file (".bytes").</summary>
    public byte[]? LoadBytes(string path) => Load(path, ".bytes", File.ReadAllBytes);

    /// <summary>A UTF-8 text file (".txt").</summary>
    public string? LoadText(string path) => Load(path, ".txt", File.ReadAllText);

    /// <summary>The path of a file that a library opens by itself, such as a font; null when it is missing.</summary>
    public string? FindFile(string pathWithEnding)
        => Resolve(pathWithEnding) is { } file && File.Exists(file) ? file : null;

    /// <summary>True when the file is there; says nothing in the log.</summary>
    public bool Has(string pathWithEnding) => FindFile(pathWithEnding) != null;

    T? Load<T>(string path, string ending, Func<string, T?> read) where T : class
    {
        if (IsKnown<T>(path, out var known))
            return known;
        T? made = null;
        if (FindFile(path + ending) is { } file)
        {
            made = Read(file, read);
            if (made == null)
                Log.Once($"Resource file is damaged: {path}{ending}");
        }
        else
            Log.Once($"Resource file not found: {path}{ending}");
        loaded[(typeof(T), path)] = made;
        return made;
    }

    /// <summary>What somebody has destroyed meanwhile is read anew.</summary>
    bool IsKnown<T>(string path, out T? resource) where T : class
    {
        var isKnown = loaded.TryGetValue((typeof(T), path), out var found) && found is not EngineObject { IsDestroyed: true };
        resource = isKnown ? (T?)found : null;
        return isKnown;
    }

    static T? Read<T>(string file, Func<string, T?> read) where T : class
    {
        try
        {
            return read(file);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    string? Resolve(string path)
    {
        if (path.Length == 0 || Path.IsPathRooted(path) || path.Split('/', '\\').Contains(".."))
            return null;
        return over != null && Path.Combine(over, path) is var nearer && File.Exists(nearer) ? nearer : Path.Combine(folder, path);
    }

    /// <summary>Forgets one resource, so that the next load reads it again.</summary>
    public void Forget(object resource)
    {
        foreach (var (key, value) in loaded)
            if (ReferenceEquals(value, resource))
            {
                loaded.Remove(key);
                return;
            }
    }

    /// <summary>Lets go of everything that nobody else refers to. Collects garbage: for loading screens only.</summary>
    public void UnloadUnused()
    {
        var weak = loaded.Where(static pair => pair.Value != null)
            .Select(static pair => (pair.Key, new WeakReference(pair.Value))).ToArray();
        foreach (var (key, _) in weak)
            loaded.Remove(key);
        if (Texture.AreSeen)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true); // its room goes back to the system, too
        else
            GC.Collect();
        GC.WaitForPendingFinalizers();
        foreach (var (key, reference) in weak)
            if (reference.Target is { } alive)
                loaded[key] = alive;
    }
}
