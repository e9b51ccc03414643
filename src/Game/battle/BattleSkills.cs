/// <summary>What rules and screens ask of skills and items in battle. Refusals leave their reason in skl_use_err_code.</summary>
public partial class gameSystem
{
    public bool IsBtlSelectSkillUse(GameLib app, int skillID) => false; // later: by cost and need
    public bool IsBtlItemUseOK(GameLib app, int item) => false; // later: by kind and need

    /// <summary>A fighter can use a skill with so many points. Outside a battle (not mode 1) only what heals or always works.</summary>
    public bool IsSkillUseOK(GameLib app, int use_idx, int skillID, int gp, int bp, int mode) => false; // later: by cost and need

    public bool IsBtlItem(GameLib app, int item) => false; // later: by the table

    /// <summary>The item's effect is not at work already.</summary>
    public bool IsPossibleBtlItem(GameLib app, int item) => true; // later: better drops run out first

    /// <summary>The command that a skill belongs to.</summary>
    public int BtlSkillModeGet(GameLib app, int skill) => 2; // later: 9 for some kinds

    /// <summary>How often a skill strikes: by fighter, and by character.</summary>
    public int SklKougekiKaisuuGet(GameLib app, int skl_no, int mode, int chr_idx) => 1; // later: by the table
    public int SklKougekiKaisuuGetChr(GameLib app, int skl_no, int mode, int charaID) => 1; // later: by the table
    public bool IsDamageTypeSkill(GameLib app, int sklNo) => false; // later: by the table

    /// <summary>The command under way summons somebody.</summary>
    public bool IsBtlShoukanAction(GameLib app) => false; // later: by the skill

    /// <summary>What equipment adds to a skill's power, and whether an effect of it is at work.</summary>
    public void BtlSkillIryokuAddSoubiKoukaExection(GameLib app, int useIdx, int skillIdx, ref int pow, int addValue) { } // later: adds it
    public bool IsBtlSoubiKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0, int chkData3 = 0) => false; // later: asks the equipment

    /// <summary>Takes points from a fighter, or gives them when above 0, after some frames.</summary>
    public void BtlDamageReqCtrl(GameLib app, int idx, int damage, int damFlg, int time, int wait, int costFlg = 0, int linkIdx = -1) { } // later: asks for it
}
