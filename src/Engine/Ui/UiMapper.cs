namespace Valtena.Engine.Ui;

/// <summary>An element class that can be bound to a part of a template.</summary>
public interface IMappedElement
{
    /// <summary>The part that the element was bound to.</summary>
    UiMapper Mapper { get; }

    void Initialize(UiMapper mapper);
}

/// <summary>An element that shows other entries in turn, such as a row of a long list.</summary>
public interface IReusedElement : IMappedElement
{
    /// <summary>The element begins to show an entry.</summary>
    void Activate();

    /// <summary>It went out of view. Always one call for each <see cref="Activate"/>.</summary>
    void Deactivate();
}

/// <summary>
/// Finds the named parts of a template. A path ("HPbar/number_TEXT1") matches the tail of a node's chain of names at any
/// depth below the mapper's object; only a leading "./" pins it to the direct children. With several matches the first in
/// depth-first order counts; inactive nodes are found.
/// </summary>
public sealed class UiMapper : Component
{
    /// <summary>Everything below the object, depth first. Null until the next lookup.</summary>
    SceneObject[]? parts;

    /// <summary>A mapper over a sub-tree, made on demand.</summary>
    public static UiMapper Of(SceneObject root) => root.Get<UiMapper>() ?? root.Add<UiMapper>();

    public SceneObject Root => Object;

    /// <summary>Throws with the names of template and path when there is none.</summary>
    public SceneObject Get(string path) => TryFind(path) ?? throw Missing("part", path);

    /// <summary>The component at a path; throws as <see cref="Get(string)"/> does.</summary>
    public T Get<T>(string path) where T : class => TryFind<T>(path) ?? throw Missing(typeof(T).Name, path);

    /// <summary>For optional parts. Cheap when there is none.</summary>
    public SceneObject? TryFind(string path)
    {
        var wanted = new Path(path);
        foreach (var part in Parts())
            if (wanted.LeadsTo(part, Object))
                return part;
        return null;
    }

    /// <summary>The component at the first place of that path that has one.</summary>
    public T? TryFind<T>(string path) where T : class
    {
        var wanted = new Path(path);
        foreach (var part in Parts())
            if (wanted.LeadsTo(part, Object) && part.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Adds every object at a path, in depth-first order.</summary>
    public void FindAll(string path, List<SceneObject> into)
    {
        var wanted = new Path(path);
        foreach (var part in Parts())
            if (wanted.LeadsTo(part, Object))
                into.Add(part);
    }

    /// <summary>A new element bound to the part at a path.</summary>
    public T GetElement<T>(string path) where T : IMappedElement, new()
    {
        var element = new T();
        element.Initialize(GetMapper(path));
        return element;
    }

    public UiMapper GetMapper(string path) => Of(Get(path));

    /// <summary>Notices objects that were added since: copies become findable only then.</summary>
    public void Rebuild() => parts = null;

    protected internal override void OnCopied(CopyMap map) => parts = null;

    SceneObject[] Parts()
    {
        if (parts == null)
        {
            parts = new SceneObject[Count(Object)];
            var place = 0;
            Collect(Object, ref place);
        }
        return parts;
    }

    static int Count(SceneObject tree)
    {
        var count = tree.Children.Count;
        for (var i = 0; i < tree.Children.Count; i++)
            count += Count(tree.Children[i]);
        return count;
    }

    void Collect(SceneObject tree, ref int place)
    {
        for (var i = 0; i < tree.Children.Count; i++)
        {
            parts![place++] = tree.Children[i];
            Collect(tree.Children[i], ref place);
        }
    }

    KeyNotFoundException Missing(string what, string path)
    {
        var place = Object.Name;
        for (var above = Object.Parent; above != null; above = above.Parent)
            place = $"{above.Name}/{place}";
        return new KeyNotFoundException($"'{place}' has no {what} at '{path}'");
    }

    /// <summary>A path cut for comparing from its end, without copying any text.</summary>
    readonly ref struct Path
    {
        readonly ReadOnlySpan<char> names;
        readonly bool isPinned;

        public Path(string path)
        {
            isPinned = path.StartsWith("./", StringComparison.Ordinal);
            names = path.AsSpan(isPinned ? 2 : 0);
        }

        public bool LeadsTo(SceneObject part, SceneObject root)
        {
            if (part.IsDestroyed)
                return false;
            var rest = names;
            while (true)
            {
                var slash = rest.LastIndexOf('/');
                if (!rest[(slash + 1)..].SequenceEqual(part.Name))
                    return false;
                var above = part.Parent;
                if (slash < 0)
                    return !isPinned || above == root;
                if (above == null || above == root)
                    return false;
                part = above;
                rest = rest[..slash];
            }
        }
    }
}
