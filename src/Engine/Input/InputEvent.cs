using System.Numerics;

namespace Valtena.Engine;

/// <summary>Keys by what they are on a keyboard, not by what the game does with them.</summary>
public enum Key
{
    None,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    Backspace, Tab, Enter, Escape, Space, Delete, Insert, Home, End, PageUp, PageDown,
    Up, Down, Left, Right,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt,
    Pad0, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9,
    PadPeriod, PadDivide, PadMultiply, PadMinus, PadPlus, PadEnter, PadEquals,
    Count,
}

public enum PadButton
{
    None,
    South, East, West, North,
    Up, Down, Left, Right,
    LeftShoulder, RightShoulder,
    LeftTrigger, RightTrigger,
    LeftStick, RightStick,
    Start, Select,
    Count,
}

public enum MouseButton
{
    Left,
    Right,
    Middle,
    Count,
}

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Canceled,
}

public enum InputEventKind
{
    Key,
    PadButton,
    MouseButton,
    MouseMove,
    Wheel,
    Stick,
    Touch,
    Text,
    Composition,
    PadPresence,
    Focus,
    Minimise,
    CloseRequest,
}

/// <summary>One thing that happened to a device. Backends and tests post them; places are pixels of the window from the top left.</summary>
public readonly record struct InputEvent(InputEventKind Kind)
{
    /// <summary>A <see cref="Engine.Key"/>, <see cref="Engine.PadButton"/>, <see cref="Engine.MouseButton"/>, touch id, or stick (0 left, 1 right).</summary>
    public int Code { get; init; }

    /// <summary>Pressed, touching, focused, minimised or connected.</summary>
    public bool On { get; init; }

    public Vector2 Place { get; init; }

    /// <summary>Touch only: the system took the finger away, so that its end means nothing.</summary>
    public bool IsCanceled { get; init; }

    public string? Text { get; init; }

    /// <summary>Composition only: where the cursor stands in the unfinished text.</summary>
    public int Cursor { get; init; }

    public static InputEvent OfKey(Key key, bool down) => new(InputEventKind.Key) { Code = (int)key, On = down };

    public static InputEvent OfPad(PadButton button, bool down) => new(InputEventKind.PadButton) { Code = (int)button, On = down };

    public static InputEvent OfMouse(MouseButton button, bool down, Vector2 place)
        => new(InputEventKind.MouseButton) { Code = (int)button, On = down, Place = place };

    public static InputEvent OfMouseMove(Vector2 place) => new(InputEventKind.MouseMove) { Place = place };

    public static InputEvent OfTouch(int id, bool down, Vector2 place) => new(InputEventKind.Touch) { Code = id, On = down, Place = place };

    public static InputEvent OfStick(int stick, Vector2 place) => new(InputEventKind.Stick) { Code = stick, Place = place };

    public static InputEvent OfText(string text) => new(InputEventKind.Text) { Text = text };
}

/// <summary>A finger on a touch screen as this frame sees it.</summary>
public readonly record struct Touch(int Id, Vector2 Place, TouchPhase Phase);
