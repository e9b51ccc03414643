namespace Valtena.Engine;

/// <summary>
/// A piece of behaviour on a scene object. Override the moments you need; the scene only visits components
/// that override a moment, so an empty component costs nothing.
/// </summary>
public abstract class Component : EngineObject
{
    bool enabled = true;

    public SceneObject Object { get; internal set; } = null!;

    public Transform Transform => Object.Transform;

    /// <summary>Components with a lower number run earlier in each step of a frame. Fixed per class.</summary>
    public virtual int Order => 0;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            TellActivity();
        }
    }

    /// <summary>Enabled, and so is every object up to the root.</summary>
    public bool IsActive => enabled && !IsDestroyed && Object.ActiveInTree;

    /// <summary><see cref="OnStart"/> was called.</summary>
    public bool HasStarted { get; internal set; }

    internal long Age;
    internal bool WasActive;
    internal List<FrameTask>? Tasks;

    /// <summary>Runs inside the call that creates the component.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>Runs once, later than creation and before the first <see cref="OnFrame"/>.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnFrame() { }

    protected internal virtual void OnAfterFrame() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>The window was minimised (true) or came back (false).</summary>
    protected internal virtual void OnPause(bool paused) { }

    protected internal virtual void OnFocus(bool focused) { }

    /// <summary>
    /// Runs on the copy when a tree is copied. Every field was taken over as it is: replace references into the
    /// copied tree with <paramref name="map"/> and give the copy lists and meshes of its own.
    /// </summary>
    protected internal virtual void OnCopied(CopyMap map) { }

    /// <summary>Starts a task that ends with this component. Its first part runs at once, inside this call.</summary>
    public FrameTask StartTask(IEnumerator<Wait> steps) => Runtime.Current.Tasks.Start(this, steps);

    public void StopTasks() => Runtime.Current.Tasks.StopAll(this);

    public void Destroy() => Object.Scene.DestroyLater(this);

    internal void TellActivity()
    {
        var active = IsActive;
        if (active == WasActive)
            return;
        WasActive = active;
        if (active)
            OnEnabled();
        else
            OnDisabled();
    }

    internal Component CopyOnto(SceneObject target)
    {
        var copy = (Component)MemberwiseClone();
        copy.Object = target;
        copy.Tasks = null;
        copy.HasStarted = false;
        copy.WasActive = false;
        return copy;
    }
}

/// <summary>Leads from the objects of a copied tree to their copies.</summary>
public sealed class CopyMap
{
    readonly Dictionary<EngineObject, EngineObject> copies = [];

    internal void Add(EngineObject original, EngineObject copy) => copies[original] = copy;

    /// <summary>The copy of something inside the tree; things outside it are answered as they are.</summary>
    public T? Of<T>(T? original) where T : EngineObject
        => original != null && copies.TryGetValue(original, out var copy) ? (T)copy : original;
}
