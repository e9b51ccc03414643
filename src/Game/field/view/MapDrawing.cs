using GDATA;
using Valtena.Engine;

/// <summary>What gctrl_scr_map_write is told to draw, from the ground up.</summary>
public static class MapLayer
{
    public const int Ground = 0, Crossing = 1, Things = 2, Roofs = 3, AboveThings = 4, LowerWay = 10, UpperWay = 12;
}

file static class MapCell
{
    public const int Size = gameSystem.GameLib.CellSize, Half = Size / 2, Empty = 0xFFFF;

    /// <summary>
    /// On maps with quartered parts, marks of cells that name an entry from the end of the table: that for missing cells, and
    /// those that fill the space around an area.
    /// </summary>
    public const int Missing = 0x1000, MarkShift = 12, AnyMark = 0xF000, FirstFiller = 2;

    public const int MostHidden = 100, LoopedFiller = 500;
}

/// <summary>
/// Draws the cells of the map, layer by layer. The parts of the ground come from the first map picture, everything above it
/// from the second; a part is one cut of 60 × 60, or four of 30 × 30 that a table names.
/// </summary>
public partial class gameSystem
{
    readonly (int First, int Last)[] hiddenParts = new (int, int)[MapCell.MostHidden];
    int hiddenCount;

    public void gctrl_scr_map_write(GameLib app, int xpos, int ypos, int put_mode)
    {
        if (app.map_size_x == 0 || (app.map_rewrite_flg == 0 && (app.cptDrw & 1) == 0))
            return;
        if (put_mode == MapLayer.Ground)
        {
            FollowGoal(app, isGround: true);
            BeginShakenPicture(app);
        }
        var (dx, dy) = Shake(app);
        int x = app.scr_x + dx, y = app.scr_y + dy;
        if (put_mode == MapLayer.Ground && (dx, dy) != (0, 0))
            FillScreen(app, Rgb.Black);
        (WhiteFog.PosX, WhiteFog.PosY) = (app.scr_x, app.scr_y);
        if (put_mode == MapLayer.Crossing)
        {
            DrawCrossings(app, xpos, ypos, x, y);
            return;
        }
        DrawGrid(put_mode);
        if (put_mode == MapLayer.Things)
            DrawGrid(MapLayer.AboveThings);
        if (put_mode == MapLayer.Ground)
            mapLightCtrl?.SetScrlPointer(
                x - xpos, y - ypos, xpos + app.scr_put_size_x * MapCell.Size, ypos + app.scr_put_size_y * MapCell.Size,
                app.scr_min_x - x + xpos, app.scr_min_y - y + ypos, app.scr_max_x - x + xpos, app.scr_max_y - y + ypos);

        void DrawGrid(int layer) => gctrl_map_write(app, 0, xpos, ypos, x, y, app.scr_put_size_x, app.scr_put_size_y, layer);
    }

    /// <summary>The map trembles while an effect has it.</summary>
    static (int X, int Y) Shake(GameLib app)
    {
        if (app.efe_draw_flg != Efe.Shaking || app.efe_draw_time < 2)
            return (0, 0);
        var row = GDAT.shake_pos_tbl[(app.efe_draw_st_time - app.efe_draw_time) % GDAT.shake_pos_tbl.Length];
        return (row[0], row[1]);
    }

    /// <summary>Below a bridge, on it, and the bridge's near rail: only while somebody of the party is there.</summary>
    void DrawCrossings(GameLib app, int xpos, int ypos, int x, int y)
    {
        m_IsDrawMapMLC = MLCDataTbl != null && IsDrawMLCData(app, false);
        if (!m_IsDrawMapMLC)
            return;
        gctrl_map_write(app, 0, xpos, ypos, x, y, app.scr_put_size_x, app.scr_put_size_y, MapLayer.LowerWay);
        char_disp_sub(app);
        gctrl_map_write(app, 0, xpos, ypos, x, y, app.scr_put_size_x, app.scr_put_size_y, MapLayer.UpperWay);
    }

    public bool IsDrawMLCData(GameLib app, bool isUp)
        => m_IsMultiLevelCrossing || IsFairyMultiLevelCrossing(app, isUp) || app.scr_flg[Flg.Crossing] != 0;

    /// <summary>Whether the map is drawn beyond the area that the party is in.</summary>
    public bool IsWriteOverParts(GameLib app)
    {
        foreach (var row in GDAT.writeMapScrlStopTbl)
            if (row[0] == app.scr_hensu[Hensu.Map] && row[1] == app.scr_stop_idx)
                return true;
        return false;
    }

    /// <summary>Whether the map has lights of its own now. What lies below them is then drawn first.</summary>
    public bool CheckCameraMapLightCtrl()
    {
        if (mapLightCtrl == null || !mapLightCtrl.IsActive(-1))
            return false;
        Flush2DLight();
        return true;
    }

    /// <summary>Draws one grid for a view whose upper left corner shows (sx, sy) of the map, at (wx, wy) on the screen.</summary>
    public void gctrl_map_write(GameLib app, int mode, int wx, int wy, int sx, int sy, int sizex, int sizey, int put_mode)
    {
        if (app.map_size_x == 0)
            return;
        var isGround = put_mode == MapLayer.Ground;
        var cells = GridOf(app, put_mode);
        FindHiddenParts(app, put_mode);
        SwingParts(app, put_mode);

        int column = sx / MapCell.Size, row = sy / MapCell.Size, across = sizex + 1, down = sizey + 1;
        if (sx < 0)
            (column, across) = (column - 1, across + 1);
        if (sy < 0)
            (row, down) = (row - 1, down + 1);
        if (layer_zoom[1] != 1 || zoom_normal_flg != 0)
        {
            var (left, top) = (MarginOf(app, across), MarginOf(app, down));
            (column, row, across, down) = (column - left, row - top, across + 2 * left, down + 2 * top);
        }
        int x0 = wx - screen_ofx - sx, y0 = wy - screen_ofy - sy;

        int minX = Math.Max(app.scr_min_x / MapCell.Size, 0), maxX = Math.Min(CellsAcross(app.scr_max_x), app.map_size_x);
        int minY = Math.Max(app.scr_min_y / MapCell.Size, 0), maxY = Math.Min(CellsAcross(app.scr_max_y), app.map_size_y);
        var isAllShown = IsWriteOverParts(app);
        var filler = isGround ? FillerOf(app) : MapCell.Empty;
        var goesOnBelow = isGround && app.scr_stop_idx <= 0 && filler == MapCell.Empty && app.scr_max_y - app.scr_min_y >= app.scr_put_dot_size_y; // a room ends with its wall
        if (!isGround && !isAllShown)
        {
            // only what lies in the area is there to be drawn
            (column, across) = Within(column, across, minX, maxX);
            (row, down) = Within(row, down, minY, maxY);
        }
        for (var i = column; i < column + across; i++)
            for (var j = row; j < row + down; j++)
            {
                var isShown = (i >= minX && i < maxX && j >= minY && j < maxY) || (isAllShown && (uint)i < app.map_size_x && (uint)j < app.map_size_y);
                var isBelow = goesOnBelow && j == maxY && i >= minX && i < maxX; // seen beside a message: the ground goes on as it ends
                var part = isShown ? isGround ? app.map_data_put[i][j] & 0xFFFF : (ushort)cells![i][j] : isBelow ? app.map_data_put[i][j - 1] & 0xFFFF : filler;
                if (isShown && hiddenCount > 0 && IsHidden(part))
                    part = MapCell.Empty;
                if (part == MapCell.Empty)
                {
                    if (!isGround)
                        continue;
                    part = app.map_convert_flg ? MapCell.Missing : NoGround(app);
                }
                var lift = put_mode == MapLayer.Roofs && isShown && app.mapMoveData[i][j] >= 0 && swings ? pingPongValue[app.mapMoveData[i][j]] : 0;
                DrawPart(app, put_mode, part, i, j, x0 + i * MapCell.Size, y0 + j * MapCell.Size + lift);
            }
    }

    /// <summary>Cells beside the view that a zoomed picture also shows: few on the map of the world, which is always seen from afar.</summary>
    int MarginOf(GameLib app, int cells)
        => zoom_normal_flg == 0 && layer_zoom[1] < 1 && layer_zoom[1] == GetMapCameraZoom(app) ? (int)MathF.Ceiling((cells / layer_zoom[1] - cells) / 2) : cells / 2;

    static (int First, int Count) Within(int first, int count, int least, int most)
    {
        var start = Math.Max(first, least);
        return (start, Math.Max(Math.Min(first + count, most) - start, 0));
    }

    short[][]? GridOf(GameLib app, int layer) => layer switch
    {
        MapLayer.Ground => null,
        MapLayer.Things => app.map_ex_data,
        MapLayer.Roofs => app.map_ex2_data,
        MapLayer.AboveThings => app.map_ex_data2,
        MapLayer.LowerWay => map_data_MLC1,
        _ => map_data_MLC2,
    };

    static short[][]? QuartersOf(GameLib app, int layer) => layer switch
    {
        MapLayer.Ground => app.map_dat_put_parts,
        MapLayer.Things => app.map_dat_put_k_parts,
        MapLayer.Roofs => app.map_dat_put_k2_parts,
        MapLayer.AboveThings => app.map_dat_put_k3_parts,
        MapLayer.LowerWay => app.map_dat_put_mlc1_parts,
        _ => app.map_dat_put_mlc2_parts,
    };

    /// <summary>The ground and the way below a crossing are cut from the first picture.</summary>
    static bool IsLower(int layer) => layer is MapLayer.Ground or MapLayer.LowerWay;

    static int NoGround(GameLib app) => GDAT.map_null_parts_idx_tbl[Math.Clamp(app.null_parts_map_num, 0, GDAT.map_null_parts_idx_tbl.Length - 1)];

    /// <summary>Parts that the story hides for a while.</summary>
    void FindHiddenParts(GameLib app, int layer)
    {
        hiddenCount = 0;
        int map = app.scr_hensu[Hensu.Map];
        if ((uint)map >= (uint)map_if_write_parts_tbl.Length)
            return;
        var offset = map_layer_ptn_ofs_tbl[IsLower(layer) ? 0 : 1];
        foreach (var row in map_if_write_parts_tbl[map])
            if (row[0] == layer && hiddenCount < MapCell.MostHidden && IsInForce(app, row))
                hiddenParts[hiddenCount++] = (row[1] - offset, row[2] - offset);

        static bool IsInForce(GameLib app, short[] row)
        {
            for (var i = 3; i + 3 < row.Length; i += 4)
            {
                int value = row[i] == 0 ? app.scr_hensu[row[i + 1]] : app.scr_flg[row[i + 1]];
                if (value < row[i + 2] || value >= row[i + 3])
                    return false;
            }
            return true;
        }
    }

    bool IsHidden(int part)
    {
        for (var i = 0; i < hiddenCount; i++)
            if (part >= hiddenParts[i].First && part <= hiddenParts[i].Last)
                return true;
        return false;
    }

    bool swings;

    /// <summary>Buoys and the like go up and down, in three phases.</summary>
    void SwingParts(GameLib app, int layer)
    {
        swings = layer == MapLayer.Roofs && app.map_png_idx >= 0 && move3SoumeTbl[app.map_png_idx][0] >= 0;
        if (!swings)
            return;
        var row = moveAnimationTbl[move3SoumeTbl[app.map_png_idx][0]];
        int steps = row.Length - 1, now = app.movTim++ / row[0];
        for (var phase = 0; phase < pingPongValue.Length; phase++)
            pingPongValue[phase] = row[(now + phase * (steps / pingPongValue.Length)) % steps + 1];
    }

    /// <summary>What lies around the area that the view is in.</summary>
    int FillerOf(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map], offset = map_layer_ptn_ofs_tbl[0];
        if ((uint)map >= (uint)map_over_ptn_tbl.Length || map_over_ptn_tbl[map][0] == -1)
            return MapCell.Empty;
        var (pairs, area) = (map_over_ptn_tbl[map], GetMapStopAreaView(app, 0));
        for (var i = 0; i + 1 < pairs.Length; i += 2)
        {
            if (pairs[i] != area)
                continue;
            int part = pairs[i + 1];
            if (part >= MapCell.LoopedFiller)
            {
                var loop = map_over_loop_ptn_tbl[part - MapCell.LoopedFiller];
                part = loop[1 + app.mapTim / loop[0] % (loop.Length - 1)];
            }
            return app.map_convert_flg ? (part - offset) | (i / 2 + MapCell.FirstFiller) << MapCell.MarkShift : part - offset;
        }
        return MapCell.Empty;
    }

    // A cell

    void DrawPart(GameLib app, int layer, int part, int column, int row, int x, int y)
    {
        var isLower = IsLower(layer);
        var texture = shared_data.all_img[isLower ? ImageSlot.Map : ImageSlot.Map2];
        if (texture == -1 || IsOffScreen(app, x, y))
            return;
        if (!app.map_convert_flg)
        {
            part = MovingNow(app, part, isLower, app.mapTim);
            if ((isLower ? groundSheet : thingsSheet) is { } sheet)
                part = sheet.PlaceOf(part, IsStill(app) ? 0 : app.mapTim, column, row, isNightOnMap);
            if (part != MapSheet.Nowhere)
                CutPart(app, texture, part, x, y, MapCell.Size);
            return;
        }
        if (QuartersOf(app, layer) is not { } table)
            return;
        var entry = (part & MapCell.AnyMark) switch
        {
            0 => part,
            var mark => table.Length - (mark >> MapCell.MarkShift),
        };
        if ((uint)entry >= (uint)table.Length)
            return;
        var quarters = table[entry];
        for (var i = 0; i < quarters.Length; i++)
        {
            int pattern = quarters[i];
            if (pattern == -1 && !isLower)
                continue;
            pattern = pattern == -1 ? NoGround(app) : ShownNow(app, MovingNow(app, pattern, isLower, app.sysTim), isLower);
            CutPart(app, texture, pattern, x + i % 2 * MapCell.Half, y + i / 2 * MapCell.Half, MapCell.Half);
        }
    }

    bool IsOffScreen(GameLib app, int x, int y)
    {
        var isZoomed = layer_zoom[1] != 1 || zoom_normal_flg != 0;
        int sides = isZoomed ? screen_width / 2 : 0, ends = isZoomed ? screen_height / 2 : 0;
        return x + MapCell.Size < -screen_ofx - sides || y + MapCell.Size < -screen_ofy - ends || y >= app.scr_put_dot_size_y + ends;
    }

    void CutPart(GameLib app, int texture, int part, int x, int y, int size)
    {
        var (left, right) = (0, size);
        if (app.scr_hensu[Hensu.ViewLast] != 0)
            (left, right) = (Math.Max(clip_x - x, 0), Math.Min(clip_x + clip_w - x, size)); // the other half is not his
        if (left < right)
            drawAtPointMapBuff_Write(texture, x + left, y, part % app.map_haba * size + left, part / app.map_haba * size, right - left, size, 1, 0, 0, 0, 0);
    }

    /// <summary>The ground of a cell, as small as it is wanted.</summary>
    void DrawSmallCell(GameLib app, int column, int row, int x, int y, float size, Color color)
    {
        if ((uint)column >= app.map_size_x || (uint)row >= app.map_size_y)
            return;
        int part = app.map_data_put[column][row] & 0xFFFF, cut = MapCell.Size;
        if (app.map_convert_flg)
            (part, cut) = (app.map_dat_put_parts is { } parts && part < parts.Length ? parts[part][0] : MapSheet.Nowhere, MapCell.Half);
        else if (groundSheet is { } sheet)
            part = sheet.PlaceOf(part, 0, column, row);
        if (part is >= 0 and not MapSheet.Nowhere)
            DrawSprite(
                shared_data.all_img[ImageSlot.Map], x, y, part % app.map_haba * cut, part / app.map_haba * cut, cut, cut, size / cut, size / cut, 0, 0, color, color);
    }

    /// <summary>Whether nothing on the map moves by itself.</summary>
    bool IsStill(GameLib app) => app.scr_flg[Flg.FloorAnimationStop] != 0 || GetAnimationStopFlag(app);

    /// <summary>What an animated part shows now.</summary>
    int MovingNow(GameLib app, int part, bool isLower, int time)
    {
        if (app.map_png_idx < 0 || IsStill(app))
            return part;
        var group = isLower ? 0 : 1;
        var offset = map_layer_ptn_ofs_tbl[group];
        var rows = movingParts[2 * app.map_png_idx + group] ??= MovingParts(map_ani_ofs_tbl[app.map_png_idx][group]);
        if ((uint)(part + offset) >= (uint)rows.Length || rows[part + offset] is not { } row)
            return part;
        var step = time / row[1] % (row.Length - 1);
        return step == 0 ? part : row[step + 1] - offset;
    }

    /// <summary>[two for each set: ground, things][part]: how it moves. Looked up for every cell of every picture.</summary>
    readonly short[]?[]?[] movingParts = new short[2 * PartsSets][][];

    static short[]?[] MovingParts(short[][] rows)
    {
        var parts = new short[]?[rows.Max(static row => row[0]) + 1];
        foreach (var row in rows)
            if (row[0] >= 0)
                parts[row[0]] = row;
        return parts;
    }

    /// <summary>Hidden passages that the party has found.</summary>
    int ShownNow(GameLib app, int part, bool isLower)
    {
        if (!isLower || app.map_png_idx < 0 || app.scr_hensu[Hensu.FieldEffectTime] <= 0)
            return part;
        var (row, offset) = (kakusi_yuka_tbl[app.map_png_idx], map_layer_ptn_ofs_tbl[0]);
        return row[0] - offset == part ? row[1] - offset : part;
    }
}
