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
            EKey.Up => Fires(Keys.Up),
            EKey.Down => Fires(Keys.Down),
            EKey.Left => Fires(Keys.Left),
            EKey.Right => Fires(Keys.Right),
            EKey.Submit => Fires(Keys.Confirm),
            EKey.Cancel => Fires(Keys.Skip),
            EKey.X => game_system.Input_GetButtonDown(PadKey.X),
            EKey.Y => game_system.Input_GetButtonDown(PadKey.Y),
            EKey.RT => game_system.Input_GetButtonDown(PadKey.RB),
            EKey.LT => game_system.Input_GetButtonDown(PadKey.LB),
            EKey.Plus => game_system.Input_GetButtonDown(PadKey.LT),
            EKey.Start => game_system.Input_GetButtonDown(PadKey.Pause),
            _ => false,
        };

        /// <summary>A direction fires because it is held, and not because it was pressed.</summary>
        public static bool IsRepeated => Fires(Keys.Directions) && (app.joyNowTrg & Keys.Directions) == 0;

        static bool Fires(long keys) => (app.joyCnt & keys) != 0;
    }
}
