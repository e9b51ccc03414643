namespace Valtena.Engine.Ui;

/// <summary>An element class that can be bound to a part of a template.</summary>
public interface IMappedElement
{
    void Initialize(UiMapper mapper);
}

/// <summary>
/// Finds the named parts of a template. A path ("HPbar/number_TEXT1") matches the tail of a node's chain of names at any
/// depth below the mapper's object; only a leading "./" pins it to the direct children. With several matches the first in
/// depth-first order counts; inactive nodes are found.
/// </summary>
public sealed class UiMapper : Component
{
    /// <summary>A mapper over a sub-tree, made on demand.</summary>
    public static UiMapper Of(SceneObject root) => throw new NotImplementedException();

    public SceneObject Root => Object;

    /// <summary>Throws with the names of template and path when there is none.</summary>
    public SceneObject Get(string path) => throw new NotImplementedException();

    /// <summary>The component at a path; throws as <see cref="Get(string)"/> does.</summary>
    public T Get<T>(string path) where T : class => throw new NotImplementedException();

    /// <summary>For optional parts. Cheap when there is none.</summary>
    public SceneObject? TryFind(string path) => throw new NotImplementedException();

    public T? TryFind<T>(string path) where T : class => throw new NotImplementedException();

    /// <summary>Adds every object at a path, in depth-first order.</summary>
    public void FindAll(string path, List<SceneObject> into) => throw new NotImplementedException();

    /// <summary>A new element bound to the part at a path.</summary>
    public T GetElement<T>(string path) where T : IMappedElement, new() => throw new NotImplementedException();

    public UiMapper GetMapper(string path) => Of(Get(path));

    /// <summary>Notices objects that were added since: copies become findable only then.</summary>
    public void Rebuild() => throw new NotImplementedException();
}

/// <summary>Copies of a template element beside it, named "X(Clone)", in creation order.</summary>
public sealed class UiCopies<T>(T template, UiMapper place) where T : IMappedElement, new()
{
    public T Template => template;

    public UiMapper Place => place;

    /// <summary>Removes earlier copies and opens an edit. Dispose it to close, also when something fails in between.</summary>
    public Edit OpenCleared() => throw new NotImplementedException();

    public sealed class Edit : IDisposable
    {
        public T Create() => throw new NotImplementedException();

        public void Dispose() => throw new NotImplementedException();
    }
}

/// <summary>
/// A vertical list that makes rows only for the entries in view and uses them again while scrolling. An entry's
/// initializer runs at every binding, with the row that will show it and the entry's number.
/// </summary>
public sealed class UiRecyclingList<T> where T : IMappedElement, new()
{
    public UiRecyclingList(UiScrollView view, SceneObject rowTemplate) => throw new NotImplementedException();

    public int Count => throw new NotImplementedException();

    /// <summary>Replaces all entries.</summary>
    public void SetEntries(int count, Action<T, int> initializer) => throw new NotImplementedException();

    /// <summary>Calls back for every row that exists now, with its entry's number.</summary>
    public void VisitRows(Action<T, int> visit) => throw new NotImplementedException();

    /// <summary>Binds the visible rows again.</summary>
    public void Refresh() => throw new NotImplementedException();

    public void Destroy() => throw new NotImplementedException();
}
