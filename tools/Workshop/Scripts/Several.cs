using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// "people 列 at row-1 row-2 row-3, looks …": the same person at several places, and "step on print-1 print-2": the same ground.
/// "row-*" stands for all places whose names begin so. The others are called 列:2, 列:3 …, and answer as the first one does.
/// </summary>
static partial class Several
{
    [GeneratedRegex(@"^people (?<name>\S+) at (?<places>.+?)(?<rest>(?: facing (?:up|down|left|right))?, looks .+)$")]
    private static partial Regex People();

    [GeneratedRegex(@"^step on (?<places>[^ ,]+(?: [^ ,]+)*?)(?<rest>(?: by mistake| on purpose)?(?:, when .+)?)$")]
    private static partial Regex Steps();

    /// <summary>One line for each place.</summary>
    public static IEnumerable<StoryLine> Each(StoryLine line, MapPlaces map)
    {
        if (People().Match(line.Text) is { Success: true } people)
        {
            var name = people.Groups["name"].Value;
            return Places(people, map).Select((place, i) => new StoryLine(
                line.Number, $"person {name}{(i > 0 ? $":{i + 1}" : "")} at {place}{people.Groups["rest"]}", i > 0 && line.Below.Count > 0 ? [new(line.Number, $"answered by {name}", [])] : line.Below));
        }
        return Steps().Match(line.Text) is { Success: true } steps ? Places(steps, map).Select(place => line with { Text = $"step on {place}{steps.Groups["rest"]}" }) : [line];
    }

    /// <summary>A name that no place has stays as it is: whoever reads the line tells so.</summary>
    static IEnumerable<string> Places(Match match, MapPlaces map)
        => match.Groups["places"].Value.Split(' ').SelectMany(name => name[^1] == '*'
            ? map.Places.Select(static place => place.Name).Where(place => place.StartsWith(name[..^1], StringComparison.Ordinal)).DefaultIfEmpty(name) : [name]);
}
