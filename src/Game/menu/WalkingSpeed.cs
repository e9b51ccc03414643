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
