/// <summary>Scenes lead the view away and back.</summary>
public partial class gameSystem
{
    public void view_scrl_ctrl(GameLib app) { } // later: the view follows the leader, or where a script leads it
    public bool IsViewMove() => false; // later: whether a scene leads the view
    public void ClearViewMove() { } // later: it does not
    public void ClearViewPosition() { } // later: without an offset
    public void GetPlayerScrollPointerViewMove(GameLib app, ref int wscr_x, ref int wscr_y) { } // later: where the leader would have it
    public void CreateResetEventViewMove(GameLib app) { } // later: it glides back to the leader
    public bool IsMoveViewPosition() => false; // later: whether it is on its way
}
