using System.Globalization;

namespace Valtena.Workshop.Maps;

/// <summary>The small files of a map: areas of the view, doors, lights, bridges, boxes. Ways to other maps belong to its script.</summary>
public static class MapSideFiles
{
    /// <summary>What the game adds to the height of a cell with a way below it, and to that of one with an icon on the small map.</summary>
    const int Crossing = 10, Icon = 16;

    /// <summary>Icons of the small map, in the game's order.</summary>
    public static readonly string[] Icons = ["inn", "goods", "arms", "guild", "crystal", "gate"];

    /// <summary>Rows of the game's boxes, in which a map finds its own.</summary>
    const string BoxTable = "tables/field/treasure_boxes.tsv";

    public static List<(string Name, byte[] Content)> Of(Job job, MapFileNames names, TiledMap map, MapCells cells)
    {
        var files = new List<(string, byte[])>();
        Add(MapFile.Stops, "stop", (bytes, stop) => bytes.Word(stop.X).Word(stop.Y).Word(stop.X + stop.Width).Word(stop.Y + stop.Height));
        Add(MapFile.Doors, "door", (bytes, door) =>
        {
            if (MapChecks.OtherSide(job, map, door) is { } goal)
                bytes.Word(door.X).Word(door.Y).Byte(MapChecks.Facing(job, map, goal)).Byte(door.Width).Byte(door.Height).Byte(cells.Heights[door.Y * map.Width + door.X])
                    .Word(goal.X).Word(goal.Y).Byte(0).Byte(goal.Width).Byte(goal.Height);
        });
        Add(MapFile.Crossings, "crossing", static (bytes, area) => bytes.Byte(area.X).Byte(area.Y).Byte(area.Width).Byte(area.Height));
        if (MapThing.Ways(map.Places) is { } ways)
            files.Add(($"map_ways{map.Places.Number}.bytes", ways));
        var lights = map.Places.Places.Where(static place => place.Kind == "light" && !IsOnlyNamed(place))
            .Select(static light => (Kind: int.Parse(light.Properties.GetValueOrDefault("kind", "1"), CultureInfo.InvariantCulture), light.X, light.Y, light.Width, light.Height))
            .Concat(cells.Lights).ToArray();
        if (lights.Length > byte.MaxValue)
            job.Problem(map.Path, 0, $"a map can have {byte.MaxValue} lights, here are {lights.Length}");
        if (lights.Length > 0)
            files.Add((names[MapFile.Lights], lights.Aggregate(new ByteList().Byte(lights.Length),
                static (bytes, light) => bytes.Byte(light.Kind).Word(light.X).Word(light.Y).Byte(light.Width).Byte(light.Height)).ToArray()));
        if (Boxes(job, map) is { Length: > 0 } boxes)
            files.Add(($"map_boxes{map.Places.Number}.bytes", boxes.Aggregate(new ByteList(), static (bytes, box) => bytes.Word(box?.X ?? 0).Word(box?.Y ?? 0)).ToArray()));
        return files;

        // Scenes look at it or let something fly there: that is no reason for a shadow behind it.
        static bool IsOnlyNamed(MapPlace light) => light.Name.Length > 0 && light.Properties.GetValueOrDefault("kind") == "0";

        void Add(int file, string kind, Action<ByteList, MapPlace> write)
        {
            var places = map.Places.Places.Where(place => place.Kind == kind).ToArray();
            if (places.Length == 0)
                return;
            var bytes = new ByteList().Byte(places.Length);
            foreach (var place in places)
                write(bytes, place);
            files.Add((names[file], bytes.ToArray()));
        }
    }

    /// <summary>All named places and a free cell beside each, with the way to look: there begins who wants to see it.</summary>
    public static string Places(TiledMap map, MapCells cells)
    {
        const int Right = 0, Up = 1, Left = 2, Down = 3;
        (int X, int Y, int Facing)[] beside = [(0, 1, Up), (-1, 0, Right), (1, 0, Left), (0, -1, Down), (0, 2, Up), (0, 0, Down)];
        var exits = new BesideExits(map, cells);
        var lines = new List<string>();
        foreach (var place in map.Places.Places.Where(static place => place.Name.Length > 0 && place.Kind is not ("stop" or "light" or "crossing" or "icon")))
            if ((place.Kind == "exit" ? exits.Find(place) : beside.Select(step => (X: place.X + step.X, Y: place.Y + step.Y, step.Facing)).Where(cell => IsFree(cell) && !IsOnLift(cell, place)))
                .OrderBy(IsCarried).ThenByDescending(cell => LeadsOn(cell, place)).Take(1).ToArray() is [var cell])
                lines.Add($"{place.Name} {map.Places.Number} {cell.X} {cell.Y} {cell.Facing}");
        return string.Join('\n', lines);

        // The only doors that one can stand in are plates of two by two cells.
        static bool IsOnLift((int X, int Y, int) cell, MapPlace place)
            => place is { Kind: "door", Height: > 1 } && cell.X >= place.X && cell.X < place.X + place.Width && cell.Y >= place.Y && cell.Y < place.Y + place.Height;

        bool IsCarried((int X, int Y, int) cell) => cells.Carries(cell.Y * map.Width + cell.X) >= 0;

        // Some spots lie between the place and a wall.
        bool LeadsOn((int X, int Y, int) cell, MapPlace place)
            => beside.Take(4).Select(step => (X: cell.X + step.X, Y: cell.Y + step.Y, 0)).Any(next => (next.X, next.Y) != (place.X, place.Y) && IsFree(next));

        bool IsFree((int X, int Y, int) cell) => cell.X >= 0 && cell.Y >= 0 && cell.X < map.Width && cell.Y < map.Height && cells.IsFree(cell.Y * map.Width + cell.X);
    }

    public static Func<int, bool> IsInside(TiledMap map, string kind)
    {
        var areas = map.Places.Places.Where(place => place.Kind == kind).ToArray();
        return cell => Array.Exists(areas, area => cell % map.Width - area.X is var x && cell / map.Width - area.Y is var y
            && x >= 0 && y >= 0 && x < area.Width && y < area.Height);
    }

    /// <summary>The level of each cell, with marks for bridges and icons.</summary>
    public static Func<int, int> HeightBytes(TiledMap map, MapCells cells)
    {
        var isCrossing = IsInside(map, "crossing");
        var icons = map.Places.Places.Where(static place => place.Kind == "icon").ToDictionary(place => place.Y * map.Width + place.X, static place => Icon + Array.IndexOf(Icons, place.Name));
        return cell => icons.TryGetValue(cell, out var icon) ? icon : cells.Heights[cell] + (isCrossing(cell) ? Crossing : 0);
    }

    /// <summary>The boxes of a map in the order of the table; what is in them stands there. On the map, a box is called after its row.</summary>
    static MapPlace?[] Boxes(Job job, TiledMap map)
    {
        var placed = map.Places.Places.Where(static place => place.Kind == "box").ToList();
        if (placed.Count == 0)
            return [];
        var boxes = new List<MapPlace?>();
        foreach (var text in job.ReadText(BoxTable).Split('\n'))
        {
            if (text.Split('\t') is not [[.. var row, ':'], var owner, var x, var y, ..] || owner != map.Places.Number.ToString(CultureInfo.InvariantCulture))
                continue;
            var box = placed.Find(box => box.Name == row);
            if (box == null)
                job.Note($"content/{map.Path}: the box {row} of {BoxTable} is not on the map");
            else if ((x, y) != ("0", "0"))
                job.Problem(map.Path, box.Line, $"the box {row} lies on the map, so its cell in content/{BoxTable} must be 0 0");
            placed.Remove(box!);
            boxes.Add(box);
        }
        foreach (var box in placed)
            job.Problem(map.Path, box.Line, $"cell {box.X}, {box.Y}: content/{BoxTable} has no other box '{box.Name}' for map {map.Places.Number}; a box is called after its row");
        return [.. boxes];
    }
}
