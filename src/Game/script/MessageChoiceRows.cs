using GDATA;

/// <summary>Places of the options.</summary>
file static class ChoiceLook
{
    public const int FontSize = 20, Step = 80, StepOfOffer = 60, OfferBelow = 312, TextInRow = 8, QuestionX = 160;
    public const int BandX = 40, BandWidth = 1056, BandHeight = 34, BandInRow = 4, TouchHeight = 42;
}

/// <summary>The options of a message, on the darkened picture above the window.</summary>
public partial class gameSystem
{
    void DrawChoice(GameLib app, int questionY)
    {
        // The options are there at once.
        app.scr_msg_put_cnt = app.scr_msg_cnt_max;
        var options = Math.Max(1, app.sel_cnt / 2);
        if (IsBoxShown(app))
        {
            LeaveOptionsToScreen(app, options);
            return;
        }
        var isShop = app.scr_msg_shop_msg_flg != 0;
        var isPlain = !isShop && app.scr_tbox_msg_flg == 0 && app.mes_quest_data_draw == 0;
        if (isPlain || app.mes_quest_data_draw != 0)
            DarkenForChoice(app);
        if (app.yad_plate_flg != 0 || app.gold_plate_flg != 0 || (isShop && app.scr_hensu[Hensu.ShopKind] != 5))
            DrawMoney(app, isShop && app.scr_hensu[Hensu.ShopKind] == 3);
        if ((isShop || app.yad_plate_flg != 0) && app.scr_hensu[Hensu.ShopKeeper] is >= 0 and var keeper && keeper < GDAT.shop_sel_msg_tbl.GetLength(0))
        {
            var kind = app.yad_plate_flg != 0 ? 0 : app.scr_hensu[Hensu.ShopKind] switch { 0 => 1, 1 => 2, _ => 3 };
            DrawPrompt(app, GDAT.shop_sel_msg_tbl[keeper, kind], questionY);
        }
        else if (isPlain && m_IsEnableMessageWindow && QuestionLines(app) == 0)
            drawTextScrMsg(app, sel_scr_msg, sel_a_msg, ChoiceLook.QuestionX, app.msg_locate_old_y, 32);
        DrawOptions(app, options, isShop, questionY);
    }

    /// <summary>The screen of a treasure box has buttons for them.</summary>
    static void LeaveOptionsToScreen(GameLib app, int options)
    {
        for (var option = 0; option < options; option++)
            Array.Fill(app.uin_posi[option], (short)1);
        app.uin_cnt = (short)(2 * options);
    }

    /// <summary>Lines of the question that the page itself asks; without one, what was said last stands there.</summary>
    static int QuestionLines(GameLib app)
    {
        var lines = 0;
        for (var line = 0; line <= Math.Min(app.scr_msg_line, app.scr_msg.Length - 1); line++)
            if (app.a_msg[line].Length > 0 && app.scr_msg[line]?.Contains("%@") == false)
                lines++;
        return lines;
    }

    void DarkenForChoice(GameLib app)
    {
        back_mesh_draw(app, Veil.OfAnswers, 100);
        if (m_IsEnableMessageWindow && app.mes_quest_data_draw == 0)
            DrawMessageFrame(app);
    }

    void DrawPrompt(GameLib app, string prompt, int y)
    {
        kerningOff = true;
        __setColor(app, Rgb.White);
        drawString_sub(app, prompt, ChoiceLook.QuestionX, y, 0);
        kerningOff = false;
    }

    /// <summary>What the party has to pay with, on a plate at the top right.</summary>
    void DrawMoney(GameLib app, bool isGuild)
    {
        const int Gold = 249, GuildCoins = 250;
        window_draw(app, 848, -screen_ofy, 210, 42, WindowStyle.Ornate, WindowPart.DenseGroundAndFrame, 100, 100);
        draw_ptn(app, isGuild ? GuildCoins : Gold, isGuild ? 868 : 854, 6 - screen_ofy);
        setFont(0, 22);
        __setColor(app, Rgb.White);
        drawStringRight_sub(app, NumKeta(sint_get(app, app.scr_hensu, isGuild ? Hensu.GuildCoins : Hensu.Gold), 0), 1030, 9 - screen_ofy, 0);
        setFont(0, 24);
    }

    void DrawOptions(GameLib app, int options, bool isShop, int questionY)
    {
        var isOffer = app.mes_quest_data_draw != 0;
        var step = isShop ? 88 : isOffer ? ChoiceLook.StepOfOffer : ChoiceLook.Step;
        var first = isShop ? 283 - 36 * options
            : !m_IsEnableMessageWindow ? (606 - step * (options - 1)) / 2 + 6
            : options switch { 1 => 240, 2 => 220, 3 => 180, 4 => 140, _ => 340 - 50 * options };
        first += isOffer ? ChoiceLook.OfferBelow : app.msgDrawFlg ? 0 : 48;
        if (isOffer)
            questionY = first - 8 - 32 * QuestionLines(app); // there is no window
        var option = 0;
        for (var line = 0; line <= Math.Min(app.scr_msg_line, app.scr_msg.Length - 1); line++)
        {
            if (app.scr_msg[line] is not { Length: > 0 } text)
                continue;
            if (!text.Contains("%@"))
            {
                DrawLine(app, line, text, ChoiceLook.QuestionX, questionY + 32 * line, app.scr_msg_cnt[line], 100);
                continue;
            }
            DrawOption(app, option, line, text, first + step * option, isOffer);
            option++;
        }
        if (app.kaiwa_sel_flg != 0)
            DrawTimeLeft(app, first + step * options - ChoiceLook.BandHeight);
    }

    /// <summary>Below the answers a line runs out from both sides.</summary>
    void DrawTimeLeft(GameLib app, int y)
    {
        const int Height = 8, Rim = 2, Dark = 0xC0 << 24, Light = 0xFF << 24 | 0xFFD75E;
        var (left, right) = BesideFaces(app, isOffer: false);
        var half = (right - left) / 2 * Math.Max(TimeToAnswer - app.kaiwa_time, 0) / TimeToAnswer;
        fillRectRGB(left, y, right - left, Height, Dark, 0, 0);
        if (half > 0)
            fillRectRGB((left + right) / 2 - half, y + Rim, 2 * half, Height - 2 * Rim, Light, 0, 0);
    }

    void DrawOption(GameLib app, int option, int line, string text, int y, bool isOffer)
    {
        var isClosed = isOffer && option == 0 && IsOfferWithoutGoal(app);
        var key = TouchKey.First + option;
        var pressed = IsKeyOshikomi(app, key) ? 3 : 0;
        var isLit = IsLit(app, key, option == app.sel_idx);
        var (left, right) = BesideFaces(app, isOffer);
        window_draw(
            app, left, y + ChoiceLook.BandInRow + pressed, right - left, ChoiceLook.BandHeight,
            isLit ? WindowStyle.Bar | WindowStyle.Lit : WindowStyle.Bar, WindowPart.Frame, 100, 100);
        if (app.rireki_disp_flg == 0 && !isClosed)
            sys_key_req(key, 0, y, VirtualScreen.Width, ChoiceLook.TouchHeight);

        setFont(0, ChoiceLook.FontSize);
        MeasureLine(app, text, app.a_msg[line]);
        var x = (left + right) / 2 - (text.Contains("%G") ? 0 : app.cur_msg_len / 2);
        app.scr_keep_msg_idx2 = -1; // the log has the question, not the options
        app.quest_gray_flg = isClosed;
        _code_drawString(app, text, 0, 0, x + pressed, y + ChoiceLook.TextInRow + pressed, 0, 0, col_half: IsSelectable(app, option) ? 100 : 50);
        app.quest_gray_flg = false;
        setFont(0, 24);
    }

    /// <summary>Where the bands begin and end: nobody looks at the player through an answer.</summary>
    static (int Left, int Right) BesideFaces(GameLib app, bool isOffer)
    {
        const int Face = 336, LeftPlace = 1, RightPlace = 2;
        return (ChoiceLook.BandX + Width(LeftPlace), ChoiceLook.BandX + ChoiceLook.BandWidth - Width(RightPlace));

        int Width(int place) => !isOffer && app.bupImg[place] is var who && who != 0 && !PortraitNumbers.IsPicture(who) ? Face : 0;
    }
}
