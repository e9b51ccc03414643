using System.Numerics;

namespace Valtena.Engine;

public enum ClearMode
{
    Nothing,
    DepthOnly,
    ColorAndDepth,
}

/// <summary>
/// Draws the objects of its layers into the frame. Base cameras draw by depth; each is followed by its overlay
/// cameras in the order of the stack. A camera looks along its object's negative z.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Cameras drawn directly after this one, in order. A camera in a stack is not drawn by itself.</summary>
    public List<Camera> Stack { get; private set; } = [];

    public bool IsOverlay { get; set; }

    public float Depth { get; set; }

    /// <summary>One bit for each object layer that this camera sees.</summary>
    public uint LayerMask { get; set; } = ~(1u << 20);

    public ClearMode Clear { get; set; } = ClearMode.ColorAndDepth;

    public Color ClearColor { get; set; } = Color.Black;

    /// <summary>The part of the picture it draws to, 0 to 1 from the top left.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>Draws into this texture instead of the frame.</summary>
    public Texture? Target { get; set; }

    public bool IsOrthographic { get; set; } = true;

    /// <summary>Orthographic: half the height of what it sees.</summary>
    public float Size { get; set; } = 320;

    /// <summary>Perspective: vertical angle in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000;

    /// <summary>The world's y runs down, as in screen coordinates.</summary>
    public bool YDown { get; set; }

    /// <summary>Far things vanish in it. Null: the view is clear.</summary>
    public DistanceFog? Fog { get; set; }

    /// <summary>Runs before this camera draws; its argument is the camera.</summary>
    public event Action<Camera>? BeforeDraw;

    internal void TellBeforeDraw() => BeforeDraw?.Invoke(this);

    /// <summary>Width by height of the area that the camera draws to, in pixels.</summary>
    public Vector2 PixelSize
    {
        get
        {
            var frame = Target ?? Runtime.Current.Display.Frame;
            return new Vector2(frame.Width * Viewport.Width, frame.Height * Viewport.Height);
        }
    }

    /// <summary>World to clip space, y up.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Transform.Rotation) * Matrix4x4.CreateTranslation(Transform.Position), out var view);
            var size = PixelSize;
            var aspect = size.Y > 0 ? size.X / size.Y : 1;
            var projection = IsOrthographic
                ? Matrix4x4.CreateOrthographic(Size * 2 * aspect, Size * 2, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfView(FieldOfView * MathF.PI / 180, aspect, Near, Far);
            return YDown ? view * projection * Matrix4x4.CreateScale(1, -1, 1) : view * projection;
        }
    }

    /// <summary>World to viewport: x and y from 0 to 1 with y up, z = distance in front of the camera.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var clip = Vector4.Transform(new Vector4(world, 1), ViewProjection);
        var w = IsOrthographic || clip.W == 0 ? 1 : clip.W;
        var ahead = Vector3.Dot(world - Transform.Position, Vector3.Transform(-Vector3.UnitZ, Transform.Rotation));
        return new Vector3(clip.X / w / 2 + 0.5f, clip.Y / w / 2 + 0.5f, ahead);
    }

    /// <summary>Viewport (x and y from 0 to 1, y up) to the world, at a distance in front of the camera.</summary>
    public Vector3 ViewportToWorld(Vector3 point)
    {
        var forward = Vector3.Transform(-Vector3.UnitZ, Transform.Rotation);
        var onPlane = Transform.Position + forward * point.Z;
        var clip = Vector4.Transform(new Vector4(onPlane, 1), ViewProjection);
        var w = IsOrthographic || clip.W == 0 ? 1 : clip.W;
        Matrix4x4.Invert(ViewProjection, out var inverse);
        var world = Vector4.Transform(new Vector4((point.X * 2 - 1) * w, (point.Y * 2 - 1) * w, clip.Z, clip.W), inverse);
        return new Vector3(world.X, world.Y, world.Z) / (world.W == 0 ? 1 : world.W);
    }

    protected internal override void OnCopied(CopyMap map)
    {
        Stack = [.. Stack.Select(camera => map.Of(camera)!)];
        BeforeDraw = null;
    }
}
