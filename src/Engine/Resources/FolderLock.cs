using System.Security.Cryptography;
using System.Text;

namespace Valtena.Engine;

/// <summary>
/// Keeps the player's folder for one run. Each has in its memory what all saved games share, and writes it with every one of them: a second
/// window would take back what was won in the first.
/// </summary>
public sealed class FolderLock : IDisposable
{
    const int PatienceMilliseconds = 1000; // a run that is just ending may still have it

    readonly Mutex? mutex;
    bool isOurs;

    public FolderLock(string folder)
    {
        var place = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)); // whoever names it with a slash at the end means the same
        var name = "Valtena-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(place)));
        try
        {
            mutex = new Mutex(name, new NamedWaitHandleOptions { CurrentSessionOnly = false });
            isOurs = mutex.WaitOne(PatienceMilliseconds);
        }
        catch (AbandonedMutexException)
        {
            isOurs = true; // the last run was ended from outside
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or WaitHandleCannotBeOpenedException)
        {
            return; // better without than not at all
        }
        IsTaken = !isOurs;
    }

    /// <summary>Another run has the folder.</summary>
    public bool IsTaken { get; }

    /// <summary>On the thread that has made it, as often as one likes.</summary>
    public void Dispose()
    {
        if (isOurs)
            mutex?.ReleaseMutex();
        isOurs = false;
        mutex?.Dispose();
    }
}
