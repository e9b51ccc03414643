using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Valtena.Engine;
using static SDL.SDL3;

namespace Valtena.Window.Tests;

/// <summary>Events as the system sends them, up to what the game reads.</summary>
public unsafe class DeviceTests
{
    [Fact]
    public void Keys_mouse_text_and_fingers_reach_the_game()
    {
        using var window = new HiddenWindow();
        var input = window.Runtime.Input;
        window.Show();

        Push(Key(SDL_Scancode.SDL_SCANCODE_Z, down: true));
        Push(Key(SDL_Scancode.SDL_SCANCODE_Z, down: true, repeat: true));
        Push(Button(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 3, 120, 60));
        Push(Button(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 1, 5, 5, SDL_TOUCH_MOUSEID));
        Push(Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.5f, 0.25f));
        var text = Marshal.StringToCoTaskMemUTF8("剣");
        Push(new SDL_Event { text = new SDL_TextInputEvent { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = (byte*)text } });
        window.Runtime.RunFrame();
        Marshal.FreeCoTaskMem(text);
        Assert.True(input.WasPressed(Engine.Key.Z));
        Assert.True(input.WasPressed(MouseButton.Right));
        Assert.False(input.IsHeld(MouseButton.Left)); // a touch is no mouse
        Assert.Equal(new Vector2(120, 60), input.MousePlace);
        Assert.Equal([new Touch(0, new Vector2(568, 160), TouchPhase.Began)], input.Touches);
        Assert.Equal("剣", input.Typed);

        Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        Push(Finger(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 0.5f, 0.25f));
        window.Runtime.RunFrame();
        Assert.True(input.WasReleased(MouseButton.Right)); // its release would never come
        Assert.False(input.HasFocus);
        Assert.Equal(TouchPhase.Canceled, input.Touches[0].Phase);
        Assert.True(input.IsHeld(Engine.Key.Z));

        window.Runtime.MayClose = () => false;
        Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        window.Runtime.RunFrame();
        Assert.False(window.Runtime.WantsToQuit);
        window.Runtime.MayClose = null;
        Push(new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        window.Runtime.RunFrame();
        Assert.True(window.Runtime.WantsToQuit);
    }

    [Fact]
    public void A_game_pad_comes_is_played_and_goes()
    {
        using var window = new HiddenWindow();
        var input = window.Runtime.Input;
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6,
            nbuttons = 15,
        };
        var id = SDL_AttachVirtualJoystick(&description);
        var idOnTable = SDL_AttachVirtualJoystick(&description);
        window.Runtime.RunFrame();
        Assert.True(input.HasPad);

        var pad = SDL_OpenJoystick(id);
        var padOnTable = SDL_OpenJoystick(idOnTable);
        SDL_SetJoystickVirtualButton(pad, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH, true);
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER, short.MaxValue);
        window.Runtime.RunFrame();
        Assert.True(input.WasPressed(PadButton.South));
        Assert.True(input.WasPressed(PadButton.RightTrigger));
        Assert.Equal(new Vector2(0, 1), input.LeftStick); // up
        SDL_SetJoystickVirtualAxis(padOnTable, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, 300);
        window.Runtime.RunFrame();
        Assert.Equal(new Vector2(0, 1), input.LeftStick); // a stick that trembles at rest does not count

        SDL_CloseJoystick(padOnTable);
        SDL_DetachVirtualJoystick(idOnTable);
        SDL_CloseJoystick(pad);
        SDL_DetachVirtualJoystick(id);
        window.Runtime.RunFrame();
        window.Runtime.RunFrame();
        Assert.False(input.HasPad || input.IsHeld(PadButton.South) || input.IsHeld(PadButton.RightTrigger));
        Assert.Equal(Vector2.Zero, input.LeftStick);
    }

    /// <summary>The game speaks of A, B, X and Y. Nintendo has them on other sides than most.</summary>
    [Theory]
    [InlineData(0x045e, 0x028e, "South East West North")]
    [InlineData(0x057e, 0x2009, "East South North West")]
    public void Buttons_of_a_pad_mean_the_letters_that_stand_on_them(int maker, int model, string placesOfLetters)
    {
        using var window = new HiddenWindow();
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = (ushort)maker,
            product_id = (ushort)model,
            naxes = 6,
            nbuttons = 15,
        };
        var id = SDL_AttachVirtualJoystick(&description);
        window.Runtime.RunFrame();
        var pad = SDL_OpenJoystick(id);
        PadButton[] letters = [PadButton.South, PadButton.East, PadButton.West, PadButton.North];
        foreach (var (letter, place) in letters.Zip(placesOfLetters.Split(' ')))
        {
            var button = (int)Enum.Parse<SDL_GamepadButton>("SDL_GAMEPAD_BUTTON_" + place.ToUpperInvariant());
            SDL_SetJoystickVirtualButton(pad, button, true);
            window.Runtime.RunFrame();
            Assert.Equal([letter], letters.Where(window.Runtime.Input.WasPressed));
            SDL_SetJoystickVirtualButton(pad, button, false);
            window.Runtime.RunFrame();
        }
        SDL_SetJoystickVirtualButton(pad, 0, true);
        window.Runtime.RunFrame();
        SDL_CloseJoystick(pad);
        SDL_DetachVirtualJoystick(id); // with a button held
        window.Runtime.RunFrame();
        window.Runtime.RunFrame();
        Assert.DoesNotContain(letters, window.Runtime.Input.IsHeld);
    }

    [Fact]
    public void A_plain_joystick_counts_as_a_pad()
    {
        using var window = new HiddenWindow();
        var input = window.Runtime.Input;
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc),
            type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_ARCADE_STICK,
            naxes = 2,
            nbuttons = 8,
            nhats = 1,
        };
        var id = SDL_AttachVirtualJoystick(&description);
        window.Runtime.RunFrame();
        Assert.True(input.HasPad);
        var stick = SDL_OpenJoystick(id);
        SDL_SetJoystickVirtualButton(stick, 1, true);
        SDL_SetJoystickVirtualAxis(stick, 1, short.MinValue);
        SDL_SetJoystickVirtualHat(stick, 0, (byte)SDL_HAT_LEFT);
        window.Runtime.RunFrame();
        Assert.True(input.WasPressed(PadButton.East) && input.WasPressed(PadButton.Left));
        Assert.Equal(new Vector2(0, 1), input.LeftStick);

        SDL_CloseJoystick(stick);
        SDL_DetachVirtualJoystick(id);
        window.Runtime.RunFrame();
        window.Runtime.RunFrame();
        Assert.False(input.HasPad || input.IsHeld(PadButton.East) || input.IsHeld(PadButton.Left));
        Assert.Equal(Vector2.Zero, input.LeftStick);
    }

    static void Push(SDL_Event happened) => SDL_PushEvent(&happened);

    static SDL_Event Key(SDL_Scancode code, bool down, bool repeat = false) => new()
    {
        key = new SDL_KeyboardEvent { type = down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP, scancode = code, down = down, repeat = repeat },
    };

    static SDL_Event Button(SDL_EventType type, byte button, float x, float y, SDL_MouseID which = default) => new()
    {
        button = new SDL_MouseButtonEvent { type = type, button = button, down = true, x = x, y = y, which = which },
    };

    static SDL_Event Finger(SDL_EventType type, float x, float y) => new()
    {
        tfinger = new SDL_TouchFingerEvent { type = type, fingerID = (SDL_FingerID)77, x = x, y = y },
    };
}
