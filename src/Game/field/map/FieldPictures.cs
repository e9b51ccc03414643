/// <summary>The pictures that the field always needs: freed for a battle or a pause, and loaded again.</summary>
public partial class gameSystem
{
    const int FieldLabels = 11;

    /// <summary>After a battle, and when a map is entered. 1: for the title, without those of the map; 2: only when they were freed.</summary>
    public void FieldImageSet(GameLib app, int resetMode)
    {
        if (resetMode != 2 || app.map_op_del_flg)
        {
            LoadSheet(app, "set", ImageSlot.Unused45, sys02_ptn, SheetStart.Unused45, 18);
            LoadFieldLabels();
            map_chr_img_set(app);
            if (resetMode == 1)
                return;
            map_chr_img_set(app, app.scr_hensu[Hensu.Map]);
        }
        char_font_set(app, Sheets.Things);
    }

    void LoadFieldLabels()
    {
        for (var label = 0; label < FieldLabels; label++)
            image_set_tbl(label);
    }

    /// <summary>Lets go of them during a pause.</summary>
    public void map_img_free(GameLib app)
    {
        image_delete(app, ImageSlot.Icons, ImageSlot.Words, ImageSlot.MenuLeft, ImageSlot.MenuRight, ImageSlot.Unused33, ImageSlot.Unused63);
        if (app.map_op_del_flg)
            image_delete(app, ImageSlot.Battle);
        if (app.gamPha == Pha.Field)
            app_image_delate(app);
        if (app.gamPha is Pha.Field or Pha.FieldMenu)
        {
            image_delete(app, ImageSlot.PremiumShop, ImageSlot.Unused26, ImageSlot.Things);
            map_chr_img_free(app);
            app.map_parts_up2_flg = true;
            image_delete(app, ImageSlot.Map, ImageSlot.Map2, ImageSlot.Map3, ImageSlot.MiniMap);
        }
        if (app.gamPha == Pha.FieldMenu)
            FreeTitlePictures(app);
        image_delete(app, ImageSlot.MenuFaces, ImageSlot.Portraits, ImageSlot.Portraits + 1, ImageSlot.Portraits + 2);
        Destroy(ref app.bup10Obj);
        if (app.gamPha == Pha.Farm)
            image_delete(app, ImageSlot.FarmLeft, ImageSlot.FarmRight);
    }

    /// <summary>Loads the part number map_img_set_cnt of them again. True when it is there.</summary>
    public bool map_img_set(GameLib app)
    {
        switch (map_img_set_cnt)
        {
            case 2:
                LoadSystemSheets(app);
                break;
            case 3:
                LoadFieldSheets(app);
                break;
            case 4:
                LoadPortraitSheets(app);
                break;
        }
        return true;
    }

    void LoadSystemSheets(GameLib app)
    {
        LoadSheet(app, "set", ImageSlot.Icons, nsys00_ptn, SheetStart.Icons, 11);
        LoadWordSheets(app);
        if (app.map_op_del_flg)
            LoadSheet(app, "set", ImageSlot.Battle, sys01_ptn, SheetStart.Battle, 6);
        if (app.sys_img_read)
            LoadSheet(app, "set", ImageSlot.Unused63, sys06_ptn, SheetStart.Unused63, 22);
        if (app.gamPha == Pha.Field)
            LoadFieldLabels();
        app.dialogSuspendWait = false;
    }

    void LoadFieldSheets(GameLib app)
    {
        if (app.gamPha is Pha.Field or Pha.FieldMenu)
        {
            if (app.kakin_img_read)
                LoadSheet(app, "set", ImageSlot.PremiumShop, sys05_ptn, SheetStart.PremiumShop, 21);
            FieldImageSet(app, 0);
            gctrl_map_png_set(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place]);
        }
        if (app.gamPha == Pha.FieldMenu)
            LoadSheet(app, "set", ImageSlot.FieldMenu, null, SheetStart.None, 26);
        if (app.menuBupLoadFlg)
            LoadSheet(app, "set", ImageSlot.MenuFaces, st_bup_p_ptn, SheetStart.MenuFaces, 13);
    }

    /// <summary>Behind the room where ice thaws.</summary>
    void LoadFarmSheets(GameLib app)
    {
        LoadSheet(app, "set", ImageSlot.FarmLeft, null, SheetStart.None, 36);
        LoadSheet(app, "set", ImageSlot.FarmRight, null, SheetStart.None, 37);
    }

    void LoadPortraitSheets(GameLib app)
    {
        if (app.gamPha == Pha.Farm)
            LoadFarmSheets(app);
        for (var place = 0; place < app.bupImg.Length; place++)
            if (app.bupImg[place] != 0)
                LoadPortraitPicture(app, app.bupImg[place], place, PortraitNumbers.IsPicture(app.bupImg[place]));
        if (app.bup_read_idx == -1 || HasPortrait(app))
            return;
        const int FirstWithoutPatterns = 15;
        var (patterns, first, picture) = app.bup_read_idx < FirstWithoutPatterns
            ? get_bup_data_tbl(app, app.bup_read_idx)
            : (null, SheetStart.None, app.bup_read_idx);
        LoadPortraitPicture(app, ImageSlot.Portraits + app.bup_read_img_idx, patterns, first, picture);
    }
}
