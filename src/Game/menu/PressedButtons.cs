/// <summary>How a pattern lies on the screen while its key is held.</summary>
file static class Pressed
{
    /// <summary>Scale in percent of an icon that is a key and is held.</summary>
    public const int Shrunk = 80;

    /// <summary>For sprite_hanten_flg: the next pattern lies on its side.</summary>
    public const int OnItsSide = 4;

    public const int Window = 128;
}

/// <summary>Patterns that are keys: while one is held it lies deeper or shrinks. zoom_ofs tells how far a shrunk one has moved.</summary>
public partial class gameSystem
{
    // These sink. All of them answer how deep

    /// <summary>A key of the pattern's own size.</summary>
    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int key_req, int alpha = 100, int rgb = 100, bool isKyouseiOshikomi = false)
    {
        RequestExactKey(app, key_req, x, y, get_ptn_width(app, ptn), get_ptn_height(app, ptn));
        return DrawSinking(app, ptn, x, y, 100, key_req, alpha, rgb, isKyouseiOshikomi, TakeTurnOnSide());
    }

    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int kw, int kh, int alpha, int key_req) => PushPtnDraw(app, ptn, x, y, x, y, kw, kh, alpha, 100, key_req);

    public int PushPtnDrawScale(GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha = 100)
    {
        RequestExactKey(app, key_req, x, y, Num.Pct(get_ptn_width(app, ptn), scale), Num.Pct(get_ptn_height(app, ptn), scale));
        return DrawSinking(app, ptn, x, y, scale, key_req, alpha, 100, false, TakeTurnOnSide());
    }

    /// <summary>With an area of its own.</summary>
    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int kx, int ky, int kw, int kh, int alpha, int rgb, int key_req, bool isKyouseiOshikomi = false)
    {
        RequestExactKey(app, key_req, kx, ky, kw, kh);
        return DrawSinking(app, ptn, x, y, 100, key_req, alpha, rgb, isKyouseiOshikomi, 0);
    }

    int DrawSinking(GameLib app, int ptn, int x, int y, int zoom, int key, int alpha, int rgb, bool isForced, int turn)
    {
        var depth = IsKeyOshikomi(app, key) && (rgb == 100 || isForced) ? ButtonSize.PressDepth : 0;
        draw_ptn_sub2(app, ptn, x + ButtonSize.PressDepth, y + ButtonSize.PressDepth, zoom, zoom, 0, alpha / 2, 0, 0, 0, 0, 0, turn);
        draw_ptn_sub2(app, ptn, x + depth, y + depth, zoom, zoom, 0, alpha, rgb, 0, 0, 0, 0, turn);
        ShineIfPointedAt(app, key, ptn, x + depth, y + depth, zoom, alpha, rgb, turn);
        return depth;
    }

    int TakeTurnOnSide()
    {
        if (shared_data.sprite_hanten_flg != Pressed.OnItsSide)
            return 0;
        shared_data.sprite_hanten_flg = 0;
        return -90;
    }

    /// <summary>The touch area of a button that is drawn: exactly as large as given, however small. No key, no area.</summary>
    void RequestExactKey(GameLib app, int key, int x, int y, int width, int height)
    {
        if (key == TouchKey.None)
            return;
        app.sys_key_req_hosei_flg = 0;
        sys_key_req(key, x, y, width, height);
        app.sys_key_req_hosei_flg = 1;
    }

    // These shrink around their middle

    /// <summary>The scale of a pattern while its key is held or not.</summary>
    public int get_tap_icon_scale(GameLib app, int scale, int key_req) => IsKeyOshikomi(app, key_req) ? Num.Pct(scale, Pressed.Shrunk) : scale;

    /// <summary>The same, and zoom_ofs.</summary>
    public int get_tap_icon_scale(GameLib app, int ptn, int scale, int key_req)
    {
        var now = get_tap_icon_scale(app, scale, key_req);
        set_ptn_zoom_ofs(app, ptn, scale, now);
        return now;
    }

    /// <summary>Sets zoom_ofs: how far a pattern moves to keep its middle when its scale changes.</summary>
    public void set_ptn_zoom_ofs(GameLib app, int ptn, int def_scale, int after_scale)
    {
        app.zoom_ofs[0] = HalfOfLoss(get_ptn_width(app, ptn), def_scale, after_scale);
        app.zoom_ofs[1] = HalfOfLoss(get_ptn_height(app, ptn), def_scale, after_scale);
    }

    static int HalfOfLoss(int size, int before, int after) => (Num.Pct(size, before) - Num.Pct(size, after)) / 2;

    /// <summary>An icon that is a key and shrinks. Answers its scale.</summary>
    public int draw_menu_icon_button(GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha = 100, int rgb = 100)
        => draw_menu_icon_button(app, ptn, x, y, scale, key_req, alpha, rgb, x, y, get_ptn_width(app, ptn), get_ptn_height(app, ptn));

    public int draw_menu_icon_button(
        GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha, int rgb, int key_x, int key_y, int key_wh, int key_ht)
    {
        RequestExactKey(app, key_req, key_x, key_y, key_wh, key_ht);
        var now = get_tap_icon_scale(app, ptn, scale, key_req);
        draw_ptn_sub2(app, ptn, x + app.zoom_ofs[0], y + app.zoom_ofs[1], now, now, 0, alpha, rgb);
        ShineIfPointedAt(app, key_req, ptn, x + app.zoom_ofs[0], y + app.zoom_ofs[1], now, alpha, rgb);
        return now;
    }

    /// <summary>The same over an area that is a key already. Held, it moves down by zoomOfsY besides.</summary>
    public void draw_zoom_type_button(
        GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha = 100, int rgb = 100, int zoomOfsY = 0, bool isKyouseiOshikomi = false)
    {
        var now = get_tap_icon_scale(app, ptn, scale, rgb == 100 || isKyouseiOshikomi ? key_req : TouchKey.None);
        draw_ptn_sub2(app, ptn, x + app.zoom_ofs[0], y + app.zoom_ofs[1] + (now == scale ? 0 : zoomOfsY), now, now, 0, alpha, rgb);
    }

    // The same at places between units. zoom_ofsF tells how far a shrunk one has moved

    public float get_tap_icon_scaleF(GameLib app, int ptn, float scale, int key_req)
    {
        var now = IsKeyOshikomi(app, key_req) ? scale * Pressed.Shrunk / 100 : scale;
        set_ptn_zoom_ofsF(app, ptn, scale, now);
        return now;
    }

    public void set_ptn_zoom_ofsF(GameLib app, int ptn, float def_scale, float after_scale)
    {
        var half = (def_scale - after_scale) / 200;
        (app.zoom_ofsF[0], app.zoom_ofsF[1]) = (get_ptn_width(app, ptn) * half, get_ptn_height(app, ptn) * half);
    }

    /// <summary>One that is greyed keeps its scale.</summary>
    public float draw_menu_icon_buttonF(
        GameLib app, int ptn, float x, float y, float scale, int key_req, int alpha = 100, int rgb = 100, bool isBtnGrayDown = false)
    {
        RequestExactKey(app, key_req, (int)x, (int)y, get_ptn_width(app, ptn), get_ptn_height(app, ptn));
        var now = get_tap_icon_scaleF(app, ptn, scale, isBtnGrayDown ? TouchKey.None : key_req);
        draw_ptn_sub2F(app, ptn, x + app.zoom_ofsF[0], y + app.zoom_ofsF[1], now, now, 0, alpha, rgb);
        return now;
    }

    public void draw_zoom_type_buttonF(
        GameLib app, int ptn, float x, float y, float scale, int key_req, int alpha = 100, int rgb = 100, int zoomOfsY = 0, bool isKyouseiOshikomi = false)
    {
        var now = get_tap_icon_scaleF(app, ptn, scale, rgb == 100 || isKyouseiOshikomi ? key_req : TouchKey.None);
        draw_ptn_sub2F(app, ptn, x + app.zoom_ofsF[0], y + app.zoom_ofsF[1] + (now == scale ? 0 : zoomOfsY), now, now, 0, alpha, rgb);
    }

    /// <summary>A window that is a key and shrinks. Answers 100, or 80 while it is held.</summary>
    public int drawZoomWindow(GameLib app, int x, int y, int w, int h, int rgb, int key_req)
    {
        RequestExactKey(app, key_req, x, y, w, h);
        var scale = get_tap_icon_scale(app, 100, key_req);
        (app.zoom_ofs[0], app.zoom_ofs[1]) = (HalfOfLoss(w, 100, scale), HalfOfLoss(h, 100, scale));
        window_draw(
            app, x + app.zoom_ofs[0], y + app.zoom_ofs[1], Num.Pct(w, scale), Num.Pct(h, scale), StyleOfKey(Pressed.Window, key_req), WindowPart.GroundAndFrame, rgb, 100);
        return scale;
    }

    /// <summary>A soft key with a drawn caption: on the right above everything (buttonMode 1), or on the left.</summary>
    void MenuSoftButtonDrawPtn(GameLib app, int iconIdx, int mjIdx, int buttonMode, int key, int rgb, bool isActive = true)
    {
        const int Face = 235, Top = 538, Side = 72, Left = 20, Right = 1034;
        var x = buttonMode != 0 ? Right : Left;
        if (buttonMode != 0)
            DrawCameraTopLayerSet(Layer.SoftKeys);
        draw_menu_icon_button(app, Face, x, Top, 100, key, 100, rgb, x, Top, Side, Side);
        draw_zoom_type_button(app, iconIdx, x + 6, Top + 6, 80, key, 100, rgb, isKyouseiOshikomi: true);
        var rise = app.zoom_ofs[1];
        draw_zoom_type_button(app, mjIdx, x - get_ptn_width(app, mjIdx) / 4 + 36, 592 - rise, 50, key, 100, rgb, isKyouseiOshikomi: true);
        if (buttonMode != 0)
            DrawCameraResetActiveLayer();
    }

    // Bars that are dragged, by the four gauges of the touch keys

    /// <summary>How far a gauge stands along its bar, which begins at start: 0 to dist. Mode 0: from top to bottom, 1: from left to right.</summary>
    public int get_analog_item_bar_cur_pos(GameLib app, int start, int dist, int mode, int ana_key_idx)
    {
        var now = mode == 1 ? shared_data.analog_gage_x_w[ana_key_idx] - screen_ofx : shared_data.analog_gage_y_w[ana_key_idx] - screen_ofy;
        return Math.Clamp(now - start, 0, dist);
    }

    /// <summary>The first entry that a list shows for it: disp_max of list_max entries at a time, in rows of retu. The last page is full.</summary>
    public void analog_item_start_idx_move(
        GameLib app, int ana_key_idx, int start, int dist, int next_dist, int mode, int list_max, int disp_max, int retu, ref int idx_start)
    {
        var hidden = Math.Max(list_max - disp_max, 0);
        var row = (hidden + retu) / retu * get_analog_item_bar_cur_pos(app, start, dist, mode, ana_key_idx) / Math.Max(dist, 1);
        idx_start = Math.Min(row, (hidden + retu - 1) / retu) * retu;
    }

    // Ranges of keys

    /// <summary>The keys of a range as bits.</summary>
    public static long tap_key_get(int keySta, int keyCnt)
    {
        long keys = 0;
        for (var key = keySta; key < keySta + keyCnt; key++)
            keys |= sc_key_tbl[key - TouchKey.First];
        return keys;
    }

    /// <summary>Which key of a range is the first one set; 13 - keySta for none.</summary>
    public static int get_tap_key_idx(long trg, int keySta, int keyCnt)
    {
        var set = trg & tap_key_get(keySta, keyCnt);
        return set == 0 ? TouchKey.First - 1 - keySta : System.Numerics.BitOperations.TrailingZeroCount(set) - keySta;
    }
}
