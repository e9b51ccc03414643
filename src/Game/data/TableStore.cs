using System.Runtime.CompilerServices;
using Valtena.Engine;

namespace Valtena.Game.Data;

/// <summary>A table file that breaks its rules. The message names every file, line and rule.</summary>
public sealed class TableException(string message) : Exception(message);

/// <summary>
/// The static tables of the game, one of its resources. The first read of a holder builds it whole;
/// <see cref="Build"/> builds all holders at once and reports everything that is wrong with their files.
/// </summary>
public static class TableStore
{
    static readonly Type[] holders = [typeof(GDATA.GDAT), typeof(ITEMSTR.ISTR), typeof(MENUSTR.MSTR), typeof(QUESTDATA.QDAT)];

    static readonly Lock gate = new();

    static Func<IReadOnlyList<TableSource>?> source = static () => TablePack.Read(Path.Combine(ResourceStore.FindFolder() ?? "", TablePack.FileName));

    /// <summary>Tables that no declaration has read so far, by name: the topic folders are only there for people. Null when they are missing or damaged.</summary>
    static readonly Lazy<Dictionary<string, TableSource>?> unread = new(static () => source()?.DistinctBy(NameOf).ToDictionary(NameOf));

    static List<string>? problems;

    static IReadOnlyList<TableSource>? lastGood;

    /// <summary>Tables that the workshop has taken from the last good version, with what is wrong with the present one.</summary>
    static readonly Dictionary<string, (TableSource Old, string Problem)> replaced = [];

    /// <summary>Tables with a row for each of something that others have rows for, too.</summary>
    static readonly List<Measured> measured = [];

    internal readonly record struct Measured(string Path, int Rows, TableLength Length);

    public static bool IsReady => unread.Value != null;

    /// <summary>For the workshop: the tables as they are written now, in place of those in the resources.</summary>
    public static void ReadFrom(Func<IReadOnlyList<TableSource>> sources) => source = sources;

    /// <summary>For the workshop, while others write tables: a broken one is read as it was in an earlier pack.</summary>
    public static void GoOnWith(IReadOnlyList<TableSource>? earlier) => lastGood = earlier;

    /// <summary>What is wrong with a table that was read as it was earlier, and that earlier version; null when the present one is good. Complete only after <see cref="Build"/>.</summary>
    public static (TableSource Old, string Problem)? Replaced(TableSource table)
    {
        lock (gate)
            return replaced.TryGetValue(NameOf(table), out var old) ? old : null;
    }

    static string NameOf(TableSource table) => Path.GetFileNameWithoutExtension(table.Path);

    public static void Build()
    {
        lock (gate)
            problems ??= [];
        Parallel.ForEach(holders, holder => RuntimeHelpers.RunClassConstructor(holder.TypeHandle));
        string[] all = [.. problems, .. measured.GroupBy(static table => table.Length.Of).Where(static tables => !TakeEarlier(tables)).SelectMany(Unequal)];
        if (all.Length > 0)
            throw new TableException(string.Join('\n', all.Order()));
    }

    /// <summary>Tables that don't fit together were good together the last time.</summary>
    static bool TakeEarlier(IEnumerable<Measured> tables)
    {
        if (lastGood == null || string.Join('\n', Unequal(tables)) is not { Length: > 0 } problem)
            return false;
        lock (gate)
            foreach (var name in tables.Select(static table => Path.GetFileNameWithoutExtension(table.Path)))
                if (Earlier(name) is { } old)
                    replaced.TryAdd(name, (old, problem));
        return true;
    }

    static TableSource? Earlier(string name) => lastGood?.FirstOrDefault(table => NameOf(table) == name);

    /// <summary>Who adds an enemy and forgets one of its tables is told which one, whoever else has added one meanwhile.</summary>
    internal static IEnumerable<string> Unequal(IEnumerable<Measured> all)
    {
        foreach (var tables in all.GroupBy(static table => table.Length.Of))
        {
            var longest = tables.Where(static table => !table.Length.MayGoOn).DefaultIfEmpty().MaxBy(static table => table.Rows);
            foreach (var table in tables)
                if (table.Rows < longest.Rows)
                    yield return $"{table.Path}: {table.Rows} rows, but {longest.Path} has {longest.Rows}: both need one for each {table.Length.Of}";
        }
    }

    /// <summary>Names of the files that no declaration has read. Complete only after <see cref="Build"/>.</summary>
    public static IEnumerable<string> FilesWithoutDeclaration() => unread.Value!.Keys;

    /// <summary>Where an entry of a table is written: "content/tables/enemies/mon_no_tbl.tsv:12". Null when there is no such table.</summary>
    public static string? PlaceOf(string name, int? entry)
    {
        if (source()?.FirstOrDefault(table => NameOf(table) == name) is not { } table)
            return null;
        var type = holders.Select(holder => holder.GetField(name)?.FieldType.GetElementType()).FirstOrDefault(static type => type != null);
        var line = entry is { } number ? new TableFile(table).LineOf(number, type is { IsPrimitive: true } || type == typeof(string)) : 0;
        return line > 0 ? $"{table.Path}:{line}" : table.Path;
    }

    internal static T Load<T>(string name, TableLength length, Func<TableFile, T> read)
        where T : class
    {
        try
        {
            var source = Take(name);
            T table;
            try
            {
                table = read(new TableFile(source));
            }
            catch (TableException broken) when (Earlier(name) is { } old)
            {
                table = read(new TableFile(old));
                lock (gate)
                    replaced[name] = (old, broken.Message);
            }
            if (length.Of != null)
                lock (gate)
                    measured.Add(new(source.Path, ((Array)(object)table).GetLength(0) / length.Values, length));
            return table;
        }
        catch (TableException broken) when (problems != null)
        {
            lock (gate)
                problems.Add(broken.Message);
            return default!;
        }
    }

    static TableSource Take(string name)
    {
        if (unread.Value is not { } tables)
            throw new TableException($"{TablePack.FileName} is missing or damaged. The workshop makes it: dotnet run --project tools/Workshop");
        lock (gate)
            return tables.Remove(name, out var table) ? table : throw new TableException($"content/tables: {name}.tsv is missing");
    }
}
