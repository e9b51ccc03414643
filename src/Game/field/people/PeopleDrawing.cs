using Valtena.Engine;

file static class Drawn
{
    /// <summary>Values of a pattern in chr_ptn.</summary>
    public const int X = 0, Y = 1, Width = 2, Height = 3, AnchorX = 4, AnchorY = 5, Length = 6;

    /// <summary>Instead of patterns: the first frame, darker.</summary>
    public const int Dark = 341, Darker = 342;

    /// <summary>Every sheet of characters has their shadow.</summary>
    public const int ShadowX = 2, ShadowY = 1000, ShadowWidth = 36, ShadowHeight = 17, ShadowOnGround = 254;

    public const int FirstThing = 45, MirroredThing = 65, Ship = 75, Airship = 76, AirshipRow = 113, AirshipShadow = 310;

    public const int Lower = 0, Upper = 1, BelowAll = 15, Wall = 15, HighestCrossing = 1;

    public const int Margin = 60, Raised = 10, MostOnTop = 2;

    /// <summary>How the one in front looks, whoever that is, and リバール.</summary>
    public const int Leader = 1, Giant = 6;

    /// <summary>How something above everything is drawn.</summary>
    public const int AsCharacter = 0, AsVehicle = 2, AsPattern = 3;
}

/// <summary>Everybody is drawn, sorted by his feet with the others; those in the air and on bridges in a pass of their own.</summary>
public partial class gameSystem
{
    /// <summary>Who is drawn one after another: characters, and behind their numbers those who follow the leader.</summary>
    readonly (int Key, int Num)[] drawOrder = new (int, int)[GameLib.MapCharacters + Hensu.PartySlots];

    public int kadomaruCenterOfsXGet(GameLib app) => kadomaruFlg ? 54 : 0;

    public bool isKageChar(GameLib app, int chr) => chr is >= 1 and <= 39;

    static bool IsOnTop(GameLib app, int num) => (app.gchr_flg2[num] & ChrFlg2.OnTop) != 0;

    /// <summary>People stand a little above the lower edge of their cell.</summary>
    static bool isDispHoseiY(GameLib app, int num)
        => app.scr_hensu[Hensu.Map] >= 1 && !(app.gchr_image_num[num] == 58 && (num != app.plyIdx || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot));

    /// <summary>Things that belong to the map's picture: they only answer.</summary>
    static bool HasNoPicture(int image) => image is >= 41 and <= 44;

    bool IsDrawable(GameLib app, int num) => gchr_chk_life(app, num) && chk_scr_area(app, num, app.gchr_x[num], app.gchr_y[num], 0);

    /// <summary>The main pass.</summary>
    public void char_disp(GameLib app)
    {
        app.change.Left = Math.Max(app.change.Left - 1, 0);
        char_map_spr_draw(app, Drawn.Lower);
        var isKnownWho = StaysWhoAnswers(app);
        if (!isKnownWho)
            gchr_rinsetu_idx = -1;
        var count = 0;
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            if (!IsDrawable(app, i) || app.gchr_char_type[i] == Drawn.BelowAll || IsOnTop(app, i) || (i == app.plyIdx && app.scr_flg[Flg.Vehicle] == Vehicle.Airship))
                continue;
            if (!isKnownWho && AnswersFromBeside(app, i) && IsWithinReach(app, i) && !LooksAtAnotherThing(app, i)
                && (gchr_rinsetu_idx == -1 || FromCellAhead(app, i) <= FromCellAhead(app, gchr_rinsetu_idx)))
                gchr_rinsetu_idx = i;
            if (app.gchr_char_type[i] is ChrKind.Talkable or ChrKind.OnGround or ChrKind.InAir or ChrKind.Entrance or ChrKind.Vehicle)
                gchr_disp(app, i);
            else
                Enqueue(app, i, ref count);
        }
        var drawn = 0;
        foreach (var (_, num) in Sorted(count))
        {
            if (num < GameLib.MapCharacters)
                app.chr_sort_tbl[drawn++] = (short)num;
            DrawOne(app, num);
        }
        app.chr_sort_tbl[drawn] = -1;
        EscapePosChgChk(app);
    }

    /// <summary>How far somebody stands from where the leader looks: of several beside him he means the nearest.</summary>
    static int FromCellAhead(GameLib app, int num)
    {
        var (x, y) = (app.gchr_muki[app.plyIdx] & 3) switch { Direction.Right => (1, 0), Direction.Up => (0, -1), Direction.Left => (-1, 0), _ => (0, 1) };
        var way = WayTo(app, num);
        return Math.Abs(way.X - x * GameLib.CellSize) + Math.Abs(way.Y - y * GameLib.CellSize);
    }

    /// <summary>Somebody will be drawn. With the leader come those who follow him.</summary>
    void Enqueue(GameLib app, int num, ref int count)
    {
        // At the same height higher numbers are behind lower ones; who follows is behind the leader.
        const int Ranks = 2 * GameLib.MapCharacters + 1;
        var isCarried = num == app.ply_act_num && ply_status_chk(app, PairState.CarriesThing); // above the head of whoever carries it
        drawOrder[count++] = ((isCarried ? app.gchr_y[app.plyIdx] + 1 : app.gchr_y[num]) * Ranks + 2 * (GameLib.MapCharacters - num), num);
        for (var i = 0; i < app.fairy_narabi.Length && num == app.plyIdx; i++)
            if (app.fairy_narabi[i] >= 0)
                drawOrder[count++] = (RowOfFollower(app, i) * Ranks + 2 * (GameLib.MapCharacters - num - i) - 1, GameLib.MapCharacters + i);
    }

    /// <summary>Who follows never hides the leader's face: below it he stands behind him, a giant from farther down.</summary>
    static int RowOfFollower(GameLib app, int num)
    {
        const int Beside = GameLib.CellSize / 2, Below = 40, FirstPicture = 2;
        int leader = app.plyIdx, row = app.fairy_y[num], below = row - app.gchr_y[leader];
        return below > 0 && below < Below * SizeByNature(app, app.fairy_narabi[num] + FirstPicture) && Math.Abs(app.fairy_x[num] - app.gchr_x[leader]) < Beside
            ? app.gchr_y[leader] : row;
    }

    ReadOnlySpan<(int Key, int Num)> Sorted(int count)
    {
        var order = drawOrder.AsSpan(0, count);
        order.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        return order;
    }

    void DrawOne(GameLib app, int num)
    {
        if (num < GameLib.MapCharacters)
            gchr_disp(app, num);
        else
            fairy_draw(app, num - GameLib.MapCharacters);
    }

    /// <summary>Those above the second layer: in the air, on bridges.</summary>
    public void char_disp_sub(GameLib app)
    {
        char_map_spr_draw(app, Drawn.Upper);
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
        {
            var flies = i == app.plyIdx && IsInAir(app);
            if (!IsDrawable(app, i) || !(flies || IsOnTop(app, i) || (m_IsDrawMapMLC && IsUpCharMultiLevelCrossing(app, i))))
                continue;
            var count = 0;
            if (m_IsDrawMapMLC)
                Enqueue(app, i, ref count);
            else
                gchr_disp(app, i);
            foreach (var (_, num) in Sorted(count))
                DrawOne(app, num);
        }
    }

    bool IsUpCharMultiLevelCrossing(GameLib app, int num)
        => MLCDataTbl != null && IsDrawMLCData(app, true) && GetMLCData(app.gchr_x[num], app.gchr_y[num], true) is { } area
            && GetGchrHeightLow(app, num) is var level && (level == -1 || level >= area.height);

    /// <summary>リバール is a giant, also where he walks with the others.</summary>
    static float SizeByNature(GameLib app, int image)
        => image is Drawn.Leader or Drawn.Giant && app.image_ptn[image] == app.image_ptn[Drawn.Giant] ? 1.3f : 1;

    /// <summary>The first member can be half there, whether he leads, follows or stands by himself.</summary>
    static int OpacityOfFirst(GameLib app, int image, int opacity)
    {
        const int First = 2, Pale = 60;
        return app.scr_flg[Flg.FirstIsPale] != 0 && image is Drawn.Leader or First && app.image_ptn[image] == app.image_ptn[First] ? Math.Min(opacity, Pale) : opacity;
    }

    /// <summary>How high somebody is drawn, where 1 is usual.</summary>
    static float HeightDrawn(GameLib app, int num) => app.gchr_scaleH[num] * SizeByNature(app, app.gchr_image_num[num]);

    /// <summary>Those below the second layer.</summary>
    public void char_disp_sub2(GameLib app)
    {
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
            if (app.gchr_char_type[i] == Drawn.BelowAll && IsDrawable(app, i))
                gchr_disp(app, i);
    }

    public void gchr_disp(GameLib app, int num)
    {
        int image = app.gchr_image_num[num];
        if ((app.gchr_flg[num] & ChrFlg.Off) != 0 || image == 0 || (app.gchr_x[num] == 0 && app.gchr_y[num] == 0)
            || (num != app.plyIdx && map_stop_area_chk(app, app.gchr_x[num], app.gchr_y[num]) != GetMapStopAreaView(app, 0))
            || ((app.gchr_flg[num] & ChrFlg.Blinks) != 0 && app.sysTim / 2 % 2 == 0))
            return;
        var (tint, scaleW, scaleH) = (app.gchr_color[num], app.gchr_scaleW[num], app.gchr_scaleH[num]);
        gchr_color_wait_ctrl(app, num);
        gchr_scale_wait_ctrl(app, num);
        var size = SizeByNature(app, image);
        (scaleW, scaleH) = (scaleW * size, scaleH * size);
        var x = app.gchr_x[num] + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx + app.gchr_ofs_x[num]
            + (app.gchr_add_pru_cnt[num] != 0 ? app.gchr_add_pru[num] : 0);
        var height = app.gchr_z[num] / 4096;
        var ground = app.gchr_y[num] + app.map_write_ofy - app.scr_y - screen_ofy + app.gchr_ofs_y[num] - (isDispHoseiY(app, num) ? Drawn.Raised : 0);
        if (num == app.plyIdx && OnTheWay(app, InFront) is var (asideX, asideY))
            (x, ground) = (x + asideX, ground + asideY);
        var y = ground - app.gchr_ofy[num] - height;
        if (app.gchr_ofy_tim[num] > 0 && --app.gchr_ofy_tim[num] == 0)
            app.gchr_ofy[num] = 0;
        if (app.gchr_efe_obj[num].OrNull() is { } glow)
        {
            glow.SetPosition(x + screen_ofx, y + screen_ofy);
            glow.OnUpdate(cam_layer);
        }
        var opacity = (app.gchr_flg[num] & ChrFlg.FadesWithZoom) == 0 ? app.gchr_alpha[num]
            : layer_zoom[1] < 1.05f ? 10 : Math.Min((int)((layer_zoom[1] - 1) * 200) + 10, 100);
        if (HasNoPicture(image))
            return;
        setClipPush();
        if (EdgeOfFall(app, num) is not 0 and var edge)
            setClip(clip_x, clip_y, clip_w, ground + edge - app.gchr_y[num] - clip_y); // the rest of him is in the pit
        if (image >= Drawn.FirstThing && !IsReigaiTalkChr(app, image))
            DrawThing(app, num, image, x, y, ground, height, opacity, tint, scaleW, scaleH);
        else
            DrawPerson(app, num, image, x, y, ground, height, opacity, tint, scaleW, scaleH);
        setClipPop();
        app.trans_mode = 0;
    }

    void DrawThing(GameLib app, int num, int image, int x, int y, int ground, int height, int opacity, Color tint, float scaleW, float scaleH)
    {
        gchr_kubifuri_ctrl(app, num);
        gchr_endless_puru_ctrl(app, num);
        gchr_endless_jump_ctrl(app, num);
        if (IsEnableGchrFloating(app, num))
            UpdateGchrFloating(app, num);
        if (image == Drawn.Ship && app.scr_hensu[Hensu.Map] == 0 && BackIntoWater(app, num) is var (backX, backY))
            (x, y) = (x + backX, y + backY);
        var slot = chr_ptn_idx_tbl[image].img;
        var pattern = chr_pat_get(app, image, app.gchr_muki[num], app.gchr_ptn_cnt[num]);
        gchr_trans_mode_set(app, num);
        if (image == Drawn.MirroredThing && IsGchrHantenMuki(app.gchr_muki[num]))
            app.trans_mode = (short)(4 + app.gchr_ang[num]);
        var brightness = pattern switch { Drawn.Dark => 70, Drawn.Darker => 40, _ => 100 };
        if (brightness != 100)
            pattern = chr_pat_get(app, image, app.gchr_muki[num], 0);
        if (IsEnableGchrFloating(app, num) && (app.gchr_flg[num] & ChrFlg.NoShadow) == 0)
        {
            float smaller = height / 100f, w = get_ptn_width(app, Drawn.ShadowOnGround) * (scaleW - smaller), h = get_ptn_height(app, Drawn.ShadowOnGround) * (scaleH - smaller);
            draw_ptn_sub2F(
                app, Drawn.ShadowOnGround, x + (GameLib.CellSize - w) / 2, ground + GameLib.CellSize - h / 2, (scaleW - smaller) * 100,
                (scaleH - smaller) * 100, 0, opacity < 100 ? opacity * 70 / 100 : 100, 100);
        }
        gchr_draw_chr(app, slot, x, y, pattern, opacity, brightness, scaleW, scaleH, tint, false, 0, 0);
        DrawGlow(app, num, slot, x, y, pattern, opacity, scaleW, scaleH, tint);
    }

    /// <summary>Copies on top that add their light.</summary>
    void DrawGlow(GameLib app, int num, int slot, int x, int y, int pattern, int opacity, float scaleW, float scaleH, Color tint)
    {
        if (app.gchr_blend_add_cnt[num] <= 0)
            return;
        shared_data.alpha_mode = 1;
        for (var i = 0; i < app.gchr_blend_add_cnt[num]; i++)
            gchr_draw_chr(app, slot, x, y, pattern, opacity * app.gchr_blend_add_num[num] / 100, 100, scaleW, scaleH, tint, false, 0, 0);
        shared_data.alpha_mode = 0;
    }

    void DrawPerson(GameLib app, int num, int image, int x, int y, int ground, int height, int opacity, Color tint, float scaleW, float scaleH)
    {
        int slot = chr_ptn_idx_tbl[image].img, facing = app.gchr_muki[num];
        if (app.gchr_talk_flg[num] != -1 && !IsActiveEveMukiChange(app, num))
            facing = app.gchr_talk_flg[num];
        if (IsOnLadder(app, app.gchr_x[num] + GameLib.CellSize / 2, app.gchr_y[num] + GameLib.CellSize / 2))
            facing = Direction.Up;
        var turned = num == app.plyIdx ? FacingOnTheWay(app, InFront) : null;
        facing = turned ?? gchr_endless_rotate_ctrl(app, num, facing);
        gchr_kubifuri_ctrl(app, num);
        gchr_endless_puru_ctrl(app, num);
        gchr_endless_jump_ctrl(app, num);
        if (IsEnableGchrFloating(app, num))
            UpdateGchrFloating(app, num);
        if (num == app.plyIdx && app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot && app.scr_hensu[Hensu.Map] < 1)
        {
            DrawVehicle(app, num, facing, x, y, ground, opacity, tint);
            return;
        }
        var isMirrored = (IsGchrHantenMuki(facing) && IsDMapIdlingChr(image)) || (app.gchr_flg2[num] & ChrFlg2.Mirrored) != 0;
        app.trans_mode = (short)(app.gchr_ang[num] + (isMirrored ? 4 : 0));
        var pattern = turned == null && IsIdling(app, num)
            ? chr_pat_get_sub(app, app.image_ptn[image] + gchr_idling_ofs_get(image, facing), facing, app.gchr_ptn_cnt[num])
            : chr_pat_get(app, image, facing, app.gchr_ptn_cnt[num]);
        if (evePtnCtrl?.IsActive(num) == true)
            evePtnCtrl.GetPattern(num, ref slot, ref pattern);
        var hasShadow = isKageChar(app, image) && (app.gchr_flg[num] & ChrFlg.NoShadow) == 0;
        opacity = OpacityOfFirst(app, image, opacity);
        if (num == app.plyIdx)
            drawnLeader = (slot, x, y, pattern, opacity, scaleW, scaleH, tint, app.trans_mode);
        liesOnFloor = (app.gchr_flg[num] & ChrFlg.NoShadow) != 0;
        gchr_draw_chr(app, slot, x, y, pattern, opacity, 100, scaleW, scaleH, tint, hasShadow, ground - y, height);
        liesOnFloor = false;
        DrawGlow(app, num, slot, x, y, pattern, opacity, scaleW, scaleH, tint);
        if (num == app.plyIdx)
            hiddenByFigures = 0;
    }

    void DrawVehicle(GameLib app, int num, int facing, int x, int y, int ground, int opacity, Color tint)
    {
        if (IsGchrHantenMuki(facing) || (app.gchr_flg2[num] & ChrFlg2.Mirrored) != 0)
            app.trans_mode = 4;
        if (!IsInAir(app))
        {
            var (backX, backY) = BackIntoWater(app, num);
            gchr_draw_chr(app, ImageSlot.Things, x + backX, y + backY, chr_pat_get(app, Drawn.Ship, facing, app.gchr_ptn_cnt[num]), 100, 100, 1, 1, tint, false, 0, 0);
            return;
        }
        const int LowFlight = 37;
        var airship = chr_pat_get_sub(app, Drawn.AirshipRow + (facing > Direction.Down ? 1 : 0), facing, app.gchr_ptn_cnt[num]);
        var shadow = Drawn.AirshipShadow + (app.air_ship_ofy < LowFlight ? 0 : 1);
        var shade = opacity < 100 ? opacity * 70 / 100 : 100;
        if (airship_top_chk(app, num))
        {
            top_draw_chr_req(app, ImageSlot.Things, x, ground, shadow, shade, 100, 0, Drawn.AsPattern);
            top_draw_chr_req(app, ImageSlot.Things, x, y - app.air_ship_ofy, airship, opacity, 100, 0, Drawn.AsVehicle);
            return;
        }
        gchr_draw_chr(app, ImageSlot.Things, x, ground, shadow, shade, 100, 1, 1, Color.White, false, 0, 0);
        gchr_draw_chr(app, ImageSlot.Things, x, y - app.air_ship_ofy, airship, opacity, 100, 1, 1, tint, false, 0, 0);
    }

    /// <summary>What is drawn now has no shadow, and no mirror image either: a light on the floor, for instance.</summary>
    bool liesOnFloor;

    /// <summary>One pattern of a picture slot at a place of the screen.</summary>
    /// <param name="below">How far the ground is below the place; the shadow stays there and shrinks with the height.</param>
    public void gchr_draw_chr(
        GameLib app, int slot, int x, int y, int pattern, int opacity, int brightness, float scaleW, float scaleH, Color tint, bool hasShadow, int below, int height)
    {
        var texture = slot < 0 ? -1 : shared_data.all_img[slot];
        if (texture < 0 || pattern < 0 || (pattern + 1) * Drawn.Length > chr_ptn.Length)
            return;
        var cut = chr_ptn.AsSpan(pattern * Drawn.Length, Drawn.Length);
        int w = cut[Drawn.Width], h = cut[Drawn.Height], left = x - cut[Drawn.AnchorX] + app.scr_ofs_x, top = y - cut[Drawn.AnchorY] + app.scr_ofs_y;
        var sides = layer_zoom[1] != 1 || zoom_normal_flg != 0 ? screen_width / 2 : 0;
        if (left + w < app.scr_ofs_x - screen_ofx - sides || left >= app.scr_ofs_x + app.scr_put_dot_size_x + sides)
            return;
        if (!liesOnFloor)
            CharaShadowDraw(app, slot, x, y, cut, scaleW, scaleH, below);
        if (hasShadow && !IsMapWithoutShadows(app))
        {
            var size = Math.Max(scaleW - height / 100f, 0.2f);
            DrawSprite(
                texture, left + w / 2f - Drawn.ShadowWidth * size / 2, top + below + h - 13 + (Drawn.ShadowHeight - Drawn.ShadowHeight * size) / 2,
                Drawn.ShadowX, Drawn.ShadowY, Drawn.ShadowWidth, Drawn.ShadowHeight, size, size, 0, 0,
                new Color(1, 1, 1, opacity / 100f), new Color(1, 1, 1, opacity / 100f));
        }
        var light = brightness / 100f;
        DrawFigure(app, slot, x, y, pattern, opacity, scaleW, scaleH, new Color(tint.R * light, tint.G * light, tint.B * light, tint.A));
    }

    /// <summary>Only the picture, without its shadow and its mirror image.</summary>
    void DrawFigure(GameLib app, int slot, int x, int y, int pattern, int opacity, float scaleW, float scaleH, Color tint)
    {
        var cut = chr_ptn.AsSpan(pattern * Drawn.Length, Drawn.Length);
        int w = cut[Drawn.Width], h = cut[Drawn.Height], left = x - cut[Drawn.AnchorX] + app.scr_ofs_x, top = y - cut[Drawn.AnchorY] + app.scr_ofs_y;
        var sink = GetSink(app, x, y);
        var shade = tint with { A = tint.A * opacity / 100f };
        var mirrored = shared_data.sprite_hanten_flg;
        if ((app.trans_mode & 4) != 0)
            shared_data.sprite_hanten_flg = 1;
        NoteWhatHidesLeader(app, left - (scaleW - 1) * w / 2, top + sink - (scaleH - 1) * h, w * scaleW, (h - sink) * scaleH);
        DrawSprite(
            shared_data.all_img[slot], left - (scaleW - 1) * w / 2, top + sink - (scaleH - 1) * h, cut[Drawn.X], cut[Drawn.Y], w, h - sink, scaleW, scaleH, (app.trans_mode & 3) * 90,
            shared_data.alpha_mode == 1 ? DrawRequest.Additive : 0, shade, shade);
        shared_data.sprite_hanten_flg = mirrored;
    }

    /// <summary>How deep somebody sinks into the ground, deeper towards the lower edge of the cell.</summary>
    int GetSink(GameLib app, int x, int y)
    {
        if (app.map_png_idx < 0 || map_sink_tbl[app.map_png_idx].Length == 0)
            return 0;
        int column = (x + app.scr_x + screen_ofx) / GameLib.CellSize, down = y + app.scr_y + screen_ofy, row = down / GameLib.CellSize;
        if (!IsOnMap(app, column, row))
            return 0;
        foreach (var entry in map_sink_tbl[app.map_png_idx])
            if (entry[0] == app.map_ex2_data[column][row])
                return entry[1] + down % GameLib.CellSize * (entry[2] - entry[1]) / GameLib.CellSize;
        return 0;
    }

    /// <summary>The mirror image in water below somebody, or in a floor of glass, where it begins at the soles.</summary>
    void CharaShadowDraw(GameLib app, int slot, int x, int y, ReadOnlySpan<short> cut, float scaleW, float scaleH, int below)
    {
        const int InWater = 50, OnGlass = 66;
        int map = app.scr_hensu[Hensu.Map];
        if ((uint)map >= (uint)map_png_tbl.Length || (map_ref_tbl[PartsSetOf(map)].Length == 0 && groundSheet?.HasMirrors != true))
            return;
        var lower = groundSheet?.HasMirrors == true ? OnGlass : InWater;
        int px = x - cut[Drawn.AnchorX] + app.scr_x + screen_ofx, py = y - cut[Drawn.AnchorY] + app.scr_y + screen_ofy + lower + 2 * below;
        if (px < 0 || py < 0)
            return;
        int column = px / GameLib.CellSize, row = py / GameLib.CellSize;
        if (scaleW > 1) // whoever is large is mirrored in one piece, as far as the water reaches
        {
            int middle = (px + cut[Drawn.Width] / 2) / GameLib.CellSize, end = py;
            for (; row * GameLib.CellSize < py + cut[Drawn.Height] * scaleH && CheckWaterChip(map, middle, row) != 0; row++)
                end = row * GameLib.CellSize + EndOfGlass(app, middle, row);
            if (Math.Min((int)((end - py) / scaleH), cut[Drawn.Height]) is > 0 and var seen)
                chara_ref_draw(
                    app, slot, px - (int)((scaleW - 1) * cut[Drawn.Width] / 2), py, cut[Drawn.X], cut[Drawn.Y] + ((app.trans_mode & 3) == 0 ? cut[Drawn.Height] - seen : 0), cut[Drawn.Width], seen, scaleW, scaleH);
            return;
        }
        int across = (px + cut[Drawn.Width]) / GameLib.CellSize - column, down = Math.Max((py + cut[Drawn.Height]) / GameLib.CellSize - row, 1);
        for (var i = 0; i <= across; i++)
            for (var j = 0; j <= down; j++)
                if (CheckWaterChip(map, column + i, row + j) != 0)
                    water_ref_draw(
                        app, slot, px, py, cut[Drawn.X], cut[Drawn.Y], cut[Drawn.Width], cut[Drawn.Height], scaleW, scaleH, i, j,
                        GetWaterClip(map, column + i, row + j), texels: 1, EndOfGlass(app, column + i, row + j));
    }

    // Above everything

    public void top_draw_chr_init(GameLib app) => app.top_draw_cnt = 0;

    void top_draw_chr_req(GameLib app, int idx, int x, int y, int pat, int alpha, int rgb_alpha, int kage, int img_mode)
    {
        if (app.top_draw_cnt >= Drawn.MostOnTop)
            return;
        int i = app.top_draw_cnt++;
        (app.top_draw_idx[i], app.top_draw_x[i], app.top_draw_y[i], app.top_draw_pat[i]) = (idx, x, y, (short)pat);
        (app.top_draw_alpha[i], app.top_draw_rgb_alpha[i], app.top_draw_kage[i]) = (alpha, rgb_alpha, kage);
        (app.top_draw_mode[i], app.top_draw_img_mode[i]) = (app.trans_mode, (short)img_mode);
    }

    public void top_draw_chr_disp(GameLib app)
    {
        for (var i = 0; i < app.top_draw_cnt; i++)
        {
            app.trans_mode = app.top_draw_mode[i];
            if (app.top_draw_img_mode[i] is Drawn.AsCharacter or Drawn.AsVehicle or Drawn.AsPattern)
                gchr_draw_chr(
                    app, app.top_draw_idx[i], app.top_draw_x[i], app.top_draw_y[i], app.top_draw_pat[i], app.top_draw_alpha[i], app.top_draw_rgb_alpha[i], 1, 1,
                    Color.White, app.top_draw_kage[i] != 0, 0, 0);
            else
                draw_ptn_sub2(app, app.top_draw_pat[i], app.top_draw_x[i], app.top_draw_y[i], 100, 100, 0, app.top_draw_alpha[i], app.top_draw_rgb_alpha[i]);
            app.trans_mode = 0;
        }
    }

    // Loose pictures

    public void char_map_spr_init(GameLib app) => ChrSprCnt = 0;

    public void char_map_spr_req(GameLib app, int image_num, int char_alp, int muki, int char_type, int x, int y, int layer)
    {
        if (ChrSprCnt >= memChrSpr.Length)
        {
            Log.Once($"Map {app.scr_hensu[Hensu.Map]} has more than {memChrSpr.Length} loose pictures");
            return;
        }
        int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
        var height = IsOnMap(app, column, row) ? app.map_dat_height[column][row] : 0;
        memChrSpr[ChrSprCnt++] = new ChrSpr(image_num, x, y, muki, char_alp, char_type, height, layer);
        if (char_type == ChrKind.Solid && IsOnMap(app, column, row))
            app.map_dat_height[column][row] = Drawn.Wall;
    }

    /// <summary>Removes them; the ground below is as before. The last one first, since two can lie on one cell.</summary>
    public void char_map_spr_finish(GameLib app)
    {
        while (ChrSprCnt > 0)
            if (memChrSpr[--ChrSprCnt] is { } one && IsOnMap(app, one.x / GameLib.CellSize, one.y / GameLib.CellSize))
                app.map_dat_height[one.x / GameLib.CellSize][one.y / GameLib.CellSize] = (sbyte)one.map_high;
    }

    void char_map_spr_draw(GameLib app, int layer)
    {
        for (var i = 0; i < ChrSprCnt; i++)
            if (memChrSpr[i] is { } one && one.layer == layer && chk_scr_area(app, -1, one.x, one.y, 0))
                gchr_draw_chr(
                    app, chr_ptn_idx_tbl[one.sprno].img, one.x + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx,
                    one.y + app.map_write_ofy - app.scr_y - screen_ofy, chr_pat_get(app, one.sprno, one.muki, 0), one.alpha, 100, 1, 1, Color.White, false, 0, 0);
    }

    // Who is in the picture

    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs)
    {
        int left = x, top = y, right = x + GameLib.CellSize, bottom = y + GameLib.CellSize;
        if (num >= 0 && (app.gchr_atr_size_x[num] > GameLib.CellSize || app.gchr_atr_size_y[num] > GameLib.CellSize))
        {
            var pattern = chr_pat_get(app, app.gchr_image_num[num], app.gchr_muki[num], app.gchr_ptn_cnt[num]);
            if (pattern is Drawn.Dark or Drawn.Darker)
                pattern = chr_pat_get(app, app.gchr_image_num[num], app.gchr_muki[num], 0);
            if (pattern >= 0 && (pattern + 1) * Drawn.Length <= chr_ptn.Length)
            {
                var cut = chr_ptn.AsSpan(pattern * Drawn.Length, Drawn.Length);
                (left, top) = (x - cut[Drawn.AnchorX], y - cut[Drawn.AnchorY]);
                (right, bottom) = (left + cut[Drawn.Width], top + cut[Drawn.Height]);
                // What lies across a whole way is wider than its picture, and met at both its ends
                (left, top) = (Math.Min(left, x), Math.Min(top, y));
                (right, bottom) = (Math.Max(right, x + app.gchr_atr_size_x[num]), Math.Max(bottom, y + app.gchr_atr_size_y[num]));
            }
        }
        var margin = ofs + Drawn.Margin;
        var isZoomed = layer_zoom[1] != 1 || zoom_normal_flg != 0;
        for (var view = 0; view <= app.scr_hensu[Hensu.ViewLast]; view++)
        {
            int viewX = app.v2_scr_x[view], viewY = app.v2_scr_y[view], endX = viewX + app.v2_scr_put_dot_size_x[view], endY = viewY + app.v2_scr_put_dot_size_y[view];
            if (isZoomed)
                (viewX, viewY, endX, endY) = (viewX - screen_width / 2, viewY - 380, endX + screen_width / 2, endY + 260);
            if (right >= viewX - margin && left < endX + margin && bottom >= viewY - margin && top < endY + margin)
                return true;
        }
        return app.scr_flg[Flg.ViewLock] != 0 && right >= app.scr_x - margin && left < app.view_x + app.scr_put_dot_size_x + margin
            && bottom >= app.scr_y - margin && top < app.scr_y + app.scr_put_dot_size_y + margin;
    }

    /// <summary>The same for those who think and touch; some always count.</summary>
    public bool chk_scr_area(GameLib app, int num, int x, int y, int ofs, int mod)
    {
        if (mod == 0 && ((num <= 1 && app.scr_flg[Flg.NoSaveArea] != 0) || num == app.ply_act_num || (app.gchr_flg[num] & ChrFlg.ThinksAnywhere) != 0))
            return true;
        int width = Math.Max(app.gchr_atr_size_x[num], 1), height = Math.Max(app.gchr_atr_size_y[num], 1), margin = ofs + Drawn.Margin;
        for (var view = 0; view <= app.scr_hensu[Hensu.ViewLast]; view++)
            if (x + width >= app.v2_scr_x[view] - margin && x < app.v2_scr_x[view] + app.v2_scr_put_dot_size_x[view] + ofs
                && y + height >= app.v2_scr_y[view] - margin && y < app.v2_scr_y[view] + app.v2_scr_put_dot_size_y[view] + ofs)
                return true;
        return false;
    }
}
