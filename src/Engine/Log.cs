using System.Runtime.ExceptionServices;

namespace Valtena.Engine;

/// <summary>One line on standard error for each thing that went wrong, and never the same line twice.</summary>
public static class Log
{
    static readonly HashSet<string> said = [];

    /// <summary>Where lines go; tests listen here.</summary>
    public static Action<string> Write { get; set; } = static line => Console.Error.WriteLine(line);

    public static void Once(string line)
    {
        lock (said)
            if (!said.Add(line))
                return;
        Write(line);
    }

    /// <summary>What the game survives is thrown again, for those who look for mistakes: a line in the terminal is overlooked.</summary>
    public static bool IsStrict { get; set; }

    /// <summary>Something threw, and the game goes on without it.</summary>
    public static void Survived(string what, Exception error)
    {
        if (IsStrict)
            ExceptionDispatchInfo.Throw(error);
        Write($"{what} {error}");
    }

    /// <summary>Forgets what was said, so that the next game of a test speaks again.</summary>
    public static void Reset()
    {
        lock (said)
            said.Clear();
    }
}
