/*
 * Keeps the settings of a fog drawn over the picture and hands them to the material anew in each
 * Draw, so what SetParamater stores shows from the next drawing on.
 */
using Valtena.Engine;

/// <summary>Coloured fog in waves.</summary>
public sealed class WaveFog() : PictureEffect("waves", 0)
{
    Color color;
    float blend = 1.2f, waveSpeed = 20, waveWidth = 0.005f;

    public void SetParamater(Color color, float blend, float waveSpeed, float waveWidth)
        => (this.color, this.blend, this.waveSpeed, this.waveWidth) = (color, blend, waveSpeed, waveWidth);

    protected override void Draw(DrawList list, Camera camera)
    {
        // Only both together skip the drawing: blend 0 with a width of 0.005 still draws.
        if (blend <= 0 && waveWidth == 0)
            return;
        Material.SecondTexture ??= Clouds.Picture;
        Material.Set("tint", color);
        Material.Set("blend", blend);
        Material.Set("speed", waveSpeed);
        Material.Set("width", waveWidth);
        base.Draw(list, camera);
    }
}
