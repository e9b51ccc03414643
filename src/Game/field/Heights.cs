/// <summary>Levels, and ways that lie above one another.</summary>
public partial class gameSystem
{
    public int GetCharHeight(GameLib app, int num, int x, int y) => 1; // later: the level of a place
    public void gchr_hig_get(GameLib app, int num, int x, int y) { } // later: somebody stands on the level of a place
    public void chr_height_set(GameLib app, int num) { } // later: the same for where it goes
    public int GetGchrHeightLow(GameLib app, int num) => 1; // later: the lowest corner
    public bool IsGchrHeightStep(GameLib app, int num) => false; // later: whether it stands on a step
    public bool IsCharMultiLevelCrossing(GameLib app, int x, int y, bool isHeadCheck, int height, bool isUp) => false; // later: whether somebody is at a crossing
    public bool IsFairyMultiLevelCrossing(GameLib app, bool isUp) => false; // later: whether somebody of the party is
    public bool CanMoveHeightUnderMLC(GameLib app, int h, int mx, int my) => false; // later: whether there is a way below
    public void UpdateMultiLevelCrossing() { } // later: the leader has left a bridge or what is below it
    public void ClearCheckPlyHeightMLC(GameLib app) { } // later: the same before a step
}
