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

    /// <summary>Draws some requests, named in their order, as four quarters each. They look the same, but have corners of their own.</summary>
    public void Quarter(List<int> which)
    {
        const int More = 3;
        var (from, to) = (Count, Count + More * which.Count);
        Grow(More * which.Count);
        Mesh.Append(4 * More * which.Count);
        Count = to;
        for (var i = which.Count - 1; i >= 0; i--)
        {
            var behind = from - which[i] - 1;
            Array.Copy(requests, which[i] + 1, requests, to - behind, behind);
            Array.Copy(Mesh.Vertices, 4 * (which[i] + 1), Mesh.Vertices, 4 * (to - behind), 4 * behind);
            (from, to) = (which[i], to - behind - 1 - More);
            requests.AsSpan(to, 1 + More).Fill(requests[from]);
            SetQuarters(CornersOf(from), Mesh.Vertices.AsSpan(4 * to, 4 * (1 + More)));
        }

        static void SetQuarters(ReadOnlySpan<Vertex> whole, Span<Vertex> quarters)
        {
            Vertex a = whole[0], b = whole[1], c = whole[2], d = whole[3];
            Vertex top = Between(a, b), right = Between(b, c), bottom = Between(c, d), left = Between(d, a), middle = Between(a, c);
            ReadOnlySpan<Vertex> corners = [a, top, middle, left, top, b, right, middle, middle, right, c, bottom, left, middle, bottom, d];
            corners.CopyTo(quarters);
        }

        static Vertex Between(Vertex one, in Vertex other)
        {
            (one.Position, one.Uv) = ((one.Position + other.Position) / 2, (one.Uv + other.Uv) / 2);
            one.Color = new((one.Color.R + other.Color.R) / 2, (one.Color.G + other.Color.G) / 2, (one.Color.B + other.Color.B) / 2, (one.Color.A + other.Color.A) / 2);
            return one;
        }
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
