namespace Valtena.Engine;

/// <summary>Walks the cameras in their order and lets the renderers that each one sees write the draw list.</summary>
sealed class FrameDrawing
{
    readonly List<Camera> cameras = [];
    readonly List<Renderer> renderers = [];

    public void Collect(Scene scene, DrawList list)
    {
        cameras.Clear();
        foreach (var camera in scene.Cameras)
            if (!camera.IsOverlay && camera.IsActive)
                Insert(camera);

        renderers.Clear();
        foreach (var renderer in scene.Renderers)
            if (renderer.IsActive)
                renderers.Add(renderer);
        renderers.Sort(static (a, b) =>
            a.SortingGroup != b.SortingGroup ? a.SortingGroup.CompareTo(b.SortingGroup)
            : a.SortingOrder != b.SortingOrder ? a.SortingOrder.CompareTo(b.SortingOrder)
            : a.Age.CompareTo(b.Age));

        foreach (var camera in cameras)
        {
            Draw(camera, list);
            foreach (var overlay in camera.Stack)
                if (overlay.Exists() && overlay.IsActive)
                    Draw(overlay, list);
        }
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
        list.BeginPass(camera.Target, camera.Viewport, camera.ViewProjection, camera.Clear, camera.ClearColor);
        foreach (var renderer in renderers)
            if ((camera.LayerMask >> renderer.Object.Layer & 1) != 0)
                renderer.Draw(list, camera);
    }
}
