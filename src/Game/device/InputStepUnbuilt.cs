// What the input step still lacks. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Shows where a finger or the mouse touches.</summary>
    static void LeaveStars(int x, int y) { } // later: Wk.touch_particle makes them
}
