namespace Valtena.Workshop.Maps;

/// <summary>
/// Things that one can move, step on or ride on: crates, barrels, switches and lifts, and fences. For the game they are like people of the map,
/// so they stand in the table of its script.
/// </summary>
/// <param name="Kind">Kind and movement, as the table has them.</param>
/// <param name="Answers">Besides what its kind does, of <see cref="AnswerKind"/>.</param>
public sealed record MapThing(MapPlace Place, int Look, int Facing, int Kind, int Answers = 0)
{
    public const int MostMovable = 20, MostLifts = 20;

    const int Right = 0, Down = 3;

    /// <summary>What one can step on without seeing it.</summary>
    public static MapThing OnGround(MapPlace place) => new(place, Look: 41, Down, Kind: 0x90);

    /// <summary>Null for all places that are no such thing.</summary>
    public static MapThing? Of(MapPlace place) => place.Kind switch
    {
        "crate" => new(place, Look: 53, Down, Kind: 0x41),
        "barrel" => new(place, Look: 60, Right, Kind: 0x41), // the game lifts what looks to the right, and pushes the rest
        "switch" => new(place, Look: 51, Down, Kind: 0x91),
        "lift" => new(place, Look: 57, Down, Kind: 0x25),
        "fence" => new(place, Look: 41, Down, Kind: 0x94),
        _ => null,
    };

    /// <summary>Where lifts travel, rails and pits lead. Null for a map without any.</summary>
    public static byte[]? Ways(MapPlaces map)
    {
        const int NoFlag = 999;
        var (lifts, rails, pits) = (Leading("lift"), Leading("rail"), Leading("pit"));
        if (lifts.Length + rails.Length + pits.Length == 0)
            return null;
        var bytes = new ByteList().Word(lifts.Length).Word(rails.Length);
        for (var i = 0; i < lifts.Length; i++)
        {
            var (lift, end) = (lifts[i], Goal(map, lifts[i])!);
            var isVertical = lift.X == end.X;
            bytes.Word(i).Word(isVertical ? 1 : 0).Word(isVertical ? lift.Y : lift.X).Word(isVertical ? end.Y : end.X).Word(Wait).Word(Speed).Word(NoFlag);
        }
        foreach (var rail in rails)
            bytes.Word(rail.X).Word(rail.Y).Word(Goal(map, rail)!.X).Word(Goal(map, rail)!.Y);
        foreach (var pit in pits)
            bytes.Word(pit.X).Word(pit.Y).Word(pit.Width).Word(pit.Height).Word(Goal(map, pit)!.X).Word(Goal(map, pit)!.Y);
        return bytes.ToArray();

        MapPlace[] Leading(string kind) => [.. map.Places.Where(place => place.Kind == kind && place.Properties.ContainsKey("to"))];
    }

    /// <summary>Frames of a lift at each end, and half the pixels of a frame between them.</summary>
    const int Wait = 60, Speed = 2;

    /// <summary>The place that the property "to" names.</summary>
    public static MapPlace? Goal(MapPlaces map, MapPlace place) => map.Places.FirstOrDefault(other => other != place && other.Name == place.Properties.GetValueOrDefault("to", "-"));

    /// <summary>What is wrong with a thing; null when all is well.</summary>
    public static string? Problem(MapPlaces map, MapPlace place) => place.Kind switch
    {
        "lift" when Goal(map, place) is not { } end || (end.X == place.X) == (end.Y == place.Y) => "needs 'to': the name of a place on the same row or column, where it travels to",
        "pit" when place.Properties.TryGetValue("to", out var to) && Goal(map, place) == null => $"leads to '{to}', which is no place here; without 'to' one comes back to the door",
        "fence" when (place.Width, place.Height) != (3, 3) => "is three cells wide and high, with its way in at the middle of the lowest row",
        "rail" when Goal(map, place) is not { Kind: "rail" } => "needs 'to': the name of the rail at its other end, which names this one",
        _ => null,
    };
}
