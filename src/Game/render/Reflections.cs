using Valtena.Engine;

/// <summary>Mirrored copies of characters in the water below them, and other small services for drawing the field.</summary>
public partial class gameSystem
{
    /// <summary>Whether a cell of the map reflects. Whatever lies on the water hides it.</summary>
    public int CheckWaterChip(int map, int x, int y)
    {
        var app = gameLibWork;
        if ((uint)x >= app.map_size_x || (uint)y >= app.map_size_y || app.map_ex_data[x][y] != -1 || app.map_ex_data2[x][y] != -1)
            return 0;
        return groundSheet?.IsMirror(app.map_data_put[x][y]) == true || map_ref_tbl[PartsSetOf(map)].AsSpan().Contains((short)app.map_data_put[x][y]) ? 1 : 0;
    }

    /// <summary>Where a floor of glass ends in a cell: its rim lies in the last one.</summary>
    int EndOfGlass(GameLib app, int x, int y)
    {
        const int Rim = 16;
        return groundSheet?.HasMirrors != true || (y + 1 < app.map_size_y && groundSheet.IsMirror(app.map_data_put[x][y + 1])) ? GameLib.CellSize : GameLib.CellSize - Rim;
    }

    int PartsSetOf(int map) => map_png_tbl[map][0];

    /// <summary>How far below the cell's top the reflection begins.</summary>
    public int GetWaterClip(int map, int x, int y)
    {
        var part = MovingPartNow(gameLibWork, gameLibWork.map_data_put[x][y]);
        foreach (var row in map_ref_clip_tbl[PartsSetOf(map)])
            if (row[0] == part)
                return row[1];
        return 0;
    }

    /// <summary>What an animated part of the ground shows at the moment.</summary>
    int MovingPartNow(GameLib app, int part)
    {
        var offset = map_layer_ptn_ofs_tbl[0];
        foreach (var row in map_ani_ofs_tbl[app.map_png_idx][0])
        {
            if (row[0] - offset != part)
                continue;
            var frame = Num.Mod(Num.Div(app.mapTim, row[1]), row.Length - 1);
            if (frame != 0)
                return row[frame + 1] - offset;
        }
        return part;
    }

    /// <summary>Draws what of a reflection falls into one cell.</summary>
    /// <param name="x">Place of the reflection on the map, as <paramref name="y"/>.</param>
    /// <param name="px">The character's rectangle in its picture, in texels, as the next three.</param>
    /// <param name="cellX">The cell, counted from the one that the place lies in, as <paramref name="cellY"/>.</param>
    /// <param name="clip">Where the water begins in the cell.</param>
    /// <param name="texels">Of the character's picture, for a unit of the map.</param>
    /// <param name="end">Where the water ends in the cell.</param>
    public void water_ref_draw(
        GameLib app, int num, int x, int y, int px, int py, int sx, int sy, float scaleW, float scaleH, int cellX, int cellY, int clip, int texels = 2,
        int end = GameLib.CellSize)
    {
        int startX = x % GameLib.CellSize, startY = y % GameLib.CellSize, width = sx / texels, height = sy / texels;
        int cellLeft = cellX * GameLib.CellSize, cellTop = cellY * GameLib.CellSize;
        int left = Math.Max(startX, cellLeft), right = Math.Min(startX + width, cellLeft + GameLib.CellSize);
        int top = Math.Max(startY, cellTop), bottom = Math.Min(startY + height, cellTop + end);
        int cutLeft = left - startX, cutRight = startX + width - right, cutTop = top - startY, cutBottom = startY + height - bottom;

        // Upside down, what is cut off below is the picture's top.
        var isMirrored = shared_data.sprite_hanten_flg == 1;
        var (u, v) = (app.trans_mode & 3) switch
        {
            0 => (isMirrored ? cutRight : cutLeft, cutBottom),
            1 => (cutBottom, cutRight),
            2 => (isMirrored ? cutRight : cutLeft, cutTop),
            _ => (isMirrored ? cutBottom : cutTop, cutLeft),
        };
        if (clip != 0)
            top = Math.Max(top, cellTop + clip);
        if (right <= left || bottom <= top)
            return;
        chara_ref_draw(
            app, num, x - startX + left, y - startY + top, px + texels * u, py + texels * v,
            texels * (right - left), texels * (bottom - top), scaleW, scaleH);
    }

    /// <summary>A half transparent cut of a character's picture, upside down, at a place of the map.</summary>
    public void chara_ref_draw(GameLib app, int num, int x, int y, int px, int py, int w, int h, float scaleW, float scaleH)
    {
        var scale = chr_draw_scale_half_flg switch { 1 => 0.5f, 2 => 0.3f, _ => 1 };
        var mirrored = shared_data.sprite_hanten_flg == 1 ? 1 : 0;
        var flip = (app.trans_mode << 1 & 7 | mirrored) + 2;
        var shade = Color.White.WithAlpha(0.5f);
        drawImage(
            shared_data.all_img[num], x - app.scr_x - screen_ofx, y - app.scr_y - screen_ofy, px, py, w, h, scaleW * scale, scaleH * scale, 0, 0, 0,
            shade, shade, shade, shade, 0, flip, 0, 0, 0);
    }

    /// <summary>The row of a part that characters sink into; -1 for firm ground.</summary>
    public int GetSinkID(int map, int tileID)
    {
        if ((uint)map < PartsSets)
            for (var i = 0; i < map_sink_tbl[map].Length; i++)
                if (map_sink_tbl[map][i] is [var part, ..] && part == tileID)
                    return i;
        return -1;
    }

    public void GetCharaShadowPos(ref int x, ref int y)
    {
        x += shared_data.sys_2d_ofs_x + 77;
        y += shared_data.sys_2d_ofs_y + 166;
    }

    /// <summary>Forgets who stands on floors that carry; the leader is looked at first.</summary>
    public void mov_yuka_chk_init(GameLib app)
    {
        const short Nobody = 230;
        Array.Clear(app.mov_yuka_x);
        Array.Clear(app.mov_yuka_y);
        Array.Fill(app.mov_yuka_chk_chr, Nobody);
        app.mov_yuka_chk_chr[0] = (short)app.plyIdx;
    }

    /// <summary>The character in a slot of the party, as battles number it.</summary>
    public int BtlPlayerObjIdxGet(GameLib app, int idx) => GetCharaID(app, idx);
}
