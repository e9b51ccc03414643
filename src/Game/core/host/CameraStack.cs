using Valtena.Engine;

namespace URP;

/// <summary>Makes a camera the beginning of a picture, or a layer over another one's.</summary>
public static class UrpCameraApi
{
    public static void SetAsBase(Camera? cam) => Check(cam).IsOverlay = false;

    public static void SetAsOverlay(Camera? cam) => Check(cam).IsOverlay = true;

    internal static Camera Check(Camera? cam) => cam ?? throw new ArgumentNullException(nameof(cam));
}

/// <summary>
/// The order of the cameras over a base camera. Operations without a base camera mean the one that was added to last.
/// </summary>
public static class UrpCameraStackApi
{
    /// <summary>The base camera of the last <see cref="AddToStack"/>.</summary>
    public static Camera? bCam { get; private set; }

    /// <summary>Puts a camera on top. Another base camera than before takes the place of the old one, whose stack is emptied.</summary>
    public static void AddToStack(Camera? baseCam, Camera? overlayCam)
    {
        baseCam ??= bCam;
        if (bCam != null && bCam != baseCam)
            ClearStack(bCam);
        bCam = baseCam;
        ArgumentNullException.ThrowIfNull(baseCam);
        ArgumentNullException.ThrowIfNull(overlayCam);
        if (baseCam == overlayCam)
            throw new ArgumentException("baseCam and overlayCam are the same camera.");
        baseCam.IsOverlay = false;
        overlayCam.IsOverlay = true;
        if (!baseCam.Stack.Contains(overlayCam))
            baseCam.Stack.Add(overlayCam);
    }

    /// <summary>Puts a camera directly over another one of the stack; on top when that one is not there.</summary>
    public static void InsertToStack(Camera? baseCam, Camera? targetCam, Camera? addCam)
    {
        baseCam = UrpCameraApi.Check(baseCam ?? bCam);
        UrpCameraApi.SetAsOverlay(addCam);
        var target = targetCam == null ? -1 : baseCam.Stack.IndexOf(targetCam);
        baseCam.Stack.Insert(target < 0 ? baseCam.Stack.Count : target + 1, addCam!);
        addCam!.Viewport = baseCam.Viewport;
    }

    public static void RemoveFromStack(Camera? baseCam, Camera overlayCam) => UrpCameraApi.Check(baseCam ?? bCam).Stack.Remove(overlayCam);

    public static void ClearStack(Camera? baseCam) => UrpCameraApi.Check(baseCam).Stack.Clear();
}
