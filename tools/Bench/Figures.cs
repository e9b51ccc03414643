using System.Diagnostics;

namespace Valtena.Bench;

static class Figures
{
    const int Warmup = 100;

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
