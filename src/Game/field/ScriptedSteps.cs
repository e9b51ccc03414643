/// <summary>A step of somebody whom a scene moves.</summary>
public partial class gameSystem
{
    public int gchr_think(GameLib app, int num, int flg) => 0; // later: a character's own movement. Not 0 when that was its step
    public int gchr_move_add(GameLib app, int num) => 2; // later: a frame of the way
    public bool move_char_exec_chk(GameLib app, int moveChrIdx, int num, bool isAsync) => false; // later: whether it fades
    public void chr_move_finish(GameLib app, int skipCnt) { } // later: moves run ahead when the player skips
}
