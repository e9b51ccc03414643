/// <summary>Skills that people have learned and set, and lists of them.</summary>
public partial class gameSystem
{
    // Learned and set

    public bool GetCharaSkillFlag(GameLib app, int charaID, int skillID) => skillID >= 0 && IsSkillMaster(app, charaID, skillID);
    public void SetCharaSkillFlag(GameLib app, int charaID, int skillID, bool flag) { } // later: learns or forgets it
    public bool GetPlayerSkillFlag(GameLib app, int skillID) => false; // later: whether anybody has learned it
    public bool GetPartySkillFlag(GameLib app, int skillID) => false; // later: whether anybody in the party has learned it
    public bool IsSkillUnLock(GameLib app, int skillId, int charId, bool IsBattle) => IsBattle || GetCharaSkillFlag(app, charId, skillId);

    /// <summary>A passive skill is set.</summary>
    public bool IsUseExSkill(GameLib app, int chr, int skillID) => false; // later: reads its bit
    public List<int> GetCharaSetExSkillList(GameLib app, int charaID) => []; // later: passive skills that are set
    public void SetSkillStatus(GameLib app, int charaID, int styleIdx) => all_stat_add(app, charaID, 0, styleIdx);

    // Lists. A tab is one of the core's, a type one of the screens' (ESkillType).
    public int GetCharaSkillListStart(GameLib app, int charaID, int tabID) => 0; // later: first skill of a tab
    public int GetCharaSkillListLength(GameLib app, int charaID, int tabID) => 0; // later: how many it has
    public List<int> GetCharaMagicSkillList(GameLib app, int charaID, int tabID, bool IsBattle) => []; // later: skills of a tab, sorted
    public List<int> GetHaveSkillList(GameLib app, int type, int charId, bool IsBattle) => []; // later: skills of a type
    public void SetBtlSklTab(GameLib app, int chrID) { } // later: tabs of the battle's screen

    // In battle
    public void menu_skill_ctrl(GameLib app, int actChrIdx) { } // later: begins what was chosen on the screen
    public void BtlSkillUseInit(GameLib app, int skillID) { } // later: goes on to the choice of a target
    public void menu_skill_draw(GameLib app) => draw_menu_back(app, 0xFFFF, 0);

    // Skills do not heal from the menu, nor grow with use
    public bool ChkHealSkillMP(GameLib app, int skillID, int charaID) => true;
    public int GetSkillLearningNum(GameLib app, int charaID) => 0;
    public int GetSkillLearningMax(GameLib app, int charaID) => 0;
    public int GetSkillRank(GameLib app, int skillID, int charaID) => 1;
    public bool IsFukugouSkillMaster(GameLib app, int charaID, int skillID) => false;
    public int SkillMasterValueGet(GameLib app, int charaID, int skillID) => 0;
    public int GetSkillLevel(GameLib app, int charaID, int skillID) => 1;
    public int getSkillLevelAdd(GameLib app, int charaID, int skillID) => 0;
    public int SkillUseCountGetChr(GameLib app, int charaID, int skillID) => 0;
    public int GetSkillCoolTime(GameLib app, int skillID, int charaID) => 0;
    public int menuUseHealSkill(GameLib app, int charaID, int skillID, int targetID, out string mes)
    {
        mes = "";
        return 0;
    }
}
