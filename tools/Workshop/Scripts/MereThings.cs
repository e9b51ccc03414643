using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// Which people of a map are things that only answer. They take no number of a character: those in sight share a few places
/// (<see cref="MereThing"/>). Whoever does something in a scene keeps his.
/// </summary>
sealed class MereThings
{
    /// <summary>Words at the beginning of lines that name somebody and don't move him.</summary>
    static readonly HashSet<string> harmless = ["person", "answered", "part", "play", "go", "speaker", "portrait", "number", "scene", "remember", "forget", "if", "otherwise", "quest", "goal"];

    readonly int[] numbers;

    /// <param name="first">The number of the first person.</param>
    public MereThings(IEnumerable<StoryLine> script, IReadOnlyList<(string Name, MapPlace Place, bool IsThing)> people, int first)
    {
        var lines = script.SelectMany(All).Select(static line => WithoutCondition(line.Text)).ToArray();
        var acting = lines.Select(static text => text.Split(' ')).Where(static words => !harmless.Contains(words[0])).SelectMany(static words => words).ToHashSet();
        numbers = new int[people.Count];
        NextCharacter = first;
        for (var i = 0; i < people.Count; i++)
            numbers[i] = people[i].IsThing && !acting.Contains(people[i].Name) ? MereThing.First + Count++ : NextCharacter++;
        People = NextCharacter - first;
        var views = lines.Any(static text => text.StartsWith("go apart ", StringComparison.Ordinal)) ? 2 : 1;
        Places = Math.Min(Count, views * MostInSight([.. people.Where((_, i) => Has(i)).Select(static one => one.Place)]));
    }

    static IEnumerable<StoryLine> All(StoryLine line) => line.Below.SelectMany(All).Prepend(line);

    static string WithoutCondition(string text)
        => text.StartsWith("when ", StringComparison.Ordinal) || text.StartsWith("otherwise", StringComparison.Ordinal) ? text[(text.IndexOf(':') + 1)..].TrimStart() : text;

    /// <summary>How many there are, and how many characters it takes to show them.</summary>
    public int Count { get; private set; }

    public int Places { get; }

    /// <summary>How many of the others there are, and the number behind theirs.</summary>
    public int People { get; }

    public int NextCharacter { get; }

    public bool Has(int person) => numbers[person] >= MereThing.First;

    public int NumberOf(int person) => numbers[person];

    /// <summary>That a talk belongs to this person.</summary>
    public IEnumerable<int> ForTable(int person)
        => Has(person) ? [TableCode.Wide, TableCode.IsCharacter - TableCode.FirstOfWide, .. StoryCondition.Wide(numbers[person])] : [TableCode.IsCharacter, numbers[person]];

    /// <summary>A view that shows as many as any begins at the left of one thing and at the top of one.</summary>
    static int MostInSight(MapPlace[] things)
    {
        const int Width = MereThing.ViewWidth + 2 * MereThing.Around, Height = MereThing.ViewHeight + 2 * MereThing.Around;
        var most = 0;
        foreach (var left in things.Select(static thing => thing.X + thing.Width - 1).Distinct())
        {
            var across = Array.FindAll(things, thing => thing.X < left + Width && thing.X + thing.Width > left);
            foreach (var top in across.Select(static thing => thing.Y + thing.Height - 1).Distinct())
                most = Math.Max(most, across.Count(thing => thing.Y < top + Height && thing.Y + thing.Height > top));
        }
        return most;
    }
}
