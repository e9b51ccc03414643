/// <summary>Jumping down, throwing, carrying.</summary>
public partial class gameSystem
{
    public int ply_jump_chk(GameLib app, int x, int y, int vec) => -1; // later: where a jump leads
    public int chr_throw_chk(GameLib app, int num, int masu, int ofsy) => -1; // later: where a throw leads
    public void chr_lift_save(GameLib app, int map, int pla, int num, int mode) { } // later: where carried things lie
    public bool lift_suc_chk(GameLib app, int num, int x, int y, int sizX, int sizY) => false; // later: whether something can be put down
    public bool chr_succes_chk(GameLib app, int num, int idx, int mod) => false; // later: whether two touch
}
