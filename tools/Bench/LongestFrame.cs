using System.Diagnostics;
using System.Runtime.InteropServices;
using Valtena.Engine;

namespace Valtena.Bench;

/// <summary>
/// Runs frames and keeps the longest one. What counts is how long the game itself works: on a busy machine it also waits for others,
/// and without a graphics card for those that paint.
/// </summary>
sealed partial class LongestFrame
{
    const int WorkOfThread = 3;

    /// <summary>Milliseconds of work.</summary>
    public double Work { get; private set; }

    /// <summary>Milliseconds by the clock.</summary>
    public double Time { get; private set; }

    public void Run(Runtime runtime)
    {
        var (begin, work) = (Stopwatch.GetTimestamp(), Worked());
        runtime.RunFrame();
        Time = Math.Max(Time, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        Work = Math.Max(Work, Worked() - work);
    }

    public override string ToString() => $"{Work,9:0.0} ms of work  {Time,9:0.0} ms by the clock";

    static unsafe double Worked()
    {
        if (!OperatingSystem.IsLinux())
            return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        var time = stackalloc long[2];
        _ = TimeOf(WorkOfThread, time);
        return time[0] * 1e3 + time[1] / 1e6;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static unsafe partial int TimeOf(int clock, long* secondsAndRest);
}
