using Valtena.Engine;

namespace RoREZ;

/// <summary>The tree of controls that a screen is copied from.</summary>
public sealed class ScreenTemplate(string path)
{
    public string Path => path;

    public SceneObject? Create() => uGUIObject.Templates?.Create(path);
}
