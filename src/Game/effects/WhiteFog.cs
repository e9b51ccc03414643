using Valtena.Engine;

/// <summary>White fog that lies on a map and scrolls with it.</summary>
public partial class WhiteFog : Component
{
    /// <summary>Where the map is scrolled to.</summary>
    public static float PosX, PosY;

    public float alpha;

    /// <summary>Fades to a strength within some frames; 0 at once.</summary>
    public void FadeIn(int time, float next) { } // later: fades
    public void FadeOut(int time) { } // later: fades
}
