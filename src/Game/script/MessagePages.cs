/// <summary>Messages in the script, page by page.</summary>
public partial class gameSystem
{
    /// <summary>Finds the message with a key, or a name, from a place on; -1 without one.</summary>
    public int chk_scr_msg(GameLib app, int start, int chknum, string? chk_str = null) => -1; // later: looks for its line

    /// <summary>Reads the next page of the open message.</summary>
    public void ReadMessagePage(GameLib app) { } // later: lines, choices and what ends the page
    public void msg_game_set(GameLib app) { } // later: what a message begins besides its text
    public void msg_jmp_chk(GameLib app) { } // later: a jump or warp that a text has asked for
    public void scr_msg_clr(GameLib app) { } // later: an empty page
    public int scr_msg_line_chg(GameLib app, int chk) => 0; // later: lines with text; empty ones go
    public string sjis_to_unicode(sbyte[] buff, int start, int length) => ""; // later: a text from the script's bytes
    public void txt_spd_chg(GameLib app) { } // later: characters a frame, by the option
}
