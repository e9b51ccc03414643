/// <summary>What the two leaders do by themselves.</summary>
public partial class gameSystem
{
    public int gctrl_gchr_think(GameLib app, int num, int flg) => 0; // later: a step of theirs
    public bool tnk_act_chk(GameLib app, int num) => false; // later: whether somebody may act
}
