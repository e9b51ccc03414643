using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Bench;

/// <summary>Keys, a pad, a mouse, fingers and the window, used at random: for a while one of them mostly, often two things in one frame.</summary>
sealed class RandomHands(Random random)
{
    enum Habit
    {
        Keys,
        Pad,
        Mouse,
        Fingers,
        All,
    }

    const int Remembered = 40, LongestHabit = 900, Fingers = 3;

    static readonly Key[] keys =
    [
        Key.Up, Key.Down, Key.Left, Key.Right, Key.Up, Key.Down, Key.Left, Key.Right, Key.Enter, Key.Enter, Key.Enter, Key.X, Key.X, Key.V, Key.C, Key.Q, Key.E,
        Key.P, Key.M, Key.H, Key.Tab, Key.Space, Key.Escape, Key.Backspace, Key.A, Key.Digit1, Key.F11,
    ];

    static readonly (int Width, int Height)[] windows = [(1136, 640), (1920, 1080), (640, 480), (2340, 1080), (320, 900), (284, 160), (1280, 800)];

    readonly Queue<string> last = new();
    readonly List<(int Step, InputEvent Event)> later = [];
    readonly Vector2[] fingers = new Vector2[Fingers];
    Habit habit;
    int step, habitEnds, pause = 1;
    Vector2 mouse;

    /// <summary>What was done last, the oldest first.</summary>
    public IEnumerable<string> Last => last;

    /// <summary>Whatever happens in one frame.</summary>
    public void Act(Runtime runtime)
    {
        step++;
        for (var i = later.Count - 1; i >= 0; i--)
            if (later[i].Step <= step)
            {
                Post(runtime, later[i].Event);
                later.RemoveAt(i);
            }
        if (step >= habitEnds)
        {
            habit = (Habit)random.Next((int)Habit.All + 1);
            (habitEnds, pause) = (step + random.Next(LongestHabit), 1 + random.Next(30));
            Post(runtime, new InputEvent(InputEventKind.PadPresence) { On = habit is Habit.Pad or Habit.All });
        }
        if (random.Next(3000) == 0)
            DisturbWindow(runtime);
        while (random.Next(pause) == 0)
        {
            Use(runtime, habit == Habit.All ? (Habit)random.Next((int)Habit.All) : habit);
            if (random.Next(3) != 0)
                break;
        }
    }

    /// <summary>Lets go of everything, and the window is as it was.</summary>
    public void Rest(Runtime runtime)
    {
        later.Clear();
        for (var key = Key.None + 1; key < Key.Count; key++)
            runtime.Input.Post(InputEvent.OfKey(key, false));
        for (var button = PadButton.None + 1; button < PadButton.Count; button++)
            runtime.Input.Post(InputEvent.OfPad(button, false));
        runtime.Input.Post(InputEvent.OfStick(0, default));
        foreach (var side in (MouseButton[])[MouseButton.Left, MouseButton.Right])
            runtime.Input.Post(InputEvent.OfMouse(side, false, mouse));
        for (var finger = 0; finger < Fingers; finger++)
            runtime.Input.Post(InputEvent.OfTouch(finger, false, fingers[finger]));
        runtime.Input.Post(new InputEvent(InputEventKind.Focus) { On = true });
        runtime.Input.Post(new InputEvent(InputEventKind.Minimise));
        runtime.Display.SetWindowSize(windows[0].Width, windows[0].Height);
    }

    void Post(Runtime runtime, InputEvent happened)
    {
        runtime.Input.Post(happened);
        var what = happened.Kind switch
        {
            InputEventKind.Key => $"{(Key)happened.Code}",
            InputEventKind.PadButton => $"pad {(PadButton)happened.Code}",
            InputEventKind.Touch => $"finger {happened.Code} {happened.Place.X:0} {happened.Place.Y:0}",
            InputEventKind.MouseButton => $"mouse {happened.Place.X:0} {happened.Place.Y:0}",
            InputEventKind.Stick => $"stick {happened.Place.X:0.0} {happened.Place.Y:0.0}",
            _ => $"{happened.Kind}",
        };
        Note($"{what} {(happened.On ? "+" : "-")}");
    }

    public void Note(string what)
    {
        last.Enqueue($"{step}: {what}");
        if (last.Count > Remembered)
            last.Dequeue();
    }

    void Use(Runtime runtime, Habit device)
    {
        var until = step + (random.Next(4) == 0 ? random.Next(60) : 1 + random.Next(5));
        switch (device)
        {
            case Habit.Keys:
                var key = keys[random.Next(keys.Length)];
                Hold(runtime, until, down => InputEvent.OfKey(key, down));
                if (random.Next(20) == 0)
                    Post(runtime, InputEvent.OfText("あア1"));
                break;
            case Habit.Pad when random.Next(5) == 0:
                Post(runtime, InputEvent.OfStick(random.Next(2), new Vector2(random.Next(-1, 2), random.Next(-1, 2))));
                break;
            case Habit.Pad:
                var button = (PadButton)random.Next(1, (int)PadButton.Count);
                Hold(runtime, until, down => InputEvent.OfPad(button, down));
                break;
            case Habit.Mouse when random.Next(8) == 0:
                runtime.Input.Post(new InputEvent(InputEventKind.Wheel) { Place = new Vector2(0, random.Next(-3, 4)) });
                break;
            case Habit.Mouse:
                mouse = Somewhere(runtime);
                runtime.Input.Post(InputEvent.OfMouseMove(mouse));
                var side = random.Next(10) == 0 ? MouseButton.Right : MouseButton.Left;
                if (random.Next(4) != 0)
                    Hold(runtime, until, down => InputEvent.OfMouse(side, down, mouse));
                break;
            case Habit.Fingers:
                var finger = random.Next(10) < 8 ? 0 : random.Next(Fingers);
                fingers[finger] = Somewhere(runtime);
                Hold(runtime, until, down => InputEvent.OfTouch(finger, down, fingers[finger]));
                if (random.Next(3) == 0) // it moves
                    for (var i = 1; i < 6; i++)
                        later.Add((step + i, InputEvent.OfTouch(finger, true, fingers[finger] + i * new Vector2(random.Next(-30, 31), random.Next(-30, 31)))));
                break;
        }
    }

    void Hold(Runtime runtime, int until, Func<bool, InputEvent> happened)
    {
        Post(runtime, happened(true));
        later.Add((until, happened(false)));
    }

    /// <summary>On a control of the screens, where the game draws its own buttons, or anywhere.</summary>
    Vector2 Somewhere(Runtime runtime)
    {
        var picture = runtime.Display.Picture;
        if (random.Next(2) == 0)
        {
            var buttons = new List<UiButtonPart>();
            foreach (var root in runtime.Scene.RootObjects)
                root.CollectInTree(buttons);
            buttons.RemoveAll(static button => !button.IsActive);
            if (buttons.Count > 0 && buttons[random.Next(buttons.Count)].Object.Get<UiRect>() is { } rect)
                return rect.OnPicture.Center + new Vector2(picture.X, picture.Y);
        }
        var (x, y) = (random.Next((int)picture.Width), random.Next((int)picture.Height));
        return random.Next(3) == 0 ? new Vector2(picture.Right - x / 8, picture.Y + y) : new Vector2(picture.X + x, picture.Y + y);
    }

    void DisturbWindow(Runtime runtime)
    {
        switch (random.Next(6))
        {
            case 0:
                Hold(runtime, step + random.Next(100), static down => new InputEvent(InputEventKind.Focus) { On = !down });
                break;
            case 1:
                Hold(runtime, step + random.Next(100), static down => new InputEvent(InputEventKind.Minimise) { On = down });
                break;
            case 2:
                Post(runtime, new InputEvent(InputEventKind.CloseRequest));
                break;
            default:
                var (width, height) = windows[random.Next(windows.Length)];
                Note($"window {width} x {height}");
                runtime.Display.SetWindowSize(width, height);
                break;
        }
    }
}
