/*
 * Hands power and speed to the material before the base class draws; at power 0 it skips drawing.
 */
using Valtena.Engine;

/// <summary>Air that shimmers.</summary>
public sealed class HeatFog() : PictureEffect("heat", 0)
{
    public float power { get; set; } = 0.2f;

    public float speed { get; set; } = 0.1f;

    protected override void Draw(DrawList list, Camera camera)
    {
        if (power == 0)
            return;
        // Assigned only while the slot is empty.
        Material.SecondTexture ??= Clouds.Picture;
        Material.Set("power", power);
        Material.Set("speed", speed);
        base.Draw(list, camera);
    }
}
