using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Valtena.Engine;

/// <summary>A letter as distances to its edge, one byte a pixel. Left and top are seen from the pen on the baseline.</summary>
sealed record DistanceField(int Left, int Top, int Width, int Height, byte[] Pixels);

/// <summary>Draws letters as distance fields. Each thread needs a painter of its own.</summary>
sealed class GlyphPainter
{
    /// <summary>Pixels of the atlas for one em.</summary>
    public const int Em = 48;

    /// <summary>Room around a letter, and the distance at which the field ends on either side of the edge.</summary>
    public const int Margin = 8;

    /// <summary>Curves may be off by this much of a pixel.</summary>
    const float Tolerance = 0.03f;

    readonly Dictionary<SKTypeface, SKFont> fonts = [];
    readonly SKPoint[] points = new SKPoint[4];
    readonly List<(SKPoint From, SKPoint To)> edges = [];
    float[] distances = [];
    bool[] crossings = [];

    public static SKFont CreateFont(SKTypeface face)
        => new(face, Em) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };

    /// <summary>Null for a letter without a shape, such as a space.</summary>
    public DistanceField? Paint(in Shape shape)
    {
        if (shape.Face == null)
            return null;
        if (!fonts.TryGetValue(shape.Face, out var font))
            fonts[shape.Face] = font = CreateFont(shape.Face);
        using var outline = font.GetGlyphPath(shape.Number);
        if (outline == null || outline.IsEmpty)
            return null;
        outline.Transform(SKMatrix.CreateTranslation(shape.Shift * Em, 0));
        // Strokes that overlap would leave edges inside the letter.
        using var joined = new SKPath();
        var path = outline.Simplify(joined) ? joined : outline;

        var bounds = path.TightBounds;
        var left = (int)MathF.Floor(bounds.Left) - Margin;
        var top = (int)MathF.Floor(bounds.Top) - Margin;
        var width = (int)MathF.Ceiling(bounds.Right) + Margin - left;
        var height = (int)MathF.Ceiling(bounds.Bottom) + Margin - top;
        CollectEdges(path, left, top);
        return new DistanceField(left, top, width, height, Measure(width, height, shape.Swelling * Em));
    }

    void CollectEdges(SKPath path, int left, int top)
    {
        edges.Clear();
        path.Offset(-left, -top);
        using var steps = path.CreateIterator(forceClose: true);
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            switch (verb)
            {
                case SKPathVerb.Line:
                    edges.Add((points[0], points[1]));
                    break;
                case SKPathVerb.Quad:
                    AddCurve(points[0], Between(points[0], points[1], 2 / 3f), Between(points[2], points[1], 2 / 3f), points[2]);
                    break;
                case SKPathVerb.Cubic:
                    AddCurve(points[0], points[1], points[2], points[3]);
                    break;
            }
        }
    }

    static SKPoint Between(SKPoint from, SKPoint to, float part) => new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);

    void AddCurve(SKPoint a, SKPoint b, SKPoint c, SKPoint d)
    {
        var bend = MathF.Max((a - b - (b - c)).Length, (b - c - (c - d)).Length);
        var parts = (int)MathF.Ceiling(MathF.Sqrt(0.75f * bend / Tolerance));
        var from = a;
        for (var i = 1; i < parts; i++)
        {
            var t = (float)i / parts;
            SKPoint ab = Between(a, b, t), bc = Between(b, c, t), cd = Between(c, d, t);
            var to = Between(Between(ab, bc, t), Between(bc, cd, t), t);
            edges.Add((from, to));
            from = to;
        }
        edges.Add((from, d));
    }

    byte[] Measure(int width, int height, float swelling)
    {
        // Rows end with room for a whole step of the vectors.
        var stride = width + Vector<float>.Count;
        var size = stride * height;
        if (distances.Length < size)
        {
            distances = new float[size];
            crossings = new bool[size];
        }
        distances.AsSpan(0, size).Fill(Margin * Margin);
        crossings.AsSpan(0, size).Clear();
        foreach (var (from, to) in edges)
        {
            MeasureEdge(from, to, width, height, stride);
            MarkCrossings(from, to, stride);
        }

        const float Scale = 127.5f / Margin;
        var pixels = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            var inside = false;
            for (var x = 0; x < width; x++)
            {
                inside ^= crossings[y * stride + x];
                var distance = MathF.Sqrt(distances[y * stride + x]);
                pixels[y * width + x] = (byte)Math.Clamp(128 + (swelling + (inside ? distance : -distance)) * Scale, 0, 255);
            }
        }
        return pixels;
    }

    /// <summary>Brings the pixels around an edge their squared distance to it, where no other edge is nearer.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // the first letters of a game come all at once
    void MeasureEdge(SKPoint from, SKPoint to, int width, int height, int stride)
    {
        var firstX = Math.Max((int)(MathF.Min(from.X, to.X) - Margin), 0);
        var lastX = Math.Min((int)(MathF.Max(from.X, to.X) + Margin), width - 1);
        var firstY = Math.Max((int)(MathF.Min(from.Y, to.Y) - Margin), 0);
        var lastY = Math.Min((int)(MathF.Max(from.Y, to.Y) + Margin), height - 1);
        float alongX = to.X - from.X, alongY = to.Y - from.Y;
        var lengthSquared = alongX * alongX + alongY * alongY;
        var scale = lengthSquared > 0 ? 1 / lengthSquared : 0;
        for (var y = firstY; y <= lastY; y++)
        {
            var offY = y + 0.5f - from.Y;
            for (var x = firstX; x <= lastX; x += Vector<float>.Count)
            {
                var offX = Vector<float>.Indices + new Vector<float>(x + 0.5f - from.X);
                var part = Vector.Clamp((offX * alongX + new Vector<float>(offY * alongY)) * scale, Vector<float>.Zero, Vector<float>.One);
                var restX = offX - part * alongX;
                var restY = new Vector<float>(offY) - part * alongY;
                var pixels = distances.AsSpan(y * stride + x);
                Vector.Min(new Vector<float>(pixels), restX * restX + restY * restY).CopyTo(pixels);
            }
        }
    }

    /// <summary>Marks in each row the first pixel whose middle lies to the right of an edge: there inside and outside change places.</summary>
    void MarkCrossings(SKPoint from, SKPoint to, int stride)
    {
        if (from.Y > to.Y)
            (from, to) = (to, from);
        var slope = (to.X - from.X) / (to.Y - from.Y);
        for (var y = (int)MathF.Ceiling(from.Y - 0.5f); y + 0.5f < to.Y; y++)
        {
            var x = from.X + (y + 0.5f - from.Y) * slope;
            crossings[y * stride + (int)MathF.Ceiling(x - 0.5f)] ^= true;
        }
    }
}
