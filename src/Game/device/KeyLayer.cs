using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace GKey;

/// <summary>A finger, or the mouse in its place, as the game asks for it.</summary>
public struct TouchRecord
{
    public int fingerId;

    /// <summary>Pixels of the window from the top left.</summary>
    public Vector2 position;

    /// <summary>Began, Moved or Ended; a finger at rest counts as moving.</summary>
    public TouchPhase phase;
}

/// <summary>
/// The devices as the game asks for them: keys by number, controls of the pad by name, touches by place in the frame's
/// list. While no finger is down the mouse is the first touch.
/// </summary>
public static class GKEY
{
    /// <summary>Touches that a frame can have, and fingers that are told apart.</summary>
    public const int TAPMAX = 30, Fingers = 10;

    /// <summary>How far a stick must leave its centre to count.</summary>
    const float DeadZone = 0.2f;

    static readonly TouchRecord[] touches = new TouchRecord[TAPMAX];

    /// <summary>[finger]: the game has seen it go down and not yet lift.</summary>
    static readonly bool[] held = new bool[Fingers];

    static readonly TouchRecord nobody = new() { phase = TouchPhase.Ended };

    static InputState? input;
    static long frame = -1;
    static bool edges, mouseTouches, typing;

    /// <summary>Touches of this frame.</summary>
    public static int touchCount;

    /// <summary>Set while something else has the player's attention: nothing is pressed then.</summary>
    public static bool disable_flg;

    public static Vector2 mousePosition;

    static GKEY() => Statics.OnReset(() =>
    {
        init();
        (input, frame) = (null, -1);
        edges = disable_flg = typing = false;
        mousePosition = default;
    });

    /// <summary>Forgets the touches; whatever is still down begins anew.</summary>
    public static void init()
    {
        Array.Clear(held);
        touchCount = 0;
        mouseTouches = false;
    }

    /// <summary>Takes over the devices as this frame polled them. In further game steps of the frame nothing is newly pressed.</summary>
    public static bool InputControl()
    {
        var runtime = Runtime.Current;
        input = runtime.Input;
        edges = frame != runtime.Clock.Frame;
        frame = runtime.Clock.Frame;
        mousePosition = input.MousePlace;
        touchCount = 0;
        WatchTyping(input);
        if (disable_flg)
        {
            init();
            return false;
        }
        foreach (var touch in input.Touches)
            TakeFinger(touch);
        if (input.Touches.Count > 0)
            mouseTouches = false;
        else
            TakeMouse(input);
        return false;
    }

    /// <summary>A text field has the keyboard. The key that ends the typing is no command either.</summary>
    static void WatchTyping(InputState devices)
        => typing = UiTextField.Focused != null
            || (typing && (IsDown(devices, Key.Enter) || IsDown(devices, Key.PadEnter) || IsDown(devices, Key.Escape)));

    static bool IsDown(InputState devices, Key key) => devices.IsHeld(key) || devices.WasReleased(key);

    static void TakeFinger(in Touch touch)
    {
        var finger = change_touchid(touch.Id);
        if (finger < 0 || touchCount == TAPMAX)
            return;
        var lifted = touch.Phase is TouchPhase.Ended or TouchPhase.Canceled;
        if (lifted && !held[finger])
            return;
        Add(finger, touch.Place, lifted ? TouchPhase.Ended : held[finger] ? TouchPhase.Moved : TouchPhase.Began);
    }

    static void TakeMouse(InputState devices)
    {
        if (devices.WasPressed(MouseButton.Left) && edges)
            mouseTouches = true;
        if (!mouseTouches)
            return;
        mouseTouches = devices.IsHeld(MouseButton.Left);
        if (mouseTouches || held[0])
            Add(0, devices.MousePlace, !mouseTouches ? TouchPhase.Ended : held[0] ? TouchPhase.Moved : TouchPhase.Began);
    }

    static void Add(int finger, Vector2 place, TouchPhase phase)
        => touches[touchCount++] = new TouchRecord { fingerId = finger, position = place, phase = phase };

    /// <summary>Ends the touches of the frame.</summary>
    public static void TouchEndSet()
    {
        for (var i = 0; i < touchCount; i++)
            if (touches[i].phase == TouchPhase.Ended)
                held[touches[i].fingerId] = false;
    }

    /// <summary>A touch of the frame. Mode 2 also notes that the game has dealt with it.</summary>
    public static TouchRecord GetTouch(int no, int mode)
    {
        if (no < 0 || no >= touchCount || mode == 1)
            return nobody;
        var touch = touches[no];
        if (mode == 2)
            held[touch.fingerId] = touch.phase != TouchPhase.Ended;
        return touch;
    }

    /// <summary>The finger's number in the game, -1 for one too many.</summary>
    public static int change_touchid(int id) => id is >= 0 and < Fingers ? id : -1;

    public static bool GetMouseButton(int n) => n == 0 && !disable_flg && input != null && input.IsHeld(MouseButton.Left);

    public static bool GetMouseButtonDown(int n) => n == 0 && !disable_flg && edges && input!.WasPressed(MouseButton.Left);

    public static bool GetMouseButtonUp(int n) => n == 0 && !disable_flg && edges && input!.WasReleased(MouseButton.Left);

    public static bool GetKey(int code) => GetKey(ChgKeyCode(code));

    public static bool GetKeyDown(int code) => GetKeyDown(ChgKeyCode(code));

    public static bool GetKeyUp(int code) => GetKeyUp(ChgKeyCode(code));

    public static bool GetKey(Key key) => HasKeyboard && input!.IsHeld(key);

    public static bool GetKeyDown(Key key) => HasKeyboard && edges && input!.WasPressed(key);

    public static bool GetKeyUp(Key key) => HasKeyboard && edges && input!.WasReleased(key);

    static bool HasKeyboard => input != null && !disable_flg && !typing;

    /// <summary>The key that a number of the game means.</summary>
    public static Key ChgKeyCode(int code) => code switch
    {
        8 => Key.Backspace,
        9 => Key.Tab,
        13 => Key.Enter,
        27 => Key.Escape,
        32 => Key.Space,
        127 => Key.Delete,
        >= 48 and <= 57 => Key.Digit0 + (code - 48),
        >= 97 and <= 122 => Key.A + (code - 97),
        >= 256 and <= 265 => Key.Pad0 + (code - 256),
        >= 266 and <= 272 => Key.PadPeriod + (code - 266),
        273 => Key.Up,
        274 => Key.Down,
        275 => Key.Right,
        276 => Key.Left,
        277 => Key.Insert,
        278 => Key.Home,
        279 => Key.End,
        >= 282 and <= 287 => Key.F1 + (code - 282),
        303 => Key.RightShift,
        304 => Key.LeftShift,
        _ => Key.None,
    };

    /// <summary>1 while the named button of the pad is held, else 0.</summary>
    public static float CheckGamePad(string name) => HasPad && input!.IsHeld(PadButtonOf(name)) ? 1 : 0;

    public static float CheckGamePadDown(string name) => HasPad && edges && input!.WasPressed(PadButtonOf(name)) ? 1 : 0;

    public static float CheckGamePadUp(string name) => HasPad && edges && input!.WasReleased(PadButtonOf(name)) ? 1 : 0;

    static bool HasPad => input is { HasPad: true } && !disable_flg;

    static PadButton PadButtonOf(string name) => PadAssignment.StandInFor(name switch
    {
        "AButton" => PadButton.South,
        "BButton" => PadButton.East,
        "XButton" => PadButton.West,
        "YButton" => PadButton.North,
        "_ButtonUp" => PadButton.Up,
        "_ButtonDown" => PadButton.Down,
        "_ButtonLeft" => PadButton.Left,
        "_ButtonRight" => PadButton.Right,
        "LBButton" => PadButton.LeftShoulder,
        "RBButton" => PadButton.RightShoulder,
        "LTButton" => PadButton.LeftTrigger,
        "RTButton" => PadButton.RightTrigger,
        "PauseButton" => PadButton.Start,
        "HomeButton" => PadButton.Select,
        _ => PadButton.None,
    });

    /// <summary>The left stick, right and up positive. It has two names for each axis.</summary>
    public static float CheckGamePadAna(string name)
    {
        if (!HasPad || input!.LeftStick.Length() < DeadZone)
            return 0;
        return name switch
        {
            "DpadX" or "LeftStickX" => input.LeftStick.X,
            "DpadY" or "LeftStickY" => input.LeftStick.Y,
            _ => 0,
        };
    }

    /// <summary>A button as 0 or 1, or an axis of the stick.</summary>
    public static float GetAxis(string name) => CheckGamePad(name) is var pressed and not 0 ? pressed : CheckGamePadAna(name);

    public static float GetAxisRaw(string name) => GetAxis(name);
}
