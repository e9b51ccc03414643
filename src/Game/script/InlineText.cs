/// <summary>A walk over a text with commands, as the command families see it. One for the core: a walk allocates nothing.</summary>
public sealed class InlineWalk
{
    /// <summary>The pass: 0xFFFFF runs all commands, 0xFFFE repeats, 0xFFFF draws all, less types so many characters.</summary>
    public int put_cnt;
    public string text = "";

    /// <summary>Place of the "%"; whoever runs a command leaves that of its last character.</summary>
    public int idx;

    /// <summary>The text's caller has to wait.</summary>
    public bool isWaiting;

    /// <summary>Portraits are those of the speaker's name.</summary>
    public bool isNameMode;
    public int speaker = -1, face, mouth, tere, face_sub, mouth_sub;

    /// <summary>Somebody moves; somebody turned.</summary>
    public bool hasMove, hasTurn;

    public bool IsFirst => put_cnt == 0xFFFFF;
    public bool IsExecute => put_cnt is 0xFFFFF or 0xFFFE;
}

/// <summary>Texts with commands: drawn, measured, or walked through to run the commands.</summary>
public partial class gameSystem
{
    public readonly InlineWalk inlineWalk = new();

    /// <summary>1 when the caller has to wait, -1 when the whole text was walked, 0 when it stopped before.</summary>
    public int _code_drawString(
        GameLib app, string menustr, int start, int len, int x, int y, int put_flg, int put_cnt, int addH = 0, int strW = 0,
        int no_uin_put = 0, int put_ofs = 0, int col_half = 100, bool draw_flg = true)
        => -1; // later: the same in a colour of col_half percent
    public int _code_drawStringSub(
        GameLib app, string menustr, int start, int len, int x, int y, int put_flg, int put_cnt, int addH = 0, int strW = 0,
        int ofsx = 0, int ofsy = 0, bool draw_flg = true)
        => -1; // later: walks through it
    public void code_string_draw(
        GameLib app, string str, int x, int y, int col, int cen, int bold, bool draw_flg = true) { } // later: draws a run

    // Arguments
    public void msg_cmd_get(GameLib app, string str, int idx, string end) { } // later: a name with its values, into msg_cmd_str and msg_num
    public string str_str_get(GameLib app, string str, int idx, string end) => ""; // later: a text

    // Without the commands

    /// <summary>For menus: into fStr without commands, for measuring, and into fStr2 for drawing.</summary>
    public void del_com_str(GameLib app, string msg) { } // later: splits it
    public void del_help_com_str(GameLib app, string msg) { } // later: into fStr
    public void del_msg_com(GameLib app, string msg) { } // later: the text of a notice goes to the notice
    public string del_msg_str(GameLib app, string msg) => msg; // later: what is left of it

    /// <summary>A line for the treasure box: with the names in it marked, and plain.</summary>
    public (string Marked, string Plain) tbox_msg_del_com(GameLib app, string msg) => (msg, msg); // later: puts names and numbers in
}
