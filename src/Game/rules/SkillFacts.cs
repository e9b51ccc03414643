using GDATA;
using ITEMSTR;

/// <summary>What skills are: classes, names, texts, icons.</summary>
public partial class gameSystem
{
    // Classes

    public bool isMagicSkill(int skillID) => skillID < SkillNumbers.OwnSkills;
    public bool IsMpShouhiSkill(int skillID) => isMagicSkill(skillID);
    public bool IsPowSkill(int skillID) => skillID is >= SkillNumbers.OwnSkills and < SkillNumbers.DollSkills;
    public bool IsDollSkill(int skillID) => skillID is >= SkillNumbers.DollSkills and <= 143;
    public bool IsPassiveSkill(int skillID) => false; // later: by its type
    public bool IsSupportTypeSkill(int skillID) => false; // later: by its type
    public bool IsNonDamageTypeSkill(int skillID) => false; // later: by its type and effects
    public bool IsBtlSkillMultiAttackType(int skillID) => false; // later: by its type
    public bool IsSkillTypeMagic(int skillID) => false; // later: by its battle mode
    public bool IsSkillFlgSame(int skillID, int flg) => false; // later: whether it has an effect

    // Texts
    public string GetSkillName(GameLib app, int skillID, int add = 0) => ""; // later: the name; with +add above 0
    public string[] GetSkillNameArray() => []; // later: names of players' and enemies' skills
    public int GetSkillNameLength() => 0; // later: how many there are

    /// <summary>The lines that say what it does.</summary>
    public string?[] GetSkillDescription(GameLib app, int skillID)
    {
        ItemDescriptionStrClear(app);
        if ((uint)skillID < (uint)ISTR.skill_setumei_tbl.Length)
            FillLines(app, ISTR.skill_setumei_tbl[skillID], retDescriptStr);
        return retDescriptStr;
    }

    public string?[] GetSkillFlaver(GameLib app, int charaID, int skillID) => retFlaverStr; // later: the lines that tell of it

    // From when on it can be learned: a rank, or a character's level
    public string GetSkillMasterLvText(GameLib app, int skillID)
        => (isMagicSkill(skillID) ? "習得ランク：" : "習得レベル：") + GetNumText(app, GDAT.skill_data_tbl[skillID][0]);
    public string GetSkillMasterLvTextSub(GameLib app, int skillID) => $"{GDAT.skill_data_tbl[skillID][0]}";
    public string GetSkillLevelText(GameLib app, int skillID, int idx) => GetSkillLevelTextChr(app, skillID, GetCharaID(app, idx));
    public string GetSkillLevelTextChr(GameLib app, int skillID, int charaID)
    {
        const int ByStory = 999, AllElements = 71;
        var level = GDAT.skill_data_tbl[skillID][0];
        if (level == ByStory)
            return "ストーリーが進行すると習得";
        var of = skillID < AllElements ? "属性ランク" : isMagicSkill(skillID) ? "全属性ランク" : "キャラレベル";
        return $"{of}【{GetNumText(app, Math.Max((int)level, 1))}】以上で習得";
    }

    public string GetSkillUseCountText(GameLib app, int skillID, int charaID) => "";
    public string GetSkillUseCountTextSub(GameLib app, int skillID, int charaID) => "";

    /// <summary>What a doll is good at, in three lines.</summary>
    public string[] GetDollUniqueSetumei(GameLib app, int chrID) => ["", "", ""]; // later: from the texts
    public int get_skill_icon(GameLib app, int skill_no) => 0; // later: its pattern
    public int GetSkillIcon(GameLib app, int skill_no) => get_skill_icon(app, skill_no);
}
