using GDATA;

/// <summary>Places of the panel on which the player aims.</summary>
file static class Panel
{
    public const int Top = 222, Height = 274, FirstRow = 246, Cell = 80, Icon = 76, Rows = 3, FaceSize = 86;

    /// <summary>Three cells together.</summary>
    public const int Whole = 240, Beside = 228, Margin = 6;

    /// <summary>Keys: the first area of each side, and the figures themselves.</summary>
    public const int PartyKey = 14, PartyFigures = 30, EnemyKey = 26, EnemyFigures = 38;
}

/// <summary>Patterns on the panel.</summary>
file static class Sign
{
    public const int Friend = 343, Empty = 480, EmptyForCall = 481, Aim = 588;

    /// <summary>Brightness of whom the action does not help.</summary>
    public const int Dim = 25;
}

/// <summary>The panel at the right edge on which the player aims: a cell for each area, who stands there, and whom the action reaches.</summary>
public partial class gameSystem
{
    /// <summary>What a cell of the panel is (selAreaPtnID).</summary>
    const int NotReached = -1, Aimed = 0, AlsoReached = 1;

    /// <summary>Where the cells are: rows of three, one below the other, each further by a step.</summary>
    readonly record struct PanelCells(int First, int Step, int FirstArea, int Count)
    {
        public (int X, int Y) this[int cell] => (First + Step * (cell / Panel.Rows), Panel.FirstRow + Panel.Cell * (cell % Panel.Rows));
    }

    /// <summary>From where the panel's places count: it goes to the other edge with the commands, and inwards where the window has round corners.</summary>
    int EdgeOfPanel(GameLib app)
    {
        const int RoundCorner = 54, OtherEdge = 920;
        var inwards = kadomaruFlg ? RoundCorner : 0;
        return app.sys_save[SysByte.CommandLayout] != 0 ? inwards - OtherEdge - screen_ofx : screen_ofx - inwards;
    }

    /// <summary>The panel covers who stands behind it.</summary>
    bool IsOnPanel(int x, int y) => leftOfPanel is { } left && x >= left && y - screen_ofy is >= Panel.Top and < Panel.Top + Panel.Height;

    /// <summary>-1 for a key that is none of its cells.</summary>
    static int AreaOfPanelKey(int key) => key switch
    {
        >= Panel.PartyKey and < Panel.PartyKey + GameLib.BattleSide => key - Panel.PartyKey,
        >= Panel.EnemyKey and < Panel.EnemyKey + GameLib.BattleSide => key - Panel.EnemyKey + GameLib.BattleSide,
        _ => -1,
    };

    // The party

    /// <summary>The panel of the party: two rows of three areas.</summary>
    public void BtlChrSelectDraw(GameLib app)
    {
        const int Left = 912, Width = 197, FirstCell = 936, Areas = 6;
        var edge = EdgeOfPanel(app);
        var cells = new PanelCells(edge + FirstCell, Panel.Cell, 0, Areas);
        leftOfPanel = edge + Left + screen_ofx;
        window_draw(app, edge + Left, Panel.Top, Width, Panel.Height, WindowStyle.Ornate, WindowPart.GroundAndFrame, 100, 100);
        var aim = BtlAtkRangeTyepGet(app);
        for (var area = 0; area < Areas; area++)
        {
            var (x, y) = cells[area];
            var (icon, brightness) = SignOfMember(app, BtlAreaChrGet(app, area));
            var isFace = icon is not (Sign.Empty or Sign.EmptyForCall);
            if (isFace)
                draw_ptn_sub2(app, Sign.Friend, x, y, 100, 100, 0, 100, brightness);
            var (zoom, margin) = isFace ? (Panel.FaceSize, Panel.Icon * (100 - Panel.FaceSize) / 200) : (100, 0);
            draw_ptn_sub2(app, icon, x + margin, y + margin, zoom, zoom, 0, 100, brightness);
            AddCellKey(aim, Panel.PartyKey, area, x, y, edge + FirstCell, Width - 2 * (FirstCell - Left) + 2 * Panel.Margin);
        }
        sys_key_req(Panel.PartyFigures, 600, 160, 300, 330);
        if (app.btlTagRange != -1)
            DrawReach(app, cells, isOneBlock: false);
        TargetAreaEffectCtrl(app);
    }

    (int Icon, int Brightness) SignOfMember(GameLib app, int fighter)
    {
        ReadOnlySpan<int> faces = [475, 476, 477, 478, 479, 601];
        if (fighter < 0)
            return EmptyArea();
        var (isMember, isCalled) = (IsBtlPlayer(app, fighter), (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0);
        if (isCalled || !isMember)
            return app.btl_chr_hp[fighter] < 1 || !isCalled ? EmptyArea() : (GDAT.tagShoukanIconTbl[app.btl_hitogata_idx[fighter]], BtlChrSelectGetRGB(app, fighter));
        return GetCharaID(app, fighter) is >= 0 and var character && character < faces.Length ? (faces[character], BtlChrSelectGetRGB(app, fighter)) : EmptyArea();

        (int, int) EmptyArea()
        {
            return (IsBtlShoukanAction(app) && BtlLivingCountGet(app, Living.Called) <= 1 ? Sign.EmptyForCall : Sign.Empty, 100);
        }
    }

    /// <summary>How bright the icon of a member is: dim when the choice does not help it.</summary>
    public int BtlChrSelectGetRGB(GameLib app, int chrIdx)
    {
        return IsBtlOneTargetKoukaEffective(app, SkillOrItemInUse(app), chrIdx) && IsBtlTargetSetOk(app, chrIdx) && !(IsBtlShoukanAction(app) && IsBtlPlayer(app, chrIdx)) ? 100 : Sign.Dim;
    }

    // The enemies

    /// <summary>The panel of the enemies: three rows of three areas, the first one on the right. Large enemies fill several cells.</summary>
    public void BtlEmySelectDraw(GameLib app)
    {
        const int Left = 840, FirstCell = 1024, LastCell = 864;
        var edge = EdgeOfPanel(app);
        var cells = new PanelCells(edge + FirstCell, -Panel.Cell, GameLib.BattleSide, GameLib.BattleSide);
        var (aim, isOneBlock) = (BtlAtkRangeTyepGet(app), IsOneBlock(app));
        leftOfPanel = edge + Left + screen_ofx;
        window_draw(app, edge + Left, Panel.Top, Panel.Height, Panel.Height, WindowStyle.Ornate, WindowPart.GroundAndFrame, 100, 100);
        for (var cell = 0; cell < GameLib.BattleSide; cell++)
        {
            var (x, y) = cells[cell];
            DrawEnemyCell(app, cell, x, y, edge + LastCell);
            if (!isOneBlock)
                AddCellKey(aim, Panel.EnemyKey, cell, x, y, edge + LastCell, Panel.Beside);
        }
        if (isOneBlock)
            sys_key_req(Panel.EnemyKey, edge + LastCell, Panel.FirstRow, Panel.Whole, Panel.Whole);
        if (app.btlTagRange != -1)
            DrawReach(app, cells, isOneBlock);
        TargetAreaEffectCtrl(app);
        sys_key_req(Panel.EnemyFigures, 40, 200, 510, 320);
    }

    void DrawEnemyCell(GameLib app, int cell, int x, int y, int left)
    {
        var area = GameLib.BattleSide + cell;
        var enemy = BtlAreaChrGet(app, area);
        if (enemy < app.btl_ply_max || app.btl_chr_hp[enemy] < 1)
        {
            var owner = BtlEmyAreaIdxGet(app, area);
            if (owner < 0 || app.btl_chr_hp[owner] < 1)
                draw_ptn_sub2(app, Sign.Empty, x, y, 100, 100, 0, 100, 100);
            return;
        }
        int size = app.btl_chr_size[enemy];
        var icon = size is >= 0 and < EnemySize.Square2 && size < GDAT.mon_target_icon_tbl.Length && GDAT.mon_target_icon_tbl[size] is > 0 and var own ? own
            : GDAT.mon_target_icon_tbl[size == EnemySize.Square2 ? EnemySize.Square : EnemySize.One];
        (x, y) = size switch
        {
            EnemySize.Square or EnemySize.Square2 or EnemySize.Behind => (x - Panel.Cell, y),
            EnemySize.All => (left, Panel.FirstRow),
            EnemySize.Row => (x, Panel.FirstRow),
            EnemySize.Column => (left, y),
            _ => (x, y),
        };
        var brightness = IsBtlEmySkillKoukaOk(app, enemy) ? 100 : Sign.Dim;
        draw_ptn_sub2(app, icon, x, y, 100, 100, 0, 100, brightness);
        var (width, height) = (get_ptn_width(app, icon), get_ptn_height(app, icon));
        DrawFaceOfEnemy(app, enemy, x + width / 2, y + height / 2, Math.Min(width, height), brightness);
    }

    /// <summary>[enemy]: the look whose own picture is loaded, as model and colour.</summary>
    readonly int[] looksOnPanel = [.. Enumerable.Repeat(-1, GameLib.BattleSide)];

    /// <summary>The face that it has on the strip of turns tells which of the enemies stands on a cell, and its sign who has announced a blow.</summary>
    void DrawFaceOfEnemy(GameLib app, int enemy, int middleX, int middleY, int room, int brightness)
    {
        const int Width = 60, Height = 56, Margin = 3, Percent = 100, FirstTexture = 185, FirstIcon = 280, HeavyBlow = 238, SignZoom = 65;
        var zoom = (room - 2 * Margin) * Percent / Width;
        var (place, left, top) = (enemy - app.btl_ply_max, middleX - Width * zoom / Percent / 2, middleY - Height * zoom / Percent / 2);
        var look = app.btl_chr_img_no[enemy] << 8 | app.btl_chr_col_no[enemy] & 0xFF;
        if (looksOnPanel[place] != look)
        {
            looksOnPanel[place] = look;
            if (PictureOfColour(app, enemy) is { } picture)
                makeTexture_png(FirstTexture + place, picture, 1, 0);
            else
                deleteTexture2(FirstTexture + place);
        }
        if (IsTextureLoaded(FirstTexture + place))
            SprReqSub(FirstTexture + place, left, top, 0, 0, Width, Height, 0, 0, zoom, zoom, 0, 0, 0, 100, brightness);
        else if (BtlActQueEmyIconGet(app, enemy) is >= 0 and var icon)
            draw_ptn_sub2(app, FirstIcon + icon, left, top, zoom, zoom, 0, 100, brightness);
        if (AnnouncesBlow(app, enemy))
            draw_ptn_sub2(app, FirstIcon + HeavyBlow, middleX + room / 2 - get_ptn_width(app, FirstIcon + HeavyBlow) * SignZoom / Percent, middleY - room / 2, SignZoom, SignZoom, 0, 100, brightness);
    }

    // Both

    /// <summary>Cells are tapped one by one. Where a whole row or column is aimed at, its first cell stands for all.</summary>
    void AddCellKey(int aim, int firstKey, int cell, int x, int y, int left, int width)
    {
        var margin = Panel.Margin;
        switch (aim)
        {
            case AimKind.ByRows when cell % Panel.Rows == 0:
                sys_key_req(firstKey + cell, x - margin, y, Panel.Cell, Panel.Beside);
                break;
            case AimKind.ByColumns when cell < Panel.Rows:
                sys_key_req(firstKey + cell, left, y - margin, width, Panel.Cell);
                break;
            case not (AimKind.ByRows or AimKind.ByColumns):
                sys_key_req(firstKey + cell, x - margin, y - margin, Panel.Cell, Panel.Cell);
                break;
        }
    }

    /// <summary>Frames all that the action reaches. Where it is aimed at the frame swells and fades.</summary>
    void DrawReach(GameLib app, in PanelCells cells, bool isOneBlock)
    {
        var pulse = 140 - ping_pong_num_getT(app, 100, 60, 1);
        var range = isOneBlock ? SkillRange.One : app.btlTagRange;
        var aimed = range is >= SkillRange.Side and <= SkillRange.BothFrontRows ? 0 : app.area_check - cells.FirstArea;
        var framed = 0; // large ones stand on several cells
        Array.Fill(app.selAreaPtnID, NotReached);
        for (var cell = 0; cell < cells.Count; cell++)
        {
            if (!IsReached(range, aimed, cell))
                continue;
            app.selAreaPtnID[cell] = cell == aimed ? Aimed : AlsoReached;
            var fighter = FighterOn(app, cells.FirstArea + cell);
            if (fighter >= 0 && (framed & 1 << fighter) != 0)
                continue;
            FrameCells(app, cells, cell, fighter, cell == aimed || (fighter >= 0 && fighter == FighterOn(app, cells.FirstArea + aimed)) ? pulse : 100);
            if (fighter >= 0)
                framed |= 1 << fighter;
        }
    }

    /// <summary>Frames a cell, or all those that a fighter fills.</summary>
    void FrameCells(GameLib app, in PanelCells cells, int first, int fighter, int alpha)
    {
        var (left, top) = cells[first];
        var (right, bottom) = (left, top);
        for (var cell = 0; cell < cells.Count; cell++)
            if (fighter >= 0 && FighterOn(app, cells.FirstArea + cell) == fighter && cells[cell] is var (x, y))
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), Math.Max(bottom, y));
        DrawAim(app, left, top, right - left + Panel.Icon, bottom - top + Panel.Icon, alpha);
    }

    /// <summary>A golden frame around icons; its picture is cut in nine.</summary>
    void DrawAim(GameLib app, int x, int y, int width, int height, int alpha)
    {
        const int Beyond = 5, Picture = 86, Corner = 24, Middle = Picture - 2 * Corner;
        (x, y, width, height) = (x - Beyond, y - Beyond, width + 2 * Beyond, height + 2 * Beyond);
        float across = (width - 2 * Corner) / (float)Middle, down = (height - 2 * Corner) / (float)Middle;
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (row != 1 || column != 1)
                    draw_ptn_sub2f(
                        app, Sign.Aim, x + Start(column, width), y + Start(row, height), column == 1 ? across : 1, row == 1 ? down : 1, 0, alpha, 100,
                        Start(column, Picture), Start(row, Picture), (column == 1 ? Middle : Corner) - Picture, (row == 1 ? Middle : Corner) - Picture, 0, 0);

        static int Start(int part, int size) => part switch { 0 => 0, 1 => Corner, _ => size - Corner };
    }
}
