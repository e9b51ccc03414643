using System.Numerics;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using Picture = Valtena.Engine.Sprite;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>Effects that are drawn into a picture of their own, to lie between a screen's elements. There is one at a time.</summary>
    public static partial class Effect
    {
        static int capturedLayer;
        static Texture? capture;
        static SceneObject? captureImage;

        /// <summary>Where the layer's camera drew before, and on what.</summary>
        static (Texture? Target, ClearMode Clear, Color Color) before;

        static Effect() => Statics.OnReset(static () => (capture, captureImage, before) = (null, null, default));

        static Camera? CapturedCamera => game_system.gcamtblComp[capturedLayer].OrNull();

        /// <summary>From now on a layer of the core is drawn into the picture. A running one goes on with its own layer and size.</summary>
        public static void UiBegin(int cam_layer = 4, int width = 512, int height = 512)
        {
            if (capture != null)
                return;
            capturedLayer = cam_layer;
            if (CapturedCamera is not { } camera)
                return;
            capture = Texture.CreateTarget(width, height, "effect");
            before = (camera.Target, camera.Clear, camera.ClearColor);
            (camera.Target, camera.Clear, camera.ClearColor) = (capture, ClearMode.ColorAndDepth, default);
        }

        /// <summary>Begins an effect in the picture.</summary>
        public static SceneObject? UiRequest(int x, int y, int efeID, bool sePlayFlg, int cam_layer = 4)
        {
            UiBegin(cam_layer);
            return Request(x, y, efeID, sePlayFlg, cam_layer);
        }

        /// <summary>A further one in the same picture; none without it.</summary>
        public static SceneObject? UiRequestMulti(int x, int y, int efeID, bool sePlayFlg)
            => capture == null ? null : Request(x, y, efeID, sePlayFlg, capturedLayer);

        /// <summary>The layer is drawn to the screen again.</summary>
        public static void UiEnd()
        {
            if (capture == null)
                return;
            if (CapturedCamera is { } camera)
                (camera.Target, camera.Clear, camera.ClearColor) = before;
            capture.Dispose();
            capture = null;
        }

        /// <summary>Shows the picture inside an element, as large as the screen, at a place among its children.</summary>
        public static void UiImageSet(SceneObject? obj, int index = -1)
        {
            if (obj == null || capture == null)
                return;
            captureImage = new SceneObject("EffectImage");
            captureImage.Add<UiRect>().SizeDelta = new Vector2(ScreenWidth, ScreenHeight);
            var image = captureImage.Add<UiImage>();
            (image.Sprite, image.IsHitTarget) = (new Picture(capture, new Rect(0, 0, capture.Width, capture.Height)), false);
            captureImage.SetParent(obj);
            if (index >= 0)
                captureImage.SiblingIndex = index;
        }

        /// <summary>Shows as much of the picture as has the proportions of a rectangle.</summary>
        public static void UiImageAdjustUV(float width, float height)
        {
            if (capture == null || width <= 0 || height <= 0)
                return;
            float wanted = width / height, whole = capture.Width / (float)capture.Height;
            var (across, down) = wanted <= whole ? (wanted / whole, 1f) : (1f, whole / wanted);
            UiImageSetUV((1 - across) / 2, (1 - down) / 2, across, down);
        }

        /// <summary>Shows a part of it, 0 to 1.</summary>
        public static void UiImageSetUV(float u, float v, float width, float height)
        {
            if (captureImage?.Get<UiImage>() is { } image)
                image.UvWindow = new Rect(u, v, width, height);
        }

        public static void UiImageEnd()
        {
            captureImage.OrNull()?.Destroy();
            captureImage = null;
        }

        /// <summary>Ends all effects of menus.</summary>
        public static void MenuEffectAllDestory() => game_system.menuEfeAllDestroyFlg = true;

        /// <summary>The middle of an element in the core's units, with the parts of a wide screen beside the 1136 or without them.</summary>
        public static Vector2 GetXdObjectPosVector2(UiRect rc, bool ofssset = true)
            => Common.GetPosScreenCenter(rc, false) + (ofssset ? Vector2.Zero : new Vector2(ScreenOffsetX, ScreenOffsetY));
    }
}
