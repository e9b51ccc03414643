/// <summary>The ground and what stands on it.</summary>
public partial class gameSystem
{
    public void gctrl_scr_map_write(GameLib app, int xpos, int ypos, int put_mode) { } // later: draws a layer of the map, 0 to 3 from the ground up, into the view that begins at a place of the screen
    public void gctrl_map_write(GameLib app, int mode, int wx, int wy, int sx, int sy, int sizex, int sizey, int put_mode) { } // later: draws one grid
    public bool IsDrawMLCData(GameLib app, bool isUp) => false; // later: whether somebody is at a crossing
    public bool IsWriteOverParts(GameLib app) => false; // later: whether what covers people is drawn
    public bool CheckCameraMapLightCtrl() => false; // later: whether the map has lights of its own now
    public void SprReq(GameLib app, int no, float x, float y, int cutx, int cuty, int sizex, int sizey, int cenx, int ceny, int zoomx, int zoomy, int turn, int pri, int flg, float roll, int isMapDraw, int ofsx, int ofsy) { } // later: a cut of a picture
    public void draw_ptn_sub(GameLib app, int ptn, float x, float y, int img, int zoom) { } // later: a pattern of a picture slot
    public void draw_ptn_zoom(GameLib app, int ptn, float x, float y, int zoom) { } // later: a pattern
}
