/// <summary>
/// Makes the next game start like the first one of the program. Static fields get back what they held at the start, by
/// themselves. Only who keeps state in readonly fields, or within objects that stay, registers here how to bring it back.
/// </summary>
/// <remarks>Register from the static constructor of the class that owns the state: a class never used needs no reset.</remarks>
public static class Statics
{
    static readonly List<Action> resets = [];

    static StaticFields[]? fields;

    public static void OnReset(Action reset)
    {
        lock (resets)
            resets.Add(reset);
    }

    /// <summary>Fields first, then the registered resets in the order of their registration.</summary>
    public static void ResetAll()
    {
        fields ??= [.. typeof(Statics).Assembly.GetTypes().Where(static type => type != typeof(Statics)).Select(static type => new StaticFields(type))];
        foreach (var holder in fields)
            holder.Restore();
        Action[] all;
        lock (resets)
            all = [.. resets];
        foreach (var reset in all)
            reset();
    }
}
