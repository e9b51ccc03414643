namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The keys by which screens are worked, whatever device they come from. The core reads the devices.</summary>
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

        /// <summary>Whether a key fires in this frame. Directions and the decision fire again while they are held.</summary>
        public static bool IsDown(EKey key) => key switch
        {
            EKey.Up or EKey.Down or EKey.Left or EKey.Right or EKey.Submit or EKey.Cancel => Fires(WordOf(key)),
            EKey.X => game_system.Input_GetButtonDown(PadKey.X),
            EKey.Y => game_system.Input_GetButtonDown(PadKey.Y),
            EKey.RT => game_system.Input_GetButtonDown(PadKey.RB),
            EKey.LT => game_system.Input_GetButtonDown(PadKey.LB),
            EKey.Plus => game_system.Input_GetButtonDown(PadKey.LT),
            EKey.Start => game_system.Input_GetButtonDown(PadKey.Pause),
            _ => false,
        };

        /// <summary>A direction or the decision was pressed in this frame.</summary>
        public static bool IsNew(EKey key) => (app.joyNowTrg & WordOf(key)) != 0;

        static long WordOf(EKey key) => key switch
        {
            EKey.Up => Keys.Up,
            EKey.Down => Keys.Down,
            EKey.Left => Keys.Left,
            EKey.Right => Keys.Right,
            EKey.Submit => Keys.Confirm,
            EKey.Cancel => Keys.Skip,
            _ => 0,
        };

        /// <summary>A direction fires because it is held, and not because it was pressed.</summary>
        public static bool IsRepeated => Fires(Keys.Directions) && (app.joyNowTrg & Keys.Directions) == 0;

        static bool Fires(long keys) => (app.joyCnt & keys) != 0;
    }
}
