using System.Globalization;
using System.Text.RegularExpressions;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop.Scripts;

/// <summary>A way from a map to another one. It is open while its condition holds; without another map it is shut for good.</summary>
public sealed record WayOut(StoryLine Line, MapPlace From, MapPlaces? To, MapPlace? Goal, int Facing, StoryCondition? When);

/// <summary>
/// The ways from a map to others. One that has a condition is written twice: first the shut way, which is always there and only
/// says why it is shut, then the open one, which the game prefers while its condition holds.
/// </summary>
sealed partial class WaysOut(Job job, StoryNames names, MapPlaces map)
{
    const int Exit = TableCode.Special, Kind = 0xD0;

    /// <summary>Keys of what the shut ways say; the game has room for fewer ways than that.</summary>
    const int FirstKey = 100, Most = 120;

    readonly List<WayOut> ways = [];

    [GeneratedRegex(@"^exit (?<from>\S+) (?:is shut|to (?<map>\S+) at (?<place>\S+) facing (?<way>up|down|left|right)(?:, when (?<when>.+))?)$")]
    private static partial Regex ExitLine();

    public IReadOnlyList<WayOut> All => ways;

    /// <summary>The maps that ways lead to.</summary>
    public IEnumerable<MapPlaces> Neighbours => ways.Select(static way => way.To).OfType<MapPlaces>();

    /// <summary>Takes a line that is about a way out.</summary>
    public bool Read(StoryLine line)
    {
        if (ExitLine().Match(line.Text) is not { Success: true } match)
            return false;
        var other = match.Groups["map"] is { Success: true } name ? MapScript.FindMap(job, name.Value, line.Number) : null;
        if (other == null && match.Groups["map"].Success)
            return true;
        var when = match.Groups["when"] is { Success: true } condition ? new StoryCondition(job, names, condition.Value, line.Number) : null;
        ways.Add(new(line, Place(map, match.Groups["from"].Value), other, other == null ? null : Place(other, match.Groups["place"].Value), MapScript.Facing(match), when));
        var maySay = other == null || when != null;
        if (maySay == (line.Below.Count == 0))
            job.Problem(line.Number, maySay ? "write below this line what is said while the way is shut" : "this way is always open; write \", when …\" behind it, and below it what is said until then");
        return true;

        MapPlace Place(MapPlaces of, string place) => MapScript.Place(job, of, place, line.Number);
    }

    /// <summary>Takes the ways that other places tell. What is wrong with them is told with their own scripts.</summary>
    public void ReadOthers()
    {
        foreach (var line in WaysIn.To(job, map).ToArray())
        {
            var before = job.Problems.Count;
            Read(line);
            job.Problems.RemoveRange(before, job.Problems.Count - before);
        }
    }

    /// <summary>The records behind the map's people.</summary>
    public void Write(ByteCode code)
    {
        for (var i = 0; i < ways.Count; i++)
        {
            var (_, from, to, goal, facing, when) = ways[i];
            if (to == null || when != null)
                Begin(from, facing).Word(FirstKey + i).Word(0).Raw(facing, CommonScript.ShutWay, 0, 0, 0, 0);
            if (to != null)
                Begin(from, facing).Word(goal!.X).Word(goal.Y).Raw(facing, to.Number * 4, 0, 0, to.Number + 1, DestinationOf(from, to)).Raw([.. when?.ForTable() ?? []]);
        }

        ByteCode Begin(MapPlace from, int facing)
            => code.Raw(Exit, 0, facing, Kind).Word(from.X).Word(from.Y).Raw(from.Width, from.Height);
    }

    /// <summary>What is said at the shut ways. Whoever walked there takes a step back.</summary>
    public void WriteMessages(SceneWriter writer)
    {
        if (ways.Count > Most)
            job.Problem(ways[Most].Line.Number, $"a map can have {Most} ways out");
        for (var i = 0; i < ways.Count; i++)
            if (ways[i].Line.Below is { Count: > 0 } lines)
                writer.Write([FirstKey + i], [.. lines, new(ways[i].Line.Number, SceneWriter.StepBack, [])]);
    }

    /// <summary>What shut ways say can be looked at like a talk.</summary>
    public void AddTo(SceneList list)
    {
        for (var i = 0; i < ways.Count; i++)
            if (ways[i].Line.Below.Count > 0)
                list.Add(ways[i].From.Name, FirstKey + i, ways[i].From.Name);
    }

    /// <summary>Who has been somewhere can travel there: to a map's first place, or to what the way's "destination" names.</summary>
    static int DestinationOf(MapPlace from, MapPlaces to)
        => from.Properties.TryGetValue("destination", out var row) ? int.Parse(row, CultureInfo.InvariantCulture) + 1 : to.Number;
}
