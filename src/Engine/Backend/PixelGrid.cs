using System.Numerics;

namespace Valtena.Engine;

/// <summary>Where the corners of a pass fall on the pixels of its target, from the top left.</summary>
readonly struct PixelGrid
{
    readonly Matrix4x4 toPixels;

    public PixelGrid(in Pass pass, Texture target)
    {
        float across = pass.Viewport.Width * target.Width / 2, down = pass.Viewport.Height * target.Height / 2;
        toPixels = pass.ViewProjection * new Matrix4x4(
            across, 0, 0, 0,
            0, -down, 0, 0,
            0, 0, 1, 0,
            pass.Viewport.X * target.Width + across, pass.Viewport.Y * target.Height + down, 0, 1);
    }

    Vector2 Of(Vector3 corner)
    {
        var place = Vector4.Transform(corner, toPixels);
        return new Vector2(place.X, place.Y) / place.W;
    }

    /// <summary>Whole pixels around some faces; everything when one of them reaches behind the camera.</summary>
    public Rect Around(ReadOnlySpan<Vertex> corners)
    {
        const float Far = 1e6f;
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (ref readonly var corner in corners)
        {
            var place = Vector4.Transform(corner.Position, toPixels);
            if (!(place.W > 0))
                return new Rect(-Far, -Far, 2 * Far, 2 * Far);
            var pixel = new Vector2(place.X, place.Y) / place.W;
            (least, most) = (Vector2.Min(least, pixel), Vector2.Max(most, pixel));
        }
        float x = MathF.Floor(least.X) - 1, y = MathF.Floor(least.Y) - 1;
        return new Rect(x, y, MathF.Ceiling(most.X) + 1 - x, MathF.Ceiling(most.Y) + 1 - y);
    }

    /// <summary>
    /// True when a quad can be drawn as texture times colour: what lies beside its cut is never mixed in, and its colour and
    /// transparency don't change both.
    /// </summary>
    /// <param name="size">Of the texture, in pixels as the shader sees them.</param>
    public bool IsPlain(ReadOnlySpan<Vertex> quad, Vector2 size)
    {
        ref readonly var a = ref quad[0];
        ref readonly var b = ref quad[1];
        ref readonly var c = ref quad[2];
        ref readonly var d = ref quad[3];
        var isOneAlpha = a.Color.A == b.Color.A && a.Color.A == c.Color.A && a.Color.A == d.Color.A;
        if (!isOneAlpha && !(HasTintOf(a, b) && HasTintOf(a, c) && HasTintOf(a, d)))
            return false;
        if (a.Bounds == UvBounds.All)
            return true;
        // An upright rectangle on whole pixels, with a pixel of the texture or more for each of them, is read inside its cut only.
        if (a.Position.Y != b.Position.Y || b.Position.X != c.Position.X || c.Position.Y != d.Position.Y || d.Position.X != a.Position.X
            || a.Uv.Y != b.Uv.Y || b.Uv.X != c.Uv.X || c.Uv.Y != d.Uv.Y || d.Uv.X != a.Uv.X)
            return false;
        Vector2 from = Of(a.Position), to = Of(c.Position);
        var texels = Vector2.Abs((c.Uv - a.Uv) * size);
        return IsWhole(from) && IsWhole(to) && texels.X > Math.Abs(to.X - from.X) - Tolerance && texels.Y > Math.Abs(to.Y - from.Y) - Tolerance;
    }

    const float Tolerance = 1 / 64f;

    static bool IsWhole(Vector2 place) => Math.Abs(place.X - MathF.Round(place.X)) < Tolerance && Math.Abs(place.Y - MathF.Round(place.Y)) < Tolerance;

    static bool HasTintOf(in Vertex one, in Vertex other) => (one.Color.R, one.Color.G, one.Color.B) == (other.Color.R, other.Color.G, other.Color.B);

    /// <summary>
    /// True when one pixel for each unit is enough for all quads that show a picture: they are in their usual size, or in less than half
    /// of it. What is stretched more in one direction than in the other, as the middle of a frame, has nothing in it that could look blurred.
    /// </summary>
    /// <param name="usual">Pixels of the target for each unit where nothing is enlarged. A map that is seen from afar has fewer.</param>
    public bool IsHalfEnough(ReadOnlySpan<Vertex> quads, Texture texture, float usual)
    {
        const float Stretched = 1.25f, Deviation = 0.01f, MuchFewer = 0.55f;
        var units = new Vector2(texture.Width, texture.Height) / texture.Scale * MathF.Min(usual, MathF.Abs(toPixels.M11));
        for (var i = 0; i + 3 < quads.Length; i += 4)
        {
            var first = Of(quads[i].Position);
            float across = PixelsPerUnit(first, quads[i], quads[i + 1], units), down = PixelsPerUnit(first, quads[i], quads[i + 3], units);
            var isExact = MathF.Abs(across - 1) < Deviation && MathF.Abs(down - 1) < Deviation;
            if (!isExact && MathF.Min(across, down) > MuchFewer && MathF.Max(across, down) < Stretched * MathF.Min(across, down))
                return false;
        }
        return true;
    }

    float PixelsPerUnit(Vector2 from, in Vertex a, in Vertex b, Vector2 units) => Vector2.Distance(from, Of(b.Position)) / Vector2.Distance(a.Uv * units, b.Uv * units);
}
