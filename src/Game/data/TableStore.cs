using System.Runtime.CompilerServices;

namespace Valtena.Game.Data;

/// <summary>A table file that breaks its rules. The message names every file, line and rule.</summary>
public sealed class TableException(string message) : Exception(message);

/// <summary>
/// The static tables of the game, carried inside the assembly. The first read of a holder builds it whole;
/// <see cref="Build"/> builds all holders at once and reports everything that is wrong with their files.
/// </summary>
public static class TableStore
{
    const string Folder = "tables/";

    static readonly Type[] holders = [typeof(GDATA.GDAT), typeof(ITEMSTR.ISTR), typeof(MENUSTR.MSTR), typeof(QUESTDATA.QDAT)];

    /// <summary>Where the file of each table lies, by its name: the topic folders are only there for people.</summary>
    static readonly Dictionary<string, string> resources = typeof(TableStore).Assembly.GetManifestResourceNames()
        .Where(static resource => resource.StartsWith(Folder, StringComparison.Ordinal))
        .ToDictionary(static resource => Path.GetFileNameWithoutExtension(resource.Replace('\\', '/')));

    static readonly Lock gate = new();
    static readonly HashSet<string> declared = [];
    static List<string>? problems;

    public static void Build()
    {
        lock (gate)
            problems ??= [];
        Parallel.ForEach(holders, holder => RuntimeHelpers.RunClassConstructor(holder.TypeHandle));
        if (problems.Count > 0)
            throw new TableException(string.Join('\n', problems.Order()));
    }

    /// <summary>Names of the files that no declaration has read. Complete only after <see cref="Build"/>.</summary>
    public static IEnumerable<string> FilesWithoutDeclaration() =>
        resources.Keys.Where(static name => !declared.Contains(name));

    internal static T Load<T>(string name, Func<TableFile, T> read)
    {
        try
        {
            lock (gate)
                declared.Add(name);
            if (!resources.TryGetValue(name, out var resource))
                throw new TableException($"content/tables: {name}.tsv is missing");
            using var stream = typeof(TableStore).Assembly.GetManifestResourceStream(resource)!;
            var text = new byte[stream.Length];
            stream.ReadExactly(text);
            return read(new TableFile("content/" + resource.Replace('\\', '/'), text));
        }
        catch (TableException broken) when (problems != null)
        {
            lock (gate)
                problems.Add(broken.Message);
            return default!;
        }
    }
}
