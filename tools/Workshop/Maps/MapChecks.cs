namespace Valtena.Workshop.Maps;

/// <summary>What is easily missed on a map: doors without another side, places inside walls, steps between levels.</summary>
public static class MapChecks
{
    const int MostStops = 50, MostDoors = 102, HighestLevel = 10;

    static readonly string[] directions = ["right", "up", "left", "down"];
    static readonly (int X, int Y)[] steps = [(1, 0), (0, -1), (-1, 0), (0, 1)];

    public static void Check(Job job, TiledMap map, MapCells cells)
    {
        var places = map.Places.Places;
        if (places.Count(static place => place.Kind == "stop") is 0 or > MostStops)
            job.Problem(map.Path, 0, $"a map has 1 to {MostStops} areas of class 'stop': the view stays inside of them. The first is the outside");
        if (places.Count(static place => place.Kind == "door") > MostDoors)
            job.Problem(map.Path, 0, $"a map has {MostDoors} doors at most");
        foreach (var place in places)
        {
            if (place.X < 0 || place.Y < 0 || place.X + place.Width > map.Width || place.Y + place.Height > map.Height)
                job.Problem(map.Path, 0, $"'{Name(place)}' lies outside of the map");
            else if (place.Kind is "door" or "exit" or "place" && !cells.IsFree(place.Y * map.Width + place.X))
                job.Problem(map.Path, 0, $"'{Name(place)}' lies in a wall (cell {place.X}, {place.Y})");
            if (place.Kind == "door" && OtherSide(job, map, place) is { } goal && Facing(job, map, goal) is >= 0 and var facing)
                CheckArrival(job, map, cells, goal, facing);
            if (place.Kind is "door" or "place" && !places.Any(stop => stop.Kind == "stop" && IsInside(place, stop)))
                job.Problem(map.Path, 0, $"'{Name(place)}' lies in no area of class 'stop': it can't be seen there");
        }
        for (var i = 0; i < cells.Heights.Length; i++)
            if (cells.Heights[i] is < 1 or > HighestLevel)
                job.Problem(map.Path, 0, $"{cells.Place(i)}: levels go from 1 to {HighestLevel}");
            else
                CheckStairs(job, map, cells, i);
    }

    static string Name(MapPlace place) => place.Name.Length > 0 ? place.Name : $"{place.Kind} at {place.X}, {place.Y}";

    static bool IsInside(MapPlace place, MapPlace stop)
        => place.X >= stop.X && place.Y >= stop.Y && place.X < stop.X + stop.Width && place.Y < stop.Y + stop.Height;

    /// <summary>Who comes through a door stands a cell before it.</summary>
    static void CheckArrival(Job job, TiledMap map, MapCells cells, MapPlace door, int facing)
    {
        var (x, y) = (door.X + steps[facing].X, door.Y + steps[facing].Y);
        if (x < 0 || y < 0 || x >= map.Width || y >= map.Height || !cells.IsFree(y * map.Width + x))
            job.Problem(map.Path, 0, $"who comes out of '{Name(door)}' would stand in a wall (cell {x}, {y})");
    }

    /// <summary>Stairs are two cells one behind the other, one on each level, or nobody can climb them.</summary>
    static void CheckStairs(Job job, TiledMap map, MapCells cells, int cell)
    {
        const byte Stairs = 23;
        if (!IsStairs(cell))
            return;
        var (x, y) = (cell % map.Width, cell / map.Width);
        var meetsOther = steps.Any(step => x + step.X >= 0 && x + step.X < map.Width && y + step.Y >= 0 && y + step.Y < map.Height
            && (y + step.Y) * map.Width + x + step.X is var other && IsStairs(other) && cells.Heights[other] != cells.Heights[cell]);
        if (!meetsOther)
            job.Problem(map.Path, 0, $"{cells.Place(cell)}: stairs need another cell of stairs beside them on the other level");

        bool IsStairs(int at) => cells.ThingsUse[at] == Stairs || (cells.ThingsUse[at] == 24 && cells.GroundUse[at] == Stairs);
    }

    /// <summary>The door that a door leads to: its property "to".</summary>
    public static MapPlace? OtherSide(Job job, TiledMap map, MapPlace door)
    {
        var name = door.Properties.GetValueOrDefault("to", "");
        var goal = map.Places.Places.FirstOrDefault(place => place.Kind == "door" && place.Name == name);
        if (goal == null)
            job.Problem(map.Path, 0, $"the door '{Name(door)}' leads to '{name}', which is no door here");
        return goal;
    }

    /// <summary>Where one looks who comes out of a door: its property "out".</summary>
    public static int Facing(Job job, TiledMap map, MapPlace door)
    {
        var facing = Array.IndexOf(directions, door.Properties.GetValueOrDefault("out", ""));
        if (facing < 0)
            job.Problem(map.Path, 0, $"the door '{Name(door)}' needs 'out': {string.Join(", ", directions)}");
        return facing;
    }
}
