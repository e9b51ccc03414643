using RoREZ.Config;

namespace RoREZ.Examples;

/// <summary>One way to open a screen or a dialog. Without a line in the table a screen opens on layer 0 with phase 0.</summary>
public sealed record ScreenOpening(string Name, int Phase = 0, params int[] Param)
{
    public ScreenOpening(EPrefab screen, int phase = 0, params int[] param) : this(screen.ToString(), phase, param) { }

    public ScreenOpening(EDialog dialog, string text, params string[] choices) : this(dialog.ToString()) => (Text, Choices) = (text, choices);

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
