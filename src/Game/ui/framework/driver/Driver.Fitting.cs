using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Fits the screens into the picture, also while the player changes the size of the window.</summary>
public sealed partial class Driver
{
    /// <summary>Units that the mask shows beyond the virtual screen.</summary>
    const float MaskMargin = 4;

    readonly List<UiRect> covers = [];

    UiCanvas canvas = null!;

    void Fit()
    {
        SetCanvasScaler(Bridge.ScreenWidth, Bridge.ScreenHeight);
        SetMask();
        foreach (var cover in covers)
            if (cover.Exists())
                Cover(cover);
    }

    /// <summary>Has a control cover the virtual screen, also when that gets another shape.</summary>
    public static void SetRectTransformWindow(SceneObject obj)
    {
        if (obj.Get<UiRect>() is not { } rect)
            return;
        Cover(rect);
        m_Main?.covers.RemoveAll(static cover => !cover.Exists());
        m_Main?.covers.Add(rect);
    }

    /// <summary>It reaches a unit beyond the screen, lest rounding leave a line free at the edge.</summary>
    static void Cover(UiRect rect)
    {
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f);
        rect.AnchoredPosition = default;
        rect.SizeDelta = new Vector2(Bridge.ScreenWidth + 2, Bridge.ScreenHeight + 2);
    }

    /// <summary>Gives the canvas the virtual screen's units in the shape of the picture.</summary>
    void SetCanvasScaler(float width, float height)
    {
        var picture = Runtime.Current.Display.Picture;
        if (picture.Width <= picture.Height)
            height = picture.Height / picture.Width * width;
        else if (Bridge.ScreenOffsetX != 0)
            width = picture.Width / picture.Height * height;
        canvas.ReferenceSize = new Vector2(width, height);
        canvas.Match = picture.Width < picture.Height ? 0 : 1;
    }

    /// <summary>A picture of another shape than the virtual screen shows nothing beyond it.</summary>
    void SetMask()
    {
        var picture = Runtime.Current.Display.Picture;
        var units = canvas.ReferenceSize;
        var isSameShape = (int)(units.X / units.Y * 10000) == (int)(picture.Width / picture.Height * 10000);
        if (isSameShape)
        {
            if (RootMask != null)
                RootMask.Insets = new Vector4(-MaskMargin);
            return;
        }
        RootMask ??= root.Get<UiMask>() ?? root.Add<UiMask>();
        var beyond = (canvas.Size - units) / 2;
        RootMask.Insets = canvas.Match == 1
            ? new Vector4(beyond.X, 0, beyond.X, 0) - new Vector4(MaskMargin)
            : new Vector4(0, beyond.Y, 0, beyond.Y) - new Vector4(MaskMargin);
    }
}
