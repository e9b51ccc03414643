/// <summary>Who stands before somebody.</summary>
public partial class gameSystem
{
    public int talk_chk(GameLib app, int x, int y, int muki, int mode) => -1; // later: who stands there
    public int talk_chk_sub(GameLib app, int num, int x, int y, int vec, int mode, int not_chk, int dist) => -1; // later: who or what somebody finds before him
    public int talk_dir_chk(GameLib app, int chr_id, int ply_id) => -1; // later: where somebody turns to who is spoken to
    public bool IsReigaiTalkChr(GameLib app, int chrID) => false; // later: large ones that turn too
}
