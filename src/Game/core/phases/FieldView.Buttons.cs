using Valtena.Engine;

file static class FieldButton
{
    public const int Face = 235, TitleFace = 276;

    /// <summary>Place of the buttons at the foot of the screen: against the left edge or the right one.</summary>
    public const int Foot = 538, Left = 20, Right = 1034;

    /// <summary>Size of a button's area.</summary>
    public const int Width = 92, Height = 72;
}

/// <summary>Buttons with an icon and a caption, as the cockpit has them. While one is held it lies a little deeper.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Draws a pattern that is a key, with its shadow; rb_key_ofs moves and widens the area. Answers how deep it is pressed.
    /// </summary>
    public int PushPtnDraw(GameLib app, int ptn, int x, int y, int kw, int kh, int alpha, int rgb, int key_req, int kOfsY = 0, bool isKyouseiOshikomi = false)
    {
        var area = app.rb_key_ofs;
        return PushPtnDraw(app, ptn, x, y, x + area[0], y + kOfsY + area[1], kw + area[2], kh + area[3], alpha, rgb, key_req, isKyouseiOshikomi);
    }

    public void MenuButtonDraw(GameLib app, int x, int y, int iconIdx, string mstr, int key, int mode, int rgb)
    {
        var depth = PushPtnDraw(app, FieldButton.Face, x, y, FieldButton.Width, FieldButton.Height, 100, rgb, key);
        DrawIconAndCaption(app, iconIdx, x + depth + 9, y + depth + 19, 50, rgb, mstr, x + depth + 61, y + depth + 29, 14);
    }

    /// <summary>Leads back to the title.</summary>
    public void MenuTitleBackButtonDraw(
        GameLib app, int iconIdx, string mstr, int key, int rgb, bool isActive = true, bool isKyouseiOshikomi = false, bool resetActiveLayer = true)
    {
        var depth = PushPtnDraw(
            app, FieldButton.TitleFace, FieldButton.Left, FieldButton.Foot, FieldButton.Width, FieldButton.Height, 100, rgb, key, 0, isKyouseiOshikomi);
        DrawIconAndCaption(app, iconIdx, depth + 29, depth + 556, 55, rgb, mstr, depth + 101, depth + 566, 14);
        DrawKeySign(app, PadButton.West, FieldButton.Left, FieldButton.Foot);
        if (resetActiveLayer)
            DrawCameraResetActiveLayer();
    }

    /// <summary>A soft key at the foot of the screen, on the right above everything (buttonMode 1) or on the left.</summary>
    public void MenuSoftButtonDraw(
        GameLib app, int iconIdx, string mstr, int buttonMode, int key, int rgb, bool isActive = true, bool isKyouseiOshikomi = false,
        bool resetActiveLayer = true)
    {
        var x = FieldButton.Left;
        if (buttonMode != 0)
        {
            DrawCameraTopLayerSet(Layer.SoftKeys);
            x = FieldButton.Right;
        }
        var depth = PushPtnDraw(app, FieldButton.Face, x, FieldButton.Foot, FieldButton.Width, FieldButton.Height, 100, rgb, key, 0, isKyouseiOshikomi);
        DrawIconAndCaption(app, iconIdx, x + depth + 8, depth + 558, 46, rgb, mstr, x + depth + 60, depth + 566, 15);
        if (resetActiveLayer)
            DrawCameraResetActiveLayer();
    }

    void DrawIconAndCaption(GameLib app, int icon, int x, int y, int zoom, int rgb, string caption, int captionX, int captionY, int size)
    {
        const int UsualSize = 18;
        draw_ptn_sub2(app, icon, x, y, zoom, zoom, 0, 100, rgb);
        setFont(0, size);
        __setColor(app, Rgb.White);
        drawString_sub(app, caption, captionX, captionY, TextFlg.Centred);
        setFont(0, UsualSize);
    }
}
