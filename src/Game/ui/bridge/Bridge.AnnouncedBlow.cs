namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>A fighter's next turn brings a blow that it has announced.</summary>
    public static bool AnnouncesBlow(int fighter) => gameSystem.AnnouncesBlow(app, fighter);

    /// <summary>A member guards, and will until its own next turn.</summary>
    public static bool IsGuarding(int fighter) => gameSystem.IsGuarding(app, fighter);
}
