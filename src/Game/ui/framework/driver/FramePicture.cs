using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// Keeps a copy of the picture that is on the screen. The copy is made before anything of the next picture is drawn, so
/// that it shows what the player sees, effects over the whole picture included.
/// </summary>
sealed class FramePicture : Renderer
{
    /// <summary>An object layer that nothing else uses.</summary>
    const int OwnLayer = 31;

    readonly Texture texture = Texture.CreateTarget(1, 1, "held frame");

    public static FramePicture Create()
    {
        var place = new SceneObject("held frame") { Layer = OwnLayer, Active = false };
        var camera = place.Add<Camera>();
        camera.LayerMask = 1u << OwnLayer;
        camera.Clear = ClearMode.Nothing;
        camera.Depth = float.MinValue;
        return place.Add<FramePicture>();
    }

    /// <summary>The picture as it is now, once the next one is drawn.</summary>
    public Sprite Take()
    {
        var frame = Runtime.Current.Display.Frame;
        texture.Resize(frame.Width, frame.Height);
        Object.Active = true;
        return new Sprite(texture, new Rect(0, 0, frame.Width, frame.Height));
    }

    protected override void Draw(DrawList list, Camera camera)
    {
        list.KeepFrame(texture);
        Object.Active = false;
    }

    protected override void OnDestroyed() => texture.Dispose();
}
