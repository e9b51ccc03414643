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

    /// <summary>
    /// True when one pixel for each unit is enough for all quads that show a picture: they are in their usual size, or in less than half
    /// of it. What is stretched more in one direction than in the other, as the middle of a frame, has nothing in it that could look blurred.
    /// </summary>
    /// <param name="usual">Pixels of the target for each unit where nothing is enlarged.</param>
    public bool IsHalfEnough(ReadOnlySpan<Vertex> quads, Texture texture, float usual)
    {
        const float Stretched = 1.25f, Tolerance = 0.01f, MuchFewer = 0.55f;
        var units = new Vector2(texture.Width, texture.Height) / texture.Scale * usual;
        for (var i = 0; i + 3 < quads.Length; i += 4)
        {
            var first = Of(quads[i].Position);
            float across = PixelsPerUnit(first, quads[i], quads[i + 1], units), down = PixelsPerUnit(first, quads[i], quads[i + 3], units);
            var isExact = MathF.Abs(across - 1) < Tolerance && MathF.Abs(down - 1) < Tolerance;
            if (!isExact && MathF.Min(across, down) > MuchFewer && MathF.Max(across, down) < Stretched * MathF.Min(across, down))
                return false;
        }
        return true;
    }

    float PixelsPerUnit(Vector2 from, in Vertex a, in Vertex b, Vector2 units) => Vector2.Distance(from, Of(b.Position)) / Vector2.Distance(a.Uv * units, b.Uv * units);
}
