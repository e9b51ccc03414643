/// <summary>What an enemy does, and to whom.</summary>
public partial class gameSystem
{
    /// <summary>The enemy whose turn it is decides.</summary>
    public void BtlEmyCommandCtrl(GameLib app) { } // later:

    /// <summary>Its first target.</summary>
    public void BtlEmyFastTargetSet(GameLib app, int actIdx) { } // later:

    /// <summary>A member that draws attacks; -1 for none.</summary>
    public int BtlEmyKyouseiTargetChk(GameLib app, int actIdx) => -1; // later:

    /// <summary>A living member, by chance.</summary>
    public int GetBtlEmyFastRandomTarget(GameLib app) => 0; // later:

    /// <summary>Aims its skill.</summary>
    public void BtlEmySkillTargetSet(GameLib app, int actIdx, int area) { } // later:

    /// <summary>Decides what it does.</summary>
    public void BtlEmyActionSet(GameLib app, int actIdx, int isEventSkillChk) { } // later:

    /// <summary>A further condition is met.</summary>
    public bool BtlEmyAdditionalConditionCheck(GameLib app, int actChrIdx, int chkFlg, int isEventSkillChk) => true; // later:

    /// <summary>Enemies must not flee.</summary>
    public bool IsBtlEmyEscapeKinsi(GameLib app) => false; // later:

    /// <summary>Chooses its skill: selectSkillIdx.</summary>
    public int BtlEmyUseSkillSet(GameLib app, int emyIdx, int thkNo, int emyActTblIdx) => 0; // later:

    /// <summary>Fits the target to the skill, and does it when its turn is on.</summary>
    public void BtlEmyActionChk(GameLib app, int actIdx, bool isEmyTurn) { } // later:

    /// <summary>The area that the skill is aimed at.</summary>
    public void BtlEmySkillTargetAreaSet(GameLib app) { } // later:

    /// <summary>A resistance, 0 to 100.</summary>
    public int GetTaiseiValue(GameLib app, int chrIdx, int taiseiIdx) => app.btl_chr_taisei_value[chrIdx, taiseiIdx];

    /// <summary>Nothing turns an enemy's eyes away.</summary>
    public int BtlGyousiTaregtChangeCheck(GameLib app, int actIdx, int target) => target;
}
