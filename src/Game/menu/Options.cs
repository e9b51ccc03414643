/// <summary>The options that the player sets: their list, their values, and what each value does at once.</summary>
/// <remarks>idx is a row of the list, itemID an option; rows with a negative option are headings.</remarks>
public partial class gameSystem
{
    /// <summary>What the options screen is to do next: 1 nothing, 2 tell that volumes were reset, 3 open the pad's place, 4 refuse, 5 open the quality.</summary>
    public int spc_setting_flg;

    public int GetOptionMax(GameLib app) => 0; // later: how many rows there are
    public List<string> GetOptList(GameLib app) => []; // later: headings and names
    public int GetOptionDatIdx(GameLib app, int idx) => -1; // later: the row's option

    /// <summary>How many values there are, and which one is set; -1 for a heading.</summary>
    public int GetOptionDatCnt(GameLib app, int idx) => -1; // later: by the table
    public int GetOptionSelDat(GameLib app, int idx) => -1; // later: from the system record

    /// <summary>The texts of the values; "##GAGE" for a scale; null for a heading.</summary>
    public List<string>? OptionNameIdxDat(GameLib app, int idx) => null; // later: by the table

    /// <summary>What an option is for, in three lines; null for a heading.</summary>
    public List<string>? OptionIdxSetumei(GameLib app, int idx) => null; // later: by the table

    public bool IsOptionTitleChange(GameLib app, int idx) => true; // later: the difficulty stays while the title is open
    public bool IsNonTitleChangeOption(GameLib app, int idx) => false; // later: what cannot be changed here
    public bool IsNonArrowDrawOption(GameLib app, int idx) => false; // later: what is not chosen with arrows

    public int GetOptionItemValue(GameLib app, int itemID) => 0; // later: from the system record
    public void SetOptionItemValue(GameLib app, int itemID, int value) { } // later: into the system record
    public string GetOptionButtonText(GameLib app, int itemID) => ""; // later: the value's text

    /// <summary>Sets a value, stores it and has it take effect. With <paramref name="direct"/> idx is an option, not a row.</summary>
    public void SetOptionDat(GameLib app, int idx, int dat, bool direct) { } // later: sets it

    /// <summary>How the player moves: by system byte 28.</summary>
    public bool IsMoveKeyModePadBig(GameLib app) => false; // later: from the system record
    public bool IsMoveKeyModePadSmall(GameLib app) => false; // later: from the system record
    public bool IsKeyPad(GameLib app) => app.sys_save[SysByte.KeyCursor] != 0;

    /// <summary>Volumes in percent, of the music and of the effects.</summary>
    public float SndVolGet(GameLib app) => app.sys_save[SysByte.MusicVolume];
    public float SeVolGet(GameLib app) => app.sys_save[SysByte.EffectVolume];
}
