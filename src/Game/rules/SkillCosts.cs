/// <summary>What skills cost and how long they hold their user, and what passive skills and gear change of it.</summary>
public partial class gameSystem
{
    // idx: a place of the order. Costs

    public int GetSkillShouhi(GameLib app, int idx, int skillID, bool isMenuChk) => 0; // later: magic points or charge
    public int GetSkillMP(GameLib app, int skillID, int charaID, bool isMenuChk) => 0; // later: the same for a character
    public bool IsActQueDataSkillShouhiZero(GameLib app) => false; // later: whether the action under way costs nothing
    public int GetBtlSkillShouhiPassiveKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg) => 0; // later: what passive skills change
    public int UseDefaultCost(GameLib app, int charaId) => 0; // later: what gear adds to the allowance for passive skills

    // Time, in percent of a turn
    public int SkillHandouGet(GameLib app, int use_idx, int skillID, int mode = 0, int rankFlag = 0)
        => 100; // later: by skill, gear and passive skills
    public int GetSkillWait(GameLib app, int skillID, int charaID) => 100; // later: the same for a character
    public int BtlSkillZokuGet(GameLib app, int useIdx, int skill_idx) => 0; // later: the elements of a skill, also by its user's gear

    // Passive skills

    /// <summary>A passive effect works now.</summary>
    public bool BtlPassiveKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
        => false; // later: by its kind

    /// <summary>Sum of the values of a passive effect.</summary>
    public int GetBtlPassiveKouka(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
        => 0; // later: by its kind
    public int PassiveParamGet(GameLib app, int chr, int skillNo, bool isInit) => 0; // later: the value of a learned skill
    public int PassiveParamGet2(GameLib app, int idx, int skillNo, bool chrNonChk) => 0; // later: the value of a learned skill

    /// <summary>An effect of what a fighter wears.</summary>
    public int GetBtlSoubiKouka(GameLib app, int chkChrIdx, int chkKoukaFlg) => 0; // later: adds it up
}
