/// <summary>Who acts when: counters that agility lowers, and the queue of actions that are due.</summary>
public partial class gameSystem
{
    /// <summary>The fighter whose turn it is.</summary>
    public int GetActQueHeadChara(GameLib app) => app.BtlActionQueDataList is [var head, ..] ? head.CharaIdx : app.btl_act_que_tbl[0];

    // The queue of actions

    /// <summary>Nobody waits.</summary>
    public bool IsActQueDataNone(GameLib app) => app.BtlActionQueDataList.Count == 0;

    /// <summary>Empties the queue.</summary>
    public void ActQueDataInit(GameLib app) { } // later:

    /// <summary>Puts an entry in at a place, -1 at the end.</summary>
    public void SetActQueData(GameLib app, ActQueData entry, int insertIdx) { } // later:

    /// <summary>Takes the entry away whose action has ended.</summary>
    public void ActQueDataHeadDelete(GameLib app) { } // later:

    /// <summary>Takes all entries of a fighter away.</summary>
    public void ActQueDataDeathDelete(GameLib app, int chr) { } // later:

    /// <summary>The entry at the head is the first of two actions.</summary>
    public bool IsActQueDataActOne(GameLib app) => false; // later:

    /// <summary>The second of two.</summary>
    public bool IsActQueDataActTwo(GameLib app) => false; // later:

    /// <summary>It breaks into the order.</summary>
    public bool IsActQueDataInterrupt(GameLib app) => false; // later:

    /// <summary>A further action of the same fighter.</summary>
    public bool IsActQueDataReAction(GameLib app) => false; // later:

    /// <summary>A skill that an effect uses again.</summary>
    public bool IsActQueDataReUseSkill(GameLib app) => false; // later:

    /// <summary>It brings its skill along.</summary>
    public bool IsActQueDataUseSkill(GameLib app) => false; // later:

    /// <summary>A counter-attack.</summary>
    public bool IsActQueDataCounter(GameLib app) => false; // later:

    /// <summary>A guard.</summary>
    public bool IsActQueDataDefense(GameLib app) => false; // later:

    /// <summary>A normal attack that was queued.</summary>
    public bool IsActQueDataAttack(GameLib app) => false; // later:

    /// <summary>It counts as no turn.</summary>
    public bool IsActQueDataNonTurn(GameLib app) => false; // later:

    /// <summary>It ends the turn.</summary>
    public bool IsActQueDataTurnEnd(GameLib app) => false; // later:

    /// <summary>It begins a fighter's turn.</summary>
    public bool IsActQueDataTurnInit(GameLib app) => false; // later:

    /// <summary>Its turn was counted.</summary>
    public bool IsTurnAddEndChk(GameLib app) => false; // later:

    /// <summary>Its turn is counted now.</summary>
    public void SetTurnAddEndFlg(GameLib app) { } // later:

    /// <summary>Whom it is aimed at.</summary>
    public int GetActQueDataTargetIdx(GameLib app) => -1; // later:

    /// <summary>The area it is aimed at.</summary>
    public int GetActQueDataTargetArea(GameLib app) => -1; // later:

    /// <summary>The skill it uses.</summary>
    public int GetActQueDataUseSkilllID(GameLib app) => -1; // later:

    /// <summary>A fighter's first entry is none of its own turn.</summary>
    public bool IsActQueDataReActioneChk(GameLib app, int chr) => false; // later:

    /// <summary>A member of the party acts.</summary>
    public bool IsBtlActQueDataHeadPlyer(GameLib app) => false; // later:

    // The counters

    /// <summary>The counters and the order as the battle begins.</summary>
    public void BtlActQueInit(GameLib app) { } // later:

    /// <summary>The same; 1 after a first strike, 2 after a surprise.</summary>
    public void BtlActQueDataSet(GameLib app, int mode) { } // later:

    /// <summary>The average agility, unit of all counters.</summary>
    public int BtlChrAverageSpdGet(GameLib app) => 1; // later:

    /// <summary>Puts all living fighters into the order.</summary>
    public void BtlActQueTblInit(GameLib app) { } // later:

    /// <summary>Their counters at the start.</summary>
    public void BtlActQueTimeCntInit(GameLib app, int mode) { } // later:

    /// <summary>Sorts the order by the counters.</summary>
    public void BtlActQueTblSort(GameLib app) { } // later:

    /// <summary>Lowers the counters until somebody is ready.</summary>
    public void BtlActQueCtrl(GameLib app, bool isTurnEnd, bool isOrderCheck) { } // later:

    /// <summary>Looks for somebody who is ready and queues the turn.</summary>
    public bool BtlActiveTurnChrChk(GameLib app, bool isOrderCheck) => false; // later:

    /// <summary>It acts twice in this turn.</summary>
    public bool IsBtlTwoActionTurn(GameLib app, int chr) => false; // later:

    /// <summary>It has learned a passive skill that gives two actions.</summary>
    public bool BtlPassiveTrunFlag(GameLib app, int chr, int kouka) => false; // later:

    /// <summary>Sets the counter of whoever has acted.</summary>
    public void BtlActEndTimeSet(GameLib app, int chr, bool isTurnEnd, bool isSkillCheck) { } // later:

    /// <summary>By how much it rises.</summary>
    public int BtlActQueTimeWaitGet(GameLib app, int chr, bool isTurnEnd, bool isSkillCheck) => 0; // later:

    /// <summary>Marks of the last turn go.</summary>
    public void BtlNextTernInit(GameLib app) { } // later:

    /// <summary>The place in the order, or the given answer.</summary>
    public int BtlActQueTblIdxGet(GameLib app, int chr, int ret) => ret; // later:

    /// <summary>Leaves the order.</summary>
    public void BtlActQueTblIdxDelete(GameLib app, int chr) { } // later:

    /// <summary>A queued counter-attack or skill is to be carried out.</summary>
    public bool IsInterruptOtherSkillChk(GameLib app, int chr) => false; // later:

    /// <summary>Prepares it.</summary>
    public void BtlInterruptSkillSet(GameLib app, int chr) { } // later:

    // For the strip of turns

    /// <summary>The place on the strip, 0 to ActMovMax.</summary>
    public float BtlActQuePosGet(GameLib app, int chr) => 0; // later:

    /// <summary>The fighter is aimed at.</summary>
    public bool IsTargetSetChr(GameLib app, int index) => false; // later:
}
