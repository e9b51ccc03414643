using System.Numerics;
using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>One corner. The layout is the backend's vertex format.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public Color Color;

    /// <summary>0 draws over what is there, 1 adds light to it.</summary>
    public float Additive;

    /// <summary>Text only: how far the glyph's edge moves outward, in em. Outlines and bold letters use it.</summary>
    public float Spread;

    /// <summary>The part of the texture that this corner's face may read, so that neighbours in a sheet never bleed in.</summary>
    public UvBounds Bounds;

    public Vertex(Vector3 position, Vector2 uv, Color color, UvBounds bounds, float additive = 0, float spread = 0)
        => (Position, Uv, Color, Bounds, Additive, Spread) = (position, uv, color, bounds, additive, spread);
}

/// <summary>Smallest and largest texture coordinate, 0 to 1 in 65,535 steps.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct UvBounds(ushort Left, ushort Top, ushort Right, ushort Bottom)
{
    public static readonly UvBounds All = new(0, 0, 65535, 65535);

    /// <summary>Half a texel inside a cut (in units, from the top left).</summary>
    public static UvBounds Inside(Texture texture, Rect cut) => new(
        Pack((cut.X * texture.Scale + 0.5f) / texture.Width),
        Pack((cut.Y * texture.Scale + 0.5f) / texture.Height),
        Pack((cut.Right * texture.Scale - 0.5f) / texture.Width),
        Pack((cut.Bottom * texture.Scale - 0.5f) / texture.Height));

    static ushort Pack(float value) => (ushort)Math.Clamp(value * 65535 + 0.5f, 0, 65535);
}

public enum Topology
{
    /// <summary>Four corners a face, around it.</summary>
    Quads,

    /// <summary>Three corners a face.</summary>
    Triangles,
}

/// <summary>A run of corners that share a material.</summary>
public readonly record struct SubMesh(int First, int Count, Topology Topology, Material? Material = null);

/// <summary>Corners and runs of them, as plain data that can be rewritten every frame without allocating.</summary>
public sealed class Mesh : EngineObject
{
    public Vertex[] Vertices = new Vertex[64];

    public int Count { get; private set; }

    public List<SubMesh> SubMeshes { get; } = [];

    public void Clear()
    {
        Count = 0;
        SubMeshes.Clear();
    }

    /// <summary>Room for more corners at the end; the caller fills them.</summary>
    public Span<Vertex> Append(int corners)
    {
        if (Count + corners > Vertices.Length)
            Array.Resize(ref Vertices, Math.Max(Vertices.Length * 2, Count + corners));
        var room = Vertices.AsSpan(Count, corners);
        Count += corners;
        return room;
    }

    /// <summary>An upright rectangle with a cut of a texture on it. <paramref name="place"/> has its first corner where the cut's top left goes.</summary>
    public void AppendQuad(Rect place, Texture texture, Rect cut, Color color, float additive = 0, float z = 0)
    {
        var corners = Append(4);
        var bounds = UvBounds.Inside(texture, cut);
        float across = texture.Scale / texture.Width, down = texture.Scale / texture.Height;
        float left = cut.X * across, right = cut.Right * across;
        float top = cut.Y * down, bottom = cut.Bottom * down;
        corners[0] = new Vertex(new Vector3(place.X, place.Y, z), new Vector2(left, top), color, bounds, additive);
        corners[1] = new Vertex(new Vector3(place.Right, place.Y, z), new Vector2(right, top), color, bounds, additive);
        corners[2] = new Vertex(new Vector3(place.Right, place.Bottom, z), new Vector2(right, bottom), color, bounds, additive);
        corners[3] = new Vertex(new Vector3(place.X, place.Bottom, z), new Vector2(left, bottom), color, bounds, additive);
    }

    /// <summary>Closes a run: everything since the last one gets this material.</summary>
    public void EndSubMesh(Material material, Topology topology = Topology.Quads)
    {
        var first = SubMeshes.Count == 0 ? 0 : SubMeshes[^1].First + SubMeshes[^1].Count;
        if (Count > first)
            SubMeshes.Add(new SubMesh(first, Count - first, topology, material));
    }
}
