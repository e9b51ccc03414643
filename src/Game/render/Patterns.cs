using Valtena.Engine;

/// <summary>
/// Sprite patterns: numbered cuts of the pictures in the image slots. Nothing is drawn for a pattern whose picture is not
/// loaded. Scales, alpha and brightness are percentages; names that end in F take places between units.
/// </summary>
public partial class gameSystem
{
    /// <summary>Texture (-1: not loaded) and cut of a pattern.</summary>
    readonly record struct Pattern(int Texture, int U, int V, int W, int H)
    {
        public static readonly Pattern None = new(-1, 0, 0, 0, 0);
    }

    Pattern FindPattern(GameLib app, int ptn)
    {
        if ((uint)ptn >= GameLib.PatternCount)
            return NoPattern(ptn);
        var slot = app.all_idx[ptn];
        var texture = slot < 0 ? -1 : shared_data.all_img[slot];
        if (texture < 0)
            return Pattern.None;
        var row = app.all_ptn.AsSpan(ptn * 4, 4);
        return new Pattern(texture, row[0], row[1], row[2], row[3]);
    }

    static Pattern NoPattern(int ptn)
    {
        Log.Once($"There is no sprite pattern {ptn}");
        return Pattern.None;
    }

    /// <summary>A pattern whose slot holds a pattern picture.</summary>
    bool FindDrawable(GameLib app, int ptn, out Pattern pattern)
    {
        pattern = FindPattern(app, ptn);
        return pattern.Texture >= 0 && app.all_idx[ptn] < app.img_type_tbl.Length && app.img_type_tbl[app.all_idx[ptn]] == 1;
    }

    /// <summary>The turn that the transform mode asks for; it mirrors the next sprite when it has to.</summary>
    int TakeTurn(GameLib app)
    {
        var mode = app.trans_mode;
        if (mode is < 0 or > 7)
            return 0;
        if (mode >= 4)
            shared_data.sprite_hanten_flg = 1;
        return (mode & 3) * 90;
    }

    static int AlphaOf(GameLib app, int alpha_flg, int alpha) => alpha_flg switch
    {
        PatternAlpha.Half => 50,
        PatternAlpha.Requested => app.draw_req_alpha,
        _ => alpha,
    };

    static int FlagOf(int alpha_flg) => alpha_flg == PatternAlpha.Adds ? SpriteFlg.Adds : 0;

    public int get_ptn_width(GameLib app, int ptn) => FindPattern(app, ptn).W;

    public int get_ptn_height(GameLib app, int ptn) => FindPattern(app, ptn).H;

    // These follow the transform mode

    public void draw_ptn_sub(GameLib app, int ptn, int x, int y, int scalex, int scaley, int alpha_flg)
        => draw_ptn_subF(app, ptn, x, y, scalex, scaley, alpha_flg);

    public void draw_ptn_subF(GameLib app, int ptn, float x, float y, float scalex, float scaley, int alpha_flg)
    {
        if (!FindDrawable(app, ptn, out var p))
            return;
        var turn = TakeTurn(app);
        SprReqSubF(p.Texture, x, y, p.U, p.V, p.W, p.H, 0, 0, scalex, scaley, turn, 0, FlagOf(alpha_flg), AlphaOf(app, alpha_flg, 100), 100);
        shared_data.sprite_hanten_flg = 0;
    }

    /// <summary>Tinted with 0xRRGGBB.</summary>
    public void draw_ptn_sub_rgb(GameLib app, int ptn, int x, int y, int scalex, int scaley, int alpha_flg, int rgb, int alpha)
        => draw_ptn_sub_rgbF(app, ptn, x, y, scalex, scaley, alpha_flg, rgb, alpha);

    public void draw_ptn_sub_rgbF(GameLib app, int ptn, float x, float y, float scalex, float scaley, int alpha_flg, int rgb, int alpha)
    {
        if (!FindDrawable(app, ptn, out var p))
            return;
        var turn = TakeTurn(app);
        SprReqSubRGBF(
            p.Texture, x, y, p.U, p.V, p.W, p.H, scalex / 100, scaley / 100, 0, 0, turn, 0, FlagOf(alpha_flg), AlphaOf(app, alpha_flg, alpha), rgb);
        shared_data.sprite_hanten_flg = 0;
    }

    public void draw_ptn(GameLib app, int ptn, int x, int y) => draw_ptn_sub(app, ptn, x, y, 100, 100, 0);

    public void draw_ptn_half(GameLib app, int ptn, int x, int y) => draw_ptn_sub(app, ptn, x, y, 50, 50, 0);

    public void draw_ptnF(GameLib app, int ptn, float x, float y) => draw_ptn_subF(app, ptn, x, y, 100, 100, 0);

    public void draw_ptn_halfF(GameLib app, int ptn, float x, float y) => draw_ptn_subF(app, ptn, x, y, 50, 50, 0);

    public void draw_ptn2(GameLib app, int ptn, int x, int y) => draw_ptn(app, ptn, x, y);

    /// <summary>Centred on x.</summary>
    public void draw_ptn_center(GameLib app, int ptn, int x, int y) => draw_ptn(app, ptn, x - get_ptn_width(app, ptn) / 2, y);

    // These do not

    public void draw_ptn_sub2(GameLib app, int ptn, int x, int y, int zoomx, int zoomy, int flg, int alpha, int rgb_alpha)
        => draw_ptn_sub2(app, ptn, x, y, zoomx, zoomy, flg, alpha, rgb_alpha, 0, 0, 0, 0, 0);

    /// <summary>With a cut moved and widened by ofx to ofh, turned clockwise.</summary>
    public void draw_ptn_sub2(
        GameLib app, int ptn, int x, int y, int zoomx, int zoomy, int flg, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh, int deg)
    {
        var p = FindPattern(app, ptn);
        SprReqSub(p.Texture, x, y, p.U + ofx, p.V + ofy, p.W + ofw, p.H + ofh, 0, 0, zoomx, zoomy, deg, 0, flg, alpha, rgb_alpha);
    }

    public void draw_ptn_sub2F(GameLib app, int ptn, float x, float y, float zoomx, float zoomy, int flg, float alpha, float rgb_alpha, int deg = 0)
    {
        var p = FindPattern(app, ptn);
        SprReqSubF(p.Texture, x, y, p.U, p.V, p.W, p.H, 0, 0, zoomx, zoomy, deg, 0, flg, alpha, rgb_alpha);
    }

    /// <summary>Zooms are factors.</summary>
    public void draw_ptn_sub2f(
        GameLib app, int ptn, int x, int y, float zoomx, float zoomy, int flg, int alpha, int rgb_alpha, int ofx, int ofy, int ofw, int ofh, int deg, int pri)
    {
        var p = FindPattern(app, ptn);
        SprReqSubf(p.Texture, x, y, p.U + ofx, p.V + ofy, p.W + ofw, p.H + ofh, 0, 0, zoomx, zoomy, deg, pri, flg, alpha, rgb_alpha);
    }

    public void draw_ptn_center(GameLib app, int ptn, int x, int y, int scalex, int scaley, int alpha, int rgb_alpha)
        => draw_ptn_sub2(app, ptn, x - scalex * get_ptn_width(app, ptn) / 200, y, scalex, scaley, 0, alpha, rgb_alpha);

    public void draw_ptn_half_center(GameLib app, int ptn, int x, int y) => draw_ptn_center(app, ptn, x, y, 50, 50, 100, 100);

    /// <summary>Centred both ways, at a brightness.</summary>
    public void draw_ptn_center(GameLib app, int ptn, int x, int y, int col)
        => draw_ptn_rgb(app, ptn, x - get_ptn_width(app, ptn) / 2, y - get_ptn_height(app, ptn) / 2, col);

    public void draw_ptn_centerF(GameLib app, int ptn, float x, float y, int rgb) => draw_ptn_rgbF(app, ptn, x - get_ptn_width(app, ptn) / 2, y, rgb);

    public void draw_ptn2F(GameLib app, int ptn, float x, float y, int rgb) => draw_ptn_rgbF(app, ptn, x, y, rgb);

    public void draw_ptn_alpha(GameLib app, int ptn, int x, int y, int alpha, int scale) => draw_ptn_sub2(app, ptn, x, y, scale, scale, 0, alpha, 100);

    public void draw_ptn_rgb(GameLib app, int ptn, int x, int y, int rgb) => draw_ptn_sub2(app, ptn, x, y, 100, 100, 0, 100, rgb);

    public void draw_ptn_alphaF(GameLib app, int ptn, float x, float y, int alpha) => draw_ptn_sub2F(app, ptn, x, y, 100, 100, 0, alpha, 100);

    public void draw_ptn_rgbF(GameLib app, int ptn, float x, float y, int rgb) => draw_ptn_sub2F(app, ptn, x, y, 100, 100, 0, 100, rgb);

    public void draw_ptn_clip(GameLib app, int ptn, int x, int y, int cx, int cy, int cwh, int cht, int alpha)
        => draw_ptn_clip(app, ptn, x, y, 100, 100, 0, alpha, 100, cx, cy, cwh, cht);

    /// <summary>Only what lies in a box (place and size in units of the pattern).</summary>
    public void draw_ptn_clip(
        GameLib app, int ptn, int x, int y, int zoomx, int zoomy, int flg, int alpha, int rgb_alpha, int cx, int cy, int cwh, int cht)
    {
        var p = FindPattern(app, ptn);
        int left = Math.Max(x, cx), top = Math.Max(y, cy);
        int width = Math.Min(x + p.W, cx + cwh) - left, height = Math.Min(y + p.H, cy + cht) - top;
        if (width > 0 && height > 0)
            SprReqSub(p.Texture, left, top, p.U + left - x, p.V + top - y, width, height, 0, 0, zoomx, zoomy, 0, 0, flg, alpha, rgb_alpha);
    }

    public void drawTex3D_old(GameLib app, int img_idx, int x, int y, int z, int alpha_flg, int size, int ang, int hanten, int pri)
    {
        if (hanten != 0)
            shared_data.sprite_hanten_flg = 1;
        draw_ptn_sub2(app, img_idx, x, y, size, size, FlagOf(alpha_flg), alpha_flg == PatternAlpha.Half ? 50 : 100, 100, 0, 0, 0, 0, ang);
        if (hanten != 0)
            shared_data.sprite_hanten_flg = 0;
    }
}
