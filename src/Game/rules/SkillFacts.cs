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
    public string?[] GetSkillDescription(GameLib app, int skillID) => retDescriptStr; // later: the lines that say what it does
    public string?[] GetSkillFlaver(GameLib app, int charaID, int skillID) => retFlaverStr; // later: the lines that tell of it
    public string GetSkillMasterLvText(GameLib app, int skillID) => ""; // later: from when on it can be learned
    public string GetSkillMasterLvTextSub(GameLib app, int skillID) => ""; // later: the rank or level alone
    public string GetSkillLevelText(GameLib app, int skillID, int idx) => GetSkillLevelTextChr(app, skillID, GetCharaID(app, idx));
    public string GetSkillLevelTextChr(GameLib app, int skillID, int charaID) => ""; // later: from when on somebody can learn it
    public string GetSkillUseCountText(GameLib app, int skillID, int charaID) => "";
    public string GetSkillUseCountTextSub(GameLib app, int skillID, int charaID) => "";

    /// <summary>What a doll is good at, in three lines.</summary>
    public string[] GetDollUniqueSetumei(GameLib app, int chrID) => ["", "", ""]; // later: from the texts
    public int get_skill_icon(GameLib app, int skill_no) => 0; // later: its pattern
    public int GetSkillIcon(GameLib app, int skill_no) => get_skill_icon(app, skill_no);
}
