using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A panel with the six kinds of stones, beside a list of chips: what they cost.</summary>
public sealed class HoujyuShopParts : UiElementsBase
{
    public HoujyuShopParts() { }

    public HoujyuShopParts(UiMapper mapper) : base(mapper) { }

    public ElementDescriptionHoujyuShopParts Stones { get; private set; } = null!;

    protected override void OtherInit() => Stones = new(Mapper);

    public void Active() => Root.Active = true;

    public void Hide() => Root.Active = false;
}
