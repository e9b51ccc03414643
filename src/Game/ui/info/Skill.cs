using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Patterns of set_011 that skills have.</summary>
file static class Icons
{
    public const int None = 24, Power = 20, Speed = 21, Light = 22, Dark = 23, Own = 42, All = 79;

    /// <summary>Those of the elements, behind none.</summary>
    public static readonly int[] Elements = [None, Power, Speed, Light, Dark];

    /// <summary>Those of the members' own skills.</summary>
    public static readonly int[] Members = [15, 17, 18, 19, 16, 81];
}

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
    public readonly string[] SkillTabName =
    [
        "パワー", "スピード", "ライト", "ダーク", "", "", "SPスキル", "特殊", "炎魔法", "氷精召喚", "魔物召喚", "パワー", "スピード", "ライト", "ダーク", "特殊",
    ];

    public readonly string[] SkillTitleName =
    [
        "ジンフォース", "ジンフォース", "ジンフォース", "ジンフォース", "ジンフォース", "ジンフォース", "SPスキル", "ジンフォース", "スキル", "スキル", "スキル",
        "EXスキル", "EXスキル", "EXスキル", "EXスキル", "EXスキル",
    ];

    public readonly int[] SkillTabIconPtn =
    [
        Icons.Power, Icons.Speed, Icons.Light, Icons.Dark, Icons.None, Icons.None, Icons.Own, Icons.All, Icons.None, Icons.None, Icons.None,
        Icons.Power, Icons.Speed, Icons.Light, Icons.Dark, Icons.All,
    ];

    /// <summary>A character's skills of a kind.</summary>
    public List<int> GetList(ESkillType type, int charId, bool IsBattle) => gs.GetHaveSkillList(app, (int)type, charId, IsBattle);

    /// <summary>The skill of a kind that the character used last; -1 for none.</summary>
    public int GetLastUseSkill(int charaId, ESkillType skillTyp) => !IsBtlCommandSave ? -1 : skillTyp switch
    {
        <= ESkillType.MenuAttributeKaze or ESkillType.MenuAttributeHonoo => app.scr_hensu[Hensu.LastSkill + charaId],
        ESkillType.MenuUnique => app.scr_hensu[Hensu.LastUniqueSkill + charaId],
        _ => -1,
    };
    public bool IsBtlCommandSave => app.sys_save[SysByte.RememberCommand] != 0;

    /// <summary>In a battle: it cannot be used now.</summary>
    public bool IsSkillListGrayDown(int skillId, int charaId) => app.battle_flg && !gs.IsBtlSelectSkillUse(app, skillId);

    public string GetName(int skillId, int add = 0) => gs.GetSkillName(app, skillId, add);
    public string GetSkillName(int skillID) => GetName(skillID);
    public string?[] GetDescription(int skillId) => gs.GetSkillDescription(app, skillId);
    public string?[] GetSkillFlaver(int charaID, int skillID) => gs.GetSkillFlaver(app, charaID, skillID);

    /// <summary>What a skill that is not learnt yet needs.</summary>
    public string GetSkillLevelText(int charaID, int skillID) => gs.GetSkillLevelTextChr(app, skillID, charaID);
    public string[] GetDollUniqueSetumei(int chrID) => gs.GetDollUniqueSetumei(app, chrID);

    public int GetMP(int skillId, int charId, bool isMenuChk) => gs.GetSkillMP(app, skillId, charId, isMenuChk);

    /// <summary>In percent; -1 for skills without any.</summary>
    public int GetPower(int skillId, int charId) => gs.SkillPowerGet(app, charId, skillId, GDATA.GDAT.skill_data_tbl[skillId][SkillColumn.Power], 0, 1, 0, 1);
    public int GetHitNum(int skillId, int charId) => gs.SklKougekiKaisuuGetChr(app, skillId, 0, charId);

    /// <summary>By how much the next turn comes later.</summary>
    public int GetRigid(int skillId, int charId) => gs.GetSkillWait(app, skillId, charId);

    public bool isMagicSkill(int skillID) => gs.isMagicSkill(skillID);
    public bool IsSupportTypeSkill(int skillID) => gs.IsSupportTypeSkill(skillID);
    public bool ChkPassiveSkill(int skillID) => gs.IsPassiveSkill(skillID);

    // No skill grows out of another.
    public bool IsEvolutionSkill(int skillID) => false;
    public int GetBeforeSkill(int skillID) => -1;

    /// <summary>Nine patterns: the cells that it reaches.</summary>
    public int[] GetTargetArea(int skillId, int orRange, int charaIdx) => gs.GetSkillTargetArea(app, skillId, orRange, charaIdx);

    public Sprite? GetIcon(int skillId)
        => Bridge.Sprite.GetSys00(gs.get_skill_icon(app, skillId) is var icon && (Icons.Elements.Contains(icon) || Icons.Members.Contains(icon) || icon == Icons.All) ? icon : Icons.Power);

    /// <summary>An element's, from 1 on; 0 is none.</summary>
    public Sprite? GetZokuIcon(int zoku) => Bridge.Sprite.GetSys00(Icons.Elements[zoku]);
    public Sprite? GetTabIcon(int index) => GetZokuIcon(index);
}
