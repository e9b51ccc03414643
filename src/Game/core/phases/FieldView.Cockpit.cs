using GDATA;
using Glb;
using Valtena.Engine;

/// <summary>Icons of buttons.</summary>
file static class CockpitIcon
{
    public const int Back = 38, Title = 80, DoubleSpeed = 76, PlainSpeed = 75;
}

/// <summary>The cockpit: the buttons around the field and around those screens that keep them.</summary>
public partial class gameSystem
{
    /// <summary>A choice is open in the message window: its parts stay.</summary>
    public bool flagDrawSelScrMsg;

    /// <summary>Takes away what the message window has asked to be drawn. Portraits may stay.</summary>
    public void cptDraw_clr(GameLib app, int bupNotClr)
    {
        const int SpecialNameWindow = 998;
        if (!flagDrawSelScrMsg)
            app.cptDrw &= ~app.msgFlg;
        if (bupNotClr != 0)
            app.cptDrw |= Cpt.Portraits;
        if (app.name_win_cod != SpecialNameWindow && (app.mov_next_chk || app.mov_next_flg))
            app.cptDrw |= Cpt.MessageText | Cpt.Message;
    }

    public void cock_waku_draw(GameLib app)
    {
        var isOnField = app.gamPha == Pha.Field;
        if (isOnField && (app.gchr_flg[app.plyIdx] & ChrFlg.Carried) != 0)
            return;
        if (FieldBtnDraw(app))
        {
            app.c_menu_return[0] = 1;
            SoftKeyDraw(app);
        }
        else if (app.c_menu_return[0] != 1 && app.c_menu_return[1] != 4)
            SoftKeyDraw(app);
        if (isOnField && app.scr_msg_skip_disp_flg != 0 && scr_skip_chk(app))
            DrawSpeedButton(app);
    }

    void DrawSpeedButton(GameLib app)
    {
        var isDouble = app.scr_hensu[Hensu.DoubleSpeed] != 0;
        DrawWideButton(
            app, screen_ofx + 1012, 15 - screen_ofy, isDouble ? CockpitIcon.PlainSpeed : CockpitIcon.DoubleSpeed, isDouble ? "解 除" : "倍 速", 10, PadButton.RightShoulder);
    }

    /// <summary>A button whose area reaches further than its picture.</summary>
    /// <param name="button">The pad's that does the same.</param>
    void DrawWideButton(GameLib app, int x, int y, int icon, string caption, int key, PadButton button)
    {
        (app.rb_key_ofs[0], app.rb_key_ofs[2], app.rb_key_ofs[3]) = (-20, 40, 20);
        MenuButtonDraw(app, x, y, icon, caption, key, 0, 100);
        Array.Clear(app.rb_key_ofs);
        DrawKeySign(app, button, x, y);
    }

    /// <summary>Draws a part of the cockpit by its number, which is also a soft key unless that is 0.</summary>
    /// <param name="menu_item_sel">Bit 0: highlighted.</param>
    public void menu_ckpt_item_draw(GameLib app, int menu_item, int x, int y, int menu_item_type, int menu_item_sel, int key_req, int def_scale)
    {
        const int BackCaption = 766;
        switch (menu_item)
        {
            case CockpitItem.Back or CockpitItem.Cancel or CockpitItem.Title when app.soft_key_ret_hide != 0:
                break;
            case CockpitItem.Back or CockpitItem.Cancel:
                var goesOn = app.isSoftKeyRetMojiNext;
                MenuSoftButtonDraw(
                    app, goesOn ? CockpitIcon.PlainSpeed : CockpitIcon.Back, goesOn ? "次 へ" : "戻 る", 1, key_req, 100, resetActiveLayer: !goesOn && !Wk.menu_soft_key_draw_title);
                break;
            case CockpitItem.FieldMenu:
                FieldMenuBtnDraw(app, x, y);
                break;
            case CockpitItem.Title:
                MenuTitleBackButtonDraw(app, CockpitIcon.Title, "タイトル", key_req, 100);
                break;
            case CockpitItem.Log:
                DrawWideButton(app, x, y, GDAT.menu_item_tbl[CockpitItem.Log][0], "ロ グ", key_req, PadButton.LeftShoulder);
                break;
            case CockpitItem.Second:
                MenuSoftButtonDrawPtn(app, CockpitIcon.Back, BackCaption, 1, key_req, 100);
                break;
            default:
                DrawCockpitPattern(app, RowOf(GDAT.menu_item_tbl, menu_item), x, y, menu_item_sel & 1, key_req);
                break;
        }
    }

    /// <param name="item">Its pattern, the highlighted one, and the number of its label.</param>
    void DrawCockpitPattern(GameLib app, short[] item, int x, int y, int highlighted, int key)
    {
        var pattern = ValueOf(item, highlighted);
        if (pattern >= 0)
        {
            draw_ptn_sub(app, pattern, x, y, 100, 100, 0);
            if (ValueOf(item, 2) is >= 0 and var label)
            {
                __setColor(app, Rgb.White);
                (app.huti_col, app.huti_alpha) = (Rgb.Black, 255);
                drawString_sub(app, GDAT.sftKeyTbl[label], x + 50, y + 28, TextFlg.Centred | TextFlg.Shadowed);
            }
        }
        if (key != 0)
            sys_key_req(key, x, y, pattern >= 0 ? get_ptn_width(app, pattern) : 0, pattern >= 0 ? get_ptn_height(app, pattern) : 0);
    }

    /// <summary>The buttons are whole again; they fade once the player has steered and rested.</summary>
    public void cock_half_wait_init(GameLib app)
    {
        if (shared_data.key_deg != -1 || icade_move_key_on())
        {
            app.cock_half_wait = 0;
            return;
        }
        app.cock_half_wait = CockpitFade.IdleFrames;
        app.cock_draw_alpha = 100;
    }
}
