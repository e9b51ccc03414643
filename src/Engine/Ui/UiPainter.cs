using System.Numerics;
using System.Runtime.InteropServices;

namespace Valtena.Engine.Ui;

/// <summary>An upright piece of a texture in a control's own units (y up), as graphics hand it to the painter.</summary>
/// <param name="Place">Lower left corner and size.</param>
/// <param name="Uv">The part of the texture, 0 to 1 from its top left.</param>
readonly record struct UiQuad(Rect Place, Rect Uv, UvBounds Bounds, Color Color, float Spread = 0);

/// <summary>
/// Turns a tree of controls into one mesh. Pictures and letters alternate in the tree, which would cost a graphics call
/// each; so a piece joins an earlier batch of its texture when nothing that it touches was painted in between.
/// </summary>
sealed class UiPainter
{
    /// <summary>What one graphic draws from one texture.</summary>
    struct Piece
    {
        public int First;
        public int Count;

        /// <summary>In canvas units.</summary>
        public Rect Area;

        /// <summary>The next piece of the same batch; -1 behind the last.</summary>
        public int Next;
    }

    struct Batch
    {
        public Material Material;

        /// <summary>Around all pieces.</summary>
        public Rect Area;

        public int FirstPiece;
        public int LastPiece;

        /// <summary>Only for turned pieces, which cannot be cut by moving their corners. In canvas units.</summary>
        public Rect? Clip;
    }

    /// <summary>What a control hands down to its children.</summary>
    readonly record struct Inherited(float Alpha, Rect? Clip, bool IsLit = false);

    /// <summary>How much of its own colour a lit picture shines with besides.</summary>
    const float Shine = 0.3f;

    /// <summary>What remains of a turn there and back is none.</summary>
    const float SmallestTurn = 1e-5f;

    readonly Mesh raw = new();
    readonly Mesh mesh = new();
    readonly List<Piece> pieces = [];
    readonly List<Batch> batches = [];
    int usedBatches;

    // The graphic that is being painted.
    Matrix3x2 matrix;
    bool isUpright;
    float alpha;
    bool shines, lightsCursors;
    Rect? clip;
    Rect canvasArea;

    // The piece that is being painted.
    int firstCorner;
    Vector2 low, high;
    bool needsClip;

    public void Paint(SceneObject root, bool lightsCursors)
    {
        this.lightsCursors = lightsCursors;
        raw.Clear();
        pieces.Clear();
        usedBatches = 0;
        canvasArea = root.Rect!.OnCanvas;
        Visit(root, new Inherited(1, null));
        Join();
    }

    public void Draw(DrawList list, in Matrix4x4 world, Vector2 pixels, Vector2 canvasSize)
    {
        for (var i = 0; i < mesh.SubMeshes.Count; i++)
        {
            var run = mesh.SubMeshes[i];
            list.Draw(mesh, run, run.Material!, world, batches[i].Clip is { } area ? ToPixels(area, pixels, canvasSize) : null);
        }
    }

    static Rect ToPixels(Rect area, Vector2 pixels, Vector2 canvasSize)
    {
        var scale = pixels / canvasSize;
        return new Rect((canvasSize.X / 2 + area.X) * scale.X, (canvasSize.Y / 2 - area.Bottom) * scale.Y, area.Width * scale.X, area.Height * scale.Y);
    }

    void Visit(SceneObject thing, Inherited inherited)
    {
        if (thing.Rect is not { } rect)
            return;
        var components = thing.ComponentList;
        UiMask? mask = null;
        foreach (var component in components)
            if (component is UiGroup { Enabled: true } group)
                inherited = inherited with { Alpha = inherited.Alpha * group.Alpha };
            else if (component is UiMask { Enabled: true } found)
                mask = found;
        if (inherited.Alpha <= 0)
            return;
        if (rect.IsLit)
            inherited = inherited with { IsLit = true };
        foreach (var component in components)
            if (component is UiGraphic { Enabled: true } graphic && graphic.Color.A > 0)
            {
                matrix = rect.ToCanvas;
                isUpright = MathF.Abs(matrix.M12) + MathF.Abs(matrix.M21) < SmallestTurn;
                alpha = inherited.Alpha;
                clip = inherited.Clip;
                shines = inherited.IsLit && graphic is UiImage { ShowsWhenLit: false };
                graphic.Paint(this);
            }
        if (mask != null)
            inherited = inherited with { Clip = mask.Cut(inherited.Clip) };
        foreach (var child in thing.ChildList)
            if (!child.IsDestroyed && (child.Active || (inherited.IsLit && lightsCursors && child.Get<UiImage>() is { ShowsWhenLit: true })))
                Visit(child, inherited);
    }

    /// <summary>Whether any of a rectangle in the graphic's own units can be seen.</summary>
    public bool Sees(Rect area)
    {
        var bounds = UiRect.Bounds(area, matrix);
        return Meet(bounds, clip ?? canvasArea);
    }

    /// <summary>Opens a piece: quads from one texture that are painted together.</summary>
    public void BeginPiece()
    {
        firstCorner = raw.Count;
        low = new Vector2(float.MaxValue);
        high = new Vector2(float.MinValue);
        needsClip = false;
    }

    public void Add(in UiQuad quad, Vector2 offset = default)
    {
        var color = quad.Color with { A = quad.Color.A * alpha };
        if (color.A <= 0)
            return;
        var place = quad.Place;
        var from = new Vector2(place.X, place.Y) + offset;
        var to = new Vector2(place.Right, place.Bottom) + offset;
        Add(quad, color, from, to, additive: 0);
        if (shines)
            Add(quad, color with { A = color.A * Shine }, from, to, additive: 1);
    }

    void Add(in UiQuad quad, Color color, Vector2 from, Vector2 to, float additive)
    {
        if (isUpright)
            AddUpright(quad, color, from, to, additive);
        else
            AddTurned(quad, color, from, to, additive);
    }

    void AddUpright(in UiQuad quad, Color color, Vector2 from, Vector2 to, float additive)
    {
        float left = from.X * matrix.M11 + matrix.M31, right = to.X * matrix.M11 + matrix.M31;
        float bottom = from.Y * matrix.M22 + matrix.M32, top = to.Y * matrix.M22 + matrix.M32;
        float u0 = quad.Uv.X, u1 = quad.Uv.Right, v0 = quad.Uv.Y, v1 = quad.Uv.Bottom;
        if (left > right)
            (left, right, u0, u1) = (right, left, u1, u0);
        if (bottom > top)
            (bottom, top, v0, v1) = (top, bottom, v1, v0);
        if (clip is { } area)
        {
            if (left >= area.Right || right <= area.X || bottom >= area.Bottom || top <= area.Y)
                return;
            float across = (u1 - u0) / (right - left), down = (v1 - v0) / (top - bottom);
            if (left < area.X)
                (u0, left) = (u0 + (area.X - left) * across, area.X);
            if (right > area.Right)
                (u1, right) = (u1 - (right - area.Right) * across, area.Right);
            if (top > area.Bottom)
                (v0, top) = (v0 + (top - area.Bottom) * down, area.Bottom);
            if (bottom < area.Y)
                (v1, bottom) = (v1 - (area.Y - bottom) * down, area.Y);
        }
        var corners = raw.Append(4);
        corners[0] = new Vertex(new Vector3(left, top, 0), new Vector2(u0, v0), color, quad.Bounds, additive, quad.Spread);
        corners[1] = new Vertex(new Vector3(right, top, 0), new Vector2(u1, v0), color, quad.Bounds, additive, quad.Spread);
        corners[2] = new Vertex(new Vector3(right, bottom, 0), new Vector2(u1, v1), color, quad.Bounds, additive, quad.Spread);
        corners[3] = new Vertex(new Vector3(left, bottom, 0), new Vector2(u0, v1), color, quad.Bounds, additive, quad.Spread);
        low = Vector2.Min(low, new Vector2(left, bottom));
        high = Vector2.Max(high, new Vector2(right, top));
    }

    void AddTurned(in UiQuad quad, Color color, Vector2 from, Vector2 to, float additive)
    {
        var topLeft = Vector2.Transform(new Vector2(from.X, to.Y), matrix);
        var topRight = Vector2.Transform(to, matrix);
        var bottomRight = Vector2.Transform(new Vector2(to.X, from.Y), matrix);
        var bottomLeft = Vector2.Transform(from, matrix);
        var lowest = Vector2.Min(Vector2.Min(topLeft, topRight), Vector2.Min(bottomLeft, bottomRight));
        var highest = Vector2.Max(Vector2.Max(topLeft, topRight), Vector2.Max(bottomLeft, bottomRight));
        if (clip is { } area)
        {
            if (lowest.X >= area.Right || highest.X <= area.X || lowest.Y >= area.Bottom || highest.Y <= area.Y)
                return;
            needsClip |= lowest.X < area.X || highest.X > area.Right || lowest.Y < area.Y || highest.Y > area.Bottom;
        }
        var corners = raw.Append(4);
        corners[0] = new Vertex(new Vector3(topLeft, 0), new Vector2(quad.Uv.X, quad.Uv.Y), color, quad.Bounds, additive, quad.Spread);
        corners[1] = new Vertex(new Vector3(topRight, 0), new Vector2(quad.Uv.Right, quad.Uv.Y), color, quad.Bounds, additive, quad.Spread);
        corners[2] = new Vertex(new Vector3(bottomRight, 0), new Vector2(quad.Uv.Right, quad.Uv.Bottom), color, quad.Bounds, additive, quad.Spread);
        corners[3] = new Vertex(new Vector3(bottomLeft, 0), new Vector2(quad.Uv.X, quad.Uv.Bottom), color, quad.Bounds, additive, quad.Spread);
        low = Vector2.Min(low, lowest);
        high = Vector2.Max(high, highest);
    }

    /// <summary>Closes a piece and finds its batch.</summary>
    public void EndPiece(string shader, Texture texture)
    {
        if (raw.Count == firstCorner)
            return;
        var piece = new Piece
        {
            First = firstCorner,
            Count = raw.Count - firstCorner,
            Area = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y),
            Next = -1,
        };
        var ownClip = needsClip ? clip : null;
        for (var i = usedBatches - 1; i >= 0; i--)
        {
            ref var batch = ref CollectionsMarshal.AsSpan(batches)[i];
            if (batch.Material.Texture == texture && batch.Material.Shader == shader && batch.Clip == ownClip)
            {
                CollectionsMarshal.AsSpan(pieces)[batch.LastPiece].Next = pieces.Count;
                batch.LastPiece = pieces.Count;
                batch.Area = Around(batch.Area, piece.Area);
                pieces.Add(piece);
                return;
            }
            if (Meet(batch.Area, piece.Area) && IsCovered(piece.Area, batch.FirstPiece))
                break;
        }
        OpenBatch(shader, texture, ownClip, piece.Area);
        pieces.Add(piece);
    }

    void OpenBatch(string shader, Texture texture, Rect? ownClip, Rect area)
    {
        if (usedBatches == batches.Count)
            batches.Add(new Batch { Material = new Material(shader) { MayComeLate = true } });
        ref var batch = ref CollectionsMarshal.AsSpan(batches)[usedBatches++];
        batch.Material.Shader = shader;
        batch.Material.Texture = texture;
        batch.Clip = ownClip;
        batch.Area = area;
        batch.FirstPiece = batch.LastPiece = pieces.Count;
    }

    bool IsCovered(Rect area, int firstPiece)
    {
        var all = CollectionsMarshal.AsSpan(pieces);
        for (var i = firstPiece; i >= 0; i = all[i].Next)
            if (Meet(all[i].Area, area))
                return true;
        return false;
    }

    static bool Meet(Rect a, Rect b) => a.X < b.Right && b.X < a.Right && a.Y < b.Bottom && b.Y < a.Bottom;

    static Rect Around(Rect a, Rect b)
    {
        float x = MathF.Min(a.X, b.X), y = MathF.Min(a.Y, b.Y);
        return new Rect(x, y, MathF.Max(a.Right, b.Right) - x, MathF.Max(a.Bottom, b.Bottom) - y);
    }

    /// <summary>Lays the corners of each batch behind each other.</summary>
    void Join()
    {
        mesh.Clear();
        for (var i = 0; i < usedBatches; i++)
        {
            for (var piece = batches[i].FirstPiece; piece >= 0; piece = pieces[piece].Next)
                raw.Vertices.AsSpan(pieces[piece].First, pieces[piece].Count).CopyTo(mesh.Append(pieces[piece].Count));
            mesh.EndSubMesh(batches[i].Material);
        }
        for (var i = usedBatches; i < batches.Count; i++)
            batches[i].Material.Texture = null; // let go of it
    }
}
