/// <summary>Windows and buttons put together from pieces of the system sheets.</summary>
public partial class gameSystem
{
    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode, int backDraw, int rgb_alpha, int alpha) { }

    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode) { }

    public void draw_win_kage(GameLib app, int x, int y, int wh, int ht, int mode, int alpha) { }

    public void window_kage(GameLib app, int x, int y, int wh, int ht) { }

    public void window_kage(GameLib app, int x, int y, int wh, int ht, int mode) { }

    public void msg_window_draw(GameLib app, int x, int y, int mode) { }

    public int draw_win_cur_area(
        GameLib app, int x, int y, int wh, int ht, int mode, int col, int rgb_alpha, int alpha, int key_req, int key_ofsx, int key_ofsy, int key_ofsw, int key_ofsh)
        => default;

    public void sel_window_draw(
        GameLib app, int x, int y, string[] str_tbl, string[] btn_str_tbl, int sel_max, int sel, int key_start, int key_add, int nigyoume_col)
    { }

    public void sel_window_draw_sub(
        GameLib app, int x, int y, string[] str_tbl, string[] btn_str_tbl, int[]? btn_enable_tbl, int sel_max, int sel, int key_start, int key_add,
        int nigyoume_col)
    { }

    public void draw_ptn_key_sub(
        GameLib app, string str, int x, int y, int w, int h, int key, int idx, int csr, int sel, int win_mode, int act_sel_draw, int font_sc, int sys_btn_tag)
    { }

    public void draw_ptn_key_haba(GameLib app, string str, int x, int y, int wh, int ht, int key, int idx, int csr, int sel) { }

    public void draw_ptn_key(GameLib app, string str, int x, int y, int key, int idx, int csr, int win_mode) { }

    public int icade_col_par_get() => default;

    public void drawLayoutPtn(GameLib app, LayoutItem li, LayoutItem lir, RectInt rect, int act, int sca, int alp, int rgb, int ofsx, int ofsy) { }

    public void drawLayoutStr(GameLib app, LayoutItem li, LayoutItem lir, RectInt rect, int sca, int col, int cols, int dtype, int ofs) { }
}
