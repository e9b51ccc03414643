using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>Finds what lies topmost at a place, in the reverse of the order in which it is drawn.</summary>
static class HitTest
{
    public static SceneObject? Find(Scene scene, Vector2 pixel)
    {
        SceneObject? found = null;
        UiCanvas? foundOn = null;
        foreach (var renderer in scene.Renderers)
        {
            if (renderer is not UiCanvas { IsActive: true } canvas || DrawnBy(scene, canvas) < 0 || (foundOn != null && !IsAbove(scene, canvas, foundOn)))
                continue;
            if (Find(canvas.Object, canvas.FromPicture(pixel), null) is { } hit)
                (found, foundOn) = (hit, canvas);
        }
        return found;
    }

    static SceneObject? Find(SceneObject thing, Vector2 point, Rect? window)
    {
        if (thing.Rect == null)
            return null;
        var inner = window;
        foreach (var component in thing.ComponentList)
            if (component is UiGroup { Enabled: true, TakesInput: false })
                return null;
            else if (component is UiMask { Enabled: true } mask)
                inner = mask.Cut(window);
        if (inner is not { IsEmpty: true })
            for (var i = thing.ChildList.Count - 1; i >= 0; i--)
                if (thing.ChildList[i] is { Active: true, IsDestroyed: false } child && Find(child, point, inner) is { } found)
                    return found;
        if (window?.Contains(point) == false)
            return null;
        foreach (var component in thing.ComponentList)
            if (component is UiGraphic { Enabled: true, IsHitTarget: true } graphic && graphic.IsHit(point))
                return thing;
        return null;
    }

    static bool IsAbove(Scene scene, UiCanvas a, UiCanvas b)
    {
        var (cameraOfA, cameraOfB) = (DrawnBy(scene, a), DrawnBy(scene, b));
        return cameraOfA != cameraOfB ? cameraOfA > cameraOfB
            : a.SortingLine != b.SortingLine ? a.SortingLine > b.SortingLine
            : a.SortingOrder != b.SortingOrder ? a.SortingOrder > b.SortingOrder
            : a.Age > b.Age;
    }

    /// <summary>How late in a frame the last camera that sees a canvas draws; -1 when none shows it.</summary>
    static int DrawnBy(Scene scene, UiCanvas canvas)
    {
        var latest = -1;
        foreach (var camera in scene.Cameras)
        {
            if (camera.IsOverlay || !camera.IsActive)
                continue;
            if (Sees(camera, canvas))
                latest = Math.Max(latest, Turn(scene, camera) * 1000);
            for (var i = 0; i < camera.Stack.Count; i++)
                if (camera.Stack[i].Exists() && camera.Stack[i].IsActive && Sees(camera.Stack[i], canvas))
                    latest = Math.Max(latest, Turn(scene, camera) * 1000 + i + 1);
        }
        return latest;
    }

    static bool Sees(Camera camera, UiCanvas canvas) => camera.Target == null && (camera.LayerMask >> canvas.Object.Layer & 1) != 0;

    /// <summary>How many cameras draw before this one.</summary>
    static int Turn(Scene scene, Camera camera)
    {
        var before = 0;
        foreach (var other in scene.Cameras)
            if (!other.IsOverlay && other.IsActive && (other.Depth < camera.Depth || (other.Depth == camera.Depth && other.Age < camera.Age)))
                before++;
        return before;
    }
}
