using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Who takes input, places on the window, and small values that screens share.</summary>
public sealed partial class Driver
{
    /// <summary>Frames since the last cursor appeared: everything that blinks goes by it.</summary>
    public static int m_FrameCount { get; private set; }

    public static int FrameCount => m_FrameCount;

    /// <summary>The player uses keys or a pad: cursors are shown. Follows the device that was used last.</summary>
    public static bool KeyInputFlag;

    /// <summary>Keeps <see cref="KeyInputFlag"/> on whatever the player uses.</summary>
    public static bool KeyInputLock;

    /// <summary><see cref="KeyInputFlag"/> changed in this frame.</summary>
    public static bool isKeyInputFlagChange;

    /// <summary>Frames that screens wait before they answer.</summary>
    public static int PHASE_WAIT;

    /// <summary>A screen closed itself back to a menu that the core draws; the core takes the mark away.</summary>
    public static bool isMenuBack;

    /// <summary>The host switched the camera off when the window lost its focus; the core switches it on again.</summary>
    public static bool IsCameraOff;

    /// <summary>A press outside a window began and has not left that area.</summary>
    public static bool m_isNextSelect;

    /// <summary>Cuts off what lies beyond the virtual screen, where the picture is larger.</summary>
    public static UiMask? RootMask { get; private set; }

    // Two pairs of a mark and a value that screens leave for the core. Reading the value takes the mark away.
    static int result, response;

    public static bool IsResult { get; private set; }

    public static bool IsResponse { get; private set; }

    public static int Result
    {
        get
        {
            IsResult = false;
            return result;
        }
        set => (result, IsResult) = (value, true);
    }

    public static int Response
    {
        get
        {
            IsResponse = false;
            return response;
        }
        set => (response, IsResponse) = (value, true);
    }

    static void ClearAnswers()
    {
        (result, response, DialogResult) = (0, 0, 0);
        IsResult = IsResponse = IsDialogEnd = false;
    }

    /// <summary>The whole picture, in pixels.</summary>
    public static Rect WindowRect => Runtime.Current.Display.Picture with { X = 0, Y = 0 };

    public static void FrameCountInit() => m_FrameCount = 0;

    /// <summary>Where a control lies in the picture: pixels from the lower left corner, y up.</summary>
    public static Rect ToScreen(UiRect rect)
    {
        var area = rect.OnPicture;
        return area with { Y = WindowRect.Height - area.Bottom };
    }

    public static string ChangeTextLine(string[] texts) => string.Join('\n', texts);

    public static void SetInteractable(int layer, bool interactable) => SetInteractable(LayerRoot(layer), interactable);

    public static void SetInteractable(SceneObject? obj, bool interactable)
    {
        if (obj?.Get<UiGroup>() is { } group)
            group.Interactable = group.TakesInput = interactable;
    }

    /// <summary>The same, and the special keys of a layer that is awake follow.</summary>
    public static void SetInteractable(SceneObject? obj, bool interactable, int layer)
    {
        SetInteractable(obj, interactable);
        if (!IsSleepLayer(layer))
            InputFocus.SetSpecialKeyDisable(layer, !interactable);
    }

    public static void SetInteractableOtherLayer(int layer, bool interactable)
    {
        for (var i = 0; i < m_LayerList.Count; i++)
            if (i != layer)
                SetInteractable(i, interactable);
    }

    /// <summary>Screens take or refuse input, and the dialog layer does the opposite.</summary>
    public static void SetInteractableNotDialogLayer(bool interactable)
    {
        for (var layer = 0; layer < LAYER_MAX; layer++)
            SetInteractable(LayerRoot(layer), interactable, layer);
        SetInteractable(DialogLayer, !interactable);
    }

    public static bool IsInteractable(int layer) => IsLayer(layer) && m_LayerList[layer].Interactable;

    public static bool IsFrameInteractable => m_Main?.m_Frame.Interactable == true;

    public static void SetFrameInteractable(bool interactable) => SetInteractable(m_Main?.m_Frame.Object, interactable);

    public static void SetFrameInteractable(bool interactable, int layer) => SetInteractable(m_Main?.m_Frame.Object, interactable, layer);

    public static void SetFrameActive(bool active)
    {
        if (m_Main != null)
            m_Main.m_Frame.Object.Active = active;
    }

    /// <summary>The layer holds anything at all.</summary>
    public static bool IsExistUi(int layer) => LayerRoot(layer)?.Children.Count > 0;

    /// <summary>
    /// Turns a picture behind a window into a catcher of taps outside it. The action runs at every release; it asks
    /// <see cref="m_isNextSelect"/> whether the tap stayed outside.
    /// </summary>
    public static void SetBorderOutTapArea(SceneObject obj, Action upAction)
    {
        m_isNextSelect = false;
        if (obj.Get<UiImage>() is { } image)
            image.IsHitTarget = true;
        (obj.Get<OutsideTap>() ?? obj.Add<OutsideTap>()).Released = upAction;
    }

    static UiRect? ScreenRect(int layer) => GetGameObject(layer)?.Get<UiRect>();

    public static void SetLayerOffsetX(int layer, float x)
    {
        if (ScreenRect(layer) is { } rect)
            rect.AnchoredPosition = rect.AnchoredPosition with { X = x };
    }

    public static void SetLayerOffsetY(int layer, float y)
    {
        if (ScreenRect(layer) is { } rect)
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };
    }

    public static void SetLayerOffset(int layer, float x, float y)
    {
        if (ScreenRect(layer) is { } rect)
            rect.AnchoredPosition = new Vector2(x, y);
    }

    public static void ClearLayerOffset(int layer) => SetLayerOffset(layer, 0, 0);
}

/// <summary>Reports presses and releases on the area around a window.</summary>
sealed class OutsideTap : Component, IPointerDown, IPointerUp, IPointerExit
{
    public Action? Released;

    public void OnPointerDown(Pointer pointer) => Driver.m_isNextSelect = true;

    public void OnPointerExit(Pointer pointer) => Driver.m_isNextSelect = false;

    public void OnPointerUp(Pointer pointer) => Released?.Invoke();
}
