using System.Globalization;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Names that scripts use in place of numbers. content/scripts/names.txt holds those that belong to the story; saved games hold
/// the numbers, so a number never changes its meaning. Speakers and items come from their own tables.
/// </summary>
public sealed class StoryNames
{
    const string Path = "scripts/names.txt";

    /// <summary>The game keeps the variables from here on to itself.</summary>
    const int FirstClosed = 430;

    /// <summary>Kinds of names that stand in tables of their own.</summary>
    static readonly Dictionary<string, string> tables = new()
    {
        ["speaker"] = "tables/texts/chr_name_tbl.tsv", ["item"] = "tables/item-texts/item_nam_tbl.tsv", ["skill"] = "tables/skill-texts/skill_name_tbl.tsv",
        ["quest"] = "tables/quests/quest_name_tbl.tsv", ["shop"] = "tables/texts/shop_name_tbl.tsv",
    };

    readonly Job job;
    readonly Dictionary<string, Dictionary<string, int>> kinds = [];

    public StoryNames(Job job)
    {
        this.job = job;
        var line = 0;
        foreach (var text in job.ReadText(Path).Split('\n'))
        {
            line++;
            var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            if (words is not [var kind, var name, var number] || !int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
                job.Problem(Path, line, $"'{text.Trim()}' is not understood; a name is written as \"bit 羽根を見た 12\"");
            else if (!Of(kind).TryAdd(name, value))
                job.Problem(Path, line, $"there is already a {kind} called {name}");
            else if (kind == "number" && value >= FirstClosed)
                job.Problem(Path, line, $"scripts can change numbers up to {FirstClosed - 1} only");
            else if (kind is "bit" or "scene" && Of(kind).Values.Count(other => other == value) > 1)
                job.Problem(Path, line, $"the {kind} number {value} is taken: saved games would mix them up");
        }
    }

    Dictionary<string, int> Of(string kind)
    {
        if (kinds.TryGetValue(kind, out var names))
            return names;
        names = kinds[kind] = [];
        if (tables.TryGetValue(kind, out var path))
            foreach (var row in job.ReadText(path).Split('\n'))
                if (row.Split(":\t") is [var number, var name] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
                    names.TryAdd(name.Trim(), value);
        return names;
    }

    /// <summary>The place of a sub-quest in the quest book; -1 for one of the story.</summary>
    public int PlaceInBook(int quest)
    {
        foreach (var row in job.ReadText("tables/quests/sub_quest_narabi_tbl.tsv").Split('\n'))
            if (row.Split((char[])['\t', '#'], StringSplitOptions.TrimEntries) is [var place, var number, ..] && number == quest.ToString(CultureInfo.InvariantCulture))
                return int.Parse(place.TrimEnd(':'), CultureInfo.InvariantCulture);
        return -1;
    }

    public int? Known(string kind, string name) => Of(kind).TryGetValue(name, out var number) ? number : null;

    /// <summary>A number by its name; -1 and a problem with the nearest name when there is none.</summary>
    public int Find(string kind, string name, int line)
    {
        if (Known(kind, name) is { } number)
            return number;
        var next = Of(kind).Values.DefaultIfEmpty(-1).Max() + 1;
        var add = kind is "bit" or "scene" ? $"; a new one is a line in content/{Path}: \"{kind} {name} {next}\"" : "";
        job.Problem(line, $"there is no {kind} '{name}'{But(name, Of(kind).Keys)}{add}");
        return -1;
    }

    /// <summary>The same, and a number stands for itself.</summary>
    public int FindOrNumber(string kind, string name, int line)
        => int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : Find(kind, name, line);

    /// <summary>", but there is 'NAME'", when one is near enough.</summary>
    public static string But(string name, IEnumerable<string> others)
        => others.MinBy(other => Distance(name, other)) is { } nearest && Distance(name, nearest) <= Math.Max(name.Length / 2, 1) ? $", but there is '{nearest}'" : "";

    /// <summary>How many letters are to be changed.</summary>
    public static int Distance(string one, string other)
    {
        var row = Enumerable.Range(0, other.Length + 1).ToArray();
        for (var i = 1; i <= one.Length; i++)
        {
            var before = row[0];
            row[0] = i;
            for (var j = 1; j <= other.Length; j++)
                (before, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, before + (one[i - 1] == other[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
