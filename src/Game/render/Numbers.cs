using GDATA;

file static class NumberColor
{
    /// <summary>Number colours that are not tints.</summary>
    public const int Plain = 0, Dim = 5;
    public const int DimBrightness = 25;
}

file static class NumberText
{
    public const int SmallDigits = 0;
}

/// <summary>
/// Numbers, laid out from their last digit to the left: the place given is that of the last digit. Drawn from a set of digit
/// pictures, or as text.
/// </summary>
public partial class gameSystem
{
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

    static int TintOf(int col) => col is > NumberColor.Plain and not NumberColor.Dim && col < GDAT.ptn_col_tbl.Length ? GDAT.ptn_col_tbl[col] : -1;

    static int BrightnessOf(int col) => col == NumberColor.Dim ? NumberColor.DimBrightness : 100;

    void DrawDigits(GameLib app, long data, int zketa, float x, float y, in DigitLook look, int fugou_draw, int cen_flg)
    {
        // Columns of num_size_tbl2: patterns of digit 0 and of the signs
        const int DigitZero = 2, PlusSign = 3, MinusSign = 4;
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

    public void draw_kazu(GameLib app, long data, int zketa, int psX, int psY) => draw_kazu_middle(app, data, zketa, psX, psY, NumberColor.Plain, 100);

    public void draw_kazu_img(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int cen_flg, int alpha)
        => draw_kazu_img_sub(app, data, zketa, psX, psY, 50, 50, col, img_no, 0, 0, cen_flg, alpha);

    /// <summary>With a sign.</summary>
    public void draw_kazu_img_fugou(GameLib app, long data, int zketa, int psX, int psY, int col, int img_no, int alpha)
        => draw_kazu_img_sub(app, data, zketa, psX, psY, 50, 50, col, img_no, 0, 1, 0, alpha);

    void DrawNumberF(GameLib app, long data, int zketa, float psX, float psY, int col, int img_no, int alpha)
        => draw_kazu_img_subF(app, data, zketa, psX, psY, 50, 50, col, img_no, 0, 0, 0, alpha);

    public void draw_kazu_middle(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Middle, 0, alpha);

    public void draw_kazu_middle_center(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Middle, 1, alpha);

    public void draw_kazu_middleF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, DigitSet.Middle, alpha);

    public void draw_kazu_small(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Small, 0, alpha);

    public void draw_kazu_smallF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, DigitSet.Small, alpha);

    public void draw_kazu_large(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Large, 0, alpha);

    public void draw_kazu_largeF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, DigitSet.Large, alpha);

    /// <summary>The colour is a tint, 0xRRGGBB.</summary>
    public void draw_kazu_largeCF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => draw_kazu_img_colF(app, data, zketa, psX, psY, 50, 50, col, DigitSet.Large, 0, 0, 0, alpha);

    public void draw_kazu_middle2(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Middle2, 0, alpha);

    public void draw_kazu_LL(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.LL, 0, alpha);

    public void draw_kazu_LLF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, DigitSet.LL, alpha);

    public void draw_kazu_counter(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Counter, 0, alpha);

    public void draw_kazu_LLT(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.LLT, 0, alpha);

    public void draw_kazu_LLTF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, DigitSet.LLT, alpha);

    public void draw_kazu_big(GameLib app, long data, int zketa, int psX, int psY, int col, int alpha)
        => draw_kazu_img(app, data, zketa, psX, psY, col, DigitSet.Big, 0, alpha);

    public void draw_kazu_bigF(GameLib app, long data, int zketa, float psX, float psY, int col, int alpha)
        => DrawNumberF(app, data, zketa, psX, psY, col, DigitSet.Big, alpha);

    // As text

    /// <summary>Answers the x of the first digit, or where its minus stands when there is a sign.</summary>
    /// <param name="mode">0 half-width digits, 1 full-width ones.</param>
    /// <param name="type">As texts have it. An outline is left out.</param>
    /// <param name="ofs">Pitch; below 0 the digits' own widths.</param>
    /// <param name="plus_flg">Not 0: a plus before what is not negative.</param>
    public int draw_kazu_str_sub(GameLib app, long data, int zketa, int psX, int psY, int mode, int type, int ofs, int plus_flg)
    {
        if ((type & TextFlg.Outlined) != 0)
        {
            __setColor(app, shared_data.now_col, shared_data.now_alpha);
            type &= TextFlg.Centred;
        }
        return (int)draw_kazu_str_subF(app, data, zketa, psX, psY, mode, type, ofs, plus_flg);
    }

    /// <summary>The same between units, with outlines.</summary>
    public float draw_kazu_str_subF(GameLib app, long data, int zketa, float psX, float psY, int mode, int type, int ofs, int plus_flg)
    {
        var digits = mode == NumberText.SmallDigits ? GDAT.num_str_small : GDAT.num_str_large;
        if ((type & TextFlg.Centred) != 0)
            psX += kazu_str_width_get(app, data, zketa, mode, ofs) / 2 - DigitWidth(app, 0, mode, ofs);
        type &= ~TextFlg.Centred;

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
        if ((type & TextFlg.Hidden) == 0)
            drawString_subF(app, digit, x, y, type);
    }

    int DigitWidth(GameLib app, int digit, int mode, int ofs)
        => ofs >= 0 ? ofs : mode == NumberText.SmallDigits ? app.kazuSmallSize : str_getWidth(GDAT.num_str_large[digit]);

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
        if (type == TextFlg.Centred)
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
