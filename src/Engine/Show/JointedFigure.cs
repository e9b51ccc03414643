using System.Numerics;

namespace Valtena.Engine;

/// <summary>A glow around a figure, with tongues that leave itself alone. Nobody sees it at alpha 0.</summary>
/// <param name="Weight">-1: wide tongues; 0: thin ones.</param>
/// <param name="Speed">At which the tongues live; its sign says nothing.</param>
public readonly record struct RunningLines(Color Color, float Weight, float Speed, float Alpha);

/// <summary>
/// Draws a whole figure of jointed parts as one mesh, flat in its object's plane, looking to the left. Somebody else moves the joints.
/// </summary>
public sealed class JointedFigure : Renderer, ILitFigure
{
    /// <summary>A part's picture with its joint at 0, 0 in units of the drawing, y down.</summary>
    readonly record struct Piece(Sprite Picture, Rect Place, Rect Uv, UvBounds Bounds);

    /// <summary>Directions in which a rim is painted.</summary>
    static readonly Vector2[] around = [.. Enumerable.Range(0, 8).Select(static i => new Vector2(MathF.Cos(i * MathF.Tau / 8), MathF.Sin(i * MathF.Tau / 8)))];

    /// <summary>Where the light lets the top of something fall that is one unit high: to the right and towards the viewer.</summary>
    static readonly Vector3 fallOfShadow = new(-0.55f, -1, 0.9f);

    static readonly Color shadowColor = Color.FromRgb(0x2A1C3A, 0.34f);

    Mesh mesh = new(), shadow = new();
    Material? plain, changed, faint, edge, aura;
    Skeleton? skeleton;
    Piece?[] pieces = [];
    Matrix3x2[] places = [];

    /// <summary>Size of a unit of the drawing in the object's own space.</summary>
    public float Unit { get; set; } = 0.01f;

    /// <summary>Looks to the right.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>Where the figure stands, from its object's place, in units of the drawing.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>How high it floats, in units of the drawing.</summary>
    public float Hover { get; set; }

    /// <summary>A light edge around the whole figure, in units of the drawing. 0: none.</summary>
    public float RimWidth { get; set; }

    public Color RimColor { get; set; } = Color.White;

    public Color Light { get; set; } = Color.White;

    /// <summary>How much of it is gone, eaten away in spots; 1: all.</summary>
    public float Dissolved { get; set; }

    public RunningLines Lines { get; set; }

    /// <summary>[joint]: as it is now. After a change <see cref="Arrange"/> brings all into place.</summary>
    public JointPlace[] Joints { get; private set; } = [];

    /// <summary>[slot]: the part that it shows now.</summary>
    public byte[] Shown { get; private set; } = [];

    public Skeleton? Skeleton => skeleton;

    /// <summary>Gives the figure its joints and its parts.</summary>
    /// <param name="findPart">Its picture of a part; null where it has none.</param>
    public void Build(Skeleton joints, Func<string, Sprite?> findPart)
    {
        skeleton = joints;
        pieces = new Piece?[joints.Parts.Length];
        for (var part = 0; part < pieces.Length; part++)
            pieces[part] = Cut(findPart(joints.Parts[part]));
        places = new Matrix3x2[joints.Above.Length];
        Joints = [.. joints.Poses[0].Joints];
        Shown = [.. joints.Poses[0].Shown];
        Arrange();
    }

    /// <summary>Changes a part: another weapon.</summary>
    public void SetPart(string name, Sprite? picture)
    {
        if (skeleton != null && Array.IndexOf(skeleton.Parts, name) is var part and >= 0)
            pieces[part] = Cut(picture);
    }

    /// <summary>Changes its colours: a texture on which all parts lie at the same places.</summary>
    public void Wear(Texture texture)
    {
        for (var i = 0; i < pieces.Length; i++)
            if (pieces[i] is { } piece)
                pieces[i] = piece with { Picture = piece.Picture with { Texture = texture } };
    }

    public bool HasPart(int part) => pieces[part] != null;

    static Piece? Cut(Sprite? sprite)
    {
        if (sprite == null)
            return null;
        var (cut, texture) = (sprite.Cut, sprite.Texture);
        float across = texture.Scale / texture.Width, down = texture.Scale / texture.Height;
        return new Piece(sprite, new Rect(-sprite.Pivot.X * cut.Width, (sprite.Pivot.Y - 1) * cut.Height, cut.Width, cut.Height),
            new Rect(cut.X * across, cut.Y * down, cut.Width * across, cut.Height * down), UvBounds.Inside(texture, cut));
    }

    /// <summary>Places every joint by the one that it hangs on.</summary>
    public void Arrange()
    {
        if (skeleton == null)
            return;
        for (var i = 0; i < places.Length; i++)
        {
            ref readonly var joint = ref Joints[i];
            var own = joint.Matrix;
            places[i] = skeleton.Above[i] is var above and >= 0 ? own * places[above] : own;
        }
    }

    /// <summary>A point near a joint, in the object's own space.</summary>
    public Vector3 PointAt(int joint, Vector2 offset)
    {
        var point = (joint < places.Length ? Vector2.Transform(offset, places[joint]) + Offset : offset) - new Vector2(0, Hover);
        return new Vector3(IsMirrored ? -point.X : point.X, -point.Y, 0) * Unit;
    }

    /// <summary>The lower left and the upper right corner of all that it shows now, in the object's own space.</summary>
    public (Vector2 Least, Vector2 Most) Extent()
    {
        mesh.Clear(); // whoever draws it fills it anew
        for (var slot = 0; slot < Shown.Length; slot++)
            Append(slot, default, Color, 0, 0);
        var (least, most) = mesh.Count == 0 ? default : (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in mesh.Vertices.AsSpan(0, mesh.Count))
        {
            var point = new Vector2(corner.Position.X, corner.Position.Y);
            (least, most) = (Vector2.Min(least, point), Vector2.Max(most, point));
        }
        return (least, most);
    }

    protected internal override void Draw(DrawList list, Camera camera)
    {
        if (skeleton == null || Color.A <= 0 || FirstTexture() is not { } texture)
            return;
        if (plain?.Texture != texture)
        {
            plain = new Material("figure/plain", texture);
            edge = new Material("figure/edge", texture);
            aura = new Material("figure/aura", texture);
            changed = new Material(Material.Figure, texture);
            faint = new Material(Material.Figure, texture) { UsesDepth = true };
            faint.Set("solid", 0.4f);
        }
        if (CastsShadow)
            DrawShadow(list, camera);
        mesh.Clear();
        if (Color.A < 1)
        {
            AppendOnce(camera, Color * Light, 0, static place => place);
            Finish(list, faint!, Matrix4x4.Identity);
            return;
        }
        AppendAura();
        AppendRim();
        for (var slot = 0; slot < Shown.Length; slot++)
            Append(slot, default, Color * Light, 0, 0);
        Finish(list, Dissolved > 0 ? changed! : plain, Transform.World);
    }

    /// <summary>Lays the shape on the ground.</summary>
    void DrawShadow(DrawList list, Camera camera)
    {
        mesh.Clear();
        AppendOnce(camera, shadowColor.WithAlpha(shadowColor.A * Color.A), 1, static place => place + fallOfShadow * place.Y);
        Finish(list, faint!, Matrix4x4.Identity);
        (mesh, shadow) = (shadow, mesh); // the list reads it later
    }

    void Finish(DrawList list, Material material, in Matrix4x4 world)
    {
        if (material == changed)
            material.Set("_DissolveLevel", Dissolved);
        mesh.EndSubMesh(material);
        foreach (var run in mesh.SubMeshes)
            list.Draw(mesh, run, run.Material!, world);
    }

    Texture? FirstTexture()
    {
        foreach (var piece in pieces)
            if (piece is { } found)
                return found.Picture.Texture;
        return null;
    }

    /// <summary>
    /// No place is painted twice: what lies in front comes first, and a little nearer to the viewer, and keeps what is behind it away.
    /// Without a rim, which would lie over itself.
    /// </summary>
    void AppendOnce(Camera camera, Color color, float isOutline, Func<Vector3, Vector3> put)
    {
        const float Nearer = 1e-3f;
        for (var slot = Shown.Length - 1; slot >= 0; slot--)
            Append(slot, default, color, isOutline, (slot + 1) * Nearer);
        var (world, viewer) = (Transform.World, camera.Transform.Position);
        foreach (ref var corner in mesh.Vertices.AsSpan(0, mesh.Count))
            corner.Position = Vector3.Lerp(put(Vector3.Transform(corner.Position with { Z = 0 }, world)), viewer, corner.Position.Z);
    }

    void AppendAura()
    {
        if (Lines.Alpha <= 0 || Dissolved > 0)
            return;
        aura!.Set("texels", aura.Texture!.Scale);
        aura.Set("_OverColor", Lines.Color);
        aura.Set("_LineWeight", Lines.Weight);
        aura.Set("_LineSpeed", Lines.Speed);
        aura.Set("_LineAlpha", Lines.Alpha);
        for (var slot = 0; slot < Shown.Length; slot++)
            if (!LiesInside(slot))
                Append(slot, default, Color.White, 0, 0, glows: true);
        mesh.EndSubMesh(aura);
    }

    /// <summary>Eyes and buttons lie in the middle of a larger part: nobody would see their glow, and all of it takes time.</summary>
    bool LiesInside(int slot)
    {
        const float Middle = 0.36f;
        if (pieces[Shown[slot]] is not { } piece)
            return true;
        var own = places[skeleton!.Slots[slot]];
        var (center, size) = (Vector2.Transform(piece.Place.Center, own), MathF.Max(piece.Place.Width, piece.Place.Height) / 2);
        for (var other = 0; other < Shown.Length; other++)
            if (other != slot && pieces[Shown[other]] is { } larger && Matrix3x2.Invert(places[skeleton.Slots[other]], out var into))
            {
                var away = Vector2.Abs(Vector2.Transform(center, into) - larger.Place.Center);
                if (away.X + size < larger.Place.Width * Middle && away.Y + size < larger.Place.Height * Middle)
                    return true;
            }
        return false;
    }

    /// <summary>A part with room around it: for a glow, and for tongues that rise from it however it is turned.</summary>
    static (Rect At, Rect Uv) WithGlow(in Matrix3x2 place, Rect at, Rect uv)
    {
        const float Glow = 9, Tongue = 18; // as in figure-aura.frag
        var up = Vector2.Normalize(new Vector2(-place.M12, -place.M22)) * Tongue;
        var (left, top) = (Glow + MathF.Max(-up.X, 0), Glow + MathF.Max(-up.Y, 0));
        var (width, height) = (left + Glow + MathF.Max(up.X, 0), top + Glow + MathF.Max(up.Y, 0));
        float across = uv.Width / at.Width, down = uv.Height / at.Height;
        return (new(at.X - left, at.Y - top, at.Width + width, at.Height + height),
            new(uv.X - left * across, uv.Y - top * down, uv.Width + width * across, uv.Height + height * down));
    }

    void AppendRim()
    {
        if (RimWidth <= 0)
            return;
        foreach (var way in around)
            for (var slot = 0; slot < Shown.Length; slot++)
                Append(slot, way * RimWidth, RimColor, 1, 0);
        mesh.EndSubMesh(edge!);
    }

    void Append(int slot, Vector2 shift, Color color, float isOutline, float depth, bool glows = false)
    {
        if (pieces[Shown[slot]] is not { } piece)
            return;
        var place = places[skeleton!.Slots[slot]];
        place.Translation += Offset + shift - new Vector2(0, Hover);
        var corners = mesh.Append(4);
        var (at, uv) = (piece.Place, piece.Uv);
        if (glows)
            (at, uv) = WithGlow(place, at, uv);
        corners[0] = new Vertex(At(at.X, at.Y), new Vector2(uv.X, uv.Y), color, piece.Bounds, 0, isOutline);
        corners[1] = new Vertex(At(at.Right, at.Y), new Vector2(uv.Right, uv.Y), color, piece.Bounds, 0, isOutline);
        corners[2] = new Vertex(At(at.Right, at.Bottom), new Vector2(uv.Right, uv.Bottom), color, piece.Bounds, 0, isOutline);
        corners[3] = new Vertex(At(at.X, at.Bottom), new Vector2(uv.X, uv.Bottom), color, piece.Bounds, 0, isOutline);

        Vector3 At(float x, float y)
        {
            var point = Vector2.Transform(new Vector2(x, y), place) * Unit;
            return new Vector3(IsMirrored ? -point.X : point.X, -point.Y, depth);
        }
    }

    protected internal override void OnCopied(CopyMap map)
    {
        (mesh, shadow) = (new Mesh(), new Mesh());
        (pieces, places, Joints, Shown) = ([.. pieces], [.. places], [.. Joints], [.. Shown]);
    }
}
