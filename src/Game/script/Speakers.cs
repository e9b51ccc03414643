/// <summary>Which portrait belongs to a speaker, and where each character stood last.</summary>
public partial class gameSystem
{
    // Speakers

    /// <summary>The speaker whose name was set last; his portrait stays on the next page.</summary>
    public int msg_name_last_set;
    public bool m_IsBupKeep;
    public void init_name_bust_up(GameLib app) { } // later: nobody has a portrait yet
    public void req_name_bust_up(
        GameLib app, int name_no, int chr_no, int posi, int face_type, int mouth_type, int tere_type, int face_sub_type,
        int mouth_sub_type, int opt1 = -1, int ofsx1 = 0, int ofsy1 = 0, int opt2 = -1, int ofsx2 = 0,
        int ofsy2 = 0) { } // later: what the speaker looks like

    /// <summary>Shows him. 0 unknown, 1 shown, 2 all were cleared.</summary>
    public int set_name_bust_up(GameLib app, int name_no, int me, int kuti) => 0; // later: by what he looks like

    /// <summary>His portrait stands in a place (-1: any); -1 for an unknown one, -2 for a number that is no speaker.</summary>
    public int chk_name_bust_up(GameLib app, int name_no, int chk_pos) => -1; // later: looks at the places
    public int chkBustupChr(GameLib app, int num, int pos) => -1; // later: the place where a portrait stands

    // Remembered places: the first and the latest; -1 for none
    public int firstBustupPosion = -1, updateBustupPosion = -1;
    public int getBustupPosition(GameLib app, int chrNum, bool make) => -1; // later: where a character belongs
    public int getUpdateBustupPosition(GameLib app, int chrNum) => -1; // later: where it stood
    public void setUpdateBustupPosition(GameLib app, int chrNum, int pos) { } // later: remembers it
    public bool isUseCharBustupPosition(GameLib app, int chrNum, int pos) => false; // later: whether somebody else does
    public void clearCharBustupPosition(GameLib app, int chrNum) { } // later: forgets it
    public void clearUpdateBustupPosition() { } // later: forgets all

    /// <summary>Reads a place and a character from a command; -1 for none.</summary>
    public void changeBustupPosition(GameLib app, string str, int idx, out int pos, out int chr, int mode)
    {
        pos = chr = -1; // later: reads them
    }
}
