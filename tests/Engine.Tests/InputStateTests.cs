using System.Numerics;

namespace Valtena.Engine.Tests;

public sealed class InputStateTests
{
    readonly InputState input = new();

    [Fact]
    public void A_press_and_release_within_one_frame_are_both_seen()
    {
        input.Post(InputEvent.OfKey(Key.Enter, true));
        input.Post(InputEvent.OfKey(Key.Enter, false));
        input.Post(InputEvent.OfKey(Key.Enter, true));
        input.Post(InputEvent.OfMouse(MouseButton.Left, true, new Vector2(5, 6)));

        input.BeginFrame();
        Assert.Equal((true, true, false), (input.WasPressed(Key.Enter), input.IsHeld(Key.Enter), input.WasReleased(Key.Enter)));
        input.BeginFrame();
        Assert.Equal((false, false, true), (input.WasPressed(Key.Enter), input.IsHeld(Key.Enter), input.WasReleased(Key.Enter)));
        Assert.False(input.WasPressed(MouseButton.Left)); // it came later than the second press of the key
        input.BeginFrame();
        Assert.True(input.WasPressed(Key.Enter) && input.WasPressed(MouseButton.Left));
        Assert.Equal(new Vector2(5, 6), input.MousePlace);
        input.BeginFrame();
        Assert.Equal((false, true, false), (input.WasPressed(Key.Enter), input.IsHeld(Key.Enter), input.WasReleased(Key.Enter)));
    }

    [Fact]
    public void A_quick_tap_begins_stays_a_frame_and_ends()
    {
        input.Post(InputEvent.OfTouch(7, true, new Vector2(1, 1)));
        input.Post(InputEvent.OfTouch(7, true, new Vector2(2, 2)));
        input.Post(InputEvent.OfTouch(7, false, new Vector2(3, 3)));
        input.Post(InputEvent.OfTouch(7, true, new Vector2(9, 9)));
        var seen = new List<Touch>();
        for (var frame = 0; frame < 4; frame++)
        {
            input.BeginFrame();
            seen.AddRange(input.Touches);
        }
        Assert.Equal([
            new Touch(7, new Vector2(2, 2), TouchPhase.Began),
            new Touch(7, new Vector2(3, 3), TouchPhase.Ended),
            new Touch(7, new Vector2(9, 9), TouchPhase.Began),
            new Touch(7, new Vector2(9, 9), TouchPhase.Stationary),
        ], seen);
    }

    [Fact]
    public void Typed_words_are_joined_and_gone_in_the_next_frame()
    {
        input.Post(new InputEvent(InputEventKind.Composition) { Text = "けん", Cursor = 2 });
        input.BeginFrame();
        Assert.Equal(("", "けん", 2), (input.Typed, input.Composition, input.CompositionCursor));
        input.Post(InputEvent.OfText("剣"));
        input.Post(InputEvent.OfText("士"));
        input.BeginFrame();
        Assert.Equal(("剣士", ""), (input.Typed, input.Composition));
        input.BeginFrame();
        Assert.Equal("", input.Typed);
    }
}
