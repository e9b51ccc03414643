using SDL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>
/// Plain joysticks and arcade sticks, whose buttons the system does not know by their places. They count as a pad's in the order of
/// their numbers; whoever wants them otherwise assigns them in the game.
/// </summary>
sealed unsafe partial class DeviceEvents
{
    static readonly PadButton[] plainButtons =
    [
        PadButton.South, PadButton.East, PadButton.West, PadButton.North, PadButton.LeftShoulder, PadButton.RightShoulder,
        PadButton.LeftTrigger, PadButton.RightTrigger, PadButton.Select, PadButton.Start, PadButton.LeftStick, PadButton.RightStick,
    ];

    static readonly (int Bit, PadButton Button)[] hatDirections =
        [(1, PadButton.Up), (2, PadButton.Right), (4, PadButton.Down), (8, PadButton.Left)];

    /// <summary>Game pads send these events, too: theirs were heard already.</summary>
    void PostPlain(in SDL_Event happened, InputState input)
    {
        if (happened.Type == SDL_EventType.SDL_EVENT_JOYSTICK_ADDED)
        {
            OpenPlain(happened.jdevice.which, input);
            return;
        }
        if (Find(happened.jdevice.which) is not { Handle: null } stick)
            return;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_JOYSTICK_REMOVED:
                Forget(stick, input);
                input.Post(new InputEvent(InputEventKind.PadPresence) { On = pads.Count > 0 });
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_DOWN or SDL_EventType.SDL_EVENT_JOYSTICK_BUTTON_UP:
                if (happened.jbutton.button < plainButtons.Length)
                    input.Post(InputEvent.OfPad(plainButtons[happened.jbutton.button], happened.jbutton.down));
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_AXIS_MOTION when happened.jaxis.axis < 2:
                var value = Math.Max(-1, happened.jaxis.value / 32767f);
                if (happened.jaxis.axis == 0)
                    stick.Sticks[0].X = value;
                else
                    stick.Sticks[0].Y = -value;
                PostStick(0, input);
                break;
            case SDL_EventType.SDL_EVENT_JOYSTICK_HAT_MOTION when happened.jhat.hat == 0:
                foreach (var (bit, button) in hatDirections)
                    if (((stick.Hat ^ happened.jhat.value) & bit) != 0)
                        input.Post(InputEvent.OfPad(button, (happened.jhat.value & bit) != 0));
                stick.Hat = happened.jhat.value;
                break;
        }
    }

    /// <summary>Pedals and wheels rest at the end of an axis: they would hold a direction for ever.</summary>
    void OpenPlain(SDL_JoystickID id, InputState input)
    {
        if (SDL_IsGamepad(id) || Find(id) != null
            || SDL_GetJoystickTypeForID(id) is SDL_JoystickType.SDL_JOYSTICK_TYPE_WHEEL or SDL_JoystickType.SDL_JOYSTICK_TYPE_THROTTLE)
            return;
        var opened = SDL_OpenJoystick(id);
        if (opened == null)
            return;
        pads.Add(new Pad(id, null) { Plain = opened });
        input.Post(new InputEvent(InputEventKind.PadPresence) { On = true });
    }
}
