/// <summary>Every gain and loss is asked for here, shown as a number, and counts when the action ends.</summary>
public partial class gameSystem
{
    /// <summary>Takes points from a fighter, or gives them when above 0. Answers what was applied.</summary>
    public long BtlDamageReqCtrl(GameLib app, int idx, long damage, int damFlg, int time, int wait, int shouhiFlg = 0, int renkeiActChr = -1) => 0; // later:

    /// <summary>The usual form: shown for 28 frames, after some frames.</summary>
    public long BtlDamageReqCtrl_O(GameLib app, int idx, long dam, int wait, int dam_flg, int shouhiFlg = 0, int renkeiActChr = -1) => 0; // later:

    /// <summary>Writes one row for the numbers.</summary>
    public void BtlDamageReq(GameLib app, long damage, int time, int act_chr, int target, int damFlg, int wait) { } // later:

    /// <summary>Everything asked for counts now: after an action (0), or at a turn's start (1).</summary>
    public void BtlDamageCommit(GameLib app, int turnEndMode) { } // later:

    /// <summary>A part of HP in percent.</summary>
    public long BtlHpCalc(GameLib app, long hp, int rate) => hp * rate / 100;

    /// <summary>Damage within its limits, below 0.</summary>
    public long BtlDamageOverflowChk2(GameLib app, long damage, int mode) => damage; // later:

    /// <summary>Nobody shields those behind.</summary>
    public bool IsBtlEmyAreaFront(GameLib app, int idx, int area) => false;

    /// <summary>How a member stands after it.</summary>
    public void BtlChrStatusMotionChk(GameLib app, int idx) { } // later:
}
