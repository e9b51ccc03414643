/// <summary>What is drawn of the field: the map in one view or in two side by side, its characters and the mini map.</summary>
public partial class gameSystem
{
    /// <summary>Where ways cross above each other, the crossing draws the characters on its upper way itself.</summary>
    public bool m_IsDrawMapMLC;

    /// <summary>Frames since a script or a message began to hold the field, but for those that nobody sees.</summary>
    int heldFor;

    /// <summary>No script holds the field, or only just. What has no words is over after a few frames, in which signs, the small map and a talk's buttons would blink.</summary>
    bool IsHardlyHeld => heldFor <= 8;

    public void gctrl_v2_ctrl_draw(GameLib app)
    {
        if (Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0)
            heldFor = 0;
        else if (heldFor == 0 || !IsPictureHeld(app))
            heldFor++;
        var last = Math.Clamp((int)app.scr_hensu[Hensu.ViewLast], 0, 1);
        app.top_draw_cnt = 0;
        for (var view = 0; view <= last; view++)
            DrawView(app, view, last == 0 ? screen_width : screen_width / 2);
        var losesColours = LookOfMap(app) == PictureLook.Grey; // the small map, too
        var isShown = losesColours && MayShowMiniMap(app) && DrawMiniMap(app, last);
        app.isMapLigthFlash = CheckCameraMapLightCtrl();
        BeginNextLayer();
        if (last != 0)
            DrawLedHalf(app);

        isShown |= !losesColours && MayShowMiniMap(app) && DrawMiniMap(app, last);
        if (!isShown && app.mini_map_draw_time > 0)
        {
            mini_map_draw(app, 0);
            app.mini_map_draw_time--;
        }
        map_top_obj_draw2(app);
        top_half_draw(app);
    }

    void DrawView(GameLib app, int view, int width)
    {
        int followed = app.scr_hensu[Hensu.ViewCharacters + view];
        app.v2_scr_chr = followed;
        v2_scr_push(app, view);
        // The clip rectangle knows no zoom.
        var isZoomed = layer_zoom[1] != 1 || zoom_normal_flg != 0;
        if (isZoomed)
            clip_enable_flg = false;
        gctrl_scroll_map(app, app.gchr_x[followed], app.gchr_y[followed], 0, 0, width, screen_height, 0);
        if (app.scr_flg[Flg.HideView] != 0 || app.menuBackDrawFlg)
            FillBox(app, Rgb.Black, 0, 0, 1, 1);
        else
            DrawCut(app, view);
        if (isZoomed)
            clip_enable_flg = true;
        v2_scr_pop(app, view);
    }

    /// <summary>Of two views, each stays in its half.</summary>
    void DrawCut(GameLib app, int view)
    {
        if (app.scr_hensu[Hensu.ViewLast] == 0)
        {
            DrawMap(app, view);
            return;
        }
        setClipPush();
        setClip(app.v2_scr_ofs_x[view] - screen_ofx, app.v2_scr_ofs_y[view] - screen_ofy, app.v2_scr_put_dot_size_x[view], app.v2_scr_put_dot_size_y[view]);
        DrawMap(app, view);
        DrawMapLights();
        setClipPop();
    }

    /// <summary>From the ground up.</summary>
    void DrawMap(GameLib app, int view)
    {
        var before = req_cnt;
        DrawLayer(0);
        char_disp_sub2(app);
        DrawLayer(2);
        ImageEffect.Draw();
        char_disp(app);
        DrawPlaceToLand(app);
        DrawLayer(1);
        app.map_dat_put_k2_png_flg = (short)(app.map_convert_flg ? 1 : 0);
        DrawLayer(3);
        app.map_dat_put_k2_png_flg = 0;
        if (!m_IsDrawMapMLC)
            char_disp_sub(app);
        ShowHiddenLeader(app);
        LightMap(app, view, before);
        DrawPlaceToWalkTo(app);
        fukidasi_draw(app);
        map_top_obj_chk(app);
        map_top_obj_draw(app);
        top_draw_chr_disp(app);
        EndShakenPicture(app);

        void DrawLayer(int layer) => gctrl_scr_map_write(app, app.v2_scr_ofs_x[view], app.v2_scr_ofs_y[view], layer);
    }

    /// <summary>A mark that pulses where the player has tapped.</summary>
    void DrawPlaceToWalkTo(GameLib app)
    {
        const int PlaceToWalkTo = 133;
        if (MarkedGoal(app) is not var (x, y))
            return;
        draw_ptn_sub2(
            app, PlaceToWalkTo,
            x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx + 4,
            y + app.map_write_ofy - app.scr_y - screen_ofy + 32,
            100, 100, 0, 40 + (int)(61 * MathF.Sin(toRadians(2 * (app.sysTim % 91)))), 100);
    }

    /// <summary>A fainter one, also on plates, where what the leader carries would land.</summary>
    void DrawPlaceToLand(GameLib app)
    {
        const int PlaceToLand = 133, Faint = 60;
        if (MarkedLanding(app) is not var (x, y))
            return;
        draw_ptn_sub2(
            app, PlaceToLand, x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx + 4, y + app.map_write_ofy - app.scr_y - screen_ofy + 6,
            100, 100, 0, Faint, 100);
    }

    // The mini map

    bool MayShowMiniMap(GameLib app)
    {
        var isOnField = app.gamPha == Pha.Field;
        if (app.gamPha == Pha.FieldMenu || app.scr_hensu[Hensu.ShopRunning] != 0
            || (isOnField && (app.mnuFlg != 0 || app.scr_flg[Flg.TintMode] != 0)))
            return false;
        var isEvent = heldFor > 0 && (!IsHardlyHeld || app.mini_map_draw_time == 0 || app.scr_flg[Flg.HideView] != 0);
        return !isEvent || app.scr_hensu[Hensu.EventKind] is EventKind.BoardShip or EventKind.LeaveShip or EventKind.BoardThirdVehicle or EventKind.LeaveThirdVehicle;
    }

    /// <summary>Of two views, the one that follows the leader has it.</summary>
    bool DrawMiniMap(GameLib app, int last)
    {
        var isShown = false;
        for (var view = last; view >= 0; view--)
        {
            if (last != 0)
                v2_scr_push(app, view);
            if (last == 0 || app.scr_hensu[Hensu.ViewCharacters + view] == app.plyIdx)
                isShown = mini_map_draw(app, 0);
            if (last != 0)
                v2_scr_pop(app, view);
        }
        if (isShown)
            app.mini_map_draw_time = Math.Max(app.mini_map_draw_time, (byte)2);
        return isShown;
    }
}
