/// <summary>Who stands where.</summary>
public partial class gameSystem
{
    public int chr_hit_chk_sub(GameLib app, int num, int x, int y, int mod, int chk_mode, int not_chk, bool isCheckHeight) => -1; // later: the character that another one would meet at a place; -1 for none
    public int gctrl_chr_idx_search_sub(GameLib app, int num, int x, int y, int mode, int sub) => -1; // later: who or what is in the way
    public int chr_idx_search(GameLib app, int my, int x, int y, int mode) => -1; // later: who stands there
    public int chr_hit_chk2(GameLib app, int num, int x, int y) => -1; // later: who overlaps
    public int chr_hit_chk3(GameLib app, int num, int x, int y) => -1; // later: the same by cells
    public int chr_area_hit_chk(GameLib app, int num, int x, int y, int chk, int par) => -1; // later: whether somebody is near
    public int chr_dis_get(GameLib app, int num1, int num2, int mod) => 0; // later: how far two are apart
    public bool chr_wid_range_chk(GameLib app, int num, int trg, int vec, int siz) => false; // later: whether two nearly touch
    public int rinsetu_chk(GameLib app, int gchridx, int size) => 0; // later: whether somebody is beside the leader
    public int rinsetu_chk(GameLib app, int gchridx, int gchridx2, int size) => 0; // later: whether two are beside one another
    public int mov_srp_chk(GameLib app, int num, int spd, int mod) => spd; // later: how fast somebody slides
}
