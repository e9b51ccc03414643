/// <summary>Turning, at once or step by step.</summary>
public partial class gameSystem
{
    public int[] GetVecTbl(GameLib app, int num) => []; // later: the directions that somebody knows
    public bool IsChrVec8(GameLib app, int num) => false; // later: whether there are eight
    public int GetMukiHokan(GameLib app, int num, int muki, int add) => muki; // later: the next direction
    public int GetMoveMuki(GameLib app, int num, int stX, int stY, int edX, int edY, int mukiNow) => 3; // later: where somebody looks who goes there
    public bool SetMukiHokan(GameLib app, int num, int moveChrIdx, int muki, int wait) => false; // later: turns step by step
    public void gctrl_play_muki_set(GameLib app, int num) { } // later: keeps the leaders' facing
    public int GetFuruMuki(GameLib app, int num, int muki, int idx) => muki; // later: looks around
    public bool IsFuruEnd(GameLib app, int idx) => false; // later: has looked around
    public bool IsChangeFuruMuki(GameLib app, int num) => false; // later: looks elsewhere
    public void chr_spd_set(GameLib app, int num, int deg, int spd) { } // later: a speed by angle
}
