using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Learning skills, setting extra ones, and using them.</summary>
public sealed partial class Skill
{
    /// <summary>A rank that a skill needs in an element; none for -1.</summary>
    public readonly record struct NeededRank(int Zoku, int Rank);

    public bool IsSkillLearning(int charaID, int skillID) => gs.GetCharaSkillFlag(app, charaID, skillID);
    public bool IsSkillUnLock(int skillId, int charId, bool IsBattle) => gs.IsSkillUnLock(app, skillId, charId, IsBattle);

    /// <summary>Learns a skill for stones of four kinds.</summary>
    public void SkillUnLock(int skillId, int charId, bool flag, int[] shouhi) { } // later: learns it

    /// <summary>Four of them; null for skills that need none.</summary>
    public NeededRank[]? GetUseRankData(int skillId) => null; // later: by the table

    // Extra skills
    public List<int> GetExSkillList(int charId) => gs.GetCharaSetExSkillList(app, charId);
    public bool IsExSkillGet(int skillId, int charId) => gs.IsUseExSkill(app, charId, skillId);
    public void ExSkillSet(int skillId, int charId, int bit) { } // later: sets it
    public void AllExSkillRemove(int charId) { } // later: takes all off

    /// <summary>What a character may spend on them, and what it does.</summary>
    public int GetUseExSkillCost(int charId) => 0; // later: by its level
    public int GetSelectExSkillTotalCost(int charId) => 0; // later: adds them up

    /// <summary>Another one that does not go with it is set.</summary>
    public bool IsReverseSetCheck(int skillId, int charId) => false; // later: three of them

    // In battle
    public bool IsBtlSkillUse(int skillId) => gs.IsBtlSkillUse(app, skillId);
    public bool IsBtlSkillErrMP() => gs.IsBtlSkillErrMP(app);
    public string GetSkillUseErrorMessage() => gs.GetLastUseErrorMessage(app);
    public void UseInBattle(int skillId) => gs.SetSkillItemNum(app, skillId);

    /// <summary>The skill whose details are shown.</summary>
    public void SetSelectSkill(int skillId) => app.SelectSkillNum = skillId;
    public int GetSelectSkill() => app.SelectSkillNum;

    // Nobody heals with skills outside a battle.
    public void SetMenuUseHealSkillDrawFlg(bool flg) { }
}
