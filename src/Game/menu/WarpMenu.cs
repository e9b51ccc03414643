/// <summary>Ways to places that the party has been to.</summary>
public partial class gameSystem
{
    /// <summary>Begins the way to a place, or to a quest's (see GCOM_WORP_MODE).</summary>
    public void menu_warp_exec(GameLib app, int mapID, int mode) { } // later: asks for the other map

    /// <summary>1 when the party can warp from here, else -1; and what the player is told then.</summary>
    public int ChkUseMapWorp(GameLib app) => -1; // later: by story and map
    public string GetMapWorpErrMsg(GameLib app) => ""; // later: the reason
    public bool IsNowMapRuraLock(GameLib app) => false; // later: by map and story

    /// <summary>The story keeps a place closed.</summary>
    public bool IsWarpLock(GameLib app, int mapID) => false; // later: by the table

    /// <summary>The place that stands in for another one now; -1 for none.</summary>
    public int RuraMapChgChk(GameLib app, int jumpMap) => -1; // later: by the table

    /// <summary>A quest keeps a place closed; -1: the map that the party is on.</summary>
    public bool IsSubQuestRuraSeigen(GameLib app, int chkMap) => false; // later: by the table

    /// <summary>The row of map_escape_change_tbl that holds for a map now; -1 for none.</summary>
    public int MapEscapeChgChk(GameLib app, int mapID) => -1; // later: by the table

    public int GetWarpIcon(GameLib app, int mapID, bool rorez) => 0; // later: by the table

    /// <summary>Where a place lies on the world map; -1 for none.</summary>
    public int GetWarpPointIconX(GameLib app, int mapID) => -1; // later: by the table
    public int GetWarpPointIconY(GameLib app, int mapID) => -1; // later: by the table

    /// <summary>The party has a ship, an airship, and knows the way beyond the sky.</summary>
    public bool IsGetShip(GameLib app) => StoryHensuChk(app, 3);
    public bool IsGetAirShip(GameLib app) => StoryHensuChk(app, 4);
    public bool IsSpaceDraw(GameLib app) => StoryHensuChk(app, 22);

    public bool IsGetShop(GameLib app) => false;
}
