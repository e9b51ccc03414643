using System.Numerics;

namespace Valtena.Engine;

/// <summary>Corners that one graphics call draws.</summary>
struct CornerRun
{
    public Material Material;
    public Topology Topology;
    public int First;
    public int Count;
    public Rect Clip;
    public bool IsClipped;
}

/// <summary>
/// The corners of a whole frame behind each other, already placed in the world, so that one upload is enough and calls
/// with equal state that follow each other become one. The order of the calls never changes.
/// </summary>
sealed class FrameCorners
{
    Vertex[] corners = new Vertex[16384];
    CornerRun[] runs = new CornerRun[256];
    (int First, int Count)[] runsOfPasses = new (int, int)[32];
    int runCount;

    public int Count { get; private set; }

    public ReadOnlySpan<Vertex> Corners => corners.AsSpan(0, Count);

    /// <summary>Those of a run, to be changed before they are drawn.</summary>
    public Span<Vertex> CornersOf(in CornerRun run) => corners.AsSpan(run.First, run.Count);

    public ReadOnlySpan<CornerRun> Runs => runs.AsSpan(0, runCount);

    public ReadOnlySpan<CornerRun> RunsOf(int pass) => runs.AsSpan(runsOfPasses[pass].First, runsOfPasses[pass].Count);

    public void Build(DrawList list)
    {
        Count = 0;
        runCount = 0;
        var passes = list.Passes;
        var calls = list.Calls;
        if (runsOfPasses.Length < passes.Length)
            runsOfPasses = new (int, int)[passes.Length * 2];
        for (var i = 0; i < passes.Length; i++)
        {
            var first = runCount;
            foreach (ref readonly var call in calls.Slice(passes[i].FirstCall, passes[i].CallCount))
                if (!call.IsClipped || !call.Clip.IsEmpty)
                    Add(call, first);
            runsOfPasses[i] = (first, runCount - first);
        }
    }

    /// <summary>Lets go of the materials, so that what was drawn can be collected.</summary>
    public void Forget() => Array.Clear(runs, 0, runCount);

    void Add(in DrawCall call, int firstRunOfPass)
    {
        // Quads are drawn through a ready-made index list, which needs them to begin at a multiple of four.
        if (call.Topology == Topology.Quads)
            Count = (Count + 3) & ~3;
        var first = Count;
        Place(call.Mesh.Vertices.AsSpan(call.First, call.Count), call.World);

        if (runCount > firstRunOfPass)
        {
            ref var last = ref runs[runCount - 1];
            if (last.First + last.Count == first && Continues(last, call))
            {
                last.Count += call.Count;
                return;
            }
        }
        if (runCount == runs.Length)
            Array.Resize(ref runs, runCount * 2);
        runs[runCount++] = new CornerRun
        {
            Material = call.Material,
            Topology = call.Topology,
            First = first,
            Count = call.Count,
            Clip = call.Clip,
            IsClipped = call.IsClipped,
        };
    }

    void Place(ReadOnlySpan<Vertex> from, in Matrix4x4 world)
    {
        if (Count + from.Length > corners.Length)
            Array.Resize(ref corners, Math.Max(corners.Length * 2, Count + from.Length));
        var to = corners.AsSpan(Count, from.Length);
        from.CopyTo(to);
        if (!world.IsIdentity)
            foreach (ref var corner in to)
                corner.Position = Vector3.Transform(corner.Position, world);
        Count += from.Length;
    }

    static bool Continues(in CornerRun run, in DrawCall call)
        => run.Topology == call.Topology
            && run.IsClipped == call.IsClipped
            && (!run.IsClipped || run.Clip == call.Clip)
            && run.Material.DrawsLike(call.Material);
}
