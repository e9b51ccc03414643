using System.Diagnostics;

namespace Valtena.Engine;

/// <summary>The game's time. It moves on by one step a frame; tests may set the calendar and hold the watch.</summary>
public sealed class Clock
{
    public const double StepSeconds = 1.0 / 60;

    /// <summary>Thirty added steps are not exactly half a second; what waits for it must not be a frame late.</summary>
    internal const double Tolerance = StepSeconds / 1000;

    /// <summary>Seconds that no frame takes: the computer slept, or the game was stopped. On Windows the watch goes on meanwhile.</summary>
    const double Sleep = 60;

    readonly Stopwatch watch = Stopwatch.StartNew();
    double lastLook, slept;
    float pace = 1;

    /// <summary>Frames since the start.</summary>
    public long Frame { get; private set; }

    /// <summary>Length of a frame. Always a 60th of a second: a slow machine shows fewer pictures, not longer steps.</summary>
    public double FrameSeconds { get; } = StepSeconds;

    /// <summary>The game stands still, minimised or behind a question: what it has begun goes on where it was, and nothing begins meanwhile.</summary>
    public bool IsResting { get; set; }

    /// <summary>The part of this frame that counts in the game: nothing while it rests.</summary>
    public double GameSeconds => IsResting ? 0 : FrameSeconds;

    /// <summary>Blows that are held, and slow motion.</summary>
    public Pace Pace { get; } = new();

    /// <summary>The part of this frame in which figures and effects move: nothing while a blow is held either.</summary>
    public double ShownSeconds => GameSeconds * pace;

    /// <summary>Game time since the start, counted in frames.</summary>
    public double SinceStart { get; private set; }

    /// <summary>Real time since the start, which also passes while a frame is slow, but not while the computer sleeps.</summary>
    public Func<double> RealSinceStart { get; set; }

    /// <summary>
    /// Time as the player feels it, who holds a key: a late machine catches up with many frames at once. Counted in frames unless the game
    /// runs in real time.
    /// </summary>
    public Func<double> OfPlayer { get; set; }

    /// <summary>The calendar and the time of day where the player is.</summary>
    public Func<DateTime> Now { get; set; } = static () => DateTime.Now;

    /// <summary>Seconds since the computer was switched on. Unlike the calendar nobody can turn it, and it goes on while the computer sleeps.</summary>
    public Func<double> UpTime { get; set; } = Engine.UpTime.Seconds;

    public Clock() => (RealSinceStart, OfPlayer) = (() => Awake(watch.Elapsed.TotalSeconds), () => SinceStart);

    /// <summary>What the watch shows, without the time that was slept. Every frame looks at it.</summary>
    internal double Awake(double now)
    {
        if (now - lastLook > Sleep)
            slept += now - lastLook;
        lastLook = now;
        return now - slept;
    }

    internal void Step()
    {
        Awake(watch.Elapsed.TotalSeconds);
        Frame++;
        SinceStart += FrameSeconds;
        pace = Pace.Now;
    }
}
