/// <summary>Which skill or item suits best.</summary>
public partial class gameSystem
{
    /// <summary>Lists what a member has learned.</summary>
    public void BtlAutoUseSkillListSet(GameLib app, int chr_idx, int sklType, bool isSupport) { } // later:

    /// <summary>Of these, those of some kinds.</summary>
    public void have_skill_list_data_get(GameLib app, int type_min, int type_max) { } // later:

    /// <summary>To support (0), to strike (1), to weaken (2).</summary>
    public void have_skill_list_data_get_sub(GameLib app, int koudou, int mode, int chr_idx) { } // later:

    /// <summary>The strongest first.</summary>
    public void bh_item_list_sort(GameLib app, int chr_idx) { } // later:

    /// <summary>Lists items by what they do.</summary>
    public void BtlItemListSet(GameLib app, int no_max, int efe_min, int efe_max, int add_efe) { } // later:

    /// <summary>How strong a skill is.</summary>
    public int skl_pw_data_get(GameLib app, int skl_no, int chr_idx, int mode) => 0; // later:

    /// <summary>Who has lost most HP (-1), or how many have (0, -2).</summary>
    public int hp_down_chr_get(GameLib app, int percent, int dat) => -1; // later:

    /// <summary>It can be healed.</summary>
    public bool IsAllowedToHpHeal(GameLib app, int idx, int hpWrite, int percent) => true; // later:

    /// <summary>The same for GP.</summary>
    public int sp_down_chr_get(GameLib app, int percent, int dat) => -1; // later:

    /// <summary>Whose doll is nearly empty.</summary>
    public int DollBatteryDownGet(GameLib app, int percent) => -1; // later:

    /// <summary>What a skill heals.</summary>
    public int heal_hp_damage_get(GameLib app, int use_chr_mnd, int skillID, int idx) => 0; // later:

    /// <summary>The skill that heals somebody best: its place in have_item_list.</summary>
    public int best_heel_skill_get(GameLib app, int tag_idx, int mode, int chr_idx) => -1; // later:

    /// <summary>The same of items, for HP (0) or GP (1).</summary>
    public int best_heel_item_get(GameLib app, int chr_idx, int healValue, int mode) => -1; // later:

    /// <summary>1 when an ailment can be cured by skill (1) or item (0).</summary>
    public int stat_abnormal_chr_get(GameLib app, int mode, int chr_idx) => -1; // later:

    /// <summary>Whom to strengthen.</summary>
    public int skill_all_up_kouka_tag_chk(GameLib app) => -1; // later:

    /// <summary>Whom to weaken.</summary>
    public int skill_all_up_kouka_tag_chk2(GameLib app) => -1; // later:

    /// <summary>A skill reaches somebody.</summary>
    public bool skill_kouka_tag_chk(GameLib app, int skl_idx, int tag, int chr_idx) => false; // later:

    /// <summary>Sets up an item of the list (have_item_list).</summary>
    public void BtlItemUseDataSet(GameLib app, int i_idx, bool mode, int area) { } // later:
}
