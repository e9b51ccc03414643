/*
 * Answers what a skill is from its number: its class, texts and icon. The number's range alone
 * tells magic, characters' own, doll and enemy skills apart, while kind, effects, elements and
 * need come from the row that SkillRow finds. SkillRow falls back to the row of NotInUse, so a
 * number outside the table gives that row's answers instead of an exception. Descriptions are
 * filled into arrays that the object keeps, so use them before asking for the next.
 */
using GDATA;
using ITEMSTR;

/// <summary>What skills are: classes, names, texts, icons.</summary>
public partial class gameSystem
{
    /// <summary>A skill's row; that of a skill not in use for a number that is none.</summary>
    static short[] SkillRow(int skill)
        => GDAT.skill_data_tbl[(uint)skill < (uint)GDAT.skill_data_tbl.Length ? skill : SkillNumbers.NotInUse];

    // Classes

    public bool isMagicSkill(int skillID) => skillID < SkillNumbers.OwnSkills;
    public bool IsMpShouhiSkill(int skillID) => isMagicSkill(skillID);
    public bool IsPowSkill(int skillID) => skillID is >= SkillNumbers.OwnSkills and < SkillNumbers.DollSkills;
    public bool IsDollSkill(int skillID) => skillID is >= SkillNumbers.DollSkills and < SkillNumbers.NotInUse;
    /// <summary>
    /// Goes by the kind in the row, whereas IsPassiveNumber goes by the number range from Passives
    /// to OwnSkills. That range lies below OwnSkills, so isMagicSkill holds for those numbers too.
    /// </summary>
    public bool IsPassiveSkill(int skillID) => SkillRow(skillID)[SkillColumn.Kind] == SkillKind.Passive;
    public bool IsSupportTypeSkill(int skillID) => SkillRow(skillID)[SkillColumn.Kind] is SkillKind.Heals or SkillKind.Supports or SkillKind.SupportsStruck;
    /// <summary>
    /// The kind Heals is not in this list: a healing skill counts only if one of its two effects is
    /// Heals. SkillPowerGet gives such skills no bonuses.
    /// </summary>
    public bool IsNonDamageTypeSkill(int skillID)
        => SkillRow(skillID)[SkillColumn.Kind] is SkillKind.AilmentStruck or SkillKind.Ailment or SkillKind.Supports or SkillKind.SupportsStruck
            || IsSkillFlgSame(skillID, SkillEffect.Heals);
    /// <summary>
    /// Compares kinds by order, so a kind numbered between Several and StruckAtRandom counts as
    /// several strikes.
    /// </summary>
    public bool IsBtlSkillMultiAttackType(int skillID) => SkillRow(skillID)[SkillColumn.Kind] is >= SkillKind.Several and <= SkillKind.StruckAtRandom;

    /// <summary>It runs as magic, not as a strike.</summary>
    public bool IsSkillTypeMagic(int sklIdx)
        => SkillRow(sklIdx)[SkillColumn.Kind] is not (SkillKind.Struck or SkillKind.StruckAtRandom or SkillKind.StruckOnce or SkillKind.StruckOnce2
            or SkillKind.StruckOnce3 or SkillKind.AilmentStruck or SkillKind.SupportsStruck);

    /// <summary>It has an effect.</summary>
    public bool IsSkillFlgSame(int skillID, int flg) => SkillRow(skillID) is var row && (row[SkillColumn.Effect] == flg || row[SkillColumn.Effect2] == flg);

    // Texts

    /// <summary>The name; of players' skills with a plus and a number above 0.</summary>
    public string GetSkillName(GameLib app, int skillID, int add = 0)
    {
        // Enemies' skills have a table of their own that starts at 0: number EnemySkills + 2 reads
        // its entry 2.
        var (names, place) = skillID < SkillNumbers.EnemySkills ? (ISTR.skill_name_tbl, skillID) : (ISTR.enemy_skill_name_tbl, skillID - SkillNumbers.EnemySkills);
        // As uint a negative place becomes huge, so one comparison guards both ends.
        if ((uint)place >= (uint)names.Length)
            return "未定";
        var name = get_pname_chg(app, names[place]);
        return add > 0 && skillID < SkillNumbers.EnemySkills ? $"{name}+{add}" : name;
    }

    /// <summary>Names of players' and then of enemies' skills.</summary>
    public string[] GetSkillNameArray() => [.. ISTR.skill_name_tbl, .. ISTR.enemy_skill_name_tbl];
    /// <summary>
    /// Must stay the length of what GetSkillNameArray returns.
    /// </summary>
    public int GetSkillNameLength() => ISTR.skill_name_tbl.Length + ISTR.enemy_skill_name_tbl.Length;

    /// <summary>The lines that say what it does.</summary>
    public string?[] GetSkillDescription(GameLib app, int skillID)
    {
        // Clearing comes first, so a number without a text does not show the lines of the skill
        // asked for before.
        ItemDescriptionStrClear(app);
        if ((uint)skillID < (uint)ISTR.skill_setumei_tbl.Length)
            FillLines(app, ISTR.skill_setumei_tbl[skillID], retDescriptStr);
        return retDescriptStr;
    }

    /// <summary>The lines that tell of it. The next call overwrites them.</summary>
    public string?[] GetSkillFlaver(GameLib app, int charaID, int skillID)
    {
        ItemFlaverStrClear(app);
        if ((uint)skillID < (uint)ISTR.skill_flavor_tbl.Length)
            FillLines(app, ISTR.skill_flavor_tbl[skillID], retFlaverStr);
        return retFlaverStr;
    }

    // From when on it can be learned: a rank, or a character's level
    public string GetSkillMasterLvText(GameLib app, int skillID)
        => (isMagicSkill(skillID) ? "習得ランク：" : "習得レベル：") + GetNumText(app, SkillRow(skillID)[SkillColumn.Needs]);
    public string GetSkillMasterLvTextSub(GameLib app, int skillID) => $"{SkillRow(skillID)[SkillColumn.Needs]}";
    public string GetSkillLevelText(GameLib app, int skillID, int idx) => GetSkillLevelTextChr(app, skillID, GetCharaID(app, idx));
    public string GetSkillLevelTextChr(GameLib app, int skillID, int charaID)
    {
        const int AllElements = 71;
        var level = SkillRow(skillID)[SkillColumn.Needs];
        // ByStory is a marker, not a rank, and must be caught before the number is put into the
        // text.
        if (level == SkillColumn.ByStory)
            return "ストーリーが進行すると習得";
        // Numbers below 71 are magic as well, so they must be tested first. A need of 0 is shown
        // as 1.
        var of = skillID < AllElements ? "属性ランク" : isMagicSkill(skillID) ? "全属性ランク" : "キャラレベル";
        return $"{of}【{GetNumText(app, Math.Max((int)level, 1))}】以上で習得";
    }

    public string GetSkillUseCountText(GameLib app, int skillID, int charaID) => "";
    public string GetSkillUseCountTextSub(GameLib app, int skillID, int charaID) => "";

    /// <summary>What a doll is good at, in three lines.</summary>
    public string[] GetDollUniqueSetumei(GameLib app, int chrID)
    {
        string[] lines = ["", "", ""];
        if ((uint)chrID >= (uint)ISTR.doll_unique_tbl.Length)
            return lines;
        var texts = ISTR.doll_unique_tbl[chrID];
        lines[0] = "得意:" + get_pname_chg(app, texts[0]);
        var parts = get_pname_chg(app, texts[1]).Split('、');
        // Only two lines are left after the heading: "A、B" gives "A、" and "B", and a single part
        // leaves the last line empty.
        for (var i = 0; i < Math.Min(parts.Length, lines.Length - 1); i++)
            lines[i + 1] = i < parts.Length - 1 ? parts[i] + "、" : parts[i];
        return lines;
    }

    /// <summary>Its icon: the owner's, or that of its lowest element.</summary>
    public int get_skill_icon(GameLib app, int skill_no)
    {
        const int NoElement = 24, AllElements = 79, FirstOfAllElements = 71, OwnSkillsOfOne = 7;
        // Each owner has seven skills in a row, and owners' icons start at row 1: OwnSkills + 9
        // gives 9 / 7 + 1 = row 2.
        if (IsPowSkill(skill_no))
            return GDAT.item_icon_idx_tbl[(skill_no - SkillNumbers.OwnSkills) / OwnSkillsOfOne + 1, 0];
        if (skill_no is >= SkillNumbers.RareMagic and < SkillNumbers.Passives or >= FirstOfAllElements and < SkillNumbers.OwnSkills)
            return AllElements;
        var elements = SkillRow(skill_no)[SkillColumn.Elements];
        // An empty mask must be caught here, because GetZokuIdx returns 0 for it, the same as for
        // the first element. A mask of 6 (bits 1 and 2) gives 1.
        return skill_no >= SkillNumbers.DollSkills || elements == 0 ? NoElement : GDAT.zokuIconTbl[GetZokuIdx(elements)];
    }

    public int GetSkillIcon(GameLib app, int skill_no) => get_skill_icon(app, skill_no);
}
