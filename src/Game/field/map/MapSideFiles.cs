file static class Layout
{
    public const int MostStops = 50, StopNumbers = 4, MostDoors = 102, DoorBytes = 15, AreaBytes = 4;

    /// <summary>A cell's height byte: up to here it is the height alone.</summary>
    public const int LastHeight = 15;

    /// <summary>Bytes of cells on a way that another one crosses above, and what they have as its level otherwise.</summary>
    public const int FirstCrossed = 11, LastCrossed = 14, Wall = 255, NotCrossed = 99;

    public const int MostIcons = 20, PairOfCells = 2;
}

/// <summary>Where the view stops, doors, areas of enemies, heights, crossings and rails of a map.</summary>
public partial class gameSystem
{
    /// <summary>Ways that lie above others on this map; null without any.</summary>
    public MLCData[]? MLCDataTbl;

    public RailMoveData[]? RailMoveDataTbl;

    static int MapByte(GameLib app, int at) => (byte)app.any_buff[at];

    /// <summary>Areas that the view stays in. Maps with quartered parts count them in half cells.</summary>
    public void gctrl_map_stop_get(GameLib app, int map_no, int pla_no)
    {
        (app.scr_stop_cnt, app.scr_stop_idx) = (0, -1);
        if (!ReadMapFile(app, MapFile.Stops, gctrl_map_idx_get(app, map_no, pla_no)) || MapByte(app, 0) is 0 or > Layout.MostStops)
            return;
        app.scr_stop_cnt = app.any_buff[0];
        var unit = app.map_convert_flg ? GameLib.CellSize / 2 : GameLib.CellSize;
        for (var i = 0; i < app.scr_stop_cnt * Layout.StopNumbers; i++)
            app.scr_stop[i / Layout.StopNumbers][i % Layout.StopNumbers] = (short)(MapWord(app, 1 + 2 * i) * unit);
    }

    public void gctrl_map_worp_get(GameLib app, int map_no, int pla_no)
    {
        app.worp_make_flg = false;
        app.map_worp_cnt = app.map_worp_make_flg = 0;
        if (!ReadMapFile(app, MapFile.Doors, gctrl_map_idx_get(app, map_no, pla_no)) || MapByte(app, 0) is 0 or > Layout.MostDoors)
            return;
        app.map_worp_cnt = app.any_buff[0];
        for (var i = 0; i < app.map_worp_cnt; i++)
            app.any_buff.AsSpan(1 + i * Layout.DoorBytes, Layout.DoorBytes).CopyTo(app.map_worp[i]);
    }

    public void map_emy_tbl_get(GameLib app, int map_num, int pla_num)
    {
        (app.map_emy_data_x_st, app.map_emy_data_y_st, app.map_emy_data_x_ed, app.map_emy_data_y_ed) = (0, 0, 0, 0);
        app.map_emy_flg = 0;
        if (!ReadMapFile(app, MapFile.Enemies, map_idx_get(app, map_num, pla_num)) || !ReadCells(app, app.map_emy_data, out var width, out var height))
            return;
        app.map_emy_flg = 1;
        (app.map_emy_data_x_ed, app.map_emy_data_y_ed) = (width, height);
    }

    /// <summary>Cells of one byte each, row by row.</summary>
    bool ReadCells(GameLib app, sbyte[][] cells, out int width, out int height)
    {
        (width, height) = (MapWord(app, 0), MapWord(app, 2));
        if (width is 0 or > GameLib.MapSize || height is 0 or > GameLib.MapSize)
            return false;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                cells[x][y] = app.any_buff[4 + y * width + x];
        return true;
    }

    /// <summary>Heights, those of the ways below a crossing, and the signs of shops and inns for the mini map.</summary>
    public void gctrl_map_height_get(GameLib app, int map_no, int pla_no)
    {
        if (!ReadMapFile(app, MapFile.Heights, gctrl_map_idx_get(app, map_no, pla_no)) || !ReadCells(app, app.map_dat_height, out var width, out var height))
        {
            (width, height) = (0, 0);
            foreach (var column in app.map_dat_height)
                Array.Fill(column, (sbyte)1);
            foreach (var column in app.map_dat_heightMLC)
                Array.Fill(column, (sbyte)Layout.NotCrossed);
        }
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                (app.map_dat_height[x][y], app.map_dat_heightMLC[x][y]) = HeightOf((byte)app.map_dat_height[x][y]);

        foreach (var area in MLCDataTbl ?? [])
            area.height = app.map_dat_height[area.mapX][area.mapY];
        FindMapSigns(app, width, height);
    }

    static (sbyte Height, sbyte Crossed) HeightOf(byte cell) => cell switch
    {
        >= Layout.FirstCrossed and <= Layout.LastCrossed => ((sbyte)(cell - Layout.FirstCrossed + 1), (sbyte)(cell - Layout.FirstCrossed)),
        Layout.Wall => (Layout.LastHeight, Layout.NotCrossed),
        _ => ((sbyte)cell, Layout.NotCrossed),
    };

    /// <summary>Heights above 15 are signs as well. Two alike side by side are one, in the middle of them.</summary>
    void FindMapSigns(GameLib app, int width, int height)
    {
        app.mini_map_sisetu_data_idx = 0;
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width && app.mini_map_sisetu_data_idx < Layout.MostIcons; x++)
            {
                var sign = app.map_dat_height[x][y];
                if (sign <= Layout.LastHeight)
                    continue;
                var isPair = x + 1 < width && app.map_dat_height[x + 1][y] == sign;
                if (isPair)
                    x++;
                int i = app.mini_map_sisetu_data_idx++;
                (app.mini_map_sisetu_data_tbl[i, 0], app.mini_map_sisetu_data_tbl[i, 1]) = ((short)x, (short)y);
                (app.mini_map_sisetu_data_tbl[i, 2], app.mini_map_sisetu_data_tbl[i, 3]) = ((short)(sign - Layout.LastHeight - 1), isPair ? (short)1 : (short)0);
            }
    }

    /// <summary>Before the heights are read: a crossing is as high as its first cell.</summary>
    public void CreateMLCData(GameLib app)
    {
        m_IsMultiLevelCrossing = m_IsLockNuruMoveCheck = m_IsDrawMapMLC = m_IsOnStairs = false;
        MLCDataTbl = ReadAreas(app, MapFile.Crossings, static (_, x, y, width, height) => new MLCData(x, y, width, height));
    }

    public void CreateRailMoveData(GameLib app)
    {
        ClearWorkRailMove(app);
        RailMoveDataTbl = ReadAreas(app, MapFile.Rails, static (i, x, y, goalX, goalY) => new RailMoveData(i, x, y, goalX, goalY));
    }

    T[]? ReadAreas<T>(GameLib app, int kind, Func<int, int, int, int, int, T> make)
    {
        if (!ReadMapFile(app, kind, map_idx_get(app, app.scr_hensu[Hensu.Map], 0)) || MapByte(app, 0) == 0)
            return null;
        var areas = new T[MapByte(app, 0)];
        for (int i = 0, at = 1; i < areas.Length; i++, at += Layout.AreaBytes)
            areas[i] = make(i, MapByte(app, at), MapByte(app, at + 1), MapByte(app, at + 2), MapByte(app, at + 3));
        return areas;
    }

    public bool IsThereMLCData() => MLCDataTbl != null;
}
