using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>A chip in a shop.</summary>
public sealed class ElementDescriptionHoujyuShop(UiMapper Mapper) : ElementDescriptionSkills(Mapper, "setumei_bace/")
{
    public SceneObject Root { get; } = Mapper.Root;

    public void Hide() => Root.Active = false;
}
