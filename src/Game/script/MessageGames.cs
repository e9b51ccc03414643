/// <summary>What a message begins besides its text: shops, renaming, battles, screens. Its state is variable 437, its kind 438.</summary>
public partial class gameSystem
{
    /// <summary>One frame of it. 0 when nothing else is to be drawn.</summary>
    public int msg_game_ctrl(GameLib app) => 1; // later: by its kind
    public void name_input_init(GameLib app, int chr_idx) { } // later: asks for a name
    public void name_input_ctrl(GameLib app, int input_mode) { } // later: while it is asked for
    public void name_input_draw(GameLib app) { }
    public void key_make(GameLib app) { }

    // Messages that wait for the screens: for how many things (messageGameWaitPara), and whether they hide their window
    public int messageGameWaitParaCnt;
    public bool actMessageGameWait, isHideWindowMessageGameWait;
    public void initMessageGameWait(GameLib app) { } // later: nothing waits
}
