// What the input step still lacks. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>The running event may be skipped now.</summary>
    bool scr_skip_chk(GameLib app) => false; // later: the event scripts

    /// <summary>Shows where a finger or the mouse touches.</summary>
    static void LeaveStars(int x, int y) { } // later: Wk.touch_particle makes them
}
