using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>A map with its set and what lies in its cells: what all need who draw it or make something of it.</summary>
public sealed record DrawnMap(TiledMap Map, MapSet Set, MapCells Cells)
{
    /// <summary>The largest that the game knows.</summary>
    public const int MostCells = 300;

    /// <summary>Null when something is wrong that everything else would only repeat.</summary>
    public static DrawnMap? Read(Job job, ArtFiles art, string name)
    {
        var before = job.Problems.Count;
        var map = new TiledMap(job, name);
        if (!MapFileNames.IsMap(map.Places.Number))
            job.Problem(map.Path, 0, "the map needs the property 'number', the one that it has in content/tables/maps");
        if (map.Places.Set.Length == 0)
            job.Problem(map.Path, 0, "the map needs the property 'set', the name of one of the files content/maps/*.set");
        if (map.Width > MostCells || map.Height > MostCells)
            job.Problem(map.Path, 0, $"a map can have {MostCells} × {MostCells} cells at most, not {map.Width} × {map.Height}");
        if (job.Problems.Count > before)
            return null;
        var set = new MapSet(job, art, map.Places.Set, own: name);
        var cells = job.Problems.Count > before ? null : new MapCells(job, map, set, art);
        return job.Problems.Count > before ? null : new(map, set, cells!);
    }
}
