using RoREZ.Info;
using zukan_inf;

/// <summary>The bestiary. Numbers of -2 and below are headings of areas (-2 - area).</summary>
public partial class gameSystem
{
    // Marks

    public bool IsZukanDrawFlg(GameLib app, int zukanID) => false; // later: it was seen
    public bool IsNewZukan(GameLib app, int zukanID) => false; // later: it was not looked at since
    public void SetZukanNewFlag(GameLib app, int zukanID, bool flag) { } // later: marks it new or read
    public void SetZukanKnockOutAddCount(GameLib app, int zukanID) { } // later: one more was defeated
    public int GetZukanKnockOutCount(GameLib app, int zukanID) => 0;
    public int GetZukanNum(GameLib app, out int max)
    {
        max = 0; // later: how many were seen, of how many
        return 0;
    }

    // Lists and headings
    public List<Zukan.ZukanList> GetZukanList(GameLib app, int tab) => []; // later: in the order of the table
    public string GetZukanLabelName(GameLib app, int zukanId, int idx, int tab) => ""; // later: the area, once it is known
    public string GetZukanMapName(GameLib app, int zukanID) => ""; // later: the area
    public bool IsZuaknMapNameDraw(GameLib app, int zukanId, int idx) => false; // later: whether it is known
    public bool IsZuaknRaceNameDraw(GameLib app, int idx) => false;
    public List<bool> GetVaildManaSpot(GameLib app, int zukanId) => []; // later: places of an area that were found

    // The enemy that is looked at
    public void SetZukanData(GameLib app, int zukanID) { } // later: makes it the present one
    public string GetZukanEnemyName(GameLib app, int zukanID) => ""; // later: its name, once it was seen
    public string GetZukanRace(GameLib app, int zukanID) => ""; // later: its race
    public int GetZukanHP(GameLib app, int zukanID) => 0; // later: hit points
    public int GetZukanExp(GameLib app, int zukanID) => 0; // later: experience
    public int GetZukanGold(GameLib app, int zukanID) => 0; // later: gold
    public int GetZukanDropItem(GameLib app, int zukanID, int idx) => -1; // later: what it leaves
    public string GetZukanItemText(GameLib app, int zukanID, int mode, int SetKoron) => ""; // later: what it leaves

    // It has no rewards
    public List<ZukanRewardItem> SetZukanItem(GameLib app, int idx, int mode, bool all, bool list) => [];
    public List<ZukanRewardItem> RecieveSetZukanItem(GameLib app, int idx, int mode, bool all, bool list) => [];
    public int ZukanRewardListChk(List<ZukanRewardItem> list, int itemNo) => list.FindIndex(reward => reward.itemId == itemNo);
}
