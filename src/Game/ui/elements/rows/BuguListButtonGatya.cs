using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A weapon or a piece of armour in a row of prizes.</summary>
public sealed class BuguListButtonGatya(UiMapper mapper) : BuguListButton(mapper), IGatyaRow
{
    public GatyaItemLayout GatyaItem { get; } = new(mapper);

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        GatyaItem.SetGrayDown(isGrayDown);
    }
}
