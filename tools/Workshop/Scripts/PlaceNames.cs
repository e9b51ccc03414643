using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// The names that belong to one place: its script makes them by using them. Saved games hold the numbers behind them, so the workshop
/// gives each name a number in the place's own block and keeps it in scripts/numbers, for ever: also when the name is used no more.
/// </summary>
sealed partial class PlaceNames
{
    /// <summary>What the script remembers, counts and plays by itself, and what it says in the main menu. Scenes that were seen are remembered like the rest.</summary>
    public const string Bit = "bit", Scene = "scene", Number = "number", Goal = "goal";

    readonly Job job;
    readonly Dictionary<(string Kind, string Name), int> numbers = [];
    readonly Lazy<int> map;
    readonly StringBuilder kept = new();
    readonly string path;
    bool hasNew;

    /// <summary>"remember NAME", also behind "when …:".</summary>
    [GeneratedRegex(@"(?:^|: )remember (?<name>\S+)$")]
    private static partial Regex Remembered();

    /// <param name="name">The place's map.</param>
    /// <param name="storyBits">What the whole story remembers is not the place's own.</param>
    public PlaceNames(Job job, string name, IReadOnlyList<StoryLine> lines, IReadOnlyDictionary<string, int> storyBits)
    {
        (this.job, path) = (job, $"scripts/numbers/{name}.txt");
        map = new(() => MapPlaces.Read(job, MapPlaces.PathOf(name)).Number);
        ReadKept();
        foreach (var line in lines)
            if (line.Text.Split(' ') is [Scene or Number, var declared, ..])
                Give(line.Text[..line.Text.IndexOf(' ')], declared, line.Number);
        foreach (var line in lines.SelectMany(All))
            if (Remembered().Match(line.Text) is { Success: true } match && !storyBits.ContainsKey(match.Groups["name"].Value))
                Give(Bit, match.Groups["name"].Value, line.Number);
            else if (StoryGoal.Read(line.Text) is { } goal)
                Give(Goal, goal.Text, line.Number);
    }

    static IEnumerable<StoryLine> All(StoryLine line) => line.Below.SelectMany(All).Prepend(line);

    /// <summary>The number of its map.</summary>
    public int Map => map.Value;

    /// <summary>All goals that the place has ever had.</summary>
    public IEnumerable<(string Text, int Number)> Goals => numbers.Where(static one => one.Key.Kind == Goal).Select(static one => (one.Key.Name, one.Value));

    public IEnumerable<string> Of(string kind) => numbers.Keys.Where(one => one.Kind == kind).Select(static one => one.Name);

    public int? Find(string kind, string name) => numbers.TryGetValue((kind, name), out var number) ? number : null;

    /// <summary>Writes down the numbers of new names.</summary>
    public void Keep()
    {
        if (hasNew)
            job.Keep(path, kept.ToString());
    }

    void ReadKept()
    {
        const string Head = """
            # Which number each name of this place has in saved games. The workshop writes new ones here: commit them with the script.
            # A line stays when its name is used no more. To rename something, change its name here and in the script.
            """;
        var text = job.TryRead(path) == null ? Head : job.ReadText(path).TrimEnd('\n');
        kept.Append(text).Append('\n');
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            if (line.Length == 0 || line[0] == '#')
                continue;
            var (first, last) = (line.IndexOf(' '), line.LastIndexOf(' '));
            if (first == last || !int.TryParse(line[(last + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out var value))
                job.Problem(path, number, $"'{line}' is not understood; a name is kept as \"bit 羽根を見た 512\"");
            else if (SameNumber(line[..first], value) is { } other)
                job.Problem(path, number, $"{value} is the number of {other} already: saved games would mix them up");
            else if (!numbers.TryAdd((line[..first], line[(first + 1)..last]), value))
                job.Problem(path, number, $"there is a {line[..first]} called {line[(first + 1)..last]} already");
        }
    }

    /// <summary>Who has that number.</summary>
    string? SameNumber(string kind, int value)
        => numbers.Where(one => one.Value == value && IsSameBlock(one.Key.Kind, kind, value)).Select(static one => one.Key.Name).FirstOrDefault();

    /// <summary>Scenes and what is remembered share the numbers of a place; those from before places had numbers do not.</summary>
    static bool IsSameBlock(string one, string other, int number) => one == other || (one is Bit or Scene && other is Bit or Scene && PlaceMemory.IsBit(number));

    void Give(string kind, string name, int line)
    {
        if (numbers.ContainsKey((kind, name)))
            return;
        var (first, count) = kind == Number ? (PlaceMemory.FirstNumber(map.Value), PlaceMemory.NumbersPerMap) : (PlaceMemory.FirstBit(map.Value), PlaceMemory.BitsPerMap);
        var number = numbers.Where(one => one.Value >= first && IsSameBlock(one.Key.Kind, kind, first)).Select(static one => one.Value + 1).DefaultIfEmpty(first).Max();
        if (number >= first + count)
            job.Problem(line, $"a place has room for {count} of these, and '{name}' is one too many");
        numbers[(kind, name)] = number;
        kept.Append(CultureInfo.InvariantCulture, $"{kind} {name} {number}\n");
        hasNew = true;
    }
}
