using Glb;
using RoREZ;
using RoREZ.Utility;
using Valtena.Engine;

/// <summary>Buttons and marks on the field: patterns, and their size.</summary>
file static class FieldIcon
{
    public const int Side = 72, Zoom = 75, Inset = 10, Dimmed = 25, OfLock = 80;

    public const int Open = 51, Close = 52, Menu = 57, Lock = 74, News = 203, Card = 14, CardZoom = 44;
}

/// <summary>The panel at the right edge: where it lies on a screen of the usual width, and what is in it when it is open.</summary>
static class FieldPanel
{
    public const int Left = 1025, Top = 277, Width = 84, Height = 154;

    /// <summary>Key and picture of each button, and its place within the panel.</summary>
    public static readonly (int Key, int Icon, int X, int Y)[] Buttons =
    [
        (TouchKey.WorldMap, 59, -78, -8), (TouchKey.Save, 53, 6, -8), (TouchKey.PanelMissions, 55, -78, 72), (TouchKey.Dash, 45, -78, -88),
    ];
}

/// <summary>
/// Buttons on the field, and the pad that lies on the screen while fingers are in use. Mouse and fingers see the buttons; a
/// player with keys or a pad sees them only after he has opened them, with a cursor.
/// </summary>
public partial class gameSystem
{
    /// <summary>Draws them; true when soft keys are to be drawn with them.</summary>
    bool FieldBtnDraw(GameLib app)
    {
        if (Bridge.Instance.IsActive || IsFightBeginning(app))
            return false;
        draw_btn_spc = Math.Max(draw_btn_spc - 1, 0);
        if (!IsAllowedToFieldBtnDraw(app))
            return false;
        VirtualPadDraw(app);
        if (app.efe_wait_pha != 0 || (app.efe_draw_flg & ~Efe.IsOver) is Efe.BoxOpens or Efe.BoxCloses)
            return false;
        icase_joy_act_req(SysByte.StickButtons + 4, 0); // the button that opens the shoes
        TansakuItemWindowDraw(app);
        app.gmenu_open_anime = (byte)Math.Max(app.gmenu_open_anime - 1, 0);
        KeepPanelOffLeader(app);
        var hasSoftKeys = DrawFieldMenu(app);
        app.menu_open_anime = (byte)Math.Max(app.menu_open_anime - 1, 0);
        return hasSoftKeys;
    }

    static bool IsFightBeginning(GameLib app) => app.map_effect_mode == 1 && app.efe_draw_flg == Efe.FightBegins;

    bool DrawFieldMenu(GameLib app)
    {
        const long OwnKeys = 0x7008000300;
        var isTouched = touch_pos_x[0] != -1;
        var isWalking = (app.joy & Keys.Directions) != 0 || (IsLedByTaps(app) && (isTouched || HasTapTarget(app)));
        if (isWalking && !app.menu_open_flg)
        {
            var isHidden = !AreButtonsSteady && ((app.joy | app.joyTrg) & OwnKeys) == 0 && !app.gmenu_open_flg;
            CloseFieldMenuDraw(app, isHidden);
            return !isHidden;
        }
        if (isTouched && app.joy == 0 && IsMenuOpen(app) && !nowTapMoveCancelArea && !isTapMoveCancelArea(app, touch_pos_x[0], touch_pos_y[0]))
            app.menu_open_flg = app.gmenu_open_flg = false;
        if (app.menu_open_flg)
            OpenFieldMenuDraw(app);
        else
            CloseFieldMenuDraw(app, false);
        return true;
    }

    /// <summary>Nothing keeps the buttons away now.</summary>
    public bool IsAllowedToFieldBtnDraw(GameLib app)
    {
        const int SomeWindow = 0x1, NotWithField = SysWindow.Boot | SysWindow.Title | SysWindow.Loading, OnlyField = SysWindow.Field | SysWindow.Loading;
        if (shared_data.key_spr_not_draw != 0 || app.gamPha is Pha.FarmOpen or Pha.Farm || (app.mnuFlg & MnuFlg.FullScreen) != 0)
            return false;
        var isHeld = app.gamPha == Pha.Field && (Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0 || IsAirshipMoving(app));
        if (isHeld && app.scr_hensu[Hensu.EventKind] is not (14 or 15) && app.efe_wait_pha == 0)
            return false;
        var window = shared_data.sys_window_flg;
        return shared_data.syswindow_key_on_wait > 0
            || ((window & (SomeWindow | SysWindow.FieldIsHeld)) == 0 && ((window & NotWithField) == 0 || (window & OnlyField) == SysWindow.Field));
    }

    static bool IsAirshipMoving(GameLib app) => app.air_ship_addy != 0 || app.air_ship_obj_x != 0 || app.air_ship_obj_y != 0;

    bool IsSoftKeyDraw(GameLib app)
    {
        if (Wk.menu_soft_key_draw_onetime)
            return true;
        if (IsAirshipMoving(app))
            return false;
        return (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0) || app.scr_hensu[Hensu.EventKind] is not (EventKind.BoardShip or EventKind.LeaveShip);
    }

    /// <summary>The player has a pointer, so closed buttons are of use.</summary>
    bool AreFieldButtonsShown(GameLib app) => !IsKeyPad(app);

    static bool IsFieldMenuMoving(GameLib app) => app.menu_open_anime != 0 || app.gmenu_open_anime != 0;

    static bool MayPressFieldButtons(GameLib app) => !IsFieldMenuMoving(app) && app.dialogFlg == 0 && app.fieldDialogFlg == 0;

    /// <summary>A function of the external stick (its byte in the system record) is of use in this frame, with its first or second meaning.</summary>
    void icase_joy_act_req(int idx, int type)
    {
        if (idx is >= SysByte.StickButtons and < SysByte.StickButtons + SysByte.StickButtonsLength)
            icase_joy_act_req_set(gameLibWork.sys_save[idx], type);
    }

    // The pad and the button beside the leader

    bool IsPadShown(GameLib app) => !IsLedByTaps(app) && !IsKeyPad(app);

    void VirtualPadDraw(GameLib app)
    {
        var alpha = TopMenuIconAlphaGet(app);
        if (app.gmenu_open_flg)
            alpha /= 2;
        var isMoving = app.movKey != 0 || app.IsGchrPlyMove;
        if (isMoving && app.scr_flg[Flg.Vehicle] == Vehicle.Airship)
            draw_btn_spc = 8;
        if (app.map_effect_mode == 1)
            return;
        if (!isMoving && app.ply_move_wait <= 0 && draw_btn_spc <= 0)
            select_btn_draw(app, select_btn_typ_get(app), 922 + disp_size_ofs, 468 + screen_ofy, alpha);
        if (!IsPadShown(app))
            return;
        var place = shared_data.key_disp_ofs[0];
        DrawPad(app, place.ofsX + (kadomaruFlg ? 73 : 46) - disp_size_ofs, place.ofsY + 340 + screen_ofy, alpha);
    }

    /// <summary>The pad, with the direction lit in which it is pressed.</summary>
    void DrawPad(GameLib app, int x, int y, int alpha)
    {
        const int AtRest = 2;
        var pressed = Array.IndexOf(padKeyTbl, shared_data.analog_key_dir_flg);
        var zoom = PadZoom(app);
        SprReqSub(
            shared_data.sys_tex_font[pressed < 0 ? AtRest : key_img_tbl[pressed]], x, y, 0, 0, get_sys_image_size(AtRest, 0), get_sys_image_size(AtRest, 1),
            0, 0, zoom, zoom, 0, 0, 0, alpha, 100);
    }

    /// <summary>Which button lies on the field beside the leader; 0 for none.</summary>
    public int select_btn_typ_get(GameLib app)
    {
        var talk = IsPadShown(app) ? 1 : 0;
        return app.scr_flg[Flg.Vehicle] switch
        {
            Vehicle.Airship or Vehicle.Airship2 => app.ship_btn_ctrl_typ == 1 ? 5 : talk,
            Vehicle.Ship => app.ship_btn_ctrl_typ == 1 ? 7 : talk,
            Vehicle.Ship2 => app.ship_btn_ctrl_typ == 1 ? 3 : 4,
            _ => app.ship_btn_ctrl_typ switch { 2 => 2, 3 => 6, _ => talk },
        };
    }

    public void select_btn_draw(GameLib app, int btnTyp, int wx, int wy, int alpha)
    {
        const int Talk = 1, Pattern = 8, PatternOfKey = 154;
        if (btnTyp == Pattern)
            draw_ptn_sub2(app, PatternOfKey, wx, wy, 100, 100, 0, alpha, 100);
        if (btnTyp is < Talk or >= Pattern)
            return;
        var isHeld = btnTyp == Talk && (app.joy & Keys.Confirm) != 0 && app.not_flip_cnt == 0;
        DrawCell(isHeld ? 1 : 0, isHeld ? 1 : 0, 0, 0);
        switch (btnTyp)
        {
            case 2 or 6:
                DrawCell(0, 0, 0, 1);
                break;
            case 3 or 5 or 7:
                DrawCell(0, 0, 1, 1);
                break;
            case 4:
                DrawCell(0, 0, 1, 0);
                break;
        }

        void DrawCell(int picture, int depth, int column, int row)
        {
            int width = get_sys_image_size(0, 0), height = get_sys_image_size(0, 1);
            SprReqSub(shared_data.sys_tex_font[picture], wx + depth, wy + depth, column * width, row * height, width, height, 0, 0, 100, 100, 0, 0, 0, alpha, 100);
        }
    }

    /// <summary>While a window is open, touches around the pad close it.</summary>
    void RequestPadArea(GameLib app)
    {
        const int Side = 540;
        if (IsPadShown(app))
            sys_key_req(TouchKey.PadArea, -screen_ofx, VirtualScreen.Height + screen_ofy - Side, Side, Side);
    }

    // The small menu of round buttons

    /// <summary>Its ground, with the frame around the place that buttons have.</summary>
    void MenuBaceDraw(GameLib app, int x, int y, int width, int height, int alpha)
    {
        const int Frame = 5;
        window_draw(app, x - Frame, y - Frame, width + 2 * Frame, height + 2 * Frame, WindowStyle.Ornate, WindowPart.GroundAndFrame, 100, alpha);
    }

    /// <summary>How far the closed menu lies left of its place: beside a rounded corner, or away while the shoes are open.</summary>
    int GetFieldBtnCenterOfs(GameLib app, int isCloseMode)
        => kadomaruCenterOfsXGet(app) - (isCloseMode != 0 ? AwayFromSearchWindow(app) : 0);

    /// <summary>While the window of the shoes is open, the buttons below it have gone to the right.</summary>
    static int AwayFromSearchWindow(GameLib app)
    {
        const int Way = 200;
        if (app.gmenu_open_anime == 0)
            return app.gmenu_open_flg ? Way : 0;
        return (int)Common.ExponentValueGet(Way, app.gmenu_open_flg ? FieldMenuMove.Frames - app.gmenu_open_anime : app.gmenu_open_anime, FieldMenuMove.Frames);
    }

    void CloseFieldMenuDraw(GameLib app, bool shortCutKeySelect)
    {
        const int CancelArea = 1;
        if (shortCutKeySelect || app.c_menu_return[0] == 0 || app.gamPha == Pha.Battle || app.mnuFlg != 0
            || (!AreFieldButtonsShown(app) && app.menu_open_anime == 0))
            return;
        var left = screen_ofx - GetFieldBtnCenterOfs(app, 1) + FieldPanel.Left + PanelAside.X;
        var wider = (int)Common.ExponentValueGet(80, app.menu_open_anime, FieldMenuMove.Frames);
        var higher = (int)Common.ExponentValueGet(98, app.menu_open_anime, FieldMenuMove.Frames);
        int x = left - wider, y = screen_ofy + FieldPanel.Top + PanelAside.Y - higher, alpha = get_top_field_menu_icon_alpha2(app);
        if (AreButtonsFadedAway(app) && !IsFieldMenuMoving(app))
            return; // where nothing is seen, a click means the ground
        setTapMoveCancelArea(app, CancelArea, x, y, 100 + wider, 160 + higher);
        MenuBaceDraw(app, x, y, FieldPanel.Width + wider, FieldPanel.Height + higher, alpha);
        DrawToggle(app, FieldIcon.Open, left + 7, y + 10, alpha, !IsFieldMenuMoving(app) && !IsPanelSliding && AreSoftKeysFree);
        if (!IsFieldMenuMoving(app) && HasMissionNews(app))
            draw_ptn_sub2(app, FieldIcon.News, x, y, FieldIcon.Zoom, FieldIcon.Zoom, 0, alpha, 100);
    }

    /// <summary>Nothing has taken the soft keys.</summary>
    bool AreSoftKeysFree => (shared_data.sys_window_flg & 0x400) == 0;

    void DrawToggle(GameLib app, int icon, int x, int y, int alpha, bool isKey)
    {
        const int Width = 72, Height = 50;
        var depth = draw_win_cur_area(app, x, y, Width, Height, WindowStyle.Entry, 1, 100, alpha, isKey ? TouchKey.Second : TouchKey.None, 0, 0, 0, 0);
        int iconX = x + (Width - get_ptn_width(app, icon) * FieldIcon.Zoom / 100) / 2, iconY = y + (Height - get_ptn_height(app, icon) * FieldIcon.Zoom / 100) / 2;
        draw_ptn_sub2(app, icon, iconX + depth, iconY + depth, FieldIcon.Zoom, FieldIcon.Zoom, 0, alpha, 100);
    }

    void OpenFieldMenuDraw(GameLib app)
    {
        const int CancelArea = 1;
        int left = screen_ofx - kadomaruCenterOfsXGet(app) + FieldPanel.Left + PanelAside.X, top = screen_ofy + FieldPanel.Top + PanelAside.Y;
        var time = FieldMenuMove.Frames - app.menu_open_anime;
        var wider = (int)Common.ExponentValueGet(84, time, FieldMenuMove.Frames);
        var higher = (int)Common.ExponentValueGet(98, time, FieldMenuMove.Frames);
        int x = left - wider, y = top - higher, width = wider + FieldPanel.Width, height = higher + FieldPanel.Height;
        setTapMoveCancelArea(app, CancelArea, left - FieldPanel.Width, top - 98, 230, 330);
        MenuBaceDraw(app, x, y, width, height, 100);
        setClipPush();
        setClip(x, y, width, height);
        var isStill = MayPressFieldButtons(app);
        DrawToggle(app, FieldIcon.Close, left + 5, top - 83, 100, isStill);
        if (isStill)
            RequestPadArea(app);
        foreach (var (key, icon, buttonX, buttonY) in FieldPanel.Buttons)
            DrawFieldButton(app, key, icon, left + buttonX, top + buttonY);
        setClipPop();
    }

    bool HasMissionNews(GameLib app) => !IsFieldMenuLock(app) && IsPanelMissionCleared(app);

    bool IsFieldButtonLocked(GameLib app, int key) => key switch
    {
        TouchKey.WorldMap => app.scr_flg[Flg.WorldMap] == 0,
        TouchKey.Save => IsFieldMenuLock(app) || IsSavingForbidden(app),
        TouchKey.PanelMissions => IsFieldMenuLock(app),
        _ => false,
    };

    void DrawFieldButton(GameLib app, int key, int icon, int x, int y)
    {
        var isLocked = IsFieldButtonLocked(app, key);
        var isDim = isLocked || (key == TouchKey.Dash && app.scr_hensu[Hensu.DashShoes] == 0);
        var depth = draw_win_cur_area(
            app, x, y, FieldIcon.Side, FieldIcon.Side, StyleUnderCursor(app, key), 1, 100, 100, MayPressFieldButtons(app) ? key : TouchKey.None, 0, 0, 0, 0);
        int iconX = x + FieldIcon.Inset + depth, iconY = y + FieldIcon.Inset + depth;
        draw_ptn_sub2(app, icon, iconX, iconY, FieldIcon.Zoom, FieldIcon.Zoom, 0, isDim ? FieldIcon.Dimmed : 100, 100);
        if (isLocked)
            draw_ptn_sub2(app, FieldIcon.Lock, iconX, iconY, FieldIcon.Zoom, FieldIcon.Zoom, 0, 100, FieldIcon.OfLock);
        if (key == TouchKey.PanelMissions && HasMissionNews(app))
            draw_ptn_sub2(app, FieldIcon.News, x, y, FieldIcon.Zoom, FieldIcon.Zoom, 0, 100, 100);
    }

    int StyleUnderCursor(GameLib app, int key)
        => IsLit(app, TouchKey.None, IsMenuOpen(app) && app.hard_key_now == key - TouchKey.First) ? WindowStyle.LitEntry : WindowStyle.Entry;

    /// <summary>The button of the main menu.</summary>
    void FieldMenuBtnDraw(GameLib app, int wx, int wy)
    {
        if (IsFightBeginning(app) || (!AreFieldButtonsShown(app) && !app.menu_open_flg && app.menu_open_anime == 0))
            return;
        wx += AwayFromSearchWindow(app) + PanelAside.X;
        wy += PanelAside.Y;
        var (alpha, isLocked) = (get_top_field_menu_icon_alpha2(app), IsFieldMenuLock(app));
        var key = app.dialogFlg == 0 && AreSoftKeysFree && !AreButtonsFadedAway(app) ? TouchKey.Back : TouchKey.None;
        var depth = draw_win_cur_area(
            app, wx, wy, FieldIcon.Side, FieldIcon.Side, StyleUnderCursor(app, TouchKey.MainMenu), 1, 100, alpha, key, 0, 0, 0, 0);
        int x = wx + depth, y = wy + depth;
        draw_ptn_sub2(app, FieldIcon.Menu, x + FieldIcon.Inset, y + FieldIcon.Inset, FieldIcon.Zoom, FieldIcon.Zoom, 0, alpha, isLocked ? FieldIcon.Dimmed : 100);
        if (isLocked)
            draw_ptn_sub2(app, FieldIcon.Lock, x + FieldIcon.Inset, y + FieldIcon.Inset, FieldIcon.Zoom, FieldIcon.Zoom, 0, alpha, FieldIcon.OfLock);
        else if (SubQuestClearCheck(app, false, false))
            draw_ptn_sub2(app, FieldIcon.News, x, y, FieldIcon.Zoom, FieldIcon.Zoom, 0, alpha, 100);
        else if (IsPlayRoulette(app))
            draw_ptn_sub2(app, FieldIcon.Card, x, y, FieldIcon.CardZoom, FieldIcon.CardZoom, 0, alpha, 100); // as in the menu: nobody has to go there
    }

    // How strongly the buttons show, in percent: they fade while the player walks

    public int get_top_field_menu_icon_alpha(GameLib app) => app.sys_save[SysByte.ButtonAlpha] * app.cock_draw_alpha / 100;

    /// <summary>While the player walks, and shortly after.</summary>
    static bool AreButtonsFadedAway(GameLib app) => !app.menu_open_flg && !AreButtonsSteady && app.cock_half_wait <= CockpitFade.IdleFrames / 2;

    /// <summary>The same for the buttons that go away altogether.</summary>
    public int get_top_field_menu_icon_alpha2(GameLib app)
    {
        const int Hidden = CockpitFade.IdleFrames / 2;
        if (app.menu_open_flg)
            return 100;
        if (AreButtonsSteady)
            return app.sys_save[SysByte.ButtonAlpha];
        int rest = Math.Clamp(app.cock_half_wait - Hidden, 0, Hidden);
        return app.cock_draw_alpha * rest / Hidden * app.sys_save[SysByte.ButtonAlpha] / 100;
    }

    /// <summary>Once a frame: moves the fade on. Answers how strongly the pad shows.</summary>
    public int TopMenuIconAlphaGet(GameLib app)
    {
        const int Faded = 40, Step = 10;
        if (IsMenuOpen(app))
            return app.sys_save[SysByte.PadAlpha];
        app.cock_draw_alpha = (sbyte)(app.cock_half_wait < CockpitFade.IdleFrames
            ? Math.Max(app.cock_draw_alpha - Step, Faded)
            : Math.Min(app.cock_draw_alpha + Step, 100));
        return app.sys_save[SysByte.PadAlpha] * app.cock_draw_alpha / 100;
    }
}
