/// <summary>Patterns that are keys: while one is held it lies deeper or shrinks. zoom_ofs tells how far a shrunk one has moved.</summary>
public partial class gameSystem
{
    /// <summary>A key of the pattern's own size. All of these answer how deep it is pressed.</summary>
    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int key_req, int alpha = 100, int rgb = 100, bool isKyouseiOshikomi = false) => 0; // later: draws it
    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int kw, int kh, int alpha, int key_req) => PushPtnDraw(app, ptn, x, y, kw, kh, alpha, 100, key_req);
    public int PushPtnDrawScale(GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha = 100) => 0; // later: draws it

    /// <summary>With an area of its own.</summary>
    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int kx, int ky, int kw, int kh, int alpha, int rgb, int key_req, bool isKyouseiOshikomi = false) => 0; // later: draws it

    /// <summary>The scale of a pattern while its key is held or not.</summary>
    public int get_tap_icon_scale(GameLib app, int scale, int key_req) => scale; // later: smaller while it is held
    public int get_tap_icon_scale(GameLib app, int ptn, int scale, int key_req) => scale; // later: sets zoom_ofs, too

    /// <summary>An icon that is a key and shrinks. Answers its scale.</summary>
    public int draw_menu_icon_button(GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha = 100, int rgb = 100) => scale; // later: draws it
    public int draw_menu_icon_button(
        GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha, int rgb, int key_x, int key_y, int key_wh, int key_ht) => scale; // later: draws it

    /// <summary>The same over an area that is a key already.</summary>
    public void draw_zoom_type_button(
        GameLib app, int ptn, int x, int y, int scale, int key_req, int alpha = 100, int rgb = 100, int zoomOfsY = 0, bool isKyouseiOshikomi = false) { } // later: draws it

    /// <summary>A window that is a key and shrinks. Answers 100, or 80 while it is held.</summary>
    public int drawZoomWindow(GameLib app, int x, int y, int w, int h, int rgb, int key_req) => 100; // later: draws it

    /// <summary>A soft key with a drawn caption.</summary>
    void MenuSoftButtonDrawPtn(GameLib app, int iconIdx, int mjIdx, int buttonMode, int key, int rgb, bool isActive = true) { } // later: draws it

    /// <summary>The keys of a range as bits, and which of them is the first one set.</summary>
    public static long tap_key_get(int keySta, int keyCnt) => 0; // later: its bits
    public static int get_tap_key_idx(long trg, int keySta, int keyCnt) => 13 - keySta; // later: looks for it
}
