/// <summary>One step of anybody.</summary>
public partial class gameSystem
{
    public int gctrl_gchr_move_add_sub(GameLib app, int num, int mode, int eve) => 2; // later: a frame of the way to the goal
    public void gchr_move(GameLib app, int num, int code, int movesize, int flg, int speed, int chrSiz) { } // later: moves it a step
    public int chr_nuru_move_chk(GameLib app, int num, int vec, int speed) => 0; // later: slides along corners
    public bool touch_mov_cel_chk(GameLib app, int num, int movflg) => false; // later: whether the leader walks to a tapped place
    public int move_ok_hit_get(GameLib app) => 0; // later: what free ground is like
    public void SetMoveHitEvePar(GameLib app) { } // later: keeps what the walk has met
    public void GetMoveHitEvePar(GameLib app) { } // later: takes it up again
}
