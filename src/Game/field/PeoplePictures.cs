/// <summary>How somebody looks who walks, stands or waits for long.</summary>
public partial class gameSystem
{
    public int chr_pat_get(GameLib app, int chr, int muki, int cnt) => 0; // later: the pattern of a picture
    public int chr_pat_get_sub(GameLib app, int pat, int muki, int cnt) => 0; // later: the same by its row
    public void gchr_ptn_add(GameLib app, int num, int add) { } // later: the next picture of a character's walk
    public bool IsIdling(GameLib app, int num) => false; // later: whether somebody has stood for long
    public bool IsDMapIdlingChr(int chrID) => false; // later: a figure that always moves
    public bool GetAnimationStopFlag(GameLib app) => false; // later: whether everybody stands still
    public bool IsRailMove() => false; // later: whether the party slides on a rail
    public int map_ptn_no_get(GameLib app, int x, int y, int layer, int ptnSt, int ptnEd, bool isAniPtn) => -1; // later: the part of the map at a place
}
