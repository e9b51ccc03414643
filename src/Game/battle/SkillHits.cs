/// <summary>Whether a skill strikes, is thrown back, does nothing or is critical.</summary>
public partial class gameSystem
{
    /// <summary>It fails.</summary>
    public bool IsSkillMiss(GameLib app, int skillID, int target) => false; // later:

    /// <summary>The target stops the action.</summary>
    public bool IsBtlKoukaMukou(GameLib app, int target) => false; // later:

    /// <summary>Shows that it failed.</summary>
    public void MissDrawRequest(GameLib app, int target, int wait) => BtlDamageReqCtrl(app, target, 0, DamKind.Miss, 28, wait);

    /// <summary>Shows that it was thrown back.</summary>
    public void BtlReflectEffect(GameLib app, int idx, bool isNew) { } // later:

    /// <summary>Nothing is thrown back when aimed; protections work when it strikes.</summary>
    public bool IsReflect(GameLib app, int target) => false;

    /// <summary>Its protections are used up.</summary>
    public void BtlReflectAndMukouFlgReset(GameLib app, int idx) { } // later:

    /// <summary>Nothing stops the skill in use.</summary>
    public bool IsNotMukouSkill(GameLib app) => false; // later:

    /// <summary>Whether it is critical: atk_critical_flg.</summary>
    public void BtlSkillCriticalChk(GameLib app, int actIdx, int target, bool isVibration) { } // later:

    /// <summary>Strikes.</summary>
    public void BtlSkillDamageSet(GameLib app, int target, int wait) { } // later:

    /// <summary>What it does.</summary>
    public long BtlSkillDamageGet(GameLib app, int actIdx, int target) => app.attack_hit_flg ? BtlSkillDamageGetSub(app, actIdx, target) : 0;

    /// <summary>Those behind come first.</summary>
    public bool IsTargetCheckFromBehind(GameLib app) => false; // later:

    /// <summary>There is a resistance to take over.</summary>
    public bool IsAllowedToEmyTaiseiGet(GameLib app, int idx) => false; // later:

    /// <summary>The choice works on an enemy.</summary>
    public bool IsBtlEmySkillKoukaOk(GameLib app, int emyIdx) => true; // later:

    /// <summary>A skill or an item works on somebody.</summary>
    public bool IsBtlOneTargetKoukaEffective(GameLib app, int dat, int target) => true; // later:
}
