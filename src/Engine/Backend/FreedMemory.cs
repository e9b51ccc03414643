using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>
/// Pictures come and go in blocks of many megabytes. On Linux the C library keeps such blocks for itself once the first one was freed,
/// and a game soon holds twice what it needs. With a fixed limit larger blocks go back to the system at once.
/// </summary>
static partial class FreedMemory
{
    const int LimitOfKept = -3, Bytes = 1 << 18;

    /// <summary>Large blocks go back at once from now on.</summary>
    public static void LimitKept() => Ask(static () => SetOption(LimitOfKept, Bytes));

    /// <summary>So do small ones that were freed meanwhile. Takes some milliseconds.</summary>
    public static void GiveBack() => Ask(static () => Trim(0));

    static void Ask(Func<int> library)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            library();
        }
        catch (EntryPointNotFoundException)
        {
            // another C library, with ways of its own
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
