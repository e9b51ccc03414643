/// <summary>Sliding on a rail.</summary>
public partial class gameSystem
{
    public bool UpdateRailMove(GameLib app, bool isMoveOk) => false; // later: whether the leader slides
    public void LoadRailMode(GameLib app) { } // later: goes on after a load
    public void ClearWorkRailMove(GameLib app) { } // later: it does not
}
