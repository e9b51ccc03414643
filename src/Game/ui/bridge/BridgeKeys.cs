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
            EKey.Up => Fires(gameSystem.KeyUp),
            EKey.Down => Fires(gameSystem.KeyDown),
            EKey.Left => Fires(gameSystem.KeyLeft),
            EKey.Right => Fires(gameSystem.KeyRight),
            EKey.Submit => Fires(gameSystem.KeyConfirm),
            EKey.Cancel => Fires(gameSystem.KeySkip),
            EKey.X => game_system.Input_GetButtonDown(gameSystem.ButtonX),
            EKey.Y => game_system.Input_GetButtonDown(gameSystem.ButtonY),
            EKey.RT => game_system.Input_GetButtonDown(gameSystem.ButtonRB),
            EKey.LT => game_system.Input_GetButtonDown(gameSystem.ButtonLB),
            EKey.Plus => game_system.Input_GetButtonDown(gameSystem.ButtonLT),
            EKey.Start => game_system.Input_GetButtonDown(gameSystem.ButtonPause),
            _ => false,
        };

        static bool Fires(long keys) => (app.joyCnt & keys) != 0;
    }
}
