using System.Numerics;

namespace Valtena.Engine;

/// <summary>What a player can have in hand.</summary>
public enum Device
{
    None,

    /// <summary>Those of a keyboard, or the buttons and sticks of a pad.</summary>
    Keys,
    Mouse,
    Finger,
}

/// <summary>
/// The devices as one frame sees them. Nothing shorter than a frame is lost: an event that would undo an edge of
/// the same frame waits for the next one, and so does everything posted after it.
/// </summary>
public sealed class InputState
{
    readonly Queue<InputEvent> posted = new();
    readonly Switches keys = new((int)Key.Count);
    readonly Switches pad = new((int)PadButton.Count);
    readonly Switches mouse = new((int)MouseButton.Count);
    readonly List<Touch> touches = [];
    readonly Vector2[] sticks = new Vector2[2];
    readonly System.Text.StringBuilder typed = new();

    public void Post(InputEvent happened)
    {
        lock (posted)
            posted.Enqueue(happened);
    }

    public bool IsHeld(Key key) => keys.Held[(int)key];

    public bool WasPressed(Key key) => keys.Pressed[(int)key];

    public bool WasReleased(Key key) => keys.Released[(int)key];

    public bool IsHeld(PadButton button) => pad.Held[(int)button];

    public bool WasPressed(PadButton button) => pad.Pressed[(int)button];

    public bool WasReleased(PadButton button) => pad.Released[(int)button];

    public bool IsHeld(MouseButton button) => mouse.Held[(int)button];

    public bool WasPressed(MouseButton button) => mouse.Pressed[(int)button];

    public bool WasReleased(MouseButton button) => mouse.Released[(int)button];

    /// <summary>Pixels of the window from the top left.</summary>
    public Vector2 MousePlace { get; private set; }

    /// <summary>
    /// The device that the player has used last. This is the only place that knows it: who treats one of them differently asks here, and keeps no
    /// mark of his own.
    /// </summary>
    public Device Leading { get; private set; }

    /// <summary>The one that led before.</summary>
    public Device LedBefore { get; private set; }

    /// <summary>The frame in which they changed.</summary>
    public long LeadingSince { get; private set; }

    public bool AreKeysLeading => Leading == Device.Keys;

    public bool IsMouseLeading => Leading == Device.Mouse;

    public bool IsFingerLeading => Leading == Device.Finger;

    /// <summary>No keyboard has been used since a pad, and no pointer: signs name its buttons, and they type.</summary>
    public bool IsPadUsedLast { get; private set; }

    /// <summary>Turns of the wheel in this frame, away from the player positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>Answers them to the one whom they are for. Nobody else hears of them in this frame.</summary>
    public float TakeWheel()
    {
        var turns = Wheel;
        Wheel = 0;
        return turns;
    }

    public Vector2 LeftStick => sticks[0];

    public Vector2 RightStick => sticks[1];

    public bool HasPad { get; private set; }

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Text typed in this frame, finished words only.</summary>
    public string Typed { get; private set; } = "";

    /// <summary>The word that an input method is composing.</summary>
    public string Composition { get; private set; } = "";

    public int CompositionCursor { get; private set; }

    public bool HasFocus { get; private set; } = true;

    public bool IsMinimised { get; private set; }

    /// <summary>The player closed the window in this frame.</summary>
    public bool CloseRequested { get; private set; }

    internal bool FocusChanged { get; private set; }

    internal bool PauseChanged { get; private set; }

    internal void BeginFrame()
    {
        keys.Forget();
        pad.Forget();
        mouse.Forget();
        Wheel = 0;
        Typed = "";
        CloseRequested = false;
        FocusChanged = false;
        PauseChanged = false;
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Canceled)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary };
        }
        typed.Clear();
        lock (posted)
        {
            while (posted.TryPeek(out var next) && Apply(next))
                posted.Dequeue();
        }
        if (typed.Length > 0)
            Typed = typed.ToString();
    }

    /// <summary>The mouse or a finger, if the player has used them since the last step.</summary>
    Device pointer;

    /// <summary>Where the player left the mouse.</summary>
    Vector2 mouseLeftAt;

    /// <summary>
    /// Settles who leads. The game does so once a step, as it alone knows whether a key means something: one that does nothing, or has to wait,
    /// does not lead yet.
    /// </summary>
    public void SettleLead(bool areKeysUsed)
    {
        var now = areKeysUsed ? Device.Keys : pointer == Device.None ? Leading : pointer;
        pointer = Device.None;
        if (now != Leading)
            (LedBefore, Leading, LeadingSince) = (Leading, now, Runtime.Current.Clock.Frame);
    }

    /// <summary>A mouse on a desk that shakes, and a stick that only trembles, are nobody's doing. The wheel turns a list for keys, too.</summary>
    void NoteDevice(in InputEvent happened)
    {
        const float Tremble = 0.5f, Shake = 4;
        switch (happened.Kind)
        {
            case InputEventKind.MouseButton:
            case InputEventKind.MouseMove when IsMouseLeading || Vector2.Distance(happened.Place, mouseLeftAt) > Shake:
                (pointer, mouseLeftAt, IsPadUsedLast) = (Device.Mouse, happened.Place, false);
                break;
            case InputEventKind.Touch:
                (pointer, IsPadUsedLast) = (Device.Finger, false);
                break;
            case InputEventKind.PadButton:
            case InputEventKind.Stick when happened.Place.Length() >= Tremble:
                IsPadUsedLast = true;
                break;
            case InputEventKind.Key:
            case InputEventKind.PadPresence when !happened.On:
                IsPadUsedLast = false;
                break;
        }
    }

    /// <summary>False when the event has to wait for the next frame.</summary>
    bool Apply(in InputEvent happened)
    {
        NoteDevice(happened);
        switch (happened.Kind)
        {
            case InputEventKind.Key:
                return keys.Set(happened.Code, happened.On);
            case InputEventKind.PadButton:
                return pad.Set(happened.Code, happened.On);
            case InputEventKind.MouseButton:
                if (!mouse.Set(happened.Code, happened.On))
                    return false;
                MousePlace = happened.Place;
                return true;
            case InputEventKind.MouseMove:
                MousePlace = happened.Place;
                return true;
            case InputEventKind.Wheel:
                Wheel += happened.Place.Y;
                return true;
            case InputEventKind.Stick:
                sticks[happened.Code & 1] = happened.Place;
                return true;
            case InputEventKind.Touch:
                return ApplyTouch(happened);
            case InputEventKind.Text:
                typed.Append(happened.Text);
                Composition = "";
                return true;
            case InputEventKind.Composition:
                Composition = happened.Text ?? "";
                CompositionCursor = happened.Cursor;
                return true;
            case InputEventKind.PadPresence:
                HasPad = happened.On;
                return true;
            case InputEventKind.Focus:
                FocusChanged |= HasFocus != happened.On;
                HasFocus = happened.On;
                return true;
            case InputEventKind.Minimise:
                PauseChanged |= IsMinimised != happened.On;
                IsMinimised = happened.On;
                return true;
            case InputEventKind.CloseRequest:
                CloseRequested = true;
                return true;
            default:
                return true;
        }
    }

    bool ApplyTouch(in InputEvent happened)
    {
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Id != happened.Code)
                continue;
            if (!happened.On && touch.Phase == TouchPhase.Began)
                return false;
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled)
                return false; // the same finger comes back: next frame
            var phase = happened.IsCanceled ? TouchPhase.Canceled : !happened.On ? TouchPhase.Ended : touch.Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved;
            touches[i] = new Touch(touch.Id, happened.Place, phase);
            return true;
        }
        if (happened.On)
            touches.Add(new Touch(happened.Code, happened.Place, TouchPhase.Began));
        return true;
    }

    /// <summary>Buttons that are up or down, with the edges of this frame.</summary>
    sealed class Switches(int count)
    {
        public readonly bool[] Held = new bool[count];
        public readonly bool[] Pressed = new bool[count];
        public readonly bool[] Released = new bool[count];

        public void Forget()
        {
            Array.Clear(Pressed);
            Array.Clear(Released);
        }

        public bool Set(int code, bool down)
        {
            if (code < 0 || code >= Held.Length || Held[code] == down)
                return true;
            if (Pressed[code] || Released[code])
                return false;
            Held[code] = down;
            (down ? Pressed : Released)[code] = true;
            return true;
        }
    }
}
