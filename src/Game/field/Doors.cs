/// <summary>Doors and other ways to somewhere else.</summary>
public partial class gameSystem
{
    public int worp_hit_chk(GameLib app, int num, int x, int y, int mode) => -1; // later: the door at a place
    public int gctrl_worp_hit_chk(GameLib app, int num, int x, int y, int mode) => -1; // later: the same for those who walk
    public bool worp_area_in_chk(GameLib app, int num, int i) => false; // later: whether somebody stands in one
    public void worp_hit_para_set(GameLib app) { } // later: where it leads
    public int map_worp_chk(GameLib app, int x, int y) => -1; // later: the door at a tapped place
    public int gctrl_ex_worp_hit_chk(GameLib app, int num, int x, int y) => -1; // later: whether an event's door is there
    public void worp_chr_clr(GameLib app) { } // later: no door is in use
    public void gctrl_chara_worp(GameLib app, int num, int chipx, int chipy, int muki) { } // later: puts somebody somewhere
    public void worp_pos_para_set(GameLib app) { } // later: back to where the leader came in
    public void worp_pos_para_set(GameLib app, int num) { } // later: where somebody lands who falls
    public void initAirShipWorp(GameLib app) { } // later: no airship has brought anybody
}
