using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>An item in a row of prizes.</summary>
public sealed class ItemListButtonGatya(UiMapper mapper) : ItemListButton(mapper), IGatyaRow
{
    public GatyaItemLayout GatyaItem { get; } = new(mapper);

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        GatyaItem.SetGrayDown(isGrayDown);
    }
}
