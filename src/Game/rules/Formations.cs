/// <summary>Formations 0 to 9: where each character stands, and what that does. Formation 0 is the party's own.</summary>
public partial class gameSystem
{
    // Learned, set and active

    public void JinkeiDataInit(GameLib app) { } // later: all formations at the start of a game
    public void JinkeiStandardUpDate(GameLib app) { } // later: formation 0 becomes the present grid
    public void SetJinkeiPos(GameLib app, int jinkeiID) { } // later: a formation becomes the present grid
    public bool IsJinkeiMaster(GameLib app, int jinkeiID) => false; // later: whether it is learned
    public void SetJinkeiMaster(GameLib app, int jinkeiID) { } // later: learns it
    public List<int> GetHaveJinkeiList(GameLib app, bool isMenu) => []; // later: the learned ones, or all
    public void SetJinkeiState(GameLib app, int jinkeiID, bool isBtl) { } // later: takes one up
    public int GetJinkeiState(GameLib app) => 0; // later: the one taken up
    public bool JinkeiKoukaChk(GameLib app, int chr, int jinkeiID) => false; // later: whether it works for a fighter
    public bool IsValidJinkei(GameLib app) => false; // later: whether enough people take part
    public void jinkei_set(GameLib app) { }

    // Cells of a formation
    public int GetJinkeiPosChr(GameLib app, int jinkeiID, int pos) => -1; // later: who stands on a cell
    public void SetJinkeiChrPos(GameLib app, int jinkeiID, int chr, int pos) { } // later: puts somebody on a cell
    public int GetJinkeiChrPos(GameLib app, int jinkeiID, int chr) => -1; // later: where somebody stands
    public int GetJinkeiCharaID(GameLib app, int chkPos, int jinkeiID) => -1; // later: which member stands on a cell
    public int[] GetJinkeiNarabi(GameLib app, int jinkeiID) => [-1, -1, -1, -1, -1, -1, -1, -1, -1]; // later: the members on cells 0 to 8
    public int[] GetJinkeiAreaIconTbl(GameLib app, int jinkeiID)
        => [234, 234, 234, 234, 234, 234, 234, 234, 234]; // later: icons of cells 0 to 8
    public void ChangeJinkeiNarabiPos(GameLib app, int jinkeiID, int pos1, int pos2) { } // later: two cells change places
    public void SetJinkeiBtlPos(GameLib app, int jinkeiID) { } // later: the party takes its places

    /// <summary>The character on a cell, and how many there are.</summary>
    public int getPositionChr(GameLib app, int position) => -1; // later: looks at the order
    public int getPositionChrValue(GameLib app, int position) => 0; // later: looks at the order

    // In battle

    /// <summary>What the formation changes of the damage, in percent.</summary>
    public int BtlDamageChgJinkeiKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType = 0)
        => 0; // later: the active formation's rows
    public void BtlJinkeiChangeKoukaChk(
        GameLib app, int oldJinkeiID, int chgFlg, bool isInit) { } // later: boosts of the old formation go, of the new one come

    /// <summary>The value of an effect of the active formation.</summary>
    public int GetBtlJinkeiKoukaValue(GameLib app, int chkJinkeiID, int chkJinkeiKouka, int target_idx)
        => 0; // later: reads the formation's effects

    /// <summary>The battle's command screen is open and awake.</summary>
    public bool DrawjinkeiInfo(GameLib app) => false; // later: asks the screens
    public string GetJinkeiName(GameLib app, int jinkeiID) => "";
    public List<string> GetJinkeiDesc(GameLib app, int jinkeiID) => [];
}
