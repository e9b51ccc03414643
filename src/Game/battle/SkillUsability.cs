/// <summary>Who can be aimed at, and what locks skills. What a skill costs and asks for stands in BattleSkills.cs.</summary>
public partial class gameSystem
{
    /// <summary>It could be used if points were no matter.</summary>
    public bool IsBtlSkillUseOK(GameLib app, int use_idx, int skillID, int mode) => IsBtlSkillUseOK(app, use_idx, skillID, 999, 10, mode);

    /// <summary>Whoever acts cannot use it on itself.</summary>
    public bool IsBtlNonMeUseSkill(GameLib app, int skillID, int idx)
    {
        const int ActsAtOnce = 75;
        return idx == GetActQueHeadChara(app) && SkillRow(skillID)[SkillColumn.Effect] == ActsAtOnce;
    }

    /// <summary>Called dolls that live.</summary>
    public int BtlPlyHitogataCountGet(GameLib app) => 0; // later:

    /// <summary>It lives, or is expected to.</summary>
    public bool IsBtlAliveChr(GameLib app, int idx) => app.btl_chr_hp[idx] > 0 || IsRevivalExpected(app, idx);

    /// <summary>Nobody is expected back.</summary>
    public bool IsRevivalExpected(GameLib app, int idx) => false;

    /// <summary>The command under way revives.</summary>
    public bool IsRevivalUseOk(GameLib app)
    {
        const int ItemRevives = 34;
        return IsBtlSkillUse(app) ? IsSkillFlgSame(app.selectSkillIdx, SkillEffect.Revives) : IsItemInUse(app, ItemRevives);
    }

    /// <summary>The command under way is an item with an effect.</summary>
    static bool IsItemInUse(GameLib app, int effect)
        => app.btl_com_dat == BtlCommand.Item && GDATA.GDAT.item_dat_tbl[app.have_item_list[app.itemIdx]][2] == effect;

    /// <summary>It can be aimed at now.</summary>
    public bool IsBtlTargetSetOk(GameLib app, int idx)
    {
        if (IsBtlSkillUse(app) && (IsBtlNonMeUseSkill(app, app.selectSkillIdx, idx) || (IsNonMeSkill(app.selectSkillIdx) && idx == GetActQueHeadChara(app))))
            return false;
        var (isOfParty, revives) = (IsBtlPlayer(app, idx), IsRevivalUseOk(app));
        return IsBtlAliveChr(app, idx) != revives && (!revives || isOfParty || idx >= app.btl_ply_max)
            || (isOfParty && IsItemInUse(app, ItemEffect.FullMp));
    }

    /// <summary>The battle is one of the arena's rank.</summary>
    public bool IsThisTougijyouRank(GameLib app, int rank) => app.scr_flg[Flg.ArenaStart] != 0 && GetTougijyouRank(app) == rank;

    /// <summary>Its own skills are locked.</summary>
    public bool IsBtlKoyuuLock(GameLib app, int idx) => (app.btl_chr_stat[idx] & BtlStat.SkillLock) != 0;

    /// <summary>Puts the numbers into a skill's description.</summary>
    public string skl_setumei_chk(GameLib app, int idx, string text, int skill) => text; // later:

    /// <summary>No skill costs less the first time.</summary>
    public bool IsFirstEnaziSkillChk(GameLib app, int skillID) => false;
}
