using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What one screen shows: it finds the parts of the screen's template and sets them.</summary>
public abstract partial class ViewBase : Component
{
    readonly List<SceneObject> m_ObjList = [];

    public override int Order => FrameOrder.Views;

    /// <summary>Finds the parts of the template. None before the first step and after the end.</summary>
    public UiMapper? m_UiCache { get; private set; }

    /// <summary>The layer that the screen runs on.</summary>
    public int Layer { get; set; }

    // Handed to dialogs before their first step.
    public string DialogText = "", DialogSub = "";
    public string[] DialogSelect = [];

    /// <summary>The dialog appears without its fade.</summary>
    public bool DialogIsFadeNone;

    /// <summary>The dialog offers no way to close it.</summary>
    public bool DialogIsCloseNone;

    /// <summary>No darkness behind the dialog.</summary>
    public bool DialogNotShadow;

    /// <summary>Once, before the controller's first step.</summary>
    protected virtual void Initialize(UiMapper map) { }

    public virtual void DestroyBegin() { }

    protected virtual void DestroyEnd() { }

    /// <summary>The layer slept and is awake again.</summary>
    public virtual void WakeupEnd() { }

    public int GameObjectCount => m_ObjList.Count;

    /// <summary>Registers an object that others ask for by its place in the list.</summary>
    public void AddGameObject(SceneObject obj) => m_ObjList.Add(obj);

    public SceneObject? GetGameObject(int index) => (uint)index < (uint)m_ObjList.Count ? m_ObjList[index] : null;

    public UiRect? GetRectTransform(int index) => GetGameObject(index)?.Get<UiRect>();

    public bool IsActiveGameObject(int index) => GetGameObject(index)?.Active == true;

    /// <summary>Where a registered object lies in the picture; empty when it is not shown.</summary>
    public Rect GetScreenRect(int index, bool isReverseY)
        => IsActiveGameObject(index) && GetRectTransform(index) is { } rect ? GetScreenRect(rect, isReverseY) : default;

    /// <summary>
    /// Pixels of the picture with the lower left corner as origin, y up; reversed it counts from the top of the window
    /// rectangle.
    /// </summary>
    public static Rect GetScreenRect(UiRect rect, bool isReverseY)
    {
        var area = Driver.ToScreen(rect);
        return isReverseY ? area with { Y = Driver.WindowRect.Height - area.Bottom - 1 } : area;
    }

    protected sealed override void OnStart()
    {
        m_UiCache = UiMapper.Of(Object);
        Initialize(m_UiCache);
    }

    protected sealed override void OnDestroyed()
    {
        if (HasStarted)
            DestroyEnd();
        m_UiCache = null;
    }
}
