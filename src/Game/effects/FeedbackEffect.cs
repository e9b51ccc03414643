using System.Numerics;
using Valtena.Engine;

/// <summary>Everything leaves a trail that grows towards the player and turns.</summary>
public sealed class FeedbackEffect() : PictureEffect("trail", 0)
{
    const int Width = 960, Height = 540;

    Texture? before;
    float moment;

    /// <summary>How soon a trail is gone, 0 to 1.</summary>
    public float blend { get; set; } = 0.1f;

    /// <summary>How much larger it gets in a frame, how far it turns in radians, and about which point (0 to 1, from the lower left).</summary>
    public float scale { get; set; } = 1;
    public float rotation { get; set; }
    public Vector2 center { get; set; } = new(0.5f);

    /// <summary>The next trail begins with the picture of its own moment.</summary>
    protected override void OnDisabled()
    {
        before?.Dispose();
        before = null;
    }

    protected override void Draw(DrawList list, Camera camera)
    {
        if (before != null)
        {
            Material.SecondTexture = before;
            Material.Set("blend", blend);
            Material.Set("scale", scale);
            Material.Set("turn", rotation);
            Material.Set("centerX", center.X);
            Material.Set("centerY", 1 - center.Y);
            Material.Set("moment", moment = 1 - moment);
            base.Draw(list, camera);
        }
        list.KeepFrame(before ??= Texture.CreateTarget(Width, Height, "trail"));
    }
}
