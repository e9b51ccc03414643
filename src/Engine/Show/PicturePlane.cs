using System.Numerics;

namespace Valtena.Engine;

/// <summary>How flat pictures lie in the world: which way their right and upper edges look.</summary>
/// <param name="Scale">How wide and high the object is for which it was asked, as a share of its own size.</param>
readonly record struct PicturePlane(Vector3 Right, Vector3 Up, Vector2 Scale)
{
    /// <summary>The plane of an object.</summary>
    public static PicturePlane Of(in Matrix4x4 world)
    {
        Vector3 right = new(world.M11, world.M12, world.M13), up = new(world.M21, world.M22, world.M23);
        return new(Vector3.Normalize(right), Vector3.Normalize(up), new Vector2(right.Length(), up.Length()));
    }

    /// <summary>Upright before a camera; mirrored there, when the object is seen from behind.</summary>
    public static PicturePlane Facing(Camera camera, in Matrix4x4 world)
    {
        var rotation = camera.Transform.Rotation;
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        var up = Vector3.Transform(camera.YDown ? -Vector3.UnitY : Vector3.UnitY, rotation);
        var across = new Vector3(world.M11, world.M12, world.M13);
        return new(Vector3.Dot(across, right) < 0 ? -right : right, up, new Vector2(across.Length(), new Vector3(world.M21, world.M22, world.M23).Length()));
    }

    /// <summary>Its upper edge looks along a way, as far as that can be seen.</summary>
    public PicturePlane Along(Vector3 way)
    {
        float across = Vector3.Dot(way, Right), up = Vector3.Dot(way, Up), length = MathF.Sqrt(across * across + up * up);
        return length < 1e-6f ? this : new((Right * up - Up * across) / length, (Right * across + Up * up) / length, Scale);
    }

    /// <summary>Turned against the clock.</summary>
    public PicturePlane Turned(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new(Right * cos + Up * sin, Up * cos - Right * sin, Scale);
    }

    /// <summary>Adds a picture whose pivot lies at a place.</summary>
    public void Append(Mesh mesh, Vector3 place, Vector2 size, Vector2 pivot, Texture texture, Rect cut, Color color, float additive)
    {
        var bounds = UvBounds.Inside(texture, cut);
        float across = texture.Scale / texture.Width, down = texture.Scale / texture.Height;
        var lowerLeft = place - Right * (pivot.X * size.X) - Up * (pivot.Y * size.Y);
        Vector3 width = Right * size.X, height = Up * size.Y;
        var corners = mesh.Append(4);
        corners[0] = new Vertex(lowerLeft + height, new Vector2(cut.X * across, cut.Y * down), color, bounds, additive);
        corners[1] = new Vertex(lowerLeft + height + width, new Vector2(cut.Right * across, cut.Y * down), color, bounds, additive);
        corners[2] = new Vertex(lowerLeft + width, new Vector2(cut.Right * across, cut.Bottom * down), color, bounds, additive);
        corners[3] = new Vertex(lowerLeft, new Vector2(cut.X * across, cut.Bottom * down), color, bounds, additive);
    }
}
