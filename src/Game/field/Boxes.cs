/// <summary>Treasure boxes.</summary>
public partial class gameSystem
{
    public void get_map_item_init(GameLib app) { } // later: counts them all
    public int get_map_item_cnt(GameLib app, int map, int pla) => 0; // later: how many a map has
    public bool tbox_open_chk(GameLib app, int map_num, int cnt) => false; // later: whether one is open
    public void tbox_open(GameLib app, int map_num, int cnt) { } // later: opens it
    public void tbox_close(GameLib app, int map_num, int cnt) { } // later: closes it
    public void tbox_all_close(GameLib app) { } // later: closes all
    public void tbx_open_set(GameLib app, int num) { } // later: shows it open
    public void map_item_max_add(GameLib app, int tbox_pla_no, int tbox_idx) { } // later: counts one for its place
    public int tbx_open_num_get(GameLib app, int map_num) => 0; // later: how many of them are open
    public int GetMapTboxIdx(GameLib app, int mapID, int index) => 0; // later: the row of one
    public int GetTboxPosMapId(GameLib app, int tx, int ty) => 0; // later: its place
    public int get_map_item_num2(GameLib app, int map, int pla, int mod) => 0; // later: the first moving floor
    public void tbox_tmp_think(GameLib app, int num) { } // later: a box that vanishes
}
