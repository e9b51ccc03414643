/// <summary>What lies over the map: the message, fills and tints of scripts, the menu's background. Notices and names have files of their own.</summary>
public partial class gameSystem
{
    /// <summary>Frames since the message window was last drawn, up to 3. Its text goes a frame later.</summary>
    int scr_msg_waku_draw = 3;

    /// <summary>Draws it all. What has not been done stays asked for.</summary>
    public void cock_disp(GameLib app)
    {
        app.map_rewrite_flg = 0;
        var asked = app.cptDrw;
        app.cptDrw = 0;
        app.cptDrw |= asked & ~cock_wrt(app, asked);
        FillView(app, ViewFill.Black, ViewFill.White, ViewFill.BlackAboveMessage, ViewFill.WhiteAboveMessage);
        if (app.efe_draw_flg != 0)
            efe_draw(app);
        if (app.rireki_disp_flg == 0)
            cock_waku_draw(app);
        map_name_ctrl(app);
        DrawFirstWords(app);
        if (app.top_msg_tbl_cnt > 0)
            top_msg_draw(app);
        if (app.rireki_disp_flg != 0)
            rireki_draw(app);
    }

    /// <summary>Draws what cptDrw asks for and answers what was done.</summary>
    public int cock_wrt(GameLib app, int flg)
    {
        const int Done = Cpt.MenuBackdrop | Cpt.Message | Cpt.MenuStack | Cpt.FieldMenu | Cpt.Portraits | Cpt.MessageText | Cpt.MenuLayer | Cpt.Fill
            | Cpt.MenuBackdrop2 | Cpt.FullScreen;
        const int WithoutMessage = Cpt.MenuBackdrop | Cpt.MenuBackdrop2 | Cpt.Fill | 0x400000 | 0x1000000;
        const int Marks = 0x80 | 0x10000000, AnswerOfMarks = 0x10002080;
        scr_msg_waku_draw = Math.Min(scr_msg_waku_draw + 1, 3);
        app.clrDrw = 0;
        var done = flg & Done;
        if ((flg & Marks) != 0)
            done |= AnswerOfMarks;
        if ((flg & Cpt.MessageText) != 0)
        {
            scr_msg_code_set(app, false);
            if (!app.mov_next_flg && (app.efe_draw_flg & ~Efe.IsOver) is Efe.Flash or Efe.CurtainOpens or Efe.CurtainCloses or (>= Efe.FadeFromBlack and <= Efe.FadeToWhite))
                flg &= ~Cpt.Message;
        }
        DrawTint(app, flg);
        FillView(app, ViewFill.BlackInPlay, ViewFill.WhiteInPlay);
        DrawMenus(app, flg);
        if ((flg & WithoutMessage) != 0 || (flg & (Cpt.Menu | Cpt.MenuStack)) == (Cpt.Menu | Cpt.MenuStack))
            flg &= (flg & WithoutMessage) != 0 ? ~(Cpt.Message | Cpt.MessageText) : ~Cpt.Message;
        DrawMessage(app, flg);
        if ((flg & Cpt.FullScreen) != 0)
        {
            TopMenuBackDraw(app);
            BeginNextLayer();
        }
        if (app.mini_map_wait > 0)
            app.mini_map_wait--;
        return done | app.clrDrw;
    }

    void DrawMenus(GameLib app, int flg)
    {
        if ((flg & Cpt.FieldMenu) != 0 && app.world_jump_flg == 0)
        {
            MenuActTimeEndChk(app);
            TopMenuDraw(app, 0, 0);
        }
        if ((flg & Cpt.MenuStack) != 0)
            menu_exec(app, 1);
        if ((flg & (Cpt.MenuBackdrop | Cpt.MenuBackdrop2 | Cpt.MenuLayer)) != 0)
            draw_menu_back(app, -1, 0);
        if ((flg & Cpt.MenuLayer) != 0)
            BeginNextLayer();
        if ((flg & Cpt.Fill) != 0)
            fillRectRGB(0, 0, VirtualScreen.Width, VirtualScreen.Height, 0xFF << 24 | shared_data.now_col & 0xFFFFFF, 0, 0);
    }

    void DrawMessage(GameLib app, int flg)
    {
        var hasWindow = (flg & Cpt.Message) != 0 || app.scr_msg_win_put_flg != 0;
        app.msgDrawFlg |= hasWindow;
        // a fill above the message would leave a strip of them
        var isFilledAbove = app.scr_flg[Flg.HideView] is ViewFill.BlackAboveMessage or ViewFill.WhiteAboveMessage;
        // the window comes together with its words
        var isComing = (flg & Cpt.MessageText) != 0 && app.msg_draw_wait > 0;
        // without the window below them they would be cut off
        var isTalking = (flg & Cpt.MessageText) != 0 && hasWindow && !isComing && (app.scr_msg_wait is MsgWait.Choice or MsgWait.Game || scr_msg_line_chg(app, 1) != 0);
        var hasText = !isComing && app.scr_tbox_msg_flg == 0 && (app.scr_hensu[Hensu.DoubleSpeed] != 0 || scr_msg_line_chg(app, 1) != 0);
        var mayHaveFrame = hasWindow && app.mes_quest_data_draw == 0 && app.scr_tbox_msg_flg == 0 && m_IsEnableMessageWindow;
        var hasFrame = mayHaveFrame && !isComing && app.scr_msg_wait switch { MsgWait.Choice => app.scr_msg_shop_msg_flg == 0, MsgWait.Game => false, _ => hasText };
        if ((flg & Cpt.Portraits) != 0 && !isFilledAbove && app.scr_hensu[Hensu.DoubleSpeed] == 0 && (isTalking || app.bup_disp_no_msg || app.bup_not_clr))
            DrawPortraits(app, hasFrame);
        if (app.mes_quest_data_draw != 0 && (flg & Cpt.MessageText) == 0)
            return;
        if (mayHaveFrame)
        {
            scr_msg_waku_draw = 0;
            if (hasFrame && app.scr_msg_wait != MsgWait.Choice)
                DrawMessageFrame(app);
        }
        if ((flg & Cpt.MessageText) == 0 || scr_msg_waku_draw == 1)
            return;
        scr_msg_draw(app);
        if (hasText && m_IsEnableMessageWindow && app.mes_quest_data_draw == 0)
            scr_name_draw(app);
    }

    // Scripts

    /// <summary>A script can hide the field under black or white while it prepares it.</summary>
    void FillView(GameLib app, params ReadOnlySpan<sbyte> kinds)
    {
        const int AboveMessage = 472;
        var kind = app.scr_flg[Flg.HideView];
        if (kind == ViewFill.None || !kinds.Contains(kind))
            return;
        var isInPlay = kind is ViewFill.BlackInPlay or ViewFill.WhiteInPlay;
        if (isInPlay ? app.mnuFlg != 0 || !IsInPlay(app) : app.scr_hensu[Hensu.MessageGameState] != 0 && app.scr_hensu[Hensu.MessageGameKind] == MessageGame.Renaming)
            return;
        var isWhite = kind is ViewFill.White or ViewFill.WhiteInPlay or ViewFill.WhiteAboveMessage;
        var height = kind is ViewFill.BlackAboveMessage or ViewFill.WhiteAboveMessage ? 2 * screen_ofy + AboveMessage : 2 * screen_ofy + VirtualScreen.Height;
        fillRectRGB(-screen_ofx, -screen_ofy, VirtualScreen.Width + 2 * screen_ofx, height, isWhite ? -1 : 0xFF << 24, 0, 0);
    }

    static bool IsInPlay(GameLib app) => app.gamPha is Pha.Field or Pha.FieldMenuOpen or Pha.PanelMissionsOpen or 29 or 82; // nothing enters the last two yet

    /// <summary>A colour over the field, which can come and go.</summary>
    void DrawTint(GameLib app, int flg)
    {
        var mode = app.scr_flg[Flg.TintMode];
        if (mode == 0 || (flg & Cpt.MenuLayer) != 0 || !IsInPlay(app))
            return;
        var color = GammaToLinear(sint_get(app, app.scr_hensu, Hensu.Tint)) & 0xFFFFFF;
        fillRect_halfRGB(
            -screen_ofx, -screen_ofy, VirtualScreen.Width + 2 * screen_ofx, VirtualScreen.Height + 2 * screen_ofy, color,
            (byte)app.scr_flg[Flg.TintAlpha] * 255 / 100, mode - 1);
        FadeTint(app);
    }

    static void FadeTint(GameLib app)
    {
        const int One = 4096;
        if (app.data_FlgHalfDrawAlphaWait <= 0)
            return;
        app.data_FlgHalfDrawAlphaWork += app.data_FlgHalfDrawAlphaAdd;
        app.scr_flg[Flg.TintAlpha] = (sbyte)(app.data_FlgHalfDrawAlphaWork / One);
        if (--app.data_FlgHalfDrawAlphaWait > 0)
            return;
        app.scr_flg[Flg.TintAlpha] = (sbyte)app.data_FlgHalfDrawAlphaObj;
        if (app.data_FlgHalfDrawAlphaObj == 0)
            app.scr_flg[Flg.TintMode] = 0;
        sint_set(app, app.scr_hensu, Hensu.TintBefore, app.data_FlgHalfDrawAlphaAdd > 0 ? sint_get(app, app.scr_hensu, Hensu.Tint) : 0);
    }

    // Menus

    public void TopMenuDraw(GameLib app, int mode, int flg)
    {
        TopMenuBackDraw(app);
        if (!TextInput.EndFlag)
            BeginNextLayer();
    }

    public void TopMenuBackDraw(GameLib app)
    {
        if (app.scut_save_flg == 0 && app.back_fade_flg == 0)
            draw_menu_back(app, 0xFFFF, 0);
        else
            draw_menu_back_alpha(
                app, app.menuFadeTime switch { > 0 and var time => (800 - 100 * time) / 8, < 0 and var time => -100 * time / 8, _ => app.back_fade_flg == 2 ? 0 : 100 }, 0, app.gamPha == Pha.Farm);
    }

    // Drawing

    /// <summary>Darkens the picture down to a height.</summary>
    public void back_mesh_draw_h(GameLib app, int height, int alpha, int alphaOfs)
    {
        BeginNextLayer();
        if (app.backMeshAlphaLockTime != 0)
        {
            app.backMeshAlphaLockTime--;
            alpha = 229;
        }
        fillRectRGB(-screen_ofx, -screen_ofy, VirtualScreen.Width + 2 * screen_ofx, height, alpha * alphaOfs / 100 << 24, 0, 0);
    }

    /// <summary>Text colours are those of the picture: nothing is converted.</summary>
    public int GammaToLinear(int gammaColorHex) => gammaColorHex;

    public void drawStringCenter(GameLib app, string str, int x, int y)
        => drawStringF(str, x + shared_data.sys_2d_ofs_x - str_getWidth(str) / 2, y + shared_data.sys_2d_ofs_y);

    // A display with a notch, and how far things stay away from its edges and its middle
    public bool IsIPhoneXMode() => iphoneX == 1;
    public int iPhoneXOfsXGet(GameLib app) => IsIPhoneXMode() ? 60 : 0;
    public int iPhoneXOfsYGet(GameLib app) => IsIPhoneXMode() ? 60 : 0;
    public int iPhoneXCenterOfsXGet(GameLib app) => is701SH == 1 ? 84 : IsIPhoneXMode() ? 54 : 0;
    public int iPhoneXCenterOfsYGet(GameLib app) => IsIPhoneXMode() ? 25 : 0;

    /// <summary>The picture is about 1386 units wide, or wider.</summary>
    public bool ScreenWidth1386verChk(GameLib app) => screen_ofx > 125;

    public void share_draw(GameLib app) { }
    public void world_map_draw(GameLib app) { }
}
