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
        from resource in typeof(TableStore).Assembly.GetManifestResourceNames()
        where resource.StartsWith(Folder, StringComparison.Ordinal) && !declared.Contains(resource[Folder.Length..])
        select resource[Folder.Length..];

    internal static T Load<T>(string name, Func<TableFile, T> read)
    {
        try
        {
            lock (gate)
                declared.Add(name);
            using var stream = typeof(TableStore).Assembly.GetManifestResourceStream(Folder + name)
                ?? throw new TableException($"{name}.tsv: the file is missing");
            var text = new byte[stream.Length];
            stream.ReadExactly(text);
            return read(new TableFile(name, text));
        }
        catch (TableException broken) when (problems != null)
        {
            lock (gate)
                problems.Add(broken.Message);
            return default!;
        }
    }
}
