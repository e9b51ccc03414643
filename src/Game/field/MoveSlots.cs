/// <summary>Who moves as a scene wants it.</summary>
public partial class gameSystem
{
    public void move_chr_init(GameLib app) { } // later: nobody
    public int move_chr_chk(GameLib app, int num, int mode, int isRange) => -1; // later: the list of somebody's moves
    public int move_chr_make_idx_get(GameLib app, int num, int rangeMax) => -1; // later: the same, or a new one
    public void move_chr_kill(GameLib app, int num) { } // later: ends somebody's moves
    public int GetOriginMoveChr(int moveChrIdx) => -1; // later: whose list it is
    public bool IsOriginMoveChr(int moveChrIdx, int num) => false; // later: whether it is somebody's
    public void UpdateMoveChrRange(int moveChrIdx, int num) { } // later: those who move together stay at one height
    public void resetCharMoveHeight(int num, int moveChrIdx) { } // later: moves go on at the present height
    public void gchr_hig_set(GameLib app, int num, int hig) { } // later: the height that somebody stands on
    public void clearEffectMoveChar(int num) { } // later: a plain state again
    public void ClearScriptEffect(GameLib app) { } // later: the same for the leader's looks
    public bool Scr_event_go_chk(GameLib app, int ev_num) => false; // later: begins somebody's event
    public bool move_play_chk(GameLib app, int num) => false; // later: whether the leader may move now
    public bool move_char_chk(GameLib app, int num) => false; // later: whether another character may
    public bool IsActiveThink(int num) => false; // later: whether it moves by itself all the time
    public void ClearActiveThink() { } // later: nobody is kept from it
    public bool chr_mov_code_get(GameLib app, int num) => false; // later: whether a scripted move is due for a character; chr_mov_x and the fields beside it then hold it
    public bool chr_move_chk(GameLib app, int mode) => false; // later: whether a scripted move of a character or the view is under way
}
