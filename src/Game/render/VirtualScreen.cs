using Valtena.Engine;

/// <summary>
/// The virtual screen: 640 units high and 1136 wide, wider where the window is, up to 1386. Positions count from the top left
/// of a frame of 1136 × 640 in its middle.
/// </summary>
public partial class gameSystem
{
    public int screen_width = VirtualScreen.Width, screen_height = VirtualScreen.Height;

    /// <summary>How far the frame of 1136 units stands inside a wider screen.</summary>
    public int screen_ofx, screen_ofy, disp_size_ofs;

    /// <summary>The same, only where the window is not wider than 16:9.</summary>
    public int limit_1136_screen_ofx, limit_1136_screen_ofy;

    /// <summary>Added to the place of everything that is drawn.</summary>
    public float draw_ofx, draw_ofy;

    /// <summary>Black bars remain beside the picture; they are at its sides.</summary>
    public bool frame_flg, frame_flg_wide;

    /// <summary>The window is wider than 16:9; and the screen was widened for it; the window is not wider.</summary>
    public bool kadomaruFlg, Over16X9Flg, Under16X9Flg;

    /// <summary>Size that the layers are drawn in.</summary>
    public int disp_width, disp_height;

    /// <summary>Pixels of the picture for each unit, and the place of the screen in the picture.</summary>
    public float view_scale = 1, view_x, view_y;

    void FitVirtualScreen() => FitScreen(VirtualScreen.Width, VirtualScreen.Height); // there may be no window yet: g2d_init follows it

    /// <summary>Gives the virtual screen the shape of the window.</summary>
    public void set_screen_size()
    {
        var display = Runtime.Current.Display;
        FitScreen(display.WindowWidth, display.WindowHeight);
        view_scale = display.Picture.Height / screen_height;
        view_x = (display.Picture.Width - screen_width * view_scale) / 2;
        PublishScreenSize();
    }

    void FitScreen(int width, int height)
    {
        var wanted = (int)Math.Ceiling(width * (double)VirtualScreen.Height / height);
        frame_flg_wide = width * 100L / height >= 218;
        frame_flg = frame_flg_wide || wanted < VirtualScreen.Width;

        screen_width = Math.Clamp(wanted + 1 & ~1, VirtualScreen.Width, VirtualScreen.Widest);
        screen_ofx = disp_size_ofs = (screen_width - VirtualScreen.Width) / 2;
        draw_ofx = screen_ofx;

        kadomaruFlg = width * 9L > height * 16L;
        Under16X9Flg = !kadomaruFlg;
        Over16X9Flg = kadomaruFlg && screen_width > VirtualScreen.Width;
        limit_1136_screen_ofx = Under16X9Flg ? screen_ofx : 0;
    }

    /// <summary>The window got another shape: the picture goes on filling it.</summary>
    void FollowWindow()
    {
        set_screen_size();
        (disp_width, disp_height) = (screen_width, screen_height);
        save_clip_idx = 0;
        SetWholeScreenClip();
        Array.Clear(gcam_zomm_keep); // each layer's camera is set up again
        FitViewsToScreen(gameLibWork);
    }
}
