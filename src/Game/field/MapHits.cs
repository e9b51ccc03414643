/// <summary>What the ground is like where somebody wants to stand.</summary>
public partial class gameSystem
{
    public int map_data_get(GameLib app, int mx, int my, int mode) => 0; // later: reads the grids
    public int map_hit_get(GameLib app, int num, int mx, int my, int mode, int height) => 0; // later: reads the map
    public int map_hit_grp_chk(GameLib app, int hit) => -1; // later: the shape of a cell that is blocked in part
    public bool land_hit_chk4_sub(GameLib app, int idx, int x, int y, int mode) => true; // later: reads the map
    public bool land_hit_chk4(GameLib app, int idx, int x, int y) => true; // later: the same for the four corners of a cell
    public bool map_kakusi_chk(GameLib app, int ptn) => false; // later: hidden floors
}
