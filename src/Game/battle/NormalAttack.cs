/// <summary>Normal attacks.</summary>
public partial class gameSystem
{
    /// <summary>A frame of the attack.</summary>
    public void BtlActionNorAttack(GameLib app) { } // later:

    /// <summary>Hits one target in this frame.</summary>
    public bool BtlNormalAttackCtrl(GameLib app, int targetIdx) => false; // later:

    /// <summary>How often it strikes.</summary>
    public int BtlNormalAttackKaisuuGet(GameLib app, int actChrIdx) => 1; // later:

    /// <summary>Shares one hit out over several numbers.</summary>
    public void BtlNormalAttackMultiDamageSet(GameLib app, int idx, long dam, int wait, int atkKaisuu, int use_idx, int atkFlg) { } // later:

    /// <summary>Whether it hits: attack_hit_flg.</summary>
    public void BtlNormalAttackHitChk(GameLib app, int useIdx, int target) { } // later:

    /// <summary>Whether it is critical: atk_critical_flg.</summary>
    public void BtlNormalAttackCriticalChk(GameLib app, int idx, int target) { } // later:

    /// <summary>The range of a fighter's weapon.</summary>
    public int BtlNormalAttackRangeGet(GameLib app, int idx) => 0; // later:

    /// <summary>The area that it is aimed at.</summary>
    public int BtlNormalAttackAreaChk(GameLib app, int area) => area; // later:

    /// <summary>What gear does after the hits.</summary>
    public void BtlNormalAttackKoukaChk(GameLib app, int actChrIdx, int targetIdx) { } // later:

    /// <summary>What the attacker's gear does to whoever was hurt.</summary>
    public void BtlNormalAttackSoubiKoukaExection(GameLib app, int useIdx, int targetIdx) { } // later:

    /// <summary>Shows it; tag_idx is the target + 1.</summary>
    public int BtlNormalAttackEffectSet(GameLib app, int act_idx, int tag_idx, int wait_ofs, float ofs_vec_x, float ofs_vec_y, float ofs_vec_z, bool non_move_efe_req) => -1; // later:

    /// <summary>The effect of a member's hit.</summary>
    public int BtlNormalAttackEffectGet(GameLib app, int actIdx, int atkCount) => 0; // later:

    /// <summary>Forgets which hits struck.</summary>
    public void BtlNormalAttackFlgClear(GameLib app) { } // later:

    /// <summary>Forgets what was looked at.</summary>
    public void BtlNormalAttackChkFlgClear(GameLib app) { } // later:

    /// <summary>Rounds of an attack.</summary>
    public int BtlNormalAtkKaisuuGet(GameLib app) => 1;

    /// <summary>A skill has failed.</summary>
    public void BtlSkillHatudouMissEnd(GameLib app) { } // later:

    /// <summary>A member's movement by its number.</summary>
    public void BtlPlyAnimationReq(GameLib app, int idx, int ani_idx, float fade_time, int mode, int wait) { } // later:

    /// <summary>An enemy's; 0 is the first enemy.</summary>
    public void BtlEmyAnimationReq(GameLib app, int emyIdx, int ani_idx, float fade_time, int mode, int wait) { } // later:

    /// <summary>Where an enemy stands on an area (0 to 8): x, y or z.</summary>
    public float BtlEmyPositionDataGet(GameLib app, int emy_idx, int area, int pos) => 0; // later:

    /// <summary>Who acts.</summary>
    public int BtlAttackChrIdxGet(GameLib app) => GetActQueHeadChara(app);

    /// <summary>This one acts.</summary>
    public bool IsBtlActiveChr(GameLib app, int idx) => idx == GetActQueHeadChara(app);

    /// <summary>It is of the party's side.</summary>
    public bool IsBtlChr(GameLib app, int cidx) => cidx < app.btl_ply_max;

    /// <summary>It is turned away.</summary>
    public bool IsBtlChrHanten(GameLib app, int idx) => app.btl_chr_vector[idx] != 0;

    /// <summary>It can act.</summary>
    public bool BtlCanActChk(GameLib app, int chkIdx) => false; // later:

    /// <summary>The first fighter of its side.</summary>
    public int BtlTargetGroupStartGet(GameLib app, int target) => target < app.btl_ply_max ? 0 : app.btl_ply_max;

    /// <summary>Behind the last one.</summary>
    public int BtlTargetGroupEndGet(GameLib app, int target) => target < app.btl_ply_max ? app.btl_ply_max : app.btl_chr_max;
}
