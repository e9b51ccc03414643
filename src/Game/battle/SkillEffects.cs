/// <summary>What skills do to those whom they strike.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the skill.</summary>
    public void BtlActionSkill(GameLib app) { } // later:

    /// <summary>Works on one fighter.</summary>
    public void BtlSkillKoukaSet(GameLib app, int targetIdx) { } // later:

    /// <summary>Both effects of the skill in use.</summary>
    public void BtlUseSkillKoukaExection(GameLib app, int targetIdx, int useChrIdx, int reflectWait) { } // later:

    /// <summary>It revives.</summary>
    public bool IsRevivalSkill(GameLib app, int skillID) => false; // later:
}
