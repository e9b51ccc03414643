using System.Text;
using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// What "./play --scene" can show of a map: one line for each text with its name, its key in the script, where the leader stands
/// and what has to be so. The game itself does without this list.
/// </summary>
sealed class SceneList(Job job, MapPlaces map)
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

    public void Write() => job.Write($"scenes_{map.Name}.txt", rows.ToString());

    /// <summary>Where the first way from another map leads to.</summary>
    public string? Arrival(IEnumerable<MapPlaces> neighbours)
    {
        foreach (var path in neighbours.Select(static other => $"scripts/{other.Name}.txt").Distinct())
            if (job.TryRead(path) is { } script
                && Regex.Match(Encoding.UTF8.GetString(script), $@"^exit \S+ to {Regex.Escape(map.Name)} at (?<place>\S+) facing (?<way>up|down|left|right)", RegexOptions.Multiline) is { Success: true } way
                && map.Find(way.Groups["place"].Value) is { } place)
                return At(place, MapScript.Facing(way));
        return null;
    }

    public static string At(MapPlace place, int facing) => $"{place.X},{place.Y},{facing}";
}
