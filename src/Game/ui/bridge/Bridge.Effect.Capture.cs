using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>Effects that are drawn into a picture of their own, to lie between a screen's elements.</summary>
    public static partial class Effect
    {
        public static void UiBegin(int cam_layer = 4, int width = 512, int height = 512, float alpha = 1) { } // later: begins the picture
        public static SceneObject? UiRequest(int x, int y, int efeID, bool sePlayFlg, int cam_layer = 4) => Request(x, y, efeID, sePlayFlg, cam_layer); // later: into the picture
        public static void UiEnd() { } // later: ends the picture

        /// <summary>Shows the picture inside an element.</summary>
        public static void UiImageSet(SceneObject? obj, int index = -1) { } // later: shows it
        public static void UiImageEnd() { } // later: takes it away

        /// <summary>Ends all effects of menus.</summary>
        public static void MenuEffectAllDestory() => game_system.menuEfeAllDestroyFlg = true;

        /// <summary>The middle of an element in the core's units.</summary>
        public static Vector2 GetXdObjectPosVector2(UiRect rc, bool ofssset = true) => default; // later: through both cameras
    }
}
