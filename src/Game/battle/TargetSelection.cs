/// <summary>The player aims.</summary>
public partial class gameSystem
{
    /// <summary>Begins the choice among the party (0) or the enemies (1).</summary>
    public void BtlFastTargetSet(GameLib app, int mode, int targetType) { } // later:

    /// <summary>A frame of the choice among the party.</summary>
    public void BtlChrSelectCtrl(GameLib app) { } // later:

    /// <summary>A frame of the choice among the enemies.</summary>
    public void BtlEmySelectCtrl(GameLib app) { } // later:

    /// <summary>Back without a choice.</summary>
    public void BtlSelectChrCtrlRet(GameLib app) { } // later:

    /// <summary>Aims at those under the cursor.</summary>
    public void BtlTargetCursorCtrl(GameLib app) { } // later:

    /// <summary>The party's area nearest to the last tap.</summary>
    public int GetTapNearChrArea(GameLib app) => 0; // later:

    /// <summary>The enemies' area nearest to it.</summary>
    public int GetTapNearEmyArea(GameLib app) => 9; // later:

    /// <summary>The command reaches a whole side.</summary>
    public bool IsBtlAtkRangeTypeZen(GameLib app) => false; // later:

    /// <summary>Its aim is fixed, and the tapped area belongs to it.</summary>
    public bool IsBtlAtkAreaKoteiType(GameLib app) => false; // later:

    /// <summary>It works on somebody who is aimed at.</summary>
    public bool IsBtlAllTargetKoukaEffective(GameLib app, int dat) => false; // later:

    /// <summary>The cursor can move among the enemies.</summary>
    public bool IsBtlCursorMoveEmy(GameLib app, int skill) => false; // later:

    /// <summary>The same for the party.</summary>
    public bool IsBtlCursorMoveTarget(GameLib app, int targetType) => false; // later:

    /// <summary>The cursor is heard.</summary>
    public bool IsBtlTagCurSePlay(GameLib app, int targetType) => false; // later:

    /// <summary>Tells why the target cannot be chosen.</summary>
    public void SetTragetErrMessageSet(GameLib app) { } // later:

    /// <summary>Shows a lesson once; true while it is open.</summary>
    public bool BtlChartSet(GameLib app, int chart) => false; // later:

    /// <summary>What enemies had thought of is thought over.</summary>
    public void BtlEmyKeepActionClear(GameLib app) { } // later:

    /// <summary>The first enemy that lives, by areas.</summary>
    public int BtlEmyFastAreaTargetGet(GameLib app) => app.btl_ply_max; // later:

    /// <summary>The range of an item for a fighter.</summary>
    public int BtlGetItemTarget(GameLib app, int chrIdx, int item) => 0; // later:

    /// <summary>No places to tap among the party.</summary>
    public void BtlChrTapAreaDataClear(GameLib app) => app.btlChrTapAreaDataMax = 0;

    /// <summary>Nor among the enemies.</summary>
    public void BtlEmyTapAreaDataClear(GameLib app) => app.btlEmyTapAreaDataMax = 0;

    /// <summary>No skill is aimed in a way of its own.</summary>
    public bool BtlTokusyuTargetSkillChk(GameLib app) => false;
}
