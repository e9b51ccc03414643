using System.Text;
using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// What "./play --scene" can show of a map: one line for each text with its name, its key in the script, where the leader stands
/// and what has to be so. The game itself does without this list.
/// </summary>
sealed partial class SceneList(Job job, MapPlaces map)
{
    readonly StringBuilder rows = new();

    /// <param name="place">A place of the map, or "x,y,facing".</param>
    public void Add(string name, int key, string place, params ReadOnlySpan<StoryCondition?> when)
    {
        rows.Append($"{name}\t{key}\t{place}\t");
        foreach (var condition in when)
            rows.Append(condition == null ? "" : condition.ForText() + '&');
        rows.Append('\n');
    }

    /// <param name="people">By which numbers talks know them.</param>
    public void Write(IEnumerable<(string Name, int Number)> people)
    {
        job.Write($"scenes_{map.Name}.txt", rows.ToString());
        job.Write($"people_{map.Name}.txt", string.Concat(people.Select(static one => $"{one.Name}\t{one.Number}\n")));
    }

    /// <summary>Where one begins who only names the map, and since when one gets there: "12,4,1 2/45". No time when the way was always open.</summary>
    public void WriteArrival(string at, string time) => job.Write($"arrival_{map.Name}.txt", $"{at} {time}");

    /// <summary>Where the first way from another map leads to, and since when in the story.</summary>
    public (string At, string Time)? Arrival(IEnumerable<MapPlaces> neighbours)
    {
        foreach (var way in WaysHere(neighbours))
            if (map.Find(way.Groups["place"].Value) is { } place)
                return (At(place, MapScript.Facing(way)), OpenSince().Match(way.Groups["when"].Value) is { Success: true } since ? $"{since.Groups["story"]}/{since.Groups["value"]}" : "");
        return null;
    }

    [GeneratedRegex(@"\bstory(?<story>\d) >= (?<value>\d+)")]
    private static partial Regex OpenSince();

    /// <summary>Ways that the place's own script tells, then those of the others.</summary>
    IEnumerable<Match> WaysHere(IEnumerable<MapPlaces> neighbours)
    {
        const string Goal = @"(?<place>\S+) facing (?<way>up|down|left|right)(?:, when (?<when>.+))?";
        foreach (var way in Regex.Matches(job.ReadText(), @"^entrance from \S+ at \S+ to " + Goal, RegexOptions.Multiline).AsEnumerable())
            yield return way;
        foreach (var path in neighbours.Select(static other => $"scripts/{other.Name}.txt").Distinct())
            if (job.TryRead(path) is { } script)
                foreach (var way in Regex.Matches(Encoding.UTF8.GetString(script), $@"^exit \S+ to {Regex.Escape(map.Name)} at " + Goal, RegexOptions.Multiline).AsEnumerable())
                    yield return way;
    }

    public static string At(MapPlace place, int facing) => $"{place.X},{place.Y},{facing}";
}
