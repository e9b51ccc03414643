/// <summary>Moves that scripts tell people to make.</summary>
public partial class gameSystem
{
    /// <summary>One frame of the moves at a place of the script. True when they are done.</summary>
    public bool chr_mov_ctrl(GameLib app, int idx) => true; // later: reads and makes them
    public void scr_eve_move_para_set(
        GameLib app, string menustr, int cp_str, int cod, int pcnt, int idxcnt, int pmax) { } // later: arguments of a step

    // Directions
    public int GetMukiChar2Vec(char cod1, char cod2) => -1; // later: a direction by its letters
    public bool SetCommandMoveMuki(GameLib app, int num, string menustr, int cp_str, int pcnt, char cod)
        => false; // later: whether a distance follows the direction
    public int move_muki_get(int srcX, int srcY, int dstX, int dstY) => 0; // later: from one place to another
    public int[][] GetFuruTbl(GameLib app, int num) => app.gchr_image_num[num] > 7 ? m_FuruTbl4 : m_FuruTbl8;
}
