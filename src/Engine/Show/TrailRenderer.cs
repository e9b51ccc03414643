using System.Numerics;

namespace Valtena.Engine;

/// <summary>A band along the way that its object has come, which fades from its end.</summary>
public sealed class TrailRenderer : Renderer, ITimed
{
    record struct Knot(Vector3 Place, float Age);

    readonly record struct Cross(Vector3 Left, Vector3 Right, Color Color, float Along);

    Knot[] knots = new Knot[16];
    int count;
    Mesh mesh = new();
    Material? material;

    /// <summary>Its right end is the head. Without one the band has plain colours.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Seconds until a place of the way is forgotten.</summary>
    public float Life { get; set; } = 0.2f;

    public float Width { get; set; } = 0.2f;

    /// <summary>From the head (0) to the end (1).</summary>
    public Curve? WidthOverWay { get; set; }

    public ColorCurve? ColorOverWay { get; set; }

    public bool Additive { get; set; }

    public float PlaybackSpeed { get; set; } = 1;

    public bool IsPaused { get; set; }

    public bool IsAlive => true;

    /// <summary>It goes with what it follows.</summary>
    public bool IsEndless => true;

    /// <summary>Forgets the way: the object was put somewhere else.</summary>
    public void Clear() => count = 0;

    protected internal override void OnAfterFrame()
    {
        if (IsPaused)
            return;
        var seconds = (float)Runtime.Current.Clock.ShownSeconds * PlaybackSpeed;
        var kept = 0;
        for (var i = 0; i < count; i++)
            if ((knots[i].Age += seconds) < Life)
                knots[kept++] = knots[i];
        count = kept;
        if (count == knots.Length)
            Array.Resize(ref knots, count * 2);
        knots[count++] = new Knot(Transform.Position, 0);
    }

    protected internal override void Draw(DrawList list, Camera camera)
    {
        if (count < 2 || Color.A <= 0)
            return;
        if (material == null || material.Texture != Sprite?.Texture)
            material = new Material(Material.Picture, Sprite?.Texture);
        mesh.Clear();
        var plane = PicturePlane.Facing(camera, Transform.World);
        var before = CrossAt(count - 1, plane);
        for (var i = count - 2; i >= 0; i--)
        {
            var next = CrossAt(i, plane);
            Append(before, next);
            before = next;
        }
        mesh.EndSubMesh(material);
        list.Draw(mesh, mesh.SubMeshes[0], material, Matrix4x4.Identity);
    }

    Cross CrossAt(int knot, PicturePlane plane)
    {
        var way = knots[Math.Min(knot + 1, count - 1)].Place - knots[Math.Max(knot - 1, 0)].Place;
        var along = Math.Clamp(knots[knot].Age / Life, 0, 1);
        var half = plane.Along(way).Right * (Width * plane.Scale.X * (WidthOverWay?.At(along) ?? 1 - along) / 2);
        return new(knots[knot].Place - half, knots[knot].Place + half, Color * (ColorOverWay?.At(along) ?? Engine.Color.White), along);
    }

    void Append(in Cross head, in Cross tail)
    {
        var corners = mesh.Append(4);
        var bounds = UvBounds.All;
        Vector2 topLeft = default, size = default;
        if (Sprite is { } sprite)
        {
            bounds = UvBounds.Inside(sprite.Texture, sprite.Cut);
            var unit = new Vector2(sprite.Texture.Scale / sprite.Texture.Width, sprite.Texture.Scale / sprite.Texture.Height);
            (topLeft, size) = (new Vector2(sprite.Cut.X, sprite.Cut.Y) * unit, new Vector2(sprite.Cut.Width, sprite.Cut.Height) * unit);
        }
        var additive = Additive ? 1 : 0;
        corners[0] = new Vertex(head.Left, topLeft + size * new Vector2(1 - head.Along, 0), head.Color, bounds, additive);
        corners[1] = new Vertex(head.Right, topLeft + size * new Vector2(1 - head.Along, 1), head.Color, bounds, additive);
        corners[2] = new Vertex(tail.Right, topLeft + size * new Vector2(1 - tail.Along, 1), tail.Color, bounds, additive);
        corners[3] = new Vertex(tail.Left, topLeft + size * new Vector2(1 - tail.Along, 0), tail.Color, bounds, additive);
    }

    protected internal override void OnCopied(CopyMap map) => (knots, count, mesh) = (new Knot[16], 0, new Mesh());
}
