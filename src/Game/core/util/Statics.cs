/// <summary>Whatever keeps state in static fields registers here how to bring it back to its beginning.</summary>
/// <remarks>Register from the static constructor of the class that owns the state: a class never used needs no reset.</remarks>
public static class Statics
{
    static readonly List<Action> resets = [];

    public static void OnReset(Action reset)
    {
        lock (resets)
            resets.Add(reset);
    }

    /// <summary>Makes the next game start like the first one of the program. Resets run in the order of their registration.</summary>
    public static void ResetAll()
    {
        Action[] all;
        lock (resets)
            all = [.. resets];
        foreach (var reset in all)
            reset();
    }
}
