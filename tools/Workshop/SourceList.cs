namespace Valtena.Workshop;

/// <summary>Sources by a pattern: "sounds/*.mml", or "templates/**/*.xml" with all folders below.</summary>
public static class SourceList
{
    public static bool IsPattern(string path) => path.Contains('*');

    /// <summary>Paths below the folder, with "/", in order.</summary>
    public static string[] Find(string folder, string pattern)
    {
        var place = Path.GetDirectoryName(pattern)!.Replace('\\', '/');
        var isDeep = place.EndsWith("**", StringComparison.Ordinal);
        var start = Path.Combine(folder, isDeep ? place[..^2] : place);
        return !Directory.Exists(start)
            ? []
            : [.. Directory.EnumerateFiles(start, Path.GetFileName(pattern), isDeep ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly)
                .Select(file => (folder.Length > 0 ? Path.GetRelativePath(folder, file) : file).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)];
    }
}
