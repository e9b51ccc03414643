/// <summary>From the choice of a skill to its effects: costs, messages, movements.</summary>
public partial class gameSystem
{
    /// <summary>A frame while a chosen skill is carried out.</summary>
    public void BtlSkillActionDataSet(GameLib app) { } // later:

    /// <summary>Its beginning.</summary>
    public void BtlSkillActionInit(GameLib app) { } // later:

    /// <summary>The user's movement.</summary>
    public void BtlSkillHatudouMotionSet(GameLib app, int actIdx) { } // later:

    /// <summary>The effect of its beginning.</summary>
    public int BtlSkillHatudouEffectNoGet(GameLib app, int actChrIdx) => app.btl_com_dat == BtlCommand.Magic ? 5 : 8;

    /// <summary>The skill waits for it.</summary>
    public bool IsHatudouEffectWait(GameLib app, int useSkillID) => false; // later:

    /// <summary>Skills that always wait.</summary>
    public bool IsBtlEffectWaitSkill(GameLib app, int useSkillID) => false; // later:

    /// <summary>Skills that never do.</summary>
    public bool IsBtlEffectWaitNonSkill(GameLib app, int useSkillID) => false; // later:

    /// <summary>The user cannot use skills now.</summary>
    public bool IsSkillHatudouMiss(GameLib app, int cidx) => false; // later:

    /// <summary>It only strikes.</summary>
    public bool IsBtlBerserkerMode(GameLib app, int idx) => (app.btl_chr_flg2[idx] & BtlFlg2.Berserk) != 0; // later:

    /// <summary>The skill does not work on it.</summary>
    public bool IsBtlSkillNotTarget(GameLib app, int target) => false; // later:

    /// <summary>Its aim is fixed.</summary>
    public bool IsLockSkill(GameLib app, int sklNo) => false; // later:

    /// <summary>Pays for it.</summary>
    public void BtlMpBpShouhiSet(GameLib app, int actIdx, int useSkillID) { } // later:

    /// <summary>Counts it.</summary>
    public void BtlSkillUseCountAdd(GameLib app) { } // later:

    /// <summary>Who evades an enemy's skill.</summary>
    public void BtlSkillMukoukaChk(GameLib app) { } // later:

    /// <summary>Nothing works at this moment.</summary>
    public void BtlSkillActionKoukaExection(GameLib app) { }

    /// <summary>Shows it on all targets.</summary>
    public void BtlSkillEffectReq(GameLib app, int actIdx, bool kyouseiReq) { } // later:

    /// <summary>Its effect is not moved for those behind.</summary>
    public bool IsBackAreaAimNonHoseiSkill(GameLib app, int useSkillID) => false; // later:

    /// <summary>It has no effect to show.</summary>
    public bool IsNonEffectSkill(GameLib app, int sklID) => false; // later:

    /// <summary>Its range is another one for this user.</summary>
    public bool IsSkillHaniChg(GameLib app, int sklIdx, int showChrIdx) => false; // later:

    /// <summary>Where a member stands on an area: x, y or z.</summary>
    public float GetBtlchrPosData(GameLib app, int posIdx, int xyzIdx) => 0; // later:

    /// <summary>The first area of its range.</summary>
    public int BtlSkillTargetChk(GameLib app, int tagArea) => tagArea; // later:

    /// <summary>It is aimed at a column.</summary>
    public bool IsTargetAreaTate(GameLib app, int tag) => false; // later:

    /// <summary>The command strikes.</summary>
    public bool IsBtlButuriKougeki(GameLib app) => app.btl_com_dat is BtlCommand.Attack or BtlCommand.SpSkill;

    /// <summary>The command is magic.</summary>
    public bool IsBtlMagicKougeki(GameLib app) => app.btl_com_dat == BtlCommand.Magic;

    /// <summary>Nobody is safe from all magic.</summary>
    public bool IsBtlMagicMukou(GameLib app, int idx) => false;

    /// <summary>Nor from all blows.</summary>
    public bool IsBtlButuriMukou(GameLib app, int idx) => false;

    /// <summary>Damage within its limits.</summary>
    public long BtlDamageOverflowChk(GameLib app, long damage, int mode) => Math.Min(damage, 999_999_999) is var most && most < 2 && mode != 1 ? 1 : most;

    /// <summary>An effect can use it again.</summary>
    public bool IsBtlSkillRepeatOk(GameLib app, int skill_no) => false; // later:

    /// <summary>It is none of those that are never used again.</summary>
    public bool IsBtlRepeatSkill(GameLib app, int skill_no) => false; // later:

    /// <summary>It raises values.</summary>
    public bool IsBuffTypeSkill(GameLib app, int sklNo) => false; // later:

    /// <summary>How many of the party (0) or the enemies (1) can act.</summary>
    public int CanActGet(GameLib app, int chkMode) => 0; // later:

    /// <summary>Takes marks away.</summary>
    public void BtlChrFlgOff(GameLib app, int idx, int flg) => app.btl_chr_flg[idx] &= ~flg;

    /// <summary>The device shakes after some frames.</summary>
    public void BtlCritiaclVibrationReq(GameLib app, int wait) => app.btlCritiaclVibrationWait = (byte)wait;

    /// <summary>Changes of values are shown anew.</summary>
    public void BtlStatChgEfeReqFlgReset(GameLib app) => Array.Clear(app.btl_stat_chg_efe_req_flg);

    /// <summary>Uses are not kept.</summary>
    public int SkillUseCountGet(GameLib app, int use_idx, int skillID) => 0;

    /// <summary>As above.</summary>
    public void UseSkillCountAdd(GameLib app, int use_idx, int skillID, int add) { }

    /// <summary>The skill grows stronger.</summary>
    public void SkillKyoukaCountAdd(GameLib app, int use_idx, int skillID, int add) { } // later:

    /// <summary>In battle its strength is part of its power.</summary>
    public int SkillKyoukaCountGet(GameLib app, int use_idx, int skillID) => 0;

    /// <summary>Skills have no levels of their own.</summary>
    public (int Level, int Next) GetSkillLvData(GameLib app, int skillID) => (0, 0);
}
