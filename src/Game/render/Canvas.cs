using Valtena.Engine;

/// <summary>Rectangles and lines. An underscore in front of a name means: moved by the shared offset.</summary>
public partial class gameSystem
{
    /// <summary>[blend mode]: alpha of a triangle.</summary>
    static readonly float[] triangleAlpha = [1, 0.5f, 1, 1, 0.7f];

    /// <summary>A rectangle with a colour for each corner, cut to the clip rectangle.</summary>
    public void fillRect(float x, float y, float w, float h, int flg, Color col0, Color col1, Color col2, Color col3)
    {
        if (!ClipRectangle(ref x, ref y, ref w, ref h))
            return;
        var corners = AddPlain(flg);
        SetRectangle(corners, x, y, w, h);
        SetColors(corners, col0, col1, col2, col3);
    }

    Span<Vertex> AddPlain(int flg) => AddRequest(new DrawRequest { Texture = DrawRequest.Plain, Flags = flg });

    /// <summary>False when nothing of it is left.</summary>
    bool ClipRectangle(ref float x, ref float y, ref float w, ref float h)
    {
        if (clip_enable_flg)
        {
            float right = MathF.Min(x + w, clip_x + clip_w), bottom = MathF.Min(y + h, clip_y + clip_h);
            (x, y) = (MathF.Max(x, clip_x), MathF.Max(y, clip_y));
            (w, h) = (right - x, bottom - y);
        }
        return w > 0 && h > 0;
    }

    // In the current colour

    public void fillRect(int x, int y, int w, int h, int flg) => fillRectF(x, y, w, h, flg);

    public void fillRectF(float x, float y, float w, float h, int flg) => fillRect(x, y, w, h, flg, req_col2, req_col2, req_col2, req_col2);

    public void fillRect(int x1, int y1, int sx, int dankai_sz) => fillRectF(x1, y1, sx, dankai_sz, 0);

    public void fillRectF(float x1, float y1, float sx, float dankai_sz) => fillRectF(x1, y1, sx, dankai_sz, 0);

    public void __fillRect(int x, int y, int w, int h) => fillRectF(x, y, w, h, 0);

    public void __fillRectF(float x, float y, float w, float h) => fillRectF(x, y, w, h, 0);

    /// <summary>The current colour with an alpha in percent.</summary>
    public void fillRect_half(float x, float y, float w, float h, int alpha)
    {
        var color = req_col2.WithAlpha(alpha / 100f);
        fillRect(x, y, w, h, 0, color, color, color, color);
    }

    public void _fillRect(int x, int y, int sx, int sy) => _fillRectF(x, y, sx, sy);

    public void _fillRectF(float x, float y, float sx, float sy)
    {
        CoverScreen(ref x, ref y, ref sx, ref sy);
        fillRectF(x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y, sx, sy, 0);
    }

    /// <summary>Whoever fills the frame of 1136 × 640 means the whole screen, however wide it is.</summary>
    void CoverScreen(ref float x, ref float y, ref float w, ref float h)
    {
        if ((x, y, w, h) != (0, 0, VirtualScreen.Width, VirtualScreen.Height))
            return;
        if (screen_ofx != 0)
            (x, w) = (-screen_ofx - VirtualScreen.Margin, screen_width + 2 * VirtualScreen.Margin);
        if (screen_ofy != 0)
            (y, h) = (-screen_ofy, screen_height);
    }

    // In a packed colour

    /// <summary>A rectangle in 0xAARRGGBB; adds light while alpha_mode is 1.</summary>
    public void fillRectRGB(int sx, int sy, int szx, int szy, int col, int pri, int buff_mode) => fillRectRGB_f(sx, sy, szx, szy, col, pri, buff_mode);

    public void fillRectRGB_F(float sx, float sy, int szx, int szy, int col, int pri, int buff_mode)
        => fillRectRGB_f(sx, sy, szx, szy, col, pri, buff_mode);

    public void fillRectRGB_f(float sx, float sy, float szx, float szy, int col, int pri, int buff_mode)
    {
        CoverScreen(ref sx, ref sy, ref szx, ref szy);
        sx += shared_data.sys_2d_ofs_x;
        sy += shared_data.sys_2d_ofs_y;
        fillRect_halfRGB_f(sx, sy, szx, szy, col, col >>> 24, shared_data.alpha_mode == 1 ? Glb.Def.SPR_BLEND_ADD : 0);
    }

    /// <summary>A rectangle in 0xRRGGBB with an alpha of 0 to 255; blend 2 adds light.</summary>
    public void fillRect_halfRGB(int x, int y, int w, int h, int rgb, int alpha, int blend) => fillRect_halfRGB_f(x, y, w, h, rgb, alpha, blend);

    public void fillRect_halfRGB_F(float x, float y, int w, int h, int rgb, int alpha, int blend) => fillRect_halfRGB_f(x, y, w, h, rgb, alpha, blend);

    public void fillRect_halfRGB_f(float x, float y, float w, float h, int rgb, int alpha, int blend)
    {
        var color = Color.FromRgb(rgb, alpha / 255f);
        fillRect(x, y, w, h, BlendFlag(blend), color, color, color, color);
    }

    static int BlendFlag(int blend) => blend == Glb.Def.SPR_BLEND_ADD ? DrawRequest.Additive : 0;

    // With an alpha in percent

    public void fillRectRgba(GameLib app, int x, int y, int z, int wh, int ht, int color, int alpha) => fillRectPolyAlpha(x, y, wh, ht, color, alpha);

    public void drawPoly_alpha(int x, int y, int szx, int szy, int col, int alpha) => fillRectPolyAlpha(x, y, szx, szy, col, alpha);

    public void fillRectPolyAlpha(int x, int y, int szx, int szy, int rgb, int alpha) => fillRectRGB(x, y, szx, szy, WithPercent(rgb, alpha), 0, 0);

    public void fillRectPolyAlphaF(float x, float y, int szx, int szy, int rgb, int alpha)
        => fillRectRGB_F(x, y, szx, szy, WithPercent(rgb, alpha), 0, 0);

    static int WithPercent(int rgb, int alpha) => alpha * 255 / 100 << 24 | rgb & 0xFFFFFF;

    // With a blend mode: 1 half transparent, 2 adds light, others draw nothing

    public void drawPoly_col(int x, int y, int szx, int szy, int deg, int[] col, int col_cnt, int blend_mode)
        => fillRectPoly(x, y, 0, szx, szy, col[0], blend_mode);

    public void fillRectPolyAng(int x, int y, int z, int wh, int ht, int color, int flg, int ang) => fillRectPoly(x, y, z, wh, ht, color, flg);

    public void fillRectPoly(int x, int y, int z, int wh, int ht, int color, int flg)
    {
        if (flg == Glb.Def.SPR_BLEND_ADD)
        {
            shared_data.alpha_mode = 1;
            fillRectRGB(x, y, wh, ht, 0xFF << 24 | color & 0xFFFFFF, 0, 0);
            shared_data.alpha_mode = 0;
        }
        else if (flg == 1)
            fillRectRGB(x, y, wh, ht, 0x80 << 24 | color & 0xFFFFFF, 0, 0);
    }

    public void fillRectHalf(GameLib app, int x, int y, int z, int wh, int ht, int color)
        => fillRectPoly(x, y, z, wh, ht, color, shared_data.alpha_mode switch { 0 => 1, 1 => Glb.Def.SPR_BLEND_ADD, _ => 3 });

    // From one colour to another

    /// <summary>Alphas in percent; from top to bottom, or from left to right when vec is not 0 or alpha_mode is 3.</summary>
    public void fillRectGradationRGB(int sx, int sy, int szx, int szy, int rgb0, int rgb1, int alpha0, int alpha1, int vec)
    {
        var blend = shared_data.alpha_mode switch { 1 => Glb.Def.SPR_BLEND_ADD, 3 => 4, _ => 0 };
        fill_gradation(sx + shared_data.sys_2d_ofs_x, sy + shared_data.sys_2d_ofs_y, szx, szy, rgb0, rgb1, alpha0, alpha1, blend, vec);
    }

    public void fill_gradation(int x, int y, int w, int h, int rgb0, int rgb1, int alpha0, int alpha1, int blend, int vec)
    {
        Color from = Color.FromRgb(rgb0, alpha0 / 100f), to = Color.FromRgb(rgb1, alpha1 / 100f);
        var isAcross = blend == 4 || vec != 0;
        fillRect(x, y, w, h, BlendFlag(blend), from, isAcross ? to : from, to, isAcross ? from : to);
    }

    // Triangles and other shapes with four corners: neither clipped nor moved

    public void fillTriangle(float x0, float y0, float x1, float y1, float x2, float y2, int flg, Color col0, Color col1, Color col2)
    {
        var corners = AddPlain(flg == Glb.Def.SPR_BLEND_ADD ? DrawRequest.Additive : flg);
        set_vert(corners, x0, y0, x1, y1, x2, y2, x2, y2);
        SetColors(corners, col0, col1, col2, col2);
    }

    public void drawTriangle_col(int[] point, int point_cnt, int deg, int[] col, int col_cnt, int blend_mode)
        => fillTrianglePoly(point[0], point[1], point[2], point[3], point[4], point[5], 0, col[0], blend_mode);

    /// <summary>Blend modes: 1 half transparent, 2 adds light, 4 a little transparent.</summary>
    public void fillTrianglePoly(int x1, int y1, int x2, int y2, int x3, int y3, int z, int color, int flg)
    {
        var shade = Color.FromRgb(color, (uint)flg < triangleAlpha.Length ? triangleAlpha[flg] : 1);
        fillTriangle(x1, y1, x2, y2, x3, y3, BlendFlag(flg), shade, shade, shade);
    }

    public void fillSquare(
        float x, float y, float x2, float y2, float x3, float y3, float x4, float y4, int flg, Color col0, Color col1, Color col2, Color col3)
    {
        var corners = AddPlain(flg);
        set_vert(corners, x, y, x2, y2, x3, y3, x4, y4);
        SetColors(corners, col0, col1, col2, col3);
    }

    /// <summary>Alpha in percent. Only at double size do the corners have colours of their own.</summary>
    public void drawSquare_col(
        int x, int y, int x2, int y2, int x3, int y3, int x4, int y4, int col, int col2, int col3, int col4, int alpha)
    {
        var scale = 1;
        if (draw_pos_bai_flg != 0)
            scale = 2;
        else
            col2 = col3 = col4 = col;
        var opacity = alpha / 100f;
        fillSquare(
            x * scale, y * scale, x2 * scale, y2 * scale, x3 * scale, y3 * scale, x4 * scale, y4 * scale, 0,
            Color.FromRgb(col, opacity), Color.FromRgb(col2, opacity), Color.FromRgb(col3, opacity), Color.FromRgb(col4, opacity));
    }
}
