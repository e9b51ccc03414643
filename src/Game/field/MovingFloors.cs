/// <summary>Floors that carry people, and ice.</summary>
public partial class gameSystem
{
    public void jidou_yuka_mov_chk(GameLib app) { } // later: moving floors
    public void ice_yuka_mov_chk(GameLib app) { } // later: slipping on ice
    public bool ice_yuka_chk(GameLib app) => false; // later: whether somebody stands on ice
    public int ice_yuka_mov_chk(GameLib app, int mvc) => -1; // later: where the leader may slide on
    public int mov_yuka_ctrl_chr_set(GameLib app, int cidx) => -1; // later: a floor carries a character
    public int mov_yuka_ctrl_chr_clr(GameLib app, int cidx) => -1; // later: not any more
    public int getVecMyuka(GameLib app, int num, short[] mtbl) => -1; // later: where a floor goes
    public bool IsFuyuuShoesOn(GameLib app) => false; // later: whether shoes keep off the floor
}
