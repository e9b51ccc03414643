namespace RoREZ.Utility;

/// <summary>
/// What screens leave for each other while one game is played. Each topic adds its fields in its own file. The return to the
/// title and the loading of a game begin a new session.
/// </summary>
public sealed partial class ScreenSession
{
    static ScreenSession() => Statics.OnReset(Begin);

    public static ScreenSession Current { get; private set; } = new();

    public static void Begin() => Current = new ScreenSession();
}
