using GDATA;
using RoREZ.Utility;
using Slb;

file static class SearchWindow
{
    public const int Slots = 6, Pitch = 80, Button = 72, IconZoom = 75;

    /// <summary>Icons of the shoes by their place in tansakuItemTbl; the last one while the repelling ones keep everybody away.</summary>
    public static readonly int[] Icons = [226, 224, 256];
    public const int IconOfWorkingRepellers = 225, CloseMark = 809;

    /// <summary>The plate with what was put on: frames it is there for, and those in which it rolls open or shut.</summary>
    public const int PlateTime = 160, PlateRoll = 10, PlateHeight = 48, PlateRight = 1116, PlateTop = 82;
}

/// <summary>The shoes that change how the party meets enemies, and their window on the field.</summary>
public partial class gameSystem
{
    bool IsShoeThere(GameLib app, int place) => place == 0 || get_have_item_num(app, GDAT.tansakuItemTbl[place], 0) > 0;

    /// <summary>How many places the window has: the ordinary pair counts as soon as there is another one.</summary>
    public int TansakuItemMaxGet(GameLib app)
    {
        var held = 0;
        for (var place = 1; place < GDAT.tansakuItemTbl.Length; place++)
            held += IsShoeThere(app, place) ? 1 : 0;
        return held == 0 ? 0 : held + 1;
    }

    /// <summary>The place of an item in the window; 0 when it is not there.</summary>
    public int GetTansakuItemIdx(GameLib app, int itemID)
    {
        var shown = 0;
        for (var place = 0; place < GDAT.tansakuItemTbl.Length; place++)
        {
            if (!IsShoeThere(app, place))
                continue;
            if (GDAT.tansakuItemTbl[place] == itemID)
                return shown;
            shown++;
        }
        return 0;
    }

    /// <summary>The item of a place in the window; 0, the ordinary pair, beyond the last one.</summary>
    public int GetTansakuItemID(GameLib app, int selIdx)
    {
        for (var place = 0; place < GDAT.tansakuItemTbl.Length; place++)
            if (IsShoeThere(app, place) && selIdx-- == 0)
                return GDAT.tansakuItemTbl[place];
        return 0;
    }

    static int ShoesOn(GameLib app) => Math.Max((int)app.scr_hensu[Hensu.Shoes], 0);

    /// <summary>One step of the window; true when a pair was chosen.</summary>
    bool TansakuItemWindowCtrl(GameLib app)
    {
        var slots = tap_key_get(TouchKey.SearchItems, SearchWindow.Slots);
        if ((app.joyOldOffTrg & slots) == 0 || TansakuItemMaxGet(app) == 0)
            return false;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        var (before, chosen) = (ShoesOn(app), GetTansakuItemID(app, get_tap_key_idx(app.joyOldOffTrg, TouchKey.SearchItems, SearchWindow.Slots)));
        HoldWalkBack(app);
        SetSearchWindow(app, false);
        app.scr_hensu[Hensu.Shoes] = (short)chosen;
        CelMoveCntSet(app);
        if (chosen != before)
            ShowShoes(app, chosen);
        return true;
    }

    void ShowShoes(GameLib app, int item)
    {
        const int FirstItem = 505;
        var texts = GDAT.tansaku_item_kouka_tbl;
        ShowPlate(
            app, item == 0 ? "普通のブーツを装着した。" : GetItemName(app, item) + "を装着した。",
            item == 0 ? "【特殊効果なし】" : IsKyozetuShoesOn(app, 0) ? texts[^1] : texts[item - FirstItem]);
    }

    /// <summary>Two short lines below the button of the shoes, for a moment.</summary>
    static void ShowPlate(GameLib app, string what, string more)
        => (app.tansakuNameAnime, app.tansakuItemStr[0], app.tansakuItemStr[1]) = (SearchWindow.PlateTime, what, more);

    int IconOfShoes(GameLib app, int item)
        => item != 0 && item == app.scr_hensu[Hensu.Shoes] && IsKyozetuShoesOn(app, 0)
            ? SearchWindow.IconOfWorkingRepellers
            : SearchWindow.Icons[Math.Max(Array.IndexOf(GDAT.tansakuItemTbl, item), 0)];

    void TansakuItemWindowDraw(GameLib app)
    {
        var count = TansakuItemMaxGet(app);
        if (count == 0 || (!AreFieldButtonsShown(app) && !app.gmenu_open_flg && app.gmenu_open_anime == 0))
        {
            TansakuNameAnimeDraw(app);
            return;
        }
        const int CancelArea = 2;
        int right = screen_ofx - kadomaruCenterOfsXGet(app), alpha = app.gmenu_open_flg ? 100 : get_top_field_menu_icon_alpha(app);
        var (wider, higher) = SizeOfOpenPart(app, count);
        int x = right - wider + 1021, y = screen_ofy + 3, width = wider + 92, height = higher + 82;
        setTapMoveCancelArea(app, CancelArea, x, y, width, height);
        MenuBaceDraw(app, x, y, width, height, alpha);

        var key = MayPressFieldButtons(app) || app.gmenu_open_flg && !IsFieldMenuMoving(app) ? TouchKey.SearchWindow : TouchKey.None;
        var depth = draw_win_cur_area(app, right + 1031, screen_ofy + 8, SearchWindow.Button, SearchWindow.Button, WindowStyle.Panel, 1, 100, alpha, key, 0, 0, 0, 0);
        draw_ptn_sub2(app, IconOfShoes(app, ShoesOn(app)), right + 1041 + depth, screen_ofy + 18 + depth, SearchWindow.IconZoom, SearchWindow.IconZoom, 0, alpha, 100);
        if (app.gmenu_open_flg)
            DrawOpenSearchWindow(app, right, count, x, y, width, height);
        TansakuNameAnimeDraw(app);
    }

    /// <summary>How much wider and higher the window is than its button. It grows and shrinks ever faster.</summary>
    static (int Width, int Height) SizeOfOpenPart(GameLib app, int count)
    {
        var height = (count + 1) / 2 * SearchWindow.Pitch;
        if (app.gmenu_open_anime == 0)
            return app.gmenu_open_flg ? (SearchWindow.Pitch, height) : (0, 0);
        var time = app.gmenu_open_flg ? FieldMenuMove.Frames - app.gmenu_open_anime : app.gmenu_open_anime;
        return ((int)Common.ExponentValueGet(SearchWindow.Pitch, time, FieldMenuMove.Frames), (int)Common.ExponentValueGet(height, time, FieldMenuMove.Frames));
    }

    void DrawOpenSearchWindow(GameLib app, int right, int count, int x, int y, int width, int height)
    {
        setClipPush();
        setClip(x, y, width, height);
        draw_ptn_sub2(app, SearchWindow.CloseMark, right + 1067 - get_ptn_width(app, SearchWindow.CloseMark) / 4,
            screen_ofy + 44 - get_ptn_height(app, SearchWindow.CloseMark) / 4, 50, 50, 0, 100, 100);
        var isStill = MayPressFieldButtons(app);
        if (isStill)
            RequestPadArea(app);
        var worn = GetTansakuItemIdx(app, ShoesOn(app));
        for (var slot = 0; slot < count; slot++)
        {
            int left = right - slot % 2 * SearchWindow.Pitch + 1031, top = screen_ofy + slot / 2 * SearchWindow.Pitch + 85;
            var style = StyleUnderCursor(app, TouchKey.SearchItems + slot);
            if (style == WindowStyle.Entry && slot == worn)
                style = WindowStyle.WidePanel;
            var depth = draw_win_cur_area(
                app, left, top, SearchWindow.Button, SearchWindow.Button, style, 1, 100, 100, isStill ? TouchKey.SearchItems + slot : TouchKey.None, 0, 0, 0, 0);
            draw_ptn_sub2(
                app, IconOfShoes(app, GetTansakuItemID(app, slot)), left + 10 + depth, top + 10 + depth, SearchWindow.IconZoom, SearchWindow.IconZoom, 0, 100, 100);
        }
        setClipPop();
    }

    /// <summary>What was put on and what it does, or who is in front now: a plate that rolls open and shut.</summary>
    void TansakuNameAnimeDraw(GameLib app)
    {
        if (app.tansakuNameAnime == 0)
            return;
        const int FontSize = 20, UsualSize = 18;
        setFont(0, FontSize);
        var (name, effect) = (app.tansakuItemStr[0], app.tansakuItemStr[1]);
        int width = Math.Max(str_getWidth(name), str_getWidth(effect)) + 20, left = app.tansakuNameAnime;
        var height = left >= SearchWindow.PlateTime - SearchWindow.PlateRoll ? SearchWindow.PlateHeight * (SearchWindow.PlateTime - left) / SearchWindow.PlateRoll
            : left < SearchWindow.PlateRoll ? SearchWindow.PlateHeight - SearchWindow.PlateHeight * (SearchWindow.PlateRoll - left) / SearchWindow.PlateRoll
            : SearchWindow.PlateHeight;
        int x = screen_ofx - kadomaruCenterOfsXGet(app) + SearchWindow.PlateRight - width, y = screen_ofy + SearchWindow.PlateTop;
        setClipPush();
        setClip(x, y, width, height);
        __setColor(app, Rgb.Black, 153);
        fillRect(x, y, width, SearchWindow.PlateHeight, 0);
        __setColor(app, Rgb.White);
        drawString_sub(app, name, x + width / 2, y + 3, TextFlg.Centred);
        drawString_sub(app, effect, x + width / 2, y + 25, TextFlg.Centred);
        setClipPop();
        setFont(0, UsualSize);
        app.tansakuNameAnime--;
    }
}
