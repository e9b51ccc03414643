using Valtena.Engine.Ui;

namespace Valtena.Engine;

/// <summary>A named node of the scene: a place, children in drawing order, and components.</summary>
public sealed class SceneObject : EngineObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool active = true;

    /// <summary>Creates an object in the running scene.</summary>
    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Scene = Runtime.Current.Scene;
        Transform = new Transform(this);
        Parent = parent;
        ActiveInTree = parent?.ActiveInTree ?? true;
        (parent?.children ?? Scene.Roots).Add(this);
    }

    public Scene Scene { get; }

    public Transform Transform { get; }

    /// <summary>Number 0 to 31 by which cameras choose what they draw. Layer 20 is drawn by no camera.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>The same list, for walking it without allocating.</summary>
    internal List<SceneObject> ChildList => children;

    /// <summary>The object's rectangle when it is a control on a screen.</summary>
    internal UiRect? Rect { get; set; }

    public IReadOnlyList<Component> Components => components;

    internal List<Component> ComponentList => components;

    /// <summary>The object's own flag; it may still be inactive because of a parent.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            SpreadActivity(Parent?.ActiveInTree ?? true);
        }
    }

    public bool ActiveInTree { get; private set; }

    /// <summary>Place among the siblings. Later siblings are drawn over earlier ones.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            Siblings.Remove(this);
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            Rect?.MarkOrder();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? Scene.Roots;

    /// <summary>Moves this tree below another object, by default keeping its local place.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        for (var above = parent; above != null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"'{Name}' cannot become a child of its own tree");
        var place = Transform.World;
        var placeOnCanvas = Rect?.LeaveParent();
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        if (keepWorldPlace)
            Transform.PlaceInWorld(place);
        else
            Transform.Touch();
        Rect?.JoinParent(keepWorldPlace ? placeOnCanvas : null);
        SpreadActivity(parent?.ActiveInTree ?? true);
    }

    /// <summary>Sets the layer of this object and everything below it, inactive objects too.</summary>
    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (var child in children)
            child.SetLayerOfTree(layer);
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Puts a new component on this object. Its creation handler runs before this call returns.</summary>
    public Component Add(Component component)
    {
        if (IsDestroyed)
            throw new InvalidOperationException($"'{Name}' is destroyed");
        component.Object = this;
        if (component.Name.Length == 0)
            component.Name = Name;
        components.Add(component);
        Scene.Register(component);
        component.OnCreated();
        component.TellActivity();
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted && !component.IsDestroyed)
                return wanted;
        return null;
    }

    /// <summary>The first such component on this object or below it, depth first.</summary>
    public T? GetInTree<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.GetInTree<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Adds every such component on this object and below it to a list, depth first.</summary>
    public void CollectInTree<T>(List<T> into, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInTree)
            return;
        foreach (var component in components)
            if (component is T wanted && !component.IsDestroyed)
                into.Add(wanted);
        foreach (var child in children)
            child.CollectInTree(into, includeInactive);
    }

    /// <summary>Follows a path of names ("window/title") from this object's children. Inactive objects are found.</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            SceneObject? next = null;
            foreach (var child in found.children)
                if (!child.IsDestroyed && name.SequenceEqual(child.Name))
                {
                    next = child;
                    break;
                }
            if (next == null)
                return null;
            found = next;
        }
        return found;
    }

    /// <summary>The first object of that name below this one, depth first. Inactive objects are found.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in children)
        {
            if (!child.IsDestroyed && child.Name == name)
                return child;
            if (child.FindDeep(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Copies this tree, inactive objects included, as "name(Clone)".</summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var map = new CopyMap();
        var added = new List<Component>();
        var copy = CopyTree(Name + "(Clone)", parent, map, added);
        foreach (var component in added)
            component.OnCopied(map);
        foreach (var component in added)
        {
            Scene.Register(component);
            component.OnCreated();
            component.TellActivity();
        }
        return copy;
    }

    /// <summary>Destroys the tree at the end of the frame. Until then it stays as it is.</summary>
    public void Destroy() => Scene.DestroyLater(this);

    /// <summary>Destroys the tree inside this call.</summary>
    public void DestroyNow() => Scene.Destroy(this);

    SceneObject CopyTree(string name, SceneObject? parent, CopyMap map, List<Component> added)
    {
        var copy = new SceneObject(name, parent) { Layer = Layer };
        copy.Transform.CopyFrom(Transform);
        copy.active = active;
        copy.ActiveInTree = active && (parent?.ActiveInTree ?? true);
        map.Add(this, copy);
        foreach (var component in components)
        {
            if (component.IsDestroyed)
                continue;
            var twin = component.CopyOnto(copy);
            copy.components.Add(twin);
            map.Add(component, twin);
            added.Add(twin);
        }
        foreach (var child in children)
            if (!child.IsDestroyed)
                child.CopyTree(child.Name, copy, map, added);
        return copy;
    }

    void SpreadActivity(bool parentIsActive)
    {
        var now = active && parentIsActive;
        if (now == ActiveInTree)
            return;
        ActiveInTree = now;
        // By index: a handler may add or remove components and children.
        for (var i = 0; i < components.Count; i++)
            components[i].TellActivity();
        for (var i = 0; i < children.Count; i++)
            children[i].SpreadActivity(now);
    }

    internal void DetachForDestruction()
    {
        if (Parent is { IsDestroyed: true })
            return; // the whole parent goes
        Siblings.Remove(this);
    }

    internal void Remove(Component component) => components.Remove(component);
}
