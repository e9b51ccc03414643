/// <summary>
/// Effects that cover or uncover the whole screen: how each kind looks and how it ends. Time counts down from efe_draw_st_time
/// to 0; kinds come in pairs of which one uncovers and the other covers.
/// </summary>
public partial class gameSystem
{
    /// <summary>Seconds into a pulse.</summary>
    public float m_TimeAmpEfe;

    /// <summary>Where an effect stands in this frame.</summary>
    /// <param name="Left">Ticks to go.</param>
    /// <param name="Length">Ticks in all, at least 1.</param>
    /// <param name="Edge">The screen's left edge and width; its height is the same everywhere.</param>
    readonly record struct EffectMoment(int Left, int Length, int Edge, int Width)
    {
        public int Elapsed => Length - Left;

        /// <summary>How much of a length remains, and how much has passed.</summary>
        public int Remaining(int length) => length * Left / Length;

        public int Passed(int length) => length * Elapsed / Length;
    }

    EffectMoment MomentOf(GameLib app)
    {
        var length = Math.Max(app.efe_draw_st_time, 1);
        var (edge, width) = screen_ofx != 0 ? (-screen_ofx - VirtualScreen.Margin, screen_width + 2 * VirtualScreen.Margin) : (0, VirtualScreen.Width);
        return new EffectMoment(Math.Clamp(app.efe_draw_time, 0, length), length, edge, width);
    }

    /// <summary>Draws the effect of the main slot.</summary>
    public void efe_draw_sub(GameLib app)
    {
        var isOnTop = app.is_efe_draw_top_layer;
        if (isOnTop)
            DrawCameraTopLayerSet(Layer.Top);
        DrawEffect(app, MomentOf(app));
        if (isOnTop)
            DrawCameraResetActiveLayer();
    }

    void DrawEffect(GameLib app, in EffectMoment now)
    {
        var kind = app.efe_draw_flg & ~Efe.IsOver;
        if (kind != app.efe_draw_flg && !Covers(kind))
            return;
        __setColor(app, Rgb.Black);
        var height = app.efe_draw_next_bg != 0 ? app.efe_draw_next_bg : VirtualScreen.Height;
        switch (kind)
        {
            case Efe.Flash or Efe.Flash2:
                DrawFlash(app, now);
                break;
            case Efe.CurtainOpens:
                DrawCurtain(now, app.efe_draw_next_bg != 0 ? app.efe_draw_next_bg : VirtualScreen.Height / 2 - now.Passed(VirtualScreen.Height / 2));
                app.map_rewrite_flg = 1;
                break;
            case Efe.CurtainCloses:
                DrawCurtain(now, app.efe_draw_next_bg != 0 ? app.efe_draw_next_bg : now.Passed(VirtualScreen.Height / 2) + 1);
                break;
            case Efe.WipeOpens:
                DrawWipeOpening(app, now);
                break;
            case Efe.WipeCloses:
                DrawWipeClosing(app, now);
                break;
            case Efe.BlindsClose:
                DrawBlinds(now);
                break;
            case Efe.FrameOpens:
                DrawFrameOfBlack(now, now.Remaining(VirtualScreen.Height / 2));
                app.map_rewrite_flg = 1;
                break;
            case Efe.FrameCloses:
                DrawFrameOfBlack(now, now.Passed(VirtualScreen.Height / 2));
                break;
            case Efe.BoxOpens:
                DrawBox(app, now, now.Left + 1);
                break;
            case Efe.BoxCloses:
                DrawBox(app, now, now.Elapsed + 1);
                break;
            case Efe.FadeFromBlack:
                FillWithLight(now, height, Rgb.Black, now.Remaining(255), isAdded: false);
                break;
            case Efe.FadeToBlack:
                FillWithLight(now, height, Rgb.Black, now.Passed(255), isAdded: false);
                break;
            case Efe.FadeFromWhite:
                FillWithLight(now, height, Rgb.White, now.Remaining(255), isAdded: true);
                break;
            case Efe.FadeToWhite:
                FillWithLight(now, height, Rgb.White, now.Passed(255), isAdded: true);
                break;
            case Efe.ColorPulse:
                FillWithLight(now, VirtualScreen.Height, app.efe_draw_next_bg, PulseAlpha(app, now), isAdded: false);
                break;
            case Efe.WhitePulse:
                FillWithLight(now, VirtualScreen.Height, Rgb.White, PulseAlpha(app, now), isAdded: true);
                break;
            case Efe.BandsOpen:
                DrawBandsOpening(app, now);
                break;
            case Efe.BandsClose:
                DrawBandsClosing(app, now);
                break;
            case Efe.Zoom:
                layer_zoom[1] = (app.efe_para_fix[0] + app.efe_draw_next_bg * now.Elapsed) / 65536f;
                break;
            case Efe.FightBegins:
                app.scr_hensu[Hensu.DoubleSpeed] = 0;
                const int Begins = 12, Ends = 44;
                if (now.Elapsed >= Ends)
                    _fillRect(now.Edge, 0, now.Width, VirtualScreen.Height);
                else if (now.Elapsed > Begins)
                    fightTransition?.Show((now.Elapsed - Begins) / (float)(Ends - Begins));
                break;
        }
    }

    void FillWithLight(in EffectMoment now, int height, int rgb, int alpha, bool isAdded)
    {
        shared_data.alpha_mode = (sbyte)(isAdded ? 1 : 2);
        fillRectRGB(now.Edge, 0, now.Width, height, alpha << 24 | rgb & 0xFFFFFF, 0, 0);
        shared_data.alpha_mode = 0;
    }

    /// <summary>Floors that hurt only tint the picture: red screens would flicker when one runs over them, which is dangerous for some people.</summary>
    void DrawFlash(GameLib app, in EffectMoment now)
    {
        const int Tint = 80, Full = 255;
        app.map_rewrite_flg = 1;
        if (Num.Mod(now.Left / 2, 2 * app.efe_draw_spd) > 1)
            return;
        __setColor(app, ValueOf(col_tbl, app.efe_draw_next_bg), app.efe_draw_next_bg == Efe.Hurt ? Tint : Full);
        _fillRect(now.Edge, 0, now.Width, screen_height);
    }

    void DrawCurtain(in EffectMoment now, int height)
    {
        _fillRect(now.Edge, 0, now.Width, height);
        _fillRect(now.Edge, VirtualScreen.Height - height, now.Width, height);
    }

    void DrawBlinds(in EffectMoment now)
    {
        const int Blinds = 16, Pitch = 20;
        var shift = -Math.Min(now.Elapsed, 14);
        for (var i = 0; i < Blinds && i <= now.Elapsed; i++)
        {
            var height = Math.Min(2 * (now.Elapsed - i) + 1, Pitch);
            _fillRect(now.Edge, Pitch * i + shift + 14, now.Width, height);
            _fillRect(now.Edge, VirtualScreen.Height - 6 - Pitch * i + shift, now.Width, height);
        }
    }

    void DrawFrameOfBlack(in EffectMoment now, int depth)
    {
        _fillRect(now.Edge, 0, now.Width, depth);
        _fillRect(now.Edge, VirtualScreen.Height - depth, now.Width, depth);
        _fillRect(now.Edge, depth, depth, VirtualScreen.Height - 2 * depth);
        _fillRect(now.Edge + now.Width - depth, depth, depth, VirtualScreen.Height - 2 * depth);
    }

    /// <summary>Black around a box that grows from a place or shrinks to it.</summary>
    void DrawBox(GameLib app, in EffectMoment now, int ticks)
    {
        if (ticks >= now.Length)
        {
            _fillRect(now.Edge, 0, now.Width, VirtualScreen.Height);
            return;
        }
        int top = Side(0), bottom = Side(1), left = Side(2), right = Side(3);
        _fillRect(now.Edge, 0, now.Width, top);
        _fillRect(now.Edge, VirtualScreen.Height - bottom, now.Width, bottom);
        _fillRect(now.Edge, 0, left, VirtualScreen.Height);
        _fillRect(now.Edge + now.Width - right, 0, right, VirtualScreen.Height);

        int Side(int side) => (int)((long)ticks * app.efe_para_fix[side] / 4096);
    }

    /// <summary>Draws the second slot's effect over the first.</summary>
    public void efe_fade(GameLib app)
    {
        if (app.efe_fade_draw_flg == 0)
            return;
        SwapEffects(app);
        (app.efe_draw_next_bg, app.efe_fade_draw_next_bg) = (app.efe_fade_draw_next_bg, app.efe_draw_next_bg);
        efe_draw_sub(app);
        (app.efe_draw_next_bg, app.efe_fade_draw_next_bg) = (app.efe_fade_draw_next_bg, app.efe_draw_next_bg);
        SwapEffects(app);
        if ((app.efe_fade_draw_flg & Efe.IsOver) != 0)
        {
            app.efe_fade_draw_flg = 0;
            app.is_efe_draw_top_layer = false;
        }
    }

    // Time

    /// <summary>Moves the effect of the main slot on. 1 in the step in which it ends, else 0.</summary>
    public int disp_efe_ctrl_sub(GameLib app)
    {
        var kind = app.efe_draw_flg;
        if (kind is <= 0 or >= Efe.IsOver)
            return 0;
        if (app.efe_draw_time == app.efe_draw_st_time && Uncovers(kind))
        {
            app.scr_flg[Flg.HideView] = ViewFill.None;
            if (app.scr_flg[Flg.NoLog] == 2)
                app.scr_flg[Flg.NoLog] = 0;
        }
        if (efe_zoom_wait == 0 || view_move_wait == 0)
            app.efe_draw_time--;
        if (app.scr_hensu[Hensu.DoubleSpeed] == 0 && app.efe_draw_time > 0)
            return 0;
        app.efe_draw_time = 0;
        EndEffect(app, kind);
        if (app.game_end_flg < QuitStep.Opens)
            GoOnAfterEffect(app, kind);
        return 1;
    }

    static bool Uncovers(int kind)
        => kind is Efe.CurtainOpens or Efe.WipeOpens or Efe.FrameOpens or Efe.BoxOpens or Efe.FadeFromBlack or Efe.FadeFromWhite or Efe.BandsOpen;

    static bool Covers(int kind)
        => kind is Efe.CurtainCloses or Efe.WipeCloses or Efe.BlindsClose or Efe.FrameCloses or Efe.BoxCloses
            or Efe.FadeToBlack or Efe.FadeToWhite or Efe.BandsClose or Efe.FightBegins;

    void EndEffect(GameLib app, int kind)
    {
        if (Covers(kind))
        {
            app.not_flip_cnt = 1;
            var isTold = kind == Efe.FadeToBlack && app.scr_flg[Flg.EventRunning] != 0; // in scenes people speak on in the dark
            app.scr_flg[Flg.HideView] = kind == Efe.FadeToWhite ? ViewFill.White : isTold ? ViewFill.BlackAboveMessage : ViewFill.Black;
        }
        if (kind == Efe.Zoom)
        {
            layer_zoom[1] = app.efe_draw_spd / 100f;
            if (app.efe_draw_spd == 100)
                zoom_normal_flg = 1;
        }
        app.efe_draw_flg = kind | Efe.IsOver;
        app.is_efe_draw_top_layer = false;
    }

    /// <summary>What waited for the effect: a warp of the leader, the next phase of the game.</summary>
    void GoOnAfterEffect(GameLib app, int kind)
    {
        const int WarpBegins = 1, Warped = 2, WarpEnds = 3, NoPlace = -1, PhaseTaken = -1;
        if (app.efe_wait_pha == WarpEnds)
        {
            app.efe_wait_pha = 0;
            app.efe_draw_flg = 0;
        }
        else if (app.efe_wait_pha == WarpBegins)
        {
            app.efe_wait_pha = Warped;
            if (app.efe_wait_worp_x != NoPlace)
                chara_worp(app, app.efe_wait_worp_x, app.efe_wait_worp_y, app.efe_wait_worp_muki);
            app.efe_wait_worp_x = NoPlace;
            if (app.scr_hensu[Hensu.SceneEnd] == 0)
                efe_wait_set(app, WarpEnds);
        }

        if (app.efe_end_next_pha is 0 or PhaseTaken)
            return;
        app.gamPha = app.efe_end_next_pha;
        app.efe_end_next_pha = PhaseTaken;
        if (kind == Efe.FadeToBlack)
            efe_set(app, Efe.FadeFromBlack, 10, 0, 0, 0);
    }
}
