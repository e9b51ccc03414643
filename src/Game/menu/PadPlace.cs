/// <summary>Where the pad lies on the screen.</summary>
public partial class gameSystem
{
    void menu_setting_init(GameLib app) { } // later: begins with the place in the options
    int menu_setting_ctrl(GameLib app, int retFlg) => 1; // later: moves it; not 0 at the end
    void menu_setting_draw(GameLib app) { } // later: draws it
    void menu_setting_ret(GameLib app) { } // later: keeps the place

    public (int Width, int Height) GetPadSize(GameLib app) => (0, 0); // later: by the options
    public (int X, int Y) ClampToPadPosArea(GameLib app, int x, int y) => (x, y); // later: keeps it on the screen

    /// <summary>Brings the pad back when it no longer lies on the screen, and stores its place.</summary>
    public void ClampToPadPosAreaChk(GameLib app) { } // later: moves it
}
