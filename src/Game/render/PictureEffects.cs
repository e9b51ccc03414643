using Valtena.Engine;

/// <summary>
/// A shader over everything that was drawn up to the end of its object's layer; what lies above stays as it is. The effects
/// are components of the first layer's camera. One that is not enabled costs nothing.
/// </summary>
public abstract class PictureEffect : Renderer
{
    protected PictureEffect(string shader, int order)
    {
        Material = new Material(shader);
        (SortingLine, SortingOrder) = (int.MaxValue, order);
    }

    protected Material Material { get; private set; }

    protected override void Draw(DrawList list, Camera camera) => list.FullScreen(Material, camera.Target);

    protected override void OnCopied(CopyMap map) => Material = Material.Copy();
}

/// <summary>The picture turned about its middle.</summary>
public abstract class TwistEffect(int order, float reach) : PictureEffect("twist", order)
{
    /// <summary>Degrees in the middle, from where the turn fades out.</summary>
    public float Angle { get; set; }

    protected override void Draw(DrawList list, Camera camera)
    {
        if (Angle == 0)
            return;
        Material.Set("angle", Angle * MathF.PI / 180);
        Material.Set("reach", reach);
        base.Draw(list, camera);
    }
}

/// <summary>Turns the picture's middle.</summary>
public sealed class TwirlEffect() : TwistEffect(1, 0.6f);

/// <summary>Turns all of the picture.</summary>
public sealed class VortexEffect() : TwistEffect(2, 1.05f);

public sealed class CurvesEffect() : PictureEffect("curves", 3);

/// <summary>The picture in shades of one colour, as an old photograph is.</summary>
public sealed class SepiaEffect() : PictureEffect("sepia", 4)
{
    /// <summary>What white becomes.</summary>
    public Color Tone { get; set; } = new(1.12f, 0.94f, 0.7f);

    /// <summary>How much is left of the own colours: 1 nothing, 0 all.</summary>
    public float Share { get; set; } = 1;

    /// <summary>An object whose own effect colours this layer too, as long as it is shown.</summary>
    public SceneObject? Above { get; set; }

    protected override void Draw(DrawList list, Camera camera)
    {
        if (Above is { ActiveInTree: true })
            return;
        Material.Set("tone", Tone);
        Material.Set("share", Share);
        base.Draw(list, camera);
    }
}

/// <summary>The picture in negative.</summary>
public sealed class InvertEffect() : PictureEffect("invert", 5);

/// <summary>Dark corners, and colours that part toward them.</summary>
public sealed class VignetteEffect() : PictureEffect("vignette", 6)
{
    /// <summary>How dark the corners are, 0 to 1.</summary>
    public float Intensity { get; set; }

    /// <summary>How far red and blue stand apart in the corners, in units.</summary>
    public float ChromaticAberration { get; set; }

    protected override void Draw(DrawList list, Camera camera)
    {
        if (Intensity <= 0 && ChromaticAberration == 0)
            return;
        Material.Set("darkness", Intensity);
        Material.Set("parting", ChromaticAberration);
        base.Draw(list, camera);
    }
}

/// <summary>Light from one side, for 3D objects. Turn its object to turn it.</summary>
public sealed class DirectionalLight : Component
{
    public float Intensity { get; set; } = 1;

    public Color Color { get; set; } = Color.White;
}
