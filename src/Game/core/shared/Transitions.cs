static class WipeStrips
{
    public const int Count = 32;
}

/// <summary>Effects over the whole picture: fades, curtains, zooms. A second one can run over the first.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Begins an effect of 2 × <paramref name="time"/> frames. While another one runs that is no fade, it runs over that one.
    /// What <paramref name="spd"/> and <paramref name="bg"/> mean depends on the kind.
    /// </summary>
    public void efe_set(GameLib app, int flg, int time, int spd, int bg, int key_wait, bool isEfeDrawTopLayer = false, bool isScr = false)
    {
        time *= 2;
        efe_zoom_wait = flg == Efe.Zoom && time >= 2 && isScr ? time + 10 : 0;
        app.is_efe_draw_top_layer = RoREZ.Bridge.Instance.IsActive || isEfeDrawTopLayer;

        var runsBesides = app.efe_draw_flg is > 0 and < Efe.IsOver and not (>= Efe.FadeFromBlack and <= Efe.FadeToWhite);
        if (runsBesides)
        {
            app.efe_fade_draw_flg = flg;
            app.efe_fade_draw_time = app.efe_fade_draw_st_time = time;
            app.efe_fade_draw_next_bg = bg;
            return;
        }
        app.efe_draw_flg = flg;
        app.efe_draw_time = app.efe_draw_st_time = time;
        app.efe_draw_spd = spd;
        app.efe_draw_next_bg = bg == Efe.BackgroundOfScript ? app.scr_hensu[Hensu.EffectBackground] : bg;
        app.efe_draw_key_wait = key_wait;
        switch (flg)
        {
            case Efe.WipeOpens or Efe.WipeCloses:
                PrepareWipe(app, time);
                break;
            case Efe.BoxOpens or Efe.BoxCloses:
                PrepareBox(app, time, spd, bg);
                break;
            case Efe.BandsOpen or Efe.BandsClose:
                PrepareBands(app, time);
                break;
            case Efe.Zoom:
                PrepareZoom(app, time);
                break;
        }
    }

    /// <summary>A box of black closes around the leader (1, 4) or opens (3).</summary>
    public void efe_wait_set(GameLib app, int pha)
    {
        const int Half = GameLib.CellSize / 2, Frames = 8;
        int x, y;
        if (app.scr_hensu[Hensu.ViewLast] <= 0)
        {
            int who = app.v2_scr_chr;
            (x, y) = (app.gchr_x[who] - app.scr_now_x + Half, app.gchr_y[who] - app.scr_now_y + Half);
        }
        else
        {
            int leader = app.plyIdx, view = Math.Min((int)app.scr_hensu[Hensu.ViewLast], app.v2_scr_x.Length - 1);
            while (view > 0 && app.scr_hensu[Hensu.ViewCharacters + view] != leader)
                view--;
            x = app.gchr_x[leader] + app.v2_scr_ofs_x[view] - app.v2_scr_x[view] + Half;
            y = app.gchr_y[leader] + app.v2_scr_ofs_y[view] - app.v2_scr_y[view] + Half;
        }
        if (pha is 1 or 3 or 4)
            efe_set(app, pha == 3 ? Efe.BoxOpens : Efe.BoxCloses, Frames, x, y, 0);
        if (pha is 1 or 3)
            app.efe_wait_pha = (sbyte)pha;
    }

    static void PrepareWipe(GameLib app, int time)
    {
        for (var i = 0; i < WipeStrips.Count; i++)
        {
            var start = -40 - 5 * (srnd(app) % 30);
            app.efe_draw_slide_x[i] = (short)start;
            app.efe_draw_slide_spd[i] = (short)Num.Div(39168 - 32 * start, time);
        }
    }

    /// <summary>How far each edge of a box moves in a frame to close on a place: top, bottom, left and right, 4096 for a unit.</summary>
    void PrepareBox(GameLib app, int time, int x, int y)
    {
        var isShort = time <= 8;
        int width = 0, height = 0;
        if (x == Efe.FollowedCharacter)
        {
            width = isShort ? 96 : 0;
            x = Math.Max(0, app.gchr_x[app.v2_scr_chr] - app.scr_now_x - width / 2 + 30);
        }
        else if (x == Efe.MiddleOfScreen)
            x = screen_ofx + VirtualScreen.MiddleX;
        if (y == Efe.FollowedCharacter)
        {
            height = isShort ? 80 : 0;
            y = Math.Max(0, app.gchr_y[app.v2_scr_chr] - app.scr_now_y - height / 2 + 30);
        }
        else if (y == Efe.MiddleOfScreen)
            y = screen_ofy + VirtualScreen.MiddleY;

        var frames = Math.Max(1, width != 0 || height != 0 ? time - 1 : time);
        app.efe_draw_spd = app.efe_draw_next_bg = 0;
        app.efe_para_fix[0] = (y << 12) / frames;
        app.efe_para_fix[1] = (screen_height - height - y << 12) / frames;
        app.efe_para_fix[2] = (x << 12) / frames;
        app.efe_para_fix[3] = (screen_width - width - x << 12) / frames;
    }

    static void PrepareBands(GameLib app, int time)
    {
        for (var i = 0; i < WipeStrips.Count; i++)
        {
            app.efe_draw_slide_x[i] = (short)(i < WipeStrips.Count / 2 ? -8 * i : 8 * (i - WipeStrips.Count / 2) - 128);
            app.efe_draw_slide_spd[i] = (short)Num.Div(1704, time);
        }
    }

    /// <summary>Zoom at the start and its growth in a frame, 65536 for 1.</summary>
    void PrepareZoom(GameLib app, int time)
    {
        var zoom = layer_zoom[1];
        app.efe_para_fix[0] = (int)(zoom * 65536);
        app.efe_draw_next_bg = time == 0 ? 0 : (int)((app.efe_draw_spd / 100f - zoom) * 65536 / time);
    }

    /// <summary>Once a frame. True in the one in which an effect ends.</summary>
    public bool disp_efe_ctrl(GameLib app)
    {
        var hasEnded = disp_efe_ctrl_sub(app) != 0;
        if ((app.efe_fade_draw_flg & Efe.IsOver) != 0)
            app.efe_fade_draw_flg = 0;
        if (app.efe_fade_draw_flg == 0)
            return hasEnded;

        var mainIsOver = (app.efe_draw_flg & Efe.IsOver) != 0;
        SwapEffects(app);
        hasEnded |= disp_efe_ctrl_sub(app) != 0;
        if (mainIsOver)
        {
            app.efe_draw_next_bg = app.efe_fade_draw_next_bg;
            app.is_efe_draw_top_layer = false;
            app.efe_fade_draw_flg = 0;
        }
        else
            SwapEffects(app);
        return hasEnded;
    }

    static void SwapEffects(GameLib app)
    {
        (app.efe_draw_flg, app.efe_fade_draw_flg) = (app.efe_fade_draw_flg, app.efe_draw_flg);
        (app.efe_draw_time, app.efe_fade_draw_time) = (app.efe_fade_draw_time, app.efe_draw_time);
        (app.efe_draw_st_time, app.efe_fade_draw_st_time) = (app.efe_fade_draw_st_time, app.efe_draw_st_time);
    }

    public void efe_draw(GameLib app)
    {
        if (app.efe_draw_flg != 0)
            efe_draw_sub(app);
        if (app.efe_fade_draw_flg != 0)
            efe_fade(app);
    }
}
