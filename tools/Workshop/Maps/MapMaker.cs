using System.Buffers.Binary;
using System.Security.Cryptography;
using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// content/maps/NAME.tmx becomes the two pictures of its parts, the small one for a corner of the screen, and the grids, heights,
/// doors and areas that the game loads.
/// </summary>
public sealed class MapMaker : IMaker
{
    /// <summary>
    /// Parts of the ground come first in the file of classes, behind a head; then those of the layers. They begin later where there are
    /// more grounds, and the head says so.
    /// </summary>
    const int Head = 140, UsualGrounds = 1156, MostParts = gameSystem.GameLib.MostParts - 1;

    /// <summary>Numbers behind the grounds that no cell has.</summary>
    const int Spare = 3;

    const int NoPart = 0xFFFF, MiniMapCell = 2;
    const byte Unused = PartClass.Above;

    public string Sources => "maps/*.tmx";

    public void Make(Job job)
    {
        var art = new ArtFiles(job);
        if (DrawnMap.Read(job, art, job.Name) is not var (map, set, cells))
            return;
        MapChecks.Check(job, map, cells);
        if (job.Problems.Count > 0)
            return;
        var names = new MapFileNames(job, map.Places.Number);
        var (ground, things) = (MapParts.OfGround(set, names.PictureSet), MapParts.OfThings(set, names.PictureSet));
        ground.FindMostSeenFirst(cells.Ground.Zip(cells.GroundUse), map.Width);
        things.FindMostSeenFirst(cells.Things.Zip(cells.ThingsUse), map.Width);
        var files = WriteGrids(names, map, cells, ground, things);
        files.AddRange(MapSideFiles.Of(job, names, map, cells));
        if (GroundsOf(ground) + things.Count > MostParts)
            job.Problem(0, $"the map has {ground.Count} different cells of ground and {things.Count} of things, {MostParts} is the most: cells that are alike count once, so let fewer things overlap, and lay them on fewer kinds of ground");
        if (job.Problems.Count > 0)
            return;
        foreach (var (name, content) in files)
            job.Write(name, content);
        job.Write(names.Classes, Classes(ground, things));
        job.Write($"places_{job.Name}.txt", MapSideFiles.Places(map, cells));
        using var pictures = new TilePictures(art);
        // a drawing belongs to many maps, and a change of it concerns few of them
        var (ofGround, ofThings) = (PartSheet.MadeOf(ground, set, pictures), PartSheet.MadeOf(things, set, pictures));
        job.WritePart("ground", ofGround, () => PartSheet.Write(job, names.Ground, ground, set, pictures));
        job.WritePart("things", ofThings, () => PartSheet.Write(job, names.Things, things, set, pictures));
        var ofCells = ofGround + ofThings + string.Join(' ', files.Select(static file => Convert.ToHexString(SHA256.HashData(file.Content))));
        job.WritePart("seen", ofCells + string.Join(' ', map.Places.Places.Select(static place => (place.Name, place.Kind, place.X, place.Y, place.Width))),
            () => job.Write($"map_seen{map.Places.Number}.bytes", ThingPictures.Of(map, cells, pictures)));
        job.WritePart("small", ofCells,
            () => job.Write(PictureMaker.FileName(names.MiniMap, PartSheet.Scale), MapPicture.Draw(map, cells, pictures, MiniMapCell * PartSheet.Scale)));
    }

    static List<(string Name, byte[] Content)> WriteGrids(MapFileNames names, TiledMap map, MapCells cells, MapParts ground, MapParts things)
    {
        var files = new List<(string, byte[])>();
        Grid(MapFile.Ground, 2, i => cells.Ground[i].Count == 0 ? NoPart : ground.Find(cells.Ground[i], cells.GroundUse[i]));
        Grid(MapFile.Layer1, 2, i => Thing(cells.Things[i], cells.ThingsUse[i]));
        Grid(MapFile.Layer2, 2, i => Thing(cells.Above[i], Unused));
        if (cells.Late.Any(static pieces => pieces.Count > 0))
            Grid(MapFile.Layer3, 2, i => Thing(cells.Late[i], cells.LateUse[i]));
        Grid(MapFile.Heights, 1, MapSideFiles.HeightBytes(map, cells));
        if (map.Places.Places.Any(static place => place.Kind == "crossing"))
        {
            // What bridges are made of lies over those who walk below. It is cut from the picture of grounds.
            var isCrossing = MapSideFiles.IsInside(map, "crossing");
            Grid(MapFile.Crossing1, 2, i => isCrossing(i) && cells.Things[i].Count > 0 ? ground.Find(cells.Things[i], Unused) : NoPart);
            Grid(MapFile.Crossing2, 2, static _ => NoPart);
        }
        if (cells.Enemies.Any(static group => group >= 0))
            Grid(MapFile.Enemies, 1, i => cells.Enemies[i] & 0xFF);
        return files;

        int Thing(List<Piece> pieces, byte use) => pieces.Count == 0 ? NoPart : things.Find(pieces, use);

        void Grid(int kind, int size, Func<int, int> value)
        {
            var bytes = new ByteList().Word(map.Width).Word(map.Height);
            for (var i = 0; i < map.Width * map.Height; i++)
                if (size == 2)
                    bytes.Word(value(i));
                else
                    bytes.Byte(value(i));
            files.Add((names[kind], bytes.ToArray()));
        }
    }

    /// <summary>Where there are holes, the game takes the class of water for them. It also wants a part of two classes that nobody sees.</summary>
    static void MakeHoles(byte[] classes, int grounds)
    {
        const byte Holes = PartClass.Water, Walls = PartClass.SolidWall;
        foreach (ref var one in classes.AsSpan(Head))
            one = one switch { PartClass.Water => Walls, MapCells.Hole => Holes, _ => one };
        (classes[Head + grounds - 2], classes[Head + grounds - 3]) = (PartClass.Wall, PartClass.Hole);
    }

    static int GroundsOf(MapParts ground) => Math.Max(UsualGrounds, ground.Count + Spare);

    static byte[] Classes(MapParts ground, MapParts things)
    {
        var grounds = GroundsOf(ground);
        var classes = new byte[Head + grounds + things.Count];
        if (grounds > UsualGrounds)
            BinaryPrimitives.WriteUInt16LittleEndian(classes, (ushort)grounds);
        classes.AsSpan(Head).Fill(Unused);
        foreach (var (number, part) in ground.All)
            classes[Head + number] = part.Use;
        if (ground.All.Values.Any(static part => part.Use == MapCells.Hole))
            MakeHoles(classes, grounds);
        foreach (var (number, part) in things.All)
            classes[Head + grounds + number] = part.Use;
        return classes;
    }
}
