/// <summary>Portraits beside the message. Their places are 0 to 2; the characters there are numbers from 1.</summary>
public partial class gameSystem
{
    // Places

    public void bup_set_sub(GameLib app, int num, int pos, int no_clr_pos) { } // later: shows, moves or clears a portrait
    public void bup_clr(GameLib app, int pos, int mode) { } // later: clears a place
    public void bup_init(GameLib app) { } // later: no portraits stand beside the message
    public bool bup_disp_chk(GameLib app) => false; // later: whether any is to be seen
    public void DrawBustup(GameLib app, int num, int pos, int x, int y, int rgb) { } // later: draws one

    // Faces
    public void CreateBustupBase(
        GameLib app, int num, int pos, int imgNo, short[]? ptnTbl, int ptnIdx, int face = -1, int mouth = -1,
        int tere = -1) { } // later: puts figure, face and mouth together
    public void InitTypeBustupBase(GameLib app) { } // later: nothing is put together yet
    public void ClearTypeBustupBase(GameLib app, int idx) { } // later: forgets a place
    public bool IsChangeTypeBustupBase(GameLib app, int idx, int chr, int face, int mouth, int tere)
        => true; // later: whether the expression is another

    /// <summary>Of a portrait: its patterns, the first of them and its picture.</summary>
    public (short[]? Patterns, int First, int Picture) get_bup_data_tbl(GameLib app, int idx) => (null, 0, 0); // later: by the table
    public int GetBupPngIdx(int num, int idx) => 0; // later: first pattern (0) or picture (1)

    // Who was set on this page
    public void AddListBupSetNow(int idx) { } // later: remembers a place
    public void ClearListBupSetNow() => m_ListBupSetNow.Clear();
    public bool IsActiveListBupSetNow(int idx) => m_ListBupSetNow.Count > 1 && m_ListBupSetNow.Contains(idx);
}
