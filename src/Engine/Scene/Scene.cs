/*
 * Keeps the roots, cameras, renderers and components of a scene and calls the components'
 * handlers. SceneObject passes a new component to Register, which sorts it into lists by the
 * handlers its class overrides, and StartNew, RunFrame and RunAfterFrame work through those lists.
 * These three share the working list "running", so none of them may be called from a handler that
 * another one is running. DestroyLater only queues; CarryOutDestruction works off the queue and
 * then clears ended components out of the lists.
 */
using System.Reflection;

namespace Valtena.Engine;

/// <summary>All scene objects of a running game, and the moments of a frame that their components take part in.</summary>
public sealed class Scene
{
    [Flags]
    enum Moments
    {
        None = 0,
        Start = 1,
        Frame = 2,
        AfterFrame = 4,
    }

    /// <summary>
    /// What MomentsOf found, by class. The answer depends on the class alone, so reflection is
    /// needed once for each and all scenes can share it.
    /// </summary>
    static readonly Dictionary<Type, Moments> momentsOfTypes = [];

    readonly List<Component> waitingForStart = [];
    readonly List<Component> everyFrame = [];
    readonly List<Component> afterFrame = [];
    readonly List<Component> all = [];
    readonly List<EngineObject> doomed = [];
    readonly List<Component> running = [];
    /// <summary>
    /// Set by DestroyComponent and cleared by ForgetDestroyed, so that a round in which no
    /// component ended skips the passes over the lists.
    /// </summary>
    bool listsHoldDestroyed;
    /// <summary>
    /// Counts registrations. The number becomes a component's Age, which settles ties of Order in
    /// StartNew.
    /// </summary>
    long age;

    internal List<SceneObject> Roots { get; } = [];

    public IReadOnlyList<SceneObject> RootObjects => Roots;

    internal List<Camera> Cameras { get; } = [];

    internal List<Renderer> Renderers { get; } = [];

    /// <summary>The first active object of that name, depth first; a name with "/" is a path from a root. Null when there is none.</summary>
    public SceneObject? Find(string name)
    {
        var slash = name.IndexOf('/');
        foreach (var root in Roots)
        {
            if (!root.ActiveInTree)
                continue;
            if (slash >= 0)
            {
                // For "menu/title" the slash is at 4: a root called "menu" is asked for "title".
                // SceneObject.Find also returns inactive objects, hence the test here; when it
                // fails, the search goes on with the next root.
                if (name.AsSpan(0, slash).SequenceEqual(root.Name) && root.Find(name[(slash + 1)..]) is { ActiveInTree: true } found)
                    return found;
            }
            else if (FindActive(root, name) is { } found)
                return found;
        }
        return null;
    }

    static SceneObject? FindActive(SceneObject from, string name)
    {
        // An inactive object hides its whole tree from the search, since nothing below it can be
        // active in the tree.
        if (!from.ActiveInTree || from.IsDestroyed)
            return null;
        if (from.Name == name)
            return from;
        foreach (var child in from.Children)
            if (FindActive(child, name) is { } found)
                return found;
        return null;
    }

    internal void Register(Component component)
    {
        component.Age = ++age;
        all.Add(component);
        if (component is Camera camera)
            Cameras.Add(camera);
        if (component is Renderer renderer)
            Renderers.Add(renderer);
        var moments = MomentsOf(component.GetType());
        // A class that does not override OnStart counts as started at once. Otherwise RunFrame and
        // RunAfterFrame would pass it over for good.
        if ((moments & Moments.Start) != 0)
            waitingForStart.Add(component);
        else
            component.HasStarted = true;
        if ((moments & Moments.Frame) != 0)
            InsertInOrder(everyFrame, component);
        if ((moments & Moments.AfterFrame) != 0)
            InsertInOrder(afterFrame, component);
    }

    /// <summary>
    /// Searches from the back and stops at the first entry whose Order is not greater, so equal
    /// orders keep the sequence of registration. With orders -10, 0, 5 in the list, a new 0 goes to
    /// index 2. A later change of Order does not move the component.
    /// </summary>
    static void InsertInOrder(List<Component> list, Component component)
    {
        var place = list.Count;
        while (place > 0 && list[place - 1].Order > component.Order)
            place--;
        list.Insert(place, component);
    }

    static Moments MomentsOf(Type type)
    {
        if (momentsOfTypes.TryGetValue(type, out var moments))
            return moments;
        // A failed lookup has left moments at None, so the flags add up from nothing.
        if (Overrides(type, nameof(Component.OnStart)))
            moments |= Moments.Start;
        if (Overrides(type, nameof(Component.OnFrame)))
            moments |= Moments.Frame;
        if (Overrides(type, nameof(Component.OnAfterFrame)))
            moments |= Moments.AfterFrame;
        return momentsOfTypes[type] = moments;
    }

    /// <summary>
    /// Reflection yields the most derived version of the method. If Component itself declares that
    /// one, no class below it has an override and the call can be spared.
    /// </summary>
    static bool Overrides(Type type, string method)
        => type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    /// <summary>First steps of everything that is active and has not started, in order, until nothing new turns up.</summary>
    internal void StartNew()
    {
        while (true)
        {
            running.Clear();
            // Backwards, so that RemoveAt shifts only entries already looked at. The reversed
            // sequence does no harm, as the sort below sets it anew.
            for (var i = waitingForStart.Count - 1; i >= 0; i--)
            {
                if (!waitingForStart[i].IsActive)
                    continue;
                running.Add(waitingForStart[i]);
                waitingForStart.RemoveAt(i);
            }
            if (running.Count == 0)
                return;
            // List.Sort may swap equal entries, so Age decides between components of the same
            // Order.
            running.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Age.CompareTo(b.Age));
            // A start handler may end others: they are asked again just before their turn.
            for (var i = 0; i < running.Count; i++)
            {
                var component = running[i];
                if (component.IsDestroyed)
                    continue;
                if (!component.IsActive)
                {
                    // Switched off by an earlier handler of this round: it waits again, and a
                    // later round takes it once it is active.
                    waitingForStart.Add(component);
                    continue;
                }
                component.HasStarted = true;
                component.OnStart();
            }
        }
    }

    internal void RunFrame()
    {
        running.Clear();
        // Walks a copy, because a handler may add components and so change everyFrame, which would
        // break the foreach. What is added now gets its first frame in the next call.
        running.AddRange(everyFrame);
        foreach (var component in running)
            if (component.HasStarted && component.IsActive)
                component.OnFrame();
        running.Clear();
    }

    internal void RunAfterFrame()
    {
        running.Clear();
        running.AddRange(afterFrame);
        foreach (var component in running)
            if (component.HasStarted && component.IsActive)
                component.OnAfterFrame();
        running.Clear();
    }

    internal void TellPause(bool paused)
    {
        // A copy, as handlers may register components. HasStarted is not asked, so a component can
        // hear of a pause before its OnStart.
        foreach (var component in all.ToArray())
            if (component.IsActive)
                component.OnPause(paused);
    }

    internal void TellFocus(bool focused)
    {
        foreach (var component in all.ToArray())
            if (component.IsActive)
                component.OnFocus(focused);
    }

    internal void DestroyLater(EngineObject thing)
    {
        if (!thing.IsDestroyed && !doomed.Contains(thing))
            doomed.Add(thing);
    }

    internal void CarryOutDestruction()
    {
        // Destruction handlers may doom more.
        for (var i = 0; i < doomed.Count; i++)
            Destroy(doomed[i]);
        doomed.Clear();
        // Destroy called directly sets the flag too, so its leftovers stay in the lists until this
        // point.
        if (listsHoldDestroyed)
            ForgetDestroyed();
    }

    /// <summary>Once for all that ended since the last time: a screen has thousands of components.</summary>
    void ForgetDestroyed()
    {
        listsHoldDestroyed = false;
        all.RemoveAll(static component => component.IsDestroyed);
        waitingForStart.RemoveAll(static component => component.IsDestroyed);
        everyFrame.RemoveAll(static component => component.IsDestroyed);
        afterFrame.RemoveAll(static component => component.IsDestroyed);
        Cameras.RemoveAll(static component => component.IsDestroyed);
        Renderers.RemoveAll(static component => component.IsDestroyed);
    }

    internal void Destroy(EngineObject thing)
    {
        if (thing.IsDestroyed)
            return;
        switch (thing)
        {
            case SceneObject tree:
                DestroyTree(tree);
                // Comes after DestroyTree, so handlers still find the tree in its place among its
                // siblings.
                tree.DetachForDestruction();
                break;
            case Component component:
                DestroyComponent(component);
                component.Object.Remove(component);
                break;
        }
    }

    /// <summary>
    /// Ends an object's own components before its children, and marks the object last. Both loops
    /// go by index and read Count anew, so what a handler appends is ended as well.
    /// </summary>
    void DestroyTree(SceneObject tree)
    {
        for (var i = 0; i < tree.Components.Count; i++)
            DestroyComponent(tree.Components[i]);
        for (var i = 0; i < tree.Children.Count; i++)
            DestroyTree(tree.Children[i]);
        tree.IsDestroyed = true;
    }

    /// <summary>
    /// OnDisabled comes before OnDestroyed, and only for a component that was active. IsDestroyed
    /// is set after both, so the component still counts as existing inside its handlers.
    /// </summary>
    void DestroyComponent(Component component)
    {
        if (component.IsDestroyed)
            return;
        if (component.WasActive)
        {
            component.WasActive = false;
            component.OnDisabled();
        }
        component.OnDestroyed();
        component.IsDestroyed = true;
        Runtime.Current.Tasks.StopAll(component);
        listsHoldDestroyed = true;
    }
}
