/// <summary>Runs the event scripts, a slice in each frame.</summary>
public partial class gameSystem
{
    public void run_scr_work_clr(GameLib app) { } // later: what a script forgets with every frame

    /// <summary>Runs the event script for a frame. 1 when a message took it.</summary>
    public int scr_go(GameLib app, int mode) => scr_go_sub(app, mode);
    public int scr_go_sub(GameLib app, int mode) => 0; // later: the open message, else commands until the slice ends
}
