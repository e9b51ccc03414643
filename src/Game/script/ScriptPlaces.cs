/// <summary>Ways out and treasure boxes that scripts put on the map.</summary>
public partial class gameSystem
{
    // Ways out

    public void worp_make_ctrl(GameLib app) { } // later: those of the script, then those of the map
    public void chk_worp_jmp(GameLib app) { } // later: their list is complete
    public bool getWorpType(GameLib app, int adr) => adr >= 0 && get_byte_code(app, adr + 3) == 216;
    public void mes_worp_chk(GameLib app) { } // later: takes the one that a message has asked for

    // Boxes
    public void tbox_chr_make(GameLib app) { } // later: the boxes of this map
    public void makeItemNumTbxTbl(GameLib app) { } // later: what is in them, by the script

    // Where the view stops

    /// <summary>An area where it stops, in cells.</summary>
    public (int X, int Y, int Width, int Height) GetScrollStop(GameLib app, int areaID) => default; // later: by the table
}
