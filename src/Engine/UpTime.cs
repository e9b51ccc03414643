using System.Globalization;
using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>How long the computer has been on. It goes on while the computer sleeps, and nobody can turn it as he can the calendar.</summary>
static partial class UpTime
{
    /// <summary>The clock of macOS that also counts while it sleeps.</summary>
    const int SteadyClock = 4;

    public static double Seconds()
    {
        if (OperatingSystem.IsWindows())
            return MillisecondsOfWindows() / 1000.0;
        if (OperatingSystem.IsMacOS())
            return NanosecondsOfMac(SteadyClock) / 1e9;
        try
        {
            return double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or FormatException)
        {
            return Environment.TickCount64 / 1000.0;
        }
    }

    [LibraryImport("kernel32", EntryPoint = "GetTickCount64")]
    private static partial ulong MillisecondsOfWindows();

    [LibraryImport("libc", EntryPoint = "clock_gettime_nsec_np")]
    private static partial ulong NanosecondsOfMac(int clock);
}
