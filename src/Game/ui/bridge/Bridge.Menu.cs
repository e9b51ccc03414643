using System.Numerics;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>What screens ask of the core's menus.</summary>
    public static partial class Menu
    {
        const int DollObject = 9;

        /// <summary>The title comes back from black.</summary>
        public static void SetBackFadeOutTitle() => app.menuBackFadeTime = -8;

        public static void DeleteSoftKeyR() => app.sftKeyChg = 0;

        /// <summary>Puts the doll of the wheel of fortune behind what is shown over it, or back.</summary>
        public static void SetGatyaDoll(bool isOff)
        {
            if (GSYS.cobj3d_tbl[DollObject] is { } doll)
                doll.Transform.LocalPosition = new Vector3(-273, -85, isOff ? 0 : -0.1f);
        }
    }
}
