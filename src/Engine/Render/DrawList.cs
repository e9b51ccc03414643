using System.Numerics;

namespace Valtena.Engine;

public enum PassKind
{
    /// <summary>Meshes under one projection.</summary>
    Meshes,

    /// <summary>
    /// A shader over the whole target. Without a texture of its own it reads what the target held before this pass and
    /// replaces it; with one it paints over the target.
    /// </summary>
    FullScreen,

    /// <summary>Copies the frame as it is now into another render texture, stretched to its size.</summary>
    KeepFrame,
}

/// <summary>One step of a frame. Passes are carried out in order into one target that keeps what earlier ones drew.</summary>
public struct Pass
{
    public PassKind Kind;

    /// <summary>Null: the frame texture.</summary>
    public Texture? Target;

    /// <summary>0 to 1 of the target, from the top left.</summary>
    public Rect Viewport;

    public Matrix4x4 ViewProjection;
    public ClearMode Clear;
    public Color ClearColor;
    public Material? Material;
    public int FirstCall;
    public int CallCount;
}

/// <summary>A run of corners to draw.</summary>
public struct DrawCall
{
    public Mesh Mesh;
    public int First;
    public int Count;
    public Topology Topology;
    public Material Material;
    public Matrix4x4 World;

    /// <summary>Pixels of the target from the top left; nothing is drawn outside. Ignored when <see cref="IsClipped"/> is false.</summary>
    public Rect Clip;

    public bool IsClipped;
}

/// <summary>Everything that one frame draws, as plain data. Kept and reused: a steady frame allocates nothing.</summary>
public sealed class DrawList
{
    Pass[] passes = new Pass[32];
    DrawCall[] calls = new DrawCall[256];
    int passCount;
    int callCount;

    public ReadOnlySpan<Pass> Passes => passes.AsSpan(0, passCount);

    public ReadOnlySpan<DrawCall> Calls => calls.AsSpan(0, callCount);

    public void Clear()
    {
        // What was drawn must not stay alive because of an old frame.
        Array.Clear(passes, 0, passCount);
        Array.Clear(calls, 0, callCount);
        passCount = 0;
        callCount = 0;
    }

    public void BeginPass(Texture? target, Rect viewport, in Matrix4x4 viewProjection, ClearMode clear, Color clearColor)
        => AddPass(new Pass
        {
            Kind = PassKind.Meshes,
            Target = target,
            Viewport = viewport,
            ViewProjection = viewProjection,
            Clear = clear,
            ClearColor = clearColor,
        });

    public void Draw(Mesh mesh, in SubMesh run, Material material, in Matrix4x4 world, Rect? clip = null)
    {
        if (run.Count == 0)
            return;
        if (callCount == calls.Length)
            Array.Resize(ref calls, callCount * 2);
        calls[callCount++] = new DrawCall
        {
            Mesh = mesh,
            First = run.First,
            Count = run.Count,
            Topology = run.Topology,
            Material = material,
            World = world,
            Clip = clip ?? default,
            IsClipped = clip != null,
        };
        passes[passCount - 1].CallCount++;
    }

    public void FullScreen(Material material, Texture? target = null)
        => AddPass(new Pass { Kind = PassKind.FullScreen, Target = target, Viewport = new Rect(0, 0, 1, 1), Material = material });

    public void KeepFrame(Texture into) => AddPass(new Pass { Kind = PassKind.KeepFrame, Target = into });

    void AddPass(in Pass pass)
    {
        if (passCount == passes.Length)
            Array.Resize(ref passes, passCount * 2);
        passes[passCount] = pass;
        passes[passCount++].FirstCall = callCount;
    }
}
