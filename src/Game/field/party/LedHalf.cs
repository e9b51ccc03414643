using Valtena.Engine;

file static class Led
{
    public const int Gold = 0xFFC24A, Light = 0xFFF0C4, Edge = 0x5A3512, Shade = 0x140E28;

    /// <summary>Of 255: how dark the half lies that is not led, and how strongly the frame shines into the other one.</summary>
    public const int Darkness = 84, Shine = 96;

    /// <summary>Width of the frame, and how far it shines.</summary>
    public const int Frame = 5, Glow = 26;

    /// <summary>Frames in which the light goes over to the other half, or out.</summary>
    public const int Moves = 10;
}

/// <summary>Two who go different ways: whose half has a frame of warm light is led, and the other half lies in the shade.</summary>
public partial class gameSystem
{
    /// <summary>Where the light is, from the left half to the right one, and how much of it: none while a scene has the picture.</summary>
    int lightOnRight, lightOnHalf;

    /// <summary>The step in which the frame began to blink, since somebody else is led without the player's doing.</summary>
    int frameBlinksAt = Never;

    void DrawLedHalf(GameLib app)
    {
        const int Line = 2;
        var isLed = Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0;
        lightOnHalf = Math.Clamp(lightOnHalf + (isLed ? 1 : -1), 0, Led.Moves);
        lightOnRight = Math.Clamp(lightOnRight + (gctrl_v2_chr_view_chk(app, app.plyIdx) == 1 ? 1 : -1), 0, Led.Moves);
        int middle = app.v2_scr_ofs_x[1] - screen_ofx;
        setColor(Rgb.White, 255);
        fillRect(middle - Line / 2, -screen_ofy, Line, screen_height, 0);
        for (var view = 0; view < 2; view++)
        {
            int x = app.v2_scr_ofs_x[view] - screen_ofx, y = app.v2_scr_ofs_y[view] - screen_ofy, w = app.v2_scr_put_dot_size_x[view], h = app.v2_scr_put_dot_size_y[view];
            var light = view == 1 ? lightOnRight : Led.Moves - lightOnRight;
            fillRect_halfRGB(x, y, w, h, Led.Shade, Led.Darkness * lightOnHalf * (Led.Moves - light) / (Led.Moves * Led.Moves), 0);
            if (light * lightOnHalf != 0)
                DrawWarmFrame(x, y, w, h, (float)light * lightOnHalf / (Led.Moves * Led.Moves) * Blinking(app));
        }
    }

    float Blinking(GameLib app)
    {
        const int Times = 3, Length = 24;
        return IsRecent(app, frameBlinksAt, Times * Length) ? 0.55f + 0.45f * MathF.Cos(MathF.Tau * (app.sysTim - frameBlinksAt) / Length) : 1;
    }

    void DrawWarmFrame(int x, int y, int w, int h, float strength)
    {
        Color lit = Color.FromRgb(Led.Gold).WithAlpha(strength * Led.Shine / 255), dark = lit.WithAlpha(0);
        fillRect(x, y, w, Led.Glow, 0, lit, lit, dark, dark);
        fillRect(x, y + h - Led.Glow, w, Led.Glow, 0, dark, dark, lit, lit);
        fillRect(x, y, Led.Glow, h, 0, lit, dark, dark, lit);
        fillRect(x + w - Led.Glow, y, Led.Glow, h, 0, dark, lit, lit, dark);
        DrawBox(0, Led.Frame, Led.Gold);
        DrawBox(1, 1, Led.Light);
        DrawBox(Led.Frame, 1, Led.Edge);

        void DrawBox(int inset, int width, int color)
        {
            int left = x + inset, top = y + inset, across = w - 2 * inset, down = h - 2 * inset;
            setColor(color, (int)(255 * strength));
            fillRect(left, top, across, width, 0);
            fillRect(left, top + down - width, across, width, 0);
            fillRect(left, top + width, width, down - 2 * width, 0);
            fillRect(left + across - width, top + width, width, down - 2 * width, 0);
        }
    }
}
