/// <summary>How hard a skill strikes.</summary>
public partial class gameSystem
{
    /// <summary>The damage of one hit.</summary>
    public long BtlSkillDamageGetSub(GameLib app, int actIdx, int targetIdx) => 0; // later:

    /// <summary>The skill's power in percent.</summary>
    public int BtlSkillIryokuGet(GameLib app, int actIdx, int targetIdx) => 100; // later:

    /// <summary>How many values are lowered; those at their end count twice.</summary>
    public int GetStatusDownAllNum(GameLib app, int idx, bool chkRank) => 0; // later:

    /// <summary>How many are aimed at.</summary>
    public int GetAttackTargetNum(GameLib app, bool multiAtk) => 0; // later:

    /// <summary>Gear adds nothing here.</summary>
    public int BtlUseSkillIryokuAddSoubiKoukaExection(GameLib app, int useIdx, int skillIdx, int pow) => 0;
}
