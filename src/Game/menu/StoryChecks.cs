/// <summary>Questions about how far the story is, and what depends on it.</summary>
public partial class gameSystem
{
    /// <summary>Whether the story has come to one of the points of storyHensuChkTbl.</summary>
    public bool StoryHensuChk(GameLib app, int chkID) => StoryHensuChkSub(app, chkID, app.scr_hensu);

    /// <summary>The same for the variables of another game, for instance a saved one.</summary>
    public bool StoryHensuChkSub(GameLib app, int chkID, short[] list) => false; // later: looks at the table

    /// <summary>A map may have another face later in the story.</summary>
    public int MapFileIdxChgChk(GameLib app, int map_no) => map_no; // later: looks at the table

    /// <summary>The scripts that belong to a map, and the row of those that replace them now; -1 for none.</summary>
    public int GetScrFileNum(int mapNum) => 0; // later: looks at the table
    public int GetScrChgIdx(GameLib app) => -1; // later: looks at the table

    public int get_now_world(GameLib app) => 0;
    public int get_now_world_sub(GameLib app, int map_idx) => 0;

    /// <summary>It rains on this map.</summary>
    public bool IsRainMap(GameLib app) => false; // later: by map and area

    /// <summary>A script has a shop, an inn or a message open.</summary>
    public bool scr_eve_shop_chk(GameLib app) => false; // later: the event scripts
    public bool scr_eve_yado_chk(GameLib app) => false; // later: the event scripts
    public bool scr_eve_msg_chk(GameLib app) => false; // later: the event scripts

    /// <summary>The icon of a weapon that looks different now; 0 for none.</summary>
    public int GetTexChgSoubiIcon(GameLib app, int item_no) => 0; // later: looks at the table

    /// <summary>The event of a sub-quest takes over from the field.</summary>
    public bool sub_quest_event_set(GameLib app) => false; // later: takes the request

    /// <summary>Notes what was eaten.</summary>
    public void set_eat_data(GameLib app, int mode, int idx) { } // later: for the next battle

    /// <summary>Tells something of the story in a notice.</summary>
    public static void story_notify_req(GameLib app, string title, string msg) { } // later: at most five wait

    static void story_notify_init(GameLib app) { } // later: drops those that wait
}
