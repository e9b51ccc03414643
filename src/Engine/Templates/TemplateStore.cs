namespace Valtena.Engine.Templates;

/// <summary>
/// Trees of named objects with components, written as XML under content/templates and made into one compact file each.
/// Screens, effects and battle figures use the same format.
/// </summary>
public sealed class TemplateStore(ResourceStore resources)
{
    public ResourceStore Resources => resources;

    /// <summary>A new tree from a template; null and one line in the log when there is none of that path.</summary>
    public SceneObject? Create(string path, SceneObject? parent = null) => throw new NotImplementedException();

    public bool Has(string path) => throw new NotImplementedException();

    /// <summary>Reads a template ahead of its first use.</summary>
    public void Preload(string path) => throw new NotImplementedException();

    /// <summary>Lets a component of the game be named in templates. Its settable properties are the typed fields.</summary>
    public static void Register<T>(string name) where T : Component, new() => throw new NotImplementedException();

    /// <summary>How a sprite reference in a template ("set_011:43", "atlas/name") becomes a sprite; the game sets it.</summary>
    public Func<string, Sprite?>? SpriteSource { get; set; }
}
