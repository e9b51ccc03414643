using SkiaSharp;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// content/maps/NAME.set and its maps (.tmx) become the pictures that they share, and for each map the grids, heights, doors
/// and areas that the game loads.
/// </summary>
public sealed class MapMaker : IMaker
{
    const int Cell = MapPlaces.CellSize;

    /// <summary>Parts of the ground come first in the file of classes, behind a head that nobody reads; then those of the layers.</summary>
    const int Head = 140, GroundParts = 1156, ThingParts = 3800;

    const int NoPart = 0xFFFF, MiniMapCell = 2, LargestMap = 300;
    const byte Unused = 24;

    public int Version => 6;

    public string Sources => "maps/*.set";

    public void Make(Job job)
    {
        var set = new MapSet(job);
        var art = new ArtFiles(job);
        if (job.Problems.Count > 0)
            return;
        using var pictures = new TilePictures(art);
        var groundParts = new PartSheet(set, GroundParts - 1, set.GroundNumbers);
        var thingParts = new PartSheet(set, ThingParts, set.ThingNumbers);
        groundParts.Find([new(set.Void, 0, 0, false)], 20); // part 0 lies wherever there is no map

        var files = new List<(string Name, byte[] Content)>();
        var maps = new List<(MapSet.Map Source, TiledMap Map, MapCells Cells)>();
        foreach (var source in set.Maps)
        {
            var map = new TiledMap(job, source.Name);
            if (job.Problems.Count > 0)
                return;
            if (map.Width > LargestMap || map.Height > LargestMap)
                job.Problem(map.Path, 0, $"a map can have {LargestMap} × {LargestMap} cells at most");
            var cells = new MapCells(job, map, set, art);
            if (job.Problems.Count > 0)
                return;
            MapChecks.Check(job, map, cells);
            maps.Add((source, map, cells));
        }
        // Few parts can move or do something else: they are for the cells that are seen most.
        Prefer(thingParts, maps.SelectMany(static one => one.Cells.Things.Zip(one.Cells.ThingsUse)).Where(cell => cell.First.Exists(piece => set.Moves.ContainsKey(piece.Tile))));
        Prefer(groundParts, maps.SelectMany(static one => one.Cells.Ground.Zip(one.Cells.GroundUse)).Where(static cell => cell.First.Count > 0));
        foreach (var (source, map, cells) in maps)
        {
            WriteGrids(source, map, cells, groundParts, thingParts, files);
            files.AddRange(MapSideFiles.Of(job, source, map, cells));
            job.Write($"places_{source.Name}.txt", MapSideFiles.Places(map, cells));
            files.Add((PictureMaker.FileName(source.MiniMap, PartSheet.Scale), MapPicture.Draw(map, cells, pictures, MiniMapCell * PartSheet.Scale)));
        }
        if (groundParts.IsFull || thingParts.IsFull)
            job.Problem(0, $"the maps need more than {GroundParts} different grounds or {ThingParts} different things: give one of them a set of its own");
        if (job.Problems.Count > 0)
            return;
        foreach (var source in set.Maps)
            job.Write(source.File("_cel_cnv_mp"), Classes(groundParts, thingParts));
        foreach (var (name, content) in files)
            job.Write(name, content);
        job.Write(PictureMaker.FileName(set.GroundPicture, PartSheet.Scale), groundParts.Picture(pictures.Find));
        job.Write(PictureMaker.FileName(set.ThingsPicture, PartSheet.Scale), thingParts.Picture(pictures.Find));
    }

    static void Prefer(PartSheet parts, IEnumerable<(List<Piece> Pieces, byte Use)> cells)
    {
        foreach (var same in cells.GroupBy(static cell => string.Join('|', cell.Pieces)).OrderByDescending(static same => same.Count()))
            parts.Find(same.First().Pieces, same.First().Use);
    }

    static void WriteGrids(MapSet.Map source, TiledMap map, MapCells cells, PartSheet groundParts, PartSheet thingParts, List<(string, byte[])> files)
    {
        Grid("_cnv_mp", 2, i => cells.Ground[i].Count == 0 ? NoPart : groundParts.Find(cells.Ground[i], cells.GroundUse[i]));
        Grid("_1_cnv_mp", 2, i => Thing(cells.Things[i], cells.ThingsUse[i]));
        Grid("_2_cnv_mp", 2, i => Thing(cells.Above[i], Unused));
        Grid("_3_cnv_mp", 1, MapSideFiles.HeightBytes(map, cells));
        if (map.Places.Places.Any(static place => place.Kind == "crossing"))
        {
            // What bridges are made of lies over those who walk below. It is cut from the picture of grounds.
            var isCrossing = MapSideFiles.IsInside(map, "crossing");
            Grid("_5_cnv_mp", 2, i => isCrossing(i) && cells.Things[i].Count > 0 ? groundParts.Find(cells.Things[i], Unused) : NoPart);
            Grid("_6_cnv_mp", 2, static _ => NoPart);
        }
        if (cells.Enemies.Any(static group => group >= 0))
            Grid("_ms_cnv_mp", 1, i => cells.Enemies[i] & 0xFF);

        int Thing(List<Piece> pieces, byte use) => pieces.Count == 0 ? NoPart : thingParts.Find(pieces, use);

        void Grid(string kind, int size, Func<int, int> value)
        {
            var bytes = new ByteList().Word(map.Width).Word(map.Height);
            for (var i = 0; i < map.Width * map.Height; i++)
                if (size == 2)
                    bytes.Word(value(i));
                else
                    bytes.Byte(value(i));
            files.Add((source.File(kind), bytes.ToArray()));
        }
    }

    static byte[] Classes(PartSheet ground, PartSheet things)
    {
        var highest = things.Uses.Select(static part => part.Number).DefaultIfEmpty(0).Max();
        var classes = new byte[Head + GroundParts + highest + 1];
        classes.AsSpan(Head).Fill(Unused);
        foreach (var (number, use) in ground.Uses)
            classes[Head + number] = use;
        foreach (var (number, use) in things.Uses)
            classes[Head + GroundParts + number] = use;
        return classes;
    }
}
