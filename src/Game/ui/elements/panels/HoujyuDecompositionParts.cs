using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A panel with the six kinds of stones, beside a list of chips that are taken apart: what comes out of them.</summary>
public sealed class HoujyuDecompositionParts : UiElementsBase
{
    public HoujyuDecompositionParts() { }

    public HoujyuDecompositionParts(UiMapper mapper) : base(mapper) { }

    public ElementDescriptionHoujyuDecompositionParts Stones { get; private set; } = null!;

    protected override void OtherInit() => Stones = new(Mapper);

    public void Active() => Root.Active = true;

    public void Hide() => Root.Active = false;
}
