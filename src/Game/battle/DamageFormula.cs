/// <summary>What a blow does before anything changes it.</summary>
public partial class gameSystem
{
    /// <summary>The damage of one hit.</summary>
    public long BtlBaceDamageGet(GameLib app, int useIdx, int targetIdx, int atkType, int atkCount, bool isRenkeiDamChk) => 0; // later:

    /// <summary>The sum of attack.</summary>
    public int BtlActStrGet(GameLib app, int useIdx) => 0; // later:

    /// <summary>Attack as the command under way uses it.</summary>
    public int BtlActStrGet(GameLib app, int useIdx, int use_mnd) => 0; // later:

    /// <summary>Defence against the skill in use.</summary>
    public int BtlTargetDefGet(GameLib app, int target) => 0; // later:

    /// <summary>The sum of magic.</summary>
    public int BtlActMndGet(GameLib app, int useIdx) => 0; // later:

    /// <summary>The sum of defence.</summary>
    public int BtlActDefGet(GameLib app, int useIdx) => 0; // later:

    /// <summary>The sum of magic defence.</summary>
    public int BtlActMDefGet(GameLib app, int useIdx) => 0; // later:

    /// <summary>Agility with everything that changes it.</summary>
    public int BtlActSpdGet(GameLib app, int useIdx) => 0; // later:

    /// <summary>This hit is critical.</summary>
    public bool IsCriticalDamage(GameLib app, int actIdx, int target, int atkCount, bool isRenkei) => false; // later:

    /// <summary>An enemy that is a box.</summary>
    public bool IsBtlEnemyTakarabako(GameLib app, int emyIdx) => false; // later:

    /// <summary>Half of it for whoever guards.</summary>
    public long DefenseDamageChk(GameLib app, int idx, long dam) => dam; // later:

    /// <summary>The first armed fighter of the same side.</summary>
    public int GetBusouIdx(GameLib app, int idx) => -1; // later:

    /// <summary>Both are of one side.</summary>
    public bool IsBtlChrGroupSame(GameLib app, int idx, int idx2) => false; // later:

    /// <summary>Raised attack (0) or magic (1).</summary>
    public int GetResonionSkillStatusNum(GameLib app, int useIdx, int skillID, int mode, bool isResonionChk) => 0; // later:

    /// <summary>What the gear adds.</summary>
    public int GetResonionSkillSoubiKoukaChk(GameLib app, int skillID, int useIdx, int chk_kouka) => 0; // later:

    /// <summary>The mark of resistance against a condition.</summary>
    public int GetIjyouTaiseiFlg(GameLib app, int stat_flg) => 0; // later:
}
