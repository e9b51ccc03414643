using GDATA;

/// <summary>The player chooses what a member does.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the choice.</summary>
    public void BtlPlyCommandCtrl(GameLib app) { } // later:

    /// <summary>The commands belong on the screen.</summary>
    public bool IsBtlCommandDraw(GameLib app) => false; // later:

    /// <summary>What the screen of commands shows: the character, and bits of BtlTop.</summary>
    public int GetBtlTopMakeData(GameLib app, int idx, bool turnInit) => 0; // later:

    /// <summary>The button of a command; -1 for none.</summary>
    public int GetBtlIdxChg(GameLib app, int idx) => Array.IndexOf(GDAT.BtlCommandConvertTable, idx);

    /// <summary>It cannot be chosen now, and the player is told.</summary>
    public bool IsBtlSelectCommandErr(GameLib app, int command) => false; // later:

    /// <summary>Opens the list of items.</summary>
    public void BtlItemCommandInit(GameLib app, bool isSemiAuto, ref bool isPhaKeep, ref bool isPhaSet, bool isMakaisou) { } // later:

    /// <summary>A frame of the lists.</summary>
    public void BtlSelectItemAndSkillCtrl(GameLib app) { } // later:

    /// <summary>Back from a list without a choice.</summary>
    public void BtlSelectItemAndSkillEnd(GameLib app) { } // later:

    /// <summary>Remembers the command, to repeat it.</summary>
    public void SemAutoDataSet(GameLib app, int chrIdx, int command, int data, int tab) { } // later:

    /// <summary>Repeats a skill.</summary>
    public void BtlSemiAutoSkillSet(GameLib app, int chrIdx, ref bool isPhaKeep, ref bool isPhaSet) { } // later:

    /// <summary>Remembers the skill for the next list.</summary>
    public void BtlSkillCursorSave(GameLib app, int idx, int skill) { } // later:

    /// <summary>An item can be used now.</summary>
    public bool IsBtlItemUseOK(GameLib app, int item) => false; // later:

    /// <summary>A skill was chosen.</summary>
    public bool IsCommandTypeSkill(GameLib app) => app.selBtl is 1 or 3 or 99;

    /// <summary>An item was chosen.</summary>
    public bool IsCommandTypeItem(GameLib app) => app.selBtl == 2;

    /// <summary>Nothing is chosen.</summary>
    public void SelSkillItemInit(GameLib app) => app.SelSkillItemNum = -1;

    /// <summary>The tab that lists a skill.</summary>
    public int GetESkillType(GameLib app, int skill) => skill switch { < 8 => 0, < 16 => 1, < 24 => 2, < 32 => 3, < 39 => 7, _ => 6 };

    /// <summary>The tab to begin with.</summary>
    public int BtlSkillTabGet(GameLib app, int skill) => 0;
}
