using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Holds all screens while any is shown: ten layers with one screen each, the highest for dialogs. The manager makes it
/// when the first screen opens and ends it after the last one. There is never more than one.
/// </summary>
public sealed partial class Driver : Component
{
    /// <summary>Layers for screens; the dialog layer comes after them.</summary>
    public const int LAYER_MAX = 9;

    public const int DialogLayer = LAYER_MAX;

    public const int AllLayerCount = LAYER_MAX + 1;

    /// <summary>Frames that the core waits after the last screen has gone.</summary>
    public const int END_WAIT_TIME = 5;

    /// <summary>The object layer of everything on a screen. The core's own layers are below 20.</summary>
    internal const int ObjectLayer = 21;

    static Driver? m_Main;

    UiGroup m_Frame = null!;
    UiImage m_OverlapImage = null!;
    SceneObject root = null!;

    static Driver() => Statics.OnReset(static () =>
    {
        m_Main = null;
        Camera = null;
        IsLeaving = false;
        m_LayerInfo.Clear();
        m_LayerList.Clear();
        LayerStackList.Clear();
        RootMask = null;
        m_Decision = null;
        m_RoREZEndWait = m_FrameCount = 0;
        FadeSpeed = 0;
        FadeSpd = 5;
        FadeSpdEnd = 8;
        PHASE_WAIT = 0;
        IsFadeInSelf = IsRunningFadeInSelf = KeyInputFlag = KeyInputLock = isKeyInputFlagChange = false;
        isMenuBack = IsCameraOff = m_isNextSelect = false;
        ClearAnswers();
    });

    public override int Order => FrameOrder.Driver;

    public static Driver? Instance => m_Main;

    public static SceneObject? m_MainObj => m_Main?.Object;

    /// <summary>Knows what the mouse has lit.</summary>
    public static UiPointers? Pointers => m_Main?.Object.Get<UiPointers>();

    /// <summary>Draws the screens, and nothing else.</summary>
    public static Camera? Camera { get; private set; }

    /// <summary>A driver exists, with or without a screen.</summary>
    public static new bool IsActive => m_Main != null;

    /// <summary>Some layer holds a screen, or is about to.</summary>
    public static bool IsRunning
    {
        get
        {
            foreach (var info in m_LayerInfo)
                if (info.IsRunning || info.IsFade)
                    return true;
            return false;
        }
    }

    /// <summary>All screens are on their way out: no other begins until the driver has gone.</summary>
    public static bool IsLeaving { get; internal set; }

    /// <summary>False: nothing of the screens is shown and none of them steps.</summary>
    public static new bool Enabled
    {
        set
        {
            if (m_Main != null)
                m_Main.Object.Active = value;
        }
    }

    /// <summary>Counts down while a driver steps; the core waits for its end.</summary>
    public static int m_RoREZEndWait { get; private set; }

    public static void RoREZEncWaitSet(int wait) => m_RoREZEndWait = wait;

    /// <summary>Ends the driver with the frame. Its camera leaves the picture with it.</summary>
    public static void Delete()
    {
        if (m_Main == null)
            return;
        m_Main.Object.Destroy();
        if (URP.UrpCameraStackApi.bCam != null)
            URP.UrpCameraStackApi.RemoveFromStack(null, Camera!);
    }

    /// <summary>The template's tree is complete when the driver is put on it.</summary>
    protected override void OnCreated()
    {
        if (m_Main != null)
        {
            Object.Destroy();
            return;
        }
        m_Main = this;
        Object.SetLayerOfTree(ObjectLayer);
        Camera = Object.Get<Camera>()!;
        Camera.LayerMask = 1u << ObjectLayer;
        root = Object.Find("Root")!;
        m_Frame = root.FindDeep("Frame")!.Get<UiGroup>()!;
        m_OverlapImage = root.FindDeep("Overlap")!.Get<UiImage>()!;
        canvas = Object.GetInTree<UiCanvas>(includeInactive: true)!;
        Runtime.Current.Display.Resized += Fit;
        MakeLayers(m_Frame.Object.Find("Layer")!);
        m_FrameCount = 0;
        Object.Add<InputFocus>();
        IsRunningFadeInSelf = false;
        SetRectTransformWindow(m_OverlapImage.Object);
        Fit();
    }

    protected override void OnFrame()
    {
        m_FrameCount++;
        canvas.LightsCursors = !KeyInputFlag;
        if (m_RoREZEndWait > 0)
            m_RoREZEndWait--;
    }

    protected override void OnAfterFrame() => CountNotFlip();

    protected override void OnDestroyed()
    {
        if (m_Main != this)
            return;
        Runtime.Current.Display.Resized -= Fit;
        ExitNotFlip();
        Parts.UiPattern.AllReleaseTexture();
        m_LayerInfo.Clear();
        m_LayerList.Clear();
        LayerStackList.Clear();
        m_Main = null;
        m_Decision = null;
        Camera = null;
        RootMask = null;
        IsLeaving = IsRunningFadeInSelf = false;
    }
}
