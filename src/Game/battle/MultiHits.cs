/// <summary>Skills that strike several times, or anyone.</summary>
public partial class gameSystem
{
    /// <summary>All hits of the skill in use.</summary>
    public void BtlMultiAttackSkillCtrl(GameLib app) { } // later:

    /// <summary>Draws which are critical.</summary>
    public void BtlMultiAttackSkillWorkInit(GameLib app) { } // later:

    /// <summary>Shows one.</summary>
    public void BtlMultiAttackSkillEffectReq(GameLib app, int wait, int tag, int atk_num, int max_atk_num) { } // later:

    /// <summary>After how many frames it is seen.</summary>
    public int SkillDrawDamageWaitGet(GameLib app, int skillID, int wait_idx, int max) => 0; // later:

    /// <summary>It strikes anyone.</summary>
    public bool IsBtlRandomSkill(GameLib app, int skilIdx) => false; // later:

    /// <summary>Any skill that somebody has learned.</summary>
    public int GetRandomSkillHatudouID(GameLib app, int chr, int chkZoku, int mode) => -1; // later:

    /// <summary>Any of these that somebody has learned.</summary>
    public int GetRandomButuriSkillHatudouID(GameLib app, int chr, int start, int max) => -1; // later:

    /// <summary>Somebody masters the skill's elements.</summary>
    public bool IsUseChrSkillZoku(GameLib app, int idx, int skillID) => false; // later:

    /// <summary>It asks for no more than so many elements.</summary>
    public bool IsSkillSokuChk(GameLib app, int skillID, int chk_zoku_max) => false; // later:
}
