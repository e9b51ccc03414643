/// <summary>The view follows somebody, and stops at the rim of a place.</summary>
public partial class gameSystem
{
    public void gctrl_scroll_map(GameLib app, int xpos, int ypos, int sofsx, int sofsy, int ssizex, int ssizey, int mode) { } // later: has the view follow a place on the map
    public int GetPlayerScrollPointer(GameLib app, ref int wscr_x, ref int wscr_y, ref int wpos_x, ref int wpos_y, int xpos, int ypos, int ssizex, int ssizey, int isScrlMap) => 0; // later: where the view would go
    public bool speed_max_chk(GameLib app) => false; // later: whether the party runs
    public bool IsViewScroll(GameLib app) => false; // later: whether the view is on its way
    public bool IsScrollStop(GameLib app) => true; // later: whether it stops at rims
    public int map_stop_area_chk(GameLib app, int x, int y) => 0; // later: the area of a place; 0 for none
    public int map_stop_area_chk2(GameLib app, int x, int y) => -1; // later: the area of a place; -1 for none
    public void chk_area_move(GameLib app, int worp_posi_chk, int plyx, int plyy, int num = 0) { } // later: areas that are drawn elsewhere
    public int chk_area_move_no(GameLib app, int newx, int newy) => -1; // later: the area that is drawn at a place
    public void scroll_base_pos_get(GameLib app, int xpos, int ypos) { } // later: the view moves there at once
    public void gctrl_scroll_base_pos_get(GameLib app, int xpos, int ypos) { } // later: its goal moves there
    public void v2_scr_push(GameLib app, int idx) { } // later: takes a view's place on the map up
    public void v2_scr_pop(GameLib app, int idx) { } // later: puts it away again
    public void gctrl_v2_scr_push(GameLib app, int idx) { } // later: the same while a map loads
    public void v2_scr_cnt_set(GameLib app, int cnt) { } // later: one view, or two side by side
    public void v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y) { } // later: whom a view follows and where it is
    public void gctrl_v2_scr_data_set(GameLib app, int idx, int chr, int ofs_x, int ofs_y, int put_x, int put_y, int put_dot_x, int put_dot_y) { } // later: the same while a map loads
    public void v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y) { } // later: where a view stops
    public void gctrl_v2_scr_stop_set(GameLib app, int idx, int min_x, int min_y, int max_x, int max_y) { } // later: the same while a map loads
    public void char_view_change(GameLib app, int num) { } // later: a view follows somebody else
    public void gctrl_char_view_change(GameLib app, int num) { } // later: the same
    public int v2_chr_view_chk(GameLib app, int chr) => -1; // later: the view that follows a character
    public int gctrl_v2_chr_view_chk(GameLib app, int chr) => -1; // later: the same
    public int gctrl_v2_chr_view_idx_area_get(GameLib app, int chr) => -1; // later: the view that a character is in
    public void chara_worp(GameLib app, int chipx, int chipy, int muki) { } // later: puts the leader somewhere
}
