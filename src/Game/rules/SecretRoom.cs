/// <summary>The secret room: boosts that are bought in levels and set as one likes. All games share them, in the system record.</summary>
public partial class gameSystem
{
    public int GetHimituMax() => 9;
    public string GetHimituName(GameLib app, int idx) => GetItemName(app, 523 + idx);
    public string[] GetHimituSetumei(GameLib app, int idx) => ["", "", ""]; // later: what it does, in three lines
    public string[] GetHimituDescription(GameLib app, int himituID) => []; // later: what it does
    public string[] GetHimituHelpText() => []; // later: what the room is

    // Levels and settings
    public int GetHimituValueMax(int himituID) => 0; // later: how many settings there are
    public int GetHimituLvMax(int idx) => GetHimituValueMax(idx) - 1;
    public int GetHimituLv(GameLib app, int himituID) => 0; // later: the level that was bought
    public int GetHimituLvNum(GameLib app, int idx) => GetHimituLv(app, idx);
    public int GetHimituValue(GameLib app, int himituID) => 0; // later: the setting
    public int GetHimituPrice(int himituID) => himitu_price_tbl[himituID];
    public void SetHimituLv(GameLib app, int himituID, int value) { } // later: keeps it
    public void SetHimituValue(GameLib app, int himituID, int value) { } // later: keeps it
    public void SetHimituNum(GameLib app, int index) { } // later: the next setting

    /// <summary>What a boost adds at its setting, in percent.</summary>
    public int CheatValueGet(GameLib app, int cheatID) => 0; // later: by the table

    // Buying
    public string GetHimituOpenButtonText(GameLib app, int idx) => ""; // later: the setting
    public string GetHimituStrButtonText(GameLib app, int himituID) => ""; // later: the price, or that all is bought
    public bool ChkADPNum(GameLib app, int idx) => false; // later: whether a level can be paid
    public int GetHimituBuyNumMax(GameLib app, int idx) => 0; // later: levels that can be paid
    public int GetOpenMax(GameLib app, int index) => 1; // later: the most that the dialog offers
    public void SetHimituOpen(GameLib app, int index, int num) { } // later: buys levels
}
