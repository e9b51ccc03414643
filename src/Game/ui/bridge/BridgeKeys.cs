using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The keys by which screens are worked, whatever device they come from.</summary>
    public static class KeyInput
    {
        public enum EKey
        {
            None = -1,
            Up,
            Down,
            Left,
            Right,
            Submit,
            Cancel,
            X,
            Y,
            RT,
            LT,
            Plus,
            Start,
        }

        /// <summary>The keys and buttons of one logical key. Keys that repeat fire again while they are held.</summary>
        readonly record struct Binding(PadButton Pad, int FirstRepeat, int Repeat, params Key[] Keys);

        // later: joyCnt of the work record and GKEY answer instead, and gameSystem writes the system record's KeyCursor
        static readonly Binding[] bindings =
        [
            new(PadButton.Up, 12, 8, Key.Up),
            new(PadButton.Down, 12, 8, Key.Down),
            new(PadButton.Left, 12, 8, Key.Left),
            new(PadButton.Right, 12, 8, Key.Right),
            new(PadButton.South, 33, 3, Key.Enter, Key.PadEnter, Key.Space, Key.Z),
            new(PadButton.East, 12, 8, Key.Escape, Key.Backspace),
            new(PadButton.West, 0, 0, Key.X),
            new(PadButton.North, 0, 0, Key.C),
            new(PadButton.RightShoulder, 0, 0, Key.E),
            new(PadButton.LeftShoulder, 0, 0, Key.Q),
            new(PadButton.LeftTrigger, 0, 0, Key.P),
            new(PadButton.Start, 0, 0, Key.S),
        ];

        /// <summary>Frames since each key went down; 0 while it is up.</summary>
        static readonly int[] held = new int[12];

        /// <summary>Whether a key fires in this frame.</summary>
        public static bool IsDown(EKey key)
        {
            if ((uint)key >= (uint)bindings.Length)
                return false;
            var (frames, binding) = (held[(int)key], bindings[(int)key]);
            return frames == 1 || (binding.Repeat > 0 && frames > binding.FirstRepeat && (frames - binding.FirstRepeat - 1) % binding.Repeat == 0);
        }

        /// <summary>Reads the devices; once a frame, before anyone asks.</summary>
        internal static void Step()
        {
            var input = Runtime.Current.Input;
            if (UiTextField.Focused != null)
            {
                Reset(); // the keys are letters
                return;
            }
            var isAnyDown = false;
            for (var i = 0; i < held.Length; i++)
            {
                held[i] = IsHeld(input, bindings[i]) ? held[i] + 1 : 0;
                isAnyDown |= held[i] > 0;
            }
            if (isAnyDown)
                app.sys_save[SysByte.KeyCursor] = 1;
            else if (input.WasPressed(MouseButton.Left) || input.Touches.Count > 0)
                app.sys_save[SysByte.KeyCursor] = 0;
            if (IsDown(EKey.Cancel))
                BackBtn.Press();
        }

        static bool IsHeld(InputState input, in Binding binding)
        {
            if (input.IsHeld(binding.Pad) || input.WasPressed(binding.Pad))
                return true;
            foreach (var key in binding.Keys)
                if (input.IsHeld(key) || input.WasPressed(key))
                    return true;
            return false;
        }

        internal static void Reset() => Array.Clear(held);
    }
}
