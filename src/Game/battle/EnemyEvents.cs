/// <summary>What enemies say and do at certain moments.</summary>
public partial class gameSystem
{
    /// <summary>Looks whether something is due.</summary>
    public void BtlEmyEventChk(GameLib app) { } // later:

    /// <summary>The same for one enemy; -1 for nothing.</summary>
    public int BtlEmyEventChk(GameLib app, int emyIdx, bool isEventSkillChk) => -1; // later:

    /// <summary>It cannot do it now.</summary>
    public bool IsBtlEmyEventErr(GameLib app, int emyIdx, int monCommand, int commandData) => false; // later:

    /// <summary>A frame of it.</summary>
    public void BtlEmyEventSet(GameLib app, int actChrIdx) { } // later:

    /// <summary>It is done.</summary>
    public void BtlEmyEventEndSet(GameLib app, int emyIdx) { } // later:

    /// <summary>The enemy speaks.</summary>
    public void BtlEmyMessageSet(GameLib app, int sp_idx, int time) { } // later:

    /// <summary>Whom its skill is aimed at.</summary>
    public int GetBtlEmyEventSkillTarget(GameLib app, int skillID) => 0; // later:

    /// <summary>Hits in a row end when the other side acts.</summary>
    public void BtlComboResetChk(GameLib app) { } // later:
}
