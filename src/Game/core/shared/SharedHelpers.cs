using Valtena.Engine;

/// <summary>Small things that the whole core uses: pressable windows, the loading sign, values that swing.</summary>
public partial class gameSystem
{
    /// <summary>Steps for which the layers' cameras are placed anew.</summary>
    public byte camResetCount;

    // Drawing

    /// <summary>A framed window that is also a key. Answers how far it is pressed in: 0 or 3.</summary>
    public int draw_win_cur_area(GameLib app, int x, int y, int wh, int ht, int mode, int key_req)
    {
        const int Highlight = 0x800000, ShadowStyle = 4, WindowStyle = 2;
        var pressed = IsKeyOshikomi(app, key_req) ? 3 : 0;
        window_draw(app, x + 2, y + 2, wh, ht, mode & ~Highlight, ShadowStyle, 0, 50);
        window_draw(app, x + pressed, y + pressed, wh, ht, StyleOfKey(mode, key_req), WindowStyle, 100, 100);
        RequestExactKey(app, key_req, x, y, wh, ht);
        return pressed;
    }

    public int draw_win_cur_area(
        GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, int key_req, int key_ofsx, int key_ofsy, int key_ofsw, int key_ofsh)
        => draw_win_cur_area(app, x, y, wh, ht, mode, col, rgb_alpha, 100, key_req, key_ofsx, key_ofsy, key_ofsw, key_ofsh);

    /// <summary>Frames in which the loading sign was asked for: since when without a pause, and the last one.</summary>
    long loadingSince, loadingSeen = -1;

    /// <summary>The loading sign in the lower right corner, with a wheel that turns on by a twelfth each step. Short loads show none.</summary>
    public void draw_now_loading(GameLib app, int time, int alpha)
    {
        const int Words = 152, Wheel = 170, Patience = 20;
        BeginNextLayer();
        whiteFog?.Enabled = false;
        var frame = Runtime.Current.Clock.Frame;
        if (frame - loadingSeen > 1)
            loadingSince = frame;
        loadingSeen = frame;
        if (frame - loadingSince < Patience)
            return; // it would only flicker
        draw_ptn_sub2(app, Words, 861, screen_ofy + 588, 100, 100, 0, alpha, 100);
        draw_ptn_sub2(app, Wheel, 745, screen_ofy + 546, 100, 100, 0, 100, 100, 0, 0, 0, 0, time % 12 * 30);
    }

    /// <summary>Lets go of the pictures of some slots (<see cref="ImageSlot"/>).</summary>
    public void image_delete(GameLib app, params ReadOnlySpan<int> slots)
    {
        foreach (var slot in slots)
        {
            Iimage_free(slot);
            app.img_type_tbl[slot] = 0;
        }
    }

    /// <summary>Ends all effects that play over the picture.</summary>
    public void draw_2d_req_init(GameLib app)
    {
        effectManager?.AllEffectClear(true);
        req_efe_idx = req_efe_idx2 = 0;
    }

    /// <summary>Has the cameras of all layers placed anew.</summary>
    public void cameraReset() => Array.Clear(gcam_zomm_keep);

    // Values that move

    /// <summary>From max down by num + 1 and back, in 91 × spd frames.</summary>
    public static int ping_pong_num_get(GameLib app, int max, int num, int spd)
        => max - (int)((num + 1) * MathF.Sin(Num.Div(app.sysTim, spd) % 91 * 2 * (MathF.PI / 180)));

    /// <summary>How far a cursor has gone on its way out and back.</summary>
    public static float BezieCursorMoveGet(GameLib app, int max) => RoREZ.Utility.Common.BezieCursorMoveGet(max);

    /// <summary>How far above its place the backdrop of the menus still is while it comes and goes, and its alpha in percent.</summary>
    public int get_fade_ofsY(GameLib app, out int menuBackAlpha)
    {
        const int Steps = 8, Way = 603;
        int fade = app.menuFadeTime, left = fade < 0 ? fade + Steps : fade;
        menuBackAlpha = fade < 0 ? -fade * 100 / Steps : (Steps - fade) * 100 / Steps;
        return left == 0 ? 0 : -(int)MathF.Pow(screen_ofy + Way, left / (float)Steps);
    }

    /// <summary>Width of a text in the present size.</summary>
    public int get_str_width(string str) => str_getWidth(str);

    // The screen

    public void touch_pos_clr()
    {
        foreach (var places in (ReadOnlySpan<int[]>)[touch_pos_x, touch_pos_y, last_touch_pos_x, last_touch_pos_y, first_touch_pos_x, first_touch_pos_y])
            Array.Fill(places, -1);
    }

    /// <summary>The screen is no wider than 3:2, or 8:5.</summary>
    public bool IsScreenRate3x2() => ScreenRate <= 1.5f;

    public bool IsScreenRate8x5() => ScreenRate <= 1.6f;

    float ScreenRate => (2 * screen_ofx + VirtualScreen.Width) / (float)(2 * screen_ofy + VirtualScreen.Height);
}
