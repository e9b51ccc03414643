/// <summary>What lies over the map: the message, notices at the top, the map's name, the menu's background.</summary>
public partial class gameSystem
{
    public void cock_disp(GameLib app) { } // later: draws it all

    /// <summary>Draws what cptDrw asks for and answers what was done.</summary>
    public int cock_wrt(GameLib app, int flg) => 0; // later: by its bits
    public void top_msg_draw(GameLib app) { } // later: notices
    public void map_name_ctrl(GameLib app) { } // later: the map's name
    public void TopMenuDraw(GameLib app, int mode, int flg) { } // later: the menu's background
    public void TopMenuBackDraw(GameLib app) { } // later: the menu's background

    /// <summary>Darkens the picture down to a height.</summary>
    public void back_mesh_draw_h(GameLib app, int height, int alpha, int alphaOfs) { } // later: draws it

    /// <summary>Text colours are those of the picture: nothing is converted.</summary>
    public int GammaToLinear(int gammaColorHex) => gammaColorHex;
    public void drawStringCenter(GameLib app, string str, int x, int y) { } // later: draws a text around a place
    public bool IsIPhoneXMode() => iphoneX == 1;
    public void share_draw(GameLib app) { }
    public void world_map_draw(GameLib app) { }
}
