namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The fighter under the mouse, himself or his face on the strip of turns; -1 for nobody.</summary>
    public static int PointedFighter => game_system.PointedFighter;
}
