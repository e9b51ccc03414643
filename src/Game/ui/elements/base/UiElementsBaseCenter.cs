using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>An element whose object others may replace.</summary>
public class UiElementsBaseCenter : UiElementsBase, IRootObject
{
    public UiElementsBaseCenter() { }

    public UiElementsBaseCenter(UiMapper mapper) : base(mapper) { }

    SceneObject IRootObject.Root { get => Root; set => Root = value; }
}
