using System.Runtime.CompilerServices;

namespace Valtena;

/// <summary>The project's own files, wherever its tests were built, and also when its folder has moved since.</summary>
static class ProjectFiles
{
    /// <summary>What artists, writers and balancers edit.</summary>
    public static readonly string Content = Find("content");

    /// <param name="path">From the project's folder on.</param>
    /// <param name="here">Left out: this file.</param>
    public static string Find(string path, [CallerFilePath] string here = "")
        => Path.GetFullPath(Path.Combine(Environment.GetEnvironmentVariable("VALTENA_PROJECT") ?? Path.Combine(Path.GetDirectoryName(here)!, "../.."), path));
}
