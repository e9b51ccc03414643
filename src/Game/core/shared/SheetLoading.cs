/// <summary>Loads the sheets that the whole game draws from.</summary>
public partial class gameSystem
{
    /// <summary>Loads the sheets that the bits name.</summary>
    public void char_font_set(GameLib app, int flg)
    {
        if ((flg & Sheets.Windows) != 0)
            LoadSheet(app, "set", ImageSlot.Icons, nsys00_ptn, SheetStart.Icons, 11);
        if ((flg & Sheets.Buttons) != 0)
            LoadButtonSheets(app);
        if ((flg & Sheets.Map) != 0)
            LoadMapSheets(app);
        if ((flg & Sheets.PartyModel) != 0)
            BtlPlyObjLoad(app, app.ply_fbx_load_idx, IsPartyModelLoaded(app) ? 1 : 2);
        if ((flg & Sheets.CharacterPatterns) != 0)
            SetCharacterPatterns(app);
        if ((flg & Sheets.Things) != 0)
            LoadSheet(app, "set1", ImageSlot.Things, null, SheetStart.None, 20);
    }

    /// <summary>Puts a sheet into a slot, and its patterns from a number on.</summary>
    void LoadSheet(GameLib app, string name, int slot, short[]? patterns, int first, int number)
        => image_ptn_set_name_png(app, name, slot, patterns, first, number, 120, 0);

    /// <summary>Words of buttons, and the menu's two halves.</summary>
    void LoadWordSheets(GameLib app)
    {
        LoadSheet(app, "set", ImageSlot.Words, sys04_ptn, SheetStart.Words, 20);
        LoadSheet(app, "set", ImageSlot.MenuLeft, null, SheetStart.None, 12);
        LoadSheet(app, "set", ImageSlot.MenuRight, null, SheetStart.None, 8);
        LoadSheet(app, "set", ImageSlot.Unused33, null, SheetStart.None, 33);
    }

    void LoadButtonSheets(GameLib app)
    {
        LoadWordSheets(app);
        LoadSheet(app, "set", ImageSlot.Unused45, sys02_ptn, SheetStart.Unused45, 18);
        app.sys_img_read = true;
        LoadSheet(app, "set", ImageSlot.Unused63, sys06_ptn, SheetStart.Unused63, 22);
    }

    /// <summary>As many cells of the map as the screen has room for, and the pictures on them.</summary>
    void LoadMapSheets(GameLib app)
    {
        const int SystemPictures = 11;
        app.map_cel_size = GameLib.CellSize;
        app.map_put_size_x = app.map_cel_line_x = (short)((screen_width + GameLib.CellSize - 1) / GameLib.CellSize);
        app.map_put_size_y = (short)((screen_height + GameLib.CellSize - 1) / GameLib.CellSize);
        mov_yuka_chk_init(app);
        for (var picture = 0; picture < SystemPictures; picture++)
            image_set_tbl(picture);
        map_chr_img_set(app);
    }

    static bool IsPartyModelLoaded(GameLib app)
        => app.scr_hensu[Hensu.Formation + app.ply_fbx_load_idx] is >= 0 and var character && GSYS.isCobj3dLoad[character];

    void SetCharacterPatterns(GameLib app)
    {
        for (var character = 1; character < chr_ptn_idx_tbl.Length; character++)
            app.image_ptn[character] = chr_ptn_idx_tbl[character].ptn;
        app.image_ptn[1] = 121;
    }
}
