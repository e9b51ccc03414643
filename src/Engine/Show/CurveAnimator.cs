using System.Numerics;

namespace Valtena.Engine;

/// <summary>How a value goes from one key to the next.</summary>
public enum Ease
{
    Linear,

    /// <summary>Fast at first: blows, and things that pop up.</summary>
    Out,

    /// <summary>Slow at first.</summary>
    In,

    InOut,
}

/// <summary>
/// Moves its object along curves over seconds: "0:0 6f:1.5" is one and a half after six frames. Places and turns are added to where the
/// object was at first, sizes and colours are multiplied.
/// </summary>
public sealed class CurveAnimator : Component, ITimed
{
    List<(Renderer Renderer, Color Color)> renderers = [];
    Vector3 place, scale;
    Quaternion rotation;
    float time, shown;
    bool knowsStart;

    /// <summary>Seconds before it begins. Until then the first keys count.</summary>
    public float Delay { get; set; }

    /// <summary>Begins anew after the last key.</summary>
    public bool Loops { get; set; }

    public Ease Ease { get; set; }

    public Curve? X { get; set; }

    public Curve? Y { get; set; }

    public Curve? Z { get; set; }

    /// <summary>Degrees about the axis that looks out of the picture, and about the upright one.</summary>
    public Curve? Turn { get; set; }

    public Curve? TurnAround { get; set; }

    public Curve? Scale { get; set; }

    public Curve? ScaleX { get; set; }

    public Curve? ScaleY { get; set; }

    /// <summary>Of everything that its object and those below it draw.</summary>
    public Curve? Alpha { get; set; }

    public ColorCurve? Color { get; set; }

    /// <summary>The objects below it are there while this is above a half.</summary>
    public Curve? Shows { get; set; }

    public float PlaybackSpeed { get; set; } = 1;

    public bool IsPaused { get; set; }

    public bool IsAlive => shown < Delay + Length - Clock.Tolerance;

    public bool IsEndless => Loops;

    /// <summary>Seconds until the last key.</summary>
    public float Length
    {
        get
        {
            var end = Color?.End ?? 0;
            foreach (var curve in (ReadOnlySpan<Curve?>)[X, Y, Z, Turn, TurnAround, Scale, ScaleX, ScaleY, Alpha, Shows])
                end = MathF.Max(end, curve?.End ?? 0);
            return end;
        }
    }

    /// <summary>Before others look at where things are.</summary>
    public override int Order => -10;

    protected internal override void OnStart() => Apply();

    protected internal override void OnFrame()
    {
        Apply();
        shown = time;
        if (!IsPaused)
            time += (float)Runtime.Current.Clock.ShownSeconds * PlaybackSpeed;
    }

    void Apply()
    {
        if (!knowsStart)
            LearnStart();
        var now = MathF.Max(time - Delay, 0);
        if (Loops && Length is var length and > 0)
            now %= length;
        if ((X ?? Y ?? Z) != null)
            Transform.LocalPosition = place + new Vector3(At(X, now, 0), At(Y, now, 0), At(Z, now, 0));
        if ((Turn ?? TurnAround) != null)
            Transform.LocalRotation = rotation * Quaternion.CreateFromYawPitchRoll(At(TurnAround, now, 0) * MathF.PI / 180, 0, At(Turn, now, 0) * MathF.PI / 180);
        if ((Scale ?? ScaleX ?? ScaleY) != null)
            Transform.LocalScale = scale * (At(Scale, now, 1) * new Vector3(At(ScaleX, now, 1), At(ScaleY, now, 1), 1));
        if (Alpha != null || Color != null)
        {
            var color = (Color?.At(now) ?? Engine.Color.White) is var own && Alpha != null ? own.WithAlpha(own.A * At(Alpha, now, 1)) : own;
            foreach (var (renderer, first) in renderers)
                renderer.Color = first * color;
        }
        if (Shows != null)
            foreach (var child in Object.ChildList)
                child.Active = Shows.At(now) > 0.5f;
    }

    void LearnStart()
    {
        knowsStart = true;
        (place, rotation, scale) = (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
        if (Alpha == null && Color == null)
            return;
        var found = new List<Renderer>();
        Object.CollectInTree(found, includeInactive: true);
        foreach (var renderer in found)
            renderers.Add((renderer, renderer.Color));
    }

    float At(Curve? curve, float now, float otherwise) => curve?.At(now, Ease) ?? otherwise;

    protected internal override void OnCopied(CopyMap map) => (renderers, knowsStart, time, shown) = ([], false, 0, 0);
}
