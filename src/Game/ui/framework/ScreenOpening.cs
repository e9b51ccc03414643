using RoREZ.Config;

namespace RoREZ;

/// <summary>
/// One way to open a screen or a dialog, to look at it (<c>./play --screen NAME</c>) and to test it. Screens register theirs
/// (<see cref="ScreenRegistry"/>); without one they open on layer 0 with phase 0.
/// </summary>
public sealed record ScreenOpening(int Phase = 0, params int[] Param)
{
    /// <summary>Another screen beside the one that registers the opening.</summary>
    public ScreenOpening(EPrefab screen, int phase = 0, params int[] param) : this(phase, param) => Name = screen.ToString();

    /// <summary>A dialog with its text and what can be answered.</summary>
    public ScreenOpening(string text, params string[] choices) : this() => (Text, Choices) = (text, choices);

    /// <summary>Of the classes; the registry fills it in.</summary>
    public string Name { get; init; } = "";

    /// <summary>The screen whose template it uses, when the classes have a name of their own.</summary>
    public EPrefab? Template { get; init; }

    public int Layer { get; init; }

    // Of dialogs.
    public string Text { get; init; } = "";

    public string Sub { get; init; } = "";

    public string[] Choices { get; init; } = [];

    /// <summary>Tabs, party panels and whatever else stands on other layers. They are built together with the screen.</summary>
    public ScreenOpening[] With { get; init; } = [];

    /// <summary>What must be so beside the example party. It may also open the screen itself, as the game does.</summary>
    public Action<gameSystem>? Prepare { get; init; }

    public override string ToString() => Phase == 0 ? Name : $"{Name}:{Phase}";
}
