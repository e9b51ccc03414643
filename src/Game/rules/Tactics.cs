/// <summary>How freely each character uses what it has when it fights by itself: types 0 to 3, or its own levels (4).</summary>
public partial class gameSystem
{
    // Types

    public int GetCharaSakusenType(GameLib app, int charaID) => 0; // later: the character's type
    public void SetCharaSakusenType(GameLib app, int charaID, int type) { } // later: sets it
    public bool IsCharaSakusenCustom(GameLib app, int charaID) => GetCharaSakusenType(app, charaID) == 4;
    public void SetSakusen(GameLib app, int chrID, int add) { } // later: the next type, or the one before
    public string GetSakusenType(int idx) => ""; // later: a type's name
    public string GetCharaSakusenText(GameLib app, int charaID) => GetSakusenType(GetCharaSakusenType(app, charaID));

    // Levels, 0 (often) to 3 (never), by their place on the screen
    public int GetCharaSakusen(GameLib app, int charaID, int idx) => 0; // later: a level of the character's type
    public int GetCharaCustomIdxValue(GameLib app, int charaID, int idx) => 0; // later: a level of its own
    public void SetCharaSakusenIdxValue(GameLib app, int charaID, int idx, int value) { } // later: sets a level of its own
    public void SetSakusenCustomValue(GameLib app, int chrID, int index, int dir) { } // later: the next level, or the one before
    public void SetTypeCopyCustom(GameLib app, int charaID, int type) { } // later: its own levels become those of a type
    public int GetSakusenTypeTblTotalValue(GameLib app, int charaID) => 1; // later: sum of 3 - level, at least 1

    // The whole party
    public void SetAllSakusen(GameLib app) { } // later: everybody takes the chosen type
    public void SakuseAllChangeFlgOff(GameLib app) { } // later: forgets that all were changed
    public void SetSakusenChangeIndex(GameLib app, int index) => app.sakuse_change_idx = index;
    public int GetSakusenChangeIndex(GameLib app) => app.sakuse_change_idx;
    public string[] GetSakusenDialogTextTbl(GameLib app) => []; // later: a line for each level of the chosen type
    public string GetSakusenDialogText(GameLib app) => "";
}
