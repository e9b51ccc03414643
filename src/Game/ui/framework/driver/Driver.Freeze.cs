using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Holds the picture: what was drawn last lies over all screens while they are rebuilt, so that nobody sees them half done. Or it lies
/// behind them, while the core draws nothing.
/// </summary>
public sealed partial class Driver
{
    /// <summary>Frames left and one more; 0 while nothing is held.</summary>
    int m_NotFlipCount;

    /// <summary>The frame whose picture is held.</summary>
    long heldSince;

    /// <summary>Changes of screens that wait.</summary>
    int changes;

    FramePicture? heldFrame;
    SceneObject? m_NotFlipObj;

    public int NotFlipCount => m_NotFlipCount;

    /// <summary>Holds the picture for some frames, or changes how many are left. The first picture stays.</summary>
    public bool BeginNotFlip(int count)
    {
        if (count < 1)
            return false;
        if (m_NotFlipCount == 0)
            heldSince = Runtime.Current.Clock.Frame;
        m_NotFlipCount = count + 1;
        return true;
    }

    public void EndNotFlip()
    {
        if (m_NotFlipObj != null)
            Glb.Wk.game_system?.ShowAboveScreens(true);
        m_NotFlipObj?.Destroy();
        m_NotFlipObj = null;
        m_NotFlipCount = 0;
    }

    public void CancelNotFlip()
    {
        if (m_NotFlipCount > 0)
            EndNotFlip();
    }

    public void SetNotFlip(int count)
    {
        if (!BeginNotFlip(count))
            CancelNotFlip();
    }

    /// <summary>A change of screens waits for the next frame. No key may lead elsewhere meanwhile, back neither.</summary>
    public static bool IsChanging => m_Main?.changes > 0;

    /// <summary>Holds the picture, refuses input for a frame and then runs the action, which changes screens.</summary>
    public void SetNotFlipWait(int count, Action? action)
    {
        SetFrameInteractable(false);
        SetNotFlip(count);
        StartTask(WaitAndRun(action));
    }

    IEnumerator<Wait> WaitAndRun(Action? action)
    {
        changes++;
        yield return Wait.NextFrame;
        changes--;
        if (IsLeaving)
            yield break;
        SetFrameInteractable(true);
        action?.Invoke();
    }

    /// <summary>Once a frame, before it is drawn. The frame of the request still shows itself.</summary>
    void CountNotFlip()
    {
        if (m_NotFlipCount == 0)
            return;
        if (--m_NotFlipCount == 0)
            EndNotFlip();
        else if (m_NotFlipObj == null && Runtime.Current.Clock.Frame > heldSince)
            ShowHeldFrame();
    }

    /// <summary>The picture has everything in it. What lies above the screens would be seen twice.</summary>
    void ShowHeldFrame()
    {
        m_NotFlipObj = ShowPicture("Not_Flip", heldFrame ??= FramePicture.Create()).Object;
        Glb.Wk.game_system?.ShowAboveScreens(false);
    }

    UiImage ShowPicture(string name, FramePicture picture)
    {
        var image = new SceneObject(name, root) { Layer = root.Layer }.Add<UiImage>();
        image.Sprite = picture.Take();
        image.IsHitTarget = false;
        (image.Rect.AnchorMin, image.Rect.AnchorMax) = (default, System.Numerics.Vector2.One);
        image.Rect.SizeDelta = default;
        return image;
    }

    // Behind the screens

    FramePicture? frameBehind;
    UiImage? pictureBehind;

    /// <summary>The picture as it is now stays behind all screens.</summary>
    public void KeepPictureBehind()
    {
        pictureBehind.OrNull()?.Object.Destroy();
        pictureBehind = ShowPicture("picture behind", frameBehind ??= FramePicture.Create());
        pictureBehind.Object.SiblingIndex = 0;
    }

    /// <summary>It fades for some frames, or is gone at once.</summary>
    public void LetPictureGo(int frames)
    {
        if (pictureBehind.OrNull() is { } picture)
            StartTask(FadePicture(picture, frames));
    }

    static IEnumerator<Wait> FadePicture(UiImage picture, int frames)
    {
        for (var left = frames - 1; left > 0; left--)
        {
            picture.Color = Color.White.WithAlpha((float)left / frames);
            yield return Wait.NextFrame;
        }
        picture.Object.Destroy();
    }

    void ExitNotFlip()
    {
        EndNotFlip();
        heldFrame?.Object.Destroy();
        frameBehind?.Object.Destroy();
        heldFrame = frameBehind = null;
    }
}
