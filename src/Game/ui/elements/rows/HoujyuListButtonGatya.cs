using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A chip in a row of prizes.</summary>
public sealed class HoujyuListButtonGatya(UiMapper mapper) : HoujyuListButton(mapper), IGatyaRow
{
    public GatyaItemLayout GatyaItem { get; } = new(mapper);

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        GatyaItem.SetGrayDown(isGrayDown);
    }
}
