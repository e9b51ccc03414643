using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>Turns the system's events about devices into the engine's, and keeps game pads open while they are connected.</summary>
sealed unsafe partial class DeviceEvents : IDisposable
{
    const float TriggerGoesDown = 0.5f;
    const float TriggerGoesUp = 0.35f;

    static readonly Key[] Keys = MakeKeys();

    /// <summary>A connected game pad. Each has its own state: one that lies on the table must not disturb the one in use.</summary>
    sealed class Pad(SDL_JoystickID id, SDL_Gamepad* handle)
    {
        public readonly SDL_JoystickID Id = id;

        /// <summary>Null for a plain joystick, which has <see cref="Plain"/>.</summary>
        public readonly SDL_Gamepad* Handle = handle;
        public SDL_Joystick* Plain;
        public byte Hat;
        public readonly Vector2[] Sticks = new Vector2[2];
        public readonly bool[] Triggers = new bool[2];
    }

    readonly List<Pad> pads = [];
    readonly bool[] mouseButtons = new bool[(int)MouseButton.Count];
    readonly List<SDL_FingerID> fingers = [];
    Vector2 mousePlace;

    /// <summary>Pixels for one unit of the system's window coordinates.</summary>
    public Vector2 PixelsPerUnit { get; set; } = Vector2.One;

    /// <summary>Size of the window in pixels.</summary>
    public Vector2 WindowSize { get; set; }

    public void Post(in SDL_Event happened, InputState input)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                if (!happened.key.repeat && KeyOf(happened.key.scancode) is var key and not Key.None)
                    input.Post(InputEvent.OfKey(key, happened.key.down));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when happened.motion.which != SDL_TOUCH_MOUSEID:
                mousePlace = new Vector2(happened.motion.x, happened.motion.y) * PixelsPerUnit;
                input.Post(InputEvent.OfMouseMove(mousePlace));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.which != SDL_TOUCH_MOUSEID:
                mousePlace = new Vector2(happened.button.x, happened.button.y) * PixelsPerUnit;
                PostMouseButton(happened.button.Button, happened.button.down, input);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL when happened.wheel.which != SDL_TOUCH_MOUSEID:
                input.Post(new InputEvent(InputEventKind.Wheel) { Place = new Vector2(happened.wheel.x, happened.wheel.y) });
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                PostFinger(happened.tfinger, input);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Post(InputEvent.OfText(happened.text.GetText() ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Post(new InputEvent(InputEventKind.Composition) { Text = happened.edit.GetText(), Cursor = happened.edit.start });
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED or SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                ChangePads(happened.gdevice, input);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (ButtonOf(happened.gbutton.Button, Find(happened.gbutton.which)) is var button and not PadButton.None)
                    input.Post(InputEvent.OfPad(button, happened.gbutton.down));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                PostAxis(happened.gaxis, input);
                break;
            case >= SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION and <= SDL_EventType.SDL_EVENT_JOYSTICK_REMOVED:
                PostPlain(happened, input);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                input.Post(new InputEvent(InputEventKind.Focus) { On = true });
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                ReleaseMouse(input);
                input.Post(new InputEvent(InputEventKind.Focus));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                input.Post(new InputEvent(InputEventKind.Minimise) { On = happened.Type == SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED });
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                input.Post(new InputEvent(InputEventKind.CloseRequest));
                break;
        }
    }

    void PostMouseButton(SDLButton which, bool down, InputState input)
    {
        MouseButton? button = which switch
        {
            SDLButton.SDL_BUTTON_LEFT => MouseButton.Left,
            SDLButton.SDL_BUTTON_RIGHT => MouseButton.Right,
            SDLButton.SDL_BUTTON_MIDDLE => MouseButton.Middle,
            _ => null,
        };
        if (button is not { } known)
            return;
        mouseButtons[(int)known] = down;
        input.Post(InputEvent.OfMouse(known, down, mousePlace));
    }

    /// <summary>A button that is held while the window loses its focus may never send its release.</summary>
    void ReleaseMouse(InputState input)
    {
        for (var i = 0; i < mouseButtons.Length; i++)
        {
            if (mouseButtons[i])
                input.Post(InputEvent.OfMouse((MouseButton)i, false, mousePlace));
            mouseButtons[i] = false;
        }
    }

    /// <summary>Fingers get the smallest free number, so that the first one is always 0.</summary>
    void PostFinger(in SDL_TouchFingerEvent finger, InputState input)
    {
        var id = fingers.IndexOf(finger.fingerID);
        var down = finger.type is SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION;
        if (id < 0)
        {
            if (finger.type != SDL_EventType.SDL_EVENT_FINGER_DOWN)
                return;
            id = fingers.IndexOf(default);
            if (id < 0)
            {
                id = fingers.Count;
                fingers.Add(default);
            }
            fingers[id] = finger.fingerID;
        }
        if (!down)
            fingers[id] = default;
        input.Post(InputEvent.OfTouch(id, down, new Vector2(finger.x, finger.y) * WindowSize) with
        {
            IsCanceled = finger.type == SDL_EventType.SDL_EVENT_FINGER_CANCELED,
        });
    }

    void ChangePads(in SDL_GamepadDeviceEvent device, InputState input)
    {
        var known = Find(device.which);
        if (device.type == SDL_EventType.SDL_EVENT_GAMEPAD_ADDED)
        {
            if (known == null && SDL_OpenGamepad(device.which) is var opened && opened != null)
                pads.Add(new Pad(device.which, opened));
        }
        else if (known != null)
            Forget(known, input);
        input.Post(new InputEvent(InputEventKind.PadPresence) { On = pads.Count > 0 });
    }

    void Forget(Pad pad, InputState input)
    {
        Close(pad);
        pads.Remove(pad);
        PostStick(0, input);
        PostStick(1, input);
    }

    static void Close(Pad pad)
    {
        if (pad.Handle != null)
            SDL_CloseGamepad(pad.Handle);
        else
            SDL_CloseJoystick(pad.Plain);
    }

    Pad? Find(SDL_JoystickID id)
    {
        foreach (var pad in pads)
            if (pad.Id == id)
                return pad;
        return null;
    }

    void PostAxis(in SDL_GamepadAxisEvent moved, InputState input)
    {
        if (Find(moved.which) is not { } pad)
            return;
        var value = Math.Max(-1, moved.value / 32767f);
        switch (moved.Axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX:
                var sideways = moved.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX ? 0 : 1;
                pad.Sticks[sideways].X = value;
                PostStick(sideways, input);
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY:
                var upward = moved.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY ? 0 : 1;
                pad.Sticks[upward].Y = -value;
                PostStick(upward, input);
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER:
                var trigger = moved.Axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER ? 0 : 1;
                var down = value > (pad.Triggers[trigger] ? TriggerGoesUp : TriggerGoesDown);
                if (down == pad.Triggers[trigger])
                    break;
                pad.Triggers[trigger] = down;
                input.Post(InputEvent.OfPad(trigger == 0 ? PadButton.LeftTrigger : PadButton.RightTrigger, down));
                break;
        }
    }

    /// <summary>The stick that is pushed furthest counts.</summary>
    void PostStick(int stick, InputState input)
    {
        var furthest = Vector2.Zero;
        foreach (var pad in pads)
            if (pad.Sticks[stick].LengthSquared() > furthest.LengthSquared())
                furthest = pad.Sticks[stick];
        input.Post(InputEvent.OfStick(stick, furthest));
    }

    public void Rumble(float strength, double seconds)
    {
        var force = (ushort)(Math.Clamp(strength, 0, 1) * ushort.MaxValue);
        var milliseconds = (uint)Math.Clamp(seconds * 1000, 0, 60_000);
        foreach (var pad in pads)
            if (pad.Handle != null)
                SDL_RumbleGamepad(pad.Handle, force, force, milliseconds);
            else
                SDL_RumbleJoystick(pad.Plain, force, force, milliseconds);
    }

    public void Dispose()
    {
        foreach (var pad in pads)
            Close(pad);
        pads.Clear();
    }

    /// <summary>The game names these four by their letters, and Nintendo's pads have them on other sides. Where there are none the place counts.</summary>
    static PadButton ButtonOf(SDL_GamepadButton button, Pad? pad)
        => (pad != null ? SDL_GetGamepadButtonLabel(pad.Handle, button) : SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_UNKNOWN) switch
        {
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_A => PadButton.South,
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_B => PadButton.East,
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_X => PadButton.West,
            SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_Y => PadButton.North,
            _ => ButtonOf(button),
        };

    static PadButton ButtonOf(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => PadButton.South,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => PadButton.East,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => PadButton.West,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => PadButton.North,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => PadButton.Up,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => PadButton.Down,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => PadButton.Left,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => PadButton.Right,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => PadButton.LeftShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => PadButton.RightShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK => PadButton.LeftStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK => PadButton.RightStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => PadButton.Start,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => PadButton.Select,
        _ => PadButton.None,
    };

    static Key KeyOf(SDL_Scancode code) => (int)code < Keys.Length ? Keys[(int)code] : Key.None;

    static Key[] MakeKeys()
    {
        var keys = new Key[(int)SDL_Scancode.SDL_SCANCODE_COUNT];
        Row(SDL_Scancode.SDL_SCANCODE_A, Key.A, 26);
        Row(SDL_Scancode.SDL_SCANCODE_1, Key.Digit1, 9);
        Row(SDL_Scancode.SDL_SCANCODE_F1, Key.F1, 12);
        Row(SDL_Scancode.SDL_SCANCODE_KP_1, Key.Pad1, 9);
        foreach (var (code, key) in new[]
        {
            (SDL_Scancode.SDL_SCANCODE_0, Key.Digit0),
            (SDL_Scancode.SDL_SCANCODE_BACKSPACE, Key.Backspace),
            (SDL_Scancode.SDL_SCANCODE_TAB, Key.Tab),
            (SDL_Scancode.SDL_SCANCODE_RETURN, Key.Enter),
            (SDL_Scancode.SDL_SCANCODE_ESCAPE, Key.Escape),
            (SDL_Scancode.SDL_SCANCODE_SPACE, Key.Space),
            (SDL_Scancode.SDL_SCANCODE_DELETE, Key.Delete),
            (SDL_Scancode.SDL_SCANCODE_INSERT, Key.Insert),
            (SDL_Scancode.SDL_SCANCODE_HOME, Key.Home),
            (SDL_Scancode.SDL_SCANCODE_END, Key.End),
            (SDL_Scancode.SDL_SCANCODE_PAGEUP, Key.PageUp),
            (SDL_Scancode.SDL_SCANCODE_PAGEDOWN, Key.PageDown),
            (SDL_Scancode.SDL_SCANCODE_UP, Key.Up),
            (SDL_Scancode.SDL_SCANCODE_DOWN, Key.Down),
            (SDL_Scancode.SDL_SCANCODE_LEFT, Key.Left),
            (SDL_Scancode.SDL_SCANCODE_RIGHT, Key.Right),
            (SDL_Scancode.SDL_SCANCODE_LSHIFT, Key.LeftShift),
            (SDL_Scancode.SDL_SCANCODE_RSHIFT, Key.RightShift),
            (SDL_Scancode.SDL_SCANCODE_LCTRL, Key.LeftControl),
            (SDL_Scancode.SDL_SCANCODE_RCTRL, Key.RightControl),
            (SDL_Scancode.SDL_SCANCODE_LALT, Key.LeftAlt),
            (SDL_Scancode.SDL_SCANCODE_RALT, Key.RightAlt),
            (SDL_Scancode.SDL_SCANCODE_KP_0, Key.Pad0),
            (SDL_Scancode.SDL_SCANCODE_KP_PERIOD, Key.PadPeriod),
            (SDL_Scancode.SDL_SCANCODE_KP_DIVIDE, Key.PadDivide),
            (SDL_Scancode.SDL_SCANCODE_KP_MULTIPLY, Key.PadMultiply),
            (SDL_Scancode.SDL_SCANCODE_KP_MINUS, Key.PadMinus),
            (SDL_Scancode.SDL_SCANCODE_KP_PLUS, Key.PadPlus),
            (SDL_Scancode.SDL_SCANCODE_KP_ENTER, Key.PadEnter),
            (SDL_Scancode.SDL_SCANCODE_KP_EQUALS, Key.PadEquals),
        })
            keys[(int)code] = key;
        return keys;

        void Row(SDL_Scancode first, Key key, int count)
        {
            for (var i = 0; i < count; i++)
                keys[(int)first + i] = key + i;
        }
    }
}
