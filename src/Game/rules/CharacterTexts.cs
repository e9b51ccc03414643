/// <summary>Names and profiles of people, and small drawing that goes with them.</summary>
public partial class gameSystem
{
    public string get_chr_name(GameLib app, int chr_no)
        => (uint)chr_no < (uint)app.ply_name_tbl.Length && app.ply_name_tbl[chr_no] is { Length: > 0 } own ? own
            : (uint)chr_no < (uint)GDATA.GDAT.chr_name_tbl.Length ? GDATA.GDAT.chr_name_tbl[chr_no] : "";
    public string GetCharaName(GameLib app, int charaID) => get_chr_name(app, charaID);
    public void SetCharaName(GameLib app, int charaID, string name) { } // later: keeps the name that the player gives
    public string[] GetStatusPersonalDataText(GameLib app, int chrID) => []; // later: headings and entries of the profile
    public string GetStatusCatchPhraseText(GameLib app, int chrID) => ""; // later: the present title

    // In battle
    public int BtlAreaChrGet(GameLib app, int area) => -1; // later: who stands there
    public string BtlChrNameGet(GameLib app, int idx) => ""; // later: a fighter's name
    public string get_chr_name_area(GameLib app, int area) => " "; // later: the name of who stands there

    /// <summary>A text with spaces up to a width: in front of it, behind it where 10 is added to the width.</summary>
    public string StrKeta(string str, int keta) => str; // later: adds them

    // Gauges
    public void stat_gauge_draw(GameLib app, int num, int num_max, int x, int y, int col, int wh, int rgb) { } // later: draws a bar
    public void stat_gauge_drawF(GameLib app, int num, int num_max, float x, float y, int col, int wh, int rgb) { } // later: draws a bar
    public void stat_gauge_draw_sub(
        GameLib app, int num, int num_max, float x, float y, int col, int b_scale, int wh, int alpha, int rgb) { } // later: draws a bar

    // Menus
    public void SetBackFadeOut(GameLib app) { } // later: the menu fades
    public void SetBackFadeOutTitle(GameLib app) { } // later: fades back to the title
    public void DeleteSoftKeyR(GameLib app) => app.sftKeyChg = 0;
    public bool IsClearSaveInfoTextDraw(int tblIdx) => false; // later: whether there is such a line
    public bool IsMaster() => true;
    public bool ArmsNewSystemCheck() => false;
    public string GetZokuName(int zoku) => "";
}
