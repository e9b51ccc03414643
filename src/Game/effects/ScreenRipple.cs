using System.Numerics;
using Valtena.Engine;

/// <summary>Rings that run over the whole picture from a point. An effect switches them on.</summary>
public sealed class RippleEffect() : PictureEffect("ripple", 0)
{
    float moment;

    /// <summary>Whoever has switched it on.</summary>
    public DistortionController? Source { get; set; }

    protected override void OnFrame()
    {
        if (!Source.Exists() || !Source.IsActive)
        {
            Enabled = false;
            return;
        }
        moment += (float)Runtime.Current.Clock.ShownSeconds * Glb.Wk.game_system.ply_speed / Math.Max(Source.time, 0.01f);
        if (moment >= 1 && Source.repeats)
            moment %= 1;
    }

    public void Begin(DistortionController source) => (Source, moment, Enabled) = (source, 0, true);

    protected override void Draw(DrawList list, Camera camera)
    {
        if (Source == null || moment >= 1)
            return;
        Material.Set("strength", Source.strength);
        Material.Set("frequency", Source.frequency);
        Material.Set("radius", Source.radius);
        Material.Set("centerX", Source.center.X);
        Material.Set("centerY", 1 - Source.center.Y);
        Material.Set("moment", moment);
        base.Draw(list, camera);
    }
}

/// <summary>Has the whole picture ripple as long as the effect is there. The last one that begins counts.</summary>
public sealed class DistortionController : Component
{
    /// <summary>Over and over.</summary>
    public bool repeats { get; set; }

    /// <summary>How far the picture is shifted, in its heights; how many rings there are; how far they run.</summary>
    public float strength { get; set; } = 0.02f;
    public float frequency { get; set; } = 3;
    public float radius { get; set; } = 1;

    /// <summary>0 to 1, from the lower left.</summary>
    public Vector2 center { get; set; } = new(0.5f);

    /// <summary>Seconds until the rings have run out.</summary>
    public float time { get; set; } = 0.6f;

    protected override void OnEnabled() => Glb.Wk.game_system.GetCamera<RippleEffect>()?.Begin(this);
}
