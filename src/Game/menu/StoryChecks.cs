using GDATA;

/// <summary>Questions about how far the story is, and what depends on it.</summary>
public partial class gameSystem
{
    /// <summary>Whether the story has come to one of the points of storyHensuChkTbl.</summary>
    public bool StoryHensuChk(GameLib app, int chkID) => StoryHensuChkSub(app, chkID, app.scr_hensu);

    /// <summary>The same for the variables of another game, for instance a saved one.</summary>
    public bool StoryHensuChkSub(GameLib app, int chkID, short[] list)
        => (uint)chkID < (uint)GDAT.storyHensuChkTbl.Length && GDAT.storyHensuChkTbl[chkID] is [var variable, var least, ..]
            && (variable == -1 || list[variable] >= least);

    /// <summary>A map may have another face later in the story.</summary>
    public int MapFileIdxChgChk(GameLib app, int map_no)
    {
        foreach (var row in GDAT.mapLoadFileChgTbl)
            if (row[0] == map_no && app.scr_hensu[row[1]] >= row[2])
                return row[3];
        return map_no;
    }

    /// <summary>The scripts that belong to a map, and the row of those that replace them now; -1 for none.</summary>
    public int GetScrFileNum(int mapNum) => (uint)mapNum < (uint)GDAT.scrFileNumTable.Length ? GDAT.scrFileNumTable[mapNum] : 0;

    public int GetScrChgIdx(GameLib app)
    {
        var script = GetScrFileNum(app.scr_hensu[Hensu.Map]);
        return Array.FindLastIndex(GDAT.scrChgData, row => row.Script == script && app.scr_hensu[row.Variable] >= row.Least);
    }

    /// <summary>All maps belong to one world.</summary>
    public int get_now_world(GameLib app) => 0;
    public int get_now_world_sub(GameLib app, int map_idx) => 0;

    /// <summary>It rains on this map, or in this area of it.</summary>
    public bool IsRainMap(GameLib app)
    {
        const short Everywhere = 99;
        int map = app.scr_hensu[Hensu.Map];
        return map > 0 && map <= rainMapTbl.Length && rainMapTbl[map - 1] is var areas && areas[0] != -1
            && (areas[0] == Everywhere || Array.IndexOf(areas, (short)GetMapStopAreaView(app, 0)) >= 0);
    }

    /// <summary>A script has a shop, an inn or a message open.</summary>
    public bool scr_eve_shop_chk(GameLib app)
        => app.scr_hensu[Hensu.EventKind] is EventKind.ItemShop or EventKind.GuildShop or EventKind.AccessoryShop or EventKind.Inn or EventKind.SecondInn
            or EventKind.Counter or EventKind.SecondCounter or EventKind.ThirdCounter or EventKind.FourthCounter or EventKind.FifthCounter;
    public bool scr_eve_yado_chk(GameLib app) => app.yad_plate_flg == 1;
    public bool scr_eve_msg_chk(GameLib app)
        => (app.scr_hensu[Hensu.EventKind] == EventKind.Message && app.scr_flg[Flg.LastOption] != 0) || (app.scr_msg_wait == MsgWait.Choice && app.can_idx != -1);

    /// <summary>The icon of a weapon that has a look of its own; 0 for none.</summary>
    public int GetTexChgSoubiIcon(GameLib app, int item_no)
    {
        const int First = 60;
        var row = 2 * (item_no - First);
        return row >= 0 && row + 1 < GDAT.btlWeponImgTbl.Length && GDAT.btlWeponImgTbl[row] != 0 ? GDAT.wep_chg_ptn_tbl[GDAT.btlWeponImgTbl[row + 1]] : 0;
    }

    /// <summary>The event of a sub-quest takes over from the field.</summary>
    public bool sub_quest_event_set(GameLib app)
    {
        if (app.scr_flg[Flg.SubQuestEvent] != 1)
            return false;
        app.scr_flg[Flg.SubQuestEvent] = 0;
        app.scr_hensu[Hensu.EventState] = 3;
        app.scr_hensu[Hensu.AutoEvents] = 1;
        return true;
    }

    /// <summary>Notes what was eaten, until it is full.</summary>
    public void set_eat_data(GameLib app, int mode, int idx)
    {
        if (app.eat_keep_max >= app.eat_keep_data.GetLength(0))
            return;
        (app.eat_keep_data[app.eat_keep_max, 0], app.eat_keep_data[app.eat_keep_max, 1]) = (mode, idx);
        app.eat_keep_max++;
    }

    /// <summary>Tells something of the story in a notice; five can wait, further ones are dropped.</summary>
    public static void story_notify_req(GameLib app, string title, string msg)
    {
        if (story_notify_cnt >= story_notify_titile.Length)
            return;
        (story_notify_titile[story_notify_cnt], story_notify_msg[story_notify_cnt]) = (title, msg);
        story_notify_cnt++;
    }

    static void story_notify_init(GameLib app) => story_notify_cnt = 0;
}
