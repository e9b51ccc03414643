// What others need of event scripts and messages. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Whether a script holds the game.</summary>
    public bool Scr_lock_chk_gsys(GameLib app) => false; // later: on the field, the answer of Scr_lock_chk

    /// <summary>Forgets where each character's portrait stood.</summary>
    void clearUpdateBustupPosition() { } // later: the messages' portraits

    /// <summary>Shows, moves or clears a portrait.</summary>
    void bup_set_sub(GameLib app, int num, int pos, int no_clr_pos) { } // later: the messages' portraits

    void SMINC_Init() { } // later: empties the notices of received items
}
