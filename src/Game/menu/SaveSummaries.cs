using savelaod_inf;

/// <summary>What the screens that save and load tell of each slot, from the short forms that <see cref="save_item_make"/> keeps.</summary>
public partial class gameSystem
{
    public bool ExistSaveData(GameLib app, int s) => false; // later: the short form's first value

    /// <summary>A mark for each time that the story was finished.</summary>
    public string GetSaveClearMarkText(GameLib app, int s) => ""; // later: the marks
    public int GetSaveGold(GameLib app, int s) => 0; // later: from the short form
    public int GetSaveGCoin(GameLib app, int s) => 0; // later: from the short form
    public int GetSaveHour(GameLib app, int s) => 0; // later: from the short form
    public int GetSaveMinute(GameLib app, int s) => 0; // later: from the short form
    public int GetSaveSecound(GameLib app, int s) => 0; // later: from the short form

    /// <summary>The quest under way; -1 for none.</summary>
    public int GetSaveQuestID(GameLib app, int s) => -1; // later: from the short form
    public string GetSaveMapName(GameLib app, int s) => ""; // later: the place's name
    public int GetSaveCharaMax(GameLib app, int s) => 0; // later: how many are in the party
    public int GetSaveChr(GameLib app, int s, int p) => 0; // later: who stands at a place of the party
    public int GetSaveLv(GameLib app, int s, int p) => 0; // later: the level
    public string GetSaveQuestTitle(GameLib app, int s, int questID) => ""; // later: with the names of the slot
    public string[] GetSaveQuestText(GameLib app, int s, int questID) => [""]; // later: the description

    /// <summary>A quest's number in the quest book.</summary>
    public int GetQuestNo(GameLib app, int questID) => 0; // later: by the book's order

    /// <summary>A map's name, or the short one of the mini map. -1: a town, -2: a dungeon.</summary>
    public string GetMapName(GameLib app, int mapID, bool isAll) => ""; // later: from the tables

    /// <summary>The five slots of the player.</summary>
    public List<SaveLoadDat> GetSaveLoadInfo(GameLib app, bool all, int no) => []; // later: fills them
}
