using System.Runtime.InteropServices;

namespace Valtena.Engine;

/// <summary>
/// Everything that decides how a frame looks, as plain numbers. A frame with the same numbers as the last one looks the same and need
/// not be drawn: a game stands still more often than not, and drawing is most of its work.
/// </summary>
sealed class FrameRecord(GlShaders shaders)
{
    Vertex[] corners = [];
    uint[] words = new uint[1024], lastWords = new uint[1024];
    int cornerCount, count, lastCount;
    bool isKnown;

    /// <summary>Where the last frame that was looked at differs from the one before.</summary>
    public ChangedParts Changed { get; } = new();

    /// <summary>The next frame has to be drawn, whatever it shows.</summary>
    public void Forget() => isKnown = false;

    /// <summary>True when the frame looks like the last one. Remembers it.</summary>
    /// <param name="time">For shaders that move by themselves.</param>
    /// <param name="uploads">How often pictures were exchanged so far.</param>
    public bool IsLikeLast(DrawList list, FrameCorners frame, Display display, float time, int uploads)
    {
        count = 0;
        Changed.Forget();
        Add(display.Frame);
        Add(display.Picture);
        Add(uploads);
        foreach (ref readonly var pass in list.Passes)
        {
            Add((int)pass.Kind | (int)pass.Clear << 8);
            Add(pass.Target);
            Add(pass.Viewport);
            Add(pass.ViewProjection);
            Add(pass.ClearColor);
            Add(pass.CallCount);
            if (pass.Material != null)
                Add(pass.Material, time, wholeTarget: true);
        }
        foreach (ref readonly var run in frame.Runs)
        {
            Add(run.First | (int)run.Topology << 31);
            Add(run.Count);
            Add(run.IsClipped ? run.Clip : default);
            Add(run.Material, time, wholeTarget: false);
        }

        var hasSameParts = isKnown && frame.Count == cornerCount && words.AsSpan(0, count).SequenceEqual(lastWords.AsSpan(0, lastCount));
        if (hasSameParts && AreAlike(frame.Corners, corners.AsSpan(0, cornerCount)))
            return true;
        if (hasSameParts)
            Changed.Find(list, frame, corners, display.Frame);
        isKnown = IsDrawnAnew(list);
        (words, lastWords, lastCount, cornerCount) = (lastWords, words, count, frame.Count);
        if (corners.Length < cornerCount)
            corners = new Vertex[cornerCount * 2];
        frame.Corners.CopyTo(corners);
        return false;
    }

    public static bool AreAlike(ReadOnlySpan<Vertex> some, ReadOnlySpan<Vertex> others) => MemoryMarshal.AsBytes(some).SequenceEqual(MemoryMarshal.AsBytes(others));

    /// <summary>What is painted over the last frame looks otherwise each time.</summary>
    static bool IsDrawnAnew(DrawList list)
    {
        var passes = list.Passes;
        for (var i = 0; i < passes.Length; i++)
        {
            ref readonly var pass = ref passes[i];
            var coversAll = pass.Kind switch
            {
                PassKind.Meshes => pass.Clear == ClearMode.ColorAndDepth && pass.Viewport == new Rect(0, 0, 1, 1),
                PassKind.FullScreen => pass.Material!.Texture != null && pass.Target != null,
                _ => true,
            };
            if (!coversAll && IsFirst(passes[..i], pass.Target))
                return false;
        }
        return true;
    }

    static bool IsFirst(ReadOnlySpan<Pass> before, Texture? target)
    {
        foreach (ref readonly var pass in before)
            if (pass.Target == target)
                return false;
        return true;
    }

    void Add(Material material, float time, bool wholeTarget)
    {
        var shader = shaders.Get(material.Shader, wholeTarget);
        Add((int)shader.Program << 1 | (material.UsesDepth ? 1 : 0));
        Add(material.Texture);
        Add(material.SecondTexture);
        if (shader.Time >= 0)
            Add(time);
        foreach (var (name, _) in shader.Floats)
            Add(material.GetFloat(name));
        foreach (var (name, _) in shader.Colors)
            Add(material.GetColor(name));
    }

    void Add(Texture? texture)
    {
        Add(texture?.Handle ?? 0);
        Add(texture == null ? 0 : texture.Version << 3 | (texture.IsDestroyed ? 4 : 0) | (int)texture.Filter << 1 | (texture.Repeats ? 1 : 0));
    }

    void Add<T>(in T value) where T : unmanaged
    {
        var added = MemoryMarshal.Cast<T, uint>(new ReadOnlySpan<T>(in value));
        if (count + added.Length > words.Length)
            Array.Resize(ref words, words.Length * 2);
        added.CopyTo(words.AsSpan(count));
        count += added.Length;
    }
}
