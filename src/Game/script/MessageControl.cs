/// <summary>The open message from frame to frame: typing, waiting, choosing, turning the page.</summary>
public partial class gameSystem
{
    /// <summary>The frame's step of the open message. False without one.</summary>
    public bool MessageStep(GameLib app) => false; // later: by its state, scr_msg_wait
    public void next_msg_set(GameLib app, int snd_flg) { } // later: turns the page or closes the message

    /// <summary>The commands of the page's texts.</summary>
    public void scr_msg_code_set(GameLib app, bool move_chk) { } // later: runs them
    public void Bup_skip_reset(GameLib app) { } // later: a portrait that was put off while skipping
}
