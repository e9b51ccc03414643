using Valtena.Engine;

/// <summary>White fog that lies on a map and scrolls with it.</summary>
public sealed class WhiteFog() : FadingEffect("fog", 0)
{
    /// <summary>The fog looks the same again after so many units.</summary>
    const float Round = 960;

    /// <summary>Where the map is scrolled to.</summary>
    public static float PosX, PosY;

    public float waveSpeed { get; set; } = 0.02f;

    public float alpha { get; set; }

    protected override float Strength { get => alpha; set => alpha = value; }

    /// <summary>Fades to a strength within some frames; 0 at once.</summary>
    public void FadeIn(int time, float next) => Fade(alpha, next, time, endsAfter: false);

    public void FadeOut(int time) => Fade(alpha, 0, time, endsAfter: true);

    public void AlphaReset(float alpha) => this.alpha = alpha;

    protected override void Prepare(Material material)
    {
        material.Set("alpha", alpha);
        material.Set("drift", waveSpeed);
        material.Set("posX", PosX / Round);
        material.Set("posY", PosY / Round);
    }
}
