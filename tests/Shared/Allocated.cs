namespace Valtena;

/// <summary>What a repeated step allocates.</summary>
static class Allocated
{
    /// <summary>
    /// Bytes of the thriftiest of several runs: on a busy machine the runtime still compiles and tidies up in the others. What
    /// the step itself allocates, it allocates every time.
    /// </summary>
    public static long Least(Action step, int runs = 10)
    {
        var least = long.MaxValue;
        for (var run = 0; run < runs && least > 0; run++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            step();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
