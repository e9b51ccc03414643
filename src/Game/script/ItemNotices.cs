/// <summary>Names and icons of received items for the next message.</summary>
public partial class gameSystem
{
    public void SMINC_Init() => SMINC_Clear();
    public void SMINC_Clear() { } // later: none
    public void SMINC_SetName(GameLib app, string name, int idx, int icon) { } // later: into a place, or the next one (-1)
    public void SMINC_SetItem(GameLib app, int item_no, string? name, int idx, int icon) { } // later: the same for an item
    public string SMINC_GetName(int idx) => ""; // later: a name
    public bool SMINC_IsGetIcon(string msg, int idx, out int icon, out int addX)
    {
        icon = addX = 0; // later: whether a text asks for an icon there
        return false;
    }

    public void SMINC_Reset() { } // later: the next one is the first again
    public void SMINC_ActiveReset() { } // later: soon it is
    public void SMINC_CheckReset() { } // later: now, if it was asked for

    // Boxes that look like what they hold
    public void initTbxPicChange(GameLib app) => clearTbxPicChange(app);
    public void clearTbxPicChange(GameLib app) { } // later: forgets the map's boxes
    public int getIdxScrCode(GameLib app, int scrIdx, int code) => -1; // later: place behind the next such byte
    public int getItemNumScrData(GameLib app, int scrIdx) => 0; // later: an item as the script names it
    public int getColIdxItemTbxPicChangeTbl(GameLib app, int itemNum, int mode) => -1; // later: the colour of a box
}
