/*
 * Turns the many sprite calls of the game into textured requests of four corners. The SprReqSub
 * family goes through DrawSprite, which adds the shared offset and mirror; the _drawImage family
 * finds a pattern or whole texture and leaves both out; map cells go through WriteMapCell. All
 * three paths meet in drawImage, which checks the texture, clips, turns and colours. The callers
 * differ mainly in how they state zoom, alpha and brightness, and these are brought to factors and
 * colours before drawImage is called.
 */
using Valtena.Engine;

file static class SpriteNo
{
    /// <summary>
    /// Subtracted before a pattern is looked up, so 200 is pattern 0 and 205 is pattern 5.
    /// </summary>
    public const int FirstPattern = 200;
}

/// <summary>Pictures and cuts of them. Zooms are percentages in <c>SprReqSub</c> and factors in <c>SprReqSubf</c>; alpha and brightness are percentages.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Draws a cut of a texture. It is turned clockwise about a place in the cut; what is not turned is cut to the clip
    /// rectangle.
    /// </summary>
    /// <param name="hanten">How the cut is mirrored, see <see cref="set_uv"/>.</param>
    /// <param name="isMapDraw">Not 0: a piece of a map cell. When it is mirrored or turned, the whole cell is drawn.</param>
    public void drawImage(
        int tno, float x, float y, float u, float v, float w, float h, float sx, float sy, float roll, float rcx, float rcy,
        Color col0, Color col1, Color col2, Color col3, int flg, int hanten, int isMapDraw, float ofsx, float ofsy)
    {
        // The cast makes a negative number huge, so one comparison turns away both -1 and numbers
        // past the table.
        if ((uint)tno >= TextureSlots || !isTexLoadSuccess[tno])
            return;
        if (isMapDraw != 0)
        {
            // Going back by ofsx and ofsy, in the texture and on the screen alike, leads from the
            // piece to the corner of its cell. Mirroring or turning the piece alone would leave it
            // in the wrong part of the cell. Map pieces are not cut to the clip rectangle here,
            // even unturned ones.
            if (roll != 0 || hanten != 0)
            {
                (u, v, x, y) = (u - ofsx, v - ofsy, x - ofsx, y - ofsy);
                (w, h, rcx, rcy) = (GameLib.CellSize, GameLib.CellSize, GameLib.CellSize / 2, GameLib.CellSize / 2);
            }
        }
        else if (roll == 0 && clip_enable_flg)
        {
            // Mirroring decides which end of the texture is lost: 1 and 3 mirror sideways, 2 and 3
            // upside down. Place, cut and length change together, so the zoom stays the same.
            ClipCut(ref x, ref u, ref w, sx, clip_x, clip_x + clip_w, isMirrored: hanten is not (0 or 2));
            ClipCut(ref y, ref v, ref h, sy, clip_y, clip_y + clip_h, isMirrored: hanten is 2 or 3);
            // A picture wholly outside comes back with a length of zero or less. This must be
            // tested before AddRequest, or an empty request would be queued.
            if (w <= 0 || h <= 0)
                return;
        }
        // From here on the request exists, and the steps below fill the corners it was given.
        var corners = AddRequest(new DrawRequest { Texture = tno, Flags = flg | DrawRequest.Textured });
        SetRectangle(corners, x, y, w * sx, h * sy);
        // The angle is reversed for roll_vert, so 90 is handed over as 270. The middle is given in
        // units of the cut and has to grow with the zoom. The corners must already be placed,
        // since this turns them.
        if (roll != 0)
            roll_vert(corners, 360 - roll, x + rcx * sx, y + rcy * sy);
        set_uv(corners, tno, u, v, w, h, hanten);
        SetColors(corners, col0, col1, col2, col3);
    }

    /// <summary>Cuts one side of a picture and the same part of its texture.</summary>
    static void ClipCut(ref float place, ref float cut, ref float length, float scale, float start, float end, bool isMirrored)
    {
        // The loss is counted in texture units: at place -10, start 0 and scale 2, 5 units go, the
        // place becomes 0 and a length of 50 becomes 45. The cut moves on by 5 only when not
        // mirrored; a mirrored picture shows the far end of its cut here, so shortening is enough.
        if (place < start)
        {
            var lost = (start - place) / scale;
            place = start;
            length -= lost;
            if (!isMirrored)
                cut += lost;
        }
        // Uses the place and length already cut at the start. At place 90, length 20, scale 1 and
        // end 100, 10 units are left; mirrored, the cut moves on by the other 10. A place beyond
        // the end gives a negative length, which the caller drops.
        if (place + length * scale > end)
        {
            var left = (end - place) / scale;
            if (isMirrored)
                cut += length - left;
            length = left;
        }
    }

    /// <summary>What all sprites share: the shared offset, the middle to turn about, the one-time mirror.</summary>
    void DrawSprite(
        int no, float x, float y, float cutx, float cuty, float sizex, float sizey, float zoomx, float zoomy, float turn, int flags, Color top, Color bottom)
    {
        // Loaders answer -1 when there is no texture, and such a number can be passed on here
        // without a test.
        if (no < 0)
            return;
        // A cutx of -1 asks for the whole texture, and the other three cut values are then
        // ignored. This has to come before the middle is worked out from the size.
        if (cutx == -1)
            (cutx, cuty, sizex, sizey) = (0, 0, tex_getWidth(no), tex_getHeight(no));
        // The middle is half the cut before zooming, because drawImage applies the zoom to it. The
        // two colours go to the upper and lower pair of corners.
        drawImage(
            no, x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, sizex / 2, sizey / 2,
            top, top, bottom, bottom, flags, shared_data.sprite_hanten_flg, 0, 0, 0);
    }

    /// <summary>
    /// Other values of the flag fall to 0, plain drawing, so unknown bits do not reach the request
    /// by this way.
    /// </summary>
    static int SpriteFlags(int flg) => flg switch { SpriteFlg.Adds => DrawRequest.Additive, SpriteFlg.Dark => SpriteFlg.Dark, _ => 0 };

    /// <summary>Some sprites heed their flag only while they are opaque.</summary>
    static int SpriteFlags(int flg, int alpha) => alpha == 100 ? SpriteFlags(flg) : flg;

    /// <summary>
    /// A dark sprite has brightness 30, whatever brightness was asked for.
    /// </summary>
    static Color SpriteColor(int flg, float alpha, float brightness) => Grey(flg == SpriteFlg.Dark ? 30 : brightness, alpha);

    public void SprReqSub(
        int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy, int turn, int pri, int flg,
        int alpha, int rgb_alpha, Color color)
    {
        // The colour counts only at full brightness and without the dark flag; otherwise a grey
        // replaces it. So a red tint at brightness 80 is drawn as grey 80, not as a darker red.
        var shade = rgb_alpha == 100 && flg != SpriteFlg.Dark ? color.WithAlpha(alpha / 100f) : SpriteColor(flg, alpha, rgb_alpha);
        DrawSprite(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100f, zoomy / 100f, turn, SpriteFlags(flg), shade, shade);
    }

    public void SprReqSub(
        int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy, int turn, int pri, int flg,
        int alpha, int rgb_alpha)
        => SprReqSub(no, x, y, cutx, cuty, sizex, sizey, cenx, ceny, zoomx, zoomy, turn, pri, flg, alpha, rgb_alpha, Color.White);

    public void SprReqSubF(
        int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, int turn, int pri, int flg,
        float alpha, float rgb_alpha)
    {
        // The percentages are floats, so a zoom of 112.5 becomes 1.125 without loss.
        var shade = SpriteColor(flg, alpha, rgb_alpha);
        DrawSprite(no, x, y, cutx, cuty, sizex, sizey, zoomx / 100, zoomy / 100, turn, SpriteFlags(flg), shade, shade);
    }

    public void SprReqSubf(
        int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, int turn, int pri, int flg,
        int alpha, int rgb_alpha)
        => SprReqSubZoomF(no, x, y, cutx, cuty, sizex, sizey, cenx, ceny, zoomx, zoomy, turn, pri, flg, alpha, rgb_alpha);

    /// <summary>Turned by any angle.</summary>
    public void SprReqSubZoomF(
        int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, float zoomx, float zoomy, float turn, int pri, int flg,
        int alpha, int rgb_alpha)
    {
        // Below full alpha the dark flag no longer sets the brightness: at alpha 60 the sprite
        // keeps rgb_alpha, at alpha 100 it gets 30.
        var shade = SpriteColor(alpha == 100 ? flg : 0, alpha, rgb_alpha);
        DrawSprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, SpriteFlags(flg, alpha), shade, shade);
    }

    /// <summary>Tinted with 0xRRGGBB.</summary>
    public void SprReqSubRGB(
        int no, int x, int y, int cutx, int cuty, int sizex, int sizey, float zoomx, float zoomy, int cenx, int ceny, int turn, int pri, int flg,
        int alpha, int rgb)
        => SprReqSubRGBF(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, cenx, ceny, turn, pri, flg, alpha, rgb);

    public void SprReqSubRGBF(
        int no, float x, float y, int cutx, int cuty, int sizex, int sizey, float zoomx, float zoomy, int cenx, int ceny, int turn, int pri, int flg,
        int alpha, int rgb)
    {
        var shade = Color.FromRgb(rgb, alpha / 100f);
        // An opaque dark sprite is drawn plainly, so that only the tint decides its colour. An
        // opaque adding one still adds.
        var flags = alpha == 100 && flg == SpriteFlg.Dark ? 0 : SpriteFlags(flg, alpha);
        DrawSprite(no, x, y, cutx, cuty, sizex, sizey, zoomx, zoomy, turn, flags, shade, shade);
    }

    /// <summary>From one alpha and brightness at the top to others at the bottom.</summary>
    public void SprReqSubGrad(
        int no, int x, int y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy, int turn, int pri, int flg,
        int alpha, int alpha2, int rgb_alpha, int rgb_alpha2)
    {
        var look = 0; // as with their flag, they are dark only while they are opaque
        // An opaque top makes the bottom opaque too: alpha 100 with alpha2 0 does not fade. Only
        // the brightness can then differ, and with the dark flag not even that, as both ends get
        // 30.
        if (alpha == 100)
            (alpha2, look) = (100, flg);
        DrawSprite(
            no, x, y, cutx, cuty, sizex, sizey, zoomx / 100f, zoomy / 100f, turn, SpriteFlags(flg, alpha),
            SpriteColor(look, alpha, rgb_alpha), SpriteColor(look, alpha2, rgb_alpha2));
    }

    // Whole textures (numbers below 200) or patterns (200 and up), without the shared offset

    public int ptn_getWidth(int num) => num >= SpriteNo.FirstPattern ? get_ptn_width(gameLibWork, num - SpriteNo.FirstPattern) : tex_getWidth(num);

    public int ptn_getHeight(int num) => num >= SpriteNo.FirstPattern ? get_ptn_height(gameLibWork, num - SpriteNo.FirstPattern) : tex_getHeight(num);

    public void _drawImage(int num, float x, float y) => _drawImage_f(num, x, y, 1, 1, 1, 1);

    /// <summary>
    /// Only x is centred; y stays the top edge. The halving is in whole numbers, so a width of 25
    /// moves it by 12.
    /// </summary>
    public void _drawImageCenter(int num, float x, float y) => _drawImage(num, x - ptn_getWidth(num) / 2, y);

    public void _drawImage(int num, float x, float y, float perx, float pery) => _drawImage(num, x, y, perx, pery, 100, 100);

    /// <summary>
    /// Alpha and brightness are divided like the zooms, so 50 becomes 0.5 for _drawImage_f.
    /// </summary>
    public void _drawImage(int num, float x, float y, float perx, float pery, float alpha, float rgb_alpha)
        => _drawImage_f(num, x, y, perx / 100, pery / 100, alpha / 100, rgb_alpha / 100);

    /// <summary>Factors instead of percentages.</summary>
    public void _drawImage_f(int num, float x, float y, float perx, float pery, float alpha, float rgb_alpha)
    {
        // A whole texture is treated as a pattern that covers all of it, so that one call below
        // serves both kinds.
        var pattern = num >= SpriteNo.FirstPattern
            ? FindPattern(gameLibWork, num - SpriteNo.FirstPattern)
            : new Pattern(num, 0, 0, tex_getWidth(num), tex_getHeight(num));
        var shade = new Color(rgb_alpha, rgb_alpha, rgb_alpha, alpha);
        drawImage(pattern.Texture, x, y, pattern.U, pattern.V, pattern.W, pattern.H, perx, pery, 0, 0, 0, shade, shade, shade, shade, 0, 0, 0, 0, 0);
    }

    /// <summary>The whole picture of an image slot, at a brightness in percent.</summary>
    public void java__drawImageNum(int idx, int x, int y, int color)
    {
        // The index is tested first, so the slot is read only inside the table. A slot with a
        // negative number holds no picture and is passed over.
        if ((uint)idx >= shared_data.all_img.Length || shared_data.all_img[idx] is not (>= 0 and var texture))
            return;
        var shade = Grey(color, 100);
        // The -1 makes DrawSprite take the texture's full size, so the zeros after it have no
        // effect.
        DrawSprite(texture, x, y, -1, 0, 0, 0, 1, 1, 0, 0, shade, shade);
    }

    public void _drawImageNum(int idx, int x, int y, int color) => java__drawImageNum(idx, x, y, color);

    // Cells of the map, from the texture that the map is written with

    public void drawAtPointMapBuff_Write(
        int tex_idx, float x, float y, float wx, float wy, float szx, float szy, int mode, float roll, int hanten, float ofsx, float ofsy)
    {
        // Place and size of the cut are doubled, but not x and y. With the zoom fixed at 1, a cell
        // of 16 units is then also drawn 32 wide.
        if (draw_cut_bai_flg != 0)
            (wx, wy, szx, szy) = (wx * 2, wy * 2, szx * 2, szy * 2);
        WriteMapCell(tex_idx, x, y, wx, wy, szx, szy, mode, roll, hanten, ofsx, ofsy);
    }

    /// <summary>
    /// Takes the cut as given, even while draw_cut_bai_flg doubles it for the other call.
    /// </summary>
    public void drawAtPointMapBuff_Write_id(int tex_idx, float x, float y, float wx, float wy, float szx, float szy, int mode)
        => WriteMapCell(tex_idx, x, y, wx, wy, szx, szy, mode, 0, 0, 0, 0);

    void WriteMapCell(int tex_idx, float x, float y, float wx, float wy, float szx, float szy, int mode, float roll, int hanten, float ofsx, float ofsy)
    {
        if (tex_idx == -1)
            return;
        // Mode 0 takes x and y as final; any other adds the shared offset and the map's own
        // margin.
        if (mode != 0)
        {
            x += shared_data.sys_2d_ofs_x + shared_data.offwidth;
            y += shared_data.sys_2d_ofs_y + shared_data.offheight;
        }
        // The 1 after hanten marks a piece of a map cell, which lets drawImage widen it to the
        // whole cell and skip the clip.
        drawImage(
            tex_idx, x, y, wx, wy, szx, szy, 1, 1, roll, szx / 2, szy / 2, mapwritecol, mapwritecol, mapwritecol, mapwritecol,
            0, hanten, 1, ofsx, ofsy);
    }

    /// <summary>A cell of the map's texture by its number, counted row by row.</summary>
    public void drawImageNum(GameLib app, int idx, int x, int y)
    {
        // Larger numbers than 255 draw nothing, so a caller need not filter them.
        if (idx <= 255)
            drawAtPointMapBuff_Write(shared_data.map_write_texture, x, y, CellX(app, idx), CellY(app, idx), app.map_cel_size, app.map_cel_size, 1, 0, 0, 0, 0);
    }

    public void id_drawImageNum(GameLib app, int idx, int x, int y)
    {
        if (idx <= 255)
            drawAtPointMapBuff_Write_id(shared_data.map_write_texture, x, y, CellX(app, idx), CellY(app, idx), app.map_cel_size, app.map_cel_size, 1);
    }

    /// <summary>
    /// The remainder is the column and CellY's quotient the row: with 16 cells of 32 units in a
    /// line, number 19 is column 3, row 1, at 96, 32.
    /// </summary>
    static int CellX(GameLib app, int idx) => app.map_cel_size * Num.Mod(idx, app.map_cel_line_x);

    static int CellY(GameLib app, int idx) => app.map_cel_size * Num.Div(idx, app.map_cel_line_x);
}
