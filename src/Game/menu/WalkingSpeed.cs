/// <summary>How fast the leader goes, by shoes and vehicle.</summary>
public partial class gameSystem
{
    /// <summary>Sets the frames that the leader takes for a cell, and where it can go: on foot or with an airship.</summary>
    public void CelMoveCntSet(GameLib app, bool isAirShipMode) { } // later: sets them

    public bool IsDashShoesOn(GameLib app, bool isAirShipMode) => false; // later: a variable of the game

    /// <summary>Units that the leader's area is lower than others', and whether a character is that leader.</summary>
    public int PlayerHoseiY => cel_move_cnt == 0 ? 0 : 60 / cel_move_cnt;
    public bool isPlayerHoseiY(GameLib app, int num) => false; // later: by how the player steers

    /// <summary>Gives the leader's area its height.</summary>
    public void SetPlayAtrSizeY(GameLib app) { } // later: sets it

    /// <summary>No shoes keep the floor from hurting.</summary>
    public bool IsBarrierShoesOn(GameLib app) => false;
}
