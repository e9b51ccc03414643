using GDATA;

/// <summary>Dolls that a skill calls to fight.</summary>
public partial class gameSystem
{
    /// <summary>A skill calls one.</summary>
    public void BtlHitogataShoukan(GameLib app) { } // later:

    /// <summary>Puts it into the party; answers its place, -1 without room.</summary>
    public int HitogataSet(GameLib app, int cIdx, int hIdx, bool seOffFlg) => -1; // later:

    /// <summary>It chooses its skill and target.</summary>
    public void BtlHitogataSkillSet(GameLib app) { } // later:

    /// <summary>It comes to any place.</summary>
    public bool IsBtlRandomHaichiSkill(GameLib app) => false; // later:

    /// <summary>It comes to the user's area.</summary>
    public bool IsPlayerAreaShoukanSkill(GameLib app, int skillID) => skillID is 360 or 367;

    /// <summary>There is room.</summary>
    public bool BtlChrFreeAreaExists(GameLib app) => false; // later:

    /// <summary>Percent that its caller adds.</summary>
    public int GetShoukanParamOfs(GameLib app, bool isHpOfs) => 0; // later:

    /// <summary>A value of its own.</summary>
    public int GetShoukanParam(GameLib app, int hitogataIdx, int paramType) => GDAT.hitogataStatusTbl[hitogataIdx][paramType];

    /// <summary>Nothing is added.</summary>
    public int GetShoukanParamAdd(GameLib app, int hitogataIdx) => 0;

    /// <summary>A value as far as it goes.</summary>
    public short ShortMaxOverCorrection(GameLib app, int value) => (short)Math.Min(value, 32700);

    /// <summary>A skill works on it.</summary>
    public bool IsBtlHitogataSkillEffective(GameLib app, int dat, int tag) => true; // later:

    /// <summary>The first place of one kind; -1 for none.</summary>
    public int BtlHitogataHaichiChk(GameLib app, int hitogataIdx) => -1; // later:

    /// <summary>How many of a kind live.</summary>
    public int BtlHitogataCountGet(GameLib app, int hitogataIdx) => 0; // later:

    /// <summary>How many live.</summary>
    public int BtlHitogataCountGet(GameLib app) => 0; // later:

    /// <summary>How many of a kind stand beside a member.</summary>
    public int BtlHitogataRinsetuCountGet(GameLib app, int cidx, int hitogataIdx) => 0; // later:
}
