using GDATA;
using Valtena.Engine;

/// <summary>Kinds of a map's files, in the order of their names in map_ptn_file_tbl.</summary>
public static class MapFile
{
    public const int Ground = 0, Layer1 = 1, Layer2 = 2, Stops = 3, Doors = 4, Enemies = 5, Heights = 6, Lights = 7, Layer3 = 8;
    public const int Crossings = 9, Crossing1 = 10, Crossing2 = 11, Rails = 12;

    /// <summary>Parts made of four quarters, for the ground and the layers.</summary>
    public const int GroundParts = 13, Layer1Parts = 14, Layer2Parts = 15, Layer3Parts = 16, Crossing1Parts = 17, Crossing2Parts = 18;

    public const string GroundPicture = "ground", ThingsPicture = "things";

    /// <summary>The name of a picture that belongs to one map alone, after its file of the ground: m0_map00_cnv_mp has m0_map00_ground.</summary>
    public static string PictureOf(string ground, string kind) => ground.Replace("_cnv_mp", "").Replace("_mp", "") + "_" + kind;
}

file static class Parts
{
    /// <summary>From here on the file of attributes tells about the parts of the layers; on maps with quartered parts a bit later.</summary>
    public const int OfLayers = 1156, OfQuarteredLayers = 1200;

    public const int Count = gameSystem.GameLib.MostParts, Nothing = -1, NoGround = 0xFFFF;

    /// <summary>Bytes per number in the files, and what stands before the cells.</summary>
    public const int Number = 2, Header = 4;
}

/// <summary>
/// Which file holds what of a map, and the grids and tables that are made from them. All files share one buffer, so each is
/// read to its end before the next. What a map has no file for is cleared, or the last map's roofs would stand here too.
/// </summary>
public partial class gameSystem
{
    const int WorldMap2 = 40;

    public int map_num_get(GameLib app) => app.scr_hensu[Hensu.Map];

    public int get_ride_num(GameLib app) => app.scr_flg[Flg.Vehicle];

    /// <summary>The row of a map in the table of files.</summary>
    public int gctrl_map_idx_get(GameLib app, int map_no, int pla_no) => pla_no + Math.Clamp(map_no, 0, WorldMap2);

    public int map_idx_get(GameLib app, int map_no, int pla_no) => pla_no + map_dat_tbl[Math.Clamp(map_no, 0, WorldMap2)];

    /// <summary>Reads a file of a map. Answers its length, 1 when the map has none of the kind, -1 when it is missing.</summary>
    public int map_data_read(GameLib app, int type, int idx, sbyte[] data)
    {
        idx = MapFileIdxChgChk(app, idx);
        if ((uint)idx >= (uint)GDAT.map_ptn_file_tbl.Length)
            return 1;
        var names = GDAT.map_ptn_file_tbl[idx];
        if (type >= names.Length || names[type].Length == 0)
            return 1;
        return type == MapFile.Ground || sysFile.Exists(names[type]) ? file_read(names[type], data, 0, data.Length, 0) : -1;
    }

    /// <summary>Whether a map has a file of a kind; it is then in any_buff.</summary>
    bool ReadMapFile(GameLib app, int type, int row) => map_data_read(app, type, row, app.any_buff) >= 2;

    /// <summary>Other pictures for a map at a place: the table has none now.</summary>
    public int MapPngIdxChgChk(GameLib app, int map_no, int pla_no)
    {
        foreach (var row in GDAT.map_png_chg_tbl)
        {
            if (row[0] == -1)
                break;
            if (row[0] == (pla_no | map_no << 2))
                return row[1];
        }
        return map_no;
    }

    /// <summary>The row of a map's attributes and pictures.</summary>
    string[] MapPictureRow(GameLib app, int map_no, int pla_no)
    {
        var row = MapFileIdxChgChk(app, MapPngIdxChgChk(app, map_no, pla_no));
        return GDAT.map_atr_file_table[Math.Clamp(row, 0, GDAT.map_atr_file_table.Length - 1)];
    }

    public int gctrl_map_png_idx_get(GameLib app)
    {
        var picture = MapPictureRow(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place])[1];
        return Array.FindIndex(GDAT.map_png_name_tbl, names => names.Contains(picture));
    }

    public int file_cash_set(GameLib app, string fname)
    {
        var length = file_read(fname, app.any_buff, 0, app.any_buff.Length, 0);
        if (length < 1)
            return -1;
        file_cash_buff_size[0] = length;
        return 0;
    }

    public int file_cash_size_get(GameLib app, int fidx) => file_cash_buff_size[fidx];

    /// <summary>The ground. Without it there is no map: its size is then 0.</summary>
    public void gctrl_map_ptn_tbl_get(GameLib app, int map_no, int pla_no)
    {
        var row = gctrl_map_idx_get(app, map_no, pla_no);
        app.map_dat_put_parts = null;
        app.map_convert_flg = false;
        (app.map_size_x, app.map_size_y) = (0, 0);
        if (!ReadMapFile(app, MapFile.Ground, row))
            return;
        var (width, height) = (MapWord(app, 0), MapWord(app, Parts.Number));
        if (width is 0 or > GameLib.MapSize || height is 0 or > GameLib.MapSize)
        {
            Log.Once($"Map {map_no} has {width} × {height} cells");
            return;
        }
        (app.map_size_x, app.map_size_y) = ((short)width, (short)height);
        for (int y = 0, at = Parts.Header; y < height; y++)
            for (var x = 0; x < width; x++, at += Parts.Number)
            {
                int part = MapWord(app, at);
                app.map_data_put[x][y] = part;
                app.map_data[x][y] = HitOf(app, part == Parts.NoGround ? Parts.Count - 1 : part, map_no);
                app.map_data_put_roll[x][y] = 0;
                app.map_data_put_hanten[x][y] = 0;
            }
        if (ReadMapFile(app, MapFile.GroundParts, row))
        {
            app.map_dat_put_parts = WithFillers(ReadQuarters(app), row);
            app.map_convert_flg = true;
        }
    }

    static ushort MapWord(GameLib app, int at) => (ushort)((byte)app.any_buff[at] | (byte)app.any_buff[at + 1] << 8);

    static int HitOf(GameLib app, int part, int map)
    {
        if (part < Parts.Count)
            return app.chgWlk[part];
        Log.Once($"Map {map} has a part {part}, which does not exist");
        return app.atrWlk[PartClass.Wall];
    }

    /// <summary>Parts of four quarters each.</summary>
    static short[][] ReadQuarters(GameLib app)
    {
        var parts = new short[MapWord(app, 0)][];
        for (int part = 0, at = Parts.Number; part < parts.Length; part++)
        {
            parts[part] = new short[4];
            for (var quarter = 0; quarter < 4; quarter++, at += Parts.Number)
                parts[part][quarter] = (short)MapWord(app, at);
        }
        return parts;
    }

    /// <summary>Behind the file's parts stand those that fill the space around an area, and last the one for missing cells.</summary>
    short[][] WithFillers(short[][] parts, int row)
    {
        var over = row < map_over_ptn_tbl.Length && map_over_ptn_tbl[row][0] != -1 ? map_over_ptn_tbl[row] : [];
        var fillers = over.Length / 2;
        var all = new short[parts.Length + fillers + 1][];
        parts.CopyTo(all, 0);
        for (var i = 0; i < fillers; i++)
            all[^(2 + i)] = Whole(over[2 * i + 1]);
        all[^1] = Whole(GDAT.map_null_parts_idx_tbl[row]);
        return all;

        static short[] Whole(short pattern) => [pattern, pattern, pattern, pattern];
    }

    /// <summary>What stands on the ground (1), above it (3), and covers people (2); ways above one another; rails.</summary>
    public void map_ex_ptn_tbl_get(GameLib app, int map_num, int pla_num)
    {
        var row = map_idx_get(app, map_num, pla_num);
        app.map_dat_put_k_parts = QuartersOf(MapFile.Layer1Parts);
        app.map_dat_put_k2_parts = QuartersOf(MapFile.Layer2Parts);
        app.map_dat_put_k3_parts = QuartersOf(MapFile.Layer3Parts);
        ReadLayer(app, row, MapFile.Layer1, app.map_ex_data, app.map_ex_data_hit);
        FindHiddenParts(app, MapLayer.AboveThings); // land that is still to rise: ships sail over it, and nobody can land
        ReadLayer(app, row, MapFile.Layer3, app.map_ex_data2, app.map_ex_data2_hit, isThere: hiddenCount == 0);
        ReadLayer(app, row, MapFile.Layer2, app.map_ex2_data, null);
        SetMovingPhases(app);

        CreateMLCData(app);
        app.map_dat_put_mlc1_parts = app.map_dat_put_mlc2_parts = null;
        if (IsThereMLCData())
        {
            ReadLayer(app, row, MapFile.Crossing1, map_data_MLC1, null);
            ReadLayer(app, row, MapFile.Crossing2, map_data_MLC2, null);
            app.map_dat_put_mlc1_parts = QuartersOf(MapFile.Crossing1Parts);
            app.map_dat_put_mlc2_parts = QuartersOf(MapFile.Crossing2Parts);
        }
        CreateRailMoveData(app);

        short[][]? QuartersOf(int kind) => app.map_convert_flg && ReadMapFile(app, kind, row) ? ReadQuarters(app) : null;
    }

    void ReadLayer(GameLib app, int row, int kind, short[][] cells, short[][]? hits, bool isThere = true)
    {
        var first = Math.Max(app.map_convert_flg ? Parts.OfQuarteredLayers : Parts.OfLayers, manyGrounds);
        var nothing = app.chgWlk[0];
        for (var x = 0; x < app.map_size_x; x++)
        {
            cells[x].AsSpan(0, app.map_size_y).Fill(Parts.Nothing);
            hits?[x].AsSpan(0, app.map_size_y).Fill(nothing);
        }
        if (!isThere || !ReadMapFile(app, kind, row))
            return;
        var (width, height) = (MapWord(app, 0), MapWord(app, Parts.Number));
        for (int y = 0, at = Parts.Header; y < Math.Min((int)height, app.map_size_y); y++, at = Parts.Header + y * width * Parts.Number)
            for (var x = 0; x < Math.Min((int)width, app.map_size_x); x++, at += Parts.Number)
            {
                var part = cells[x][y] = (short)MapWord(app, at);
                if (hits != null && part >= 0)
                    hits[x][y] = (short)HitOf(app, first + part, row);
            }
    }

    /// <summary>Parts that bob in three phases, such as buoys. A part that begins a row of them gives the row one phase.</summary>
    void SetMovingPhases(GameLib app)
    {
        var set = app.map_png_idx;
        for (var x = 0; x < app.map_size_x; x++)
            (app.mapMoveChkData[x], app.isMapMoveDataUpdateSkip[x]) = (-1, false);
        if (set < 0 || move3SoumeTbl[set][0] < 0)
            return;
        for (var y = 0; y < app.map_size_y; y++)
            for (var x = 0; x < app.map_size_x; x++)
                app.mapMoveData[x][y] = MovingPhase(app, set, x, y);
    }

    short MovingPhase(GameLib app, int set, int x, int y)
    {
        int part = app.map_ex2_data[x][y], pair = Move3SoumePartsChk(set, part);
        if (pair == -1)
            return IsMove3SoumeSubParts(set, part) ? app.mapMoveChkData[x] : (short)-1;
        if (app.isMapMoveDataUpdateSkip[x])
        {
            app.isMapMoveDataUpdateSkip[x] = false;
            return app.mapMoveChkData[x];
        }
        var phase = (short)((x + y) % 3);
        int run = move3SoumeTbl[set][2 * pair + 2];
        app.isMapMoveDataUpdateSkip[x] = run < 0;
        app.mapMoveChkData.AsSpan(x, Math.Min(Math.Abs(run), GameLib.MapSize - x)).Fill(phase);
        return phase;
    }

    public int Move3SoumePartsChk(int pngID, int partsID)
    {
        var row = move3SoumeTbl[pngID];
        for (var pair = 0; 2 * pair + 2 < row.Length; pair++)
            if (row[2 * pair + 1] == partsID + 1)
                return pair;
        return -1;
    }

    public bool IsMove3SoumeSubParts(int pngID, int partsID) => Array.IndexOf(move3SoumeSubTbl[pngID], (short)(partsID + 1)) >= 0;
}
