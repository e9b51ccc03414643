/// <summary>Small things that the phases share: full-screen colours, the load gauge, edges of a zoomed map, equipment kept aside.</summary>
public partial class gameSystem
{
    /// <summary>Where portraits stand while nothing else is said.</summary>
    public int defBustupPosion;

    /// <summary>Covers the whole screen with a colour (0xRRGGBB).</summary>
    public void FillScreen(GameLib app, int color)
    {
        __setColor(app, color);
        _fillRect(0, 0, VirtualScreen.Width, VirtualScreen.Height);
    }

    /// <summary>Darkens the whole screen: 0 not at all, 255 to black.</summary>
    public void VeilScreen(int alpha) => fillRectRGB(0, 0, VirtualScreen.Width, VirtualScreen.Height, alpha << 24, 0, 0);

    /// <summary>What is drawn next lies over everything drawn before, 3D objects of the layer included.</summary>
    public void BeginNextLayer()
    {
        req_flush(1, false, 0);
        g2d_req_init(layer_zoom[cam_layer], -1);
    }

    /// <summary>The load gauge; full at 360.</summary>
    public void draw_gage(GameLib app, int len)
    {
        if (app.dialogFlg == 0)
        {
            FillScreen(app, Rgb.Black);
            __setColor(app, Rgb.White);
            _drawStringCenter("Wait a minute.", VirtualScreen.MiddleX, VirtualScreen.MiddleY);
        }
        FillBox(app, Rgb.White, 384, 280, 366, 14);
        FillBox(app, Rgb.Black, 386, 282, 362, 10);
        FillBox(app, 0x0000FF, 388, 284, Math.Min(len, 360), 8);
    }

    void FillBox(GameLib app, int color, int x, int y, int width, int height)
    {
        __setColor(app, color);
        _fillRect(x, y, width, height);
    }

    /// <summary>Darkens everything drawn so far, margins included. <paramref name="alphaOfs"/> is a percentage of the alpha.</summary>
    public void back_mesh_draw(GameLib app, int alpha, int alphaOfs)
    {
        BeginNextLayer();
        if (app.backMeshAlphaLockTime != 0)
        {
            app.backMeshAlphaLockTime--;
            alpha = 229;
        }
        fillRectRGB(
            -screen_ofx, -screen_ofy, VirtualScreen.Width + 2 * screen_ofx, VirtualScreen.Height + 2 * screen_ofy, alpha * alphaOfs / 100 << 24, 0, 0);
    }

    /// <summary>Black bands around a map that is shown smaller than the screen.</summary>
    public void OutAreaFillRect(GameLib app)
    {
        const int Band = 15;
        int width = VirtualScreen.Width + 2 * screen_ofx, height = VirtualScreen.Height + 2 * screen_ofy;
        var isZoomed = layer_zoom[cam_layer] != 1 && mapZoomValue != 0;
        var dx = isZoomed ? (width - (int)(width / mapZoomValue)) / 2 : 0;
        var dy = isZoomed ? (height - (int)(height / mapZoomValue)) / 2 : 0;
        int left = dx - screen_ofx, top = dy - screen_ofy;
        clip_enable_flg = false;
        FillBox(app, Rgb.Black, left - Band, top - Band, width - 2 * dx + 2 * Band, Band);
        FillBox(app, Rgb.Black, left - Band, VirtualScreen.Height + screen_ofy - dy, width - 2 * dx + 2 * Band, Band);
        FillBox(app, Rgb.Black, left - Band, top, Band, height - 2 * dy);
        FillBox(app, Rgb.Black, VirtualScreen.Width + screen_ofx - dx, top, Band, height - 2 * dy);
        clip_enable_flg = true;
    }

    /// <summary>Asks the message to rebuild the characters of its event.</summary>
    public void MapChrUpdateChkFlgON(GameLib app) => app.chrMakChk = true;

    public void initBustupPosition(int mode)
    {
        if (mode != 0)
            defBustupPosion = 2;
        clearUpdateBustupPosition();
    }

    /// <summary>Shows, moves or clears a portrait. A number that does not exist leaves the portraits as they were.</summary>
    public void bup_set(GameLib app, int num, int pos, int no_clr_pos, int isDebSet) => bup_set_sub(app, num, pos, no_clr_pos);

    /// <summary>Keeps the party's equipment aside, so that it can be mended after a load.</summary>
    public void chr_soubi_keep(GameLib app)
    {
        Keep(Hensu.Weapon, app.keep_wep_tbl);
        Keep(Hensu.Armour, app.keep_amr_tbl);
        Keep(Hensu.Helm, app.keep_helm_tbl);
        Keep(Hensu.Accessory, app.keep_ace_tbl);
        Keep(Hensu.Accessory2, app.keep_ace2_tbl);
        Keep(Hensu.Accessory3, app.keep_ace3_tbl);

        void Keep(int first, short[] kept) => Array.Copy(app.scr_hensu, first, kept, 0, 6);
    }
}
