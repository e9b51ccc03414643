using Valtena.Engine;

/// <summary>White fog that lies on a map and scrolls with it.</summary>
public sealed class WhiteFog() : FadingEffect("fog", 0)
{
    /// <summary>The fog looks the same again after so many units.</summary>
    const float Round = 960;

    /// <summary>Fog is soft: a picture of this height has all of it, and costs little.</summary>
    const int SmallHeight = 160;

    readonly Texture small = Texture.CreateTarget(1, 1, "fog");
    readonly Material cover = new(Material.Picture);

    /// <summary>Where the map is scrolled to.</summary>
    public static float PosX, PosY;

    public float waveSpeed { get; set; } = 0.02f;

    public float alpha { get; set; }

    protected override float Strength { get => alpha; set => alpha = value; }

    /// <summary>Fades to a strength within some frames; 0 at once.</summary>
    public void FadeIn(int time, float next) => Fade(alpha, next, time, endsAfter: false);

    public void FadeOut(int time) => Fade(alpha, 0, time, endsAfter: true);

    protected override void Lay(DrawList list, Texture? target)
    {
        var picture = target ?? Runtime.Current.Display.Frame;
        small.Resize(SmallHeight * picture.Width / picture.Height, SmallHeight);
        cover.Texture = small;
        list.FullScreen(Material, small);
        list.FullScreen(cover, target);
    }

    protected override void Prepare(Material material)
    {
        material.Set("alpha", alpha);
        material.Set("drift", waveSpeed);
        material.Set("posX", PosX / Round);
        material.Set("posY", PosY / Round);
    }
}
