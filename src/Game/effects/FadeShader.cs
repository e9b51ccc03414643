using Valtena.Engine;

/// <summary>The picture gives way to a colour cloud by cloud, and comes back.</summary>
public sealed class FadeShader() : FadingEffect("dissolve", 7)
{
    float threshold;

    public Color color { get; set; } = Color.Black;

    /// <summary>Of the clouds' rims.</summary>
    public Color color2 { get; set; } = new(1, 0.92f, 0.66f);

    protected override float Strength { get => threshold; set => threshold = value; }

    /// <summary>Within some frames. It stays covered.</summary>
    public void FadeIn(int time) => Fade(0, 1, time, endsAfter: false);

    public void FadeOut(int time) => Fade(1, 0, time, endsAfter: true);

    protected override void Prepare(Material material)
    {
        material.Set("threshold", threshold);
        material.Set("tint", color);
        material.Set("rim", color2);
    }
}
