using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>
/// Pictures come and go in blocks of many megabytes. On Linux the C library keeps such blocks for itself once the first one was freed,
/// and a game soon holds twice what it needs. With a fixed limit larger blocks go back to the system at once.
/// </summary>
static partial class FreedMemory
{
    const int LimitOfKept = -3, Bytes = 1 << 18;

    public static void GiveBack()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetOption(LimitOfKept, Bytes);
        }
        catch (EntryPointNotFoundException)
        {
            // another C library, with ways of its own
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
