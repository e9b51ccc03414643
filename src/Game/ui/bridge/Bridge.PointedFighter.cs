namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The fighter under the mouse; -1 for nobody. The strip of turns tells whose face is there.</summary>
    public static class PointedFighter
    {
        public static int Get() => game_system.PointedFighter;
        public static void SetFace(int fighter) => game_system.PointAtFace(app, fighter);
    }
}
