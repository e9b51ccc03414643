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

    /// <summary>Forgets what was said, so that the next game of a test speaks again.</summary>
    public static void Reset()
    {
        lock (said)
            said.Clear();
    }
}
