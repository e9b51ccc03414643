/// <summary>Saving and loading for the screens.</summary>
public partial class gameSystem
{
    /// <summary>Saves into a slot and into the automatic save. False when the slot was not written.</summary>
    public bool MenuGameSave(GameLib app, int idx, bool disable_ad)
    {
        const int Failed = 28;
        var time = now_get_game_time(app);
        if (app.kakin_shop_flg != 0)
            indexAutoSaveKakinShop = idx;
        var isSaved = game_save(app, time, idx) > 0;
        game_save(app, time, AutoSaveSlot);
        save_item_make(app);
        if (!isSaved)
            app.sys_menu_pha = Failed;
        else if (app.kakin_shop_flg == 0 && !disable_ad && GSYS.get?.SaveRequestShowTolvaAds() == true)
            SaveSystemRecord(app);
        return isSaved;
    }

    /// <summary>False when the slot cannot be read: the running game goes on.</summary>
    public bool MenuGameLoad(GameLib app, int idx, bool MenuKill) => menu_game_load(app, idx, MenuKill);
}
