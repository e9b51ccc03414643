namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>What screens ask of the core's menus.</summary>
    public static partial class Menu
    {
        /// <summary>The title comes back from black.</summary>
        public static void SetBackFadeOutTitle() => app.menuBackFadeTime = -8;

        public static void DeleteSoftKeyR() => app.sftKeyChg = 0;

        /// <summary>Takes the doll beside the box of prizes away from what is shown over it, or brings it back.</summary>
        public static void SetGatyaDoll(bool isOff) => game_system.SetGatyaDoll(app, isOff);
    }
}
