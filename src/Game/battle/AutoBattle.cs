/// <summary>Members who decide for themselves.</summary>
public partial class gameSystem
{
    /// <summary>Decides and begins it.</summary>
    public void auto_brain_set(GameLib app, int chr_idx) { } // later:

    /// <summary>It cannot use skills; -1 for whoever acts.</summary>
    public bool IsBtlSkillLock(GameLib app, int idx) => (app.btl_chr_stat[idx < 0 ? GetActQueHeadChara(app) : idx] & BtlStat.SkillLock) != 0;

    /// <summary>Nobody can use items here.</summary>
    public bool IsBtlItemLock(GameLib app, int idx) => IsThisTougijyouRank(app, 3);

    /// <summary>Begins the choice among the party (0) or the enemies (1) with the range of the command.</summary>
    public void BtlFastTargetSet(GameLib app, int mode) { } // later:

    /// <summary>The choice can be carried out.</summary>
    public bool koudou_ply_chk(GameLib app, int koudou, int tag, int chr_idx) => false; // later:

    /// <summary>Members use this skill by themselves.</summary>
    public bool AutoUseSkillChk(GameLib app, int sklIdx) => false; // later:

    /// <summary>Keeps a command for its turn.</summary>
    public void BtlChrCommandKeep(GameLib app, int idx, int cmd_type, int dat, int area) { } // later:

    /// <summary>Sets up a skill of the list (have_item_list).</summary>
    public void BtlSkillUseDataSet(GameLib app, int s_idx, int area) { } // later:

    /// <summary>Sets up a normal attack and begins it.</summary>
    public void BtlNormalAttackDataSet(GameLib app, int act_chr_idx, int area) { } // later:

    /// <summary>Stands by on guard.</summary>
    public void BtlActionTaiki(GameLib app) { } // later:
}
