/// <summary>Parts of layer 0 and of the layers above it are counted from here on in the tables of parts.</summary>
file static class PartCount
{
    public const short Lower = 136, Upper = 1292;
}

/// <summary>What a part of the ground does to those who stand on it.</summary>
public enum GroundKind
{
    Ice, Hurts, Carries,
}

/// <summary>
/// What belongs to each map and to each parts set. Rows that begin with -1 mean that there is nothing of the kind. An area is
/// one of the rectangles of a map that the view stays inside of.
/// </summary>
public partial class gameSystem
{
    internal const int PartsSets = 9;

    public readonly short[] map_layer_ptn_ofs_tbl = [PartCount.Lower, PartCount.Upper];

    /// <summary>[map]: the parts set, in a row of one.</summary>
    public sbyte[][] map_png_tbl => GDATA.GDAT.map_png_tbl;

    /// <summary>[map]: its first data file.</summary>
    public readonly sbyte[] map_dat_tbl = [.. Enumerable.Range(0, MapCount + 1).Select(static map => (sbyte)map)];

    /// <summary>[save place]: its map.</summary>
    public readonly int[] save_place_chg_map_tbl = [.. Enumerable.Range(0, MapCount)];

    public short[] map_use_npc_img => GDATA.GDAT.map_use_npc_img;

    // Music

    public sbyte[] map_bgm_tbl => GDATA.GDAT.map_bgm_tbl;

    /// <summary>[map]: a flag, and the music while it is set.</summary>
    public readonly short[][] map_bgm_chg_tbl = Repeated<short[]>(MapCount, [-1]);

    /// <summary>[map]: pairs of an area and its music.</summary>
    public readonly short[][] map_bgm_area_chg_tbl = Repeated<short[]>(MapCount, [-1]);

    // Glow, darkened edges, light and weather

    public short[] bloomUseMapTbl => GDATA.GDAT.bloomUseMapTbl;

    public float[][] bloomDataTbl => GDATA.GDAT.bloomDataTbl;

    /// <summary>[map]: pairs of an area and its row of the glow table.</summary>
    public readonly short[][] bloomUseScrollStopTbl = Repeated<short[]>(MapCount, [-1]);

    /// <summary>[map]: the areas in which a variable can change the glow, from the second value on; -1 alone: everywhere.</summary>
    public readonly short[][] bloomHensuuUseScrollStopTbl = Repeated<short[]>(MapCount, [-1]);

    /// <summary>[map]: its row of the edges table, 0 for none; and the same for single areas.</summary>
    public readonly short[] vignetteUseMapTbl = new short[MapCount];
    public readonly short[][] vignetteUseScrollStopTbl = Repeated<short[]>(MapCount, [-1]);

    /// <summary>How dark the edges are, and how far colours part there.</summary>
    public readonly float[][] vignetteDataTbl = [[0, 0], [0.35f, 0], [0.25f, 0.3f], [0.3f, 0], [0.25f, 0]];

    /// <summary>[map]: its row of the light table, -1 for none; and the same for single areas.</summary>
    public readonly short[] lightMapTbl = new short[MapCount];
    public readonly short[][] lightUseScrollStopTbl = Repeated<short[]>(MapCount, [-1]);

    /// <summary>Light from one side: direction, intensity and colour.</summary>
    public readonly float[][] map_d_light_tbl =
        [SideLight(1), SideLight(0.94f), SideLight(0.8f), SideLight(0.9f), SideLight(1.12f), SideLight(0.85f), SideLight(0.6f), SideLight(0.7f)];

    /// <summary>[map - 1]: areas where it rains; 99: everywhere.</summary>
    public readonly short[][] rainMapTbl = Repeated<short[]>(MapCount - 1, [-1]);

    /// <summary>What can fall from the sky besides rain.</summary>
    public readonly string[] snow_efe_name = ["SnowEffect", "FlourEffect", "LeafEffect"];

    // Names

    /// <summary>[map]: the effect that comes with its name, in a row of one.</summary>
    public readonly int[][] mapNameEfeTbl = Repeated<int[]>(MapCount, [0]);

    /// <summary>[map]: pairs of an area and the place whose name it has.</summary>
    public readonly short[][] map_area_name_tbl = With(Repeated<short[]>(MapCount, [-1]), 19, [5, 1]);

    /// <summary>[map][place - 1]: a variable and its least value, another one and the value that it stays below.</summary>
    public readonly short[][][] map_area_name_hen_tbl =
        With(Repeated<short[][]>(32, [[-1]]), 19, [[Hensu.Story + 2, 5, Hensu.Story + 2, 10]]);

    // Parts of a set that move or do something

    /// <summary>
    /// [set][layer]: animated parts: part, frames a step, and the parts shown in turn after it. Maps bring their own list of what
    /// moves (<see cref="MapSheet"/>), so that it can be as much as they like.
    /// </summary>
    public static readonly short[][][][] map_ani_ofs_tbl =
    [
        [
            [
                [175, 20, 1212, 1213, 1214], [176, 20, 1246, 1247, 1248], [178, 20, 1209, 1210, 1211], [179, 20, 1215, 1216, 1217],
                [182, 20, 1243, 1244, 1245], [183, 20, 1249, 1250, 1251], [180, 20, 1218, 1219, 1220], [181, 20, 1221, 1222, 1223],
                [184, 20, 1252, 1253, 1254], [359, 20, 1255, 1256, 1257],
            ],
            [[-1]],
        ],
        [[[-1]], SwingingParts(1508)],
        [[[-1]], SwingingParts(1610)],
        [[[-1]], [[1432, 20, 1772, 1773, 1772], [1466, 20, 1806, 1807, 1806]]],
        [[[-1]], [[-1]]],
        [[[-1]], [[-1]]],
        [
            [[369, 20, 1251, 1252, 1253], [403, 20, 1285, 1286, 1287], [307, 20, 1254, 1255, 1254], [308, 20, 1288, 1289, 1288]],
            [[-1]],
        ],
        [[[-1]], [[-1]]],
        [[[-1]], SwingingParts(1508)],
    ];

    /// <summary>[set]: parts of ice and their layer. Where snow lies, one has another number as well.</summary>
    public static readonly short[][][] KyukaTbl = With(OfGrounds(IceRows, [[-1, 0]]), 5, [[162, 0], .. IceRows]);

    static short[][] IceRows => [[900, 0], [901, 0], [902, 0], [903, 0]];

    /// <summary>[set]: floors that carry, right, up, left and down in turn: first and last part, layer.</summary>
    public static readonly short[][][] MyukaTbl = OfGrounds([[948 + PartCount.Lower, 1011 + PartCount.Lower, 0]], [[-1, -1, 0]]);

    /// <summary>[set]: first and last part of a floor that hurts, and its layer.</summary>
    public static readonly short[][][] map_dmg_ptn_tbl = OfGrounds([[924, 947, 0]], [[-1, -1, 0]]);

    /// <summary>Every place can have such grounds, but not the map of the world.</summary>
    static short[][][] OfGrounds(short[][] rows, short[][] none) => With(Repeated(PartsSets, rows), 0, none);

    /// <summary>[set]: the part that hides a passage, and the one in its place once it is found.</summary>
    public static readonly short[][] kakusi_yuka_tbl = With(Repeated<short[]>(PartsSets, [-1, -1, 0]), 1, [1257, 1222, 0]);

    /// <summary>[set]: ladders; parts that bob up and down, and those that go with them.</summary>
    public readonly short[][]
        ladderTbl = Repeated<short[]>(PartsSets, [-1]), move3SoumeTbl = Repeated<short[]>(PartsSets, [-1]),
        move3SoumeSubTbl = Repeated<short[]>(PartsSets, [-1]);

    /// <summary>[row]: frames a step, then how far the bobbing parts are moved, step by step.</summary>
    public readonly short[][] moveAnimationTbl = [[10, -3, -2, -1, 0, 1, 2, 3, 2, 1, 0, -1, -2]];

    /// <summary>[set]: water: how deep one sinks, how reflections are cut, and which parts reflect.</summary>
    public readonly short[][][] map_sink_tbl = Repeated<short[][]>(PartsSets, []), map_ref_clip_tbl = Repeated<short[][]>(PartsSets, []);
    public readonly short[][] map_ref_tbl = Repeated<short[]>(PartsSets, []);

    // Parts over the map

    /// <summary>[map]: parts left out while a variable is low: layer, first and last part, then 0, variable, least value, bound.</summary>
    public readonly short[][][] map_if_write_parts_tbl = With(Repeated<short[][]>(MapCount, [[-1]]), 0, [.. HiddenLand(3), .. HiddenLand(4)]);

    /// <summary>[map]: areas and what fills them outside of the map: a part, or 500 + a row of the animated ones.</summary>
    public readonly short[][] map_over_ptn_tbl = With(Repeated<short[]>(MapCount, [-1]), 0, [0, 500]);
    public readonly short[][] map_over_loop_ptn_tbl = [[20, 184, 1252, 1253, 1254]];

    /// <summary>
    /// Parts of the ground, or of what lies on it, that do something by the tables of a set. Maps give these numbers to no other
    /// picture.
    /// </summary>
    public static IEnumerable<int> PartsWithMeaning(int set, bool isGround)
    {
        var (layer, offset) = isGround ? (0, PartCount.Lower) : (1, PartCount.Upper);
        foreach (var row in map_ani_ofs_tbl[set][layer])
            for (var i = 0; i < row.Length && row[0] >= 0; i += i == 0 ? 2 : 1)
                yield return row[i] - offset;
        foreach (var row in KyukaTbl[set])
            if (row[0] >= 0 && Math.Min((int)row[1], 1) == layer)
                yield return row[0];
        foreach (var row in MyukaTbl[set])
            for (int part = row[0]; part >= 0 && part <= row[1] && Math.Min((int)row[2], 1) == layer; part++)
                yield return part - offset;
        foreach (var row in map_dmg_ptn_tbl[set])
            for (int part = row[0]; part >= 0 && part <= row[1] && Math.Min((int)row[2], 1) == layer; part++)
                yield return isGround ? part : part - PartCount.Lower;
        for (var i = 0; i < 2 && isGround && kakusi_yuka_tbl[set][0] >= 0; i++)
            yield return kakusi_yuka_tbl[set][i] - offset;
    }

    /// <summary>Those of them that do something to whoever stands there, and the direction in which they carry.</summary>
    public static IEnumerable<(int Part, GroundKind Kind, int Direction)> PartsWithEffect(int set)
    {
        foreach (var row in KyukaTbl[set])
            if (row[0] >= 0)
                yield return (row[0], GroundKind.Ice, 0);
        foreach (var row in map_dmg_ptn_tbl[set])
            for (int part = row[0]; part >= 0 && part <= row[1]; part++)
                yield return (part, GroundKind.Hurts, 0);
        foreach (var row in MyukaTbl[set])
            for (int part = row[0]; part >= 0 && part <= row[1]; part++)
                yield return (part - PartCount.Lower, GroundKind.Carries, (part - row[0]) % 4);
    }

    static float[] SideLight(float intensity) => [0, 130, 50, 0, intensity, 0, 0, 0, 0, 255, 255, 255];

    /// <summary>
    /// Thirteen parts that swing between their own picture and the two to the right of it: one alone, and a column of twelve
    /// that begins five rows down and six to the right.
    /// </summary>
    static short[][] SwingingParts(int alone)
    {
        const int RowOfSheet = 34, Column = 5 * RowOfSheet + 6;
        var parts = new short[13][];
        for (var i = 0; i < parts.Length; i++)
        {
            var part = i == 0 ? alone : alone + Column + (i - 1) * RowOfSheet;
            parts[i] = [(short)part, 20, (short)(part + 1), (short)(part + 2), (short)(part + 1)];
        }
        return parts;
    }

    /// <summary>The part of the world map that rises from the sea late in the story.</summary>
    static short[][] HiddenLand(short layer)
    {
        const short Risen = 190;
        (short First, short Last)[] rows =
        [
            (1940, 1951), (1972, 1985), (2006, 2019), (2040, 2053), (2074, 2087), (2108, 2115),
            (2142, 2149), (2176, 2183), (2210, 2217), (2244, 2251), (2278, 2285), (2312, 2319),
        ];
        return Array.ConvertAll<(short First, short Last), short[]>(rows, row => [layer, row.First, row.Last, 0, Risen, 0, 5]);
    }

    static T[] With<T>(T[] rows, int index, T row)
    {
        rows[index] = row;
        return rows;
    }
}
