using Valtena.Engine;

/// <summary>The colour that shapes and texts are drawn in, and ways to make colours. Packed colours are 0xRRGGBB or 0xAARRGGBB.</summary>
public partial class gameSystem
{
    /// <summary>The current colour.</summary>
    public Color req_col2 = Color.White;

    // _setColor and __setColor follow the game's brightness (set_col_per); __setColor also remembers its colour, so that
    // texts can return to it after their outline.

    public void _setColor(int col) => _setColor(col, 255);

    public void _setColor(int col, int a) => setColor(set_col_per == 100 ? col : getColorPar(col, set_col_per), a);

    public void __setColor(GameLib app, int col) => __setColor(app, col, 255);

    public void __setColor(GameLib app, int col, int a)
    {
        _setColor(col, a);
        (shared_data.now_col, shared_data.now_alpha) = (col, a);
    }

    /// <summary>The remembered colour with another alpha, 0 to 255.</summary>
    public void setColorAlpha(GameLib app, int a)
    {
        setColor(shared_data.now_col, a);
        shared_data.now_alpha = a;
    }

    public void setColor(int rgb) => setColor(rgb, 255);

    public void setColor(int rgb, int a) => req_col2 = Color.FromRgb(rgb, a / 255f);

    public void setColor(int r, int g, int b, int a) => setColor((r & 255) << 16 | (g & 255) << 8 | b & 255, a);

    /// <summary>Colour of the outline of texts.</summary>
    public void setHutiColor(GameLib app, int col, int alpha) => (app.huti_col, app.huti_alpha) = (col, alpha);

    public void setShadowColor(GameLib app, int col, int alpha) => (app.shadow_col, app.shadow_alpha) = (col, alpha);

    /// <summary>A colour at a brightness in percent, opaque.</summary>
    public static int getColorPar(int col, int par)
    {
        int r = (col >> 16 & 255) * par / 100, g = (col >> 8 & 255) * par / 100, b = (col & 255) * par / 100;
        return 0xFF << 24 | r << 16 | g << 8 & 0xFFFF | b & 255;
    }

    /// <summary>0xRRGGBB of a colour.</summary>
    public static int ColorChgHexadecimal(Color col) => ((int)(col.R * 255) << 16) + ((int)(col.G * 255) << 8) + (int)(col.B * 255);

    static Color Grey(float percent, float alphaPercent)
    {
        var brightness = percent / 100;
        return new Color(brightness, brightness, brightness, alphaPercent / 100);
    }
}
