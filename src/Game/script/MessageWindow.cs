using RoREZ;

/// <summary>Places and sizes of the message, from the top left of the screen. The window moves down with the screen's lower edge.</summary>
file static class MessageLook
{
    public const int Top = 472, FrameTop = 494, TextX = 160, LineHeight = 32, FontSize = 24, PlateFontSize = 22, FontSizeAfter = 18;

    /// <summary>Where the first line stands below the window's top: for one, two and more lines, and below a name plate.</summary>
    public const int OneLine = 104, TwoLines = 87, MoreLines = 70, BelowPlate = 55;

    public const int WithoutPlate = 16, Raised = 20;

    /// <summary>Frames between the last letter and the log.</summary>
    public const int FramesToLog = 8;
}

/// <summary>The message on the screen: window, texts, name plate.</summary>
public partial class gameSystem
{
    void DrawMessageFrame(GameLib app)
        => window_draw(app, 40 - screen_ofx, screen_ofy + MessageLook.FrameTop, 1056 + 2 * screen_ofx, 142, WindowStyle.Ornate, WindowPart.DenseGroundAndFrame, 100, 100);

    /// <summary>The texts, or the open choice. Whole pages go into the log from here.</summary>
    public void scr_msg_draw(GameLib app)
    {
        const int FramesWithoutTouches = 10;
        if (msg_show_flg == 0)
            msg_touch_clear = FramesWithoutTouches; // the tap that has begun the message does not go on in it
        msg_show_flg = 4;
        app.scr_msg_draw_cnt++;
        setFont(0, MessageLook.FontSize);
        Array.Clear(app.scr_keep_msg_line);
        (app.uin_cnt_copy, app.uin_cnt) = (app.uin_cnt, 0);
        var top = screen_ofy + MessageLook.Top - (IsIPhoneXMode() ? 9 : 0);
        var y = top + FirstLineOffset(app);
        if (app.msg_draw_wait > 0)
            return;
        if (app.scr_msg_wait == MsgWait.Choice)
            DrawChoice(app, scr_name_draw_chk(app) ? y : y - MessageLook.WithoutPlate);
        else
        {
            TakeTaps(app);
            DrawPage(app, top, y);
            DrawPageEnd(app);
        }
        CountToLog(app);
        setFont(0, MessageLook.FontSizeAfter);
    }

    /// <summary>A tap turns the page, unless a shop or another screen lies over it. Beside the buttons at the top it does nothing.</summary>
    void TakeTaps(GameLib app)
    {
        const int TopStrip = 64;
        if (app.rireki_disp_flg == 0 && !Bridge.Instance.IsActive)
            sys_key_req(TouchKey.Confirm, -screen_ofx, TopStrip - screen_ofy, screen_width, screen_height - TopStrip);
    }

    /// <summary>The lines stand in the middle of the window, and stay where they are while the page is open.</summary>
    int FirstLineOffset(GameLib app)
    {
        if (app.msg_locate_flg == 0 && (app.scr_msg_wait == MsgWait.Choice ? QuestionLines(app) : scr_msg_line_chg(app, 0)) is > 0 and var lines)
        {
            var isBelowPlate = scr_name_draw_chk(app) || app.uin_cnt_copy != 0 || app.scr_msg_shop_msg_flg != 0 || (IsMovePending(app) && chr_move_chk(app, 0)); // who only turns is no reason
            (app.msg_locate_flg, app.msg_locate_line) = (1, isBelowPlate ? 0 : lines);
        }
        var offset = app.msg_locate_line switch { 0 => MessageLook.BelowPlate, 1 => MessageLook.OneLine, 2 => MessageLook.TwoLines, _ => MessageLook.MoreLines };
        return app.scr_msg_up_flg == 0 ? offset : offset - (app.uin_cnt_max == 2 ? MessageLook.Raised / 2 : MessageLook.Raised);
    }

    void DrawPage(GameLib app, int top, int y)
    {
        const int BoxFontSize = 18, BoxMiddle = 331, HalfLineOfBox = 13;
        if (app.scr_msg_wait == MsgWait.Game)
            return;
        var x = MessageLook.TextX;
        if (app.scr_msg_user_x >= 0)
            (x, y) = (app.scr_msg_user_x, top + app.scr_msg_user_y);
        else if (app.scr_tbox_msg_flg != 0)
        {
            setFont(0, BoxFontSize);
            y = BoxMiddle - (app.tbox_scr_msg_up_flg != 0 ? 39 : 0) - HalfLineOfBox * (app.scr_msg_line + 1);
        }
        else if (!scr_name_draw_chk(app))
            y -= MessageLook.WithoutPlate;
        app.msg_locate_old_y = y;
        if (m_IsEnableMessageWindow)
        {
            if (isDrawSelScrMsg(app))
            {
                drawTextScrMsg(app, sel_scr_msg, sel_a_msg, x, y, MessageLook.LineHeight);
                return;
            }
            if (app.old_scr_msg_wait != 0 && app.scr_msg_cnt_max == 0)
            {
                drawTextScrMsg(app, app.bk_scr_msg, app.bk_a_msg, x, y, MessageLook.LineHeight);
                return;
            }
        }
        DrawTypedLines(app, x, y);
    }

    void DrawTypedLines(GameLib app, int x, int y)
    {
        const int CountsOfLetter = 20;
        var letters = app.scr_msg_put_cnt / CountsOfLetter;
        for (var line = 0; line < app.scr_msg.Length && letters > 0; line++)
        {
            if (app.scr_msg_cnt[line] == 0 || app.scr_msg[line] is not { } text)
                continue;
            DrawLine(app, line, text, x, y + LineHeightNow() * line, Math.Min(letters, app.scr_msg_cnt[line]), 100);
            letters -= app.scr_msg_cnt[line];
        }
    }

    int LineHeightNow() => MessageLook.LineHeight + font_size - MessageLook.FontSize;

    void DrawLine(GameLib app, int line, string text, int x, int y, int letters, int brightness)
    {
        app.scr_keep_msg_idx2 = (short)(line + 1);
        MeasureLine(app, text, app.a_msg[line]);
        _code_drawString(app, text, 0, 0, x, y, 0, letters, col_half: brightness);
    }

    /// <summary>An arrow asks for the next page.</summary>
    void DrawPageEnd(GameLib app)
    {
        const int Arrow = 141;
        if (app.scr_hensu[Hensu.MenuOpen] != 0 || !AsksForNextPage(app))
            return;
        if (app.scr_tbox_msg_flg != 0)
            draw_ptn_subF(app, Arrow, 825, 354 + app.curMov, 100, 100, 0);
        else
            draw_ptn_subF(app, Arrow, 970, screen_ofy + 566 + app.curMov, 100, 100, 0);
    }

    void CountToLog(GameLib app)
    {
        if (app.scr_msg_draw_chk == 0)
            return;
        app.scr_msg_draw_chk = Math.Min(app.scr_msg_draw_chk, MessageLook.FramesToLog);
        if (IsPictureHeld(app))
            return;
        if (app.scr_msg_draw_chk == 1)
        {
            if (!scr_name_draw_chk(app))
                (app.name_win_chg, app.now_scr_msg[0]) = (NoName, ""); // the last speaker's, who doesn't say this
            Array.Copy(app.now_scr_msg, app.save_now_scr_msg, app.now_scr_msg.Length);
            msg_rireki_set(app);
        }
        app.scr_msg_draw_chk--;
    }

    // Speaker

    public void scr_name_draw(GameLib app)
    {
        const int Plate = 221, X = 108, NameTop = 8, WithoutColour = 12, Room = 176;
        if (!scr_name_draw_chk(app) || (!app.mov_next_flg && IsCoveredByEffect(app)))
            return;
        if (app.name_win_cod != NoName)
            app.name_win_cod_old = app.name_win_cod;
        app.name_win_chg = app.name_win_idx;
        var name = get_chr_name(app, app.name_win_idx);
        var y = screen_ofy + MessageLook.Top;
        draw_ptn(app, Plate, X, y);
        setFont(0, MessageLook.PlateFontSize);
        if (str_getWidth(name) is > Room and var width)
            setFont(0, MessageLook.PlateFontSize * Room / width); // a long name stays between the ornaments
        var nameTop = NameTop + (MessageLook.PlateFontSize - font_size) / 2;
        var colour = chk_name_col_idx(app, app.name_win_idx, 1);
        __setColor(app, HalfWhite(chr_name_col[(uint)colour < (uint)chr_name_col.Length ? colour : WithoutColour]));
        (app.huti_col, app.huti_alpha) = (Rgb.Black, 255);
        drawString_sub(app, name, X + get_ptn_width(app, Plate) / 2, y + nameTop, TextFlg.Outlined | TextFlg.Centred);
        setFont(0, MessageLook.FontSizeAfter);
        // The log has his name already when he said the last lines too.
        app.now_scr_msg[0] = app.keep_scr_name_idx != -1 && chk_name_col_idx(app, app.keep_scr_name_idx, 0) == chk_name_col_idx(app, app.name_win_idx, 0) ? "" : name;
    }

    /// <summary>Light enough for the dark plate, and one still knows him by his colour.</summary>
    static int HalfWhite(int colour) => ((colour & 0xFEFEFE) >> 1) + 0x808080;

    public bool scr_name_draw_chk(GameLib app) => app.name_win_idx != -1 && (app.name_win_cod != NoName || app.name_win_cod_old != NoName);

    /// <summary>The speaker, or his colour (colmode 1).</summary>
    public int chk_name_col_idx(GameLib app, int name_idx, int colmode)
    {
        const int AllAbove = 999;
        foreach (var row in name_col_tbl)
            if (row[0] == name_idx || (row[1] == AllAbove && colmode == 1 && name_idx > row[0]))
                return row[^1];
        return name_idx;
    }

    // The question above a choice, and the last page until the next one has text

    /// <summary>Draws kept lines whole. Their commands do nothing.</summary>
    public void drawTextScrMsg(GameLib app, string?[] smsg, string?[] amsg, int x, int y, int ofy)
    {
        const int AllLetters = 0xFFFD;
        var (options, layout, noted) = (app.uin_cnt, app.uin_cnt_max, app.scr_keep_msg_idx2);
        (app.uin_cnt_max, app.scr_keep_msg_idx2) = (0, -1);
        for (var line = 0; line < smsg.Length; line++)
        {
            if (string.IsNullOrEmpty(smsg[line]) || smsg[line]!.Contains("%@"))
                continue;
            app.cur_msg_len = (short)str_getWidth(amsg[line]);
            _code_drawString(app, smsg[line]!, 0, 0, x, y + (ofy + font_size - MessageLook.FontSize) * line, 0, AllLetters);
        }
        (app.uin_cnt, app.uin_cnt_max, app.scr_keep_msg_idx2) = (options, layout, noted);
    }

    public void setSelScrMsg(GameLib app, string?[] smsg, string?[] amsg)
    {
        flagDrawSelScrMsg = false;
        smsg.CopyTo(sel_scr_msg, 0);
        amsg.CopyTo(sel_a_msg, 0);
    }

    public void clearSelScrMsg(GameLib app)
    {
        flagDrawSelScrMsg = false;
        Array.Clear(sel_scr_msg);
        Array.Clear(sel_a_msg);
    }

    public void initSelScrMsg(GameLib app) => clearSelScrMsg(app);
    public void setDrawSelScrMsg(GameLib app) => flagDrawSelScrMsg = true;
    public void clearDrawSelScrMsg(GameLib app) => flagDrawSelScrMsg = false;
    public bool isDrawSelScrMsg(GameLib app) => flagDrawSelScrMsg;

    /// <summary>The window is drawn; else the text stands on the darkened picture.</summary>
    public bool m_IsEnableMessageWindow
    {
        get => gameLibWork.scr_flg[Flg.WindowShown] != 0;
        set => gameLibWork.scr_flg[Flg.WindowShown] = (sbyte)(value ? 1 : 0);
    }
}
