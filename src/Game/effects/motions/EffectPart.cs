using Glb;
using Valtena.Engine;

/// <summary>
/// What an effect's template does at its own moments besides showing particles. Times are seconds; they count from when the particles of
/// the same object begin.
/// </summary>
public abstract class EffectPart : Component
{
    /// <summary>Many small steps are not exactly their sum; what waits for it must not be a frame late.</summary>
    const float Tolerance = 0.0005f;

    bool isReady;
    long steppedAt;

    protected static gameSystem gs => Wk.game_system;

    /// <summary>Seconds since the effect was made, as effects count them.</summary>
    protected float actTime { get; private set; }

    /// <summary>Seconds of this frame for effects: more of them in faster battles, none while a blow is held.</summary>
    protected static float Passed => (float)Runtime.Current.Clock.ShownSeconds * gs.ply_speed;

    /// <summary>The same as if no blow was held.</summary>
    protected static float PassedAlways => (float)Runtime.Current.Clock.GameSeconds * gs.ply_speed;

    protected float StartDelay => ParticleSystemUtils.GetStartDelay(Object);

    protected static bool IsReached(float time, float moment) => time + Tolerance >= moment;

    /// <summary>How far something is that begins at a moment and takes a time, 0 to 1.</summary>
    protected static float PartOf(float now, float begin, float time)
        => time <= 0 || IsReached(now, begin + time) ? 1 : Math.Clamp((now - begin) / time, 0, 1);

    /// <summary>Once, when the template's fields are set, and before the spawner changes them.</summary>
    protected virtual void Prepare() { }

    /// <summary>Once, when the spawner is done.</summary>
    protected virtual void Begin() { }

    /// <summary>In every frame; in the one in which the effect appears, <see cref="actTime"/> is 0.</summary>
    protected virtual void Step() { }

    /// <summary>It has still something to do: the effect is not over.</summary>
    public virtual bool IsBusy => false;

    protected static bool HasOpen(bool[] ended) => ended.AsSpan().Contains(false);

    /// <summary>It stands while all effects are being ended.</summary>
    protected virtual bool StopsWithAll => false;

    protected override void OnEnabled()
    {
        if (isReady)
            return;
        isReady = true;
        Prepare();
    }

    protected sealed override void OnStart()
    {
        Begin();
        Run();
    }

    protected sealed override void OnFrame()
    {
        if (steppedAt != Runtime.Current.Clock.Frame)
            Run();
    }

    void Run()
    {
        steppedAt = Runtime.Current.Clock.Frame;
        if (StopsWithAll && gs.allEffectDestroy)
            return;
        Step();
        actTime += Passed;
    }

    protected override void OnCopied(CopyMap map) => (isReady, actTime) = (false, 0);
}
