using System.Buffers.Binary;
using GDATA;

namespace Valtena.Game.Tests;

/// <summary>
/// A map drawn with letters, and a game that stands on it: '.' floor, '#' wall, '~' water, '=' stairs between heights, 'o' a
/// bridge over whatever lies below, '*' floor that hurts; shapes that block a part of the cell: '^' upper half, '_' lower half,
/// '[' left half, ']' right half, and only one corner free: '1' lower right, '2' lower left, '3' upper right, '4' upper left; ',' a
/// meadow, on which an airship can land; '|' a strand where ships cannot; 'x' a hole, beside which water is a wall.
/// Heights are given with the same layout: '1' is the ground, ' ' too.
/// </summary>
sealed class FieldStage : IDisposable
{
    /// <summary>The letters and the classes of their parts, in the order of the parts.</summary>
    const string Letters = ".#~=^_[]1234,x";
    static readonly byte[] classes = [0, 20, 3, 23, 8, 9, 10, 11, 12, 13, 14, 15, 0, 24];

    /// <summary>Letters of what lies on the ground.</summary>
    const string OnGround = "o|";

    public const int Map = 11;

    const int AttributeHead = 140, FirstLayerPart = 1156, Hurting = 924;

    readonly string folder = Directory.CreateTempSubdirectory("valtena-map").FullName;
    readonly short map, twin;

    /// <param name="rows">The map, one text a row.</param>
    /// <param name="heights">The level of each cell, where it is not 1.</param>
    /// <param name="stops">Areas that the view stays in: left, top, right, bottom in cells.</param>
    /// <param name="doors">Doors within the map: x, y, facing behind it, x and y where it leads.</param>
    /// <param name="enemies">Groups of enemies by letter 'a' ...; '.' none.</param>
    /// <param name="crossings">Ways above others: x, y, width, height.</param>
    /// <param name="scripts">By the names of their files; without them nothing happens.</param>
    /// <param name="lights">Lights of the map: kind, x, y, width, height.</param>
    /// <param name="map">0: the map of the world.</param>
    /// <param name="twin">Another map that looks the same.</param>
    public FieldStage(
        string[] rows, string[]? heights = null, int[][]? stops = null, int[][]? doors = null, string[]? enemies = null, int[][]? crossings = null,
        bool starts = true, IReadOnlyDictionary<string, byte[]>? scripts = null, int[][]? lights = null, short map = Map, short? twin = null)
    {
        (this.map, this.twin) = (map, twin ?? map);
        int width = rows.Max(static row => row.Length), height = rows.Length;
        Write(MapFile.Ground, Grid(width, height, 2, (x, y) => Part(At(rows, x, y, '#'))));
        Write(MapFile.Layer1, Grid(width, height, 2, (x, y) => OnGround.IndexOf(At(rows, x, y, '#')) is >= 0 and var part ? part : 0xFFFF));
        if (heights != null)
            Write(MapFile.Heights, Grid(width, height, 1, (x, y) => At(heights, x, y, '1') is var level && level == ' ' ? 1 : level - '0'));
        else
            Write(MapFile.Heights, Grid(width, height, 1, static (_, _) => 1));
        if (enemies != null)
            Write(MapFile.Enemies, Grid(width, height, 1, (x, y) => At(enemies, x, y, '.') is var group && group == '.' ? 255 : group - 'a'));
        if (stops != null)
            Write(MapFile.Stops, [(byte)stops.Length, .. stops.SelectMany(static stop => stop.SelectMany(Word))]);
        if (doors != null)
            Write(MapFile.Doors, [(byte)doors.Length, .. doors.SelectMany(static door => Door(door))]);
        if (crossings != null)
            Write(MapFile.Crossings, [(byte)crossings.Length, .. crossings.SelectMany(static area => area.Select(static number => (byte)number))]);
        if (lights != null)
            Write(MapFile.Lights, [(byte)lights.Length, .. lights.SelectMany(static light => (byte[])[(byte)light[0], .. Word(light[1]), .. Word(light[2]), (byte)light[3], (byte)light[4]])]);
        foreach (var each in new[] { map, this.twin })
            Write(GDAT.map_atr_file_table[each][0], Attributes(rows.Any(static row => row.Contains('x'))));
        File.WriteAllBytes(Path.Combine(folder, $"map_boxes{Map}.bytes"), []); // boxes of the real map don't lie here
        // a script that does nothing
        File.WriteAllBytes(Path.Combine(folder, "mstr_000.bytes"), [0xFF, 0xFC, 0, 0, 0xFF, 0xFC, 1, 0, 0]);
        File.WriteAllBytes(Path.Combine(folder, $"mstr_{map + 1:000}.bytes"), []);
        foreach (var (name, script) in scripts ?? new Dictionary<string, byte[]>())
            File.WriteAllBytes(Path.Combine(folder, name), script);

        Game = new GameDriver(over: folder);
        if (starts)
            Enter();
    }

    public GameDriver Game { get; }

    public gameSystem Core => Game.Core;

    public gameSystem.GameLib App => Game.App;

    public int LeaderX => App.gchr_x[App.plyIdx];

    public int LeaderY => App.gchr_y[App.plyIdx];

    /// <summary>Loads the map and begins the field.</summary>
    public void Enter()
    {
        Game.GoToTitle();
        (App.scr_hensu[Hensu.Map], App.scr_hensu[Hensu.MapName]) = (map, map);
        (App.fldNum, App.gamPha) = (-1, Pha.MapLoad);
        Game.StepUntil(() => App.gamPha == Pha.Field, 60);
    }

    /// <summary>Puts somebody on a cell and answers his number. The first one is the leader.</summary>
    public int Add(int x, int y, int image = 1, int facing = Direction.Down, int kind = 0, int moves = 0, int width = 1, int height = 1)
    {
        int number = App.eveChrCnt++;
        Core.gchr_Chara(App, number, x, y, image, facing, kind, moves, 0, width, height, 0, 0, 0, 0, 0, 0, 0);
        return number;
    }

    /// <summary>Puts the leader on a place between cells.</summary>
    public void Put(int x, int y)
    {
        var leader = App.plyIdx;
        (App.gchr_x[leader], App.gchr_object_x[leader], App.ply_fmov_x[leader]) = ((short)x, (short)x, x << 16);
        (App.gchr_y[leader], App.gchr_object_y[leader], App.ply_fmov_y[leader]) = ((short)y, (short)y, y << 16);
        Core.chr_height_set(App, leader);
    }

    static char At(string[] rows, int x, int y, char otherwise) => y < rows.Length && x < rows[y].Length ? rows[y][x] : otherwise;

    static int Part(char letter) => letter switch
    {
        'o' => Letters.IndexOf('~'),
        '|' => Letters.IndexOf('.'),
        '*' => Hurting,
        _ => Letters.IndexOf(letter) is >= 0 and var part ? part : throw new ArgumentException($"'{letter}'"),
    };

    static byte[] Grid(int width, int height, int size, Func<int, int, int> cell)
    {
        var cells = new List<byte>([.. Word(width), .. Word(height)]);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                cells.AddRange(Word(cell(x, y)).AsSpan(0, size));
        return [.. cells];
    }

    static byte[] Word(int number)
    {
        var bytes = new byte[2];
        BinaryPrimitives.WriteUInt16LittleEndian(bytes, (ushort)number);
        return bytes;
    }

    static IEnumerable<byte> Door(int[] door)
        => [.. Word(door[0]), .. Word(door[1]), (byte)door[2], 1, 1, 1, .. Word(door[3]), .. Word(door[4]), 0, 1, 1];

    static byte[] Attributes(bool hasHoles)
    {
        var bytes = new byte[AttributeHead + FirstLayerPart + OnGround.Length];
        classes.CopyTo(bytes, AttributeHead);
        bytes.AsSpan(AttributeHead + classes.Length, FirstLayerPart - classes.Length).Fill(24);
        bytes[AttributeHead + Hurting] = PartClass.Floor;
        bytes[^1] = PartClass.ForShips;
        if (hasHoles)
        {
            bytes[AttributeHead + Letters.IndexOf('x')] = PartClass.Water;
            bytes[AttributeHead + Letters.IndexOf('~')] = PartClass.SolidWall;
            (bytes[AttributeHead + classes.Length], bytes[AttributeHead + classes.Length + 1]) = (PartClass.Wall, PartClass.Hole); // parts that nobody sees
        }
        return bytes; // the first part of the layers is a bridge
    }

    void Write(int kind, byte[] content)
    {
        Write(GDAT.map_ptn_file_tbl[map][kind], content);
        Write(GDAT.map_ptn_file_tbl[twin][kind], content);
    }

    void Write(string name, byte[] content) => File.WriteAllBytes(Path.Combine(folder, name + ".bytes"), content);

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
