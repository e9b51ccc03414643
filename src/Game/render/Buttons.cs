using GDATA;

static class ButtonSize
{
    /// <summary>How far a button sinks while it is held.</summary>
    public const int PressDepth = 3;
    public const int Width = 180, Height = 34;
}

file static class ButtonText
{
    public const int Disabled = 0xBFBFBF, Chosen = 0xA6A6A6;
}

/// <summary>Buttons of the core's own screens, and the window with a question and its answers. Drawing a button makes it a key for the frame.</summary>
public partial class gameSystem
{
    /// <summary>A window that is also a key. Answers how far it is pressed in, for its label.</summary>
    /// <param name="col">What of the window is drawn, see <see cref="window_draw(GameLib, int, int, int, int, int, int, int, int)"/>.</param>
    /// <param name="key_ofsx">The key's area against the window, as the next three.</param>
    public int draw_win_cur_area(
        GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, int alpha, int key_req, int key_ofsx, int key_ofsy, int key_ofsw, int key_ofsh)
    {
        var depth = DrawPressable(app, x, y, wh, ht, mode, col, rgb_alpha, alpha, key_req);
        RequestExactKey(app, key_req, x + key_ofsx, y + key_ofsy, wh + key_ofsw, ht + key_ofsh);
        return depth;
    }

    int DrawPressable(GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, int alpha, int key)
    {
        window_draw(app, x + 2, y + 2, wh, ht, mode & ~WindowStyle.Lit, WindowPart.Shadow, 0, alpha * 50 / 100);
        var depth = rgb_alpha == 100 && IsKeyOshikomi(app, key) ? ButtonSize.PressDepth : 0;
        window_draw(app, x + depth, y + depth, wh, ht, StyleOfKey(mode, key), col, rgb_alpha, alpha);
        return depth;
    }

    // Questions

    public void sel_window_draw(
        GameLib app, int x, int y, string[] str_tbl, string[] btn_str_tbl, int sel_max, int sel, int key_start, int key_add, int nigyoume_col)
        => sel_window_draw_sub(app, x, y, str_tbl, btn_str_tbl, null, sel_max, sel, key_start, key_add, nigyoume_col);

    /// <summary>Lines of text on a band, and a row of answers. It fades in with dialogAniTime.</summary>
    /// <param name="btn_enable_tbl">Not 0: this answer cannot be chosen.</param>
    /// <param name="key_start">Key of the first answer; -1: they are no keys.</param>
    /// <param name="key_add">Not 0: the keys count down from the first one.</param>
    /// <param name="nigyoume_col">Colour of the second line and those below it.</param>
    public void sel_window_draw_sub(
        GameLib app, int x, int y, string[] str_tbl, string[] btn_str_tbl, int[]? btn_enable_tbl, int sel_max, int sel, int key_start, int key_add,
        int nigyoume_col)
    {
        const int FullyOpen = 5, FirstLine = 22, LinePitch = 32, Answers = 115;
        int opacity = app.dialogAniTime * 255 / FullyOpen, percent = app.dialogAniTime * 100 / FullyOpen;
        setHutiColor(app, Rgb.Black, opacity);
        window_draw(app, -screen_ofx, y, VirtualScreen.Width + 2 * screen_ofx, 216, WindowStyle.Band, WindowPart.DenseGroundAndFrame, 100, percent);

        var top = y + FirstLine + (str_tbl.Length == 1 ? LinePitch / 2 : 0);
        for (var line = 0; line < str_tbl.Length; line++)
        {
            __setColor(app, line == 0 ? Rgb.White : nigyoume_col, opacity);
            drawString_sub(app, str_tbl[line], VirtualScreen.Width / 2, top + LinePitch * line, TextFlg.Centred);
        }

        sel_max = Math.Min(sel_max, GDAT.sel_btn_pos_tbl.GetLength(0));
        for (var answer = 0; answer < sel_max; answer++)
        {
            int first = GDAT.sel_btn_pos_tbl[sel_max - 1, 0], width = GDAT.sel_btn_pos_tbl[sel_max - 1, 1], step = GDAT.sel_btn_pos_tbl[sel_max - 1, 2];
            int left = x + first + step * answer, buttonTop = y + Answers;
            var isEnabled = btn_enable_tbl == null || btn_enable_tbl[answer] == 0;
            var key = key_start == -1 || !isEnabled ? 0 : key_add != 0 ? key_start - answer : key_start + answer;
            var isLit = (answer == sel && IsKeyPad(app)) || IsPointedAt(key);

            var style = isLit ? WindowStyle.Choice | WindowStyle.Lit : WindowStyle.Choice;
            var depth = DrawPressable(app, left, buttonTop, width, ButtonSize.Height, style, WindowPart.GroundAndFrame, 100, percent, key);
            __setColor(app, isEnabled ? Rgb.White : ButtonText.Disabled, opacity);
            drawString_sub_font(
                app, btn_str_tbl[answer], left + width / 2 + depth, buttonTop + (ButtonSize.Height - font_size) / 2 + depth,
                isLit ? TextFlg.Centred | TextFlg.Outlined : TextFlg.Centred, 100);
            if (key != 0)
                sys_key_req(key, left, buttonTop, width, ButtonSize.Height);
        }
    }

    // Buttons that show which key does what

    /// <param name="idx">Its number; the one that equals <paramref name="csr"/> has the cursor.</param>
    /// <param name="sel">Not 0: already chosen.</param>
    /// <param name="win_mode">Not 0: dark.</param>
    /// <param name="act_sel_draw">Not 0: the cursor shows also while the player uses a finger.</param>
    /// <param name="sys_btn_tag">The key cursor's kind of button, 0 for none.</param>
    public void draw_ptn_key_sub(
        GameLib app, string str, int x, int y, int w, int h, int key, int idx, int csr, int sel, int win_mode, int act_sel_draw, int font_sc, int sys_btn_tag)
    {
        // Fingers get some room above and below a button
        const int ButtonMargin = 8;
        const int Dark = 25, HalfLit = 55, LabelSize = 16, UsualSize = 18;
        int brightness = win_mode != 0 ? Dark : 100, depth = 0, style = WindowStyle.Key;
        var hasKeyCursor = IsKeyPad(app);
        var isUnderCursor = (idx == csr && act_sel_draw != 0) || IsLit(app, key, idx == csr);
        if (isUnderCursor)
        {
            brightness = brightness * icade_col_par_get() / 100;
            style |= WindowStyle.Lit;
        }
        if (sel == 0)
            depth = brightness == 100 && !hasKeyCursor && IsKeyOshikomi(app, key) ? ButtonSize.PressDepth : 0;
        else
            brightness = isUnderCursor ? brightness * HalfLit / 100 : Dark; // a grey label is lost on a bright button

        window_draw(app, x + 2, y + 2, w, h, style, WindowPart.Shadow, 0, 50);
        window_draw(app, x + depth, y + depth, w, h, style, WindowPart.GroundAndFrame, brightness, 100);
        setFont(0, LabelSize);
        __setColor(app, sel == 0 ? Rgb.White : ButtonText.Chosen);
        setHutiColor(app, Rgb.Black, 255);
        setShadowColor(app, Rgb.Black, 255);
        drawString_sub(app, str, x + depth + w / 2, y + depth + h / 2 - LabelSize / 2, TextFlg.Centred | TextFlg.Outlined);
        setFont(0, UsualSize);

        if (sys_btn_tag != 0)
            sys_key_req_num_tag(idx, sys_btn_tag);
        if (key != 0)
            sys_key_req(key, x, y - ButtonMargin, w, h + 2 * ButtonMargin);
    }

    /// <summary>Of any size.</summary>
    public void draw_ptn_key_haba(GameLib app, string str, int x, int y, int wh, int ht, int key, int idx, int csr, int sel)
        => draw_ptn_key_sub(app, str, x, y, wh, ht, key, idx, csr, sel, 0, 0, 0, 0);

    public void draw_ptn_key2(GameLib app, string str, int x, int y, int key, int idx, int csr, int sel)
        => draw_ptn_key_sub(app, str, x, y, ButtonSize.Width, ButtonSize.Height, key, idx, csr, sel, 0, 0, 0, 1);

    public void draw_ptn_key(GameLib app, string str, int x, int y, int key, int idx, int csr, int win_mode)
        => draw_ptn_key_sub(app, str, x, y, ButtonSize.Width, ButtonSize.Height, key, idx, csr, 0, win_mode, 0, 0, 1);

    /// <summary>The brightness of what has the cursor, which pulses.</summary>
    public int icade_col_par_get() => b_icade_col_par_get_sub(2, gameLibWork.sysTim);
}
