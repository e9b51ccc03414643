using System.Numerics;

namespace Valtena.Engine;

/// <summary>A value on its way from one state to another.</summary>
public sealed class Tween
{
    internal EngineObject? Owner;
    internal double Duration;
    internal double Delay;
    internal double Passed;
    internal Func<float, float> Curve = null!;
    internal Action<float> Apply = null!;
    internal Action? Ended;

    public bool IsDone { get; internal set; }

    public Tween After(double seconds)
    {
        Delay = seconds;
        return this;
    }

    /// <summary>Runs once when the target is reached; not when the tween is stopped.</summary>
    public Tween WhenDone(Action action)
    {
        Ended += action;
        return this;
    }

    public void Stop() => IsDone = true;
}

/// <summary>Moves numbers, vectors and colours over time, once a frame after the tasks.</summary>
public sealed class Tweens(Clock clock)
{
    readonly List<Tween> running = [];

    public int Count => running.Count;

    /// <summary>Starts a tween that ends early when <paramref name="owner"/> is destroyed.</summary>
    public Tween Start(EngineObject? owner, float from, float to, double seconds, string easing, Action<float> apply)
        => Start(owner, seconds, easing, t => apply(from + (to - from) * t));

    public Tween Start(EngineObject? owner, Vector3 from, Vector3 to, double seconds, string easing, Action<Vector3> apply)
        => Start(owner, seconds, easing, t => apply(from + (to - from) * t));

    public Tween Start(EngineObject? owner, Color from, Color to, double seconds, string easing, Action<Color> apply)
        => Start(owner, seconds, easing, t => apply(Color.Mix(from, to, t)));

    Tween Start(EngineObject? owner, double seconds, string easing, Action<float> apply)
    {
        var tween = new Tween { Owner = owner, Duration = seconds, Curve = Easing.ByName(easing), Apply = apply };
        running.Add(tween);
        return tween;
    }

    internal void Step()
    {
        var count = running.Count; // those that start during this step begin with the next one
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.Owner is { IsDestroyed: true })
                tween.IsDone = true;
            if (tween.IsDone)
                continue;
            tween.Passed += clock.FrameSeconds;
            var time = tween.Passed - tween.Delay;
            if (time < -Clock.Tolerance)
                continue;
            if (time < tween.Duration - Clock.Tolerance)
            {
                tween.Apply(tween.Curve((float)(Math.Max(time, 0) / tween.Duration)));
                continue;
            }
            tween.IsDone = true;
            tween.Apply(1);
            tween.Ended?.Invoke();
        }
        running.RemoveAll(static tween => tween.IsDone);
    }
}
