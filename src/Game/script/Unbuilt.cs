// What others need of event scripts and messages. Whoever builds it takes the line here away.

public partial class gameSystem
{
    void run_scr_work_clr(GameLib app) { } // later: what a script forgets with every frame

    /// <summary>Runs the event script for a frame.</summary>
    int scr_go(GameLib app, int mode) => 0; // later: runs it

    /// <summary>One frame of what messages do besides their text. 0 when nothing else is to be drawn.</summary>
    int msg_game_ctrl(GameLib app) => 1; // later: shops, effects and battles that a message begins

    /// <summary>Draws the message window and the script's fades.</summary>
    void cock_disp(GameLib app) { } // later: draws them

    void bup_init(GameLib app) { } // later: no portraits stand beside the message

    /// <summary>Whether one of the script's own switches is on.</summary>
    bool IsHenBitOn(GameLib app, int bitID)
        => sint_bit_get(app, app.scr_hensu, Hensu.ScriptBits, Hensu.ScriptBitsLength, bitID + 1) != 0;

    /// <summary>Forgets where each character's portrait stood.</summary>
    void clearUpdateBustupPosition() { } // later: the messages' portraits

    /// <summary>Shows, moves or clears a portrait.</summary>
    void bup_set_sub(GameLib app, int num, int pos, int no_clr_pos) { } // later: the messages' portraits

    void SMINC_Init() { } // later: empties the notices of received items
}
