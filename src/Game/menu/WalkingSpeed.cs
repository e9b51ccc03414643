using GKey;
using Valtena.Engine;

/// <summary>How fast the leader goes, by shoes and vehicle.</summary>
public partial class gameSystem
{
    const short FramesPerCell = 10, FramesWithDashShoes = 6, FramesOnWorld = 12;

    /// <summary>Sets the frames that the leader and the others take for a cell.</summary>
    public void CelMoveCntSet(GameLib app, bool isAirShipMode)
    {
        var isOnWorld = app.scr_hensu[Hensu.Map] == 0 && app.sys_save[SysByte.NoCellMoves] == 0;
        fairy_move_ofs = isOnWorld && !isAirShipMode ? FramesOnWorld : FramesPerCell;
        cel_move_cnt = IsDashShoesOn(app, isAirShipMode) ? FramesWithDashShoes : fairy_move_ofs;
        SetPlayAtrSizeY(app);
    }

    public bool IsDashShoesOn(GameLib app, bool isAirShipMode) => !isAirShipMode && app.scr_hensu[Hensu.DashShoes] != 0;

    void RunOrWalk(GameLib app)
    {
        app.scr_hensu[Hensu.DashShoes] = (short)(app.scr_hensu[Hensu.DashShoes] == 0 ? 1 : 0);
        CelMoveCntSet(app);
        beginsToRun = IsDashShoesOn(app, IsInAir(app));
    }

    /// <summary>The next step is the first one at this speed.</summary>
    bool beginsToRun;

    /// <summary>
    /// The steps of runners lie further apart. From the nearest one he sets out without a jerk to the side, and stays before the pit at whose edge he
    /// stands.
    /// </summary>
    void BeginToRun(GameLib app)
    {
        if (!beginsToRun)
            return;
        beginsToRun = false;
        int leader = app.plyIdx, unit = StepUnit, half = (unit - 1) / 2;
        SetPlace(app, leader, Down(app.gchr_x[leader] + half, unit), Down(app.gchr_y[leader] + half, unit));
    }

    /// <summary>The step in which the key for running was pressed.</summary>
    int runAskedAt = Never;

    /// <summary>Beside Alt or Control it is for the system: another keyboard layout, another window.</summary>
    void AskForRun(GameLib app)
    {
        if (Input_GetButtonDown(PadKey.RT) && Scr_lock_chk(app) == 0 && app.scr_msg_wait == 0 && !IsInAir(app)
            && !GKEY.GetKey(Key.LeftAlt) && !GKEY.GetKey(Key.RightAlt) && !GKEY.GetKey(Key.LeftControl) && !GKEY.GetKey(Key.RightControl))
            runAskedAt = app.sysTim;
        else if (IsOnMovingGround(app) && IsRunAsked(app))
            runAskedAt = app.sysTim; // it waits until he walks by himself again
    }

    bool IsRunAsked(GameLib app)
    {
        const int LongestStep = 16;
        return IsRecent(app, runAskedAt, LongestStep);
    }

    /// <summary>Another speed begins between two steps of the leader.</summary>
    void TakeRunKey(GameLib app)
    {
        if (!IsRunAsked(app) || app.movKey != 0 || app.worpWalk != 0 || IsOnMovingGround(app))
            return;
        runAskedAt = Never;
        PlayMenuSound(app);
        RunOrWalk(app);
    }

    /// <summary>Units that the leader's area is lower than others', so that he slips through doors; and whether a character is that leader.</summary>
    public int PlayerHoseiY => cel_move_cnt == 0 ? 0 : GameLib.CellSize / cel_move_cnt;

    public bool isPlayerHoseiY(GameLib app, int num)
        => num == app.plyIdx && app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot && app.scr_hensu[Hensu.Map] >= 1 && !WalksByRoute(app);

    /// <summary>Gives the leader's area its height.</summary>
    public void SetPlayAtrSizeY(GameLib app)
        => app.gchr_atr_size_y[app.plyIdx] = GameLib.CellSize - (isPlayerHoseiY(app, app.plyIdx) ? PlayerHoseiY : 0);

    /// <summary>No shoes keep the floor from hurting.</summary>
    public bool IsBarrierShoesOn(GameLib app) => false;
}
