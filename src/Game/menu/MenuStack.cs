/// <summary>The core's dialog: a band with up to four lines.</summary>
file static class DialogLook
{
    public const int WaitMark = 141, FullyOpen = 5, Top = 220, Height = 216, FirstLine = 314, LinePitch = 28, Title = 201, FontSize = 24, UsualSize = 18, Icon = 40;
    public const int PaleGold = 0xFFD622;
}

/// <summary>The core's own menus, one over the other, and its dialog.</summary>
public partial class gameSystem
{
    /// <summary>No menu is open.</summary>
    void menu_init() => menu_work_init();

    /// <summary>Closes the menu on top. The keys of the screen count again at once.</summary>
    public void kill_menu(GameLib app)
    {
        if (delegate_idx > 0)
            Array.Clear(menu_func_tbl[--delegate_idx]);
        sys_key_req_wait = 0;
    }

    /// <summary>Steps until the menu on top has come or gone, and by how much they change; 0 when it stands.</summary>
    public int menu_fade_time, menu_fade_add_time;

    /// <summary>Who is being drawn: 0 a menu that stands, 1 the one below a fade, 2 the one that fades.</summary>
    public int menu_fade_add_flg;

    /// <summary>Opens a menu over the others. With ten of them open, nothing.</summary>
    public void add_menu(Action<GameLib>? control, Action<GameLib>? draw, Action<GameLib>? goBack, Action<GameLib>? afterFade)
    {
        if (delegate_idx == menu_func_tbl.Length || Array.Exists(menu_func_tbl[delegate_idx], static step => step != null))
            return;
        (menu_func_tbl[delegate_idx][0], menu_func_tbl[delegate_idx][1], menu_func_tbl[delegate_idx][2], menu_func_tbl[delegate_idx][3])
            = (control, draw, goBack, afterFade);
        delegate_idx++;
    }

    /// <summary>Runs one of the four steps of the menu on top: 0 control, 1 drawing, 2 the way back, 3 after its fade.</summary>
    public void menu_exec(GameLib app, int idx)
    {
        const int Draws = 1, AfterFade = 3;
        if (delegate_idx == 0)
            return;
        if (idx == Draws && menu_fade_time != 0)
        {
            var (before, step) = (menu_fade_time, menu_fade_add_time);
            menu_fade_time += step;
            if (step == 0 || menu_fade_time == 0 || Math.Sign(menu_fade_time) != Math.Sign(before))
            {
                menu_fade_time = 0;
                menu_func_tbl[delegate_idx - 1][AfterFade]?.Invoke(app);
            }
            else
                DrawMenuBelow(app);
        }
        if (delegate_idx > 0) // a menu that has faded may close itself
            menu_func_tbl[delegate_idx - 1][idx]?.Invoke(app);
        menu_fade_add_flg = 0;
    }

    /// <summary>It shines through, and its keys are none.</summary>
    void DrawMenuBelow(GameLib app)
    {
        if (delegate_idx > 1)
        {
            (app.sys_key_req_cancel, menu_fade_add_flg) = (true, 1);
            menu_func_tbl[delegate_idx - 2][1]?.Invoke(app);
            app.sys_key_req_cancel = false;
        }
        menu_fade_add_flg = 2;
    }

    /// <summary>Opens the core's own dialog with a text; "rewrite" draws the open one.</summary>
    public void dialog(GameLib app, string bstr)
    {
        if (app.dialogFlg == 0)
            app.dialogFlg = 1;
        _setSoftLabel(app, 1, "", 0);
        _setSoftLabel(app, 0, "", 0);
        if (bstr == "rewrite")
        {
            DrawDialog(app);
            return;
        }
        app.diaStr = bstr;
        app.dialogAniTime = 0;
        app.joy_wait = 5;
        app.diaTim = app.sysTim;
    }

    void DrawDialog(GameLib app)
    {
        if (app.gamPha == Pha.Boot)
        {
            FillScreen(app, Rgb.Black);
            if (app.draw_gage_flg != 0)
                draw_gage(app, app.draw_gage_len);
        }
        else
        {
            if (app.gamPha == Pha.Field)
                paint_scr(app);
            if (app.dialogSuspendWait)
                return;
            DrawDialogBand(app);
        }
        DrawDialogTexts(app);
    }

    void DrawDialogBand(GameLib app)
    {
        const int MostDimmed = 229, PlainKinds = 3;
        __setColor(app, Rgb.Black, app.dialogAniTime * MostDimmed / DialogLook.FullyOpen);
        fillRect(-screen_ofx, -screen_ofy, screen_width, screen_height, 0);
        var alpha = app.dialogAniTime * 20;
        window_draw(
            app, -screen_ofx, DialogLook.Top, VirtualScreen.Width + 2 * screen_ofx, DialogLook.Height, WindowStyle.Band, WindowPart.DenseGroundAndFrame, 100, alpha);
        if (app.dialogFlg > PlainKinds)
            window_draw(app, 0, DialogLook.Top, VirtualScreen.Width, DialogLook.Height, WindowStyle.Thin, WindowPart.Frame, 100, alpha);
        draw_ptn_sub2(app, DialogLook.WaitMark, 990, 366, 100, 100, 0, alpha, 100, 0, 0, 0, 0, 360 - app.sysTim % 60 * 6);
        setShadowColor(app, Rgb.Black, 255);
        sys_key_req(TouchKey.Dialog, -screen_ofx, -screen_ofy, screen_width, screen_height);
        app.diaTim++;
    }

    void DrawDialogTexts(GameLib app)
    {
        var isBoot = app.gamPha == Pha.Boot;
        var alpha = app.dialogAniTime * 51;
        setFont(0, DialogLook.FontSize);
        __setColor(app, Rgb.White, isBoot ? 255 : alpha);
        var rise = app.diaSubStr == "" ? 0 : app.dia_sub_str[0] == "" ? DialogLook.LinePitch / 2 : DialogLook.LinePitch;
        int x = VirtualScreen.MiddleX, type = TextFlg.Centred;
        if (isBoot)
            (x, type) = ((VirtualScreen.Width - Math.Max(str_getWidth(app.diaStr), str_getWidth(app.diaSubStr))) / 2, 0);
        var (firstX, firstType) = (x, type);
        if (app.msgIcon != -1)
        {
            const int Lower = 31, IconWidth = 30, DialogAboveAll = 2;
            var left = VirtualScreen.MiddleX - (str_getWidth(app.diaStr) + IconWidth) / 2;
            var top = (dialog_draw_out == DialogAboveAll ? DialogLook.FirstLine + 44 : DialogLook.FirstLine) - rise - (app.msgIcon == Lower ? 3 : 0);
            var (width, height) = (get_ptn_width(app, app.msgIcon), get_ptn_height(app, app.msgIcon));
            draw_ptn_sub2(app, app.msgIcon, left, top, Num.Div(DialogLook.Icon * 100, width), Num.Div(DialogLook.Icon * 100, height), 0, app.dialogAniTime * 20, 100);
            (firstX, firstType, rise) = (left + IconWidth, 0, 0);
        }
        var line = DialogLook.FirstLine - rise;
        if (app.diaCodeDrawFlg)
            _code_drawString(app, app.diaStr, 0, 0, firstType == 0 ? firstX : firstX - str_getWidth(app.diaStr) / 2, line, 0, int.MaxValue);
        else
            drawString_sub(app, app.diaStr, firstX, line, firstType);
        drawString_sub(app, app.diaSubStr, x, line + DialogLook.LinePitch, type);
        __setColor(app, app.dia_sub_str_col_num == 0 ? DialogLook.PaleGold : Rgb.White, isBoot ? 255 : alpha);
        for (var extra = 0; extra < 2; extra++)
            if (app.dia_sub_str[extra] != "")
                drawString_sub(app, app.dia_sub_str[extra], x, line + (2 + extra) * DialogLook.LinePitch, type);
        __setColor(app, Rgb.White, isBoot ? 255 : alpha);
        if (app.diaTtlStr != "")
            drawString_sub(app, app.diaTtlStr, VirtualScreen.MiddleX, DialogLook.Title, TextFlg.Centred);
        setFont(0, DialogLook.UsualSize);
    }
}
