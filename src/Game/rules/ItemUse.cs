/// <summary>Items used from the menu.</summary>
public partial class gameSystem
{
    /// <summary>Uses an item on the member at a place of the order, at most useMax pieces, or all that there are. 0 used, 1 restored, 2 a
    /// parameter raised, 3 maximum hit or magic points raised, 10 nothing to do, 11 not now.</summary>
    public int itemUse(
        GameLib app, int charaIDX, int itemID, int useMax, int useMode, int mode, out string mes, out string mes_sub,
        out string mes_sub2, out bool UseAllFlg)
    {
        mes = mes_sub = mes_sub2 = ""; // later: by the item's effect
        UseAllFlg = false;
        return 10;
    }

    /// <summary>Who gained by the last item, by place of the order.</summary>
    public List<bool> GetMenuHealFlg(GameLib app) => [.. app.menuChrHealFlg];

    // For an hour enemies drop more
    public void drop_item_use_time_save(GameLib app) { } // later: it begins
    public bool drop_item_use_time_chk(GameLib app) => false; // later: whether it lasts
    public bool drop_item_use_time_chk(GameLib app, int seconds) => false; // later: the same at a time of play

    /// <summary>Treasure boxes that count for a place.</summary>
    public int map_item_max_get(GameLib app, int place) => 0; // later: counts them
}
