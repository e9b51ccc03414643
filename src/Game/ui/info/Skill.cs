using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Skills as screens see them: lists, texts and figures.</summary>
public sealed partial class Skill
{
    /// <summary>A tab of skills, or a kind of them.</summary>
    public enum ESkillType
    {
        MenuAttributeHi, MenuAttributeMizu, MenuAttributeTuti, MenuAttributeKaze, MenuAttributeHikari, MenuAttributeYami, MenuUnique, MenuSpecial,
        MenuAttributeHonoo, MenuSyoukanHyousei, MenuSyoukanMamono, MenuAttributeHiEx, MenuAttributeMizuEx, MenuAttributeTutiEx, MenuAttributeKazeEx,
        MenuSpecialEx,
    }

    // By the kind
    public readonly string[] SkillTabName = new string[16]; // later: the texts
    public readonly string[] SkillTitleName = new string[16]; // later: the texts
    public readonly int[] SkillTabIconPtn = new int[16]; // later: the patterns

    /// <summary>A character's skills of a kind.</summary>
    public List<int> GetList(ESkillType type, int charId, bool IsBattle) => gs.GetHaveSkillList(app, (int)type, charId, IsBattle);

    /// <summary>The skill of a kind that the character used last; -1 for none.</summary>
    public int GetLastUseSkill(int charaId, ESkillType skillTyp) => -1; // later: by a variable
    public bool IsBtlCommandSave => app.sys_save[SysByte.RememberCommand] != 0;

    /// <summary>In a battle: it cannot be used now.</summary>
    public bool IsSkillListGrayDown(int skillId, int charaId) => false; // later: asks the battle

    public string GetName(int skillId, int add = 0) => gs.GetSkillName(app, skillId, add);
    public string GetSkillName(int skillID) => GetName(skillID);
    public string?[] GetDescription(int skillId) => gs.GetSkillDescription(app, skillId);
    public string?[] GetSkillFlaver(int charaID, int skillID) => gs.GetSkillFlaver(app, charaID, skillID);

    /// <summary>What a skill that is not learnt yet needs.</summary>
    public string GetSkillLevelText(int charaID, int skillID) => gs.GetSkillLevelTextChr(app, skillID, charaID);
    public string[] GetDollUniqueSetumei(int chrID) => gs.GetDollUniqueSetumei(app, chrID);

    public int GetMP(int skillId, int charId, bool isMenuChk) => gs.GetSkillMP(app, skillId, charId, isMenuChk);
    public int GetPower(int skillId, int charId) => 0; // later: asks the rules
    public int GetHitNum(int skillId, int charId) => gs.SklKougekiKaisuuGetChr(app, skillId, 0, charId);

    /// <summary>By how much the next turn comes later.</summary>
    public int GetRigid(int skillId, int charId) => gs.GetSkillWait(app, skillId, charId);

    public bool isMagicSkill(int skillID) => gs.isMagicSkill(skillID);
    public bool IsSupportTypeSkill(int skillID) => gs.IsSupportTypeSkill(skillID);
    public bool ChkPassiveSkill(int skillID) => false; // later: by the table

    // No skill grows out of another.
    public bool IsEvolutionSkill(int skillID) => false;
    public int GetBeforeSkill(int skillID) => -1;

    /// <summary>Nine patterns: the cells that it reaches.</summary>
    public int[] GetTargetArea(int skillId, int orRange, int charaIdx) => gs.GetSkillTargetArea(app, skillId, orRange, charaIdx);

    public Sprite? GetIcon(int skillId) => null; // later: by its pattern
    public Sprite? GetZokuIcon(int zoku) => null; // later: the element's
    public Sprite? GetTabIcon(int index) => null; // later: the element's
}
