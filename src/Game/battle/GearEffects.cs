/// <summary>What gear and passive skills do, moment by moment.</summary>
public partial class gameSystem
{
    /// <summary>Gear as the battle begins.</summary>
    public void BtlStartSoubiKoukaExection(GameLib app, int chkChrIdx, ref int wait) { } // later:

    /// <summary>Passive skills as it begins, or when they work again.</summary>
    public void BtlStartPassiveKoukaExection(GameLib app, int chkChrIdx) { } // later:

    /// <summary>Gear while standing by.</summary>
    public void BtlTaikiSoubiKoukaExection(GameLib app, int actChrIdx) { } // later:

    /// <summary>Gear at a member's turn.</summary>
    public void BtlActStartSoubiKoukaExection(GameLib app, int actChrIdx, ref int wait) { } // later:

    /// <summary>One effect of a member's gear; 1 when it worked.</summary>
    public int BtlSoubiKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0) => 0; // later:

    /// <summary>The same for everybody who lives.</summary>
    public int BtlAllSoubiKoukaExection(GameLib app, int chkKoukaFlg, int chkData = 0, int chkData2 = 0) => 0; // later:

    /// <summary>It works now.</summary>
    public bool IsBtlSoubiKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0, int chkData3 = 0) => false; // later:

    /// <summary>The sum over everybody who lives.</summary>
    public int GetBtlAllSoubiKouka(GameLib app, int chkKoukaFlg) => 0; // later:

    /// <summary>What gear adds to agility in the order of turns.</summary>
    public int GetBtlSoubiSpdKouka(GameLib app, int chkChrIdx) => 0; // later:

    /// <summary>Everything that works at an action's end.</summary>
    public bool BtlPhaActEndKoukaChk(GameLib app, ref int wait) => false; // later:

    /// <summary>Of it, the skill that was used.</summary>
    public bool BtlActEndSkillKoukaExection(GameLib app, ref int wait) => false; // later:

    /// <summary>Of it, gear.</summary>
    public bool BtlActEndSoubiKoukaExection(GameLib app, int actChrIdx, ref int wait, int chkData = 0) => false; // later:

    /// <summary>Of it, passive skills.</summary>
    public bool BtlActEndPassiveKoukaExection(GameLib app, int actChrIdx, ref int wait) => false; // later:

    /// <summary>Whoever used a skill has fallen.</summary>
    public void BtlSkillUseDeath(GameLib app, int deathChrIdx, bool mesReq) { } // later:

    /// <summary>Somebody alive for magic that works twice.</summary>
    public int BtlDoubleMagicChangeDeathTarget(GameLib app, int target, int mode) => target; // later:
}
