using System.Diagnostics;
using Valtena.Engine;

namespace Valtena.Bench;

static class Figures
{
    const int Warmup = 100, DrawnTimes = 200;

    /// <summary>
    /// The same for frames that are drawn. The clock also counts the time for which a busy machine does other things; the work is that of
    /// all threads, and without a graphics card the painting is in it.
    /// </summary>
    /// <param name="step">Runs one frame and draws it.</param>
    public static void PrintDrawn(string what, Runtime runtime, Action? step = null)
    {
        var backend = (DesktopBackend)runtime.Backend;
        for (var i = 0; i < Warmup; i++)
            Draw();
        var begin = Environment.CpuUsage.TotalTime;
        var spent = new double[DrawnTimes];
        for (var i = 0; i < DrawnTimes; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Draw();
            spent[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var work = (Environment.CpuUsage.TotalTime - begin).TotalMilliseconds / DrawnTimes;
        Array.Sort(spent);
        Console.WriteLine($"{what,-56} {spent[DrawnTimes / 2],9:0.0000} ms  99% {spent[DrawnTimes * 99 / 100],9:0.0000} ms  {work,5:0.0} ms of work");

        void Draw()
        {
            backend.DrawAgain(); // a picture that equals the last would cost nothing
            (step ?? (() => runtime.RunFrame()))();
        }
    }

    /// <summary>Runs something often and prints how long it takes and what it allocates.</summary>
    public static void Print(string what, Action work, int times = 1000)
    {
        for (var i = 0; i < Math.Min(Warmup, times); i++)
            work();
        var spent = new double[times];
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            spent[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        Array.Sort(spent);
        Console.WriteLine($"{what,-56} {spent[times / 2],9:0.0000} ms  99% {spent[times * 99 / 100],9:0.0000} ms  {allocated / times,8} bytes");
    }
}
