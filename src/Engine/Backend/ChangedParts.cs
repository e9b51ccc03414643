namespace Valtena.Engine;

/// <summary>
/// The parts of the picture in which a frame differs from the last one. Mostly somebody walks, or a lamp flickers: without a graphics card
/// it costs much to paint all the rest anew.
/// </summary>
sealed class ChangedParts
{
    const int Most = 4;

    /// <summary>Above this share of the picture it is simpler to paint it as a whole.</summary>
    const float Worthwhile = 0.6f;

    readonly Rect[] parts = new Rect[Most + 1];
    int count;

    /// <summary>Nothing stands for the whole picture.</summary>
    public ReadOnlySpan<Rect> All => parts.AsSpan(0, count);

    public void Forget() => count = 0;

    /// <param name="last">The corners of the last frame, which has the same runs in the same order.</param>
    public void Find(DrawList list, FrameCorners frame, ReadOnlySpan<Vertex> last, Texture picture)
    {
        count = 0;
        for (var i = 0; i < list.Passes.Length; i++)
        {
            ref readonly var pass = ref list.Passes[i];
            if (!CanBePainted(pass, picture))
            {
                count = 0;
                return;
            }
            if (pass.Kind != PassKind.Meshes)
                continue;
            var grid = new PixelGrid(pass, picture);
            foreach (ref readonly var run in frame.RunsOf(i))
            {
                if (Reads(run.Material, picture))
                {
                    count = 0;
                    return;
                }
                FindIn(run, grid, frame.Corners.Slice(run.First, run.Count), last.Slice(run.First, run.Count));
            }
        }
        var area = 0f;
        foreach (ref var part in parts.AsSpan(0, count))
        {
            part = WholePixels(part.Cut(new Rect(0, 0, picture.Width, picture.Height)));
            area += part.Width * part.Height;
        }
        if (area > Worthwhile * picture.Width * picture.Height)
            count = 0;
    }

    /// <summary>Each pixel comes from what is drawn there. What has a target of its own, as the glow has, may stay a while as it was.</summary>
    static bool CanBePainted(in Pass pass, Texture picture) => pass.Kind switch
    {
        PassKind.Meshes => pass.Target == null || pass.Target == picture,
        PassKind.FullScreen => (pass.Target != null && pass.Target != picture) || (pass.Material!.Texture != null && !Reads(pass.Material, picture)),
        _ => false,
    };

    static bool Reads(Material material, Texture picture) => material.Texture == picture || material.SecondTexture == picture;

    void FindIn(in CornerRun run, in PixelGrid grid, ReadOnlySpan<Vertex> now, ReadOnlySpan<Vertex> before)
    {
        if (FrameRecord.AreAlike(now, before))
            return;
        var face = run.Topology == Topology.Quads ? 4 : 3;
        for (var i = 0; i < now.Length; i += face)
        {
            if (FrameRecord.AreAlike(now.Slice(i, face), before.Slice(i, face)))
                continue;
            Add(run, grid.Around(now.Slice(i, face)));
            Add(run, grid.Around(before.Slice(i, face)));
        }
    }

    void Add(in CornerRun run, Rect part)
    {
        if (run.IsClipped)
            part = part.Cut(run.Clip);
        if (part.IsEmpty)
            return;
        for (var i = 0; i < count; i++)
            if (!parts[i].Cut(part).IsEmpty)
            {
                parts[i] = Join(parts[i], part);
                return;
            }
        parts[count++] = part;
        if (count > Most)
            JoinNearest();
    }

    void JoinNearest()
    {
        var (one, other, least) = (0, 1, float.MaxValue);
        for (var i = 0; i < count; i++)
            for (var j = i + 1; j < count; j++)
                if (Join(parts[i], parts[j]) is var both && both.Width * both.Height - parts[i].Width * parts[i].Height - parts[j].Width * parts[j].Height is var more && more < least)
                    (one, other, least) = (i, j, more);
        parts[one] = Join(parts[one], parts[other]);
        parts[other] = parts[--count];
    }

    static Rect WholePixels(Rect part)
    {
        float x = MathF.Floor(part.X), y = MathF.Floor(part.Y);
        return new Rect(x, y, MathF.Ceiling(part.Right) - x, MathF.Ceiling(part.Bottom) - y);
    }

    static Rect Join(Rect one, Rect other)
    {
        float x = MathF.Min(one.X, other.X), y = MathF.Min(one.Y, other.Y);
        return new Rect(x, y, MathF.Max(one.Right, other.Right) - x, MathF.Max(one.Bottom, other.Bottom) - y);
    }
}
