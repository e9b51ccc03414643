using Valtena.Engine;

/// <summary>One thing to draw, as plain data. Request n has its four corners at 4n in the list's mesh.</summary>
public struct DrawRequest
{
    /// <summary>In <see cref="Texture"/>: a shape in plain colours.</summary>
    public const int Plain = -1;

    /// <summary>In <see cref="Texture"/>: a letter from the fonts' atlas.</summary>
    public const int Glyph = -2;

    // Flags beside the kind (bits 0 to 3) and the caller's own bits.
    public const int Textured = 1, Additive = 16;

    /// <summary>Stands in the room of 3D objects: hidden by what is nearer.</summary>
    public const int Solid = 1 << 20;

    /// <summary>Texture number, or one of the constants above.</summary>
    public int Texture;

    public int Flags;

    /// <summary>Letters: the code point, and the page of the atlas that has it.</summary>
    public int Letter, Page;

    public readonly bool IsAdditive => (Flags & 0xF0) == Additive;

    internal readonly bool SharesMaterial(in DrawRequest other)
        => Texture == other.Texture && Page == other.Page && (Flags & Solid) == (other.Flags & Solid);
}

/// <summary>Requests in painter's order. Grows as needed and keeps its room from frame to frame.</summary>
public sealed class RequestList
{
    DrawRequest[] requests = new DrawRequest[1024];

    public Mesh Mesh { get; } = new();

    public int Count { get; private set; }

    public ReadOnlySpan<DrawRequest> Requests => requests.AsSpan(0, Count);

    /// <summary>Top left, top right, bottom right, bottom left of what is not turned. A triangle repeats its last corner.</summary>
    public ReadOnlySpan<Vertex> CornersOf(int request) => Mesh.Vertices.AsSpan(request * 4, 4);

    /// <summary>Room for the corners of a further request; the caller fills it before the next call.</summary>
    public Span<Vertex> Add(scoped in DrawRequest request)
    {
        Grow(1);
        requests[Count++] = request;
        return Mesh.Append(4);
    }

    public void Append(RequestList more)
    {
        Grow(more.Count);
        more.Requests.CopyTo(requests.AsSpan(Count));
        Count += more.Count;
        more.Mesh.Vertices.AsSpan(0, more.Mesh.Count).CopyTo(Mesh.Append(more.Mesh.Count));
    }

    public void Clear()
    {
        Count = 0;
        Mesh.Clear();
    }

    void Grow(int more)
    {
        if (Count + more > requests.Length)
            Array.Resize(ref requests, Math.Max(requests.Length * 2, Count + more));
    }
}
