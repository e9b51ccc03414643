/// <summary>Which file holds what of a map, and the grids and tables made from them.</summary>
public partial class gameSystem
{
    public int map_data_read(GameLib app, int type, int idx, sbyte[] data) => -1; // later: reads a file of the map
    public int map_idx_get(GameLib app, int map_no, int pla_no) => 0; // later: the row in the table of map files
    public int gctrl_map_idx_get(GameLib app, int map_no, int pla_no) => 0; // later: the same, clamped to the table
    public int map_num_get(GameLib app) => 0; // later: the map that the party is on
    public int get_ride_num(GameLib app) => 0; // later: what the party rides
    public int MapPngIdxChgChk(GameLib app, int map_no, int pla_no) => map_no; // later: other pictures at another time
    public int gctrl_map_png_idx_get(GameLib app) => -1; // later: the set of pictures
    public int file_cash_set(GameLib app, string fname) => -1; // later: reads a file into any_buff
    public int file_cash_size_get(GameLib app, int fidx) => 0; // later: its size
    public void gctrl_map_ptn_tbl_get(GameLib app, int map_no, int pla_no) { } // later: the ground
    public void map_ex_ptn_tbl_get(GameLib app, int map_num, int pla_num) { } // later: the layers above it
}
