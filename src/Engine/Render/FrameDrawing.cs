using System.Numerics;

namespace Valtena.Engine;

/// <summary>Walks the cameras in their order and lets the renderers that each one sees write the draw list.</summary>
sealed class FrameDrawing
{
    readonly List<Camera> cameras = [];
    readonly List<Renderer> renderers = [];

    /// <summary>Where lenses are among the renderers.</summary>
    readonly List<int> lenses = [];

    public void Collect(Scene scene, DrawList list)
    {
        cameras.Clear();
        foreach (var camera in scene.Cameras)
            if (!camera.IsOverlay && camera.IsActive)
                Insert(camera);

        renderers.Clear();
        foreach (var renderer in scene.Renderers)
            if (renderer.IsActive)
            {
                renderer.Group = GroupOf(renderer.Object);
                renderers.Add(renderer);
            }
        renderers.Sort(static (a, b) =>
        {
            if (a.Group == b.Group)
                return ComparePlaces(a.SortingLine, a.SortingOrder, a.Age, b.SortingLine, b.SortingOrder, b.Age);
            var (lineOfA, orderOfA, ageOfA) = a.Group is { } groupOfA ? (groupOfA.Line, groupOfA.SortingOrder, groupOfA.Age) : (a.SortingLine, a.SortingOrder, a.Age);
            var (lineOfB, orderOfB, ageOfB) = b.Group is { } groupOfB ? (groupOfB.Line, groupOfB.SortingOrder, groupOfB.Age) : (b.SortingLine, b.SortingOrder, b.Age);
            return ComparePlaces(lineOfA, orderOfA, ageOfA, lineOfB, orderOfB, ageOfB);
        });

        lenses.Clear();
        for (var i = 0; i < renderers.Count; i++)
            if (renderers[i] is Lens)
                lenses.Add(i);

        foreach (var camera in cameras)
        {
            Draw(camera, list);
            foreach (var overlay in camera.Stack)
                if (overlay.Exists() && overlay.IsActive)
                    Draw(overlay, list);
        }
    }

    /// <summary>Lenses have no line for their depth as figures do: of those with equal places the one farthest from the camera bends first.</summary>
    void SortLenses(Vector3 eye)
    {
        for (var next = 1; next < lenses.Count; next++)
            for (var i = next; i > 0 && IsNearer(renderers[lenses[i - 1]], renderers[lenses[i]], eye); i--)
                (renderers[lenses[i - 1]], renderers[lenses[i]]) = (renderers[lenses[i]], renderers[lenses[i - 1]]);
    }

    static bool IsNearer(Renderer lens, Renderer other, Vector3 eye)
    {
        if (lens.Group != other.Group || lens.SortingLine != other.SortingLine || lens.SortingOrder != other.SortingOrder)
            return false;
        float distance = Vector3.DistanceSquared(eye, lens.Transform.Position), otherDistance = Vector3.DistanceSquared(eye, other.Transform.Position);
        return distance < otherDistance || (distance == otherDistance && lens.Age > other.Age);
    }

    static int ComparePlaces(int lineOfA, int orderOfA, long ageOfA, int lineOfB, int orderOfB, long ageOfB)
        => lineOfA != lineOfB ? lineOfA.CompareTo(lineOfB)
            : orderOfA != orderOfB ? orderOfA.CompareTo(orderOfB)
            : ageOfA.CompareTo(ageOfB);

    static SortingGroup? GroupOf(SceneObject? thing)
    {
        for (; thing != null; thing = thing.Parent)
            if (thing.Get<SortingGroup>() is { Enabled: true } group)
                return group;
        return null;
    }

    void Insert(Camera camera)
    {
        var place = cameras.Count;
        while (place > 0 && cameras[place - 1].Depth > camera.Depth)
            place--;
        cameras.Insert(place, camera);
    }

    void Draw(Camera camera, DrawList list)
    {
        camera.TellBeforeDraw();
        if (lenses.Count > 1)
            SortLenses(camera.Transform.Position);
        list.BeginPass(camera.Target, camera.Viewport, camera.ViewProjection, camera.Clear, camera.ClearColor);
        foreach (var renderer in renderers)
            if ((camera.LayerMask >> renderer.Object.Layer & 1) != 0)
            {
                var first = list.Calls.Length;
                renderer.Draw(list, camera);
                camera.Fog?.Cover(list, first);
            }
    }
}
