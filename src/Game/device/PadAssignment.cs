using Valtena.Engine;

/// <summary>
/// The buttons of pads and sticks as the player assigned them. The system record names them by the numbers 4 to 11, for seven
/// functions; with the one that is left over the party runs.
/// </summary>
public static class PadAssignment
{
    /// <summary>[number - 4]: the button, and what stands on it.</summary>
    static readonly (PadButton Button, string Name)[] buttons =
    [
        (PadButton.North, "Ｙ"), (PadButton.LeftShoulder, "ＬＢ"), (PadButton.RightTrigger, "ＲＴ"), (PadButton.LeftTrigger, "ＬＴ"),
        (PadButton.West, "Ｘ"), (PadButton.South, "Ａ"), (PadButton.RightShoulder, "ＲＢ"), (PadButton.East, "Ｂ"),
    ];

    /// <summary>[function]: the button that has it as long as the player changes nothing.</summary>
    static readonly PadButton[] usual =
    [
        PadButton.South, PadButton.East, PadButton.North, PadButton.West, PadButton.RightShoulder, PadButton.LeftTrigger, PadButton.LeftShoulder,
    ];

    const PadButton LeftOver = PadButton.RightTrigger;

    const string NoName = "－";

    /// <summary>[button]: the one that stands in for it.</summary>
    static readonly PadButton[] standIns = new PadButton[(int)PadButton.Count];

    static PadAssignment() => Statics.OnReset(Reset);

    /// <summary>The next button is for an assignment: nothing else hears keys, pad or mouse.</summary>
    public static bool IsAwaited { get; set; }

    static void Reset()
    {
        for (var button = 0; button < standIns.Length; button++)
            standIns[button] = (PadButton)button;
    }

    /// <summary>The button to look at when the game asks for one by its usual meaning.</summary>
    public static PadButton StandInFor(PadButton button) => standIns[(int)button];

    /// <summary>Takes the seven numbers of the system record over. Where two functions share a button the first one has it.</summary>
    public static void Take(ReadOnlySpan<sbyte> numbers)
    {
        Reset();
        var free = new List<PadButton>(buttons.Select(static known => known.Button));
        for (var function = 0; function < usual.Length; function++)
            standIns[(int)usual[function]] = IsNumber(numbers[function]) && free.Remove(ButtonOf(numbers[function])) ? ButtonOf(numbers[function]) : PadButton.None;
        standIns[(int)LeftOver] = free[0];
    }

    public static bool IsNumber(int number) => number >= StickButton.FirstAction && number < StickButton.FirstAction + buttons.Length;

    static PadButton ButtonOf(int number) => buttons[number - StickButton.FirstAction].Button;

    public static string NameOf(int number) => IsNumber(number) ? buttons[number - StickButton.FirstAction].Name : NoName;

    /// <summary>What stands on the button that does what this one usually does.</summary>
    public static string NameOf(PadButton usual)
    {
        if (usual == PadButton.Start)
            return "Start";
        foreach (var (button, name) in buttons)
            if (button == StandInFor(usual))
                return name;
        return NoName;
    }

    /// <summary>The number of a button that went down in this frame, whatever it does; -1 for none.</summary>
    public static int Pressed(InputState input)
    {
        var place = Array.FindIndex(buttons, known => input.WasPressed(known.Button));
        return place < 0 ? -1 : place + StickButton.FirstAction;
    }

    public static bool IsAnyHeld(InputState input) => Array.Exists(buttons, known => input.IsHeld(known.Button));
}
