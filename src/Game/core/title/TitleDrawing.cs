static class TitleFrames
{
    /// <summary>Frames of the fade from black, and then of the logo's.</summary>
    public const int Fade = 90, Logo = 60;

    /// <summary>While more frames than these are left of the logo's, only it and the backdrop are seen.</summary>
    public const int LogoAlone = 9;
}

file static class TitleButton
{
    /// <summary>Rows of buttons, and how much taller a button's touch area is.</summary>
    public const int UpperRow = 450, LowerRow = 513, Margin = 8;
}

file static class Splash
{
    public const int Picture = 12;
}

/// <summary>The title's picture: backdrop, logo, the request to press something, six buttons, and the contact button.</summary>
public partial class gameSystem
{
    public void TitleDraw(GameLib app)
    {
        if (!app.titleCtrlEnd)
            return;
        draw_title_back(app);
        if (app.logo_cnt != -1 || app.tapStartFlg)
            return;
        __setColor(app, Rgb.White);
        setHutiColor(app, Rgb.Black, 255);
        setShadowColor(app, Rgb.Black, 255);
        DrawTitleButtons(app);
        if (IsTitleUp(app))
            news_window_ctrl();
        if (otoiawase_wait == 0)
            DrawContactButton(app);
        sys_key_req_num_tag(TitleEntry.SocialPage, 1);
        if (app.fade_cnt >= 1)
        {
            BeginNextLayer();
            VeilScreen(app.fade_cnt * 255 / TitleFrames.Fade);
        }
    }

    /// <summary>Both fades are over: the title can be used.</summary>
    static bool IsTitleUp(GameLib app) => app.fade_cnt == 0 && app.titleAnimTime == 0;

    void DrawTitleButtons(GameLib app)
    {
        DrawButton("ニューゲーム", 436, TitleButton.UpperRow, TitleEntry.NewGame);
        DrawButton("ロードゲーム", 648, TitleButton.UpperRow, TitleEntry.Load, app.ttlDsp == 0);
        DrawButton("オプション", 860, TitleButton.UpperRow, TitleEntry.Options);
        DrawButton("自動セーブから", 436, TitleButton.LowerRow, TitleEntry.AutoSave, game_q_save_data == 0);
        DrawButton("ヘルプ", 648, TitleButton.LowerRow, TitleEntry.Help);
        DrawButton("レビュー", 860, TitleButton.LowerRow, TitleEntry.Review, Binding.Platform.ReviewPage.Length == 0);

        void DrawButton(string label, int x, int y, int entry, bool isUnavailable = false)
            => draw_ptn_key2(app, label, x, y, KeyOnTitle(app, TitleEntry.Keys[entry]), entry, app.selNum, isUnavailable ? 1 : 0);
    }

    /// <summary>Under a message the buttons are no keys.</summary>
    static int KeyOnTitle(GameLib app, int key) => app.titleDataLoadErr ? 0 : key;

    void DrawContactButton(GameLib app)
    {
        const int Plain = 0x8000, Highlighted = 0x808000;
        const int Width = 180, Height = 34; // of the picture
        const int Grey = 25, GreyUnderCursor = 55, GreyText = 0xA6A6A6;
        int x = 25 - screen_ofx, y = screen_ofy + 5;
        var isCurrent = IsLit(app, TitleEntry.ContactKey, app.selNum == TitleEntry.Contact);
        sys_key_req_num_tag(TitleEntry.Contact, 1);
        var isAvailable = Binding.Platform.ContactPage.Length > 0;
        var pressed = draw_win_cur_area(
            app, x, y, Width, Height, isCurrent ? Highlighted : Plain, 1, isAvailable ? 100 : isCurrent ? GreyUnderCursor : Grey, KeyOnTitle(app, TitleEntry.ContactKey),
            0, -TitleButton.Margin, 0, 2 * TitleButton.Margin);
        old_font_size = font_size = 18;
        __setColor(app, isAvailable ? Rgb.White : GreyText);
        drawString_sub(app, "攻略/お問合せ", x + Width / 2 + pressed, y + 7 + pressed, TextFlg.Centred | TextFlg.Outlined);
    }

    public void draw_title_back(GameLib app) => DrawTitleBack(app, isLogoFading: true);

    /// <summary>The title's picture under its screens.</summary>
    public void draw_title(GameLib app, int isLogoOff) => DrawTitleBack(app, isLogoOff == 0);

    void DrawTitleBack(GameLib app, bool isLogoFading)
    {
        clip_enable_flg = false;
        SprReqSubZoomF(shared_data.all_img[ImageSlot.Title], -125, -64, -1, 0, 0, 0, 0, 0, 1, 1, 0, 0, 0, 100, 100);
        clip_enable_flg = true;
        app.logo_cnt = -1;
        if (isLogoFading && app.titleAnimTime < TitleFrames.Logo && app.gamPha != Pha.NewGame)
            FadeLogo(app, Math.Min((TitleFrames.Logo - app.titleAnimTime) / 40f, 1));
        if (app.titleAnimTime > TitleFrames.LogoAlone)
            return;
        if (app.tapStartFlg)
            DrawTapPrompt(app);
        if (app.gamPha is not (55 or Pha.NewGame))
            copy_write_draw(app, 568, screen_ofy + 608, 17);
    }

    void DrawTapPrompt(GameLib app)
    {
        var pulse = (int)(31 * MathF.Sin(toRadians(2 * (app.sysTim / 2 % 91))));
        draw_ptn_sub2(
            app, SheetStart.TitlePrompt, 568 - get_ptn_width(app, SheetStart.TitlePrompt) / 2, screen_ofy + 440, 100, 100, 0, 100 - 4 * app.titleAnimTime, 100 - pulse);
    }

    /// <summary>The line about the game's rights, centred on x.</summary>
    public void copy_write_draw(GameLib app, int x, int y, int fsize)
    {
        var kept = font_size;
        font_size = fsize;
        setHutiColor(app, Rgb.Black, 255);
        var width = str_getWidth(CopyRight.Copyright);
        y -= fsize * 3 / 2;
        __setColor(app, Rgb.Black);
        drawString_sub(app, CopyRight.Copyright, x, y + 1, TextFlg.Centred | TextFlg.Outlined);
        __setColor(app, Rgb.White);
        drawString_sub(app, CopyRight.Copyright, x, y, TextFlg.Centred | TextFlg.Outlined);
        font_size = 2 * fsize;
        drawString_sub(app, CopyRight.maruc, x - fsize / 3 - width / 2, y - fsize / 3, TextFlg.Outlined);
        font_size = kept;
    }

    /// <summary>The backdrop of the menus, over the title.</summary>
    public void title_menu_back(GameLib app)
    {
        if (MenuActTimeEndChk(app) && app.title_menu_end_flg != 0)
            return;
        draw_menu_back(app, -1, 0);
        app.menuBackFadeTime -= (short)Math.Sign(app.menuBackFadeTime);
    }

    // The splash.

    /// <summary>The picture covers a wide screen, too: then it loses a little above and below.</summary>
    public void init_start_draw(GameLib app, int mode)
    {
        FillScreen(app, Rgb.White);
        var zoom = screen_width / 1136f;
        clip_enable_flg = false;
        SprReqSubZoomF(
            shared_data.sys_tex_font[Splash.Picture], -screen_ofx, 320 - 320 * zoom, -1, 0, 0, 0, 0, 0, 1.109375f * zoom, 1.25f * zoom, 0, 0, 0, 100, 100);
        clip_enable_flg = true;
    }

    public void init_start_end()
    {
        deleteTexture2(shared_data.sys_tex_font[Splash.Picture]);
        shared_data.sys_tex_font[Splash.Picture] = -1;
        AskToUnload();
    }
}
