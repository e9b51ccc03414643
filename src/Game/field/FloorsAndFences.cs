/// <summary>Things that carry people or fence them in.</summary>
public partial class gameSystem
{
    public void mov_flor_init(GameLib app, int num) { } // later: a floor that moves
    public int mov_flor_flg_chk(GameLib app, int num) => 0; // later: whether it starts
    public void mov_flor_think(GameLib app, int num, int x, int y) { } // later: turns at the ends
    public int mov_flor_hit_chk(GameLib app, int num, int mode) => 0; // later: whom it carries
    public int mov_flo_dis_chk(GameLib app, int num, int ofsx, int ofsy) => -1; // later: the one below somebody
    public int mov_yuka_ctrl_idx_get(GameLib app, int cidx) => -1; // later: who is carried
    public bool mov_yuka_chk(GameLib app, int cidx) => false; // later: whether somebody is
    public void kotei_flo_init(GameLib app) { } // later: no fixed floors
    public void kotei_flo_req(GameLib app, int num) { } // later: one more
    public bool kotei_flo_chk(GameLib app, int mx, int my) => false; // later: whether a cell has one
    public void kakoi_init(GameLib app) { } // later: no fences
    public void kakoi_req(GameLib app, int num) { } // later: one more
    public int kakoi_wlk_chk(GameLib app, int mx, int my) => -1; // later: whether a cell is fenced in
}
