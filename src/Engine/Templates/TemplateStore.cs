using System.Diagnostics.CodeAnalysis;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Templates;

/// <summary>
/// Trees of named objects with components, written as XML under content/templates and made into one compact file each.
/// Screens, effects and battle figures use the same format. A path is the file's, without its ending: "screens/options".
/// </summary>
public sealed class TemplateStore
{
    readonly Dictionary<string, Blueprint?> known = [];

    public TemplateStore(ResourceStore resources)
    {
        Resources = resources;
        SpriteSource = new SheetSprites(resources).Find;
    }

    public ResourceStore Resources { get; }

    /// <summary>How a sprite reference in a template ("set_011:43", "ui/sword") becomes a sprite.</summary>
    public Func<string, Sprite?> SpriteSource { get; set; }

    /// <summary>
    /// A new tree from a template; null and one line in the log when there is none of that path. All fields are set when
    /// its components are first enabled. The root of a tree of controls has a <see cref="UiMapper"/>.
    /// </summary>
    public SceneObject? Create(string path, SceneObject? parent = null) => Load(path)?.Create(this, parent);

    /// <summary>The same as a tree that is never seen itself: copies of it are, once they are made active.</summary>
    public SceneObject? CreateOriginal(string path, SceneObject? parent = null) => Load(path)?.Build(this, parent);

    /// <summary>Reads a template anew the next time: its file has changed.</summary>
    public void Forget(string path) => known.Remove(path);

    public bool Has(string path) => known.GetValueOrDefault(path) != null || Resources.Has($"templates/{path}.bytes");

    /// <summary>Reads a template ahead of its first use and builds it once, unseen: what its parts need is found and compiled then.</summary>
    public void Preload(string path) => Load(path)?.Build(this, null).DestroyNow();

    /// <summary>Adds a template that is written in code, as XML. Fragments and styles come from <paramref name="readFile"/>.</summary>
    public void Add(string path, string xml, Func<string, string?>? readFile = null)
    {
        var source = new TemplateSource(file => file == $"templates/{path}.xml" ? xml : readFile?.Invoke(file));
        var data = source.Read(path);
        if (source.Problems.Count > 0)
            throw new FormatException(string.Join('\n', source.Problems));
        known[path] = new Blueprint(path, data);
    }

    /// <summary>Lets a component of the game be named in templates. Its settable properties are the typed fields.</summary>
    public static void Register<[DynamicallyAccessedMembers(DynamicallyAccessedMemberTypes.PublicProperties)] T>(string name) where T : Component, new()
        => ComponentKind.Register<T>(name);

    Blueprint? Load(string path)
    {
        if (known.TryGetValue(path, out var found))
            return found;
        var bytes = Resources.LoadBytes($"templates/{path}");
        return known[path] = bytes == null ? null : new Blueprint(path, TemplateData.FromBytes(bytes));
    }
}
