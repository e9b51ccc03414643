/// <summary>Where the view stops, doors, enemies' areas, heights, crossings and rails of a map.</summary>
public partial class gameSystem
{
    public void gctrl_map_stop_get(GameLib app, int map_no, int pla_no) { } // later: reads them
    public void gctrl_map_worp_get(GameLib app, int map_no, int pla_no) { } // later: reads them
    public void map_emy_tbl_get(GameLib app, int map_num, int pla_num) { } // later: reads them
    public void gctrl_map_height_get(GameLib app, int map_no, int pla_no) { } // later: reads them
    public void CreateMLCData(GameLib app) { } // later: ways above one another
    public void CreateRailMoveData(GameLib app) { } // later: rails
    public bool IsThereMLCData() => false; // later: whether ways lie above one another
}
