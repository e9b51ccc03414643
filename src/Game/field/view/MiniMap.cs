using Valtena.Engine;

file static class Mini
{
    /// <summary>Pixels on the screen for each map cell, and pixels of the picture; a block is what is seen at once.</summary>
    public const int Cell = 4, PictureCell = 2, Block = 8, BlockOfPicture = 4, Blocks = 125;

    public const int MarkPattern = 144, DoorColor = 0x00FF00, LeaderColor = 0xFF432E, Plate = 0x241D3C, CornerLeaderColor = 0x1010E0, White = 0xFFFFFF;

    public const int TapArea = 3, CurvedCorner = 54, MostAside = 12;

    /// <summary>The side of the button that changes its size.</summary>
    public const int Button = 36;
}

/// <summary>
/// The small map in the corner: what the party has seen of the map, its doors, shops and inns, and where the leader is. It is a
/// key that steps through its sizes: for fingers all of it, for the mouse the button in its corner, and the rest is ground to walk on.
/// </summary>
public partial class gameSystem
{
    /// <summary>0 to MostAside: it steps aside while the leader is beside or behind it.</summary>
    int miniMapAside;

    /// <summary>What had been seen, and where it lies, when <see cref="SeenPart"/> last looked: every step asks, and seldom anything is new.</summary>
    short[] lastSeen = [];
    (int Cells, (int, int, int, int) Part) lastSeenPart;

    /// <summary>Where the leader stood when the player last asked for another size.</summary>
    (int X, int Y)? sizeAskedAt;

    /// <summary>Half a picture has room for the smallest size, and for a larger one only until whoever has asked for it walks on.</summary>
    int SizeOfSmallMap(GameLib app)
    {
        const int Near = 2 * GameLib.CellSize;
        var size = app.sys_save[SysByte.MiniMapStep];
        if (app.scr_hensu[Hensu.ViewLast] == 0)
            return size;
        if (sizeAskedAt is var (x, y) && Math.Abs(app.gchr_x[app.plyIdx] - x) + Math.Abs(app.gchr_y[app.plyIdx] - y) < Near)
            return size;
        sizeAskedAt = null;
        return Math.Min((int)size, 1);
    }

    /// <summary>Draws it, which is also a key. False when it is not to be seen now.</summary>
    public bool mini_map_draw(GameLib app, int topDrw)
    {
        app.isMini40DrawArea = false;
        if (app.gamPha != Pha.Field || app.mnuFlg != 0)
            return false;
        int step = SizeOfSmallMap(app), right = kadomaruFlg ? Mini.CurvedCorner : 0;
        var shown = HasSmallMap(app) ? ShownPart(app, step) : default;
        if (HasSmallMap(app))
        {
            var isLeaderBehind = AreHalvesClicked
                ? IsFirstBehind(app, right, shown.W, shown.H)
                : IsLeaderBeside(app, right, shown.W, shown.H, IsWholeMap(app, step));
            var isAside = step != 0 && (isLeaderBehind || IsMouseOn(right, shown.W, shown.H));
            miniMapAside = Math.Clamp(miniMapAside + (isAside ? 1 : -1), 0, Mini.MostAside);
            var (w, h) = !Runtime.Current.Input.IsFingerLeading ? (Mini.Button, Mini.Button) : isAside ? (0, 0) : (shown.W, shown.H);
            if (w != 0)
                sys_key_req(TouchKey.MiniMap, right - screen_ofx, -screen_ofy, w, h, 1, 2, true);
            setTapMoveCancelArea(app, Mini.TapArea, right - screen_ofx, -screen_ofy, w, h);
        }
        if (app.mini_map_wait > 0)
            app.mini_map_wait--;
        var isHidden = app.mini_map_draw_wait > 1;
        if (app.mini_map_draw_wait > 0)
            app.mini_map_draw_wait--;
        if (!HasSmallMap(app) || (app.mini_map_draw_time == 0 && (step == 0 || app.efe_draw_flg != 0 || isHidden)))
            return false;
        var fade = app.mini_map_alpha;
        app.mini_map_alpha -= fade * miniMapAside / (Mini.MostAside + 3);
        DrawMiniMap(app, step, right, shown);
        app.mini_map_alpha = fade;
        if (IsMouseNear(right, shown.W, shown.H))
            DrawSizeButton(app, step, right - screen_ofx, -screen_ofy);
        return true;
    }

    /// <summary>A plus; a minus where the next size is the smallest.</summary>
    void DrawSizeButton(GameLib app, int step, int left, int top)
    {
        const int Light = 0xE9E4F2, Pointed = 0x5B4FA0, Side = Mini.Button, Rim = 2, Stroke = 4, Margin = 10, Opaque = 255;
        setColor(Light, Opaque);
        fillRect(left, top, Side, Side, 0);
        setColor(IsPointedAt(TouchKey.MiniMap) ? Pointed : Mini.Plate, Opaque);
        fillRect(left + Rim, top + Rim, Side - 2 * Rim, Side - 2 * Rim, 0);
        setColor(Light, Opaque);
        fillRect(left + Margin, top + (Side - Stroke) / 2, Side - 2 * Margin, Stroke, 0);
        if (!IsWholeMap(app, step) && !app.isMini40DrawArea)
            fillRect(left + (Side - Stroke) / 2, top + Margin, Stroke, Side - 2 * Margin, 0);
    }

    /// <summary>A map without a small picture is drawn small from its own.</summary>
    bool HasSmallMap(GameLib app)
        => app.map_size_x != 0 && (shared_data.all_img[ImageSlot.MiniMap] != -1 || (app.scr_hensu[Hensu.Map] > 0 && shared_data.all_img[ImageSlot.Map] != -1));

    /// <summary>The largest size shows all that the party has seen.</summary>
    static bool IsWholeMap(GameLib app, int step) => step == app.sys_save[SysByte.MiniMapSize] + 2;

    bool IsLeaderBeside(GameLib app, int right, int w, int h, bool isWhole)
    {
        var margin = isWhole ? 0 : GameLib.CellSize;
        return app.gchr_x[app.plyIdx] - app.scr_x - right < w + margin && app.gchr_y[app.plyIdx] - app.scr_y < h + margin;
    }

    /// <summary>Below the mouse it fades, and a click goes through it; not below a mouse that is about to change its size.</summary>
    bool IsMouseOn(int right, int w, int h)
    {
        var (x, y) = PlaceOnScreen(GKey.GKEY.mousePosition);
        return IsMouseNear(right, w, h) && (x < right || x >= right + Mini.Button || y >= Mini.Button);
    }

    bool IsMouseNear(int right, int w, int h)
    {
        const int Near = 40;
        var (x, y) = PlaceOnScreen(GKey.GKEY.mousePosition);
        return Runtime.Current.Input.IsMouseLeading && x < right + w + Near && y < h + Near;
    }

    bool IsFirstBehind(GameLib app, int right, int w, int h)
    {
        var who = app.scr_hensu[Hensu.ViewCharacters];
        return app.gchr_x[who] - app.v2_scr_x[0] - right < w && app.gchr_y[who] - app.v2_scr_y[0] < h;
    }

    /// <summary>What of the small map is shown, from its upper left corner.</summary>
    (int X, int Y, int W, int H) ShownPart(GameLib app, int step)
    {
        int areaX = InMiniMap(app, app.scr_min_x), areaY = InMiniMap(app, app.scr_min_y);
        int areaW = InMiniMap(app, app.scr_max_x) - areaX, areaH = InMiniMap(app, app.scr_max_y) - areaY;
        int screenW = CellsAcross(screen_width) * Mini.Cell, screenH = CellsAcross(screen_height) * Mini.Cell, who = app.v2_scr_chr;
        if (IsWholeMap(app, step))
        {
            var isWorld = app.scr_hensu[Hensu.Map] <= 0;
            if (isWorld)
                (areaW, areaH) = (areaW / 2, areaH / 2); // its picture is drawn at half the size
            var (left, top, end, bottom) = isWorld
                ? SeenWorld(app)
                : SeenPart(app, Hensu.MapSeen + Hensu.MapSeenLength * app.scr_hensu[Hensu.Map], Hensu.MapSeenLength, Mini.Blocks, Mini.Block);
            // never smaller than the size before it
            int w = Math.Min(Math.Max(end - left, step * screenW), areaW), h = Math.Min(Math.Max(bottom - top, step * screenH), areaH);
            return (Math.Clamp((left + end - w) / 2, areaX, areaX + areaW - w), Math.Clamp((top + bottom - h) / 2, areaY, areaY + areaH - h), w, h);
        }
        // the leader stands a screen from the upper left corner, but nothing beyond the map is shown
        int width = Math.Min((step + 1) * screenW, areaW), height = Math.Min((step + 1) * screenH, areaH);
        return (areaX + Math.Clamp(InMiniMap(app, app.gchr_x[who]) - areaX - screenW, 0, areaW - width),
            areaY + Math.Clamp(InMiniMap(app, app.gchr_y[who]) - areaY - screenH, 0, areaH - height), width, height);
    }

    /// <summary>The smallest part of a small map that holds all squares which the party has seen.</summary>
    (int Left, int Top, int End, int Bottom) SeenPart(GameLib app, int cells, int length, int squares, int size)
    {
        var seen = app.scr_hensu.AsSpan(cells, length);
        if (lastSeenPart.Cells == cells && seen.SequenceEqual(lastSeen))
            return lastSeenPart.Part;
        int left = squares, top = squares, end = 0, bottom = 0;
        for (var row = 0; row < squares; row++)
            for (var column = 0; column < squares; column++)
                if (sint_bit_get(app, app.scr_hensu, cells, length, row * squares + column + 1) != 0)
                    (left, top, end, bottom) = (Math.Min(left, column), Math.Min(top, row), Math.Max(end, column + 1), row + 1);
        if (lastSeen.Length != length)
            lastSeen = new short[length];
        seen.CopyTo(lastSeen);
        lastSeenPart = (cells, end == 0 ? default : (left * size, top * size, end * size, bottom * size));
        return lastSeenPart.Part;
    }

    void DrawMiniMap(GameLib app, int step, int right, (int X, int Y, int W, int H) shown)
    {
        var alpha = (int)((app.sys_save[SysByte.MiniMapAlpha] * 10 + 10) * Math.Clamp(app.mini_map_alpha / 255f, 0, 1));
        int left = right - screen_ofx, top = -screen_ofy, map = app.scr_hensu[Hensu.Map];
        var (x, y, w, h) = shown;
        var isWhole = IsWholeMap(app, step);
        app.isMini40DrawArea = isWhole
            || (w < (step + 1) * CellsAcross(screen_width) * Mini.Cell && h < (step + 1) * CellsAcross(screen_height) * Mini.Cell)
            || (map > 0 && IsWholeMap(app, step + 1) && ShownPart(app, step + 1) is var next && next.W <= w && next.H <= h); // the party has seen no more yet
        setColor(Mini.Plate, 255 * alpha / 100); // the field does not shine through
        fillRect(left, top, w, h, 0);
        if (map <= 0 && !isWhole)
        {
            world_mini_map_write(app, left, top, w, h, alpha);
            DrawMiniMapRim(app, left, top, w, h);
            return;
        }
        setClipPush();
        setClip(left, top, w, h);
        if (map <= 0)
            menu_world_map_draw(app, map, left - x, top - y, alpha, 1);
        else
        {
            DrawSeenBlocks(app, map, left, top, x, y, w, h, alpha);
            mini_map_parts_set(app, x, y, w, h, 0, 0, left, top, alpha, -1);
            DrawLeaderDot(app, left - x, top - y, isWhole ? Mini.LeaderColor : Mini.CornerLeaderColor);
        }
        setClipPop();
        DrawMiniMapRim(app, left, top, w, h);
    }

    /// <summary>A dark rim with a light line sets it off from the field, on the sides that the window doesn't end.</summary>
    void DrawMiniMapRim(GameLib app, int left, int top, int w, int h)
    {
        const int Light = 0xE9E4F2, Width = 5;
        var (beside, line) = kadomaruFlg ? (Width, 2) : (0, 0);
        setColor(Mini.Plate, app.mini_map_alpha);
        fillRect(left - beside, top + h, w + beside + Width, Width, 0);
        fillRect(left + w, top, Width, h, 0);
        fillRect(left - beside, top, beside, h, 0);
        setColor(Light, app.mini_map_alpha);
        fillRect(left - line, top + h + 1, w + line + 3, 2, 0);
        fillRect(left + w + 1, top, 2, h + 1, 0);
        fillRect(left - line - 1, top, line, h + 3, 0);
    }

    /// <summary>A place of the map in pixels of the small one.</summary>
    static int InMiniMap(GameLib app, int pixels) => pixels * Mini.Cell / Math.Max((int)app.map_cel_size, 1);

    void DrawSeenBlocks(GameLib app, int map, int left, int top, int x, int y, int w, int h, int alpha)
    {
        const int LeastAlpha = 20;
        var texture = shared_data.all_img[ImageSlot.MiniMap];
        var seen = new Color(1, 1, 1, alpha / 100f);
        var unseen = new Color(0.17f, 0.14f, 0.3f, (alpha >= LeastAlpha || app.mini_map_alpha == 0 ? alpha : LeastAlpha) / 100f);
        var cells = Hensu.MapSeen + Hensu.MapSeenLength * map;
        for (var row = y / Mini.Block; row <= (y + h) / Mini.Block && row < Mini.Blocks; row++)
            for (var column = x / Mini.Block; column <= (x + w) / Mini.Block && column < Mini.Blocks; column++)
            {
                var isSeen = sint_bit_get(app, app.scr_hensu, cells, Hensu.MapSeenLength, row * Mini.Blocks + column + 1) != 0;
                if (texture == -1)
                {
                    DrawBlockFromCells(app, row, column, left - x + column * Mini.Block, top - y + row * Mini.Block, isSeen ? seen : unseen);
                    continue;
                }
                DrawSprite(
                    texture, left - x + column * Mini.Block, top - y + row * Mini.Block, column * Mini.BlockOfPicture, row * Mini.BlockOfPicture,
                    Mini.BlockOfPicture, Mini.BlockOfPicture, 2, 2, 0, 0, isSeen ? seen : unseen, isSeen ? seen : unseen);
            }
    }

    void DrawBlockFromCells(GameLib app, int row, int column, int left, int top, Color color)
    {
        const int InBlock = Mini.Block / Mini.Cell;
        for (var i = 0; i < InBlock; i++)
            for (var j = 0; j < InBlock; j++)
                DrawSmallCell(app, InBlock * column + i, InBlock * row + j, left + i * Mini.Cell, top + j * Mini.Cell, Mini.Cell, color);
    }

    void DrawLeaderDot(GameLib app, int left, int top, int color)
    {
        var who = app.v2_scr_chr;
        setColor((app.sysTim >> 4 & 1) != 0 ? Mini.White : color, app.mini_map_alpha);
        fillRect(left + InMiniMap(app, app.gchr_x[who]), top + InMiniMap(app, app.gchr_y[who]), Mini.Cell, Mini.Cell, 0);
    }

    /// <summary>Doors, shops and inns, and the marks of those who have something to say.</summary>
    /// <param name="sx">What of the map stands at the upper left corner, which is ofx, ofy on the screen.</param>
    /// <param name="ritu">Pixels for each cell; -1 for the usual ones.</param>
    public void mini_map_parts_set(GameLib app, int sx, int sy, int size_x, int size_y, int map_px, int map_py, int ofx, int ofy, int alpha, int ritu)
    {
        var cell = ritu == -1 ? Mini.Cell : ritu;
        int Scaled(int pixels) => pixels / app.map_cel_size * cell;
        for (var i = 0; i < app.worp_chr_cnt; i++)
            if (app.worp_flg[i] != 0)
                DrawDoor(Scaled(app.worp_x[i]) + (app.worp_x[i] % app.map_cel_size != 0 ? 1 : 0), Scaled(app.worp_y[i]) + (app.worp_y[i] % app.map_cel_size != 0 ? 1 : 0),
                    Scaled(app.worp_atr_size_x[i]), Scaled(app.worp_atr_size_y[i]));
        for (var i = 0; i < app.eveChrCnt; i++)
            if (app.gchr_char_type[i] == ChrKind.Entrance && app.gchr_flg[i] != 0)
                DrawDoor(Scaled(app.gchr_x[i]), Scaled(app.gchr_y[i]), Scaled(app.gchr_atr_size_x[i]), Scaled(app.gchr_atr_size_y[i]));

        var corner = (X: ofx - sx + cell / 2, Y: ofy - sy + cell / 2);
        if (IsSisetuIconDraw(app, app.scr_hensu[Hensu.Map]))
            for (var i = 0; i < app.mini_map_sisetu_data_idx; i++)
            {
                int kind = app.mini_map_sisetu_data_tbl[i, 2], x = corner.X + cell * app.mini_map_sisetu_data_tbl[i, 0], y = corner.Y + cell * app.mini_map_sisetu_data_tbl[i, 1];
                DrawCentred(
                    app, mini_map_sisetu_icon_tbl[kind % 10 % mini_map_sisetu_icon_tbl.Length], x + cell * app.mini_map_sisetu_data_tbl[i, 3] / 2, y, 25 * cell, alpha);
            }
        for (var i = app.eveChrCnt - 1; i >= 0; i--)
            if (IsMet(app, i) && app.gchr_image_num[i] != 0 && check_up_ptn(app, i) != -1)
                DrawCentred(
                    app, Mini.MarkPattern, corner.X + Scaled(app.gchr_x[i]), corner.Y + Scaled(app.gchr_y[i] - app.gchr_z[i] / HeightUnit), 15 * cell, alpha);

        void DrawDoor(int x, int y, int w, int h)
        {
            setColor(Mini.DoorColor, app.mini_map_alpha);
            fillRect(ofx - sx + x, ofy - sy + y, w, h, 0);
        }
    }

    void DrawCentred(GameLib app, int pattern, int x, int y, int zoom, int alpha)
        => draw_ptn_sub2(
            app, pattern, x - get_ptn_width(app, pattern) * zoom / 200, y - get_ptn_height(app, pattern) * zoom / 200, zoom, zoom, 0, alpha, 100);

    /// <summary>Whether shops and inns are marked.</summary>
    public bool IsSisetuIconDraw(GameLib app, int mapID)
        => RowOf(mini_map_sisetu_icon_jyouken, mapID) is not [not -1 and var first, var least, var second, var bound]
            || (app.scr_hensu[first] >= least && app.scr_hensu[second] < bound);
}
