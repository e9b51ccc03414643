using Glb;
using Valtena.Engine;

public partial class gameSystem
{
    /// <summary>Tells the rest of the program how the virtual screen lies in the window.</summary>
    void PublishScreenSize()
    {
        var display = Runtime.Current.Display;
        Wk.screen_per_x = display.WindowWidth / (float)screen_width;
        Wk.screen_per_y = display.WindowHeight / (float)screen_height;
        var scale = MathF.Min(Wk.screen_per_x, Wk.screen_per_y);
        Wk.disp_width = screen_width + Bars(display.WindowWidth, screen_width, scale);
        Wk.disp_height = screen_height + Bars(display.WindowHeight, screen_height, scale);
        (Wk.screen_ofsx, Wk.screen_ofsy) = (screen_ofx, screen_ofy);
    }

    /// <summary>What the screen leaves free of the window, in units of the screen.</summary>
    static int Bars(int window, int screen, float scale) => (int)((window - (int)(screen * scale)) / scale);
}
