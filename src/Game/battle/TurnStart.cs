using GDATA;

/// <summary>What happens before a fighter acts: conditions are counted, virus hurts, gear and passive skills work.</summary>
public partial class gameSystem
{
    /// <summary>Begins a turn.</summary>
    public void BtlInitEveryTurn(GameLib app) { } // later:

    /// <summary>One step of looking at conditions.</summary>
    public void BtlStatusChk(GameLib app) { } // later:

    /// <summary>Conditions count in this turn.</summary>
    public bool IsBtlStatusChk(GameLib app) => false; // later:

    /// <summary>Counts one turn of a condition; true when it has ended. flgNo: 0 btl_chr_stat, 1 to 3 btl_chr_flg to btl_chr_flg3.</summary>
    public bool BtlStatusCounterCtrl(GameLib app, int idx, int cnt_idx, int flg, int flgNo) => false; // later:

    /// <summary>What the virus of somebody takes.</summary>
    public int GetPoisonDamage(GameLib app, int target, int useIdx) => 0; // later:

    /// <summary>Percent of HP that virus takes.</summary>
    public int PoisonRateGet(GameLib app) => 5;

    /// <summary>Passive skills at a member's turn.</summary>
    public void BtlTurnStartPassiveKoukaExection(GameLib app, int chkChrIdx, ref int wait) { } // later:

    /// <summary>No passive skill works while standing by.</summary>
    public void BtlTaikiPassiveKoukaExection(GameLib app, int chkChrIdx) { }

    /// <summary>Its defeats are counted one by one.</summary>
    public bool IsBtlEmyDeathCounterAdd(GameLib app, int emyNo) => GDAT.mon_no_tbl.Contains((short)emyNo);

    /// <summary>It rampages now.</summary>
    public bool IsBtlStatBousouChk(GameLib app, int idx) => false; // later:

    /// <summary>An enemy that rampages strikes anyone.</summary>
    public void BtlBousouNAtkSet(GameLib app, int emyIdx) { } // later:

    /// <summary>Remembers that an ailment was given in this action.</summary>
    public void BtlIjouFlgSet(GameLib app, int idx, int flg, bool value) { } // later:

    /// <summary>Sets a resistance, at most 100.</summary>
    public void SetTaiseiValue(GameLib app, int chrIdx, int taiseiIdx, int value) { } // later:
}
