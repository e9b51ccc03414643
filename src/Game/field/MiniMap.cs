/// <summary>The small map in the corner.</summary>
public partial class gameSystem
{
    public bool mini_map_draw(GameLib app, int topDrw) => false; // later: draws the mini map, which is also a key. False when it is not to be seen now
    public void mini_map_parts_set(GameLib app, int sx, int sy, int size_x, int size_y, int map_px, int map_py, int ofx, int ofy, int alpha, int ritu) { } // later: its marks
    public bool IsSisetuIconDraw(GameLib app, int mapID) => false; // later: whether shops and inns are marked
}
