/// <summary>What changes damage: elements, combos, critical hits, guards and gear.</summary>
public partial class gameSystem
{
    /// <summary>Damage with everything that changes it.</summary>
    public long BtlDamageChangeKoukaChk(GameLib app, int useIdx, int targetIdx, long dam, int atkType) => dam; // later:

    /// <summary>Percent by gear.</summary>
    public int BtlDamageChgSoubiKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType) => 0; // later:

    /// <summary>Percent by passive skills.</summary>
    public int BtlDamageChgPassiveKoukaExection(GameLib app, int useIdx, int targetIdx, int atkType) => 0; // later:

    /// <summary>Percent by skills at work.</summary>
    public int BtlDamageChgSkillKoukaExection(GameLib app, int useIdx, int targetIdx) => 0; // later:

    /// <summary>Skills add nothing to it.</summary>
    public int BtlDamageAddSkillKoukaExection(GameLib app, int useIdx, int targetIdx) => 0;

    /// <summary>Percent for normal attacks.</summary>
    public long BtlNormalAttackDamageUpChk(GameLib app, int actIdx) => 0; // later:

    /// <summary>Counts a hit.</summary>
    public void BtlComboNumAdd(GameLib app, int idx) { } // later:

    /// <summary>Percent by the hits in a row.</summary>
    public int BtlComboDamageUpGet(GameLib app, int d_co, bool damageCalc) => 0; // later:

    /// <summary>Percent by elements.</summary>
    public int BtlZokuseiDamageChangeChk(GameLib app, int useIdx, int targetIdx, int sklZoku, bool isKeigenIgnore) => 0; // later:

    /// <summary>The target is weak against it.</summary>
    public bool IsBtlSkillJakuten(GameLib app, int actChrIdx, int targetIdx, int sklZoku) => false; // later:

    /// <summary>The target withstands it.</summary>
    public bool IsBtlSkillKeigen(GameLib app, int targetIdx, int sklZoku, bool isKeigenIgnore) => false; // later:

    /// <summary>A fighter's element; 0 for the party.</summary>
    public int BtlChrZokuGet(GameLib app, int idx) => 0; // later:

    /// <summary>The element that a fighter begins with.</summary>
    public int BtlChrInitZokuGet(GameLib app, int idx) => 0; // later:

    /// <summary>A character's own element; one has two, by chance.</summary>
    public int GetBtlActChrZoku(GameLib app, int charaID) => 0; // later:

    /// <summary>The element's bit that gear gives normal attacks.</summary>
    public int BtlNormalAttackZokuGet(GameLib app, int useIdx) => 0; // later:

    /// <summary>Percent of critical hits.</summary>
    public int BtlCommonCriticalCheck(GameLib app, int actIdx, int tagIdx) => 0; // later:

    /// <summary>Percent that skills add to critical damage.</summary>
    public int BtlCriticalDamageSkillKoukaExection(GameLib app, int useIdx) => 0; // later:

    /// <summary>Percent that gear adds.</summary>
    public int BtlCriticalDamageChgSoubiKoukaExection(GameLib app, int useIdx, int targetIdx, int skillID) => 0; // later:
}
