/// <summary>Small things that the whole core uses: pressable windows, values that swing, bytes of records.</summary>
public partial class gameSystem
{
    // Drawing

    /// <summary>A framed window that is also a key. Answers how far it is pressed in: 0 or 3.</summary>
    public int draw_win_cur_area(GameLib app, int x, int y, int wh, int ht, int mode, int key_req) => default;

    public int draw_win_cur_area(
        GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, int key_req, int key_ofsx, int key_ofsy, int key_ofsw, int key_ofsh)
        => default;

    public void draw_now_loading(GameLib app, int time, int alpha) { }

    public void image_delete(GameLib app, int imgIdx) { }

    /// <summary>Ends all effects that play over the picture.</summary>
    public void draw_2d_req_init(GameLib app) { }

    /// <summary>Loads the system's sheets that the bits name.</summary>
    public void char_font_set(GameLib app, int flg) { }

    public void cameraReset() { }

    // Values that move

    public static int ping_pong_num_get(GameLib app, int max, int num, int spd) => default;

    public static int BezieCursorMoveGet(GameLib app, int max) => default;

    public int get_fade_ofsY(GameLib app, out int menuBackAlpha) => menuBackAlpha = default;

    public void touch_pos_clr() { }

    public bool IsScreenRate3x2() => default;

    public bool IsScreenRate8x5() => default;
}
