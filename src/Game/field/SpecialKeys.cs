/// <summary>Sliding, sticks, speed, and places that taps leave alone.</summary>
public partial class gameSystem
{
    public void spc_key_set(GameLib app, long key, int cnt, int mode) { } // later: somebody begins to slide
    public bool spc_key_info(GameLib app) => false; // later: whether it slides
    public long spc_key_chk(GameLib app) => -1; // later: where to
    public void spc_key_init(GameLib app) { } // later: it does not
    public void srip_spc_key_set(GameLib app) { } // later: not for a while
    public int key_vect_get(GameLib app, long key) => 0; // later: the direction of keys
    public long GetAnaJoy(GameLib app) => 0; // later: the stick as keys
    public int chr_mov_spd_get(GameLib app) => 6; // later: the leader's speed
    public void ply_pos_correct(GameLib app, int num, int spd) { } // later: back onto the grid of steps
    public void chk_ply_spc_ctrl(GameLib app) { } // later: timers of the leaders
    public void setTapMoveCancelArea(GameLib app, int id, int x, int y, int w, int h) { } // later: a button that lies over the map
    public void clearTapMoveCancelArea(GameLib app) { } // later: none
    public bool isTapMoveCancelArea(GameLib app, int x, int y) => false; // later: whether a tap is on one
    public void CheckClearMoveKeyWorpOut(GameLib app, int muki) { } // later: a held key does not lead back through the door
    public void UpdateMoveKeyWorpOut(GameLib app) { } // later: until it is let go
    public int chr_touch_chk(GameLib app, int num, int x, int y) => -1; // later: whom somebody touches
    public void move_lop_end_set(GameLib app, int num) { } // later: ends a round that is walked again and again
    public bool isEnableChangeFrontCharacter(GameLib app) => false; // later: whether another one may lead
}
