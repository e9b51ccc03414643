/// <summary>Phases of the banner.</summary>
file static class NoticeStep
{
    public const int Idle = 0, Next = 1, SlidesIn = 2, Shows = 3, SlidesOut = 4;
}

/// <summary>Size of the banner's texts, and the larger ones that its width is made for.</summary>
file static class NoticeFont
{
    public const int Usual = 18, RoomyTitle = 28, RoomyText = 24;
}

/// <summary>The banner that slides in at the top of the screen with news of the story. Up to ten notices wait their turn.</summary>
public partial class gameSystem
{
    /// <summary>Waiting notices, where the next one goes and which one is shown next.</summary>
    public int notify_req_cnt, notify_req_idx, notify_draw_idx;

    public int notify_pha;

    // The notice that is shown; it waits for the player when notify_pause is set.
    public string notify_draw_tit = "", notify_draw_mes = "";
    public bool notify_pause;

    // The box, the room of title and text in it, and how it moves.
    public int notify_x, notify_y, notify_w, notify_h, notify_th, notify_mh, notify_dy, notify_spd, notify_wait, n_icon_x, n_icon_w;

    public void notify_ctrl_init()
    {
        Array.Clear(notify_tit);
        Array.Clear(notify_mes);
        Array.Clear(notify_lok);
        notify_pause = false;
        notify_req_cnt = notify_req_idx = notify_draw_idx = notify_pha = 0;
    }

    /// <summary>Queues a notice. While ten are waiting, the oldest of them makes room.</summary>
    /// <param name="lok">It stays until the player touches the screen or confirms.</param>
    public void notify_req(string tit, string mes, bool lok)
    {
        var isOneShown = notify_pha is NoticeStep.SlidesIn or NoticeStep.Shows;
        var areAllTaken = notify_req_cnt - (isOneShown ? 1 : 0) == notify_tit.Length;
        (notify_tit[notify_req_idx], notify_mes[notify_req_idx], notify_lok[notify_req_idx]) = (tit, mes, lok);
        notify_req_idx = (notify_req_idx + 1) % notify_tit.Length;
        if (areAllTaken)
            notify_draw_idx = notify_req_idx;
        else
            notify_req_cnt++;
    }

    /// <summary>Takes the notice that is shown away at once, if it has this title.</summary>
    internal void EndNotice(string title)
    {
        if (notify_draw_tit != title || notify_pha is NoticeStep.Idle or NoticeStep.Next)
            return;
        if (notify_pha != NoticeStep.SlidesOut)
            notify_req_cnt--;
        notify_pha = NoticeStep.Idle;
    }

    /// <summary>Once a game step, after everything else was drawn.</summary>
    public void notify_ctrl()
    {
        if (notify_pha == NoticeStep.Idle && notify_req_cnt > 0)
            notify_pha = NoticeStep.Next;
        switch (notify_pha)
        {
            case NoticeStep.Idle:
                return;
            case NoticeStep.Next:
                TakeNotice();
                break;
            case NoticeStep.SlidesIn:
                notify_y = Math.Min(notify_y + notify_spd, notify_dy);
                if (notify_y == notify_dy)
                    notify_pha = NoticeStep.Shows;
                break;
            case NoticeStep.Shows:
                notify_wait = Math.Max(notify_wait - 1, 0);
                if (notify_wait == 0 && (!notify_pause || PlayerAnswersNotice()))
                    notify_pha = --notify_req_cnt > 0 ? NoticeStep.Next : NoticeStep.SlidesOut;
                break;
            case NoticeStep.SlidesOut:
                notify_y = Math.Max(notify_y - notify_spd, -notify_h);
                if (notify_y == -notify_h)
                {
                    notify_pha = NoticeStep.Idle;
                    return;
                }
                break;
        }
        DrawCameraTopLayerSet(Layer.Top); // a menu may be open
        DrawNotice(gameLibWork);
        DrawCameraResetActiveLayer();
    }

    bool PlayerAnswersNotice() => touch_pos_x[0] != -1 || (gameLibWork.joy & Keys.Confirm) != 0;

    void TakeNotice()
    {
        (notify_draw_tit, notify_draw_mes, notify_pause) = (notify_tit[notify_draw_idx] ?? "", notify_mes[notify_draw_idx] ?? "", notify_lok[notify_draw_idx]);
        notify_draw_idx = (notify_draw_idx + 1) % notify_tit.Length;

        const int Margin = 16;
        var previous = font_size;
        set_font_type2(NoticeFont.RoomyTitle);
        var width = str_getWidth(notify_draw_tit);
        set_font_type2(NoticeFont.RoomyText);
        width = Math.Max(width, str_getWidth(notify_draw_mes));
        set_font_type2(previous);

        (notify_w, notify_h, notify_th, notify_mh) = (width + 2 * Margin, 80, 46, 34);
        notify_x = n_icon_x = (VirtualScreen.Width - notify_w) / 2;
        n_icon_w = 0;
        (notify_y, notify_dy, notify_spd, notify_wait) = (-60, 20, 20, 110);
        notify_pha = NoticeStep.SlidesIn;
    }

    void DrawNotice(GameLib app)
    {
        const int Ground = unchecked((int)0xD20A0A0A), InnerLine = 0x303030, Title = 0xC0A0E0, Text = 0xE0E0E0;
        fillRectRGB(notify_x, notify_y, notify_w, notify_h, Ground, 0, 0);
        __setColor(app, InnerLine);
        drawRect(notify_x + 1, notify_y + 1, notify_w - 2, notify_h - 2);
        __setColor(app, Rgb.Black);
        drawRect(notify_x, notify_y, notify_w, notify_h);

        var previous = font_size;
        var middle = notify_x + notify_w / 2;
        set_font_type2(NoticeFont.Usual);
        DrawNoticeLine(app, notify_draw_tit, middle, notify_y + 11, Title);
        DrawNoticeLine(app, notify_draw_mes, middle, notify_y + notify_th + 6, Text);
        set_font_type2(previous);
    }

    /// <summary>In a colour, on its own black shadow.</summary>
    void DrawNoticeLine(GameLib app, string line, int middle, int top, int color)
    {
        __setColor(app, Rgb.Black);
        _drawStringWidthCenter(line, middle + 1, top + 1);
        __setColor(app, color);
        _drawStringWidthCenter(line, middle, top);
    }
}
