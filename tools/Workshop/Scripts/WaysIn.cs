using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// The ways into a place, which its own script tells: "entrance from world at to-seehund to inside facing up, when story1 >= 75".
/// So whoever adds a place edits nobody else's script: that of the other map takes them as its own ways out.
/// </summary>
public static partial class WaysIn
{
    const string Gate = "to-";

    [GeneratedRegex(@"^entrance from (?<map>\S+) at (?<from>\S+) to (?<rest>(?<place>\S+) facing (?:up|down|left|right)(?:, when (?<when>.+))?)$")]
    private static partial Regex EntranceLine();

    [GeneratedRegex(@"^(?<not>not )?(?<name>.+?)(?<value>\s*(?:>=|<=|=|<|>)\s*\d+)?$")]
    private static partial Regex Asked();

    /// <summary>Looks at a line of the place's own script: what is wrong is told there.</summary>
    internal static bool Read(Job job, MapPlaces map, StoryLine line)
    {
        if (EntranceLine().Match(line.Text) is not { Success: true } match)
            return false;
        if (MapScript.FindMap(job, match.Groups["map"].Value, line.Number) is not { } other)
            return true;
        var gate = MapScript.Place(job, other, match.Groups["from"].Value, line.Number);
        if (!NamesOf(gate).Contains(map.Name))
            job.Problem(line.Number, $"on the map {other.Name} the way to this place is called '{Gate}{map.Name}', or '{Gate}{map.Name}-west' and the like if there are several");
        new WaysOut(job, new StoryNames(job), other).Read(WayOut(job, line, match, map.Name));
        return true;
    }

    /// <summary>The ways out of a map that other places tell, as its own script would write them.</summary>
    public static IEnumerable<StoryLine> To(Job job, MapPlaces map)
    {
        foreach (var gate in map.Places.Where(static place => place.Kind == "exit"))
            foreach (var name in NamesOf(gate))
                if (job.TryRead($"scripts/{name}.txt") != null)
                    foreach (var line in StoryFile.Read(job.ReadText($"scripts/{name}.txt")))
                        if (EntranceLine().Match(line.Text) is { Success: true } match && match.Groups["map"].Value == map.Name && match.Groups["from"].Value == gate.Name)
                            yield return WayOut(job, line, match, name);
    }

    static StoryLine WayOut(Job job, StoryLine line, Match match, string place)
    {
        var (rest, when) = (match.Groups["rest"].Value, match.Groups["when"]);
        if (when.Success)
            rest = rest[..^when.Length] + OfPlace(new StoryNames(job), when.Value, place);
        return line with { Text = $"exit {match.Groups["from"]} to {place} at {rest}" };
    }

    /// <summary>What the place remembers and counts itself is that of another one where the way begins: "角をほめた in horn".</summary>
    static string OfPlace(StoryNames names, string when, string place) => string.Join(" and ", when.Split(" and ").Select(part =>
    {
        var asked = Asked().Match(part);
        var name = $"{asked.Groups["name"]} in {place}";
        return names.Known(asked.Groups["value"].Success ? PlaceNames.Number : PlaceNames.Bit, name) == null ? part
            : $"{asked.Groups["not"]}{name}{asked.Groups["value"]}";
    }));

    /// <summary>"to-eye-west" may lead to a place "eye-west" or "eye".</summary>
    static IEnumerable<string> NamesOf(MapPlace gate)
    {
        if (!gate.Name.StartsWith(Gate, StringComparison.Ordinal))
            yield break;
        for (var name = gate.Name[Gate.Length..]; name.Length > 0; name = name[..Math.Max(name.LastIndexOf('-'), 0)])
            yield return name;
    }
}
