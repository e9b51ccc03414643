using GDATA;

/// <summary>
/// Numbers, laid out from their last digit to the left: the place given is that of the last digit. Drawn from a set of digit
/// pictures, or as text.
/// </summary>
public partial class gameSystem
{
    /// <summary>Digit sets: the fields and menus' own, small, large, and others by their use.</summary>
    const int MiddleDigits = 0, SmallDigits = 1, LargeDigits = 2, Middle2Digits = 3, LLDigits = 5, CounterDigits = 7, LLTDigits = 8, BigDigits = 9;

    /// <summary>Number colours that are not tints.</summary>
    const int PlainNumber = 0, DimNumber = 5;

    const int DimBrightness = 25;

    /// <summary>Columns of num_size_tbl2: patterns of digit 0 and of the signs.</summary>
    const int DigitZero = 2, PlusSign = 3, MinusSign = 4;

    // From pictures

    /// <param name="zketa">Least number of digits; zeros fill up.</param>
    /// <param name="scalex">Percent; it, <paramref name="scaley"/> and <paramref name="w_size"/> count when w_size is not 0.</param>
    /// <param name="col">Number colour: 0 plain, 5 dimmed, others tinted.</param>
    /// <param name="img_no">Digit set.</param>
    /// <param name="w_size">Pitch in place of the set's own.</param>
    /// <param name="fugou_draw">Not 0: with a sign.</param>
    /// <param name="cen_flg">Not 0: psX is the middle.</param>
    /// <param name="alpha">Percent.</param>
    public void draw_kazu_img_sub(
        GameLib app, long data, int zketa, int psX, int psY, int scalex, int scaley, int col, int img_no, int w_size, int fugou_draw, int cen_flg,
        int alpha)
        => DrawDigits(app, data, zketa, psX, psY, new DigitLook(img_no, scalex, scaley, w_size, TintOf(col), BrightnessOf(col), alpha), fugou_draw, cen_flg);

    public void draw_kazu_img_subF(
        GameLib app, long data, int zketa, float psX, float psY, int scalex, int scaley, int col, int img_no, int w_size, int fugou_draw, int cen_flg,
        int alpha)
        => DrawDigits(app, data, zketa, psX, psY, new DigitLook(img_no, scalex, scaley, w_size, TintOf(col), BrightnessOf(col), alpha), fugou_draw, cen_flg);

    /// <summary>The colour is a tint, 0xRRGGBB.</summary>
    public void draw_kazu_img_colF(
        GameLib app, long data, int zketa, float psX, float psY, int scalex, int scaley, int col, int img_no, int w_size, int fugou_draw, int cen_flg,
        int alpha)
        => DrawDigits(app, data, zketa, psX, psY, new DigitLook(img_no, scalex, scaley, w_size, col, 100, alpha), fugou_draw, cen_flg);

    /// <summary>How the digits of a number are drawn. Without a tint (-1) they have a brightness.</summary>
    readonly record struct DigitLook(int Set, int ScaleX, int ScaleY, int FixedPitch, int Tint, int Brightness, int Alpha)
    {
        public int Pitch => FixedPitch != 0 ? FixedPitch : GDAT.num_size_tbl[Set, 1];

        public int ZoomX => FixedPitch != 0 ? ScaleX : GDAT.num_size_tbl[Set, 0];

        public int ZoomY => FixedPitch != 0 ? ScaleY : GDAT.num_size_tbl[Set, 0];

        public int Pattern(int column) => GDAT.num_size_tbl2[Set, column];
    }

    static int TintOf(int col) => col is > PlainNumber and not DimNumber && col < GDAT.ptn_col_tbl.Length ? GDAT.ptn_col_tbl[col] : -1;

    static int BrightnessOf(int col) => col == DimNumber ? DimBrightness : 100;

    void DrawDigits(GameLib app, long data, int zketa, float x, float y, in DigitLook look, int fugou_draw, int cen_flg)
    {
        if (cen_flg != 0)
            x += look.Pitch / 2 * (kazu_keta_get(data) - 2);
        var rest = Magnitude(data);
        for (var left = DigitsOf(data, zketa); left > 0; left--, rest /= 10)
        {
            var digit = (int)(rest % 10);
            DrawDigit(app, look.Pattern(DigitZero) + digit, x + GDAT.miniNumOfsX[look.Set, digit], y, look);
            x -= look.Pitch;
        }
        if (fugou_draw != 0)
            DrawDigit(app, look.Pattern(data < 0 ? MinusSign : PlusSign), x, y, look);
    }

    void DrawDigit(GameLib app, int pattern, float x, float y, in DigitLook look)
    {
        if (look.Tint < 0)
            draw_ptn_sub2F(app, pattern, x, y, look.ZoomX, look.ZoomY, 0, look.Alpha, look.Brightness);
        else
            draw_ptn_sub_rgbF(app, pattern, x, y, look.ZoomX, look.ZoomY, 0, look.Tint, look.Alpha);
    }

    static ulong Magnitude(long data) => (ulong)(data < 0 ? -data : data);

    /// <summary>How many digits a number has.</summary>
    public static int kazu_keta_get(long num)
    {
        var count = 1;
        for (var rest = Magnitude(num); rest >= 10; rest /= 10)
            count++;
        return count;
    }

    static int DigitsOf(long data, int zketa) => Math.Max(kazu_keta_get(data), zketa);

    // By digit set

    public void draw_kazu(GameLib app, long data, int zketa, int psX, int psY) => draw_kazu_middle(app, data, zketa, psX, psY, PlainNumber, 100);

    public void draw_kazu_img(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int cen_flg, int alpha)
        => draw_kazu_img_sub(app, data, zketa, psX, psY, 50, 50, col, img_no, 0, 0, cen_flg, alpha);

    /// <summary>With a sign.</summary>
    public void draw_kazu_img_fugou(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int alpha)
        => draw_kazu_img_sub(app, data, zketa, psX, psY, 50, 50, col, img_no, 0, 1, 0, alpha);

    void DrawNumberF(GameLib app, long data, int zketa, float psX, float psY, int col, int img_no, int alpha)
        => draw_kazu_img_subF(app, data, zketa, psX, psY, 50, 50, col, img_no, 0, 0, 0, alpha);

    public void draw_kazu_middle(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, MiddleDigits, 0, alpha);

    public void draw_kazu_middle_center(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, MiddleDigits, 1, alpha);

    public void draw_kazu_middleF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, MiddleDigits, alpha);

    public void draw_kazu_small(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, SmallDigits, 0, alpha);

    public void draw_kazu_smallF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, SmallDigits, alpha);

    public void draw_kazu_large(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, LargeDigits, 0, alpha);

    public void draw_kazu_largeF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, LargeDigits, alpha);

    /// <summary>The colour is a tint, 0xRRGGBB.</summary>
    public void draw_kazu_largeCF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => draw_kazu_img_colF(app, data, zketa, psX, psY, 50, 50, col, LargeDigits, 0, 0, 0, alpha);

    public void draw_kazu_middle2(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, Middle2Digits, 0, alpha);

    public void draw_kazu_LL(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, LLDigits, 0, alpha);

    public void draw_kazu_LLF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, LLDigits, alpha);

    public void draw_kazu_counter(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, CounterDigits, 0, alpha);

    public void draw_kazu_LLT(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, LLTDigits, 0, alpha);

    public void draw_kazu_LLTF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, LLTDigits, alpha);

    public void draw_kazu_big(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, BigDigits, 0, alpha);

    public void draw_kazu_bigF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, BigDigits, alpha);

    // As text

    const int SmallDigitText = 0;

    /// <summary>Answers the x of the first digit, or where its minus stands when there is a sign.</summary>
    /// <param name="mode">0 half-width digits, 1 full-width ones.</param>
    /// <param name="type">As texts have it. An outline is left out.</param>
    /// <param name="ofs">Pitch; below 0 the digits' own widths.</param>
    /// <param name="plus_flg">Not 0: a plus before what is not negative.</param>
    public int draw_kazu_str_sub(GameLib app, long data, int zketa, int psX, int psY, int mode, int type, int ofs, int plus_flg)
    {
        if ((type & TextOutlined) != 0)
        {
            __setColor(app, shared_data.now_col, shared_data.now_alpha);
            type &= TextCentred;
        }
        return (int)draw_kazu_str_subF(app, data, zketa, psX, psY, mode, type, ofs, plus_flg);
    }

    /// <summary>The same between units, with outlines.</summary>
    public float draw_kazu_str_subF(GameLib app, long data, int zketa, float psX, float psY, int mode, int type, int ofs, int plus_flg)
    {
        var digits = mode == SmallDigitText ? GDAT.num_str_small : GDAT.num_str_large;
        if ((type & TextCentred) != 0)
            psX += kazu_str_width_get(app, data, zketa, mode, ofs) / 2 - DigitWidth(app, 0, mode, ofs);
        type &= ~TextCentred;

        var first = psX;
        var rest = Magnitude(data);
        for (var left = DigitsOf(data, zketa); left > 0; left--, rest /= 10)
        {
            var digit = (int)(rest % 10);
            DrawDigitText(app, digits[digit], psX, psY, type);
            first = psX;
            psX -= DigitWidth(app, digit, mode, ofs);
        }
        if (data < 0)
            DrawDigitText(app, GDAT.minus_str[mode], psX, psY, type);
        else if (plus_flg != 0)
            DrawDigitText(app, GDAT.plus_str[mode], psX - 1, psY, type);
        else
            return first;
        return psX;
    }

    void DrawDigitText(GameLib app, string digit, float x, float y, int type)
    {
        if ((type & TextHidden) == 0)
            drawString_subF(app, digit, x, y, type);
    }

    int DigitWidth(GameLib app, int digit, int mode, int ofs)
        => ofs >= 0 ? ofs : mode == SmallDigitText ? app.kazuSmallSize : str_getWidth(GDAT.num_str_large[digit]);

    public int kazu_str_width_get(GameLib app, long data, int zketa, int mode, int ofs)
    {
        var width = 0;
        var rest = Magnitude(data);
        for (var left = DigitsOf(data, zketa); left > 0; left--, rest /= 10)
            width += DigitWidth(app, (int)(rest % 10), mode, ofs);
        return width;
    }

    /// <summary>A part and a whole: "7/30".</summary>
    /// <param name="type">1: posX is the place of the slash, with room for <paramref name="max_keta"/> digits on both sides.</param>
    public void draw_kazu_str_slash(GameLib app, long data, long data2, int posX, int posY, int mode, int type, int ofs, int max_keta)
    {
        if (type == TextCentred)
        {
            var half = ofs / 2 + ofs * max_keta / 2;
            draw_kazu_str_sub(app, data, 0, posX - half, posY, mode, type, ofs, 0);
            drawString_sub(app, "/", posX, posY - 1, type);
            draw_kazu_str_sub(app, data2, 0, posX + half, posY, mode, type, ofs, 0);
            return;
        }
        var digits = kazu_keta_get(data2);
        draw_kazu_str_sub(app, data2, 0, posX, posY, mode, type, ofs, 0);
        drawString_sub(app, "/", posX - ofs * digits + 2, posY - 1, type);
        draw_kazu_str_sub(app, data, 0, posX - ofs * (digits + 1), posY, mode, type, ofs, 0);
    }
}
