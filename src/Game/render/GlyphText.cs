using System.Text;
using Valtena.Engine;

/// <summary>The font's own units in a size, and what each letter keeps free behind it.</summary>
file static class FontMetric
{
    public const float Units = 42, LetterGap = 4;
}

/// <summary>
/// Text of the core's own screens, letter by letter. Names that begin with an underscore or j add the shared offset, those
/// that end in F take places between units.
/// </summary>
public partial class gameSystem
{
    /// <summary>What lies under the letters that are drawn next.</summary>
    enum Underlay { None, Outline, Shadow, Bold }

    FontSet? fonts;
    Underlay underlay;
    Color underlayColor;

    /// <summary>Size of texts in units.</summary>
    public int font_size = 20;

    /// <summary>Letters stand close together.</summary>
    public bool kerningOff;

    void tex_font_init() => fonts = Runtime.Current.Fonts;

    public FontSet? GetFontAsset() => fonts;

    // Sizes

    /// <summary>Sets the size and answers the one before. 999 keeps it, a negative one makes it smaller.</summary>
    public int setFont(int fno, int size)
    {
        var previous = old_font_size;
        old_font_size = font_size = size == 999 ? previous : size < 0 ? previous + size : size;
        return previous;
    }

    /// <summary>0 normal, 1 small.</summary>
    public void set_font_type(int type) => font_size = type switch
    {
        0 => japan ? 20 : 18,
        1 => japan ? 14 : 13,
        _ => font_size,
    };

    public void set_font_type2(int size) => font_size = size;

    public void set_font_type_eng(int size)
    {
        if (!japan)
            font_size = size;
    }

    public int str_getHeight() => font_size;

    /// <summary>How wide a text is drawn, in whole units.</summary>
    public int str_getWidth(ReadOnlySpan<char> str)
    {
        float width = 0, gap = 0;
        foreach (var letter in str.EnumerateRunes())
        {
            var advance = fonts!.Advance(letter.Value) * FontMetric.Units;
            if (advance == 0)
                continue;
            width += gap + advance;
            gap = FontMetric.LetterGap;
        }
        return (int)(width * font_size / FontMetric.Units);
    }

    // Letters

    /// <summary>Draws a line of text from its top left.</summary>
    public void tex_font_req(ReadOnlySpan<char> str, float x, float y, Color col)
    {
        // Width of outlines, growth of bold letters and distance of shadows; in sizes
        const float OutlineSpread = 0.08f, BoldSpread = 0.015f, ShadowDistance = 0.06f;
        var below = underlayColor.WithAlpha(underlayColor.A * col.A);
        if (underlay == Underlay.Outline)
            AddLetters(str, x, y, below, OutlineSpread);
        else if (underlay == Underlay.Shadow)
            AddLetters(str, x + ShadowDistance * font_size, y + ShadowDistance * font_size, below, 0);
        AddLetters(str, x, y, col, underlay == Underlay.Bold ? BoldSpread : 0);
    }

    void AddLetters(ReadOnlySpan<char> str, float x, float y, Color col, float spread)
    {
        // The baseline below the top of a line; in sizes
        const float Baseline = 0.9f;
        y += Baseline * font_size;
        var gap = kerningOff ? 0 : FontMetric.LetterGap / FontMetric.Units;
        foreach (var letter in str.EnumerateRunes())
        {
            var glyph = fonts!.Get(letter.Value);
            if (glyph.Advance == 0)
                continue;
            if (!glyph.Cut.IsEmpty)
                AddLetter(letter, glyph, x, y, col, spread);
            x += (glyph.Advance + gap) * font_size;
        }
    }

    void AddLetter(Rune letter, in Glyph glyph, float x, float y, Color col, float spread)
    {
        var whole = new Rect(x + glyph.Place.X * font_size, y + glyph.Place.Y * font_size, glyph.Place.Width * font_size, glyph.Place.Height * font_size);
        var place = whole.Cut(new Rect(clip_x, clip_y, clip_w, clip_h));
        if (place.IsEmpty)
            return;
        var corners = AddRequest(new DrawRequest { Texture = DrawRequest.Glyph, Flags = DrawRequest.Textured, Letter = letter.Value, Page = glyph.Page });
        SetRectangle(corners, place.X, place.Y, place.Width, place.Height);
        SetColors(corners, col, col, col, col);

        var page = fonts!.Pages[glyph.Page];
        var texels = glyph.Cut.Width / whole.Width;
        float left = (glyph.Cut.X + (place.X - whole.X) * texels) / page.Width, right = left + place.Width * texels / page.Width;
        float top = (glyph.Cut.Y + (place.Y - whole.Y) * texels) / page.Height, bottom = top + place.Height * texels / page.Height;
        (corners[0].Uv, corners[1].Uv, corners[2].Uv, corners[3].Uv) = (new(left, top), new(right, top), new(right, bottom), new(left, bottom));
        var bounds = UvBounds.Inside(page, glyph.Cut);
        foreach (ref var corner in corners)
            (corner.Spread, corner.Bounds) = (spread, bounds);
    }

    // Plain texts in the current colour

    /// <summary>Answers where the text ends.</summary>
    public int drawString_sub(string? str, int x, int y, int write_flg, int moji_max) => (int)drawString_subF(str, x, y, write_flg, moji_max);

    public float drawString_subF(string? str, float x, float y, int write_flg, int moji_max)
    {
        if (str == null)
            return 0;
        if (write_flg != 0)
            tex_font_req(str, x, y, req_col2);
        return x + str_getWidth(str);
    }

    public void drawString(string? str, int x, int y) => drawStringF(str, x, y);

    public void drawStringF(ReadOnlySpan<char> str, float x, float y) => tex_font_req(str, x, y, req_col2);

    public void drawStringRight(string? str, int x, int y) => drawStringF(str, x - str_getWidth(str), y);

    public void _drawStringCenter(string? str, int x, int y) => drawStringF(str, x - str_getWidth(str) / 2, y);

    public void _drawStringCenterF(string? str, float x, float y) => drawStringF(str, x - str_getWidth(str) * 0.5f, y);

    public void _drawStringWidth(string? str, int x, int y) => _drawStringWidthF(str, x, y);

    public void _drawStringWidthF(ReadOnlySpan<char> str, float x, float y) => drawStringF(str, x + shared_data.sys_2d_ofs_x, y + shared_data.sys_2d_ofs_y);

    public void _drawStringRight(string? str, int x, int y) => _drawStringWidthF(str, x - str_getWidth(str), y);

    public int _drawStringWidthCenter(string? str, int x, int y)
    {
        _drawStringWidthF(str, x - str_getWidth(str) / 2, y);
        return 0;
    }

    public float _drawStringWidthCenterF(string? str, float x, float y)
    {
        _drawStringWidthF(str, x - str_getWidth(str) * 0.5f, y);
        return 0;
    }

    /// <summary>Centred when the flag has bit 1.</summary>
    public void j_drawString(string? str, int x, int y, int flg)
    {
        if ((flg & TextFlg.Centred) != 0)
            _drawStringWidthCenter(str, x, y);
        else
            _drawStringWidth(str, x, y);
    }

    public void j_drawStringF(string? str, float x, float y, int flg)
    {
        if ((flg & TextFlg.Centred) != 0)
            _drawStringWidthCenterF(str, x, y);
        else
            _drawStringWidthF(str, x, y);
    }

    // Texts with a type

    /// <summary>How nearly all texts are drawn: centred (1), bold (2), with an outline (4) or a shadow (8).</summary>
    public void drawString_sub(GameLib app, string? str, int x, int y, int type)
    {
        BeginTyped(app, type);
        if ((type & TextFlg.Bold) != 0 || (type & TextFlg.Hidden) == 0)
            j_drawString(str, x, y + app.fonty, type);
        underlay = Underlay.None;
    }

    public void drawString_subF(GameLib app, string? str, float x, float y, int type)
    {
        BeginTyped(app, type & ~TextFlg.Hidden);
        j_drawStringF(str, x, y + app.fonty, type);
        underlay = Underlay.None;
    }

    void BeginTyped(GameLib app, int type)
    {
        if ((type & TextFlg.Bold) != 0)
            underlay = Underlay.Bold;
        else if ((type & (TextFlg.Outlined | TextFlg.Hidden)) != 0)
            SetUnderlay(app, Underlay.Outline, app.huti_col, shared_data.now_alpha);
        else if ((type & TextFlg.Shadowed) != 0)
            SetUnderlay(app, Underlay.Shadow, app.shadow_col, shared_data.now_alpha);
    }

    /// <summary>The letters return to the remembered colour.</summary>
    void SetUnderlay(GameLib app, Underlay kind, int rgb, int alpha)
    {
        underlay = kind;
        underlayColor = Color.FromRgb(rgb, alpha / 255f);
        __setColor(app, shared_data.now_col, alpha);
    }

    /// <summary>With an alpha of 0 to 255. Bit 2 means an outline here, in the current colour's own alpha.</summary>
    public void drawString_alpha(GameLib app, string? str, int x, int y, int type, int alpha)
    {
        if ((type & TextFlg.Bold) != 0)
            (underlay, underlayColor) = (Underlay.Outline, Color.FromRgb(app.huti_col, alpha / 255f));
        else if ((type & TextFlg.Outlined) != 0)
            SetUnderlay(app, Underlay.Outline, app.huti_col, alpha);
        else if ((type & TextFlg.Shadowed) != 0)
            SetUnderlay(app, Underlay.Shadow, app.shadow_col, alpha);
        j_drawString(str, x, y + app.fonty, type);
        underlay = Underlay.None;
    }

    /// <summary>At a fixed pitch.</summary>
    public void drawString_sub(GameLib app, string str, int x, int y, int type, int ofx)
    {
        if ((type & TextFlg.Centred) != 0)
            x -= ofx * str.Length / 2;
        BeginTyped(app, type & ~TextFlg.Hidden);
        for (var i = 0; i < str.Length; i++)
            _drawStringWidthF(str.AsSpan(i, 1), x + i * ofx, y + app.fonty);
        underlay = Underlay.None;
    }

    /// <summary>At a percentage of the current size.</summary>
    public void drawString_sub_font(GameLib app, string? str, int x, int y, int type, int f_size)
    {
        var previous = (font_size, old_font_size);
        setFont(0, f_size * font_size / 100);
        drawString_sub(app, str, x, y, type);
        (font_size, old_font_size) = previous;
    }

    /// <summary>On a button: moves with it while its key is held.</summary>
    public void drawString_sub_key(GameLib app, string? str, int x, int y, int type, int key_req, int isOshikomiOff)
    {
        var depth = isOshikomiOff == 0 && IsKeyOshikomi(app, key_req) ? 3 : 0;
        drawString_sub(app, str, x + depth, y + depth, type);
    }

    /// <summary>The key is held and was not pressed just now.</summary>
    public static bool IsKeyOshikomi(GameLib app, int key) => key != 0 && (app.joy & ~app.joyTrg & 1L << key) != 0;

    public void drawStringRight_sub(GameLib app, string? str, int x, int y, int type)
    {
        if ((type & TextFlg.Shadowed) != 0)
            SetUnderlay(app, Underlay.Shadow, app.shadow_col, shared_data.now_alpha);
        else if ((type & TextFlg.Outlined) != 0)
            SetUnderlay(app, Underlay.Outline, app.huti_col, shared_data.now_alpha);
        _drawStringRight(str, x, y + app.fonty);
        underlay = Underlay.None;
    }
}
