/// <summary>The map of the world and the places on it.</summary>
public partial class gameSystem
{
    public void menu_world_map_draw(GameLib app, int mapID, int main_x, int main_y, int alpha, int isMiniMapMode) { } // later: draws it
    public void world_mini_map_write(GameLib app, int map_px, int map_py, int size_x, int size_y, int alpha) { } // later: draws it in the corner
    public bool IsOpenWarpPoint(GameLib app, int mapID) => false; // later: whether one can travel there
    public int world_flg_ride_map_get(GameLib app, int mode) => 0; // later: whether a ship is on the world's map
    public void set_map_pos(GameLib app, int worp_num) { } // later: where on the world a place lies
    public int GetPlaceToMap(GameLib app, int place) => 0; // later: the map of a place
}
